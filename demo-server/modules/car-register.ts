/*
 * Answers the requests of the car register: its lists, its identity checks, and the steps that
 * change a car, dispose of it, return it or delete it. `operateStatus` decides where a car shows,
 * with 40 for the disposal list and 50 for the returned list, and disposing or returning writes
 * just that number. Both steps go through `leaving`, which refuses a car with a current rental.
 * The car lists end in `listed`, which builds the view rows, filters them and then pages them.
 */
import type * as api from '../../src/api/car-register'
import { day, timeText, within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import { recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import { isInFleet, type Car } from '../data/cars'
import type { Company } from '../data/company'
import { carInFleet, checkIdentity, deleteCar, saveCar } from '../fleet/register'
import { occupancies } from '../orders/occupancy'
import { carInfo, rentalOf } from '../views/car'
import { mileageRecords } from '../views/mileage'
import { stockOf } from '../views/stock'

/** The newest first. */
function listed(cars: Car[], query: api.CarQuery, data: Company) {
  // The filters read the `carInfo` rows and not the stored cars, so the keyword can match the
  // model name as well as the plate.
  const rows = cars
    .map((car) => carInfo(car, data))
    .filter(
      (car) =>
        holds(car, query.keyword, 'licenseNo', 'modelName') &&
        (['operateStatus', 'siteId', 'source', 'etcWorkStatus'] as const).every((field) =>
          fits(car, field, query[field]),
        ),
    )
  // `rows` is a new array, so reversing it in place leaves the order of `data.cars` alone.
  return paged(rows.reverse(), query)
}

/** The cars that earn one of the stock grid's tags in the coming month. */
function tagged({ tagStatusList }: api.CarQuery, data: Company) {
  const period = { startTime: timeText(data.now()), endTime: timeText(data.now() + 30 * day) }
  // Needs a filled `tagStatusList`, which `getList` checks before it calls this. `Number` lets a
  // tag sent as text match, because a Set does not treat '10' and 10 as equal.
  return stockOf(period, data)
    .filter(({ tags }) => tagStatusList!.some((tag) => tags.has(Number(tag))))
    .map(({ car }) => car)
}

function leaving(id: api.CarRow['id'], data: Company) {
  const car = carInFleet(id, data)
  if (rentalOf(car, data)) throw refuse('车辆正在租赁中，请先还车')
  return car
}

const withStatus = (status: number, { cars }: Company) => cars.filter((car) => car.operateStatus === status)

export default {
  '/V5/carInfo/getList': (query, { data }) =>
    listed(query.tagStatusList?.length ? tagged(query, data) : data.cars.filter(isInFleet), query, data),
  '/V5/carInfo/disposalList': (query, { data }) => listed(withStatus(40, data), query, data),
  '/V5/carInfo/returnedList': (query, { data }) => listed(withStatus(50, data), query, data),
  '/V5/carInfo/modify': (form, { data }) => saveCar(form, data),
  '/V5/carInfo/checkLicenseNo': ({ carInfoId, ...car }, { data }) =>
    checkIdentity({ ...car, id: carInfoId }, data),
  '/V5/carInfo/checkBorrow': ({ licenseNo }, { data }) =>
    withStatus(50, data).some((car) => car.licenseNo === licenseNo.trim()),
  '/V5/carInfo/changeLicenseNo': ({ id, licenseNo }, { data }) => {
    const car = carInFleet(id, data)
    // Checked before the write, so a plate that is refused leaves the car with its old one.
    checkIdentity({ id, licenseNo }, data)
    car.licenseNo = licenseNo.trim()
  },
  '/V5/carInfo/carChangeModel': ({ id, modelId }, { data }) => {
    const model = recordOf(data.models, modelId)
    // Both ids come from the same model and are written together. A model without a
    // `tenantModelId` clears the one the car had.
    Object.assign(carInFleet(id, data), { modelId: model.id, tenantModelId: model.tenantModelId })
  },
  '/V5/carInfo/updateDisposalCheck': ({ id }, { data }) => {
    const car = leaving(id, data)
    // Keeps what is under way or still to come, including an occupancy that ends at this very
    // moment.
    const planned = occupancies(data).filter(
      ({ carId, toTime }) => carId === car.id && toTime >= timeText(data.now()),
    )
    const titles = planned.map(({ title }) => title).join('、')
    // With nothing planned, `titles` comes out empty and `&&` passes that on instead of a
    // question. The check changes nothing; `updateDisposal` does the disposing.
    return { prompt: titles && `该车辆还有未完成的${titles}，是否仍要处置？` }
  },
  '/V5/carInfo/updateDisposal': ({ id }, { data }) => {
    const car = leaving(id, data)
    // Source 2 marks a borrowed car, which can be returned but not disposed of. `returnCarFinish`
    // makes the opposite check.
    if (car.source === 2) throw refuse('借调车辆不能处置')
    car.operateStatus = 40
  },
  '/V5/carSeconded/returnCarFinish': ({ carId }, { data }) => {
    const car = leaving(carId, data)
    if (car.source !== 2) throw refuse('只有借调车辆可以归还')
    car.operateStatus = 50
  },
  '/V5/carInfo/deleteCarAllInfo': ({ id }, { data, user }) => {
    if (!user.admin) throw refuse('只有管理员可以删除车辆')
    // Looked up in all of `data.cars` and not through `carInFleet`, so the lookup is not tied to
    // the car's status.
    deleteCar(recordOf(data.cars, id), data)
  },
  '/V5/carInfo/getMileageRecord': (query, { data }) =>
    paged(
      mileageRecords(recordOf(data.cars, query.id), data).filter(
        (row) =>
          fits(row, 'businessType', query.businessType) &&
          fits(row, 'event', query.event) &&
          within(row.refTime, query.updateTimeStart, query.updateTimeEnd),
      ),
      query,
    ),
} satisfies Answers<typeof api>
