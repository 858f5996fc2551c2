import { computed, reactive } from 'vue'
import type { OrderRecord } from '@/api/order-kinds'
import type { Id } from '@/api/post'
import type { AppEvents } from '@/platform/events'
import type { Page } from '@/platform/pages'
import { backFrom, tellFrom } from '@/utils/page-exit'
import type { FormRules } from '@/vehicle-ui/components/form/rules'

/** What is written down when a car changes hands. */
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
}

/** Every call has names of its own for these; what a form leaves unnamed, it does not ask for. */
export type HandOverNames<Form = Record<string, unknown>> = Partial<
  Record<keyof HandOver, keyof Form & string>
>

/** Begins the labels and messages: "交车里程". */
export type HandOverWord = '交车' | '还车' | '换车' | '换下车' | '换上车'

/** Reads and writes a form's fields under their plain names. */
export function handOverIn<Form extends object>(form: () => Form, names: HandOverNames<Form>): HandOver {
  const field = (name: keyof Form) =>
    computed({ get: () => form()[name], set: (value) => (form()[name] = value) })
  return reactive(Object.fromEntries(Object.entries(names).map(([part, name]) => [part, field(name)])))
}

const requests = (word: HandOverWord) => ({
  staffId: `请选择${word}人`,
  time: `请选择${word}时间`,
  mileage: `请输入${word}里程`,
  level: `请输入${word}油(电)量`,
  gaugeFileIds: `请上传${word}里程/油电量照片`,
  fileIds: `请上传${word}照片`,
})

/** The rules that require these parts, under the form's own names. */
export function handOverRules(
  word: HandOverWord,
  names: HandOverNames,
  parts: (keyof ReturnType<typeof requests>)[],
): FormRules {
  const named = parts.filter((part) => names[part])
  return Object.fromEntries(
    named.map((part) => [names[part], { required: true, message: requests(word)[part] }]),
  )
}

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
