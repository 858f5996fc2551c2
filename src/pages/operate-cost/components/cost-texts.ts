/*
 * Small texts and checks for showing a cost document, its payee and its lines.
 */
import type { CostAccount, CostDocument, CostFeeLine } from '@/api/cost'

/**
 * Empty parts are dropped with their blank: a plate without a model has no trailing space.
 */
export const withBlanks = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(' ')

export const carText = ({ carId, licenseNo, carModel }: CostFeeLine) =>
  carId ? withBlanks(licenseNo, carModel) : '-'

/**
 * Any type besides 1 and 2, even a missing one, falls to the supplier.
 */
export function payeeName(cost: CostDocument) {
  if (cost.collectType === 1) return cost.collectStaffName
  return cost.collectType === 2 ? cost.collectIndustryName : cost.collectSupplierName
}

export const isBankAccount = ({ collectInExpWay }: CostAccount) => Number(collectInExpWay) === 1
