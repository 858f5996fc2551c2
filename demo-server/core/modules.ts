import type { RawAnswers } from './server'
import { Refusal, type LooseAnswers, type Server } from './types'

export interface Module {
  default?: LooseAnswers
  /** Below the API root, like the calls. */
  raw?: RawAnswers
  /** From the address's root on: other hosts that this server plays. */
  outside?: RawAnswers
  /** Follows up on whatever a call of any module has changed. */
  afterCall?: (server: Server) => void
}

/**
 * Puts the modules' answers together. A module that does not load, or a path that two of them answer, is a fault:
 * those calls are refused, all others work.
 */
export async function joinModules(files: Record<string, () => Promise<Module>>) {
  const answers: Required<Omit<Module, 'afterCall'>> = { default: {}, raw: {}, outside: {} }
  const followUps: NonNullable<Module['afterCall']>[] = []
  const faults: string[] = []
  const owners = new Map<string, string>()
  for (const [file, load] of Object.entries(files)) {
    const module = await load().catch((error: unknown): Module => {
      faults.push(`${file} does not load: ${String(error)}`)
      return {}
    })
    if (module.afterCall) followUps.push(module.afterCall)
    for (const kind of ['default', 'raw', 'outside'] as const) {
      Object.assign(answers[kind], module[kind])
      for (const path of Object.keys(module[kind] ?? {})) {
        const owner = owners.get(`${kind} ${path}`)
        owners.set(`${kind} ${path}`, file)
        if (!owner) continue
        const fault = `${path} is answered by both ${owner} and ${file}`
        faults.push(fault)
        answers[kind][path] = () => {
          throw new Refusal(fault)
        }
      }
    }
  }
  for (const fault of faults) console.error(`\nDEMO SERVER FAULT: ${fault}\n`)
  return { ...answers, followUps, faults }
}

/** One file for each server module; a new file needs no registering. */
export const modules = joinModules(import.meta.glob<Module>(['../modules/*.ts', '!**/*.test.ts']))
