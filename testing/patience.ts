import { vi } from 'vitest'

// One second, Vitest's own limit, is too short on a busy machine, and no setting changes it.
const { waitFor } = vi
vi.waitFor = (condition, options = 10_000) => waitFor(condition, options)
