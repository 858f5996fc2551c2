/*
 * Makes the first fleet and later the spare cars, both through one builder that derives a car from
 * its index. The index runs on over both groups and decides the id, source, status, devices and
 * contract, while random draws fill in plates, age and kilometres. The bookings have to exist
 * before the spare cars, which are chosen to suit customers still without a car.
 */
import type { CarContract, CarInfo } from '../../src/api/car'
import { dateText, day } from '../core/clock'
import { recordOf } from '../core/records'
import { isLongTerm, type Booking } from './bookings'
import { fileIds } from './files'
import type { Model } from './models'
import { createRandom, type Random } from './random'

/** A car as it is kept: the names beside its codes are added when it is shown. */
export type Car = Omit<
  CarInfo,
  'id' | 'modelId' | 'siteId' | 'siteName' | 'modelName' | 'sourceName' | 'operateStatusName'
> & {
  /**
   * These three are left out of the type above and declared anew, so that a kept car must have
   * them as numbers.
   */
  id: number
  modelId: number
  siteId: number
  /** Where the car itself stands; whether it is on rent is told by its orders. */
  operateStatus: 20 | 30 | 40 | 50 | 60
}

const colours = ['白色', '黑色', '银色', '灰色', '蓝色', '红色']
const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ'

/**
 * Also the point from which special cars are counted backwards, so changing it moves them to other
 * ids.
 */
const carCount = 46

/** Neither disposed of nor given back. */
export const isInFleet = ({ operateStatus }: Car) => ![40, 50].includes(operateStatus)

export function createCars(models: Model[], now: number) {
  // At least one model must have a tenantModelId: with none, the remainder below is NaN and the
  // builder meets an undefined model.
  const own = models.filter((model) => model.tenantModelId)
  const places = Array.from({ length: carCount }, (_, index) => ({
    model: own[index % own.length]!,
    siteId: (index % 5) + 1,
  }))
  // With nothing owned yet the index starts at 0, which gives the ids 1001 to 1046.
  return buyCars(places, [], createRandom('cars'), now)
}

/** Cars that nobody has booked: one for each model that a store's waiting customers want, and a row of the commonest. */
export function createSpareCars(bookings: Booking[], cars: Car[], models: Model[], now: number) {
  // The key joins model and store, so three customers waiting for the same model at the same store
  // lead to one car.
  const wanted = new Map(
    bookings
      .filter(({ status }) => status === 10)
      .map(({ modelId, siteId }) => [`${modelId} ${siteId}`, { model: recordOf(models, modelId), siteId }]),
  )
  const row = Array.from({ length: 9 }, () => ({ model: models[0]!, siteId: 1 }))
  // Passing the existing cars keeps their plates from being drawn again and lets the ids continue:
  // after 46 cars, the first spare one is 1047.
  return buyCars([...wanted.values(), ...row], cars, createRandom('spare cars'), now)
}

function buyCars(places: { model: Model; siteId: number }[], owned: Car[], random: Random, now: number) {
  const plates = new Set(owned.map((car) => car.licenseNo))
  const code = (length: number, signs: string) =>
    Array.from({ length }, () => signs[random.between(0, signs.length - 1)]).join('')
  // Draws again until the plate is new. Electric cars get D and five digits, others a letter and
  // four digits, so the two forms differ in length and cannot collide.
  function plate(green: boolean): string {
    const text = `浙A${green ? `D${code(5, '0123456789')}` : `${code(1, letters)}${code(4, '0123456789')}`}`
    if (plates.has(text)) return plate(green)
    plates.add(text)
    return text
  }

  return places.map(({ model, siteId }, place): Car => {
    // Counts the owned cars too. The rental kind follows from the id built on it: index 1 gives
    // 1002, which is divisible by 3 and therefore long-term.
    const index = owned.length + place
    // Long rentals reach years back.
    const age = isLongTerm(1001 + index) ? random.between(1250, 1700) : random.between(150, 1600)
    const source = borrowed.includes(index) ? 2 : 1
    // Between 45 and 80 kilometres for each day of the car's age, so older cars have usually
    // driven further.
    const mileage = age * random.between(45, 80)
    const registered = dateText(now - age * day)
    // A spare car has an index of 46 or more, so carCount - index is 0 or less, finds no entry in
    // lastStatuses and falls back to 20. Only the indexes 0 to 7 get a vehicleIdList, with the ids
    // 8201 to 8208.
    return {
      id: 1001 + index,
      licenseNo: plate(model.electric),
      licenseNoColor: model.electric ? 2 : 1,
      vin: `L${code(2, letters)}${code(6, letters + '123456789')}${code(8, '0123456789')}`,
      modelId: model.id,
      tenantModelId: model.tenantModelId,
      siteId,
      source,
      operateStatus: lastStatuses[carCount - index] ?? 20,
      totalMileage: mileage,
      carColor: random.pick(colours),
      engineNum: code(8, letters + '0123456789'),
      brandModel: model.modelName.split(' ')[0],
      registerDate: registered,
      issuanceDate: registered,
      driveNatureOwner: source === 2 ? '杭州西溪汽车租赁有限公司' : '澜帆汽车租赁有限公司',
      driverUseNature: '租赁',
      length: 4700,
      width: 1800,
      height: 1480,
      ac: model.seats,
      grossMass: 1850,
      unladenMass: 1400,
      maintenanceTime: dateText(now - random.between(10, 170) * day),
      maintainKilometre: Math.max(0, mileage - random.between(800, 7000)),
      inspectionPlanTime: dateText(now - random.between(20, 350) * day),
      driveImgFrontFileId: fileIds.vehicleLicence,
      carHeadFileId: fileIds.carFront,
      inspectionFileId: index % 2 ? undefined : fileIds.vehicleLicence,
      vehicleIdList: index < 8 ? [8201 + index] : undefined,
      ...devices(index, mileage),
      contractCarPurchaseEditVo: contract(index, source, registered, model.dayPrice),
    }
  })
}

