import type { ChartConfiguration, ChartDataset, Plugin, ScriptableContext } from 'chart.js'
import { rpxToPx } from '@/platform/rpx'
import { chartFormatterTable } from './chart-formatter-table'
import { visibleCount, type ChartPlan, type ChartSeries } from './chart-plan'
import { niceAxisRange, niceAxisStep } from './nice-axis-range'

/** A plan as the user has it before them. */
export interface ChartView {
  plan: ChartPlan
  /** How many categories, whole or not, have been dragged out to the left. */
  start: number
  /** -1 for none. */
  touched: number
}

const axisText = '#86909C'
const gridLine = '#DCDEE8'
const areaColor = '#3072F6'
const ringColors = '#1890FF #91CB74 #FAC858 #EE6666 #73C0DE #3CA272 #FC8452 #9A60B4 #ea7ccc'.split(' ')
const ringWidth = 22
export const fontFamily = "-apple-system, 'PingFang SC', 'Noto Sans CJK SC', 'Microsoft YaHei', sans-serif"

/** 12 px, less on a narrow phone. */
const fontOf = (rpx: number) => ({ size: Math.min(12, Math.max(10, rpxToPx(rpx))) })

const total = (values: number[]) => values.reduce((sum, value) => sum + value, 0)

/** Over all categories, so that the axis stands still while they are dragged by. */
export function yAxisOf({ kind, categories, series }: ChartPlan) {
  const columns = categories.map((_, index) => series.map(({ data }) => data[index] ?? 0))
  const ends =
    kind === 'stack'
      ? columns.flatMap((parts) => [total(parts.filter((n) => n > 0)), total(parts.filter((n) => n < 0))])
      : columns.flat().filter((value) => value > 0)
  const range: [number, number] = [Math.min(0, ...ends), Math.max(0, ...ends)]
  const [min, max] = niceAxisRange(5, range)
  const step = niceAxisStep(5, range)
  // There is no half car.
  return { min, max, step: kind !== 'area' && Number.isInteger(max) ? Math.max(step, 1) : step }
}

/** Categories stand at whole numbers of a linear axis, which can be moved by less than one of them. */
function axes({ plan, start }: ChartView) {
  const { kind, categories, xFormat, unit = '' } = plan
  const { min, max, step } = yAxisOf(plan)
  const [from, to] = [start - 0.5, start + visibleCount(plan) - 0.5]
  const labels = categories.map((name) => (xFormat ? chartFormatterTable[xFormat](name) : name) ?? '')
  const slanted = kind !== 'meter'
  return {
    x: {
      type: 'linear',
      min: from,
      max: to,
      offset: false,
      stacked: kind === 'stack',
      grid: { display: false, offset: false, tickLength: 0 },
      border: { color: gridLine },
      ticks: {
        color: axisText,
        // Five names of four signs must fit side by side on the narrowest phone.
        font: fontOf(slanted ? 24 : 22),
        padding: slanted ? 4 : 10,
        autoSkip: false,
        minRotation: slanted ? 20 : 0,
        maxRotation: slanted ? 20 : 0,
        // A slanted label ends at its tick: half its width puts it under the column.
        labelOffset: slanted ? (labels[0]?.length ?? 0) * fontOf(24).size * 0.21 : 0,
        callback: (index) => labels[Number(index)],
      },
      afterBuildTicks(axis) {
        axis.ticks = labels.map((_, value) => ({ value })).filter(({ value }) => value > from && value < to)
      },
      // The plot keeps its size whichever labels are at its edges.
      afterFit: (axis) =>
        Object.assign(axis, { paddingLeft: 0, paddingRight: 0, height: kind === 'stack' ? 44 : 34 }),
    },
    y: {
      min,
      max,
      stacked: kind === 'stack',
      grid: { color: gridLine, drawTicks: false },
      border: { display: false, dash: [4, 4] },
      ticks: {
        color: axisText,
        font: fontOf(24),
        padding: 6,
        stepSize: step,
        autoSkip: false,
        callback: (value) => `${Number(Number(value).toFixed(10))}${unit}`,
      },
    },
  } satisfies NonNullable<ChartConfiguration<'bar'>['options']>['scales']
}

const pointsOf = ({ data }: ChartSeries) => data.map((y, x) => ({ x, y }))
/** What is dragged out of the plot is cut off there; a line at its very top is not. */
const clip = { left: 0, right: 0, top: 8, bottom: 8 }

function fading({ chart: { ctx, chartArea } }: ScriptableContext<'line'>) {
  if (!chartArea) return
  const gradient = ctx.createLinearGradient(0, chartArea.top, 0, chartArea.bottom)
  gradient.addColorStop(0, `${areaColor}66`)
  gradient.addColorStop(1, `${areaColor}00`)
  return gradient
}

