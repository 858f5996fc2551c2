import { post, postForSummary, type Id } from './post'

export interface Period {
  startTime: string
  endTime: string
}

export interface StockCheck extends Period {
  /** The order, or other record, that wants the car; a new one has no id yet. */
  refId?: Id
  /** 2 short-term order, 3 long-term order, 11 temporary occupancy. */
  useType: number
  carId?: Id | null
}

/** Tells who else has the car in that time; nobody: an empty list, or none. */
export const carStockCheckCarStock = post('/V5/carStock/checkCarStock')<
  StockCheck,
  { resultMsg?: string[] | null }
>

/** A time for which a car is taken. */
export interface StockUsage {
  id: Id
  fromTime: string
  toTime: string
  /** Its own stock tag; 5 marks a conflict, whose parties stand in `repeatList`. */
  type: number
  typeSet: number[]
  repeatList?: StockUsage[] | null
  useType: number
  useTypeName: string
  /** The order, repair, maintenance or inspection behind it, and the number of that. */
  refId?: Id | null
  orderCode?: string | null
  createUser?: string | null
  createTime?: string | null
  /** Of an order. */
  orderStatusName?: string | null
  orderStartTime?: string | null
  orderEndTime?: string | null
  orderModelName?: string | null
  clientName?: string | null
  memberPhone?: string | null
  siteName?: string | null
  returnSiteName?: string | null
  channelTypeName?: string | null
  channelOrderCode?: string | null
  channelModelName?: string | null
  /** Who sees to a stay in the workshop. */
  undertaker?: string | null
  /** Why the car is held. */
  remark?: string | null
  /** The peer that has borrowed it. */
  industryName?: string | null
}

/** A car of the stock grid, with what takes it in the days shown. */
export interface StockCar {
  carId: Id
  licenseNo: string
  modelId: Id
  modelName: string
  carUseDate?: StockUsage[] | null
}

/** Counts under "num" and a stock tag: `num5` for the conflicts. */
export type StockStatistics = Record<string, number | null | undefined>

export interface StockQuery extends Period {
  siteId?: Id
  seriesIdList?: Id[]
  modelIdList?: Id[]
}

export interface CarStockQuery extends StockQuery {
  carIdList?: Id[]
  carId?: Id
  /** Stock tags and channels: cars that have one of them. */
  typeList?: string[]
}

export interface StockModel {
  id: Id
  modelName: string
  carList?: StockCar[] | null
}

export const carStockGetListV2 = postForSummary('/V5/carStock/getListV2')<
  CarStockQuery,
  { list?: StockModel[] | null; statistics?: StockStatistics | null }
>

export interface HoldPeriod {
  carId: Id
  fromTime: string
  toTime: string
}

export const carStockAddTempUse = post('/V5/carStock/addTempUse')<HoldPeriod & { remark?: string }, null>
export const carStockRemoveTempUse = post('/V5/carStock/removeTempUse')<{ id: Id }, null>
export const carStockRemoveBatchTempUse = post('/V5/carStock/removeBatchTempUse')<HoldPeriod, null>

/** A model at a store, and how many of its cars are taken. */
export interface CarModelStock {
  id: Id
  modelName: string
  useNum: number
  stockNum: number
  /** Each with its tag in the stock. */
  carList?: { licenseNo: string; type: number }[] | null
}

export interface ModelStockQuery extends StockQuery {
  modelId?: Id
  /** 1: with every car. */
  detail?: 1
}

export const carModelStockGetList = postForSummary('/V5/carModelStock/getList')<
  ModelStockQuery,
  { list?: CarModelStock[] | null; statistics?: StockStatistics | null }
>

/** Whether the car still runs up tolls on a toll order of its own. */
export const etcOrderCheckExistEtcOrder = post('/V5/etcOrder/checkExistEtcOrder')<
  { refType: 1 | 2; refId: Id; carId?: Id | null; endTime: string },
  { existOrder: boolean }
>
