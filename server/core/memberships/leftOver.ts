import { nearestOver, timesOver } from '#/billing/rounding'
import { qtyForAmount } from '#/documents/sales/credit/rules/amounts'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { issuedCredits } from '../notes/creditNotes'
import { draftCredit, issueCredit } from '../notes/issueCredit'
import { preferencesOf } from '../settings/preferences'

/** What a member has paid on a bill for days that a cheaper pack does not use up, with its GST. */
export interface LeftOver {
  invoiceId: string
  lineId: string
  amountPaise: number
}

/** A part of a line, told as the plan's price is: with its GST or before it. */
export function leftOverOf(
  shop: Shop,
  { id: invoiceId }: Saved<Bill>,
  { id: lineId, lineTotalPaise, taxableAmountPaise, priceIncludesTax }: BillLine,
  partPaise: number,
): LeftOver {
  const pricePaise = priceIncludesTax ? lineTotalPaise : taxableAmountPaise
  const paise = pricePaise && timesOver(partPaise, lineTotalPaise, pricePaise)
  const isRounded = preferencesOf(shop).invoiceRoundOffEnabled !== false
  return { invoiceId, lineId, amountPaise: isRounded ? nearestOver(paise, 100) * 100 : paise }
}

/** Credits it on the bills that it was paid on: it is on the member's account, or lowers what they owe. */
export function creditLeftOver(shop: Shop, left: readonly LeftOver[], reason: string): string[] {
  return left.flatMap(({ invoiceId, lineId, amountPaise: wantedPaise }) => {
    const { status, lines } = bills(shop.whole).get(invoiceId)
    const line = lines.find(({ id }) => id === lineId)
    if (status !== 'ISSUED' || !line) return []
    const creditedPaise = issuedCredits(shop, invoiceId)
      .flatMap((note) => note.lines)
      .filter((one) => one.originalInvoiceLineId === lineId)
      .reduce((sum, one) => sum + one.lineTotalPaise, 0)
    const amountPaise = Math.min(wantedPaise, line.lineTotalPaise - creditedPaise)
    if (amountPaise <= 0) return []
    const quantity = qtyForAmount(line.quantity, line.lineTotalPaise, amountPaise)
    const back = [{ originalInvoiceLineId: lineId, quantity, amountPaise }]
    const note = { originalInvoiceId: invoiceId, reason, lines: back, freesNothing: true } as const
    const draft = draftCredit(shop.whole, note)
    return issueCredit(shop.whole, draft.id).id
  })
}
