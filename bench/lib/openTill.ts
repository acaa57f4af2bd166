import type { Browser, BrowserContext, Page } from 'playwright-core'
import { beginWith } from '../../scripts/lib/beginWith'
import { signInDevice } from '../../scripts/lib/demo'
import { COUNTER_STAFF } from '../../server/demo/signIn'

const [cashier] = COUNTER_STAFF
/** Each page that this browser's SQLite writes goes through another process. */
const MOST_READING_MS = 600_000

export interface Till {
  page: Page
  context: BrowserContext
  /** Presses a button by its words. */
  press: (name: string | RegExp) => Promise<void>
  /** An item by its barcode. */
  add: (code: string) => Promise<void>
  unlock: () => Promise<void>
}

interface Where {
  browser: Browser
  server: { address: string }
  site: { address: string }
}

/**
 * A tablet at the counter of the shop, unlocked by a cashier.
 * @param isWhole only once it has read the whole shop: the newest items are there long before
 */
export async function openTill(
  { browser, server, site }: Where,
  { isWhole = false } = {},
): Promise<Till> {
  const context = await browser.newContext({ viewport: { width: 1200, height: 800 } })
  context.setDefaultTimeout(60_000)
  await beginWith(context, { session: await signInDevice(server.address) })
  // What runs in the page is compiled with it.
  await context.addInitScript('globalThis.__name = (made) => made')
  const page = await context.newPage()
  const search = page.getByLabel('Scan or search')
  const till: Till = {
    page,
    context,
    // The title of the screen says the same as one of them.
    press: (name) =>
      page
        .getByRole('button', { name, exact: true })
        .or(page.getByText(name, { exact: true }).and(page.locator(':not([role=heading])')))
        .first()
        .click(),
    async add(code) {
      await search.fill(code)
      await search.press('Enter')
    },
    async unlock() {
      await page.getByText(cashier.name).click()
      await page.getByLabel('PIN').fill(cashier.pin)
      await page.keyboard.press('Enter')
      await search.waitFor()
    },
  }
  const readAll =
    isWhole &&
    page.waitForResponse(
      async (answer) =>
        answer.url().includes('/sync/changes') && !(await answer.json()).data.hasMore,
      { timeout: MOST_READING_MS },
    )
  await page.goto(site.address)
  await till.unlock()
  await readAll
  return till
}
