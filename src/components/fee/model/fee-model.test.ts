/*
 * Follows a fee form through its life: a store's template is grouped and expanded into sections, a
 * quote or the user fills in the amounts, and the result is serialized, summed or compared with a
 * stored fee. The tests share one template and its groups, while `build` gives each case a block
 * of its own to change. Short-term and long-term orders run through the same functions and differ
 * by the variant that is passed in. The last table checks the deposit arithmetic apart from any
 * form.
 */
import { describe, expect, test } from 'vitest'
import type { CostTemplateFee, StoredFee } from '@/api/order-fee'
import type { OrderKindName } from '@/api/order-kinds'
import { deepClone } from '@/utils'
import { splitDeposits } from './deposit'
import { itemsOf, newFeeBlock, type Amount, type FeeSectionKey, type OrderFeeBlock } from './fee-form'
import { applyPriceQuote, applySurcharge, deriveRent, withdrawQuote } from './quote'
import { asAddedFee, hasZeroAmount, serializeFeeForm } from './serialize'
import { buildFeeStatistics, feeFormTotal } from './statistics'
import { asEditedFee, blockOfStoredFee, originFeeSummary, rentSections } from './stored-fee'
import { expandFeeSections, feeAmountRules, groupFeeTemplate } from './template'
import { feeVariant } from './variants'

/**
 * `payType` gives the direction: 0 is collected, 1 is paid out and 2 starts as collected but lets
 * the user switch. `feeUnit` 1 is multiplied by the rental length, 0 is charged once.
 */
const template: CostTemplateFee[] = [
  { feeType: 1, feeName: '儿童座椅', payType: 0, feeUnit: 1, feeAmount: 33.3 },
  { feeType: 1, feeName: '洗车', payType: 0, feeUnit: 0, feeAmount: 50 },
  { feeType: 1, feeName: '送车上门', payType: 0, feeUnit: 0, feeAmount: 80, isSystem: true },
  { feeType: 2, feeName: '优惠券', payType: 1 },
  { feeType: 4, feeName: '超时费', payType: 0 },
  { feeType: 4, feeName: '超里程费', payType: 0 },
  { feeType: 4, feeName: '油费', payType: 2 },
  { feeType: 4, feeName: '押金抵扣', payType: 1 },
  { feeType: 5, feeName: '退油费', payType: 1 },
  { feeType: 6, feeName: '租车押金', payType: 0 },
  { feeType: 6, feeName: '违章押金', payType: 0 },
  { feeType: 6, feeName: 'ETC押金', payType: 0 },
  { feeType: 7, feeName: '取消违约金', payType: 0 },
]
/**
 * Grouped once for all tests, so whatever builds or prices a form must not write into these
 * groups, or one test would change the next.
 */
const groups = groupFeeTemplate(template)
const short = feeVariant('short-order')
const long = feeVariant('long-order')
/**
 * The order counts: tests reach into `feeDetailList` by position, where 0 is the rent, 1 the added
 * services and 2 the discounts.
 */
const creating = [...rentSections, 'depositFee'] as const

const itemOf = (block: OrderFeeBlock, name: string) =>
  itemsOf(block.feeDetailList).find(({ itemName }) => itemName === name)!
/**
 * Keyed by item name in form order, which lets a test compare the names as a list. Two items of
 * one name would collapse into the later one.
 */
const amounts = (block: OrderFeeBlock) =>
  Object.fromEntries(itemsOf(block.feeDetailList).map(({ itemName, amount }) => [itemName, amount]))
const sent = (block: OrderFeeBlock, variant = short) =>
  deepClone(serializeFeeForm(variant, { orderFee: [block] }))

/**
 * The sections must be expanded before the amounts are set, because the items do not exist until
 * then. Only `amount` is written: an item counts as neither typed by the user nor ticked, so a
 * test that needs `typed` or `statics` sets it afterwards.
 */
function build(sections: readonly FeeSectionKey[], typed: Record<string, Amount> = {}, variant = short) {
  const block = newFeeBlock(sections)
  expandFeeSections(variant, block, groups)
  for (const [name, amount] of Object.entries(typed)) itemOf(block, name).amount = amount
  return block
}

