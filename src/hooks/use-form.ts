import type { Ref } from 'vue'
import { useFold, type FoldGroup } from './use-fold'
import type { RecordState } from './use-record'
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
  /** Loaded records that the form sends back. While one is missing, the button asks for it again and sends nothing. */
  needs?: RecordState<unknown> | RecordState<unknown>[]
  /** Cards bound to `foldStatus`: after a failed check those without an error close. */
  folds?: FoldGroup[]
}

/** Checks the forms that are on the page, leads to the first error, and else sends once, as `useSubmit` does. */
export function useForm(
  forms: FormRef | FormRef[],
  send: () => Promise<unknown>,
  { needs = [], folds = [] }: FormOptions = {},
) {
  const { foldStatus, foldValidate, foldAddItem } = useFold(folds)

  async function check() {
    const errors: FieldError[] = []
    const verdicts = await Promise.all(
      [forms].flat().map((form) => form.value?.validate((_, found) => errors.push(...found))),
    )
    foldValidate(errors)
    return !verdicts.includes(false)
  }

  const sending = useSubmit(async () => {
    const missing = [needs].flat().filter((needed) => needed.missing)
    if (missing.length) await Promise.all(missing.map((needed) => needed.reload()))
    else if (await check()) await send()
  })

  return { ...sending, foldStatus, foldAddItem }
}
