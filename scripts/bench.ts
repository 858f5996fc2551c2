import { loadavg } from 'node:os'
import { build, preview } from 'vite'
import { feeKey } from './bench/fee-key'
import { driversGrid, stockGrid } from './bench/grids'
import { hundredPages } from './bench/memory'
import { longList, orderDetail, ordersTab } from './bench/orders'
import { firstOpenings } from './bench/pages'
import { tell, type Bench } from './bench/phone'
import { homePage, startWeight } from './bench/start'
import { launchBrowser } from './browser'
import { needPort, root } from './setup.mjs'

// How fast the built app is at phone size with the processor slowed four times. Machines differ, so compare the
// figures of one run only.
//   npm run bench                      all figures
//   npm run bench -- home scroll       these
//   npm run bench -- pages:car-repair  the first opening of the routes that fit a regular expression
const figures: Record<string, (bench: Bench) => Promise<void>> = {
  weight: startWeight,
  home: homePage,
  orders: ordersTab,
  detail: orderDetail,
  scroll: longList,
  stock: stockGrid,
  drivers: driversGrid,
  key: feeKey,
  memory: hundredPages,
  pages: firstOpenings,
}

const given = process.argv.slice(2)
const wanted = (given.length ? given : Object.keys(figures)).map((word) => word.split(':'))
if (wanted.some(([name]) => !figures[name!])) {
  console.error(`The figures are: ${Object.keys(figures).join(', ')}`)
  process.exit(1)
}

process.chdir(root)
const port = Number(process.env.PORT) || 20000 + (process.pid % 20000)
process.env.PORT = String(port)
await needPort(port)
process.env.OUT_DIR = `.out/bench-${port}`
await build({ logLevel: 'error' })
const server = await preview({ logLevel: 'error' })
const browser = await launchBrowser()

let failed = false
tell('what', 'aim', 'now')
for (const [name, only] of wanted) {
  await figures[name!]!({ browser, origin: `http://localhost:${port}`, only }).catch((error: Error) => {
    console.error(`${name}: ${error.message.split('\n')[0]}`)
    failed = true
  })
  for (const context of browser.contexts()) await context.close()
}
tell("the machine's load in the last minute, the bench's own included", '', loadavg()[0]!.toFixed(1))
await browser.close()
await server.close()
process.exit(failed ? 1 : 0)
