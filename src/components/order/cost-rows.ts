import type { CostDocument } from '@/api/cost'
import type { RecordRow } from '../record-rows/record-row'

/** What a cost document of an order or a work order tells after its amounts. `between` stands between the approvers. */
export const costRows = (between: string): RecordRow<CostDocument>[] => [
  {
    label: '车辆信息',
    value: ({ feeList }) =>
      feeList?.map((line) => (line.carId ? [line.licenseNo, line.carModel].join(' ') : '-')),
  },
  { label: '申请人', value: 'applyStaffName' },
  {
    label: '审批流',
    value: ({ checkFlowList }) => checkFlowList?.map((step) => step.staffName).join(between),
  },
  { label: '申请时间', value: 'applyTime' },
  { label: '审批状态', value: 'checkStatusName' },
  { label: '付款状态', value: 'payStatusName' },
  { label: '付款时间', value: 'payTime' },
  { label: '申请备注', value: 'remark' },
]
