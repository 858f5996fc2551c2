import type { DepositPayload, OrderFeePayload, PaymentTerms } from './fee-payload'
import type { LongOrderContract } from './long-order'
import type { Lessee } from './order'
import type { Lease } from './order-form'
import { post } from './post'

/** Who rents what, with the rent and the deposits. */
export interface NewOrder extends Lease, Partial<Lessee>, DepositPayload {
  orderFee: OrderFeePayload
}

export interface NewLongOrder
  extends NewOrder, PaymentTerms, Pick<LongOrderContract, 'contractFileId' | 'contractNo' | 'contractName'> {
  /** The total of the fees, in 元. */
  contractAmount: number
}

export const sOrderCreateOrder = post('/V5/sOrder/createOrder')<NewOrder, null>
export const czsOrderInfoCreateOrder = post('/V5/czsOrderInfo/createOrder')<NewLongOrder, null>
