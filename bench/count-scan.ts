import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { fillShop } from './lib/fillShop'
import { median } from './lib/median'
import { openShop } from './lib/openShop'
import { scanning } from './lib/scanning'

// From a barcode reader's Enter to the picture that says how many were counted, in a stock count of 10,000
// items on a processor slowed four times. Beside it a bare page that only writes down what was scanned.
const ITEMS = 10_000
const SLOWED = 4
const TIMES = 24
const MOST_MS = 100
/** What was counted is sent once nobody has scanned for a while, and the whole sheet comes back. */
const SENT_MS = 6000

const BARE = `<!doctype html><body><p>Nothing yet</p><script>
let code = ''
onkeydown = ({ key }) => {
  if (key !== 'Enter') return void (code += key)
  document.querySelector('p').textContent = code + ' · 1'
  code = ''
}</script>`

const shop = await openShop('full')
const { browser, server, site } = shop
try {
  const session = await signInDevice(server.address)
  await fillShop(server.address, session.accessToken, ITEMS)
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  context.setDefaultTimeout(120_000)
  await beginWith(context, { session, route: { name: 'stockPro' } })
  // What runs in the pages is compiled with it.
  await context.addInitScript('globalThis.__name = (made) => made')
  const [count, bare] = [await context.newPage(), await context.newPage()]
  await count.goto(site.address)
  await count.getByText('Stock count', { exact: true }).click()
  await count.getByText('Start count').click()
  await count.getByPlaceholder('Find an item').waitFor()
  await bare.goto(`data:text/html;charset=utf-8,${encodeURIComponent(BARE)}`)
  for (const page of [count, bare]) {
    const client = await context.newCDPSession(page)
    await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  }

  const scans = { count: [] as number[], bare: [] as number[] }
  // In turns, so that a busy machine slows both; the first scans only warm up.
  for (let i = -3; i < TIMES; i++) {
    const item = ITEMS - 10 - i
    await count.bringToFront()
    if (i % 8 === 0) await count.waitForTimeout(SENT_MS)
    const counted = await scanning(count, `B${item}`, `Xylo ${item} · 1`)
    await bare.bringToFront()
    const written = await scanning(bare, `B${item}`, `B${item} · 1`)
    if (i < 0) continue
    scans.count.push(counted)
    scans.bare.push(written)
  }
  const told = (times: readonly number[]) =>
    `middle ${median(times).toFixed(0)} ms, slowest ${Math.max(...times).toFixed(0)} ms`
  const late = scans.count.filter((ms) => ms > MOST_MS).length
  console.log(`a scan in the count: ${told(scans.count)}, ${late} of ${TIMES} over ${MOST_MS} ms`)
  console.log(`a bare page: ${told(scans.bare)}`)
  if (median(scans.count) > MOST_MS) {
    console.log(`At most ${MOST_MS} ms were agreed.`)
    process.exitCode = 1
  }
} finally {
  await shop.close()
}
