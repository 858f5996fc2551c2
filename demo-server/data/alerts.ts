import type { WarningRecord } from '../../src/api/warning'
import type { WarnConfig } from '../../src/api/workbench'
import { raiseHandOverAlerts } from '../alerts/hand-overs'
import { dateText, day, hour, readTime, timeText } from '../core/clock'
import { recordOf } from '../core/records'
import type { Basics } from './basics'
import type { Car } from './cars'
import { createGpsDevices } from './partners'
import { createRandom, type Random } from './random'

/** Named like its number on the workbench. What falls due is no alert of this sort: it follows from the records. */
export type AlertKind = 'carOilError' | 'carMileageError' | ReportedKind
type ReportedKind =
  'vehicleError' | 'carAbnormalMovement' | 'carUnmove' | 'carView' | 'electricFenceIn' | 'electricFenceOut'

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
  details: Partial<WarningRecord>
}

interface Reading {
  car: Car
  random: Random
  time: number
}

const places = ['杭州市上城区秋涛北路', '杭州市萧山区通城大道', '杭州市余杭区文一西路', '湖州市德清县舞阳街']

/** The car's GPS device, which reported it. */
function device({ car, random }: Reading) {
  const { vehicleNum, vehicleSelectStr } = recordOf(createGpsDevices(), car.vehicleIdList![0])
  const brand = /（(.*)）/.exec(vehicleSelectStr)![1]
  const address = random.pick(places)
  return {
    ...{ vehicleNum, vehicleTypeStr: 'GPS定位器', vehicleFirm: brand, vehicleFirmName: brand },
    ...{ vehicleModelStr: 'LC-200', supplierName: '杭州路畅科技有限公司', address, lastAddress: address },
  }
}

const fence = (fenceName: string) => (reading: Reading) => ({
  ...device(reading),
  fenceName,
  hours: reading.random.between(1, 30),
})

function patrol({ car, random, time }: Reading) {
  const lastHandleDay = random.between(3, 12)
  const refTypeName = car.operateStatus === 60 ? '借出' : '运维'
  return { lastHandleDay, lastHandleTime: dateText(time - lastHandleDay * day), refTypeName }
}

/** How many wait, how many have been handled, and what was noticed. */
const reports: Record<ReportedKind, [number, number, (reading: Reading) => Alert['details']]> = {
  vehicleError: [1, 2, (reading) => ({ ...device(reading), days: reading.random.between(2, 9) })],
  carAbnormalMovement: [1, 3, (reading) => ({ ...device(reading), mileage: reading.random.between(3, 40) })],
  carUnmove: [3, 4, (reading) => ({ ...device(reading), dayNum: reading.random.between(7, 25) })],
  carView: [3, 3, patrol],
  electricFenceIn: [1, 1, fence('杭州市区')],
  electricFenceOut: [1, 1, fence('二手车市场禁入区')],
}

const handled = ({ time }: Alert) =>
  ({
    status: 1,
    handlerUserName: '唐伟东',
    handlerTime: timeText(readTime(time) + 5 * hour),
    remark: '已联系门店核实',
  }) as const

/** What devices and patrols have reported, and what the hand-overs of the last month have raised. */
export function createAlerts({ cars, orders, staff, now }: Basics) {
  const tracked = cars.filter((car) => car.vehicleIdList)
  const offRoad = cars.filter((car) => [30, 60].includes(car.operateStatus))
  const alerts = Object.entries(reports).flatMap(([name, [waiting, done, notice]], place) => {
    const kind = name as ReportedKind
    const random = createRandom(`alerts ${kind}`)
    const pool = kind === 'carView' ? offRoad : tracked
    return Array.from({ length: waiting + done }, (_, index): Alert => {
      const car = pool[(place + index) % pool.length]!
      const time = now - (index * 26 + random.between(1, 20)) * hour
      const alert: Alert = {
        ...{ id: 770001 + place * 100 + index, kind, carId: car.id, siteId: car.siteId, status: 0 },
        time: timeText(time),
        details: notice({ car, random, time }),
      }
      return index < waiting ? alert : { ...alert, ...handled(alert) }
    })
  })
  raiseHandOverAlerts(alerts, orders, staff, now)
  // The staff have caught up with all but the newest few.
  for (const kind of ['carOilError', 'carMileageError']) {
    const older = alerts.filter((alert) => alert.kind === kind).slice(0, -3)
    for (const alert of older) Object.assign(alert, handled(alert))
  }
  return alerts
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
