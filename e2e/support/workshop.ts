import { expect, type App } from './app'
import { feeRow } from './fees'

export const button = (app: App, name: string) => app.top.getByRole('button', { name, exact: true }).last()
export const card = (app: App, text: string) => app.top.locator('.record-card', { hasText: text }).first()
export const act = (app: App, plate: string, name: string) =>
  card(app, plate).getByRole('button', { name, exact: true }).tap()

export async function choose(app: App, label: string, row: string, search = false) {
  await feeRow(app, label).locator('.remote-select').tap()
  await expect(app.page).toHaveURL(/utils\/selector/)
  if (search) {
    await app.top.getByRole('textbox').fill(row)
    await button(app, '搜索').tap()
  }
  await app.top.getByText(row, { exact: true }).tap()
  await button(app, '确认').tap()
  await expect(app.page).not.toHaveURL(/utils\/selector/)
}

export async function pickProjects(app: App, label: string, toggled: string[]) {
  await feeRow(app, label).tap()
  for (const name of toggled) await app.top.getByRole('checkbox', { name, exact: true }).tap()
  await button(app, '确认').tap()
}
