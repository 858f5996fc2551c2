import type { OrderKindName } from './order-kinds'
import { post, postForList, postForPage, type Id, type PagedResult, type PageQuery } from './post'
import type { ShortOrderInfo } from './short-order'

/** A driver's task on an order; its codes stand in config/work-order-codes.ts. A "…Name" is the server's text. */
export interface WorkOrder {
  id: Id
  workCode: string
  workType: number
  workTypeName: string
  status: number
  statusName: string
  workSonStatus?: number | null
  workSonStatusName?: string | null
  /** The order, and its kind: 1 short-term, 2 long-term. */
  refId: Id
  refCode: string
  refType: number
  siteId: Id
  siteName: string
  /** Of a change: the car put on. */
  carId?: Id | null
  carLicenseNo?: string | null
  carModelId?: Id | null
  carModelName?: string | null
  /** 1 a car of the store, 3 one moved in from another store. */
  carSource?: number | null
  workCarLabel?: string | null
  /** Of a change: the car taken off. */
  replacedCarId?: Id | null
  replacedCarLicenseNo?: string | null
  replacedCarModelId?: Id | null
  replacedCarModelName?: string | null
  replacedCarLabel?: string | null
  workOperatorId?: Id | null
  workOperatorName?: string | null
  workOperatorPhone?: string | null
  /** 1: the user is the one to do it; may assign it; dispatch was on for it. */
  isWorkOperator: number
  isHousekeepRole: number
  isHousekeep: number
  workCompleteUser?: string | null
  expectEndTime: string
  startTime?: string | null
  endTime?: string | null
  outCarMileage?: number | null
  outCarOil?: number | null
  warehousingCarMileage?: number | null
  warehousingCarOil?: number | null
  warehousingRemark?: string | null
  refuseWorkReason?: string | null
  /** The colleague to whom it might be passed on. */
  referenceUserId?: Id | null
  referenceUserName?: string | null
  referenceUserPhone?: string | null
  reassignmentReason?: string | null
  refuseReassignmentReason?: string | null
  /** 1: reimbursement and payment forms may be raised on it. */
  showPaymentForm: number
  /** Long-term orders, too, come with the short-term names. */
  orderInfo: ShortOrderInfo & {
    /** 1 short-term, 2 long-term. */
    orderType: number
    orderTypeName: string
    /** When the car is to be changed. */
    replacedCarTime?: string | null
  }
}

export const orderKindOf = ({ orderInfo }: Partial<WorkOrder>): OrderKindName =>
  orderInfo?.orderType === 1 ? 'short-order' : 'long-order'

export interface WorkOrderLogEntry {
  id: Id
  operationsTypeName: string
  createTime: string
  createUserName?: string | null
  operationsContent?: string | null
  /** 1: the remark is shown. */
  showRemarkFlag?: number | null
  remark?: string | null
}

export type WorkOrderDetail = WorkOrder & { operationsLogList?: WorkOrderLogEntry[] | null }

export interface WorkOrderListQuery {
  statusList?: (string | number)[]
  workSonStatus?: number
  workTypeList?: number[]
  /** The text of a chip, such as "今日交车". */
  orderLabelList?: string[]
  /** Part of the number, the order's number, a plate or the responsible person's name. */
  codeAll?: string
  workCode?: string
  workLabel?: Id
  siteIdList?: Id[]
  /** Who gave the work out. */
  workCompleteIdList?: Id[]
  carModelId?: Id
  expectEndTimeStart?: string
  expectEndTimeEnd?: string
  startTimeStart?: string
  startTimeEnd?: string
  endTimeStart?: string
  endTimeEnd?: string
  refType?: Id
  orderSource?: Id
  orderStatus?: Id
  orderChanne?: Id
  orderStartTimeBegin?: string
  orderStartTimeEnd?: string
  actualStartTimeBegin?: string
  actualStartTimeEnd?: string
  orderEndTimeBegin?: string
  orderEndTimeEnd?: string
  actualEndTimeBegin?: string
  actualEndTimeEnd?: string
  /** 1: only those on which a cost document may be raised. */
  ifCreateCost?: number
  /** Who does the work. */
  workOperatorList?: Id[]
}

