import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

export interface DriverScheduleQuery {
  /** Days: "2026-06-17". */
  startTime?: string
  endTime?: string
  /** Staff, and their stores. */
  idList?: Id[]
  orgAuthIdList?: Id[]
}

export interface ScheduleCounts {
  giveCarOrderNum?: number | null
  returnCarOrderNum?: number | null
  changeCarOrderNum?: number | null
}

export interface ScheduleDay extends ScheduleCounts {
  dateStr: string
  /** The weekday, or "今天". */
  week?: string | null
  /** The day's first work order of each kind. */
  giveCarOrderId?: Id | null
  returnCarOrderId?: Id | null
  changeCarOrderId?: Id | null
}

/** A person, with their work of the whole period and of each day. */
export interface DriverScheduleRow extends ScheduleCounts {
  staffId: Id
  staffName: string
  staffPostName?: string | null
  /** 1 at work. */
  status?: number | null
  statusName?: string | null
  /** The names of their stores. */
  siteInfoList?: string[] | null
  everydayData?: ScheduleDay[] | null
}

export interface DriverScheduleOrderInfo {
  workOrderNo: string
  workOrderType: number
  workOrderStatus: number
  workOrderStatusName?: string | null
  orderId: Id
  orderNo: string
  /** 1 short-term, else long-term. */
  orderType: number
  orderTypeName?: string | null
  expectUseCarTime?: string | null
  realUseCarTime?: string | null
  expectReturnCarTime?: string | null
  realReturnCarTime?: string | null
  address?: string | null
  returnAddress?: string | null
  /** Of a change: its time, the car taken off, and the car put on. */
  changCarTime?: string | null
  replaceCarLicenseNo?: string | null
  replaceVin?: string | null
  changeCarLicenseNo?: string | null
  changeVin?: string | null
  /** The person's work orders of this kind and day before and after it. */
  agoWorkOrderId?: Id | null
  afterWorkOrderId?: Id | null
  /** The user may go on to the work order. */
  handleFlag?: boolean | null
}

export const driverSchedulingPageList = postForPage('/V5/driverScheduling/pageList')<
  DriverScheduleQuery & PageQuery,
  PagedResult<DriverScheduleRow>
>
export const driverSchedulingGetOrderInfo = post('/V5/driverScheduling/getOrderInfo')<
  { workOrderId: Id },
  DriverScheduleOrderInfo
>
