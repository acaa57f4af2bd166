import { timesOver } from '#/billing/rounding'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { trk } from '#/i18n/tr'

/** Work can be credited by an amount: nobody brings back half a repair. */

interface SoldLine {
  serviceItemId?: string | null | undefined
  productId?: string | null | undefined
  isCharge?: boolean | undefined
}

/** By what the line sells, not by its tax code. */
export const isServiceLine = ({ serviceItemId, productId, isCharge }: SoldLine): boolean =>
  Boolean(serviceItemId) && !productId && !isCharge

/** How much of the line an amount stands for; empty when it stands for none. */
export function qtyForAmount(
  billedQty: string,
  lineTotalPaise: number,
  amountPaise: number,
): string {
  const billed = qtyToMillis(billedQty)
  if (!billed || !Number.isInteger(amountPaise) || amountPaise <= 0 || lineTotalPaise <= 0) {
    return ''
  }
  const millis = timesOver(billed, amountPaise, lineTotalPaise)
  return millisToQtyString(Math.min(Math.max(millis, 1), billed))
}

/** English, to be translated where it is shown; nothing when the amount is good. */
export function amountProblem(
  amountPaise: number | null | undefined,
  mostPaise: number,
): string | undefined {
  if (amountPaise == null) return trk('Type the amount as a number, like 5460 or 5460.50')
  if (amountPaise <= 0) return trk('The amount must be more than zero')
  return amountPaise > mostPaise ? trk('You cannot credit more than the line holds') : undefined
}
