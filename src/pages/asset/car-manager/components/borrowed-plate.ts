import { carInfoCheckBorrow, carInfoCheckLicenseNo } from '@/api/car-register'
import type { Id } from '@/api/post'
import { useWhileOpen } from '@/hooks/use-while-open'
import { showModal } from '@/platform/feedback'

/** A borrowed car may not take the plate of one that was given back: that one is borrowed again on the web. */
export function useBorrowedPlateCheck(whileOpen = useWhileOpen()) {
  return async (licenseNo: string, { id, vin, modelId }: { id?: Id; vin?: string; modelId?: Id }) => {
    await whileOpen(carInfoCheckLicenseNo({ licenseNo, vin, carInfoId: id }))
    const { result: wasReturned } = await whileOpen(carInfoCheckBorrow({ licenseNo, modelId }))
    if (wasReturned) {
      void showModal({
        title: '提示',
        content: '当前车牌号在归还车辆中已存在，请前往pc端网页版的归还车辆操作再次借入',
        showCancel: false,
        confirmText: '确认',
      })
    }
    return !wasReturned
  }
}
