/*
 * Adds up, scheme by scheme, what a range of days gave away and sold, in two passes over the same
 * days that fill one shared map. The first pass reads whole bills, for the bill count and the free
 * goods; the second reads the pieces sold, for quantity, discount and sales. The totals then get
 * their names and are sorted by sales, highest first.
 */
import { lineSubtotalPaise, qtyToMillis } from '#/billing/units'
import type { SchemeReportRow } from '#/desks/retail/offers/client'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { products } from '../items/items'
import { schemes } from './offers'
import { inOwnUnit, piecesSold, tradeBills } from '../reports/trade/billFacts'
import { signedQuantity } from '../stock/stock'

interface Use {
  bills: Set<string>
  /** With those that were free, less what came back. */
  pieces: number
  /**
   * Part of the pieces as well, so the report subtracts it: 12 pieces with 2 of them free are 10
   * sold.
   */
  free: number
  freeValuePaise: number
  discountPaise: number
  salesPaise: number
}

/** What each scheme gave away, and what was sold under it before GST, less what came back. */
export function schemeReport(shop: Shop, days: Days): SchemeReportRow[] {
  const uses = new Map<string, Use>()
  // Either pass may be the first to meet a scheme, so its entry is made on demand and then changed
  // in place.
  const entryOf = (schemeId: string): Use => {
    const entry = uses.get(schemeId) ?? {
      bills: new Set(),
      pieces: 0,
      free: 0,
      freeValuePaise: 0,
      discountPaise: 0,
      salesPaise: 0,
    }
    uses.set(schemeId, entry)
    return entry
  }
  for (const { id, lines } of tradeBills(shop, days)) {
    for (const line of lines) {
      if (!line.schemeId) continue
      const entry = entryOf(line.schemeId)
      const free = qtyToMillis(line.freeQuantity ?? '') ?? 0
      // A set of ids: two lines of one bill under the same scheme count as one bill.
      entry.bills.add(id)
      entry.free += inOwnUnit(line, free)
      entry.freeValuePaise += lineSubtotalPaise(free, line.unitPricePaise)
    }
  }
  for (const { line, millis, beforeGstPaise, discountPaise } of piecesSold(shop, days)) {
    if (!line.schemeId) continue
    const entry = entryOf(line.schemeId)
    entry.pieces += inOwnUnit(line, millis)
    entry.discountPaise += discountPaise
    entry.salesPaise += beforeGstPaise
  }
  return [...uses]
    .map(([schemeId, { bills, pieces, free, ...paise }]) => {
      // A deleted scheme is still found, since deleting only marks its record.
      const scheme = schemes(shop).find(schemeId)
      return {
        schemeId,
        name: scheme?.name ?? '',
        productName: (scheme && products(shop).find(scheme.productId)?.name) ?? '',
        bills: bills.size,
        quantitySold: signedQuantity(pieces - free),
        freeQuantity: signedQuantity(free),
        ...paise,
      }
    })
    .toSorted((a, b) => b.salesPaise - a.salesPaise)
}
