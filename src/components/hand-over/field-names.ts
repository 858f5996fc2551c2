import type * as calls from '@/api/hand-over'
import type { OrderCarUse, OrderKindName } from '@/api/order-kinds'
import type { Id } from '@/api/post'
import type { CarChange, HandOver } from './hand-over'

// Under which names the server keeps and takes the parts of a hand-over. Nothing else knows them.

/** What a record or a call leaves out, it doesn't know. */
export type PartNames<Holder> = { readonly [Part in keyof HandOver]?: keyof Holder }

export type Side = 'give' | 'return'

const shortGive = {
  staffId: 'giveStaffId',
  staffName: 'giveStaffName',
  time: 'useStartTime',
  mileage: 'startCarMileage',
  level: 'startCarOil',
  gaugeFileIds: 'giveMilesFileId',
  fileIds: 'giveFileIds',
  videoFileIds: 'giveVideoFileIds',
  remark: 'useStartRemark',
} as const satisfies PartNames<OrderCarUse>

const shortBack = {
  staffId: 'returnStaffId',
  staffName: 'returnStaffName',
  time: 'useEndTime',
  mileage: 'endCarMileage',
  level: 'endCarOil',
  gaugeFileIds: 'returnMilesFileId',
  fileIds: 'returnFileIds',
  videoFileIds: 'returnVideoFileIds',
  remark: 'useEndRemark',
} as const satisfies PartNames<OrderCarUse>

const longGive = {
  staffId: 'giveStaffId',
  staffName: 'giveStaffName',
  time: 'giveCarTime',
  mileage: 'giveCarMileage',
  level: 'giveFuelAmount',
  fileIds: 'giveFileIds',
  videoFileIds: 'giveVideoFileIds',
  remark: 'remark',
} as const satisfies PartNames<OrderCarUse>

const longBack = {
  staffId: 'returnStaffId',
  staffName: 'returnStaffName',
  time: 'returnCarTime',
  mileage: 'returnCarMileage',
  level: 'returnFuelNum',
  fileIds: 'returnFileIds',
  videoFileIds: 'returnVideoFileIds',
  remark: 'useEndRemark',
} as const satisfies PartNames<OrderCarUse>

/** In the car records of an order. */
export const keptNames: Record<OrderKindName, Record<Side, PartNames<OrderCarUse>>> = {
  'short-order': {
    give: { ...shortGive, otaPhotoUrls: 'giveOtaFileUrls', otaVideoUrls: 'giveVideoOtaFileUrls' },
    return: { ...shortBack, otaPhotoUrls: 'returnOtaFileUrls', otaVideoUrls: 'returnVideoOtaFileUrls' },
  },
  'long-order': { give: longGive, return: longBack },
}

// In the calls that hand a car over.

export const shortDelivery = {
  ...shortGive,
  fileIds: 'fileIds',
} as const satisfies PartNames<calls.ShortDelivery>

export const longDelivery = {
  ...longGive,
  level: 'giveFuelNum',
  remark: 'useStartRemark',
} as const satisfies PartNames<calls.LongDelivery>

export const longWorkDelivery = {
  ...longDelivery,
  time: 'useStartTime',
} as const satisfies PartNames<calls.LongWorkDelivery>

export const shortReturn = {
  ...shortBack,
  fileIds: 'fileIds',
  videoFileIds: 'videoFileIds',
} as const satisfies PartNames<calls.ShortReturn>

export const longReturn = longBack satisfies PartNames<calls.LongReturn>

// A change of car has two sides: one car comes `back`, another goes `out`. `by` says who changes them, and when.

const by = { staffId: 'replaceStaffId', staffName: 'replaceStaffIdName', time: 'replaceTime' } as const
const carBack = { fileIds: 'returnFileIds', videoFileIds: 'returnVideoFileIds' } as const
const carOut = { fileIds: 'giveFileIds', videoFileIds: 'giveVideoFileIds', remark: 'replaceRemark' } as const

export const shortChange = {
  by,
  back: {
    ...carBack,
    mileage: 'endCarMileage',
    level: 'endCarOil',
    gaugeFileIds: 'returnMilesFileId',
  },
  out: { ...carOut, mileage: 'startCarMileage', level: 'startCarOil', gaugeFileIds: 'giveMilesFileId' },
} as const satisfies Record<string, PartNames<calls.ShortCarChange>>

export const longChange = {
  by,
  back: { ...carBack, mileage: 'returnCarMileage', level: 'returnFuelNum' },
  out: { ...carOut, mileage: 'giveCarMileage', level: 'giveFuelNum' },
} as const satisfies Record<string, PartNames<calls.LongCarChange>>

/** In a corrected order, beside its other fields. */
export const correctedNames = {
  'short-order': { give: shortGive, return: shortBack },
  'long-order': { give: longDelivery, return: longReturn },
} as const

/** In its corrected car records: for both kinds those of a short-term order, with the staff by id alone. */
export const correctedCarNames = {
  give: { ...shortGive, staffName: undefined },
  return: { ...shortBack, staffName: undefined },
} as const

/** A record's hand-over. The one photo of the gauges becomes a list, as forms have it. */
export function handOverOf<Holder extends object>(record: Holder, names: PartNames<Holder>): HandOver {
  const parts = (Object.entries(names) as [keyof HandOver, keyof Holder][]).map(([part, name]) => {
    const value = record[name]
    return [part, part === 'gaugeFileIds' && value && !Array.isArray(value) ? [value] : value]
  })
  return Object.fromEntries(parts) as HandOver
}

/** What a form holds once it has passed its check. */
interface Checked {
  staffId: Id
  staffName?: string | null
  time: string
  mileage: number
  level: number
  gaugeFileIds?: string[]
  fileIds?: string[]
  videoFileIds?: string[] | null
  remark?: string
}

type Parts = { readonly [Part in keyof Checked]?: string }

type Named<Names> = {
  [Part in keyof Names & keyof Checked as Names[Part] & string]: Checked[Part]
}

/** A form's hand-over under the names of a call, which then tells by its types what is missing or misspelt. */
export function named<const Names extends Parts>(car: HandOver, names: Names) {
  const parts = Object.entries(names) as [keyof Checked, string | undefined][]
  return Object.fromEntries(
    parts.flatMap(([part, name]) => (name ? [[name, car[part]]] : [])),
  ) as Named<Names>
}

type Lease = Omit<CarChange, 'by' | 'back' | 'out'>

/** The same for a change of car: who made it, and both cars, beside the lease. */
export function namedChange<const Names extends Record<'by' | 'back' | 'out', Parts>>(
  { by, back, out, ...lease }: CarChange,
  names: Names,
): Lease & Named<Names['by']> & Named<Names['back']> & Named<Names['out']> {
  return Object.assign(lease, named(by, names.by), named(back, names.back), named(out, names.out))
}
