const keys = new WeakMap<object, symbol>()

/** The `key` of a form's row without an id: its messages and uploads stay with it when one above it is deleted. */
export const keyOf = (row: object) => keys.get(row) ?? keys.set(row, Symbol()).get(row)
