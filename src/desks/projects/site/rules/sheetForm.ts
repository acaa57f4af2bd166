import { day, needed, own, words } from '#/desks/kit/rules/fields'
import type { Fault } from '#/desks/kit/rules/form'
import { trf, trk } from '#/i18n/tr'
import { mbRowProblem, milliText, plainQty, rowQtyMilli, signedMilli } from '../../rules/measures'
import type { BoqLine } from '../../types/project'
import type { MeasurementSheet, SheetRowBody } from '../../types/site'

export const MEASURES = ['nos', 'length', 'breadth', 'height'] as const

/** A row as it is typed. */
export type RowTyped = Readonly<Record<(typeof MEASURES)[number] | 'particulars', string>> & {
  boqLineId: string
}

export const blankRow = (boqLineId = ''): RowTyped => ({
  boqLineId,
  particulars: '',
  nos: '',
  length: '',
  breadth: '',
  height: '',
})

/** Only what is filled in is a measure. */
export const bodyOf = ({ boqLineId, particulars, ...typed }: RowTyped): SheetRowBody => ({
  boqLineId,
  particulars: particulars.trim(),
  ...Object.fromEntries(
    MEASURES.flatMap((name) =>
      typed[name].trim() ? [[name, plainQty(typed[name])] as const] : [],
    ),
  ),
})

const rowOf = (row: SheetRowBody): RowTyped => ({
  boqLineId: row.boqLineId,
  particulars: row.particulars,
  nos: row.nos ?? '',
  length: row.length ?? '',
  breadth: row.breadth ?? '',
  height: row.height ?? '',
})

/** In English: the server says the same of a row that gets there. */
function rowFault(row: RowTyped, at: number): Fault | null {
  const label = trf('Row {0}', at + 1)
  if (!row.boqLineId) return { label, ask: trk('Pick a line of the bill of quantities.') }
  if (!row.particulars.trim()) return { label, ask: trk('Say where this was measured.') }
  const ask = mbRowProblem(bodyOf(row))
  return ask === null ? null : { label, ask }
}

export const SHEET = {
  measuredOn: needed(day(trk('Measured on'))),
  notes: words(trk('Notes'), 500),
  rows: {
    ...own<readonly SheetRowBody[], readonly RowTyped[]>(
      trk('Rows'),
      '',
      [],
      (typed) => typed.map(bodyOf),
      (saved) => saved.map(rowOf),
    ),
    isNeeded: true as const,
    faultIn: (typed: readonly RowTyped[]): Fault | null =>
      typed.map(rowFault).find((fault) => fault !== null) ?? null,
  },
}

export const SIGNATURE = {
  signedByName: needed(
    words(trk('Name of the engineer'), 120),
    trk('Type the name of the engineer first.'),
  ),
  signedByRole: words(trk('Post, for example Executive Engineer'), 80),
}

/** Whether the boxes say what is saved: nobody signs rows that the server does not have. */
export const isAsSaved = (
  { notes, rows }: Pick<MeasurementSheet, 'notes' | 'rows'>,
  typed: { notes: string | null; rows: readonly SheetRowBody[] | null },
): boolean =>
  (notes ?? null) === typed.notes &&
  JSON.stringify(rows.map((row) => bodyOf(rowOf(row)))) === JSON.stringify(typed.rows)

/** A sheet that still waits on this phone has rows that nobody has worked out yet. */
export function workedOut(sheet: MeasurementSheet, boq: readonly BoqLine[]) {
  const rows = sheet.rows.map((row) => {
    // What the server has worked out stays as it was signed, whatever the line is called by now.
    if (row.qty) return row
    const line = boq.find(({ id }) => id === row.boqLineId)
    return { ...row, ...(line && pickLine(line)), qty: milliText(rowQtyMilli(row) ?? 0) }
  })
  const totals = new Map<string, number>()
  for (const { boqLineId, qty } of rows) {
    totals.set(boqLineId, (totals.get(boqLineId) ?? 0) + (signedMilli(qty) ?? 0))
  }
  const abstract = [...totals].flatMap(([boqLineId, milli]) => {
    const row = rows.find((one) => one.boqLineId === boqLineId)
    return row ? { ...row, qty: milliText(milli) } : []
  })
  return { rows, abstract }
}

const pickLine = ({ lineNo, description, unit }: BoqLine) => ({ lineNo, description, unit })
