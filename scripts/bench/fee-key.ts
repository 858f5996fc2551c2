/*
 * Measures how long a key typed in a fee field takes to reach the screen, as the median of twenty
 * presses in a filled-in form.
 */
import { field } from '../../e2e/support/controls'
import { fillOrder, goToFees } from '../../e2e/support/new-order'
import { median, ms, openPhone, pause, slowDown, tell, type Bench } from './phone'

/** The create form, filled in and priced, with all its cards alive. */
export async function feeKey(bench: Bench) {
  const phone = await openPhone(bench)
  const { app, page } = phone
  await app.open('pages/order/short-order/form/index')
  await fillOrder(app, 'short')
  await goToFees(app)
  await field(app, '车辆租金').fill('1')
  await page.evaluate(() => {
    const times: number[] = []
    Object.assign(window, { times })
    // The frame callback runs before painting, so the timeout inside it reads the clock after
    // that.
    addEventListener('keydown', ({ timeStamp }) =>
      requestAnimationFrame(() => setTimeout(() => times.push(performance.now() - timeStamp))),
    )
  })
  await slowDown(phone)
  for (let run = 0; run < 20; run++) {
    // Typing 8 and deleting it alternate, so the fee goes from 1 to 18 and back.
    await page.keyboard.press(run % 2 ? 'Backspace' : '8')
    await pause(150)
  }
  const times = await page.evaluate(() => (window as unknown as { times: number[] }).times)
  tell('a key in a fee field of the create form to the next frame, median', '50 ms', ms(median(times)))
}
