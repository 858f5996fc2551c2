/*
 * Checks both order menus against tables of label, right and states, then the exceptions to those
 * tables, and last the page and query that chosen operations open. Orders are built from one
 * record that meets the usual conditions, with single fields overridden per case. Rights and
 * company switches live in the Pinia store, so each test must set them before it asks for labels.
 * The menus get a stub card whose waits go straight through.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/platform/pages'
import { useUserInfoStore } from '@/stores/modules/user'
import { allowedOperations } from '@/vehicle-ui/components/operate-list/operate-item'
import { orderKinds, type OrderRecord } from '@/api/order-kinds'
import { longOrderOperations } from './long-order'
import { shortOrderOperations } from './short-order'

// With spy the module keeps its real functions and merely records the calls; the last test
// replaces the result of openPage.
vi.mock('@/platform/pages', { spy: true })

type Kind = keyof typeof orderKinds
const menus = { 'short-order': shortOrderOperations, 'long-order': longOrderOperations }

/** Label, right, and the states in which an order has the operation when nothing else speaks against it. */
const table = (text: string) =>
  text
    .trim()
    .split('\n')
    .map((line) => line.trim().split(/ +/) as [string, string, string])
    .map(([label, right, states]) => ({ label, right, states: states === 'all' ? undefined : states }))

/**
 * Rows stand in menu order, because the labels are compared as arrays. Columns are split at
 * spaces, so a label can't contain one. String.raw keeps the backslash in 结算\修改费用, which a plain
 * template would drop.
 */
const expected = {
  'short-order': table(String.raw`
    排车            platooncar          10
    交车            givecar             100
    还车            returncar           200
    完成            complete            300
    修改订单        edit                10,100,200,300,1000
    结算\修改费用   confirmfee          all
    自定义标签      customlabel         all
    添加用户缴费    addfee              all
    添加备注        addremark           all
    订单续租        relet               200
    订单换车        changecar           200
    新增违章        addviolation        200,300,1000
    新增维修        repair              200,300,1000
    押金退款        depositrefuse       all
    取消订单        cancel              10,100
    订单改排        replatooncar        100
    添加报销单      addreimbursement    all
    添加付款单      addpayment          all
    查看关联工单    viewworkorder       all
    修改车牌号      editCarLicenseNo    200,300,1000
    合同记录        contract            all
    作废订单        invalidorder        all
    核实订单        verifyOrder         all
    订单好评        comment             300,1000
    拦截虚拟车钥匙  interceptRefControl all
    重新下发车钥匙  reCarKey            all
    生成电子合同    handContract        all`),
  'long-order': table(String.raw`
    排车            platooncar          10
    交车            givecar             100
    还车            returncar           200
    完成            complete            300
    修改订单        edit                10,100,200,300,1000
    确认\修改费用   confirmfee          all
    自定义标签      customlabel         all
    添加用户缴费    addfee              all
    添加备注        addremark           all
    合同记录        contract            all
    账单计划        viewBillPlan        all
    订单续租        relet               200
    订单换车        changecar           200
    新增违章        addviolation        200,300,1000
    新增年检        addInspect          200,300,1000
    新增保养        addMaintenance      200,300,1000
    新增维修        addRepair           200,300,1000
    押金退款        depositrefuse       all
    取消订单        cancel              10,100
    订单改排        replatooncar        100
    添加报销单      addreimbursement    all
    添加付款单      addpayment          all
    查看关联工单    viewworkorder       all
    修改车牌号      editCarLicenseNo    200,300,1000
    作废订单        invalidorder        all
    核实订单        verifyOrder         all
    订单好评        comment             300,1000
    拦截虚拟车钥匙  interceptRefControl all
    重新下发车钥匙  reCarKey            all
    生成电子合同    handContract        all`),
}

/**
 * Meets the extra conditions of the tabled operations, so that state and rights alone decide. It
 * lacks the label 已好评 and has work orders switched off, which is why 取消好评 and 新增换车单 are in neither
 * table.
 */
const willing = {
  id: 7,
  orderSource: 1,
  carId: 5,
  isCarHouseKeepOpen: 0,
  autoCancelOperate: 1,
  canBackDeposit: true,
  depositFeeIdList: [3, 4],
  isStages: true,
  reimbursementFlag: 1,
  expenditureFlag: 1,
  changeCarOrderFlag: 1,
  workOrderList: [{}],
  orderLabelList: ['待审核', '虚拟车钥匙'],
}

/**
 * The status goes under the property name its kind uses. Overrides are spread last, so even an
 * explicit undefined removes a value of willing.
 */
const order = (kind: Kind, status: number, fields: object = {}) =>
  ({ ...willing, [orderKinds[kind].fields.status]: status, ...fields }) as unknown as OrderRecord

/**
 * An empty employeeId stands for a login without a staff id; leaving it out gives '12'.
 */
