/*
 * Runs the work order steps against a freshly created company, together with the order operations
 * that they trigger or follow. The first tests check the opening data and the counts; the others
 * take a delivery and a change of car through their steps, good and refused. The steps change the
 * company's records in place, so the tests hold on to `work` and `order` and read the new state
 * from the same objects.
 */
import { describe, expect, test } from 'vitest'
import { day, testMoment, timeText } from '../core/clock'
import type { Server } from '../core/types'
import { createCompany } from '../data/company'
import { cancel, editGiveReturnStaff } from '../orders/changes'
import { changeCar, deliver } from '../orders/hand-over'
import { followOrder } from './follow-order'
import { countWorkOrders, listWorkOrders } from './list'
import { isPending } from './record'
import * as steps from './steps'

const noFees = { orderFee: { feeType: 1, feeDetailList: [] } }

/**
 * Each call creates its own company, so tests do not see each other's changes. The cast hides that
 * a username not found would leave `user` undefined.
 */
function openCompany(now = testMoment) {
  const data = createCompany(now)
  const as = (name: string) =>
    ({ data, user: data.staff.find(({ username }) => username === name) }) as Server
  return { data, dispatcher: as('dispatcher'), driver: as('driver'), time: timeText(now) }
}

// The fractions shift the time of day as well: 13.4 days is 13 days and 9.6 hours.
test.each([0, 13.4, 200.6])(
  'a company that opens %d days on has work in every state, in line with its orders',
  (days) => {
    const { data, dispatcher, driver } = openCompany(testMoment + days * day)
    // A state is the status, then the `workSonStatus` if there is one. `filter(Boolean)` drops an
    // absent one, so '3' is plain accepted work and '3/31' has a reassignment request.
    for (const state of ['1', '2', '3', '3/31', '4', '4/41', '4/42', '5', '6/33'])
      expect(
        data.workOrders.map((work) => [work.status, work.workSonStatus].filter(Boolean).join('/')),
      ).toContain(state)
    expect(countWorkOrders({ refType: 2 }, dispatcher).completedCount).toBeGreaterThan(0)
    expect(countWorkOrders({}, driver).waitAcceptanceCount).toBeGreaterThan(0)
    // The deep copy is needed because `followOrder` works on these same records. If it changes
    // nothing, the opening work orders already agree with their orders.
    const before = structuredClone(data.workOrders)
    for (const order of [...data.shortOrders, ...data.longOrders]) followOrder(order, dispatcher)
    expect(data.workOrders).toEqual(before)
  },
)

test('each count is what its tab or chip lists', () => {
  const { dispatcher } = openCompany()
  const query = { statusList: ['2'], workTypeList: [1] }
  const listed = (more: object) => listWorkOrders({ ...query, ...more }, dispatcher).length
  // The tab counts ignore the query's own status '2', while the chip counts keep it. `returnToday`
  // is 0 because the query admits deliveries alone, and 今日还车 is a label of collections.
  expect(countWorkOrders(query, dispatcher)).toMatchObject({
    waitAssignedCount: listed({ statusList: ['1'] }),
    waitReviewAndReassignment: listed({ statusList: [3], workSonStatus: 31 }),
    total: listed({ statusList: undefined }),
    giveTomorrow: listed({ orderLabelList: ['明日交车'] }),
    returnToday: 0,
  })
})

