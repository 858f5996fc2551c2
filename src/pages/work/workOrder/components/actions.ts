/*
 * Builds the rows of the action bar for work orders: a label, a permission, a test for showing the
 * row and the handler behind it. Whether a row shows is left to possibleActions, while the
 * handlers open a page with the facts it needs or pass the work order to the shared dialogs. Data
 * for pages travels as JSON text in the address parameters, so a page works on a copy and not on
 * the card's own object.
 */
import { orderKindOf, workOrderV5AcceptWork, workOrderV5GoHandle, type WorkOrder } from '@/api/work-order'
import { atContracts } from '@/components/order/open-work-order'
import { workTypes } from '@/config/work-order-codes'
import { showModal } from '@/platform/feedback'
import { openPage, type PageAddress } from '@/platform/pages'
import { pick } from '@/utils'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'
import { possibleActions, type DispatchContext } from './action-rules'
import { openDetail } from './open-detail'
import type WorkOrderDialogs from './work-order-dialogs.vue'

/** Here the action bar leaves the card on which an action was started. */
export const operatedWorkOrderKey = 'workOrder_operate_record'

type Action = (work: WorkOrder) => unknown

const form = '/pages/work/workOrder/form'

/**
 * The receiving page gets the whole work order under `record`; `type` tells the two uses of the
 * storage form apart and is undefined for the other pages.
 */
const opensStep =
  (address: PageAddress, type?: 'add' | 'edit'): Action =>
  (work) =>
    openPage(address, { record: JSON.stringify(work), type })

/** A completion form starts with the responsible person, under its own word for them, and with what they set out with. */
const opensCompletion =
  (page: 'give-car' | 'return-car' | 'change-car', role: string, known: (keyof WorkOrder)[] = []): Action =>
  (work) =>
    openPage(`${form}/${orderKindOf(work) === 'short-order' ? 'shortOrder' : 'longOrder'}/${page}`, {
      id: work.refId,
      workId: work.id,
      otherParam: JSON.stringify({
        [`${role}StaffId`]: work.workOperatorId,
        [`${role}StaffName`]: work.workOperatorName,
        ...pick(work, known),
      }),
    })

/**
 * A readonly tuple keeps the literal names for the type check; it is spread at each use because
 * `known` expects a mutable array.
 */
const readings = ['outCarMileage', 'outCarOil'] as const
/**
 * The role becomes the prefix of the field names: 'give' yields giveStaffId and giveStaffName.
 */
const finishDelivery = opensCompletion('give-car', 'give', [...readings])
const finishCollection = opensCompletion('return-car', 'return')
/**
 * A change also hands over the car and the expected end, since these are already known from the
 * work order.
 */
const finishChange = opensCompletion('change-car', 'replace', [
  ...readings,
  'carSource',
  'carId',
  'carLicenseNo',
  'carModelId',
  'carModelName',
  'expectEndTime',
])

/**
 * Serves both the first choice of a car and a later one; the two rows differ only in label,
 * permission and rule.
 */
function pickCar(work: WorkOrder) {
  const order = work.orderInfo
  // The order's car goes in twice, as carId and as platoonCarId, while id is the work order's
  // refId.
  const facts = JSON.stringify({
    id: work.refId,
    platoonCarId: order.carId,
    modelId: order.carModelId,
    modelName: order.carModelName,
    ...pick(order, ['carId', 'siteId', 'siteName', 'startTime', 'endTime', 'rentDays']),
    ...pick(order, ['carSource', 'carSourceName', 'orderSourceName', 'orderAcquisitionTypeName']),
  })
  // The selector receives the same text under two names, so a fact added above reaches both.
  return openPage('/pages/asset/stock/car-stock/selector', {
    mode: 'platoon',
    type: orderKindOf(work),
    data_json: facts,
    orderInfo_json: facts,
  })
}

const addFees: Action = (work) =>
  openPage(`/pages/order/${orderKindOf(work)}/add-fees`, { id: work.refId, workOrderId: work.id })

const addRemark: Action = (work) =>
  openPage(`/pages/order/${orderKindOf(work)}/add-remark`, { id: work.orderInfo.id })

/**
 * Both cost forms get identical parameters: the work order and its reference from `work`, the
 * member's name and phone from the order.
 */
const opensCosts =
  (page: 'apply-form' | 'pay-form'): Action =>
  (work) =>
    openPage(`/pages/operate-cost/${page}/index`, {
      costParams: JSON.stringify({
        ...pick(work, ['id', 'workCode', 'workType', 'workTypeName', 'siteId', 'siteName']),
        ...pick(work, ['refType', 'refId', 'refCode']),
        ...pick(work.orderInfo, ['memberName', 'memberPhone']),
      }),
    })

