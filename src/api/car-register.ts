import type { CarContract, CarInfo } from './car'
import type { PolicyEntry } from './insurance'
import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** A car as the register's lists name it. */
export type CarRow = Pick<
  CarInfo,
  | 'id'
  | 'licenseNo'
  | 'operateStatus'
  | 'operateStatusName'
  | 'vin'
  | 'siteId'
  | 'siteName'
  | 'source'
  | 'modelId'
  | 'modelName'
>

export interface CarQuery extends PageQuery {
  /** Part of a plate or of a model's name. */
  keyword?: string
  siteId?: Id
  siteName?: string
  source?: Id
  operateStatus?: Id
  tagStatusList?: Id[]
  etcWorkStatus?: Id
}

export const carInfoGetList = postForPage('/V5/carInfo/getList')<CarQuery, PagedResult<CarRow>>
export const carInfoDisposalList = postForPage('/V5/carInfo/disposalList')<CarQuery, PagedResult<CarRow>>
export const carInfoReturnedList = postForPage('/V5/carInfo/returnedList')<CarQuery, PagedResult<CarRow>>

/** A record as a form holds it: where it has a number, the user may have left a text. */
export type Entered<Kept> = {
  [Field in keyof Kept]?: number extends Kept[Field] ? Kept[Field] | string : Kept[Field]
}

/** Without `id` a new car, which may bring its policies. */
export interface CarChange extends Entered<Omit<CarInfo, 'contractCarPurchaseEditVo'>> {
  contractCarPurchaseEditVo?: Entered<CarContract>
  carInsuranceList?: PolicyEntry[]
}

export const carInfoModify = post('/V5/carInfo/modify')<CarChange, unknown>

/** Refused when the plate may not be used. */
export const carInfoCheckLicenseNo = post('/V5/carInfo/checkLicenseNo')<
  { licenseNo: string; vin?: string; carInfoId?: Id },
  unknown
>
/** True: a car with this plate was borrowed and given back before. */
export const carInfoCheckBorrow = post('/V5/carInfo/checkBorrow')<
  { licenseNo: string; modelId?: Id },
  boolean
>
export const carInfoChangeLicenseNo = post('/V5/carInfo/changeLicenseNo')<
  { id: Id; licenseNo: string },
  unknown
>
/** `modelName` is that of the old model, `modelId` the new one. */
export const carInfoCarChangeModel = post('/V5/carInfo/carChangeModel')<
  Partial<Pick<CarInfo, 'id' | 'licenseNo' | 'modelName' | 'modelId'>>,
  unknown
>

export interface Disposal {
  /** 1 sold, 2 scrapped, 4 other. */
  disposalType: number
  disposalTime: string
  /** Whole 元. */
  disposalAmount: number | ''
  disposalRemark: string
}

/** `prompt` is a warning to confirm first. */
export const carInfoUpdateDisposalCheck = post('/V5/carInfo/updateDisposalCheck')<
  { id: Id },
  { prompt?: string | null } | null
>
export const carInfoUpdateDisposal = post('/V5/carInfo/updateDisposal')<Disposal & { id: Id }, unknown>
export const carInfoDeleteCarAllInfo = post('/V5/carInfo/deleteCarAllInfo')<{ id: Id }, unknown>

export interface SecondedReturn {
  type: 1
  carId: number
  endTime: string
  remark?: string
}

export const carSecondedReturnCarFinish = post('/V5/carSeconded/returnCarFinish')<SecondedReturn, unknown>

export interface MileageRecord {
  refCode?: string | null
  refTypeName?: string | null
  refTime?: string | null
  refStatusName?: string | null
  mileage?: number | null
}

export interface MileageQuery extends PageQuery {
  /** The car. */
  id: Id
  updateTimeStart?: string
  updateTimeEnd?: string
  businessType?: Id
  event?: Id
}

export const carInfoGetMileageRecord = postForPage('/V5/carInfo/getMileageRecord')<
  MileageQuery,
  PagedResult<MileageRecord>
>

/** What a contract's instalments are worked out from. */
export const planFields = [
  'useInstallment',
  'contractAmount',
  'lnstalmentNum',
  'initialAmount',
  'balanceAmount',
  'initialAmountRate',
  'balanceAmountRate',
  'lnstalmentFirstDate',
] as const satisfies (keyof CarContract)[]
