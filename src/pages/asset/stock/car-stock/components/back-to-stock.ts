import { emitEvent } from '@/platform/events'
import type { Page } from '@/platform/pages'
import { backFrom } from '@/utils/page-exit'

/** How a page ends that took or released a car: the grid beneath it reloads. */
export function backToStock(page: Page) {
  emitEvent('carStock:loadData')
  return backFrom(page)
}
