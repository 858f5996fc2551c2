/*
 * Works out a store's fee list from the template id alone, so no templates are stored. The id
 * packs the store and the kind of order, `templateFees` unpacks them, and `feesAt` builds the list
 * afresh.
 */
import type { CostTemplateFee } from '../../src/api/order-fee'

type More = Omit<CostTemplateFee, 'feeType' | 'feeName'>

/**
 * `more` is spread last so that it can override the defaults, as `system` and `eitherWay` do.
 */
const collected = (feeType: number, feeName: string, more?: More): CostTemplateFee => ({
  feeType,
  feeName,
  isSystem: false,
  feeUnit: 0,
  payType: 0,
  ...more,
})
const paidOut = (feeType: number, feeName: string) => collected(feeType, feeName, { payType: 1 })

/** The server prices these itself. */
const system = { isSystem: true }
const eitherWay = { payType: 2 }
const airport = 2

function feesAt(siteId: number, kind: 1 | 2) {
  // Short orders (kind 1) take the first amount and long ones the second: 50 or 400 for 尊享保障.
  const perUnit = (day: number, month: number) => ({ feeUnit: 1, feeAmount: kind === 1 ? day : month })
  return [
    collected(0, '车辆租金', system),
    collected(0, '手续费', system),
    collected(0, '基础保险', system),
    collected(1, '尊享保障', perUnit(50, 400)),
    collected(1, '儿童座椅', perUnit(20, 150)),
    collected(1, '车辆整备费', { feeAmount: 35 }),
    ...(siteId === airport ? [collected(1, '机场服务费', { feeAmount: 25 })] : []),
    collected(1, '送车上门费', system),
    collected(1, '上门取车费', system),
    collected(1, '异店还车费', system),
    paidOut(2, '门店优惠'),
    paidOut(2, '老客户优惠'),
    collected(3, '停车费'),
    collected(3, '差价调整', eitherWay),
    collected(4, '超时费', system),
    collected(4, '超里程费', system),
    collected(4, '油(电)费', eitherWay),
    collected(4, '车损费'),
    collected(4, '洗车费'),
    paidOut(5, '提前还车退款'),
    paidOut(5, '其他退款'),
    collected(6, '租车押金', system),
    collected(6, '违章押金', system),
    collected(6, 'ETC押金'),
    ...(kind === 1 ? [collected(7, '违约金'), paidOut(7, '取消退款')] : []),
  ]
}

/** Each store has one fee template for each kind of order. None ever changes, so a fee keeps only its id. */
export const templateIdOf = (siteId: number, kind: 1 | 2) => 8400 + siteId * 10 + kind

/**
 * Reverses `templateIdOf`: 8422 leaves 22, which is store 2 and kind 2. A last digit other than 1
 * counts as kind 2.
 */
export const templateFees = (id: number) => feesAt(Math.floor((id - 8400) / 10), id % 10 === 1 ? 1 : 2)
