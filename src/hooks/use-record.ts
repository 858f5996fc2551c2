import { reactive, type InjectionKey } from 'vue'
import { onEvent, type AppEvents } from '@/platform/events'
import { onPageHide, onPageShow } from '@/platform/pages'
import { useLatest } from './use-latest'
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

/** The records from which a form is filled. While one is missing, `ve-form` takes no input and offers another try. */
export const formRecordsKey: InjectionKey<RecordState<unknown>[]> = Symbol('form records')

interface RecordOptions<Item> {
  reloadOn?: keyof AppEvents | (keyof AppEvents)[]
  /** Each time the user comes back to the page. */
  reloadOnShow?: boolean
  /** What the record is about, if the user can change that: the store, say. Of another one the old record is none. */
  about?(): unknown
  /** With each record that comes: the place to fill a form. */
  onLoad?(record: Item): unknown
}

/** Loads one record at once; only the newest answer counts. A `request` that gives nothing (a new record) loads nothing. */
export function useRecord<Item>(
  request: () => Promise<{ result: Item | null | undefined }> | undefined,
  { reloadOn = [], reloadOnShow, about, onLoad }: RecordOptions<Item> = {},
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
  const latest = useLatest(() => (state.record = undefined))

  async function reload() {
    const asked = request()
    if (!asked) return
    // A refusal, of which the user has been told, ends the load too.
    const settled = whileOpen(asked).catch(ignoreRefusal)
    const answering = latest(
      settled.then((answer) => ({ record: answer?.result })),
      about?.(),
    )
    Object.assign(state, { loading: true, missing: state.record === undefined })
    const answer = await answering
    if (!answer) return
    state.loading = false
    const { record } = answer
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
