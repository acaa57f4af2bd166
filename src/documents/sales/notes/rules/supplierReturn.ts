import { inBaseUnit } from '#/billing/packUnits'
import { millisToQtyString, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { type Built, failed } from '#/documents/rules/built'
import { RETURN_REASON } from '#/trade/data/reasons'

export interface PurchasedLine {
  id: string
  productId?: string | null
  quantity: string
  freeQuantity?: string | null
  /** How many pieces one unit of the line holds. */
  unitFactor?: string | null
}

/** A line of a purchase bill of which something goes back, with the quantity as typed. */
export interface ReturnPick {
  id: string
  quantity: string
}

/** Why a supplier credits money for goods that may stay here, as notes bear it. */
export const [RATE_DIFFERENCE] = RETURN_REASON.rate

const SHORTEST_REASON = 3

export function buildSupplierReturn(
  typedQuantity: string,
  typedReason: string,
  billedQuantity: string,
): Built<{ quantity: string; reason: string }> {
  const quantity = qtyToMillis(typedQuantity)
  if (quantity === null) return failed(tr('Enter how many went back — more than 0.'))
  const billed = qtyToMillis(billedQuantity)
  if (billed !== null && quantity > billed) {
    return failed(trf('Only {0} came in on this bill.', millisToQtyString(billed)))
  }
  const reason = typedReason.trim()
  if (reason.length < SHORTEST_REASON) {
    return failed(tr('Say why it went back (at least 3 letters).'))
  }
  return { ok: true, value: { quantity: millisToQtyString(quantity), reason } }
}

/** How much came on a line, in the unit that it was bought in: free goods can go back too. */
export function withFree({ quantity, freeQuantity }: PurchasedLine): string {
  const free = qtyToMillis(freeQuantity ?? '')
  const bought = qtyToMillis(quantity)
  return free === null || bought === null ? quantity : millisToQtyString(bought + free)
}

/** What was typed against the lines of a purchase bill, and the lines whose text is no quantity. */
export function returnPicks(
  lines: readonly PurchasedLine[],
  typed: Readonly<Record<string, string>>,
): { picks: ReturnPick[]; bad: string[] } {
  const filled = lines
    .map(({ id }) => ({ id, quantity: (typed[id] ?? '').trim() }))
    .filter(({ quantity }) => quantity !== '')
  return {
    picks: filled.filter(({ quantity }) => qtyToMillis(quantity) !== null),
    bad: filled.filter(({ quantity }) => qtyToMillis(quantity) === null).map(({ id }) => id),
  }
}

/** What he takes off each line, GST included, and the lines whose text is no such sum. */
export function moneyPicks(
  lines: readonly Pick<PurchasedLine, 'id'>[],
  typed: Readonly<Record<string, string>>,
): { picks: { id: string; amountPaise: number }[]; bad: string[] } {
  const filled = lines
    .filter(({ id }) => (typed[id] ?? '').trim() !== '')
    .map(({ id }) => ({ id, amountPaise: rupeesToPaise(typed[id] ?? '') ?? 0 }))
  return {
    picks: filled.filter(({ amountPaise }) => amountPaise > 0),
    bad: filled.filter(({ amountPaise }) => amountPaise <= 0).map(({ id }) => id),
  }
}

/** How much of the goods a quantity is, in thousandths of a piece. */
export const goodsMillis = (quantity: string, unitFactor?: string | null): number =>
  inBaseUnit(qtyToMillis(quantity) ?? 0, unitFactor)

/** What came on a line, with what was free, in thousandths of a piece. */
export const cameMillis = ({
  quantity,
  freeQuantity,
  unitFactor,
}: Pick<PurchasedLine, 'quantity' | 'freeQuantity' | 'unitFactor'>): number =>
  goodsMillis(quantity, unitFactor) + goodsMillis(freeQuantity || '0', unitFactor)

/** How many pieces a quantity is; null unless it is a whole number of them. */
export function returnPieces(quantity: string, unitFactor?: string | null): number | null {
  const millis = goodsMillis(quantity, unitFactor)
  return millis > 0 && millis % 1000 === 0 ? millis / 1000 : null
}

/** Pieces as the bill counts them, in the box or the dozen that was bought; as typed where they are none. */
export function inBoughtUnit(pieces: string, unitFactor?: string | null): string {
  const millis = qtyToMillis(pieces)
  return millis === null ? pieces : millisToQtyString(Math.round(millis / Number(unitFactor || 1)))
}

/** The picked lines whose pieces have not all been named by their serial numbers. */
export function missingSerials(
  picks: readonly ReturnPick[],
  lines: readonly PurchasedLine[],
  tracked: ReadonlySet<string>,
  chosen: Readonly<Record<string, readonly string[]>>,
): string[] {
  return picks
    .filter(({ id, quantity }) => {
      const line = lines.find((one) => one.id === id)
      if (!line?.productId || !tracked.has(line.productId)) return false
      return returnPieces(quantity, line.unitFactor) !== (chosen[id]?.length ?? 0)
    })
    .map(({ id }) => id)
}
