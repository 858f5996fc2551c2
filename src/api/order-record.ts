import type { LongOrderContract } from './long-order'
import { post, type Id } from './post'

/** Whether an electronic contract belongs to the renewal. */
export const sOrderModifyRerentCheck = post('/V5/sOrder/modifyRerentCheck')<{ id: Id }, boolean>
export const czsOrderInfoModifyRerentCheck = post('/V5/czsOrderInfo/modifyRerentCheck')<{ id: Id }, boolean>

export const sOrderCreateOrderRemark = post('/V5/sOrder/createOrderRemark')<{ id: Id; remark: string }, null>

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
  replaceGiveLicenseNo: string
  replaceGiveLabel?: string | null
  replaceGiveModelName: string
  contractFileId?: string | null
}

/** One car's time on an order, in brief. */
export interface OrderCarRecord {
  id: Id
  licenseNo: string
}

export const sOrderReplaceList = post('/V5/sOrder/replaceList')<
  { id: Id },
  { replaceCarInfoList: ReplaceCarRecord[]; orderCarInfoList: OrderCarRecord[] }
>
export const czsOrderInfoReplaceList = post('/V5/czsOrderInfo/replaceList')<{ id: Id }, ReplaceCarRecord[]>

export const czsOrderInfoGetCzsOrderCarInfoList = post('/V5/czsOrderInfo/getCzsOrderCarInfoList')<
  { id: Id },
  OrderCarRecord[]
>

/** `id` is the order; the two others name the change. */
type ReplaceCarRemark = { id: Id } & Pick<
  ReplaceCarRecord,
  'replaceReturnId' | 'replaceGiveId' | 'replaceRemark'
>

export const sOrderModifyReplaceCarRemark = post('/V5/sOrder/modifyReplaceCarRemark')<ReplaceCarRemark, null>
export const czsOrderInfoModifyReplaceCarRemark = post('/V5/czsOrderInfo/modifyReplaceCarRemark')<
  ReplaceCarRemark,
  null
>

export const czsOrderInfoUploadContract = post('/V5/czsOrderInfo/uploadContract')<
  { id: Id; contractList: LongOrderContract[] } | { id: Id; contract: LongOrderContract },
  null
>
/** A number for a new contract. */
export const czsOrderInfoGetContractNo = post('/V5/czsOrderInfo/getContractNo')<{ type: number }, string>
