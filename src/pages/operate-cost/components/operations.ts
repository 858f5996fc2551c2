/*
 * Defines the actions offered on a cost document, each with a condition that shows it and a method
 * that runs it. The methods either open a page for the cost's id or go through askAndSend, which
 * confirms, sends and then announces the change.
 */
import { costNullify, costRevoke, type CostDocument } from '@/api/cost'
import { ignoreRefusal } from '@/hooks/use-submit'
import { emitEvent } from '@/platform/events'
import { showModal, showToast } from '@/platform/feedback'
import { openPage } from '@/platform/pages'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'
import { openCostForm } from './cost-links'

/**
 * Takes the texts and the call first and returns the method for a list item, so nullifying and
 * revoking share one sequence and differ only in these arguments.
 */
const askAndSend =
  (content: string, send: typeof costRevoke | typeof costNullify, done: string) =>
  async ({ id }: CostDocument) => {
    if (!(await showModal({ title: '提示', content }))) return
    // A falsy outcome ends here, so refreshData is emitted and the toast shown only after the call
    // brought a truthy one.
    if (!(await send({ id }).catch(ignoreRefusal))) return
    emitEvent('refreshData')
    void showToast(done)
  }

export const costOperations: OperateItem<CostDocument>[] = [
  {
    label: '重新申请',
    permission: 'zeltapp:operate-cost.againapply',
    show: (cost) => cost.ifAgain,
    // Opens the same form as an edit does; only type 'againType' tells the two apart.
    method: ({ id, costType }) => openCostForm(costType, { id, type: 'againType' }),
  },
  {
    label: '修改',
    show: (cost) => cost.ifEdit,
    method: ({ id, costType }) => openCostForm(costType, { id }),
  },
  {
    label: '财务打款凭证',
    permission: 'zeltapp:operate-cost.financeremit',
    show: (cost) => cost.payStatus === 1,
    method: ({ id }) => openPage('/pages/operate-cost/detail/financeRemit', { id }),
  },
  {
    label: '驳回原因',
    show: (cost) => cost.checkStatus === 6,
    method: ({ id, ifAgain }) => openPage('/pages/operate-cost/detail/reason', { id, ifAgain }),
  },
  {
    label: '作废',
    permission: 'zeltapp:operate-cost.invalidorder',
    show: (cost) => cost.ifNullify,
    method: askAndSend('请再次确认是否要作废申请？', costNullify, '已作废'),
  },
  {
    label: '撤回',
    permission: 'zeltapp:operate-cost.cancel',
    show: (cost) => cost.ifRevoke,
    method: askAndSend('请确认是否要撤回申请？', costRevoke, '已撤回'),
  },
  {
    label: '付款',
    permission: 'zeltapp:operate-cost.confirmfee',
    show: (cost) => cost.ifPay,
    method: ({ id }) => openPage('/pages/operate-cost/detail/payFee', { id }),
  },
  {
    label: '审批',
    permission: 'zeltapp:operate-cost.check',
    show: (cost) => cost.ifCheck,
    method: ({ id }) => openPage('/pages/operate-cost/detail/index', { id, type: 'checkType' }),
  },
]
