import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

const policyId = async (world: TestWorld, insureKind: number) =>
  (await world.find('policies', { insureKind })).id
const policy = (insure: number) => async (world: TestWorld) => ({ id: await policyId(world, insure), insure })

export default [
  { route: 'pages/asset/car-insure/list' },
  { route: 'pages/asset/car-insure/detail/index', query: policy(0) },
  { route: 'pages/asset/car-insure/detail/index', name: 'commercial', query: policy(1) },
  {
    route: 'pages/asset/car-insure/form/index',
    query: async (world) => ({
      pageType: 'add',
      insure: 0,
      carId: (await world.find('cars')).id,
      pagefrom: 'home',
    }),
    taps: ['role=button[name="新增交强险"]'],
  },
  {
    route: 'pages/asset/car-insure/form/index',
    name: 'edit',
    query: async (world) => ({ pageType: 'edit', insure: 1, insureId: await policyId(world, 1) }),
  },
  { route: 'pages/asset/car-insure/form/refund', query: policy(0) },
  { route: 'pages/asset/car-insure/form/continuous', query: policy(0) },
] satisfies AddressRow[]