describe('sections', () => {
  test.each<[FeeSectionKey, string[]]>([
    ['extraFee', ['超时费', '超里程费', '油费', '押金抵扣']],
    ['otherFee', []],
    ['depositCarRentalFee', ['租车押金', 'ETC押金']],
    ['depositViolationFee', ['违章押金']],
    ['cancelOrderTemplate', ['取消违约金']],
  ])('%s has the items %j', (key, names) => {
    expect(Object.keys(amounts(build([key])))).toEqual(names)
  })

  // 油费 has `payType` 2, so it starts with `costType` 10 and shows the switch; 优惠券 has 1 and is
  // fixed at 20.
  test('the template says which way the money goes', () => {
    const block = build(['extraFee', 'preferentialFee'])
    expect(['超时费', '油费', '优惠券'].map((name) => itemOf(block, name))).toMatchObject([
      { costType: 10, showCostTypeSwitch: false },
      { costType: 10, showCostTypeSwitch: true },
      { costType: 20, showCostTypeSwitch: false },
    ])
  })

  test('a work order of a short-term order takes the remarks and the refund that its order does not', () => {
    const sections = ['extraFee', 'returnRefuseFee'] as const
    expect(build(sections).feeDetailList).not.toContainEqual(
      expect.objectContaining({ remarkLabel: expect.any(String) }),
    )
    expect(build(sections, {}, feeVariant('short-order', { workOrder: true })).feeDetailList).toMatchObject([
      { remarkLabel: '额外费用备注' },
      { remarkLabel: '还车退款备注', childrenList: [{ itemName: '还车退款', costType: 20 }] },
    ])
  })

  test("another store's template keeps what was entered under its names and drops the rest", () => {
    const block = build(['basicFee', 'addServiceFee'], { 车辆租金: 900, 洗车: 45, 儿童座椅: 10 })
    itemOf(block, '洗车').statics = true
    // This store offers 导航 and 洗车 but not 儿童座椅, whose 10 goes with it. 洗车 keeps its tick and the
    // entered 45 instead of going back to the template's 50.
    expandFeeSections(short, block, groupFeeTemplate([{ feeType: 1, feeName: '导航' }, template[1]!]))
    expect(itemOf(block, '车辆租金').amount).toBe(900)
    expect(block.feeDetailList[1]!.childrenList).toMatchObject([
      { itemName: '导航', statics: false },
      { itemName: '洗车', statics: true, amount: 45 },
    ])
    // A new block starts empty: the 900 entered in the first one must not have leaked into items
    // that both share.
    expect(itemOf(build(['basicFee']), '车辆租金').amount).toBeUndefined()

    // Without any template nothing goes; a store that offers no service at all has none.
    expandFeeSections(short, block, {})
    expect(itemOf(block, '洗车')).toMatchObject({ statics: true, amount: 45 })
    // Here a template exists but has no category 1, which empties the services; the empty object
    // above stands for no template and leaves them alone.
    expandFeeSections(short, block, groupFeeTemplate([{ feeType: 3, feeName: '停车费' }]))
    expect(block.feeDetailList[1]!.childrenList).toEqual([])
  })

  test('daily price, rent and the two deposits need an amount', () => {
    // The first block has no required amounts, yet the paths must still say `orderFee.1`: they
    // follow the block's place in the form, not its place among the blocks with rules.
    expect(Object.keys(feeAmountRules([build(['otherFee']), build(['basicFee', 'depositFee'])]))).toEqual(
      ['0.childrenList.0', '0.childrenList.1', '1.childrenList.0', '1.childrenList.1'].map(
        (place) => `orderFee.1.feeDetailList.${place}.amount`,
      ),
    )
  })
})

