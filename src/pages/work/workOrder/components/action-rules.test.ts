/*
 * Checks the two pure functions that turn a user's place in dispatch into what the work order list
 * offers. The first table feeds possibleActions a work order and a user and compares the names of
 * the allowed actions, joined into one string. The second table gives startQuery the same users
 * with the entry values of a page and compares the query it picks. Both lean on the users below,
 * so a changed field there shifts expectations in both tables.
 */
import { expect, test } from 'vitest'
import type { WorkOrder } from '@/api/work-order'
import { possibleActions, type DispatchContext } from './action-rules'
import { startQuery } from './status-tabs'

/**
 * The mode is off only at 0, so the user without carHouseKeepOpen is expected to answer work
 * orders just as if dispatch were on. The user without an employeeId has every other flag set,
 * which shows that the missing employee alone is enough to refuse.
 */
const users = {
  driver: { employeeId: 7, carHouseKeepOpen: 1, isSiteCarHouseKeep: 0 },
  dispatcher: { employeeId: 8, carHouseKeepOpen: 1, isSiteCarHouseKeep: 1 },
  'driver without dispatch': { employeeId: 7, carHouseKeepOpen: 0, isSiteCarHouseKeep: 0 },
  'driver, mode unknown': { employeeId: 7 },
  'no employee': { carHouseKeepOpen: 1, isSiteCarHouseKeep: 1 },
} satisfies Record<string, DispatchContext>

/**
 * Spread into an order after the defaults, so its orderSource 2 replaces the 1 set there.
 */
const keptByChannel = { orderSource: 2, channelOrderMaintenance: 1 }
const costs = 'addFees addCosts'

/**
 * The last entry lists the allowed actions separated by spaces, in the order in which
 * possibleActions returns its keys; an empty string means that nothing is allowed.
 */
type Case = [
  user: keyof typeof users,
  workType: number,
  status: number,
  more: Partial<WorkOrder>,
  order: object,
  actions: string,
]

// prettier-ignore
const cases: Case[] = [
  ['dispatcher', 1, 1, {}, { orderStatus: 10 }, 'assign pickCar'],
  ['dispatcher', 1, 1, {}, { orderStatus: 100, ...keptByChannel }, 'assign pickOtherCar'],
  ['dispatcher', 1, 2, {}, { orderStatus: 100 }, 'pickOtherCar'],
  ['dispatcher', 1, 2, {}, { orderStatus: 100, ...keptByChannel }, ''],
  ['dispatcher', 1, 3, { workSonStatus: 31 }, { orderStatus: 100 }, 'reviewReassignment contracts'],
  ['dispatcher', 1, 3, {}, { orderStatus: 100 }, 'contracts'],
  ['driver', 1, 2, {}, { orderSource: 2, channelOrderMaintenance: 2 }, 'answer'],
  ['driver, mode unknown', 2, 2, {}, {}, 'answer'],
  ['driver', 2, 2, {}, keptByChannel, ''],
  ['driver', 1, 3, { workSonStatus: 32 }, { orderStatus: 10 }, `start pickCar ${costs} askReassignment contracts`],
  ['driver', 1, 3, { workSonStatus: 31 }, { orderStatus: 100 }, 'contracts'],
  ['driver', 1, 3, {}, { orderStatus: 10, ...keptByChannel }, 'contracts'],
  ['driver', 3, 3, {}, keptByChannel, `${costs} askReassignment contracts`],
  ['driver', 3, 3, { carId: 5 }, keptByChannel, `start ${costs} askReassignment contracts`],
  ['driver without dispatch', 2, 3, {}, {}, `${costs} contracts`],
  ['driver without dispatch', 1, 4, {}, {}, `finishDelivery ${costs} contracts`],
  ['driver', 1, 4, {}, { orderStatus: -100 }, `finishDelivery close ${costs} contracts`],
  ['driver', 2, 4, {}, {}, `finishCollection ${costs} contracts`],
  ['driver', 2, 4, {}, { orderStatus: -100, ...keptByChannel }, 'contracts'],
  ['driver', 2, 4, { workSonStatus: 41 }, {}, `store ${costs} contracts`],
  ['driver', 3, 4, {}, keptByChannel, `finishChange ${costs} contracts`],
  ['driver', 3, 4, { workSonStatus: 42 }, keptByChannel, `store ${costs} contracts`],
  ['driver', 2, 5, { workSonStatus: 41, showPaymentForm: 0 }, {}, 'correctStorage addFees contracts'],
  ['driver', 2, 5, {}, keptByChannel, `${costs} contracts`],
  ['driver', 1, 6, {}, {}, 'addCosts'],
  ['no employee', 1, 1, {}, { orderStatus: 10 }, ''],
]

test.each(cases)(
  '%s, type %i in status %i %j, order %j: %s',
  (user, workType, status, more, order, actions) => {
    // The defaults describe an order kept here, with a responsible person unless the status is 1.
    // A case overrides them through `more` and `order`, which are spread last.
    const work = {
      workType,
      status,
      workOperatorId: status === 1 ? null : 7,
      isWorkOperator: Number(user !== 'dispatcher'),
      isHousekeepRole: Number(!user.startsWith('driver')),
      showPaymentForm: 1,
      ...more,
      orderInfo: { orderSource: 1, orderStatus: 200, ...order },
    } as WorkOrder
    // Object.entries follows the order of insertion, so moving a key in possibleActions breaks
    // these strings even when the rules stay the same.
    const possible = Object.entries(possibleActions(work, users[user])).filter(([, allowed]) => allowed)
    expect(possible.map(([name]) => name).join(' ')).toBe(actions)
  },
)

// A driver has no tab for status 1, so that notice falls back to the driver's first tab, status 2.
// A work order code outranks a status given with it.
test.each([
  ['dispatcher', {}, { statusList: ['1'] }],
  ['driver', {}, { statusList: ['2'] }],
  ['no employee', {}, {}],
  ['dispatcher', { statusList: '3' }, { statusList: ['3'] }],
  ['driver', { statusList: '1' }, { statusList: ['2'] }],
  ['dispatcher', { statusList: '3', workOrderCode: 'GD1' }, { codeAll: 'GD1' }],
] as const)('%s, opened with %j, starts on %j', (user, entry, query) => {
  // toEqual ignores keys that hold undefined, so `{ statusList: undefined }` passes for `{}`.
  expect(startQuery(users[user], entry)).toEqual(query)
})
