/** An account through which money of one way (see `paymentWays`) comes in (`type` 0) or goes out (1). */
export interface PaymentAccount {
  id: number
  way: number
  type: 0 | 1
  account: string
  bank: string
}

/**
 * A row with `collectsOnly` yields one account, of type 0; without it there is one for each
 * direction.
 */
type Row = [way: number, account: string, bank: string, collectsOnly?: true]

const rows: Row[] = [
  [-1, '898330175120001', '聚合支付商户', true],
  [7, '1603882910', '微信商户'],
  [8, '2088041733652', '支付宝商户'],
  [6, '门店现金', '收银台'],
  [9, '1202020409900128', '工商银行杭州城站支行'],
  [9, '5719053218108', '招商银行杭州分行'],
  [10, '898330175120388', '门店POS', true],
  [1, '渠道结算户', '渠道平台'],
  [4, '违章押金', '订单押金', true],
]

/**
 * Each row takes up two ids, even if it only collects: the first has 8601 and leaves 8602 free,
 * the second has 8603 and 8604.
 */
export const createPaymentAccounts = () =>
  rows.flatMap(([way, account, bank, collectsOnly], index) =>
    (collectsOnly ? ([0] as const) : ([0, 1] as const)).map((type): PaymentAccount => ({
      id: 8601 + index * 2 + type,
      way,
      type,
      account,
      bank,
    })),
  )
