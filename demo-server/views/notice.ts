import { orderSyncs } from '../channels/order-syncs'
import type { Server } from '../core/types'
import type { Notice } from '../data/notices'
import { menusOf } from '../data/staff'

const orderRight = (orderType?: number | null) =>
  orderType === 3 ? 'zeltapp:car-violation.fee' : `zeltapp:order:${orderType === 1 ? 'short' : 'long'}-order`

/** The right that it takes to deal with each type of notice; those about orders and fees go by `orderRight`. */
const rights: [types: number[], right: string][] = [
  [[2], 'zeltapp:order-sync'],
  [[11], 'zelapp:1:operation:caroilview'],
  [[12], 'zelapp:1:operation:mileageview'],
  [[13], 'zelapp:1:operation:insureCompulsoryview'],
  [[14], 'zelapp:1:operation:insureBusinessview'],
  [[15], 'zelapp:1:operation:imaintenanceWaitview'],
  [[16], 'zelapp:1:operation:inspectionWaitview'],
  [[17], 'zeltapp:car-repair'],
  [[18], 'zeltapp:car-violation'],
  [[20, 21, 22, 23, 24, 25], 'zeltapp:work-order'],
  [[26, 27, 28, 29], 'zeltapp:operate-cost'],
  [[30], 'zeltapp:inventory-occupy-record'],
  [[33], 'zeltapp:sync-ota-price'],
]

/** Drivers hear of their own work only, and of a cost document hear those who have to do with it. */
function concerns({ type, bizDataJson }: Notice, { data, user }: Server) {
  const work = data.workOrders.find(({ workCode }) => workCode === bizDataJson?.code)
  if (user.staffPostName === '司机' && (work || type === 20)) return work?.workOperatorId === user.id
  const cost = data.costs.find(({ code }) => code === bizDataJson?.code)
  if (!cost || user.admin) return true
  return cost.applyStaffId === user.id || cost.checkFlowList.some(({ staffId }) => staffId === user.id)
}

/** The notices that were sent to the user: nobody is told of a matter that they may not open. */
export function noticesOf(server: Server) {
  // A sync that has ended meanwhile sends its notice.
  orderSyncs(server.data)
  const held = menusOf(server.user)
  return server.data.notices.filter((notice) => {
    const orderType = notice.bizDataJson?.orderType
    const right = orderType
      ? orderRight(orderType)
      : rights.find(([types]) => types.includes(notice.type))?.[1]
    return (!right || held.includes(right)) && concerns(notice, server)
  })
}