type Dialogs = InstanceType<typeof WorkOrderDialogs>

/**
 * Checks the car before anything else, then takes one of two ways: a return is confirmed in a
 * dialog and sent at once, the other types go on to a form.
 */
function start(work: WorkOrder, dialogs: Dialogs) {
  const { id, workType, orderInfo: order } = work
  // This looks at the order's car, whereas the rule for showing the action looks at the work
  // order's carId. A change for a channel's order can thus show the action and still stop here.
  if (order.orderSource === 2 && !order.carId) {
    // With channelOrderMaintenance 1 the user is told to match the channel's car with one of the
    // platform first; with any other value, such as 2, to assign a car to the order.
    const content =
      order.channelOrderMaintenance === 1
        ? '当前车辆为渠道车辆，请先同平台车辆匹配后再处理工单'
        : '当前订单未排车辆，请先给订单排车，再处理工单'
    return showModal({ title: '提示', content, showCancel: false })
  }
  if (workType === workTypes.return)
    return dialogs.askAndSend(work, '是否处理该还车工单？', () => workOrderV5GoHandle({ id, workType }))
  // A return has left above, so whatever is not a delivery opens the form for a change.
  return opensStep(`${form}/${workType === workTypes.give ? 'handleGiveCar' : 'handleChangeCar'}`)(work)
}

/**
 * `when` is typed by the keys that possibleActions returns, so renaming a rule there without its
 * rows here fails the type check.
 */
type Row = [
  label: string,
  right: string,
  when: keyof ReturnType<typeof possibleActions> | 'always',
  action: Action,
]

/** What staff may do with a work order, the likeliest first. */
export function workOrderActionTable(
  context: DispatchContext,
  dialogs: () => Dialogs,
): OperateItem<WorkOrder>[] {
  // `dialogs` is called when an action runs and not while the table is built, so the table can
  // exist before the dialogs do.
  const accept: Action = (work) =>
    dialogs().askAndSend(work, '是否接受该工单？', () => workOrderV5AcceptWork({ id: work.id }))
  // Several rows may share a rule: accepting and refusing both follow 'answer', and both cost
  // forms follow 'addCosts'. Their permissions still differ, so a user can have one without the
  // other.
  const rows: Row[] = [
    ['指派负责人', 'assign', 'assign', opensStep(`${form}/assignPage`)],
    ['接受', 'get', 'answer', accept],
    ['拒绝', 'refuse', 'answer', (work) => dialogs().refuse(work)],
    ['去处理', 'handle', 'start', (work) => start(work, dialogs())],
    ['完成交车', 'giveCar', 'finishDelivery', finishDelivery],
    ['完成取车', 'returnCar', 'finishCollection', finishCollection],
    ['完成换车', 'changeCar', 'finishChange', finishChange],
    ['排车', 'platoonCar', 'pickCar', pickCar],
    ['改排', 'platoonCarChange', 'pickOtherCar', pickCar],
    ['车辆入库', 'backWarehousing', 'store', opensStep(`${form}/carWarehousing`, 'add')],
    ['修改入库信息', 'editBackWarehousing', 'correctStorage', opensStep(`${form}/carWarehousing`, 'edit')],
    ['关闭工单', 'closeWork', 'close', (work) => dialogs().close(work)],
    ['添加用户缴费', 'addFees', 'addFees', addFees],
    ['添加备注', 'addremark', 'always', addRemark],
    ['添加报销单', 'addReimbursement', 'addCosts', opensCosts('apply-form')],
    ['添加付款单', 'addPay', 'addCosts', opensCosts('pay-form')],
    ['申请改派', 'applyReassignment', 'askReassignment', opensStep(`${form}/applyReassignmentPage`)],
    ['审核改派', 'reviewReassignment', 'reviewReassignment', opensStep(`${form}/reviewReassignment`)],
    ['生成电子合同', 'signOrder.handContract', 'contracts', (work) => dialogs().generateContract(work)],
    ['合同记录', 'signOrder', 'contracts', (work) => openDetail(work, atContracts)],
  ]
  // The second entry is the tail of the permission: 'get' becomes zeltapp:workOrder.get.
  return rows.map(([label, right, when, method]) => ({
    label,
    permission: `zeltapp:workOrder.${right}`,
    // The rules are worked out anew for each row and work order, so a changed status counts at the
    // next call. The context stays the one given when the table was built.
    show: (work) => when === 'always' || possibleActions(work, context)[when],
    method,
  }))
}
