import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { asCorrected } from '../notes/corrected'
import { type CreditLine, issuedCredits } from '../notes/creditNotes'
import { isCredited } from '../notes/worth'
import { beforeGst, millisBack } from '../reports/trade/billFacts'
import { type Bill, bills } from './bills'

/** What credit notes have taken back of some lines of a bill. */
export interface TakenBack {
  /** Nothing of these lines is left to pay for. */
  isAll: boolean
  /** Some of it has paid for something else: what was on these lines is not free to be billed again. */
  isUsedUp: boolean
  /** Thousandths of what the lines count. */
  millis: number
  /** Before GST. */
  paise: number
}

export const NOTHING_BACK: TakenBack = { isAll: false, isUsedUp: false, millis: 0, paise: 0 }

/**
 * Whoever counts what was sold, or keeps a record with a bill, asks this: a bill that was credited stays issued for
 * ever, and what it held would stay sold with it.
 *
 *     const takenBack = takenBackOf(shop, bill)
 *     takenBack()                  // of the whole bill
 *     takenBack([line.id])
 */
export function takenBackOf(
  shop: Shop,
  bill: Saved<Bill>,
): (lineIds?: readonly string[]) => TakenBack {
  const notes = bill.status === 'ISSUED' ? issuedCredits(shop, bill.id) : []
  if (notes.length === 0) return () => NOTHING_BACK
  const { lines } = asCorrected(shop, bill)
  const credited = notes.flatMap((note) => note.lines)
  const usedUp = notes.flatMap((note) => (note.freesNothing ? note.lines : []))
  return (lineIds) => {
    const own = lines.filter(({ id }) => !lineIds || lineIds.includes(id))
    const ids = new Set(own.map(({ id }) => id))
    const isOwn = ({ originalInvoiceLineId: id }: CreditLine) => ids.has(id)
    const back = credited.filter(isOwn)
    return {
      isAll: back.length > 0 && own.every((line) => isCredited(line, notes)),
      isUsedUp: usedUp.some(isOwn),
      millis: back.reduce((sum, line) => sum + millisBack(line), 0),
      paise: back.reduce((sum, line) => sum + beforeGst(line), 0),
    }
  }
}

type Sum = 'taxableAmountPaise' | 'totalTaxPaise' | 'totalPaise'

/** What is left of a bill's sums, for whoever tells what work has brought. */
export function leftOfBill(shop: Shop, bill: Saved<Bill>): Record<Sum, number> {
  const notes = bill.creditedPaise ? issuedCredits(shop, bill.id) : []
  const left = (of: Sum) => notes.reduce((sum, note) => sum - note[of], bill[of])
  return {
    taxableAmountPaise: left('taxableAmountPaise'),
    totalTaxPaise: left('totalTaxPaise'),
    totalPaise: left('totalPaise'),
  }
}

/** The bill that a record names, as long as that stands: not once it is cancelled, or credited in full. */
export function standingBill(
  { whole }: Shop,
  { invoiceId }: { invoiceId: string | null },
): Saved<Bill> | null {
  const bill = invoiceId ? bills(whole).find(invoiceId) : null
  return !bill || bill.status === 'CANCELLED' || takenBackOf(whole, bill)().isAll ? null : bill
}
