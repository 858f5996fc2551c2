import type { PushMessage, reports as Reports } from '../push'
import { overlays } from './overlays'

/** The demo server plays the push service; the stage shows the notice, as the phone's system does. */
export function connect(reports: typeof Reports) {
  new EventSource('/demo/push').onmessage = ({ data }) => {
    const message = JSON.parse(data as string) as PushMessage
    reports.receive(message)
    overlays.notice = {
      title: message.title ?? '',
      content: message.content ?? '',
      open: () => reports.click(message.payload ?? {}),
    }
  }
}
