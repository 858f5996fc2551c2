import type { OperateToDos, OrderToDos, WarnConfig } from '@/api/workbench'
import type { OrderKindName } from '@/config/order-labels'
import { showToast } from '@/platform/feedback'
import { openPage, type PageAddress, type QueryInput } from '@/platform/pages'
import { useUserInfoStore } from '@/stores/modules/user'
import { jumpToOrderList } from '@/utils/order-jumps'

export interface TodoCard {
  name: string
  /** Where the statistics tell its number. */
  value: string
  /** The class of a name that needs smaller letters. */
  name_fs?: 'fs22'
}

export interface OperateCard extends TodoCard {
  value: keyof OperateToDos
  /** The rights to open what is behind the card, and to see the card. */
  permission: string
  permissioncard: string
  url: PageAddress
  /** The company's switch for this alert. */
  rulePermission?: keyof WarnConfig
  /** What the page behind it is told before the store, and after it. */
  filter?: QueryInput
  query?: QueryInput
}

/** Named like the labels of the order lists, which they open. */
export const orderCards: (TodoCard & { value: keyof OrderToDos })[] = [
  { name: '待排车辆', value: 'waitPlatoon' },
  { name: '今日交车', value: 'giveToday' },
  { name: '今日还车', value: 'returnToday' },
  { name: '即将交车', value: 'giveSoon' },
  { name: '明日交车', value: 'giveTomorrow' },
  { name: '明日还车', value: 'returnTomorrow' },
  { name: '车辆冲突', value: 'carRepeat' },
  { name: '逾期未交', value: 'giveOverdue' },
  { name: '逾期未还', value: 'returnOverdue' },
  { name: '合同签署中(普通版)', value: 'ordinaryNum', name_fs: 'fs22' },
  { name: '合同签署中(付费版)', value: 'signingNum', name_fs: 'fs22' },
]

const right = (code: string) => `zelapp:1:operation:${code}`

/** An alert with a page of its own. */
const alert = (
  name: string,
  value: keyof OperateToDos,
  code: string,
  page: string,
  rulePermission?: keyof WarnConfig,
): OperateCard => ({
  name,
  value,
  permission: right(`${code}view`),
  permissioncard: right(code),
  url: `/pages/operate/${page}` as PageAddress,
  rulePermission,
})

/** Records of another module that wait for somebody. */
const records = (
  name: string,
  value: keyof OperateToDos,
  permission: string,
  url: PageAddress,
  filters: Pick<OperateCard, 'filter' | 'query'>,
): OperateCard => ({ name, value, permission, permissioncard: right(value), url, ...filters })

export const operateCards: OperateCard[] = [
  alert('车辆油电量异常', 'carOilError', 'caroil', 'caroilmileage', 'oilErrorStatus'),
  alert('车辆里程异常', 'carMileageError', 'mileage', 'carmileage', 'mileageErrorStatus'),
  records('待处理违章', 'violationNotDeal', 'zeltapp:car-violation', '/pages/asset/car-violation/list', {
    filter: { eventStatus: 0 },
  }),
  {
    ...alert('即将保养', 'maintenanceWait', 'maintenanceWait', 'upmaintenance', 'maintenanceBeforeStatus'),
    // The server spells this one with a leading i.
    permission: right('imaintenanceWaitview'),
  },
  alert('即将年检', 'inspectionWait', 'inspectionWait', 'upyearannually', 'inspectionBeforeStatus'),
  alert('交强险即将到期', 'insureCompulsory', 'insureCompulsory', 'jqinsure', 'insureCompulsoryStatus'),
  alert('商业险即将到期', 'insureBusiness', 'insureBusiness', 'businessinsure', 'insureBusinessStatus'),
  alert('GPS异常', 'vehicleError', 'abnormal', 'carabnormal', 'carVehicleErrorStatus'),
  alert('车辆异动', 'carAbnormalMovement', 'movement', 'carabnormalmove', 'carAbnormalMoveStatus'),
  alert('车辆多天未动', 'carUnmove', 'movedays', 'cardaysnomove', 'carUnmoveStatus'),
  alert('车辆待巡检', 'carView', 'inspected', 'carinspected', 'carViewStatus'),
  alert('驶出禁出围栏', 'electricFenceIn', 'electricFenceIn', 'outfence'),
  alert('驶入禁入围栏', 'electricFenceOut', 'electricFenceOut', 'comefence'),
  records('待维修车辆', 'repairWait', 'zeltapp:car-repair', '/pages/asset/car-repair/list', {
    filter: { status: '待维修' },
  }),
  records('支出单审批待处理', 'costWaitProcessing', 'zeltapp:operate-cost', '/pages/operate-cost/list', {
    query: { tag: 1 },
  }),
  records('支出单等待付款', 'costWaitPay', 'zeltapp:operate-cost', '/pages/operate-cost/list', {
    query: { tag: 2 },
  }),
]

/** The store that the cards count for; both are empty for all stores. */
export interface TodoSite {
  siteId: string | number
  siteName: string
}

/** As a query: nothing when all stores are meant. */
export const siteQuery = ({ siteId, siteName }: TodoSite): QueryInput => (siteId ? { siteId, siteName } : {})

function mayOpen(permission: string) {
  const allowed = useUserInfoStore().v_auth(permission)
  if (!allowed) void showToast('暂无查看权限')
  return allowed
}

/** The orders tab, on what the card counts. */
export function openOrders({ name, value }: TodoCard, kind: OrderKindName, site: TodoSite) {
  if (!mayOpen(`zeltapp:order:${kind}`)) return
  const filter = value === 'waitPlatoon' ? { orderStatus: 10, orderLabels: [] } : { orderLabels: [name] }
  void jumpToOrderList({ ...filter, ...site }, kind)
}

export function openOperate({ permission, url, filter, query }: OperateCard, site: TodoSite) {
  if (mayOpen(permission)) void openPage(url, { ...filter, ...siteQuery(site), ...query })
}
