/*
 * Runs askFor against made-up permissions and checks its three answers: 1, 0 and -1. Each made-up
 * permission has a fixed state and decision, so a case shows both the answer and how many requests
 * the system got. The explanation and the dialogs are read from the shared overlays and feedback
 * state, which must be clean again after each case of the table.
 */
import { expect, test, vi } from 'vitest'
import { overlays } from './device/overlays'
import { feedback } from './feedback'
import { askFor, type PermissionState } from './permissions'

/** A permission that the user decides as given; the request notes what the app explains meanwhile. */
const permission = (state: PermissionState, decision: PermissionState = state) => ({
  check: async () => state,
  request: vi.fn(async () => {
    // Runs in the middle of askFor: the reason must be up while the system asks. A failure here
    // rejects the request and so fails the test.
    expect(overlays.permission?.reason).toBe('用于拍摄或选择车辆、证件等照片并上传')
    return decision
  }),
})

test.each([
  ['granted now', [permission('prompt', 'granted')], 1, 1],
  ['denied this time', [permission('prompt', 'prompt-with-rationale')], 0, 1],
  [
    'one of two denied',
    [permission('prompt', 'granted'), permission('prompt', 'prompt-with-rationale')],
    0,
    2,
  ],
  ['granted earlier', [permission('granted')], 1, 0],
  // The system refuses by itself then.
  ['denied earlier', [permission('denied'), permission('prompt-with-rationale')], 1, 0],
])('%s', async (_, permissions, answer, asked) => {
  expect(await askFor('CAMERA_EXTERNAL_STORAGE', permissions)).toBe(answer)
  // Counts the permissions that were requested, not the calls: only those in state "prompt" may be
  // asked.
  expect(permissions.filter(({ request }) => request.mock.calls.length)).toHaveLength(asked)
  expect(overlays.permission).toBeUndefined()
  expect(feedback.modals).toEqual([])
})

test('a refusal for good offers the way to the settings before it is answered', async () => {
  const answered = vi.fn()
  // finally() passes the answer on unchanged, so the same promise shows when askFor settles and
  // with what.
  const answer = askFor('CAMERA_EXTERNAL_STORAGE', [permission('prompt', 'denied')]).finally(answered)
  await vi.waitFor(() => expect(feedback.modals).toHaveLength(1))
  const { options, answer: tap } = feedback.modals[0]!
  expect(options).toEqual({
    title: '提示',
    content: '操作权限已被拒绝，请手动前往设置',
    confirmText: '立即设置',
  })
  // The modal is still open, so askFor must still be waiting in offerSettings.
  expect(answered).not.toHaveBeenCalled()
  tap(true)
  expect(await answer).toBe(-1)
})
