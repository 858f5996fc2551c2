import type { StoredFee } from '@/api/order-fee'
import { orderKinds, type OrderKindName, type OrderRecord } from '@/api/order-kinds'
import type { RecordRow } from '@/components/record-rows/record-row'

/** What is due and `open` of a fee that is about to be confirmed, and the order that it belongs to. */
export function confirmedFeeRows(
  kind: OrderKindName,
  fee: StoredFee,
  open: number,
): RecordRow<OrderRecord>[] {
  const { code, plate, start, end, length } = orderKinds[kind].fields
  const [dueLabel, openLabel] = fee.costType === 10 ? ['应收金额', '待收金额'] : ['应付金额', '待付金额']
  return [
    { label: dueLabel, value: () => Math.abs(fee.totalAmount), money: true },
    { label: openLabel, value: () => Math.abs(open), money: true },
    { label: '订单号', value: code },
    { label: '承租人', value: 'memberName' },
    { label: '车牌号', value: plate },
    {
      label: '租赁周期',
      value: (order) => [`${order[start] ?? ''} - `, order[end], `租期：${order[length] || '-'}`],
    },
  ]
}
