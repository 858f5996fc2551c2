/*
 * Works out the fees of the seeded orders by replaying each order's life: creation, then
 * cancellation or delivery, renewals, instalments, return and the release of deposits. Every step
 * goes through the booking functions, which read the clock and the counter from a Books object;
 * the variable `time` is moved on before each step, so the steps must stay in this order. The
 * result is cached as JSON text for one value of `now`, and each caller parses a copy of its own
 * that it can change freely.
 */
import { orderStates } from '../../src/config/order-codes'
import type { FeeEntryPayload, FeeItemPayload } from '../../src/api/fee-payload'
import { bookCreation, bookFee } from '../fees/booking'
import {
  isDeposit,
  isDepositRefund,
  linesOf,
  unpaid,
  ways,
  type Books,
  type DepositMove,
  type Desk,
  type OrderFee,
} from '../fees/books'
import { depositsOf, violationTerm } from '../fees/deposits'
import { bookCancellation, bookReturn } from '../fees/ending'
import { remarkOn } from '../fees/lines'
import { cents } from '../fees/money'
import { cancellationQuote, leaseLength, placeCharges, rentQuote, returnCharges } from '../fees/prices'
import { pay } from '../fees/settling'
import { day, readTime, timeText } from '../core/clock'
import type { Basics } from './basics'
import type { Model } from './models'
import type { Order } from './orders'
import { createRandom, type Random } from './random'

/** Writing the books takes a while, and all tests' companies open at one moment: they get copies. */
let written: { now: number; text: string; lastId: number } | undefined

export function createFeeBooks(basics: Basics) {
  // Only `now` decides whether the text is reused, so two Basics with the same `now` must also
  // hold the same orders, models and staff.
  if (written?.now !== basics.now) written = writeBooks(basics)
  // Counting goes on from the last seeded id, so new fees can't clash with seeded ones. The
  // counter belongs to this call, so companies don't share it.
  let id = written.lastId
  return {
    orderFees: JSON.parse(written.text) as OrderFee[],
    depositMoves: [] as DepositMove[],
    nextFeeId: () => ++id,
  }
}

/** Each order's story is told to the very functions that the calls use, so all sums hold. */
function writeBooks({ now, orders, models, staff }: Basics) {
  // One counter runs through all orders, which keeps the ids unique between them; the first one
  // handed out is 6000001.
  let lastId = 6_000_000
  const fees = orders.flatMap((order) => {
    const model = models.find(({ id }) => id === order.originalModelId) ?? models[0]!
    const clerk = staff.find(({ id }) => id === order.giveStaffId) ?? staff[0]!
    return feesTold(order, model, clerk, now, () => ++lastId)
  })
  return { now, text: JSON.stringify(fees), lastId }
}

const item = (itemName: string, amount: number, costType = 10) => ({ itemName, amount, costType })
/**
 * Gives a list so that callers can spread it: without children there is no entry at all, rather
 * than an empty one.
 */
const group = (feeCategory: number, childrenList: FeeItemPayload[]): FeeEntryPayload[] =>
  childrenList.length ? [{ type: 0, feeCategory, childrenList }] : []

/** The body with which the order was created. */
function creationOf(order: Order, model: Model, random: Random) {
  const { kind, startTime, endTime, relets, channelType } = order
  // A renewed order is measured only up to the start of its first renewal, because `feesTold`
  // books the renewals as separate fees.
  const { rate, months } = leaseLength(kind, startTime, relets[0]?.startTime ?? endTime)
  const { basePrice, otherPrice } = rentQuote(kind, model, rate)
  const { price, poundageAmount, insuranceAmount, carDeposit, illegalDeposit } = basePrice!
  const [rent, insurance] = otherPrice!
  const services = [
    ...(random.chance(0.3) ? [item('尊享保障', cents(rate * (kind === 1 ? 50 : 400)))] : []),
    ...placeCharges(order).map(({ itemName, amount }) => item(itemName, amount)),
  ]
  const feeDetailList = [
    { type: 1, feeCategory: 0, ...rent, unitPrice: price },
    { type: 1, feeCategory: 0, itemName: '手续费', amount: poundageAmount, unitPrice: poundageAmount },
    { type: 1, feeCategory: 0, ...insurance, unitPrice: insuranceAmount },
    ...group(1, services),
    ...group(2, random.chance(0.25) ? [item('老客户优惠', kind === 1 ? 30 : 300, 20)] : []),
  ]
  // Any channelType other than 0 or undefined, negative ones included, makes the fee an online one
  // and leaves the deposit fields out, as spreading `false` adds nothing.
  return {
    orderFee: { feeType: channelType ? 2 : 1, priceModelId: model.id, feeDetailList },
    paymentScheme: order.isStages ? 2 : 1,
    paymentMethod: months > 6 ? 3 : 2,
    lnstalmentFirstDate: startTime,
    // A platform's customers leave their deposits there.
    ...(!channelType && {
      carDeposit,
      illegalDeposit,
      otherDepositList: random.chance(0.1) ? [item('ETC押金', 300)] : [],
    }),
  }
}

