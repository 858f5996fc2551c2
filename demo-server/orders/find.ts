/*
 * Looks orders up across the short-term and long-term lists, which the company keeps apart.
 */
import type { Id } from '../../src/api/post'
import { findRecord, recordOf } from '../core/records'
import type { Company } from '../data/company'

type Orders = Pick<Company, 'shortOrders' | 'longOrders'>

/**
 * A new array on each call, so sorting it leaves both lists alone; the orders in it are still the
 * records themselves.
 */
export const allOrders = ({ shortOrders, longOrders }: Orders) => [...shortOrders, ...longOrders]

/** The two kinds share one range of ids. */
export const findOrder = (id: Id | null | undefined, { shortOrders, longOrders }: Orders) =>
  findRecord(shortOrders, id) ?? findRecord(longOrders, id)

export const orderOf = (id: Id | undefined, data: Orders) => recordOf(allOrders(data), id)