describe('a delivery', () => {
  function assignedDelivery() {
    const company = openCompany()
    const { data, driver } = company
    const order = data.shortOrders.find(
      (item) => item.orderStatus === 100 && item.orderSource === 1 && item.siteId === 1,
    )!
    // Naming the driver on the order before `followOrder` is what gets the delivery assigned to
    // them. With no `returnStaffId`, the later collection stays unassigned.
    Object.assign(order, { siteId: 4, giveStaffId: driver.user.id, returnStaffId: undefined })
    followOrder(order, company.dispatcher)
    // Looks again at each call, since refusing or completing work raises a new work order.
    const pending = () => data.workOrders.filter((work) => work.refId === order.id && isPending(work))
    const work = pending()[0]!
    function setOff() {
      steps.accept(work, driver)
      steps.start({ id: work.id, workType: 1 }, driver)
    }
    const complete = (time: string) =>
      steps.completeWork(work.id, 1, driver, () => deliver(order, { time }, noFees, driver))
    return { ...company, order, work, pending, setOff, complete }
  }

  test('is done only by its driver, step by step, and is followed by the collection', () => {
    const { work, order, dispatcher, pending, setOff, complete, time } = assignedDelivery()
    // `ownWork` checks the state before the owner. The dispatcher meets the owner's refusal
    // because the state fits; the driver's early completion fails on the state.
    expect(() => steps.accept(work, dispatcher)).toThrow('只有工单负责人可以操作')
    expect(() => complete(time)).toThrow('工单状态已变更')
    setOff()
    // The refusal comes from the hand-over, after the work was already marked done, so status 4
    // shows that `completeWork` put it back.
    expect(() => complete('')).toThrow('请选择交车时间')
    expect(work.status).toBe(4)
    complete(time)
    expect([work.status, order.orderStatus]).toEqual([5, 200])
    expect(pending()).toMatchObject([{ workType: 2, status: 1, expectEndTime: order.endTime }])
  })

  test('comes back to the dispatcher when refused, and goes to whom the order names', () => {
    const { work, order, driver, dispatcher, pending } = assignedDelivery()
    // Declining also takes the driver's name off the order, so the new work order starts
    // unassigned until `editGiveReturnStaff` names somebody.
    steps.decline({ id: work.id, refuseWorkReason: '请假' }, driver)
    expect(work).toMatchObject({ status: 6, workSonStatus: 33 })
    expect(pending()).toMatchObject([{ workType: 1, status: 1 }])
    editGiveReturnStaff(order, { id: order.id, giveStaffId: dispatcher.user.id }, dispatcher)
    expect(pending()).toMatchObject([{ status: 2, workOperatorId: dispatcher.user.id }])
  })

  test('closes when the order is handed over directly or cancelled; under way, its driver closes it', () => {
    // Three separate companies, so that one order's end cannot touch another's work.
    const [direct, waiting, onTheRoad] = [assignedDelivery(), assignedDelivery(), assignedDelivery()]
    deliver(direct.order, { time: direct.time }, noFees, direct.dispatcher)
    onTheRoad.setOff()
    expect(() => steps.closeByDriver(onTheRoad.work, onTheRoad.driver)).toThrow('订单未取消')
    for (const { order, dispatcher } of [waiting, onTheRoad]) cancel(order, { id: order.id }, dispatcher)
    // Cancelling closes the delivery that has not set off, but leaves the one under way at 4 for
    // its driver to close.
    expect([direct, waiting, onTheRoad].map(({ work }) => work.status)).toEqual([6, 6, 4])
    steps.closeByDriver(onTheRoad.work, onTheRoad.driver)
    expect(onTheRoad.pending()).toEqual([])
  })
})

test('a change ends when the car taken off is in storage; an order has one at a time', () => {
  const { data, driver, dispatcher, time } = openCompany()
  const order = data.longOrders.find((item) => steps.mayChangeCar(item, data))!
  // Both ids are read before the change, which puts another car on the order.
  const [oldCarId, carId] = [order.carId, data.cars.find(({ id }) => id !== order.carId)!.id]
  const form = { refType: 2, refId: order.id, workOperatorId: driver.user.id, expectEndTime: time }
  steps.createChange(form, dispatcher)
  expect(() => steps.createChange(form, dispatcher)).toThrow('已有未完成的换车工单')
  // `raise` appends, so the new change is the last element.
  const { id, workCode } = data.workOrders[data.workOrders.length - 1]!
  steps.accept({ id }, driver)
  steps.start({ id, workType: 3, carId }, driver)
  // The return mileage becomes the floor for storage: 899,999 is refused and leaves the work
  // waiting, so that 900,012 can still be stored and moves the car's odometer on.
  const back = { time, mileage: 900_000 }
  steps.completeWork(id, 3, driver, () => changeCar(order, { carId, back, out: { time } }, noFees, driver))
  const store = (warehousingCarMileage: number) =>
    steps.putInStorage({ id, workType: 3, warehousingCarMileage }, driver)
  expect(() => store(899_999)).toThrow('入库里程不能小于还车里程')
  store(900_012)
  expect(listWorkOrders({ workCode }, driver)).toMatchObject([{ status: 5, carId, replacedCarId: oldCarId }])
  expect(data.cars.find((car) => car.id === oldCarId)!.totalMileage).toBe(900_012)
})
