import { trf } from '../../i18n/tr'
import { eq, oneOf } from '../clauses'
import { invoiceLines, invoices } from '../database'
import type { LocalLine } from './localBill'

/**
 * A numbered piece is sold once. The server would say so as well, long after the customer has left. What
 * was credited since may have come back.
 */
export async function checkSerials(lines: readonly LocalLine[], billId: string): Promise<void> {
  const pieces = lines.flatMap(({ product, serials = [] }) =>
    product ? serials.map((serial) => ({ ids: [product.id, product.serverId], serial })) : [],
  )
  if (pieces.length === 0) return
  const itemIds = pieces.flatMap(({ ids }) => ids.filter((id) => id !== null))
  const sold = (await invoiceLines.query(oneOf('product_id', itemIds)).fetch()).flatMap((line) => {
    const piece = pieces.find(
      ({ ids, serial }) => ids.includes(line.productId) && line.serialNumbers.includes(serial),
    )
    return piece && line.invoiceId !== billId ? [[line.invoiceId, piece.serial] as const] : []
  })
  if (sold.length === 0) return
  const serialOn = new Map(sold)
  const bills = await invoices
    .query(oneOf('id', [...serialOn.keys()]), eq('deleted_at', null))
    .fetch()
  const bill = bills.find(({ creditedPaise }) => !creditedPaise)
  if (!bill) return
  const serial = serialOn.get(bill.id) ?? ''
  throw new Error(trf('{0} is sold already, on bill {1}.', serial, bill.displayNumber))
}
