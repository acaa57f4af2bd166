import { own } from '#/desks/kit/rules/fields'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import type { Fault } from '#/desks/kit/rules/form'
import { tr, trf, trk } from '#/i18n/tr'
import type { BoqLine, BoqLineBody } from '../types/project'
import { type boqRowFromRate, BOQ_REPEAT_LINE, BOQ_REPEAT_NOTE, repeatedBoqRows } from './boqRows'
import { type BoqUnit, measureMilli, plainQty } from './measures'

/** A line of work as it is typed. */
export interface BoqRow {
  /** Its own id, or the one that this phone has given it: by that it can be measured before it is sent. */
  key: string
  isNew: boolean
  description: string
  unit: BoqUnit
  qty: string
  rate: string
  /** Empty for the works contract that every shop has. */
  serviceItemId: string
  /** Empty for the project's. */
  siteStateCode: string
}

const LINE_ASK = trk('List the work: what, the unit, the contract quantity and the rate.')

const newKey = (): string =>
  `line-${Date.now().toString(36)}-${Math.random().toString(36).slice(2, 10)}`

export const newBoqRow = (
  row: Partial<Pick<BoqRow, 'description' | 'unit' | 'rate'>> = {},
): BoqRow => ({
  key: newKey(),
  isNew: true,
  description: '',
  unit: 'SQM',
  qty: '',
  rate: '',
  serviceItemId: '',
  siteStateCode: '',
  ...row,
})

export const rowFromBook = ({ description, unit, rate }: ReturnType<typeof boqRowFromRate>) =>
  newBoqRow({ description, rate, ...(unit && { unit }) })

/** The first box of a line that is empty or cannot be read. */
function badBox({ description, qty, rate }: BoqRow): string | null {
  if (!description.trim()) return trk('Work on line {0}')
  if (!measureMilli(plainQty(qty))) return trk('Contract quantity on line {0}')
  return rupeesToPaise(rate) ? null : trk('Rate on line {0}')
}

function bodyOf(row: BoqRow): BoqLineBody {
  return {
    ...(row.isNew ? { newId: row.key } : { id: row.key }),
    description: row.description.trim(),
    unit: row.unit,
    contractQty: plainQty(row.qty),
    ratePaise: rupeesToPaise(row.rate) ?? 0,
    ...(row.serviceItemId && { serviceItemId: row.serviceItemId }),
    ...(row.siteStateCode && { siteStateCode: row.siteStateCode }),
  }
}

const rowOf = (line: BoqLineBody): BoqRow => ({
  key: line.id ?? line.newId ?? newKey(),
  isNew: !line.id,
  description: line.description,
  unit: line.unit,
  qty: line.contractQty,
  rate: paiseToInput(line.ratePaise),
  serviceItemId: line.serviceItemId ?? '',
  siteStateCode: line.siteStateCode ?? '',
})

export const BOQ = {
  lines: {
    ...own<readonly BoqLineBody[], readonly BoqRow[]>(
      trk('Bill of quantities'),
      LINE_ASK,
      [],
      (rows) => rows.filter((row) => badBox(row) === null).map(bodyOf),
      (lines) => lines.map(rowOf),
    ),
    isNeeded: true as const,
    /** Of three hundred lines, the one that is wrong has to be found. */
    faultIn(rows: readonly BoqRow[]): Fault | null {
      const at = rows.findIndex((row) => badBox(row) !== null)
      const row = rows[at]
      const box = row && badBox(row)
      if (!box) return null
      const label = [trf(box, at + 1), row.description.trim()]
      return { label: label.filter(Boolean).join(' · '), ask: LINE_ASK }
    },
  },
}

/** What was billed keeps its rate, its unit, and its place in the bill of quantities. */
export const isLocked = ({ locked, billedQty }: BoqLine): boolean =>
  locked ?? (measureMilli(billedQty) ?? 0) > 0

/** Says which lines are there twice; empty for none. */
export function repeatWords(rows: readonly BoqRow[]): string {
  const repeats = repeatedBoqRows(
    rows.map(({ description, unit, rate }) => ({
      description,
      unit,
      ratePaise: rupeesToPaise(rate),
    })),
  )
  if (repeats.length === 0) return ''
  const lines = repeats.map(({ line, sameAs }) => trf(BOQ_REPEAT_LINE, line, sameAs))
  return [...lines, tr(BOQ_REPEAT_NOTE)].join(' ')
}
