/*
 * Builds the signing records of an order's contracts, both the electronic ones and those on paper.
 * The two kinds share one record type and the order's own fields from ofOrder, but get their state
 * differently. An electronic contract carries the times at which each side signed or voided it,
 * while a paper one is judged by whether a file is attached. Statuses and names are derived on
 * each call, so changing a time or a file is enough to change the record.
 */
import type { ContractSignRecord } from '../../src/api/contract'
import { codeDate } from '../core/clock'
import { findRecord } from '../core/records'
import type { Company } from '../data/company'
import { contractStatuses, type Contract, type Signatures } from '../data/contracts'
import { orderKinds } from '../data/names'
import type { Order } from '../data/orders'

export const tenantName = '澜帆汽车租赁有限公司'

/**
 * Joins the creation date and the id; the id at the end keeps numbers of the same day apart.
 */
export const contractNoOf = ({ id, createTime }: Contract) => `EC${codeDate(createTime)}${id}`

/** What a paid contract of the order costs. */
export const chargeOf = ({ memberType }: Order, { contractAccount }: Company) =>
  memberType === 1 ? contractAccount.companyCharge : contractAccount.personCharge

const ofOrder = (order: Order, data: Company) => ({
  orderId: order.id,
  orderCode: order.orderCode,
  orderType: order.kind,
  orderTypeName: orderKinds[order.kind],
  orderStatus: order.orderStatus,
  siteName: findRecord(data.stores, order.siteId)?.siteName,
})

/**
 * Only the presence of a time counts. The same pair of code and name serves for signing and for
 * voiding, and "as const" keeps it a tuple, so the caller can take it apart with exact types.
 */
const sideOf = (time?: string) => (time ? ([2, '已签署'] as const) : ([1, '未签署'] as const))

/** When the second side signed. */
const completedAt = ({ lessee, lessor }: Signatures) =>
  lessee && lessor && (lessee > lessor ? lessee : lessor)

/**
 * Groups of fields appear only when they mean something: the signing states once signing has
 * started, the voiding states at status 7. Spreading undefined or false adds nothing, so the keys
 * are then absent rather than empty.
 */
export function contractSignRecord(contract: Contract, order: Order, data: Company): ContractSignRecord {
  const { id, contractStatus, contractType, payType, createWay, startTime, signed, voided } = contract
  const [lesseeSignStatus, lesseeSignStatusName] = sideOf(signed.lessee)
  const [hireSignStatus, hireSignStatusName] = sideOf(signed.lessor)
  const [lesseeInvalidedStatus, lesseeInvalidedStatusName] = sideOf(voided.lessee)
  const [hireInvalidedStatus, hireInvalidedStatusName] = sideOf(voided.lessor)
  const contractTypeName = contractType === 1 ? '租车合同' : '续租合同'
  // An order with a client is a company lease (leaseType 1), one without is a personal lease (2).
  // The client fields stay undefined in the second case.
  const client = findRecord(data.clients, order.clientId)
  // payType drives several fields: when it is 0 or missing, signWay is 2, no charge is shown and a
  // long-term order gets attribute 3. The name written in the contract goes before the order's
  // member name. completeTime stays empty until both sides have signed.
  return {
    ...ofOrder(order, data),
    id,
    contractNo: contractNoOf(contract),
    contractStatus,
    contractStatusName: contractStatuses[contractStatus],
    contractType,
    contractTypeName,
    templateName: `${orderKinds[order.kind]}${contractTypeName}`,
    payType,
    contractAttribute: order.kind === 2 ? payType || 3 : undefined,
    leaseType: client ? 1 : 2,
    lesseeId: client?.id,
    lesseeName: contract.content?.memberName ?? order.memberName,
    lesseeCompanyName: client?.clientName,
    tenantName,
    ...(startTime && { lesseeSignStatus, lesseeSignStatusName, hireSignStatus, hireSignStatusName }),
    ...(contractStatus === 7 && {
      lesseeInvalidedStatus,
      lesseeInvalidedStatusName,
      hireInvalidedStatus,
      hireInvalidedStatusName,
    }),
    signWay: payType ? 1 : 2,
    msgNum: contract.msgNum,
    startPersonName: findRecord(data.staff, contract.startPersonId)?.realname,
    startTime,
    startNode: startTime && '手动发起',
    createWay,
    createWayName: createWay === '1' ? '自动创建' : '手动创建',
    createNode: createWay === '1' ? '排车' : undefined,
    createTime: contract.createTime,
    completeTime: completedAt(signed),
    lesseeSignTime: completedAt(signed),
    chargeAmount: payType ? chargeOf(order, data) : undefined,
    createErrorCode: contract.createErrorCode,
    createErrorReason: contract.createErrorReason,
  }
}

/** The contracts on paper of a long-term order. */
export const paperSignRecords = (order: Order, data: Company) =>
  order.papers.map((paper): ContractSignRecord => {
    // An attached file is what makes a paper contract count as signed (10); without one it stays
    // at 11.
    const contractStatus = paper.contractFileId ? 10 : 11
    // The contract types count from 1 and the array from 0, so type 2 gives '续租'.
    const node = ['创建订单', '续租', '换车'][paper.contractType! - 1]
    // The paper's fields go over the order's, and the derived ones over both. The start time is
    // that of the renewal the paper refers to; a paper whose refId matches no renewal takes the
    // order's creation time.
    return {
      ...ofOrder(order, data),
      ...paper,
      id: paper.id!,
      contractType: paper.contractType!,
      contractStatus,
      contractStatusName: contractStatuses[contractStatus],
      contractAttribute: 2,
      offLineContractTypeName: paper.contractTypeName,
      createWay: '1',
      createNode: node,
      startNode: node,
      startPersonName: order.createUserName,
      startTime: findRecord(order.relets, paper.refId)?.createTime ?? order.createTime,
    }
  })
