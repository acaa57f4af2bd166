import { timesOver } from '#/billing/rounding'
import type { RaFigures } from '#/desks/projects/types/raBills'
import type { Bill } from '../bills/bills'
import { worthOf } from '../bills/worthOf'
import type { RaTerms } from './raBills'

type Billed = Pick<Bill, 'totalPaise' | 'taxableAmountPaise' | 'creditedPaise' | 'debitedPaise'>

/** What a bill comes to for the contractor, once the client has kept back what is his to keep. */
export function raFigures(terms: RaTerms, bill: Billed): RaFigures {
  const { totalPaise: grossPaise, taxableAmountPaise, creditedPaise, debitedPaise } = bill
  const { retentionBase, advanceRecoveredPaise, liquidatedDamagesPaise } = terms
  const share = (paise: number, bps: number) => timesOver(paise, bps, 10_000)
  const retentionPaise = share(
    retentionBase === 'TAXABLE' ? taxableAmountPaise : grossPaise,
    terms.retentionBps,
  )
  const labourCessPaise = share(taxableAmountPaise, terms.labourCessBps)
  const gstTdsPaise = share(taxableAmountPaise, terms.gstTdsBps)
  const keptPaise =
    retentionPaise + advanceRecoveredPaise + liquidatedDamagesPaise + labourCessPaise + gstTdsPaise
  return {
    workDonePaise: taxableAmountPaise - terms.escalatedPaise,
    grossPaise,
    retentionPaise,
    advanceRecoveredPaise,
    liquidatedDamagesPaise,
    labourCessPaise,
    gstTdsPaise,
    creditedPaise,
    debitedPaise,
    netPayablePaise: Math.max(0, worthOf(bill) - keptPaise),
  }
}

/** What of the work a bill stands for, after its credit and debit notes: before GST, with what was escalated. */
export const workLeftOn = (bill: Billed): number =>
  bill.totalPaise === 0
    ? bill.taxableAmountPaise
    : timesOver(bill.taxableAmountPaise, Math.max(0, worthOf(bill)), bill.totalPaise)
