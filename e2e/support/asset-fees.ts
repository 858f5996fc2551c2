import type { AssetFee } from '../../demo-server/asset-fees/books'
import type { TestWorld } from '../../testing/world'
import { expect, type App } from './app'
import { chooseOption } from './fees'

/** A fee of the category that is neither settled nor billed. */
export const openAssetFee = (
  world: TestWorld,
  feeCategory: number,
  fits: (fee: AssetFee) => unknown = () => true,
) =>
  world.find(
    'assetFees',
    (fee) => fee.feeCategory === feeCategory && !fee.payment && !fee.billId && fits(fee),
  )

/** On a confirmation page: pays by bank transfer, and waits until the list of fees is back. */
export async function payByTransfer(app: App) {
  const way = /^[收付]款方式$/
  // The list beneath has fee tables too, and the row stands before the fees have come.
  await app.top
    .filter({ has: app.page.getByRole('group', { name: way }) })
    .locator('.fee-table')
    .first()
    .waitFor()
  await chooseOption(app, way, '银行转账')
  await app.top.getByRole('button', { name: '确认', exact: true }).tap()
  await expect(app.page).toHaveURL(/asset-fee\/list|fee-info/)
}

/** On the fee list of a service record: confirms its first open fee. */
export async function confirmAssetFee(app: App) {
  await app.top
    .getByRole('button', { name: /^确认[收付]款$/ })
    .first()
    .tap()
  await payByTransfer(app)
}

/** On a car's fee information: confirms its first open fee. */
export async function confirmVehicleFee(app: App) {
  await app.top.getByRole('button', { name: '确认对账' }).first().tap()
  await payByTransfer(app)
}
