import { timesOver } from '#/billing/rounding'
import { textOf } from '#/billing/textOf'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { trk } from '#/i18n/tr'

/** Work can be credited by an amount: nobody brings back half a repair. */

interface SoldLine {
  serviceItemId?: string | null | undefined
  productId?: string | null | undefined
  isCharge?: boolean | undefined
  hsnCode?: string | null | undefined
  tradeFields?: Readonly<Record<string, unknown>> | null | undefined
}

const WORK = /^99\d{4}$/

/**
 * By what the line sells. Desks write work in words, with its code alone; and what was paid for the customer, such as a
 * ticket, may come back in part. Other charges go with the goods.
 */
export const isServiceLine = ({
  serviceItemId,
  productId,
  isCharge,
  hsnCode,
  tradeFields,
}: SoldLine): boolean =>
  isCharge
    ? textOf(tradeFields?.['pureAgentReceipt']) !== ''
    : !productId && (Boolean(serviceItemId) || WORK.test(hsnCode ?? ''))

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
