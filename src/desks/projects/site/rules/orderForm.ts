/*
 * Holds the form rules for a variation order and for the client's decision on it. A row on the
 * screen has boxes for both kinds of line; bodyOf keeps only those its kind needs, and rowOf fills
 * the others with blanks when a line comes back. rowFault checks a row as it was typed, before
 * bodyOf trims it or puts a figure in place of an unreadable rate. A saved draft passes through
 * typedLines first, which gives it the shape that rowOf takes.
 */
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { day, needed, own, words } from '#/desks/kit/rules/fields'
import type { Fault } from '#/desks/kit/rules/form'
import { trf, trk } from '#/i18n/tr'
import { type BoqUnit, plainQty, signedMilli } from '../../rules/measures'
import type { VariationLineBody, VariationOrder } from '../../types/site'

/** A line of an order: what was typed as the other kind is still there when that is chosen again. */
export interface OrderRow {
  kind: VariationLineBody['kind']
  description: string
  unit: BoqUnit
  /**
   * With CHANGE this is a difference and may carry a minus; for the other kind it must be more
   * than 0.
   */
  qty: string
  /**
   * Rupees as text, and not sent with CHANGE.
   */
  rate: string
  /**
   * Read for CHANGE only; empty means that no line is picked yet.
   */
  boqLineId: string
}

/**
 * A function, so each new row is an object of its own.
 */
export const blankOrderRow = (): OrderRow => ({
  kind: 'ADD',
  description: '',
  unit: 'NOS',
  qty: '',
  rate: '',
  boqLineId: '',
})

/**
 * Gives the first fault of the row only, in the order in which its boxes are checked. The index
 * starts at 0 and the label at 1.
 */
function rowFault(row: OrderRow, at: number): Fault | null {
  const label = trf('Line {0}', at + 1)
  // Thousandths, with the sign kept: "10.250" is 10250 and "-2.5" is -2500.
  const milli = signedMilli(plainQty(row.qty))
  if (row.kind === 'CHANGE') {
    if (!row.boqLineId) return { label, ask: trk('Pick a line of the bill of quantities.') }
    // Zero and unreadable text are both falsy and get the same answer, while -2500 passes as work
    // taken away.
    return milli ? null : { label, ask: trk('Type how much is added, or with a minus taken away.') }
  }
  if (!row.description.trim()) return { label, ask: trk('Say what the work is.') }
  // The first test catches unreadable text and 0, so the second is left with the negative figures.
  if (!milli || milli < 0) return { label, ask: trk('Type the quantity, like 10 or 10.250.') }
  // An unreadable rate and a rate of 0 are both refused here; bodyOf would turn either into 0.
  return rupeesToPaise(row.rate) ? null : { label, ask: trk('The rate must be more than ₹0') }
}

/**
 * What was typed for the other kind stays in the row but is not sent: a CHANGE carries no
 * description, unit or rate.
 */
const bodyOf = (row: OrderRow): VariationLineBody =>
  row.kind === 'CHANGE'
    ? { kind: row.kind, boqLineId: row.boqLineId, qty: plainQty(row.qty) }
    : {
        kind: row.kind,
        description: row.description.trim(),
        unit: row.unit,
        qty: plainQty(row.qty),
        ratePaise: rupeesToPaise(row.rate) ?? 0,
      }

/**
 * Starts from a blank row so that each box holds something even where the line has no such field.
 * A rate of 0 becomes an empty box.
 */
const rowOf = (line: VariationLineBody): OrderRow =>
  line.kind === 'CHANGE'
    ? { ...blankOrderRow(), kind: line.kind, boqLineId: line.boqLineId, qty: line.qty }
    : { ...blankOrderRow(), ...line, rate: line.ratePaise ? paiseToInput(line.ratePaise) : '' }

export const ORDER = {
  title: needed(words(trk('What is it for'), 200)),
  clientRef: words(trk('Client letter or approval no.'), 80),
  orderedOn: needed(day(trk('Ordered on'))),
  reason: words(trk('Reason'), 500),
  lines: {
    ...own<readonly VariationLineBody[], readonly OrderRow[]>(
      trk('Work'),
      '',
      [],
      (rows) => rows.map(bodyOf),
      (lines) => lines.map(rowOf),
    ),
    isNeeded: true as const,
    // Each row is checked, and the first fault from the top is the one shown. An empty list gives
    // null here; that lines are required is said by isNeeded.
    faultIn: (rows: readonly OrderRow[]): Fault | null =>
      rows.map(rowFault).find((fault) => fault !== null) ?? null,
  },
}

/** The lines of a draft as they were typed. */
export const typedLines = ({ lines }: VariationOrder): VariationLineBody[] =>
  lines.map(({ kind, boqLineId, description, unit, qty, ratePaise }) =>
    kind === 'CHANGE'
      ? { kind, boqLineId: boqLineId ?? '', qty }
      : { kind, description, unit, qty, ratePaise },
  )

/**
 * The note is the only part that may stay empty: a decision needs a name and a day.
 */
export const DECISION = {
  decidedByName: needed(words(trk('Who at the client decided'), 120)),
  decidedOn: needed(day(trk('Decided on'))),
  decisionNote: words(trk('Note'), 300),
}
