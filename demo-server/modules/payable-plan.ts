/*
 * Previews, lists and changes the payment plans of car contracts. The preview reckons its rows
 * from the terms sent, while a saved plan is read from the fees booked; both end in planRow, so
 * they look alike.
 */
import type * as api from '../../src/api/payable-plan'
import type { Id } from '../../src/api/post'
import { amountOf } from '../asset-fees/books'
import { carOfContract, changePlan, contractFees, planOf } from '../asset-fees/contract'
import type { Answers, Server } from '../core/types'
import { planRow } from '../views/asset-fee'

/**
 * Fees without a payableNum, or with 0, are not part of the plan and drop out.
 */
const savedPlan = ({ id }: { id: Id }, { data }: Server) =>
  contractFees(carOfContract(id, data).id, data)
    .filter(({ payableNum }) => payableNum)
    .map((fee) => planRow(fee, amountOf(fee)))

export default {
  '/V5/czsContractCarPurchase/payablePreview': (terms) =>
    planOf(terms).map((row) => planRow(row, row.amount)),
  '/V5/czsContractCarPurchase/findPayableListById': savedPlan,
  '/V5/czsContractCarPeerShunting/findPayableListById': savedPlan,
  '/V5/czsContractCarPurchase/editPurchaseBillInfo': (rows, { data }) => {
    changePlan(rows, data)
    return null
  },
} satisfies Answers<typeof api>
