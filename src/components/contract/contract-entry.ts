import type { LongOrderContract } from '@/api/long-order'
import { useUserInfoStore } from '@/stores/modules/user'
import { rowRules } from '@/vehicle-ui/components/form/rules'

/** A paper contract in a form; with the `status` "view" its file is only shown. */
export type ContractEntry = LongOrderContract & { status?: 'view' | 'edit' }

/** For the list that comes with an order: a contract that has its file is not asked for again. */
export function markContractsViewable(entries: ContractEntry[]) {
  for (const entry of entries) if (entry.contractFileId) entry.status = 'view'
  return entries
}

/** A company that signs its long-term contracts electronically attaches none to its forms. */
export function usesPaperContracts() {
  const { contractServiceType, config } = useUserInfoStore().enterpriseDetail
  return !(contractServiceType?.includes(1) && config?.userContractServiceType?.includes(1))
}

/** For a form's `contractList`: a file needs its number. */
export const contractRules = (entries: ContractEntry[] = []) =>
  rowRules('contractList', entries, ({ contractFileId }) => ({
    contractNo: { required: !!contractFileId, message: '请输入合同编号' },
  }))

export const lacksContractNo = (entries: ContractEntry[]) =>
  entries.some(({ contractFileId, contractNo }) => contractFileId && !contractNo)

/** The one contract of a form, as the form's body names it. */
export const contractFields = ([entry]: ContractEntry[]) => ({
  contractFileId: entry?.contractFileId,
  contractNo: entry?.contractNo,
  contractName: entry?.contractFileName,
})
