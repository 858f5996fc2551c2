/*
 * Defines the quick labels of orders in one place, for the tags on a card, the filter of a list
 * and the counts of the statistics. Each label is a predicate over an order and the shared
 * `OrderFacts`: `tagsOf` collects the names of those that hold, and `wearsOneOf` tells whether one
 * of the named ones does. As these uses run the same predicates, a label's count and its list
 * agree for the same facts. Times are compared as texts, so they must share a format that sorts by
 * time.
 */
import { isOrderState, orderStates } from '../../src/config/order-codes'
import { nameIn } from '../data/dictionaries'
import { channels } from '../data/names'
import type { Order } from '../data/orders'
import { canBeSettled, isDepositRefund, isDue, isOpen } from '../fees/books'
import { refundDeadline } from '../fees/deposits'
import type { OrderFacts } from './facts'
import { isUnderWay } from './occupancy'

interface Label {
  name: string
  /** The key of its number in the statistics. */
  count: string
  wears: (order: Order, facts: OrderFacts) => boolean
  /** Only to search by: no tag on the order's card. */
  silent?: true
}

const active = (order: Order) => order.orderStatus !== orderStates.cancelled
const waits = ({ orderStatus }: Order) =>
  orderStatus === orderStates.awaitsCar || orderStatus === orderStates.awaitsDelivery
/** Hours that a hand-over may take before it is late: a customer at the counter rents from this minute on. */
const grace = 0.5
/**
 * The first ten characters of `day` are its date, so a `now` at any hour stands for the whole day.
 */
const onDay = (text: string, day: string) => text.startsWith(day.slice(0, 10))

/**
 * Takes the contract type first and the order later, so that the result fits `wears`. Contract
 * status 3 is the one that counts as signed.
 */
const signed = (contractType: number) => (order: Order, facts: OrderFacts) =>
  facts
    .contracts(order)
    .some((contract) => contract.contractType === contractType && contract.contractStatus === 3)
/**
 * A single contract has to match both the pay type and one of the statuses; two contracts that
 * match one condition each aren't enough.
 */
const contract = (payType: number, statuses: number[]) => (order: Order, facts: OrderFacts) =>
  facts.contracts(order).some((item) => item.payType === payType && statuses.includes(item.contractStatus))
const mark = (name: string, count: string): Label => ({
  name,
  count,
  wears: (order) => order.marks.includes(name),
})
/** What the company still has to pay back: 14 the rental deposit, 15 the violation deposit. */
const openRefund = (feeNameId: number) => (order: Order, facts: OrderFacts) =>
  facts.fees(order).find((fee) => fee.feeNameId === feeNameId && isOpen(fee))

/**
 * One open fee that can be settled and is due by now is enough, deposit refunds aside. Orders that
 * still wait for delivery and finished ones don't owe, whatever their fees.
 */
const owes = (order: Order, facts: OrderFacts) =>
  isOrderState(order.orderStatus, 'inUse', 'returned', 'cancelled') &&
  facts
    .fees(order)
    .some(
      (fee) =>
        isOpen(fee) && !isDepositRefund(fee) && canBeSettled(fee, order) && isDue(fee, order, facts.now),
    )

const rentalDeposit = openRefund(14)
const violationDeposit = openRefund(15)

/**
 * The order of the entries is that of the tags on a card. `waitConfirm` stands twice, once for
 * each kind of order; as both entries check `kind`, no order adds to it twice.
 */
