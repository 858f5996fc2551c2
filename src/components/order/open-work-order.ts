import type { WorkOrder } from '@/api/work-order'
import { openPage, type QueryInput } from '@/platform/pages'

/** What the detail page must be told of a work order. */
export type WorkOrderKeys = Pick<WorkOrder, 'id' | 'refId' | 'workCode' | 'status'> & {
  orderInfo: Pick<WorkOrder['orderInfo'], 'orderType'>
}

/** "关联订单信息", and in it "合同记录". */
export const atContracts = { tab: 2, associationorderTab: 3 }

/** `at` names the tabs to start on. */
export const openWorkOrder = ({ id, refId, workCode, status, orderInfo }: WorkOrderKeys, at?: QueryInput) =>
  openPage('/pages/work/workOrder/detail/index', {
    ...at,
    workOrderId: id,
    orderId: refId,
    workCode,
    orderType: orderInfo.orderType,
    status,
  })
