import type { Id } from './post'

/** What every service record tells of its car, its store and the rental order that it is linked to. */
export interface ServiceRecord {
  id: Id
  carId?: Id | null
  licenseNo?: string | null
  vin?: string | null
  modelName?: string | null
  /** The store and the yard to which the car belongs now. */
  carSiteName?: string | null
  libraryName?: string | null
  /** The store to which the record belongs. */
  siteId?: Id | null
  siteName?: string | null
  orderId?: Id | null
  /** 2 short-term, 3 long-term. */
  orderType?: number | null
  /** Who delivered the order's car. */
  giveStaffName?: string | null
  memberId?: Id | null
  memberName?: string | null
  memberPhone?: string | null
  remark?: string | null
  fileIdList?: string[] | null
}

/** A car's stay at a workshop or an inspection station. */
export interface WorkshopVisit extends ServiceRecord {
  orderNo?: string | null
  /** The staff member in charge. */
  undertakerId?: Id | null
  undertaker?: string | null
}
