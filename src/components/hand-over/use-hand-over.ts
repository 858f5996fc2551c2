import { computed, reactive, useTemplateRef } from 'vue'
import type { PlatformAnswer } from '@/api/order'
import { orderKinds, type OrderKindName } from '@/api/order-kinds'
import type { ApiResponse, Id } from '@/api/post'
import { markContractsViewable } from '@/components/contract/contract-entry'
import type { FeeSectionKey } from '@/components/fee/model/fee-form'
import { useFeeForm } from '@/components/fee/use-fee-form'
import type TiexingOrderIntercept from '@/components/order/tiexing-order-intercept/index.vue'
import { useFormWork } from '@/hooks/use-form-work'
import { useJsonQuery } from '@/hooks/use-json-query'
import { useRecord } from '@/hooks/use-record'
import { usePage } from '@/platform/pages'
import { isTiexingMaintained } from '@/utils/channel-order'
import { timeText } from '@/utils/time-text'
import { leaveWorkOrder, staffControl, type HandOver, type HandOverRest } from './hand-over'
import { usePresetStaff } from './use-preset-staff'

/** What a page that delivers a car, or takes it back, says of itself. */
export interface HandOverSettings {
  kind: OrderKindName
  /** Sends the form, which has passed its check, under the names of its call. */
  save(car: HandOver, rest: HandOverRest): Promise<ApiResponse<PlatformAnswer | null>>
  /** After the success. */
  toast: string
  /** The page completes a work order, which does the same to its order. */
  workOrder?: boolean
}

/** What the list of work orders knows already: the driver, and the readings with which the car left the store. */
interface WorkOrderParam {
  giveStaffId?: Id | null
  giveStaffName?: string | null
  returnStaffId?: Id | null
  returnStaffName?: string | null
  outCarMileage?: number | null
  outCarOil?: number | null
}

const directions = {
  'give-car': { staffId: 'giveStaffId', staffName: 'giveStaffName', scene: 'giveCarSubmit' },
  'return-car': { staffId: 'returnStaffId', staffName: 'returnStaffName', scene: 'returnCarSubmit' },
} as const

/**
 * What delivery and return have in common: the order of the page's address, a form that starts with the present time
 * and the likely staff member, its fees, and the way out. The template holds an intercept with the ref "intercept".
 */
export function useHandOver(
  settings: HandOverSettings,
  direction: keyof typeof directions,
  { sections, onFeesReady }: { sections: FeeSectionKey[]; onFeesReady?(): unknown },
) {
  const { kind, workOrder } = settings
  const { staffId, staffName, scene } = directions[direction]
  const page = usePage()
  const { id = '', workId } = page.query
  const known = useJsonQuery<WorkOrderParam>('otherParam')

  const car = reactive<HandOver>({
    time: timeText(),
    staffId: known[staffId],
    staffName: known[staffName],
  })
  /** What goes with it unseen, or is entered among the fees. */
  const rest = reactive<Omit<HandOverRest, 'id' | 'orderFee'>>({})

  const { presetStaffId, presetStaff } = usePresetStaff(car)
  const fees = useFeeForm(kind, sections, { workOrder })
  // The form can do without its order and the store's fees, but not while they are still on their way.
  const work = useFormWork()
  async function loadFees(siteId: Id) {
    const ready = await work.during(fees.loadTemplate(siteId))
    if (ready) onFeesReady?.()
  }
  const detail = useRecord(() => work.during(orderKinds[kind].calls.detail({ id })), {
    onLoad(record) {
      const { orderInfo } = record
      record.memberInfoDto ??= {}
      if (kind === 'long-order') rest.contractList = markContractsViewable(orderInfo.contractList ?? [])
      void work.during(presetStaff(orderInfo[staffId], orderInfo[staffName]))
      return loadFees(orderInfo.siteId)
    },
  })
  const order = computed(() => detail.record?.orderInfo)

  const intercept = useTemplateRef<InstanceType<typeof TiexingOrderIntercept>>('intercept')
  /** Neither the order nor the fee template need have come. */
  const written = (): [HandOver, HandOverRest] => [
    { ...car },
    { ...rest, ...fees.payload(), id: workId || id },
  ]

  /** Sends what the form held when it passed its check. */
  async function send(form = written()) {
    const exit = workOrder ? () => leaveWorkOrder(page, direction) : undefined
    await intercept.value?.finishChange(
      settings.save(...form),
      order.value ?? {},
      scene,
      settings.toast,
      exit,
    )
  }

  return {
    id,
    known,
    order,
    orderFailed: computed(() => detail.failed),
    fetchMissing: () => (order.value ? loadFees(order.value.siteId) : detail.reload()),
    lessee: computed(() => detail.record?.memberInfoDto),
    car,
    rest,
    /** A short-term order keeps a photo of the gauges; its drivers aren't asked for one. */
    gauge: kind === 'short-order' && !workOrder,
    staff: computed(() => staffControl(workOrder, detail.loading)),
    presetStaffId,
    /** 铁行 wants photos of the hand-over, and the lessee's papers; a driver is not held up for them. */
    needsProof: computed(() => !workOrder && isTiexingMaintained(order.value)),
    remarkLength: workOrder ? 100 : 200,
    fees,
    written,
    send,
  }
}
