/*
 * Makes the operations that both order menus share, for one kind and one card. The kind supplies
 * the differences: its name goes into page addresses, its fields say where the order's code lies,
 * and its calls reach the server. Methods mostly open a page with a query built from the order, or
 * ask, send, report and let the list read again. The result comes in separate runs because the
 * menus arrange them differently: 合同记录 follows the editing run for long orders but comes much
 * later for short ones.
 */
import { carControlInterceptRefControl, carControlReCarKey } from '@/api/car-control'
import { showModal, showToast, type ToastOptions } from '@/platform/feedback'
import { openPage, type PageAddress } from '@/platform/pages'
import { useUserInfoStore } from '@/stores/modules/user'
import { hasPermission, tellServerFault } from '@/utils/http'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'
import type { OrderKind, OrderRecord } from '@/api/order-kinds'
import { chooseLabels } from './choose-labels'
import type { OperatedCard } from './operated-card'
import { all, everyStatus, opens, rightOf, statusIn } from './tools'

type Operation = OperateItem<OrderRecord>

/**
 * A missing label list counts as having no labels, so wears gives false and lacks gives true. Such
 * an order can still be praised, but has nothing to verify.
 */
const wears = (label: string) => (order: OrderRecord) => !!order.orderLabelList?.includes(label)
const lacks = (label: string) => (order: OrderRecord) => !wears(label)(order)

