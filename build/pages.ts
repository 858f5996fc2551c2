import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { routes } from '../src/routes'

const id = 'virtual:pages'

/** Turns the route table into one lazy import for each page that is built; the others get a placeholder. */
export function pages(): Plugin {
  return {
    name: 'app-pages',
    resolveId: (source) => (source === id ? `\0${id}` : undefined),
    load(source) {
      if (source !== `\0${id}`) return
      const built = routes.filter(({ path }) =>
        existsSync(join(import.meta.dirname, '../src', `${path}.vue`)),
      )
      const lines = built.map(({ path }) => `  '${path}': () => import('/src/${path}.vue'),`)
      return `export default {\n${lines.join('\n')}\n}`
    },
    configureServer(server) {
      const pageFile = (file: string) => file.includes('/src/pages/') && file.endsWith('.vue')
      const refresh = (file: string) => {
        if (!pageFile(file)) return
        const module = server.moduleGraph.getModuleById(`\0${id}`)
        if (module) server.moduleGraph.invalidateModule(module)
      }
      server.watcher.on('add', refresh).on('unlink', refresh)
    },
  }
}
