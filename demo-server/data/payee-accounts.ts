import { createPeers, createSuppliers } from './partners'
import { createRandom } from './random'
import type { Staff } from './staff'

export interface PayeeAccount {
  id: number
  /** Whose it is: 1 a staff member's, 2 a peer company's, 3 a supplier's. */
  collectType: number
  collectId: number
  inExpWay: number
  bankCardNumber: string
  bank: string
}

const banks = ['工商银行杭州城站支行', '招商银行杭州分行', '建设银行杭州滨江支行', '杭州银行西湖支行']

/** Everyone has a bank account; staff are also paid to their phones. */
export function createPayeeAccounts(staff: Staff[]) {
  const random = createRandom('payee accounts')
  const atBank = (collectType: number, collectId: number) => ({
    collectType,
    collectId,
    inExpWay: 1,
    bankCardNumber: `62220212${random.between(10_000_000, 99_999_999)}`,
    bank: random.pick(banks),
  })
  return [
    ...staff.flatMap(({ id, phone }) => [
      atBank(1, id),
      { collectType: 1, collectId: id, inExpWay: 2, bankCardNumber: phone, bank: '' },
    ]),
    ...createPeers().map(({ id }) => atBank(2, id)),
    ...createSuppliers().map(({ id }) => atBank(3, id)),
  ].map((account, index): PayeeAccount => ({ id: 790001 + index, ...account }))
}
