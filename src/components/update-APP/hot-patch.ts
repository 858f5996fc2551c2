import { computed, ref } from 'vue'
import { showToast } from '@/platform/feedback'
import { downloadFile } from '@/platform/http'
import { installPackage } from '@/platform/runtime'
import { globalData } from '@/utils/global-data'

/** How the bar shows the progress, all in percent: its fill, and where the label stands above it. */
export function progressBar(percent: number) {
  if (percent < 10) return { fill: 11, label: 1 }
  return { fill: percent, label: percent > 90 ? 89 : percent - 10 }
}

/** Only the server that the app talks to anyway may hand out packages without encryption. */
const isTrusted = (address: string) =>
  address.startsWith('https://') || address.startsWith(`${new URL(globalData.requestUrl).origin}/`)

/** Downloads and installs a package; a failure is told, and the user may try again. */
export function useHotPatch() {
  const downloading = ref(false)
  const percent = ref(0)

  /** True when the package is in place and waits for a restart. */
  async function install(address: string) {
    percent.value = 0
    downloading.value = true
    try {
      if (!isTrusted(address)) throw new Error(`Not a safe address: ${address}`)
      const { statusCode, filePath } = await downloadFile({
        url: address,
        onProgress: (value) => (percent.value = value),
      })
      if (statusCode !== 200) throw new Error(`Status ${statusCode}`)
      await installPackage(filePath)
      return true
    } catch (failure) {
      console.debug('update', failure)
      downloading.value = false
      void showToast('更新失败，请稍后再试')
      return false
    }
  }

  return { downloading, bar: computed(() => progressBar(percent.value)), install }
}
