import type { OrderKindName } from '@/api/order-kinds'
import type { ApiResponse, Id } from '@/api/post'
import { useWhileOpen } from '@/hooks/use-while-open'
import { showToast } from '@/platform/feedback'
import { openPage, usePage } from '@/platform/pages'
import { backFrom, finishAndBack, showToastThen, tellFrom } from '@/utils/page-exit'
import { delayTimer } from '@/utils/timers'

/** What the pages that confirm an order's fees share: the fees that their address names, and their way out. */
export function useConfirming(kind: OrderKindName) {
  const page = usePage()
  const { idList, pagefrom } = page.query
  const whileOpen = useWhileOpen()
  const short = kind === 'short-order'

  /** The customer pays on the next page, which leads back past this one. */
  async function showBill(answer: ApiResponse<Id | null>) {
    const opener = pagefrom === 'mergeConfirm' ? 'mergeConfirmation' : 'confirmExpenses'
    const { result: id } = await whileOpen(answer)
    await openPage('/pages/common/components/qrcode', { id, from: `order/${kind}/detail/${opener}` })
  }

  /** Without a `pagefrom` the page stays. */
  async function leave({ message }: ApiResponse) {
    if (short) await showToastThen({ title: '确认成功' })
    else if (message) void showToast(message)
    await delayTimer().startTimer(500)
    // It was opened by "完成" on the order's card, to which the user goes back by hand.
    if (!pagefrom) tellFrom(page, 'order_hotUpdate')
    if (pagefrom === 'orderList') await finishAndBack(page)
    if (pagefrom === 'mergeConfirm') await backFrom(page, 2)
    if (pagefrom === 'expense') {
      await backFrom(page)
      if (short) tellFrom(page, 'operateSuccess')
    }
  }

  return { idList: idList ? (JSON.parse(idList) as Id[] | null) : null, showBill, leave }
}
