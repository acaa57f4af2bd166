import { indiaDay } from '../../src/billing/indiaDay'
import { BOOK_TABLES } from '../../server/core/books/books'
import { type Bill, bills, createDraft, issueBill } from '../../server/core/bills/bills'
import { products } from '../../server/core/items/items'
import { contacts } from '../../server/core/parties/parties'
import { allocate } from '../../server/core/payments/apply'
import { payments } from '../../server/core/payments/payments'
import { takePayment } from '../../server/core/payments/take'
import { seedBanking } from '../../server/demo/seedBanking'
import { testShop } from '../../server/demo/testShop'

interface Size {
  items: number
  customers: number
  /** Sold since `from`, as many each day. */
  bills: number
  from: string
  now: string
}

const DAY_MS = 86_400_000

/**
 * A shop on a server in memory, which has sold since a day as it does now. One real bill and its payment are laid
 * into its file again and again, with another day, customer and goods. Every tenth of the last month is still owed.
 */
export function shopOfYears({ items: itemCount, customers, bills: billCount, from, now }: Size) {
  const made = testShop('kirana', now)
  const { shop } = made
  const [start, end] = [Date.parse(`${from}T04:00:00Z`), Date.parse(now)]
  const items = Array.from({ length: itemCount }, (_, at) =>
    products(shop).add({
      name: `Item ${at}`,
      hsnCode: '3401',
      unit: 'PCS',
      sellingPricePaise: 100_00,
      purchasePricePaise: 80_00,
      defaultGstRateBps: 1800,
      isActive: true,
    }),
  )
  const parties = Array.from({ length: customers }, (_, at) =>
    contacts(shop).add({ displayName: `Party ${at}`, stateCode: '24', isActive: true }),
  )
  const invoiceDate = new Date(start).toISOString()
  const lines = items.slice(0, 3).map(({ id }) => ({ productId: id, quantity: '2' }))
  const draft = createDraft(shop, { contactId: parties[0]?.id ?? '', invoiceDate, lines })
  const bill = issueBill(shop, draft.id)
  const amountPaise = bill.totalPaise
  const payment = takePayment(shop, {
    source: 'CASH',
    amountPaise,
    contactId: bill.contactId,
    receivedAt: invoiceDate,
  })
  const paid = allocate(shop, payment.id, [{ invoiceId: bill.id, amountPaise }])

  const sell = (at: number) => {
    const day = new Date(start + ((end - start) * at) / billCount).toISOString()
    const isOwed = at % 10 === 0 && Date.parse(day) > end - 30 * DAY_MS
    const contactId = parties[at % parties.length]?.id ?? ''
    const sold: Bill = {
      ...bill,
      contactId,
      invoiceNumber: `INV/${at}`,
      invoiceDate: day,
      balanceDuePaise: isOwed ? amountPaise : 0,
      lines: bill.lines.map((line, n) => ({
        ...line,
        productId: items[(at + n) % items.length]?.id ?? null,
      })),
    }
    const { id } = bills(shop).add(sold)
    if (isOwed) return
    const allocations = paid.allocations.map((one) => ({ ...one, invoiceId: id }))
    payments(shop).add({ ...paid, contactId, receivedAt: day, allocations })
  }
  const move = `INSERT INTO stock_moves
    (id, business_id, product_id, type, millis, moved_on, moved_at, cost_paise, document_id)`
  shop.db.transaction(() => {
    for (let at = 1; at < billCount; at++) sell(at)
    // What was sold has left the shelves, which were filled on the first day.
    shop.run(
      `${move} SELECT records.id || line.key, :business, line.value ->> 'productId', 'SALE', -2000,
         date(data ->> 'invoiceDate', '+330 minutes'), data ->> 'invoiceDate', NULL, records.id
       FROM records, json_each(data, '$.lines') AS line
       WHERE business_id = :business AND kind = 'invoice' AND records.id <> :id`,
      { id: bill.id },
    )
    shop.run(
      `${move} SELECT 'came' || id, :business, id, 'PURCHASE', 1000000, :day, :at, 8000000, 'came' || id
       FROM records WHERE business_id = :business AND kind = 'product'`,
      { day: indiaDay(start), at: invoiceDate },
    )
  })
  // The owner has counted drawer and bank two weeks ago.
  seedBanking(shop)
  shop.db.script(BOOK_TABLES)
  return { ...made, sellOne: () => sell(billCount) }
}