function menu(kind: Kind, employeeId = '12') {
  return menus[kind]({
    employeeId: () => employeeId,
    ok: vi.fn(),
    dialogs: vi.fn(),
    // Behaves as if the list never changed during a wait.
    whileOpen: (work) => Promise.resolve(work),
  })
}
const labels = (kind: Kind, record: OrderRecord, employeeId?: string) =>
  allowedOperations(menu(kind, employeeId), record).map((operation) => operation.label)

/**
 * Replaces the whole list, so rights granted before are gone. The right cancel of a short order
 * becomes zeltapp:order:short-order.cancel.
 */
const grant = (kind: Kind, rights: string[]) =>
  (useUserInfoStore().permissons = rights.map((right) => `zeltapp:order:${kind}.${right}`))
/**
 * The additional right belongs to 新增换车单, which has no row in the tables. With it granted, only the
 * order itself can hide that entry.
 */
const grantAll = (kind: Kind) =>
  grant(kind, [...expected[kind].map((row) => row.right), 'addchangecarworkorder'])
/**
 * The number 2 in this list is what 核实订单 looks for; a list without it hides the operation.
 */
const enable = (orderLabelEnabledList: number[]) =>
  (useUserInfoStore().enterpriseDetail = { config: { orderLabelEnabledList } } as never)

// A new store for each test drops earlier rights. It must be active before enable, which already
// writes to it.
beforeEach(() => {
  setActivePinia(createPinia())
  enable([2])
})

test.each<Kind>(['short-order', 'long-order'])(
  'the menu of a %s follows its state and the rights',
  (kind) => {
    // No row names -100, so in that state only the rows marked all remain.
    for (const status of [10, 100, 200, 300, 1000, -100]) {
      const rows = expected[kind].filter(
        (row) => !row.states || row.states.split(',').includes(String(status)),
      )
      const record = order(kind, status)
      grantAll(kind)
      // Compares order as well as presence, and names the status when it fails.
      expect(labels(kind, record), `${status}`).toEqual(rows.map((row) => row.label))
      for (const { label, right } of rows) {
        grant(kind, [right])
        // A single right must show exactly its own operation. This works because no right occurs
        // twice within a table.
        expect(labels(kind, record), right).toEqual([label])
      }
    }
  },
)

/**
 * Replaces the order source 1 of willing with 2 and adds the channel's fields.
 */
const platform = (channelType: number, channelOrderMaintenance: number | null) => ({
  orderSource: 2,
  channelType,
  channelOrderMaintenance,
})

// Each row gives a reason, the kind, the state, the fields laid over willing, and the labels that
// must be present or absent. The same autoCancelOperate of 0 hides 还车 for a short order but not
// for a long one, whose entry looks only at state and work orders.
test.each<[string, Kind, number, object, object]>([
  ['another platform keeps it', 'short-order', 10, platform(5, 1), { 排车: false, 取消订单: false }],
  ['another platform keeps it', 'short-order', 100, platform(5, null), { 订单改排: false, 交车: true }],
  ['another platform keeps it', 'short-order', 300, platform(5, 1), { 完成: false }],
  ['the company keeps it', 'short-order', 10, platform(-3, 2), { 排车: true, 取消订单: true }],
  ['铁行 keeps it', 'short-order', 10, platform(-3, 1), { 排车: true, 取消订单: false }],
  ['铁行 keeps it', 'short-order', 100, platform(-3, 1), { 订单改排: true, 修改车牌号: true }],
  ['the server takes no hand-over', 'short-order', 200, { autoCancelOperate: 0 }, { 还车: false }],
  ['the server takes no hand-over', 'long-order', 200, { autoCancelOperate: 0 }, { 还车: true }],
  [
    'cars change hands through work orders',
    'short-order',
    200,
    { isCarHouseKeepOpen: 1 },
    { 还车: false, 订单换车: false, 新增换车单: true },
  ],
  ['it is paid at once', 'long-order', 200, { isStages: false }, { 账单计划: false }],
  ['it was praised', 'long-order', 300, { orderLabelList: ['已好评'] }, { 订单好评: false, 取消好评: true }],
  [
    'it has no labels',
    'short-order',
    300,
    { orderLabelList: undefined },
    { 订单好评: true, 核实订单: false },
  ],
])('when %s: %s in state %i', (_, kind, status, fields, shown) => {
  grantAll(kind)
  const found = labels(kind, order(kind, status, fields))
  // Reduces the menu to the labels the row names, for example 订单改排 false and 交车 true, so other
  // entries don't matter here.
  expect(Object.fromEntries(Object.keys(shown).map((label) => [label, found.includes(label)]))).toEqual(shown)
})

test('costs need an employee, verification the company, remarks a right or work orders', () => {
  grantAll('short-order')
  enable([1])
  // All rights are granted, so the costs are missing because of the empty staff id and 核实订单
  // because the company's list holds only 1.
  const found = labels('short-order', order('short-order', 200), '')
  for (const label of ['添加报销单', '添加付款单', '核实订单']) expect(found).not.toContain(label)
  grant('short-order', [])
  expect(labels('short-order', order('short-order', 200))).toEqual([])
  // Without a single right the remark still appears, since open work orders are enough for it.
  expect(labels('short-order', order('short-order', 200, { isCarHouseKeepOpen: 1 }))).toEqual(['添加备注'])
})

