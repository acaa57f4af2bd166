import { setTimeout as sleep } from 'node:timers/promises'
import { asOwner } from '../e2e/asOwner'
import { ReceiptPrinter } from '../e2e/ReceiptPrinter'
import { textsOf } from '../scripts/test/receiptPrinter'
import { median } from './lib/median'
import { openShop } from './lib/openShop'
import { openTill, type Till } from './lib/openTill'
import { until } from './lib/until'

// A line that is half there may cost a customer no more than one that is gone: ten sales in cash and ten by UPI on a
// till whose answers take eight seconds, and on one without a signal. How long until the slip is printed, and the code
// is on the screen; and whether the books have each bill once, under the number on its slip.
const SALES = 10
const ANSWER_MS = 8000
const LOST_EACH = 3
const MOST_TIMES = 2
const MODES = ['cash', 'UPI'] as const
type Mode = (typeof MODES)[number]

const API = '**/api/**'
const BISCUITS = '8900000100019'

const shop = await openShop('counter')
const { server } = shop

interface Seller extends Till {
  printer: ReceiptPrinter
  slips: string[]
  /** Milliseconds of each sale. */
  took: Record<'slip' | 'code', number[]>
}

async function openSeller(): Promise<Seller> {
  const till = await openTill(shop)
  const printer = await ReceiptPrinter.at(till.page)
  for (const step of [/^Menu/, 'Printer', 'Find printers', 'Bluetooth', 'Close']) {
    await till.press(step)
  }
  return { ...till, printer, slips: [], took: { slip: [], code: [] } }
}

async function sell(seller: Seller, mode: Mode): Promise<void> {
  const { page, press, add, printer, slips, took } = seller
  await add(BISCUITS)
  await press(/^Pay ₹/)
  let start = performance.now()
  if (mode === 'cash') {
    await press('Exact')
    start = performance.now()
    await press(/^Save sale/)
  } else {
    await press('UPI')
    start = performance.now()
    await press('Show QR')
    await page.getByRole('img', { name: 'Payment QR' }).waitFor()
    took.code.push(performance.now() - start)
    start = performance.now()
    await press('Received')
  }
  await until(() => printer.hasPrinted())
  took.slip.push(performance.now() - start)
  slips.push((await printer.slips(58)).flatMap(textsOf).join('\n'))
  await press('New sale')
}

try {
  const ask = await asOwner(server.address)
  const { config, version } = await ask<{ config: { rules: object }; version: number }>(
    'GET',
    '/pos/config',
  )
  const rules = { ...config.rules, printAfterPay: 'always' }
  await ask('PUT', '/pos/config', { config: { ...config, rules }, version })
  const [bad, offline] = [await openSeller(), await openSeller()]

  let asked = 0
  await bad.context.route(API, async (route) => {
    const isLost = ++asked % LOST_EACH === 0
    await sleep(ANSWER_MS)
    await (isLost ? route.abort('connectionreset') : route.continue()).catch(() => undefined)
  })
  // The application's own files stay at hand, as on a phone.
  await offline.context.route(API, (route) => route.abort('internetdisconnected'))
  const connect = (isOnline: boolean) =>
    offline.page.evaluate((onLine) => {
      Object.defineProperty(navigator, 'onLine', { value: onLine, configurable: true })
      dispatchEvent(new Event(onLine ? 'online' : 'offline'))
    }, isOnline)
  await connect(false)
  for (const mode of MODES) {
    for (let sale = 0; sale < SALES; sale++)
      for (const till of [bad, offline]) await sell(till, mode)
  }

  const table: Record<string, Record<string, string>> = {}
  for (const what of ['slip', 'code'] as const) {
    // The first one may wait to see whether an answer comes.
    const [slow, none] = [bad, offline].map(({ took }) => median(took[what].slice(1)))
    const times = (slow ?? NaN) / (none ?? NaN)
    table[what] = {
      'bad line': `${slow?.toFixed(0)} ms`,
      offline: `${none?.toFixed(0)} ms`,
      times: times.toFixed(1),
      'the first, bad line': `${bad.took[what][0]?.toFixed(0)} ms`,
    }
    if (times > MOST_TIMES) {
      console.log(`${what}: at most ${MOST_TIMES} times was agreed.`)
      process.exitCode = 1
    }
  }
  console.table(table)

  for (const { context } of [bad, offline]) await context.unroute(API)
  await connect(true)
  const slips = [...bad.slips, ...offline.slips]
  const numbers = async () =>
    (
      await ask<{ items: { invoiceNumber: string | null }[] }>('GET', '/invoices?limit=100')
    ).items.flatMap(({ invoiceNumber }) => invoiceNumber ?? [])
  await until(async () => (await numbers()).length >= slips.length)
  // What is sent twice comes soon after.
  await sleep(10_000)
  const booked = await numbers()
  const isOnOne = (number: string) => slips.filter((slip) => slip.includes(number)).length === 1
  console.log(
    `${slips.length} slips, ${booked.length} bills, ${booked.filter(isOnOne).length} alike`,
  )
  if (booked.length !== slips.length || !booked.every(isOnOne)) process.exitCode = 1
} finally {
  await shop.close()
}