/**
 * Indexes, not ids. The last one is 45, for which lastStatuses gives 50: this is the borrowed car
 * that has gone back, and its contract fees are therefore not held open.
 */
const borrowed = [12, 27, carCount - 1]

/** The last cars of the first fleet are not for rent. */
const lastStatuses: Record<number, Car['operateStatus']> = { 1: 50, 2: 40, 3: 40, 4: 60, 5: 30, 6: 30 }

/** Two cars in three have an on-board box, every other one pays tolls by itself. */
function devices(index: number, mileage: number): Partial<Car> {
  // The remainders spread the states: index 5 has no box, 3 gets status 2, 9 gets status 3 and 4
  // gets 1. The oil value stays between 35 and 94; index 4 gives 35 + 8 = 43.
  return {
    ...(index % 3 === 2
      ? { tboxEquipmentStatus: -1 }
      : {
          tboxEquipmentStatus: index % 7 === 3 ? 2 : index % 19 === 9 ? 3 : 1,
          tboxCurrentMileage: mileage,
          tboxCurrentOil: 35 + ((index * 17) % 60),
          tboxVehicleFirm: index % 2 ? '车联科技' : '路畅智联',
        }),
    ...(index % 2
      ? { etcWorkStatus: -1 }
      : {
          etcWorkStatus: 1,
          etcEquipmentActivation: 1,
          etcEquipmentActivationName: '已激活',
          etcEquipmentNo: `3301${10240000 + index * 311}`,
          etcCardNo: `3301${20260000 + index * 173}`,
          etcEquipmentOnLineName: '在线',
          etcHardwareStatusName: '已连接',
        }),
  }
}

function contract(index: number, source: number, signed: string, dayPrice: number): CarContract {
  // Only source 1 with an index divisible by 3 pays by instalments. Otherwise this is 0, and
  // spreading 0 below adds no fields.
  const useInstallment = source === 1 && index % 3 === 0 ? 1 : 0
  // At a day price of 200 the amount is 120000. With instalments, 36000 is the initial amount and
  // 12000 the balance, which leaves 72000 for the 12 instalments.
  const contractAmount = source === 1 ? dayPrice * 600 : 18000
  return {
    id: 1501 + index,
    contractNo: `${source === 1 ? 'GC' : 'JD'}${signed.split('-').join('')}${10 + index}`,
    contractSignDate: signed,
    contractAmount,
    supplierId: source === 1 ? 8006 : 8101,
    supplierName: source === 1 ? '浙江元通汽车销售有限公司' : '杭州西溪汽车租赁有限公司',
    receiveAccount: '33050161640000001234',
    useInstallment,
    ...(useInstallment && {
      lnstalmentNum: 12,
      initialAmount: contractAmount * 0.3,
      balanceAmount: contractAmount * 0.1,
      lnstalmentFirstDate: signed,
      contractFileId: fileIds.purchaseContract,
    }),
  }
}
