/*
 * Types the calls for long-term orders under `/V5/czsOrderInfo`, from listing and detail through
 * car assignment and staff changes to finishing, cancelling and auditing. Several request bodies
 * are shared through `./order`, so a change there reaches these calls too. An order carries its
 * contracts and car records inside it, while the detail call returns the member beside the order,
 * possibly as null.
 */
import type { DictItem } from './dictionaries'
import type {
  CancelOrder,
  CustomLabels,
  EditMemberInfo,
  FinishCheck,
  GiveReturnStaff,
  InvalidOrder,
  MemberInfoDto,
  OrderInfo,
  OrderQuery,
  OrderStatisticsCounts,
  PlatformAnswer,
  PlatoonCar,
  PositiveReviews,
  UpdateCarLicenseNo,
} from './order'
import { post, postForList, postForPage, type Id, type PagedResult } from './post'

export interface LongOrderInfo extends OrderInfo {
  orderNo: string
  status: number
  statusName: string
  licenseNo?: string | null
  modelId?: Id | null
  modelName?: string | null
  expectedUseCarTime: string
  expectedReturnCarTime: string
  /**
   * Unlike the expected times, the real ones may be absent or null, so check them before
   * formatting or working out a duration.
   */
  realUseCarTime?: string | null
  realReturnCarTime?: string | null
  /** The same two, as the edit page reads them. */
  actualStartTime?: string | null
  actualEndTime?: string | null
  /** As text: "3个月". */
  leaseNumberStr: string
  timeoutDuration?: string | null
  /** Paid in instalments. */
  isStages: boolean
  /** In 元. */
  totalAmount: number
  contractList: LongOrderContract[]
  /** One for each car that was in use, the current one last. */
  longOrderCarInfoDtos: LongOrderCarInfoDto[]
  giveCarInfoDto?: LongOrderCarInfoDto | null
  returnCarInfoDto?: LongOrderCarInfoDto | null
}

/** A contract on paper. */
export interface LongOrderContract {
  id?: Id | null
  contractType?: number | null
  contractTypeName?: string | null
  contractName?: string | null
  contractNo?: string | null
  contractFileId?: string | null
  contractFileName?: string | null
  refId?: Id | null
}

/** One car's time on the order. */
export interface LongOrderCarInfoDto {
  id: Id
  carId: Id
  licenseNo: string
  modelName: string
  giveCarMileage?: number | null
  /**
   * 0 is a reading and null is none: compare with null, because a plain truth test would drop a 0.
   */
  giveFuelAmount?: number | null
  giveStaffId?: Id | null
  giveStaffName?: string | null
  giveCarTime?: string | null
  /** Of the delivery. */
  remark?: string | null
  giveFileIds?: string[] | null
  giveVideoFileIds?: string[] | null
  returnCarMileage?: number | null
  /**
   * The name doesn't mirror `giveFuelAmount`, so a key made by swapping `give` for `return` would
   * miss this field.
   */
  returnFuelNum?: number | null
  returnStaffId?: Id | null
  returnStaffName?: string | null
  returnCarTime?: string | null
  useEndRemark?: string | null
  returnFileIds?: string[] | null
  returnVideoFileIds?: string[] | null
}

export interface LongOrderQuery extends OrderQuery {
  status?: number | string
  orderLableList?: string[]
  modelId?: Id
  /**
   * Both ends of a range are optional, so one can be sent alone. The creation dates end in `Begin`
   * and `End`, the other ranges in `Start` and `End`.
   */
  expectedUseCarTimeStart?: string
  expectedUseCarTimeEnd?: string
  expectedReturnCarTimeStart?: string
  expectedReturnCarTimeEnd?: string
  realUseCarTimeStart?: string
  realUseCarTimeEnd?: string
  realReturnCarTimeStart?: string
  realReturnCarTimeEnd?: string
  createDateBegin?: string
  createDateEnd?: string
}

export const czsOrderInfoPageList = postForPage('/V5/czsOrderInfo/pageList')<
  LongOrderQuery,
  PagedResult<LongOrderInfo>
>
/**
 * Takes the same query type as the page list, so one filter object can serve both and keep counts
 * and rows in step.
 */
export const czsOrderInfoFindStatistics = post('/V5/czsOrderInfo/findStatistics')<
  LongOrderQuery,
  OrderStatisticsCounts
>
export const czsOrderInfoDetail = post('/V5/czsOrderInfo/detail')<
  { id: Id },
  { orderInfo: LongOrderInfo; memberInfoDto?: MemberInfoDto | null }
>

/**
 * Rows are typed as a slice of the order plus `codeMemberName`: reading another field, such as
 * `status`, doesn't compile.
 */
export const czsOrderInfoGetAllList = postForList('/V5/czsOrderInfo/getAllList')<
  { codeMemberNameLike?: string },
  (Pick<LongOrderInfo, 'id' | 'orderNo' | 'siteId' | 'siteName' | 'memberName' | 'memberPhone'> & {
    codeMemberName: string
  })[]
>
export const czsOrderInfoGetOrderAcquisitionTypeLike = postForList(
  '/V5/czsOrderInfo/getOrderAcquisitionTypeLike',
)<{ nameLike?: string }, DictItem[]>

/**
 * This call and the next answer with a `PlatformAnswer`, where the changes further down answer
 * null.
 */
export const czsOrderInfoPlatoonCar = post('/V5/czsOrderInfo/platoonCar')<PlatoonCar, PlatformAnswer>
export const czsOrderInfoUpdateCarLicenseNo = post('/V5/czsOrderInfo/updateCarLicenseNo')<
  UpdateCarLicenseNo,
  PlatformAnswer
>
export const czsOrderInfoEditGiveReturnStaff = post('/V5/czsOrderInfo/editGiveReturnStaff')<
  GiveReturnStaff,
  null
>
export const czsOrderInfoEditMemberInfo = post('/V5/czsOrderInfo/editMemberInfo')<EditMemberInfo, null>
export const czsOrderInfoAddCustomLabel = post('/V5/czsOrderInfo/addCustomLabel')<CustomLabels, null>
/**
 * Checking and finishing are separate calls that both take just the order's id, so the result of
 * the check isn't passed on to `finish`; the caller has to act on it in between.
 */
export const czsOrderInfoFinishCheck = post('/V5/czsOrderInfo/finishCheck')<{ id: Id }, FinishCheck>
export const czsOrderInfoFinish = post('/V5/czsOrderInfo/finish')<{ id: Id }, null>
export const czsOrderInfoCancel = post('/V5/czsOrderInfo/cancel')<CancelOrder, null>
export const czsOrderInfoInvalidOrder = post('/V5/czsOrderInfo/invalidOrder')<InvalidOrder, null>
export const czsOrderInfoOrderAuditing = post('/V5/czsOrderInfo/orderAuditing')<{ id: Id }, null>
export const czsOrderInfoOrderPositiveReviews = post('/V5/czsOrderInfo/orderPositiveReviews')<
  PositiveReviews,
  null
>
