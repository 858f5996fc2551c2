/*
 * Builds the views of the fees kept for cars: a single fee in full, the fees of a violation or of
 * an order's violations, one car's totals, and a row of a payment plan. A stored fee keeps only
 * ids, amounts and marks, so assetFee works out its status, name and source record on each call
 * from the company data. The lists here all go through assetFee, while planRow needs no lookup and
 * takes its amount from the caller. Nothing is written back to the data.
 */
import type { CarAssetFee, VehicleFeeSummary } from '../../src/api/car-asset-fee'
import type { LongOrderViolationFee } from '../../src/api/order-fee'
import type { PayablePlanRow } from '../../src/api/payable-plan'
import {
  amountOf,
  assetFeesOf,
  categories,
  collects,
  costTypeOf,
  isOpen,
  nodes,
  pays,
  type AssetFee,
} from '../asset-fees/books'
import { contractFees, isContractFee, openBefore, periodName } from '../asset-fees/contract'
import { realCostFee } from '../asset-fees/records'
import { daysBetween, timeText } from '../core/clock'
import { findRecord } from '../core/records'
import type { Car } from '../data/cars'
import type { Company } from '../data/company'
import { feeTypes, paymentWays } from '../data/names'
import { minus, sum } from '../fees/money'

export const assetFeeStatuses = { 0: '未到期', 1: '已作废', 2: '已结算', 3: '待确认', 6: '结算中' }
export const assetCostTypes = { [collects]: '收款', [pays]: '付款' } as Record<number, string>

/**
 * Indexed by feeCategory, so the order of the names is part of the data: a category of 0 gives the
 * first one.
 */
const categoryNames = ['购置费', '保养费', '维修费', '年检费', '违章费', '车辆购置补充费', '借调费', '保险费']
const nodeNames = { [nodes.contract]: '车辆合同', [nodes.record]: '单据生成', [nodes.added]: '添加费用' }

/**
 * The tests run from the most settled state to the least. A payment decides first, and voiding
 * matters only for a paid fee; then comes a bill under way (6). Of the rest, only an instalment
 * whose due date is still ahead is not yet due (0). Dates are compared as text, and a missing one
 * becomes '', which sorts before any time and so gives 3.
 */
function statusOf({ voided, payment, billId, payableNum, dueDate = '' }: AssetFee, data: Company) {
  if (payment) return voided ? 1 : 2
  if (billId) return 6
  return payableNum && dueDate > timeText(data.now()) ? 0 : 3
}

/**
 * The real cost of handling a violation has its own name, tested before the category. Other fees
 * get the category's name, with the period added only when payableNum is set and not 0.
 */
function nameOf({ feeCategory, feeNameId, payableNum }: AssetFee) {
  if (feeNameId === realCostFee) return '违章代办真实成本'
  return `${categoryNames[feeCategory]}${payableNum ? periodName(payableNum) : ''}`
}

/** What a fee tells of its contract or its record. */
function origin(
  { feeCategory, businesId }: AssetFee,
  car: Car | undefined,
  data: Company,
): Partial<CarAssetFee> {
  // Shared by the three kinds of workshop visit, which name their number and times differently.
  // The days are counted only when both times are known, so a visit still under way has none.
  const stay = (supplierId?: number, businesCode?: string, startTime?: string, endTime?: string) => ({
    ...{ supplierId, businesCode, startTime, endTime },
    supplierName: findRecord(data.suppliers, supplierId)?.supplierName,
    rentDays: startTime && endTime && daysBetween(startTime, endTime),
  })
  switch (feeCategory) {
    case categories.maintenance: {
      const visit = findRecord(data.maintenances, businesId)
      return stay(visit?.supplierId, visit?.maintenanceNo, visit?.entranceDate, visit?.exportDate)
    }
    case categories.repair: {
      const visit = findRecord(data.repairs, businesId)
      return stay(visit?.supplierId, visit?.repairNo, visit?.arrivalTime, visit?.leaveTime)
    }
    case categories.inspection: {
      const visit = findRecord(data.inspections, businesId)
      return stay(visit?.supplierId, visit?.inspectionNo, visit?.inspectionTime, visit?.expectInspectionTime)
    }
    case categories.violation:
      return { businesCode: findRecord(data.violations, businesId)?.violantionCode }
    // Every category without a case of its own ends here and is described by the car's purchase
    // contract. With no car, the code and the supplier stay undefined and supplierType is 1.
    default: {
      const { supplierId, supplierName, lnstalmentNum } = car?.contractCarPurchaseEditVo ?? {}
      const supplierType = car?.source === 2 ? 0 : 1
      return {
        businesCode: feeCode(car),
        supplierType,
        supplierId,
        supplierName,
        installmentNum: lnstalmentNum,
      }
    }
  }
}

/**
 * Pads the car's id to eight digits, so car 42 becomes CF00000042; a longer id is kept whole. No
 * car gives undefined.
 */
const feeCode = (car?: Car) => car && `CF${String(car.id).padStart(8, '0')}`