export const orderLabels: Label[] = [
  {
    name: '即将交车',
    count: 'giveSoon',
    // At 12:00 this covers starts from 11:30 to 14:00, both included. Anything before 11:30 wears
    // `giveOverdue` instead, so the two don't overlap.
    wears: (o, { at }) => waits(o) && o.startTime >= at(-grace) && o.startTime <= at(2),
  },
  { name: '今日交车', count: 'giveToday', wears: (o, { now }) => active(o) && onDay(o.startTime, now) },
  { name: '今日还车', count: 'returnToday', wears: (o, { now }) => active(o) && onDay(o.endTime, now) },
  { name: '24小时内新增订单', count: 'addOrder24', wears: (o, { at }) => o.createTime > at(-24) },
  { name: '明日交车', count: 'giveTomorrow', wears: (o, { at }) => waits(o) && onDay(o.startTime, at(24)) },
  {
    name: '明日还车',
    count: 'returnTomorrow',
    wears: (o, { at }) => isUnderWay(o) && onDay(o.endTime, at(24)),
  },
  { name: '未结算', count: 'waitConfirm', wears: (o, facts) => o.kind === 1 && owes(o, facts) },
  { name: '未确认费用', count: 'waitConfirm', wears: (o, facts) => o.kind === 2 && owes(o, facts) },
  { name: '逾期未交', count: 'giveOverdue', wears: (o, { at }) => waits(o) && o.startTime < at(-grace) },
  {
    name: '逾期未还',
    count: 'returnOverdue',
    // There is no grace on this side: the order is late as soon as `now` is past the agreed end.
    wears: (o, { now }) => o.orderStatus === orderStates.inUse && o.endTime < now,
  },
  { name: '车辆冲突', count: 'carRepeat', wears: (o, { rivals }) => rivals(o).some(({ order }) => order) },
  { name: '续租', count: 'reletCount', wears: (o) => o.relets.length > 0 },
  { name: '换车', count: 'replaceCar', wears: (o) => o.carUses.length > 1 },
  { name: '异店还车', count: 'diffSite', wears: (o) => o.siteId !== o.returnSiteId },
  { name: '租车押金未退', count: 'carDeposit', wears: (o, facts) => !!rentalDeposit(o, facts) },
  {
    name: '违章押金即将到期',
    count: 'illegalDeposit',
    wears: (o, facts) => {
      const fee = violationDeposit(o, facts)
      // Deadlines less than five days ahead count, and so do those already past. Without an open
      // refund of this deposit nothing can run out.
      return !!fee && refundDeadline(fee) < facts.at(5 * 24)
    },
  },
  { name: '合同未发起(付费版)', count: 'unSigningNum', wears: contract(1, [-2, -1, 1]), silent: true },
  { name: '合同签署中(付费版)', count: 'signingNum', wears: contract(1, [2]) },
  { name: '合同签署中(普通版)', count: 'ordinaryNum', wears: contract(0, [2]) },
  { name: '已签租车合同', count: 'signingRentNum', wears: signed(1) },
  { name: '已签续租合同', count: 'signingReletNum', wears: signed(2) },
  {
    name: '未签租车合同',
    count: 'unSigningRentNum',
    // Also holds for an order that has no contract at all.
    wears: (o, facts) => !signed(1)(o, facts),
    silent: true,
  },
  {
    name: '未签续租合同',
    count: 'unSigningReletNum',
    // Asks for a relet first, since an order that was never extended has no such contract to sign.
    wears: (o, facts) => o.relets.length > 0 && !signed(2)(o, facts),
    silent: true,
  },
  {
    name: '临时占用冲突',
    count: 'carTempRepeat',
    wears: (o, { rivals }) => rivals(o).some(({ hold }) => hold),
  },
  mark('已好评', 'positiveReviewsNum'),
  mark('订单已修改', 'updateOrderNum'),
  mark('待审核', 'pendingReviewNum'),
  mark('已审核', 'reviewedNum'),
  mark('虚拟车钥匙', 'carControlNum'),
  ...channels.map(({ name, count, channelType }): Label => ({
    name,
    count,
    // These entries are made from the channel table, so a channel added there can be searched for
    // and counted without a change here.
    wears: (order) => order.channelType === channelType,
    silent: true,
  })),
]

/** The tags of the order's card; the labels that staff gave it come last. */
export const tagsOf = (order: Order, facts: OrderFacts) => [
  ...orderLabels.filter((label) => !label.silent && label.wears(order, facts)).map((label) => label.name),
  ...order.customLabelList.flatMap((label) => nameIn('short_order_custom_label', label) ?? []),
]

/**
 * Silent labels take part here, as a filter may name them although no card shows them. Empty
 * `names` give false, so a caller that means "no filter" must skip the call, as `matches` does.
 */
export const wearsOneOf = (order: Order, names: string[], facts: OrderFacts) =>
  orderLabels.some((label) => names.includes(label.name) && label.wears(order, facts))