const common = {
  siteId: 1,
  siteName: '东站&西站',
  memberName: '郑浩宇',
  carSource: 3,
  orderSourceName: '线下订单',
}
/**
 * The kinds name the same facts differently: orderCode and orderNo, startTime and
 * expectedUseCarTime, rentDays and leaseNumberStr. The expected queries show them under common
 * names.
 */
const records = {
  'short-order': {
    ...common,
    orderCode: 'DZ1',
    carModelId: 9,
    startTime: '2026-12-27 19:30:00',
    rentDays: '2天',
  },
  'long-order': {
    ...common,
    orderNo: 'CZ1',
    modelId: 9,
    expectedUseCarTime: '2026-12-27 19:30:00',
    leaseNumberStr: '2个月',
  },
}

/** What the next page reads: absent values don't travel, JSON texts are records again. */
const arrived = (query: object = {}) =>
  Object.fromEntries(
    Object.entries(query)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => [
        name,
        /^[{[]/.test(String(value)) ? (JSON.parse(String(value)) as unknown) : value,
      ]),
  )

/**
 * What the car selector receives for both kinds, whatever the order's own property names were.
 */
const car = {
  id: 7,
  platoonCarId: 5,
  carId: 5,
  siteId: 1,
  siteName: '东站&西站',
  modelId: 9,
  startTime: '2026-12-27 19:30:00',
  carSource: 3,
  orderSourceName: '线下订单',
}
/**
 * The records have no memberPhone, and JSON.stringify leaves out undefined values, so none is
 * expected.
 */
const costs = { refCostType: 2, businessId: 7, feeOrgId: 1, feeOrgName: '东站&西站', memberName: '郑浩宇' }
/**
 * Short orders also send their status and source. The 100 is the state in which the last test
 * builds its orders.
 */
const [shortCar, longCar] = [
  { ...car, rentDays: '2天', orderStatus: 100, orderSource: 1 },
  { ...car, rentDays: '2个月' },
]

// Queries are written as the next page would read them, so idList is an array here although it is
// sent as JSON text.
test.each<[Kind, string, string, object]>([
  ['short-order', '交车', 'order/short-order/give-car', { id: 7 }],
  [
    'short-order',
    '结算\\修改费用',
    'order/short-order/detail/index',
    { id: 7, tab: 'expense', orderId: 7, bizType: 1 },
  ],
  [
    'short-order',
    '取消订单',
    'order/short-order/detail/cancel-order',
    { id: 7, startTime: '2026-12-27 19:30:00', siteId: 1, modelId: 9, type: 4 },
  ],
  [
    'short-order',
    '订单改排',
    'asset/stock/car-stock/selector',
    { mode: 'platoon', type: 'short-order', data_json: shortCar, orderInfo_json: shortCar },
  ],
  [
    'short-order',
    '新增违章',
    'asset/car-violation/components/add',
    { origin: 'short-order', carId: 5, orderId: 7, orderNo: 'DZ1' },
  ],
  [
    'short-order',
    '添加报销单',
    'operate-cost/apply-form/index',
    { orderParams: { ...costs, businessType: 1, businessCode: 'DZ1' } },
  ],
  ['long-order', '账单计划', 'order/long-order/detail/bill-plan', { id: 7, mode: 'view' }],
  [
    'long-order',
    '合同记录',
    'order/long-order/detail/index',
    { id: 7, orderNo: 'CZ1', orderId: 7, bizType: 2, tab: 'contract' },
  ],
  [
    'long-order',
    '押金退款',
    'order/long-order/detail/confirmExpenses',
    { idList: [3, 4], pagefrom: 'orderList' },
  ],
  [
    'long-order',
    '订单改排',
    'asset/stock/car-stock/selector',
    { mode: 'platoon', type: 'long-order', data_json: longCar, orderInfo_json: longCar },
  ],
  [
    'long-order',
    '新增换车单',
    'work/workOrder/form/createChangeCarWorkOrder',
    { refType: 2, refId: 7, refCode: 'CZ1', carId: 5, type: 'order' },
  ],
  [
    'long-order',
    '添加付款单',
    'operate-cost/pay-form/index',
    { orderParams: { ...costs, businessType: 2, businessCode: 'CZ1' } },
  ],
])('%s: %s opens %s', (kind, label, path, query) => {
  // Gives an empty object in place of a page, so nothing is really opened.
  vi.mocked(openPage).mockResolvedValue({} as never)
  // Taken from the full menu, not from the allowed operations, so 新增换车单 can run on an order in
  // state 100 that would not show it.
  const operation = menu(kind).find((item) => item.label === label)!
  // The result isn't awaited: the call is read right afterwards, so the method has to reach
  // openPage before its first wait.
  void operation.method(order(kind, 100, records[kind]))
  // The latest call belongs to this row even if those of earlier rows are still recorded.
  const [address, sent] = vi.mocked(openPage).mock.lastCall!
  expect(address).toBe(`/pages/${path}`)
  expect(arrived(sent)).toEqual(query)
})
