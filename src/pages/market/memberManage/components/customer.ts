import type { MemberRecord } from '@/api/member'
import { emitEvent } from '@/platform/events'
import { showToast } from '@/platform/feedback'
import type { Page } from '@/platform/pages'
import { hasValue } from '@/utils'
import { backFrom } from '@/utils/page-exit'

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

/** A card's two lines of orders or of amounts. */
export function byOrderKind(short: Figure, long: Figure, unit: string) {
  const shown = (figure: Figure) => `${hasValue(figure) ? figure : '-'} ${unit}`
  return [`自驾短租 ${shown(short)}`, `自驾长租 ${shown(long)}`]
}

/** How every page that changes a customer ends. */
export function finishCustomerChange(page: Page) {
  void showToast({ title: '操作成功', icon: 'success' })
  emitEvent('refreshData')
  return backFrom(page)
}
