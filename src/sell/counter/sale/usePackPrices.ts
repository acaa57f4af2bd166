import { useMemo } from 'react'
import { mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import type { CartLine } from '#/sell/till/rules/cart'
import { packPaise } from '#/sell/till/shelf/packPrice'
import type { Shelf } from '#/sell/till/shelf/useShelf'
import type { Customer } from '#/store/records/Customer'

/** What was priced before, so that a scan draws no other line anew. */
const known = new WeakMap<CartLine, CartLine>()

function atPrice(line: CartLine, unitPricePaise: number): CartLine {
  const before = known.get(line)
  if (before?.unitPricePaise === unitPricePaise) return before
  const priced = { ...line, unitPricePaise, priceIncludesTax: true }
  known.set(line, priced)
  return priced
}

/**
 * A pharmacy's lines at what their packs and their customer make of the price. The cart itself keeps them plain: another
 * batch or another customer has another price.
 */
export function usePackPrices(
  lines: readonly CartLine[],
  { byId, pricing }: Pick<Shelf, 'byId' | 'pricing'>,
  buyer: Customer | null | undefined,
) {
  const agreedPct = pricing?.isPharmacy ? mrpDiscountPct(buyer?.tradeFields) : 0
  const priceOf = ({ productId, unitPricePaise, batchId, qty }: CartLine) => {
    const item = unitPricePaise === undefined ? byId.get(productId) : undefined
    return item && pricing && packPaise(item, pricing, { batchId, pct: agreedPct, qty })
  }
  const told = pricing?.isPharmacy ? lines.map(priceOf).join() : ''
  const priced = useMemo(() => {
    const paise = told.split(',').map(Number)
    return paise.some(Boolean)
      ? lines.map((line, i) => (paise[i] ? atPrice(line, paise[i]) : line))
      : lines
  }, [lines, told])
  /** The same for a line that is not in the cart yet. */
  const asPriced = (line: CartLine): CartLine => {
    const paise = priceOf(line)
    return paise ? { ...line, unitPricePaise: paise, priceIncludesTax: true } : line
  }
  return { lines: priced, agreedPct, asPriced }
}
