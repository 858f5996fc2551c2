/**
 * What staff enter or choose stands against every answer that was asked for earlier: an answer fills only what still
 * holds what it held then. It fills nothing once the form has asked anew, or one of the fields has changed that the
 * question was `about`. Fields that make one entry, like a date and "for the long term", are given together.
 *
 *     const ask = useLateFill(form) // for one question alone, wherever it is asked: const fill = useLateFill(form)()
 *     const fill = ask('carId')
 *     const { result } = await findModel({ carId: form.carId })
 *     fill({ modelId: result.id, modelName: result.name }, { color: result.color })
 */
export function useLateFill<Form extends object>(form: Form) {
  let newest = 0
  return (...about: (keyof Form)[]) => {
    const turn = ++newest
    const asked = { ...form }
    const stands = (fields: (keyof Form)[]) => fields.every((field) => form[field] === asked[field])

    /** Gives back what went in. */
    return (...entries: Partial<Form>[]): Partial<Form> => {
      if (turn !== newest || !stands(about)) return {}
      const filled = entries.filter((entry) => stands(Object.keys(entry) as (keyof Form)[]))
      Object.assign(form, ...filled)
      return Object.assign({}, ...filled) as Partial<Form>
    }
  }
}
