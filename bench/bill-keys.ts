import type { Page } from 'playwright-core'
import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { openShop } from './lib/openShop'

// How long a key takes to be drawn in a bill of 100 lines, in a shop with 10,000 items, on a processor
// slowed four times; beside it the same keys in a bare text field of the same page.
const ITEMS = 10_000
const LINES = 100
const MOST_MS = 50

/** Tells the time from the key to the frame that shows it: the middle one, and the slowest of twenty. */
async function measure(what: string, page: Page, type: () => Promise<void>): Promise<void> {
  await page.evaluate(() => {
    const drawn: number[] = []
    Object.assign(globalThis, { drawn })
    addEventListener(
      'keydown',
      ({ timeStamp }) => {
        requestAnimationFrame(() => {
          const channel = new MessageChannel()
          channel.port1.addEventListener('message', () => {
            drawn.push(performance.now() - timeStamp)
          })
          channel.port1.start()
          channel.port2.postMessage(null)
        })
      },
      { capture: true },
    )
  })
  await type()
  const times = await page.evaluate(() => (globalThis as unknown as { drawn: number[] }).drawn)
  const sorted = times.toSorted((a, b) => a - b)
  const at = (share: number) => sorted[Math.floor((sorted.length - 1) * share)] ?? Number.NaN
  const [middle, slowest] = [at(0.5), at(0.95)]
  console.log(`${what}: middle ${middle.toFixed(0)} ms, slowest of twenty ${slowest.toFixed(0)} ms`)
  if (slowest > MOST_MS) {
    console.log(`At most ${MOST_MS} ms was agreed.`)
    process.exitCode = 1
  }
}

const shop = await openShop('full')
const { browser, server, site } = shop
try {
  const session = await signInDevice(server.address)
  const headers = {
    authorization: `Bearer ${session.accessToken}`,
    'content-type': 'application/json',
  }
  for (let from = 0; from < ITEMS; from += 200) {
    await Promise.all(
      Array.from({ length: 200 }, (_, i) =>
        fetch(`${server.address}/api/v1/products`, {
          method: 'POST',
          headers,
          body: JSON.stringify({
            name: `Item ${from + i}`,
            hsnCode: '3401',
            sellingPricePaise: 1000 + from + i,
            defaultGstRateBps: 1800,
          }),
        }),
      ),
    )
  }
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  context.setDefaultTimeout(60_000)
  await beginWith(context, { session, route: { name: 'newInvoice' } })
  const page = await context.newPage()
  await page.goto(site.address)
  await page.getByText('Select or add customer').click()
  await page.getByText('Anand Canteen Services').click()
  for (let i = 0; i < LINES; i++) {
    await page.getByRole('button', { name: 'Add item' }).first().click()
    await page.getByPlaceholder('Search items…').fill(`item ${9000 + i}`)
    await page
      .getByText(`Item ${9000 + i}`, { exact: true })
      .last()
      .click()
  }
  const slow = await context.newCDPSession(page)
  await slow.send('Emulation.setCPUThrottlingRate', { rate: 4 })

  const box = page.getByLabel(`Quantity of Item ${9000 + LINES - 1}`)
  await box.click()
  const typing = (text: string) => () => page.keyboard.type(text, { delay: 120 })
  await measure(`a quantity in a bill of ${LINES} lines`, page, typing('1234567.25'))
  await page.getByRole('button', { name: 'Add item' }).first().click()
  const search = page.getByPlaceholder('Search items…')
  await search.fill('')
  await measure(`the search among ${ITEMS} items`, page, typing('item 9876'))
  await page.setContent('<input aria-label="bare">')
  const bare = page.getByLabel('bare')
  await bare.click()
  await measure('a bare text field', page, typing('1234567.25'))
} finally {
  await shop.close()
}
