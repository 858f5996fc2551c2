import type { DictItem } from './dictionaries'
import { post, postForList, postForSummary, type Id } from './post'
import type { ViolationRecord } from './violation'

/** What has not been filled in is the empty text. */
export type Amount = number | '' | null

export interface CarAssetFeeDetail {
  /** The project of a maintenance or a repair that the row stands for. */
  itemNameId?: Id | null
  itemName?: string | null
  /** 0: the row has no `itemName` and is shown under its `feeCategoryName`. */
  type?: number | null
  feeCategoryName?: string | null
  feeUnit?: number | null
  /** Only among a car's other fees does a row have a direction of its own. */
  costType?: number | null
  brand?: string | null
  unitPrice?: Amount
  costQuantity?: Amount
  amount?: Amount
  remark?: string | null
  settlementRemark?: string | null
  createTime?: string | null
}

/** A fee of a car's contract, or of one of its service records. */
export interface CarAssetFee {
  id: Id
  carId?: Id | null
  carLicenseNo?: string | null
  /** The contract or the service record. */
  businesId?: Id | null
  businesCode?: string | null
  /** 0 purchase, 1 maintenance, 2 repair, 3 inspection, 4 violation, 5 other fees of a purchase, 6 secondment. */
  feeCategory?: number | null
  feeCategoryName?: string | null
  /** 55 a violation's fine and agency fee, 551 what handling it really cost, 59 a secondment. */
  feeNameId?: number | null
  feeName: string
  /** 1: settled offline. */
  feeType?: number | null
  feeTypeName?: string | null
  /** 0 the company collects, 1 it pays. */
  costType: number
  costTypeName?: string | null
  /** 0, 3 and 5 open, 1 and 2 closed, 6 waiting for a QR bill. */
  feeStatus: number
  feeStatusName?: string | null
  payType?: number | string | null
  payTypeName?: string | null
  payTime?: string | null
  totalAmount: number
  outstandingAmount?: number | null
  createNode?: number | null
  createNodeName?: string | null
  createTime: string
  dueDate?: string | null
  remark?: string | null
  settlementRemark?: string | null
  /** 1: a row of a payable plan, whose number is `payableNum`. */
  installment?: number | null
  installmentNum?: number | null
  payableNum?: number | null
  /** 1 a car dealer, 0 a peer company. */
  supplierType?: number | null
  supplierId?: Id | null
  supplierName?: string | null
  /** False: earlier instalments must be confirmed first. */
  feeChecke?: boolean | null
  canModify?: number | null
  ifCanConfirm?: number | null
  /** The car's stay at the workshop. */
  startTime?: string | null
  endTime?: string | null
  rentDays?: number | string | null
  /** Only when it is about to be confirmed. */
  violation?: Omit<ViolationRecord, 'feeList'> | null
  feeDetailList?: CarAssetFeeDetail[] | null
}

export interface VehicleFeeSummary {
  carId?: Id
  businesCode?: string | null
  purchaseTotalAmount?: number | null
  purchasePayNotAmount?: number | null
  otherFeeTotalAmount?: number | null
  /** What the company pays of the other fees, and what is open of that. */
  otherFeeTotalAmountPay?: number | null
  otherFeePayableAmount?: number | null
  /** The same of what it collects. */
  otherFeeTotalAmountHarvest?: number | null
  otherFeePayableAmountHarvest?: number | null
  carAssetFeeList?: CarAssetFee[] | null
}

export const carAssetFeeGetEnums = post('/V5/carAssetFee/getEnums')<
  void,
  Partial<Record<'carAssetFeeTypeEnum' | 'costTypeEnum' | 'feeStatusEnum', DictItem[] | null>>
>
export const carAssetFeePurchaseFeeDetails = postForSummary('/V5/carAssetFee/purchaseFeeDetails')<
  { carId: Id; feeCategoryList: number[] },
  VehicleFeeSummary
