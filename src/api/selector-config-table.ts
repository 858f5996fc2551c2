/*
 * Maps the name of a choice to what a chooser needs for it: the call that fetches rows, the record
 * fields that identify and label a row, the request field that takes the search text, and fixed
 * parameters. Loading the module sends no request, because an entry only holds a function that
 * makes its call when invoked. Small builders and shared field sets come before the table, so that
 * entries over the same records stay alike. Some entries reshape the answer before passing it on,
 * and those without a call get their rows from the page that asks. The types at the end are
 * derived from the table, so a changed entry changes them too.
 */
import { areaFindCitysByName } from './area'
import { carInfoFindOrder, carInfoFindOrderInTime, carInfoGetLicenseNoLike } from './car'
import {
  carModelSearchCarModel,
  carModelSiteSearchCarModel,
  carModelSiteSearchCarSeries,
  carModelTenantSearchCarModel,
} from './car-model'
import { channelAccountPageList, channelAccountSelectList, type ChannelAccount } from './channel-account'
import { clientInfoFindByClientName } from './client'
import { dictGetInfo, dictGetSelectInfo } from './dictionaries'
import { carVehicleGetList } from './gps-device'
import { czsOrderInfoGetAllList, czsOrderInfoGetOrderAcquisitionTypeLike } from './long-order'
import { czcCustMemberFindOrderQuery, czcCustMemberFindQuery, type MemberRecord } from './member'
import { orgCurrentList, orgSelectAuthListByOrgNameLike } from './organization'
import { sameIndustryInfoFindPageList } from './peer'
import type { PagedResult, PageQuery } from './post'
import { tenantPriceTemplateSelectList } from './price-template'
import { selector, type SelectorConfig } from './selector-config'
import { sOrderGetAllList } from './short-order'
import {
  carHousekeepGetWorkComplete,
  carHousekeepSelectStaffByOrgId,
  driverSchedulingSelectStaffByOrgId,
  staffPageList,
  staffSearchEnterpriseStaffLimit,
  staffSelectAuthOrgStaff,
  staffSelectStaffByOrgId,
  vwUserQueryRealNameLike,
} from './staff'
import { siteLeaseGetSiteList, siteLeaseSearchForStaff, type StoreSearch } from './store'
import { supplierFindList, supplierGetList } from './supplier'
import { workOrderV5GetPageList, workOrderV5GetReplaceOrderNo } from './work-order'

/** The server gives no more than its usual page unless asked. */
const longPage = { pageNumber: 1, pageSize: 200 }

/**
 * The row's value is `id`, which `selector` fills in when no key is given. Without `params` the
 * request carries no status filter: `site` asks for status 10 only, while `site_all` leaves the
 * status open. `desc` adds the address as a second line and doesn't affect the request.
 */
const store = (params?: StoreSearch, desc?: 'address') =>
  selector(siteLeaseSearchForStaff, '选择门店', '请输入门店名称', {
    label: 'siteName',
    desc,
    keyword: 'siteName',
    params,
  })

/**
 * `kind` goes into the title and, unless `hint` replaces it, into the placeholder.
 * `customerNameSelect` needs the separate hint: its kind already ends in 名称, so the default would
 * read 请输入客户名称名称 instead of 请输入客户名称. An undefined `status` sets no status condition, which is the
 * difference between `supplierInspect` and `supplierInspects`.
 */
const supplier = (kind: string, supplierType: number, status?: number, desc?: 'address', hint = kind) =>
  selector(supplierFindList, `选择${kind}`, `请输入${hint}名称`, {
    label: 'supplierName',
    desc,
    keyword: 'supplierName',
    params: { supplierType, status },
  })

/**
 * `as const` keeps the field names as literal types here and in the sets below. Widened to
 * `string`, they would no longer fit the `keyof Row` and `keyof Query` checks of `selector`.
 */
const staffNamed = { label: 'realname', keyword: 'likeRealname' } as const
/**
 * Spreads `staffNamed`, so a change to the label or the search field there reaches these entries
 * as well.
 */
const staffWithStore = { ...staffNamed, desc: 'organizationName', component: 'staffPhoneSite' } as const
/**
 * Shared by entries that use different calls, so `modelName` must exist in the records and the
 * query of each of them, and `status` in each query.
 */
