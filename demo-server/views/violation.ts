/*
 * Widens a stored violation into the record that lists and forms show, and words the text message
 * for the driver. `violationRecord` joins the car, store and order from `surroundings` with the
 * fees booked for the violation, and puts names beside the codes. `violationSms` builds on that
 * record and adds the message and the time it was sent.
 */
import type { ViolationRecord, ViolationSmsRecord } from '../../src/api/violation'
import { fineFee, realCostFee } from '../asset-fees/records'
import { findRecord } from '../core/records'
import type { Company } from '../data/company'
import { nameIn } from '../data/dictionaries'
import { paymentWays, type Names } from '../data/names'
import { cities } from '../data/partners'
import { violationNames as names, type Violation } from '../data/violations'
import { violationFees } from './asset-fee'
import { surroundings } from './service-record'

/**
 * Tests for undefined and not for falsy, so that the code 0 is still looked up.
 */
const nameOf = (table: Names, code?: number) => (code === undefined ? undefined : table[code])

export function violationRecord(violation: Violation, data: Company): ViolationRecord {
  // `urgeList` is reduced to a flag below, and `smsSendTime` is held back for `violationSms` to
  // add.
  const { urgeList = [], smsSendTime: _, ...kept } = violation
  const { orderNo, ...around } = surroundings(violation, data)
  const urgePayStatus = Number(urgeList.length > 0)
  // `orderType` is the kind plus one. Without an order this is false, but the fields that use it
  // are then left out by the check on `orderNo`.
  const short = around.orderType === 2
  const feeList = violationFees(violation.id, data)
  // A fee counts as settled once it has a `payTime`. One such fee is enough for `ifPay`, while the
  // two confirm flags each look for their own fee name.
  const settled = feeList.filter(({ payTime }) => payTime).map(({ feeNameId }) => feeNameId)
  return {
    ...kept,
    ...around,
    carModelName: around.modelName,
    orderCode: orderNo,
    ...(orderNo && { eventType: short ? 4 : 41, type: short ? 1 : 2 }),
    eventStatusStr: names.statuses[violation.eventStatus],
    eventCityName: cities.find(({ code }) => String(code) === violation.eventCityCode)?.name,
    violationPartyName: names.parties[violation.violationParty],
    handleTypeName: names.handlers[violation.handleType],
    specificHandleWayName: nameIn('violation_agent_type', violation.specificHandleWay),
    violationChargeTypeName: nameOf({ ...paymentWays, [-99]: '未收取' }, violation.violationChargeType),
    violationFeeStateName: names.feeStates[violation.violationFeeState],
    feeList,
    ifPay: settled.length > 0,
    existConfirmFee: settled.includes(fineFee),
    existConfirmCostFee: settled.includes(realCostFee),
    urgePayStatus,
    urgePayStatusName: names.reminders[urgePayStatus],
    staffName: findRecord(data.staff, violation.staffId)?.realname,
    violationLabelList: violation.violationLabelIds
      ?.split(',')
      .flatMap((value) => nameIn('violation_label_type', value) ?? []),
    driveLicenseRecordList: violation.driveLicenseRecordList?.map((row) => ({
      ...row,
      depositStateName: nameOf({ 1: '是', 2: '否' }, row.depositState),
      fileIds: row.fileIdList[0],
    })),
  }
}

export function violationSms(violation: Violation, data: Company) {
  const record = violationRecord(violation, data)
  // City and address default to empty text, so that a missing one does not put "undefined" into
  // the message. The time is cut to 16 characters, which drops the seconds from a text like
  // yyyy-MM-dd HH:mm:ss.
  const { memberName, licenseNo, eventTime, eventCityName = '', eventAddress = '', eventContent } = record
  return {
    ...record,
    smsSendTime: violation.smsSendTime,
    smsContent:
      `尊敬的${memberName}，您租用的${licenseNo}于${eventTime?.slice(0, 16)}在${eventCityName}${eventAddress}` +
      `${eventContent ? `因“${eventContent}”` : ''}产生违章，请尽快联系门店处理。`,
  } satisfies ViolationSmsRecord
}
