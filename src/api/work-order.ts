import { post, type Id, type PagedResult, type PageQuery } from './post'
import type { ShortOrderInfo } from './short-order'

/** A driver's task on an order. Every field that ends in "Name" is the server's own text for its code. */
export interface WorkOrder {
  id: Id
  workCode: string
  /** 1 deliver the car, 2 collect it, 3 change it. */
  workType: number
  workTypeName: string
  /** 1 to be assigned, 2 to be accepted, 3 to be started, 4 under way, 5 done, 6 closed. */
  status: number
  statusName: string
  /** 31 wants to be passed on, 33 refused, 41 and 42 the car still has to go back into stock. */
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

export const workOrderV5GetPageList = post('/V5/workOrderV5/getPageList')<
  { workCode?: string; ifCreateCost?: number } & PageQuery,
  PagedResult<WorkOrder>
>

/** Orders whose car may be changed. */
export const workOrderV5GetReplaceOrderNo = post('/V5/workOrderV5/getReplaceOrderNo')<
  { refType?: Id; refCode?: string },
  { orderId: Id; orderCode: string }[]
>
