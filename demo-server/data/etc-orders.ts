import type { Basics } from './basics'

/** A customer's rental of the toll device in their car. It begins and ends with that car's time on the order. */
export interface EtcRental {
  id: number
  orderId: number
  carUseId: number
}

/** One in four of those who drive a car with a device has rented it. */
export function createEtcOrders({ orders, cars }: Basics) {
  const equipped = new Set(cars.filter((car) => car.etcEquipmentNo).map((car) => car.id))
  return [1, 2]
    .flatMap((kind) =>
      orders
        .filter((order) => order.kind === kind && equipped.has(order.carUses[0]?.carId ?? 0))
        .filter((_, index) => index % 4 === 1),
    )
    .map((order, index): EtcRental => ({
      id: 780001 + index,
      orderId: order.id,
      carUseId: order.carUses[0]!.id,
    }))
}
