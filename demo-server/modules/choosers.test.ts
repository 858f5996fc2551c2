/*
 * Runs the chooser and lookup calls against a connected demo server and checks that their filters
 * really narrow the result. A table drives the searches: one test body first fetches a full list,
 * then searches for a text taken from it. The remaining tests cover a car's orders and the
 * switches that hide disabled, closed or retired entries. They compare against the demo data, so
 * changes to that data can break them.
 */
import { expect, test } from 'vitest'
import type { PagedResult } from '../../src/api/post'
import { connect } from '../core/test-client'

/**
 * One connection serves the whole file. It is awaited at the top level, so the tests are
 * registered only once it is ready.
 */
const { ask } = await connect()

type Row = Record<string, unknown>
/**
 * Some paths answer with a bare array and others with a page around it; this lets one test body
 * handle both.
 */
const rowsOf = (result: Row[] | PagedResult<Row>) => (Array.isArray(result) ? result : result.data)

/** Every list that the chooser asks for: what always goes along, the search field, and the text that it searches. */
const lists: [path: string, search: string, text: string, fixed?: object][] = [
  ['/V5/siteLease/searchForStaff', 'siteName', 'siteName', { siteStatusList: ['10'] }],
  ['/V5/siteLease/getSiteList', 'siteNameLike', 'siteName', { siteType: 40 }],
  ['/V5/staff/selectStaffByOrgId', 'likeRealname', 'realname'],
  ['/V5/staff/selectAuthOrgStaff', 'likeRealname', 'realname', { siteIdList: [1] }],
  ['/V5/staff/searchEnterpriseStaffLimit', 'keyword', 'realname'],
  ['/V5/staff/searchEnterpriseStaffLimit', 'likeRealname', 'realname'],
  ['/V5/staff/pageList', 'likeRealname', 'realname', { pageNumber: 1, pageSize: 200, status: 1 }],
  ['/V5/carHousekeep/selectStaffByOrgId', 'likeRealname', 'realname', { siteIdList: [4] }],
  ['/V5/carHousekeep/getWorkComplete', 'staffName', 'realname'],
  ['/V5/driverScheduling/selectStaffByOrgId', 'likeRealname', 'realname'],
  ['/vwUser/queryRealNameLike', 'realnameLike', 'realname'],
  ...[0, 1, 3, 6, 7].map((supplierType): [string, string, string, object] => [
    '/supplier/findList',
    'supplierName',
    'supplierName',
    { supplierType, status: 1 },
  ]),
  ['/supplier/getList', 'supplierName', 'supplierName', { pageNumber: 1, pageSize: 200 }],
  ['/V5/carInfo/getLicenseNoLike', 'licenseNoLike', 'licenseNo', { pageNumber: 1, pageSize: 100 }],
  ['/area/findCitysByName', 'name', 'name'],
  ['/V5/carModelSite/searchCarSeries', 'seriesName', 'seriesName', { status: 1 }],
  ['/V5/carModelSite/searchCarModel', 'modelName', 'modelName', { status: 1 }],
  ['/V5/carModelTenant/searchCarModel', 'modelName', 'modelName', { status: 1 }],
  ['/V5/carModel/searchCarModel', 'modelName', 'modelName', { status: 1 }],
  ['/V5/sameIndustryInfo/findPageList', 'industryName', 'industryName', { pageNumber: 1, pageSize: 200 }],
  ['/V5/carVehicle/getList', 'vehicleNumLike', 'vehicleNum', { autoincrement: 0, statusList: [0, 1] }],
  ['/V5/clientInfo/findByClientName', 'clientNameLike', 'clientName'],
  ['/V5/czcCustMember/findQuery', 'memberNamePhoneLike', 'phone'],
  ['/V5/czcCustMember/findOrderQuery', 'memberNamePhoneLike', 'memberName'],
  ['/V5/czsOrderInfo/getOrderAcquisitionTypeLike', 'nameLike', 'name'],
  ['/V5/workOrderV5/getPageList', 'workCode', 'workCode', { ifCreateCost: 1, pageNumber: 1, pageSize: 200 }],
  ['/V5/workOrderV5/getReplaceOrderNo', 'refCode', 'orderCode', { refType: 1 }],
  ['/org/currentList', 'orgName', 'orgName'],
  ['/org/selectAuthListByOrgNameLike', 'orgNameLike', 'orgName'],
  ['/V5/sOrder/getAllList', 'codeMemberNameLike', 'codeMemberName'],
  ['/V5/czsOrderInfo/getAllList', 'codeMemberNameLike', 'codeMemberName'],
  ['/dict/getSelectInfo', 'nameLike', 'name', { dictCode: 'cost_fee_item' }],
  ['/V5/tenantPriceTemplate/selectList', 'templateNameLike', 'templateName', { templateSort: 1 }],
]

