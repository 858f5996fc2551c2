import { expect, vi } from 'vitest'

/** What has just appeared takes no tap. A click on a locator waits for that by itself, one on a place does not. */
export const letTapsThrough = () =>
  vi.waitFor(() => {
    for (const shield of document.querySelectorAll('.tap-shield'))
      expect(shield.checkVisibility({ visibilityProperty: true })).toBe(false)
  })
