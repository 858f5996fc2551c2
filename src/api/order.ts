import type { Id, PageQuery } from './post'

/** A work order in brief, as its rental order carries it. */
export interface WorkOrderBrief {
  workOrderId: Id
  workOrderNo: string
  workOrderTypeName: string
  workOrderStatus: number
  workOrderStatusName: string
}

/** What short-term and long-term orders have in common, under the same names. */
export interface OrderInfo {
  id: Id
  /** 1 offline, 2 from a channel. */
  orderSource: number
  orderSourceName: string
  orderAcquisitionType?: number | null
  orderAcquisitionTypeName?: string | null
  /** Absent while no car of the company is assigned. */
  carId?: Id | null
  /** 1 a car of the store, 3 one moved in from another store. */
  carSource?: number | null
  carSourceName?: string | null
  orderCarLabel?: string | null
  /** The model that was booked; the assigned car may be another. */
  originalModelId?: Id | null
  originalModelName?: string | null
  originalSiteModelName?: string | null
  /** The current car use, one of the order's car records. */
  useOrderCarId?: Id | null
  oldOrderCarId?: Id | null

  siteId: Id
  siteName: string
  /** 1: the car is brought to the customer. */
  sendServiceFlag: number
  address?: string | null
  longitude?: number | null
  latitude?: number | null
  returnSiteId: Id
  returnSiteName: string
  /** 1: the car is collected from the customer. */
  returnServiceFlag: number
  returnAddress?: string | null
  returnLongitude?: number | null
  returnLatitude?: number | null

  /** A channel's order may name someone who is not on the staff: then there is no id. */
  giveStaffId?: Id | null
  giveStaffName?: string | null
  giveStaffStatus?: number | null
  giveStaffStatusName?: string | null
  returnStaffId?: Id | null
  returnStaffName?: string | null
  returnStaffStatus?: number | null
  returnStaffStatusName?: string | null
  assignGiveCarStaffFlag: number
  assignReturnCarStaffFlag: number
  inProgressGiveWorkOrderFlag: number
  inProgressReturnWorkOrderFlag: number
  /** 1: cars are handed over through work orders. */
  isCarHouseKeepOpen: number
  changeCarOrderFlag: number
  workOrderList: WorkOrderBrief[]

  /** 1 enterprise, 2 individual. */
  memberType: number
  memberTypeName: string
  memberId?: Id | null
  memberName?: string | null
  memberPhone?: string | null
  cardNumber?: string | null
  clientId?: Id | null
  clientName?: string | null

  /** The latest remark. */
  remark?: string | null
  orderLabelList: string[]
  /** Values of the dictionary "short_order_custom_label". */
  customLabelList: string[]
  /** A deposit is to be paid back; the ids of its fees. */
  canBackDeposit: boolean
  depositFeeIdList: Id[]
  /** 1: reimbursement forms, or payment forms, may be added. */
  reimbursementFlag: number
  expenditureFlag: number
  cancelTime?: string | null
  createTime: string
  createUserName: string
}

/** The person who rents, with their papers. */
export interface MemberInfoDto {
  id?: Id | null
  phone?: string | null
  memberStatus?: number | null
  memberLabel?: number | null
  memberLabelName?: string | null
  /** 0 identity card, 1 passport. */
  cardType?: number | null
  cardTypeName?: string | null
  cardNumber?: string | null
  cardAddress?: string | null
  driverFrontFileId?: string | null
  driverReverseFileId?: string | null
  idCardFrontFileId?: string | null
  idCardReverseFileId?: string | null
  emergencyContactName?: string | null
  emergencyContactPhone?: string | null
}

/** Filters that both lists share. Texts match in part. */
export interface OrderQuery extends PageQuery {
  sortField?: string
  /** "asc" or "desc". */
  sortType?: string
  /** Order number, plate, lessee or their phone. */
  keywords?: string
  siteId?: Id
  siteName?: string
  orderAcquisitionType?: Id
  customLabelList?: Id[]
  siteIdList?: Id[]
  returnSiteIdList?: Id[]
  giveStaffNameLike?: string
  replaceStaffName?: string
  returnStaffNameLike?: string
  createUserNameLike?: string
}

/** One number for each status tab (`total`, `waitPlatoonNumber`…) and each quick label (`giveToday`…). */
export type OrderStatisticsCounts = Record<string, number>

/** An order that a channel's platform keeps is changed there too; with `success` 0 it refused. */
export interface PlatformAnswer {
  success: number
  msg?: string | null
}

/** `type` 1 assigns the first car, 2 another one. */
export interface PlatoonCar {
  id: Id
  carId: Id
  carSource?: number | null
  type: 1 | 2
}

/** Corrects which car was in use; `oldOrderCarId` names the car record of the order. */
export interface UpdateCarLicenseNo {
  orderId: Id
  carId: Id
  carSource?: number | null
  oldOrderCarId?: Id | null
}

export interface GiveReturnStaff {
  id: Id
  giveStaffId?: Id | null
  returnStaffId?: Id | null
}

/** `isCancel` 1 takes the praise back. */
export interface PositiveReviews {
  idList: Id[]
  isCancel: 0 | 1
}

/** What still stands in the way of finishing an order: open fees, deposits to be paid back. */
export interface FinishCheck {
  feeFlag: boolean
  depoistFlag: boolean
}

export interface CustomLabels {
  id: Id
  customLabelList: Id[]
}

export interface InvalidOrder {
  id: Id
  invalidRemark?: string
}

/** Both amounts in 元. */
export interface CancelOrder {
  id: Id
  refundAmount?: number | string
  breachAmount?: number | string
  cancelRemark?: string
}

/** The person who rents, as the customer card of the forms holds them. */
export type Lessee = Pick<
  OrderInfo,
  'memberType' | 'memberPhone' | 'memberName' | 'memberId' | 'clientId' | 'clientName'
> &
  Partial<Pick<OrderInfo, 'memberTypeName'>> &
  Omit<MemberInfoDto, 'id' | 'phone' | 'memberStatus' | 'memberLabel' | 'memberLabelName' | 'cardTypeName'>

export type EditMemberInfo = Partial<Lessee> & { id: Id }
