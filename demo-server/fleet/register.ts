/*
 * Saves and deletes cars together with what hangs on them: contract, policies, GPS devices and
 * mileage notes. `saveCar` builds a separate record from the old car and the form, and has
 * identity, numbers and policies checked before it writes to the shared company data. Its writes
 * compare that record with the old one, so the old car is overwritten last. `deleteCar` undoes the
 * device links through the same `fitDevices`.
 */
import type { CarContract } from '../../src/api/car'
import type { CarChange } from '../../src/api/car-register'
import type { Id } from '../../src/api/post'
import { bookContract } from '../asset-fees/contract'
import { timeText } from '../core/clock'
import { findRecord, recordOf, sameId } from '../core/records'
import { refuse } from '../core/types'
import { isInFleet, type Car } from '../data/cars'
import type { Company } from '../data/company'
import { allOrders } from '../orders/find'
import { addPolicies, newPolicies } from './policies'

export function carInFleet(id: Id | undefined, data: Company) {
  const car = recordOf(data.cars, id)
  if (!isInFleet(car)) throw refuse('车辆已处置或已归还，无法操作')
  return car
}

/** No two cars of the fleet share a plate or a frame number. */
export function checkIdentity(car: { id?: Id; licenseNo?: string; vin?: string }, data: Company) {
  // Cars that left the fleet don't count, so their plates can be used again. The car itself is
  // left out, or saving it unchanged would be refused.
  const others = data.cars.filter((other) => isInFleet(other) && !sameId(other.id, car.id))
  if (!car.licenseNo?.trim()) throw refuse('车牌号不能为空')
  if (others.some(({ licenseNo }) => licenseNo === car.licenseNo!.trim())) throw refuse('车牌号已存在')
  if (others.some(({ vin }) => vin === car.vin?.trim())) throw refuse('车架号已存在')
}

/**
 * `saveCar` ignores a form field that is neither listed here nor set by it explicitly; a changed
 * car then keeps its old value.
 */
const texts = [
  ...['maintenanceTime', 'inspectionPlanTime', 'inspectionFileId', 'carColor', 'engineNum', 'brandModel'],
  ...['driveImgFrontFileId', 'driveImgBackFileId', 'carHeadFileId', 'registerDate', 'issuanceDate'],
  ...['driveNatureOwner', 'driverUseNature', 'etcEquipmentActivationName', 'etcEquipmentNo', 'etcCardNo'],
  ...['etcEquipmentOnLineName', 'etcHardwareStatusName'],
]
const numbers = [
  ...['licenseNoColor', 'totalMileage', 'length', 'width', 'height', 'ac', 'grossMass', 'unladenMass'],
  ...['tboxEquipmentStatus', 'tboxCurrentOil', 'etcWorkStatus'],
]
/**
 * Unlike the car, the contract is built anew on each save, so a field that is not listed is lost.
 */
const contractTexts = [
  ...['contractNo', 'contractSignDate', 'contractEndDate', 'receiveAccount', 'lnstalmentFirstDate'],
  'contractFileId',
]
const contractNumbers = [
  ...['contractAmount', 'supplierId', 'useInstallment', 'lnstalmentNum'],
  ...['initialAmount', 'initialAmountRate', 'balanceAmount', 'balanceAmountRate'],
]

/** The named fields of a form; what it left out or emptied is gone. */
function read(form: object, textFields: string[], numberFields: string[]) {
  // A number 0 survives, since it becomes the text "0" before the test for emptiness.
  const given = (field: string) => String((form as Record<string, unknown>)[field] ?? '').trim() || undefined
  const number = (text?: string) => {
    if (Number.isNaN(Number(text ?? 0))) throw refuse(`“${text}”不是有效的数字`)
    return text === undefined ? undefined : Number(text)
  }
  // Emptied fields stay as keys with `undefined`; spread over a kept car, they clear its old
  // values.
  return Object.fromEntries([
    ...textFields.map((field) => [field, given(field)]),
    ...numberFields.map((field) => [field, number(given(field))]),
  ]) as object
}