describe('quotes', () => {
  // One price serves both kinds of order: the short-term daily price is `avgPrice`, 300, and the
  // long-term monthly price is `price`, 6000.
  const basePrice = {
    id: 7,
    avgPrice: 300,
    price: 6000,
    poundageAmount: 0,
    insuranceAmount: 200,
    carDeposit: 3000,
  }
  // A negative amount is no price. 送车上门 is still ticked because the quote names it, but keeps the
  // 15 that was entered.
  const otherPrice = [
    { itemName: '车辆租金', amount: 900 },
    { itemName: '送车上门', amount: -1 },
  ]

  // Without a base price the quoted rent of 900 is not used either. The short-term form then
  // clears its rent to an empty text, while the long-term form sets 0; in both the deposits drop
  // to 0, even the 5 entered by hand.
  test.each<[OrderKindName, boolean, object]>([
    [
      'short-order',
      true,
      { 日租价: 300, 车辆租金: 900, 手续费: '', 基础保险: '', 租车押金: 3000, 违章押金: 5 },
    ],
    ['short-order', false, { 日租价: 0, 车辆租金: '', 手续费: '', 基础保险: '', 租车押金: 0, 违章押金: 0 }],
    [
      'long-order',
      true,
      { '月租价（标准）': 6000, 车辆租金: 900, 手续费: 0, '基础保险（标准）': 200, 违章押金: 5 },
    ],
    [
      'long-order',
      false,
      { '月租价（标准）': 0, 车辆租金: 0, 手续费: 0, 基础保险: 0, 租车押金: 0, 违章押金: 0 },
    ],
  ])('%s, the model has a price: %s', (kind, priced, expected) => {
    const variant = feeVariant(kind)
    const block = build(creating, { 违章押金: 5, 优惠券: 30, 送车上门: 15 }, variant)
    applyPriceQuote(variant, block.feeDetailList, groups, {
      basePrice: priced ? basePrice : null,
      otherPrice,
      rate: 3,
    })
    // 儿童座椅 is priced by unit, 33.3 × 3 = 99.9, and 洗车 once at 50. Being priced does not tick a
    // service: 洗车 stays unticked.
    expect(amounts(block)).toMatchObject({ ...expected, 儿童座椅: 99.9, 洗车: 50, 送车上门: 15, 优惠券: 30 })
    expect(['洗车', '送车上门'].map((name) => itemOf(block, name).statics)).toEqual([false, true])
  })

  test('prices that the server writes as texts are the same prices', () => {
    // `'0.00'` is the case that matters: as a text it is truthy, while the number 0 is not, so a
    // plain truth test would treat the two differently.
    const priced = [
      basePrice,
      { ...basePrice, avgPrice: '300.00', poundageAmount: '0.00', carDeposit: '3000.00' },
    ]
    const [asNumbers, asTexts] = priced.map((price) => {
      const block = build(creating)
      applyPriceQuote(short, block.feeDetailList, groups, { basePrice: price as typeof basePrice })
      return amounts(block)
    })
    expect(asTexts).toEqual(asNumbers)
  })

  test('a service that the next quote leaves out is taken off; one chosen by hand stays', () => {
    const block = build(creating)
    const sections = block.feeDetailList
    const rent = { itemName: '车辆租金', amount: 900 }
    const toTheDoor = { basePrice, otherPrice: [rent, { itemName: '送车上门', amount: 30 }], rate: 3 }
    applyPriceQuote(short, sections, groups, toTheDoor)
    itemOf(block, '洗车').statics = true
    // `withdrawQuote` compares the former quote with the next. With the same quote twice nothing
    // goes, and the total stays 900 + 30 + 50 = 980; the deposit of 3000 is not part of it.
    withdrawQuote(sections, toTheDoor, toTheDoor)
    expect(feeFormTotal([block])).toBe(980)
    withdrawQuote(sections, toTheDoor, { ...toTheDoor, otherPrice: [rent] })
    expect(itemOf(block, '送车上门').statics).toBe(false)
    expect(feeFormTotal([block])).toBe(950)
  })

  test('what is typed while the quote is on its way stays, and the rent follows a typed daily price', () => {
    const quote = { basePrice, otherPrice: [{ itemName: '车辆租金', amount: 900 }], rate: 3 }
    const priced = (typed: Record<string, Amount>) => {
      // The 280s are in the form but not marked as typed, so the quote may replace them. Only the
      // names passed in get the mark.
      const block = build(creating, { 日租价: 280, 车辆租金: 280, ...typed })
      for (const name of Object.keys(typed)) itemOf(block, name).typed = true
      applyPriceQuote(short, block.feeDetailList, groups, quote)
      return amounts(block)
    }
    expect(priced({ 车辆租金: 500, 洗车: 45 })).toMatchObject({ 日租价: 300, 车辆租金: 500, 洗车: 45 })
    // The typed daily price wins over the quoted rent of 900: 200 × 3 = 600. A rent that is typed
    // as well is not derived again.
    expect(priced({ 日租价: 200 })).toMatchObject({ 日租价: 200, 车辆租金: 600 })
    expect(priced({ 日租价: 200, 车辆租金: 500 })).toMatchObject({ 日租价: 200, 车辆租金: 500 })
  })

  test('the rent follows the daily price; a surcharge fills its own item alone', () => {
    const block = build(['basicFee', 'extraFee'], { 日租价: 200.1, 超里程费: 12 })
    // 200.1 × 1.5 = 300.15. The quote below prices both surcharges at 60, but only the named one
    // is filled, so 超里程费 keeps its 12.
    deriveRent(block.feeDetailList[0]!, 1.5)
    const otherPrice = ['超时费', '超里程费'].map((itemName) => ({ itemName, amount: 60 }))
    applySurcharge(block.feeDetailList, { otherPrice }, '超时费')
    expect(amounts(block)).toMatchObject({ 车辆租金: 300.15, 超时费: 60, 超里程费: 12 })
  })
})

