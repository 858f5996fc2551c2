/*
 * Plays the telematics boxes of the fleet, with no devices behind them: everything is derived from
 * the car records. Lists, commands and positions all start from the same set of cars with a box,
 * so a car outside it can't be reached by any of them.
 */
import { setTimeout as wait } from 'node:timers/promises'
import type * as api from '../../src/api/tbox'
import { fits, holds, paged } from '../core/paging'
import { recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import { isInFleet } from '../data/cars'
import type { Company } from '../data/company'
import { boxFirms } from '../data/names'
import { carInfo, rentalOf } from '../views/car'

/** A box is known by the id of its car. */
const carsWithBox = ({ cars }: Company) =>
  cars.filter((car) => (car.tboxEquipmentStatus ?? -1) !== -1 && isInFleet(car))

/**
 * Computed from the car's id and never stored, so the list and the position lookup must both use
 * it: car 5 has TB2400185.
 */
const serialNumber = (carId: number) => `TB${2400000 + carId * 37}`

export default {
  '/V5/carTboxVehicle/pageList': (query, { data }) => {
    const cars = carsWithBox(data).filter(
      (car) =>
        holds(car, query.licenseNoLike, 'licenseNo') &&
        fits(car, 'tboxEquipmentStatus', query.vehicleStatus) &&
        fits(car, 'tboxVehicleFirm', boxFirms[Number(query.vehicleFirm)]),
    )
    // Paged before the views are built, so that only the cars on the page need one.
    const page = paged(cars, query)
    const boxes = page.data.map((car) => {
      const { id, licenseNo, licenseNoColorName, modelName, vin, tboxEquipmentStatusName } = carInfo(
        car,
        data,
      )
      return {
        ...{ id, licenseNo, licenseNoColorName, modelName, vin },
        vehicleFirm: car.tboxVehicleFirm,
        vehicleSn: serialNumber(car.id),
        vehicleStatus: car.tboxEquipmentStatus,
        vehicleStatusName: tboxEquipmentStatusName,
      }
    })
    return { ...page, data: boxes }
  },
  '/V5/carTboxVehicle/commandTbox': async ({ id }, { data }) => {
    const car = recordOf(carsWithBox(data), id)
    // A box takes a moment to answer.
    await wait(600)
    if (car.tboxEquipmentStatus !== 1) throw refuse('设备离线，指令发送失败')
  },
  '/V5/carVehicle/getCarGpsOne': ({ vehicleSn }, { data }) => {
    // The serial number can't be looked up; it is recomputed for one car after another until it
    // matches.
    const car = carsWithBox(data).find(({ id }) => serialNumber(id) === vehicleSn)
    if (!car) throw refuse('未获取到车辆位置')
    // In its store's yard, or with its customer somewhere in town.
    const { latitude, longitude } = recordOf(data.stores, car.siteId)
    // In degrees. Sine and cosine of the id give each car a fixed direction, so repeated calls
    // return the same spot while store and rental stay the same.
    const reach = rentalOf(car, data) ? 0.02 : 0.0003
    return {
      latitudeGcj: (Number(latitude) + reach * Math.sin(car.id)).toFixed(6),
      longitudeGcj: (Number(longitude) + reach * Math.cos(car.id)).toFixed(6),
    }
  },
} satisfies Answers<typeof api>
