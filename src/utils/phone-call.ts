import { phoneCall } from '@/platform/device'
import { showToast } from '@/platform/feedback'
import { premissionCheck } from './permission'

/** Dials a number. The server masks some of them ("138****0101"): those can't be called. */
export async function callPhone(number?: string) {
  if (!number) return
  if (number.includes('*')) return void showToast('手机号格式有误，暂无法拨打')
  if ((await premissionCheck('CALL_PHONE')) === 1) phoneCall(number)
}
