import {
  ArcElement,
  BarController,
  BarElement,
  Chart,
  DoughnutController,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  type ChartArea,
} from 'chart.js'
import { configOf, fontFamily, meterLabels, touchShade, type ChartView } from './chart-kinds'

// Heavy: only ever imported lazily, when a chart is first drawn.
Chart.register(ArcElement, BarElement, LineElement, PointElement, LinearScale, Filler)
Chart.register(BarController, DoughnutController, LineController)
Chart.defaults.font.family = fontFamily

export type Drawing = ReturnType<typeof drawChart>

/** Draws the view, and again at each `redraw`. Places are px from the canvas's corner. */
export function drawChart(canvas: HTMLCanvasElement, view: ChartView, onLayout: (plot: ChartArea) => void) {
  const chart = new Chart(canvas, {
    ...configOf(view),
    plugins: [
      touchShade(view),
      meterLabels(view),
      { id: 'layout', afterLayout: ({ chartArea }) => onLayout({ ...chartArea }) },
    ],
  })
  const segments = () => chart.getDatasetMeta(0).data as ArcElement[]

  return {
    redraw() {
      const { data, options } = configOf(view)
      // A dataset that stays the same object keeps its elements.
      chart.data.datasets = data.datasets.map((set, index) =>
        Object.assign(chart.data.datasets[index] ?? {}, set),
      )
      chart.options = options!
      chart.update()
    },

    /** The category at a place, -1 for none. */
    indexAt(x: number, y: number) {
      const axis = chart.scales.x
      const index = axis
        ? Math.round(axis.getValueForPixel(x)!)
        : segments().findIndex((segment) => segment.inRange(x, y, true))
      return index >= 0 && index < view.plan.categories.length ? index : -1
    },

    /** What a category's tooltip points at; nothing once it has been dragged out of sight. */
    anchorOf(index: number) {
      const { scales, chartArea } = chart
      if (!scales.x || !scales.y) return segments()[index]?.getCenterPoint(true)
      const x = scales.x.getPixelForValue(index)
      if (x < chartArea.left || x > chartArea.right) return
      const height = view.plan.series.reduce((sum, { data }) => sum + (data[index] ?? 0), 0)
      return { x, y: scales.y.getPixelForValue(height) }
    },

    destroy: () => chart.destroy(),
  }
}
