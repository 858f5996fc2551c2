import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import { carsOfOrder, chooseCorrectPlate } from '@/components/order/choose-car'
import type { OperatedCard } from './operated-card'

/** Corrects which car was in use. When there were several, the user first says which of them. */
export const correctPlate = (kind: OrderKind, card: OperatedCard) => async (order: OrderRecord) => {
  const cars = await card.whileOpen(carsOfOrder(kind, order.id))
  if (cars.length < 2) return chooseCorrectPlate(kind, order, order.oldOrderCarId)
  const dialogs = await card.dialogs()
  dialogs.chooseOrderCar(order, cars, (orderCarId) => chooseCorrectPlate(kind, order, orderCarId))
}
