import { computed, inject, provide, reactive, ref, shallowRef } from 'vue'
import { tenantCostTemplateSelectBySiteId } from '@/api/order-fee'
import type { OrderKindName } from '@/api/order-kinds'
import type { PriceQuote } from '@/api/order-price'
import type { Id } from '@/api/post'
import { useFormWork } from '@/hooks/use-form-work'
import { ignoreRefusal } from '@/hooks/use-submit'
import { showModal } from '@/platform/feedback'
import {
  itemsOf,
  newFeeBlock,
  type FeeForm,
  type FeeSection,
  type FeeSectionItem,
  type FeeSectionKey,
  type FeeTemplateGroups,
  type OrderFeeBlock,
} from './model/fee-form'
import {
  applyPriceQuote,
  applySurcharge,
  deriveRent,
  surchargeItem,
  withdrawQuote,
  type Surcharge,
} from './model/quote'
import { hasZeroAmount, serializeFeeForm } from './model/serialize'
import { buildFeeStatistics, sumOf } from './model/statistics'
import { expandFeeSections, feeAmountRules, groupFeeTemplate } from './model/template'
import { feeVariant } from './model/variants'

/**
 * The fees of a form. `<fee-pane>`, `<fee-statistic>` and `<return-deposit>` anywhere below the caller show them.
 *
 *     const fees = useFeeForm('short-order', ['addServiceFee', 'preferentialFee', 'otherFee'])
 *     await fees.loadTemplate(order.siteId)
 *     await sOrderGiveCar({ ...form, ...fees.payload() })
 */
export function useFeeForm(
  kind: OrderKindName,
  sections?: readonly FeeSectionKey[],
  options?: { workOrder?: boolean },
) {
  const variant = feeVariant(kind, options)
  const form = reactive<FeeForm>({ orderFee: [newFeeBlock(sections)] })
  const firstSections = () => form.orderFee[0]?.feeDetailList ?? []

  const wantedSite = ref<string>()
  const template = shallowRef<{ site: string; id?: Id; groups: FeeTemplateGroups }>()
  const ready = computed(() => !!template.value && template.value.site === wantedSite.value)
  const failed = ref(false)
  const quote = shallowRef<PriceQuote>()
  const rows = computed(() => buildFeeStatistics(form.orderFee))

  /** Builds the block's sections; before the template has come, that is left to `loadTemplate`. */
  function expand(block: OrderFeeBlock) {
    if (!template.value) return
    block.priceTemplateId = template.value.id
    expandFeeSections(variant, block, template.value.groups)
  }

  /** Tells whether the sections are now this store's. Asks the server only while they are not. */
  async function loadTemplate(siteId: Id) {
    const site = (wantedSite.value = String(siteId))
    failed.value = false
    if (ready.value) return true
    const query = { siteId, templateSort: variant.templateSort }
    const answer = await tenantCostTemplateSelectBySiteId(query).catch(ignoreRefusal)
    if (site !== wantedSite.value) return false
    failed.value = !answer && !ready.value
    if (answer && !ready.value) {
      template.value = {
        site,
        id: answer.result?.id,
        groups: groupFeeTemplate(answer.result?.tenantPriceFeeList),
      }
      form.orderFee.forEach(expand)
    }
    return ready.value
  }

  const total = computed(() => sumOf(rows.value))
  const work = useFormWork()
  /** For amounts that follow from an answer or an entry: the tap that brought them on books nothing unseen. */
  function fillIn(change: () => void) {
    const shown = total.value
    change()
    if (total.value !== shown) work.filled()
  }

  /** For the body of a form with one fee: `orderFee`, and the deposits if it has their section. */
  function payload() {
    const { orderFee, ...deposits } = serializeFeeForm(variant, form)
    return { orderFee: orderFee[0]!, ...deposits }
  }

  const fees = reactive({
    variant,
    /** The model of a `ve-form` that checks `rules`. */
    form,
    rules: computed(() => feeAmountRules(form.orderFee)),
    /** The sections are those of the store that was last asked for. */
    ready,
    /** They were asked for, and did not come. */
    failed,
    rows,
    total,
    /** Of the last quote; none when the model has no price. */
    priceModelId: computed(() => quote.value?.basePrice?.id),
    loadTemplate,
    expand,
    payload,
    fillIn,

    /** Another price is being asked for. It replaces what stands now; what is typed from now on stays. */
    expectQuote() {
      for (const item of itemsOf(firstSections())) item.typed = false
    },
    /** Since then the user has typed the rent. */
    rentTyped: computed(() =>
      itemsOf(firstSections()).some(({ itemName, typed }) => itemName === '车辆租金' && typed),
    ),
    /** The quote for a new order or a renewal. */
    applyQuote(given: PriceQuote) {
      if (quote.value) withdrawQuote(firstSections(), quote.value, given)
      applyPriceQuote(variant, firstSections(), template.value?.groups ?? {}, given)
      quote.value = given
    },
    /** For the quote of a return: gives what takes it once it has come. An amount that is typed meanwhile stays. */
    expectSurcharge(name: Surcharge) {
      const amount = () => surchargeItem(firstSections(), name)?.amount
      const before = amount()
      return (given?: PriceQuote | null) => {
        if (given && amount() === before) fillIn(() => applySurcharge(firstSections(), given, name))
      }
    },
    /** For the pane's `feeChange`: a typed daily price gives the rent, at the last quote's rate. */
    followDailyPrice(item: FeeSectionItem, section: FeeSection, rate = quote.value?.rate) {
      if (item.unitPrice) fillIn(() => deriveRent(section, rate))
    },
    /** Whether to go on: asks when an amount is 0. */
    async confirmZeroAmounts() {
      if (!hasZeroAmount(payload().orderFee)) return true
      return showModal({ title: '提示', content: '请注意，金额为0时不生成费项信息' })
    },
  })
  provide('feeForm', fees)
  return fees
}

export type Fees = ReturnType<typeof useFeeForm>

/** The fees of the form on which the component stands. */
export const useFees = () => inject<Fees>('feeForm')!
