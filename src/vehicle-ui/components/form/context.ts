import type { InjectionKey } from 'vue'

/** A row as its form sees it. */
export interface FormRow {
  readonly prop: string
  /** False once the page has taken the row away: it then blocks nothing. */
  shown: boolean
  message: string
  /** Opens the card in which the row lies. */
  unfold?: () => void
}

export interface FormContext {
  readonly children: FormRow[]
  readonly model: object
  readonly originalModel: object
}

export const formKey: InjectionKey<FormContext> = Symbol('ve-form')

type Branch = Record<string, unknown> | undefined

/** The value at "list.0.name", or nothing where the path leads nowhere. */
export const readPath = (model: object, path: string) =>
  path.split('.').reduce<unknown>((branch, step) => (branch as Branch)?.[step], model)

export function writePath(model: object, path: string, value: unknown) {
  const steps = path.split('.')
  const last = steps.pop()!
  const branch = steps.length ? readPath(model, steps.join('.')) : model
  if (branch) (branch as Record<string, unknown>)[last] = value
}
