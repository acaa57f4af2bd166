import { beginWith } from '../scripts/lib/beginWith'
import { signInDevice } from '../scripts/lib/demo'
import { median } from './lib/median'
import { openShop } from './lib/openShop'
import { scanning } from './lib/scanning'

// An old shop's 5,000 items come in while somebody already bills on the same phone, on a processor slowed
// four times: from a barcode reader's Enter to the picture of the new total. Beside it the same phone with
// nothing else to do.
const ITEMS = 5000
const SLOWED = 4
const TIMES = 15
const MOST = 1.25
/** What people do not feel. */
const MOST_MS = 100
const RICE = { code: '8900000100026', rupees: 145 }

const shop = await openShop('full')
const { browser, server, site } = shop

/** A phone on which somebody scans for a bill, again and again. */
async function phone(begins: 'importShop' | 'newInvoice') {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  context.setDefaultTimeout(120_000)
  const session = await signInDevice(server.address)
  await beginWith(context, { session, route: { name: begins } })
  // What runs in the page is compiled with it.
  await context.addInitScript('globalThis.__name = (made) => made')
  const page = await context.newPage()
  await page.goto(site.address)
  let scanned = 0
  return {
    page,
    async slowDown() {
      const client = await context.newCDPSession(page)
      await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
    },
    scan() {
      const rupees = ++scanned * RICE.rupees
      return scanning(page, RICE.code, `· ₹${rupees.toLocaleString('en-IN')}.00`)
    },
  }
}

try {
  const [owner, other] = [await phone('importShop'), await phone('newInvoice')]
  const { page } = owner
  const choosing = page.waitForEvent('filechooser')
  await page.getByText('Choose a file').click()
  const rows = Array.from({ length: ITEMS }, (_, i) => `Xylo ${i},9405,${i + 1},18`)
  const buffer = Buffer.from(['Item Name,HSN,Price,GST %', ...rows].join('\n'))
  await (await choosing).setFiles({ name: 'old.csv', mimeType: 'text/csv', buffer })
  await page.getByText(`Bring in ${ITEMS} items`).click()
  // Before it begins: at full speed all would be in after a few scans.
  await Promise.all([owner.slowDown(), other.slowDown()])
  await page.getByText('Bring them in').click()
  await page.goBack()
  await page.getByText('New Invoice').click()
  await page.getByText('Add item').waitFor()

  const scans = { meanwhile: [] as number[], alone: [] as number[] }
  // In turns, so that a busy machine slows both; the first scans only warm up.
  for (let i = -2; i < TIMES; i++) {
    const [meanwhile, alone] = [await owner.scan(), await other.scan()]
    if (i < 0) continue
    scans.meanwhile.push(meanwhile)
    scans.alone.push(alone)
  }
  const told = (times: readonly number[]) =>
    `middle ${median(times).toFixed(0)} ms, slowest ${Math.max(...times).toFixed(0)} ms`
  console.log(`a scan while items come in: ${told(scans.meanwhile)}`)
  console.log(`the same with nothing else to do: ${told(scans.alone)}`)
  const times = median(scans.meanwhile) / median(scans.alone)
  console.log(`It takes ${times.toFixed(2)} times as long.`)
  if (times > MOST) {
    console.log(`At most ${MOST} times was agreed.`)
    process.exitCode = 1
  }
  if (Math.max(...scans.meanwhile) > MOST_MS) {
    console.log(`At most ${MOST_MS} ms was agreed for each.`)
    if (Math.max(...scans.alone) > MOST_MS) console.log('This machine is too busy to tell.')
    process.exitCode = 1
  }

  const last = `Xylo ${ITEMS - 1}`
  await page.getByText('Add item').click()
  await page.getByPlaceholder('Search items…').fill(last)
  await page.waitForTimeout(1000)
  if (await page.getByText(last, { exact: true }).isVisible()) {
    console.log('All items were in before the last scan, so this says too little.')
    process.exitCode = 1
  }
} finally {
  await shop.close()
}