export interface WorkOrderCounts {
  waitAssignedCount?: number | null
  waitAcceptanceCount?: number | null
  waitStartCount?: number | null
  waitReviewAndReassignment?: number | null
  inProgressCount?: number | null
  completedCount?: number | null
  closedCount?: number | null
  total?: number | null
  giveToday?: number | null
  returnToday?: number | null
  giveTomorrow?: number | null
  returnTomorrow?: number | null
}

export const workOrderV5GetPageList = postForPage('/V5/workOrderV5/getPageList')<
  WorkOrderListQuery & PageQuery,
  PagedResult<WorkOrder>
>
export const workOrderV5GetStatistics = post('/V5/workOrderV5/getStatistics')<
  WorkOrderListQuery,
  WorkOrderCounts
>
export const workOrderV5Detail = post('/V5/workOrderV5/detail')<{ id: Id }, WorkOrderDetail>

/** A work order, and a colleague named for it. */
export interface Assignment {
  id: Id
  staffId?: Id
  realname?: string
}

export interface ReassignmentRequest extends Assignment {
  reassignmentReason?: string
}

export interface ReassignmentReview extends Assignment {
  /** 1 agreed, 0 refused. */
  examineStatus: number
  refuseReassignmentReason?: string
}

export const workOrderV5AssignDutyPeople = post('/V5/workOrderV5/assignDutyPeople')<Assignment, null>
export const workOrderV5AcceptWork = post('/V5/workOrderV5/acceptWork')<{ id: Id }, null>
export const workOrderV5RefuseWork = post('/V5/workOrderV5/refuseWork')<
  { id: Id; refuseWorkReason: string },
  null
>
export const workOrderV5CloseWork = post('/V5/workOrderV5/closeWork')<{ id: Id; closeReason?: string }, null>
export const workOrderV5ApplyForReassignment = post('/V5/workOrderV5/applyForReassignment')<
  ReassignmentRequest,
  null
>
export const workOrderV5ExamineReassignment = post('/V5/workOrderV5/examineReassignment')<
  ReassignmentReview,
  null
>

/** The car that a change puts on. */
export interface ReplacementCar {
  carSource?: number
  carId?: Id
  carLicenseNo?: string
  modelId?: Id
  carModelName?: string
}

/** A reading that was typed and cleared again is an empty text. */
type Reading = number | ''

export interface WorkStart extends ReplacementCar {
  id: Id
  workType: number
  outCarMileage?: Reading
  outCarOil?: Reading
  remark?: string
}

export interface Warehousing {
  id: Id
  workType: number
  warehousingCarMileage?: Reading
  warehousingCarOil?: Reading
  warehousingRemark?: string
}

// The calls that complete a work order send a hand-over, and stand with the orders' own in hand-over.ts.
export const workOrderV5GoHandle = post('/V5/workOrderV5/goHandle')<WorkStart, null>
export const workOrderV5CarInStorage = post('/V5/workOrderV5/carInStorage')<Warehousing, null>
export const workOrderV5UpdateCarInStorage = post('/V5/workOrderV5/updateCarInStorage')<Warehousing, null>

export interface ReplaceCarWorkForm extends ReplacementCar {
  refType: number
  refId?: Id
  refCode?: string
  /** "order" when it was begun on the order's card. */
  type?: string
  siteId?: Id
  /** When the order is to end. */
  returnCarTime?: string
  workOperatorId?: Id
  realname?: string
  expectEndTime: string
}

export const workOrderV5CreateReplaceCarWork = post('/V5/workOrderV5/createReplaceCarWork')<
  ReplaceCarWorkForm,
  null
>

/** An order whose car may be changed; a long-term one, too, has the short-term names. */
export type ReplaceOrderOption = Pick<
  ShortOrderInfo,
  | 'orderCode'
  | 'orderStatus'
  | 'orderSource'
  | 'orderSourceName'
  | 'siteId'
  | 'siteName'
  | 'startTime'
  | 'endTime'
  | 'rentDays'
  | 'carId'
  | 'carLicenseNo'
  | 'carModelName'
  | 'originalModelName'
> & { orderId: Id }

export const workOrderV5GetReplaceOrderNo = postForList('/V5/workOrderV5/getReplaceOrderNo')<
  { refType?: Id; refCode?: string },
  ReplaceOrderOption[]
>
