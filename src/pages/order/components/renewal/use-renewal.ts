import { computed, reactive, ref, shallowRef } from 'vue'
import { czsOrderInfoOrderFeeList, sOrderFeesSoFar } from '@/api/order-fee'
import { orderKinds, type OrderKindName } from '@/api/order-kinds'
import { czsOrderInfoCalcPrice, sOrderCalcPrice } from '@/api/order-price'
import type { OriginFeeSummary } from '@/components/fee/model/statistics'
import { originFeeSummary, rentSections } from '@/components/fee/model/stored-fee'
import { useFeeForm } from '@/components/fee/use-fee-form'
import { useLatest } from '@/hooks/use-latest'
import { useRecord } from '@/hooks/use-record'
import { ignoreRefusal } from '@/hooks/use-submit'
import { usePage } from '@/platform/pages'
import { timeText } from '@/utils/time-text'
import { readDate } from '@/vehicle-ui/components/date-picker/date-wheels'
import { startOfDay, useRenewalLength } from './renewal-length'

const kinds = {
  'short-order': { calcPrice: sOrderCalcPrice, feesSoFar: sOrderFeesSoFar, startAfter: (end: string) => end },
  'long-order': {
    calcPrice: czsOrderInfoCalcPrice,
    feesSoFar: czsOrderInfoOrderFeeList,
    startAfter: (end: string) => startOfDay(end, 1),
  },
}

/** The renewal of the order in the page's address: its new end, and the length and the fees that follow from that. */
export function useRenewal(kind: OrderKindName) {
  const { id = '' } = usePage().query
  const { calls, fields } = orderKinds[kind]
  const { calcPrice, feesSoFar, startAfter } = kinds[kind]

  const form = reactive<{ id: string; endTime: string; remark?: string }>({ id, endTime: '' })
  const fees = useFeeForm(kind, rentSections)
  const { length, count } = useRenewalLength(kind)

  const detail = useRecord(() => calls.detail({ id }), {
    onLoad() {
      if (oldEnd.value) form.endTime ||= timeText(readDate(oldEnd.value).add(1, 'day'))
      return recalculate()
    },
  })
  const order = computed(() => detail.record?.orderInfo)
  const oldEnd = computed(() => order.value?.[fields.end])

  const latestQuote = useLatest()
  async function quote() {
    const { siteId, originalModelId } = order.value!
    if (!(await fees.loadTemplate(siteId))) return false
    const query = { id, siteId, modelId: originalModelId ?? undefined, endTime: form.endTime, type: 3 }
    const answer = await latestQuote(calcPrice(query)).catch(ignoreRefusal)
    if (answer?.result) fees.applyQuote(answer.result)
    return !!answer
  }

  const calculating = ref(false)
  /** What is known of this end. */
  let [end, counted, quoted] = ['', false, false]
  const countLength = async () =>
    !oldEnd.value || count(startAfter(oldEnd.value), form.endTime, order.value?.siteId)
  const latestRound = useLatest()
  async function askForMissing() {
    if (!order.value || !form.endTime) return
    calculating.value = true
    const results = await latestRound(
      Promise.all([counted || countLength(), quoted || fees.rentTyped || quote()]),
    )
    if (!results) return
    calculating.value = false
    ;[counted, quoted] = results
  }

  /** An end that is confirmed again only asks for what is missing. */
  function recalculate() {
    if (end !== form.endTime) {
      ;[end, counted, quoted] = [form.endTime, false, false]
      fees.expectQuote()
    }
    return askForMissing()
  }

  /** A long-term renewal is sent with its length, and paid by it: what failed to come is asked for once more. */
  const knowsLength = async () => kind === 'short-order' || counted || (counted = await countLength())

  const originFees = shallowRef<OriginFeeSummary>({ sum: 0, feeList: [] })
  /** Also asks again for what failed to come. Whoever has typed a rent by then needs no price. */
  async function enterFees() {
    if (!calculating.value) void askForMissing()
    const { result } = await feesSoFar({ id })
    originFees.value = originFeeSummary(fees.variant, result?.orderFeeList) ?? originFees.value
  }

  /** Without the template no rent is required, and a price that is on its way has not been seen. */
  const priced = computed(() => fees.ready && !calculating.value)

  return reactive({
    kind,
    form,
    fees,
    length,
    detail,
    order,
    oldEnd,
    originFees,
    priced,
    recalculate,
    enterFees,
    knowsLength,
  })
}

export type RenewalState = ReturnType<typeof useRenewal>
