import { computeInvoiceLines } from '#/billing/computeInvoiceLines'
import { type PriceSlab, withSlabRate } from '#/billing/priceSlabs'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import { billedPieces } from '#/documents/sales/credit/rules/pieces'

/** A line of the bill that goods come back from. */
export interface BilledLine {
  id: string
  sourceName: string
  quantity: string
  /** Given on top, under an offer: what was paid is the price of all of them. */
  freeQuantity?: string | null
  lineTotalPaise: number
  isCharge: boolean
  serviceItemId?: string | null
}

/** Work that was done, and a charge, stay with the customer. */
export const comesBack = ({ isCharge, serviceItemId }: BilledLine): boolean =>
  !isCharge && !serviceItemId

/** About what the goods are worth that come back, by the line that they are on. */
export const comingBackPaise = (
  lines: readonly BilledLine[],
  typed: Readonly<Record<string, string>>,
): number =>
  lines.reduce((sum, line) => {
    const back = qtyToMillis(typed[line.id] ?? '') ?? 0
    const sold = qtyToMillis(billedPieces(line)) ?? 0
    return back > 0 && sold > 0
      ? sum + timesOver(line.lineTotalPaise, Math.min(back, sold), sold)
      : sum
  }, 0)

export interface GoingOut {
  quantity: string
  unitPricePaise: number
  /** Null on an item that has none yet. */
  gstRateBps: number | null
  cessRateBps: number
  priceIncludesTax: boolean
  gstRateSlabs: readonly PriceSlab[] | null | undefined
}

/** About what the new bill comes to. */
export function goingOutPaise(goods: readonly GoingOut[], evenTax: boolean): number {
  const lines = goods.flatMap(({ quantity, gstRateBps, gstRateSlabs, ...price }) => {
    const qtyMillis = qtyToMillis(quantity) ?? 0
    if (qtyMillis <= 0 || gstRateBps === null) return []
    return withSlabRate({ ...price, qtyMillis, gstRateBps }, gstRateSlabs)
  })
  return computeInvoiceLines(lines, [], {}, true, null, evenTax).bill.totalPaise
}

const whole = (paise: number): number => Math.max(0, Math.trunc(paise))

/**
 * Who pays whom. Of the goods that come back only the part counts that was paid for: it pays the new bill first,
 * and the customer gets the rest.
 */
export function exchangeOutcome(
  newBillPaise: number,
  returnedPaise: number,
  balanceDuePaise: number,
  /** What lies on account for the old bill: it pays the new one as far as the old one owes less. */
  onAccountPaise = 0,
): { movedPaise: number; payNowPaise: number; giveBackPaise: number } {
  const toPay = whole(newBillPaise)
  const credit = Math.max(0, Math.trunc(returnedPaise) - whole(balanceDuePaise))
  const movedPaise = Math.min(credit, toPay)
  const freedPaise = whole(onAccountPaise - whole(balanceDuePaise - returnedPaise))
  return {
    movedPaise,
    payNowPaise: whole(toPay - movedPaise - freedPaise),
    giveBackPaise: credit - movedPaise,
  }
}
