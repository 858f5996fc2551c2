/*
 * Answers the calls for maintenance orders: listing, detail, the proposed next date and distance,
 * saving, editing and closing. `save` only creates, always at status 0; later steps go through
 * `edit`, which checks the status change, rewrites the record and lets the car follow. At status 2
 * the car also receives its mileage and next maintenance values, and the fee is booked.
 */
import type * as api from '../../src/api/maintenance'
import { bookServiceFee } from '../asset-fees/records'
import { within } from '../core/clock'
import { fits, paged } from '../core/paging'
import { numberOf, recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import { maintenanceAfter, maintenanceKilometres } from '../data/maintenances'
import { recordCode } from '../data/workshop-visits'
import { maintenanceOrder } from '../views/service-record'
import { nextMaintenance } from '../workshop/due'
import {
  closeJob,
  fitsVisit,
  followCar,
  mustFollow,
  newVisit,
  noteMileage,
  readJob,
  readVisit,
  totalOf,
} from '../workshop/visits'

/**
 * Shared by `save` and `edit`. The amount is the sum of `materialPrice` over the detail list, and
 * an entrance, export or estimated date left out becomes undefined, which clears the stored one on
 * an edit.
 */
const read = (sent: Partial<api.MaintenanceOrder>, data: Company) => ({
  ...readVisit(sent, sent.maintenanceShopId, data),
  ...readJob(sent),
  entranceDate: sent.entranceDate || undefined,
  exportDate: sent.exportDate || undefined,
  lastTimeKilometre: numberOf(sent.lastTimeKilometre),
  estimatedTime: sent.estimatedTime || undefined,
  estimatedKilometre: numberOf(sent.estimatedKilometre),
  maintenanceAmount: totalOf(sent.detailList ?? [], ({ materialPrice }) => materialPrice),
})

export default {
  '/V5/carMaintenance/getList': (query, { data }) => {
    const rows = data.maintenances
      .map((maintenance) => maintenanceOrder(maintenance, data))
      .filter(
        (row) =>
          fitsVisit(row, [row.entranceDate, row.exportDate], query, data) &&
          fits(row, 'orderId', query.orderId) &&
          fits(row, 'status', query.statusList) &&
          fits(row, 'maintenanceShopId', query.maintenanceShopId) &&
          within(row.estimatedTime, query.estimatedTimeS, query.estimatedTimeE),
      )
    return paged(rows, query)
  },
  '/V5/carMaintenance/detail': ({ id }, { data }) => maintenanceOrder(recordOf(data.maintenances, id), data),
  '/V5/carMaintenance/getNextDateAndKilometre': ({ exportDate }, { data }) => ({
    ifOpenWarningConfig: Number(data.warnConfig.maintenanceBeforeStatus ?? 1),
    estimatedTime: maintenanceAfter(exportDate),
    kilometreConfig: maintenanceKilometres,
  }),
  '/V5/carMaintenance/save': (sent, { data }) => {
    const fields = read(sent, data)
    // A car may have one open job at a time: another one at status 0 or 1 refuses the new one
    // before anything is stored.
    if (data.maintenances.some(({ carId, status }) => carId === fields.carId && status <= 1))
      throw refuse('该车辆已存在待保养/保养中的保养单')
    const visit = newVisit(data.maintenances, data)
    // Status 0 stands last, so a status sent with the form has no effect on a new job.
    data.maintenances.unshift({ ...fields, ...visit, maintenanceNo: recordCode('BY', visit), status: 0 })
    return null
  },
  '/V5/carMaintenance/edit': (sent, { data }) => {
    const maintenance = recordOf(data.maintenances, sent.id)
    // Must run before the assignment, while the record still holds its old status to compare with
    // the sent one.
    mustFollow(maintenance, sent.status)
    // The stored status is only a default: `...sent` follows it, so a status in the form wins.
    Object.assign(maintenance, read({ status: maintenance.status, ...sent }, data))
    followCar(maintenance, data)
    if (maintenance.status === 2) {
      // The mileage is noted first because the next date and distance are worked out from the car
      // that this returns.
      const car = noteMileage(maintenance, data)
      const { lastDate, lastMileage } = nextMaintenance(car, data)
      Object.assign(car, { maintenanceTime: lastDate, maintainKilometre: lastMileage })
      bookServiceFee('maintenance', maintenance, data)
    }
    return null
  },
  '/V5/carMaintenance/close': ({ id }, { data }) => closeJob(recordOf(data.maintenances, id), data),
} satisfies Answers<typeof api>
