/*
 * Drives orders through booking, settling, hand-over, return, cancellation and edits, and checks
 * the resulting fees, lines and deposits. `open` books a new order in one company that the tests
 * share, and hands back helpers that look up its fees by name id, its lines by name, and settle
 * them in part or whole. Each order gets an id of its own, so a test sees only its own fees. Steps
 * within a test build on each other and can't be reordered. Only the last test creates companies
 * afresh, to check the data they start with.
 */
import { describe, expect, test } from 'vitest'
import type { FeeEntryPayload } from '../../src/api/fee-payload'
import type { FeeConfirmForm } from '../../src/api/fee-settlement'
import { testMoment } from '../core/clock'
import type { Server } from '../core/types'
import { createCompany } from '../data/company'
import type { Order } from '../data/orders'
import orderFee from '../modules/order-fee'
import orderPrice from '../modules/order-price'
import { cancel, finish, finishCheck } from '../orders/changes'
import { changeCar, deliver, takeBack } from '../orders/hand-over'
import { occupancies } from '../orders/occupancy'
import { longOrderFeeSummary, shortOrderFee, shortOrderFeeSummary } from '../views/fee'
import { addFees, bookCreation } from './booking'
import { feesOf, isOpen, linesOf, net, paid, unpaid } from './books'
import { changeAmount, changeFee, changeLongFee, deleteFee } from './changes'
import { depositBalance } from './deposits'
import { awaitBill, readSettling, releaseBill, revokeSettlements, settle } from './settling'

/**
 * Type 1 is a single entry, type 0 in `group` a heading with children. `costType` 10 is owed by
 * the customer, 20 to them.
 */
const line = (itemName: string, amount: number, feeCategory = 0, costType = 10) => ({
  type: 1,
  itemName,
  amount,
  feeCategory,
  costType,
})
/**
 * The third number of an item is its `costType`: `['门店优惠', 30, 20]` takes 30 off, while `['车损费',
 * 140]` charges 140.
 */
const group = (feeCategory: number, ...items: [string, number, number?][]) => ({
  type: 0,
  feeCategory,
  childrenList: items.map(([itemName, amount, costType = 10]) => ({ itemName, amount, costType })),
})
const block = (...feeDetailList: FeeEntryPayload[]) => ({ feeType: 1, feeDetailList })

const data = createCompany(testMoment)
const server = { data, user: data.staff[0]! } as Server
const out = { time: '2026-07-01 10:00:00', mileage: 1000 }
/**
 * Two hours after a short order of `open` ends, and 400 km after `out`.
 */
const back = { time: '2026-07-04 12:00:00', mileage: 1400 }
let lastId = 190_000

/** A new order with a car: 1000 元 of rent, 30 off, and deposits of 300 and 200. */
function open(kind: 1 | 2, body: Parameters<typeof bookCreation>[1] = {}) {
  const orders = kind === 1 ? data.shortOrders : data.longOrders
  // Borrows a stored order that has a car and is not handed out yet. The copy is shallow, so it
  // needs its own `carUses` and `remarks`, or changes would reach the stored order's lists.
  const order: Order = {
    ...orders.find((item) => item.orderStatus === 100 && item.carId && item.orderSource === 1)!,
    id: ++lastId,
    startTime: '2026-07-01 00:00:00',
    endTime: kind === 1 ? '2026-07-04 10:00:00' : '2026-09-30 23:59:59',
    carUses: [],
    remarks: [],
  }
  const rent = block(line('车辆租金', 1000), group(2, ['门店优惠', 30, 20]))
  // `body` is spread last, so a test can replace the rent or add other deposits and instalment
  // terms. The order is stored only after its fees are booked, as `bookCreation` asks.
  bookCreation(order, { orderFee: rent, carDeposit: 300, illegalDeposit: 200, ...body }, server)
  orders.push(order)
  // Read anew at each call, because returns, edits and plans add fees along the way.
  const fees = () => feesOf(order, data)
  // Of an instalment plan this gives the first period. Despite the `!` it can be undefined, which
  // the deposit test uses to show that no refund was booked.
  const fee = (feeNameId: number) => fees().find((item) => item.feeNameId === feeNameId)!
  const item = (name: string) => linesOf(fees()).find(({ itemName }) => itemName === name)!
  const part = (name: string, settlementAmount: number, paymentWay = '7') =>
    readSettling({ idList: [], paymentWay, orderFeeList: [{ id: item(name).id, settlementAmount }] }, server)
  // Settles whole fees, and leaves out those that are absent or have nothing unpaid.
  function confirm(...feeNameIds: number[]) {
    const chosen = fees().filter((fee) => feeNameIds.includes(fee.feeNameId) && isOpen(fee))
    const form: FeeConfirmForm = { idList: chosen.map(({ id }) => id), paymentWay: '7' }
    settle(readSettling(form, server), server)
  }
  return { order, fees, fee, item, part, confirm }
}

