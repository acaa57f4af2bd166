import { indiaDay } from '../src/billing/indiaDay'
import { BOOK_TABLES, soldLines } from '../server/core/books/books'
import { ledgerOf, PARTY_ACCOUNTS } from '../server/core/books/ledger'
import { ALL_DAYS } from '../server/core/books/voucher'
import { bills, createDraft, issueBill } from '../server/core/bills/bills'
import { agingOf, openBills } from '../server/core/figures/dues'
import { figuresBy, figuresOf, owedAt } from '../server/core/figures/figures'
import { profitOf } from '../server/core/figures/profit'
import { profitLoss } from '../server/core/figures/statements'
import { trialBalance } from '../server/core/books/trialBalance'
import { gstr3bOf } from '../server/core/returns/gstr3b'
import { products } from '../server/core/items/items'
import { contacts } from '../server/core/parties/parties'
import { allocate } from '../server/core/payments/apply'
import { payments } from '../server/core/payments/payments'
import { takePayment } from '../server/core/payments/take'
import { stockWorth } from '../server/core/stock/stockWorth'
import { testShop } from '../server/demo/testShop'
import { median } from './lib/median'

// What a shop of 50,000 bills and 50,000 payments comes to, beside one plain sum over the same rows.
const BILLS = 50_000
const ROUNDS = 7
const MONTH = { from: '2026-06-01', to: '2026-06-30' }
const START = Date.parse('2026-04-01T00:00:00+05:30')
const STEP_MS = (365 * 86_400_000) / BILLS

const { shop } = testShop('kirana', '2027-04-01T06:00:00Z')
const items = Array.from({ length: 500 }, (_, at) =>
  products(shop).add({
    name: `Item ${at}`,
    hsnCode: '3401',
    sellingPricePaise: 100_00,
    purchasePricePaise: 80_00,
    defaultGstRateBps: 1800,
    isActive: true,
  }),
)
const parties = Array.from({ length: 500 }, (_, at) =>
  contacts(shop).add({ displayName: `Party ${at}`, stateCode: '24', isActive: true }),
)

/** One real bill and its payment, laid into the file again and again with another day, party and items. */
const lines = items.slice(0, 3).map(({ id }) => ({ productId: id, quantity: '2' }))
const invoiceDate = new Date(START).toISOString()
const draft = createDraft(shop, { contactId: parties[0]?.id ?? '', invoiceDate, lines })
const bill = issueBill(shop, draft.id)
const payment = takePayment(shop, {
  source: 'CASH',
  amountPaise: bill.totalPaise,
  contactId: bill.contactId,
  receivedAt: invoiceDate,
})
const paid = allocate(shop, payment.id, [{ invoiceId: bill.id, amountPaise: bill.totalPaise }])
shop.db.transaction(() => {
  for (let at = 1; at < BILLS; at++) {
    const day = new Date(START + at * STEP_MS).toISOString()
    const contactId = parties[at % parties.length]?.id ?? ''
    const isPaid = at % 10 !== 0
    const balanceDuePaise = isPaid ? 0 : bill.totalPaise
    const { id } = bills(shop).add({
      ...bill,
      contactId,
      invoiceNumber: `INV/${at}`,
      invoiceDate: day,
      balanceDuePaise,
      lines: bill.lines.map((line, n) => ({
        ...line,
        productId: items[(at + n) % 500]?.id ?? null,
      })),
    })
    const allocations = isPaid ? paid.allocations.map((one) => ({ ...one, invoiceId: id })) : []
    const unappliedAmountPaise = isPaid ? 0 : paid.amountPaise
    payments(shop).add({ ...paid, contactId, receivedAt: day, allocations, unappliedAmountPaise })
  }
})
/** All that was sold left the shelves, and every item was bought every second week. */
const MOVE = `INSERT INTO stock_moves (id, business_id, product_id, type, millis, moved_on, moved_at, cost_paise, document_id)`
shop.run(
  `${MOVE} SELECT records.id || line.key, :business, line.value ->> 'productId', 'SALE', -2000,
     date(data ->> 'invoiceDate', '+330 minutes'), data ->> 'invoiceDate', NULL, records.id
   FROM records, json_each(data, '$.lines') AS line
   WHERE business_id = :business AND kind = 'invoice' AND records.id <> :id`,
  { id: bill.id },
)
shop.run(
  `${MOVE} SELECT day.value || records.id, :business, records.id, 'PURCHASE', 28000, day.value,
     day.value || 'T06:00:00.000Z', 28 * 80 * (100 + day.key), day.value || records.id
   FROM records, json_each(:days) AS day WHERE business_id = :business AND kind = 'product'`,
  {
    days: JSON.stringify(
      Array.from({ length: 26 }, (_, at) => indiaDay(START + at * 14 * 86_400_000)),
    ),
  },
)
shop.db.script(`ANALYZE; ${BOOK_TABLES}`)

function time(work: () => unknown): number {
  return median(
    Array.from({ length: ROUNDS }, () => {
      const start = performance.now()
      work()
      return performance.now() - start
    }),
  )
}

const plain = time(() =>
  shop.row(
    `SELECT sum(json_extract(data, '$.totalPaise')) FROM records NOT INDEXED
     WHERE business_id = :business AND kind = 'invoice'`,
  ),
)
console.log(`one plain sum over all bills: ${plain.toFixed(0)} ms`)

/** At most so many times as long as the plain sum. */
const measured: [string, number, () => unknown][] = [
  ['figures of a month', 0.2, () => figuresOf(shop, MONTH)],
  ['sales and money in of twelve months', 2, () => figuresBy(shop, ALL_DAYS, 'month')],
  ['what is owed now', 2, () => owedAt(shop)],
  ['open bills by age', 1, () => agingOf(openBills(shop))],
  ['trial balance', 2, () => trialBalance(shop, '2027-04-01')],
  [
    'the khata of one party',
    1,
    () => ledgerOf(shop, { ...ALL_DAYS, contactId: bill.contactId }, PARTY_ACCOUNTS),
  ],
  ['profit of a month by item', 2, () => profitOf(shop, MONTH, 'item')],
  [
    'what the stock is worth',
    2,
    () => stockWorth(shop, { basis: 'purchase', withGst: false }).stockValuePaise,
  ],
  ['profit and loss of a month', 2, () => profitLoss(shop, MONTH)],
  ['every line of a month, for a return', 2, () => [...soldLines(shop, MONTH)]],
  ['the tax of a month, GSTR-3B', 2, () => gstr3bOf(shop, MONTH)],
]
for (const [name, most, work] of measured) {
  const took = time(work)
  const times = took / plain
  console.log(`${name}: ${took.toFixed(1)} ms, ${times.toFixed(2)} of the plain sum`)
  if (times > most) {
    console.log(`At most ${most} was agreed.`)
    process.exitCode = 1
  }
}
console.log(
  `profit of the whole year: ${time(() => profitOf(shop, ALL_DAYS, 'item')).toFixed(0)} ms`,
)
