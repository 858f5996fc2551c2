import { computed, reactive, ref } from 'vue'
import type { Lease } from '@/api/order-form'
import { orderKinds, type OrderKindName } from '@/api/order-kinds'
import { czsOrderInfoCalcPrice, sOrderCalcPrice, type PriceQuery, type PriceQuote } from '@/api/order-price'
import type { Fees } from '@/components/fee/use-fee-form'

const calcPrice = { 'short-order': sOrderCalcPrice, 'long-order': czsOrderInfoCalcPrice }

/** Prices a new order. Only other terms ask for a new quote: it is written over amounts that may have been typed. */
export function useOrderQuote(kind: OrderKindName, form: Lease, fees: Fees) {
  const { start, end } = orderKinds[kind].fields
  const query = (): PriceQuery => ({
    modelId: form.originalModelId ?? undefined,
    siteId: form.siteId,
    returnSiteId: form.returnSiteId,
    startTime: form[start],
    endTime: form[end],
    sendServiceFlag: form.sendServiceFlag ? 1 : 0,
    longitude: form.longitude ?? undefined,
    latitude: form.latitude ?? undefined,
    returnServiceFlag: form.returnServiceFlag ? 1 : 0,
    returnLongitude: form.returnLongitude ?? undefined,
    returnLatitude: form.returnLatitude ?? undefined,
    type: 1,
  })
  /** As a text, in which a number and its text are the same. */
  const terms = computed(() => Object.values(query()).join('|'))
  const pricedTerms = ref<string>()
  let waiting: { terms: string; quote: PriceQuote } | undefined

  /** Tells whether there is a quote for the present terms. */
  async function ask(): Promise<boolean> {
    const asked = terms.value
    waiting = undefined
    if (asked === pricedTerms.value) return true
    fees.expectQuote()
    const { result } = await calcPrice[kind](query())
    if (asked !== terms.value) return ask()
    if (result) waiting = { terms: asked, quote: result }
    return !!result
  }

  /** Builds the fee form from the store's template and writes the new quote into it. */
  async function apply() {
    if (!(await fees.loadTemplate(form.siteId!)) || waiting?.terms !== terms.value) return
    fees.applyQuote(waiting.quote)
    pricedTerms.value = waiting.terms
    waiting = undefined
  }

  /** The fees are this store's, at the prices of these terms. */
  const applied = computed(() => fees.ready && pricedTerms.value === terms.value)
  return reactive({ terms, applied, ask, apply })
}
