import type { Cost } from '../../demo-server/data/costs'
import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

const area = 'pages/operate-cost'

const cost =
  (fits: (cost: Cost) => unknown, more = {}) =>
  async (world: TestWorld) => ({ id: (await world.find('costs', fits)).id, ...more })

/** A document of the signed-in user's own. */
const own =
  (costType: number, checkStatus: number, more = {}) =>
  async (world: TestWorld) => {
    const { id } = await world.find('costs', (found) => found.costType === costType && found.businessId)
    await world.change('costs', id, {
      checkStatus,
      applyStaffId: (await world.find('staff', { username: 'demo' })).id,
    })
    return { id, ...more }
  }

const payee = async (world: TestWorld) => ({ id: (await world.find('staff')).id, orderType: 'staffOrder' })

export default [
  { route: `${area}/list` },
  { route: `${area}/list`, name: 'to decide', query: { tag: 1 } },
  { route: `${area}/apply-form/index` },
  { route: `${area}/apply-form/index`, name: 'edit', query: own(1, 2) },
  { route: `${area}/pay-form/index` },
  { route: `${area}/pay-form/index`, name: 'again', query: own(2, 6, { type: 'againType' }) },
  {
    route: `${area}/detail/index`,
    query: cost(({ payStatus, batch, checkStatus }) => payStatus === 1 && batch && checkStatus === 4),
  },
  {
    route: `${area}/detail/index`,
    name: 'rejected',
    query: cost(({ checkStatus, workId }) => checkStatus === 6 && workId),
  },
  {
    route: `${area}/detail/index`,
    name: 'approval',
    query: cost(({ checkStatus }) => checkStatus === 3, { type: 'checkType' }),
  },
  { route: `${area}/detail/cancelReason`, query: cost(({ checkStatus }) => checkStatus === 3) },
  { route: `${area}/detail/reason`, query: cost(({ checkStatus }) => checkStatus === 6, { ifAgain: 1 }) },
  {
    route: `${area}/detail/payFee`,
    query: cost(({ checkStatus, payStatus, businessId }) => checkStatus === 4 && !payStatus && businessId),
  },
  {
    route: `${area}/detail/financeRemit`,
    query: cost(({ payFileIdList }) => payFileIdList?.length),
  },
  { route: `${area}/bankInfo/list`, query: payee },
  { route: `${area}/bankInfo/add`, query: payee },
] satisfies AddressRow[]
