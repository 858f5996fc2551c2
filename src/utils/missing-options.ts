import { computed, shallowReactive } from 'vue'

interface Question {
  ask(): Promise<unknown>
  failed: boolean
}

/** The option lists that were asked for and have not come. A control knows only that it is empty, not of which list. */
const open = shallowReactive(new Map<unknown, Question>())

/** Why a radio row, a picker, a menu or a chooser may be empty; nothing when all lists are there. */
export const missingOptions = computed(() => {
  if (!open.size) return undefined
  return [...open.values()].some(({ failed }) => failed) ? 'failed' : 'loading'
})

/** Runs `ask`, and keeps it for `askOptionsAgain` when it is refused. A later call of the same `key` replaces it. */
export async function askOptions(key: unknown, ask: Question['ask']) {
  const question = { ask, failed: false }
  open.set(key, question)
  try {
    await ask()
    if (open.get(key) === question) open.delete(key)
  } catch (failure) {
    if (open.get(key) === question) open.set(key, { ask, failed: true })
    // The user has been told of a refusal; an error is our fault and must be seen.
    if (failure instanceof Error) throw failure
  }
}

export function askOptionsAgain() {
  for (const [key, { ask, failed }] of [...open]) if (failed) void askOptions(key, ask)
}

export const forgetOptions = (key: unknown) => void open.delete(key)
