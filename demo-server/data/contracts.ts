import type { Order } from './orders'

/** An electronic contract of an order. */
export interface Contract {
  id: number
  orderId: number
  /** 1 of the rental, 2 of a renewal. */
  contractType: 1 | 2
  /** 1: signed through the paid service. */
  payType: 0 | 1
  /** -2 to be made, -1 failed, 1 made, 2 being signed, 3 signed, 4 taken back. */
  contractStatus: number
}

const statuses = [3, 2, 3, 1, 2, 3, 3, -2, 4, 3]

/** Two orders in three have one; a renewal has its own every other time. */
export function createContracts(orders: Order[]) {
  const contracts: Contract[] = []
  const add = (order: Order, contractType: 1 | 2, turn: number) => {
    const payType = turn % 2 ? 1 : 0
    const contractStatus = order.orderStatus === 1000 ? 3 : statuses[turn % statuses.length]!
    // An ordinary contract goes out for signing as soon as it is made.
    const status = payType === 0 && contractStatus < 2 ? 2 : contractStatus
    contracts.push({
      id: 700001 + contracts.length,
      orderId: order.id,
      contractType,
      payType,
      contractStatus: status,
    })
  }
  for (const order of orders) {
    if (order.orderStatus < 100) continue
    if (order.id % 3) add(order, 1, order.id)
    if (order.relets.length && order.id % 2) add(order, 2, order.id + 1)
  }
  return contracts
}
