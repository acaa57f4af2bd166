import { openSqlite } from '#/store/drivers/sqlite.node.js'
import { buildApplication } from './bundle'
import { inRealTime, OWNER_TOKEN } from './inRealTime'

// A till of its own process: it sells without end into the file that it is given, and tells of each
// bill only once that is reported as saved.
const [file = ''] = process.argv.slice(2)
const MOST_LINES = 30

const start = await buildApplication()
const app = start(inRealTime(() => openSqlite(file)))
await app.setSession(OWNER_TOKEN, 'refresh')
const buyer = await app.addCustomer({ name: 'Meena', stateCode: '24' })
const soap = await app.addProduct({
  name: 'Soap',
  hsnCode: '3401',
  unit: 'PCS',
  sellingPricePaise: 2000,
  gstRateBps: 1800,
})

for (let sold = 0; ; sold++) {
  const lines = 1 + (sold % MOST_LINES)
  const bill = await app.createLocalInvoice(
    buyer,
    Array.from({ length: lines }, () => ({ product: soap, qty: '1' })),
    { notes: String(lines), alongside: (bill) => void app.createPayment(bill, bill.totalPaise) },
  )
  process.stdout.write(`${bill.id}\n`)
}
