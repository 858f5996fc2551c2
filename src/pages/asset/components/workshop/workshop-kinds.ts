import {
  carMaintenanceClose,
  carMaintenanceDetail,
  carMaintenanceEdit,
  carMaintenanceGetList,
  carMaintenanceSave,
  type MaintenanceOrder,
  type MaintenanceQuery,
} from '@/api/maintenance'
import type { ApiResponse, Id, PagedResult } from '@/api/post'
import {
  repairClose,
  repairCreate,
  repairDetail,
  repairPageList,
  repairUpdate,
  type RepairOrder,
  type RepairQuery,
} from '@/api/repair'
import type { PageAddress } from '@/platform/pages'
import { maintenanceLines, repairLines, type LineKind } from './project-lines'
import type { StayNames } from './stay'

/** A maintenance or a repair: each has the fields of its own kind. */
export type WorkshopRecord = MaintenanceOrder & RepairOrder
export type WorkshopQuery = MaintenanceQuery & RepairQuery

/** What a maintenance and a repair call differently. */
export interface WorkshopKind {
  word: string
  /** How the codes of its rights begin. */
  permission: string
  formPage: PageAddress
  detailPage: PageAddress
  /** The form's mode in which a record in progress is edited. */
  progressMode: string
  feeCategory: number
  /** The kinds of rental order that it may belong to: 2 short-term, 3 long-term. */
  orderTypeList: number[]
  stay: StayNames<'entranceDate' | 'exportDate' | 'arrivalTime' | 'leaveTime'>
  shop: {
    chooser: 'supplierMain' | 'supplierRepair'
    id: 'maintenanceShopId' | 'repairShopId'
    name: 'maintenanceShop' | 'repairShop'
    /** Which of these two fields the form requires. */
    checked: keyof WorkshopRecord
  }
  lines: LineKind
  amount: 'maintenanceAmount' | 'repairAmount'
  list(query: WorkshopQuery): Promise<ApiResponse<PagedResult<WorkshopRecord>>>
  detail(query: { id: Id }): Promise<ApiResponse<WorkshopRecord>>
  create(record: Partial<WorkshopRecord>): Promise<ApiResponse>
  update(record: Partial<WorkshopRecord>): Promise<ApiResponse>
  close(query: { id: Id }): Promise<ApiResponse>
}

export const maintenance: WorkshopKind = {
  word: '保养',
  permission: 'zeltapp:car-maintenance',
  formPage: '/pages/asset/car-maintenance/form/index',
  detailPage: '/pages/asset/car-maintenance/detail/index',
  progressMode: 'progress',
  feeCategory: 1,
  orderTypeList: [3],
  stay: { entered: 'entranceDate', left: 'exportDate' },
  shop: {
    chooser: 'supplierMain',
    id: 'maintenanceShopId',
    name: 'maintenanceShop',
    checked: 'maintenanceShopId',
  },
  lines: maintenanceLines,
  amount: 'maintenanceAmount',
  list: carMaintenanceGetList,
  detail: carMaintenanceDetail,
  create: carMaintenanceSave,
  update: carMaintenanceEdit,
  close: carMaintenanceClose,
}

export const repair: WorkshopKind = {
  word: '维修',
  permission: 'zeltapp:car-repair',
  formPage: '/pages/asset/car-repair/form/index',
  detailPage: '/pages/asset/car-repair/detail/index',
  progressMode: 'start',
  feeCategory: 2,
  orderTypeList: [2, 3],
  stay: { entered: 'arrivalTime', left: 'leaveTime' },
  shop: { chooser: 'supplierRepair', id: 'repairShopId', name: 'repairShop', checked: 'repairShop' },
  lines: repairLines,
  amount: 'repairAmount',
  list: repairPageList,
  detail: repairDetail,
  create: repairCreate,
  update: repairUpdate,
  close: repairClose,
}
