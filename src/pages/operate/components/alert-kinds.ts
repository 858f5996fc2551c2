/*
 * Describes each kind of car warning as data: which call lists it, which field holds its status,
 * how it is handled and which rows its card and detail show. The rows come from three small
 * builders, plain, reading and fact, which differ in how they treat a missing value or a 0. Groups
 * that several kinds need, such as the car, the device and the patrol rows, are built once and
 * spread into place, so a change to one of them reaches each kind that uses it.
 */
import type { ApiResponse, PagedResult } from '@/api/post'
import * as api from '@/api/warning'
import type { RecordRow, ValueRow } from '@/components/record-rows/record-row'
import type { PageAddress } from '@/platform/pages'

type Row = RecordRow<api.WarningRecord>
type Field = keyof api.WarningRecord

/**
 * Lets code work with any kind of warning without knowing which it is. Field names are typed as
 * keys of WarningRecord, so a misspelt one fails to compile.
 */
export interface AlertKind {
  list(query: api.WarningQuery): Promise<ApiResponse<PagedResult<api.WarningRecord>>>
  /**
   * Query values that belong to the kind itself. Only the fence kinds set them, to tell leaving
   * from entering over one list call.
   */
  fixed?: api.WarningQuery
  /**
   * Differs by kind: warningStatus for oil and mileage, handlerStatus for movement and idle cars,
   * status for the others.
   */
  statusKey: api.WarningStatusKey
  /** Missing where staff can only look. */
  handling?: { send(body: api.WarningHandling): Promise<unknown>; right: string }
  /** Below the card's "ID". */
  cardRows: Row[]
  detailPage: PageAddress
  /** Between the detail's rows about the car and those about its handling. */
  detailRows(record: Partial<api.WarningRecord>): Row[]
  /** The fields that tell who handled it, and when. */
  handler: [name: Field, time: Field]
}

/** What a list leaves for the detail page, under the storage key "operateAmount". */
export interface OperateAmount {
  status: number | string
  item: api.WarningRecord
}

type Value = ValueRow<api.WarningRecord>['value']
/** Blank when it is missing. */
const plain = (label: string, value: Value): Row => ({ label, value, empty: '' })
/** A dash when it is missing; 0 is a reading like any other. */
const reading = (label: string, value: Value): Row => ({ label, value })
/** A dash when it is missing or 0. */
export const fact = (label: string, value: Value): Row => ({ label, value, zeroIsEmpty: true })
export const divider = { heading: '' }

/**
 * Shared row objects, so they must not be changed in place. The oil card lists the same two fields
 * through fact instead and shows a dash where these stay blank.
 */
const car = [plain('车型', 'modelName'), plain('门店', 'siteName')]
/**
 * Opens with the heading and closes with the divider, so rows placed after it stand outside the
 * device group. Idle cars pass vehicleFirmName as brand; the other kinds read vehicleFirm.
 */
const device = (heading: string, brand: Field = 'vehicleFirm') => [
  { heading },
  fact('设备编号', 'vehicleNum'),
  fact('设备类型', 'vehicleTypeStr'),
  fact('设备品牌', brand),
  fact('设备型号', 'vehicleModelStr'),
  fact('供应商', 'supplierName'),
  divider,
]

export const oilError: AlertKind = {
  list: api.oilErrorList,
  statusKey: 'warningStatus',
  handling: { send: api.oilErrorHandler, right: 'zelapp:1:operation:caroilhandle' },
  cardRows: [
    fact('车型', 'modelName'),
    fact('门店', 'siteName'),
    reading('异常油(电)量', 'newOil'),
    reading('比对的油(电)量', 'oldOil'),
    fact('提醒时间', 'createTime'),
  ],
  detailPage: '/pages/operate/caroilmileagedetail',
  // The new fields belong to the order with the abnormal reading, the old ones to the order it is
  // compared with. Both levels use reading because an empty tank, 0, has to stay visible.
  detailRows: () => [
    { heading: '油电量异常订单信息' },
    fact('订单号', 'newRefCode'),
    reading('交车油(电)量', 'newOil'),
    fact('负责人', 'newStaffName'),
    { heading: '比对的订单信息' },
    fact('订单号', 'oldRefCode'),
    reading('还车油(电)量', 'oldOil'),
    fact('负责人', 'oldStaffName'),
    divider,
    fact('提醒时间', 'createTime'),
  ],
  handler: ['updateUser', 'updateTime'],
}

/**
 * Tells which sort of document a reference number belongs to. The keys are values of newRefType
 * and oldRefType.
 */
const referenceLabels: Record<number, string> = {
  7: '订单号',
  8: '订单号',
  9: '维修单号',
  10: '保养单号',
  14: '首次创建车辆',
}