/** What staff may do with either kind of order, in the runs in which both menus have it. */
export function sharedOperations(kind: OrderKind, card: OperatedCard) {
  const { name, refType, fields, calls } = kind
  const right = rightOf(kind)
  const isIn = statusIn(kind)

  /** How records of other kinds name the order. */
  const reference = (order: OrderRecord) => ({ refType, refId: order.id, refCode: order[fields.code] })

  // The order's id travels twice, as id and as orderId. A short order opened at its fees sends
  // bizType 1, a long one 2.
  const detail = (tab: string) => (order: OrderRecord) => ({
    id: order.id,
    tab,
    orderId: order.id,
    bizType: refType,
  })

  /** A record of the car's service, for what happened while the customer had it. */
  const service = (address: PageAddress) =>
    opens(address, (order) => ({
      origin: name,
      carId: order.carId,
      orderId: order.id,
      orderNo: order[fields.code],
    }))

  /** A form for what the order has cost the company. */
  const costs = (form: 'apply-form' | 'pay-form') =>
    opens(`/pages/operate-cost/${form}/index`, (order) => ({
      orderParams: JSON.stringify({
        refCostType: 2,
        businessType: refType,
        businessId: order.id,
        businessCode: order[fields.code],
        feeOrgId: order.siteId,
        feeOrgName: order.siteName,
        memberName: order.memberName,
        memberPhone: order.memberPhone,
      }),
    }))

  // The common course of the operations that need just a yes. A refusal ends it without a trace,
  // and if send rejects, neither the toast nor the reload happens.
  const askAndSend =
    (title: string, send: (order: OrderRecord) => Promise<unknown>, toast: ToastOptions) =>
    async (order: OrderRecord) => {
      if (!(await card.whileOpen(showModal({ title })))) return
      await send(order)
      void showToast(toast)
      card.ok()
    }

  // One call serves both directions: 0 gives the praise and 1 takes it back.
  const praise = (isCancel: 0 | 1) => (order: OrderRecord) =>
    calls.orderPositiveReviews({ idList: [order.id], isCancel })

  const editing: Operation[] = [
    {
      label: '修改订单',
      permission: right('edit'),
      show: isIn('awaitsCar', 'awaitsDelivery', 'inUse', 'returned', 'finished'),
      method: opens(`/pages/order/${name}/form/edit`),
    },
    {
      label: name === 'short-order' ? '结算\\修改费用' : '确认\\修改费用',
      permission: right('confirmfee'),
      show: isIn(...everyStatus),
      method: opens(`/pages/order/${name}/detail/index`, detail('expense')),
    },
    { label: '自定义标签', permission: right('customlabel'), method: chooseLabels(kind, card) },
    {
      label: '添加用户缴费',
      permission: right('addfee'),
      show: isIn(...everyStatus),
      method: opens(`/pages/order/${name}/add-fees`),
    },
    {
      label: '添加备注',
      // The right is tested here and not as permission, because either condition is enough. As
      // permission it would hide the remark from staff without the right even where work orders
      // are open.
      show: (order) => order.isCarHouseKeepOpen === 1 || hasPermission(right('addremark')),
      method: opens(`/pages/order/${name}/add-remark`),
    },
  ]

  const contracts: Operation = {
    label: '合同记录',
    permission: right('contract'),
    show: isIn(...everyStatus),
    method: opens(`/pages/order/${name}/detail/index`, (order) => ({
      ...detail('contract')(order),
      orderNo: order.orderNo,
    })),
  }

  const refund: Operation = {
    label: '押金退款',
    permission: right('depositrefuse'),
    // The server's flag alone decides, not the order's state.
    show: (order) => order.canBackDeposit,
    method: opens(`/pages/order/${name}/detail/confirmExpenses`, ({ depositFeeIdList }) => ({
      idList: JSON.stringify(depositFeeIdList),
      pagefrom: 'orderList',
    })),
  }

  const papers: Operation[] = [
    {
      label: '添加报销单',
      permission: right('addreimbursement'),
      // Yields the staff id itself as the answer, so an empty one hides the entry. The id is read
      // when the menu is evaluated, not when it is built.
      show: (order) => order.reimbursementFlag === 1 && card.employeeId(),
      method: costs('apply-form'),
    },
    {
      label: '添加付款单',
      permission: right('addpayment'),
      show: (order) => order.expenditureFlag === 1 && card.employeeId(),
      method: costs('pay-form'),
    },
    {
      label: '查看关联工单',
      permission: right('viewworkorder'),
      // An empty list has length 0 and hides the entry just as a missing list does.
      show: (order) => order.workOrderList?.length,
      // The record is too much for a query, so it goes through the page's event channel. That
      // exists only once the page has opened, hence the wait before emit.
      async method(record) {
        const channel = await openPage('/pages/order/components/workOrders')
        channel.emit('acceptDataFromOpenedPage', { record })
      },
    },
  ]

  // 订单好评 and 取消好评 share one right and the same states. The label 已好评 decides between them, so an
  // order never shows both.
  const closing: Operation[] = [
    {
      label: '作废订单',
      permission: right('invalidorder'),
      show: isIn(...everyStatus),
      // Invalidation is left to the dialog; nothing is sent from here.
      method: async (order) => (await card.dialogs()).invalidOrder(order),
    },
    {
      label: '新增换车单',
      permission: right('addchangecarworkorder'),
      show: all(isIn('inUse'), (order) => order.isCarHouseKeepOpen === 1 && order.changeCarOrderFlag === 1),
      method: opens('/pages/work/workOrder/form/createChangeCarWorkOrder', (order) => ({
        ...reference(order),
        carId: order.carId,
        type: 'order',
      })),
    },
    {
      label: '核实订单',
      permission: right('verifyOrder'),
      show: all(wears('待审核'), () =>
        useUserInfoStore().enterpriseDetail.config?.orderLabelEnabledList?.includes(2),
      ),
      method: askAndSend('确认核实订单?', ({ id }) => calls.orderAuditing({ id }).catch(tellServerFault), {
        title: '核实成功',
      }),
    },
    {
      label: '订单好评',
      permission: right('comment'),
      show: all(isIn('returned', 'finished'), lacks('已好评')),
      method: askAndSend(name === 'short-order' ? '确认好评?' : '确定好评?', praise(0), {
        title: '好评成功',
        icon: 'success',
      }),
    },
    {
      label: '取消好评',
      permission: right('comment'),
      show: all(isIn('returned', 'finished'), wears('已好评')),
      method: askAndSend('确认取消好评?', praise(1), { title: '取消好评成功', icon: 'success' }),
    },
    {
      label: '拦截虚拟车钥匙',
      permission: right('interceptRefControl'),
      show: wears('虚拟车钥匙'),
      method: askAndSend('确认拦截虚拟车钥匙?', (order) => carControlInterceptRefControl(reference(order)), {
        title: '拦截虚拟车钥匙成功',
      }),
    },
    {
      label: '重新下发车钥匙',
      permission: right('reCarKey'),
      show: wears('虚拟车钥匙'),
      method: askAndSend('确认重新下发车钥匙?', (order) => carControlReCarKey(reference(order)), {
        title: '重新下发车钥匙成功',
      }),
    },
    {
      label: '生成电子合同',
      permission: right('handContract'),
      // The entry has no test on the order, so the right alone decides.
      method: async (order) => (await card.dialogs()).generateContract(order),
    },
  ]

  // service is handed out as well, since each menu has its own entries for violations and repairs
  // but the query is the same.
  return { editing, contracts, refund, papers, closing, service }
}
