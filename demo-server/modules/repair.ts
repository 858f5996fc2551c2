/*
 * Answers the repair calls from the company data held in memory. Creating and updating both pass
 * the sent form through one reader, which rebuilds the record's fields and works out the amount.
 * An update then carries the new state on to the car and, for a finished job, to mileage and fees.
 */
import type * as api from '../../src/api/repair'
import { bookServiceFee } from '../asset-fees/records'
import { within } from '../core/clock'
import { fits, paged } from '../core/paging'
import { recordOf } from '../core/records'
import type { Answers } from '../core/types'
import type { Company } from '../data/company'
import { recordCode } from '../data/workshop-visits'
import { repairOrder } from '../views/service-record'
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

const read = (sent: Partial<api.RepairOrder>, data: Company) => ({
  ...readVisit(sent, sent.repairShopId, data),
  ...readJob(sent),
  arrivalTime: sent.arrivalTime || undefined,
  leaveTime: sent.leaveTime || undefined,
  repairAmount: totalOf(sent.detailList ?? [], ({ price }) => price),
})

export default {
  '/V5/repair/pageList': (query, { data }) => {
    // Leave time is held against the start and arrival against the end, so a visit overlapping the
    // period counts: in on the 3rd, out on the 9th, asked for the 5th to 7th.
    const rows = data.repairs
      .map((repair) => repairOrder(repair, data))
      .filter(
        (row) =>
          fitsVisit(row, [row.arrivalTime, row.leaveTime], query, data) &&
          fits(row, 'orderId', query.orderId) &&
          fits(row, 'status', query.statusList) &&
          fits(row, 'repairShopId', query.repairShopId) &&
          within(row.leaveTime, query.timeStart) &&
          within(row.arrivalTime, undefined, query.timeEnd),
      )
    return paged(rows, query)
  },
  '/V5/repair/detail': ({ id }, { data }) => repairOrder(recordOf(data.repairs, id), data),
  '/V5/repair/create': (sent, { data }) => {
    const visit = newVisit(data.repairs, data)
    // The later spreads win: nothing sent can replace the new visit's own fields or the status 0.
    data.repairs.unshift({ ...read(sent, data), ...visit, repairNo: recordCode('WX', visit), status: 0 })
    return null
  },
  '/V5/repair/update': (sent, { data }) => {
    const repair = recordOf(data.repairs, sent.id)
    // Has to run before the assignment, while the repair still holds its old status.
    mustFollow(repair, sent.status)
    Object.assign(repair, read({ status: repair.status, ...sent }, data))
    followCar(repair, data)
    // Tests the status just assigned.
    if (repair.status === 2) {
      noteMileage(repair, data)
      bookServiceFee('repair', repair, data)
    }
    return null
  },
  '/V5/repair/close': ({ id }, { data }) => closeJob(recordOf(data.repairs, id), data),
} satisfies Answers<typeof api>
