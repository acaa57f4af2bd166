import { chooseAccess } from '../server/frame/access'
import { median } from './lib/median'
import { shopOfYears } from './lib/shopOfYears'

// The tills wait while the server answers the owner. So a look at home, reports, the bell and the days of GST may take
// a shop of three years no more than three times as long as one that has this month's bills alone.
const NOW = '2026-12-22T06:00:00Z'
const ALIKE = { items: 15_000, customers: 3000, now: NOW }
const ROUNDS = 9
const MOST_TIMES = 3

const MONTH = 'from=2026-12-01&to=2026-12-31'
const ASKED = {
  home: ['/billing-reports/dashboard'],
  reports: [`/billing-reports/dashboard?${MONTH}`, '/billing-reports/receivables-aging'],
  bell: ['/notifications'],
  'days of GST': [`/gst-compliance/calendar?${MONTH}`],
  'stock, for a bare look': ['/inventory-items?limit=100'],
  'worth of the stock': ['/inventory-items/stock-value'],
  'state of the books': ['/accounting/foundation'],
}
const AGREED = ['home', 'reports', 'bell', 'days of GST']

const shops = {
  old: shopOfYears({ ...ALIKE, bills: 40_000, from: '2023-12-23' }),
  young: shopOfYears({ ...ALIKE, bills: 800, from: '2026-12-01' }),
}

async function time({ send, sellOne }: typeof shops.old, paths: readonly string[]) {
  // They sell all day: what was kept of this month is of no use at the next look.
  sellOne()
  const start = performance.now()
  for (const path of paths) {
    const { status } = await send(`GET ${path}`)
    if (status !== 200) throw new Error(`${path} answers ${status}`)
  }
  return performance.now() - start
}

const table: Record<string, Record<string, string>> = {}
for (const [name, paths] of Object.entries(ASKED)) {
  const rounds: { old: number; young: number }[] = []
  // In turns, so that a busy machine slows both; the first round of each begins with nothing at hand.
  for (let round = 0; round <= ROUNDS; round++) {
    rounds.push({ old: await time(shops.old, paths), young: await time(shops.young, paths) })
  }
  const [first, ...warm] = rounds
  const times = median(warm.map(({ old, young }) => old / young))
  const words = (ms = Number.NaN) => `${ms.toFixed(0)} ms`
  table[name] = {
    old: words(median(warm.map(({ old }) => old))),
    young: words(median(warm.map(({ young }) => young))),
    times: times.toFixed(1),
    'old, at first': words(first?.old),
  }
  if (times > MOST_TIMES && AGREED.includes(name)) {
    console.log(`${name}: at most ${MOST_TIMES} times was agreed.`)
    process.exitCode = 1
  }
}
console.table(table)

// Whoever sees only their own opens a customer, and every till waits for that: half a second at most after 60,000 bills.
const MOST_MS = 500
const { shop, join } = shopOfYears({ ...ALIKE, bills: 60_000, from: '2021-12-23' })
const salesman = join(shop, 'sales')
shop.run(
  `UPDATE records SET made_by = :id WHERE business_id = :business AND kind IN ('invoice', 'payment') AND rowid % 7 = 0`,
  { id: salesman.id },
)
const [customer] = shop.rows<{ id: string }>(
  `SELECT json_extract(data, '$.contactId') AS id FROM records
   WHERE business_id = :business AND kind = 'invoice' AND made_by = :id LIMIT 1`,
  { id: salesman.id },
)
for (const billAnyCustomer of [false, true]) {
  const boxes = ['contacts.read', 'payments.read']
  chooseAccess(shop, salesman.id, { boxes, recordScope: 'OWN', billAnyCustomer })
  const times = []
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now()
    const { status } = await salesman.send(`GET /contacts/${customer?.id}/ledger`)
    if (status !== 200) throw new Error(`The customer's page answers ${status}`)
    times.push(performance.now() - start)
  }
  const ms = median(times)
  const whose = billAnyCustomer ? 'and bills any customer' : 'and no others'
  console.log(`A customer, for a salesman who sees his own ${whose}: ${ms.toFixed(0)} ms`)
  if (ms > MOST_MS) {
    console.log(`At most ${MOST_MS} ms were agreed.`)
    process.exitCode = 1
  }
}
