import type { StockCar } from '@/api/car-stock'
import type { OrderKindName } from '@/api/order-kinds'
import type { Id } from '@/api/post'
import type { CarChooserFilter } from '@/config/events'
import { openPage } from '@/platform/pages'

/** Opens the stock grid for a form's car. While the form has a car, the grid opens as it was filtered for that one. */
export function useCarChooser(onChosen: (carId: Id, car: StockCar, filter: CarChooserFilter) => unknown) {
  let lastFilter: CarChooserFilter | undefined

  /** `always` holds whatever the last filter was. */
  return (
    kind: OrderKindName,
    order: { carId?: Id | null } & Record<string, unknown>,
    always?: CarChooserFilter,
  ) => {
    if (!order.carId) lastFilter = undefined
    const query = {
      mode: 'select',
      type: kind,
      data_json: JSON.stringify({ ...order, ...lastFilter, ...always }),
      orderInfo_json: JSON.stringify(order),
    }
    return openPage('/pages/asset/stock/car-stock/selector', query, {
      'carStock:selectCarOk'(carId, car, filter) {
        lastFilter = filter
        onChosen(carId, car, filter)
      },
    })
  }
}
