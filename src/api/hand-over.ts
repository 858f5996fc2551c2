import type { DepositUse, OrderFeePayload } from './fee-payload'
import type { LongOrderContract } from './long-order'
import type { PlatformAnswer } from './order'
import type { Lease } from './order-form'
import { post, type Id } from './post'

interface HandOverBody {
  /** The order, or the work order that is completed. */
  id: Id
  orderFee: OrderFeePayload
}

interface Delivery extends HandOverBody {
  giveStaffId: Id
  giveStaffName?: string | null
  giveVideoFileIds?: string[] | null
  useStartRemark?: string
}

export interface ShortDelivery extends Delivery {
  useStartTime: string
  startCarMileage: number
  startCarOil: number
  /** At most one. */
  giveMilesFileId?: string[]
  fileIds?: string[]
}

export interface LongDelivery extends Delivery {
  giveCarTime: string
  giveCarMileage: number
  giveFuelNum: number
  giveFileIds?: string[]
  contractList?: LongOrderContract[]
}

/** A work order names the time alike for both kinds of order. */
export type LongWorkDelivery = Omit<LongDelivery, 'giveCarTime'> & { useStartTime: string }

interface Return extends HandOverBody, DepositUse {
  returnStaffId: Id
  returnStaffName?: string | null
  useEndRemark?: string
}

export interface ShortReturn extends Return {
  useEndTime: string
  endCarMileage: number
  endCarOil: number
  /** At most one. */
  returnMilesFileId?: string[]
  fileIds?: string[]
  videoFileIds?: string[] | null
}

export interface LongReturn extends Return {
  returnCarTime: string
  returnCarMileage: number
  returnFuelNum: number
  returnFileIds?: string[]
  returnVideoFileIds?: string[] | null
  contractList?: LongOrderContract[]
}

export const sOrderGiveCar = post('/V5/sOrder/giveCar')<ShortDelivery, PlatformAnswer | null>
export const sOrderReturnCar = post('/V5/sOrder/returnCar')<ShortReturn, PlatformAnswer | null>
export const czsOrderInfoGiveCar = post('/V5/czsOrderInfo/giveCar')<LongDelivery, null>
export const czsOrderInfoReturnCar = post('/V5/czsOrderInfo/returnCar')<LongReturn, null>

export const workOrderV5FinishGiveCar = post('/V5/workOrderV5/finishGiveCar')<
  ShortDelivery | LongWorkDelivery,
  null
>
export const workOrderV5FinishReturnCar = post('/V5/workOrderV5/finishReturnCar')<
  ShortReturn | LongReturn,
  null
>

/** The customer swaps cars. Period and stores are the order's; `carId` and the model are those of the new car. */
interface CarChange extends HandOverBody, Omit<Lease, 'id'> {
  /** The use of the car that comes back. */
  orderCarId?: Id | null
  replaceTime?: string | null
  replaceStaffId?: Id | null
  replaceStaffIdName?: string | null
  /** Of a work order: its driver. */
  replaceStaffName?: string | null
  returnFileIds?: string[]
  returnVideoFileIds?: string[] | null
  giveFileIds?: string[]
  giveVideoFileIds?: string[] | null
  replaceRemark?: string
}

export interface ShortCarChange extends CarChange {
  endCarMileage: number
  endCarOil: number
  startCarMileage: number
  startCarOil: number
  /** At most one each. */
  returnMilesFileId?: string[]
  giveMilesFileId?: string[]
}

export interface LongCarChange
  extends CarChange, Pick<LongOrderContract, 'contractFileId' | 'contractNo' | 'contractName'> {
  returnCarMileage: number
  returnFuelNum: number
  giveCarMileage: number
  giveFuelNum: number
  contractList?: LongOrderContract[]
}

export const sOrderReplaceCar = post('/V5/sOrder/replaceCar')<ShortCarChange, PlatformAnswer | null>
export const czsOrderInfoReplaceCar = post('/V5/czsOrderInfo/replaceCar')<
  LongCarChange,
  PlatformAnswer | null
>
export const workOrderV5FinishReplaceCar = post('/V5/workOrderV5/finishReplaceCar')<
  ShortCarChange | LongCarChange,
  PlatformAnswer | null
>

export interface BoxReadings {
  totalMileage?: number | null
  /** The level of the tank, and of the battery. */
  oilRemain?: number | null
  batRemain?: number | null
}

/** Nothing for a car without an on-board box. */
export const carTboxVehicleGetByCarId = post('/V5/carTboxVehicle/getByCarId')<{ id: Id }, BoxReadings | null>

/** Both replace the member's photos of that paper, with none as well. */
export const czcCustMemberUploadDriverFile = post('/V5/czcCustMember/uploadDriverFile')<
  { id: Id; driverFrontFileId?: string; driverReverseFileId?: string },
  null
>
export const czcCustMemberUploadIdCardFile = post('/V5/czcCustMember/uploadIdCardFile')<
  { id: Id; cardType: number; idCardFrontFileId?: string; idCardReverseFileId?: string },
  null
>
