import { day, hour, readTime, timeText } from '../core/clock'
import type { Order } from './orders'
import type { Staff } from './staff'
import type { CompanyStore } from './stores'

/** A driver's task on an order: 1 deliver the car, 2 collect it, 3 change it. */
export interface WorkOrder {
  id: number
  workCode: string
  workType: 1 | 2 | 3
  /** 1 to be given out, 2 to be accepted, 3 to be started, 4 under way, 5 done, 6 closed. */
  status: number
  /** 31 wants to be passed on, 33 refused, 41 and 42 the car still has to go back into stock. */
  workSonStatus?: number
  /** The order, and its kind. */
  refId: number
  refType: 1 | 2
  siteId: number
  workOperatorId?: number
  expectEndTime: string
  startTime?: string
  endTime?: string
  createTime: string
}

/** Stores that dispatch drivers have one for each delivery and collection of these weeks. */
export function createWorkOrders(orders: Order[], stores: CompanyStore[], staff: Staff[], now: number) {
  const works: WorkOrder[] = []
  const dispatches = (siteId: number) => stores.some((store) => store.id === siteId && store.rules.dispatch)
  function add(order: Order, workType: 1 | 2 | 3, siteId: number, status: number, expectEndTime: string) {
    const due = readTime(expectEndTime)
    if (!dispatches(siteId) || due < now - 20 * day || due > now + 7 * day) return
    const drivers = staff.filter((person) => person.siteId === siteId && person.status === 1)
    const id = 720001 + works.length
    works.push({
      id,
      workCode: `GD${expectEndTime.slice(2, 10).split('-').join('')}${id % 10000}`,
      workType,
      status,
      workSonStatus: status === 3 && id % 4 === 0 ? 31 : undefined,
      refId: order.id,
      refType: order.kind,
      siteId,
      workOperatorId: status === 1 ? undefined : drivers[id % drivers.length]?.id,
      expectEndTime,
      startTime: status === 4 || status === 5 ? timeText(due - hour) : undefined,
      endTime: status === 5 ? expectEndTime : undefined,
      createTime: order.createTime,
    })
  }
  for (const order of orders) {
    const { id, orderStatus, siteId, returnSiteId, startTime, endTime } = order
    const delivery = { 10: 1, 100: 1 + (id % 4), [-100]: 6 }[orderStatus] ?? 5
    add(order, 1, siteId, delivery, startTime)
    if (orderStatus >= 200) add(order, 2, returnSiteId, orderStatus === 200 ? 1 + (id % 4) : 5, endTime)
    if (orderStatus === 200 && id % 5 === 0) add(order, 3, siteId, 2, timeText(now + 5 * hour))
  }
  return works
}
