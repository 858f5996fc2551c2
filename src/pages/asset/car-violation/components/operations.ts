/*
 * Lists what can be done with a violation, each entry with its right, the condition under which it
 * shows and its action. Most actions only open another page with the violation's id. Labels are
 * changed on the spot through a selector, whose confirmation saves them and then announces
 * `refreshData`. Deleting is left to the caller, who passes in `remove`.
 */
import type { Id } from '@/api/post'
import { violationDetail, violationLabelAdd, type ViolationRecord } from '@/api/violation'
import { openSelector } from '@/components/remote-select/open-selector'
import { emitEvent } from '@/platform/events'
import { showToast } from '@/platform/feedback'
import { openPage } from '@/platform/pages'
import { changeRecord, redo } from '@/utils/change-record'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'

const openForm = (origin: string, id: Id) =>
  openPage('/pages/asset/car-violation/components/add', { origin, id })

/**
 * The ids are stored as one comma-separated text. Without the check, an empty text would split
 * into a single empty id.
 */
const labelsOf = ({ violationLabelIds }: ViolationRecord): Id[] =>
  violationLabelIds ? violationLabelIds.split(',') : []

/**
 * `value` holds the labels as they were when the selector opened. On saving, the violation is read
 * again and `redo` gets the old, the chosen and the present labels, so the user's change is
 * applied to what is stored by then.
 */
function chooseLabels(violation: ViolationRecord) {
  const { id } = violation
  const value = labelsOf(violation)
  // The selector does not require a choice, so confirming with nothing counts as an empty list; a
  // single id is wrapped into a list by `flat`.
  async function save(chosen: Id | Id[] = []) {
    const saved = await changeRecord(
      `violation ${id}`,
      () => violationDetail({ id }),
      (present) =>
        violationLabelAdd({ id, violationLabelIdList: redo(value, [chosen].flat(), labelsOf(present)) }),
    ).catch(() => undefined)
    // A failed request has become undefined by now, so it shows the failure text and leaves the
    // list unrefreshed.
    void showToast(saved ? { title: '添加成功', icon: 'success' } : '添加失败')
    if (saved) emitEvent('refreshData')
  }
  return openSelector(
    { type: 'customLabelAdd', multiple: true, required: false, value },
    { selectorConfirm: save },
  )
}

export const violationOperations = (
  remove: (record: ViolationRecord) => unknown,
): OperateItem<ViolationRecord>[] => [
  {
    label: '处理完成',
    permission: 'zeltapp:car-violation.handle',
    show: (r) => r.eventStatus === 0,
    method: ({ id }) => openForm('handle', id),
  },
  {
    label: '确认/修改费用',
    permission: 'zeltapp:car-violation.fee',
    // This and the licence record below exclude each other: here the fee state must differ from 1
    // and the handler be 1, there the reverse of both. A violation with fee state 1 and handler 1
    // gets neither.
    show: (r) => r.eventStatus !== 3 && r.violationFeeState !== 1 && r.handleType === 1,
    method: ({ id, orderId }) =>
      openPage('/pages/asset/asset-fee/list', { feeCategory: 4, businesId: id, orderId, bizType: 3 }),
  },
  {
    label: '催缴',
    permission: 'zeltapp:car-violation.call',
    method: ({ id }) => openPage('/pages/asset/car-violation/reminder', { id }),
  },
  {
    label: '行驶证记录',
    show: (r) => r.eventStatus !== 3 && r.violationFeeState === 1 && r.handleType !== 1,
    method: ({ id }) => openPage('/pages/asset/car-violation/driving-license', { id }),
  },
  {
    label: '添加标签',
    permission: 'zeltapp:car-violation.addTag',
    show: (r) => r.eventStatus !== 3,
    method: chooseLabels,
  },
  {
    label: '编辑',
    permission: 'zeltapp:car-violation.edit',
    show: (r) => r.eventStatus === 0 || r.eventStatus === 1,
    // Status 0 opens the form as 'edit' and status 1 as 'finish'; `show` lets no other status
    // through.
    method: ({ id, eventStatus }) => openForm(eventStatus === 1 ? 'finish' : 'edit', id),
  },
  {
    label: '操作记录',
    permission: 'zeltapp:car-violation.logs',
    method: ({ id }) => openPage('/pages/utils/logs', { id, type: 5 }),
  },
  { label: '删除', permission: 'zeltapp:car-violation.delete', method: remove },
]
