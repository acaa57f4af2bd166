import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { linesOf } from '../books/bills'
import type { Sold } from '../books/voucher'
import { creditNotes } from '../notes/creditNotes'
import { salesDebitNotes } from '../notes/debitNotes'
import { sharedBy } from '../books/sharedBy'

const isProduce = ({ isCharge, productId }: Sold): boolean => !isCharge && productId !== null

/** A note on a charge alone names no produce: it is that of its bill. */
function produceOf(shop: Shop, lines: readonly Sold[]): readonly Sold[] {
  const own = lines.filter(isProduce)
  const id = lines[0]?.documentId
  if (own.length > 0 || !id) return own
  const note = creditNotes(shop).find(id) ?? salesDebitNotes(shop).find(id)
  return note ? linesOf(bills(shop.whole).get(note.originalInvoiceId)).filter(isProduce) : []
}

/** What each produce bears of a charge on one buyer's bill, or on a note to it: by its part of the value. */
export function sharedByProduce(
  shop: Shop,
  lines: readonly Sold[],
  paise: number,
): { productId: string; paise: number }[] {
  if (paise === 0) return []
  const produce = produceOf(shop, lines)
  const shares = sharedBy(
    produce.map(({ netPaise }) => netPaise),
    paise,
  )
  return produce.map(({ productId }, at) => ({
    productId: productId ?? '',
    paise: shares[at] ?? 0,
  }))
}
