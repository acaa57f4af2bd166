/*
 * Fills a demo garment shop with a year of bills, then times the server's commission sheet against
 * one SQL query over the same records. One issued bill is the pattern for the rest, which differ
 * in salesman, number, date and items. The two sums must agree before the timing starts, and the
 * run ends with exit code 1 when the sheet is the slower one.
 */
import { bills, createDraft, issueBill } from '../server/core/bills/bills'
import { addCategory } from '../server/core/items/categories'
import { setRate } from '../server/core/commission/rates'
import { SALESMEN, salesmanSheet } from '../server/core/garments/salesmen'
import { products } from '../server/core/items/items'
import { contacts } from '../server/core/parties/parties'
import { testShop } from '../server/demo/testShop'
import { median } from './lib/median'

// What the salesmen of a shop of 50,000 bills have earned, beside the same sum in plain SQL.
const BILLS = 50_000
const ROUNDS = 5
const MONTH = { from: '2026-06-01', to: '2026-06-30' }
const START = Date.parse('2026-04-01T00:00:00+05:30')
const STEP_MS = (365 * 86_400_000) / BILLS
const SALESMEN_IDS = ['ravi', 'asha', 'imran', 'meena']

const { shop, clock } = testShop('garments', '2026-03-31T06:00:00Z')
const shelves = ['Sarees', 'Kurtas', 'Shirts'].map((name) => addCategory(shop, name, null).id)
const items = Array.from({ length: 500 }, (_, at) =>
  products(shop).add({
    name: `Item ${at}`,
    hsnCode: '6204',
    sellingPricePaise: 1_000_00,
    defaultGstRateBps: 500,
    categoryId: shelves[at % 3],
    isActive: true,
  }),
)
const { id: contactId } = contacts(shop).add({
  displayName: 'Party',
  stateCode: '24',
  isActive: true,
})
// A rate is for what is sold from then on.
for (const personId of SALESMEN_IDS) setRate(shop, SALESMEN, { personId, rateBps: 100 })
// The clock moves only after the rates are set, so that they already hold for the first bill on 1
// April 2026. From here on the whole year of bills lies in the past.
clock.now = Date.parse('2027-04-01T06:00:00Z')

const lines = items.slice(0, 3).map(({ id }) => ({ productId: id, quantity: '2' }))
const draft = createDraft(shop, { contactId, invoiceDate: new Date(START).toISOString(), lines })
const bill = issueBill(shop, draft.id)
shop.db.transaction(() => {
  for (let at = 1; at < BILLS; at++) {
    // The copies are stored directly, without going through issueBill. Items wrap around at 500,
    // so bill 499 takes items 499, 0 and 1.
    bills(shop).add({
      ...bill,
      salespersonUserId: SALESMEN_IDS[at % SALESMEN_IDS.length],
      invoiceNumber: `INV/${at}`,
      invoiceDate: new Date(START + at * STEP_MS).toISOString(),
      lines: bill.lines.map((line, n) => ({
        ...line,
        productId: items[(at + n) % 500]?.id ?? null,
      })),
    })
  }
})
shop.db.script('ANALYZE')

function time(work: () => unknown): number {
  return median(
    Array.from({ length: ROUNDS }, () => {
      const start = performance.now()
      work()
      return performance.now() - start
    }),
  )
}

const sold = (tax: string) => `json_extract(line.value, '$.${tax}')`
/**
 * The rate of 100 basis points is 1%, hence the division by 100. The query has no condition on the
 * date, so it gives the whole year's commission and not only that of MONTH.
 */
const plain = () =>
  shop.rows<{ paise: number }>(
    `SELECT json_extract(bill.data, '$.salespersonUserId') AS userId,
       sum(${sold('lineTotalPaise')} - ${sold('cgstPaise')} - ${sold('sgstPaise')}
         - ${sold('utgstPaise')} - ${sold('igstPaise')}) / 100 AS paise
     FROM records AS bill, json_each(bill.data, '$.lines') AS line
     WHERE bill.business_id = :business AND bill.kind = 'invoice'
       AND json_extract(bill.data, '$.status') = 'ISSUED' AND userId IS NOT NULL
     GROUP BY userId`,
  )

const inSql = plain().reduce((sum, { paise }) => sum + paise, 0)
const ours = salesmanSheet(shop, MONTH).totalDuePaise
// Integer division in SQLite drops the fraction once for each salesman, so 12,399 becomes 123. The
// sums may therefore differ by one paisa for each of them.
if (Math.abs(inSql - ours) > SALESMEN_IDS.length) {
  throw new Error(`Plain SQL says ${inSql} paise, the server ${ours}.`)
}
const [sql, sheet] = [time(plain), time(() => salesmanSheet(shop, MONTH))]
console.log(`the same sum in plain SQL: ${sql.toFixed(0)} ms`)
console.log(`the salesmen's commission: ${sheet.toFixed(0)} ms, ${(sheet / sql).toFixed(2)} of it`)
if (sheet > sql) {
  console.log('It may not take longer.')
  process.exitCode = 1
}
