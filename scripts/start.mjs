// npm start: the app and the demo server in one process. Installs what is missing first.
import { installPackages, needPort, root } from './setup.mjs'

installPackages()
process.chdir(root)

const { createServer } = await import('vite')
const server = await createServer({ logLevel: 'warn' })
await needPort(server.config.server.port)
await server.listen()
const page = process.argv[2] ?? ''
const { accounts } = await server.ssrLoadModule('/demo-server/index.ts')
console.log(`
  ${server.resolvedUrls.local[0]}${page}

  Sign in as ${accounts.map(({ username }) => username).join(', ')}; the password is ${accounts[0].password}.
`)
