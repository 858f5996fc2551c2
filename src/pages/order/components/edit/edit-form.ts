import type { MemberInfoDto, PlatformAnswer } from '@/api/order'
import type { ModifyOrder, OrderCarInfo } from '@/api/order-form'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import type { ApiResponse } from '@/api/post'
import {
  correctedCarNames,
  correctedNames,
  handOverOf,
  keptNames,
  named,
  type Side,
} from '@/components/hand-over/field-names'
import type { HandOver } from '@/components/hand-over/hand-over'
import type { EditPhase } from '@/components/order/lease/lease'
import { lesseeFields, lesseePapers, sentFields } from '@/components/order/order-member-card/use-lessee'
import { isOrderState } from '@/config/order-codes'
import { pick } from '@/utils'
import { carUsesOf } from './hand-over-sides'

/** Also holds the delivery and the return, as far as they have taken place. */
export type EditForm = ModifyOrder & Record<Side, HandOver>

/** What one kind of order brings to the edit page. */
export interface OrderEdit {
  kind: OrderKind
  modifyOrder(body: ModifyOrder): Promise<ApiResponse<PlatformAnswer | null>>
  /** The staff member of this side is offered as "还车人" even if they belong to another store. */
  returnerOld: Side
  /** Whether lease and car can be changed here before the delivery. */
  isLeaseOpen(order: OrderRecord): boolean
  /** Whether the summary names the return store. */
  namesReturnSite(order: OrderRecord): boolean
  ownFields?(order: OrderRecord): Partial<ModifyOrder>
}

export function editPhase(status?: number): EditPhase {
  if (isOrderState(status, 'awaitsCar', 'awaitsDelivery')) return 'notStarted'
  return isOrderState(status, 'returned', 'finished') ? 'orderCompleted' : 'orderInProgress'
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
  const kept = keptNames[edit.kind.name]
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
    give: first && phase !== 'notStarted' ? handOverOf(first, kept.give) : {},
    return: last && phase === 'orderCompleted' ? handOverOf(last, kept.return) : {},
    ...edit.ownFields?.(order),
  }
}

/** The delivery belongs to the first car, the return to the last. */
function orderCarInfos({ kind }: OrderEdit, order: OrderRecord, form: EditForm) {
  const { first, last } = carUsesOf(order)
  if (!first || !last) return undefined
  const give: OrderCarInfo = { id: first.id!, ...named(form.give, correctedCarNames.give) }
  if (editPhase(order[kind.fields.status]) !== 'orderCompleted') return [give]
  const back: OrderCarInfo = { id: last.id!, ...named(form.return, correctedCarNames.return) }
  return first === last ? [{ ...give, ...back }] : [give, back]
}

export function bodyOf(edit: OrderEdit, order: OrderRecord, form: EditForm): ModifyOrder {
  const { give, return: back, ...fields } = form
  const names = correctedNames[edit.kind.name]
  return {
    ...sentFields(fields),
    ...named(give, names.give),
    ...named(back, names.return),
    orderCarInfos: orderCarInfos(edit, order, form),
  }
}
