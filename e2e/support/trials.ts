import type { Page } from '@playwright/test'
import type { ApiResponse } from '../../src/api/post'

// What a real server may answer and the demo server doesn't: the browser rewrites the answers on their way.

type Rewrite = (answer: ApiResponse, path: string) => ApiResponse | Promise<ApiResponse>

function mapValues(value: unknown, change: (value: unknown, name: string) => unknown, name = ''): unknown {
  const changed = change(value, name)
  if (Array.isArray(changed)) return changed.map((item) => mapValues(item, change, name))
  if (!changed || typeof changed !== 'object') return changed
  return Object.fromEntries(Object.entries(changed).map(([key, item]) => [key, mapValues(item, change, key)]))
}

const everyValue =
  (change: (value: unknown, name: string) => unknown): Rewrite =>
  (answer) => ({ ...answer, result: mapValues(answer.result, change) })

const longText = `<b>&#%+"</b>${'很长的文字'.repeat(6)}${'Unbroken'.repeat(6)}`

/** Words that somebody typed, as against codes, dates, addresses of files and the names of states. */
const isFreeText = (text: string, name: string) =>
  /\p{Script=Han}/u.test(text) &&
  !/^([[{/]|http|data:)/.test(text) &&
  !/(status|state|type|unit|licenseNo)(Str|Name|Text|Desc)?$/i.test(name)

/** Each makes the rewriting for one opening of a page. */
export const trials: Record<string, () => Rewrite> = {
  // Of every path, since the first call of all may be for a mere list of options.
  refused() {
    const asked = new Set<string>()
    return (answer, path) => {
      if (asked.has(path)) return answer
      asked.add(path)
      return { ...answer, code: 500, message: '系统繁忙', result: null }
    }
  },
  nulls: () => async (answer, path) => {
    // It reads the types of all calls, which takes seconds.
    const { withNulls } = await import('./answer-types')
    return { ...answer, result: withNulls(answer.result, path) }
  },
  empty: () =>
    everyValue((value, name) => (Array.isArray(value) ? [] : /^total(Page)?$/.test(name) ? 0 : value)),
  long: () =>
    everyValue((value, name) =>
      typeof value === 'string' && isFreeText(value, name) ? value + longText : value,
    ),
}

/** Calls of the app itself, whatever page is open. */
const ofTheApp = ['/main/menus', '/V5/appVersion/getNewVersion']

export const rewriteAnswers = (page: Page, rewrite: Rewrite) =>
  page.route('**/prod/api/**', async (route) => {
    const path = new URL(route.request().url()).pathname.replace(/^\/prod\/api\/+/, '/')
    if (route.request().method() !== 'POST' || ofTheApp.includes(path)) return route.fallback()
    const response = await route.fetch()
    await route.fulfill({ response, json: await rewrite((await response.json()) as ApiResponse, path) })
  })

/** What long texts did to the page in front. Runs in the browser. */
export function faultsOfLongTexts() {
  const page = [...document.querySelectorAll('.page:not(.covered):not(.leaving)')].pop() ?? document.body
  const faults = new Set<string>()
  const texts = document.createTreeWalker(page, NodeFilter.SHOW_TEXT)
  while (texts.nextNode()) {
    const { parentElement: holder, textContent: text } = texts.currentNode
    if (text === '&#%+"' && !holder!.closest('.rich-text')) faults.add('Markup in a text took effect')
    const range = document.createRange()
    range.selectNode(texts.currentNode)
    const { left, right } = range.getBoundingClientRect()
    let cut = (left < -1 && right > 0) || (left < innerWidth && right > innerWidth + 1)
    for (let box = holder; cut && box; box = box.parentElement) {
      const { textOverflow, overflowX } = getComputedStyle(box)
      if (textOverflow === 'ellipsis' || ['auto', 'scroll'].includes(overflowX)) cut = false
    }
    if (cut)
      faults.add(
        `"${text!.trim().slice(0, 12)}…" in .${holder!.closest('[class]')!.classList[0]} runs off the screen`,
      )
  }
  return [...faults]
}
