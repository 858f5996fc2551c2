import type { IncomingHttpHeaders } from 'node:http'
import { createCompany, type Company } from '../data/company'
import { testMoment } from './clock'

/** How the next answers of a path differ from what the server would say. */
export interface ResponseOverride {
  path: string
  /** How many answers it changes; 1 unless given. */
  times?: number
  status?: number
  code?: number
  message?: string
  result?: unknown
  delay?: number
  /** Breaks the connection. */
  drop?: boolean
}

export interface World {
  company: Company
  overrides: ResponseOverride[]
  /** Tickets of those who signed out. */
  ended: Set<string>
}

const worlds = new Map<string, World>()

/**
 * Each test names a world of its own and gets a fresh copy of the company: by the cookie "demo-world", or, where tests
 * share a browser, in the address of the page that asks. Only the world of those who name none lives today.
 */
export function worldOf({ referer = '', cookie = '' }: IncomingHttpHeaders): World {
  const name = /demo-world=([\w-]+)/.exec(`${referer} ${cookie}`)?.[1] ?? 'shared'
  const world = worlds.get(name) ?? {
    company: createCompany(name === 'shared' ? Date.now() : testMoment),
    overrides: [],
    ended: new Set(),
  }
  // Tests leave their worlds behind; those that have rested longest go.
  worlds.delete(name)
  worlds.set(name, world)
  if (worlds.size > 60) worlds.delete([...worlds.keys()].find((key) => key !== 'shared')!)
  return world
}

export function takeOverride(world: World, path: string): ResponseOverride | undefined {
  const override = world.overrides.find((item) => item.path === path)
  if (!override) return undefined
  override.times = (override.times ?? 1) - 1
  if (override.times <= 0) world.overrides = world.overrides.filter((item) => item !== override)
  return override
}
