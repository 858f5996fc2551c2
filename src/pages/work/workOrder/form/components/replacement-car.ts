import type { StockCar } from '@/api/car-stock'
import type { Id } from '@/api/post'
import type { ReplacementCar } from '@/api/work-order'
import { setFields } from '@/utils'

export const takeCar = (form: ReplacementCar, carId?: Id, car?: StockCar) =>
  setFields(form, {
    carId,
    carLicenseNo: car?.licenseNo,
    modelId: car?.modelId,
    carModelName: car?.modelName,
  })

export const dropCar = (form: ReplacementCar) => takeCar(form)

/** The new car is needed from the change on; that of an overdue order is looked for in the order's own period. */
export const neededPeriod = (
  changeTime: string | null | undefined,
  { startTime, endTime }: { startTime?: string; endTime?: string },
) => ({
  startTime: changeTime && !(endTime && changeTime > endTime) ? changeTime : startTime,
  endTime,
})
