/*
 * Searches the violations and defines the handling states by which they can be narrowed down.
 * `findViolations` first filters on the car's store, then builds the full records, since the other
 * filters also look at derived fields such as `licenseNo` or `urgePayStatus`. The chosen state is
 * tested last, against the current time.
 */
import type { HandleCounts, ViolationQuery, ViolationRecord } from '../../src/api/violation'
import { day, readTime, within } from '../core/clock'
import { fits, holds } from '../core/paging'
import { findRecord, isAmong } from '../core/records'
import type { Company } from '../data/company'
import { violationRecord } from '../views/violation'

type Test = (row: ViolationRecord, now: number) => boolean

/**
 * Strictly more than the given days: a violation exactly 7 days old does not pass yet. One of 16
 * days passes both the 7 and the 15 day test, so the states overlap and their counts must not be
 * summed.
 */
const waitsLonger =
  (days: number): Test =>
  (row, now) =>
    row.eventStatus === 0 && readTime(row.eventTime!) < now - days * day
const isSettled = (row: ViolationRecord) => row.violationFeeState === 1

/** In the order of their `handlePayStatus`. */
export const handleStates: [count: keyof HandleCounts, test: Test][] = [
  ['noHandleNoPay', (row) => row.eventStatus === 0 && !isSettled(row)],
  ['onHandleNoPay', (row) => row.eventStatus === 1 && !isSettled(row)],
  ['noHandleOnPay', (row) => row.eventStatus === 0 && isSettled(row)],
  ['lesseeNoJoin', (row) => row.cooperateHandleState === 0],
  ['exceed7Day', waitsLonger(7)],
  ['exceed15Day', waitsLonger(15)],
]

export function findViolations(query: ViolationQuery, data: Company) {
  // `handlePayStatus` is the index in `handleStates`, so moving an entry changes what a query
  // means: 0 is `noHandleNoPay`, 4 is `exceed7Day`. No value, or one outside the list, lets every
  // row pass.
  const inState = handleStates[query.handlePayStatus ?? -1]?.[1] ?? (() => true)
  // The car's store has to be looked up here, because `siteId` on the record is the store of the
  // violation itself.
  return data.violations
    .filter((row) => isAmong(findRecord(data.cars, row.carId)?.siteId, query.carSiteIdList))
    .map((row) => violationRecord(row, data))
    .filter(
      (row) =>
        (['carId', 'orderId', 'eventStatus', 'urgePayStatus', 'handleType', 'violationParty'] as const).every(
          (field) => fits(row, field, query[field]),
        ) &&
        fits(row, 'siteId', query.siteIdList) &&
        fits(row, 'staffId', query.staffIdList) &&
        fits(row, 'violationFeeState', query.violationFeeStateList) &&
        fits(row, 'violationChargeType', query.violationChargeTypeList) &&
        holds(row, query.keyword, 'licenseNo', 'memberName', 'giveStaffName') &&
        holds(row, query.violationLabel, 'violationLabelList') &&
        holds(row, query.violationCodeLike, 'violantionCode') &&
        within(row.eventTime?.slice(0, 10), query.eventTimeStart, query.eventTimeEnd) &&
        inState(row, data.now()),
    )
}
