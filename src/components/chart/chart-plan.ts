import type { LabelLists } from './chart-formatter-table'

export interface ChartSeries extends LabelLists {
  name: string
  /** One for each category; null where the series has no value. */
  data: (number | null)[]
  color?: string
  labelFormat?: 'carTotalFormatter' | 'outboundTotalFormatter'
}

/** What a panel wants drawn. Formatters are named as in `chartFormatterTable`. */
export interface ChartPlan {
  /** A meter's second series stands inside its first. A ring has one series, and a segment for each category. */
  kind: 'area' | 'meter' | 'stack' | 'ring'
  categories: string[]
  series: ChartSeries[]
  xFormat?: 'yAxisFormat2MMDD' | 'storeXaxis'
  /** Behind the y labels. */
  unit?: string
  /** Without one there is no tooltip. */
  tooltipFormat?: 'storepietooltip' | 'carUseRateFormatter' | 'tooltipFormatStrack' | 'tooltipFormatorderNum'
}

/** How many categories are in sight at once; the others are reached by dragging. */
export function visibleCount({ kind, categories }: ChartPlan) {
  const most = { area: 7, meter: 5, stack: 5, ring: Infinity }[kind]
  return Math.max(1, Math.min(most, categories.length))
}