const model = { label: 'modelName', keyword: 'modelName', params: { status: 1 } } as const
/**
 * The chosen value is `orderId`, not the default `id`. As there is no search, the set names no
 * `keyword`, and its entries pass no placeholder.
 */
const carOrder = {
  key: 'orderId',
  label: 'orderNo',
  desc: 'modelName',
  search: false,
  component: 'order',
} as const
const client = { label: 'clientName', keyword: 'clientNameLike' } as const
const organization = { label: 'orgName', keyword: 'orgName' } as const
/**
 * Differs from `organization` in the value as well as the search field: this one yields `orgId`,
 * the other the record's `id`. Swapping the two sets changes what a form stores.
 */
const authorizedOrganization = { key: 'orgId', label: 'orgName', keyword: 'orgNameLike' } as const
/**
 * Serves short-term and long-term orders alike, so both calls have to offer the same label and
 * search field.
 */
const businessOrder = { label: 'codeMemberName', keyword: 'codeMemberNameLike' } as const
const member = {
  label: 'memberName',
  // `label` names a single field, so the text with name and phone is built here. `label` stays,
  // because `selector` requires it.
  labelFn: ({ memberName, phone }: MemberRecord) => `${memberName} ${phone}`,
  keyword: 'memberNamePhoneLike',
} as const

/**
 * Adds the one field that the account entries use as their label. Empty parts are dropped before
 * joining, so no stray hyphen remains: "A" and "B" give "A-B", "A" without a subject gives "A",
 * and neither gives an empty text. The accounts are copied, not changed.
 */
const withSource = (accounts: ChannelAccount[]) =>
  accounts.map((account) => ({
    ...account,
    sourceSubject: [account.sourceName, account.subject].filter(Boolean).join('-'),
  }))

/**
 * The same `code` is sent in `codeList` and used to pick the list out of the answer, so the two
 * can't drift apart. Disabled items are always requested; `onlyEnabled` removes them afterwards,
 * as `customLabelAdd` does, while `customLabel` keeps them.
 */
const dictionary = (code: string, title: string, onlyEnabled = false) =>
  selector(
    async (query: { codeList: string[]; includeDisabled: number }) => {
      const answer = await dictGetInfo(query)
      // The answer is keyed by dictionary code. A missing result or an unknown code becomes an
      // empty list, so the filter below always has an array.
      const items = answer.result?.[code] ?? []
      // `Number` lets 1, "1" and true all count as enabled; null gives 0 and a missing field NaN,
      // so both are dropped. The rest of the answer, such as its code, is passed on unchanged.
      return { ...answer, result: items.filter((item) => !onlyEnabled || Number(item.isEnabled) === 1) }
    },
    title,
    undefined,
    {
      key: 'value',
      label: 'name',
      search: false,
      params: { codeList: [code], includeDisabled: 1 },
    },
  )

/**
 * Has no `api`, and the declared return type leaves it optional. `SelectorOption` therefore can't
 * infer a record for these entries and falls back to a loose one.
 */
const givenRows = (title: string): SelectorConfig => ({
  key: 'value',
  label: 'label',
  search: false,
  listPage: { title },
})

