import type { PriceQuery, PriceQuote } from '../../src/api/order-price'
import { daysBetween, monthsBetween, readTime, startedHours, timeText } from '../core/clock'
import { sameId } from '../core/records'
import type { Model } from '../data/models'
import type { Order } from '../data/orders'
import { charges, linesOf, net, paid, type OrderFee } from './books'
import { cents, sum } from './money'

type Kind = Order['kind']

/** In 元 and kilometres; a unit is a day of a short-term, and a month of a long-term rental. */
const tariffs = {
  1: {
    poundage: 20,
    insurance: 40,
    carDeposit: 2000,
    illegalDeposit: 1500,
    freeDistance: 300,
    kilometre: 1.5,
  },
  2: {
    poundage: 100,
    insurance: 300,
    carDeposit: 5000,
    illegalDeposit: 2000,
    freeDistance: 5000,
    kilometre: 1,
  },
}

export const unitPrice = (kind: Kind, { dayPrice }: Model) =>
  kind === 1 ? dayPrice : Math.round(dayPrice * 1.65) * 10

/** A rental's length as text, and as the units that are paid (`rate`): up to four odd hours are half a day. */
export function leaseLength(kind: Kind, startTime: string, endTime: string) {
  if (kind === 2) {
    const { months, days, text } = monthsBetween(startTime, endTime)
    return { rate: cents(months + days / 30), months, text }
  }
  const hours = startedHours(startTime, endTime)
  const odd = hours % 24
  const rate = Math.max(1, Math.floor(hours / 24) + (odd > 4 ? 1 : odd ? 0.5 : 0))
  return { rate, months: 0, text: daysBetween(startTime, endTime) }
}

/** A long rental that ends at 23:59:59 goes on with the next day. */
export const startAfter = (kind: Kind, end: string) =>
  kind === 2 && end.endsWith('23:59:59') ? timeText(readTime(end) + 1000) : end

/** The other way round: when the period before a renewal ended. */
export const endBefore = (kind: Kind, start: string) =>
  kind === 2 && start.endsWith('00:00:00') ? timeText(readTime(start) - 1000) : start

export const renewalLength = (kind: Kind, oldEnd: string, newEnd: string) =>
  leaseLength(kind, startAfter(kind, oldEnd), newEnd)

/** The time that a rent or a renewal pays for. */
export function lengthPaidBy({ reletId }: OrderFee, { kind, startTime, endTime, relets }: Order) {
  const relet = relets.find(({ id }) => id === reletId)
  if (relet) return renewalLength(kind, relet.startTime, relet.endTime)
  return leaseLength(kind, startTime, relets[relets.length - 1]?.startTime ?? endTime)
}

/** Without a model there is no price. */
export function rentQuote(kind: Kind, model: Model | undefined, rate: number): PriceQuote {
  if (!model) return { rate, otherPrice: [] }
  const { poundage, insurance, carDeposit, illegalDeposit } = tariffs[kind]
  const price = unitPrice(kind, model)
  return {
    rate,
    basePrice: {
      id: model.id,
      avgPrice: price,
      price,
      poundageAmount: poundage,
      insuranceAmount: insurance,
      carDeposit,
      illegalDeposit,
    },
    otherPrice: [
      { itemName: '车辆租金', amount: cents(price * rate) },
      { itemName: '基础保险', amount: cents(insurance * rate) },
    ],
  }
}

type Places = Pick<PriceQuery, 'siteId' | 'returnSiteId' | 'sendServiceFlag' | 'returnServiceFlag'>

/** What follows from where the car is handed over. */
export const placeCharges = ({ siteId, returnSiteId, sendServiceFlag, returnServiceFlag }: Places) =>
  [
    { itemName: '送车上门费', amount: Number(sendServiceFlag) ? 30 : 0 },
    { itemName: '上门取车费', amount: Number(returnServiceFlag) ? 30 : 0 },
    { itemName: '异店还车费', amount: returnSiteId && !sameId(siteId, returnSiteId) ? 100 : 0 },
  ].filter(({ amount }) => amount)

/** Each hour late costs an eighth of a day, but no day more than a day. */
export function returnCharges(order: Order, model: Model | undefined, time: string, mileage?: number) {
  const hours = startedHours(order.endTime, time)
  const days = Math.floor(hours / 24) + Math.min(1, (hours % 24) / 8)
  const { freeDistance, kilometre } = tariffs[order.kind]
  const driven = sum(order.carUses, ({ startCarMileage, endCarMileage }) => {
    const end = endCarMileage ?? mileage
    return end && startCarMileage != null ? end - startCarMileage : 0
  })
  const free = freeDistance * (leaseLength(order.kind, order.startTime, order.endTime).rate || 1)
  return [
    { itemName: '超时费', amount: cents(days * (model?.dayPrice ?? 200)) },
    { itemName: '超里程费', amount: cents(Math.max(0, driven - free) * kilometre) },
  ]
}

/** Whoever cancels gets back what they have paid, and pays a tenth of the rent. */
export function cancellationQuote(fees: OrderFee[]) {
  const rent = linesOf(fees).filter((line) => line.itemName === '车辆租金')
  return {
    refundAmount: Math.max(0, net(linesOf(charges(fees)), paid)),
    breachAmount: Math.round(net(rent) / 10),
  }
}
