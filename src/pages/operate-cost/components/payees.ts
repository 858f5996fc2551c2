import type { CostAccount } from '@/api/cost'
import {
  sameIndustryInfoDetail,
  sameIndustryInfoSaveBank,
  staffDetail,
  staffSaveBank,
  supplierDetail,
  supplierSaveBank,
  type BankInfo,
} from '@/api/payee'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'

/** The calls that read and extend the accounts of each kind of payee. */
export const payees = {
  staffOrder: { detail: staffDetail, saveBank: staffSaveBank },
  peerOrder: { detail: sameIndustryInfoDetail, saveBank: sameIndustryInfoSaveBank },
  supplierOrder: { detail: supplierDetail, saveBank: supplierSaveBank },
}

export type PayeeKind = keyof typeof payees

export const payeeCalls = (orderType?: string) => payees[orderType as PayeeKind] ?? payees.staffOrder

/** The list of accounts leaves the chosen one here, and the form beneath takes it when it is shown again. */
const storageKey = 'checkedBankInfo'

export const leaveChosenAccount = (account: BankInfo) => setStorage(storageKey, account)

export function takeChosenAccount(): CostAccount | undefined {
  const account = getStorage<BankInfo>(storageKey)
  removeStorage(storageKey)
  if (!account) return
  return {
    collectBackId: account.id,
    collectInExpWay: account.inExpWay,
    collectInExpWayName: account.inExpWayName,
    collectCard: account.bankCardNumber,
    collectBackName: account.bank,
  }
}
