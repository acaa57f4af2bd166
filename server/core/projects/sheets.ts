/*
 * Keeps the measurement sheets of a project, whose rows hold measured work against lines of the
 * bill of quantities. A sheet begins as a draft, can be rewritten while it is one, and is then
 * signed or cancelled; a signed sheet can still be cancelled. On each save the rows are checked
 * against the BOQ and given the text, unit and quantity that stay with them. Quantities are added
 * up per BOQ line in thousandths, for the abstract of one sheet and for the signed totals of the
 * project.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { type BoqUnit, milliText, rowQtyMilli, signedMilli } from '#/desks/projects/rules/measures'
import type { MeasurementSheet, SheetList, SheetRowBody } from '#/desks/projects/types/site'
import { day, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { pictureInput } from '../settings/printImages'
import { boqOf } from './boq'
import { openProject, projects } from './projects'
import { billedOn, raBillsOf } from './raBills'

/** A row as it was measured. What it says of its line stays, also when that is written anew. */
interface Row extends SheetRowBody {
  lineNo: number
  description: string
  unit: BoqUnit
  /**
   * Worked out from the measures at saving. Totals are added up from this text and do not go back
   * to nos, length, breadth and height.
   */
  qty: string
}

export interface Sheet {
  projectId: string
  number: string
  status: 'DRAFT' | 'SIGNED' | 'CANCELLED'
  measuredOn: string
  notes: string | null
  rows: readonly Row[]
  signedByName: string | null
  signedByRole: string | null
  signedOn: string | null
  /** A PNG picture as a data URL. */
  signatureImage: string | null
  cancelReason: string | null
}

export const sheets = (shop: Shop): Records<Sheet> =>
  shop.records<Sheet>('measurementSheet', 'Measurement sheet')

/** A sheet of a project that the asker sees. */
export function sheetOf(shop: Shop, id: string): Saved<Sheet> {
  const sheet = sheets(shop).get(id)
  // The project is read only for the check: if the asker cannot get it, this fails before the
  // sheet is handed out.
  projects(shop).get(sheet.projectId)
  return sheet
}

/**
 * Only the length is limited here. Whether the text is a number is found out in rowsOf, through
 * rowQtyMilli.
 */
const measure = z.string().trim().max(20).nullish()

/**
 * Empty particulars and odd measures get through here, and rowsOf refuses them with the number of
 * the row. A save sends the whole sheet, so at least one row is needed.
 */
export const sheetInput = z.object({
  measuredOn: day,
  notes: words(500).optional(),
  rows: z
    .array(
      z.object({
        boqLineId: text(100),
        particulars: z.string().trim().max(200),
        nos: measure,
        length: measure,
        breadth: measure,
        height: measure,
      }),
    )
    .min(1)
    .max(500),
})
type Sent = z.output<typeof sheetInput>

export const signature = z.object({
  signedByName: text(120),
  signedByRole: words(80).optional(),
  signatureImage: pictureInput,
})

/**
 * Stops at the first bad row and names it, counting from 1. The rows in `before` are those already
 * saved on the sheet, and none for a new one.
 */
function rowsOf(shop: Shop, projectId: string, sent: Sent['rows'], before: readonly Row[]): Row[] {
  const boq = boqOf(shop, projectId)
  return sent.map((row, at): Row => {
    const no = at + 1
    const line = boq.find(({ id }) => id === row.boqLineId)
    if (!line) {
      return refuse(422, 'SHEET_ROW', `Row ${no}: not a line of this project's bill of quantities`)
    }
    const { lineNo, description, unit, isActive } = line
    // A line that was switched off later may stay on a sheet that already has it, otherwise that
    // draft could not be saved again. It cannot be brought onto another sheet.
    if (!isActive && !before.some(({ boqLineId }) => boqLineId === line.id)) {
      refuse(
        422,
        'SHEET_ROW',
        `Row ${no}: "${description}" is switched off in the bill of quantities`,
      )
    }
    if (!row.particulars) refuse(422, 'SHEET_ROW', `Row ${no}: say where this was measured`)
    const milli = rowQtyMilli(row)
    // Null means the measures could not be used, while 0 is a proper result that measures nothing.
    // Each has its own message.
    if (milli === null) {
      return refuse(
        422,
        'SHEET_ROW',
        `Row ${no}: fill nos, length, breadth or height with numbers of up to 8 digits and 3 places`,
      )
    }
    if (milli === 0) refuse(422, 'SHEET_ROW', `Row ${no}: it comes to 0, check the numbers`)
    return { ...row, lineNo, description, unit, qty: milliText(milli) }
  })
}

function checkDay(shop: Shop, measured: string): void {
  // Days are texts with the year first, so comparing them as text puts them in order. Today itself
  // is allowed.
  if (measured > indiaDay(shop.madeAt())) {
    refuse(422, 'DAY_TO_COME', 'Work cannot be measured on a day to come')
  }
}

export function createSheet(shop: Shop, projectId: string, sent: Sent): Saved<Sheet> {
  openProject(shop, projectId)
  checkDay(shop, sent.measuredOn)
  // Cancelled sheets count too, so their numbers are not given out again: with MB-1 and a
  // cancelled MB-2 the next is MB-3.
  return sheets(shop).add({
    projectId,
    number: `MB-${sheets(shop).count({ projectId }) + 1}`,
    status: 'DRAFT',
    measuredOn: sent.measuredOn,
    notes: sent.notes ?? null,
    rows: rowsOf(shop, projectId, sent.rows, []),
    signedByName: null,
    signedByRole: null,
    signedOn: null,
    signatureImage: null,
    cancelReason: null,
  })
}

