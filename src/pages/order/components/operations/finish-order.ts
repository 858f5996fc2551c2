/*
 * Asks the server what still stands open on an order, shows one of three questions and, once the
 * user confirms, runs the step that belongs to it. Open fees and an open deposit each lead to a
 * page of the order; the finish call is sent only when neither flag is set.
 */
import { showModal } from '@/platform/feedback'
import { openPage } from '@/platform/pages'
import { showToastThen } from '@/utils/page-exit'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import type { OperatedCard } from './operated-card'

/** Finishes an order, or leads to the money that still stands in the way. */
export const finishOrder = (kind: OrderKind, card: OperatedCard) => async (order: OrderRecord) => {
  const { id, depositFeeIdList } = order
  const { feeFlag, depoistFlag } = (await card.whileOpen(kind.calls.finishCheck({ id }))).result

  const settle = {
    content: '当前订单还有未完成费用，请先完成费用收/付款，再进行完成操作',
    confirmText: kind.name === 'short-order' ? '结算' : '确认费用',
    go: () => openPage(`/pages/order/${kind.name}/detail/index`, { id, tab: 'expense' }),
  }
  const refund = {
    content: '当前订单租车押金、违章押金应退未退，请完成押金退款',
    confirmText: '退押金',
    go: () =>
      openPage(`/pages/order/${kind.name}/detail/confirmExpenses`, {
        idList: JSON.stringify(depositFeeIdList),
        id,
      }),
  }
  const finish = {
    content: '请确认当前订单是否已完成？',
    confirmText: '确认',
    // If the finish call fails it throws here, so neither the toast nor the reload follows.
    async go() {
      await kind.calls.finish({ id })
      await showToastThen({ title: '完成成功' })
      card.ok()
    },
  }
  // Fees come before the deposit: with both flags set only the settlement is offered. Taking go
  // out leaves the modal just its texts.
  const { go, ...question } = feeFlag ? settle : depoistFlag ? refund : finish
  if (await card.whileOpen(showModal({ title: '完成订单', ...question }))) await go()
}
