// npm run types: the app with the browser's types, the tools and the demo server with those of Node.js.
import { spawn } from 'node:child_process'
import { root } from './setup.mjs'

const { writeTagTypes } = await import('tsx/esm/api').then(({ tsImport }) =>
  tsImport('../build/tags.ts', import.meta.url),
)
writeTagTypes()
const check = (project) =>
  new Promise((resolve) =>
    spawn('npx', ['vue-tsc', '--noEmit', '-p', project], { cwd: root, stdio: 'inherit' }).on(
      'close',
      resolve,
    ),
  )
const codes = await Promise.all(['tsconfig.json', 'tsconfig.node.json'].map(check))
process.exit(Math.max(...codes))
