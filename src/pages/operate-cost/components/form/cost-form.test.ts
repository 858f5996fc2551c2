/*
 * Checks two sets of rules for cost forms without a browser: which approvers a second application
 * keeps, and what linking a form to an order or work order fills in and leaves behind. The form
 * tests start from `linkedForm`, so each sees a form that already has a store, a lessee and a car
 * to lose.
 */
import { expect, test } from 'vitest'
import type { CostCheckFlow, CostForm } from '@/api/cost'
import type { WorkOrder } from '@/api/work-order'
import { newCostForm, stepsToApplyAgain } from './cost-form'
import { clearLink, takeOrder, takeWorkOrder } from './link'

const manager = { post: 1, postName: '门店经理' }
const chief = { post: 2, postName: '总经理' }
const approvers = [
  { ...manager, staffId: 7 },
  { ...chief, staffId: 8 },
]

// Only the first row gets the old approvers back with their `staffId`; the order of posts counts
// too. The others get bare posts, and a flow without posts gets one empty step.
test.each<[string, CostCheckFlow, object[]]>([
  ['the same flow', { ifOpen: 1, flowList: [manager, chief] }, approvers],
  ['another order', { ifOpen: 1, flowList: [chief, manager] }, [chief, manager]],
  ['a post less', { ifOpen: 1, flowList: [manager] }, [manager]],
  ['approval switched off', { ifOpen: 0, flowList: [manager, chief] }, [manager, chief]],
  ['a flow without posts', { ifOpen: 1, flowList: null }, [{}]],
])('the approvers of a second application, with %s', (_, flow, steps) => {
  expect(stepsToApplyAgain(approvers, flow)).toEqual(steps)
})

/**
 * Only the fields that linking reads are given, hence the cast.
 */
const work = {
  ...{ id: 5, workCode: 'GD5', refId: 9, refCode: 'DZ9', refType: 1, carId: 3 },
  orderInfo: { siteId: 2, siteName: '机场店', orderTypeName: '短租', memberName: '林思远' },
} as WorkOrder

function linkedForm() {
  const form: CostForm = { ...newCostForm(), workType: 1, workId: work.id }
  takeWorkOrder(form, work)
  // The car is put on the line after the work order is taken, because `takeWorkOrder` empties the
  // lines when the order has an id.
  Object.assign(form.feeList[0]!, { carId: 3, licenseNo: '浙A12345', carModel: '轩逸' })
  return form
}

test('a work order brings its order, store, lessee and car; another kind of link leaves nothing of them', () => {
  const form = linkedForm()
  expect(form).toMatchObject({
    workInfo: '短租DZ9',
    memberInfo: '林思远',
    businessId: 9,
    feeSiteId: 2,
    carId: 3,
  })

  clearLink(form)
  expect(form).toMatchObject({
    ...{ workType: '', workId: '', businessType: '', businessId: '', feeOrgId: '', feeSiteId: '', carId: '' },
    memberInfo: '-',
    feeList: [{ carId: '', licenseNo: '', carModel: '-' }],
  })
})

// The last value is the car expected on the fee line: an emptied work order leaves car 3 there, an
// emptied order removes it.
test.each([
  ['work order', takeWorkOrder, 3],
  ['order', takeOrder, ''],
] as const)('an emptied choice of %s leaves no store and no lessee', (_, take, carId) => {
  const form = linkedForm()
  take(form, {})
  expect(form).toMatchObject({
    feeOrgId: undefined,
    businessCode: undefined,
    memberInfo: '-',
    feeList: [{ carId }],
  })
})
