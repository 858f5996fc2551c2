import type { ProjectLine, ProjectParam } from '@/api/service-record'
import { sumMoney } from '@/utils'
import { decimalMath } from '@/utils/decimal-math'
import { sameValue } from '@/vehicle-ui/same-value'

/** The project lines of maintenance and of repairs differ in their fields' names. */
export const maintenanceLines = {
  type: 1,
  picker: '/pages/asset/car-maintenance/components/projectList',
  id: 'maintenanceProjectId',
  name: 'maintenanceName',
  brand: 'brandName',
  total: 'materialPrice',
} as const

export const repairLines = {
  type: 0,
  picker: '/pages/asset/car-repair/components/projectList',
  id: 'repairItemId',
  name: 'repairItem',
  brand: 'maker',
  total: 'price',
} as const

export type LineKind = typeof maintenanceLines | typeof repairLines

export const emptyLine = (kind: LineKind, { id, name }: ProjectParam): ProjectLine => ({
  [kind.id]: id,
  [kind.name]: name,
  [kind.brand]: '',
  materialPrice: '',
  num: '',
  partPrice: '',
  remark: '',
})

/** The picked projects in their order; those that were there before keep what was entered. */
export const mergeLines = (kind: LineKind, picked: ProjectLine[], before: ProjectLine[]) =>
  picked.map((line) => before.find((old) => sameValue(old[kind.id], line[kind.id])) ?? line)

export const lineTotal = ({ partPrice, num }: ProjectLine) => decimalMath.mul(partPrice, num)

export const sumOfLines = (kind: LineKind, lines: ProjectLine[]) =>
  sumMoney(lines.map((line) => line[kind.total]))
