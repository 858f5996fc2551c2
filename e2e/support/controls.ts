import type { Locator } from '@playwright/test'
import type { App } from './app'
import { atRest } from './pace'

export const buttonIn = (within: Locator, name: string) => within.getByRole('button', { name, exact: true })

/** The one button of that name on the page in front. */
export const button = (app: App, name: string) => buttonIn(app.top, name)

/** Of several, the one in the bottom bar or in an open dialog. */
export const lastButton = (app: App, name: string) => button(app, name).last()

export const tab = (app: App, name: string) => app.top.getByRole('tab', { name })

/** The last row of that name in the form in front. */
export const row = (app: App, name: string | RegExp) =>
  app.top.getByRole('group', { name, exact: true }).last()

export const field = (app: App, label: string) => row(app, label).getByRole('textbox')

/** The value beside a label of a card or a detail. */
export const cell = (within: Locator, label: string) =>
  within
    .locator('.ve-cell')
    .filter({ has: within.page().getByText(label, { exact: true }) })
    .locator('> .value')

export const question = (app: App) => app.page.getByRole('alertdialog')
export const agree = (app: App) => question(app).getByRole('button').last().tap()

/** Taps an operation of a card, be it a button or under "更多". */
export async function operate(card: Locator, name: string) {
  const bar = card.locator('.ve-operate-list')
  await bar.waitFor()
  await atRest(card.page())
  if (await buttonIn(bar, name).count()) return buttonIn(bar, name).tap()
  await bar.getByRole('button', { name: '更多' }).tap()
  await buttonIn(card.page().locator('.operate-more'), name).tap()
}

/** Opens the date picker within `place`, turns its wheels in the order given ("09月", "15日"), and confirms. */
export async function pickDate(app: App, place: Locator, ...names: string[]) {
  await place.locator('.ve-field-line').tap()
  const sheet = app.top.locator('.ve-popup')
  for (const name of names) {
    const option = sheet.getByRole('option', { name, exact: true })
    await option.dispatchEvent('click')
    await option.and(sheet.getByRole('option', { selected: true })).waitFor()
  }
  await sheet.getByText('确认', { exact: true }).tap()
  await sheet.waitFor({ state: 'detached' })
}

/** Pulls the list in front down, so that it loads again. The finger rests before it lifts. */
export async function pullDown(app: App, { x, y } = { x: 180, y: 300 }) {
  await app.atRest()
  await app.letTapsThrough()
  const finger = await app.page.context().newCDPSession(app.page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', { x, y })
  for (let way = 20; way <= 220; way += 20) await touch('touchMove', { x, y: y + way })
  await app.atRest()
  await touch('touchEnd')
}