// The title takes the first two columns, so two rows for the same path still differ by their
// search field.
test.each(lists)('%s is narrowed by %s', async (path, search, text, fixed = {}) => {
  // Called without words, the search field is undefined and only the fixed parameters narrow the
  // list.
  const find = async (words?: unknown) =>
    rowsOf((await ask<Row[]>(path, { ...fixed, [search]: words })).result)
  const all = await find()
  // The wanted text comes from the list itself, so no names are repeated here. An empty list fails
  // at this line, because there is no last row to read.
  const wanted = String(all[all.length - 1]![text])
  const found = await find(wanted)
  expect(found.length).toBeGreaterThan(0)
  // Collects the rows that do not contain the text instead of testing for a boolean, so a failure
  // prints the offending rows.
  expect(found.filter((row) => !String(row[text]).includes(wanted))).toEqual([])
  // In a list of a single row the checks above would pass even if the search were ignored. A text
  // that matches nothing tells the two apart.
  expect(await find('没有')).toEqual([])
})

test('lists without a search', async () => {
  const accounts = await ask<PagedResult<Row>>('/V5/channelAccount/pageList', { pageNumber: 1 })
  expect(accounts.result.data[0]).toHaveProperty('subject')
  expect((await ask<Row[]>('/V5/channelAccount/selectList', {})).result[0]).toHaveProperty('sourceName')

  const codeList = ['violation_label_type']
  const labels = async (query: object) =>
    (await ask<Record<string, Row[]>>('/dict/getInfo', { codeList, ...query })).result.violation_label_type!
  // The comparison is strict, so the demo data must keep at least one label that is returned only
  // with includeDisabled.
  expect((await labels({ includeDisabled: 1 })).length).toBeGreaterThan((await labels({})).length)
})

test('the orders of a car, and the one at the time of an event', async () => {
  const [order] = (await ask<PagedResult<Row>>('/V5/sOrder/pageList', { orderStatus: 300 })).result.data
  // The car, id and start time of one order found by status 300 are the input for the lookups
  // below. Without such an order the test fails here.
  const { carId, id, actualStartTime } = order!
  const orderTypeList = [2, 3]
  const all = await ask<Row[]>('/V5/carInfo/findOrder', { carId, orderTypeList })
  expect(all.result.map((row) => row.orderId)).toContain(id)
  // The order came from the list of short orders and was found with types 2 and 3. Asking for type
  // 3 alone must give nothing, so this car may have no order of that type.
  expect((await ask<Row[]>('/V5/carInfo/findOrder', { carId, orderTypeList: [3] })).result).toEqual([])
  // The time asked for is exactly the start of the order, so the start has to count as part of its
  // period. The result must be that order alone, with no neighbour of the same car.
  const then = await ask<Row[]>('/V5/carInfo/findOrderInTime', {
    carId,
    orderTypeList,
    orderTime: actualStartTime,
  })
  expect(then.result.map((row) => row.orderId)).toEqual([id])
})

test('closed stores and suppliers nobody works with any more are left out when asked so', async () => {
  const stores = async (query: object) =>
    (await ask<Row[]>('/V5/siteLease/searchForStaff', query)).result.length
  // Strictly more stores without the filter means that the data needs at least one store outside
  // status 10.
  expect(await stores({})).toBeGreaterThan(await stores({ siteStatusList: ['10'] }))
  const repairs = async (query: object) => (await ask<Row[]>('/supplier/findList', query)).result.length
  // The same holds for suppliers of type 0: at least one must have a status other than 1.
  expect(await repairs({ supplierType: 0 })).toBeGreaterThan(await repairs({ supplierType: 0, status: 1 }))
})
