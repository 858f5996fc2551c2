import { provide, type Ref } from 'vue'
import type { Id } from '@/api/post'
import { usePage } from '@/platform/pages'
import { useFold, type FoldGroup } from './use-fold'
import { secondTapOver, tellReplaced } from './use-form-work'
import { formRecordsKey, type RecordState } from './use-record'
import { useSubmit } from './use-submit'

type FieldError = { field: string }

/** The template ref of a `ve-form`, or of a component that hands on its form's `validate`. */
export type FormRef = Readonly<
  Ref<
    | { validate(report?: (valid: boolean, errors: FieldError[]) => unknown): Promise<boolean> }
    | null
    | undefined
  >
>

export interface FormOptions {
  /**
   * Records that fill the form. While one is missing, the form takes no input and offers another try, and the button
   * asks for it again and sends nothing.
   */
  needs?: RecordState<unknown> | RecordState<unknown>[]
  /** The form takes nothing over from the records that it needs: it may be filled in before they have come. */
  startsEmpty?: boolean
  /** The form is not sent yet: it only goes on to its next step. */
  step?: boolean
  /** What a dialog is open for that serves a whole list: see `useSubmit`. */
  record?: () => Id | undefined
  /** Cards bound to `foldStatus`: after a failed check those without an error close. */
  folds?: FoldGroup[]
}

/** Checks the forms that are on the page, leads to the first error, and else sends once, as `useSubmit` does. */
export function useForm(
  forms: FormRef | FormRef[],
  send: () => Promise<unknown>,
  { needs = [], startsEmpty, step, record, folds = [] }: FormOptions = {},
) {
  const { foldStatus, foldValidate, foldAddItem } = useFold(folds)
  const page = usePage()
  const records = [needs].flat()
  if (records.length && !startsEmpty) provide(formRecordsKey, records)

  async function check() {
    const errors: FieldError[] = []
    const verdicts = await Promise.all(
      [forms].flat().map((form) => form.value?.validate((_, found) => errors.push(...found))),
    )
    foldValidate(errors)
    return !verdicts.includes(false)
  }

  const sending = useSubmit(async () => {
    const missing = records.filter((needed) => needed.missing)
    if (missing.length) await Promise.all(missing.map((needed) => needed.reload()))
    else if (!(await check())) return
    else if (!step && tellReplaced(page)) await secondTapOver()
    else await send()
  }, record)

  return { ...sending, foldStatus, foldAddItem }
}
