/*
 * Mounts one component that holds two choosers, opens a grid from each, then lets the grids answer
 * in reverse order. Each answer must reach the callback of the chooser whose grid gave it.
 */
import { defineComponent } from 'vue'
import { expect, test, vi } from 'vitest'
import { signIn } from '../../../../testing/demo'
import { mount } from '../../../../testing/mount'
import type { StockCar } from '@/api/car-stock'
import { setAppShown } from '@/platform/page-stack'
import { topPage } from '@/platform/pages'
import { tellFrom } from '@/utils/page-exit'
import { useCarChooser } from './use-car-chooser'

test('a form takes the car from the grid that it opened, whatever was shown meanwhile, and from no other', async () => {
  const [onChosen, onOtherChosen] = [vi.fn(), vi.fn()]
  const choosers: ReturnType<typeof useCarChooser>[] = []
  await signIn()
  await mount(
    defineComponent(() => {
      choosers.push(useCarChooser(onChosen), useCarChooser(onOtherChosen))
      return () => null
    }),
  )
  const grids = []
  for (const openChooser of choosers) {
    const opening = openChooser('short-order', {})
    // The opening is not awaited yet, so the app is hidden and shown again while the page is still
    // on its way.
    setAppShown(false)
    setAppShown(true)
    await opening
    // Read before the next round, when another grid lies on top.
    grids.push(topPage()!)
  }
  tellFrom(grids[1]!, 'carStock:selectCarOk', 8, {} as StockCar, {})
  expect(onChosen).not.toHaveBeenCalled()
  tellFrom(grids[0]!, 'carStock:selectCarOk', 7, {} as StockCar, {})
  expect(onChosen.mock.calls).toEqual([[7, {}, {}]])
  expect(onOtherChosen.mock.calls).toEqual([[8, {}, {}]])
})
