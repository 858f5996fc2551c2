/*
 * Shared steps for pages built of record cards and form rows: finding a card by its text, tapping
 * its buttons and choosing options.
 */
import { expect, type App } from './app'
import { lastButton, row } from './controls'

export const card = (app: App, text: string) => app.top.locator('.record-card', { hasText: text }).first()
export const act = (app: App, plate: string, name: string) =>
  card(app, plate).getByRole('button', { name, exact: true }).tap()

export async function choose(app: App, label: string, option: string, search = false) {
  await row(app, label).locator('.remote-select').tap()
  // The option is looked for only once the selector is in front, as the form beneath may show the
  // same text.
  await expect(app.page).toHaveURL(/utils\/selector/)
  if (search) {
    await app.top.getByRole('textbox').fill(option)
    await lastButton(app, '搜索').tap()
  }
  await app.top.getByText(option, { exact: true }).tap()
  await lastButton(app, '确认').tap()
  await expect(app.page).not.toHaveURL(/utils\/selector/)
}

export async function pickProjects(app: App, label: string, toggled: string[]) {
  await row(app, label).tap()
  // A tap toggles, so a name already ticked is unticked.
  for (const name of toggled) await app.top.getByRole('checkbox', { name, exact: true }).tap()
  await lastButton(app, '确认').tap()
}
