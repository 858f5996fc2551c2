import { storeIds } from '@/config/settings'
import { systemInfo } from '@/platform/device'
import { showToast } from '@/platform/feedback'
import { openUrl } from '@/platform/runtime'

const open = (address: string) => openUrl(address).catch((failure) => console.debug('update', failure))

const isIos = () => systemInfo().platform === 'ios'

/** The full installation package; the system downloads and installs it. */
export function openPackage(address: string) {
  if (isIos()) void showToast('请到AppStore进行更新')
  else void open(address)
}

/** The app's page in the store of the phone. Makers without one of their own send an address. */
export function openStore(address: string) {
  if (isIos()) {
    openUrl(`itms-apps://itunes.apple.com/cn/app/id${storeIds.appStore}`).catch(() =>
      showToast('如果失败，请联系客服AppStore是否已上架该应用'),
    )
  } else if (systemInfo().maker === 'HUAWEI') {
    void open(`appmarket://details?id=${storeIds.appGallery}`)
  } else if (address) {
    void open(address)
  } else {
    void showToast('请联系客服是否已上架该应用')
  }
}
