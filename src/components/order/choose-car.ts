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

/** Of the order's cars, the one that was written down wrongly. */
interface PlateCorrection {
  oldOrderCarId?: Id | null
  isEditLicenseNo: true
}

/** What the chooser of cars is opened with. It names an order's fields as short-term orders do. */
export function chooserQuery(kind: OrderKind, order: OrderRecord, correction?: PlateCorrection) {
  const { status, modelId, modelName, start, end, length } = kind.fields
  const record = {
    ...order,
    platoonCarId: order.carId,
    orderStatus: order[status],
    modelId: order[modelId],
    modelName: order[modelName],
    startTime: order[start],
    endTime: order[end],
    rentDays: order[length],
    ...correction,
  }
  const fields = correction ? correcting : assigning
  const text = JSON.stringify(record, kind.name === 'short-order' ? [...fields, ...channel] : fields)
  return { mode: 'platoon', type: kind.name, data_json: text, orderInfo_json: text }
}

const openChooser = (...order: Parameters<typeof chooserQuery>) =>
  openPage('/pages/asset/stock/car-stock/selector', chooserQuery(...order))

/** The first car of an order, or another one. */
export const assignCar = (kind: OrderKind) => (order: OrderRecord) => openChooser(kind, order)

/** The cars that an order has had. */
export const carsOfOrder = async (kind: OrderKind, id: Id) =>
  kind.name === 'short-order'
    ? ((await sOrderReplaceList({ id })).result.orderCarInfoList ?? [])
    : (await czsOrderInfoGetCzsOrderCarInfoList({ id })).result

/** The car that was really in use, in place of one that was written down wrongly. */
export const chooseCorrectPlate = (kind: OrderKind, order: OrderRecord, oldOrderCarId?: Id | null) =>
  openChooser(kind, order, { oldOrderCarId, isEditLicenseNo: true })
