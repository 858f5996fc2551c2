import { post, type Id } from './post'

interface Period {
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
  refId?: Id | null
}

/** A car of the stock grid, with what takes it in the days shown. */
export interface StockCar {
  carId: Id
  licenseNo: string
  modelId: Id
  modelName: string
  carUseDate?: StockUsage[] | null
}

/** A model at a store, and how many of its cars are taken. */
export interface CarModelStock {
  id: Id
  modelName: string
  useNum: number
  stockNum: number
  /** Each with its tag in the stock. */
  carList?: { licenseNo: string; type: number }[] | null
}

export const carModelStockGetList = post('/V5/carModelStock/getList')<
  Period & {
    siteId?: Id
    seriesIdList?: Id[]
    modelIdList?: Id[]
    modelId?: Id
    /** 1: with every car. */
    detail?: 1
  },
  { list?: CarModelStock[] | null; statistics?: Record<string, number> | null }
>

/** Whether the car still runs up tolls on a toll order of its own. */
export const etcOrderCheckExistEtcOrder = post('/V5/etcOrder/checkExistEtcOrder')<
  { refType: 1 | 2; refId: Id; carId?: Id | null; endTime: string },
  { existOrder: boolean }
>
