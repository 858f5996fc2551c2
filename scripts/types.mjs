// npm run types: the app with the browser's types, the tools and the demo server with those of Node.js.
// npm run types -- src/pages/my demo-server/modules/car.ts: only these files and folders, much sooner.
import { spawn } from 'node:child_process'
import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import { root } from './setup.mjs'

/**
 * `tsImport` lets this plain script load a TypeScript module; the path counts from this file.
 */
const { tagClashes, writeTagTypes } = await import('tsx/esm/api').then(({ tsImport }) =>
  tsImport('../build/tags.ts', import.meta.url),
)
writeTagTypes()
const clashes = tagClashes()
for (const clash of clashes) console.log(clash)

const projects = ['tsconfig.json', 'tsconfig.node.json']

function checkProject(project) {
  // A cache for each project and port, such as `tsconfig.json-default`, keeps runs with different
  // ports from writing to the same file.
  const cache = `.cache/types/${project}-${process.env.PORT || 'default'}`
  const command = ['vue-tsc', '-p', project, '--incremental', '--tsBuildInfoFile', cache]
  // A failed check resolves to false and does not reject, so `Promise.all` waits for both
  // projects.
  return new Promise((done) =>
    spawn('npx', command, { cwd: root, stdio: 'inherit' }).on('close', (code) => done(code === 0)),
  )
}

async function checkPaths(paths) {
  const missing = paths.filter((path) => !existsSync(path))
  for (const path of missing) console.log(`No such file or folder: ${path}`)
  const { checkFiles } = await import('./check-files.mjs')
  const results = projects.map((project) => checkFiles(project, paths))
  const sum = (name) => results.reduce((total, result) => total + result[name], 0)
  console.log(`${sum('files')} files checked, ${sum('errors')} errors`)
  // A path that does not exist fails the run, even when the others have no errors.
  return !missing.length && !sum('errors')
}

const paths = process.argv.slice(2).map((path) => resolve(root, path))
const passed = paths.length
  ? await checkPaths(paths)
  : (await Promise.all(projects.map(checkProject))).every(Boolean)
// Clashing tags fail the command even when the types pass.
process.exitCode = passed && !clashes.length ? 0 : 1
