/*
 * Lists the states of the work order detail page as rows that share one route and differ in name
 * and query. A query finds a work order, turns it into parameters with detailQuery and adds the
 * tab to open.
 */
import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'
import { detailQuery } from '../support/work-orders'

const route = 'pages/work/workOrder/detail/index'

const orderPane = (name: string, refType: 1 | 2, associationorderTab: number): AddressRow => ({
  route,
  name,
  // refType 1 looks among the short orders and 2 among the long ones. Spreading the work order
  // first lets refType and refId replace its own, so it points to the order just found.
  async query(world) {
    const { id } = await world.find(refType === 1 ? 'shortOrders' : 'longOrders', { orderStatus: 300 })
    const work = await world.find('workOrders', { status: 5 })
    return { ...detailQuery({ ...work, refType, refId: id }), tab: 2, associationorderTab }
  },
})

/**
 * Moves an existing cost to the work order before the address is built, so the costs tab has
 * something to show.
 */
async function withCosts(world: TestWorld) {
  const work = await world.find('workOrders', { status: 5 })
  await world.change('costs', (await world.find('costs')).id, { workId: work.id })
  return { ...detailQuery(work), tab: 1 }
}

export default [
  {
    route,
    query: async (world) => detailQuery(await world.find('workOrders', { workSonStatus: 32 })),
  },
  { route, name: 'costs', query: withCosts },
  orderPane('short-order', 1, 0),
  orderPane('long-order', 2, 0),
  orderPane('short-fees', 1, 1),
  orderPane('long-fees', 2, 1),
  orderPane('contracts', 1, 3),
] satisfies AddressRow[]
