import type { LongOrderContract, LongOrderInfo } from './long-order'
import type { Lessee, OrderInfo, PlatformAnswer } from './order'
import { post, type Id } from './post'
import type { ShortOrderCarInfoDto, ShortOrderInfo } from './short-order'

/** A position is a text when the place was found by its name. */
type Coordinate = number | string | null

/** Where a car is handed out and taken back. */
export interface LeasePlaces extends Partial<
  Pick<
    OrderInfo,
    | 'siteId'
    | 'siteName'
    | 'sendServiceFlag'
    | 'address'
    | 'returnSiteId'
    | 'returnSiteName'
    | 'returnServiceFlag'
    | 'returnAddress'
  >
> {
  longitude?: Coordinate
  latitude?: Coordinate
  returnLongitude?: Coordinate
  returnLatitude?: Coordinate
}

/** The lease and its car as the forms hold and send them; each kind fills its own names for period and plate. */
export interface Lease
  extends
    LeasePlaces,
    Partial<
      Pick<
        ShortOrderInfo,
        | 'orderSource'
        | 'orderSourceName'
        | 'channelType'
        | 'channelTypeName'
        | 'channelOrderCode'
        | 'orderAcquisitionTypeName'
        | 'startTime'
        | 'endTime'
        | 'rentDays'
        | 'originalModelId'
        | 'originalModelName'
        | 'remark'
        | 'carSource'
        | 'carId'
        | 'carLicenseNo'
        | 'carModelId'
        | 'carModelName'
      >
    >,
    Partial<
      Pick<LongOrderInfo, 'expectedUseCarTime' | 'expectedReturnCarTime' | 'leaseNumberStr' | 'licenseNo'>
    > {
  /** A new order has none yet. */
  id?: Id
  orderAcquisitionType?: Id | null
  /** Start and end, as far as they have been picked. */
  timeRange?: (string | undefined)[]
  /** The whole months of a long-term period that was picked. */
  leaseMonths?: number
}

/** A corrected delivery or return. Both kinds send it under these names. */
export interface OrderCarInfo extends Partial<
  Omit<ShortOrderCarInfoDto, 'giveMilesFileId' | 'returnMilesFileId'>
> {
  id: Id
  /** One photo each. */
  giveMilesFileId?: string[]
  returnMilesFileId?: string[]
}

/** Before the delivery, a car, model or return store that is left out is taken off the order. */
export interface ModifyOrder extends Lease, Partial<Lessee> {
  id: Id
  orderCarInfos?: OrderCarInfo[]
  contractList?: LongOrderContract[]
}

export const sOrderModifyOrder = post('/V5/sOrder/modifyOrder')<ModifyOrder, PlatformAnswer | null>
export const czsOrderInfoModifyOrder = post('/V5/czsOrderInfo/modifyOrder')<ModifyOrder, null>
