/*
 * Gathers evidence that a page misbehaved, from two sides. collectFaults listens in the test
 * process for script errors and refused calls, while faultsOnScreen inspects the DOM once, inside
 * the browser. Listeners hear only what happens after collectFaults has run, so call it before the
 * navigation to be watched.
 */
import type { Page, Response } from '@playwright/test'
import type { ApiResponse } from '../../src/api/post'

async function refusalOf(response: Response) {
  const path = new URL(response.url()).pathname
  if (response.status() >= 400) return `${path} failed with status ${response.status()}`
  if (response.request().method() !== 'POST') return
  // A body that can't be read as JSON counts as no refusal, and so does an answer without a code.
  const answer = (await response.json().catch(() => undefined)) as Partial<ApiResponse> | undefined
  if (answer?.code && answer.code !== 200) return `${path} was refused: ${answer.message}`
}

/** Collects a page's script errors and the calls that were refused, from now on. */
export function collectFaults(page: Page) {
  const errors: string[] = []
  const answers: Promise<string | undefined>[] = []
  page.on('pageerror', (error) => errors.push(error.stack || `Uncaught: ${error.message}`))
  page.on('console', (message) => {
    const text = message.text()
    if (text.startsWith('Failed to load resource')) return
    if (message.type() === 'error' || text.startsWith('[Vue warn]')) errors.push(text.slice(0, 600))
  })
  page.on('response', (response) => answers.push(refusalOf(response)))
  // Each answer is judged while the page goes on; refusals() waits for those seen so far.
  return { errors, refusals: async () => (await Promise.all(answers)).filter((text) => text !== undefined) }
}

/** What is wrong with the page in front. Runs in the browser. */
export function faultsOnScreen() {
  const page = [...document.querySelectorAll('.page:not(.covered):not(.leaving)')].pop()
  if (!page) return ['No page is open']
  const faults: string[] = []

  const fields = [...page.querySelectorAll<HTMLInputElement>('input, textarea')]
  const text = [page.textContent, ...fields.flatMap((field) => [field.value, field.placeholder])].join(' ')
  // Up to 12 characters on either side show where the slip stands. "null" must be a whole word, so
  // "nullable" passes.
  const slips = /.{0,12}(undefined|NaN|\bnull\b|Invalid Date|\[object ).{0,12}/g
  for (const [slip] of text.matchAll(slips)) faults.push(`The page shows "${slip}"`)

  for (const view of [document.documentElement, ...page.querySelectorAll('.scroll-view')]) {
    const meantTo = view.matches(':not(html, .page-scroll)') && getComputedStyle(view).overflowX !== 'hidden'
    // One pixel is tolerated, as both widths are rounded.
    const beyond = view.scrollWidth - view.clientWidth
    if (beyond > 1 && !meantTo) faults.push(`The page is ${beyond} px wider than the screen`)
  }

  const spinners = [
    ...document.querySelectorAll('.loading-box'),
    ...page.querySelectorAll('.ve-loading, .ve-load-more .spinner'),
  ]
  const inSight = spinners.map((spinner) => spinner.getBoundingClientRect())
  // A hidden spinner has no width, and one below the fold only waits for scrolling.
  if (inSight.some(({ width, bottom }) => width && bottom < innerHeight))
    faults.push('The page keeps loading')
  return faults
}
