import type { ItemDraft } from './itemDraft'
import { applyStripPreset, STRIP_UNIT } from './strips'

/** The draft in tablets, with the strip as a pack; as it was for a count that is none. */
export function withStrips(draft: ItemDraft): Partial<ItemDraft> {
  const { unit, price, pricing, stock, tabletsPerStrip } = draft
  const packed = applyStripPreset(
    { unit, price, mrp: pricing.mrp, rates: pricing.rates },
    tabletsPerStrip,
  )
  if (!packed) return {}
  const wasStrip = unit.trim().toUpperCase() === STRIP_UNIT
  return {
    unit: packed.unit,
    isUnitPicked: true,
    price: packed.price,
    pricing: {
      ...pricing,
      mrp: packed.mrp,
      rates: packed.rates,
      // Typed for a strip, they would now count for one tablet.
      ...(wasStrip && { purchase: '', min: '' }),
      ...(wasStrip && pricing.discMode === '₹' && { disc: '' }),
    },
    ...(wasStrip && { stock: { ...stock, openingQty: '', reorderLevel: '' } }),
  }
}
