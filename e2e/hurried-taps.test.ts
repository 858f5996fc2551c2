import { expect, test } from './support/app'
import { field } from './support/controls'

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
      await control.blur()
    }
  })
