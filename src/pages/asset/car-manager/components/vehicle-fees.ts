/*
 * Loads the fees that belong to getting a car and opens the page on which chosen ones are
 * confirmed.
 */
import { carAssetFeePurchaseFeeDetails, type CarAssetFee } from '@/api/car-asset-fee'
import type { Id } from '@/api/post'
import { openPage } from '@/platform/pages'

/** The fees of a car's purchase or secondment. */
export const loadVehicleFees = (carId: Id) =>
  carAssetFeePurchaseFeeDetails({ carId, feeCategoryList: [0, 5, 6] })

/**
 * The ids go as JSON text, so the receiving page has to parse `idList` back into a list.
 */
export const openConfirmation = (
  carId: Id,
  idList: Id[],
  supplierType: CarAssetFee['supplierType'],
  pagefrom: 'expense' | 'mergeConfirm',
) =>
  openPage('/pages/asset/car-manager/confirm-fee', {
    carId,
    idList: JSON.stringify(idList),
    supplierType,
    pagefrom,
  })
