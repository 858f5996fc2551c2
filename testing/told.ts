import { beforeEach, expect } from 'vitest'

let shown: string[] = []
beforeEach(() => void (shown = []))

new MutationObserver((changes) => {
  for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes]))
    if (node instanceof HTMLElement && node.role === 'alert' && node.checkVisibility())
      shown.push(node.textContent.trim())
}).observe(document.body, { childList: true, subtree: true })

/** Waits until a new toast has shown this text. On a busy machine it may be gone before a click has returned. */
export async function told(text: string) {
  await expect.poll(() => shown).toContainEqual(expect.stringContaining(text))
  shown = []
}
