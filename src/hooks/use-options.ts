import { onScopeDispose, shallowRef } from 'vue'
import { askOptions, forgetOptions } from '@/utils/missing-options'

/**
 * For options that a component loads itself: `ask(steps)` runs the steps that fetch them. When one is refused, the
 * empty controls offer to run them again, for as long as the component lives.
 */
export function useOptions() {
  const key = Symbol()
  let alive = true
  onScopeDispose(() => {
    alive = false
    forgetOptions(key)
  })
  return async (steps: () => Promise<unknown>) => {
    if (alive) await askOptions(key, steps)
  }
}

/** The options that one call brings; nothing until they have come. */
export function useOptionRecord<Lists>(request: () => Promise<{ result: Lists }>) {
  const lists = shallowRef<Lists>()
  void useOptions()(async () => (lists.value = (await request()).result))
  return lists
}