function readContract({ contractCarPurchaseEditVo: sent, source }: CarChange, data: Company): CarContract {
  const contract: CarContract = read(sent ?? {}, contractTexts, contractNumbers)
  // The first contract gets 1501, later ones one more than the highest on any car. An id that was
  // sent is kept.
  const lastId = Math.max(1500, ...data.cars.map((car) => Number(car.contractCarPurchaseEditVo?.id ?? 0)))
  const supplierName =
    Number(source) === 2
      ? findRecord(data.peers, contract.supplierId)?.industryName
      : findRecord(data.suppliers, contract.supplierId)?.supplierName
  return { ...contract, id: sent?.id ?? lastId + 1, supplierName }
}

function newCar({ modelId }: CarChange, data: Company) {
  const model = recordOf(data.models, modelId)
  // The orders of a deleted car still name its id.
  const ordered = allOrders(data).map(({ carId }) => carId ?? 0)
  // With cars up to 40 and an order naming a deleted car 41, the new car gets 42 and does not
  // inherit that order.
  return {
    id: Math.max(...data.cars.map(({ id }) => id), ...ordered) + 1,
    modelId: model.id,
    tenantModelId: model.tenantModelId,
    operateStatus: 20 as const,
  }
}

/**
 * Devices in neither list are left alone. The others are struck from the list of every registered
 * car, so a device fitted here leaves the car that had it before; `after` itself is not changed.
 */
function fitDevices(before: Id[], after: Id[], data: Company) {
  for (const device of data.gpsDevices) {
    const fitted = after.some((id) => sameId(id, device.id))
    if (!fitted && !before.some((id) => sameId(id, device.id))) continue
    Object.assign(device, fitted ? { status: 1, statusName: '已绑定' } : { status: 0, statusName: '未绑定' })
    for (const car of data.cars) car.vehicleIdList = car.vehicleIdList?.filter((id) => !sameId(id, device.id))
  }
}

/** Registers a car or changes one. A refusal leaves everything as it was. */
export function saveCar(form: CarChange, data: Company) {
  // Without an id the form registers a new car; with one, the car must still be in the fleet.
  const kept = form.id ? carInFleet(form.id, data) : undefined
  checkIdentity(form, data)
  if (!form.vin?.trim()) throw refuse('车架号不能为空')
  const car: Car = {
    ...(kept ?? newCar(form, data)),
    ...read(form, texts, numbers),
    licenseNo: form.licenseNo!.trim(),
    vin: form.vin.trim(),
    siteId: recordOf(data.stores, form.siteId).id,
    source: Number(form.source),
    vehicleIdList: form.vehicleIdList,
    contractCarPurchaseEditVo: readContract(form, data),
  }
  // Until one is fitted, a car has neither.
  car.tboxEquipmentStatus ??= -1
  car.etcWorkStatus ??= -1
  // The activation isn't read from the form, so a kept car would otherwise carry it on after
  // losing its device.
  if (car.etcWorkStatus === -1) car.etcEquipmentActivation = undefined
  const policies = kept ? [] : newPolicies(form.carInsuranceList ?? [], car, data)

  // `kept` still holds the old contract here, next to the new one in `car`.
  bookContract(car, kept, data)
  addPolicies(policies, data)
  // Must run before `car` goes into `data.cars`, or its own new devices would be struck from its
  // list again.
  fitDevices(kept?.vehicleIdList ?? [], car.vehicleIdList ?? [], data)
  // Saving 30000 over 30000 notes nothing; a new car's first mileage is noted.
  if (car.totalMileage !== undefined && car.totalMileage !== kept?.totalMileage) {
    data.mileageEdits.push({ carId: car.id, time: timeText(data.now()), mileage: car.totalMileage! })
  }
  // The existing object is filled rather than replaced, so references to it see the change.
  if (kept) Object.assign(kept, car)
  else data.cars.push(car)
}

/** The car goes with all that was noted of it; its orders and their money stay. */
export function deleteCar(car: Car, data: Company) {
  const lists: { carId?: Id }[][] = [
    ...[data.repairs, data.maintenances, data.inspections, data.violations, data.policies],
    ...[data.alerts, data.carHolds, data.carLoans, data.mileageEdits, data.assetFees],
  ]
  // Each list is emptied and refilled in place, so the array in `data` stays the same one.
  for (const list of lists) list.splice(0, list.length, ...list.filter(({ carId }) => carId !== car.id))
  fitDevices(car.vehicleIdList ?? [], [], data)
  // `car` must be the very object held in `data.cars`: `indexOf` goes by identity, and a copy
  // would give -1 and remove the last car.
  data.cars.splice(data.cars.indexOf(car), 1)
}
