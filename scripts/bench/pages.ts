import { followRequests, readAddresses, stepsOf, walk, type AddressRow } from '../../e2e/support/addresses'
import { median, ms, openPhone, percentile, slowDown, tell, type Bench } from './phone'

/** So many phones are made ready side by side; they are measured one after the other. */
const phonesAtOnce = 6

/** From now on: the time from the next tap or change of address to the frame that shows the last change of content. */
function timeOpening() {
  const state = window as unknown as { opening: number }
  let start = 0
  for (const type of ['click', 'popstate']) {
    addEventListener(type, (event) => (start ||= event.timeStamp), { capture: true })
  }
  new MutationObserver(() =>
    requestAnimationFrame(() => setTimeout(() => (state.opening = performance.now() - start))),
  ).observe(document.body, { subtree: true, childList: true, characterData: true })
}

/** Brings a phone to the last step before a page that it has never shown. The result takes and times that step. */
async function approach(bench: Bench, row: AddressRow) {
  const phone = await openPhone(bench)
  const { app, page } = phone
  // Without an opener the page is there at once, and the row's taps only lead to a further state of it.
  const steps = await stepsOf(row.from ? row : { ...row, taps: [] }, app.world)
  const last = steps.pop()!
  const settled = followRequests(page)
  await walk(app, [() => app.open('', row.as), ...steps])
  await settled()
  return async () => {
    await page.evaluate(timeOpening)
    await slowDown(phone)
    await walk(app, [last])
    const { time, route } = await page.evaluate(() => ({
      time: (window as unknown as { opening: number }).opening,
      route: [...document.querySelectorAll<HTMLElement>('.page:not(.covered)')].pop()?.dataset.route,
    }))
    await page.context().close()
    if (route !== row.route) throw new Error(`${route} is in front`)
    return time
  }
}

/** The first row of each route. The home page has a figure of its own. */
async function wantedRows(only = '') {
  const { rows, broken } = await readAddresses()
  if (broken.length) throw new Error(broken[0])
  return rows.filter(
    (row) =>
      row === rows.find(({ route }) => route === row.route) &&
      row.route !== 'pages/index/index' &&
      new RegExp(only).test(row.route),
  )
}

export async function firstOpenings(bench: Bench) {
  const rows = await wantedRows(bench.only)
  const pages: { route: string; time: number }[] = []
  const failed: string[] = []
  while (rows.length) {
    const batch = rows.splice(0, phonesAtOnce)
    const approaches = batch.map((row) => approach(bench, row))
    await Promise.allSettled(approaches)
    for (const [index, { route }] of batch.entries()) {
      try {
        pages.push({ route, time: await (await approaches[index]!)() })
      } catch (error) {
        failed.push(`${route} (${(error as Error).message.split('\n')[0]})`)
      }
    }
    for (const context of bench.browser.contexts()) await context.close()
  }
  const times = pages.map(({ time }) => time)
  tell(`first opening of a page to its content drawn, median of ${pages.length}`, '250 ms', ms(median(times)))
  tell('  90th percentile', '', ms(percentile(times, 0.9)))
  for (const { route, time } of pages.sort((a, b) => b.time - a.time).slice(0, 10)) {
    tell(`  ${route}`, '600 ms', ms(time))
  }
  if (failed.length) throw new Error(`did not open: ${failed.join(', ')}`)
}
