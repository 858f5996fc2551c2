import { expect, type App } from './app'
import { button, row } from './controls'
import type { Kind } from './hand-over'
import { addFreeCar } from './stock'

/** A private customer. A member's name comes by itself; give `name` for somebody new. */
export async function enterCustomer(app: App, phone: string, name?: string) {
  const phoneField = row(app, '联系电话').getByRole('textbox')
  const nameField = row(app, '承租人').getByRole('textbox')
  await phoneField.fill(phone)
  await phoneField.blur()
  if (name) await nameField.fill(name)
  await expect(nameField).not.toHaveValue('')
}

/** A short-term period that ends so many days after its start. */
export async function chooseDays(app: App, days: number) {
  await row(app, '预计租赁周期').locator('.end .ve-field-line').tap()
  const sheet = app.top.locator('.ve-popup.bottom')
  const wheel = sheet.getByRole('listbox').nth(2)
  const option = wheel.getByRole('option').nth(days)
  await option.dispatchEvent('click')
  await option.and(wheel.getByRole('option', { selected: true })).waitFor()
  await sheet.getByText('确认', { exact: true }).tap()
  await sheet.waitFor({ state: 'detached' })
  await expect(row(app, '预计租赁周期')).toContainText(`租期：${days} 天`)
}

/** A long-term period from today, by its button: "三个月". */
async function chooseMonths(app: App, label: string) {
  await button(app, label).tap()
  await expect(row(app, '预计租赁周期')).not.toContainText('租期：- 天')
}

/** Opens the chooser of a row and picks an entry. */
export async function chooseFromList(app: App, label: string, name: string) {
  await row(app, label).getByRole('button').last().tap()
  await app.top.locator('.selector').getByText(name, { exact: true }).tap()
  await button(app, '确认').tap()
  await expect(row(app, label)).toContainText(name)
}

/** A model that is not sold out in the period. */
export async function chooseModel(app: App, modelName: string) {
  await row(app, '车型').locator('.ve-field-line').tap()
  await app.top.locator('.car-model-item', { hasText: modelName }).getByText(modelName).tap()
  await button(app, '确认').tap()
  await expect(row(app, '车型')).toContainText(modelName)
}

/** Leads on to the fees and waits until they are priced. */
export async function goToFees(app: App) {
  await button(app, '下一步 去完善费用信息').tap()
  await expect(button(app, '完成')).toBeEnabled()
}

/** Makes a car of the first store that nothing takes, so that its model is never sold out. */
export async function offer(app: App) {
  const store = await app.world.find('stores')
  const cars = await app.world.read('cars')
  const models = await app.world.read('models')
  const model = models.find(({ id }) => cars.some((car) => car.modelId === id && car.siteId === store.id))!
  return { store, model, car: await addFreeCar(app, store.id, model.id) }
}

/** Fills the first step of the open create page for a member: three days, or three months, of a model. */
export async function fillOrder(app: App, kind: Kind) {
  const offered = await offer(app)
  const member = await app.world.find('members', ({ clientId, memberStatus }) => !clientId && !memberStatus)
  await enterCustomer(app, member.phone)
  await (kind === 'short' ? chooseDays(app, 3) : chooseMonths(app, '三个月'))
  await chooseFromList(app, '取车门店', offered.store.siteName)
  await chooseModel(app, offered.model.modelName)
  return { ...offered, member }
}

/** Waits, after "完成", for the orders tab, and gives the order that was made. */
export async function createdOrder(app: App, kind: Kind) {
  await expect(app.toast('创建成功')).toBeVisible()
  await expect(app.page).toHaveURL(/pages\/order\/order$/)
  return (await app.world.read(`${kind}Orders`)).pop()!
}

/** Attaches a document to the last contract on the page. */
export async function attachContract(app: App, name: string, label = '合同信息') {
  await row(app, label).getByRole('button').tap()
  await app.top.getByRole('button', { name: /^文件/ }).tap()
  await expect(app.page).toHaveURL(/uploadFile/)
  const chooser = app.page.waitForEvent('filechooser')
  await button(app, '请选择').tap()
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF') })
  await expect(app.top.getByText(name)).toBeVisible()
  await button(app, '确认').tap()
  await expect(row(app, label)).toContainText(name)
}

/** On the open create page: an order without a car, at the quoted prices. Its `car` is free to be assigned. */
export async function createOrder(app: App, kind: Kind) {
  const filled = await fillOrder(app, kind)
  await goToFees(app)
  await button(app, '完成').tap()
  return { ...filled, order: await createdOrder(app, kind) }
}
