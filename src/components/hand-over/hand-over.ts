import type { DepositUse, OrderFeePayload } from '@/api/fee-payload'
import type { Lease } from '@/api/order-form'
import type { OrderRecord } from '@/api/order-kinds'
import type { Id } from '@/api/post'
import type { ContractEntry } from '@/components/contract/contract-entry'
import type { ValueRow } from '@/components/record-rows/record-row'
import type { AppEvents } from '@/platform/events'
import type { Page } from '@/platform/pages'
import { backFrom, tellFrom } from '@/utils/page-exit'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

/**
 * What is written down when a car changes hands. Forms and cards know the parts by these names, whatever the kind of
 * order, the side and the call; the server's own names stand in `field-names.ts`.
 */
export interface HandOver {
  staffId?: Id | null
  staffName?: string | null
  time?: string | null
  mileage?: number | string | null
  /** The fuel or charge level. */
  level?: number | string | null
  /** One photo of the gauges, as a list. */
  gaugeFileIds?: string[] | null
  fileIds?: string[] | null
  videoFileIds?: string[] | null
  remark?: string | null
  /** Taken by a channel's platform. */
  otaPhotoUrls?: string[] | null
  otaVideoUrls?: string[] | null
  /** The car, where an order has had several. */
  plate?: string | null
  plateLabel?: string | null
  modelName?: string | null
}

/** A part of a hand-over that has taken place, as a row of a card. */
export type HandOverRow = ValueRow<HandOver> & { value: keyof HandOver }

/** What a call takes besides the hand-over itself. */
export interface HandOverRest extends DepositUse {
  /** The order, or the work order that is completed. */
  id: Id
  orderFee: OrderFeePayload
  contractList?: ContractEntry[]
  /** The driver whose work order changes the cars. */
  replaceStaffName?: string | null
}

/** One car comes back and another goes out; the lease is the order's, its car the one that goes out. */
export interface CarChange extends Lease {
  /** The use of the car that comes back. */
  orderCarId?: Id | null
  /** Who changes the cars, and when. */
  by: HandOver
  back: HandOver
  out: HandOver
}

/** Begins the labels and messages: "交车里程". */
export type HandOverWord = '交车' | '还车' | '换车' | '换下车' | '换上车'

const requests = (word: HandOverWord) => ({
  staffId: `请选择${word}人`,
  time: `请选择${word}时间`,
  mileage: `请输入${word}里程`,
  level: `请输入${word}油(电)量`,
  gaugeFileIds: `请上传${word}里程/油电量照片`,
  fileIds: `请上传${word}照片`,
})

/** The rules that require these parts of a form's hand-over, which lies at `path`: "back.". */
export const handOverRules = (
  word: HandOverWord,
  parts: (keyof ReturnType<typeof requests>)[],
  path = '',
): FormRules =>
  Object.fromEntries(parts.map((part) => [path + part, { required: true, message: requests(word)[part] }]))

/** How the order's present car was handed out: it comes back no earlier, and with no fewer kilometres. */
export function lastDelivery(order?: OrderRecord | null) {
  const [short] = order?.shortOrderCarInfoDtos?.slice(-1) ?? []
  const [long] = order?.longOrderCarInfoDtos?.slice(-1) ?? []
  return {
    time: short?.useStartTime ?? long?.giveCarTime,
    mileage: short?.startCarMileage ?? long?.giveCarMileage,
    level: short?.startCarOil ?? long?.giveFuelAmount,
  }
}

/** How a driver's form ends: the list of work orders renews its card, and the page closes. */
export function leaveWorkOrder(page: Page, completed: AppEvents['operateSuccess'][0]) {
  tellFrom(page, 'operateSuccess', completed)
  return backFrom(page)
}

/** A work order names its driver. Anybody else is chosen from the order's store, so not before that is known. */
export function staffControl(workOrder: boolean | undefined, orderLoading: boolean) {
  if (workOrder) return 'text'
  return orderLoading ? 'locked' : undefined
}
