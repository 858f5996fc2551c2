/*
 * Builds the catalogue of car models from two short tables, the company's own models first and
 * then those found only in the general library.
 */
import type { CarModel } from '../../src/api/car-model'

export interface Model extends CarModel {
  id: number
  /** What a day costs, in 元. */
  dayPrice: number
  seats: number
  /** Runs on a charge, and wears a green plate. */
  electric: boolean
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

/**
 * Ids follow the position in the joined tables, so a row added in the middle renumbers those after
 * it. The first of `others` gets id 15 and no `tenantModelId`. `electric` is read from the brand
 * in the model's name, so another electric brand has to be added to the pattern.
 */
export const createModels = () =>
  [...models, ...others].map(([seriesName, modelName, dayPrice, seats], index): Model => ({
    id: index + 1,
    tenantModelId: index < models.length ? 501 + index : undefined,
    modelName,
    seriesId: 301 + index,
    seriesName,
    dayPrice,
    seats,
    electric: /比亚迪|特斯拉|理想|MINIEV/.test(modelName),
  }))
