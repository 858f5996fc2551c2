import type { Violation } from '../../demo-server/data/violations'
import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

const violation =
  (fits: (violation: Violation) => unknown, query = {}) =>
  async (world: TestWorld) => ({ id: (await world.find('violations', fits)).id, ...query })
const reminded = violation(({ urgeList }) => urgeList?.length)
const inPerson = violation(({ handleType }) => handleType !== 1)
const form = 'pages/asset/car-violation/components/add'

export default [
  { route: 'pages/asset/car-violation/list' },
  { route: form },
  {
    route: form,
    name: 'from-order',
    query: async (world) => ({
      origin: 'long-order',
      orderId: (await world.find('longOrders', { orderStatus: 200 })).id,
    }),
  },
  {
    route: form,
    name: 'handle',
    query: violation(({ eventStatus, handleType }) => !eventStatus && handleType === 2, { origin: 'handle' }),
  },
  {
    route: form,
    name: 'finish',
    query: violation(({ eventStatus, handleType }) => eventStatus === 1 && handleType === 1, {
      origin: 'finish',
    }),
  },
  { route: 'pages/asset/car-violation/detail/index', query: reminded },
  { route: 'pages/asset/car-violation/detail/index', name: 'in-person', query: inPerson },
  { route: 'pages/asset/car-violation/detail/callRecord', query: reminded },
  { route: 'pages/asset/car-violation/reminder', query: reminded },
  { route: 'pages/asset/car-violation/driving-license', query: inPerson },
  { route: 'pages/asset/car-violation-sms/list' },
] satisfies AddressRow[]
