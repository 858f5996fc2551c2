/*
 * Answers each server module's request for its option lists, which `items` makes from tables of
 * codes and names. The lists used by several modules are built once, when the module loads; the
 * others are built inside their function on each request. `satisfies` ties the paths to
 * `enumApiTable`, so a path that is in the table but not here fails to compile. For the car stock
 * grid the channel values are shifted by 100, so source 3 becomes "103" and cannot collide with
 * the grid's own tags.
 */
import type { DictItem } from '../../src/api/dictionaries'
import type { EnumKey, enumApiTable } from '../../src/utils/dictionaries'
import { orderSyncStatuses } from '../data/channel-syncs'
import { items } from '../data/dictionaries'
import * as names from '../data/names'
import { violationNames } from '../data/violations'

/**
 * Keyed by `sourceId`, so channels that share one collapse into a single option that bears the
 * last one's name. The stock grid maps over the channels directly instead and keeps an entry for
 * each.
 */
const platforms = items(Object.fromEntries(names.channels.map(({ sourceId, name }) => [sourceId, name])))
/**
 * JavaScript walks integer-like keys in ascending order however they are written, so this object
 * yields 0 before 1. A list that needs "yes" first has to be turned round, as `useInstallmentList`
 * does. It reverses a copy, because `reverse` works in place and would change this shared list for
 * later requests. The same rule is why the sync record tabs, in the order 1, 0, 3, are mapped from
 * an array of codes.
 */
const yesNo = items({ 1: '是', 0: '否' })

/**
 * Short orders get this very object, while long orders spread it into a new one and add their
 * payment lists, which therefore never reach the short orders' answer.
 */
const orderEnums = {
  orderStatusEnum: items(names.orderStatuses),
  orderSourceEnum: items(names.orderSources),
  carSourceEnum: items(names.carSources),
  memberTypeEnum: items(names.memberTypes),
  cardTypeEnum: items(names.cardTypes),
  payStatusEnum: items(names.billStatuses),
  feeStatusEnum: items(names.feeStatuses),
  feeCreateNodeEnum: items(names.feeNodes),
}

/**
 * The shape of each answer: the name of a list leads to its options. Where an answer spreads a
 * group of lists and then names one again, the later entry wins. The cost lists depend on this:
 * `collectType` must stay after the spread, or the full list would replace the one shortened by
 * `slice(1)`. That cut goes by position, so it drops staff only as long as their code comes first.
 */
type Lists = Record<string, DictItem[]>

