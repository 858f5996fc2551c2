import type {
  DepositPayload,
  FeeEntryPayload,
  OrderFeePayload,
  PaymentTerms,
} from '../../src/api/fee-payload'
import type { AddOrderCost } from '../../src/api/order-fee'
import type { Id } from '../../src/api/post'
import { refuse } from '../core/types'
import { templateIdOf } from '../data/fee-templates'
import type { Order } from '../data/orders'
import { nowAt, type Desk, type OrderFee } from './books'
import { rentalDeposit, violationDeposit } from './deposits'
import { enter } from './entry'
import { splitIntoPeriods } from './instalments'
import { writeLines } from './lines'
import { lengthPaidBy } from './prices'

/** The steps of an order that bring a fee, and what that fee is called unless the form names it. */
const steps = {
  creation: { createNode: 1, feeNameId: 1 },
  delivery: { createNode: 2, feeNameId: 6 },
  return: { createNode: 3, feeNameId: 7 },
  renewal: { createNode: 4, feeNameId: 2 },
  carChange: { createNode: 5, feeNameId: 9 },
  addition: { createNode: 6, feeNameId: 4 },
  cancellation: { createNode: 7, feeNameId: 10 },
}

/** The money of a form's body: hand the whole body over. A renewal names its record, which the order has already. */
export interface Charge extends PaymentTerms {
  orderFee?: OrderFeePayload | null
  workOrderId?: Id
  reletId?: number
}

/** A fee without lines yet. */
export function newFee(
  order: Order,
  step: keyof typeof steps,
  payload: OrderFeePayload,
  desk: Desk,
): OrderFee {
  return {
    id: desk.data.nextFeeId(),
    orderId: order.id,
    feeNameId: payload.feeNameId ?? steps[step].feeNameId,
    feeType: Number(payload.feeType) === 2 ? 2 : 1,
    createNode: steps[step].createNode,
    createTime: nowAt(desk),
    priceTemplateId: templateIdOf(order.siteId, order.kind),
    priceModelId: payload.priceModelId || undefined,
    groups: [],
    lines: [],
  }
}

/** Books an `orderFee`: one fee, one for each period of a plan, or none when it holds no amount above 0. */
export function bookFee(order: Order, step: keyof typeof steps, charge: Charge, desk: Desk): OrderFee[] {
  const { orderFee, workOrderId, reletId, paymentScheme } = charge
  if (!orderFee) return []
  return enter(order, desk, () => {
    const fee = { ...newFee(order, step, orderFee, desk), workOrderId, reletId }
    writeLines(fee, orderFee, desk)
    if (!fee.lines.length) return []
    desk.data.orderFees.push(fee)
    const inPeriods = order.kind === 2 && Number(paymentScheme) === 2
    return inPeriods ? splitIntoPeriods(fee, lengthPaidBy(fee, order).months, charge, desk) : [fee]
  })
}

/** The rent and the deposits of a new order. Book first, then add the order: a refusal leaves nothing behind. */
export function bookCreation(order: Order, body: Charge & DepositPayload, desk: Desk) {
  const { carDeposit, illegalDeposit, otherDepositList, carDepositRemark: remark } = body
  const feeType = body.orderFee?.feeType ?? 1
  const deposit = (feeNameId: 12 | 13, feeDetailList: FeeEntryPayload[]) =>
    bookFee(order, 'creation', { orderFee: { feeType, feeNameId, remark, feeDetailList } }, desk)
  const others = (otherDepositList ?? []).map(({ itemName, amount }) => ({ itemName, amount }))
  return enter(order, desk, () => [
    ...bookFee(order, 'creation', body, desk),
    ...deposit(12, [{ itemName: rentalDeposit, amount: carDeposit }, ...others]),
    ...deposit(13, [{ itemName: violationDeposit, amount: illegalDeposit }]),
  ])
}

export function addFees(order: Order, { orderFeeList, workOrderId }: AddOrderCost, desk: Desk) {
  const book = (orderFee: OrderFeePayload) => bookFee(order, 'addition', { orderFee, workOrderId }, desk)
  if (!enter(order, desk, () => orderFeeList.flatMap(book)).length) throw refuse('请填写费用金额')
  return null
}