test('a short rental is settled in parts, its deposit goes back, and then it can be finished', () => {
  const { order, fee, item, part, confirm } = open(1)
  const check = () => finishCheck(order, order, server)
  deliver(order, out, { orderFee: block(group(1, ['儿童座椅', 0.1], ['尊享保障', 0])) }, server)
  takeBack(order, back, { orderFee: block(group(4, ['超时费', 2.01])) }, server)
  expect(shortOrderFeeSummary(order, data)).toMatchObject({
    totalAmount: 972.11,
    receivedAmount: 1002.11,
    payAmount: 30,
  })

  // 400.1 of 1000 leaves 599.9, so the next attempt with 599.91 is one cent too much.
  settle(part('车辆租金', 400.1), server)
  expect(shortOrderFee(fee(1), item('车辆租金'))).toMatchObject({
    feeStatus: 3,
    payAmount: 400.1,
    waitPayAmount: 599.9,
  })
  expect(() => part('车辆租金', 599.91)).toThrow('本次结算金额需小于等于未结金额')
  // Deposits that are collected only now fall due at once.
  confirm(1, 6, 7, 12, 13)
  // No charge is open any more, but the 300 of the rental deposit still has to go back, which is
  // fee 14. That blocks finishing until it is confirmed.
  expect(check()).toEqual({ feeFlag: false, depoistFlag: true })
  expect(() => finish(order, order, server)).toThrow()
  confirm(14)
  // The 300 has been collected and paid back. Without the collection the deposit would stand at
  // -300, and a deposit may never fall below 0.
  expect(() => revokeSettlements([item('租车押金').id], server)).toThrow('租车押金余额不足')
  // The violation deposit's 200 is still held and doesn't stop the order from being finished.
  finish(order, order, server)
  expect(depositBalance(order, data)).toMatchObject({ carDepositAmount: 0, illegalDepositAmount: 200 })
  expect(shortOrderFeeSummary(order, data).statementInfoList.map((row) => row.totalAmount)).toEqual([
    0, 0, 972.11,
  ])
})

test('the rental deposit pays the return, its rest becomes the violation deposit, and an edit deducts anew', () => {
  const { order, fee, confirm } = open(2, {
    otherDepositList: [{ itemName: 'ETC押金', amount: 50, costType: 10 }],
  })
  // Fee 12 holds the rental deposit and the ETC deposit, so 350 is collected, while the 200 of the
  // violation deposit stays unpaid.
  confirm(12)
  deliver(order, out, {}, server)
  expect(depositBalance(order, data)).toMatchObject({ carDepositStatus: 30, illegalDepositStatus: 10 })
  const fees = (damage: number) => block(group(4, ['车损费', damage]), group(5, ['还车退款', 20, 20]))
  const deduct = (depositDeductAmount: number) => ({ depositDeductFlag: 1, depositDeductAmount })
  const transfer = { changeDepositFlag: 1, changeDepositAmount: 230 }
  // Damage of 140 less a refund of 20 makes 120, which the deposit pays in full. Of the 350 held,
  // 230 is left and all of it is transferred. So nothing remains for a fee 14, the violation
  // deposit needs no further payment, and fee 15 owes the customer 230.
  takeBack(order, back, { orderFee: fees(140), ...deduct(120), ...transfer }, server)
  expect(isOpen(fee(7))).toBe(false)
  expect([fee(14), isOpen(fee(13)), net(fee(15).lines)]).toEqual([undefined, false, -230])

  // The edit drops the old deduction of 120 before it makes one of 80 (100 less 20). The 40 set
  // free was not part of the transfer, so it becomes a refund in fee 14.
  changeFee(fee(7), { ...fees(100), ...deduct(80) }, server)
  expect(orderFee['/V5/orderFee/detail']({ id: fee(7).id }, server).depositDeductionAmount).toBe(80)
  expect(net(fee(14).lines)).toBe(-40)
})

