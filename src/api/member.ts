import { post, type Id } from './post'

export interface MemberRecord {
  id: Id
  memberName: string
  phone: string
  sex?: number
  sexName?: string
  /** The enterprise client that they belong to. */
  clientId?: Id
  clientName?: string
  /** 0 normal, 1 blacklisted. */
  memberStatus: number
  memberStatusName: string
  memberLabel?: number
  memberLabelName?: string
  identityAuthStatusName?: string
  /** -1 not started, 0 failed, 1 and 2 started. */
  ecAuthenticationStatus: number
  ecAuthenticationStatusName: string
  authenticationFailedReason?: string
  emergencyContactName?: string
  emergencyContactPhone?: string
  /** 0 identity card, 1 passport. */
  cardType: number
  cardTypeName: string
  cardNumber?: string
  cardAddress?: string
  identityExpireTime?: string
  /** 1: valid for the long term, without a date. */
  identityLong?: number
  idCardFrontFileId?: string
  idCardReverseFileId?: string
  driverNumber?: string
  driverExpireTime?: string
  driverLong?: number
  driverFrontFileId?: string
  driverReverseFileId?: string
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

export const czcCustMemberFindQuery = post('/V5/czcCustMember/findQuery')<MemberSearch, MemberRecord[]>
/** Members who have rented. */
export const czcCustMemberFindOrderQuery = post('/V5/czcCustMember/findOrderQuery')<
  MemberSearch,
  MemberRecord[]
>
/** Nothing when no member has the number. */
export const czcCustMemberFindByPhone = post('/V5/czcCustMember/findByPhone')<
  { phone: string },
  MemberRecord | null
>
/** Whether a member may get this name and number; `msg` says what follows from it. */
export const czcCustMemberCheckMember = post('/V5/czcCustMember/checkMember')<
  { id?: Id; phone?: string; name?: string; type: 2 },
  { msg?: string }
>
