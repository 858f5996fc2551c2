let open = 0

/** Marks the time that the user spends in a camera, gallery or file picker which the app itself opened. */
export async function inPicker<T>(choice: Promise<T>): Promise<T> {
  open++
  try {
    return await choice
  } finally {
    open--
  }
}

export const pickerOpen = () => open > 0
