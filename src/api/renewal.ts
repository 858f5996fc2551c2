import type { OrderFeePayload, PaymentTerms } from './fee-payload'
import type { LongOrderContract } from './long-order'
import { post, type Id } from './post'

export interface Renewal {
  /** The order. */
  id: Id
  /** Its new end. */
  endTime: string
  remark?: string
  orderFee: OrderFeePayload
}

export interface LongRenewal
  extends Renewal, PaymentTerms, Pick<LongOrderContract, 'contractFileId' | 'contractNo' | 'contractName'> {
  leaseNumberStr?: string
  contractAmount: number
}

export const sOrderReletOrder = post('/V5/sOrder/reletOrder')<Renewal, null>
export const czsOrderInfoReletOrder = post('/V5/czsOrderInfo/reletOrder')<LongRenewal, null>

/** Both move the end of the newest renewal (`id`), and leave its fees as they are. */
export const sOrderUpdateRelet = post('/V5/sOrder/updateRelet')<
  { id: Id; reletReturnCarDate: string; remark?: string },
  null
>
export const czsOrderInfoModifyRerent = post('/V5/czsOrderInfo/modifyRerent')<
  { id: Id; endTime: string; remark?: string },
  null
>
