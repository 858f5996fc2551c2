import { ref, shallowRef } from 'vue'
import type { CarRow } from '@/api/car-register'
import { useWhileOpen } from '@/hooks/use-while-open'
import { onEvent } from '@/platform/events'
import { topPage, usePage } from '@/platform/pages'

/** A dialog that the list has once, and that each card may ask for. */
export function useCardDialog(event: 'repliceVisibleFn' | 'disposeVisibleFn', onOpen?: () => void) {
  const page = usePage()
  const visible = ref(false)
  const car = shallowRef<CarRow>()

  onEvent(event, (asking) => {
    if (topPage() !== page) return
    car.value = asking
    onOpen?.()
    visible.value = true
  })

  /** After an answer: by then the dialog may be open for another car. */
  function closeFor(done: CarRow) {
    if (car.value === done) visible.value = false
  }

  return { visible, car, closeFor, whileOpen: useWhileOpen(visible) }
}
