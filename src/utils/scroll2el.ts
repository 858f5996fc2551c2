import { nextTick } from 'vue'
import { scrollPage, topPage } from '@/platform/pages'

/** Scrolls the page so that the first element of the selector stands `offset` px below the top. */
export async function scroll2el(selector: string, container = '.container', offset = 150) {
  // Cards opened just before have their full height then.
  await nextTick()
  const page = topPage()
  const scroller = page?.scroller
  if (!scroller) return
  const boxOf = (wanted: string) =>
    [...scroller.querySelectorAll(wanted)]
      .map((element) => element.getBoundingClientRect())
      // What lies in a folded part has no place to scroll to.
      .find((box) => box.height)
  const data = boxOf(container)
  const child = boxOf(selector)
  console.debug('data', data)
  console.debug('child', child)
  const start = data?.top ?? scroller.getBoundingClientRect().top - scroller.scrollTop
  if (child) scrollPage(page, child.top - start - offset)
}
