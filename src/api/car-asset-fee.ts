import { post, type Id } from './post'

/** A fee of a car, or of one of its service records. */
export interface CarAssetFee {
  /** 0 purchase, 5 further costs of the purchase, 6 secondment. */
  feeCategory: number
  /** 0 receivable, 1 payable. */
  costType: number
  createNode?: number | null
}

export interface VehicleFeeSummary {
  carAssetFeeList?: CarAssetFee[] | null
}

export const carAssetFeePurchaseFeeDetails = post('/V5/carAssetFee/purchaseFeeDetails')<
  { carId: Id; feeCategoryList: number[] },
  VehicleFeeSummary
>
