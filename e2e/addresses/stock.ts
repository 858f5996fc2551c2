import type { TestWorld } from '../../testing/world'
import type { AddressRow } from '../support/addresses'
import { findCard } from '../support/orders'

/** An order that waits for its car, and a car of its store and model. */
async function waiting(world: TestWorld) {
  const order = await world.find('shortOrders', { orderStatus: 10 })
  const { siteId, startTime, endTime, originalModelId: modelId } = order
  const { siteName } = await world.find('stores', { id: siteId })
  const { modelName } = await world.find('models', { id: modelId })
  const { id: carId, licenseNo } = await world.find('cars', { modelId, siteId, operateStatus: 20 })
  return {
    booking: { siteId, siteName, modelId, modelName, startTime, endTime },
    car: { carId, licenseNo, modelName },
  }
}

async function chooserOfForm(world: TestWorld) {
  const text = JSON.stringify({ ...(await waiting(world)).booking, carSource: 1 })
  return { type: 'short-order', data_json: text, orderInfo_json: text }
}

export default [
  { route: 'pages/asset/stock/index' },
  {
    route: 'pages/asset/stock/index',
    name: 'a day',
    taps: [
      (app) =>
        app.top
          .locator('.day-grid .car')
          .first()
          .tap({ position: { x: 30, y: 15 } }),
    ],
  },
  { route: 'pages/asset/stock/index', name: 'models', taps: ['role=tab[name="车型库存"]'] },
  {
    route: 'pages/asset/stock/car-stock/car',
    async query(world) {
      const { car, booking } = await waiting(world)
      return { data_json: JSON.stringify({ ...car, siteId: booking.siteId, modelId: booking.modelId }) }
    },
  },
  { route: 'pages/asset/stock/car-stock/selector', query: chooserOfForm },
  {
    route: 'pages/asset/stock/car-stock/selector',
    name: 'assign',
    from: 'pages/order/order',
    taps: [
      async (app) => findCard(app, await app.world.find('shortOrders', { orderStatus: 10, orderSource: 1 })),
      'role=button[name="排车"]',
    ],
  },
  {
    route: 'pages/asset/stock/car-stock/platoon-car',
    async query(world) {
      const { car, booking } = await waiting(world)
      const startDate = booking.startTime.slice(0, 10)
      return { info: JSON.stringify({ ...car, carModelId: booking.modelId, startDate }) }
    },
  },
  { route: 'pages/asset/stock/car-stock/temp-use', query: async (world) => (await waiting(world)).car },
  {
    route: 'pages/asset/stock/car-stock/remove-temp-use',
    query: async (world) => (await waiting(world)).car,
  },
  {
    route: 'pages/asset/stock/model-stock/selector',
    query: async (world) => ({ ...(await waiting(world)).booking, modelId: undefined, modelName: undefined }),
  },
  {
    route: 'pages/asset/stock/model-stock/detail',
    query: async (world) => ({ params: JSON.stringify((await waiting(world)).booking) }),
  },
] satisfies AddressRow[]
