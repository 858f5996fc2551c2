import type { StockCar } from '@/api/car-stock'
import type { OrderKindName } from '@/api/order-kinds'
import type { Id } from '@/api/post'
import type { CarChooserFilter } from '@/config/events'
import { onEvent } from '@/platform/events'
import { onPageShow, openPage } from '@/platform/pages'

/** Opens the stock grid for a form's car. While the form has a car, the grid opens as it was filtered for that one. */
export function useCarChooser(onChosen: (carId: Id, car: StockCar, filter: CarChooserFilter) => unknown) {
  let lastFilter: CarChooserFilter | undefined
  // An order's card gives it a car by the same page, and may do so after the user has turned to this form.
  let choosing = false
  onPageShow(() => (choosing = false))
  onEvent('carStock:selectCarOk', (carId, car, filter) => {
    if (!choosing) return
    lastFilter = filter
    onChosen(carId, car, filter)
  })

  /** `always` holds whatever the last filter was. */
  return async (
    kind: OrderKindName,
    order: { carId?: Id | null } & Record<string, unknown>,
    always?: CarChooserFilter,
  ) => {
    if (!order.carId) lastFilter = undefined
    await openPage('/pages/asset/stock/car-stock/selector', {
      mode: 'select',
      type: kind,
      data_json: JSON.stringify({ ...order, ...lastFilter, ...always }),
      orderInfo_json: JSON.stringify(order),
    })
    // Not before: until the grid has opened, the form may be shown once more.
    choosing = true
  }
}
