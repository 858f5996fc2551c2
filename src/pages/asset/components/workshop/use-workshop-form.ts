import { carInfoDetail, carInfoOrderCarInfo, type CarInfo } from '@/api/car'
import type { Id } from '@/api/post'
import { useServiceForm } from '@/components/service-record/use-service-form'
import { usePage } from '@/platform/pages'
import { setFields } from '@/utils'
import { sameValue } from '@/vehicle-ui/same-value'
import { lesseeOf, unlinked, useCarOrders } from './order-link'
import { newStay } from './stay'
import type { WorkshopKind, WorkshopRecord } from './workshop-kinds'

const orderTypes: Record<string, number> = { 'short-order': 2, 'long-order': 3 }

/**
 * The record of a maintenance or repair form, and how it comes by its car and its rental order. The modes: "create",
 * "start", "end", and for editing "" (pending), "progress" and "finish" (done).
 */
export function useWorkshopForm(kind: WorkshopKind) {
  const { id, pageType = '', origin = '', carId = '', orderId = '' } = usePage().query
  const orderType = orderTypes[origin]
  const fromAlert = origin === 'home'
  const mode = orderType || fromAlert ? 'create' : pageType
  const isEnding = mode === 'end' || mode === 'finish'

  const service = useServiceForm<WorkshopRecord>({
    start: { carId: '', detailList: [], ...newStay(kind.stay) },
    stored: () => (id ? kind.detail({ id }) : undefined),
    onLoad: (): unknown => isEnding && service.fillInCharge(),
    inCharge: { id: 'undertakerId', name: 'undertaker' },
  })
  const { form } = service

  /** Keeps the linked order if it is one of this car and lessee; else takes their first, or none. */
  const linkOrder = useCarOrders(form, kind.orderTypeList, (orders) => {
    if (orders.some((order) => sameValue(order.orderId, form.orderId))) return
    const [first] = orders
    setFields(form, { orderId: first?.orderId, orderNo: first?.orderNo }, first && lesseeOf(first))
    // Where there is one kind of order only, the server is not told it.
    if (kind.orderTypeList.length > 1) form.orderType = first?.orderType
  })

  function chooseCar(chosenId: Id | undefined, car: Partial<CarInfo>) {
    service.takeCar(chosenId, car)
    setFields(form, unlinked, { entranceKilometre: car.totalMileage })
    void linkOrder()
  }

  if (orderType) {
    service.load(
      () => carInfoOrderCarInfo({ id: orderId, type: orderType }),
      (order) => {
        service.takeCar(order.carId, order)
        setFields(form, lesseeOf(order), { orderId: order.orderId, orderNo: order.orderCode, orderType })
      },
    )
  } else if (fromAlert) {
    service.load(
      () => carInfoDetail({ id: carId }),
      (car) => {
        service.takeCar(carId, car)
        return linkOrder()
      },
    )
  }

  const plateLocked = mode !== 'create' || !!orderType || fromAlert
  return { kind, service, form, mode, isEnding, fromOrder: !!orderType, plateLocked, linkOrder, chooseCar }
}

export type WorkshopForm = ReturnType<typeof useWorkshopForm>
