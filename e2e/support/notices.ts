import { expect, type App } from './app'

/** Pushes a notice and taps it. The push service reaches an app a moment after its start. */
export async function tapPushedNotice(app: App, payload: object) {
  const send = () => app.page.request.post('/demo/push', { data: { title: '业务提醒', payload } })
  await expect.poll(async () => ((await (await send()).json()) as { reached: number }).reached).toBe(1)
  await app.page.getByRole('button', { name: '业务提醒' }).tap()
}
