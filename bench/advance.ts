import { contacts } from '../server/core/parties/parties'
import { median } from './lib/median'
import { shopOfYears } from './lib/shopOfYears'

// A customer pays ahead for an order, and every till waits for that: with 500 open bills at most ten times as long as with one.
const MOST_TIMES = 10
const ROUNDS = 25

/** Every tenth bill is open, and all are one customer's. */
function customerWith(openBills: number) {
  const sold = { items: 3, customers: 1, from: '2026-12-01', now: '2026-12-22T06:00:00Z' }
  const { shop, make } = shopOfYears({ ...sold, bills: 10 * openBills + 1 })
  const contactId = contacts(shop).first({ displayName: 'Party 0' })?.id
  const cake = { description: 'Cake', hsnCode: '1905', gstRateBps: 500, unitPricePaise: 900_00 }
  return async () => {
    const order = await make('/sales-orders', { contactId, lines: [{ ...cake, quantity: '1' }] })
    const start = performance.now()
    await make(`/sales-orders/${order.id}/advance`, { amountPaise: 100_00, source: 'UPI' })
    return performance.now() - start
  }
}

const [payOne, payMany] = [customerWith(1), customerWith(500)]
const times: number[] = []
// In turns, so that a busy machine slows both.
for (let round = 0; round < ROUNDS; round++) {
  const one = await payOne()
  times.push((await payMany()) / one)
}
console.log(`An advance takes ${median(times).toFixed(1)} times as long with 500 open bills.`)
if (median(times) > MOST_TIMES) {
  console.log(`At most ${MOST_TIMES} times was agreed.`)
  process.exitCode = 1
}
