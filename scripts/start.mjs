// npm start: the app and the demo server in one process. Installs what is missing first.
import { installPackages, root } from './setup.mjs'

installPackages()
process.chdir(root)

const { createServer } = await import('vite')
const server = await createServer({ logLevel: 'warn' })
await server.listen()
const page = process.argv[2] ?? ''
const { accounts } = await server.ssrLoadModule('/demo-server/index.ts')
const rows = accounts.map(
  ({ username, password, staffPostName }) =>
    `    ${username.padEnd(10)} ${password.padEnd(12)} ${staffPostName}`,
)
console.log(`
  ${server.resolvedUrls.local[0]}${page}

  演示账号（登录名、密码、岗位）：
${rows.join('\n')}
`)
