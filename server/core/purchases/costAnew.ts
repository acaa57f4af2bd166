import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { costPiecesAnew } from '../pieces'
import { taxOf } from '../returns/documents'
import { addCost } from '../stock'
import type { PurchaseBill } from './bills'
import { claimOf } from './credit'
import { returnsOn } from './returns'
import { costsOfLines } from './takeIn'

/**
 * To be called once a bill says something else of its credit. GST that comes back is no cost of the goods, and GST
 * that does not is one: else the tax on what still lies there would be a loss, or a gain, that nobody made.
 */
export function costAnew(shop: Shop, before: Saved<PurchaseBill>, bill: Saved<PurchaseBill>): void {
  const wasClaimed = claimOf(shop, before) === null
  const isClaimed = claimOf(shop, bill) === null
  if (!bill.receivedAt || wasClaimed === isClaimed) return
  const [was, is] = [costsOfLines(bill, wasClaimed), costsOfLines(bill, isClaimed)]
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
