/*
 * Settles open asset fees that staff picked together. Both the preview and the confirmation get
 * their fees from chosenFees, so they refuse the same selections. A confirmation checks the amount
 * and the payment account, then either closes the fees at once or marks them with a bill id and
 * leaves the closing to the bill's callbacks. The fees are changed in place, and a closed fee
 * passes its state on to its violation.
 */
import type { AssetFeeConfirmForm, AssetFeeConfirmInfo } from '../../src/api/car-asset-fee'
import type { Id } from '../../src/api/post'
import { findRecord } from '../core/records'
import { refuse, type Server } from '../core/types'
import type { Company } from '../data/company'
import { openBill } from '../fees/bills'
import { nowAt, ways, type Payment } from '../fees/books'
import { violationDeposit } from '../fees/deposits'
import { moveDeposit } from '../fees/ending'
import { readAmount } from '../fees/money'
import { orderOf } from '../orders/find'
import { assetFee } from '../views/asset-fee'
import { violationRecord } from '../views/violation'
import { amountOf, balance, categories, costTypeOf, openFee, type AssetFee } from './books'
import { openBefore } from './contract'
import { followViolationFee } from './records'

/** What staff chose to confirm together: open, of one car, and no instalment left out. */
export function chosenFees(idList: Id[], data: Company) {
  // The Set lets an id that was sent twice count once; otherwise its amount would go into the
  // total twice.
  const fees = [...new Set(idList.map((id) => openFee(id, data)))]
  if (!fees.length) throw refuse('请选择费用')
  if (fees.some(({ carId }) => carId !== fees[0]!.carId)) throw refuse('不同车辆的费用不支持合并确认')
  // With periods 1 to 3 open, choosing 1 and 2 passes, but 2 and 3 is refused, since 1 is open and
  // not among the chosen.
  if (fees.some((fee) => openBefore(fee, data).some((earlier) => !fees.includes(earlier))))
    throw refuse('需按分期顺序连续确认账单，不支持跳期确认')
  return fees
}

const violationOf = ({ feeCategory, businesId }: AssetFee, data: Company) =>
  feeCategory === categories.violation ? findRecord(data.violations, businesId) : undefined

export function confirmInfo(idList: Id[], data: Company): AssetFeeConfirmInfo {
  const fees = chosenFees(idList, data)
  return {
    receiveAmount: balance(fees),
    receivedNotAmount: balance(fees),
    costType: costTypeOf(fees),
    receiveAccount: findRecord(data.cars, fees[0]!.carId)?.contractCarPurchaseEditVo?.receiveAccount,
    carAssetFeeList: fees.map((fee) => {
      const violation = violationOf(fee, data)
      return { ...assetFee(fee, data), violation: violation && violationRecord(violation, data) }
    }),
  }
}

/**
 * Serves a cancelled bill too: with no payment it still clears billId, which makes the fees open
 * again.
 */
function close(fees: AssetFee[], payment: Payment | undefined, data: Company) {
  for (const fee of fees) {
    Object.assign(fee, { payment, billId: undefined })
    // Has to follow the assignment, because the violation's state is counted from the payments of
    // its fees.
    followViolationFee(fee, data)
  }
}

/** Settles the fees at once, or gives the id of the QR bill that they wait for. */
export function confirmFees(form: AssetFeeConfirmForm, server: Server) {
  const { data } = server
  const fees = chosenFees(form.idList, data)
  const totalAmount = Math.abs(balance(fees))
  // Stops a confirmation whose amounts have changed since staff saw them. The total is net:
  // collecting 300 and paying 120 must be confirmed as 180.
  if (readAmount(form.actualAmount) !== totalAmount) throw refuse('费用金额已变更，请返回后重试')
  const way = Number(form.paymentWay)
  // The account has to fit the net direction; in the example above 180 comes in, so its type must
  // be the collecting one.
  if (!data.paymentAccounts.some((account) => account.way === way && account.type === costTypeOf(fees)))
    throw refuse('请选择结算方式')
  const payment: Payment = {
    way,
    time: form.paymentTime || nowAt(server),
    accountId: findRecord(data.paymentAccounts, form.account)?.id,
    customerName: form.customerName,
    customerAccount: form.customerAccount,
    remark: form.settlementRemark,
  }

  const violation = violationOf(fees[0]!, data)
  if (way === ways.qrCode) {
    if (!violation) throw refuse('该费用不支持聚合支付')
    const billId = openBill(
      {
        ...{ bizType: 3, refId: violation.id, totalAmount, payment },
        feeList: fees.map((fee) => ({
          id: fee.id,
          feeName: assetFee(fee, data).feeName,
          feeActiveAmount: amountOf(fee),
        })),
        onPaid: (made) => close(fees, made, data),
        onCancelled: () => close(fees, undefined, data),
      },
      server,
    )
    // From here openFee refuses these fees until a callback of the bill clears billId.
    for (const fee of fees) fee.billId = billId
    return billId
  }
  if (way === ways.violationDeposit) {
    if (!violation?.orderId) throw refuse('未关联订单，不能使用违章押金抵扣')
    // Comes before close, so that if the deposit cannot be moved and this throws, the fees stay
    // open.
    moveDeposit(orderOf(violation.orderId, data), violationDeposit, -totalAmount, '违章费抵扣', server)
  }
  close(fees, payment, data)
  return null
}
