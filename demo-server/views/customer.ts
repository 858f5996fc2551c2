/*
 * Adds names and order figures to the records of members and of client companies. Both views pick
 * their own orders, short-term and long-term apart, and hand them to figures, which counts them
 * and nets the money paid on them. The figures are computed on each call, so they follow new
 * orders and settlements without any upkeep.
 */
import type { ClientRecord } from '../../src/api/client'
import type { MemberRecord } from '../../src/api/member'
import { findRecord } from '../core/records'
import type { Company } from '../data/company'
import type { Client, Member } from '../data/customers'
import { authenticationStatuses, cardTypes, memberLabels, memberStatuses, sexes } from '../data/names'
import type { Order } from '../data/orders'
import { charges, linesOf, net, paid } from '../fees/books'

/** How many orders, and what they brought (deposits go back). */
function figures(orders: Order[], { orderFees }: Company) {
  // A Set keeps the fee lookup to one pass over all fees, however many orders there are.
  const ids = new Set(orders.map((order) => order.id))
  // Measures what was paid, not what was charged: an order with nothing paid yet raises the count
  // but not the amount.
  const amount = net(linesOf(charges(orderFees.filter((fee) => ids.has(fee.orderId)))), paid)
  return { count: orders.length, amount }
}

export function memberRecord(member: Member, company: Company): MemberRecord {
  // Orders are matched by memberId alone, so a member's clientId brings in no orders of
  // colleagues.
  const own = (order: Order) => order.memberId === member.id
  const short = figures(company.shortOrders.filter(own), company)
  const long = figures(company.longOrders.filter(own), company)
  return {
    ...member,
    sexName: sexes[Number(member.sex ?? -1)],
    clientName: findRecord(company.clients, member.clientId)?.clientName,
    memberStatusName: memberStatuses[member.memberStatus]!,
    memberLabelName: memberLabels[member.memberLabel ?? 0],
    ecAuthenticationStatusName: authenticationStatuses[member.ecAuthenticationStatus]!,
    cardTypeName: cardTypes[member.cardType]!,
    shortOrderNum: short.count,
    shortOrderAmount: short.amount,
    longOrderNum: long.count,
    longOrderAmount: long.amount,
  }
}

export function clientRecord(client: Client, company: Company): ClientRecord {
  // Takes the orders of the whole client, whichever member placed them.
  const own = (order: Order) => order.clientId === client.id
  const short = figures(company.shortOrders.filter(own), company)
  const long = figures(company.longOrders.filter(own), company)
  return {
    ...client,
    ecAuthenticationStatusName: authenticationStatuses[client.ecAuthenticationStatus]!,
    shortOrderTotal: short.count,
    shortOrderTotalAmount: short.amount,
    longTermOrderTotal: long.count,
    longTermOrderTotalAmount: long.amount,
  }
}
