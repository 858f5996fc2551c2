/*
 * Lists the addresses of the maintenance, repair and inspection pages. The detail pages and some
 * forms need a record in a given status, which job and inspection look up, while fromOrder opens a
 * form on behalf of a long order.
 */
import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

/**
 * Returns a query function, so the record is looked up when the address is visited. The extras are
 * spread after the id: job('maintenances', 1, { pageType: 'end' }) yields that id plus pageType.
 */
const job =
  (list: 'maintenances' | 'repairs', status: number, more = {}) =>
  async (world: TestWorld) => ({ id: (await world.find(list, { status })).id, ...more })

/**
 * Separate from job because inspections keep their state in inspectionStatus instead of status.
 */
const inspection =
  (inspectionStatus: number, more = {}) =>
  async (world: TestWorld) => ({ id: (await world.find('inspections', { inspectionStatus })).id, ...more })

async function fromOrder(world: TestWorld) {
  const { id, carId, orderCode } = await world.find('longOrders', { orderStatus: 200 })
  return { origin: 'long-order', orderId: id, carId, orderNo: orderCode }
}

export default [
  { route: 'pages/asset/car-maintenance/list' },
  { route: 'pages/asset/car-maintenance/form/index', query: job('maintenances', 1, { pageType: 'end' }) },
  { route: 'pages/asset/car-maintenance/detail/index', query: job('maintenances', 2) },
  { route: 'pages/asset/car-maintenance/components/projectList', query: async () => ({ ids: '[8402]' }) },
  { route: 'pages/asset/car-repair/list' },
  { route: 'pages/asset/car-repair/form/index', query: fromOrder },
  { route: 'pages/asset/car-repair/detail/index', query: job('repairs', 1) },
  { route: 'pages/asset/car-repair/components/projectList', query: async () => ({ ids: '[]' }) },
  { route: 'pages/asset/car-inspect/list' },
  { route: 'pages/asset/car-inspect/components/add', query: inspection(1, { origin: 'finish' }) },
  { route: 'pages/asset/car-inspect/components/add', name: 'from an order', query: fromOrder },
  { route: 'pages/asset/car-inspect/detail/index', query: inspection(1) },
] satisfies AddressRow[]
