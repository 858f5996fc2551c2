import * as long from './long-order'
import type { MemberInfoDto, OrderInfo } from './order'
import type { ApiResponse, Id, PagedResult } from './post'
import * as short from './short-order'
import type { OrderKindName } from '@/config/order-labels'

export type { OrderKindName }

type Own<Info> = Partial<Omit<Info, keyof OrderInfo | 'giveCarInfoDto' | 'returnCarInfoDto'>>

/** A row of either list: what one kind has alone, or under a name of its own, may be absent. */
export type OrderRecord = OrderInfo &
  Own<short.ShortOrderInfo> &
  Own<long.LongOrderInfo> & { giveCarInfoDto?: OrderCarUse | null; returnCarInfoDto?: OrderCarUse | null }
export type OrderCarUse = Partial<short.ShortOrderCarInfoDto & long.LongOrderCarInfoDto>
export type OrderListQuery = short.ShortOrderQuery & long.LongOrderQuery

/** What answers orders is typed alike for both kinds. */
const reads = (calls: {
  pageList: (query: OrderListQuery) => Promise<ApiResponse<PagedResult<OrderRecord>>>
  detail: (query: {
    id: Id
  }) => Promise<ApiResponse<{ orderInfo: OrderRecord; memberInfoDto?: MemberInfoDto | null }>>
}) => calls

/**
 * What differs between short-term and long-term orders. The pages of a kind are found by its name:
 * `/pages/order/${kind.name}/give-car`; so are its rights: `zeltapp:order:${kind.name}.givecar`.
 */
export const orderKinds = {
  'short-order': {
    name: 'short-order',
    label: '短租订单',
    /** The kind's code in work orders, contracts, notices, fee templates and the company's services. */
    refType: 1,
    /** Its code in the stock, in a car's orders and violations, and in the addresses of the contract pages. */
    useType: 2,
    /** Its code among the company's paid contracts. */
    contractServiceType: 0,
    /** Its option lists, for `loadEnums`. */
    dict: 'shortOrderDict',
    /** The record's keys for what both kinds know. */
    fields: {
      code: 'orderCode',
      status: 'orderStatus',
      statusName: 'orderStatusName',
      plate: 'carLicenseNo',
      modelId: 'carModelId',
      modelName: 'carModelName',
      start: 'startTime',
      end: 'endTime',
      length: 'rentDays',
    },
    /** The list query's keys. */
    query: { status: 'orderStatus', labels: 'orderLabels' },
    calls: {
      ...reads({ pageList: short.sOrderPageList, detail: short.sOrderDetail }),
      findStatistics: short.sOrderFindStatistics,
      platoonCar: short.sOrderPlatoonCar,
      updateCarLicenseNo: short.sOrderUpdateCarLicenseNo,
      editGiveReturnStaff: short.sOrderEditGiveReturnStaff,
      editMemberInfo: short.sOrderEditMemberInfo,
      addCustomLabel: short.sOrderAddCustomLabel,
      finishCheck: short.sOrderFinishCheck,
      finish: short.sOrderFinish,
      invalidOrder: short.sOrderInvalidOrder,
      orderAuditing: short.sOrderOrderAuditing,
      orderPositiveReviews: short.sOrderOrderPositiveReviews,
    },
  },
  'long-order': {
    name: 'long-order',
    label: '长租订单',
    refType: 2,
    useType: 3,
    contractServiceType: 1,
    dict: 'longOrderDict',
    fields: {
      code: 'orderNo',
      status: 'status',
      statusName: 'statusName',
      plate: 'licenseNo',
      modelId: 'modelId',
      modelName: 'modelName',
      start: 'expectedUseCarTime',
      end: 'expectedReturnCarTime',
      length: 'leaseNumberStr',
    },
    query: { status: 'status', labels: 'orderLableList' },
    calls: {
      ...reads({ pageList: long.czsOrderInfoPageList, detail: long.czsOrderInfoDetail }),
      findStatistics: long.czsOrderInfoFindStatistics,
      platoonCar: long.czsOrderInfoPlatoonCar,
      updateCarLicenseNo: long.czsOrderInfoUpdateCarLicenseNo,
      editGiveReturnStaff: long.czsOrderInfoEditGiveReturnStaff,
      editMemberInfo: long.czsOrderInfoEditMemberInfo,
      addCustomLabel: long.czsOrderInfoAddCustomLabel,
      finishCheck: long.czsOrderInfoFinishCheck,
      finish: long.czsOrderInfoFinish,
      invalidOrder: long.czsOrderInfoInvalidOrder,
      orderAuditing: long.czsOrderInfoOrderAuditing,
      orderPositiveReviews: long.czsOrderInfoOrderPositiveReviews,
    },
  },
} as const satisfies Record<OrderKindName, object>

/** `record[kind.fields.plate]` is the plate, whatever the kind. */
export type OrderKind = (typeof orderKinds)[OrderKindName]

/** For a record that is known to be about an order: whatever is not short-term (1) is long-term. */
export const kindOfRefType = (refType?: Id | null): OrderKindName =>
  Number(refType) === 1 ? 'short-order' : 'long-order'

/** The kind that has this code, be it a number or a text of a page's query: `orderKindBy('useType', '3')`. */
export const orderKindBy = (
  code: 'name' | 'refType' | 'useType' | 'contractServiceType',
  value: Id | null | undefined,
): OrderKind | undefined => Object.values(orderKinds).find((kind) => String(kind[code]) === String(value))
