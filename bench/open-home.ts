import type { Page } from 'playwright-core'
import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { bigShop } from './lib/bigShop'
import { median } from './lib/median'
import { openShop } from './lib/openShop'

// How long the owner waits for the first figures in the morning, on a phone that holds the bills and the
// payments of a year, beside one that holds none: from the words of the home screen to today's sales.
const BILLS = 50_000
const TIMES = 7
const MOST_MS = 100

/** Milliseconds from the home screen's first words to its first figures. */
async function open(page: Page): Promise<number> {
  await page.reload()
  await page.waitForFunction(() => performance.getEntriesByName('figures').length > 0)
  return page.evaluate(
    () =>
      (performance.getEntriesByName('figures')[0]?.startTime ?? NaN) -
      (performance.getEntriesByName('words')[0]?.startTime ?? NaN),
  )
}

const shop = await openShop('full')
const { browser, server, site } = shop

/** A phone that has taken in the whole shop. */
async function phone(bills: number): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  context.setDefaultTimeout(900_000)
  await beginWith(context, { session: await signInDevice(server.address) })
  await bigShop(context, { items: 1, bills, parties: 500, payments: bills })
  const page = await context.newPage()
  await page.addInitScript(() => {
    const seen = new MutationObserver(() => {
      const text = document.querySelector('#root')?.textContent ?? ''
      if (!text.includes('Sales today')) return
      if (performance.getEntriesByName('words').length === 0) performance.mark('words')
      if (!text.includes('from this phone')) return
      seen.disconnect()
      performance.mark('figures')
    })
    seen.observe(document, { childList: true, subtree: true, characterData: true })
  })
  await page.goto(site.address)
  await page.getByText('Tap a day').waitFor()
  return page
}

try {
  const [full, empty] = [await phone(BILLS), await phone(0)]
  const times = { full: [] as number[], empty: [] as number[] }
  // In turns, so that a busy machine slows both; the first round only warms up.
  for (let i = 0; i <= TIMES; i++) {
    times.full.push(await open(full))
    times.empty.push(await open(empty))
  }
  const [many, none] = [median(times.full.slice(1)), median(times.empty.slice(1))]
  console.log(
    `The first figures of home stand after ${many.toFixed(0)} ms with ${BILLS} bills and payments, after ${none.toFixed(0)} ms with none`,
  )
  if (many - none > MOST_MS) {
    console.log(`At most ${MOST_MS} ms more was agreed.`)
    process.exitCode = 1
  }
} finally {
  await shop.close()
}