const SIGNED_WORDS = 'The client engineer has signed this sheet: it never changes'

/**
 * The gate for changing and signing: the project must be open and the sheet still a draft.
 * Cancelling does not pass through it.
 */
function unsigned(shop: Shop, id: string): Saved<Sheet> {
  const sheet = sheetOf(shop, id)
  openProject(shop, sheet.projectId)
  if (sheet.status === 'SIGNED') refuse(409, 'SHEET_SIGNED', SIGNED_WORDS)
  if (sheet.status === 'CANCELLED') refuse(409, 'SHEET_CANCELLED', 'This sheet is cancelled')
  return sheet
}

export function changeSheet(shop: Shop, id: string, sent: Sent): Saved<Sheet> {
  const { projectId, rows } = unsigned(shop, id)
  checkDay(shop, sent.measuredOn)
  // The sent rows replace the old ones as a whole, they are not merged. Notes left out are
  // cleared.
  return sheets(shop).change(id, {
    measuredOn: sent.measuredOn,
    notes: sent.notes ?? null,
    rows: rowsOf(shop, projectId, sent.rows, rows),
  })
}

export function signSheet(shop: Shop, id: string, by: z.output<typeof signature>): Saved<Sheet> {
  unsigned(shop, id)
  // The day of signing is the day of the request in India and is not typed in. From here on the
  // rows count in the signed totals.
  return sheets(shop).change(id, {
    ...by,
    signedByRole: by.signedByRole ?? null,
    status: 'SIGNED',
    signedOn: indiaDay(shop.madeAt()),
  })
}

export function cancelSheet(shop: Shop, id: string, cancelReason: string): Saved<Sheet> {
  // Read with sheetOf and not with unsigned, so a signed sheet can be cancelled as well. Its
  // quantities then leave the signed totals, which take only sheets with the status SIGNED.
  if (sheetOf(shop, id).status === 'CANCELLED') {
    refuse(409, 'SHEET_CANCELLED', 'This sheet is cancelled')
  }
  return sheets(shop).change(id, { status: 'CANCELLED', cancelReason })
}

/**
 * Rows on the same BOQ line are added together: 1.5 and 2.25 give 1500 + 2250 = 3750. The map
 * keeps the order in which the lines first appear, and the abstract follows it.
 */
function addUp(rows: readonly Row[]): ReadonlyMap<string, number> {
  const milli = new Map<string, number>()
  for (const { boqLineId, qty } of rows) {
    // Read with its sign, so a row below 0 lowers the total of its line.
    milli.set(boqLineId, (milli.get(boqLineId) ?? 0) + (signedMilli(qty) ?? 0))
  }
  return milli
}

/** What the client's engineer has signed on each BOQ line, in thousandths. */
export const signedOn = (shop: Shop, projectId: string): ReadonlyMap<string, number> =>
  addUp(
    sheets(shop)
      .list({ where: { projectId, status: 'SIGNED' } })
      .flatMap(({ rows }) => rows),
  )

/**
 * What a list needs of a sheet: the rows shrink to their count.
 */
const headOf = ({ id, rows, ...sheet }: Saved<Sheet>) => ({
  id,
  number: sheet.number,
  status: sheet.status,
  measuredOn: sheet.measuredOn,
  rowCount: rows.length,
  signedByName: sheet.signedByName,
  signedByRole: sheet.signedByRole,
})

export function sheetList(shop: Shop, projectId: string): SheetList {
  projects(shop).get(projectId)
  const signed = signedOn(shop, projectId)
  const billed = billedOn(shop, raBillsOf(shop, projectId))
  // The totals have an entry for each BOQ line, with 0 where nothing is signed or billed, so that
  // the two can be compared line by line.
  return {
    items: sheets(shop).list({ where: { projectId }, newestFirst: true }).map(headOf),
    signedTotals: boqOf(shop, projectId).map(({ id, lineNo, description, unit }) => ({
      boqLineId: id,
      lineNo,
      description,
      unit,
      signedQty: milliText(signed.get(id) ?? 0),
      billedQty: milliText(billed.get(id) ?? 0),
    })),
  }
}

export function sentSheet(sheet: Saved<Sheet>): MeasurementSheet {
  // The signature picture is not part of what is sent; the printed sheet takes it from the stored
  // record.
  const { rows, updatedAt, notes, signedOn: day, cancelReason } = sheet
  const totals = addUp(rows)
  return {
    ...headOf(sheet),
    updatedAt,
    notes,
    cancelReason,
    signedOn: day,
    editable: sheet.status === 'DRAFT',
    rows: rows.map((row, at) => ({ ...row, rowNo: at + 1 })),
    abstract: [...totals].flatMap(([boqLineId, milli]) => {
      // All rows on one BOQ line took their text from it in the same save, so the first one can
      // speak for the rest.
      const row = rows.find((one) => one.boqLineId === boqLineId)
      if (!row) return []
      const { lineNo, description, unit } = row
      return { boqLineId, lineNo, description, unit, qty: milliText(milli) }
    }),
  }
}
