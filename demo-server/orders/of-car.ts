import { orderStates } from '../../src/config/order-codes'
import type { carInfoFindOrder } from '../../src/api/car'
import { fits } from '../core/paging'
import { sameId } from '../core/records'
import type { Company } from '../data/company'

/** The orders that have had a car, the newest first. Short-term ones are of type 2 here, long-term ones of type 3. */
export function ordersOfCar(
  company: Company,
  { carId, memberId, orderTypeList }: Parameters<typeof carInfoFindOrder>[0],
) {
  return [...company.shortOrders, ...company.longOrders]
    .filter(
      (order) =>
        order.orderStatus >= orderStates.awaitsDelivery &&
        order.carUses.some((use) => sameId(use.carId, carId)),
    )
    .filter(
      (order) => fits({ type: order.kind + 1 }, 'type', orderTypeList) && fits(order, 'memberId', memberId),
    )
    .sort((a, b) => b.startTime.localeCompare(a.startTime))
}
