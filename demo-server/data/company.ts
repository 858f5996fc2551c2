/*
 * Puts the company's data together in two stages. `createRecords` first builds the basics and
 * passes them to the separate builders, sharing some results between those that refer to each
 * other. `createCompany` then runs the steps that need the whole company and work on it in place,
 * and hands out that same object. Each call builds its own records, so companies do not share the
 * lists made here.
 */
import type { AssetFee } from '../asset-fees/books'
import { seedStockSyncs, type StockSync } from '../channels/stock-syncs'
import { startClock, testMoment } from '../core/clock'
import type { PaymentBill } from '../fees/bills'
import { createAlerts, createWarnConfig } from './alerts'
import { bookAssetFees } from './asset-fees'
import { createBasics } from './basics'
import { issueBills } from './bills'
import { createChannelAccounts } from './channel-accounts'
import { createOrderSyncs, createPriceSyncs } from './channel-syncs'
import { createContractAccount, createContracts } from './contracts'
import { createCostFlow, createCosts } from './costs'
import { createEnterprise } from './enterprise'
import { createEtcOrders } from './etc-orders'
import { createFeeBooks } from './fees'
import { createCarHolds, createCarLoans } from './holds'
import { createInspections } from './inspections'
import { createLogs } from './logs'
import { createMaintenances } from './maintenances'
import { createNotices, type Notice } from './notices'
import { createOrganizations } from './organizations'
import { createGpsDevices, createPeers, createPriceTemplates, createSuppliers } from './partners'
import { createPayeeAccounts } from './payee-accounts'
import { createPaymentAccounts } from './payment-accounts'
import { createPolicies } from './policies'
import { createRepairs } from './repairs'
import { createAppVersion } from './version'
import { createViolations } from './violations'
import { createWorkOrders } from './work-orders'

/**
 * The whole company: every record that the server knows. Made anew for each world, always the same but for the date.
 * A new collection is one line, `repairs: createRepairs(basics)`; it reads the basics and leaves them as they are.
 */
function createRecords(now: number) {
  const basics = createBasics(now)
  // The builders get `orders` as one list, while the company keeps it only split by kind. The
  // split does not copy the orders: the short and long lists hold the same objects that the
  // builders saw.
  const { stores, staff, models, cars, clients, members, orders } = basics
  // Work orders and payee accounts must exist before the costs, which look up a work order by its
  // `refId` and keep the payee account they find. The company returns these same lists, so the
  // references hold.
  const workOrders = createWorkOrders(basics)
  const payeeAccounts = createPayeeAccounts(staff)
  const costs = createCosts(basics, workOrders, payeeAccounts)
  // Made once and used three times: for the company's own list and for both kinds of sync, whose
  // records copy the account's details.
  const channelAccounts = createChannelAccounts(now)
  const violations = createViolations(basics)
  return {
    /** The company's time. Answers ask here, never the machine: a test's company lives on another day. */
    now: startClock(now),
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
    ...createFeeBooks(basics),
    paymentAccounts: createPaymentAccounts(),
    assetFees: [] as AssetFee[],
    paymentBills: [] as PaymentBill[],
    contracts: createContracts(basics),
    contractAccount: createContractAccount(),
    workOrders,
    channelAccounts,
    orderSyncs: createOrderSyncs(basics, channelAccounts),
    priceSyncs: createPriceSyncs(basics, channelAccounts),
    stockSyncs: [] as StockSync[],
    carHolds: createCarHolds(orders, now),
    carLoans: createCarLoans(basics),
    violations,
    repairs: createRepairs(basics),
    maintenances: createMaintenances(basics),
    inspections: createInspections(basics),
    policies: createPolicies(basics),
    mileageEdits: [] as { carId: number; time: string; mileage: number }[],
    costs,
    costFlow: createCostFlow(),
    payeeAccounts,
    etcOrders: createEtcOrders(basics),
    operateLogs: createLogs(now, violations),
    alerts: createAlerts(basics),
    warnConfig: createWarnConfig(),
    notices: [] as Notice[],
  }
}

/**
 * Follows whatever `createRecords` returns, so a new collection joins the type by itself. A list
 * that starts empty needs its `as` cast there, or the type would not say what it holds.
 */
export type Company = ReturnType<typeof createRecords>

export function createCompany(now = testMoment) {
  const company = createRecords(now)
  // A bill holds its fees back, so it is written into the finished books.
  issueBills(company)
  bookAssetFees(company)
  seedStockSyncs(company)
  // Notices come last because they are made from the company as the steps above leave it. Until
  // then the list is empty, and `createNotices` cannot count on finding anything in it.
  company.notices = createNotices(company, now)
  return company
}
