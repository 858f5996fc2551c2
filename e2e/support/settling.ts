/*
 * Adds open fees to a running order through the same call for short and long orders, differing
 * only in the path, and reads back what the server stored.
 */
import type { OrderFee } from '../../demo-server/fees/books'
import type { czsOrderInfoAddOrderCost, sOrderAddOrderCost } from '../../src/api/order-fee'
import type { TestWorld } from '../../testing/world'

type Kind = 'short' | 'long'

/** A running offline order with new open fees, one for each item; a negative amount is paid out. */
export async function orderOwing(world: TestWorld, kind: Kind, items: Record<string, number>) {
  const order = await world.find(`${kind}Orders`, { orderStatus: 200, orderSource: 1 })
  const orderFeeList = Object.entries(items).map(([itemName, amount]) => {
    // The sign only picks the direction: -50 is sent as amount 50 with costType 20.
    const childrenList = [{ itemName, amount: Math.abs(amount), costType: amount < 0 ? 20 : 10 }]
    return { feeType: 1, feeNameId: 4, feeDetailList: [{ type: 0, feeCategory: 3, childrenList }] }
  })
  await world.call<typeof sOrderAddOrderCost | typeof czsOrderInfoAddOrderCost>(
    `/V5/${kind === 'short' ? 'sOrder' : 'czsOrderInfo'}/addOrderCost`,
    {
      id: order.id,
      orderFeeList,
    },
  )
  const fees: OrderFee[] = (await world.read('orderFees')).filter(({ orderId }) => orderId === order.id)
  // The order may have older fees; the new ones are taken from the end.
  return { order, fees: fees.slice(-orderFeeList.length) }
}
