/*
 * Turns an order record into the rows and details that the app shows for short-term and long-term
 * orders. `shortOrderInfo` and `longOrderInfo` each spread what `common` builds and add the fields
 * that their own API names differently. Names of staff, cars, models and stores come through
 * `OrderFacts`, so the rows of one list can share a single set of lookups. Car uses keep their
 * order: the first tells the delivery, and the last tells the return once it has ended.
 */
import { orderStates } from '../../src/config/order-codes'
import type { LongOrderCarInfoDto, LongOrderInfo } from '../../src/api/long-order'
import type { MemberInfoDto, OrderInfo } from '../../src/api/order'
import type { ShortOrderCarInfoDto, ShortOrderInfo } from '../../src/api/short-order'
import { daysBetween, monthsBetween, startedHours } from '../core/clock'
import { nameIn } from '../data/dictionaries'
import {
  carSources,
  cardTypes,
  channels,
  memberLabels,
  memberTypes,
  orderSources,
  orderStatuses,
  taskStatuses,
  workStatuses,
  workTypes,
} from '../data/names'
import type { CarUse, Order } from '../data/orders'
import { charges, isDepositRefund, isOpen, linesOf, net } from '../fees/books'
import { isPendingChange } from '../work-orders/record'
import type { OrderFacts } from './facts'
import { tagsOf } from './labels'

/** Tells the staff member of one side, and how far they are with the work order that they were given. */
function task(order: Order, side: 'give' | 'return', facts: OrderFacts) {
  const staffId = side === 'give' ? order.giveStaffId : order.returnStaffId
  const given = side === 'give' ? order.giveStaffName : order.returnStaffName
  // Work type 1 goes with the giving side and 2 with the returning side; of several, the last in
  // the records counts. `filter` makes a new array, so `pop` takes nothing out of the shared
  // facts.
  const work = facts
    .workOrders(order)
    .filter((item) => item.workType === (side === 'give' ? 1 : 2))
    .pop()
  // Work status 2 becomes task status 1, 6 becomes 3, and any other above 1 becomes 2; up to 1, or
  // without a work order, there is no task status. So work status 4 gives 2 with `inProgress` 1,
  // while 5 would give 2 with `inProgress` 0.
  const status = work && work.status > 1 ? (work.status === 2 ? 1 : work.status === 6 ? 3 : 2) : undefined
  return {
    staffId,
    staffName: facts.staff(staffId)?.realname ?? given,
    status,
    statusName: status && taskStatuses[status],
    inProgress: work && work.status >= 2 && work.status <= 4 ? 1 : 0,
  }
}

/**
 * Builds the part that both kinds of order share. The flags worked out here go out as 1 or 0,
 * apart from `canBackDeposit`, which is a boolean. As an example of the staff flags, a returned
 * order (300) has `assignReturnCarStaffFlag` 1 if its source is 1 and 0 otherwise, while a
 * cancelled one (-100) has 0 whatever its source.
 */
function common(order: Order, facts: OrderFacts): OrderInfo {
  const { siteId, returnSiteId, orderStatus } = order
  const store = facts.store(siteId)
  const model = facts.model(order.originalModelId)
  const give = task(order, 'give', facts)
  const taker = task(order, 'return', facts)
  // Undefined before the first hand-over, which leaves both use ids below empty. After a change of
  // cars it is the use of the newest car.
  const use = order.carUses[order.carUses.length - 1]
  // Who handed over the car of an own order can be corrected afterwards, on its edit page.
  const correctable = order.orderSource === 1 && orderStatus >= orderStates.inUse
  // Both `canBackDeposit` and `depositFeeIdList` come from this list, so the flag is true exactly
  // when there are ids to refund.
  const refunds = facts.fees(order).filter((fee) => isDepositRefund(fee) && isOpen(fee))
  // A store that isn't found counts as one without dispatch, and that also keeps
  // `changeCarOrderFlag` at 0.
  const dispatches = store?.rules.dispatch ? 1 : 0
  return {
    id: order.id,
    orderSource: order.orderSource,
    orderSourceName: orderSources[order.orderSource]!,
    orderAcquisitionType: order.orderAcquisitionType,
    orderAcquisitionTypeName: nameIn('short_order_acquisition_type', order.orderAcquisitionType),
    carId: order.carId,
    carSource: order.carSource,
    carSourceName: carSources[order.carSource ?? 0],
    originalModelId: order.originalModelId,
    originalModelName: model?.modelName,
    originalSiteModelName: model?.modelName,
    useOrderCarId: use?.id,
    oldOrderCarId: use?.id,
    siteId,
    siteName: store?.siteName ?? '',
    sendServiceFlag: order.sendServiceFlag,
    address: order.address,
    longitude: order.longitude,
    latitude: order.latitude,
    returnSiteId,
    returnSiteName: facts.store(returnSiteId)?.siteName ?? '',
    returnServiceFlag: order.returnServiceFlag,
    returnAddress: order.returnAddress,
    returnLongitude: order.returnLongitude,
    returnLatitude: order.returnLatitude,
    giveStaffId: give.staffId,
    giveStaffName: give.staffName,
    giveStaffStatus: give.status,
    giveStaffStatusName: give.statusName,
    returnStaffId: taker.staffId,
    returnStaffName: taker.staffName,
    returnStaffStatus: taker.status,
    returnStaffStatusName: taker.statusName,
    assignGiveCarStaffFlag:
      correctable || orderStatus === orderStates.awaitsCar || orderStatus === orderStates.awaitsDelivery
        ? 1
        : 0,
    assignReturnCarStaffFlag: correctable || (orderStatus > 0 && orderStatus <= orderStates.inUse) ? 1 : 0,
    inProgressGiveWorkOrderFlag: give.inProgress,
    inProgressReturnWorkOrderFlag: taker.inProgress,
    isCarHouseKeepOpen: dispatches,
    changeCarOrderFlag:
      dispatches && orderStatus === orderStates.inUse && !facts.workOrders(order).some(isPendingChange)
        ? 1
        : 0,
    workOrderList: facts.workOrders(order).map((work) => ({
      workOrderId: work.id,
      workOrderNo: work.workCode,
      workOrderTypeName: workTypes[work.workType]!,
      workOrderStatus: work.status,
      workOrderStatusName: workStatuses[work.status]!,
    })),
    memberType: order.memberType,
    memberTypeName: memberTypes[order.memberType]!,
    memberId: order.memberId,
    memberName: order.memberName,
    memberPhone: order.memberPhone,
    cardNumber: facts.member(order.memberId)?.cardNumber,
    clientId: order.clientId,
    clientName: facts.company.clients.find((client) => client.id === order.clientId)?.clientName,
    remark: order.remarks[0]?.remark,
    orderLabelList: tagsOf(order, facts),
    customLabelList: order.customLabelList,
    canBackDeposit: refunds.length > 0,
    depositFeeIdList: refunds.map((fee) => fee.id),
    reimbursementFlag: orderStatus > orderStates.awaitsCar ? 1 : 0,
    expenditureFlag: orderStatus > orderStates.awaitsCar ? 1 : 0,
    cancelTime: order.cancelTime,
    createTime: order.createTime,
    createUserName: order.createUserName,
  }
}

