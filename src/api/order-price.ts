import { post, type Id } from './post'

/** What `type` 1 a new order, 2 a late return, 3 a renewal or 4 a cancellation costs. */
export interface PriceQuery {
  type: number | string
  /** The order; a new one has none yet. */
  id?: Id
  modelId?: Id
  siteId?: Id
  returnSiteId?: Id
  startTime?: string
  endTime?: string
  sendServiceFlag?: number | string
  longitude?: number | string
  latitude?: number | string
  returnServiceFlag?: number | string
  returnLongitude?: number | string
  returnLatitude?: number | string
  /** At a return: of a short-term, and of a long-term order. */
  endCarMileage?: number | string
  returnCarMileage?: number | string
}

/** Amounts in 元. */
export interface PriceQuote {
  basePrice?: {
    id: Id
    /** For a day of a short-term, and for a month of a long-term order. */
    avgPrice?: number | null
    price?: number | null
    poundageAmount?: number | null
    insuranceAmount?: number | null
    carDeposit?: number | null
    illegalDeposit?: number | null
  } | null
  otherPrice?: { itemName: string; amount: number }[] | null
  /** By how much the price of one unit is multiplied. */
  rate?: number | null
  /** Of a cancellation. */
  refundAmount?: number | null
  breachAmount?: number | null
}

export const sOrderCalcPrice = post('/V5/sOrder/calcPrice')<PriceQuery, PriceQuote>
export const czsOrderInfoCalcPrice = post('/V5/czsOrderInfo/calcPrice')<PriceQuery, PriceQuote>

/** The length of the rent that a stored fee (`id`) is for: as the factor of its unit price, and as text. */
interface FeeRate {
  rate: number
  rentDays: string
}

export const sOrderCalcRate = post('/V5/sOrder/calcRate')<{ id: Id }, FeeRate>
export const czsOrderInfoCalcRate = post('/V5/czsOrderInfo/calcRate')<{ id: Id }, FeeRate>

/** The length as text, such as "3天2小时". */
export const sOrderComputeRentDay = post('/V5/sOrder/computeRentDay')<
  { startTime: string; endTime: string; siteId?: Id },
  { days: string }
>
export const czsOrderInfoGetMonthDiff = post('/V5/czsOrderInfo/getMonthDiff')<
  { expectedUseCarTime: string; expectedReturnCarTime: string },
  { months: number; dateStr: string }
>

/** The time so many months or years later. */
export const toolCalcDate = post('/tool/calcDate')<
  { startDateTime: string; addMonths?: number; addYears?: number },
  string
>
