import { vi } from 'vitest'

/** Answers the browser's chooser that opens next; without files as if it was closed. */
export function chooseFiles(...files: File[]) {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(function (this: HTMLInputElement) {
    const choice = new DataTransfer()
    for (const file of files) choice.items.add(file)
    this.files = choice.files
    this.dispatchEvent(new Event(files.length ? 'change' : 'cancel'))
  })
}
