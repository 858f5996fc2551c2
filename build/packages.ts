/*
 * Collects the import names in src that belong to the manifest's dependencies, by searching the
 * text of the .ts and .vue files.
 */
import { readFileSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import manifest from '../package.json' with { type: 'json' }

const source = join(import.meta.dirname, '../src')
const packages = Object.keys(manifest.dependencies)

/** What the app imports from its packages ("vue", "chart.js/helpers"), lazily or not. */
export function packageImports() {
  const names = readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(ts|vue)$/.test(file))
    .flatMap((file) => [
      ...readFileSync(join(source, file), 'utf8').matchAll(/(?:from |import[ (])'([^']+)'/g),
    ])
    .map(([, name]) => name!)
  // The added slashes keep whole names apart: `chart.js/helpers/` starts with `chart.js/`, but
  // `vue-router/` does not start with `vue/`.
  return [...new Set(names)].filter((name) => packages.some((one) => `${name}/`.startsWith(`${one}/`))).sort()
}
