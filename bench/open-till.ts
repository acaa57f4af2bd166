import type { Page } from 'playwright-core'
import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { COUNTER_STAFF } from '../server/demo/signIn'
import { bigShop } from './lib/bigShop'
import { median } from './lib/median'
import { openShop } from './lib/openShop'

// How long a cashier waits in the morning, on a slow tablet that holds the bills of two years, and on one
// that holds none: from the start of the application to the PIN, and from the PIN to the items.
const ITEMS = 1000
const BILLS = 50_000
const SLOWED = 4
const TIMES = 7
const MOST = 1.1

const [cashier] = COUNTER_STAFF

async function open(page: Page): Promise<number> {
  const start = performance.now()
  await page.reload()
  await page.getByText(cashier.name).click()
  await page.getByLabel('PIN').fill(cashier.pin)
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Xylo 0' }).first().waitFor()
  return performance.now() - start
}

const shop = await openShop('counter')
const { browser, server, site } = shop

/** A tablet that has taken in the whole shop. */
async function tablet(bills: number): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 1200, height: 800 } })
  context.setDefaultTimeout(300_000)
  await beginWith(context, { session: await signInDevice(server.address) })
  await bigShop(context, { items: ITEMS, bills })
  const page = await context.newPage()
  await page.goto(site.address)
  await page.getByText(cashier.name).click()
  await page.getByLabel('PIN').fill(cashier.pin)
  await page.keyboard.press('Enter')
  // The items come after the bills.
  await page.getByRole('button', { name: 'Xylo 0' }).first().waitFor()
  const client = await context.newCDPSession(page)
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  return page
}

try {
  const [full, empty] = [await tablet(BILLS), await tablet(0)]
  const times = { full: [] as number[], empty: [] as number[] }
  // In turns, so that a busy machine slows both; the first round only warms up.
  for (let i = 0; i <= TIMES; i++) {
    times.full.push(await open(full))
    times.empty.push(await open(empty))
  }
  const [old, none] = [median(times.full.slice(1)), median(times.empty.slice(1))]
  console.log(
    `The till opens in ${old.toFixed(0)} ms with ${BILLS} old bills, in ${none.toFixed(0)} ms with none: ${(old / none).toFixed(2)} times`,
  )
  if (old > MOST * none) {
    console.log(`At most ${MOST} times was agreed.`)
    process.exitCode = 1
  }
} finally {
  await shop.close()
}
