import { defineComponent } from 'vue'
import { expect, test, vi } from 'vitest'
import { signIn } from '../../../../testing/demo'
import { mount } from '../../../../testing/mount'
import type { StockCar } from '@/api/car-stock'
import { emitEvent } from '@/platform/events'
import { setAppShown } from '@/platform/page-stack'
import { useCarChooser } from './use-car-chooser'

test('a chosen car counts even if the form was shown again while the grid was still opening', async () => {
  const onChosen = vi.fn()
  let openChooser!: ReturnType<typeof useCarChooser>
  await signIn()
  await mount(
    defineComponent(() => {
      openChooser = useCarChooser(onChosen)
      return () => null
    }),
  )
  const opening = openChooser('short-order', {})
  setAppShown(false)
  setAppShown(true)
  await opening
  emitEvent('carStock:selectCarOk', 7, {} as StockCar, {})
  expect(onChosen).toHaveBeenCalledOnce()
})
