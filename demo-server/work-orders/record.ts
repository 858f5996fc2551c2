import { orderStates } from '../../src/config/order-codes'
import type { WorkOrderLogEntry } from '../../src/api/work-order'
import { workOrderStatuses, workSonStatuses } from '../../src/config/work-order-codes'
import { codeDate } from '../core/clock'
import type { Order } from '../data/orders'
import type { CompanyStore } from '../data/stores'

export type WorkType = 1 | 2 | 3

/** A driver's task on an order, as it is kept; the codes stand in src/config/work-order-codes.ts. */
export interface WorkOrder {
  id: number
  workCode: string
  workType: WorkType
  status: number
  workSonStatus?: number
  /** The order, and its kind. */
  refId: number
  refType: 1 | 2
  siteId: number
  workOperatorId?: number
  /** Who gave it out. */
  assignerId?: number
  expectEndTime: string
  startTime?: string
  endTime?: string
  createTime: string
  /** Of a change: the order's car use that it ends, and the car put on. */
  replacedUseId?: number
  carId?: number
  carSource?: number
  outCarMileage?: number
  outCarOil?: number
  warehousingCarMileage?: number
  warehousingCarOil?: number
  warehousingRemark?: string
  refuseWorkReason?: string
  referenceUserId?: number
  reassignmentReason?: string
  refuseReassignmentReason?: string
  /** Oldest first. */
  log: WorkOrderLogEntry[]
}

/** The store that hands a car out also sees to its return, wherever that is. */
export const isDispatched = (order: Order, stores: CompanyStore[]) =>
  stores.some((store) => store.id === order.siteId && store.rules.dispatch)

/** Where the order names the driver and the time of a delivery (1) and a collection (2). */
export const sides = {
  1: { staff: 'giveStaffId', due: 'startTime' },
  2: { staff: 'returnStaffId', due: 'endTime' },
} as const

/** The hand-over that an order waits for. */
export const nextWorkType = ({ orderStatus }: Order): 1 | 2 | undefined =>
  orderStatus === orderStates.awaitsCar || orderStatus === orderStates.awaitsDelivery
    ? 1
    : orderStatus === orderStates.inUse
      ? 2
      : undefined

export const awaitsStorage = ({ workSonStatus }: WorkOrder) =>
  workSonStatus === workSonStatuses.collected || workSonStatus === workSonStatuses.changed

/** Its car has yet to change hands. */
export const isPending = (work: WorkOrder) => work.status < workOrderStatuses.done && !awaitsStorage(work)

export const isPendingChange = (work: WorkOrder) => work.workType === 3 && isPending(work)

export interface Step {
  name: string
  content: string
  time: string
  by: string
  remark?: string
}

export function writeLog(work: WorkOrder, { name, content, time, by, remark }: Step) {
  work.log.push({
    id: work.id * 100 + work.log.length,
    operationsTypeName: name,
    operationsContent: content,
    createTime: time,
    createUserName: by,
    showRemarkFlag: remark ? 1 : 0,
    remark,
  })
}

/** Adds a work order that nobody has been given yet. */
export function raise(
  works: WorkOrder[],
  order: Order,
  workType: WorkType,
  due: string,
  time: string,
  by = '系统',
) {
  const id = (works[works.length - 1]?.id ?? 720000) + 1
  const work: WorkOrder = {
    id,
    workCode: `GD${codeDate(time)}${String(id).slice(-4)}`,
    workType,
    status: workOrderStatuses.unassigned,
    refId: order.id,
    refType: order.kind,
    siteId: order.siteId,
    expectEndTime: due,
    createTime: time,
    log: [],
  }
  writeLog(work, { name: '创建工单', content: `订单${order.orderCode}生成工单`, time, by })
  works.push(work)
  return work
}
