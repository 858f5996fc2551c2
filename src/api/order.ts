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
  orderAcquisitionType?: number
  orderAcquisitionTypeName?: string
  /** Absent while no car of the company is assigned. */
  carId?: Id
  /** 1 a car of the store, 3 one moved in from another store. */
  carSource?: number
  carSourceName?: string
  orderCarLabel?: string
  /** The model that was booked; the assigned car may be another. */
  originalModelId?: Id
  originalModelName?: string
  originalSiteModelName?: string
  /** The current car use, one of the order's car records. */
  useOrderCarId?: Id
  oldOrderCarId?: Id

  siteId: Id
  siteName: string
  /** 1: the car is brought to the customer. */
  sendServiceFlag: number
  address?: string
  longitude?: number
  latitude?: number
  returnSiteId: Id
  returnSiteName: string
  /** 1: the car is collected from the customer. */
  returnServiceFlag: number
  returnAddress?: string
  returnLongitude?: number
  returnLatitude?: number

  /** A channel's order may name someone who is not on the staff: then there is no id. */
  giveStaffId?: Id
  giveStaffName?: string
  giveStaffStatus?: number
  giveStaffStatusName?: string
  returnStaffId?: Id
  returnStaffName?: string
  returnStaffStatus?: number
  returnStaffStatusName?: string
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
  memberId?: Id
  memberName?: string
  memberPhone?: string
  clientId?: Id
  clientName?: string

  /** The latest remark. */
  remark?: string
  orderLabelList: string[]
  /** Values of the dictionary "short_order_custom_label". */
  customLabelList: string[]
  /** A deposit is to be paid back; the ids of its fees. */
  canBackDeposit: boolean
  depositFeeIdList: Id[]
  /** 1: reimbursement forms, or payment forms, may be added. */
  reimbursementFlag: number
  expenditureFlag: number
  cancelTime?: string
  createTime: string
  createUserName: string
}

/** The person who rents, with their papers. */
export interface MemberInfoDto {
  id?: Id
  phone?: string
  memberStatus?: number
  memberLabel?: number
  memberLabelName?: string
  /** 0 identity card, 1 passport. */
  cardType?: number
  cardTypeName?: string
  cardNumber?: string
  cardAddress?: string
  driverFrontFileId?: string
  driverReverseFileId?: string
  idCardFrontFileId?: string
  idCardReverseFileId?: string
  emergencyContactName?: string
  emergencyContactPhone?: string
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
  msg?: string
}

/** `type` 1 assigns the first car, 2 another one. */
export interface PlatoonCar {
  id: Id
  carId: Id
  carSource?: number
  type: 1 | 2
}

/** Corrects which car was in use; `oldOrderCarId` names the car record of the order. */
export interface UpdateCarLicenseNo {
  orderId: Id
  carId: Id
  carSource?: number
  oldOrderCarId?: Id
}

export interface GiveReturnStaff {
  id: Id
  giveStaffId?: Id
  returnStaffId?: Id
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
