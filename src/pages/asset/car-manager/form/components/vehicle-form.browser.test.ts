/*
 * Checks how a stored car becomes an editable form and goes back to the server, and how a licence
 * reading and a plate change treat that form. Most cases start from `saved`, which runs a small
 * record through `formOf`; the policy case starts from `newVehicleForm`, because policies are sent
 * for a car without an id only.
 */
import { expect, test } from 'vitest'
import type { CarInfo } from '@/api/car'
import { emptyInsuredKind } from '@/components/insurance/policy'
import { takeReading } from './licence-reading'
import { plateChange } from './plate-change'
import { bodyOf, formOf, newVehicleForm } from './vehicle-form'

/**
 * The id makes `bodyOf` treat the form as an existing car. Fields given by a case replace these
 * two.
 */
const saved = (fields: Partial<CarInfo>) => formOf({ id: 7, licenseNo: '浙A12345', ...fields } as CarInfo)

// A missing or zero rate gives 1, a balance rate of 10 gives 2, and a null contract is replaced by
// the defaults.
test.each([
  [{ initialAmount: 0 }, { payMethod: 1 }],
  [{ initialAmount: 500, balanceAmountRate: 10 }, { payMethod: 2 }],
  [null, { payMethod: 1, useInstallment: 1, lnstalmentNum: 12 }],
])('a saved contract %j is read as %j', (contractCarPurchaseEditVo, read) => {
  expect(saved({ contractCarPurchaseEditVo }).contractCarPurchaseEditVo).toMatchObject(read)
})

test('photos go back as the server keeps them, and a removed one is left out', () => {
  const form = saved({ inspectionFileId: '1,2', driveImgFrontFileId: '3', carHeadFileId: '4' })
  // An emptied list has no first element, so the id goes out as undefined.
  form.frontOfDrivingIds = []
  expect(bodyOf(form)).toMatchObject({
    inspectionFileId: '1,2',
    driveImgFrontFileId: undefined,
    carHeadFileId: '4',
  })
  expect(bodyOf(form)).not.toHaveProperty('carInsuranceList')
  expect(form.inspectionFileId).toEqual(['1', '2'])
})

test('a new car brings its policies without the untouched insured kinds', () => {
  const form = newVehicleForm()
  // An entered 0 counts as filled in, since only empty strings mark a kind as untouched.
  const free = { ...emptyInsuredKind(), insureAmt: 0 }
  form.business.push({ insureKind: 1, initFold: true, carInsureDetail: [emptyInsuredKind(), free] })
  form.compulsory.push({ insureKind: 0, key: 0 })
  expect(bodyOf(form).carInsuranceList).toMatchObject([{ insureKind: 0 }, { carInsureDetail: [free] }])
  // Building the body must not drop rows from the form that is still being edited.
  expect(form.business[0]!.carInsureDetail).toHaveLength(2)
})

test('a reading fills only what is empty, and tells when something could not be read', () => {
  const form = saved({ length: 4700 })
  // One undefined value is enough for false, although the length itself was already filled in.
  expect(takeReading(form, { licenseNo: '浙B00000', length: undefined, ac: '5' })).toBe(false)
  expect(form).toMatchObject({ licenseNo: '浙A12345', length: 4700, ac: '5' })
})

test.each([
  [
    true,
    true,
    'licenseNoColor',
    '原车牌号浙A1下有ETC和车载BOX, 改车牌颜色需重新激活或安装设备, 仍然坚持修改吗?',
  ],
  [true, false, 'licenseNo', '原车牌号浙A1下有车载BOX, 改车牌需重新安装车载BOX, 仍然坚持修改吗?'],
  [false, true, 'licenseNo', '原车牌号浙A1下有ETC, 改车牌需重新安装ETC, 仍然坚持修改吗?'],
  [false, false, 'licenseNo', undefined],
] as const)('with boxes %s and ETC %s a change of %s asks: %s', (box, etc, field, question) => {
  // Both statuses stay 1 throughout, so the questions differ only by the flags and the field
  // passed to `plateChange`.
  const form = saved({ tboxEquipmentStatus: 1, etcEquipmentActivation: 1 })
  expect(plateChange(form, field, '浙A1', { box, etc })?.question).toBe(question)
})
