import { orderStates } from '../../src/config/order-codes'
import { day, hour, timeText } from '../core/clock'
import { isDispatched, nextWorkType, sides } from '../work-orders/record'
import type { Car } from './cars'
import { addPaper } from '../orders/papers'
import { fileIds } from './files'
import type { Order, Source } from './orders'
import { driversOf } from './staff'

/** Turns some of the seeded orders into the cases that chance alone would not give. */
export function arrangeCases(orders: Order[], source: Source) {
  refuseSome(orders)
  leaveToDrivers(orders, source)
  cancelOnTheWay(orders, source)
  orders.filter(({ kind }) => kind === 2).forEach(filePapers)
}

/** Of the orders that the platform keeps itself, one in each state shows how its refusals look. */
function refuseSome(orders: Order[]) {
  for (const status of [100, 200, 300]) {
    const order = orders.find((item) => item.channelType === -3 && item.orderStatus === status && item.carId)
    if (order) order.platformRefuses = true
  }
}

/** Two rental contracts in three have been scanned; those of renewals are still to come. */
function filePapers(order: Order) {
  const contractNo = `HT${order.orderCode.slice(2)}`
  const scan = { contractFileId: fileIds.contract, contractName: '汽车租赁合同.pdf', contractNo }
  addPaper(order, 1, order.id % 3 ? scan : {})
  for (const relet of order.relets) addPaper(order, 2, {}, relet.id)
  const agreement = { contractFileId: fileIds.changeAgreement, contractName: '换车协议.pdf' }
  for (const use of order.carUses.slice(1))
    addPaper(order, 3, { ...agreement, contractNo: `${contractNo}-1` }, use.id)
}

/** Where a store dispatches, its drivers do what is still to do; one hand-over in four is nobody's yet. */
function leaveToDrivers(orders: Order[], { stores, staff }: Source) {
  for (const workType of [1, 2] as const) {
    const waiting = orders.filter((order) => isDispatched(order, stores) && nextWorkType(order) === workType)
    waiting.forEach((order, index) => {
      const [first, second] = driversOf(order.siteId, staff)
      const open =
        index % 4 === 1 || order.orderStatus === orderStates.awaitsCar || order.channelOrderMaintenance === 1
      order[sides[workType].staff] = open ? undefined : (index % 7 === 6 ? second : first)?.id
    })
  }
}

/** One customer has just called off, with the driver and the car already on the way. */
function cancelOnTheWay(orders: Order[], { now, stores, cars, staff }: Source) {
  const order = orders
    .filter((o) => o.orderStatus === orderStates.cancelled && o.kind === 1 && o.orderSource === 1)
    .pop()
  const siteId = stores.find(({ rules }) => rules.dispatch)!.id
  const isOut = ({ id }: Car) => orders.some((o) => o.carId === id && o.orderStatus === orderStates.inUse)
  const car = cars.find((item) => item.siteId === siteId && item.operateStatus === 20 && !isOut(item))
  if (!order || !car) return
  const start = Math.ceil(now / hour) * hour
  Object.assign(order, {
    ...{ siteId, returnSiteId: siteId, carId: car.id, originalModelId: car.modelId },
    ...{ giveStaffId: driversOf(siteId, staff)[0]!.id, cancelTime: timeText(now - hour / 6) },
    ...{ startTime: timeText(start), endTime: timeText(start + 2 * day) },
  } satisfies Partial<Order>)
}
