import type { Page } from 'playwright-core'
import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { COUNTER_STAFF } from '../server/demo/signIn'
import { bigShop } from './lib/bigShop'
import { median } from './lib/median'
import { openShop } from './lib/openShop'
import { scanning } from './lib/scanning'

// From a barcode reader's Enter to the picture that shows the new line, in a shop with 10,000 items and a
// bill of 50 lines, on a processor slowed four times. Beside it a bare page of the same look, which has no
// application behind it: it adds a line by copying the last one. Measured are 45 ms against 28, and no clean way
// leads further down.
const ITEMS = 10_000
const LINES = 50
const SLOWED = 4
const TIMES = 24
const MOST = 1.75

/** Makes the page a picture of the till that can only add a line. */
async function copyLook(till: Page, bare: Page): Promise<void> {
  const look = await till.evaluate(() => {
    const rules = [...document.styleSheets].flatMap(({ cssRules }) =>
      [...cssRules].map(({ cssText }) => cssText),
    )
    const body = document.body.outerHTML.replaceAll(/<script.*?<\/script>/gs, '')
    return `<!doctype html><style>${rules.join('\n')}</style>${body}`
  })
  await bare.setContent(look)
  await bare.evaluate(() => {
    const search = document.querySelector('input')
    let added = 0
    search?.addEventListener('keydown', ({ key }) => {
      if (key !== 'Enter') return
      const last = [...document.querySelectorAll('[aria-label="One more"]')].at(-1)
      const line = last?.parentElement?.parentElement
      const copy = line?.cloneNode(true)
      if (!line || !(copy instanceof HTMLElement)) throw new Error('There is no line to copy')
      const name = copy.querySelector('[dir="auto"]:not([aria-hidden] *)')
      if (name) name.textContent = `line ${added++}`
      line.after(copy)
      search.value = ''
      copy.scrollIntoView({ block: 'end' })
    })
  })
}

const shop = await openShop('counter')
const { browser, server, site } = shop
try {
  const session = await signInDevice(server.address)
  const context = await browser.newContext({ viewport: { width: 1200, height: 800 } })
  await beginWith(context, { session })
  await bigShop(context, { items: ITEMS })
  // What runs in the pages is compiled with it.
  await context.addInitScript('globalThis.__name = (made) => made')
  const [till, bare] = [await context.newPage(), await context.newPage()]
  await till.goto(site.address)
  const [cashier] = COUNTER_STAFF
  await till.getByText(cashier.name).click()
  await till.getByLabel('PIN').fill(cashier.pin)
  await till.keyboard.press('Enter')
  const search = till.getByLabel('Scan or search')
  await search.fill(`Xylo ${ITEMS - 1}`)
  await till.getByRole('button', { name: `Xylo ${ITEMS - 1}` }).waitFor({ timeout: 120_000 })
  await search.fill('')
  for (let i = 0; i < LINES; i++) {
    await search.fill(`B${i}`)
    await search.press('Enter')
  }
  await till
    .getByText(`Xylo ${LINES - 1}`, { exact: true })
    .last()
    .waitFor()
  // The till draws the items again, and drops cards far up the bill, a moment after the last line.
  await till.waitForTimeout(1000)
  await copyLook(till, bare)
  for (const page of [till, bare]) {
    // The browser looks after each change for what lies under the mouse, and the till has one: it was
    // clicked.
    await page.bringToFront()
    await page.mouse.move(600, 400)
    const client = await context.newCDPSession(page)
    await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  }

  const scans = { till: [] as number[], bare: [] as number[] }
  // In turns, so that a busy machine slows both.
  for (let i = 0; i < TIMES; i++) {
    const code = ITEMS - 2 - i
    await till.bringToFront()
    await search.focus()
    scans.till.push(await scanning(till, `B${code}`, `Xylo ${code}`))
    await bare.bringToFront()
    await bare.locator('input').first().focus()
    scans.bare.push(await scanning(bare, `B${code}`, `line ${i}`))
  }
  const told = (times: readonly number[]) =>
    `middle ${median(times).toFixed(0)} ms, slowest ${Math.max(...times).toFixed(0)} ms`
  console.log(`the till: ${told(scans.till)}`)
  console.log(`a bare page of the same look: ${told(scans.bare)}`)
  const times = median(scans.till) / median(scans.bare)
  console.log(`A scanned line takes ${times.toFixed(2)} times as long as the bare page's.`)
  if (times > MOST) {
    console.log(`At most ${MOST} times was agreed.`)
    process.exitCode = 1
  }
} finally {
  await shop.close()
}
