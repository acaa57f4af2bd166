/*
 * Turns the text of a GSTR-2B JSON file into flat rows, one for each supplier bill, or into a
 * sentence that says why it cannot. parseGstr2bText reads the JSON and hands it to flattenGstr2b,
 * which walks from the b2b section through suppliers to their bills. Trouble comes back as `error`
 * and is not thrown. One bill without a total refuses the whole file, so no partial list gets out.
 */
import { trk } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'

/** A supplier's bill as the portal's file has it, in rupees. */
export interface Gstr2bRow {
  supplierGstin: string
  supplierName: string | null
  invoiceNumber: string
  invoiceDate: string
  taxableValue: unknown
  igst: unknown
  cgst: unknown
  sgst: unknown
  cess: unknown
  itcAvailable: boolean
}

/** A sentence about one bill of the file has its number and its supplier in it. */
export type Gstr2bFile =
  | { rows: Gstr2bRow[]; period: string | null; gstin: string }
  | { error: string; about?: readonly [string, string] }

const NOT_JSON = trk(
  'That file is not JSON. Pick the GSTR-2B .json file you downloaded from the GST portal.',
)
const NOT_2B = trk(
  'This is not a GSTR-2B file from the GST portal — it has no B2B invoices section.',
)
const EMPTY = trk('The file has no B2B invoices — there is nothing to import.')
const NO_TOTAL = trk(
  'Invoice {0} from {1} has no invoice-level taxable value. Download the 2B JSON again from the portal; Orvanta does not add item rows up itself.',
)

/**
 * Numbers are taken as well as strings; a value of another type becomes `missing`.
 */
const textOf = (value: unknown, missing = ''): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : missing

function dayOf(value: unknown): string {
  const text = textOf(value)
  // Turns the day around: 05-07-2026 becomes 2026-07-05. Text in another shape is passed on as it
  // is.
  const found = /^(\d{2})-(\d{2})-(\d{4})$/.exec(text)
  return found ? `${found[3]}-${found[2]}-${found[1]}` : text
}

/**
 * A value that is no array counts as empty, so the loops below need no checks of their own.
 */
const listOf = (value: unknown): Record<string, unknown>[] =>
  Array.isArray(value) ? value.filter(isRecord) : []

/** Takes every supplier bill out of the portal's file, or says what is wrong with it. */
export function flattenGstr2b(document: unknown): Gstr2bFile {
  // Takes the return with or without a `data` wrapper. A wrong shape shrinks to an empty object,
  // which the b2b check then refuses.
  const root = isRecord(document) ? document : {}
  const body = isRecord(root['data']) ? root['data'] : root
  const sections = isRecord(body['docdata']) ? body['docdata'] : {}
  if (!Array.isArray(sections['b2b'])) return { error: NOT_2B }
  const rows: Gstr2bRow[] = []
  for (const { ctin, trdnm, inv } of listOf(sections['b2b'])) {
    for (const bill of listOf(inv)) {
      // Adding up its rows would make a total that the portal never gave.
      if (!('txval' in bill)) {
        return { error: NO_TOTAL, about: [textOf(bill['inum'], '?'), textOf(ctin, '?')] }
      }
      // An explicit N is what withholds the credit; a bill without `itcavl` counts as available.
      rows.push({
        supplierGstin: textOf(ctin),
        supplierName: textOf(trdnm) || null,
        invoiceNumber: textOf(bill['inum']),
        invoiceDate: dayOf(bill['dt']),
        taxableValue: bill['txval'],
        itcAvailable: bill['itcavl'] !== 'N',
        igst: bill['igst'] ?? 0,
        cgst: bill['cgst'] ?? 0,
        sgst: bill['sgst'] ?? 0,
        cess: bill['cess'] ?? 0,
      })
    }
  }
  if (rows.length === 0) return { error: EMPTY }
  // Month, then year: 072026 passes, while 132026 becomes null and leaves the month to the caller.
  const period = textOf(body['rtnprd'])
  return {
    rows,
    period: /^(0[1-9]|1[0-2])\d{4}$/.test(period) ? period : null,
    gstin: textOf(body['gstin']),
  }
}

export function parseGstr2bText(text: string): Gstr2bFile {
  let document: unknown
  try {
    document = JSON.parse(text)
  } catch {
    return { error: NOT_JSON }
  }
  return flattenGstr2b(document)
}
