const isEmpty = (value: unknown) => value === undefined || value === null || value === ''

/** Whether two values mean the same choice. Records often hold as text what the options hold as a number. */
export const sameValue = (a: unknown, b: unknown) =>
  isEmpty(a) || isEmpty(b) ? a === b : String(a) === String(b)

/** What the option with this value is called; nothing while the options have not come. */
export const optionLabel = (options: { value?: unknown; label: string }[] | undefined, value: unknown) =>
  options?.find((option) => sameValue(option.value, value))?.label
