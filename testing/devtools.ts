import { cdp } from 'vitest/browser'

/** Commands that only the browser's developer tools have: a slow network, fingers on the screen. */
export const devtools = (method: string, params: object) =>
  (cdp() as unknown as { send: (method: string, params: object) => Promise<unknown> }).send(method, params)
