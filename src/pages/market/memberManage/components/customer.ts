import type { MemberRecord } from '@/api/member'
import type { RecordRow } from '@/components/record-rows/record-row'
import { hasValue, numFormatThousands } from '@/utils'

/** What members and enterprise clients have in common: how far they are verified for electronic contracts. */
export type Customer = Pick<
  MemberRecord,
  'ecAuthenticationStatus' | 'ecAuthenticationStatusName' | 'authenticationFailedReason'
>

/** Its slot draws an `authentication-status`. */
export const authenticationRow = {
  label: '电子合同认证状态',
  value: 'ecAuthenticationStatusName',
  empty: '',
} as const

/** From then on, a new name undoes the verification. */
export const hasStartedAuthentication = ({ ecAuthenticationStatus }: Customer) =>
  [0, 1, 2].includes(ecAuthenticationStatus)

type Figure = number | null | undefined
type ByOrderKind = [short: Figure, long: Figure]

const byOrderKind = ([short, long]: ByOrderKind, unit: string, format: (figure: Figure) => string) => {
  const shown = (figure: Figure) => `${hasValue(figure) ? format(figure) : '-'} ${unit}`
  return [`自驾短租 ${shown(short)}`, `自驾长租 ${shown(long)}`]
}

/** With these both kinds of card end: how often the customer has rented, and for how much. */
export const turnoverRows = <Item>(
  orders: (customer: Item) => ByOrderKind,
  amounts: (customer: Item) => ByOrderKind,
): RecordRow<Item>[] => [
  { label: '累计下单', value: (customer) => byOrderKind(orders(customer), '单', String) },
  { label: '累计消费', value: (customer) => byOrderKind(amounts(customer), '元', numFormatThousands) },
]
