/*
 * Adds fees to a running order of each kind and issues bills for them through the same functions
 * that serve requests. It needs a company that already has staff, a QR code account and its
 * orders.
 */
import { orderStates } from '../../src/config/order-codes'
import type { Server } from '../core/types'
import { cancelBill, payBill, settleOrBill } from '../fees/bills'
import { addFees } from '../fees/booking'
import { feesOf, ways } from '../fees/books'
import { readSettling } from '../fees/settling'
import type { Company } from './company'
import type { Order } from './orders'

/** One running order of each kind gets a paid, a cancelled and an open QR bill, for fees of their own. */
export function issueBills(data: Company) {
  // Stands in for a request: the first of the staff acts as the user, and there is no session to
  // end.
  const server: Server = { data, user: data.staff[0]!, ticket: '', origin: '', endSession() {} }
  const account = data.paymentAccounts.find(({ way }) => way === ways.qrCode)!.id

  function addFee(order: Order, itemName: string, amount: number) {
    const feeDetailList = [{ type: 0, feeCategory: 4, childrenList: [{ itemName, amount, costType: 10 }] }]
    addFees(order, { id: order.id, orderFeeList: [{ feeType: 1, feeNameId: 3, feeDetailList }] }, server)
    // Taken right after adding, as the new fee is expected at the end of the order's fees.
    return feesOf(order, data).pop()!.id
  }

  function bill({ memberName }: Order, feeId: number) {
    const customerName = memberName ?? ''
    settleOrBill(readSettling({ idList: [feeId], paymentWay: '-1', account, customerName }, server), server)
    // Relies on the newest bill standing first in the list.
    return data.paymentBills[0]!
  }

  for (const orders of [data.shortOrders, data.longOrders]) {
    // The pop takes the last match from the filtered copy, so the company's own list keeps its
    // order.
    const order = orders
      .filter(({ orderStatus, orderSource }) => orderStatus === orderStates.inUse && orderSource === 1)
      .pop()
    if (!order) continue
    payBill(bill(order, addFee(order, '油(电)费', 86.5)), server)
    // One fee serves both bills below. The first must be cancelled before the second is issued,
    // which then stays open.
    const damage = addFee(order, '车损费', 300)
    cancelBill(bill(order, damage))
    bill(order, damage)
  }
}
