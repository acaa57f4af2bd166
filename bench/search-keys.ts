/*
 * Times one key in the search box of five screens and ends with exit code 1 if the median of any
 * other screen is more than twice that of the till. One server, one browser and a site for each of
 * the two applications serve all of the searches. Each search has a browser context of its own,
 * which is filled with the big shop and given its session before its page opens. The processor is
 * slowed only once the last record has been found, so that taking in the shop is not measured.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import { beginWith } from '../scripts/lib/beginWith'
import { ensureBrowser } from '../scripts/lib/browser'
import { type AppName, build } from '../scripts/lib/builds'
import { signInDevice } from '../scripts/lib/demo'
import { startServer } from '../scripts/lib/server'
import { startSite } from '../scripts/lib/site'
import { COUNTER_STAFF } from '../server/demo/signIn'
import { answering } from './lib/answering'
import { bigShop } from './lib/bigShop'
import { median } from './lib/median'

// The first letter of an item or a party, on a slow phone with 10,000 items and 5,000 parties: on the screens
// that look after them, beside the same letter at the till.
const ITEMS = 10_000
const PARTIES = 5000
const SLOWED = 4
const TIMES = 12
/** So many times what the till takes: a busy machine slows all of them. */
const MOST_TIMES = 2

/**
 * What one screen needs: "press" is clicked before the box is looked for, and "brings" is the text
 * expected once the box is empty again. How "brings" begins also decides whether the last item or
 * the last party is awaited first.
 */
interface Search {
  app: AppName
  route?: string
  box: string | RegExp
  press?: string
  brings: string
}

const SEARCHES: Record<string, Search> = {
  till: { app: 'counter', box: 'Scan or search', brings: 'Xylo 1' },
  items: { app: 'full', route: 'items', box: /^Search/, brings: 'Xylo 1' },
  'bulk edit': { app: 'full', route: 'bulkEdit', box: /^Search/, brings: 'Xylo 1' },
  'merge items': {
    app: 'full',
    route: 'mergeDuplicates',
    press: 'Items',
    box: 'KEEP this one',
    brings: 'Xylo 1',
  },
  'merge parties': {
    app: 'full',
    route: 'mergeDuplicates',
    box: 'KEEP this one',
    brings: 'Xenia 1',
  },
}

/**
 * Needed at the till alone, which asks for a cashier and a PIN even though the session was given
 * to its context beforehand.
 */
async function signInCashier(page: Page): Promise<void> {
  const [cashier] = COUNTER_STAFF
  await page.getByText(cashier.name).click()
  await page.getByLabel('PIN').fill(cashier.pin)
  await page.keyboard.press('Enter')
}

const data = mkdtempSync(join(tmpdir(), 'bench-'))
const [executablePath, server] = await Promise.all([ensureBrowser(), startServer(data)])
const sites = {
  counter: await startSite(await build('counter', 'web'), server.address),
  full: await startSite(await build('full', 'web'), server.address),
}
const browser = await chromium.launch({ executablePath })
try {
  const session = await signInDevice(server.address)
  const measured: Record<string, number> = {}
  for (const [name, { app, route, box, press, brings }] of Object.entries(SEARCHES)) {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
    context.setDefaultTimeout(120_000)
    await context.addInitScript('globalThis.__name = (made) => made')
    await bigShop(context, { items: ITEMS, parties: PARTIES })
    // The till has no route, so the key is left out for it altogether instead of being handed over
    // as undefined.
    await beginWith(context, { session, ...(route && { route: { name: route } }) })
    const page = await context.newPage()
    await page.goto(sites[app].address)
    if (app === 'counter') await signInCashier(page)
    if (press) await page.getByText(press, { exact: true }).first().click()
    const search = page.getByLabel(box).or(page.getByPlaceholder(box)).first()
    // With 10,000 items this is "Xylo 9999", with 5,000 parties "Xenia 4999". Once the last name
    // can be found, the measuring no longer overlaps with the loading of the list.
    const last = brings.startsWith('Xylo') ? `Xylo ${ITEMS - 1}` : `Xenia ${PARTIES - 1}`
    await search.fill(last)
    await page.getByText(last).last().waitFor()
    const client = await context.newCDPSession(page)
    await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
    const times: number[] = []
    for (let i = 0; i < TIMES; i++) {
      // Nothing is found by it, so that the letter brings the whole list anew.
      await search.fill('—')
      // The key measured is Backspace: it takes the dash away, and an empty box has to show the
      // first names again.
      times.push(await answering(page, 'Backspace', brings))
    }
    measured[name] = Math.round(median(times))
    await context.close()
  }
  console.table(measured)
  const { till = 0, ...others } = measured
  // With the till at 40 ms the others may take 80. Were the till missing from the table, its 0
  // would let no measurable time pass.
  if (Object.values(others).some((ms) => ms > till * MOST_TIMES)) {
    console.log(`At most ${MOST_TIMES} times the till was agreed.`)
    process.exitCode = 1
  }
} finally {
  // The browser goes first, while its sites still answer, and the folder last, because the server
  // keeps its data there.
  await browser.close()
  await Promise.all([sites.counter.stop(), sites.full.stop(), server.stop()])
  rmSync(data, { recursive: true, force: true })
}
