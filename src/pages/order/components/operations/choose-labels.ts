/*
 * Opens the label selector with the order's labels preselected and saves what the user confirms.
 * The save goes through changeRecord, which gets a way to read the order and a write built on the
 * label list it passes in. Success then has the data loaded again.
 */
import type { Id } from '@/api/post'
import { presentOrder } from '@/components/order/present-order'
import { openSelector } from '@/components/remote-select/open-selector'
import { emitEvent } from '@/platform/events'
import { showToast } from '@/platform/feedback'
import { changeRecord, redo } from '@/utils/change-record'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import type { OperatedCard } from './operated-card'

/** Puts the company's own labels on an order. */
export const chooseLabels = (kind: OrderKind, card: OperatedCard) => (order: OrderRecord) => {
  const { id } = order
  // Serves twice as texts: as the selector's starting value and as the base that redo gets beside
  // the new choice.
  const shown = (order.customLabelList ?? []).map(String)

  async function add(chosen: Id[]) {
    try {
      await changeRecord(
        `${kind.name} ${id}`,
        () => presentOrder(kind, order),
        ({ customLabelList }) =>
          kind.calls.addCustomLabel({ id, customLabelList: redo<Id>(shown, chosen, customLabelList ?? []) }),
      )
    } catch {
      // Leaves add here, so a failed save neither reports success nor reloads anything.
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
      value: shown,
      multiple: true,
      config: {},
      required: false,
    },
    { selectorConfirm: (values) => add(values as Id[]) },
  )
}