describe('what is sent and summed', () => {
  test('a new short-term order', () => {
    const typed = { 日租价: 300, 车辆租金: 900, 手续费: 20, 儿童座椅: 50, 洗车: 40, 优惠券: 30 }
    const block = build(creating, { ...typed, 基础保险: '', 租车押金: 3000, 违章押金: 2000 })
    block.priceTemplateId = 88
    itemOf(block, '儿童座椅').statics = true
    // The daily price has no line of its own and travels as `unitPrice` of the rent. The cleared
    // insurance and the unticked 洗车 are left out, and the deposits move out of the fee to the top
    // level.
    expect(sent(block)).toEqual({
      orderFee: [
        {
          feeType: 1,
          priceTemplateId: 88,
          feeDetailList: [
            { type: 1, feeCategory: 0, itemName: '车辆租金', amount: 900, unitPrice: 300, costType: 10 },
            { type: 1, feeCategory: 0, itemName: '手续费', amount: 20, costType: 10 },
            { type: 0, feeCategory: 1, childrenList: [{ itemName: '儿童座椅', amount: 50, costType: 10 }] },
            { type: 0, feeCategory: 2, childrenList: [{ itemName: '优惠券', amount: 30, costType: 20 }] },
          ],
        },
      ],
      carDeposit: 3000,
      illegalDeposit: 2000,
      otherDepositList: [],
    })
    // The statistics still show the insurance as 0 although it is not sent. Discounts count as
    // negative: 900 + 20 + 0 + 50 − 30 = 940.
    expect(buildFeeStatistics([block]).map(({ name, value }) => `${name} ${value}`)).toEqual([
      '车辆租金 900',
      '手续费 20',
      '基础保险 0',
      '增值服务费 50',
      '优惠费用 -30',
    ])
    expect(feeFormTotal([block])).toBe(940)
  })

  test('a long-term order: standard prices travel with their lines, a remark makes a group, 0 is an amount', () => {
    const typed = {
      '月租价（标准）': 0,
      车辆租金: 0,
      '手续费（标准）': 20,
      '基础保险（标准）': 9,
      基础保险: 27,
    }
    const block = build(creating, { ...typed, ETC押金: 100 }, long)
    block.feeDetailList[2]!.remark = '老客户'
    const { orderFee, ...deposits } = sent(block, long)
    // The standard 手续费 of 20 is not sent, since the line that it would travel with has no amount.
    // The discount group has no items but goes out for its remark.
    expect(orderFee[0]!.feeDetailList).toMatchObject([
      { itemName: '车辆租金', amount: 0, unitPrice: 0 },
      { itemName: '基础保险', amount: 27, unitPrice: 9 },
      { feeCategory: 2, remark: '老客户', childrenList: [] },
    ])
    expect(hasZeroAmount(orderFee[0]!)).toBe(true)
    // One filled deposit is enough to send all of them, the empty ones as 0. With none filled, as
    // in the next test, the keys are absent.
    expect(deposits).toEqual({
      carDeposit: 0,
      illegalDeposit: 0,
      otherDepositList: [{ itemName: 'ETC押金', amount: 100, costType: 10 }],
    })
  })

  test('an untouched form sends no entries and no deposits', () => {
    expect(sent(build([...creating, 'returnDepositFee']))).toEqual({
      orderFee: [{ feeType: 1, feeDetailList: [] }],
    })
  })

  test('an added fee is lines only, with the reason and the remark of their group', () => {
    const block = build(['compensateFee', 'preferentialFee'], { 赔款: 80 }, long)
    Object.assign(block.feeDetailList[0]!, { compensateReason: 2, remark: '划痕' })
    block.feeDetailList[1]!.remark = '没有金额'
    // The reason moves from the section onto its line and the remark up to the fee. The discount
    // section has no amount, so its remark is dropped too.
    expect(asAddedFee(sent(block, long).orderFee[0]!)).toEqual({
      feeType: 1,
      remark: '划痕',
      feeDetailList: [
        { type: 1, feeCategory: 17, itemName: '赔款', amount: 80, costType: 20, compensateReason: 2 },
      ],
    })
  })
})

