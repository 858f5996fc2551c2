import { computed, ref } from 'vue'
import { showToast } from '@/platform/feedback'
import { downloadPackage, installPackage } from '@/platform/runtime'

/** How the bar shows the progress, all in percent: its fill, and where the label stands above it. */
export function progressBar(percent: number) {
  if (percent < 10) return { fill: 11, label: 1 }
  return { fill: percent, label: percent > 90 ? 89 : percent - 10 }
}

/** Downloads and installs a package; a failure is told, and the user may try again. */
export function useHotPatch() {
  const downloading = ref(false)
  const percent = ref(0)

  /** True when the package is in place and waits for a restart. */
  async function install(address: string) {
    percent.value = 0
    downloading.value = true
    try {
      const { statusCode, filePath } = await downloadPackage({
        url: address,
        onProgress: (value) => (percent.value = value),
      })
      if (statusCode !== 200) throw { statusCode }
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
