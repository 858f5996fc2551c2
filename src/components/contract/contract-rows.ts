/*
 * Describes the rows that contract cards list, as data: a label, the record field or function that
 * supplies the value, and where needed a status condition built with `statusIn`.
 */
import type { ContractSignRecord } from '@/api/contract'
import type { RecordRow } from '../record-rows/record-row'
import { hasCompanyLessee, isMadeByHand, statusIn } from './contract-status'

export type ContractRow = RecordRow<ContractSignRecord>

/**
 * The lease type decides which name counts; the other is not tried when the chosen one is empty.
 */
export const lesseeOf = (contract: ContractSignRecord) =>
  hasCompanyLessee(contract) ? contract.lesseeCompanyName : contract.lesseeName

/** The rows of lessee and lessor, shown in these statuses. The card draws their values, and who has signed. */
export const sideRows = (...statuses: number[]): ContractRow[] => [
  { label: '承租方', value: 'lesseeName', show: statusIn(...statuses) },
  { label: '出租方', value: 'tenantName', show: statusIn(...statuses) },
]

/**
 * A contract made by hand gets no value here, even if its record carries a node.
 */
export const createNodeRow: ContractRow = {
  label: '创建节点',
  value: (contract) => (isMadeByHand(contract) ? undefined : contract.createNode),
}

export const templateRows: ContractRow[] = [
  { label: '合同类型', value: 'contractTypeName' },
  { label: '合同模板名称', value: 'templateName' },
]

export const storeRow: ContractRow = { label: '归属门店', value: 'siteName' }

export const startRows: ContractRow[] = [
  { label: '发起人', value: 'startPersonName' },
  { label: '发起签署时间', value: 'startTime' },
  { label: '发起节点', value: 'startNode' },
]
