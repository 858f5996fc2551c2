import { day, readTime, timeText } from '../core/clock'
import type { Model } from './models'
import type { Order } from './orders'

/** Something that is owed on an order, by the customer (`costType` 10) or to them (20). */
export interface OrderFee {
  id: number
  orderId: number
  /** 1 rent, 3 extras, 12 and 13 rental and violation deposit, 14 and 15 their return. */
  feeNameId: number
  itemName: string
  /** 0 basic, 1 added services, 4 extras, 6 deposits. */
  feeCategory: number
  /** 1 settled here, 2 on the channel's platform. */
  feeType: 1 | 2
  costType: 10 | 20
  amount: number
  payAmount: number
  /** 0 open, 2 settled, 3 settled in part. */
  feeStatus: number
  /** The order's step that brought it: 1 creation, 2 delivery, 3 return, 4 renewal. */
  createNode: number
  createTime: string
  settlementTime?: string
}

const rentalDeposit = 2000
const violationDeposit = 1500

/** Days that the violation deposit is kept after the car has come back. */
export const violationTerm = 30

export const isOpen = (fee: OrderFee) => fee.feeStatus === 0 || fee.feeStatus === 3

export function createFees(orders: Order[], models: Model[], now: number): OrderFee[] {
  let id = 600000
  return orders.flatMap((order) => {
    const { id: orderId, orderStatus, createTime, startTime, endTime, actualEndTime } = order
    const feeType = order.channelType ? 2 : 1
    const days = Math.ceil((readTime(endTime) - readTime(startTime)) / day)
    const price = models.find((model) => model.id === order.originalModelId)?.dayPrice ?? 200
    const rent = order.kind === 1 ? price * days : Math.round(price * 0.55) * days
    const waits = orderStatus === 10 || orderStatus === 100
    // Of those who have the car, or had it, every seventh still owes something.
    const paid = orderStatus === 1000 || (!waits && orderId % 7 !== 0)
    const back = actualEndTime && readTime(actualEndTime)

    type Part = Pick<OrderFee, 'feeNameId' | 'itemName' | 'feeCategory' | 'amount'> & Partial<OrderFee>
    const fee = (part: Part, settled = paid): OrderFee => ({
      id: ++id,
      orderId,
      feeType,
      costType: 10,
      payAmount: settled ? part.amount : 0,
      feeStatus: settled ? 2 : 0,
      createNode: 1,
      createTime,
      settlementTime: settled ? startTime : undefined,
      ...part,
    })
    const refund = (feeNameId: number, itemName: string, amount: number, due: boolean) =>
      fee(
        {
          feeNameId,
          itemName,
          feeCategory: 6,
          amount,
          costType: 20,
          createNode: 3,
          createTime: actualEndTime!,
        },
        !due,
      )

    const fees = [
      fee({ feeNameId: 1, itemName: '车辆租金', feeCategory: 0, amount: rent }),
      fee({ feeNameId: 1, itemName: '基础保险', feeCategory: 0, amount: 40 * days }),
    ]
    if (orderStatus === -100 || feeType === 2) return fees
    fees.push(
      fee({ feeNameId: 12, itemName: '租车押金', feeCategory: 6, amount: rentalDeposit }),
      fee({ feeNameId: 13, itemName: '违章押金', feeCategory: 6, amount: violationDeposit }),
    )
    if (back && paid) {
      fees.push(
        refund(14, '退租车押金', rentalDeposit, orderStatus === 300),
        refund(15, '退违章押金', violationDeposit, now < back + violationTerm * day),
      )
    }
    return fees
  })
}

/** Until when the violation deposit must have gone back. */
export const refundDeadline = (fee: OrderFee) => timeText(readTime(fee.createTime) + violationTerm * day)
