/*
 * Creates and updates violations from the client's form. Both ways go through `termsOf`, which
 * checks the entry and picks the fields to keep, so a refused form changes nothing. Then the
 * violation is stored or altered in place, its fees are booked and a step is written to its
 * history. An update also compares the record before and after, to tell in that step what has
 * changed.
 */
import type { DriveLicenseRecord, ViolationRecord } from '../../src/api/violation'
import { bookViolationFees } from '../asset-fees/records'
import { timeText } from '../core/clock'
import { findRecord, nextId, numberOf } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { Company } from '../data/company'
import { firstViolation } from '../data/logs'
import type { Violation } from '../data/violations'
import { recordCode } from '../data/workshop-visits'
import { findOrder } from '../orders/find'
import { violationRecord } from '../views/violation'

type Entry = Partial<ViolationRecord>

/**
 * Copies the stored fields one by one, so that names which the record adds for display, such as
 * `depositStateName`, are not saved when a form sends them back.
 */
export const licenceRows = (rows?: DriveLicenseRecord[] | null): Violation['driveLicenseRecordList'] =>
  rows?.map((row) => ({
    driveLicenseUseState: row.driveLicenseUseState,
    driveLicenseUseTime: row.driveLicenseUseTime || undefined,
    depositState: numberOf(row.depositState),
    depositAmount: numberOf(row.depositAmount),
    fileIdList: row.fileIdList ?? [],
  }))

/** What is kept of the form; refuses an impossible one. */
function termsOf(entry: Entry, data: Company) {
  const car = findRecord(data.cars, entry.carId)
  const store = findRecord(data.stores, entry.siteId)
  if (!car) throw refuse('请选择车牌号')
  if (!store) throw refuse('请选择违章单关联门店')
  if (!entry.eventTime) throw refuse('请选择违章时间')
  // The order is optional: an id that finds nothing leaves the violation without one.
  const order = findOrder(numberOf(entry.orderId), data)
  const handleType = Number(entry.handleType)
  // The agency's fields are kept only for `handleType` 1, and the licence rows only for the
  // others. What does not apply is set to undefined rather than left out, so that `Object.assign`
  // in an update wipes the values of the former way.
  const agency = handleType === 1 ? entry : {}
  return {
    carId: car.id,
    siteId: store.id,
    orderId: order?.id,
    eventTime: entry.eventTime,
    eventCityCode: entry.eventCityCode ? String(entry.eventCityCode) : undefined,
    eventAddress: entry.eventAddress || undefined,
    eventContent: entry.eventContent || undefined,
    eventScore: numberOf(entry.eventScore),
    eventAmount: numberOf(entry.eventAmount),
    violationParty: Number(entry.violationParty),
    handleType,
    specificHandleWay: numberOf(agency.specificHandleWay),
    handleAmount: numberOf(agency.handleAmount),
    handleRealCost: numberOf(agency.handleRealCost),
    violationChargeType: numberOf(entry.violationChargeType),
    violationDepositType: numberOf(entry.violationDepositType),
    staffId: numberOf(entry.staffId),
    remark: entry.remark || undefined,
    fileIdList: entry.fileIdList ?? [],
    driveLicenseRecordList: handleType === 1 ? undefined : licenceRows(entry.driveLicenseRecordList),
  }
}

/** Adds a step to the violation's history. */
export function logStep({ id }: Violation, node: string, contentList: string[], { data, user }: Server) {
  // Put in front, so the newest step comes first.
  data.operateLogs.unshift({
    id: nextId(data.operateLogs),
    bizType: 5,
    bizId: id,
    node,
    userName: user.realname,
    contentList,
    operateTime: timeText(data.now()),
  })
}

/**
 * `smsSendTime` is set at once if the violation has an order and its `violationParty` is 0; an
 * update leaves it as it was.
 */
export function createViolation(entry: Entry, server: Server) {
  const { data } = server
  const terms = termsOf(entry, data)
  // The history outlives a deleted violation, whose number is not given again.
  const taken = [...data.violations.map(({ id }) => id), ...data.operateLogs.map(({ bizId }) => bizId)]
  // Made ahead of the rest because `recordCode` needs both the id and the time. With nothing taken
  // yet the first id is `firstViolation` plus 1.
  const made = { id: Math.max(firstViolation, ...taken) + 1, createTime: timeText(data.now()) }
  const violation: Violation = {
    ...made,
    ...terms,
    violantionCode: recordCode('WZ', made),
    eventStatus: 0,
    violationFeeState: 0,
    cooperateHandleState: 1,
    smsSendTime: terms.orderId && !terms.violationParty ? made.createTime : undefined,
  }
  data.violations.unshift(violation)
  bookViolationFees(violation, data)
  logStep(violation, '新增违章', [], server)
  return violation
}

/**
 * Only these fields show up in the history. They are names rather than codes where the record has
 * both, so that the entry can be read as it stands.
 */
const loggedFields = {
  siteName: '违章单关联门店',
  eventTime: '违章时间',
  orderCode: '关联订单号',
  eventCityName: '违章城市',
  eventAddress: '违章地点',
  eventContent: '违章行为',
  eventScore: '罚分',
  eventAmount: '罚款金额',
  handleTypeName: '处理方',
  staffName: '负责人',
  handleAmount: '代办服务费',
  handleRealCost: '代办真实成本',
  remark: '备注',
} satisfies { [Field in keyof ViolationRecord]?: string }

export function updateViolation(violation: Violation, entry: Entry, server: Server) {
  const { data } = server
  if (violation.eventStatus === 3) throw refuse('违章单已关闭')
  const terms = termsOf(entry, data)
  // The entry's `eventStatus` counts only for the step from 0 to 1; any other value is ignored, as
  // `termsOf` does not return it.
  const handled = violation.eventStatus === 0 && entry.eventStatus === 1
  if (handled && !(terms.staffId && terms.fileIdList.length)) throw refuse('请选择负责人并上传附件')

  // Has to be built before the assignment below, which alters the violation itself.
  const before = violationRecord(violation, data)
  // `Object.assign` skips the `false` that is left when the violation was not handled, so its
  // status stays.
  Object.assign(violation, terms, handled && { eventStatus: 1 })
  bookViolationFees(violation, data)
  const after = violationRecord(violation, data)
  // A score changed from 3 to 6 reads 罚分：由【3】变更为【6】, and an empty value shows as "-".
  const changes = (Object.keys(loggedFields) as (keyof typeof loggedFields)[])
    .filter((field) => before[field] !== after[field])
    .map((field) => `${loggedFields[field]}：由【${before[field] ?? '-'}】变更为【${after[field] ?? '-'}】`)
  // A save that changes none of the logged fields still adds a step, with an empty list.
  logStep(violation, handled ? '处理完成' : '编辑违章', changes, server)
}
