/*
 * Checks that `changeRecord` runs overlapping changes of one record in turn, and that `redo`
 * applies a user's edits to a newer list.
 */
import { expect, test, vi } from 'vitest'
import { changeRecord, redo } from './change-record'

test('a change is made to the record as the change before it has left it, and to none that could not be read', async () => {
  const record = { labels: ['a'] }
  const read = async () => ({ code: 200, result: { ...record } })
  const add = (label: string) => async (present: typeof record) => {
    // The wait leaves time for a change that did not queue to read the old labels and lose 'b'.
    await new Promise((resolve) => setTimeout(resolve))
    record.labels = [...present.labels, label]
  }
  const slow = changeRecord(1, read, add('b'))
  const send = vi.fn()
  const refused = changeRecord(1, () => Promise.reject({ errMsg: 'refused' }), send)
  const last = changeRecord(1, read, add('c'))
  await expect(refused).rejects.toEqual({ errMsg: 'refused' })
  await Promise.all([slow, last])
  expect(record.labels).toEqual(['a', 'b', 'c'])
  expect(send).not.toHaveBeenCalled()
})

// In the third row '1' stays gone, since the user did not add it, and 2 matches the '2' already
// present.
test.each([
  { seen: [], wanted: ['2'], present: ['1'], result: ['1', '2'] },
  { seen: ['1'], wanted: [], present: ['1', '2'], result: ['2'] },
  { seen: ['1'], wanted: ['1', 2], present: ['2'], result: ['2'] },
  { seen: [{ id: 1 }, { id: 2 }], wanted: [{ id: 2 }], present: [{ id: 3 }, { id: 1 }], result: [{ id: 3 }] },
])('$seen became $wanted, and is $present by now', ({ seen, wanted, present, result }) => {
  expect(redo<unknown>(seen, wanted, present)).toEqual(result)
})
