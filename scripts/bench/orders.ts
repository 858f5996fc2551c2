/*
 * Times taps on the orders tab and on an order's card, and has the frames of a long list measured.
 * The last two share `openLongList`, which swaps the server's answer for five hundred orders
 * before the page asks for it. Phones run at full speed up to `slowDown`, so loading costs little
 * and the timed taps run on the slowed processor.
 */
import type { Page } from 'playwright'
import { tellFrames, type Swipe } from './frames'
import { median, ms, openPhone, pause, placeOf, slowDown, tell, timeTap, type Bench } from './phone'

/** Each run is the first tap after a start, once the home page has come to rest. */
export async function ordersTab(bench: Bench) {
  const times: number[] = []
  for (let run = 0; run < 5; run++) {
    // A new phone for each run: a second tap in the same one would find the tab already loaded.
    const phone = await openPhone(bench)
    await phone.app.open()
    await phone.page.waitForLoadState('networkidle')
    const tab = await placeOf(phone.page, '.tab-bar button:nth-child(2)')
    await slowDown(phone)
    times.push(await timeTap(phone, tab, '.stage-tabs:has(.order-item)'))
    await phone.page.context().close()
  }
  tell('tap on the orders tab to cards drawn, median', '300 ms', ms(median(times)))
}

/** The server's pages of ten would take long to load one by one: one answer brings five hundred orders. */
async function giveFiveHundred(page: Page) {
  // The real answer is fetched and its orders are repeated, so at least one must come back. With
  // ten of them, the card at index 10 shows the first order again under the id 10.
  await page.route('**/V5/sOrder/pageList', async (route) => {
    const answer = await route.fetch()
    const body = (await answer.json()) as {
      result: { data: { id: number }[]; total: number; totalPage: number }
    }
    const { data } = body.result
    body.result = {
      // The first keeps its id: its detail is opened.
      data: Array.from({ length: 500 }, (_, index) => ({
        ...data[index % data.length]!,
        id: index || data[0]!.id,
      })),
      total: 500,
      totalPage: 1,
    }
    await route.fulfill({ response: answer, json: body })
  })
}

async function openLongList(bench: Bench) {
  const phone = await openPhone(bench)
  await giveFiveHundred(phone.page)
  await phone.app.open('pages/order/order')
  // `nth` counts from 0, so this is the last card. It lies far below the screen, hence attached is
  // enough.
  await phone.page.locator('.order-item').nth(499).waitFor({ state: 'attached' })
  await phone.page.waitForLoadState('networkidle')
  return phone
}

export async function longList(bench: Bench) {
  const swipes = Array<Swipe>(12).fill({ y: -300 })
  await tellFrames('500 order cards', await openLongList(bench), '.page-scroll', swipes)
}

export async function orderDetail(bench: Bench) {
  const phone = await openLongList(bench)
  const detail = '.page[data-route="pages/order/short-order/detail/index"]'
  // The first card, whose id the server knows. The place is looked up once and serves all runs,
  // since the list is not scrolled.
  const card = await placeOf(phone.page, '.order-item .model')
  await slowDown(phone)

  const opening: number[] = []
  const filling: number[] = []
  const closing: number[] = []
  // One tap has one selector to wait for, so the runs take turns: seven time the page's first
  // frame, seven the order drawn in it. Each of the fourteen also times the way back.
  for (let run = 0; run < 14; run++) {
    if (run % 2) filling.push(await timeTap(phone, card, `${detail}:has(.ve-tag)`))
    else opening.push(await timeTap(phone, card, detail))
    await pause(600)
    closing.push(await timeTap(phone, [20, 20], '.stage-tabs:not(:has(~ .page:not(.leaving)))'))
    await pause(500)
  }
  tell("tap on a card to its detail's first frame, 500 cards beneath, median", '100 ms', ms(median(opening)))
  tell('  and to the order drawn in it', '', ms(median(filling)))
  tell('  back from it', '50 ms', ms(median(closing)))
}
