import type { correctableFields } from '@/config/contract-fields'
import type { ContractContentData, GenerationFailure } from './contract'
import type { LongOrderInfo } from './long-order'
import type { MemberInfoDto } from './order'
import { post, type Id } from './post'
import type { ShortOrderInfo } from './short-order'

/** With the code 9999 nothing was written: this template has no company seal yet. */
export interface SealFailure {
  resultErrorCode?: number | null
  templateName?: string | null
  templateTypeName?: string | null
}

export interface ManualContract extends Pick<
  ContractContentData,
  'contractFee' | 'startCarMileageContract' | 'startCarOilContract'
> {
  /** The `refType` of the order's kind. */
  orderType: number
  orderCode?: string
  contractType: 1 | 2
  /** With `operationType` 1: the contract that is made anew. */
  id: Id | null
  operationType: 0 | 1
  payType: 0 | 1
}

export const manualCreateQysContract = post('/V5/zeltContract/manualCreateQysContract')<
  ManualContract,
  (GenerationFailure & SealFailure) | null
>

/** A field that is left out is taken out of the contract. */
export const updateFreeContract = post('/V5/zeltContract/updateFreeContract')<
  Pick<ContractContentData, (typeof correctableFields)[number]> & { id: Id },
  SealFailure | null
>

type OrderForContract<Info> = {
  orderInfo: Info & Pick<ContractContentData, 'cardTypeName'>
  memberInfoDto?: MemberInfoDto | null
}

/** An order with the amounts that its paid contract will name. */
export const sOrderContractOrderDetail = post('/V5/sOrder/contractOrderDetail')<
  { id: Id },
  OrderForContract<
    ShortOrderInfo & Pick<ContractContentData, 'totalAmount' | 'carDeposit' | 'illegalDeposit'>
  >
>
export const czsOrderInfoContractOrderDetail = post('/V5/czsOrderInfo/contractOrderDetail')<
  { id: Id },
  OrderForContract<
    LongOrderInfo & {
      carRentAmount?: number | null
      carDepositAmount?: number | null
      violationDepositAmount?: number | null
    }
  >
>

/** A plate as a channel's account knows it. */
export interface ChannelPlate {
  channelCarLicenseNo?: string | null
  accountId?: Id | null
}

/** Which of the company's cars that plate is. It goes back with all that the server put into it. */
export interface ChannelCarLicense extends ChannelPlate {
  relationCarId?: Id | null
}

export const channelCarLicenseDetail = post('/V5/channelAccount/license/channelCarLicenseDetail')<
  ChannelPlate,
  ChannelCarLicense | null
>
export const channelCarLicenseSave = post('/V5/channelAccount/license/save')<ChannelCarLicense, null>