>
export const carAssetFeeGetCarAssetFeeByBusinesId = postForList('/V5/carAssetFee/getCarAssetFeeByBusinesId')<
  { feeCategory: Id; businesId: Id },
  CarAssetFee[]
>
/** `id` is the fee's. */
export const carAssetFeeGetCarAssetFeeDetailDtoById = post('/V5/carAssetFee/getCarAssetFeeDetailDtoById')<
  { id?: Id; feeCategory: Id },
  CarAssetFee | null
>

export interface ServiceFeeForm {
  id?: Id
  businesId?: Id | null
  feeCategory: Id
  feeDetailList: CarAssetFeeDetail[]
}

export const carAssetFeeBatchAddCarAssetFee = post('/V5/carAssetFee/batchAddCarAssetFee')<
  ServiceFeeForm,
  null
>
/** Without rows the fee is deleted. */
export const carAssetFeeBatchUpdateCarAssetFee = post('/V5/carAssetFee/batchUpdateCarAssetFee')<
  ServiceFeeForm,
  null
>

export interface OtherFeeForm {
  feeList: CarAssetFeeDetail[]
  /** "0" adds the rows, "5" replaces those of the car's open fee. */
  operateType: string
  carId: Id
}

export const carAssetFeeAddOtherFee = post('/V5/carAssetFee/addOtherFee')<OtherFeeForm, null>

/** A contract's fee that has no plan. */
export const carAssetFeeGetUpdateFeeDetail = postForList('/V5/carAssetFee/getUpdateFeeDetail')<
  { businesId: Id; feeCategory: Id; id: Id },
  CarAssetFee[]
>
export const carAssetFeeUpdatePurchaseFee = post('/V5/carAssetFee/updatePurchaseFee')<
  { businesId: Id; feeCategory: 0; totalAmount: number | string; costType?: number; id: Id },
  null
>

export interface ViolationFeeForm {
  /** The violation. */
  id: Id
  eventAmount?: Amount
  handleAmount?: Amount
  handleRealCost?: Amount
  violationDepositType?: number | null
}

export const violationFeeAdd = post('/V5/violation/fee/add')<ViolationFeeForm, null>
export const violationFeeInfo = post('/V5/violation/fee/info')<
  { id: Id; feeCategory: 4 },
  CarAssetFee & { violationDepositType?: number | null }
>
export const violationFeeEdit = post('/V5/violation/fee/edit')<
  { id: Id; violationDepositType?: number | null; feeList: CarAssetFeeDetail[] },
  null
>

export interface AssetFeeConfirmInfo {
  /** What is due, and what is open of it. Both may be negative. */
  receiveAmount?: number | null
  receivedNotAmount?: number | null
  costType: number
  /** The counterpart's account. */
  receiveAccount?: string | null
  carAssetFeeList?: CarAssetFee[] | null
}

export interface AssetFeeConfirmForm {
  idList: Id[]
  /** 1 a supplier, 0 a peer company. */
  customerType?: Id
  actualAmount?: number
  paymentTime?: string
  paymentWay?: string
  account?: Id
  customerId?: Id
  customerName?: string
  customerAccount?: string
  settlementRemark?: string
}

export const carAssetFeeCheckManyToConfirm = post('/V5/carAssetFee/checkManyToConfirm')<
  { businesId?: Id | null; idList: Id[]; installmentList: (number | null | undefined)[] },
  boolean
>
export const carAssetFeeToConfirm = post('/V5/carAssetFee/toConfirm')<{ idList: Id[] }, AssetFeeConfirmInfo>
export const carAssetFeeConfirmCarAssetFee = post('/V5/carAssetFee/confirmCarAssetFee')<
  AssetFeeConfirmForm,
  Id | null
>
export const violationFeeToConfirm = post('/V5/violation/fee/toConfirm')<
  { idList: Id[] },
  AssetFeeConfirmInfo
>
/** By QR code (way -1) the answer is the bill's id. */
export const violationFeeConfirm = post('/V5/violation/fee/confirm')<AssetFeeConfirmForm, Id | null>
