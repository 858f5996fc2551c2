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
import { post, type Id, type PagedResult } from './post'

export interface ShortOrderInfo extends OrderInfo {
  /** The company's own number. */
  orderCode: string
  orderStatus: number
  orderStatusName: string
  /** The channel platform, and its own words for the order. */
  channelType?: number
  channelTypeName?: string
  channelOrderCode?: string
  channelCarLicenseNo?: string
  channelModelName?: string
  channelSiteName?: string
  channelReturnSiteName?: string
  /** Who maintains a channel's order: 1 the platform, 2 the company. */
  channelOrderMaintenance?: number | null
  /** The company that trades on the channel. */
  accountSubject?: string
  carLicenseNo?: string
  carModelId?: Id
  carModelName?: string
  startTime: string
  endTime: string
  actualStartTime?: string
  actualEndTime?: string
  /** As text: "3天2小时". */
  rentDays: string
  overTimeStr?: string
  /** Only with 1 can the car be delivered and taken back here. */
  autoCancelOperate: number
  canAddOnlineFee?: number
  /** One for each car that was in use, the current one last. */
  shortOrderCarInfoDtos: ShortOrderCarInfoDto[]
  /** The delivery, and the return, once they have taken place. */
  giveCarInfoDto?: ShortOrderCarInfoDto
  returnCarInfoDto?: ShortOrderCarInfoDto
}

/** One car's time on the order. */
export interface ShortOrderCarInfoDto {
  id: Id
  carId: Id
  carLicenseNo: string
  carModelName: string
  startCarMileage?: number
  startCarOil?: number
  giveStaffId?: Id
  giveStaffName?: string
  useStartTime?: string
  useStartRemark?: string
  giveMilesFileId?: string
  giveFileIds?: string[]
  giveVideoFileIds?: string[]
  giveOtaFileUrls?: string[]
  giveVideoOtaFileUrls?: string[]
  endCarMileage?: number
  endCarOil?: number
  returnStaffId?: Id
  returnStaffName?: string
  useEndTime?: string
  useEndRemark?: string
  returnMilesFileId?: string
  returnFileIds?: string[]
  returnVideoFileIds?: string[]
  returnOtaFileUrls?: string[]
  returnVideoOtaFileUrls?: string[]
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

export const sOrderPageList = post('/V5/sOrder/pageList')<ShortOrderQuery, PagedResult<ShortOrderInfo>>
export const sOrderFindStatistics = post('/V5/sOrder/findStatistics')<ShortOrderQuery, OrderStatisticsCounts>
export const sOrderDetail = post('/V5/sOrder/detail')<
  { id: Id },
  { orderInfo: ShortOrderInfo; memberInfoDto?: MemberInfoDto }
>

/** The number with the lessee's name, for choosing an order. */
export const sOrderGetAllList = post('/V5/sOrder/getAllList')<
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
