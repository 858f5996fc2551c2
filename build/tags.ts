import { existsSync, readFileSync, readdirSync, statSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import type { ComponentResolver } from 'unplugin-vue-components'

// Which file a component tag stands for: `ve-x` is the kit's x/x.vue, any other tag a file of the same
// name (or folder) among the shared components. Nothing is registered by hand.

const root = join(import.meta.dirname, '..')

function vueFiles(folder: string): string[] {
  if (!existsSync(folder)) return []
  return readdirSync(folder).flatMap((name) => {
    const path = join(folder, name)
    if (statSync(path).isDirectory()) return vueFiles(path)
    return name.endsWith('.vue') ? [path] : []
  })
}

function pascal(tag: string) {
  return tag.replace(/(^|-)(\w)/g, (_, _dash: string, letter: string) => letter.toUpperCase())
}

/** The files of each tag. More than one is a mistake. */
function readTags() {
  const tags = new Map<string, string[]>()
  const add = (tag: string, file: string) => tags.set(tag, [...(tags.get(tag) ?? []), relative(root, file)])
  const kit = join(root, 'src/vehicle-ui/components')
  for (const file of vueFiles(kit)) {
    const [folder, name] = relative(kit, file).split('/')
    if (name === `${folder}.vue`) add(pascal(`ve-${folder}`), file)
  }
  const shared = join(root, 'src/components')
  for (const file of vueFiles(shared)) {
    const parts = relative(shared, file)
      .replace(/\.vue$/, '')
      .split('/')
    const name = parts.at(-1) === 'index' ? parts.at(-2)! : parts.at(-1)!
    add(pascal(name), file)
  }
  for (const name of ['page-layer', 'scroll-view', 'tap-shield']) {
    add(pascal(name), join(root, `src/platform/stage/${name}.vue`))
  }
  return tags
}

const clash = (tag: string, files: string[]) =>
  `The tag ${tag} stands for ${files.join(' and ')}: rename one.`

/** A line for each tag that two components have. */
export const tagClashes = () =>
  [...readTags()].filter(([, files]) => files.length > 1).map(([tag, files]) => clash(tag, files))

let known = readTags()

export function tagResolver(): ComponentResolver {
  return {
    type: 'component',
    resolve(name) {
      const [only, second] = known.get(name) ?? []
      if (!only || second || !existsSync(join(root, only))) known = readTags()
      const files = known.get(name) ?? []
      if (files.length > 1) throw new Error(clash(name, files))
      return files[0] && join(root, files[0])
    },
  }
}

/** The same table for the type checker: without it, a wrong property in a template passes unseen. */
export function writeTagTypes() {
  const lines = [...readTags()]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, [file]]) => `    ${name}: typeof import('./${file}')['default']`)
  const text = `// Written by build/tags.ts\nexport {}\ndeclare module 'vue' {\n  export interface GlobalComponents {\n${lines.join('\n')}\n  }\n}\n`
  const target = join(root, 'components.d.ts')
  if (!existsSync(target) || readFileSync(target, 'utf8') !== text) writeFileSync(target, text)
}
