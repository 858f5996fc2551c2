/*
 * Filters, sorts, pages and counts orders for the lists of both kinds. `orderPage` runs `matches`,
 * `sorted` and the paging in turn and then builds the rows, while `orderCounts` puts the same
 * `matches` to work for the statistics. Each of them gathers `orderFacts` once per call, so all
 * orders in one answer are judged by the same moment.
 */
import { orderStates } from '../../src/config/order-codes'
import type { OrderQuery } from '../../src/api/order'
import type { Id } from '../../src/api/post'
import { within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import { findRecord, sameId } from '../core/records'
import type { Company } from '../data/company'
import { orderStatuses } from '../data/names'
import type { Order } from '../data/orders'
import { orderFacts, type OrderFacts } from './facts'
import { orderLabels, wearsOneOf } from './labels'

/**
 * A tuple, so that it can be spread into the last two arguments of `within`.
 */
type Period = [from?: string, to?: string]

/** What a list may be narrowed by; each kind of order has its own names for some of it. */
export interface OrderFilter extends OrderQuery {
  statuses?: (number | string)[]
  labels?: string[]
  modelId?: Id
  orderSource?: number
  channelType?: number
  accountIdList?: Id[]
  platoonCarId?: Id
  /**
   * The periods are required even when no time is asked for, because `matches` spreads them and
   * spreading undefined throws; an empty tuple will do.
   */
  planned: { start: Period; end: Period }
  actual: { start: Period; end: Period }
  created: Period
}

/** The names of the fields by which lists are sorted, where they differ from the record's. */
const sortFields: Record<string, keyof Order> = {
  status: 'orderStatus',
  orderCreateTime: 'createTime',
  expectedTime: 'createTime',
  expectedUseCarTime: 'startTime',
  expectedReturnCarTime: 'endTime',
  realUseCarTime: 'actualStartTime',
  realReturnCarTime: 'actualEndTime',
}

function matches(order: Order, filter: OrderFilter, facts: OrderFacts) {
  const car = facts.car(order.carId)
  // The name on the staff record wins, and the one written on the order serves when the id finds
  // nobody. `task` in the order's info follows the same rule, so a search goes by the name that is
  // shown.
  const named = (id: number | undefined, given?: string | null) => ({
    name: facts.staff(id)?.realname ?? given,
  })
  // The first use is the delivery itself; whoever handed over a later car made a change. With
  // three uses there are two such names to search.
  const changers = order.carUses.slice(1).map((use) => named(use.giveStaffId))
  // The plate belongs to the car, so it is added to a copy of the order for the keyword search.
  const words = { ...order, plate: car?.licenseNo }
  // All conditions have to hold, while among custom labels or quick labels one match is enough.
  // `platoonCarId` works the other way round and leaves out orders that already have that car. The
  // quick labels stand last, so orders ruled out before don't have their fees, contracts and
  // rivals looked at.
  return (
    holds(words, filter.keywords, 'orderCode', 'channelOrderCode', 'plate', 'memberName', 'memberPhone') &&
    fits(order, 'orderStatus', filter.statuses) &&
    fits(order, 'siteId', filter.siteId) &&
    fits(order, 'siteId', filter.siteIdList) &&
    fits(order, 'returnSiteId', filter.returnSiteIdList) &&
    fits(order, 'orderSource', filter.orderSource) &&
    fits(order, 'channelType', filter.channelType) &&
    fits(order, 'accountId', filter.accountIdList) &&
    fits(order, 'orderAcquisitionType', filter.orderAcquisitionType) &&
    fits({ modelId: car?.modelId ?? order.originalModelId }, 'modelId', filter.modelId) &&
    (!filter.customLabelList?.length ||
      order.customLabelList.some((label) => filter.customLabelList!.some((id) => sameId(id, label)))) &&
    (!filter.platoonCarId || !sameId(order.carId, filter.platoonCarId)) &&
    holds(named(order.giveStaffId, order.giveStaffName), filter.giveStaffNameLike, 'name') &&
    holds(named(order.returnStaffId, order.returnStaffName), filter.returnStaffNameLike, 'name') &&
    (!filter.replaceStaffName || changers.some((staff) => holds(staff, filter.replaceStaffName, 'name'))) &&
    holds(order, filter.createUserNameLike, 'createUserName') &&
    within(order.startTime, ...filter.planned.start) &&
    within(order.endTime, ...filter.planned.end) &&
    within(order.actualStartTime, ...filter.actual.start) &&
    within(order.actualEndTime, ...filter.actual.end) &&
    within(order.createTime, ...filter.created) &&
    (!filter.labels?.length || wearsOneOf(order, filter.labels, facts))
  )
}

/**
 * JavaScript lists whole-number keys first, in ascending order, and a negative one such as -100
 * after them, so cancelled orders rank behind all others.
 */
const ranks = Object.keys(orderStatuses).map(Number)

/** What wants doing first: the next delivery, the next return, then what ended last. */
function byStatus(a: Order, b: Order) {
  const rank = ranks.indexOf(a.orderStatus) - ranks.indexOf(b.orderStatus)
  if (rank) return rank
  if (a.orderStatus > orderStates.inUse || a.orderStatus < 0) return b.endTime.localeCompare(a.endTime)
  return a.orderStatus === orderStates.inUse
    ? a.endTime.localeCompare(b.endTime)
    : a.startTime.localeCompare(b.startTime)
}

/**
 * Sorts in place, so it needs an array of its own: `orderPage` hands it the result of `filter`,
 * not the company's list.
 */
function sorted(orders: Order[], { sortField = 'orderStatus', sortType }: OrderFilter) {
  // A name missing from `sortFields` is taken as the record's own. If the record has no such
  // field, all texts are empty and the stable sort keeps the order as it was.
  const field = sortFields[sortField] ?? (sortField as keyof Order)
  const direction = sortType === 'desc' ? -1 : 1
  // `desc` turns everything round, the sequence of the statuses as well as the order within each.
  if (field === 'orderStatus') return orders.sort((a, b) => direction * byStatus(a, b))
  // An absent value becomes the empty text, so orders without an actual end, for instance, come
  // first when ascending.
  const text = (order: Order) => String(order[field] ?? '')
  return orders.sort((a, b) => direction * (text(a) < text(b) ? -1 : text(a) > text(b) ? 1 : 0))
}

/** One page of the orders that fit, each made into the row that the app gets. */
export function orderPage<Row>(
  orders: Order[],
  filter: OrderFilter,
  company: Company,
  show: (order: Order, facts: OrderFacts) => Row,
) {
  const facts = orderFacts(company)
  const page = paged(
    sorted(
      orders.filter((order) => matches(order, filter, facts)),
      filter,
    ),
    filter,
  )
  // Rows are made after the paging, so `show` runs for the orders of this page and not for all
  // that fit.
  return { ...page, data: page.data.map((order) => show(order, facts)) }
}

const tabs: Record<string, number> = {
  waitPlatoonNumber: 10,
  waitGiveNumber: 100,
  useingNumber: 200,
  returnNumber: 300,
  finishNumber: 1000,
  cancelNumber: -100,
}

/** How many orders each status tab and each quick label would list. */
export function orderCounts(orders: Order[], filter: OrderFilter, company: Company) {
  const facts = orderFacts(company)
  // Chosen labels are dropped, so that picking one doesn't bring down the counts of the others. A
  // filter on statuses stays in force.
  const fitting = orders.filter((order) => matches(order, { ...filter, labels: [] }, facts))
  const counts: Record<string, number> = { total: fitting.length }
  for (const [key, status] of Object.entries(tabs)) {
    counts[key] = fitting.filter((order) => order.orderStatus === status).length
  }
  for (const { count, wears } of orderLabels) {
    // Adds instead of setting, because two labels share `waitConfirm`: 3 orders from one and 2
    // from the other make 5.
    counts[count] = (counts[count] ?? 0) + fitting.filter((order) => wears(order, facts)).length
  }
  return counts
}

/** Orders by number and lessee, the newest first, as many as anybody reads. */
export const orderChoices = (orders: Order[], words: string | undefined, { stores }: Company) =>
  orders
    .map((order) => ({ order, codeMemberName: `${order.orderCode} ${order.memberName ?? ''}` }))
    .filter((choice) => holds(choice, words, 'codeMemberName'))
    .reverse()
    .slice(0, 100)
    .map(({ order, codeMemberName }) => ({
      id: order.id,
      codeMemberName,
      orderCode: order.orderCode,
      siteId: order.siteId,
      siteName: findRecord(stores, order.siteId)?.siteName ?? '',
      memberName: order.memberName,
      memberPhone: order.memberPhone,
    }))
