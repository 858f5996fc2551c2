import { post, postForPage, type Id, type PagedResult, type PageQuery } from './post'

/** An emptied amount field holds "". */
type Amount = number | '' | null

/** One of the risks that a commercial policy covers. */
export interface InsuredKind {
  id?: Id | null
  /** A value of the dictionary "insure_business_kind_type". */
  insureKindType?: Id | null
  insureKindTypeStr?: string | null
  insuredSum?: Amount
  /** The premium. */
  insureAmt?: Amount
}

/** What staff enter of a policy. */
export interface PolicyEntry {
  /** 0 compulsory, 1 commercial. */
  insureKind: number
  /** The store to which the policy belongs. */
  siteId?: Id | null
  siteName?: string | null
  /** The insurer, a supplier. */
  insureCompany?: Id | null
  insureCompanyStr?: string | null
  /** The insurer's number. */
  insureNo?: string | null
  beginDate?: string | null
  endDate?: string | null
  /** Both dates once both are set, for the form's rule. */
  times?: string[] | null
  /** A compulsory policy has one sum and premium, a commercial one a list of them. */
  insuredSum?: Amount
  insureAmt?: Amount
  carInsureDetail?: InsuredKind[] | null
  policyImgFileId?: string | null
  /** The insurer's salesperson. */
  experiencedPorsen?: string | null
  experiencedPhone?: string | null
}

export interface InsurancePolicy extends PolicyEntry {
  id: Id
  /** Our own number. */
  insureCode?: string | null
  insureKindStr?: string | null
  /** 0 not yet valid, 1 valid, 2 expired, 3 refunded. */
  insureStatus: number
  insureStatusStr?: string | null
  /** 1: it may be renewed. */
  renewInsure?: number | null
  /** As list rows name the insurer. */
  insureCompanyName?: string | null
  carId?: Id | null
  licenseNo?: string | null
  modelName?: string | null
  vin?: string | null
  /** The store and the yard to which the car belongs now. */
  carSiteName?: string | null
  libraryName?: string | null
}

export const carInsuranceDetail = post('/V5/carInsurance/detail')<{ id: Id }, InsurancePolicy>

/** One car's policies of one kind. */
export const carInsuranceFindDetail = postForPage('/V5/carInsurance/findDetail')<
  { carId: Id; insureKind: number } & PageQuery,
  PagedResult<InsurancePolicy>
>

export interface InsuranceQuery extends PageQuery {
  insureStatusList?: number[]
  licenseNoLike?: string
  carSiteIdList?: Id[]
  siteIdList?: Id[]
  insureKind?: number
  supplierIdList?: Id[]
  startDateStart?: string
  startDateEnd?: string
  endDateStart?: string
  endDateEnd?: string
  /** Of the insurer's number or our own. */
  insureNoLike?: string
}

export const carInsuranceGetPageList = postForPage('/V5/carInsurance/getPageList')<
  InsuranceQuery,
  PagedResult<InsurancePolicy>
>

/** Makes a policy of each entry. */
export const carInsuranceInsertInsure = post('/V5/carInsurance/insertInsure')<
  Pick<InsurancePolicy, 'carId' | 'licenseNo' | 'siteId' | 'siteName' | 'insureKind'> & {
    insureAddList: PolicyEntry[]
  },
  unknown
>
export const carInsuranceEditInsure = post('/V5/carInsurance/editInsure')<
  PolicyEntry & { id?: Id; carId?: Id | null },
  unknown
>
export const carInsuranceRefundInsure = post('/V5/carInsurance/refundInsure')<
  { id: Id; backDate: string; backAmount?: number },
  unknown
>
/** `id` is that of the policy which ends; the rest describes the next one. */
export const carInsuranceRenewInsure = post('/V5/carInsurance/renewInsure')<InsurancePolicy, unknown>
