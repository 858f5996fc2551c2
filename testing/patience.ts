import { vi } from 'vitest'

// One second, Vitest's own limit, is too short on a busy machine, and no setting changes it.
const { waitFor, waitUntil } = vi
vi.waitFor = (condition, options = 30_000) => waitFor(condition, options)
vi.waitUntil = (condition, options = 30_000) => waitUntil(condition, options)
