import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { BillLine } from '../bills/price'
import type { Corrects } from './common'
import { type CreditNote, issuedCredits } from './creditNotes'
import { type DebitLine, issuedDebits, type SalesDebitNote } from './debitNotes'

type Note = Pick<CreditNote, 'noteDate' | 'originalInvoiceId'> & {
  lines: readonly { originalInvoiceLineId: string; corrects?: Corrects }[]
}

const CORRECTED_SINCE =
  'The GST rate of this item was corrected after this note, so the note stays as it is.'

const notesOn = (shop: Shop, billId: string): (Saved<CreditNote> | Saved<SalesDebitNote>)[] => [
  ...issuedCredits(shop, billId),
  ...issuedDebits(shop, billId),
]

const correctionsOf = (notes: readonly Note[], lineId: string) =>
  notes
    .flatMap(({ noteDate, lines }) =>
      lines.flatMap(({ originalInvoiceLineId, corrects }) =>
        corrects && originalInvoiceLineId === lineId ? [{ noteDate, ...corrects }] : [],
      ),
    )
    .toSorted((a, b) => Date.parse(a.noteDate) - Date.parse(b.noteDate))

/** The GST rate that a line of a bill bears since the last note that corrected it. */
export const rateNow = (line: BillLine, notes: readonly Note[]): number =>
  correctionsOf(notes, line.id).at(-1)?.toRateBps ?? line.gstRateBps

/** The same of its HSN code. */
export const codeNow = (line: BillLine, notes: readonly Note[]): string | null =>
  correctionsOf(notes, line.id).findLast(({ hsnCodes }) => hsnCodes)?.hsnCodes?.[1] ?? line.hsnCode

const PARTS = [
  'taxableAmountPaise',
  'cgstPaise',
  'sgstPaise',
  'utgstPaise',
  'igstPaise',
  'cessPaise',
  'lineTotalPaise',
] as const

const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + one, 0)

/**
 * The bill with what debit notes have charged on the items whose GST rate was corrected: who brings back
 * what was charged at 18% in the end gets that back, and not the 5% of the paper.
 */
export function asCorrected(shop: Shop, bill: Saved<Bill>): Saved<Bill> {
  const notes = notesOn(shop, bill.id)
  const isCorrected = ({ id }: BillLine) => correctionsOf(notes, id).length > 0
  if (!bill.lines.some(isCorrected)) return bill
  const charged = issuedDebits(shop, bill.id).flatMap(({ lines }) => lines)
  const addedTo = (line: BillLine) =>
    isCorrected(line) ? charged.filter((one) => one.originalInvoiceLineId === line.id) : []
  // On reverse charge the tax is not in the total.
  const inTotal = (one: DebitLine) =>
    bill.reverseCharge ? one.taxableAmountPaise : one.lineTotalPaise + one.cessPaise
  return {
    ...bill,
    totalPaise: bill.totalPaise + sum(bill.lines.flatMap(addedTo).map(inTotal)),
    lines: bill.lines.map((line) => {
      const added = addedTo(line)
      const worth = PARTS.map((part) => [part, line[part] + sum(added.map((one) => one[part]))])
      return {
        ...line,
        ...Object.fromEntries(worth),
        gstRateBps: rateNow(line, notes),
        hsnCode: codeNow(line, notes),
      }
    }),
  }
}

/** Why an issued note may not change any more: the tax of a later one was worked out from it. */
export function correctedSinceWords(shop: Shop, note: Note): string | null {
  const lines = new Set(note.lines.map(({ originalInvoiceLineId }) => originalInvoiceLineId))
  const isCorrected = notesOn(shop, note.originalInvoiceId).some(
    (other) =>
      Date.parse(other.noteDate) > Date.parse(note.noteDate) &&
      other.lines.some(
        ({ corrects, originalInvoiceLineId: id }) => corrects !== undefined && lines.has(id),
      ),
  )
  return isCorrected ? CORRECTED_SINCE : null
}

export function checkNotCorrectedSince(shop: Shop, note: Note): void {
  const words = correctedSinceWords(shop, note)
  if (words) refuse(409, 'RATE_CORRECTED_SINCE', words)
}
