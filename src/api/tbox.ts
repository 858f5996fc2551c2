import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** An on-board box, through which the server commands a car. */
export interface TboxVehicle {
  id: Id
  licenseNo?: string | null
  licenseNoColorName?: string | null
  modelName?: string | null
  vin?: string | null
  /** The supplier's name. */
  vehicleFirm?: string | null
  vehicleSn?: string | null
  /** 1 online, 2 offline; in any other state it takes no command. */
  vehicleStatus?: number | string | null
  vehicleStatusName?: string | null
}

export interface TboxQuery extends PageQuery {
  licenseNoLike?: string
  vehicleFirm?: Id
  vehicleStatus?: number
  /** 0: only boxes that are fitted to a car. */
  carIdIsNull: 0
}

export const carTboxVehiclePageList = postForPage('/V5/carTboxVehicle/pageList')<
  TboxQuery,
  PagedResult<TboxVehicle>
>

export const carTboxVehicleCommandTbox = post('/V5/carTboxVehicle/commandTbox')<
  { id: Id; command: number },
  void
>

/** In the map's coordinates (GCJ-02). */
export interface CarPosition {
  latitudeGcj?: number | string | null
  longitudeGcj?: number | string | null
}

export const carVehicleGetCarGpsOne = post('/V5/carVehicle/getCarGpsOne')<
  Pick<TboxVehicle, 'licenseNo' | 'vehicleSn'>,
  CarPosition | null
>