function feesTold(told: Order, model: Model, user: Desk['user'], now: number, nextFeeId: () => number) {
  const random = createRandom(`fees of ${told.id}`)
  // The booking functions get a copy that still awaits delivery, while `told` keeps the final
  // state, from which the replay decides what happened.
  const order = { ...told, orderStatus: orderStates.awaitsDelivery }
  const { orderStatus, createTime, actualStartTime, actualEndTime, cancelTime } = told
  const today = timeText(now)
  let time = createTime
  // `now` reads `time` when it is called, so a booking is dated by the step that the replay has
  // reached.
  const data: Books = { orderFees: [], depositMoves: [], nextFeeId, now: () => readTime(time) }
  const desk = { data, user }
  const way = random.pick([7, 7, 8, 8, 6, 9])
  // Of those who have the car, or have just brought it back, some still owe something.
  const owes =
    (orderStatus === orderStates.inUse || orderStatus === orderStates.returned) && told.id % 4 === 0

  /** Settles what is open of the fees: offline ones at the counter, online ones with the platform. */
  function settle(fees: OrderFee[], when = time, part = 1) {
    for (const fee of fees)
      for (const line of fee.lines) {
        const payment = { way: fee.feeType === 1 ? way : ways.platform, time: when }
        // `part` applies to what is still unpaid: 0.5 of an open 301 pays 150.5. A line that is
        // already paid has nothing left for a later call.
        pay(line, cents(unpaid(line) * part), payment, desk)
      }
  }
  // Instalments are left out here because they are settled by their own due dates further down.
  const offline = (fees = data.orderFees) => fees.filter((fee) => fee.feeType === 1 && !fee.instalment)

  bookCreation(order, creationOf(told, model, random), desk)
  if (random.chance(0.1)) remarkOn(data.orderFees[0]!.lines[0]!, '客户需要开具发票，抬头另行提供', desk)
  if (!owes && random.chance(0.4)) settle(offline().filter((fee) => !isDeposit(fee)))

  if (cancelTime) {
    time = cancelTime
    // The quote is drawn from the fees booked so far, so it has to follow the creation and any
    // early payment.
    bookCancellation(order, cancellationQuote(data.orderFees), desk)
    if (random.chance(0.6)) settle(offline())
  }
  if (actualStartTime) {
    time = actualStartTime
    // Deposits are paid in full even by those who owe. Of the rest, a short-term order with id 16
    // then pays half, while one with id 12 pays nothing.
    settle(offline().filter(isDeposit))
    // Only a short-term fee can be settled in part.
    settle(offline(), time, !owes ? 1 : told.kind === 1 && told.id % 8 === 0 ? 0.5 : 0)
    if (random.chance(0.15)) {
      const orderFee = { feeType: 1, feeDetailList: group(1, [item('车辆整备费', 35)]) }
      settle(bookFee(order, 'delivery', { orderFee }, desk))
    }
  }
  for (const { id: reletId, createTime, totalAmount } of told.relets) {
    time = createTime
    const feeDetailList = [
      { type: 1, feeCategory: 0, ...item('车辆租金', totalAmount), unitPrice: totalAmount },
    ]
    const renewal = bookFee(order, 'renewal', { orderFee: { feeType: 1, feeDetailList }, reletId }, desk)
    if (!owes) settle(renewal)
  }
  if (actualStartTime) {
    const due = data.orderFees.filter(({ instalment }) => instalment && instalment.receivableTime < today)
    // Whoever owes leaves the latest due period open: of three due, two get paid. With none due,
    // the slice is simply empty.
    for (const period of owes ? due.slice(0, -1) : due) {
      const { receivableTime } = period.instalment!
      // A period that fell due before the car was handed over counts as paid at the handover, not
      // earlier.
      settle([period], receivableTime > actualStartTime ? receivableTime : actualStartTime)
    }
  }
  if (actualEndTime) {
    time = actualEndTime
    const extras = [
      ...returnCharges(told, model, time).map(({ itemName, amount }) => item(itemName, amount)),
      ...(random.chance(0.3) ? [item('油(电)费', random.between(300, 1800) / 10)] : []),
      ...(random.chance(0.05) ? [item('车损费', random.between(2, 12) * 100)] : []),
    ]
    const held = depositsOf(order, data)[0].held
    const total = extras.reduce((sum, { amount }) => cents(sum + amount), 0)
    // The deduction can't exceed the deposit held: with 2000 held, extras of 2300 deduct 2000 and
    // extras of 500 deduct 500.
    const deduction = { depositDeductFlag: told.kind - 1, depositDeductAmount: Math.min(held, total) }
    bookReturn(order, { orderFee: { feeType: 1, feeDetailList: group(4, extras) }, ...deduction }, desk)
    // Refunds of deposits stay open at the return; they are settled below, once the order is
    // finished.
    if (!owes) settle(offline().filter((fee) => !isDepositRefund(fee)))
  }
  if (orderStatus === orderStates.finished) {
    settle(data.orderFees.filter(({ feeNameId }) => feeNameId === 14))
    const released = timeText(readTime(time) + violationTerm * day)
    // The times are compared as text. Until the term has passed, the refund stays unsettled.
    if (released < today)
      settle(
        data.orderFees.filter(({ feeNameId }) => feeNameId === 15),
        released,
      )
    // The platforms pay a week later.
    const transferred = timeText(readTime(time) + 7 * day)
    if (transferred < today)
      settle(
        data.orderFees.filter(({ feeType }) => feeType === 2),
        transferred,
      )
  }

  // Settlements more than ten days old count as reconciled, newer ones don't.
  const checked = timeText(now - 10 * day)
  for (const line of linesOf(data.orderFees))
    for (const settlement of line.settlements) settlement.reconciled = settlement.time < checked
  return data.orderFees
}
