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
  let question: { resolve(agreed: boolean): void; reject(failure: object): void } | undefined

  /**
   * True for a free car, for no car, and when the user takes it all the same; false after "取消". A check that fails,
   * or that a newer one has overtaken, rejects like a refusal. `required` asks also when the car is free.
   */
  async function confirm(params: StockCheck, { required = false } = {}): Promise<boolean> {
    if (!params.carId) return true
    const turn = ++newest
    const overtaken = { errMsg: 'asked again meanwhile' }
    question?.reject(overtaken)
    Object.assign(state, { checking: true, asking: false })
    const { result } = await whileOpen(carStockCheckCarStock(params)).finally(() => {
      if (turn === newest) state.checking = false
    })
    if (turn !== newest) throw overtaken
    const conflicts = result?.resultMsg ?? []
    if (!conflicts.length && !required) return true
    Object.assign(state, { conflicts, asking: true })
    return new Promise((resolve, reject) => (question = { resolve, reject }))
  }

  function answer(agreed: boolean) {
    state.asking = false
    question?.resolve(agreed)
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
