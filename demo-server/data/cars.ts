import type { CarInfo } from '../../src/api/car'
import type { CarModel } from '../../src/api/car-model'
import { dateText, day } from '../core/clock'
import { isLongTerm } from './bookings'
import type { Random } from './random'

/** A car as it is kept: the names beside its codes are added when it is shown. */
export type Car = Omit<
  CarInfo,
  'id' | 'modelId' | 'siteId' | 'siteName' | 'modelName' | 'sourceName' | 'operateStatusName'
> & {
  id: number
  modelId: number
  siteId: number
  /** Where the car itself stands; whether it is on rent is told by its orders. */
  operateStatus: 20 | 30 | 40 | 50 | 60
}

export interface Model extends CarModel {
  id: number
  /** What a day costs, in 元. */
  dayPrice: number
  seats: number
}

type Row = [series: string, model: string, dayPrice: number, seats: number]

const models: Row[] = [
  ['朗逸', '大众朗逸 1.5L自动', 168, 5],
  ['轩逸', '日产轩逸 1.6L自动', 158, 5],
  ['卡罗拉', '丰田卡罗拉 1.8L双擎', 188, 5],
  ['秦PLUS', '比亚迪秦PLUS DM-i', 178, 5],
  ['帕萨特', '大众帕萨特 1.4T自动', 258, 5],
  ['雅阁', '本田雅阁 1.5T自动', 268, 5],
  ['汉', '比亚迪汉EV 605km', 388, 5],
  ['Model 3', '特斯拉Model 3 后驱版', 398, 5],
  ['Model Y', '特斯拉Model Y 长续航版', 468, 5],
  ['宝马3系', '宝马325Li 2.0T', 498, 5],
  ['哈弗H6', '哈弗H6 1.5T自动', 218, 5],
  ['GL8', '别克GL8 2.0T自动', 458, 7],
  ['传祺M8', '广汽传祺M8 2.0T自动', 428, 7],
  ['奔驰E级', '奔驰E300L 2.0T', 798, 5],
]

/** In the general library, but not among the company's own models. */
const others: Row[] = [
  ['理想L7', '理想L7 Pro', 598, 5],
  ['帝豪', '吉利帝豪 1.5L自动', 138, 5],
  ['凯美瑞', '丰田凯美瑞 2.0L自动', 278, 5],
  ['宏光MINIEV', '五菱宏光MINIEV', 88, 4],
]

export const createModels = () =>
  [...models, ...others].map(([seriesName, modelName, dayPrice, seats], index): Model => ({
    id: index + 1,
    tenantModelId: index < models.length ? 501 + index : undefined,
    modelName,
    seriesId: 301 + index,
    seriesName,
    dayPrice,
    seats,
  }))

const colours = ['白色', '黑色', '银色', '灰色', '蓝色', '红色']
const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ'
const electric = new Set([4, 7, 8, 9])

export const carCount = 46

export function createCars(random: Random, now: number) {
  const plates = new Set<string>()
  const code = (length: number, signs: string) =>
    Array.from({ length }, () => signs[random.between(0, signs.length - 1)]).join('')
  function plate(green: boolean): string {
    const text = `浙A${green ? `D${code(5, '0123456789')}` : `${code(1, letters)}${code(4, '0123456789')}`}`
    if (plates.has(text)) return plate(green)
    plates.add(text)
    return text
  }

  return Array.from({ length: carCount }, (_, index): Car => {
    const modelId = (index % models.length) + 1
    const green = electric.has(modelId)
    // Long rentals reach years back.
    const age = isLongTerm(1001 + index) ? random.between(1250, 1700) : random.between(150, 1600)
    const source = borrowed.includes(index) ? 2 : 1
    const mileage = age * random.between(45, 80)
    const registered = dateText(now - age * day)
    return {
      id: 1001 + index,
      licenseNo: plate(green),
      licenseNoColor: green ? 2 : 1,
      vin: `L${code(2, letters)}${code(6, letters + '123456789')}${code(8, '0123456789')}`,
      modelId,
      siteId: (index % 5) + 1,
      source,
      operateStatus: lastStatuses[carCount - index] ?? 20,
      totalMileage: mileage,
      carColor: random.pick(colours),
      engineNum: code(8, letters + '0123456789'),
      brandModel: models[modelId - 1]![1].split(' ')[0],
      registerDate: registered,
      issuanceDate: registered,
      driveNatureOwner: source === 2 ? '杭州西溪汽车租赁有限公司' : '澜帆汽车租赁有限公司',
      driverUseNature: '租赁',
      length: 4700,
      width: 1800,
      height: 1480,
      ac: models[modelId - 1]![3],
      grossMass: 1850,
      unladenMass: 1400,
      maintenanceTime: dateText(now - random.between(10, 170) * day),
      maintainKilometre: Math.max(0, mileage - random.between(800, 7000)),
      inspectionPlanTime: dateText(now - random.between(20, 350) * day),
    }
  })
}

const borrowed = [12, 27, carCount - 1]

/** The last cars of the register are not for rent. */
const lastStatuses: Record<number, Car['operateStatus']> = { 1: 50, 2: 40, 3: 40, 4: 60, 5: 30, 6: 30 }
