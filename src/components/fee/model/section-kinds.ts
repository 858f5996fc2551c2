/*
 * Declares, for each order kind, which fee sections a form can have and the rows they start with.
 * Small builders make rows and sections, which are gathered into a common table and then
 * overridden by spreading. `newSection` in the template module looks a section up here, throws if
 * its key is absent, and deep-clones it. The category numbers tie a section to its template group
 * and to stored entries.
 */
import { collected, paidOut, type FeeSectionItem, type FeeSectionKey, type FeeSectionKind } from './fee-form'

export type FeeSectionKinds = Partial<Record<FeeSectionKey, FeeSectionKind>>
type Flags = Partial<FeeSectionItem>

/**
 * `flags` is spread last, so a caller can override each default, as `payout` does with `costType`.
 */
const charge = (itemName: string, flags?: Flags) => ({
  itemName,
  costType: collected,
  statics: true,
  ...flags,
})
const payout = (itemName: string, flags?: Flags) => charge(itemName, { costType: paidOut, ...flags })
/**
 * A unit price explains a charge but is none itself: `statics: false` keeps it out of the totals,
 * and `unitPrice` stops it from being sent as a line.
 */
const unitPrice = (itemName: string, flags: Flags) =>
  charge(itemName, { unitPrice: true, statics: false, ...flags })

const fixed = (feeName: string, feeCategory: number | undefined, ...childrenList: FeeSectionItem[]) => ({
  feeName,
  feeCategory,
  statics: true,
  childrenList,
})
/**
 * Starts without rows; `takeTemplateItems` fills them from the template group whose number is the
 * category, or `templateGroup` where that is set.
 */
const fromTemplate = (feeName: string, feeCategory: number) => ({
  ...fixed(feeName, feeCategory),
  readTemplate: true,
})

/**
 * This object is shared by several sections, so fill in amounts on clones, not here.
 */
const rent = charge('车辆租金', { required: true })
const handling = charge('手续费')
const insurance = charge('基础保险')
const byDay = [unitPrice('日租价', { required: true }), rent, handling, insurance]
const byMonth = [
  unitPrice('月租价（标准）', { hidden: true }),
  rent,
  unitPrice('手续费（标准）', { hidden: true }),
  handling,
  unitPrice('基础保险（标准）', { hidden: true }),
  insurance,
]

/**
 * Sections with an undefined category take nothing from a template and are matched to stored
 * entries by name.
 */
const common = {
  basicFee: { ...fixed('基础费用', 0, ...byDay), linksPriceCalendar: true },
  addServiceFee: fromTemplate('增值服务费', 1),
  preferentialFee: fromTemplate('优惠费用', 2),
  otherFee: fromTemplate('其他费用', 3),
  extraFee: fromTemplate('额外费用', 4),
  depositFee: { ...fromTemplate('押金费用', 6), statics: false },
  depositCarRentalFee: fromTemplate('租车押金', 6),
  depositViolationFee: fixed('违章押金', undefined, charge('违章押金', { required: true })),
  returnDepositFee: { feeName: '押金退款', statics: false, slotName: 'returnDepositFee' },
  returnDepositCarRentalFee: fixed('退租车押金', undefined, payout('退租车押金', { disabled: true })),
  returnDepositViolationFee: fixed('退违章押金', undefined, payout('退违章押金', { disabled: true })),
  cancelOrder: { ...fixed('取消订单', -1, payout('退款'), charge('违约金')), remarkLabel: '取消订单备注' },
  compensateFee: { ...fixed('赔款', 17, payout('赔款')), compensateReason: '' },
} satisfies FeeSectionKinds

/** Long-term orders and work orders take a remark with nearly every section. */
const remarked = {
  ...common,
  preferentialFee: { ...common.preferentialFee, remarkLabel: '优惠备注' },
  otherFee: { ...common.otherFee, remarkLabel: '其他备注' },
  extraFee: { ...common.extraFee, remarkLabel: '额外费用备注' },
  refuseFee: { ...fromTemplate('退款费用', 5), remarkLabel: '退款备注' },
  returnRefuseFee: { ...fixed('退款', 5, payout('还车退款')), remarkLabel: '还车退款备注' },
  depositFee: { ...common.depositFee, remarkLabel: '押金备注' },
  depositCarRentalFee: { ...common.depositCarRentalFee, remarkLabel: '押金备注' },
  depositViolationFee: { ...common.depositViolationFee, remarkLabel: '押金备注' },
  returnDepositCarRentalFee: { ...common.returnDepositCarRentalFee, remarkLabel: '退押金备注' },
  returnDepositViolationFee: { ...common.returnDepositViolationFee, remarkLabel: '退押金备注' },
  compensateFee: { ...common.compensateFee, remarkLabel: '赔款备注' },
} satisfies FeeSectionKinds

/**
 * Later keys replace whole sections: the long-order `basicFee` has monthly rows and loses
 * `linksPriceCalendar`. `cancelOrderTemplate` is sent under category -1 but reads template group
 * 7.
 */
export const feeSectionKinds = {
  'short-order': {
    ...common,
    basicFeeTemplate: fromTemplate('基础费用', 0),
    refuseFee: { ...fromTemplate('退款', 5), refundsSettled: true },
    returnRefuseFee: fixed('退款', 5),
    cancelOrderTemplate: { ...fromTemplate('订单取消费', -1), templateGroup: 7 },
    paymentWay: fixed('收款方式', 7, ...byDay),
  },
  'long-order': {
    ...remarked,
    basicFee: fixed('基础费用', 0, ...byMonth),
    basicStageFee: fixed('', 0, rent, handling, insurance),
    compensateFee: { ...remarked.compensateFee, compensateReason: 0 },
  },
} satisfies Record<string, FeeSectionKinds>

/**
 * Short-order work orders swap the whole table, so keys such as `paymentWay` don't exist for them.
 */
export const workOrderFeeSectionKinds = { ...feeSectionKinds, 'short-order': remarked }