function chartArea(view: ChartView): ChartConfiguration {
  const datasets = view.plan.series.map((series): ChartDataset<'line'> => ({
    data: pointsOf(series),
    clip,
    fill: 'origin',
    backgroundColor: fading,
    borderColor: areaColor,
    borderWidth: 1,
    // A single point makes no line.
    pointRadius: ({ dataIndex }) => (dataIndex === view.touched || series.data.length === 1 ? 4 : 0),
    pointBackgroundColor: '#fff',
    pointBorderWidth: 2,
  }))
  return {
    type: 'line',
    data: { datasets },
    options: { scales: axes(view), layout: { padding: { top: 4, right: 4 } } },
  }
}

function columns(view: ChartView, look: (index: number) => Partial<ChartDataset<'bar'>>, top: number) {
  const datasets = view.plan.series.map((series, index) => ({
    data: pointsOf(series),
    clip,
    backgroundColor: series.color,
    // Else a column of nothing shows as a coloured line.
    inflateAmount: 0,
    ...look(index),
  }))
  const options = { scales: axes(view), layout: { padding: { top, right: 2 } } }
  return { type: 'bar', data: { datasets }, options } as ChartConfiguration
}

const chartColumn = (view: ChartView) =>
  columns(view, (index) => ({ barThickness: 33, grouped: false, order: -index }), 38)

const chartStackColumn = (view: ChartView) => columns(view, () => ({ barThickness: 30 }), 30)

function chartRing({ plan: { categories, series } }: ChartView) {
  const radius = rpxToPx(180)
  const segments = {
    data: series[0]?.data.map((value) => value ?? 0) ?? [],
    backgroundColor: categories.map((_, index) => ringColors[index % ringColors.length]!),
    borderColor: '#FFFFFF',
    borderWidth: 1,
  }
  const datasets = [categories.length ? segments : { data: [1], backgroundColor: '#f2f3f5', borderWidth: 0 }]
  const options = { radius, cutout: `${100 * (1 - ringWidth / radius)}%` }
  return { type: 'doughnut', data: { datasets }, options } as ChartConfiguration
}

const kinds = { area: chartArea, meter: chartColumn, stack: chartStackColumn, ring: chartRing }

export function configOf(view: ChartView): ChartConfiguration {
  const { options, ...config } = kinds[view.plan.kind](view)
  // Fingers are heard by the component above the canvas.
  return { ...config, options: { ...options, maintainAspectRatio: false, animation: false, events: [] } }
}

/** The shade behind the touched column. */
export const touchShade = (view: ChartView): Plugin => ({
  id: 'touchShade',
  beforeDatasetsDraw({ ctx, chartArea: plot, scales: { x } }) {
    if (!x || view.plan.kind === 'area' || view.touched < 0) return
    const edge = (value: number) => Math.min(Math.max(x.getPixelForValue(value), plot.left), plot.right)
    const [left, right] = [edge(view.touched - 0.5), edge(view.touched + 0.5)]
    ctx.save()
    ctx.fillStyle = 'rgba(0, 0, 0, 0.08)'
    ctx.fillRect(left, plot.top, right - left, plot.height)
    ctx.restore()
  },
})

/** A meter's labels: the whole above its column, the share in the inner column, or on it where that is too low. */
export const meterLabels = (view: ChartView): Plugin => ({
  id: 'meterLabels',
  afterDatasetsDraw({ ctx, chartArea: plot, scales: { x, y } }) {
    const [whole, part] = view.plan.series
    if (view.plan.kind !== 'meter' || !whole || !part || !x || !y) return
    const line = 17
    const topOf = ({ data }: ChartSeries, index: number) => y.getPixelForValue(data[index] ?? 0)
    function write(series: ChartSeries, index: number, bottom: number, color: string) {
      const text =
        series.labelFormat && chartFormatterTable[series.labelFormat](series.data[index] ?? 0, index, series)
      ctx.fillStyle = color
      ctx.fillText(text ?? '', x!.getPixelForValue(index), bottom - line / 2)
    }
    ctx.save()
    ctx.beginPath()
    ctx.rect(plot.left, 0, plot.width, plot.bottom)
    ctx.clip()
    Object.assign(ctx, { font: `11px ${fontFamily}`, textAlign: 'center', textBaseline: 'middle' })
    view.plan.categories.forEach((_, index) => {
      const [outer, inner] = [topOf(whole, index), topOf(part, index)]
      const inside = plot.bottom - inner >= line
      const between = !inside && inner - outer >= line
      if (inside) write(part, index, inner + line, '#1D2129')
      else write(part, index, between ? inner : outer, between ? '#fff' : axisText)
      write(whole, index, inside || between ? outer : outer - line + 3, '#1D2129')
    })
    ctx.restore()
  },
})
