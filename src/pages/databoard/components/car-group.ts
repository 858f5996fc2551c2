import type { CarGroup } from '@/api/databoard'

/** The two parts of the switch above a count of cars. */
export const dimensions = [{ name: '车系维度统计' }, { name: '车型维度统计' }]

export const countsBy = (dimension: number, group?: CarGroup) =>
  (dimension === 0
    ? group?.carSeriesInfoDto?.map(({ seriesName, count }) => ({ name: seriesName, count }))
    : group?.carModelInfoDto?.map(({ modelName, count }) => ({ name: modelName, count }))) ?? []
