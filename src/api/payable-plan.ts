import type { CarContract } from './car'
import type { planFields } from './car-register'
import { post, postForList, type Id } from './post'

/** What a car's contract makes due on one day. */
export interface PayablePlanRow {
  id?: Id
  contractId?: Id | null
  /** -1 the down payment, 1 and more an instalment, -2 the final balance. */
  payableNum: number
  payableNumStr: string
  payableTimeStr?: string | null
  payableAmount?: number | string | null
  paymentAmount?: number | null
  paymentTime?: string | null
  billRemark?: string | null
  /** "paid" once it has been paid. */
  payableStatus?: string | null
  payableStatusName?: string | null
  /** "待结算" or "已结算". */
  settlementStatusStr?: string | null
}

export type PlanTerms = Pick<CarContract, (typeof planFields)[number]>

export type PlanRowChange = Pick<
  PayablePlanRow,
  'id' | 'payableNum' | 'payableAmount' | 'billRemark' | 'contractId'
> & { payableTime: string }

export const czsContractCarPurchasePayablePreview = postForList('/V5/czsContractCarPurchase/payablePreview')<
  PlanTerms,
  PayablePlanRow[]
>
export const czsContractCarPurchaseFindPayableListById = postForList(
  '/V5/czsContractCarPurchase/findPayableListById',
)<{ id: Id }, PayablePlanRow[]>
export const czsContractCarPeerShuntingFindPayableListById = postForList(
  '/V5/czsContractCarPeerShunting/findPayableListById',
)<{ id: Id }, PayablePlanRow[]>
/** The whole plan, also that of a secondment. */
export const czsContractCarPurchaseEditPurchaseBillInfo = post(
  '/V5/czsContractCarPurchase/editPurchaseBillInfo',
)<PlanRowChange[], null>
