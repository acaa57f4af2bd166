import { qtyText } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { StockMap } from './shelfStock'

export interface StockBadge {
  kind: 'out' | 'low' | 'ok'
  text: string
}

/** What a tile says about the shelf; null where nothing sensible is known. */
export function stockBadge(entry: StockMap[string] | null | undefined): StockBadge | null {
  // A shop that has entered no stock yet sells all the same.
  if (!entry || entry.hasComeIn === false) return null
  const onHand = Number(entry.onHand)
  if (Number.isNaN(onHand)) return null
  if (onHand <= 0) return { kind: 'out', text: tr('Out of stock') }
  const qty = qtyText(entry.onHand)
  // Without a level, or with one that makes no sense, the comparison is false.
  return entry.reorderLevel && onHand < Number(entry.reorderLevel)
    ? { kind: 'low', text: trf('Low stock: {0}', qty) }
    : { kind: 'ok', text: trf('In stock: {0}', qty) }
}
