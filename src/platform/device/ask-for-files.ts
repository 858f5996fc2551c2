import type { ChooseFailure } from '../files'

interface Question {
  accept?: string
  multiple?: boolean
  /** Opens the camera of a phone's browser. */
  capture?: boolean
}

let asking: HTMLInputElement | undefined

/** The chooser that was opened last has given neither files nor a word. */
export const isAsking = () => !!asking

/** The browser's own file chooser. */
export function askForFiles({ accept = '', multiple = false, capture = false }: Question): Promise<File[]> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple, hidden: true })
  if (capture) input.setAttribute('capture', 'environment')
  document.body.append(input)
  const answer = new Promise<File[]>((resolve, reject) => {
    const cancel = () => reject({ errMsg: 'choose:fail cancel', cancelled: true } satisfies ChooseFailure)
    input.onchange = () => (input.files?.length ? resolve([...input.files]) : cancel())
    input.oncancel = cancel
  })
  asking = input
  input.click()
  return answer.finally(() => {
    input.remove()
    if (asking === input) asking = undefined
  })
}
