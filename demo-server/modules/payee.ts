/*
 * Shows and adds the bank accounts of staff, peers and suppliers. All accounts lie in one list,
 * data.payeeAccounts, told apart by collectType and collectId together. `detail` and `saveBank`
 * are made for each type and both count on accountsOf.
 */
import type * as api from '../../src/api/payee'
import type { Id } from '../../src/api/post'
import { nextId, recordOf } from '../core/records'
import { refuse, type Answers, type Server } from '../core/types'
import type { Company } from '../data/company'
import { costNames } from '../data/names'

/**
 * The number is stored with each account, and the name is the list of the company that holds such
 * payees.
 */
const payees = { 1: 'staff', 2: 'peers', 3: 'suppliers' } as const
type CollectType = keyof typeof payees

function accountsOf(collectType: CollectType, id: Id, data: Company) {
  // The payee's own id is a number, which the strict comparison below needs; the id from the query
  // may be text.
  const payee = recordOf<{ id: number }>(data[payees[collectType]], id)
  return data.payeeAccounts.filter(
    (account) => account.collectType === collectType && account.collectId === payee.id,
  )
}

const detail =
  (collectType: CollectType) =>
  ({ id }: { id: Id }, { data }: Server): api.Payee => ({
    backInfoList: accountsOf(collectType, id, data).map(({ id, inExpWay, bankCardNumber, bank }) => ({
      id,
      inExpWay,
      inExpWayName: costNames.inExpWayList[inExpWay],
      bankCardNumber,
      bank,
    })),
  })

const saveBank =
  (collectType: CollectType) =>
  ({ id, backInfoList }: api.AddedAccounts, { data }: Server) => {
    // Stored and new accounts count together, before any is added, so a refusal leaves nothing
    // half done: 8 stored and 2 new pass, 8 and 3 do not.
    if (accountsOf(collectType, id, data).length + backInfoList.length > 10) throw refuse('收款账号最多10个')
    for (const { inExpWay, bankCardNumber, bank } of backInfoList) {
      // Each account is pushed before the next asks for an id, so nextId sees the ids already
      // given in this loop.
      data.payeeAccounts.push({
        id: nextId(data.payeeAccounts, 790000),
        collectType,
        collectId: Number(id),
        inExpWay: Number(inExpWay),
        bankCardNumber,
        bank,
      })
    }
    return null
  }

export default {
  '/V5/staff/detail': detail(1),
  '/V5/sameIndustryInfo/detail': detail(2),
  '/supplier/detail': detail(3),
  '/V5/staff/saveBank': saveBank(1),
  '/V5/sameIndustryInfo/saveBank': saveBank(2),
  '/supplier/saveBank': saveBank(3),
} satisfies Answers<typeof api>
