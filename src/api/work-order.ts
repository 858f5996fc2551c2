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
  workSonStatus?: number
  workSonStatusName?: string
  /** The order, and its kind: 1 short-term, 2 long-term. */
  refId: Id
  refCode: string
  refType: number
  siteId: Id
  siteName: string
  /** Of a change: the car put on. */
  carId?: Id
  carLicenseNo?: string
  carModelId?: Id
  carModelName?: string
  /** 1 a car of the store, 3 one moved in from another store. */
  carSource?: number
  workCarLabel?: string
  /** Of a change: the car taken off. */
  replacedCarId?: Id
  replacedCarLicenseNo?: string
  replacedCarModelId?: Id
  replacedCarModelName?: string
  replacedCarLabel?: string
  workOperatorId?: Id
  workOperatorName?: string
  workOperatorPhone?: string
  /** 1: the user is the one to do it; may assign it; dispatch was on for it. */
  isWorkOperator: number
  isHousekeepRole: number
  isHousekeep: number
  workCompleteUser?: string
  expectEndTime: string
  startTime?: string
  endTime?: string
  outCarMileage?: number
  outCarOil?: number
  warehousingCarMileage?: number
  warehousingCarOil?: number
  warehousingRemark?: string
  refuseWorkReason?: string
  /** The colleague to whom it might be passed on. */
  referenceUserId?: Id
  referenceUserName?: string
  referenceUserPhone?: string
  reassignmentReason?: string
  refuseReassignmentReason?: string
  /** 1: reimbursement and payment forms may be raised on it. */
  showPaymentForm: number
  /** Long-term orders, too, come with the short-term names. */
  orderInfo: ShortOrderInfo & {
    /** 1 short-term, 2 long-term. */
    orderType: number
    orderTypeName: string
    /** When the car is to be changed. */
    replacedCarTime?: string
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
