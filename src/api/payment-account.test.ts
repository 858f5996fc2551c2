/*
 * Checks which query the payment-way call sends, by stubbing the HTTP layer and inspecting its
 * last call.
 */
import { expect, test, vi } from 'vitest'
import { httpRequest } from '@/utils/http'
import { inExpAccountGetWayByType } from './payment-account'

vi.mock('@/utils/http', () => ({ httpRequest: vi.fn(async () => ({ result: [] })) }))

// A `frontIsIgnore` of 0 counts as given, so '-2' is not added.
test.each([
  [{ type: 0 }, { type: 0, ignoreWays: ['-2'] }],
  [
    { type: 1, frontIsIgnore: 0 },
    { type: 1, frontIsIgnore: 0 },
  ],
])('asked with %o the server is sent %o', (query, data) => {
  void inExpAccountGetWayByType(query)
  expect(httpRequest).toHaveBeenLastCalledWith(expect.objectContaining({ data }))
})