/**
 * A payment covers the whole fee: the outstanding amount is either everything or 0, never a part.
 * A fee without a due date shows its creation time instead. feeChecke is true when openBefore
 * finds no fee, and the rows take over the creation time of their fee.
 */
export function assetFee(fee: AssetFee, data: Company) {
  const { id, carId, businesId, feeCategory, feeNameId, createNode, createTime, payableNum, payment } = fee
  const car = findRecord(data.cars, carId)
  const costType = costTypeOf([fee])
  const feeStatus = statusOf(fee, data)
  return {
    ...{
      id,
      carId,
      businesId,
      feeCategory,
      feeNameId,
      createNode,
      createTime,
      payableNum,
      costType,
      feeStatus,
    },
    ...origin(fee, car, data),
    carLicenseNo: car?.licenseNo,
    feeCategoryName: categoryNames[feeCategory],
    feeName: nameOf(fee),
    feeType: 1,
    feeTypeName: feeTypes[1],
    costTypeName: assetCostTypes[costType],
    feeStatusName: assetFeeStatuses[feeStatus],
    createNodeName: nodeNames[createNode],
    totalAmount: amountOf(fee),
    outstandingAmount: payment ? 0 : amountOf(fee),
    dueDate: fee.dueDate ?? createTime,
    remark: fee.remark,
    payType: payment?.way,
    payTypeName: payment && paymentWays[payment.way],
    payTime: payment?.time,
    settlementRemark: payment?.remark,
    installment: payableNum ? 1 : 0,
    feeChecke: !openBefore(fee, data).length,
    canModify: Number(isOpen(fee)),
    ifCanConfirm: Number(isOpen(fee)),
    feeDetailList: fee.rows.map((row) => ({ ...row, type: 1, createTime })),
  } satisfies CarAssetFee
}

/** A violation's `feeList`. */
export const violationFees = (violationId: number, data: Company) =>
  assetFeesOf(categories.violation, violationId, data).map((fee) => assetFee(fee, data))

/**
 * Since a fee is paid whole or not at all, payAmount comes out as the total or 0. The fees of all
 * the order's violations end up in one flat list.
 */
export const violationFeesOfOrder = (orderId: number, data: Company) =>
  data.violations
    .filter((violation) => violation.orderId === orderId)
    .flatMap(({ id }) => violationFees(id, data))
    .map(
      (fee) =>
        ({
          ...fee,
          orderId,
          payAmount: minus(fee.totalAmount, fee.outstandingAmount),
        }) as LongOrderViolationFee,
    )

/**
 * Contract totals are taken from contractFees alone, the other totals from the car's fees of the
 * category "other". The category list narrows only carAssetFeeList and leaves the totals as they
 * are.
 */
export function vehicleFeeSummary(car: Car, feeCategoryList: number[], data: Company): VehicleFeeSummary {
  const own = data.assetFees.filter(({ carId }) => carId === car.id)
  const contract = contractFees(car.id, data)
  const others = own.filter(({ feeCategory }) => feeCategory === categories.other)
  // Sums the rows by their own cost type, so a fee with rows of both kinds counts on both sides.
  // With 500 to pay and 200 to collect, otherFeeTotalAmount is 300.
  const total = (fees: AssetFee[], costType: number) =>
    sum(fees, ({ rows }) => sum(rows, (row) => (row.costType === costType ? row.amount : 0)))
  // Voided contract fees are added from the car's own fees, so they appear in the list without
  // adding to the purchase totals.
  const listed = [...contract, ...own.filter((fee) => !isContractFee(fee) || fee.voided)]
  return {
    carId: car.id,
    businesCode: feeCode(car),
    purchaseTotalAmount: total(contract, pays),
    purchasePayNotAmount: total(contract.filter(isOpen), pays),
    otherFeeTotalAmount: minus(total(others, pays), total(others, collects)),
    otherFeeTotalAmountPay: total(others, pays),
    otherFeePayableAmount: total(others.filter(isOpen), pays),
    otherFeeTotalAmountHarvest: total(others, collects),
    otherFeePayableAmountHarvest: total(others.filter(isOpen), collects),
    carAssetFeeList: listed
      .filter(({ feeCategory }) => feeCategoryList.includes(feeCategory))
      .map((fee) => assetFee(fee, data)),
  }
}

/**
 * Takes a partial fee, so a plan can also be shown before its fees are stored. A missing
 * payableNum counts as period 1, and the paid amount is the full amount or nothing.
 */
export const planRow = (
  { payableNum = 1, dueDate, payment, ...fee }: Partial<AssetFee>,
  amount: number,
): PayablePlanRow => ({
  id: fee.id,
  contractId: fee.businesId,
  payableNum,
  payableNumStr: periodName(payableNum),
  payableTimeStr: dueDate?.slice(0, 10),
  payableAmount: amount,
  paymentAmount: payment && amount,
  paymentTime: payment?.time,
  billRemark: fee.remark,
  payableStatus: payment ? 'paid' : 'unpaid',
  payableStatusName: payment ? '已付款' : '未付款',
  settlementStatusStr: payment ? '已结算' : '待结算',
})