describe('stored fees', () => {
  // The template is stored with the fee as JSON text, so a fee is read with the items that it was
  // made from.
  const stored = (feeNameId: number, feeDetailList: object[], remark?: string) =>
    ({
      feeNameId,
      feeType: 1,
      remark,
      feeDetailList,
      priceTemplateSnapshot: JSON.stringify(template),
    }) as StoredFee
  const line = (id: number, feeCategory: number, itemName: string, amount: number, costType = 10) => ({
    id,
    type: 1,
    feeCategory,
    itemName,
    amount,
    costType,
  })
  const discount = {
    id: 4,
    type: 0,
    feeCategory: 2,
    childrenList: [{ id: 5, itemName: '优惠券', amount: 30, costType: 20 }],
  }
  const rent = stored(1, [{ ...line(1, 0, '车辆租金', 900), unitPrice: 300 }, discount])

  test.each<[string, OrderKindName, StoredFee]>([
    ['a short-term rent', 'short-order', rent],
    ['a long-term rent', 'long-order', rent],
    ['added lines', 'long-order', stored(3, [line(1, 4, '超时费', 60), line(2, 4, '油费', 5, 20)], '补收')],
    [
      'refunds of both kinds',
      'short-order',
      stored(5, [line(1, 5, '退油费', 2, 20), line(2, 12, '退款-手续费', 8, 20)]),
    ],
    ['a rent without its template', 'long-order', { ...rent, priceTemplateSnapshot: null }],
    ['an item that the template lacks', 'long-order', stored(3, [line(1, 4, '拖车费', 200)], '补收')],
    ['a fee that has no form', 'short-order', stored(0, [line(1, 0, '手续费', 20)], '补收')],
    [
      'a return with refunds of both kinds',
      'short-order',
      stored(7, [line(1, 4, '超时费', 60), line(2, 12, '退款-手续费', 8, 20), line(3, 5, '退油费', 2, 20)]),
    ],
  ])('%s saved untouched stays as it was', (_, kind, fee) => {
    const variant = feeVariant(kind)
    // The snapshot is only read, not sent back, so it is taken out before the comparison.
    const { priceTemplateSnapshot: _snapshot, ...before } = fee
    expect(asEditedFee(variant, blockOfStoredFee(variant, fee), fee)).toEqual(before)
  })

  test('a new line has no id, and the deduction is never filled in', () => {
    const fee = stored(7, [line(1, 4, '超时费', 60), line(2, 4, '押金抵扣', 60, 20)])
    const block = blockOfStoredFee(short, fee)
    itemOf(block, '油费').amount = 5
    // The stored deduction, id 2, is missing from the result: its amount is not carried into the
    // form, and an item without an amount is not sent.
    expect(asEditedFee(short, block, fee).feeDetailList.map(({ id, itemName }) => [id, itemName])).toEqual([
      [1, '超时费'],
      [undefined, '油费'],
    ])
  })

  test('the fees before a renewal are those of the rent, with or without a readable template', () => {
    // Fee 3 is passed over and the rent is summed as 900 − 30 = 870. The broken JSON below must
    // give the same sum, and a list without a rent gives nothing.
    expect(originFeeSummary(long, [stored(3, []), rent])).toMatchObject({
      sum: 870,
      feeList: [{ value: 900 }, {}, {}, { value: 0 }, { children: [{ value: -30 }], childrenToggle: true }],
    })
    expect(originFeeSummary(short, [{ ...rent, priceTemplateSnapshot: '[{' }])?.sum).toBe(870)
    expect(originFeeSummary(short, [])).toBeUndefined()
  })
})

// With 300 of rental deposit and 50 of other, 350 is held. Fees of 500 take at most the rental
// part and leave 50; a `deducted` of 100.1 raises that limit to 400.1. Negative fees take nothing.
test.each([
  { total: 120, deducted: null, deduction: 120, transfer: 230, canTransfer: true },
  { total: 500, deducted: null, deduction: 300, transfer: 50, canTransfer: true },
  { total: -20, deducted: null, deduction: 0, transfer: 350, canTransfer: true },
  { total: 500, deducted: 100.1, deduction: 400.1, transfer: 50, canTransfer: true },
  { total: 500, deducted: null, other: 0, deduction: 300, transfer: 0, canTransfer: false },
])(
  'fees of $total take $deduction from the deposits and leave $transfer',
  ({ total, deducted, other = 50, ...expected }) => {
    // These two statuses permit a transfer, so `canTransfer` depends only on whether something is
    // left.
    const balance = {
      carDepositAmount: 300,
      customDepositAmount: other,
      carDepositStatus: 30,
      illegalDepositStatus: 10,
    }
    expect(
      splitDeposits(balance, { depositDeductFlag: 1, changeDepositFlag: 1 }, total, deducted),
    ).toMatchObject(expected)
  },
)
