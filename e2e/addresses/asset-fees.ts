import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'
import { openAssetFee } from '../support/asset-fees'

const cars = 'pages/asset/car-manager'
const records = 'pages/asset/asset-fee'

/** The first open row of a plan. */
const instalment = (world: TestWorld) => openAssetFee(world, 0, (fee) => fee.payableNum)
const editing = async (world: TestWorld, feeCategory: number) => {
  const { id, feeNameId } = await openAssetFee(world, feeCategory)
  return { id, businesId: id, feeCategory, feeNameId, addorEdit: 1 }
}
const ofRecord = (feeCategory: number) => async (world: TestWorld) => ({
  feeCategory,
  businesId: (await openAssetFee(world, feeCategory)).businesId,
})
const planEdit = async (world: TestWorld) => ({
  id: (await instalment(world)).businesId,
  installment: 1,
  businesCode: 'CF00001004',
  status: 'edit',
})

export default [
  { route: `${cars}/fee-info`, query: async (world) => ({ id: (await openAssetFee(world, 5)).carId }) },
  {
    route: `${cars}/merge-confirmation`,
    query: async (world) => ({ carId: (await instalment(world)).carId }),
  },
  {
    route: `${cars}/confirm-fee`,
    async query(world) {
      const { id, carId } = await instalment(world)
      return { carId, idList: `[${id}]`, supplierType: 1, pagefrom: 'expense' }
    },
  },
  {
    route: `${cars}/add-fee`,
    async query(world) {
      const { id, carId } = await openAssetFee(world, 5)
      return { id, carId, operateType: 5 }
    },
  },
  {
    route: `${cars}/form/components/bill-plan`,
    query: async (world) => ({ id: (await instalment(world)).businesId }),
  },
  { route: `${cars}/form/components/bill-plan`, name: 'edit', query: planEdit },
  {
    route: `${cars}/form/components/bill-plan`,
    name: 'changes',
    query: planEdit,
    taps: [(app) => app.top.getByPlaceholder('请输入每期应付金额').last().fill('12000.5'), 'text=确认修改'],
  },
  {
    route: `${cars}/form/components/bill-plan`,
    name: 'single amount',
    async query(world) {
      const { id, businesId } = await openAssetFee(world, 6)
      return {
        id: businesId,
        _id: id,
        feeCategory: 6,
        installment: 0,
        businesCode: 'CF00001013',
        status: 'edit',
      }
    },
  },
  { route: `${records}/list`, query: ofRecord(1) },
  { route: `${records}/list`, name: 'inspection', query: ofRecord(3) },
  { route: `${records}/list`, name: 'bills', query: ofRecord(4), taps: ['text=三方支付账单'] },
  { route: `${records}/add-fee`, query: ofRecord(4) },
  { route: `${records}/edit-fee`, query: (world) => editing(world, 2) },
  { route: `${records}/edit-fee`, name: 'inspection', query: (world) => editing(world, 3) },
  { route: `${records}/confirm-fee`, query: (world) => editing(world, 1) },
  { route: `${records}/confirm-fee`, name: 'violation', query: (world) => editing(world, 4) },
] satisfies AddressRow[]