/**
 * An undefined or unknown id gives three undefined fields instead of an error. Callers choose
 * their own fallback: the car uses take empty texts, the orders take the model in
 * `originalModelId`.
 */
const carOf = (carId: number | undefined, facts: OrderFacts) => {
  const car = facts.car(carId)
  return { licenseNo: car?.licenseNo, modelId: car?.modelId, modelName: facts.model(car?.modelId)?.modelName }
}

/**
 * Short-term orders (kind 1) are measured in days, the others in months, of which the ready-made
 * text is taken.
 */
export const lease = ({ kind, startTime, endTime }: Pick<Order, 'kind' | 'startTime' | 'endTime'>) =>
  kind === 1 ? daysBetween(startTime, endTime) : monthsBetween(startTime, endTime).text

/** How long the customer has kept the car beyond the agreed end, if they pay for it. */
function overTime({ orderStatus, endTime, actualEndTime }: Order, { now }: OrderFacts) {
  // A recorded return counts first, whatever the status. Without one, an order in use is measured
  // up to `now`, so its overtime grows until the car is back. In any other status the agreed end
  // is set against itself, which leaves an empty span.
  const end = actualEndTime ?? (orderStatus === orderStates.inUse ? now : endTime)
  // The started hours decide whether there is overtime at all; the days are what gets shown.
  // Without overtime the field stays undefined.
  return startedHours(endTime, end) ? daysBetween(endTime, end) : undefined
}

/**
 * Spreads the whole use, so a field added to `CarUse` reaches the app by itself. `longUse` picks
 * and renames its fields one by one instead.
 */
function shortUse(use: CarUse, facts: OrderFacts): ShortOrderCarInfoDto {
  const { licenseNo = '', modelName = '' } = carOf(use.carId, facts)
  return {
    ...use,
    carLicenseNo: licenseNo,
    carModelName: modelName,
    giveStaffName: facts.staff(use.giveStaffId)?.realname,
    returnStaffName: facts.staff(use.returnStaffId)?.realname,
  }
}

