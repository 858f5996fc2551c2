/*
 * Answers the calls for inspection orders, from listing and the proposed plan time to saving,
 * starting, ending and closing. A new record starts at status 0, start moves it to 2, end moves it
 * to 1, and close takes it from 0 or 2 to 3. Saving an existing record, starting and ending all go
 * through `update`, which checks the status, overwrites the fields through `read` and lets the car
 * follow. Reaching status 1 also sets the car's next plan time and books the fee.
 */
import type * as api from '../../src/api/inspection'
import { bookServiceFee } from '../asset-fees/records'
import { within } from '../core/clock'
import { fits, paged } from '../core/paging'
import { recordOf } from '../core/records'
import type { Answers, Server } from '../core/types'
import type { Company } from '../data/company'
import { inspectionAfter } from '../data/inspections'
import { recordCode } from '../data/workshop-visits'
import { readAmount } from '../fees/money'
import { inspectionOrder } from '../views/service-record'
import { nextInspection } from '../workshop/due'
import { fitsVisit, followCar, newVisit, readVisit, staleState, totalOf } from '../workshop/visits'

type Sent = Partial<api.InspectionOrder>

/**
 * Start and end send the whole form through here too: a time left out becomes undefined, and
 * `Object.assign` in `update` then clears the stored one.
 */
function read(sent: Sent, data: Company) {
  const feeList = (sent.feeList ?? []).map(({ name, amount, remark }) => ({
    name: name ?? '',
    amount: readAmount(amount || 0),
    remark: remark || undefined,
  }))
  // The total is summed from the fee list just read, and it stands after the `readVisit` fields so
  // that it wins over them.
  return {
    ...readVisit({ ...sent, orderId: sent.businessOrderId }, sent.locationId, data),
    inspectionTime: sent.inspectionTime || undefined,
    expectInspectionTime: sent.expectInspectionTime || undefined,
    planTime: sent.planTime || undefined,
    feeList,
    inspectionAmount: totalOf(feeList, ({ amount }) => amount),
  }
}

/** Saves a record that is in one of the statuses `from`, and gives it the status `to`. */
function update(sent: Sent, from: number[], to: number | undefined, { data }: Server) {
  const inspection = recordOf(data.inspections, sent.id)
  // Checked before anything is written, so a refused call leaves the record as it was.
  if (!from.includes(inspection.inspectionStatus)) throw staleState()
  // The status comes last and overrides whatever `read` returns; with `to` undefined the current
  // one stays.
  Object.assign(inspection, read(sent, data), { inspectionStatus: to ?? inspection.inspectionStatus })
  followCar(inspection, data)
  // Holds again when a finished record is saved once more, so its date and fee are then worked out
  // from the corrected fields.
  if (inspection.inspectionStatus === 1) {
    const car = recordOf(data.cars, inspection.carId)
    car.inspectionPlanTime = nextInspection(car, data).lastDate
    bookServiceFee('inspection', inspection, data)
  }
  return null
}

export default {
  '/V5/inspection/getList': (query, { data }) => {
    const rows = data.inspections
      .map((inspection) => inspectionOrder(inspection, data))
      .filter(
        (row) =>
          fitsVisit(row, [row.inspectionTime, row.expectInspectionTime], query, data) &&
          fits(row, 'businessOrderId', query.businessOrderId) &&
          fits(row, 'inspectionStatus', query.inspectionStatus) &&
          fits(row, 'locationId', query.locationId) &&
          within(row.planTime, query.planTimeStart, query.planTimeEnd),
      )
    return paged(rows, query)
  },
  '/V5/inspection/detail': ({ id }, { data }) => inspectionOrder(recordOf(data.inspections, id), data),
  '/V5/inspection/getPlanTime': ({ expectInspectionTime }, { data }) => ({
    ifOpenWarningConfig: Number(data.warnConfig.inspectionBeforeStatus ?? 1),
    planTime: inspectionAfter(expectInspectionTime),
  }),
  '/V5/inspection/save': (sent, server) => {
    // An id means an existing record. Status 3 is not in the list, so a closed one is refused.
    if (sent.id) return update(sent, [0, 2, 1], undefined, server)
    const { data } = server
    const visit = newVisit(data.inspections, data)
    const inspectionNo = recordCode('NJ', visit)
    // The visit's own fields, the number and status 0 follow the sent fields and override them.
    data.inspections.unshift({ ...read(sent, data), ...visit, inspectionNo, inspectionStatus: 0 })
    return null
  },
  '/V5/inspection/start': (sent, server) => update(sent, [0], 2, server),
  '/V5/inspection/end': (sent, server) => update(sent, [2], 1, server),
  '/V5/inspection/close': ({ id }, { data }) => {
    const inspection = recordOf(data.inspections, id)
    if (![0, 2].includes(inspection.inspectionStatus)) throw staleState()
    inspection.inspectionStatus = 3
    followCar(inspection, data)
    return null
  },
} satisfies Answers<typeof api>