test('instalments are what the preview promised, and a plan can be changed where nothing is paid', () => {
  const terms = { paymentScheme: 2, paymentMethod: 2, lnstalmentFirstDate: '2026-07-31' }
  const rent = block(line('车辆租金', 1000.01), line('手续费', 100), group(2, ['门店优惠', 20, 20]))
  const { order, fee } = open(2, { orderFee: rent, ...terms })
  const plan = () => orderFee['/V5/czsOrderFee/selectById']({ id: fee(1).id }, server).czsOrderFeeList
  const query = { ...terms, rentDays: '3个月', contractAmount: 1080.01 }
  // 1000.01 + 100 - 20 = 1080.01. The last period takes the odd cent, and a month without a 31st
  // falls due on its last day.
  const promised = [
    ['2026-07-31', 360],
    ['2026-08-31', 360],
    ['2026-09-30', 360.01],
  ]
  const preview = orderFee['/V5/czsOrderInfo/payablePreview'](query)
  expect(preview.map((period) => [period.payableTimeStr, period.payableAmount])).toEqual(promised)
  expect(plan().map((period) => [period.receivableTime!.slice(0, 10), period.totalAmount])).toEqual(promised)

  settle(readSettling({ idList: [fee(1).id], paymentWay: '9' }, server), server)
  expect(plan().map((period) => period.feeStatus)).toEqual([2, 0, 0])
  // Copies stand in for what a form sends back, so that edits can't reach the stored periods
  // through them.
  const [first, second] = JSON.parse(JSON.stringify(plan()))
  // Leaving a period out means deleting it, and the first one has been paid.
  expect(() => changeLongFee(fee(1), [second], server)).toThrow('不能删除')
  const added = { ...block(line('车辆租金', 500)), receivableTime: '2026-10-31' }
  // The unpaid third period is dropped and the one without an id is added in its place, numbered
  // 3. The total is 360 + 360 + 500 = 1220.
  changeLongFee(fee(1), [first, second, added], server)
  expect(plan()[2]).toMatchObject({ feeName: '租车费-第3期', receivableTime: '2026-10-31 00:00:00' })
  expect(longOrderFeeSummary(order, data)).toMatchObject({
    totalAmount: 1220,
    receivedAmount: 360,
    receivedNotAmount: 860,
  })
})

// The rent shrinks to what was prepaid, and the difference from the penalty is booked: 400 paid
// against 100 leaves 300 to give back, 60 paid leaves 40 to collect. The order's total is the
// penalty in each case.
test.each([
  ['less than was paid', 400, 100, [-300, 400]],
  ['more than was paid', 60, 100, [40, 60]],
  ['all there is', 0, 100, [100, 0]],
])('a cancellation whose penalty is %s', (_, prepaid, breachAmount, [owed, rent]) => {
  const { order, fees, item, part } = open(1)
  if (prepaid) settle(part('车辆租金', prepaid), server)
  cancel(order, { id: order.id, refundAmount: 970, breachAmount }, server)
  expect([net(linesOf(fees()), unpaid), net([item('车辆租金')])]).toEqual([owed, rent])
  expect(shortOrderFeeSummary(order, data).totalAmount).toBe(breachAmount)
})

test('what waits for a QR bill is locked, and what the bill has paid is final', () => {
  const { item, part } = open(1)
  const [settling, { id }] = [part('车辆租金', 600, '-1'), item('车辆租金')]
  awaitBill(settling, 1, data)
  expect(() => part('车辆租金', 1)).toThrow('请先取消收款')
  releaseBill(1, data)
  awaitBill(part('车辆租金', 600, '-1'), 2, data)
  settle(settling, server)
  // A settlement by QR code can't be revoked, and lowering the total to 599 would have to shrink
  // it. A total of exactly 600 leaves it untouched, so that edit passes.
  expect(() => revokeSettlements([id], server)).toThrow()
  expect(() => changeAmount({ id, amount: 599 }, server)).toThrow()
  changeAmount({ id, amount: 600 }, server)
  expect(unpaid(item('车辆租金'))).toBe(0)
})

