/*
 * Opens each address in the table and checks that the right page appears without faults. With
 * `TRIALS` set, it repeats the walks on a narrow screen with altered server answers and collects
 * the pictures on one sheet.
 */
import { routes } from '../src/routes'
import { pictureName, readAddresses, stepsOf, titleOf, walk } from './support/addresses'
import { App, expect, test } from './support/app'
import { writeContactSheet, type Picture } from './support/contact-sheet'
import { collectFaults, faultsOnScreen } from './support/page-faults'
import { faultsOfLongTexts, rewriteAnswers, trials } from './support/trials'

/**
 * Read while the file loads, because the tests below are declared from these rows.
 */
const { rows, broken } = await readAddresses()

test('every page has a row in the table of addresses', () => {
  expect(broken).toEqual([])
  expect(routes.map(({ path }) => path).filter((path) => !rows.some((row) => row.route === path))).toEqual([])
})

for (const row of rows) {
  test(titleOf(row), async ({ app }) => {
    // Collecting starts before the walk, so that errors during loading count too.
    const { errors, refusals } = collectFaults(app.page)
    await walk(app, await stepsOf(row, app.world))
    // Soft checks let the later ones run and report as well.
    await expect.soft(app.top).toHaveAttribute('data-route', row.route)
    await expect.soft.poll(() => app.page.evaluate(faultsOnScreen)).toEqual([])
    expect([...errors, ...(await refusals())]).toEqual([])
  })

  if (!process.env.TRIALS) continue

  test(`${titleOf(row)} on a narrow phone with a difficult server`, async ({ app, context, browser }) => {
    test.slow()
    const width = 320
    const steps = await stepsOf(row, app.world)
    const pictures: Picture[] = []
    // The first round has no trial, so its answers stay unaltered for comparison.
    for (const [title, trial] of [['as it is', undefined] as const, ...Object.entries(trials)]) {
      const page = await context.newPage()
      await page.setViewportSize({ width, height: 720 })
      const { errors } = collectFaults(page)
      await walk(new App(page, app.world), steps, async () => trial && rewriteAnswers(page, trial()))
      pictures.push({ title, png: await page.screenshot() })
      const faults = [...(await page.evaluate(faultsOnScreen)), ...(await page.evaluate(faultsOfLongTexts))]
      expect.soft([...errors, ...faults], title).toEqual([])
      await page.unrouteAll({ behavior: 'ignoreErrors' })
      // Pages of one context share `localStorage`, so it is emptied before the next trial.
      await page.evaluate(() => localStorage.clear())
      await page.close()
    }
    await writeContactSheet(browser, pictures, width, `.out/trials/${pictureName(titleOf(row))}.png`)
  })
}
