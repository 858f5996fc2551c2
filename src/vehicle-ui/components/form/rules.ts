type Answer = string | { message: string }

export interface FormRule {
  required?: boolean
  /** Shown under the row when the rule fails. */
  message?: string
  /** What the value's text must look like. */
  match?: RegExp | string
  pattern?: RegExp | string
  /** Exact length of the value's text. */
  len?: number
  type?: 'number' | 'array'
  /** Least number of entries of a list. */
  min?: number
  /** Accepted; rules are read when the page asks for validation. */
  trigger?: string
  /** Fails by calling back with a text; the first call decides. A method, so that pages may name the value's type. */
  validator?(rule: FormRule, value: unknown, callback: (failure?: Answer) => void): void
}

/** Field path ("orderFee.0.amount") to what must hold there. */
export type FormRules = Record<string, FormRule | FormRule[]>

/** The rules of each row of a list, under the paths that its form rows name: "fees.0.amount". For a `computed`. */
export function rowRules<Row>(
  path: string,
  rows: readonly Row[] | null | undefined,
  rules: FormRules | ((row: Row, index: number) => FormRules),
): FormRules {
  return Object.fromEntries(
    (rows ?? []).flatMap((row, index) =>
      Object.entries(typeof rules === 'function' ? rules(row, index) : rules).map(([field, rule]) => [
        `${path}.${index}.${field}`,
        rule,
      ]),
    ),
  )
}

/** 0 and false are values; blanks are none. */
function isAbsent(value: unknown) {
  if (Array.isArray(value)) return !value.length
  return value === undefined || value === null || (typeof value === 'string' && !value.trim())
}

function isBroken({ required, type, min = 0, len, ...rule }: FormRule, value: unknown) {
  // Without a message of its own the rule leaves the empty field to its validator.
  if (isAbsent(value)) return required && !(rule.validator && !rule.message)
  const text = String(value)
  const form = rule.match ?? rule.pattern
  return (
    (form !== undefined && !new RegExp(form).test(text)) ||
    (len !== undefined && text.length !== len) ||
    (type === 'number' && !Number.isFinite(Number(value))) ||
    (type === 'array' && !(Array.isArray(value) && value.filter((entry) => !isAbsent(entry)).length >= min))
  )
}

function askValidator(rule: FormRule, value: unknown) {
  const answers: (Answer | undefined)[] = []
  rule.validator?.(rule, value, (failure) => answers.push(failure))
  const first = answers[0]
  return typeof first === 'object' ? first.message : first
}

/** The message of the first rule that the value breaks; empty when it keeps them all. */
export function findFailure(rules: FormRule | FormRule[] | undefined, value: unknown): string {
  for (const rule of [rules ?? []].flat()) {
    const failure = isBroken(rule, value) ? (rule.message ?? '请检查此项') : askValidator(rule, value)
    if (failure) return failure
  }
  return ''
}
