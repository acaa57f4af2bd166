import type { BillDraft } from './BillDraft'
import { itemKeyOf } from './billRow'

/**
 * The prices and discounts that somebody typed: what a manager lets through is these, and no others. A share of the
 * whole bill is one of these goods alone.
 */
export function typedTerms({ rows, billPct, billOff }: BillDraft): string {
  const isOffAll = billPct !== '' || billOff !== ''
  const terms = rows.flatMap((row) => {
    const { qty, unit, price, inclusive, pct, discount, free } = row
    return isOffAll || [price, pct, discount, free].some(Boolean)
      ? [[itemKeyOf(row), qty, unit, price, inclusive, pct, discount, free]]
      : []
  })
  return JSON.stringify([billPct, billOff, terms])
}
