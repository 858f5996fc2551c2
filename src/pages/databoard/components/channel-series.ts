import type { ChannelPoint } from '@/api/databoard'

const colors = {
  携程: '#00B2FF',
  哈啰: '#81E2FF',
  飞猪: '#FFE180',
  悟空: '#F68B8B',
  铁行: '#56E2A8',
  滴滴: '#546570',
  飞租: '#76C204',
  其他: '#B5C4C8',
  自营: '#3072F6',
}

/** The dates, and a series for each of the nine channels; points of any other are left out. */
export function channelSeries(points: ChannelPoint[]) {
  const categories = [...new Set(points.map(({ date }) => date))]
  const series = Object.entries(colors).map(([name, color]) => {
    // The server has another word for the company's own channel.
    const own = points.filter(({ channelName }) => channelName === (name === '自营' ? '自有' : name))
    return { name, color, data: categories.map((day) => own.find(({ date }) => date === day)?.data ?? null) }
  })
  return { categories, series }
}
