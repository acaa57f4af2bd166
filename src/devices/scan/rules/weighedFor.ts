import { timesOver } from '#/billing/rounding'
import { millisToQtyString } from '#/billing/units'
import { gramsQty } from './scaleBarcode'

/** So many grams more or less are tried until a quantity at a whole price comes to the sticker's. */
const MOST_GRAMS_OFF = 20

/**
 * What a scale priced: how much of it, to the gram, and at what price the line comes to what the sticker says. What
 * is not sold by weight is one piece. `unitPaise` is what the customer pays for one unit.
 */
export function weighedFor(
  pricePaise: number,
  { unit }: { unit: string },
  unitPaise: number | null,
): { qty: string; unitPricePaise: number } {
  const gramMillis = Number(gramsQty(1, unit)) * 1000
  if (!gramMillis || !unitPaise) return { qty: '1', unitPricePaise: pricePaise }
  const grams = Math.max(1, Math.round((pricePaise * 1000) / unitPaise / gramMillis))
  const line = (of: number, unitPricePaise: number) => ({
    qty: millisToQtyString(of * gramMillis),
    unitPricePaise,
    isExact: timesOver(of * gramMillis, unitPricePaise, 1000) === pricePaise,
  })
  const tried = [line(grams, unitPaise)]
  for (let off = 0; off <= MOST_GRAMS_OFF; off++) {
    for (const of of [grams + off, grams - off]) {
      if (of > 0) tried.push(line(of, Math.round((pricePaise * 1000) / (of * gramMillis))))
    }
  }
  const { qty, unitPricePaise } = tried.find(({ isExact }) => isExact) ?? line(grams, unitPaise)
  return { qty, unitPricePaise }
}
