import { orderStates } from '../../src/config/order-codes'
import { addMonths, day, hour, midnight } from '../core/clock'
import type { Car } from './cars'
import type { Model } from './models'
import { createRandom, type Random } from './random'

/** A customer's planned time with a car, or with none as long as nobody has picked one. */
export interface Booking {
  /** 1 short-term, 2 long-term rental. */
  kind: 1 | 2
  start: number
  end: number
  /** The order's status. */
  status: number
  car?: Car
  modelId: number
  siteId: number
  /** Kilometres at the start and at the end. */
  mileage?: [number, number]
  channelType?: number
  /** When it was ordered, where that matters. */
  ordered?: number
}

const shortLengths = [1, 1, 2, 2, 3, 3, 4, 5, 7]
const longLengths = [1, 2, 3, 3, 6, 6, 12]
const tiexing = -3

/** Cars that are rented by the month. */
export const isLongTerm = (carId: number) => carId % 3 === 0

/** These cars wait for the bookings that every day must have. */
const specialCars = 5
const specialLongCars = 4

export function createBookings(cars: Car[], models: Model[], now: number): Booking[] {
  const forRent = cars.filter((car) => car.operateStatus === 20)
  const others = forRent.slice(specialCars)
  const byMonth = others.filter((car) => isLongTerm(car.id)).slice(-specialLongCars)
  const ordinary = others.filter((car) => !byMonth.includes(car))
  return [
    ...[
      ...ordinary.flatMap((car) => bookCar(car, createRandom(`bookings of ${car.id}`), now)),
      ...waiting(models, createRandom('waiting'), now),
      ...cancelled(models, createRandom('cancelled'), now),
    ].sort((a, b) => a.start - b.start),
    ...special(forRent, now),
    ...specialLong(byMonth, now),
  ]
}

/** One customer after the other, from some weeks (or years) ago into the next weeks. */
function bookCar(car: Car, random: Random, now: number) {
  const kind = isLongTerm(car.id) ? 2 : 1
  const { modelId, siteId } = car
  const today = midnight(now)
  const last = today + (kind === 1 ? 14 : 40) * day
  const bookings: Booking[] = []
  let rented = false
  let next = (kind === 1 ? today - 44 * day : addMonths(today, -40)) + random.between(0, kind * 4) * day
  while (next < last) {
    const start = midnight(next) + openingTime(random)
    const end = start + length(kind, start, random)
    const status = statusAt(start, end, now, random.between(1, 100), rented)
    rented ||= status === orderStates.inUse
    bookings.push({
      kind,
      start,
      end,
      status,
      modelId,
      siteId,
      car: status === orderStates.awaitsCar ? undefined : car,
    })
    next = end + random.between(4, kind === 1 ? 40 : 400) * hour
  }
  drive(bookings, car.totalMileage ?? 0)
  return bookings
}

/** From eight in the morning to eight in the evening. */
const openingTime = (random: Random) => random.between(16, 40) * (hour / 2)

const length = (kind: 1 | 2, start: number, random: Random) =>
  kind === 1
    ? random.pick(shortLengths) * day + random.between(0, 2) * hour
    : addMonths(start, random.pick(longLengths)) - start

/** `luck` (1 to 100) tells the quick from the slow; `rented`: the car is still with the customer before. */
function statusAt(start: number, end: number, now: number, luck: number, rented: boolean) {
  if (start > now) return start > now + 3 * day && luck < 25 ? 10 : 100
  if (end > now) return rented || (start > now - 3 * hour && luck < 40) ? 100 : 200
  if (end > now - 8 * hour && luck < 35 && !rented) return 200
  return luck < (end > now - 4 * day ? 60 : 5) ? 300 : 1000
}

/** Spreads the car's kilometres over its rentals. */
function drive(bookings: Booking[], total: number) {
  const driven = bookings.filter((booking) => booking.status >= orderStates.inUse)
  const days = driven.reduce((sum, { start, end }) => sum + (end - start) / day, 0)
  const perDay = Math.min(130, (total * 0.8) / days)
  let mileage = total - Math.floor(days * perDay)
  for (const booking of driven) {
    const distance = Math.floor(((booking.end - booking.start) / day) * perDay)
    booking.mileage = [mileage, mileage + distance]
    mileage += distance
  }
}

/** Customers of the next days for whom nobody has picked a car yet. */
const waiting = (models: Model[], random: Random, now: number) =>
  Array.from({ length: 26 }, (_, index): Booking => {
    const kind = index % 4 === 3 ? 2 : 1
    const start = midnight(now) + random.between(1, 9) * day + openingTime(random)
    const end = start + length(kind, start, random)
    const modelId = random.pick(models.filter((model) => model.tenantModelId)).id
    return { kind, start, end, status: orderStates.awaitsCar, modelId, siteId: random.between(1, 5) }
  })

const cancelled = (models: Model[], random: Random, now: number) =>
  waiting(models, random, now).map((booking, index): Booking => {
    const earlier = (index + 2) * day
    return {
      ...booking,
      start: booking.start - earlier,
      end: booking.end - earlier,
      status: orderStates.cancelled,
    }
  })

const nextHalfHour = (now: number) => Math.ceil(now / (hour / 2)) * (hour / 2)

/** What there is to see at any hour of any day: late customers, a clash, cars that a platform has not named. */
function special(cars: Car[], now: number) {
  const soon = nextHalfHour(now)
  const book = (
    index: number,
    from: number,
    to: number,
    status: number,
    more?: Partial<Booking>,
  ): Booking => {
    const car = cars[index]!
    const { modelId, siteId } = car
    const totalMileage = car.totalMileage ?? 0
    const [start, end] = [soon + from * hour, soon + to * hour]
    return {
      kind: 1,
      start,
      end,
      status,
      car,
      modelId,
      siteId,
      mileage: [totalMileage - 300, totalMileage],
      ...more,
    }
  }
  const ofTiexing = { channelType: tiexing }
  const unnamedCar = { channelType: tiexing, car: undefined }
  return [
    book(0, 1, 49, 100),
    book(1, -50, -2, 200),
    book(1, 3, 51, 100),
    book(2, -2, 70, 100),
    book(2, 22, 94, 100),
    book(3, -70, 26, 200, ofTiexing),
    book(3, 50, 98, 100, ofTiexing),
    book(4, -75, -20, 300, ofTiexing),
    book(4, 5, 53, 100, unnamedCar),
    book(4, -5, 43, 200, unnamedCar),
    book(4, 30, 78, 10, unnamedCar),
  ]
}

/** Long rentals seldom begin or end by chance on the very day: one for each thing that there is to do. */
function specialLong(cars: Car[], now: number): Booking[] {
  const [soon, today] = [nextHalfHour(now), midnight(now)]
  const book = (index: number, start: number, end: number, status: number): Booking => {
    const car = cars[index]!
    const total = car.totalMileage ?? 0
    const mileage: [number, number] = [total - 2400, total]
    return { kind: 2, start, end, status, car, modelId: car.modelId, siteId: car.siteId, mileage }
  }
  const from = (index: number, start: number, status: number) =>
    book(index, start, addMonths(start, 3), status)
  const until = (index: number, end: number) => book(index, addMonths(end, -3), end, 200)
  const thisMorning = today + 9 * hour
  return [
    until(0, soon - 26 * hour),
    from(0, soon - 2 * hour, 100),
    until(1, today + 18 * hour),
    from(1, today + 34 * hour, 100),
    until(2, today + 40 * hour),
    from(3, thisMorning, thisMorning < now ? 200 : 100),
    { ...from(3, soon + hour, 10), car: undefined, ordered: now - 3 * hour },
  ]
}
