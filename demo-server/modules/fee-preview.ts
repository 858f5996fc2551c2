/*
 * Prepares what the settling pages show for a choice of fees. `chosenFees` finds the order, the
 * fees and their lines, and `balance` nets what is still unpaid on those lines. The V5 answers
 * list whole fees, each with the order's details attached, while the V6 answer has one entry for
 * each line and gives the order once.
 */
import type * as api from '../../src/api/fee-settlement'
import type { Id } from '../../src/api/post'
import type { Answers, Server } from '../core/types'
import { net, unpaid, type FeeLine } from '../fees/books'
import { chosenFees, mustBeAlike } from '../fees/settling'
import { orderFacts } from '../orders/facts'
import { longOrderInfo, shortOrderInfo } from '../orders/info'
import { longOrderFee, shortOrderFee, storedFee } from '../views/fee'

/**
 * The sign picks the cost type: a net of -50 gives 20, while zero or more gives 10. The amount
 * keeps its sign.
 */
function balance(lines: FeeLine[]) {
  const receiveAmount = net(lines, unpaid)
  return { receiveAmount, costType: receiveAmount < 0 ? 20 : 10 }
}

/**
 * Called for the checks alone; a choice that passes them answers null.
 */
function checkMany({ idList }: { idList: Id[] }, { data }: Server) {
  mustBeAlike(chosenFees(idList, data).fees)
  return null
}

/** What the settling pages show before anything is paid. */
export default {
  '/V5/orderFee/checkManyToConfirm': checkMany,
  '/V5/czsOrderFee/checkManyToConfirm': checkMany,
  '/V5/orderFee/toConfirm': ({ idList }, { data }) => {
    const { order, fees, lines } = chosenFees(idList, data)
    const shortOrder = shortOrderInfo(order, orderFacts(data))
    return {
      ...balance(lines),
      orderFeeList: fees.map((fee) => ({ ...storedFee(fee, order, data), shortOrder })),
    }
  },
  '/V5/czsOrderFee/toConfirm': ({ idList }, { data }) => {
    const { order, fees, lines } = chosenFees(idList, data)
    const orderInfo = longOrderInfo(order, orderFacts(data))
    return {
      ...balance(lines),
      orderFeeList: fees.map((fee) => ({ ...longOrderFee(fee, order, data), orderInfo })),
    }
  },
  '/V6/orderFee/toConfirm': ({ idList }, { data }) => {
    const { order, fees, lines } = chosenFees(idList, data)
    // Finds a line's fee by identity, so the lines must be the very objects held in `fee.lines`,
    // not copies.
    const feeOf = (line: FeeLine) => fees.find((fee) => fee.lines.includes(line))!
    return {
      ...balance(lines),
      orderId: order.id,
      shortOrder: shortOrderInfo(order, orderFacts(data)),
      orderFeeList: lines.map((line) => shortOrderFee(feeOf(line), line)),
    }
  },
} satisfies Partial<Answers<typeof api>>
