/*
 * Opens an edit form on a stored record, saves without touching a field and expects the record to
 * be the same as before. Each row of the table names a form, the list that its record is in, its
 * route and a function that prepares the record. That function also gives the query when the form
 * needs more than an id. A field that a form drops, rounds or fills by itself shows up as a
 * difference.
 */
import { queryTexts, writeAddress, type QueryInput } from '../src/platform/routes'
import type { TestWorld } from '../testing/world'
import { expect, test } from './support/app'
import { storedFee } from './support/fees'
import { renewalQuery, runningOrder } from './support/renewal'

/** The record, and the query with which its form is opened. */
type Opened = [record: { id: number }, query?: QueryInput]

/** The car is brought to the customer, and fetched there. */
async function toTheDoor(world: TestWorld, list: 'shortOrders' | 'longOrders'): Promise<Opened> {
  // Both the store of departure and that of return must offer the service at the door. The
  // addresses and positions are then written into the order, so that the form has them to lose.
  const visiting = (await world.read('stores')).filter(({ rules }) => rules.onsiteService).map(({ id }) => id)
  const { id } = await world.find(
    list,
    ({ orderStatus, orderSource, siteId, returnSiteId }) =>
      orderStatus === 100 && orderSource === 1 && [siteId, returnSiteId].every((id) => visiting.includes(id)),
  )
  const there = { sendServiceFlag: 1, address: '火车东站', longitude: 120.21, latitude: 30.29 }
  const back = { returnServiceFlag: 1, returnAddress: '西湖', returnLongitude: 120.14, returnLatitude: 30.24 }
  return [await world.change(list, id, { ...there, ...back })]
}

/**
 * The form is that of the renewal, but what is compared is the order, which holds its renewals.
 */
async function renewed(world: TestWorld, kind: 'short' | 'long'): Promise<Opened> {
  const order = await runningOrder(world, kind)
  return [order, await renewalQuery(world, kind, order)]
}

async function ownPayment(world: TestWorld): Promise<Opened> {
  const { id } = await world.find('costs', ({ costType, businessId }) => costType === 2 && businessId)
  // The payment is put in the name of `demo` and into a set state before its form is opened.
  const applicant = await world.find('staff', { username: 'demo' })
  return [await world.change('costs', id, { checkStatus: 2, applyStaffId: applicant.id })]
}

async function commercialPolicy(world: TestWorld): Promise<Opened> {
  const policy = await world.find('policies', { insureKind: 1 })
  // This form takes the id as `insureId`, together with the kind of policy and the mode.
  return [policy, { pageType: 'edit', insure: 1, insureId: policy.id }]
}

// prettier-ignore
const forms = [
  ['short-term order', 'shortOrders', 'pages/order/short-order/form/edit', (world) => toTheDoor(world, 'shortOrders')],
  ['long-term order', 'longOrders', 'pages/order/long-order/form/edit', (world) => toTheDoor(world, 'longOrders')],
  ['short-term renewal', 'shortOrders', 'pages/order/short-order/components/change-relet', (world) => renewed(world, 'short')],
  ['long-term renewal', 'longOrders', 'pages/order/long-order/components/change-relet', (world) => renewed(world, 'long')],
  ['rent', 'orderFees', 'pages/order/long-order/edit-fees', async (world) => [await storedFee(world, 'long', 1)]],
  ['car', 'cars', 'pages/asset/car-manager/form/index', async (world) => [await world.find('cars', { source: 1 })]],
  ['insurance policy', 'policies', 'pages/asset/car-insure/form/index', commercialPolicy],
  ['payment', 'costs', 'pages/operate-cost/pay-form/index', ownPayment],
  ['member', 'members', 'pages/market/memberManage/member/components/add', async (world) => [await world.find('members')]],
] satisfies [name: string, list: Parameters<TestWorld['find']>[0], route: string, open: (world: TestWorld) => Promise<Opened>][]

for (const [name, list, route, open] of forms)
  test(`${name}: a record that is saved as it was opened stays as it was`, async ({ app }) => {
    // Without a query of its own, a form is opened with the id alone.
    const [{ id }, query = { id }] = await open(app.world)
    const stored = () => app.world.find(list, (record: { id: number }) => record.id === id)
    // Read after the preparation, whose changes are part of what must stay.
    const before = await stored()
    await app.open(writeAddress(route, queryTexts(query)).slice(1))
    await app.top
      .getByRole('button', { name: /^(完成|确[定认])$/ })
      .last()
      .tap()
    // Leaving the form is the sign that it was saved. Compared any earlier, the record would be
    // unchanged simply because nothing had been sent.
    await expect(app.page).not.toHaveURL(new RegExp(route))
    expect(await stored()).toEqual(before)
  })
