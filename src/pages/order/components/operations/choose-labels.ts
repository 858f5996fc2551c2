import type { Id } from '@/api/post'
import { openSelector } from '@/components/remote-select/open-selector'
import { emitEvent } from '@/platform/events'
import { showToast } from '@/platform/feedback'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import type { OperatedCard } from './operated-card'

/** Puts the company's own labels on an order. */
export const chooseLabels = (kind: OrderKind, card: OperatedCard) => (order: OrderRecord) => {
  async function add(customLabelList: Id[]) {
    try {
      await kind.calls.addCustomLabel({ id: order.id, customLabelList })
    } catch {
      return void showToast('添加失败')
    }
    void showToast('添加成功')
    emitEvent('loadData')
    card.ok()
  }

  return openSelector(
    {
      type: 'customLabel',
      params: {},
      value: (order.customLabelList ?? []).map(String),
      multiple: true,
      config: {},
      required: false,
    },
    { selectorConfirm: (values) => add(values as Id[]) },
  )
}
