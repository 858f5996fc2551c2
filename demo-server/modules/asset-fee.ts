/*
 * Answers the requests that list, add, edit and confirm the fees booked on cars, along with the
 * violation fees, which sit in the same `data.assetFees`. Rows and amounts sent by the page go
 * through `readRows`, `readAmount` or `violationCharges` before they are stored, and edits by id
 * fetch their fee with `openFee`. Some changes must then be passed on: a purchase fee to
 * `followFees`, a violation fee to `keepFeeState` or `followViolationFee`. Those calls come after
 * the rows are written, since they act on the new state.
 */
import type * as api from '../../src/api/car-asset-fee'
import type { Id } from '../../src/api/post'
import {
  addFee,
  assetFeesOf,
  categories,
  collects,
  dropFees,
  isOpen,
  nodes,
  openFee,
  pays,
  readRows,
} from '../asset-fees/books'
import { chosenFees, confirmFees, confirmInfo } from '../asset-fees/confirming'
import { carOfContract, followFees } from '../asset-fees/contract'
import { addByHand, followViolationFee, keepFeeState, violationCharges } from '../asset-fees/records'
import { recordOf } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import { items } from '../data/dictionaries'
import { feeTypes } from '../data/names'
import { readAmount } from '../fees/money'
import { assetCostTypes, assetFee, assetFeeStatuses, vehicleFeeSummary } from '../views/asset-fee'

function visitOf(feeCategory: Id, id: Id | null | undefined, data: Company) {
  // Three categories have a list of visits to look in. For another category the fallback is an
  // empty list, so `recordOf` has nothing to find the id in.
  const visits: Record<Id, { id: number; carId: number }[]> = {
    [categories.maintenance]: data.maintenances,
    [categories.repair]: data.repairs,
    [categories.inspection]: data.inspections,
  }
  return recordOf(visits[feeCategory] ?? [], id)
}

/** A car has one open fee for all of them: new rows join it. */
function saveOtherFees({ carId, operateType, feeList }: api.OtherFeeForm, data: Company) {
  const car = recordOf(data.cars, carId)
  const feeCategory = categories.other
  const open = data.assetFees.find(
    (fee) => fee.carId === car.id && fee.feeCategory === feeCategory && isOpen(fee),
  )
  // An `operateType` of 0 adds to the rows. Another value replaces the rows of the open fee, so it
  // needs one that is still open.
  const adding = Number(operateType) === 0
  if (!adding && !open) throw refuse('费用已结算，请刷新后重试')
  if (!feeList.length) throw refuse('费用信息不可为空')
  // When adding to an open fee, the stored rows come first and the whole list is numbered again:
  // two stored rows and one new one end up as 1, 2 and 3. Stored amounts pass through `readAmount`
  // a second time, so it has to accept its own results. A `costType` other than `collects` is
  // stored as `pays`.
  const rows = [...((adding && open?.rows) || []), ...feeList].map(({ costType, amount, remark }, index) => ({
    itemName: `车辆购置补充费${index + 1}`,
    costType: Number(costType) === collects ? collects : pays,
    amount: readAmount(amount),
    remark,
  }))
  const businesId = Number(car.contractCarPurchaseEditVo?.id ?? car.id)
  // The `else` is reached only when adding, because replacing without an open fee was refused
  // above.
  if (open) open.rows = rows
  else addFee({ carId: car.id, businesId, feeCategory, createNode: nodes.added, rows }, data)
}

export default {
  '/V5/carAssetFee/getEnums': () => ({
    carAssetFeeTypeEnum: items(feeTypes),
    costTypeEnum: items(assetCostTypes),
    feeStatusEnum: items(assetFeeStatuses),
  }),
  '/V5/carAssetFee/purchaseFeeDetails': ({ carId, feeCategoryList }, { data }) =>
    vehicleFeeSummary(recordOf(data.cars, carId), feeCategoryList, data),
  '/V5/carAssetFee/getCarAssetFeeByBusinesId': ({ feeCategory, businesId }, { data }) =>
    assetFeesOf(feeCategory, businesId, data).map((fee) => assetFee(fee, data)),
  '/V5/carAssetFee/getCarAssetFeeDetailDtoById': ({ id }, { data }) =>
    id ? assetFee(recordOf(data.assetFees, id), data) : null,
  '/V5/carAssetFee/batchAddCarAssetFee': ({ feeCategory, businesId, feeDetailList }, { data }) => {
    const rows = readRows(feeDetailList, pays)
    addByHand(Number(feeCategory), visitOf(feeCategory, businesId, data), [{ rows }], data)
    return null
  },
  '/V5/carAssetFee/batchUpdateCarAssetFee': ({ id, feeDetailList }, { data }) => {
    const fee = openFee(id, data)
    fee.rows = readRows(feeDetailList, pays)
    // An edit that leaves no rows hands the fee to `dropFees` instead of keeping an empty one.
    if (!fee.rows.length) dropFees([fee], data)
    return null
  },
  '/V5/carAssetFee/addOtherFee': (form, { data }) => {
    saveOtherFees(form, data)
    return null
  },
  '/V5/carAssetFee/getUpdateFeeDetail': ({ id }, { data }) => [assetFee(recordOf(data.assetFees, id), data)],
  '/V5/carAssetFee/updatePurchaseFee': ({ id, businesId, totalAmount, costType }, { data }) => {
    const car = carOfContract(businesId, data)
    const row = openFee(id, data).rows[0]!
    // Only the first row is edited, in place. A `costType` that was not sent keeps the row's own,
    // and a 0 that was sent is kept as 0.
    Object.assign(row, { amount: readAmount(totalAmount), costType: Number(costType ?? row.costType) })
    followFees(car, data)
    return null
  },

  '/V5/violation/fee/add': (form, { data }) => {
    const violation = recordOf(data.violations, form.id)
    if (violation.eventStatus === 3) throw refuse('违章已关闭，不能添加费用')
    addByHand(categories.violation, violation, violationCharges(form), data)
    keepFeeState(violation, data)
    return null
  },
  '/V5/violation/fee/info': ({ id }, { data }) => ({
    ...assetFee(recordOf(data.assetFees, id), data),
    violationDepositType: 2,
  }),
  '/V5/violation/fee/edit': ({ id, feeList }, { data }) => {
    const fee = openFee(id, data)
    if (feeList.length !== fee.rows.length) throw refuse('费用明细不完整')
    // The amounts may change here but not the number of rows. The first row's cost type is read
    // before the assignment replaces the rows.
    fee.rows = readRows(feeList, fee.rows[0]!.costType)
    followViolationFee(fee, data)
    return null
  },

  '/V5/carAssetFee/checkManyToConfirm': ({ idList }, { data }) => chosenFees(idList, data).length > 0,
  '/V5/carAssetFee/toConfirm': ({ idList }, { data }) => confirmInfo(idList, data),
  '/V5/violation/fee/toConfirm': ({ idList }, { data }) => confirmInfo(idList, data),
  '/V5/carAssetFee/confirmCarAssetFee': confirmFees,
  '/V5/violation/fee/confirm': confirmFees,
} satisfies Answers<typeof api>
