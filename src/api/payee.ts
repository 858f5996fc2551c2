import { post, type Id } from './post'

/** An account into which a staff member, a peer company or a supplier is paid. Each has at most ten. */
export interface BankInfo {
  id: Id
  /** 1 a bank account, the only way that has a `bank`. */
  inExpWay: number
  inExpWayName?: string | null
  bankCardNumber: string
  bank?: string | null
}

export interface Payee {
  backInfoList?: BankInfo[] | null
}

/** Only the accounts to add: the payee's others stay. */
export interface AddedAccounts {
  id: Id
  backInfoList: { inExpWay: Id; bankCardNumber: string; bank: string }[]
}

export const staffDetail = post('/V5/staff/detail')<{ id: Id }, Payee>
export const sameIndustryInfoDetail = post('/V5/sameIndustryInfo/detail')<{ id: Id }, Payee>
export const supplierDetail = post('/supplier/detail')<{ id: Id }, Payee>

export const staffSaveBank = post('/V5/staff/saveBank')<AddedAccounts, null>
export const sameIndustryInfoSaveBank = post('/V5/sameIndustryInfo/saveBank')<AddedAccounts, null>
export const supplierSaveBank = post('/supplier/saveBank')<AddedAccounts, null>
