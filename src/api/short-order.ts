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

export interface ShortOrderInfo extends OrderInfo {
  /** The company's own number. */
  orderCode: string
  orderStatus: number
  orderStatusName: string
  /** The channel platform, and its own words for the order. */
  channelType?: number | null
  channelTypeName?: string | null
  channelOrderCode?: string | null
  channelCarLicenseNo?: string | null
  channelModelName?: string | null
  channelSiteName?: string | null
  channelReturnSiteName?: string | null
  /** Who maintains a channel's order: 1 the platform, 2 the company. */
  channelOrderMaintenance?: number | null
  /** The channel's account, and the company that trades under it. */
  accountId?: Id | null
  accountSubject?: string | null
  carLicenseNo?: string | null
  carModelId?: Id | null
  carModelName?: string | null
  startTime: string
  endTime: string
  actualStartTime?: string | null
  actualEndTime?: string | null
  /** As text: "3天2小时". */
  rentDays: string
  overTimeStr?: string | null
  /** Only with 1 can the car be delivered and taken back here. */
  autoCancelOperate: number
  canAddOnlineFee?: number | null
  /** One for each car that was in use, the current one last. */
  shortOrderCarInfoDtos: ShortOrderCarInfoDto[]
  /** The delivery, and the return, once they have taken place. */
  giveCarInfoDto?: ShortOrderCarInfoDto | null
  returnCarInfoDto?: ShortOrderCarInfoDto | null
}

/** One car's time on the order. */
export interface ShortOrderCarInfoDto {
  id: Id
  carId: Id
  carLicenseNo: string
  carModelName: string
  startCarMileage?: number | null
  startCarOil?: number | null
  giveStaffId?: Id | null
  giveStaffName?: string | null
  useStartTime?: string | null
  useStartRemark?: string | null
  giveMilesFileId?: string | null
  giveFileIds?: string[] | null
  giveVideoFileIds?: string[] | null
  giveOtaFileUrls?: string[] | null
  giveVideoOtaFileUrls?: string[] | null
  endCarMileage?: number | null
  endCarOil?: number | null
  returnStaffId?: Id | null
  returnStaffName?: string | null
  useEndTime?: string | null
  useEndRemark?: string | null
  returnMilesFileId?: string | null
  returnFileIds?: string[] | null
  returnVideoFileIds?: string[] | null
  returnOtaFileUrls?: string[] | null
  returnVideoOtaFileUrls?: string[] | null
}

export interface ShortOrderQuery extends OrderQuery {
  orderStatus?: number | string
  orderStatusList?: number[]
  orderLabels?: string[]
  carModelId?: Id
  orderSource?: number
  channelType?: number
  accountIdList?: Id[]
  /** The car that is to be assigned: orders that have it already are left out. */
  platoonCarId?: Id
  startTimeBegin?: string
  startTimeEnd?: string
  endTimeBegin?: string
  endTimeEnd?: string
  actualStartTimeBegin?: string
  actualStartTimeEnd?: string
  actualEndTimeBegin?: string
  actualEndTimeEnd?: string
  createTimeBegin?: string
  createTimeEnd?: string
}

export const sOrderPageList = postForPage('/V5/sOrder/pageList')<ShortOrderQuery, PagedResult<ShortOrderInfo>>
export const sOrderFindStatistics = post('/V5/sOrder/findStatistics')<ShortOrderQuery, OrderStatisticsCounts>
export const sOrderDetail = post('/V5/sOrder/detail')<
  { id: Id },
  { orderInfo: ShortOrderInfo; memberInfoDto?: MemberInfoDto | null }
>

/** The number with the lessee's name, for choosing an order. */
export const sOrderGetAllList = postForList('/V5/sOrder/getAllList')<
  { codeMemberNameLike?: string },
  (Pick<ShortOrderInfo, 'id' | 'orderCode' | 'siteId' | 'siteName' | 'memberName' | 'memberPhone'> & {
    codeMemberName: string
  })[]
>

export const sOrderPlatoonCar = post('/V5/sOrder/platoonCar')<PlatoonCar, PlatformAnswer>
export const sOrderUpdateCarLicenseNo = post('/V5/sOrder/updateCarLicenseNo')<
  UpdateCarLicenseNo,
  PlatformAnswer
>
export const sOrderEditGiveReturnStaff = post('/V5/sOrder/editGiveReturnStaff')<GiveReturnStaff, null>
export const sOrderEditMemberInfo = post('/V5/sOrder/editMemberInfo')<EditMemberInfo, null>
export const sOrderAddCustomLabel = post('/V5/sOrder/addCustomLabel')<CustomLabels, null>
export const sOrderFinishCheck = post('/V5/sOrder/finishCheck')<{ id: Id }, FinishCheck>
export const sOrderFinish = post('/V5/sOrder/finish')<{ id: Id }, null>
export const sOrderCancel = post('/V5/sOrder/cancel')<CancelOrder, null>
export const sOrderInvalidOrder = post('/V5/sOrder/invalidOrder')<InvalidOrder, null>
export const sOrderOrderAuditing = post('/V5/sOrder/orderAuditing')<{ id: Id }, null>
export const sOrderOrderPositiveReviews = post('/V5/sOrder/orderPositiveReviews')<PositiveReviews, null>
