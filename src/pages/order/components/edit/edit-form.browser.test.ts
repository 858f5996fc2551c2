/*
 * Checks the edit form of short and long orders from the record to the request body. The first
 * table sends an order through formOf and bodyOf and looks at the car records that come out; the
 * others check which staff fields are locked and which files are required. Orders are partial
 * objects cast to OrderRecord, holding just the fields a case turns on.
 */
import { expect, test } from 'vitest'
import type { OrderRecord } from '@/api/order-kinds'
import { deepClone } from '@/utils'
import { findFailure } from '@/vehicle-ui/components/form/rules'
import { bodyOf, formOf, type EditForm, type OrderEdit } from './edit-form'
import { longEdit, shortEdit } from './edit-kinds'
import { editRules } from './edit-rules'
import { staffFieldLock } from './hand-over-sides'

/**
 * Stands for a form that was opened and left untouched.
 */
const filled = (edit: OrderEdit, order: object) =>
  ({ id: 1, ...formOf(edit, order as OrderRecord) }) as EditForm

/**
 * These are the names expected in the body for both kinds. Short records already use them; longUse
 * holds the same values under the long order's own names.
 */
const given = {
  giveStaffId: 7,
  useStartTime: 'out',
  startCarMileage: 100,
  startCarOil: 90,
  useStartRemark: '划痕',
}
const returned = {
  returnStaffId: 8,
  useEndTime: 'back',
  endCarMileage: 300,
  endCarOil: 40,
  returnFileIds: ['r'],
}
/**
 * Adds two fields to test the way back: giveStaffName must not be sent, and the single id 'g' must
 * return as the list ['g'].
 */
const shortUse = (id: number) => ({ id, ...given, ...returned, giveStaffName: '甲', giveMilesFileId: 'g' })
const longUse = (id: number) => ({
  ...{ id, giveStaffId: 7, giveCarTime: 'out', giveCarMileage: 100, giveFuelAmount: 90, remark: '划痕' },
  ...{
    returnStaffId: 8,
    returnCarTime: 'back',
    returnCarMileage: 300,
    returnFuelNum: 40,
    returnFileIds: ['r'],
  },
})

// Every record carries return values, but they are expected only from status 300 on. One car then
// gets delivery and return merged under id 1; with cars 1, 2 and 3 the delivery goes to 1, the
// return to 3, and 2 is left out. Without cars there is no list at all.
test.each([
  [200, [1, 2], (give: object) => [{ id: 1, ...give }]],
  [300, [1], (give: object) => [{ id: 1, ...give, ...returned }]],
  [
    1000,
    [1, 2, 3],
    (give: object) => [
      { id: 1, ...give },
      { id: 3, ...returned },
    ],
  ],
  [100, [], () => undefined],
])('in status %i the car records %j go back under the same names for both kinds', (status, ids, expected) => {
  const sent = (edit: OrderEdit, order: object) =>
    deepClone(bodyOf(edit, order as OrderRecord, filled(edit, order))).orderCarInfos
  expect(sent(shortEdit, { orderStatus: status, shortOrderCarInfoDtos: ids.map(shortUse) })).toEqual(
    expected({ ...given, giveMilesFileId: ['g'] }),
  )
  expect(sent(longEdit, { status, longOrderCarInfoDtos: ids.map(longUse) })).toEqual(expected(given))
})

const byChannel = { isCarHouseKeepOpen: 1, orderSource: 2, channelOrderMaintenance: 1 }
const assignable = { assignGiveCarStaffFlag: 1, assignReturnCarStaffFlag: 1 }
// A flag of 0 or '0' locks its side, while null or an absent flag does not, as long as
// isCarHouseKeepOpen is unset. With it set, missing flags lock both sides.
test.each([
  [{ ...assignable, ...byChannel, orderStatus: 200 }, false, true],
  [{ ...assignable, ...byChannel, status: 300 }, false, false],
  [{ ...assignable, ...byChannel, channelOrderMaintenance: 2, orderStatus: 300 }, true, true],
  [{ ...byChannel, orderStatus: 300 }, true, true],
  [{ ...assignable, inProgressReturnWorkOrderFlag: 1 }, false, true],
  [{ assignGiveCarStaffFlag: 0 }, true, false],
  [{ assignGiveCarStaffFlag: null, assignReturnCarStaffFlag: '0' }, false, true],
  [{ isCarHouseKeepOpen: '1', ...assignable }, true, true],
])('%j locks the deliverer: %s, the returner: %s', (given, give, back) => {
  const order = given as Partial<OrderRecord>
  expect([staffFieldLock(order, 'give'), staffFieldLock(order, 'return')]).toEqual([give, back])
})

const tiexing = { orderSource: 2, channelOrderMaintenance: 1, channelType: -3, orderStatus: 200 }
// Each case starts from the same order and changes one thing, which shows what lifts a
// requirement: photos already in giveOtaFileUrls, status 100, or channelOrderMaintenance 2.
test.each([
  [tiexing, 'give.fileIds', '请上传交车照片'],
  [{ ...tiexing, giveCarInfoDto: { giveOtaFileUrls: ['a'] } }, 'give.fileIds', ''],
  [tiexing, 'return.gaugeFileIds', '请上传还车里程/油电量照片'],
  [tiexing, 'driverFile', '请完善驾驶证'],
  [{ ...tiexing, orderStatus: 100 }, 'driverFile', ''],
  [{ ...tiexing, channelOrderMaintenance: 2 }, 'give.fileIds', ''],
])('%j without %s: "%s"', (order, field, message) => {
  const rules = editRules(shortEdit, order as OrderRecord, filled(shortEdit, order))
  // The field is checked as empty, so a message means it is required and '' means it may stay
  // empty.
  expect(findFailure(rules[field], undefined)).toBe(message)
})
