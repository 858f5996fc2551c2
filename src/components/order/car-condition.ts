/*
 * Brings the differently named fields of orders under one set of names, so that a hand-over can be
 * shown without knowing the kind of order. `handOverFields` gives the table for a kind and a side,
 * and `conditionOf` reads a record through such a table.
 */
import type { OrderCarUse, OrderKindName } from '@/api/order-kinds'
import type { ValueRow } from '../record-rows/record-row'

/** How a car went out or came back, under names that are the same for every side and kind of order. */
export interface CarCondition {
  plate?: string | null
  label?: string | null
  modelName?: string | null
  mileage?: number | null
  level?: number | null
  staffName?: string | null
  time?: string | null
  gaugePhoto?: string | null
  photos?: string[] | null
  otaPhotos?: string[] | null
  video?: string[] | null
  otaVideos?: string[] | null
  remark?: string | null
}

/**
 * Narrowed to a field's name, because a computed value couldn't be looked up in `ConditionFields`.
 */
export type ConditionRow = ValueRow<CarCondition> & { value: keyof CarCondition }

/** Under which of its own names a record keeps each. What it doesn't keep gets no row. */
export type ConditionFields<Source> = { [Name in keyof CarCondition]?: keyof Source }

/**
 * With { mileage: 'startCarMileage' }, a record whose startCarMileage is 1200 gives { mileage:
 * 1200 }. Names missing from `fields` are missing from the result too.
 */
export const conditionOf = <Source extends object>(source: Source, fields: ConditionFields<Source>) =>
  Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, source[field]])) as CarCondition

/**
 * Names that both kinds of order share. The remark at the start isn't among them, since each kind
 * has its own field for it.
 */
const given = { staffName: 'giveStaffName', photos: 'giveFileIds', video: 'giveVideoFileIds' } as const
const returned = {
  staffName: 'returnStaffName',
  photos: 'returnFileIds',
  video: 'returnVideoFileIds',
  remark: 'useEndRemark',
} as const

/**
 * Long-term orders list no gauge photo and no OTA pictures or videos, so those names stay absent
 * from their conditions.
 */
export const handOverFields: Record<OrderKindName, Record<'交车' | '还车', ConditionFields<OrderCarUse>>> = {
  'short-order': {
    交车: {
      ...given,
      mileage: 'startCarMileage',
      level: 'startCarOil',
      time: 'useStartTime',
      gaugePhoto: 'giveMilesFileId',
      otaPhotos: 'giveOtaFileUrls',
      otaVideos: 'giveVideoOtaFileUrls',
      remark: 'useStartRemark',
    },
    还车: {
      ...returned,
      mileage: 'endCarMileage',
      level: 'endCarOil',
      time: 'useEndTime',
      gaugePhoto: 'returnMilesFileId',
      otaPhotos: 'returnOtaFileUrls',
      otaVideos: 'returnVideoOtaFileUrls',
    },
  },
  'long-order': {
    交车: {
      ...given,
      mileage: 'giveCarMileage',
      level: 'giveFuelAmount',
      time: 'giveCarTime',
      remark: 'remark',
    },
    还车: { ...returned, mileage: 'returnCarMileage', level: 'returnFuelNum', time: 'returnCarTime' },
  },
}
