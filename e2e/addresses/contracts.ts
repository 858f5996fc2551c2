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
  { route: signRecords },
  { route: signRecords, name: 'paid', taps: ['text=付费版合同'] },
  { route: 'pages/contract/filePreview', query: { url: 'javascript:alert(1)' } },
] satisfies AddressRow[]
