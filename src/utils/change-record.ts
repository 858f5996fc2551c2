import type { ApiResponse, Id } from '@/api/post'

/** The newest change of each record, for as long as it is on its way. */
const underWay = new Map<Id, Promise<unknown>>()

/**
 * For a call that takes back more than the user has changed: a whole list, or both of two fields. Cards, and pages that
 * stand open, are older than what was set since. So `read` brings the record as it is by now, and `send` puts the
 * change into that. Changes of one record go one after the other, and nothing is sent after a failed `read`. `record`
 * names it among all others: a cost and a violation may have the same id.
 *
 *     changeRecord(`cost ${id}`, () => costDetail({ id }), (cost) => costUpdatePayFile({ … }))
 */
export function changeRecord<Item, Answer>(
  record: Id,
  read: () => Promise<ApiResponse<Item>>,
  send: (present: Item) => Promise<Answer>,
): Promise<Answer> {
  const before = underWay.get(record)
  async function change() {
    await before
    return send((await read()).result)
  }
  const changed = change()
  const end = () => underWay.get(record) === ended && underWay.delete(record)
  const ended: Promise<unknown> = changed.then(end, end)
  underWay.set(record, ended)
  return changed
}

/** Records hold as text what the chooser holds as a number. */
const textOf = (item: unknown) => (typeof item === 'object' ? JSON.stringify(item) : String(item))

/** What the user has taken from a list and added to it, done to the list as it is by now. */
export function redo<Item>(seen: readonly Item[], wanted: readonly Item[], present: readonly Item[]) {
  const [before, after, now] = [seen, wanted, present].map((list) => new Set(list.map(textOf)))
  return [
    ...present.filter((item) => after!.has(textOf(item)) || !before!.has(textOf(item))),
    ...wanted.filter((item) => !before!.has(textOf(item)) && !now!.has(textOf(item))),
  ]
}
