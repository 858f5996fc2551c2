/*
 * Compares the joined server modules with the paths written in the app's api sources, then feeds
 * joinModules three small modules to see how it treats a failed load and a path claimed twice.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { joinModules, modules } from './modules'
import type { Server } from './types'

const { faults, default: calls } = await modules

test('every module loads, and no path is answered twice', () => expect(faults).toEqual([]))

test('every call that the app declares is answered', () => {
  const api = join(import.meta.dirname, '../../src/api')
  const files = readdirSync(api).filter((file) => !file.endsWith('.test.ts'))
  // Paths are found by their spelling: only a single-quoted text right after a `post…(` or `path =
  // ` counts as declared.
  const declared = files.flatMap((file) =>
    [...readFileSync(join(api, file), 'utf8').matchAll(/(?:post\w*\(\s*|path = )'([^']+)'/g)].map(
      ([, path]) => path!,
    ),
  )
  // Guards the check below, which would also pass on an empty list if the pattern stopped
  // matching.
  expect(declared).toContain('/V5/sOrder/pageList')
  // The server reads a doubled slash as one.
  expect(declared.filter((path) => !calls[path.replace('//', '/')])).toEqual([])
})

test('a broken module and a path answered twice are named, and the other calls work', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const joined = await joinModules({
    'a.ts': async () => ({ default: { '/both': () => 1, '/own': () => 2 } }),
    'b.ts': () => Promise.reject(new Error('half written')),
    'c.ts': async () => ({ default: { '/both': () => 3 } }),
  })
  const ask = (path: string) => joined.default[path]!({}, {} as Server)
  expect(joined.faults).toEqual([
    expect.stringMatching(/b\.ts.*half written/),
    expect.stringContaining('/both'),
  ])
  // The refusal replaces the first module's answer too, so neither 1 nor 3 comes back.
  expect(() => ask('/both')).toThrow(/a\.ts and c\.ts/)
  expect(ask('/own')).toBe(2)
})
