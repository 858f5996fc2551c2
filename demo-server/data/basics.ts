/*
 * Creates the basic records in the order in which they need each other: cars need models, bookings
 * need cars, and orders need bookings. One moment is handed to all makers that depend on time.
 */
import { createBookings } from './bookings'
import { createCars, createSpareCars } from './cars'
import { createClients, createMembers } from './customers'
import { createModels } from './models'
import { createOrders } from './orders'
import { createStaff } from './staff'
import { createStores } from './stores'

/** The records that most others refer to, and the moment at which the company is made. */
export function createBasics(now: number) {
  const stores = createStores()
  const staff = createStaff()
  const models = createModels()
  const cars = createCars(models, now)
  const clients = createClients(now)
  const members = createMembers(now)
  const bookings = createBookings(cars, models, now)
  const orders = createOrders(bookings, {
    now,
    stores,
    cars,
    models,
    members,
    staff,
  })
  // Added last, so that no booking was made with a spare car. The push extends the very array that
  // the orders were given.
  cars.push(...createSpareCars(bookings, cars, models, now))
  return { now, stores, staff, models, cars, clients, members, orders }
}

export type Basics = ReturnType<typeof createBasics>
