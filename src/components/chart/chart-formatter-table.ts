/** The touched value of a series, or the touched segment of a ring. */
interface Entry {
  name: string
  data: number
}

/** What the labels of a store's column read besides their own value. */
export interface LabelLists {
  outboundCounts?: number[]
  totalCounts?: number[]
}

/** Whole percent, halves upward. */
export const percentOf = (part: number, whole: number) => `${whole ? Math.round((part * 100) / whole) : 0}%`

/** The texts on a chart, by the names that its plan uses. A tooltip's text begins with a mark: see `tooltipLines`. */
export const chartFormatterTable = {
  yAxisFormat2MMDD: (label?: string) => (label?.length === 10 ? label.slice(5) : label),
  storeXaxis: (label?: string) => (label && label.length > 4 ? `${label.slice(0, 4)}...` : label),

  carTotalFormatter: (total: number, index: number, series?: LabelLists) =>
    series && `${series.outboundCounts?.[index] ?? 0}/${total}`,
  outboundTotalFormatter: (outbound: number, index: number, series?: LabelLists) =>
    series && percentOf(outbound, series.totalCounts?.[index] ?? 0),

  storepietooltip: ({ name, data }: Entry) => `自定义1/${name}/${data / 10}辆`,
  carUseRateFormatter: ({ name, data }: Entry, category: string) =>
    `自定义1/日期: ${category}/${name}: ${data}${name === '预计收益' ? '元' : '%'}`,
  tooltipFormatStrack: ({ name, data }: Entry) => `自定义标题1${name}：${data}`,
  tooltipFormatorderNum: ({ name, data }: Entry) => `自定义标题2${name}：${data}`,
}

/** The mark says how the text is laid out and is not shown: "自定义1" has a line for each part, "自定义标题" is one line. */
export const tooltipLines = (text: string) =>
  text.startsWith('自定义1/') ? text.split('/').slice(1) : [text.replace(/^自定义标题\d/, '')]
