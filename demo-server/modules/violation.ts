/*
 * Answers the violation calls: lists and counts, entering and changing, labels, payment reminders
 * and text messages. The list and both counts share one search, so they agree for the same query.
 * Most changes to a single violation find the stored record, alter it in place and then log the
 * step under the user who made it.
 */
import type * as api from '../../src/api/violation'
import { dropRecordFees } from '../asset-fees/records'
import { timeText, within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import { findRecord, recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import { violationRecord, violationSms } from '../views/violation'
import { findViolations, handleStates } from '../violations/list'
import { createViolation, licenceRows, logStep, updateViolation } from '../violations/save'

export default {
  '/V5/violation/getList': (query, { data }) => paged(findViolations(query, data), query),
  '/V5/violation/statusCount': (query, { data }) => {
    const rows = findViolations(query, data)
    const count = (status: number) => rows.filter((row) => row.eventStatus === status).length
    // Statuses other than 0, 1 and 3 count in the total alone, so the parts need not add up to it.
    return { all: rows.length, notDeal: count(0), dealed: count(1), close: count(3) }
  },
  '/V5/violation/handleCount': (query, { data }) => {
    const rows = findViolations(query, data)
    // Each test runs over all rows by itself, so one row may count under several names.
    return Object.fromEntries(
      handleStates.map(([name, test]) => [name, rows.filter((row) => test(row, data.now())).length]),
    )
  },
  '/V5/violation/detail': ({ id }, { data }) => violationRecord(recordOf(data.violations, id), data),
  '/V5/violation/create': (entry, server) => createViolation(entry, server).id,
  '/V5/violation/update': (entry, server) =>
    updateViolation(recordOf(server.data.violations, entry.id), entry, server),
  '/V5/violation/delete': ({ id }, { data }) => {
    const violation = recordOf(data.violations, id)
    // Both conditions are checked before anything is removed; a refusal leaves the violation and
    // its fees as they were.
    if (violation.eventStatus !== 0 || violationRecord(violation, data).ifPay)
      throw refuse('违章已处理或费用已收/付款，不支持删除')
    dropRecordFees('violation', violation.id, data)
    data.violations.splice(data.violations.indexOf(violation), 1)
  },
  '/V5/violation/driveLicenseRecord': ({ id, driveLicenseRecordList }, server) => {
    const violation = recordOf(server.data.violations, id)
    if (violation.eventStatus === 3) throw refuse('违章单已关闭')
    violation.driveLicenseRecordList = licenceRows(driveLicenseRecordList)
    logStep(violation, '行驶证记录', [], server)
  },
  '/V5/violation/label/add': ({ id, violationLabelIdList }, server) => {
    const violation = recordOf(server.data.violations, id)
    // Choosing no labels clears the field.
    violation.violationLabelIds = violationLabelIdList.join() || undefined
    // Read back after the ids are stored, so the log names the new choice.
    const labels = violationRecord(violation, server.data).violationLabelList
    logStep(violation, '添加标签', [`违章标签：${labels?.join('、') ?? '-'}`], server)
  },
  '/V5/violation/urge/list': ({ id }, { data }) => {
    const { id: violationId, urgeList } = recordOf(data.violations, id)
    return { violationId, urgePayStatus: urgeList?.length ? 1 : 0, urgeList }
  },
  '/V5/violation/urge/edit': ({ violationId, cooperateHandleState, urgeList }, server) => {
    const { data, user } = server
    const violation = recordOf(data.violations, violationId)
    const stored = violation.urgeList ?? []
    // Without notes the highest id is 0 and the first note gets 1. With 4 and 7 stored, two new
    // notes get 8 and 9.
    const lastId = Math.max(0, ...stored.map(({ id }) => id))
    const added = urgeList
      .filter((note) => !note.id)
      .map(({ description }, index) => ({
        id: lastId + 1 + index,
        description: description ?? '',
        createUserName: user.realname,
        createTime: timeText(data.now()),
      }))
    // Taken before the reversal below, which turns the array itself around; the log thus keeps the
    // order of entry.
    const notes = added.map(({ description }) => `催缴说明：${description}`)
    // New notes come first, the last entered on top. For the others only the ids sent count: their
    // text comes from the stored notes, and a stored note whose id isn't sent is dropped.
    violation.urgeList = [...added.reverse(), ...urgeList.flatMap(({ id }) => findRecord(stored, id) ?? [])]
    violation.cooperateHandleState = cooperateHandleState
    logStep(violation, '催缴', notes, server)
  },
  '/V5/violation/getSmsList': (query, { data }) => {
    // Takes only violations with both a sending time and an order. Event times are cut to their
    // date, so the hour plays no part in the period.
    const rows = data.violations
      .filter(({ smsSendTime, orderId }) => smsSendTime && orderId)
      .map((violation) => violationSms(violation, data))
      .filter(
        (row) =>
          holds(row, query.smsKeyword, 'licenseNo', 'memberName', 'violantionCode') &&
          holds(row, query.memberPhone, 'memberPhone') &&
          fits(row, 'eventStatus', query.eventStatusList) &&
          within(row.eventTime?.slice(0, 10), query.eventTimeStart, query.eventTimeEnd),
      )
    return paged(rows, query)
  },
} satisfies Answers<typeof api>
