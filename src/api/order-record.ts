import type { LongOrderContract } from './long-order'
import { post, postForList, postForSummary, type Id } from './post'

/** A renewal. */
export interface ReletRecord {
  id: Id
  startTime?: string | null
  endTime?: string | null
  /** As text: "3天2小时". */
  rentDays?: string | null
  createTime?: string | null
  totalAmount?: number | null
  /** Of a long-term order. */
  feeStatusName?: string | null
  remark?: string | null
  /** 1: it may still be changed or deleted. */
  operationFlag?: number | null
}

/** The planned period before any renewal, the period now, and the renewals, the newest first. */
export interface Renewals {
  preStartTime?: string | null
  preEndTime?: string | null
  preRentDays?: string | null
  startTime?: string | null
  endTime?: string | null
  rentDays?: string | null
  reletList?: ReletRecord[] | null
}

export const sOrderReletList = postForSummary('/V5/sOrder/reletList')<{ id: Id }, Renewals>
export const czsOrderInfoReletList = postForSummary('/V5/czsOrderInfo/reletList')<{ id: Id }, Renewals>

/** `id` is the renewal. */
export const sOrderDeleteRelet = post('/V5/sOrder/deleteRelet')<{ id: Id }, null>
export const czsOrderInfoDeleteRelet = post('/V5/czsOrderInfo/deleteRelet')<{ id: Id }, null>

/** Whether an electronic contract belongs to the renewal. */
export const sOrderModifyRerentCheck = post('/V5/sOrder/modifyRerentCheck')<{ id: Id }, boolean>
export const czsOrderInfoModifyRerentCheck = post('/V5/czsOrderInfo/modifyRerentCheck')<{ id: Id }, boolean>

export interface NewRemark {
  id: Id
  remark?: string
}

export interface OrderRemarkLog {
  id: Id
  operateTypeName?: string | null
  operateLog?: string | null
  createUserName?: string | null
  createTime?: string | null
}

export const sOrderCreateOrderRemark = post('/V5/sOrder/createOrderRemark')<NewRemark, null>
export const czsOrderInfoCreateOrderRemark = post('/V5/czsOrderInfo/createOrderRemark')<NewRemark, null>
export const sOrderOperateRemarkLogList = postForList('/V5/sOrder/operateRemarkLogList')<
  { id: Id },
  OrderRemarkLog[]
>
export const czsOrderInfoOperateRemarkLogList = postForList('/V5/czsOrderInfo/operateRemarkLogList')<
  { orderId: Id },
  OrderRemarkLog[]
>

/** One car taken off an order, and the one that came in its place. */
export interface ReplaceCarRecord {
  replaceReturnId: Id
  replaceGiveId: Id
  replaceTime: string
  replaceStaffName?: string | null
  replaceStaffPhone?: string | null
  replaceRemark?: string | null
  replaceReturnLicenseNo: string
  replaceReturnLabel?: string | null
  replaceReturnModelName: string
  replaceReturnCarMileage?: number | null
  /** Fuel or charge: short-term orders say "oil", long-term orders "fuel". */
  replaceReturnOil?: number | null
  replaceReturnFuelNum?: number | null
  returnMilesFileId?: string | null
  returnFileIds?: string[] | null
  returnVideoFileIds?: string[] | null
  replaceGiveLicenseNo: string
  replaceGiveLabel?: string | null
  replaceGiveModelName: string
  replaceGiveCarMileage?: number | null
  replaceGiveOil?: number | null
  replaceGiveFuelNum?: number | null
  giveMilesFileId?: string | null
  giveFileIds?: string[] | null
  giveVideoFileIds?: string[] | null
  contractFileId?: string | null
}

/** One car's time on an order, in brief. */
export interface OrderCarRecord {
  id: Id
  licenseNo: string
}

export const sOrderReplaceList = postForSummary('/V5/sOrder/replaceList')<
  { id: Id },
  { replaceCarInfoList: ReplaceCarRecord[]; orderCarInfoList: OrderCarRecord[] }
>
export const czsOrderInfoReplaceList = postForList('/V5/czsOrderInfo/replaceList')<
  { id: Id },
  ReplaceCarRecord[]
>

export const czsOrderInfoGetCzsOrderCarInfoList = postForList('/V5/czsOrderInfo/getCzsOrderCarInfoList')<
  { id: Id },
  OrderCarRecord[]
>

/** `id` is the order; the two others name the change. */
export type ReplaceCarRemark = { id: Id } & Pick<
  ReplaceCarRecord,
  'replaceReturnId' | 'replaceGiveId' | 'replaceRemark'
>

export const sOrderModifyReplaceCarRemark = post('/V5/sOrder/modifyReplaceCarRemark')<ReplaceCarRemark, null>
export const czsOrderInfoModifyReplaceCarRemark = post('/V5/czsOrderInfo/modifyReplaceCarRemark')<
  ReplaceCarRemark,
  null
>

export const czsOrderInfoContractList = postForList('/V5/czsOrderInfo/contractList')<
  { id: Id },
  LongOrderContract[]
>
export const czsOrderInfoUploadContract = post('/V5/czsOrderInfo/uploadContract')<
  { id: Id; contractList: LongOrderContract[] } | { id: Id; contract: LongOrderContract },
  null
>
/** A number for a new contract. */
export const czsOrderInfoGetContractNo = post('/V5/czsOrderInfo/getContractNo')<{ type: number }, string>
