import type { CarInfo } from '@/api/car'
import { pick } from '@/utils'
import { noDevice } from '../../components/device-rows'
import type { CompanyDevices } from '../../components/use-company-devices'
import { formOf, type VehicleForm } from './vehicle-form'

export type PlateField = 'licenseNo' | 'licenseNoColor'

/** The car's own mileage is no reading of the box, and stays. */
const withoutBox = { tboxEquipmentStatus: -1, tboxCurrentOil: 0 }
const withoutEtc = {
  etcEquipmentActivationName: noDevice,
  etcEquipmentNo: noDevice,
  etcCardNo: noDevice,
  etcEquipmentOnLineName: noDevice,
  etcHardwareStatusName: noDevice,
  etcWorkStatus: -1,
}

const deviceFields = Object.keys({ ...withoutBox, ...withoutEtc }) as (keyof VehicleForm)[]
export const devicesOf = (car: CarInfo) => pick(formOf(car), deviceFields)

/** Devices are registered under the plate: what to ask before it changes, and what the car then loses. */
export function plateChange(form: VehicleForm, field: PlateField, oldPlate: string, devices: CompanyDevices) {
  const box = devices.box && form.tboxEquipmentStatus !== -1
  const etc = devices.etc && form.etcEquipmentActivation === 1
  if (!box && !etc) return undefined
  const fitted = [etc && 'ETC', box && '车载BOX'].filter(Boolean).join('和')
  const work = box && etc ? '需重新激活或安装设备' : `需重新安装${fitted}`
  const word = field === 'licenseNo' ? '改车牌' : '改车牌颜色'
  return {
    question: `原车牌号${oldPlate}下有${fitted}, ${word}${work}, 仍然坚持修改吗?`,
    reset: { ...(box && withoutBox), ...(etc && withoutEtc) },
  }
}
