/*
 * Measures two things in the till and in a bare page of the same browser: the gaps between
 * pictures while scrolling, and the time from a key to the text it brings. The server is filled
 * before the till opens, and the till must have shown the last item before anything is timed. Both
 * pages then run under the same slowed processor, and the result is a table without a limit to
 * pass.
 */
import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { COUNTER_STAFF } from '../server/demo/signIn'
import { answering } from './lib/answering'
import { fillShop } from './lib/fillShop'
import { median } from './lib/median'
import { openShop } from './lib/openShop'
import { scrolling } from './lib/scrolling'

// The till of a big shop on a slow tablet: scrolling its items and typing the first letter of one, beside a
// bare page that scrolls a coloured box and adds a line of text.
const ITEMS = 10_000
const SLOWED = 4
const TIMES = 12

const BARE = `<!doctype html><body style="margin:0"><input><ul></ul>
<div style="height:600px;overflow:auto">
<div style="height:900000px;background:repeating-linear-gradient(red,blue 300px)"></div></div>
<script>document.querySelector('input').onkeydown = ({ key }) => {
  const line = document.createElement('li')
  line.textContent = 'line of ' + key
  document.querySelector('ul').append(line)
}</script>`

const shop = await openShop('counter')
const { browser, server, site } = shop
try {
  const session = await signInDevice(server.address)
  await fillShop(server.address, session.accessToken, ITEMS)
  const context = await browser.newContext({ viewport: { width: 1200, height: 800 } })
  await beginWith(context, { session })
  // What runs in the pages is compiled with it.
  await context.addInitScript('globalThis.__name = (made) => made')
  const [till, bare] = [await context.newPage(), await context.newPage()]
  await till.goto(site.address)
  const [cashier] = COUNTER_STAFF
  await till.getByText(cashier.name).click()
  await till.getByLabel('PIN').fill(cashier.pin)
  await till.keyboard.press('Enter')
  const search = till.getByLabel('Scan or search')
  // Finding the item with the highest number shows that the shop's items have reached the till.
  // The long timeout is for reading all 10,000.
  await search.fill(`Xylo ${ITEMS - 1}`)
  await till.getByRole('button', { name: `Xylo ${ITEMS - 1}` }).waitFor({ timeout: 120_000 })
  await search.fill('')
  await bare.goto(`data:text/html,${encodeURIComponent(BARE)}`)
  // Slowing starts only now, so that signing in and loading run at full speed. It is set through a
  // session of one page, so each page needs its own.
  for (const page of [till, bare]) {
    const client = await context.newCDPSession(page)
    await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  }

  const measured: Record<string, Record<string, string>> = {}
  for (const [name, page] of Object.entries({ till, bare })) {
    // A page behind another may draw fewer pictures or none, which would spoil the gaps.
    await page.bringToFront()
    const gaps = await scrolling(page)
    const found: number[] = []
    for (let i = 0; i < TIMES; i++) {
      if (page === till) {
        // Emptied before each round, so that the x is again the first letter and the list has to
        // change for it.
        await search.fill('')
        found.push(await answering(page, 'x', 'Xylo '))
      } else {
        await page.locator('input').focus()
        found.push(await answering(page, 'a', 'line of a'))
      }
    }
    measured[name] = {
      'between pictures': `${median(gaps).toFixed(1)} ms, at most ${Math.max(...gaps).toFixed(0)}`,
      'first letter': `${median(found).toFixed(0)} ms`,
    }
  }
  console.table(measured)
} finally {
  await shop.close()
}
