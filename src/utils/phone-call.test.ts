/*
 * Checks which numbers callPhone dials and what it tells the user instead, with the platform
 * modules replaced by one set of mocks.
 */
import { beforeEach, expect, test, vi } from 'vitest'

/**
 * vi.mock is hoisted above the imports, so its factories can only use what vi.hoisted has created
 * before them.
 */
const phone = vi.hoisted(() => ({ phoneCall: vi.fn(), premissionCheck: vi.fn(), showToast: vi.fn() }))
vi.mock('@/platform/device', () => phone)
vi.mock('@/platform/permissions', () => phone)
vi.mock('@/platform/feedback', () => phone)
const { callPhone } = await import('./phone-call')

beforeEach(() => void vi.clearAllMocks())

test.each([
  ['13800010101', 1, ['13800010101'], undefined],
  ['13800010101', -1, undefined, undefined],
  ['138****0101', 1, undefined, '手机号格式有误，暂无法拨打'],
  ['', 1, undefined, undefined],
])('%s with permission %d', async (number, permission, dialled, told) => {
  phone.premissionCheck.mockResolvedValue(permission)
  await callPhone(number)
  expect([phone.phoneCall.mock.lastCall, phone.showToast.mock.lastCall?.[0]]).toEqual([dialled, told])
  // An empty or masked number returns before the permission is asked for.
  expect(phone.premissionCheck).toHaveBeenCalledTimes(number && !told ? 1 : 0)
})
