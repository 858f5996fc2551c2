import { createAlerts, createWarnConfig } from './alerts'
import { createBookings } from './bookings'
import { createCars } from './cars'
import { createChannelAccounts } from './channel-accounts'
import { createContracts } from './contracts'
import { createClients, createMembers } from './customers'
import { createEnterprise } from './enterprise'
import { createFees } from './fees'
import { createCarHolds } from './holds'
import { createLogs } from './logs'
import { createModels } from './models'
import { createNotices } from './notices'
import { createOrders } from './orders'
import { createOrganizations } from './organizations'
import { createGpsDevices, createPeers, createPriceTemplates, createSuppliers } from './partners'
import { createRandom } from './random'
import { createStaff } from './staff'
import { createStores } from './stores'
import { createAppVersion } from './version'
import { createWorkOrders } from './work-orders'

/** The whole company: every record that the server knows. Made anew for each world, always the same but for the date. */
export function createCompany(now = Date.now()) {
  const random = createRandom(20260101)
  const stores = createStores()
  const staff = createStaff()
  const models = createModels()
  const cars = createCars(models, random, now)
  const clients = createClients(random, now)
  const members = createMembers(random, now)
  const bookings = createBookings(cars, models, random, now)
  const orders = createOrders(bookings, { now, stores, cars, models, members, staff })
  const workOrders = createWorkOrders(orders, stores, staff, now)
  const channelAccounts = createChannelAccounts(now)
  return {
    appVersion: createAppVersion(),
    enterprise: createEnterprise(),
    stores,
    organizations: createOrganizations(stores),
    staff,
    models,
    cars,
    clients,
    members,
    suppliers: createSuppliers(),
    peers: createPeers(),
    gpsDevices: createGpsDevices(),
    priceTemplates: createPriceTemplates(),
    shortOrders: orders.filter((order) => order.kind === 1),
    longOrders: orders.filter((order) => order.kind === 2),
    orderFees: createFees(orders, models, now),
    contracts: createContracts(orders),
    workOrders,
    channelAccounts,
    carHolds: createCarHolds(orders, now),
    operateLogs: createLogs(now),
    alerts: createAlerts(cars, now),
    warnConfig: createWarnConfig(),
    notices: createNotices({ orders, workOrders, cars, channelAccounts, now }),
  }
}

export type Company = ReturnType<typeof createCompany>
