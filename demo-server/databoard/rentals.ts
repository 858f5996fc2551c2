import { day, hour, readTime } from '../core/clock'
import { recordOf } from '../core/records'
import type { Company } from '../data/company'
import { channels } from '../data/names'
import { createRandom } from '../data/random'
import { charges, linesOf, net, paid } from '../fees/books'
import { orderFacts } from '../orders/facts'
import { allOrders } from '../orders/find'

/** An order as the board counts it. */
export interface Rental {
  kind: 1 | 2
  siteId: number
  modelId?: number
  /** 0 for the company's own customers. */
  channelType: number
  ordered: number
  start: number
  end: number
  /** What the car itself costs, and what has been settled of all charges. */
  rent: number
  revenue: number
}

const isRent = ({ itemName }: { itemName: string }) => itemName.includes('租金')

/** The orders in the books, but for the cancelled ones. */
export function bookedRentals(data: Company) {
  const facts = orderFacts(data)
  const standing = allOrders(data).filter(({ orderStatus }) => orderStatus > 0)
  return standing.map((order): Rental => {
    const lines = linesOf(charges(facts.fees(order)))
    return {
      kind: order.kind,
      siteId: order.siteId,
      modelId: facts.car(order.carId)?.modelId ?? order.originalModelId,
      channelType: order.channelType ?? 0,
      ordered: readTime(order.createTime),
      start: readTime(order.actualStartTime || order.startTime),
      end: readTime(order.actualEndTime || order.endTime),
      rent: net(lines.filter(isRent)),
      revenue: net(lines, paid),
    }
  })
}

/** Hours that a car waits for its next customer at most, from January on: holidays and summer are busy. */
const idleHours = [70, 30, 110, 70, 40, 60, 20, 16, 70, 26, 120, 130]
const pastOf = new WeakMap<Company, Rental[]>()

/**
 * The books keep short rentals for some weeks only. The three years before are made up when a board first asks: each
 * car that is rented by the day had one customer after the other since it was bought.
 */
export function earlierRentals(data: Company) {
  if (!pastOf.has(data))
    pastOf.set(
      data,
      data.cars.flatMap((car) => pastOfCar(car, data)),
    )
  return pastOf.get(data)!
}

function pastOfCar({ id, siteId, modelId, registerDate }: Company['cars'][number], data: Company) {
  const starts = data.shortOrders
    .filter(({ carId }) => carId === id)
    .map(({ startTime }) => readTime(startTime))
  const first = Math.min(...starts)
  const rentals: Rental[] = []
  if (!registerDate || first > data.now() - 30 * day) return rentals
  const since = Math.max(readTime(registerDate), data.now() - 1100 * day)
  const random = createRandom(`past of ${id}`)
  const { dayPrice } = recordOf(data.models, modelId)
  for (let next = first; ;) {
    const days = random.pick([1, 1, 2, 2, 3, 3, 4, 5, 7])
    const end = next - random.between(4, idleHours[new Date(next).getUTCMonth()]!) * hour
    const start = (next = end - days * day)
    if (start < since) return rentals
    const channelType = random.chance(0.45) ? random.pick(channels).channelType : 0
    const ordered = start - random.between(2, 120) * hour
    const rent = days * dayPrice
    const revenue = rent + days * random.pick([40, 50, 80]) + 20
    rentals.push({ kind: 1, siteId, modelId, channelType, ordered, start, end, rent, revenue })
  }
}
