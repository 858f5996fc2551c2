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
    for (const bar of ['bottom', 'title'] as const) {
      const place = await control.evaluate((element, covering) => {
        const page = element.closest('.page')!
        const scroller = page.querySelector('.page-scroll')!
        const { left, top, bottom } = element.getBoundingClientRect()
        const underTitle = covering === 'title'
        const edge = (
          underTitle ? scroller : page.querySelector('.ve-bottom-box > .bar')!
        ).getBoundingClientRect().top
        // 20 px of the field are left.
        scroller.scrollTop += (underTitle ? bottom - 20 : top + 20) - edge
        return { x: left + 20, y: underTitle ? edge + 10 : edge - 10 }
      }, bar)
      await app.atRest()
      await page.touchscreen.tap(place.x, place.y)
      await expect(control).toBeFocused()
      const { y, height } = (await control.boundingBox())!
      expect(y, `under the ${bar} bar`).toBeGreaterThan(44)
      expect(y + height, `under the ${bar} bar`).toBeLessThan(360)
      await control.blur()
    }
  })
