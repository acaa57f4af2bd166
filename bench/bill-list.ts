import type { Response } from 'playwright-core'
import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { bigShop } from './lib/bigShop'
import { median } from './lib/median'
import { openShop } from './lib/openShop'
import { scrolling } from './lib/scrolling'

// The bills of a big shop on a slow phone, scrolled beside a bare page with as many rows.
const BILLS = 50_000
const PAYMENTS = 60_000
const SLOWED = 4
/** Points a second: somebody who looks for a bill reads on, or flings the list as hard as he can. */
const SPEEDS = { read: 2000, flung: 5000 }
const PICTURES = 600
/** What else the machine does disturbs some of them. */
const ROUNDS = 5
/** A screen shows sixty a second; one that is missed is seen. */
const ON_TIME_MS = 25

const BARE = `<!doctype html><body style="margin:0"><div style="height:800px;overflow:auto">
<div style="height:${BILLS * 72}px;background:repeating-linear-gradient(#fff,#ddd 72px)"></div></div>`

const shop = await openShop('full')
const { browser, server, site } = shop
try {
  // A phone's screen is dense; on a coarse one a browser paints the whole list anew with every scroll.
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
  })
  await bigShop(context, { items: 1, bills: BILLS, payments: PAYMENTS })
  const session = await signInDevice(server.address)
  await beginWith(context, { session, route: { name: 'invoices' } })
  await context.addInitScript('globalThis.__name = (made) => made')
  const [list, bare] = [await context.newPage(), await context.newPage()]
  // Each page of payments that still comes in draws the bills again: that is another measurement.
  const isLast = async (answer: Response) =>
    answer.url().includes('/sync/changes') && (await answer.text()).includes('"hasMore":false')
  const arrived = list.waitForResponse(isLast, { timeout: 600_000 })
  await list.goto(site.address)
  await list.getByText(`${BILLS} total`).waitFor({ timeout: 600_000 })
  await list.getByText(`INV/${BILLS - 1}`).waitFor({ timeout: 60_000 })
  await arrived
  await list.waitForTimeout(5000)
  await bare.goto(`data:text/html,${encodeURIComponent(BARE)}`)

  const measured: Record<string, Record<string, string>> = {}
  for (const [name, page] of Object.entries({ bills: list, bare })) {
    const client = await context.newCDPSession(page)
    await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
    await page.bringToFront()
    // A browser compiles what it runs often, a phone has it compiled: the first time does not count.
    await scrolling(page, { pictures: PICTURES, speed: SPEEDS.read })
    for (const [how, speed] of Object.entries(SPEEDS)) {
      const rounds: number[][] = []
      while (rounds.length < ROUNDS) {
        rounds.push(await scrolling(page, { pictures: PICTURES, speed }))
      }
      const onTime = (gaps: number[]) =>
        gaps.filter((gap) => gap <= ON_TIME_MS).length / gaps.length
      const longest = rounds.map((gaps) => Math.max(...gaps))
      measured[`${name}, ${how}`] = {
        'on time': `${(median(rounds.map(onTime)) * 100).toFixed(1)} %`,
        'longest wait': `${median(longest).toFixed(0)} ms`,
      }
    }
  }
  console.table(measured)
} finally {
  await shop.close()
}