/** The option lists of each server module; none of these calls sends anything. */
export default {
  '/V5/sOrder/getEnums': () => orderEnums,
  '/V5/czsOrderInfo/getEnums': () => ({
    ...orderEnums,
    paymentScheme: items({ 1: '一次性付款', 2: '分期付款' }),
    paymentMethod: items({ 1: '全款', 2: '月付', 3: '季付', 4: '半年付', 5: '年付' }),
  }),
  '/V5/workOrderV5/getEnums': () => ({
    workLabel: items(names.workLabels),
    orderType: items(names.orderKinds),
    orderSourceEnum: items(names.orderSources),
    orderStatus: items(names.orderStatuses),
  }),
  '/V5/channelAccount/getEnums': () => ({
    thirdpartySourceEnum: platforms,
    statusEnum: items(names.channelAccountStatuses),
  }),
  '/V5/channelSyncPrice/getEnums': () => ({ thirdpartySourceEnum: platforms }),
  '/V5/channelSyncRecord/getEnums': () => ({
    // The tabs stand in this order.
    statusEnum: ['1', '0', '3'].map((value) => ({
      ...{ value, name: orderSyncStatuses[Number(value)]!, isEnabled: 1, desc: '' },
    })),
    thirdpartySourceEnum: platforms,
    typeEnum: items({ 1: '自动同步', 2: '手动同步' }),
  }),
  '/V5/channelSyncStore/getEnums': () => ({
    CarUseTypeEnum: items(names.carUses),
    syncStatusEnum: items({ 0: '失败', 1: '成功', 2: '同步中' }),
    statusEnum: items({ 0: '释放库存', 1: '占用库存' }),
    orderSourceEnum: items(names.orderSources),
    thirdpartySourceEnum: platforms,
  }),
  // The grid's own tags have the numbers up to 10.
  '/V5/carStock/getEnums': () => ({
    channelTypeEnum: names.channels.map(({ sourceId, name }) => ({
      ...{ value: String(100 + sourceId), name, isEnabled: 1, desc: '' },
    })),
  }),
  '/V5/carInfo/toList': () => ({
    operateStatusList: items(names.operateStatuses),
    sourceEnumList: items(names.carOrigins),
    disposalSourceEnumList: items(names.carOrigins),
    tagStatusEnums: items({ 1: '订单占用', 5: '车辆冲突', 7: '临时占用', 0: '无占用' }),
    etcWorkStatusList: items(names.etcStatuses),
    tboxEquipmentStatusList: items(names.boxStatuses),
    useInstallmentList: [...yesNo].reverse(),
    licenseNoColorList: items(names.plateColours),
    businessTypeList: items(names.carUses),
    eventList: items(names.mileageEvents),
  }),
  '/V5/carTboxVehicle/getEnums': () => ({
    vehicleFirmEnums: items(names.boxFirms),
    vehicleStatusEnums: items({ 0: '未安装', 1: '在线', 2: '离线', 3: '未激活', 9: '已停用' }),
  }),
  '/V5/carMaintenance/getEnums': () => ({ statusEnum: items(names.serviceStatuses) }),
  '/V5/inspection/getEnums': () => ({ statusEnum: items(names.serviceStatuses) }),
  '/V5/carInsurance/pageData': () => ({
    insureKindList: items({ 0: '交强险', 1: '商业险' }),
    insureStatusList: items({ 0: '待生效', 1: '已生效', 2: '已失效', 3: '已退保' }),
  }),
  '/V5/violation/getEnums': () => ({
    ViolationEventStatusEnum: items(violationNames.statuses),
    urgePayStatus: items(violationNames.reminders),
    violationHandleEnum: items(violationNames.handlers),
    violationFeeStateEnum: items(violationNames.feeStates),
    violationPartyEnum: items(violationNames.parties),
    violationLabelEnum: items({ 1: '需现场处理', 2: '已联系客户', 3: '客户有异议' }),
    inExpWayList: items(names.paymentWays),
    payStatusEnum: items(names.billStatuses),
  }),
  '/V5/czcCustMember/getEnums': () => ({
    sexMap: items(names.sexes),
    cardTypeMap: items(names.cardTypes),
    MemberLabelInfoEnum: items(names.memberLabels),
    blackTypeMap: items({ 1: '拖欠租金', 2: '逾期不还', 3: '车辆抵押', 4: '违章不处理', 5: '恶意损坏' }),
    IdentStatusEnum: items(names.authenticationStatuses),
  }),
  '/V5/clientInfo/getEnums': () => ({ InvoiceTypeEnum: items(names.invoiceTypes) }),
  '/V5/cost/enumData': () => ({
    ...Object.fromEntries(Object.entries(names.costNames).map(([list, codes]) => [list, items(codes)])),
    // Only the payment form asks, and staff (1) are paid by a reimbursement.
    collectType: items(names.costNames.collectType).slice(1),
  }),
  '/V5/zeltContract/enumList': () => ({
    orderType: items(names.orderKinds),
    contractType: items({ 1: '租车合同' }),
    freeContractType: items({ 1: '租车合同', 2: '续租合同' }),
    leaseType: items({ 1: '企业', 2: '个人' }),
    createWay: items({ 1: '自动创建', 2: '手动创建' }),
  }),
} satisfies Record<(typeof enumApiTable)[EnumKey], () => Lists>
