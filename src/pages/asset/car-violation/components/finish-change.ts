import { emitEvent } from '@/platform/events'
import { showToast } from '@/platform/feedback'
import type { Page } from '@/platform/pages'
import { backFrom } from '@/utils/page-exit'

/** How a page ends that has changed a violation. */
export function finishChange(page: Page) {
  void showToast({ title: '操作成功', icon: 'success' })
  emitEvent('refreshData')
  return backFrom(page)
}
