// Runs one of the tools in this folder, `node scripts/run.mjs shot …`, and installs what it needs first.
import { spawnSync } from 'node:child_process'
import { installPackages } from './setup.mjs'

installPackages()
const [name, ...given] = process.argv.slice(2)
const tool = `${import.meta.dirname}/${name}.ts`
const { status } = spawnSync(process.execPath, ['--import', 'tsx', tool, ...given], { stdio: 'inherit' })
process.exit(status ?? 1)
