/*
 * Mounts the chart components in a real browser and checks what depends on layout and touch: where
 * a tooltip lands, which way a drag moves things, and when the first drawing happens. The stacked
 * charts share one plan and one mounting helper, which hands back both the scrolled element and
 * the Chart.js instance, so a test can act on the first and read the axis from the second.
 */
import { Chart } from 'chart.js'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { h, nextTick } from 'vue'
import { drag } from '../../../testing/drag'
import { mount } from '../../../testing/mount'
import { letTapsThrough } from '../../../testing/taps'
import { topPage } from '@/platform/pages'
import AreaTrendChart from './area-trend-chart.vue'
import ChartCanvas from './chart-canvas.vue'
import type { ChartPlan } from './chart-plan'

/**
 * Twenty dates, 2024-03-10 to 2024-03-29, against the five that a stack shows at once, so there is
 * something to drag. Nine series make the tooltip tall enough to test its fit.
 */
const plan: ChartPlan = {
  kind: 'stack',
  categories: Array.from({ length: 20 }, (_, index) => `2024-03-${index + 10}`),
  series: [...'一二三四五六七八九'].map((name) => ({ name, color: 'teal', data: Array(20).fill(12345.67) })),
  tooltipFormat: 'tooltipFormatStrack',
}

/**
 * The 3000px wrapper gives the page room to scroll, and the wait is needed because the scroller
 * appears only once the chart is drawn.
 */
async function mountChart() {
  await mount({
    render: () => h('div', { style: 'height: 3000px; padding-top: 200px' }, h(ChartCanvas, { plan })),
  })
  const scroller = await vi.waitUntil(() => document.querySelector<HTMLElement>('.drawn .scroller'))
  return { scroller, chart: Chart.getChart(scroller.parentElement!.querySelector('canvas')!)! }
}

test('a tooltip stays within its chart, at either edge', async () => {
  const { scroller } = await mountChart()
  await letTapsThrough()
  const room = scroller.parentElement!.getBoundingClientRect()
  // Five dates are in sight at first, so a tap 4px from the right edge meets the fifth,
  // 2024-03-14.
  for (const [x, date] of [
    [4, '2024-03-10'],
    [scroller.clientWidth - 4, '2024-03-14'],
  ] as const) {
    await page.elementLocator(scroller).click({ position: { x, y: 50 } })
    await expect.element(page.getByRole('tooltip')).toHaveTextContent(new RegExp(`^${date}\\s*一：12345.67`))
    const { left, right, top, bottom } = page.getByRole('tooltip').element().getBoundingClientRect()
    // The smallest of the four margins decides; a tooltip may overlap an edge by less than one
    // pixel, which leaves room for rounding.
    expect(
      Math.min(left - room.left, room.right - right, top - room.top, room.bottom - bottom),
    ).toBeGreaterThan(-1)
  }
})

test('a finger on a chart moves the dates sideways and the page up; the chart ends with its page', async () => {
  const { scroller, chart } = await mountChart()
  await drag(scroller, { y: -120 })
  await expect.poll(() => topPage()!.scroller!.scrollTop).toBeGreaterThan(50)
  // Half a category before index 0 is where the axis starts, so the vertical drag has not moved
  // the dates.
  expect(chart.scales.x!.min).toBe(-0.5)
  expect(page.getByRole('tooltip').query()).toBeNull()

  const second = await mountChart()
  // Chart.js lists its living charts here, so a single entry proves that the first page's chart
  // was destroyed.
  await expect.poll(() => Object.values(Chart.instances)).toHaveLength(1)
  await drag(second.scroller, { x: -140 })
  await expect.poll(() => second.chart.scales.x!.min).toBeGreaterThan(1)
  expect(topPage()!.scroller!.scrollTop).toBe(0)
})

test('an area chart is first drawn a second after its points, and only while its page is in front', async () => {
  const { props } = await mount(AreaTrendChart, { canvasId: 'carHire', carLineTooltip: { name: '出租率' } })
  // Time is faked only after the mount, and only for these two functions.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const front = topPage()!.route.path
  for (const [pagePath, waited, drawn] of [
    ['pages/index/index', 1000, false],
    [front, 999, false],
    [front, 1000, true],
  ] as const) {
    // Each pass gives the same mounted chart a new array, so the passes at 999 and 1000 ms test
    // the wait after fresh points.
    Object.assign(props, { pagePath, amount: [{ date: '2024-03-05', data: 45.5 }] })
    await nextTick()
    await vi.advanceTimersByTimeAsync(waited)
    expect(!!document.querySelector('.area-trend-chart canvas')).toBe(drawn)
  }
})
