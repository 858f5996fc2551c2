/*
 * Describes the reminders for maintenance, inspection and insurance that fall due: the list call,
 * the store filter, the rows of a record and the buttons that lead on from it. Maintenance and
 * inspection are written out in full, while policyDue builds both insurance kinds from one
 * pattern. A button receives the record and passes only the ids the next page needs.
 */
import type { ApiResponse, PagedResult } from '@/api/post'
import * as api from '@/api/warning'
import type { RecordRow } from '@/components/record-rows/record-row'
import { openPage } from '@/platform/pages'

type Row = RecordRow<api.DueWarning>

export interface DueKind {
  list(query: api.DueQuery): Promise<ApiResponse<PagedResult<api.DueWarning>>>
  /**
   * Only the insurance kinds set this: they share one list call and are told apart by insureKind.
   */
  fixed?: api.DueQuery
  /** The filter by the store of the last record. */
  recordStore: { label: string; chooser: 'site' | 'sitedataboard' }
  rows: Row[]
  /** The main one first. */
  buttons: { label: string; right: string; open(record: api.DueWarning): unknown }[]
}

/** Blank when it is missing. */
const plain = (label: string, value: keyof api.DueWarning): Row => ({ label, value, empty: '' })
/**
 * Shows a dash for a missing distance, where plain would leave the place blank.
 */
const kilometres = (label: string, value: keyof api.DueWarning): Row => ({
  label,
  value,
  unit: '公里',
  empty: '-',
})

export const maintenanceDue: DueKind = {
  list: api.warningMaintenanceList,
  recordStore: { label: '保养单关联门店', chooser: 'site' },
  rows: [
    plain('车型', 'modelName'),
    plain('车辆当前所属门店', 'carSiteName'),
    kilometres('车辆当前里程', 'mileage'),
    { label: '最后一次保养单号', value: 'lastNo' },
    plain('保养单关联门店', 'siteName'),
    kilometres('最后一次保养出厂里程', 'exportMileage'),
    { label: '最后一次保养出厂时间', value: 'exportDate' },
    {
      label: '距最后一次保养已行驶',
      value: 'intervalMileage',
      unit: '公里',
      help: '如果完成保养时没有填写下一次保养里程，\n那么预计保养里程=最后一次完成保养的\n出厂里程+保养提醒配置的间隔公里数。',
    },
    {
      label: '距最后一次保养已过',
      value: 'intervalDay',
      unit: '天',
      help: '如果完成保养时没有填写下一次保养时间，\n那么预计保养时间=最后一次完成保养的\n出厂时间+保养提醒配置的间隔天数。',
    },
    kilometres('预计保养里程', 'expectedMileage'),
    { label: '预计保养时间', value: 'expectedDate' },
    { label: '提醒类型', value: 'warningTypeName' },
    { label: '提醒时间', value: 'warningTime' },
  ],
  buttons: [
    {
      label: '新增保养',
      right: 'zeltapp:car-maintenance.add',
      // Only the car is handed over: the record tells of the last maintenance, while the form
      // creates a new one.
      open: ({ carId }) =>
        openPage('/pages/asset/car-maintenance/form/index', { pageType: 'create', carId, origin: 'home' }),
    },
  ],
}

export const inspectionDue: DueKind = {
  list: api.warningInspectionList,
  recordStore: { label: '年检单关联门店', chooser: 'site' },
  rows: [
    { label: '车型', value: 'modelName' },
    { label: '车辆当前所属门店', value: 'carSiteName' },
    { label: '未处理违章数', value: 'violationCount', unit: '个', empty: '-' },
    { label: '最后一次年检单号', value: 'lastNo' },
    plain('年检单关联门店', 'siteName'),
    { label: '最后一次年检出厂时间', value: 'expectInspectionTime' },
    {
      label: '距最后一次年检已过',
      value: 'intervalDay',
      unit: '天',
      help: '如果完成年检时没有填写下一年检时间，\n那么预计年检时间=最后一次完成年检的\n出厂时间+年检提醒配置的间隔天数。',
    },
    { label: '预计年检时间', value: 'expectedDate' },
    { label: '提醒时间', value: 'warningTime' },
  ],
  buttons: [
    {
      label: '新增年检',
      right: 'zeltapp:car-inspect.add',
      open: ({ carId }) => openPage('/pages/asset/car-inspect/components/add', { origin: 'operate', carId }),
    },
  ],
}

/**
 * insure does two jobs: it narrows the list through insureKind and tells the form for a new policy
 * which kind to start with, so the two cannot drift apart. cover holds extra rows, placed between
 * the policy's store and its end date.
 */
const policyDue = (insure: '0' | '1', chooser: DueKind['recordStore']['chooser'], cover: Row[]): DueKind => ({
  list: api.warningInsureList,
  fixed: { insureKind: insure },
  recordStore: { label: '保险单关联门店', chooser },
  rows: [
    plain('保单ID', 'insureCode'),
    plain('车型', 'modelName'),
    plain('车辆当前所属门店', 'carSiteName'),
    { label: '保险单', value: (policy) => `${policy.insureNo ?? ''} ${policy.insureCompanyStr ?? ''}` },
    plain('保险单关联门店', 'siteName'),
    ...cover,
    plain('到期日', 'endDate'),
    plain('提醒时间', 'createTime'),
  ],
  buttons: [
    {
      label: '续保',
      right: 'zeltapp:car-insure.continuous',
      // A renewal continues an existing policy and so needs insureId; the button for a new policy
      // passes carId instead.
      open: ({ insureId }) => openPage('/pages/asset/car-insure/form/continuous', { id: insureId }),
    },
    {
      label: '新增保险',
      right: 'zeltapp:car-insure.add',
      open: ({ carId }) =>
        openPage('/pages/asset/car-insure/form/index', { pageType: 'add', insure, carId, pagefrom: 'home' }),
    },
  ],
})

/**
 * Passes no cover rows, so the store is followed directly by the end date.
 */
export const compulsoryDue = policyDue('0', 'sitedataboard', [])
/**
 * Adds one row for the insured items and uses the other store chooser, 'site'.
 */
export const commercialDue = policyDue('1', 'site', [plain('承保险种', 'detailNameList')])
