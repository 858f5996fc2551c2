import { post, postForList, postForPage, postToFind, type Id, type PagedResult, type PageQuery } from './post'

export interface MemberRecord {
  id: Id
  memberName: string
  phone: string
  sex?: Id | null
  sexName?: string | null
  /** The enterprise client that they belong to. */
  clientId?: Id | null
  clientName?: string | null
  /** 0 normal, 1 blacklisted. */
  memberStatus: number
  memberStatusName: string
  memberLabel?: number | null
  memberLabelName?: string | null
  identityAuthStatusName?: string | null
  /** -1 not started, 0 failed, 1 and 2 started. */
  ecAuthenticationStatus: number
  ecAuthenticationStatusName: string
  authenticationFailedReason?: string | null
  emergencyContactName?: string | null
  emergencyContactPhone?: string | null
  /** 0 identity card, 1 passport. */
  cardType: number
  cardTypeName: string
  cardNumber?: string | null
  cardAddress?: string | null
  identityExpireTime?: string | null
  /** 1: valid for the long term, without a date. */
  identityLong?: number | null
  idCardFrontFileId?: string | null
  idCardReverseFileId?: string | null
  driverNumber?: string | null
  driverExpireTime?: string | null
  driverLong?: number | null
  driverFrontFileId?: string | null
  driverReverseFileId?: string | null
  shortOrderNum: number
  longOrderNum: number
  shortOrderAmount: number
  longOrderAmount: number
}

interface MemberSearch {
  memberName?: string
  memberNamePhoneLike?: string
  /** Only members of this enterprise client. */
  clientId?: Id
  oldId?: Id
}

export const czcCustMemberFindQuery = postForList('/V5/czcCustMember/findQuery')<MemberSearch, MemberRecord[]>
/** Members who have rented this car. */
export const czcCustMemberFindOrderQuery = postForList('/V5/czcCustMember/findOrderQuery')<
  MemberSearch & { carId?: Id; orderTypeList?: number[] },
  MemberRecord[]
>
/** Nothing when no member has the number. */
export const czcCustMemberFindByPhone = postToFind('/V5/czcCustMember/findByPhone')<
  { phone: string },
  MemberRecord | null
>
/** Whether a member may get this name and number; `msg` says what follows from it. */
export const czcCustMemberCheckMember = post('/V5/czcCustMember/checkMember')<
  { id?: Id | null; phone?: string | null; name?: string | null; type: 2 },
  { msg?: string | null }
>

export interface MemberQuery extends PageQuery {
  memberNamePhoneLike?: string
  memberStatus?: number
  ecAuthenticationStatus?: number
}

export type MemberForm = Partial<MemberRecord>

export interface MemberBlock {
  id: Id
  /** The kinds of dishonesty, and their names in one text. */
  blockTypeList: Id[]
  blockTypeListStr: string
  reason: string
  fileIdList?: string[]
}

export const czcCustMemberPageList = postForPage('/V5/czcCustMember/pageList')<
  MemberQuery,
  PagedResult<MemberRecord>
>
export const czcCustMemberDetail = post('/V5/czcCustMember/detail')<{ id: Id }, MemberRecord>
/** Without `id` it makes a new member. */
export const czcCustMemberCreateUpdate = post('/V5/czcCustMember/createUpdate')<MemberForm, null>
export const czcCustMemberAddLabel = post('/V5/czcCustMember/addLabel')<
  Pick<MemberRecord, 'id' | 'memberLabel'>,
  null
>
export const czcCustMemberBlock = post('/V5/czcCustMember/block')<MemberBlock, null>
/** Takes a member off the blacklist. */
export const czcCustMemberNormal = post('/V5/czcCustMember/normal')<{ id: Id; reason: string }, null>
