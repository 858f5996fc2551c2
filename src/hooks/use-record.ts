import { reactive } from 'vue'
import { onEvent, type AppEvents } from '@/platform/events'
import { onPageHide, onPageShow } from '@/platform/pages'
import { ignoreRefusal } from './use-submit'
import { useWhileOpen } from './use-while-open'

export interface RecordState<Item> {
  /** Nothing until it has come; a failed reload keeps the one before. The page may change it. */
  record: Item | undefined
  loading: boolean
  /** It was asked for and has not come. */
  missing: boolean
  /** It is missing, and no longer on its way. */
  failed: boolean
  /** Never rejects with a refusal: the user has been told. */
  reload(): Promise<void>
}

interface RecordOptions<Item> {
  reloadOn?: keyof AppEvents | (keyof AppEvents)[]
  /** Each time the user comes back to the page. */
  reloadOnShow?: boolean
  /** With each record that comes: the place to fill a form. */
  onLoad?(record: Item): unknown
}

/** Loads one record at once; only the newest answer counts. A `request` that gives nothing (a new record) loads nothing. */
export function useRecord<Item>(
  request: () => Promise<{ result: Item | null | undefined }> | undefined,
  { reloadOn = [], reloadOnShow, onLoad }: RecordOptions<Item> = {},
): RecordState<Item> {
  const state = reactive({
    record: undefined,
    loading: false,
    missing: false,
    get failed() {
      return this.missing && !this.loading
    },
    reload,
  }) as RecordState<Item>
  const whileOpen = useWhileOpen()
  let newest = 0

  async function reload() {
    const asked = request()
    if (!asked) return
    const turn = ++newest
    Object.assign(state, { loading: true, missing: state.record === undefined })
    const record = (await whileOpen(asked).catch(ignoreRefusal))?.result
    if (turn !== newest) return
    state.loading = false
    if (record === null || record === undefined) return
    Object.assign(state, { record, missing: false })
    await Promise.resolve(onLoad?.(state.record!)).catch(ignoreRefusal)
  }

  for (const event of [reloadOn].flat()) onEvent(event, () => void reload())
  if (reloadOnShow) {
    let wasAway = false
    onPageHide(() => (wasAway = true))
    onPageShow(() => wasAway && reload())
  }
  void reload()
  return state
}
