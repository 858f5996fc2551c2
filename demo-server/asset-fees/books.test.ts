/*
 * Checks the books of a car's contract and of a violation: how a sum is split into instalments,
 * when a contract may be booked anew, and how a deposit pays a fine. Bookings are made directly on
 * the demo company's data, while the confirmation and the order's fee list go through requests to
 * the server. Both work on the same data, so a direct change shows in the next answer. The tests
 * share that data too, and what one changes the next one finds.
 */
import { expect, test } from 'vitest'
import type { LongOrderFeeSummary } from '../../src/api/order-fee'
import { connect } from '../core/test-client'
import { depositBalance, violationDeposit } from '../fees/deposits'
import { moveDeposit } from '../fees/ending'
import { amountOf, assetFeesOf, isOpen } from './books'
import { bookContract, contractFees, planOf } from './contract'
import { bookViolationFees } from './records'

const { ask, data } = await connect()

test('a plan adds up to its contract, to the cent', () => {
  // The 31st shows how short months are handled: the plan falls on 28 February and returns to 31
  // March.
  const terms = { contractAmount: 1000, lnstalmentNum: 3, lnstalmentFirstDate: '2026-01-31' }
  // Ten percent of 1000 is 100 down; less the balance of 99.99, 800.01 remains, which is three
  // times 266.67.
  const plan = planOf({ ...terms, initialAmountRate: 10, balanceAmount: 99.99 })
  expect(
    plan.map(({ payableNum, dueDate, amount }) => `${payableNum} ${dueDate.slice(5, 10)} ${amount}`),
  ).toEqual(['-1 01-31 100', '1 02-28 266.67', '2 03-31 266.67', '3 04-30 266.67', '-2 05-31 99.99'])
  // 1000 does not divide by three, so the last instalment takes the extra cent.
  expect(planOf(terms).map(({ amount }) => amount)).toEqual([333.33, 333.33, 333.34])
  // Together 1200, more than the contract's 1000.
  expect(() => planOf({ ...terms, initialAmount: 600, balanceAmount: 600 })).toThrow('不能大于合同总金额')
})

test('a contract with payments keeps its terms, unless the car changes its source', () => {
  // Needs a contract with at least one fee that is no longer open; the `!` relies on the demo data
  // having such a car.
  const car = data.cars.find(({ id, source }) => source === 1 && !contractFees(id, data).every(isOpen))!
  // Kept before the change of source, because contractFees no longer lists these fees afterwards;
  // their `voided` mark is then read from the same objects.
  const paid = contractFees(car.id, data).filter((fee) => fee.payment)
  const changed = { ...car, contractCarPurchaseEditVo: { id: 9001, contractAmount: 500 } }
  expect(() => bookContract(changed, car, data)).toThrow('已有确认的费用')

  bookContract({ ...changed, source: 2 }, car, data)
  expect(contractFees(car.id, data).map((fee) => [fee.feeCategory, amountOf(fee)])).toEqual([[6, 500]])
  expect(paid.every(({ voided }) => voided)).toBe(true)
})

test("a violation's fine is taken from the deposit once, and shows among its order's fees", async () => {
  const order = data.longOrders.find(({ orderStatus }) => orderStatus === 200)!
  moveDeposit(order, violationDeposit, 300, '', { data, user: { realname: '' } })
  // Read after the 300 came in, so that the difference below is the fine alone.
  const held = depositBalance(order, data).illegalDepositAmount
  const amounts = { handleType: 1, eventAmount: 200, handleAmount: 50, handleRealCost: 30 }
  const violation = { ...data.violations[0]!, ...amounts, id: 1, orderId: order.id }
  data.violations.push(violation)
  bookViolationFees(violation, data)

  // 250 is the fine of 200 and the handling of 50, the whole that must be confirmed.
  const form = { idList: [assetFeesOf(4, 1, data)[0]!.id], paymentWay: '4', actualAmount: 250 }
  const confirm = async (body: object) => (await ask('/V5/violation/fee/confirm', body)).code
  // The calls run in this order: a wrong amount is refused, the right one accepted, and its
  // repetition refused.
  expect([await confirm({ ...form, actualAmount: 200 }), await confirm(form), await confirm(form)]).toEqual([
    500, 200, 500,
  ])
  expect(depositBalance(order, data).illegalDepositAmount).toBe(held - 250)
  expect(violation.violationFeeState).toBe(2)

  const { result } = await ask<LongOrderFeeSummary>('/V5/czsOrderInfo/orderFeeList', { id: order.id })
  // One violation shows twice: 250 received from the deposit, and the real cost of 30, still to be
  // paid.
  expect(result.violationFeeList?.filter(({ businesId }) => businesId === 1)).toMatchObject([
    { feeNameId: 55, costType: 0, totalAmount: 250, payAmount: 250, ifCanConfirm: 0 },
    { feeNameId: 551, costType: 1, outstandingAmount: 30, ifCanConfirm: 1 },
  ])
})