/** Everything that can be chosen from a list, by the name that forms and filters give it. */
export const selectorConfigTable = {
  // Options of an enumeration or a dictionary, handed over by the page that asks
  dict: givenRows(''),
  dishonestyType: givenRows('选择失信类型'),

  // Dictionaries of the server
  specific_way: dictionary('violation_agent_type', '选择具体代办方式'),
  customLabel: dictionary('short_order_custom_label', '选择标签'),
  customLabelAdd: dictionary('violation_label_type', '选择标签', true),
  cost_fee: selector(dictGetSelectInfo, '选择支出费项', '请选择', {
    key: 'value',
    label: 'name',
    keyword: 'nameLike',
    params: { dictCode: 'cost_fee_item' },
  }),
  order_acquisition: selector(
    czsOrderInfoGetOrderAcquisitionTypeLike,
    '选择订单获取方式',
    '请输入订单获取方式名称',
    { key: 'value', label: 'name', keyword: 'nameLike' },
  ),

  // Stores and organisations
  site: store({ siteStatusList: ['10'] }, 'address'),
  site_all: store(undefined, 'address'),
  site_listBystaff: store(),
  sitedataboard: store({ siteStatusList: ['10'] }),
  site_lease_list: selector(siteLeaseGetSiteList, '选择门店', '请输入门店名称', {
    label: 'siteName',
    keyword: 'siteNameLike',
  }),
  org_listByStaff: selector(orgCurrentList, '选择费用产生机构', '请选择', organization),
  org_tipslistByStaff: selector(orgCurrentList, '选择机构', '请选择', organization),
  org_selectAuthListByOrgNameLike: selector(
    orgSelectAuthListByOrgNameLike,
    '选择全部机构',
    '请选择',
    authorizedOrganization,
  ),
  org_add_listByStaff: selector(
    orgSelectAuthListByOrgNameLike,
    '选择费用产生机构',
    '请选择',
    authorizedOrganization,
  ),
  city: selector(areaFindCitysByName, '选择城市', '请输入城市名称', {
    key: 'code',
    label: 'name',
    keyword: 'name',
  }),

  // Staff
  staff: selector(staffSelectStaffByOrgId, '选择员工', '请输入员工名称', {
    ...staffNamed,
    desc: 'address',
    component: 'staff',
  }),
  sync_staff: selector(staffSearchEnterpriseStaffLimit, '选择员工', '请输入员工名称', {
    label: 'realname',
    desc: 'address',
    keyword: 'keyword',
  }),
  staff_org: selector(staffSelectStaffByOrgId, '选择签约人', '请输入签约人姓名', staffNamed),
  staff_all_bysite: selector(staffSelectAuthOrgStaff, '选择员工', '请输入员工姓名', staffWithStore),
  reassignment_staff_list_multiple: selector(
    carHousekeepSelectStaffByOrgId,
    '选择员工',
    '请输入员工姓名',
    staffWithStore,
  ),
  driver_schedule_staff: selector(
    driverSchedulingSelectStaffByOrgId,
    '选择员工',
    '请输入员工姓名',
    staffWithStore,
  ),
  staff_list_changecar: selector(carHousekeepSelectStaffByOrgId, '选择换车人', '请选择', staffNamed),
  get_work_complete: selector(carHousekeepGetWorkComplete, '选择指派人', '请输入指派人姓名', {
    label: 'realname',
    keyword: 'staffName',
  }),
  operate_staff_change: selector(staffPageList, '选择审批人', '请选择', {
    ...staffNamed,
    params: { ...longPage, status: 1 },
  }),
  store_staff_list: selector(staffSearchEnterpriseStaffLimit, '选择申请人', '请选择', staffNamed),
  store_staff_list_Limit: selector(staffSearchEnterpriseStaffLimit, '选择', '请选择', {
    ...staffNamed,
    key: 'userId',
  }),
  store_check_list: selector(staffSearchEnterpriseStaffLimit, '选择审批人', '请选择', staffNamed),
  staff_operator: selector(vwUserQueryRealNameLike, '选择操作人', '请输入操作人姓名', {
    label: 'realname',
    keyword: 'realnameLike',
  }),

  // Suppliers and peers
  supplierInspect: supplier('年检厂', 6, undefined, 'address'),
  supplierInspects: supplier('年检厂', 6, 1, 'address'),
  supplierMain: supplier('修理厂', 1, 1, 'address'),
  supplierRepair: supplier('修理厂', 0, 1, 'address'),
  supplierInsure: supplier('保险公司', 7, 1, 'address'),
  carModelSale: supplier('汽车销售', 3, 1),
  customerNameSelect: supplier('客户名称', 3, 1, undefined, '客户'),
  supplier_list: selector(supplierGetList, '选择供应商', '请输入', {
    label: 'supplierName',
    keyword: 'supplierName',
    params: longPage,
  }),
  peerAll: selector(sameIndustryInfoFindPageList, '选择同行', '请输入', {
    label: 'industryName',
    keyword: 'industryName',
    params: longPage,
  }),

  // Cars and models
  licenseNo: selector(carInfoGetLicenseNoLike, '选择车牌号', '请输入车牌号', {
    label: 'licenseNo',
    desc: 'modelName',
    keyword: 'licenseNoLike',
    params: { pageSize: 100, pageNumber: 1 },
  }),
  carSeries_site: selector(carModelSiteSearchCarSeries, '选择车系', '请输入车系名称', {
    label: 'seriesName',
    keyword: 'seriesName',
    params: { status: 1 },
  }),
  carModel: selector(carModelTenantSearchCarModel, '选择车型', '请输入车型名称', model),
  multiple_carModel: selector(carModelTenantSearchCarModel, '选择车型', '请输入车型名称', model),
  carModel_site: selector(carModelSiteSearchCarModel, '选择车型', '请输入车型名称', model),
  multiple_carModel_site: selector(carModelSiteSearchCarModel, '选择车型', '请输入车型名称', model),
  carGarage: selector(carModelSearchCarModel, '新增车型', '请输入车型名称', model),
  carDevice: selector(carVehicleGetList, '选择GPS设备', '请输入GPS设备编号', {
    label: 'vehicleSelectStr',
    keyword: 'vehicleNumLike',
    component: 'staff',
    params: { autoincrement: 0, statusList: [0, 1] },
  }),
  tenantPriceTemplate: selector(tenantPriceTemplateSelectList, '选择车型价格模板', '请输入', {
    label: 'templateName',
    keyword: 'templateNameLike',
    params: { templateSort: 1 },
  }),

  // Customers
  client: selector(clientInfoFindByClientName, '选择所属企业', '请输入企业名称', client),
  member_clientInfo: selector(clientInfoFindByClientName, '选择企业', '请输入企业名称', client),
  member_list: selector(czcCustMemberFindQuery, '选择会员', '请输入会员姓名/手机号', member),
  member_order_list: selector(czcCustMemberFindOrderQuery, '选择会员', '请输入会员姓名/手机号', member),

  // Orders and work orders
  orderCar: selector(carInfoFindOrder, '选择关联订单', undefined, carOrder),
  orderByTimeAndCar: selector(carInfoFindOrderInTime, '选择关联订单', undefined, carOrder),
  getShortCode: selector(sOrderGetAllList, '选择关联业务单号', '请选择', businessOrder),
  getLongCode: selector(czsOrderInfoGetAllList, '选择关联业务单号', '请选择', businessOrder),
  getWorkCode: selector(workOrderV5GetPageList, '选择关联工单号', '请选择', {
    label: 'workCode',
    keyword: 'workCode',
    params: { ...longPage, ifCreateCost: 1 },
  }),
  all_replace_order_list: selector(workOrderV5GetReplaceOrderNo, '选择订单', '请输入订单号', {
    key: 'orderId',
    label: 'orderCode',
    keyword: 'refCode',
  }),

  // Accounts on the channel platforms
  operatingSubject: selector(
    async (query: PageQuery) => {
      const answer = await channelAccountPageList(query)
      // Replaces the page by its plain rows, so `total` and `totalPage` are gone from here on.
      // `withSource` needs the array inside `data`, not the page around it.
      return { ...answer, result: withSource(answer.result.data) }
    },
    '选择运营主体',
    undefined,
    { label: 'sourceSubject', search: false },
  ),
  target_channel_account: selector(
    async (query: Record<string, never>) => {
      const answer = await channelAccountSelectList(query)
      // This call answers with the list itself, so there is no `data` to unwrap, unlike in
      // `operatingSubject`.
      return { ...answer, result: withSource(answer.result) }
    },
    '选择目标运营主体',
    undefined,
    { label: 'sourceSubject', search: false },
  ),
}

/**
 * Follows the table's keys. Annotating the table as a general record of configs would widen this
 * to `string` and lose the row type of each entry.
 */
export type SelectorType = keyof typeof selectorConfigTable

/** The record behind a choice. */
export type SelectorOption<Type extends SelectorType> = (typeof selectorConfigTable)[Type] extends {
  /**
   * Matches only entries whose `api` is certain to exist. `Rows` may be a list or a page; the page
   * is excluded and the list's element taken. For `tenantPriceTemplate` that leaves a record with
   * `id` and `templateName`, for `dict` the fallback `Record<string, unknown>`.
   */
  api: (fields: object) => Promise<{ result: infer Rows }>
}
  ? Exclude<Rows, PagedResult<unknown>> extends (infer Row)[]
    ? Row
    : never
  : Record<string, unknown>
