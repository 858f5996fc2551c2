import { watch, type Ref } from 'vue'
import { useLatest } from '@/hooks/use-latest'
import { uploadFileGetFileInfoList } from '@/utils/upload-tool'
import { storedItem, type UploadItem } from './photo-item'

interface Field {
  modelValue?: (string | null | undefined)[] | null
  /** Loads only while the field is empty. */
  once: boolean
}

/** Shows the photos of the bound ids, one picture after another: on a poor network the first is there soon. */
export function useStoredPhotos(field: Field, lists: Ref<UploadItem[]>, changed: () => void) {
  const latest = useLatest()

  const isShown = (ids: string[]) =>
    ids.join() ===
    lists.value
      .flatMap((item) => item.fileIdStr || [])
      .map(String)
      .join()

  async function load() {
    const ids = (field.modelValue ?? []).filter(Boolean).map(String)
    const empty = !lists.value.length
    if (field.once ? !ids.length || !empty : !ids.length && empty) return
    // The field's own value comes back: photos that still wait for their upload must not be lost.
    if (isShown(ids) && lists.value.some((item) => !item.fileIdStr)) return
    // The tiles stand at once: a photo added meanwhile comes behind them and drops none of the bound ids.
    lists.value = ids.map(storedItem)
    if (!ids.length) return changed()
    await findPictures()
  }
  watch(() => field.modelValue, load, { immediate: true })
  watch(() => lists.value.length, showNext)

  async function findPictures() {
    const asked = lists.value.filter((item) => item.waitFetching && !item['data-url'])
    for (const item of asked) item.unavailable = false
    const idList = asked.map((item) => item.fileIdStr!)
    const answer = await latest(uploadFileGetFileInfoList({ idList }).catch(() => null))
    if (answer === undefined) return
    const addresses = new Map(answer?.result?.map((file) => [String(file.fileIdStr), file.openUrl]))
    for (const item of asked) {
      item['data-url'] = addresses.get(item.fileIdStr!)
      item.unavailable = !item['data-url']
    }
    if (!addresses.size) return
    // What the server leaves out of its list is gone.
    lists.value = lists.value.filter((item) => !asked.includes(item) || addresses.has(item.fileIdStr!))
    changed()
    showNext()
  }

  function showNext() {
    const item = lists.value.find((one) => one.waitFetching && one['data-url'])
    if (item) Object.assign(item, { url: item['data-url'], waitFetching: false })
  }

  /** The picture of a tile has come, or won't: the next may load. */
  const pictureDone = (item: UploadItem) => item.waitFetching || item.new || showNext()

  return { pictureDone, findPictures }
}
