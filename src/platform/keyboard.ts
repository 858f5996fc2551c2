import { getCurrentScope, onScopeDispose } from 'vue'

type Listener = (height: number) => void

const listeners = new Set<Listener>()
/** px; 0 while it is closed. */
let keyboardHeight = 0

const focusedField = () => {
  const element = document.activeElement
  return element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement ? element : undefined
}

/** Tells how high the keyboard stands, 0 when it has closed; within a component for as long as that lives. */
export function onKeyboardHeight(listener: Listener) {
  listeners.add(listener)
  const stop = () => void listeners.delete(listener)
  if (getCurrentScope()) onScopeDispose(stop)
  return stop
}

export const hideKeyboard = () => focusedField()?.blur()

/** Writes into the field that has the focus, within its limit, as the keyboard does. */
export const typeText = (text: string) => void document.execCommand('insertText', false, text)

/** What a neighbour or a bar may cover of a field's edge, in px: its text is still to be read. */
const margin = 10

/** Scrolls the field into the middle of what the keyboard and the page's bars leave free, unless it is seen already. */
function showField() {
  const field = focusedField()
  if (!field) return
  const { left, width, top, bottom } = field.getBoundingClientRect()
  const spacing = parseFloat(getComputedStyle(field).scrollMarginBottom) || 0
  const isSeen = (y: number) => {
    const uppermost = document.elementsFromPoint(left + width / 2, y).find((at) => !at.matches('.tap-shield'))
    return field.contains(uppermost ?? null)
  }
  const seen = isSeen(top + margin) && isSeen(bottom - margin)
  if (!seen || bottom + spacing > innerHeight) field.scrollIntoView({ block: 'center' })
}

/** The keyboard takes its room from the page's view, on a phone and in a browser alike. */
export function startKeyboard() {
  const view = window.visualViewport!
  let fullHeight = view.height

  view.addEventListener('resize', () => {
    const field = focusedField()
    if (!field) fullHeight = view.height
    // An address bar that comes and goes takes less than any keyboard.
    const taken = fullHeight - view.height
    const height = taken > 100 ? Math.round(taken) : 0
    showField()
    if (height === keyboardHeight) return
    keyboardHeight = height
    for (const listener of [...listeners]) listener(height)
    if (!height) field?.blur()
  })

  // A tap brings the focus before its click: a scroll between them would let the click land beside the field.
  let clickComes = false
  document.addEventListener('mousedown', () => (clickComes = true), true)
  document.addEventListener('focusin', () => {
    if (clickComes) document.addEventListener('click', showField, { capture: true, once: true })
    else showField()
  })

  // Some phones leave the focus in a field when a button is tapped: the button would miss what was typed last.
  document.addEventListener(
    'click',
    (event) => {
      clickComes = false
      const field = focusedField()
      if (field && !field.parentElement!.contains(event.target as Node)) field.blur()
    },
    true,
  )
}
