import { computed, reactive, ref } from 'vue'
import {
  inExpAccountGetAccountByWayAndType,
  inExpAccountGetWayByType,
  type PaymentWay,
} from '@/api/payment-account'
import type { Id } from '@/api/post'
import { useFormWork } from '@/hooks/use-form-work'
import { useLatest } from '@/hooks/use-latest'
import { useOptions } from '@/hooks/use-options'
import { sameValue } from '@/vehicle-ui/same-value'
import { isCompanyWay, qrCodeWay, type WayRule } from './way-rules'

export interface PaymentWayOption {
  value: string
  label: string
  type: PaymentWay['type']
}

interface PaymentOptions {
  /** Whether accounts that collect (0) or pay out (1) are wanted; as the chosen way says, unless given. */
  accountType?(): number
  accountLabel?(account: { account: string; bank?: string | null }): string
  /** False where way -1 is a way like any other: no QR code is shown for it. */
  qrCode?: boolean
}

const pick = { required: true, message: '请选择' }
const enter = { required: true, message: '请输入' }

/**
 * The ways in which money may change hands, and the accounts of the way that the form has. Only the newest answers
 * count; after a failure, which the user has been told of, the ways stay as they were, and an empty picker offers
 * another try.
 */
export function usePaymentWays(
  form: { paymentWay?: Id | null; account?: Id | null },
  {
    accountType,
    accountLabel = ({ account, bank }) => [account, bank].filter(Boolean).join('_'),
    qrCode = true,
  }: PaymentOptions = {},
) {
  const ways = ref<PaymentWayOption[]>([])
  const accounts = ref<{ value: Id; label: string }[]>([])
  const chosen = computed(() => ways.value.find(({ value }) => sameValue(value, form.paymentWay)))
  const byQrCode = computed(() => qrCode && sameValue(form.paymentWay, qrCodeWay))
  const latestWays = useLatest()
  const latestAccounts = useLatest()
  const askWays = useOptions()
  const askAccounts = useOptions()
  const work = useFormWork()

  /** Offers the ways to collect (`type` 0) or pay out (1) that pass `keep`. Resolves true unless overtaken. */
  async function load(type: number, keep: WayRule = isCompanyWay) {
    const answer = await latestWays(inExpAccountGetWayByType({ type }))
    if (!answer) return false
    ways.value = (answer.result ?? [])
      .map((way) => ({ ...way, way: String(way.way) }))
      .filter(keep)
      .map(({ way, wayStr, type }) => ({ value: way, label: wayStr, type }))
    return true
  }

  /** The form's way has changed: the account of the old one is void. */
  async function choose() {
    form.account = ''
    accounts.value = []
    // A single account is chosen by itself.
    await work.during(askAccounts(loadAccounts))
  }

  async function loadAccounts() {
    const way = chosen.value
    if (!way) return
    const query = { way: Number(way.value), type: accountType?.() ?? Number(way.type) }
    const answer = await latestAccounts(inExpAccountGetAccountByWayAndType(query))
    if (!answer || chosen.value?.value !== way.value) return
    accounts.value = (answer.result ?? []).map((account) => ({
      value: account.id,
      label: byQrCode.value ? (account.bank ?? '') : accountLabel(account),
    }))
    if (byQrCode.value && accounts.value.length === 1) form.account = accounts.value[0]!.value
  }

  /** Of a form with `payment-fields`. */
  const rules = computed(() => ({
    paymentWay: pick,
    paymentTime: pick,
    actualAmount: enter,
    customerName: enter,
    account: byQrCode.value ? pick : [],
  }))

  return reactive({
    ways,
    accounts,
    chosen,
    byQrCode,
    rules,
    /** Runs the steps that lead to `load`, and again when the user asks after one was refused. A tap waits for them. */
    offer: (steps: () => Promise<unknown>) => work.during(askWays(steps)),
    load,
    choose,
  })
}

export type PaymentWays = ReturnType<typeof usePaymentWays>
