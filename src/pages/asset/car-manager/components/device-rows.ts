/*
 * Two lists of rows describe a car's ETC device and its box, reading fields that a partial car may
 * lack. `noDevice` is also what a plate change writes into the form for a lost ETC device.
 */
import type { CarInfo } from '@/api/car'
import type { RecordRow } from '@/components/record-rows/record-row'

export const noDevice = '无设备'

export const etcRows: RecordRow<Partial<CarInfo>>[] = [
  { label: '设备是否激活', value: 'etcEquipmentActivationName' },
  { label: 'ETC设备号', value: 'etcEquipmentNo', empty: noDevice },
  { label: 'ETC卡号', value: 'etcCardNo', empty: noDevice },
  { label: '设备是否在线', value: 'etcEquipmentOnLineName' },
  { label: '硬件连接状态', value: 'etcHardwareStatusName' },
  { label: '设备工作状态', value: 'etcWorkStatusName' },
]

/**
 * The mileage always yields text: a missing one reads "-公里", while 0 stays "0公里".
 */
export const boxRows: RecordRow<Partial<CarInfo>>[] = [
  { label: '设备状态', value: 'tboxEquipmentStatusName' },
  { label: '车载BOX车辆当前公里数', value: (car) => `${car.tboxCurrentMileage ?? '-'}公里` },
  { label: '车载BOX车辆当前油(电)量', value: 'tboxCurrentOil' },
  { label: '设备供应商', value: 'tboxVehicleFirm' },
]
