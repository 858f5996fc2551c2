import { computed } from 'vue'
import { czsOrderInfoSignRecord, zeltContractContractRecord, type ContractSignRecord } from '@/api/contract'
import { orderKinds, type OrderKindName } from '@/api/order-kinds'
import type { Id } from '@/api/post'
import { useRecord } from '@/hooks/use-record'
import { getStorage, removeStorage } from '@/platform/storage'

/** What the contract tab tells each of its lists. */
export interface OrderContractsProps {
  kind: OrderKindName
  orderId: Id
  /** The tab's code: the `payType` of a short-term order's contracts, the `contractAttribute` of a long-term one's. */
  contractPayType: number
  permissionPrefix: string
}

export const longOrderContracts = ({ orderId, contractPayType }: OrderContractsProps) =>
  czsOrderInfoSignRecord({ orderId, orderType: 2, pageSize: 10, contractAttribute: contractPayType })

/** An order and its contracts of one kind, read again at each return to the page. */
export function useOrderContracts(props: OrderContractsProps) {
  const { kind, orderId, contractPayType: payType } = props
  // The contracts of a short-term order are asked for by its number, so they wait for the order.
  const waits = kind === 'short-order'
  const detail = useRecord(() => orderKinds[kind].calls.detail({ id: orderId }), {
    reloadOnShow: true,
    onLoad: (): unknown => waits && contracts.reload(),
  })
  const order = computed(() => detail.record?.orderInfo)

  function request() {
    if (!waits) return longOrderContracts(props)
    const orderCode = order.value?.orderCode
    return orderCode ? zeltContractContractRecord({ orderId, orderCode, orderType: 1, payType }) : undefined
  }
  const contracts = useRecord<ContractSignRecord[]>(request, { reloadOnShow: !waits })

  const loading = computed(() => detail.loading || contracts.loading)
  /** The load whose failure leaves the list without contracts. */
  const source = computed(() => (waits && detail.missing ? detail : contracts))
  return { order, contracts, loading, source }
}

/** Whether an order's card has asked for a new contract of this kind. It is told once. */
export function takeTrigger(payType: 0 | 1) {
  const wanted = getStorage('triggerNewContract') === payType
  if (wanted) removeStorage('triggerNewContract')
  return wanted
}
