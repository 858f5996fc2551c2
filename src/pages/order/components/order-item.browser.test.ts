/*
 * Mounts order cards in a browser and checks what they show, how they react to taps and long
 * presses, and what becomes of an operation whose card is gone. The rule for changing staff is
 * tested directly, without a card. Opening pages is mocked, and the user's rights are set anew
 * before each test, so a test that changes them does not affect the next.
 */
import { defineComponent, h } from 'vue'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { next } from '../../../../testing/demo'
import { devtools } from '../../../../testing/devtools'
import { holdAnswer } from '../../../../testing/hold'
import { mount } from '../../../../testing/mount'
import { told } from '../../../../testing/told'
import { useWhileOpen } from '@/hooks/use-while-open'
import { feedback } from '@/platform/feedback'
import { openPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { useUserInfoStore } from '@/stores/modules/user'
import OrderItem from './order-item.vue'
import { orderKinds, type OrderRecord } from '@/api/order-kinds'
import { canEditStaff, type OrderSide } from './staff-rule'

vi.mock('@/platform/pages', { spy: true })

type Kind = keyof typeof orderKinds

/**
 * A short-term order with only the fields that these tests need, hence the cast. Tests override
 * single fields rather than build their own.
 */
const order = {
  id: 7,
  orderSource: 2,
  channelType: 5,
  channelTypeName: '飞猪',
  channelOrderCode: '526122374405439',
  orderCode: 'DZ2612231387',
  orderStatus: 100,
  orderStatusName: '待用车',
  carLicenseNo: '浙AZ0855',
  carModelName: '大众帕萨特 1.4T自动',
  startTime: '2026-12-26 11:30:00',
  endTime: '2027-01-02 13:30:00',
  siteName: '滨江天街店',
  returnSiteName: '西湖黄龙店',
  returnServiceFlag: 1,
  returnAddress: '武林广场1号',
  giveStaffName: '高雅琴',
  giveStaffStatus: 2,
  giveStaffStatusName: '已接受',
  returnStaffName: '胡一鸣',
  memberName: '郑浩宇',
  memberPhone: '15039393367',
  memberType: 2,
  orderLabelList: ['今日交车'],
} as unknown as OrderRecord

/**
 * Keeps the short-term fields beside its own, so that a card reading the wrong ones is found out:
 * it would show DZ2612231387 where CZ1 belongs.
 */
const long = {
  ...order,
  orderNo: 'CZ1',
  status: 100,
  statusName: '待用车',
  licenseNo: '浙AP1',
  modelName: '朗逸',
}

async function mountCard(fields: object = {}, kind: Kind = 'short-order') {
  const record = { ...(kind === 'short-order' ? order : long), ...fields }
  // The wrapping component is needed because useWhileOpen has to be called during a setup. What it
  // guards thereby ends with this component.
  const List = defineComponent(() => {
    const card = { employeeId: () => '12', ok: vi.fn(), whileOpen: useWhileOpen(), dialogs: vi.fn() }
    return () => h(OrderItem, { record, kind: orderKinds[kind], cardOf: () => card, isAdminRole: false })
  })
  return (await mount(List)).element
}

/**
 * Replaces all rights rather than adding to them. For 'view' the user gets
 * zeltapp:order:short-order.view and zeltapp:order:long-order.view.
 */
const mayDo = (...rights: string[]) =>
  (useUserInfoStore().permissons = Object.keys(orderKinds).flatMap((kind) =>
    rights.map((right) => `zeltapp:order:${kind}.${right}`),
  ))

beforeAll(async () => {
  // The session must be in storage before the first card is mounted.
  setStorage('userInfoStore', await (await fetch('/demo/session')).text())
  await mountCard()
})
beforeEach(() => {
  // Forgets the calls of the test before, then lets openPage succeed without leaving the test
  // page.
  vi.mocked(openPage)
    .mockReset()
    .mockResolvedValue({} as never)
  mayDo('edit', 'view')
})

// Each row gives the fields to override, the kind, the texts that must appear and those that must
// not. The second row empties fields to see the fallbacks, such as 暂无车型 for a missing model.
test.each<[object, Kind, string[], string[]]>([
  [
    {},
    'short-order',
    [
      '飞猪',
      '渠道 526122374405439',
      '自有 DZ2612231387',
      '到店取车 滨江天街店',
      '上门取车 西湖黄龙店',
      '交车人： 高雅琴',
      '| 已接受',
      '武林广场1号',
      '备注-',
    ],
    ['暂无车型', '更多'],
  ],
  [
    { orderSource: 1, channelOrderCode: '', carLicenseNo: undefined, carModelName: '', giveStaffName: '' },
    'short-order',
    ['线下', '暂无车型', '交车人： 未指派'],
    ['渠道', '浙A', '已接受'],
  ],
  [{ orderStatus: 1000, memberType: 1 }, 'short-order', ['修改承租人信息'], ['修改已选承租人信息']],
  [{ orderStatus: -100 }, 'short-order', [], ['修改承租人信息']],
  [{}, 'long-order', ['自有订单号 CZ1', '浙AP1', '朗逸'], ['飞猪', 'DZ2612231387']],
])('a card with %o (%s)', async (fields, kind, shown, hidden) => {
  const element = await mountCard(fields, kind)
  // Line breaks and indents of the markup become single spaces, so the expected texts can be
  // written as they are read.
  const text = element.textContent!.replace(/\s+/g, ' ')
  for (const part of shown) expect(text).toContain(part)
  for (const part of hidden) expect(text).not.toContain(part)
})

test('a tap opens the order, a long press on the plate copies it', async () => {
  await mountCard()
  const plate = page.getByText('浙AZ0855')
  await plate.click()
  expect(openPage).toHaveBeenCalledExactlyOnceWith(
    '/pages/order/short-order/detail/index',
    expect.objectContaining({ id: 7, orderId: 7, bizType: 1, orderStatus: 100 }),
  )
  const { x, y } = plate.element().getBoundingClientRect()
  // Press and release are sent separately, so the button can stay down until the copy is
  // announced. The 5 pixels put the pointer inside the plate and not on its edge.
  const mouse = (type: string) =>
    devtools('Input.dispatchMouseEvent', { type, x: x + 5, y: y + 5, button: 'left', clickCount: 1 })
  await mouse('mousePressed')
  await told('已复制')
  await mouse('mouseReleased')
  // Letting go after a long press must not count as a tap, so the count is still the one from the
  // first click.
  expect(openPage).toHaveBeenCalledOnce()
  // Clicks again on each attempt until one gets through, as the first after a long press may not.
  // It stops as soon as the count is two.
  await expect.poll(async () => (await plate.click(), vi.mocked(openPage).mock.calls.length)).toBe(2)

  // Without the right to view, a tap opens nothing and the count stays at two.
  mayDo('edit')
  await plate.click()
  expect(openPage).toHaveBeenCalledTimes(2)
})

/**
 * The state from which staff can be changed as long as the order's status allows it. Each row
 * below alters only what it is about.
 */
const free = {
  assignGiveCarStaffFlag: 1,
  assignReturnCarStaffFlag: 1,
  inProgressGiveWorkOrderFlag: 0,
  inProgressReturnWorkOrderFlag: 0,
  isCarHouseKeepOpen: 0,
  orderSource: 1,
}
/**
 * A work order in progress would refuse the change by itself, as a row below shows. With
 * isCarHouseKeepOpen at 1 the status of the staff decides instead: none or 3 allows it, 2 does
 * not.
 */
const dispatched = { isCarHouseKeepOpen: 1, inProgressGiveWorkOrderFlag: 1, giveStaffStatus: undefined }

// The columns are the expected answer, the kind, the side, the order's status and the overrides.
// At 300 a short-term order from source 2 still lets the returning staff be changed, while a
// long-term one does not.
test.each<[boolean, Kind, OrderSide, number, object]>([
  [true, 'short-order', 'giveStaff', 100, {}],
  [false, 'short-order', 'giveStaff', 200, {}],
  [true, 'short-order', 'returnStaff', 200, {}],
  [false, 'short-order', 'returnStaff', 300, {}],
  [true, 'short-order', 'returnStaff', 300, { orderSource: 2 }],
  [false, 'long-order', 'returnStaff', 300, { orderSource: 2 }],
  [false, 'short-order', 'giveStaff', 100, { assignGiveCarStaffFlag: 0 }],
  [false, 'short-order', 'giveStaff', 100, { inProgressGiveWorkOrderFlag: 1 }],
  [true, 'short-order', 'giveStaff', 100, dispatched],
  [true, 'short-order', 'giveStaff', 100, { ...dispatched, giveStaffStatus: 3 }],
  [false, 'short-order', 'giveStaff', 100, { ...dispatched, giveStaffStatus: 2 }],
  [true, 'short-order', 'giveStaff', 300, { ...dispatched, orderSource: 2, channelOrderMaintenance: null }],
  [false, 'short-order', 'giveStaff', 300, { ...dispatched, orderSource: 2, channelOrderMaintenance: 2 }],
])('staff can be changed: %s (%s, %s in state %i, %o)', (can, kind, side, status, fields) => {
  // The status goes under the field name of the kind, so one table serves both.
  const record = { ...free, [orderKinds[kind].fields.status]: status, ...fields } as unknown as OrderRecord
  expect(canEditStaff(record, side, orderKinds[kind])).toBe(can)
  // The same record is refused once the right to edit is gone, whatever the first answer was.
  mayDo('view')
  expect(canEditStaff(record, side, orderKinds[kind])).toBe(false)
})

test('an operation whose page has closed during its check asks nothing over the next page', async () => {
  mayDo('complete')
  await mountCard({ orderSource: 1, orderStatus: 300 })
  await next('/V5/sOrder/finishCheck', { result: { feeFlag: false, depoistFlag: false } })
  // The check is set up to succeed but held back, so the card can be replaced while its operation
  // is still waiting.
  const late = holdAnswer('/V5/sOrder/finishCheck')
  await page.getByRole('button', { name: '完成', exact: true }).click()
  await mountCard()
  await late()
  // The answer came after the first card had gone, so no question may have been put up over the
  // second.
  expect(feedback.modals).toEqual([])
})
