import { nextTick } from 'vue'
import { scrollPage, topPage } from '@/platform/pages'

/** Scrolls the page so that the first element of the selector stands `offset` px below the top. */
export async function scroll2el(selector: string, container = '.container', offset = 150) {
  // Cards opened just before have their full height then.
  await nextTick()
  const page = topPage()
  const boxOf = (wanted: string) =>
    [...(page?.scroller?.querySelectorAll(wanted) ?? [])]
      .map((element) => element.getBoundingClientRect())
      // What lies in a folded part has no place to scroll to.
      .find((box) => box.height)
  const data = boxOf(container)
  const child = boxOf(selector)
  console.debug('data', data)
  console.debug('child', child)
  if (page && data && child) scrollPage(page, child.top - data.top - offset)
}
