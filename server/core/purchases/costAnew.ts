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
  for (const [at, { id, productId }] of bill.lines.entries()) {
    const [wasPaise, paise] = [was[at]!, is[at]!]
    if (!productId || wasPaise === paise) continue
    const goods = { documentId: bill.id, productId }
    addCost(shop, { ...goods, paise: paise - wasPaise })
    costPiecesAnew(shop, { ...goods, wasPaise, paise })
    for (const note of returnsOn(shop, bill.id)) {
      if (note.purchaseBillLineId !== id) continue
      const taxPaise = taxOf(note.taxes)
      const back = { documentId: note.id, productId }
      addCost(shop, { ...back, paise: isClaimed ? taxPaise : -taxPaise })
    }
  }
}
