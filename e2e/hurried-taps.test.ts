/*
 * Taps that come quickly, or land on a field half out of sight, must do what one deliberate tap
 * would. The first tests slide a field partly under the title bar or the foot bar and tap the part
 * that still shows. The others send two taps to one point through `tapTwice`, or two quick taps to
 * different controls. Points are measured before the first tap, so whatever the page moves there
 * in between receives the second.
 */
import type { Locator } from '@playwright/test'
import { expect, test, type App } from './support/app'
import { button, buttonIn, field, row } from './support/controls'
import { chooseFee, enterAmount } from './support/fees'

for (const [form, label] of [
  ['pages/order/short-order/form/index', '紧急联系人'],
  ['pages/order/long-order/form/index', '订单备注'],
  ['pages/asset/car-repair/form/index', '备注'],
] as const)
  test(`one tap enters a field that a bar covers in part, and brings it into sight: ${form}`, async ({
    app,
    page,
  }) => {
    // Room to scroll, above the field and below it.
    await page.setViewportSize({ width: 375, height: 420 })
    await app.open(form)
    const control = field(app, label)
    const title = (await app.top.locator('.title-bar, .ve-navbar').boundingBox())!
    const foot = (await app.top.locator('.ve-bottom-box > .bar').boundingBox())!
    // `hidden` is the share of the field's height that ends up above `edge`, and `seen` is a point
    // in the part still in sight. With a height of 50 and a foot bar at 360, 0.4 puts the field's
    // top at 340: 20 pixels show, and 0.2 lies at 350. Under the title bar the upper 0.6 is
    // covered, so the point is 0.8.
    for (const [edge, hidden, seen] of [
      [foot.y, 0.4, 0.2],
      [title.y + title.height, 0.6, 0.8],
    ] as const) {
      await control.evaluate(
        (element, [to, part]) => {
          const { top, height } = element.getBoundingClientRect()
          element.closest('.page-scroll')!.scrollTop += top + height * part - to
        },
        [edge, hidden] as const,
      )
      await app.tapAtOnce(control, seen)
      await expect(control).toBeFocused()
      const { y, height } = (await control.boundingBox())!
      expect(y).toBeGreaterThan(title.y + title.height)
      expect(y + height).toBeLessThan(foot.y)
      // Focus left over from the first round would let the second round's check pass without a
      // tap.
      await control.blur()
    }
  })

/**
 * Taps one point twice, by coordinates read before the first tap. A second `control.tap()` would
 * look the control up again and follow it; this way the second tap hits whatever has moved to that
 * point.
 */
async function tapTwice(app: App, control: Locator) {
  await control.scrollIntoViewIfNeeded()
  await app.letTapsThrough()
  const { x, y, width, height } = (await control.boundingBox())!
  // However slow the machine, the second tap comes in time.
  const content = '.tap-shield { animation-play-state: paused !important }'
  const hurry = await app.page.addStyleTag({ content })
  for (const _half of [1, 2]) await app.page.touchscreen.tap(x + width / 2, y + height / 2)
  // Without this the shield's animation would stay paused for the rest of the test.
  await hurry.evaluate((style) => (style as Element).remove())
}

test('a double tap deletes one fee, not the next one too', async ({ app, page }) => {
  // Room for all: where nothing scrolls, the next button moves up to the same place.
  await page.setViewportSize({ width: 375, height: 1400 })
  const { id } = await app.world.find('shortOrders', { orderStatus: 200 })
  await app.open(`pages/order/short-order/add-fees?id=${id}`)
  // Different amounts tell afterwards which fee is left. The page opens with room for the first,
  // so the button that adds one is tapped twice, not three times.
  for (const amount of [1, 2, 3]) {
    await chooseFee(app, '其他费用')
    await enterAmount(app, '停车费', amount)
    if (amount < 3) await button(app, '添加费用').tap()
  }
  await tapTwice(app, button(app, '删除此费用').first())
  await expect(button(app, '删除此费用')).toHaveCount(1)
  await expect(field(app, '停车费')).toHaveValue('3.00')
})

test('a double tap deletes one reminder, and on the clear sign of a chooser opens nothing', async ({
  app,
}) => {
  const { id } = await app.world.find('violations', { eventStatus: 0 })
  const note = { createUserName: '张三', createTime: '2026-06-17 09:00:00' }
  const urgeList = ['已上门', '已发短信', '已电话通知'].map((description, index) => ({
    id: index,
    description,
    ...note,
  }))
  await app.world.change('violations', id, { urgeList })
  await app.open(`pages/asset/car-violation/reminder?id=${id}`)
  await tapTwice(app, button(app, '删除').first())
  // Three reminders less one; a second deletion would leave 1.
  await expect(button(app, '删除')).toHaveCount(2)

  const order = await app.world.find('shortOrders', { orderStatus: 100, orderSource: 1 })
  await app.open(`pages/order/short-order/form/edit?id=${order.id}`)
  await tapTwice(app, buttonIn(row(app, '车型'), '清除'))
  await expect(row(app, '车型')).toContainText('请选择')
})

test('a tap on the clear sign of one field does not keep the next from being entered', async ({
  app,
  page,
}) => {
  await app.open('pages/market/memberManage/member/components/add')
  await field(app, '证件号').fill('330')
  // Measured before the first tap, because the second goes to bare coordinates soon after it.
  // Unlike in `tapTwice`, the two taps fall on different places, and both must count.
  const next = (await field(app, '证件住址').boundingBox())!
  await app.tapAtOnce(row(app, '证件号').getByRole('button', { name: '清除' }))
  await page.waitForTimeout(100)
  await page.touchscreen.tap(next.x + 20, next.y + 10)
  await expect(field(app, '证件住址')).toBeFocused()
})
