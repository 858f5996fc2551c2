import { appConfig } from '@/config/settings'
import type { PageAddress } from '@/platform/pages'
import { useUserInfoStore } from '@/stores/modules/user'

export interface HomeTool {
  /** The picture of that name in static/images. */
  image: string
  name: string
  url: PageAddress
  permission: string
  /** 1 "运营管理", 2 "车辆运维". */
  group: 1 | 2
  /** A word on the picture, where several tools share one. */
  tagName?: string
}

const tool = (
  group: HomeTool['group'],
  name: string,
  image: string,
  url: PageAddress,
  permission: string,
  tagName?: string,
): HomeTool => ({ group, name, image, url, permission: `zeltapp:${permission}`, tagName })

/** The ways to everything that the orders tab does not lead to. The first four stand on the home page. */
export const homeToolMenu: HomeTool[] = [
  tool(1, '库存管理', 'home-kucun', '/pages/asset/stock/index', 'stock'),
  tool(1, '订单同步', 'home-dingdan', '/pages/order/order-sync/index', 'order-sync'),
  tool(2, '车辆违章', 'home-weizhang', '/pages/asset/car-violation/list', 'car-violation'),
  tool(1, '运营成本', 'home-yycb', '/pages/operate-cost/list', 'operate-cost'),
  tool(1, '工单管理', 'home-gongdan', '/pages/work/workOrder/list', 'work-order'),
  tool(1, '同步记录', 'home-tb', '/pages/order/order-sync-record/index', 'order-sync-record'),
  tool(
    1,
    '库存同步记录',
    'home-kctb',
    '/pages/order/inventory-occupy-record/index',
    'inventory-occupy-record',
  ),
  tool(1, '会员管理', 'home-huiyuan', '/pages/market/memberManage/list', 'member'),
  tool(1, '合同签署记录', 'home-hetong', '/pages/contract/electronicContract/list', 'contract'),
  tool(1, '司机排班', 'driver-schedule', '/pages/driver/driver-schedule/list', 'driver-schedule'),
  tool(1, '反写价格结果', 'home-fxjgcx', '/pages/sync-ota-price/list', 'sync-ota-price'),
  tool(1, '违章短信记录', 'home-sms', '/pages/asset/car-violation-sms/list', 'violation-sms'),
  tool(2, '车辆管理', 'home-guanli', '/pages/asset/car-manager/list', 'car-manage'),
  tool(2, '车载BOX使用', 'home-boxshiyong', '/pages/asset/car-boxuse/list', 'car-boxuse'),
  tool(2, '车辆保养', 'home-baoyang', '/pages/asset/car-maintenance/list', 'car-maintenance'),
  tool(2, '车辆维修', 'home-weixiu', '/pages/asset/car-repair/list', 'car-repair'),
  tool(2, '车辆保险', 'home-baoxian', '/pages/asset/car-insure/list', 'car-insure'),
  tool(2, '车辆年检', 'home-nianjian', '/pages/asset/car-inspect/list', 'car-inspect'),
  tool(2, '处置车辆', 'home-guanli', '/pages/asset/car-disposal/list', 'car-disposal', '处置'),
  tool(2, '归还车辆', 'home-guanli', '/pages/asset/car-return/list', 'car-return', '归还'),
]

/** Unlike `hasPermission`, the menu tests the rights under every value of the switch but 0. */
export const permittedTools = () =>
  homeToolMenu.filter(
    ({ permission }) => appConfig.asyncRoutes === 0 || useUserInfoStore().v_auth(permission),
  )
