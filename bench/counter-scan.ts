import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import { beginWith } from '../scripts/lib/beginWith'
import { ensureBrowser } from '../scripts/lib/browser'
import { build } from '../scripts/lib/builds'
import { signInToDemo } from '../scripts/lib/demo'
import { startServer } from '../scripts/lib/server'
import { startSite } from '../scripts/lib/site'

// From a barcode reader's Enter to the frame that shows the new line, in a bill of 50 lines and a shop
// with 10,000 items, on a processor slowed four times; beside it a bare page that only adds a line.
const ITEMS = 10_000
const LINES = 50
const SCANS = 20

const codeOf = (item: number) => `X${100_000 + item}`

const BARE = `<input aria-label="Scan or search"><div id="bill"></div><script>
  document.querySelector('input').addEventListener('keydown', ({ key, target }) => {
    if (key !== 'Enter') return
    const line = document.createElement('div')
    line.textContent = 'Item ' + target.value + ' ₹10.00'
    document.getElementById('bill').append(line)
    target.value = ''
  })
</script>`

/** The middle one of the scans, and the slowest. */
async function measure(page: Page, from: number): Promise<{ middle: number; slowest: number }> {
  await page.evaluate(() => {
    const drawn: number[] = []
    Object.assign(globalThis, { drawn })
    addEventListener(
      'keydown',
      ({ key, timeStamp }) => {
        if (key !== 'Enter') return
        requestAnimationFrame(() => {
          const channel = new MessageChannel()
          channel.port1.addEventListener('message', () => drawn.push(performance.now() - timeStamp))
          channel.port1.start()
          channel.port2.postMessage(null)
        })
      },
      { capture: true },
    )
  })
  for (let scan = 0; scan < SCANS; scan++) {
    // In the page itself: its driver is slower than any barcode reader.
    await page.evaluate(
      (code) => {
        const field = document.querySelector<HTMLInputElement>('[aria-label="Scan or search"]')
        if (!field) throw new Error('There is nowhere to scan')
        // React listens to the element's own setter, and would miss the change.
        Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, code)
        field.dispatchEvent(new Event('input', { bubbles: true }))
        field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))
      },
      codeOf(from + scan),
    )
    await page.waitForTimeout(400)
  }
  const times = await page.evaluate(() => (globalThis as unknown as { drawn: number[] }).drawn)
  const sorted = times.toSorted((a, b) => a - b)
  return { middle: sorted[Math.floor(sorted.length / 2)] ?? 0, slowest: sorted.at(-1) ?? 0 }
}

const told = ({ middle, slowest }: Awaited<ReturnType<typeof measure>>) =>
  `middle ${middle.toFixed(0)} ms, slowest ${slowest.toFixed(0)} ms`

const data = mkdtempSync(join(tmpdir(), 'bench-'))
const [executablePath, folder, server] = await Promise.all([
  ensureBrowser(),
  build('counter', 'web'),
  startServer(data),
])
const site = await startSite(folder, server.address)
const browser = await chromium.launch({ executablePath })
try {
  const session = await signInToDemo(server.address)
  for (let from = 0; from < ITEMS; from += 200) {
    const added = Array.from({ length: 200 }, (_, i) =>
      fetch(`${server.address}/api/v1/products`, {
        method: 'POST',
        headers: {
          authorization: `Bearer ${session.accessToken}`,
          'content-type': 'application/json',
        },
        body: JSON.stringify({
          name: `Item ${from + i}`,
          hsnCode: '3401',
          barcode: codeOf(from + i),
          sellingPricePaise: 1000 + from + i,
          defaultGstRateBps: 1800,
        }),
      }),
    )
    await Promise.all(added)
  }
  const context = await browser.newContext({ viewport: { width: 1200, height: 800 } })
  context.setDefaultTimeout(60_000)
  await beginWith(context, { session })
  const page = await context.newPage()
  await page.goto(site.address)
  await page.getByText('Meena').click()
  await page.getByLabel('PIN').fill('4826')
  await page.getByRole('button', { name: 'Unlock' }).click()
  const search = page.getByLabel('Scan or search')
  // Until the last item has come from the server.
  await search.fill(`Item ${ITEMS - 1}`)
  await page.getByRole('button', { name: `Item ${ITEMS - 1}` }).waitFor()
  await search.fill('')
  for (let line = 0; line < LINES; line++) {
    await search.fill(codeOf(line))
    await search.press('Enter')
  }
  const slow = await context.newCDPSession(page)
  await slow.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const till = await measure(page, LINES)
  const lines = await page.getByLabel('Quantity').count()
  if (lines !== LINES + SCANS) throw new Error(`The bill has ${lines} lines`)
  await page.setContent(BARE)
  const bare = await measure(page, LINES)
  console.log(`the till: ${told(till)}`)
  console.log(`a bare page: ${told(bare)}`)
  console.log(`${(till.middle / bare.middle).toFixed(2)} times the bare page`)
} finally {
  await browser.close()
  await Promise.all([site.stop(), server.stop()])
  rmSync(data, { recursive: true, force: true })
}