// Each attempt breaks one rule, mostly while it also brings a valid charge of 500, so a fee booked
// ahead of the refusal would show up.
describe('a refusal changes nothing', () => {
  type Rental = ReturnType<typeof open>
  const extra = { orderFee: block(group(4, ['车损费', 500])) }
  const add = ({ order }: Rental, ...orderFeeList: ReturnType<typeof block>[]) =>
    addFees(order, { id: order.id, orderFeeList }, server)
  // The values lie just past their limits: mileage 999 after 1000, a deduction of 301 from 300
  // held, a refund of 1000.01 on 1000 paid. In the `金额需在` row the first fee is valid and the
  // second is not, so the first must vanish too.
  test.each<[string, (rental: Rental) => unknown]>([
    ['订单状态已变更', ({ order }) => deliver(order, out, extra, server)],
    ['里程不能小于', ({ order }) => takeBack(order, { ...back, mileage: 999 }, extra, server)],
    [
      '租车押金余额不足',
      ({ order }) =>
        takeBack(order, back, { ...extra, depositDeductFlag: 1, depositDeductAmount: 301 }, server),
    ],
    [
      '不能与换下车辆相同',
      ({ order }) => changeCar(order, { carId: order.carId!, back, out }, extra, server),
    ],
    ['金额需在', (rental) => add(rental, extra.orderFee, block(line('停车费', -1, 3)))],
    ['不能大于实结金额', (rental) => add(rental, block(line('退款-车辆租金', 1000.01, 12, 20)))],
    ['不能小于实结金额', ({ fee }) => changeFee(fee(1), block(line('车辆租金', 999)), server)],
    ['不能删除', ({ item }) => deleteFee(item('车辆租金').id, server)],
  ])('%s', (message, attempt) => {
    const rental = open(1)
    rental.confirm(1, 12)
    deliver(rental.order, out, {}, server)
    // A deep copy is needed, since fees and lines are changed in place and a plain reference would
    // equal itself.
    const state = () => structuredClone([rental.order, rental.fees()])
    const before = state()
    expect(() => attempt(rental)).toThrow(message)
    expect(state()).toEqual(before)
  })
})

test('after a change of car the new one is taken from then on, and free again after the return', () => {
  const { order } = open(1)
  const taken = () => occupancies(data).filter(({ refId }) => refId === order.id)
  const carId = data.cars.find(({ id }) => id !== order.carId)!.id
  const time = '2026-07-02 09:00:00'
  deliver(order, out, {}, server)
  changeCar(order, { carId, back: { time, mileage: 1900 }, out: { time, mileage: 50 } }, {}, server)
  expect(taken()).toMatchObject([{ carId, fromTime: time }])
  // Four days are 1200 km; both cars count. Three hours late is three eighths of a day.
  const query = { type: 2, id: order.id, modelId: 1, endTime: '2026-07-04 12:01:00', endCarMileage: 450 }
  // The first car drove 1000 to 1900 and the second 50 to 450, together 1300 km, which is 100
  // over. 12:01 is two hours and a minute late and counts as three hours.
  const { otherPrice } = orderPrice['/V5/sOrder/calcPrice'](query, server)
  expect(otherPrice!.map(({ amount }) => amount)).toEqual([63, 150])
  takeBack(order, back, {}, server)
  expect(taken()).toEqual([])
})

test.each([0, 13, 200])('the books that a company starts with are sound (%i days on)', (days) => {
  const company = createCompany(testMoment + days * 86_400_000)
  const lines = linesOf(company.orderFees)
  // No line may stand at 0 or be paid beyond its amount.
  expect(lines.filter((line) => line.amount <= 0 || paid(line) > line.amount)).toEqual([])
  // Fees and lines are checked together because a lookup by id accepts either, so a shared id
  // would be ambiguous.
  const ids = [...company.orderFees, ...lines].map(({ id }) => id)
  expect(new Set(ids).size).toBe(ids.length)
  const finished = [...company.shortOrders, ...company.longOrders].filter(
    (order) => order.orderStatus === 1000,
  )
  const open = finished.flatMap((order) => feesOf(order, company)).filter(isOpen)
  // Two kinds may stay open after an order is finished: fees that a platform settles, and the
  // refund of the violation deposit, which is held beyond the return.
  expect(open.filter((fee) => fee.feeType === 1 && fee.feeNameId !== 15)).toEqual([])
})
