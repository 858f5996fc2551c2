import type { CarAssetFee } from './car-asset-fee'
import { post, postForPage, postForSummary, type Id, type PagedResult, type PageQuery } from './post'
import type { ServiceRecord } from './service-record'

/** An emptied number field holds "". */
type Figure = number | '' | null

/** Whoever handles a violation in person borrows the car's licence: one row for the lending, one for the return. */
export interface DriveLicenseRecord {
  id?: Id | null
  /** 1 lent, 2 returned. */
  driveLicenseUseState: number
  driveLicenseUseTime?: string | null
  /** Whether a deposit was taken, or given back: 1 yes, 2 no. */
  depositState?: number | null
  depositStateName?: string | null
  depositAmount?: Figure
  /** The voucher: a list of one for the pages, a text for the server. */
  fileIdList?: string[] | null
  fileIds?: string | null
  /** Texts of the form, which the server does not send: the row's title, and its question. */
  label?: string
  name?: string
}

export interface ViolationRecord extends ServiceRecord {
  violantionCode?: string | null
  /** 0 not handled, 1 handled, 3 closed. */
  eventStatus: number
  eventStatusStr?: string | null
  carModelName?: string | null
  eventTime?: string | null
  eventCityCode?: Id | null
  eventCityName?: string | null
  eventAddress?: string | null
  eventContent?: string | null
  /** Penalty points. */
  eventScore?: Figure
  /** The fine. */
  eventAmount?: Figure
  /** Who caused it: 0 the customer, 1 a staff member. */
  violationParty?: number | null
  violationPartyName?: string | null
  /** Who handles it: 1 the company, 2 the customer, 3 a staff member. */
  handleType?: number | null
  handleTypeName?: string | null
  /** A value of the dictionary "violation_agent_type". */
  specificHandleWay?: Id | null
  specificHandleWayName?: string | null
  /** What the company charges for handling it, without the fine. */
  handleAmount?: Figure
  /** What handling it costs the company. */
  handleRealCost?: Figure
  /** The payment way of the order's violation deposit; -99 while that is not collected. */
  violationChargeType?: Id | null
  violationChargeTypeName?: string | null
  /** Whether the fee may be taken from the deposit unasked. */
  violationDepositType?: number | null
  staffId?: Id | null
  staffName?: string | null
  violationFeeState?: number | null
  violationFeeStateName?: string | null
  /** Some of its fees were received or paid. */
  ifPay?: boolean | null
  /** Fine and handling charge are settled. */
  existConfirmFee?: boolean | null
  /** The company's own cost is settled. */
  existConfirmCostFee?: boolean | null
  feeList?: CarAssetFee[] | null
  /** 1: the lessee has been reminded to pay. */
  urgePayStatus?: number | null
  urgePayStatusName?: string | null
  /** 0: the lessee does not help to handle it. */
  cooperateHandleState?: number | null
  orderCode?: string | null
  /** The kind of the linked order, in two codes: short-term is `eventType` 4 and `type` 1, long-term 41 and 2. */
  eventType?: number | null
  type?: number | null
  violationLabelList?: string[] | null
  /** The labels' values, joined by ",". */
  violationLabelIds?: string | null
  driveLicenseRecordList?: DriveLicenseRecord[] | null
}

/** The filters that the counts follow. */
export interface ViolationCountQuery {
  siteIdList?: Id[]
  eventTimeStart?: string
  eventTimeEnd?: string
  urgePayStatus?: number
  handleType?: number
  staffIdList?: Id[]
  violationFeeStateList?: Id[]
  violationParty?: number
  /** A label's text. */
  violationLabel?: string
  violationChargeTypeList?: Id[]
  violationCodeLike?: string
}

export interface ViolationQuery extends PageQuery, ViolationCountQuery {
  /** Of the plate, the lessee or whoever delivered the car. */
  keyword?: string
  eventStatus?: number
  /** How far handling and payment have come; never together with `eventStatus`. */
  handlePayStatus?: number
  carSiteIdList?: Id[]
  carId?: Id
  orderId?: Id
  /** 2 short-term, 3 long-term. */
  orderType?: Id
  violationTimeType?: number
}

type Counts<Name extends string> = { [Key in Name]?: number | null }
export type StatusCounts = Counts<'all' | 'notDeal' | 'dealed' | 'close'>
export type HandleCounts = Counts<
  'exceed7Day' | 'noHandleNoPay' | 'onHandleNoPay' | 'exceed15Day' | 'lesseeNoJoin' | 'noHandleOnPay'
>

export const violationGetList = postForPage('/V5/violation/getList')<
  ViolationQuery,
  PagedResult<ViolationRecord>
>
export const violationStatusCount = post('/V5/violation/statusCount')<ViolationCountQuery, StatusCounts>
export const violationHandleCount = post('/V5/violation/handleCount')<ViolationCountQuery, HandleCounts>

export const violationDetail = post('/V5/violation/detail')<{ id: Id }, ViolationRecord>
export const violationCreate = post('/V5/violation/create')<Partial<ViolationRecord>, unknown>
export const violationUpdate = post('/V5/violation/update')<Partial<ViolationRecord>, unknown>
export const violationDelete = post('/V5/violation/delete')<{ id: Id }, unknown>
/** Takes the whole record and keeps its licence rows. */
export const violationDriveLicenseRecord = post('/V5/violation/driveLicenseRecord')<
  Partial<ViolationRecord>,
  unknown
>
/** The list is the whole new set. */
export const violationLabelAdd = post('/V5/violation/label/add')<
  { id: Id; violationLabelIdList: Id[] },
  unknown
>

/** The note of one reminder to pay. */
export interface UrgeRecord {
  id?: Id | null
  description?: string | null
  createUserName?: string | null
  createTime?: string | null
}

/** Of a violation that was never reminded there may be nothing. */
export const violationUrgeList = postForSummary('/V5/violation/urge/list')<
  { id: Id },
  { violationId: Id; urgePayStatus?: number | null; urgeList?: UrgeRecord[] | null }
>
/** The notes take the place of the stored ones. */
export const violationUrgeEdit = post('/V5/violation/urge/edit')<
  { violationId: Id; cooperateHandleState: number; urgeList: UrgeRecord[] },
  unknown
>

/** A text message that told a lessee of a violation. */
export interface ViolationSmsRecord extends Pick<
  ViolationRecord,
  | 'licenseNo'
  | 'eventStatusStr'
  | 'violantionCode'
  | 'eventTime'
  | 'memberName'
  | 'memberPhone'
  | 'eventScore'
  | 'eventAmount'
  | 'eventCityName'
> {
  smsSendTime?: string | null
  smsContent?: string | null
}

export interface ViolationSmsQuery extends PageQuery {
  /** Of the plate, the lessee's name or the violation's number. */
  smsKeyword?: string
  eventTimeStart?: string
  eventTimeEnd?: string
  eventStatusList?: Id[]
  memberPhone?: string
}

export const violationGetSmsList = postForPage('/V5/violation/getSmsList')<
  ViolationSmsQuery,
  PagedResult<ViolationSmsRecord>
>
