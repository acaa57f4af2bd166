import { createDraft, issueBill } from '../core/bills/bills'
import { businessOf } from '../core/business/business'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { allocate } from '../core/payments/apply'
import { takePayment } from '../core/payments/take'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** Days ago, customer, and how it was paid, if it was. */
const SALES = [
  [9, 'Kiran Patel', 'CASH'],
  [6, 'Sunita Shah', 'UPI'],
  [4, 'Kiran Patel', 'UPI'],
  [2, 'Mahesh Desai', null],
] as const

/**
 * Bills of the days before, without which a customer has no last price, no points and no dues. The
 * grocery begins with empty books: whoever tries a day's sales there can add them up.
 */
export function addPastSales(shop: Shop): void {
  if (businessOf(shop).industryType === 'kirana') return
  const plain = products(shop)
    .list()
    .filter((item) => item.barcode && !item.tracksSerials && !item.drugSchedule)
  // Some of them were sent by a mechanic, where the shop knows one.
  const mechanic = contacts(shop)
    .list()
    .find(({ tags }) => tags?.includes('mechanic'))
  for (const [at, [daysAgo, displayName, source]] of SALES.entries()) {
    const item = plain[at % plain.length]
    const contactId = contacts(shop).first({ displayName })?.id
    if (!item || !contactId) continue
    const receivedAt = new Date(shop.db.now() - daysAgo * DAY_MS).toISOString()
    const { id } = createDraft(shop, {
      contactId,
      invoiceDate: receivedAt,
      ...(mechanic && at % 2 === 1 && { tradeFields: { mechanicContactId: mechanic.id } }),
      lines: [
        { productId: item.id, quantity: '2', priceIncludesTax: item.priceIncludesTax ?? null },
      ],
    })
    const { totalPaise: amountPaise } = issueBill(shop, id)
    if (!source) continue
    const payment = takePayment(shop, { source, amountPaise, contactId, receivedAt })
    allocate(shop, payment.id, [{ invoiceId: id, amountPaise }])
  }
}
