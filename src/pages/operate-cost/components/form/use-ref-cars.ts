/*
 * Finds the cars behind the work order or order a cost is linked to and keeps them as select
 * options. getRefCarInfoList starts a lookup; findCars prefers workId over businessId, and either
 * source answers with a FoundCars. fillCars drops an answer whose link has changed since,
 * publishes the options and, for a certain car, goes on to the fee lines.
 */
import { shallowRef } from 'vue'
import { longOrderCarUseRecords, shortOrderCarUseRecords, type CostForm, type UsedCar } from '@/api/cost'
import type { Id } from '@/api/post'
import { workOrderV5Detail } from '@/api/work-order'
import { workTypes } from '@/config/work-order-codes'
import { useFormWork } from '@/hooks/use-form-work'
import { useLatest } from '@/hooks/use-latest'
import { useOptions } from '@/hooks/use-options'
import { setFields } from '@/utils'

export type RefCarOption = UsedCar & { value: Id; label: string }

/** `certain`: the cost can belong to no other car than the first. */
type FoundCars = { cars: UsedCar[]; certain: boolean }

/**
 * Only businessType 1 reads the short order's records; null, undefined or another number reads the
 * long order's. A null result gives no cars and nothing certain.
 */
async function carsOfOrder(id: Id, businessType?: Id | null): Promise<FoundCars> {
  const { result } = await (businessType === 1 ? shortOrderCarUseRecords : longOrderCarUseRecords)({ id })
  return { cars: result ?? [], certain: result?.length === 1 }
}

async function carsOfWorkOrder(id: Id): Promise<FoundCars> {
  const { result: work } = await workOrderV5Detail({ id })
  const car = {
    carId: work.carId,
    licenseNo: work.carLicenseNo,
    modelId: work.carModelId,
    modelName: work.carModelName,
  }
  const replaced = {
    carId: work.replacedCarId,
    licenseNo: work.replacedCarLicenseNo,
    modelId: work.replacedCarModelId,
    modelName: work.replacedCarModelName,
  }
  const oneCar = work.workType === workTypes.give || work.workType === workTypes.return
  // A car without a plate is dropped, so the list may end up empty. Where the work type allows a
  // second car, certain stays false even if just one of them has a plate.
  const cars = (oneCar ? [car] : [car, replaced]).filter(({ licenseNo }) => licenseNo)
  return { cars, certain: oneCar && cars.length === 1 }
}

/** The cars of the linked work order or order. Where there is only one, every fee line gets it. */
export function useRefCars(form: CostForm) {
  const refCarInfoList = shallowRef<RefCarOption[]>([])
  const latest = useLatest(() => (refCarInfoList.value = []))
  const askCars = useOptions()
  const work = useFormWork()
  const link = () => [form.refCostType, form.workId, form.businessId].join()

  function findCars() {
    if (form.workId) return carsOfWorkOrder(form.workId)
    if (form.businessId && form.refCostType === 2) return carsOfOrder(form.businessId, form.businessType)
  }

  async function fillCars() {
    // The link is noted before the request starts, so asked describes what was really sent and can
    // be compared after the wait.
    const [asked, request] = [link(), findCars()]
    const found = request && (await latest(request, asked))
    // The link may also have been cleared meanwhile, which asks nothing.
    if (!found || link() !== asked) return
    refCarInfoList.value = found.cars.map((car) => ({
      ...car,
      value: car.carId ?? '',
      label: car.licenseNo ?? '',
    }))
    if (!found.certain) return
    // certain implies exactly one car, so index 0 exists.
    const { carId, modelName: carModel } = found.cars[0]!
    for (const line of form.feeList) setFields(line, { carId, carModel })
  }

  const getRefCarInfoList = () => askCars(() => work.during(fillCars()))
  return { refCarInfoList, getRefCarInfoList }
}
