import { postForList, type Id, type PageQuery } from './post'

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

/** What a form shows of its car: from the car's own record, from an order, or from the stored service record. */
export type ServiceCar = Pick<
  ServiceRecord,
  'licenseNo' | 'vin' | 'modelName' | 'siteId' | 'siteName' | 'carSiteName' | 'libraryName'
> & { carModelName?: string | null }

/** A car's stay at a workshop or an inspection station. */
export interface WorkshopVisit extends ServiceRecord {
  orderNo?: string | null
  /** The staff member in charge. */
  undertakerId?: Id | null
  undertaker?: string | null
}

/** What the lists of those stays are asked alike. */
export interface VisitQuery extends PageQuery {
  carId?: Id
  licenseNoOrOrderNoLike?: string
  /** The stores to which the cars belong now. */
  carSiteIdList?: Id[]
  siteIdList?: Id[]
  undertakerIdList?: Id[]
  /** The days on which the car went in, and came out. */
  inDateStart?: string
  inDateEnd?: string
  onDateStart?: string
  onDateEnd?: string
}

/** One piece of work on a maintenance or a repair. What has not been filled in is the empty text. */
export interface ProjectLine {
  /** Of a maintenance: project, brand and line total. */
  maintenanceProjectId?: Id | null
  maintenanceName?: string | null
  brandName?: string | null
  materialPrice?: number | '' | null
  /** The same of a repair. */
  repairItemId?: Id | null
  repairItem?: string | null
  maker?: string | null
  price?: number | '' | null
  /** The unit price. */
  partPrice?: number | '' | null
  num?: number | '' | null
  remark?: string | null
}

/** What a maintenance and a repair have under the same names. */
export interface WorkshopOrder extends WorkshopVisit {
  /** 0 pending, 1 in progress, 2 done, 7 closed. */
  status: number
  statusStr?: string | null
  /** The mileage with which the car went in, and came out. */
  entranceKilometre?: number | '' | null
  exportKilometre?: number | '' | null
  detailList?: ProjectLine[] | null
}

/** A kind of work that the company has done on its cars. */
export interface ProjectParam {
  id: Id
  name: string
}

/** `type` 1: those of maintenance, 0: of repairs. */
export const maintenanceParamGetAllList = postForList('/V5/maintenanceParam/getAllList')<
  { status: number; type: number },
  ProjectParam[]
>
