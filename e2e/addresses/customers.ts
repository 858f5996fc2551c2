import type { Client, Member } from '../../demo-server/data/customers'
import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

const area = 'pages/market/memberManage'

const member = (fields: Partial<Member>) => async (world: TestWorld) => ({
  id: (await world.find('members', fields)).id,
})
const client = (fields: Partial<Client>) => async (world: TestWorld) => ({
  id: (await world.find('clients', fields)).id,
})
const failed = { ecAuthenticationStatus: 0 }

export default [
  { route: `${area}/list` },
  { route: `${area}/list`, name: 'clients', taps: ['text=企业客户'] },
  { route: `${area}/member/components/add` },
  { route: `${area}/member/components/add`, name: 'edit', query: member(failed) },
  { route: `${area}/member/detail/index`, query: member(failed) },
  { route: `${area}/member/components/label`, query: member({ memberLabel: 2 }) },
  { route: `${area}/member/components/block`, query: member({ memberStatus: 0 }) },
  { route: `${area}/member/components/restore`, query: member({ memberStatus: 1 }) },
  { route: `${area}/clientInfo/components/add`, query: client(failed) },
  { route: `${area}/clientInfo/detail/index`, query: client(failed) },
] satisfies AddressRow[]
