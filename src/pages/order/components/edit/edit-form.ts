import type { MemberInfoDto, PlatformAnswer } from '@/api/order'
import type { ModifyOrder, OrderCarInfo } from '@/api/order-form'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import type { ApiResponse } from '@/api/post'
import type { EditPhase } from '@/components/order/lease/lease'
import { lesseeFields, lesseePapers, sentFields } from '@/components/order/order-member-card/use-lessee'
import { pick } from '@/utils'
import { carUsesOf, rename, sentNames, type SideNames } from './hand-over-sides'

/** Also holds the delivery and the return, under the names of the order's kind. */
export type EditForm = ModifyOrder &
  Pick<OrderRecord, 'giveStaffId' | 'returnStaffId'> &
  Record<string, unknown>

/** What one kind of order brings to the edit page. */
export interface OrderEdit {
  kind: OrderKind
  modifyOrder(body: ModifyOrder): Promise<ApiResponse<PlatformAnswer | null>>
  /** The names of delivery and return in the form, and in the order's car records. */
  formNames: SideNames
  storedNames: SideNames
  /** The staff member in this field is offered as "还车人" even if they belong to another store. */
  returnerOldId: 'giveStaffId' | 'returnStaffId'
  /** Whether lease and car can be changed here before the delivery. */
  isLeaseOpen(order: OrderRecord): boolean
  /** Whether the summary names the return store. */
  namesReturnSite(order: OrderRecord): boolean
  ownFields?(order: OrderRecord): Partial<ModifyOrder>
}

export function editPhase(status?: number): EditPhase {
  if (status === 10 || status === 100) return 'notStarted'
  return status === 300 || status === 1000 ? 'orderCompleted' : 'orderInProgress'
}

const leaseFields = [
  'orderSource',
  'orderSourceName',
  'channelType',
  'channelTypeName',
  'channelOrderCode',
  'orderAcquisitionType',
  'orderAcquisitionTypeName',
  'siteId',
  'sendServiceFlag',
  'address',
  'longitude',
  'latitude',
  'returnSiteId',
  'returnServiceFlag',
  'returnAddress',
  'returnLongitude',
  'returnLatitude',
  'remark',
  'carId',
  'carSource',
  'originalModelId',
  'originalModelName',
] as const

export function formOf(edit: OrderEdit, order: OrderRecord, lessee?: MemberInfoDto | null) {
  const { start, end, length, plate, modelId, modelName, status } = edit.kind.fields
  const phase = editPhase(order[status])
  const offersStores = phase === 'notStarted' && edit.isLeaseOpen(order)
  const { first, last } = carUsesOf(order)
  return {
    ...pick(order, [...lesseeFields, ...leaseFields, start, end, length, plate]),
    ...pick(lessee ?? {}, lesseePapers),
    cardType: lessee?.cardType ?? 0,
    timeRange: [order[start], order[end]],
    carModelId: order[modelId],
    carModelName: order[modelName],
    // A store's name goes back only where the store can be changed.
    siteName: offersStores ? order.siteName : undefined,
    returnSiteName: offersStores || phase === 'orderInProgress' ? order.returnSiteName : undefined,
    ...(first && phase !== 'notStarted' && rename(first, edit.storedNames.give, edit.formNames.give)),
    ...(last && phase === 'orderCompleted' && rename(last, edit.storedNames.return, edit.formNames.return)),
    ...edit.ownFields?.(order),
  }
}

/** The delivery belongs to the first car, the return to the last. */
function orderCarInfos({ kind, formNames }: OrderEdit, order: OrderRecord, form: EditForm) {
  const { first, last } = carUsesOf(order)
  if (!first || !last) return undefined
  const give: OrderCarInfo = { id: first.id!, ...rename(form, formNames.give, sentNames.give) }
  if (editPhase(order[kind.fields.status]) !== 'orderCompleted') return [give]
  const back: OrderCarInfo = { id: last.id!, ...rename(form, formNames.return, sentNames.return) }
  return first === last ? [{ ...give, ...back }] : [give, back]
}

export const bodyOf = (edit: OrderEdit, order: OrderRecord, form: EditForm): ModifyOrder => ({
  ...sentFields(form),
  orderCarInfos: orderCarInfos(edit, order, form),
})
