/*
 * Compares the memory of the app before and after a hundred pages have been opened and closed.
 * Four kinds of page take turns in a single phone, so that what a closed page leaves behind adds
 * up. `memory` joins the heap's size, read from a snapshot, with the browser's counts of nodes and
 * listeners; the same figures twice mean that nothing was kept.
 */
import { followRequests } from '../../e2e/support/addresses'
import { openPhone, tell, type Bench, type Phone } from './phone'

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

/** What runs often is compiled again and again, each time faster and larger: that is no leak, so it is told apart. */
async function heap({ tools }: Phone) {
  // The snapshot comes as pieces of one JSON text, sent before the command's own answer. So the
  // listener is set first, and the text is complete once `send` returns.
  let text = ''
  const read = ({ chunk }: { chunk: string }) => void (text += chunk)
  tools.on('HeapProfiler.addHeapSnapshotChunk', read)
  await tools.send('HeapProfiler.takeHeapSnapshot')
  tools.off('HeapProfiler.addHeapSnapshotChunk', read)
  const { snapshot, nodes } = JSON.parse(text) as HeapSnapshot
  const { node_fields: fields, node_types: types } = snapshot.meta
  const sizes = { code: 0, data: 0 }
  // `nodes` is one flat list in which a node takes as many numbers as there are fields. With seven
  // fields the second node begins at 7, and if `self_size` is the fourth, its size is at 7 + 3 =
  // 10.
  for (let node = 0; node < nodes.length; node += fields.length) {
    const type = types[0][nodes[node + fields.indexOf('type')]!]
    // The browser's own: its records of requests and timings, and the nodes, which are counted.
    if (type === 'native') continue
    sizes[type === 'code' ? 'code' : 'data'] += nodes[node + fields.indexOf('self_size')]!
  }
  return `data ${(sizes.data / 1e6).toFixed(1)} MB, compiled code ${(sizes.code / 1e6).toFixed(1)} MB`
}

async function memory(phone: Phone) {
  const { tools } = phone
  // Garbage that merely waits for its collection would otherwise count as kept.
  await tools.send('HeapProfiler.collectGarbage')
  await tools.send('Performance.enable')
  const { metrics } = await tools.send('Performance.getMetrics')
  const value = (name: string) => metrics.find((metric) => metric.name === name)!.value
  return `${await heap(phone)}, ${value('Nodes')} nodes, ${value('JSEventListeners')} listeners`
}

/** At full speed: nothing is timed. */
export async function hundredPages(bench: Bench) {
  const phone = await openPhone(bench)
  const { app, page } = phone
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const settled = followRequests(page)
  await app.open()
  await settled()
  const { id } = await app.world.find('shortOrders')
  const round = [
    { address: `pages/order/short-order/detail/index?id=${id}`, shows: '.ve-tag' },
    { address: 'pages/databoard/index', shows: '.chart-canvas.drawn' },
    { address: 'pages/order/short-order/form/index', shows: '.ve-form-item' },
    { address: 'pages/asset/car-repair/list', shows: '.cards .card' },
  ]
  const drawn = (selector: string) =>
    page.waitForFunction((wanted) => !!document.querySelector(wanted), selector)

  async function openAndClose(pages: number) {
    // The eight openings of the warm-up show each kind of page twice, the hundred that count 25
    // times.
    for (let run = 0; run < pages; run++) {
      const { address, shows } = round[run % round.length]!
      await page.evaluate((hash) => void (location.hash = hash), `/${address}`)
      await drawn(`.stage > .page ${shows}`)
      await settled()
      await page.evaluate(() =>
        document.querySelector<HTMLElement>('.stage > .page [aria-label=返回]')!.click(),
      )
      // Until the old page has left the stage, the next wait could take it for the new one.
      await drawn('.stage:not(:has(> .page))')
    }
  }

  // What the first openings load and compile stays, and is no leak.
  await openAndClose(2 * round.length)
  const before = await memory(phone)
  await openAndClose(100)
  tell('memory before 100 pages (order detail, data board, a form, a list)', '', before)
  tell('  after they have been opened and closed', 'the same', await memory(phone))
}
