import { czsOrderInfoGetCzsOrderCarInfoList, sOrderReplaceList } from '@/api/order-record'
import type { Id } from '@/api/post'
import { openPage } from '@/platform/pages'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'

const shared = [
  'id',
  'siteId',
  'siteName',
  'startTime',
  'endTime',
  'rentDays',
  'carSource',
  'carSourceName',
  'orderSourceName',
  'orderAcquisitionTypeName',
]
/** From these fields the chooser tells whether a channel's platform has to agree. */
const channel = [
  'orderStatus',
  'carLicenseNo',
  'carModelName',
  'channelOrderMaintenance',
  'channelOrderCode',
  'channelType',
  'orderSource',
]
const assigning = [...shared, 'platoonCarId', 'carId', 'modelId', 'modelName']
const correcting = [...shared, 'oldOrderCarId', 'isEditLicenseNo', 'orderStatus']

/** The chooser of cars names an order's fields as short-term orders do. */
function openChooser(kind: OrderKind, order: OrderRecord, more: object, fields: string[]) {
  const { status, modelId, modelName, start, end, length } = kind.fields
  const record = {
    ...order,
    orderStatus: order[status],
    modelId: order[modelId],
    modelName: order[modelName],
    startTime: order[start],
    endTime: order[end],
    rentDays: order[length],
    ...more,
  }
  const text = JSON.stringify(record, kind.name === 'short-order' ? [...fields, ...channel] : fields)
  return openPage('/pages/asset/stock/car-stock/selector', {
    mode: 'platoon',
    type: kind.name,
    data_json: text,
    orderInfo_json: text,
  })
}

/** The first car of an order, or another one. */
export const assignCar = (kind: OrderKind) => (order: OrderRecord) =>
  openChooser(kind, order, { platoonCarId: order.carId }, assigning)

/** The cars that an order has had. */
export const carsOfOrder = async (kind: OrderKind, id: Id) =>
  kind.name === 'short-order'
    ? ((await sOrderReplaceList({ id })).result.orderCarInfoList ?? [])
    : (await czsOrderInfoGetCzsOrderCarInfoList({ id })).result

/** The car that was really in use, in place of one that was written down wrongly. */
export const chooseCorrectPlate = (kind: OrderKind, order: OrderRecord, oldOrderCarId?: Id | null) =>
  openChooser(kind, order, { oldOrderCarId, isEditLicenseNo: true }, correcting)
