import type { OperateToDos, WarnConfig } from '../../src/api/workbench'
import { dateText, day, hour, timeText } from '../core/clock'
import type { Car } from './cars'
import { createRandom, type Random } from './random'

/** Named like its number on the workbench. */
export type AlertKind = keyof OperateToDos

/**
 * Something about a car that the staff should look at, as it is kept: the car's plate, model and store are added when
 * it is shown. Whoever settles it leaves name, time and reason.
 */
export interface Alert {
  id: number
  kind: AlertKind
  carId: number
  siteId: number
  /** 0 to be looked at, 1 handled. */
  status: 0 | 1
  /** When the alert was raised. */
  time: string
  handlerUserName?: string
  handlerTime?: string
  remark?: string
  /** What was noticed, under the names of the alert lists. */
  details: Record<string, string | number | string[]>
}

interface Reading {
  car: Car
  random: Random
  now: number
}

const places = ['杭州市上城区秋涛北路', '杭州市萧山区通城大道', '杭州市余杭区文一西路', '湖州市德清县舞阳街']

/** The box in the car that reported it. */
const device = ({ car, random }: Reading) => ({
  vehicleNum: `86${car.id}0471${car.id % 97}`,
  vehicleTypeStr: 'GPS定位器',
  vehicleFirm: '路畅智联',
  vehicleFirmName: '路畅智联',
  vehicleModelStr: 'LC-200',
  supplierName: '杭州路畅科技有限公司',
  lastAddress: random.pick(places),
})

const fence = (reading: Reading, fenceName: string) => ({
  ...device(reading),
  operateStatusName: '租赁中',
  fenceName,
  hours: reading.random.between(1, 30),
})

const insurance = ({ car, random, now }: Reading) => ({
  insureId: 760000 + car.id,
  insureCode: `BX${car.id}`,
  insureNo: `PDZA${car.id}33010000${car.id % 89}`,
  insureCompanyStr: random.pick(['人保财险', '平安产险', '太平洋产险']),
  endDate: dateText(now + random.between(3, 28) * day),
})

/** How many wait, and how many have been handled. */
const numbers: Record<AlertKind, [waiting: number, handled: number]> = {
  carOilError: [4, 6],
  carMileageError: [2, 3],
  violationNotDeal: [0, 0],
  maintenanceWait: [6, 0],
  inspectionWait: [3, 0],
  insureCompulsory: [2, 0],
  insureBusiness: [3, 0],
  vehicleError: [1, 2],
  carAbnormalMovement: [0, 3],
  carUnmove: [5, 4],
  carView: [8, 5],
  electricFenceIn: [1, 1],
  electricFenceOut: [0, 1],
  repairWait: [0, 0],
  costWaitProcessing: [3, 0],
  costWaitPay: [1, 0],
}

const details: Partial<Record<AlertKind, (reading: Reading) => Alert['details']>> = {
  carOilError: ({ random }) => ({ newOil: random.between(10, 45), oldOil: random.between(70, 100) }),
  carMileageError: ({ car, random }) => ({
    newMileage: car.totalMileage! + random.between(300, 900),
    oldMileage: car.totalMileage!,
    newRefType: 7,
    oldRefType: random.pick([7, 9, 10, 14]),
  }),
  maintenanceWait: ({ car, random, now }) => ({
    mileage: car.totalMileage!,
    exportMileage: car.maintainKilometre!,
    exportDate: car.maintenanceTime!,
    expectedMileage: car.maintainKilometre! + 8000,
    expectedDate: dateText(now + random.between(2, 20) * day),
    warningTypeName: random.pick(['里程提醒', '时间提醒']),
  }),
  inspectionWait: ({ car, random, now }) => ({
    expectInspectionTime: car.inspectionPlanTime!,
    expectedDate: dateText(now + random.between(5, 50) * day),
  }),
  insureCompulsory: insurance,
  insureBusiness: (reading) => ({ ...insurance(reading), detailNameList: ['车损险', '三者险'] }),
  vehicleError: (reading) => ({ ...device(reading), days: reading.random.between(2, 9) }),
  carAbnormalMovement: (reading) => ({ ...device(reading), mileage: reading.random.between(3, 40) }),
  carUnmove: (reading) => ({ ...device(reading), dayNum: reading.random.between(7, 25) }),
  carView: ({ random }) => ({
    lastHandleDay: random.between(3, 12),
    refTypeName: random.pick(['维修', '临时占用']),
  }),
  electricFenceIn: (reading) => fence(reading, '杭州市区'),
  electricFenceOut: (reading) => fence(reading, '口岸禁行区'),
}

/** Each kind has dice of its own, and the newest come first. */
export function createAlerts(cars: Car[], now: number) {
  return Object.entries(numbers).flatMap(([name, [waiting, handled]], place) => {
    const kind = name as AlertKind
    const random = createRandom(`alerts ${place}`)
    return Array.from({ length: waiting + handled }, (_, index): Alert => {
      const car = random.pick(cars)
      const raised = now - (index * 26 + random.between(1, 20)) * hour
      return {
        id: 770001 + place * 100 + index,
        kind,
        carId: car.id,
        siteId: car.siteId,
        status: index < waiting ? 0 : 1,
        time: timeText(raised),
        ...(index >= waiting && {
          handlerUserName: '唐伟东',
          handlerTime: timeText(raised + 5 * hour),
          remark: '已联系门店核实',
        }),
        details: details[kind]?.({ car, random, now }) ?? {},
      }
    })
  })
}

/** Every alert is wanted: those that nobody has ever switched are on as well. */
export const createWarnConfig = (): WarnConfig => ({
  oilErrorStatus: 1,
  mileageErrorStatus: 1,
  maintenanceBeforeStatus: 1,
  inspectionBeforeStatus: null,
  insureCompulsoryStatus: 1,
  insureBusinessStatus: 1,
  carVehicleErrorStatus: 1,
  carAbnormalMoveStatus: null,
  carUnmoveStatus: 1,
  carViewStatus: 1,
})
