import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { costPiecesAnew } from '../stock/pieces'
import { taxOf } from '../returns/documents'
import { addCost } from '../stock/stock'
import type { PurchaseBill } from './bills'
import { claimsOf } from './credit'
import { returnsOn } from './returns'
import { costsOfLines } from './takeIn'

/** The goods of a bill, once its GST is claimed, or is not. */
function follow(shop: Shop, bill: Saved<PurchaseBill>, isClaimed: boolean): void {
  const [was, is] = [costsOfLines(bill, !isClaimed), costsOfLines(bill, isClaimed)]
  const pieces = new Map<string, { wasPaise: number; paise: number }>()
  for (const [at, { id, productId }] of bill.lines.entries()) {
    const [wasPaise, paise] = [was[at]!, is[at]!]
    if (!productId || wasPaise === paise) continue
    const sum = pieces.get(productId) ?? { wasPaise: 0, paise: 0 }
    pieces.set(productId, { wasPaise: sum.wasPaise + wasPaise, paise: sum.paise + paise })
    addCost(shop, { documentId: bill.id, productId, paise: paise - wasPaise })
    for (const note of returnsOn(shop, bill.id)) {
      if (note.purchaseBillLineId !== id) continue
      const taxPaise = taxOf(note.taxes)
      addCost(shop, { documentId: note.id, productId, paise: isClaimed ? taxPaise : -taxPaise })
    }
  }
  // Once for each item: two lines of the same one would add the tax to each of its pieces twice.
  for (const [productId, costs] of pieces) {
    costPiecesAnew(shop, { documentId: bill.id, productId, ...costs })
  }
}

/**
 * To be called around what may decide anew on the credit of some bills, such as the day on which the shop was
 * registered. GST that comes back is no cost of the goods, and GST that does not is one: else the tax on what still
 * lies there would be a loss, or a gain, that nobody made.
 */
export function costAnew<Result>(
  shop: Shop,
  bills: () => readonly Saved<PurchaseBill>[],
  change: () => Result,
): Result {
  const taken = () => {
    const claimOf = claimsOf(shop)
    return bills()
      .filter(({ receivedAt }) => receivedAt)
      .map((bill) => ({ bill, isClaimed: claimOf(bill) === null }))
  }
  const before = new Map(taken().map(({ bill, isClaimed }) => [bill.id, isClaimed]))
  const result = change()
  for (const { bill, isClaimed } of taken()) {
    if (before.get(bill.id) === !isClaimed) follow(shop, bill, isClaimed)
  }
  return result
}
