import type { Notice } from '../../demo-server/data/notices'
import type { noticeReadAll } from '../../src/api/notice'
import { expect, type App } from './app'

/** Pushes a notice and taps it. The push service reaches an app a moment after its start. */
export async function tapPushedNotice(app: App, payload: object) {
  // A notice leaves by itself after some seconds.
  const releaseTimers = await app.holdTimers()
  const send = () => app.page.request.post('/demo/push', { data: { title: '业务提醒', payload } })
  await expect.poll(async () => ((await (await send()).json()) as { reached: number }).reached).toBe(1)
  await app.page.getByRole('button', { name: '业务提醒' }).tap()
  await releaseTimers()
}

/** Makes these the only notices that nobody has read, whatever the company started with. */
export async function leaveUnread({ world }: App, ...notices: Notice[]) {
  await world.call<typeof noticeReadAll>('/V5/notice/readAll', undefined)
  for (const { id } of notices) await world.change('notices', id, { readBy: [] })
}

/** The texts to be read, the newest first. */
export const messagesOf = async ({ world }: App) =>
  (await world.read('notices')).filter(({ noticeType }) => noticeType === 2)
