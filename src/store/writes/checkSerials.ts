import { trf } from '#/i18n/tr'
import { eq, oneOf } from '../clauses'
import { invoiceLines, invoices } from '../database'
import type { LocalLine } from './localBill'

/**
 * A numbered piece is sold once, until it comes back. The server would say so as well, long after the
 * customer has left.
 */
export async function checkSerials(lines: readonly LocalLine[], billId: string): Promise<void> {
  const pieces = lines.flatMap(({ product, serials = [] }) =>
    product ? serials.map((serial) => ({ ids: [product.id, product.serverId], serial })) : [],
  )
  if (pieces.length === 0) return
  const itemIds = pieces.flatMap(({ ids }) => ids.filter((id) => id !== null))
  const sold = (await invoiceLines.query(oneOf('product_id', itemIds)).fetch()).flatMap((line) => {
    const { productId, invoiceId, serialNumbers, returnedSerials } = line
    if (invoiceId === billId) return []
    return pieces
      .filter(({ ids, serial }) => ids.includes(productId) && serialNumbers.includes(serial))
      .filter(({ serial }) => !returnedSerials?.includes(serial))
      .map(({ serial }) => ({ invoiceId, serial, isTold: returnedSerials !== null }))
  })
  if (sold.length === 0) return
  const bills = await invoices
    .query(
      oneOf('id', [...new Set(sold.map(({ invoiceId }) => invoiceId))]),
      eq('deleted_at', null),
    )
    .fetch()
  const billOf = new Map(bills.map((bill) => [bill.id, bill]))
  for (const { invoiceId, serial, isTold } of sold) {
    const bill = billOf.get(invoiceId)
    // Which of its pieces a credited bill got back, only the server knows.
    if (!bill || (bill.creditedPaise && !isTold)) continue
    throw new Error(trf('{0} is sold already, on bill {1}.', serial, bill.displayNumber))
  }
}
