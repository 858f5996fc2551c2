import type { Id } from '@/api/post'
import { openPage } from '@/platform/pages'
import type { OperateItem } from '@/vehicle-ui/components/operate-list/operate-item'

interface QrOptions<Fee> {
  /** The opener's route below "pages/". */
  from: 'order/short-order/detail/index' | 'order/long-order/detail/index' | 'asset/asset-fee/list'
  /** The module whose rights count: "zeltapp:order:short-order". */
  rights: string
  /** Whether the fee waits for its bill. */
  show(fee: Fee): unknown
  owner(fee: Fee): { refId?: Id | null; bizType: 1 | 2 | 3 }
}

/** What staff may do with a fee whose QR code is out. */
export function qrOperations<Fee extends { id: Id }>(options: QrOptions<Fee>): OperateItem<Fee>[] {
  const { from, rights, show, owner } = options
  const opens = (from: string) => (fee: Fee) =>
    openPage('/pages/common/components/qrcode', { id: fee.id, ...owner(fee), from })
  return [
    { label: '取消收款', permission: `${rights}.qrcodeCancel`, show, method: opens(`${from}_cancel`) },
    { label: '收款码', permission: `${rights}.qrcode`, show, method: opens(from) },
  ]
}
