/*
 * Lists the addresses of the vehicle pages, with the taps or the query that bring each into a
 * particular state. Queries are functions of the test world: they look up a fitting record when
 * called and return its ids, so no id is written down here. The small helpers above the table
 * build the queries and taps that several rows share.
 */
import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'

const base = 'pages/asset/car-manager'

/**
 * Picks a car whose purchase contract has instalments. The optional chaining passes over cars
 * without such a contract.
 */
const inInstalments = async (world: TestWorld) => ({
  id: (await world.find('cars', (car) => car.contractCarPurchaseEditVo?.useInstallment)).id,
})
/**
 * Starts from the record, not from the car, so the car whose id is returned has at least one
 * record of that kind.
 */
const carWith =
  (records: 'repairs' | 'maintenances' | 'inspections' | 'violations' | 'policies') =>
  async (world: TestWorld) => ({
    id: (await world.find(records)).carId,
  })
/**
 * The quoted label must match the whole text, while the unquoted selectors before it also match a
 * part.
 */
const underMore = (label: string) => ['text=空闲可租', 'text=更多', `text="${label}"`]

export default [
  { route: `${base}/list` },
  { route: `${base}/list`, name: 'new plate', taps: underMore('更换车牌号') },
  { route: `${base}/list`, name: 'disposal', taps: underMore('处置') },
  { route: 'pages/asset/car-disposal/list' },
  { route: 'pages/asset/car-return/list' },
  { route: 'pages/asset/car-return/list', name: 'deletion', taps: ['text="删除"'] },
  {
    route: `${base}/return-car`,
    query: async (world) => ({ carId: (await world.find('cars', { source: 2 })).id }),
  },
  {
    route: `${base}/change-model`,
    // The record travels as JSON in one parameter. The model's name is looked up through the car's
    // modelId.
    async query(world) {
      const { id, licenseNo, modelId } = await world.find('cars')
      const { modelName } = await world.find('models', { id: modelId })
      return { record: JSON.stringify({ id, licenseNo, modelId, modelName }) }
    },
  },
  { route: `${base}/form/index` },
  {
    route: `${base}/form/index`,
    name: 'papers and policies',
    taps: ['text=车辆基本信息', 'text=行驶证信息', 'text=交强险保险单', 'text=添加交强险', 'text=添加商业险'],
  },
  { route: `${base}/form/index`, name: 'edit', query: inInstalments },
  { route: `${base}/detail/index`, query: inInstalments },
  { route: `${base}/detail/maintenance-record`, query: carWith('maintenances') },
  { route: `${base}/detail/repair-record`, query: carWith('repairs') },
  { route: `${base}/detail/inspect-record`, query: carWith('inspections') },
  { route: `${base}/detail/violation-record`, query: carWith('violations') },
  { route: `${base}/detail/mileage-record`, query: carWith('violations') },
  { route: `${base}/detail/business-insure-info`, query: carWith('policies') },
  { route: `${base}/detail/jq-insure-info`, query: carWith('policies') },
] satisfies AddressRow[]
