import type { OrderFee } from '../../demo-server/fees/books'
import type { TestWorld } from '../../testing/world'
import type { App } from './app'
import { row } from './controls'

/** A fee of an order of the kind that is no period of a plan. */
export async function storedFee(
  world: TestWorld,
  kind: 'short' | 'long',
  feeNameId: number,
  fits: (fee: OrderFee) => unknown = () => true,
) {
  const orders = new Set((await world.read(`${kind}Orders`)).map(({ id }) => id))
  return world.find(
    'orderFees',
    (fee) => orders.has(fee.orderId) && fee.feeNameId === feeNameId && !fee.instalment && fits(fee),
  )
}

/** Types an amount and leaves the field, which is when it counts. */
export async function enterAmount(app: App, name: string, amount: number) {
  const field = row(app, name).getByRole('textbox')
  await field.fill(String(amount))
  await field.blur()
}

/** Names the last fee of the page that adds fees. */
export const chooseFee = (app: App, name: string) => chooseOption(app, '费用名称', name)

/** Turns the wheel of a form's row to an option. */
export async function chooseOption(app: App, label: string | RegExp, name: string) {
  await row(app, label).getByRole('button').last().tap()
  const wheel = app.top.locator('.ve-popup')
  const option = wheel.getByRole('option', { name, exact: true })
  await option.dispatchEvent('click')
  await option.and(wheel.getByRole('option', { selected: true })).waitFor()
  await wheel.getByText('确定', { exact: true }).tap()
  await wheel.waitFor({ state: 'detached' })
}
