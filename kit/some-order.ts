import { sOrderPageList } from '../src/api/short-order'

/** The kit's pages are opened without a query: they show the first order that is under way. */
export const someOrderId = async () =>
  (await sOrderPageList({ orderStatus: 200, pageNumber: 1, pageSize: 1 })).result.data[0]!.id
