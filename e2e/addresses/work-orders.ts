/*
 * Lists the addresses of the work order list and of the forms that belong to its steps. List rows
 * vary the role, the filter or the tapped tab. Form rows need a work order in the right state,
 * which step obtains through driversWork and hands to stepQuery.
 */
import type { AddressRow } from '../support/addresses'
import { driversWork, stepQuery } from '../support/work-orders'

const list = 'pages/work/workOrder/list'
const form = 'pages/work/workOrder/form'

/**
 * The state's type is read from driversWork's third parameter, so a change to that helper shows up
 * here as a type error. The lookup waits until the query is called with a world.
 */
const step = (
  route: AddressRow['route'],
  ...[workType, state]: [1 | 2 | 3, Parameters<typeof driversWork>[2]]
): AddressRow => ({
  route,
  query: async (world) => stepQuery(world, await driversWork(world, workType, state)),
})

export default [
  { route: list, as: 'dispatcher' },
  { route: list, name: 'driver', as: 'driver', query: { statusList: 3 } },
  { route: list, name: 'changes', as: 'driver', taps: ['text=换车工单'] },
  {
    route: list,
    name: 'refused',
    query: async (world) => ({
      workOrderCode: (await world.find('workOrders', { workSonStatus: 33 })).workCode,
    }),
  },
  { route: 'pages/utils/moreFilter', name: 'work-orders', from: list, taps: ['text="筛选"'] },
  { route: 'pages/work/workOrder/imgtip' },
  step(`${form}/assignPage`, 1, { status: 1 }),
  step(`${form}/applyReassignmentPage`, 1, { status: 3 }),
  {
    route: `${form}/reviewReassignment`,
    query: async (world) => stepQuery(world, await world.find('workOrders', { workSonStatus: 31 })),
  },
  step(`${form}/handleGiveCar`, 1, { status: 3 }),
  step(`${form}/handleChangeCar`, 3, { status: 3 }),
  step(`${form}/carWarehousing`, 3, { status: 4, workSonStatus: 42 }),
  { route: `${form}/createChangeCarWorkOrder` },
  {
    route: `${form}/createChangeCarWorkOrder`,
    name: 'of-order',
    // Id, code and car are taken from one order, so the form is opened with values that agree. The
    // refType of 2 goes with an order from longOrders.
    async query(world) {
      const { id, orderCode, carId } = await world.find('longOrders', { orderStatus: 200, siteId: 4 })
      return { refType: 2, refId: id, refCode: orderCode, carId, type: 'order' }
    },
  },
] satisfies AddressRow[]
