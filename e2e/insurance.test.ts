/*
 * Policies are added, renewed, edited and refunded through the app's pages, and the outcome is
 * checked on screen and in the demo server's records or the requests sent to it. Tests about an
 * existing policy start from `openListWith`, which sets the dates of the first record before the
 * list is opened, and find its card again with `cardOf`. New policies are expected at the front of
 * the records, so they are read from index 0.
 */
import type { Policy } from '../demo-server/data/policies'
import { expect, test, type App } from './support/app'
import { button, field, pickDate, row } from './support/controls'
import { chooseOption, enterAmount } from './support/fees'

const list = 'pages/asset/car-insure/list'
const cardOf = (app: App, { insureCode }: Policy) => app.top.locator('.record-card', { hasText: insureCode })

/** The policy at the top of the list: valid, and the last of its car. */
async function openListWith(app: App, fields: Partial<Policy>) {
  const [first] = await app.world.read('policies')
  // `fields` comes last and so overrides the defaults. `backDate` is emptied because a refunded
  // policy has no buttons on its card. Callers use just the `id` and `insureCode` of the returned
  // record, which these changes leave alone.
  await app.world.change('policies', first!.id, { beginDate: '2026-01-01', backDate: undefined, ...fields })
  await app.open(list)
  return first!
}

test('several policies are added at once, each with its own terms', async ({ app }) => {
  const car = await app.world.find('cars')
  const { supplierName } = await app.world.find('suppliers', { supplierType: 7, status: 1 })
  const before = (await app.world.read('policies')).length
  await app.open(`pages/asset/car-insure/form/index?pageType=add&insure=1&carId=${car.id}&pagefrom=home`)
  await expect(row(app, '车牌号')).toContainText(car.licenseNo)
  async function fillLastBlock(premium: number) {
    await row(app, '保险公司').getByRole('button').tap()
    await app.top.locator('.selector').getByText(supplierName).tap()
    await button(app, '确认').tap()
    await pickDate(app, row(app, '有效期').locator('.start'))
    // Confirming with just a start date must leave the row asking for the end.
    await button(app, '确认').tap()
    await expect(row(app, '有效期')).toContainText('请选择')
    await pickDate(app, row(app, '有效期').locator('.end'))
    await chooseOption(app, '承保险种', '第三者责任险')
    await enterAmount(app, '保险费', premium)
  }
  await fillLastBlock(1200.5)
  // The first five taps add a block each and the sixth brings the toast. Four deletions, for
  // `left` from 5 down to 2, then leave one added block beside the one already filled in, hence
  // two new policies below.
  for (let added = 0; added < 6; added++) await button(app, '新增商业险').tap()
  await expect(app.toast('最多添加5条')).toBeVisible()
  for (let left = 5; left > 1; left--) await button(app, '删除商业险').first().tap()
  await fillLastBlock(800)
  await button(app, '确认').tap()

  await expect.poll(async () => (await app.world.read('policies')).length).toBe(before + 2)
  // The new policies stand first, in the order of the form. `toMatchObject` compares just the
  // named fields, so ids and dates may be anything.
  expect((await app.world.read('policies')).slice(0, 2)).toMatchObject(
    [1200.5, 800].map((insureAmt) => ({
      carId: car.id,
      siteId: car.siteId,
      insureKind: 1,
      carInsureDetail: [{ insureKindType: 2, insureAmt }],
    })),
  )
})

test('a renewal begins the day after the policy ends', async ({ app }) => {
  // 2028 is a leap year, so the next day is 29 February; counting 28 days for the month would give
  // 1 March.
  const policy = await openListWith(app, { endDate: '2028-02-28' })
  await cardOf(app, policy).getByRole('button', { name: '续保' }).tap()
  await expect(row(app, '有效期')).toContainText('2028-02-29')
  await button(app, '确认').tap()
  await expect(row(app, '有效期')).toContainText('请选择有效期')
  await pickDate(app, row(app, '有效期').locator('.end'))
  await row(app, '业务员电话').locator('input').fill('13912345678')
  await button(app, '确认').tap()
  await expect(app.top.locator('.record-card').first()).toContainText('2028-02-29至')
  // Once renewed, the old policy is no longer the last of its car and must not be renewed again.
  await expect(cardOf(app, policy).getByRole('button', { name: '续保' })).toBeHidden()
  expect((await app.world.read('policies'))[0]).toMatchObject({ experiencedPhone: '13912345678' })
})

test('a policy is edited, then refunded, first with an amount and then without', async ({ app }) => {
  const policy = await openListWith(app, { endDate: '2026-12-31' })
  const card = cardOf(app, policy)
  await card.getByRole('button', { name: '编辑' }).tap()
  await expect(row(app, '有效期')).toContainText('2026-12-31')
  await row(app, '保险单号').getByRole('textbox').fill('PD-0001')
  await button(app, '确认').tap()
  await expect(card).toContainText('PD-0001')

  await card.getByRole('button', { name: '退保' }).tap()
  await pickDate(app, row(app, '退保时间'))
  // The list fills as requests are made, so it has to be taken before the first of them.
  const sent = app.calls('/V5/carInsurance/refundInsure')
  await enterAmount(app, '退保金额', 320.5)
  await app.next('/V5/carInsurance/refundInsure', { code: 500, message: '请稍后再试' })
  await button(app, '确认').tap()
  await expect(app.toast('请稍后再试')).toBeVisible()
  await field(app, '退保金额').fill('')
  await button(app, '确认').tap()
  await expect(card).toContainText('已退保')
  const refund = { id: String(policy.id), backDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) }
  // The refused request comes first, with its amount. An emptied amount must be left out of the
  // second body; a 0 there would fail the comparison.
  expect(sent).toEqual([{ ...refund, backAmount: 320.5 }, refund])
  await expect(card.getByRole('button')).toHaveCount(0)
})
