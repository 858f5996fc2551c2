import type { ResponseOverride } from '../demo-server/core/worlds'
import type { Company } from '../demo-server/data/company'
import type { ApiResponse, Id } from '../src/api/post'

/** The company's lists of records, by name. */
type Lists = { [Name in keyof Company as Company[Name] extends object[] ? Name : never]: Company[Name] }
type Row<Name extends keyof Lists> = Lists[Name][number]
type Part = Exclude<keyof Company, 'now'>

/** Some fields that a record must have, or a test of it. */
export type Wanted<Record> = Partial<Record> | ((record: Record) => unknown)

type ApiCall = { path: string } & ((query: never) => Promise<ApiResponse>)

const fits = <Record>(record: Record, wanted: Wanted<Record>) =>
  typeof wanted === 'function'
    ? wanted(record)
    : Object.entries(wanted).every(([field, value]) => record[field as keyof Record] === value)

/**
 * A test's way into its own company on the demo server. Records come as copies, as the server keeps them.
 * Where no page's address names the world, `origin` and `name` say which one is meant. `before` is awaited before
 * each step.
 */
export function openWorld(origin = '', name?: string, before?: () => Promise<unknown>) {
  async function steer<Result>(action: string, order: object = {}) {
    await before?.()
    const response = await fetch(`${origin}/demo/${action}`, {
      method: 'POST',
      headers: name ? { cookie: `demo-world=${name}` } : {},
      // A field is emptied with `undefined`, which JSON would leave out.
      body: JSON.stringify(order, (_, value: unknown) => (action === 'change' ? (value ?? null) : value)),
    })
    const { code, message, result } = (await response.json()) as ApiResponse<Result>
    if (code !== 200) throw new Error(`The demo server refused "${action}": ${message}`)
    return result
  }

  /** A list, or any other part of the company. */
  const read = <Name extends Part>(part: Name) => steer<Company[Name]>('read', { part })

  return {
    read,

    /** The first record that fits. Fails if there is none. */
    async find<Name extends keyof Lists>(list: Name, wanted: Wanted<Row<Name>> = {}) {
      const records = await steer<Row<Name>[]>('read', { part: list })
      const found = records.find((record) => fits(record, wanted))
      if (found) return found
      throw new Error(
        `None of ${list} fits ${typeof wanted === 'function' ? wanted : JSON.stringify(wanted)}`,
      )
    },

    /** Sets fields of a record behind the server's back. */
    change: <Name extends keyof Lists>(list: Name, id: Id, fields: Partial<Row<Name>>) =>
      steer<Row<Name>>('change', { part: list, id, fields }),

    /** Sets fields of a part that is no list, such as the company's settings. */
    set: <Name extends Exclude<Part, keyof Lists>>(part: Name, fields: Partial<Company[Name]>) =>
      steer<Company[Name]>('change', { part, fields }),

    add: <Name extends keyof Lists>(list: Name, record: Row<Name>) =>
      steer<Row<Name>>('add', { part: list, record }),

    /** Does what a colleague would on another phone: `call<typeof repairClose>('/V5/repair/close', { id })`. */
    call: <Call extends ApiCall>(path: Call['path'], query: Parameters<Call>[0], as = 'demo') =>
      steer<Awaited<ReturnType<Call>>['result']>('call', { path, query, as }),

    /** Changes the next answers of a path; an empty change lets one pass as it is. */
    next: (path: string, override: Omit<ResponseOverride, 'path'> = {}) =>
      steer<null>('next', { path, ...override }),

    /** The company's time. */
    now: () => steer<number>('now'),
  }
}

export type TestWorld = ReturnType<typeof openWorld>
