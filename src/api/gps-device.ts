import { postForList, type Id } from './post'

export interface GpsDevice {
  id: Id
  vehicleNum: string
  /** Number and brand, for a row of a list. */
  vehicleSelectStr: string
  /** 0 free, 1 fitted to a car, 2 broken. */
  status: number
  statusName: string
}

export const carVehicleGetList = postForList('/V5/carVehicle/getList')<
  { vehicleNumLike?: string; autoincrement?: number; statusList?: number[] },
  GpsDevice[]
>
