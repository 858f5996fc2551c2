/*
 * Holds the row tables for a cost document: its head, fee lines, remark, payee and applicant. A
 * row's value is a field name or a function of the record, and an optional show decides whether
 * the row applies. The payee rows need the most working out, as their content depends on the kind
 * of payee and on batch payment.
 */
import type { CostDocument, CostFeeLine } from '@/api/cost'
import type { RecordRow } from '@/components/record-rows/record-row'
import { valueWithUnit } from '@/utils'
import { openWorkOrder } from '../../components/cost-links'
import { carText, isBankAccount, payeeName, withBlanks } from '../../components/cost-texts'

type Rows = RecordRow<CostDocument>[]

/**
 * refCostType 1 brings the two work order rows; the lessee row also accepts 2, and 3 hides the
 * business number.
 */
const onWorkOrder = (cost: CostDocument) => cost.refCostType === 1

export const headRows: Rows = [
  { label: '支出单号', value: 'code' },
  { label: '支出单类型', value: 'costTypeName' },
  { label: '关联工单类型', value: 'workTypeName', show: onWorkOrder },
  { label: '关联工单号', value: 'workCode', show: onWorkOrder, tap: openWorkOrder },
  { label: '关联业务单号', value: 'businessCode', show: (cost) => cost.refCostType !== 3 },
  {
    label: '承租人信息',
    value: (cost) => withBlanks(cost.memberName, cost.memberPhone),
    show: (cost) => cost.refCostType === 1 || cost.refCostType === 2,
  },
  { label: '费用产生机构', value: 'feeOrgName' },
]

export const lineRows: RecordRow<CostFeeLine>[] = [
  { label: '费用金额', value: (line) => line.amount || 0, unit: '元' },
  { label: '支出费项', value: 'itemName' },
  { label: '费用发生时间', value: 'occurTime' },
  { label: '车辆信息', value: carText },
  { label: '附件', value: 'fileIdList' },
]

export const remarkRows: Rows = [{ label: '申请备注', value: 'remark' }]

/**
 * Types 1, 2 and 3 give two entries, another type none. For type 1, name and phone fall back
 * separately: a name N without a phone reads "N | -".
 */
function payeeLines(cost: CostDocument) {
  const { collectType, collectStaffName, collectStaffPhone } = cost
  if (collectType === 1)
    return [`${collectStaffName || '-'} | ${collectStaffPhone || '-'}`, cost.collectStaffOrgName]
  return collectType === 2 || collectType === 3 ? [cost.collectTypeName, payeeName(cost)] : []
}

/** A document that was paid alone is no batch. */
const batchOf = ({ batchPayRefList: list }: CostDocument) => (list && list.length > 1 ? list : undefined)

export const payeeRows: Rows = [
  { label: '收款方信息', value: payeeLines },
  {
    label: '收款账号',
    // The bank's name joins only for a bank account; otherwise the third entry is falsy.
    value: (cost) => [
      cost.collectInExpWayName,
      cost.collectCard,
      isBankAccount(cost) && cost.collectBackName,
    ],
  },
  { label: '财务打款凭证', value: 'payFileIdList', stacked: true },
  { label: '批量付款总金额', value: (cost) => batchOf(cost) && valueWithUnit(cost.batchPayAllAmount) },
  { label: '关联的支出单', value: (cost) => batchOf(cost)?.map(({ code }) => code) },
]

export const applicantRows: Rows = [
  { label: '姓名', value: 'applyStaffName' },
  { label: '手机号', value: 'applyStaffPhone' },
  { label: '所属机构', value: 'applyStaffOrgName' },
]
