/*
 * Shows what takes each car in a period, and which tags it earns by that. `stockOf` keeps the
 * occupancies that touch the period, turns each into a usage and adds one more usage for each pair
 * that clashes. The tags of a car are the union of its usages' tags and those of its channels.
 * `countTags` then sums them up over the cars.
 */
import type { CarStockQuery, Period, StockStatistics, StockUsage } from '../../src/api/car-stock'
import { findRecord, isAmong, sameId } from '../core/records'
import { isInFleet, type Car } from '../data/cars'
import type { Company } from '../data/company'
import { carUses, channels, orderStatuses } from '../data/names'
import type { Order } from '../data/orders'
import { clash, occupancies, overlap, type Occupancy } from '../orders/occupancy'

/** The car is of the store, series and models asked for. */
export const isWanted = (car: Car, query: Partial<CarStockQuery>, { models }: Company) =>
  (!query.siteId || sameId(car.siteId, query.siteId)) &&
  isAmong(car.modelId, query.modelIdList) &&
  isAmong(findRecord(models, car.modelId)?.seriesId, query.seriesIdList)

/**
 * An absent order is compared as undefined, which matches no channel that has a type.
 */
const channelOf = (order?: Order) => channels.find(({ channelType }) => channelType === order?.channelType)

/** Its own tag first. */
function tagsOf({ order, hold, loan, overdue }: Occupancy) {
  // The first tag becomes the usage's `type`, so being overdue outranks the source: an overdue
  // order with `orderSource` 2 gives [4, 2, 10] and type 4.
  if (order) return [...(overdue ? [4] : []), order.orderSource === 2 ? 2 : 1, 10]
  if (loan) return [overdue ? 9 : 8]
  return [hold ? 7 : 3]
}

function ofOrder(order: Order, { stores, models }: Company): Partial<StockUsage> {
  return {
    orderCode: order.orderCode,
    orderStatusName: orderStatuses[order.orderStatus],
    orderStartTime: order.startTime,
    orderEndTime: order.endTime,
    orderModelName: findRecord(models, order.originalModelId)?.modelName,
    clientName: order.memberName,
    memberPhone: order.memberPhone,
    siteName: findRecord(stores, order.siteId)?.siteName,
    returnSiteName: findRecord(stores, order.returnSiteId)?.siteName,
    channelTypeName: channelOf(order)?.name,
    channelOrderCode: order.channelOrderCode,
    channelModelName: order.channelModelName,
  }
}

function stockUsage(taken: Occupancy, company: Company): StockUsage {
  const { refId, useType, fromTime, toTime, order, hold, loan, visit } = taken
  const typeSet = tagsOf(taken)
  // The order's fields are spread last, so that its code replaces the `refId` used as a fallback.
  return {
    ...{ id: refId, refId, fromTime, toTime, type: typeSet[0]!, typeSet, useType },
    useTypeName: carUses[useType]!,
    orderCode: visit?.code ?? loan?.loanNo ?? String(refId),
    createUser: (hold ?? loan)?.createUser ?? order?.createUserName,
    createTime: (hold ?? loan ?? order ?? visit)?.createTime,
    remark: hold?.remark,
    undertaker: findRecord(company.staff, visit?.undertakerId)?.realname,
    industryName: findRecord(company.peers, loan?.peerId)?.industryName,
    ...(order && ofOrder(order, company)),
  }
}

/** The time that two have in common. */
function conflict(first: StockUsage, second: StockUsage): StockUsage {
  // Of the four ends in order the middle two bound the common time: 1 to 5 and 3 to 8 sort to 1,
  // 3, 5, 8 and give 3 to 5. This holds only for two that overlap, and for times whose text sorts
  // by time.
  const [, fromTime, toTime] = [first.fromTime, second.fromTime, first.toTime, second.toTime].sort()
  const id = `${first.id}-${second.id}`
  return {
    ...first,
    id,
    fromTime: fromTime!,
    toTime: toTime!,
    type: 5,
    typeSet: [5],
    repeatList: [first, second],
  }
}

/** The cars in stock, each with what takes it in the period and the tags that it earns by that. */
export function stockOf(query: CarStockQuery, company: Company) {
  const period = periodOf(query)
  const inPeriod = occupancies(company).filter((taken) => overlap(taken, period))
  return company.cars
    .filter((car) => isInFleet(car) && isWanted(car, query, company))
    .filter((car) => isAmong(car.id, query.carId ? [query.carId] : query.carIdList))
    .map((car) => {
      const taken = inPeriod.filter(({ carId }) => carId === car.id)
      // `own` keeps the order of `taken`, since the pairs below find their usages by the same
      // index.
      const own = taken.map((item) => stockUsage(item, company))
      // With `a < b` each pair comes once and no usage is paired with itself.
      const conflicts = taken
        .flatMap((first, a) =>
          taken.flatMap((second, b) => (a < b && clash(first, second) ? [conflict(own[a]!, own[b]!)] : [])),
        )
        .filter((usage) => overlap(usage, period))
      // Conflicts stand before the usages that they are made of.
      const usages = [...conflicts, ...own]
      // Among the tags a channel goes by 100 more than the code of its accounts.
      const byChannel = taken
        .flatMap(({ order }) => channelOf(order) ?? [])
        .map(({ sourceId }) => 100 + sourceId)
      // A car that nothing takes gets the tag 0 alone. One order from source 2 through a channel
      // with `sourceId` 3 gives 2, 10 and 103.
      const tags = new Set(usages.length ? [...usages.flatMap(({ typeSet }) => typeSet), ...byChannel] : [0])
      return { car, usages, tags }
    })
}

export const periodOf = ({ startTime, endTime }: Period) => ({ fromTime: startTime, toTime: endTime })

/** How many cars have each tag. */
export function countTags(stock: { tags: Set<number> }[]) {
  // The tags of a car are a set, so it counts once for each however many usages share it. A tag
  // that no car has gets no field, not a 0.
  const statistics: StockStatistics = {}
  for (const tag of stock.flatMap(({ tags }) => [...tags])) {
    statistics[`num${tag}`] = (statistics[`num${tag}`] ?? 0) + 1
  }
  return statistics
}
