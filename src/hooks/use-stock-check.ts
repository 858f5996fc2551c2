import { shallowReactive } from 'vue'
import { carStockCheckCarStock, type StockCheck } from '@/api/car-stock'
import { useWhileOpen } from './use-while-open'

/**
 * Before a car is promised for a time: asks who else has it then, and lets the user decide. The page draws the
 * question with `<platoon-car-check-modal :check="stock" />`.
 *
 *     const stock = useStockCheck()
 *     if (await stock.confirm({ refId, carId, startTime, endTime, useType })) await send()
 */
export function useStockCheck() {
  const whileOpen = useWhileOpen()
  let newest = 0
  let resolveAnswer: ((agreed: boolean) => void) | undefined

  /**
   * True for a free car, for no car, and when the user takes it all the same; false after "取消". A check that fails,
   * or that a newer one has overtaken, rejects like a refusal. `required` asks also when the car is free.
   */
  async function confirm(params: StockCheck, { required = false } = {}): Promise<boolean> {
    if (!params.carId) return true
    const turn = ++newest
    state.checking = true
    const { result } = await whileOpen(carStockCheckCarStock(params)).finally(() => {
      if (turn === newest) state.checking = false
    })
    if (turn !== newest) throw { errMsg: 'asked again meanwhile' }
    const conflicts = result?.resultMsg ?? []
    if (!conflicts.length && !required) return true
    Object.assign(state, { conflicts, asking: true })
    return new Promise((resolve) => (resolveAnswer = resolve))
  }

  function answer(agreed: boolean) {
    state.asking = false
    resolveAnswer?.(agreed)
  }

  const state = shallowReactive({
    checking: false,
    asking: false,
    conflicts: [] as string[],
    confirm,
    answer,
  })
  return state
}

export type StockCheckState = ReturnType<typeof useStockCheck>
