/*
 * Turns the numeric codes of a contract record into a tag colour and yes-or-no answers, which rows
 * and actions use to decide what they show.
 */
import type { ContractSignRecord } from '@/api/contract'
import type { EnterpriseDetail } from '@/api/main'
import type { OrderKind } from '@/api/order-kinds'
import type { CardTone } from '@/vehicle-ui/components/card/tones'

const tones: [CardTone, number[]][] = [
  ['blue', [2]],
  ['green', [3, 10]],
  ['pink', [4, 5, 6, 7, 8, 11, -1]],
  ['purple', [9]],
]

/**
 * Null becomes 0 and undefined NaN; neither is in the table, so both end up gray, as do 1 and -2.
 */
export const contractStatusTagType = (contractStatus?: number | null) =>
  tones.find(([, statuses]) => statuses.includes(Number(contractStatus)))?.[0] ?? 'gray'

/**
 * Returns a predicate that fits a `show` field. It compares strictly, so a status that is a string
 * matches nothing.
 */
export const statusIn =
  (...statuses: number[]) =>
  ({ contractStatus }: ContractSignRecord) =>
    statuses.includes(contractStatus)

export const isMadeByHand = ({ createWay }: ContractSignRecord) => Number(createWay) === 2

/**
 * Both are needed: the attribute 2 and one of the statuses 10 and 11.
 */
export const isOnPaper = (contract: ContractSignRecord) =>
  contract.contractAttribute === 2 && statusIn(10, 11)(contract)

export const hasCompanyLessee = ({ leaseType }: ContractSignRecord) => leaseType === 1

/** Not every company has the paid signing service, and not for both kinds of order. */
export const offersPaidContracts = ({ config }: Partial<EnterpriseDetail>, kind?: OrderKind) =>
  config?.userEcontractEnabled === 1 &&
  !!config.userContractServiceType?.some((code) => code === kind?.contractServiceType)

/** For a generation that failed with the code 1001. */
export const renameAdvice = '请将承租人姓名修改为上次已通过实名认证的姓名，再进行重新生成合同的操作。'
