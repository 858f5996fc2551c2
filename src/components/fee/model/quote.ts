import type { PriceQuote } from '@/api/order-price'
import { hasValue, setFields } from '@/utils'
import { decimalMath } from '@/utils/decimal-math'
import { findItem, itemsOf, readPrice, type FeeSection, type FeeTemplateGroups } from './fee-form'
import type { FeeVariant } from './variants'

const itemsOfKind = (sections: FeeSection[], kind: FeeSection['type']) =>
  itemsOf(sections.filter(({ type }) => type === kind))

const otherPriceOf = (quote: PriceQuote, name: string) =>
  quote.otherPrice?.find(({ itemName }) => itemName === name)

/** Added services cost what the template says: once, or for each day or month. */
export function applyAddOnPrices(sections: FeeSection[], groups: FeeTemplateGroups, rate?: number | null) {
  for (const item of itemsOfKind(sections, 'addServiceFee')) {
    const offer = groups[1]?.find(({ itemName }) => itemName === item.itemName)
    if (!offer || offer.isSystem || item.typed) continue
    if (offer.feeUnit === 1) item.amount = decimalMath.mul(rate, offer.feeAmount)
    else item.amount = offer.feeUnit === 0 ? offer.feeAmount : ''
  }
}

/** What a quote has put on the form, such as a delivery to the door, is not owed once a `next` one leaves it out. */
export function withdrawQuote(sections: FeeSection[], quote: PriceQuote, next: PriceQuote) {
  for (const { type, childrenList = [] } of sections.filter(({ type }) => type !== 'basicFee'))
    for (const item of childrenList) {
      if (!otherPriceOf(quote, item.itemName) || otherPriceOf(next, item.itemName)) continue
      item.amount = ''
      if (type === 'addServiceFee') item.statics = false
    }
}

/**
 * Writes the quote for a new order or a renewal over the items that it prices; the others keep their amounts, and so
 * does what was typed while it was on its way.
 */
export function applyPriceQuote(
  variant: FeeVariant,
  sections: FeeSection[],
  groups: FeeTemplateGroups,
  quote: PriceQuote,
) {
  applyAddOnPrices(sections, groups, quote.rate)
  for (const item of itemsOf(sections)) {
    const name = item.itemName
    const field = variant.basePrices[name]
    const base = field && quote.basePrice?.[field]
    const other = otherPriceOf(quote, name)
    if (other) item.statics = true
    if (item.typed) continue
    item.amount = readPrice(other?.amount) ?? readPrice(base) ?? item.amount
    if (variant.emptyWhenFree.includes(name) && !item.amount) item.amount = ''
    if (!quote.basePrice) item.amount = variant.withoutBasePrice[name] ?? item.amount
  }
  for (const section of sections)
    if (findItem(section, '日租价')?.typed && !findItem(section, '车辆租金')?.typed)
      deriveRent(section, quote.rate)
}

export type Surcharge = '超时费' | '超里程费'

export const surchargeItem = (sections: FeeSection[], name: Surcharge) =>
  itemsOfKind(sections, 'extraFee').find(({ itemName }) => itemName === name)

/** The quote for a return fills only the item that it was asked for: the other may have been typed by hand. */
export function applySurcharge(sections: FeeSection[], quote: PriceQuote, name: Surcharge) {
  const price = otherPriceOf(quote, name)
  const item = surchargeItem(sections, name)
  if (price && item) item.amount = price.amount
}

/** The rent follows a daily price that the user typed. */
export function deriveRent(section: FeeSection, rate?: number | null) {
  const price = findItem(section, '日租价')?.amount
  const rent = findItem(section, '车辆租金')
  if (rent && hasValue(price) && hasValue(rate))
    setFields(rent, { amount: decimalMath.mul(price, rate), typed: false })
}
