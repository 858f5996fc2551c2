import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

const signRecords = 'pages/contract/electronicContract/list'

/** The contract tab of a short-term order with such a contract. */
const tabWith = (payType: 0 | 1, contractStatus: number) => async (world: TestWorld) => {
  const ids = (await world.read('shortOrders')).map(({ id }) => id)
  const { orderId } = await world.find(
    'contracts',
    (one) => one.payType === payType && one.contractStatus === contractStatus && ids.includes(one.orderId),
  )
  return { id: orderId, tab: 'contract', contractIndex: payType }
}

const forms = 'pages/order/contract-content'
const running = { orderStatus: 200, orderSource: 1 }

/** An ordinary contract that is being signed, of the order of this kind that runs. */
const toEdit = (list: 'shortOrders' | 'longOrders', contractType: 1 | 2) => async (world: TestWorld) => {
  const order = await world.find(list, running)
  const { id } = await world.find('contracts', { payType: 0, contractStatus: 2 })
  await world.change('contracts', id, { orderId: order.id, contractType })
  return { id, orderType: order.kind, contractType }
}

export default [
  { route: 'pages/order/short-order/detail/index', name: 'contracts, ordinary', query: tabWith(0, 2) },
  { route: 'pages/order/short-order/detail/index', name: 'contracts, paid', query: tabWith(1, 7) },
  {
    route: 'pages/order/short-order/detail/index',
    name: 'contracts, no car',
    query: async (world) => ({
      id: (await world.find('shortOrders', { orderStatus: 10, orderSource: 1 })).id,
      tab: 'contract',
    }),
    taps: ['text=手动生成电子合同'],
  },
  {
    route: 'pages/order/long-order/detail/index',
    name: 'contracts, on paper',
    query: async (world) => ({
      id: (await world.find('longOrders', ({ papers }) => papers[0]?.contractFileId)).id,
      tab: 'contract',
      contractIndex: 2,
    }),
    taps: ['text=编辑合同附件'],
  },
  {
    route: `${forms}/contract-verify`,
    query: async (world) => ({ isOrderType: 1, id: (await world.find('clients')).id }),
  },
  {
    route: `${forms}/contract-verify`,
    name: 'channel car',
    query: async (world) => ({
      isOrderType: 2,
      id: (await world.find('shortOrders', (order) => order.channelCarLicenseNo)).id,
      orderType: 2,
    }),
  },
  {
    route: `${forms}/contract-info`,
    query: async (world) => ({
      id: (await world.find('shortOrders', running)).id,
      orderType: 2,
      contractPayType: 0,
    }),
  },
  {
    route: `${forms}/contract-info`,
    name: 'paid, long-term',
    query: async (world) => ({
      id: (await world.find('longOrders', running)).id,
      orderType: 3,
      contractPayType: 1,
    }),
  },
  { route: `${forms}/edit-contract`, query: toEdit('shortOrders', 1) },
  { route: `${forms}/edit-contract`, name: 'long-term renewal', query: toEdit('longOrders', 2) },
  { route: signRecords },
  { route: signRecords, name: 'paid', taps: ['text=付费版合同'] },
  { route: 'pages/contract/filePreview', query: { url: 'javascript:alert(1)' } },
] satisfies AddressRow[]