export const mileageError: AlertKind = {
  list: api.mileageErrorList,
  statusKey: 'warningStatus',
  handling: { send: api.mileageErrorHandler, right: 'zelapp:1:operation:mileagehandle' },
  cardRows: [
    ...car,
    reading('异常里程', 'newMileage'),
    reading('比对的里程', 'oldMileage'),
    plain('提醒时间', 'createTime'),
  ],
  detailPage: '/pages/operate/carmileagedetail',
  // The labels depend on the record, so the rows are built on each call. Number lets 7 and '7'
  // find the same label; an absent type becomes NaN, finds nothing and falls back to an empty
  // label.
  detailRows: ({ newRefType, oldRefType }) => [
    { heading: '里程异常业务单信息' },
    fact(referenceLabels[Number(newRefType)] ?? '', 'newRefCode'),
    reading('交车/入厂里程(公里)', 'newMileage'),
    fact('负责人', 'newStaffName'),
    { heading: '比对的业务单信息' },
    fact(referenceLabels[Number(oldRefType)] ?? '', 'oldRefCode'),
    reading(Number(oldRefType) === 14 ? '车辆当前里程(公里)' : '还车/出厂里程(公里)', 'oldMileage'),
    fact('负责人', 'oldStaffName'),
    divider,
    fact('提醒时间', 'createTime'),
  ],
  handler: ['updateUser', 'updateTime'],
}

/**
 * Has no handling, yet still names its handler fields, which AlertKind requires of every kind.
 */
export const gpsFault: AlertKind = {
  list: api.vehicleErrorList,
  statusKey: 'status',
  cardRows: [
    ...car,
    plain('设备编号', 'vehicleNum'),
    plain('最后上报位置', 'lastAddress'),
    plain('连续离线天数', 'days'),
    plain('提醒时间', 'warningTime'),
  ],
  detailPage: '/pages/operate/carabnormaldetail',
  detailRows: () => [
    ...device('设备信息'),
    fact('最后上报位置', 'lastAddress'),
    fact('连续离线天数', 'days'),
    fact('提醒时间', 'warningTime'),
  ],
  handler: ['handlerUserName', 'handlerTime'],
}

export const abnormalMovement: AlertKind = {
  list: api.abnormalMovementList,
  statusKey: 'handlerStatus',
  handling: { send: api.abnormalMovementHandle, right: 'zelapp:1:operation:movementhandle' },
  cardRows: [
    ...car,
    plain('设备编号', 'vehicleNum'),
    plain('当前位置', 'lastAddress'),
    plain('异动行驶里程', 'mileage'),
    plain('提醒时间', 'changeTime'),
  ],
  detailPage: '/pages/operate/carabnormalmovedetail',
  detailRows: () => [
    ...device('设别信息'),
    fact('当前位置', 'lastAddress'),
    fact('异动行驶里程', 'mileage'),
    fact('提醒时间', 'changeTime'),
  ],
  handler: ['handlerUserName', 'handlerTime'],
}

/**
 * String makes 0 and '0' count alike. The card and the detail show this same row.
 */
const idleStatus = plain('车辆状态', ({ status }) => (String(status) === '0' ? '未处理' : '已处理'))

export const idleCar: AlertKind = {
  list: api.unmoveList,
  statusKey: 'handlerStatus',
  handling: { send: api.unmoveHandler, right: 'zelapp:1:operation:movedayshandle' },
  cardRows: [
    ...car,
    idleStatus,
    plain('设备编号', 'vehicleNum'),
    plain('当前位置', 'address'),
    plain('连续未动天数', 'dayNum'),
    plain('提醒时间', 'updateTime'),
  ],
  detailPage: '/pages/operate/cardaysnomovedetail',
  detailRows: () => [
    idleStatus,
    ...device('设备信息', 'vehicleFirmName'),
    fact('当前位置', 'address'),
    fact('连续未动天数', 'dayNum'),
    fact('提醒时间', 'updateTime'),
  ],
  handler: ['updateUser', 'updateTime'],
}

/**
 * The row builder decides how gaps look: the card passes plain, the detail fact. A lastHandleDay
 * of 0 therefore shows as a dash in the detail.
 */
const patrolRows = (row: typeof plain) => [
  row('车辆未处理天数', 'lastHandleDay'),
  row('上次处理日期', 'lastHandleTime'),
  row('占用原因', 'refTypeName'),
  row('提醒时间', 'warningTime'),
]

export const patrolDue: AlertKind = {
  list: api.viewList,
  statusKey: 'status',
  handling: { send: api.viewHandler, right: 'zelapp:1:operation:inspectedhandle' },
  cardRows: [...car, ...patrolRows(plain)],
  detailPage: '/pages/operate/carinspecteddetail',
  detailRows: () => patrolRows(fact),
  handler: ['handlerUserName', 'handlerTime'],
}

export const fenceLeft: AlertKind = {
  list: api.electricFenceList,
  fixed: { rule: 1 },
  statusKey: 'status',
  cardRows: [
    ...car,
    plain('车辆状态', 'operateStatusName'),
    plain('设备编号', 'vehicleNum'),
    plain('当前位置', 'lastAddress'),
    plain('围栏名称', 'fenceName'),
    plain('驶出围栏时长', 'hours'),
    plain('提醒时间', 'warningTime'),
  ],
  detailPage: '/pages/operate/outfencedetail',
  detailRows: () => [
    fact('车辆状态', 'operateStatusName'),
    ...device('设备信息'),
    fact('当前位置', 'lastAddress'),
    fact('围栏名称', 'fenceName'),
    fact('实处围栏时长', 'hours'),
    fact('提醒时间', 'warningTime'),
  ],
  handler: ['handlerUserName', 'handlerTime'],
}

/**
 * A shallow copy that differs only in its rule, 2 instead of 1. It shares the row list and
 * functions of fenceLeft, which must be declared above it.
 */
export const fenceEntered: AlertKind = { ...fenceLeft, fixed: { rule: 2 } }
