/*
 * Converts a car between the record the server keeps and the form that is edited. `formOf` lays
 * the stored car over the blank form and turns photo ids into lists, and `bodyOf` turns those
 * lists back into single ids or joined text. A new car starts from `newVehicleForm` and has no id,
 * which is what makes `bodyOf` add its policies.
 */
import type { CarContract, CarInfo } from '@/api/car'
import type { CarChange, Entered } from '@/api/car-register'
import type { PolicyEntry } from '@/api/insurance'
import { deepClone } from '@/utils'
import { noDevice } from '../../components/device-rows'

/** A car while it is edited. The server is sent all of it. */
export interface VehicleForm extends Omit<CarChange, 'inspectionFileId'> {
  licenseNo: string
  vin: string
  source: number
  contractCarPurchaseEditVo: Entered<CarContract>
  /** Photo fields hold lists. */
  inspectionFileId?: string[]
  frontOfDrivingIds?: string[]
  reverseOfDrivingIds?: string[]
  frontPhotoIds?: string[]
  compulsory: (PolicyEntry & { key: number })[]
  business: (PolicyEntry & { initFold: boolean })[]
}

export const largestPhoto = 15728640

export const defaultContract = (): CarContract => ({
  useInstallment: 1,
  lnstalmentNum: 12,
  payMethod: 1,
  initialAmount: 0,
  balanceAmount: 0,
})

export const newVehicleForm = (): VehicleForm => ({
  source: 1,
  contractCarPurchaseEditVo: defaultContract(),
  licenseNo: '',
  vin: '',
  compulsory: [],
  business: [],
})

/**
 * '1,2' becomes ['1', '2']. Splitting an empty text yields one empty string, which the filter
 * removes, so null and '' both give an empty list.
 */
const listOf = (ids?: string | null) =>
  String(ids ?? '')
    .split(',')
    .filter(Boolean)

/**
 * Works on a deep clone, so edits in the form do not reach the record passed in.
 */
export function formOf(record: CarInfo): VehicleForm {
  const { contractCarPurchaseEditVo: contract, ...car } = deepClone(record)
  // A rate of 10, or '10', is truthy and selects payment method 2 below; zero, null and missing
  // rates all fall through to 1, whatever amounts are stored.
  const byRates = Number(contract?.initialAmountRate) || Number(contract?.balanceAmountRate)
  return {
    ...newVehicleForm(),
    ...car,
    frontOfDrivingIds: listOf(car.driveImgFrontFileId),
    reverseOfDrivingIds: listOf(car.driveImgBackFileId),
    frontPhotoIds: listOf(car.carHeadFileId),
    inspectionFileId: listOf(car.inspectionFileId),
    etcEquipmentNo: car.etcEquipmentNo || noDevice,
    etcCardNo: car.etcCardNo || noDevice,
    contractCarPurchaseEditVo: contract ? { ...contract, payMethod: byRates ? 2 : 1 } : defaultContract(),
  }
}

/**
 * Drops the insured kinds whose three fields are all still ''. A 0 keeps its row, and the result
 * is a new object, so the form's own rows stay.
 */
const withoutEmptyKinds = (policy: PolicyEntry): PolicyEntry => ({
  ...policy,
  carInsureDetail: policy.carInsureDetail?.filter(({ insureKindType, insuredSum, insureAmt }) =>
    [insureKindType, insuredSum, insureAmt].some((value) => value !== ''),
  ),
})

/**
 * Only the first photo of each single-photo field is sent, while inspection photos are joined with
 * commas. Compulsory policies precede business ones, and an existing car gets no
 * `carInsuranceList` key at all.
 */
export const bodyOf = (form: VehicleForm): CarChange => ({
  ...form,
  driveImgFrontFileId: form.frontOfDrivingIds?.[0],
  driveImgBackFileId: form.reverseOfDrivingIds?.[0],
  carHeadFileId: form.frontPhotoIds?.[0],
  inspectionFileId: form.inspectionFileId?.join(','),
  ...(!form.id &&
    ({
      carInsuranceList: [...form.compulsory, ...form.business.map(withoutEmptyKinds)],
    } satisfies Partial<CarChange>)),
})
