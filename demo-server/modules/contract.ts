/*
 * Answers the calls around electronic contracts: lists for one order, the search over all, the
 * checks before a contract is made, and the steps from one status to another. One search feeds the
 * list, the message count and the amount consumed, so these agree for the same query. A step names
 * the statuses it may start from and leaves that check to contractIn. The steps share the account
 * balance: initiating a paid contract takes its price, and withdrawing it may give the price back.
 */
import { orderStates } from '../../src/config/order-codes'
import type * as api from '../../src/api/contract'
import type { Id } from '../../src/api/post'
import { contentOf, draftContent, orderOfContract } from '../contracts/content'
import { fileAddress, signingLink } from '../contracts/links'
import { contractIn, generate, sendOut } from '../contracts/steps'
import { within } from '../core/clock'
import { fits, holds, paged } from '../core/paging'
import { findRecord, isAmong, recordOf, sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import type { Contract } from '../data/contracts'
import type { Order } from '../data/orders'
import { sum } from '../fees/money'
import { allOrders, orderOf } from '../orders/find'
import { chargeOf, contractSignRecord, paperSignRecords } from '../views/contract'

/** Newest first. */
const contractsOf = (order: Order, payType: number, data: Company) =>
  data.contracts
    .filter((contract) => contract.orderId === order.id && contract.payType === payType)
    .map((contract) => contractSignRecord(contract, order, data))
    .reverse()

/**
 * A count of 0 is turned into undefined, so an order without contracts of a kind has no number for
 * it.
 */
const countsOf = (order: Order, data: Company) => ({
  freeCount: contractsOf(order, 0, data).length || undefined,
  payCount: contractsOf(order, 1, data).length || undefined,
  offlineCount: order.papers.length || undefined,
})

/**
 * Works in two passes. Store and starter are checked on the order and the contract themselves; the
 * other filters need the finished record, because names, numbers and times are looked up there.
 */
function search(query: api.SignRecordQuery, data: Company) {
  // Built once, so that each contract finds its order without another scan. The key is the id
  // alone, so no two orders in this list may share one.
  const orders = new Map(allOrders(data).map((order) => [order.id, order]))
  const fields = ['payType', 'contractStatus', 'orderType', 'contractType', 'leaseType', 'createWay'] as const
  return data.contracts
    .flatMap((contract) => {
      const order = orders.get(contract.orderId)
      // A contract whose order is not found counts as unwanted, just like one from another store.
      const wanted =
        order &&
        isAmong(order.siteId, query.siteList) &&
        isAmong(contract.startPersonId, query.startPersonIdList)
      // An empty array disappears in flatMap, so this drops the contract and builds a record only
      // for those that passed.
      return wanted ? contractSignRecord(contract, order, data) : []
    })
    .filter(
      (record) =>
        fields.every((field) => fits(record, field, query[field])) &&
        holds(
          record,
          query.contractNoOrOrderCode,
          'contractNo',
          'orderCode',
          'lesseeName',
          'lesseeCompanyName',
        ) &&
        within(record.startTime, query.startTimeStart, query.startTimeEnd) &&
        within(record.completeTime, query.completeTimeStart, query.completeTimeEnd),
    )
    .sort((a, b) => b.createTime!.localeCompare(a.createTime!))
}

/** A contract that was withdrawn before anybody signed it costs nothing. */
const isCharged = ({ contractStatus, lesseeSignStatus, hireSignStatus }: api.ContractSignRecord) =>
  [2, 3, 7, 8].includes(contractStatus) || lesseeSignStatus === 2 || hireSignStatus === 2

/**
 * Tells what keeps an order from getting a contract, as messages keyed by code; an empty object
 * means that nothing is lacking. For example, an order that awaits its car, has
 * channelOrderMaintenance 1 and a phone number of ten digits gives 9902 and 9904.
 */
function lacksOf({ memberName, memberPhone, carId, orderStatus, channelOrderMaintenance }: Order) {
  const lacks: Record<string, string> = {}
  // A cancelled order is answered with this reason alone, since phone and car no longer matter.
  if (orderStatus < 0) return { 9907: '<p>当前订单<b>已取消</b>，无法生成电子合同</p>' }
  // Exactly eleven digits are accepted. A missing phone is tested as an empty text and fails too.
  if (!/^\d{11}$/.test(memberPhone ?? '')) lacks[9902] = `${memberName} ${memberPhone} 联系电话`
  const keptByPlatform = channelOrderMaintenance === 1
  // The two car checks exclude each other: an order that awaits its car also has none, and would
  // otherwise be reported twice.
  if (orderStatus === orderStates.awaitsCar) lacks[keptByPlatform ? 9904 : 9903] = '当前订单未排车'
  else if (!carId) lacks[keptByPlatform ? 9905 : 9906] = '当前订单无车辆'
  return lacks
}

/**
 * Free contracts cost 0, so the balance steps below need no case of their own for them. The price
 * is worked out from the order at each call and is not kept on the contract.
 */
const priceOf = (contract: Contract, data: Company) =>
  contract.payType ? chargeOf(orderOfContract(contract, data), data) : 0

/**
 * Moves a contract to a new status if it is in one of the given ones. It returns the stored
 * contract itself, not a copy, so callers can go on working with it.
 */
function set(id: Id, from: number[], contractStatus: number, data: Company) {
  return Object.assign(contractIn(id, from, data), { contractStatus })
}

export default {
  '/V5/zeltContract/contractRecord': ({ orderId, payType }, { data }) =>
    contractsOf(recordOf(data.shortOrders, orderId), payType, data),
  '/V5/czsOrderInfo/signRecord': ({ orderId, contractAttribute }, { data }) => {
    const order = recordOf(data.longOrders, orderId)
    // Attribute 2 asks for the paper contracts, which are kept on the order and not among the
    // electronic ones. Of the rest, 1 means paid and any other value means free.
    if (contractAttribute === 2) return paperSignRecords(order, data)
    return contractsOf(order, contractAttribute === 1 ? 1 : 0, data)
  },
  '/V5/zeltContract/getContractNum': ({ orderId }, { data }) =>
    countsOf(recordOf(data.shortOrders, orderId), data),
  '/V5/czsOrderInfo/getContractNum': ({ id }, { data }) => countsOf(recordOf(data.longOrders, id), data),

  '/V5/zeltContract/signRecord': (query, { data }) => paged(search(query, data), query),
  '/V5/zeltContract/getMsgNumCount': (query, { data }) =>
    sum(search(query, data), ({ msgNum }) => msgNum ?? 0),
  '/V5/zeltContract/tenantConsumerAmount': (query, { data }) => ({
    accountBalance: data.contractAccount.balance,
    companyConsumeAmount: sum(search(query, data).filter(isCharged), ({ chargeAmount }) => chargeAmount ?? 0),
    companyContractChargeAmount: data.contractAccount.companyCharge,
    personContractChargeAmount: data.contractAccount.personCharge,
  }),

  '/V5/zeltContract/checkContractData': ({ orderId }, { data }) => lacksOf(orderOf(orderId, data)),
  '/V5/zeltContract/getContractData': ({ id, orderId, contractType }, { data }) =>
    id
      ? contentOf(recordOf(data.contracts, id), data)
      : draftContent(orderOf(orderId, data), Number(contractType) || 1, data),
  '/V5/enterprise/determine': (query, { data }) => {
    // The query comes in two shapes, with an order's id or with its code. The presence of orderId
    // decides, not its value.
    const order = allOrders(data).find(({ id, orderCode }) =>
      'orderId' in query ? sameId(id, query.orderId) : orderCode === query.orderNo,
    )
    if (!order) throw refuse('订单不存在')
    // A balance equal to the charge is enough, as it is when the contract is initiated.
    return { determine: data.contractAccount.balance >= chargeOf(order, data) }
  },

  '/V5/zeltContract/createQysContract': ({ id }, { data }) => generate(contractIn(id, [-2, -1], data), data),
  '/V5/zeltContract/initiate': ({ id }, server) => {
    const { data } = server
    // The status, contact and balance checks all come before the balance is touched, so a contract
    // refused by one of them costs nothing.
    const contract = contractIn(id, [1], data)
    const client = findRecord(data.clients, orderOfContract(contract, data).clientId)
    // Applies only to orders of a client company; without one there is no client record and the
    // check is skipped.
    if (client && !client.mobile) throw refuse('请先完善企业联系人信息')
    if (data.contractAccount.balance < priceOf(contract, data)) throw refuse('账户余额不足')
    // With a balance of 10 and a price of 10 the check above passes and 0 is left.
    data.contractAccount.balance -= priceOf(contract, data)
    sendOut(contract, server)
    // The first message goes out with the contract, so it counts like the ones asked for later.
    contract.msgNum++
    return null
  },
  '/V5/zeltContract/revoke': ({ id }, { data }) => {
    const contract = set(id, [2], 4, data)
    // Once either side has signed, the price is kept. With a price of 8, a contract that nobody
    // signed puts 8 back, and one signed by the lessee puts back nothing. Setting the status first
    // does not touch the signatures read here.
    if (!contract.signed.lessee && !contract.signed.lessor)
      data.contractAccount.balance += priceOf(contract, data)
    return null
  },
  '/V5/zeltContract/nullify': ({ id }, { data }) => {
    // Both sides must agree to void a paid contract.
    set(id, [3], recordOf(data.contracts, id).payType ? 7 : 8, data)
    return null
  },
  '/V5/zeltContract/invalid': ({ id }, { data }) => {
    // Status 1 is the one from which initiating takes the price, so there is nothing to give back
    // here. A contract in status 2 has to be revoked instead.
    set(id, [-2, -1, 1], 9, data)
    return null
  },
  '/V5/zeltContract/sendLesseeSignMsg': ({ id }, { data }) => {
    // Only the counter goes up, and only for a contract in status 2.
    contractIn(id, [2], data).msgNum++
    return null
  },
  '/V5/zeltContract/getTenantSignUrl': ({ id }, { data, origin }) =>
    signingLink(recordOf(data.contracts, id), 'lessor', origin),
  '/V5/zeltContract/getLesseeSignUrl': ({ id }, { data, origin }) =>
    signingLink(recordOf(data.contracts, id), 'lessee', origin),
  '/V5/zeltContract/downloadContractFile': ({ id, contractFileType }, { data, origin }) =>
    fileAddress(recordOf(data.contracts, id), contractFileType, origin),
  // A file is drawn whenever it is fetched, so nothing is left to remove.
  '/V5/zeltContract/deleteContractFile': () => null,
} satisfies Answers<typeof api>
