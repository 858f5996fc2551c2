import type { Plugin } from 'vite'
import { routes } from '../src/routes.ts'

const first = 'virtual:pages'
const others = 'virtual:other-pages'

/** What a start may show: the tabs and the login page. The table of all others loads after it. */
const opensFirst = (route: (typeof routes)[number]) => 'tab' in route || route.path === 'pages/login/login'

function table(wanted: boolean) {
  const chosen = routes.filter((route) => opensFirst(route) === wanted)
  return `{\n${chosen.map(({ path }) => `  '${path}': () => import('/src/${path}.vue'),`).join('\n')}\n}`
}

/** Turns the route table into one lazy import for each page: a route without its file fails the build. */
export function pages(): Plugin {
  return {
    name: 'app-pages',
    resolveId: (source) => (source === first || source === others ? `\0${source}` : undefined),
    load(source) {
      if (source === `\0${others}`) return `export default ${table(false)}`
      if (source !== `\0${first}`) return
      return `const pages = ${table(true)}
export const otherPages = () => import('${others}')
export async function findPage(path) {
  const load = pages[path] ?? (await otherPages()).default[path]
  return (await load()).default
}`
    },
  }
}
