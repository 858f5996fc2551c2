/*
 * Builds the drivers' schedule and the detail of a single work order. For the schedule, `daysOf`
 * turns the query into date texts, `worksOf` collects a person's work orders, and `scheduleRow`
 * counts them in total and day by day. Work is matched to days by comparing text, so
 * `expectEndTime` must begin with a date in the form that `dateText` writes. The detail uses the
 * same sorted list to find the jobs before and after the one asked for.
 */
import type * as api from '../../src/api/driver-schedule'
import { workOrderStatuses, workTypes } from '../../src/config/work-order-codes'
import { dateText, day, readTime } from '../core/clock'
import { fits, paged } from '../core/paging'
import { findRecord, recordOf } from '../core/records'
import type { Answers } from '../core/types'
import type { Company } from '../data/company'
import { drives, type Staff } from '../data/staff'
import { orderFacts } from '../orders/facts'
import { staffMember } from '../views/staff'
import { workOrderInfo } from '../views/work-order'
import type { WorkOrder } from '../work-orders/record'

const dayOf = (work: WorkOrder) => work.expectEndTime.slice(0, 10)
/**
 * A number and not a boolean, so that the sort of the schedule can subtract one from another.
 */
const isDriver = (person: Staff) => Number(person.staffPostName === '司机')
const ofKind = (works: WorkOrder[], kind: number) => works.filter((work) => work.workType === kind)

/** Earliest first. What was refused or called off is nobody's work. */
const worksOf = (staffId: number | undefined, data: Company) =>
  data.workOrders
    .filter((work) => work.workOperatorId === staffId && work.status !== workOrderStatuses.closed)
    .sort((a, b) => a.expectEndTime.localeCompare(b.expectEndTime))

const countsOf = (works: WorkOrder[]) => ({
  giveCarOrderNum: ofKind(works, workTypes.give).length,
  returnCarOrderNum: ofKind(works, workTypes.return).length,
  changeCarOrderNum: ofKind(works, workTypes.change).length,
})

/** A period that lacks an end is a week long; no answer holds more than a year. */
function daysOf({ startTime, endTime }: api.DriverScheduleQuery, now: number) {
  // With an end alone the week is counted back from it: six days earlier plus the end day itself
  // make seven. With neither date it starts now.
  const first = startTime ? readTime(startTime) : endTime ? readTime(endTime) - 6 * day : now
  // Both ends belong to the period: the 1st to the 3rd is a difference of 2, plus 1, hence three
  // days. An end before the start gives a length of zero or less, and so an empty list.
  const length = endTime ? Math.floor((readTime(endTime) - first) / day) + 1 : 7
  return Array.from({ length: Math.min(length, 366) }, (_, index) => dateText(first + index * day))
}

function scheduleRow(
  person: Staff,
  works: WorkOrder[],
  days: string[],
  data: Company,
): api.DriverScheduleRow {
  const { id, realname, staffPostName, status, statusName } = staffMember(person)
  return {
    ...{ staffId: id, staffName: realname, staffPostName, status, statusName },
    siteInfoList: person.siteIdList.flatMap((siteId) => findRecord(data.stores, siteId)?.siteName ?? []),
    ...countsOf(works),
    everydayData: days.map((dateStr) => {
      // Filtering keeps the order of `worksOf`, so the first entry of each kind below is the
      // earliest of that day.
      const due = works.filter((work) => dayOf(work) === dateStr)
      // A bare date is parsed as midnight UTC, so the weekday must be read in UTC as well; local
      // time could land on the day before. Index 0 is Sunday.
      const weekday = `周${'日一二三四五六'[new Date(dateStr).getUTCDay()]}`
      return {
        dateStr,
        week: dateStr === dateText(data.now()) ? '今天' : weekday,
        ...countsOf(due),
        giveCarOrderId: ofKind(due, workTypes.give)[0]?.id,
        returnCarOrderId: ofKind(due, workTypes.return)[0]?.id,
        changeCarOrderId: ofKind(due, workTypes.change)[0]?.id,
      }
    }),
  }
}

export default {
  '/V5/driverScheduling/pageList': (query, { data }) => {
    const days = daysOf(query, data.now())
    // Works are cut down to the days shown before counting, so a row's totals agree with its days.
    // The busiest people come first, and drivers win ties. Someone without any site never appears,
    // since `some` is false for an empty list. Paging comes last, so the order holds across pages.
    const rows = data.staff
      .filter((person) => drives(person) && fits(person, 'id', query.idList))
      .filter(({ siteIdList }) => siteIdList.some((id) => fits({ id }, 'id', query.orgAuthIdList)))
      .map((person) => ({
        person,
        works: worksOf(person.id, data).filter((work) => days.includes(dayOf(work))),
      }))
      .sort((a, b) => b.works.length - a.works.length || isDriver(b.person) - isDriver(a.person))
      .map(({ person, works }) => scheduleRow(person, works, days, data))
    return paged(rows, query)
  },

  '/V5/driverScheduling/getOrderInfo': ({ workOrderId }, { data, user }) => {
    const work = recordOf(data.workOrders, workOrderId)
    const { orderInfo: order, ...shown } = workOrderInfo(work, orderFacts(data), user)
    // The neighbours are jobs of the same kind, for the same person, due on the same day.
    const ofThatDay = ofKind(worksOf(work.workOperatorId, data), work.workType).filter(
      (other) => dayOf(other) === dayOf(work),
    )
    // `indexOf` compares by identity, so it relies on `recordOf` and `worksOf` handing out the
    // same objects.
    const place = ofThatDay.indexOf(work)
    // For the first job of the day index -1 finds nothing, and for the last the index past the end
    // finds nothing, so that neighbour's id stays undefined. The `||` fallbacks let an empty
    // address give way to the name of the store.
    return {
      workOrderNo: work.workCode,
      workOrderType: work.workType,
      workOrderStatus: work.status,
      workOrderStatusName: shown.statusName,
      orderId: work.refId,
      orderNo: shown.refCode,
      orderType: order.orderType,
      orderTypeName: order.orderTypeName,
      expectUseCarTime: order.startTime,
      realUseCarTime: order.actualStartTime,
      expectReturnCarTime: order.endTime,
      realReturnCarTime: order.actualEndTime,
      address: order.address || order.siteName,
      returnAddress: order.returnAddress || order.returnSiteName,
      changCarTime: order.replacedCarTime,
      replaceCarLicenseNo: shown.replacedCarLicenseNo,
      replaceVin: findRecord(data.cars, shown.replacedCarId)?.vin,
      changeCarLicenseNo: shown.carLicenseNo,
      changeVin: findRecord(data.cars, shown.carId)?.vin,
      agoWorkOrderId: ofThatDay[place - 1]?.id,
      afterWorkOrderId: ofThatDay[place + 1]?.id,
      // A driver's list holds their own work alone.
      handleFlag: work.status < workOrderStatuses.done && (!isDriver(user) || shown.isWorkOperator === 1),
    }
  },
} satisfies Answers<typeof api>
