import { post, postForSummary, type Id } from './post'

/** Empty or missing: all stores. */
interface OfStore {
  siteId?: Id
}

/** An amount in 元, and its change in percent against the year before and the period before. */
export interface Figure {
  data?: number | null
  lastYearRate?: number | null
  lastCycleRate?: number | null
}

export interface BriefReport {
  car?: (Figure & { count?: number | null }) | null
  totalRevenue?: Figure | null
  totalExpenditure?: Figure | null
  totalProfit?: Figure | null
}

/** `type`: 1 to 4 this week, month, quarter and year; 5 to 8 the one before. */
export const databoardBriefReport = post('/V5/workbench/databoard/briefReport')<
  { type: number; orgId: Id },
  BriefReport | null
>

/** Some cars, counted by series and by model. */
export interface CarGroup {
  count: number
  carSeriesInfoDto?: { seriesName: string; count: number }[] | null
  carModelInfoDto?: { modelName: string; count: number }[] | null
}

export interface StoreStock extends CarGroup {
  siteName: string
  /** Rented, in the workshop or lent. */
  outboundCount: number
}

export interface StatusShare extends CarGroup {
  name: string
  /** Percent of all cars. */
  rate: number
}

export interface StockStatistics {
  carCountDto?: StoreStock[] | null
  carOccupancyRate?: StatusShare[] | null
  totalCount?: number | null
}

export const databoardCarStockStatistics = post('/V5/workbench/databoard/carStockStatistics')<
  OfStore,
  StockStatistics | null
>

export interface TrendPoint {
  /** A day or a month. */
  date: string
  data: number
}

/** `dayCount` days before and after today; or by `carRateTimeType`: 1 fifteen days, 2 the last twelve months. */
export const databoardCarUseRate = post('/V5/workbench/databoard/carUseRate')<
  OfStore & { carRateTimeType?: number; dayCount?: number },
  TrendPoint[] | null
>

export const databoardSelectStoreRevenue = post('/V5/workbench/databoard/selectStoreRevenue')<
  OfStore,
  { shortOrder?: TrendPoint[] | null } | null
>

export interface ChannelPoint extends TrendPoint {
  channelName: string
}

export interface Ranked {
  /** Revenue in 元. */
  totalAmount: number
  count: number
  /** Revenue of one order. */
  amount: number
}

export interface OrderStatistics {
  channel?: ChannelPoint[] | null
  series?: (Ranked & { seriesName: string })[] | null
  model?: (Ranked & { name: string })[] | null
  total?: number | null
}

export interface OrderStatisticsQuery extends OfStore {
  /** The last 1 week, 2 month, 3 year. */
  incomeDateType: number
  /** Empty: all channels. */
  channelType: number | ''
}

export const databoardOrderRevenue = post('/V5/workbench/databoard/orderRevenue')<
  OrderStatisticsQuery,
  OrderStatistics | null
>
export const databoardOrderCountDetail = post('/V5/workbench/databoard/orderCountDetail')<
  OrderStatisticsQuery,
  OrderStatistics | null
>

export interface NewOrders {
  today?: number | null
  /** Today less yesterday. */
  addCount?: number | null
}

export interface OrderCount {
  orderCount?: number | null
  shortOrder?: NewOrders | null
  czOrder?: NewOrders | null
}

export const databoardOrderCount = postForSummary('/V5/workbench/databoard/orderCount')<OfStore, OrderCount>