export function shortOrderInfo(order: Order, facts: OrderFacts): ShortOrderInfo {
  // While no car is assigned, or the car isn't known, the model fields below fall back to the
  // order's `originalModelId`; the plate has no fallback and stays undefined.
  const car = carOf(order.carId, facts)
  const uses = order.carUses.map((use) => shortUse(use, facts))
  // Undefined before the first hand-over, as are `giveCarInfoDto` and `returnCarInfoDto` then.
  // After a change of cars the earlier uses have ended, but `returnCarInfoDto` stays empty until
  // the last one has, because the customer still has a car.
  const last = uses[uses.length - 1]
  const account = facts.company.channelAccounts.find((item) => item.id === order.accountId)
  return {
    ...common(order, facts),
    orderCode: order.orderCode,
    orderStatus: order.orderStatus,
    orderStatusName: orderStatuses[order.orderStatus]!,
    channelType: order.channelType,
    channelTypeName: channels.find((channel) => channel.channelType === order.channelType)?.name,
    channelOrderCode: order.channelOrderCode,
    channelCarLicenseNo: order.channelCarLicenseNo,
    channelModelName: order.channelModelName,
    channelSiteName: order.channelType ? facts.store(order.siteId)?.siteName : undefined,
    channelReturnSiteName: order.channelType ? facts.store(order.returnSiteId)?.siteName : undefined,
    channelOrderMaintenance: order.channelOrderMaintenance,
    accountId: order.accountId,
    accountSubject: account?.subject,
    carLicenseNo: car.licenseNo,
    carModelId: car.modelId ?? order.originalModelId,
    carModelName: car.modelName ?? facts.model(order.originalModelId)?.modelName,
    startTime: order.startTime,
    endTime: order.endTime,
    actualStartTime: order.actualStartTime,
    actualEndTime: order.actualEndTime,
    rentDays: lease(order),
    overTimeStr: overTime(order, facts),
    autoCancelOperate: order.autoCancelOperate,
    canAddOnlineFee: order.channelOrderMaintenance === 2 ? 1 : 0,
    shortOrderCarInfoDtos: uses,
    giveCarInfoDto: uses[0],
    returnCarInfoDto: last?.useEndTime ? last : undefined,
  }
}

/**
 * Gives the use under the long-term API's names. Each field is listed, so one that is added to
 * `CarUse` has to be added here too before the app gets it.
 */
const longUse = (use: CarUse, facts: OrderFacts): LongOrderCarInfoDto => {
  const { licenseNo = '', modelName = '' } = carOf(use.carId, facts)
  return {
    id: use.id,
    carId: use.carId,
    licenseNo,
    modelName,
    giveCarMileage: use.startCarMileage,
    giveFuelAmount: use.startCarOil,
    giveStaffId: use.giveStaffId,
    giveStaffName: facts.staff(use.giveStaffId)?.realname,
    giveCarTime: use.useStartTime,
    remark: use.useStartRemark,
    giveFileIds: use.giveFileIds,
    giveVideoFileIds: use.giveVideoFileIds,
    returnCarMileage: use.endCarMileage,
    returnFuelNum: use.endCarOil,
    returnStaffId: use.returnStaffId,
    returnStaffName: facts.staff(use.returnStaffId)?.realname,
    returnCarTime: use.useEndTime,
    useEndRemark: use.useEndRemark,
    returnFileIds: use.returnFileIds,
    returnVideoFileIds: use.returnVideoFileIds,
  }
}

export function longOrderInfo(order: Order, facts: OrderFacts): LongOrderInfo {
  const car = carOf(order.carId, facts)
  const uses = order.carUses.map((use) => longUse(use, facts))
  // `longUse` has renamed `useEndTime` to `returnCarTime`, so that is what tells below whether the
  // last car is back.
  const last = uses[uses.length - 1]
  // `totalAmount` isn't read from the order but worked out from the charges among its fees on each
  // call.
  return {
    ...common(order, facts),
    orderNo: order.orderCode,
    status: order.orderStatus,
    statusName: orderStatuses[order.orderStatus]!,
    licenseNo: car.licenseNo,
    modelId: car.modelId ?? order.originalModelId,
    modelName: car.modelName ?? facts.model(order.originalModelId)?.modelName,
    expectedUseCarTime: order.startTime,
    expectedReturnCarTime: order.endTime,
    realUseCarTime: order.actualStartTime,
    realReturnCarTime: order.actualEndTime,
    actualStartTime: order.actualStartTime,
    actualEndTime: order.actualEndTime,
    leaseNumberStr: lease(order),
    timeoutDuration: overTime(order, facts),
    isStages: order.isStages,
    totalAmount: net(linesOf(charges(facts.fees(order)))),
    contractList: order.papers,
    longOrderCarInfoDtos: uses,
    giveCarInfoDto: uses[0],
    returnCarInfoDto: last?.returnCarTime ? last : undefined,
  }
}

/** The lessee's papers, as an order's detail carries them. */
export function memberInfoDto(order: Order, { company }: OrderFacts): MemberInfoDto | undefined {
  const member = company.members.find((item) => item.id === order.memberId)
  // An order that names no member, or one that isn't in the records, has no papers to show; the
  // lessee's name and phone still reach the app through `common`, which reads them from the order.
  if (!member) return undefined
  // A label of 1 or below goes out as its number without a name; from 2 on, `memberLabels`
  // supplies the text.
  const { id, phone, memberStatus, memberLabel, cardType, cardNumber, cardAddress } = member
  return {
    id,
    phone,
    memberStatus,
    memberLabel,
    memberLabelName: memberLabel && memberLabel > 1 ? memberLabels[memberLabel] : undefined,
    cardType,
    cardTypeName: cardTypes[cardType],
    cardNumber,
    cardAddress,
    driverFrontFileId: member.driverFrontFileId,
    driverReverseFileId: member.driverReverseFileId,
    idCardFrontFileId: member.idCardFrontFileId,
    idCardReverseFileId: member.idCardReverseFileId,
    emergencyContactName: member.emergencyContactName,
    emergencyContactPhone: member.emergencyContactPhone,
  }
}
