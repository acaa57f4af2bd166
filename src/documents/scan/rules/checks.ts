/*
 * Turns the server's checks on a draft into sentences for the screen. `checksOf` tidies the list
 * first: it trims, drops what has no message, removes repeats and lifts the row numbers out of the
 * message. `checkSentence` then takes one such entry and picks wording by its code, using the row
 * numbers where two of the codes have a place for them.
 */
import { tr, trf } from '#/i18n/tr'
import type { ScanDraftV2 } from './scanDraft'

/** Something about the paper that the server wants looked at. */
interface ScanCheck {
  code: string
  message: string
  /** The rows that the message names at its beginning. */
  rows: string | null
}

/**
 * "Rows 2, 5 and 7: no code" gives "2, 5 and 7". A message without a colon right after its numbers
 * gives no match, and so no rows.
 */
const ROWS = /^rows?\s+([\d,\s\-and]+?)\s*:/i

/** @param rowsDiffer the form says by itself that its rows do not add up */
export function checksOf({ checks }: ScanDraftV2, rowsDiffer: boolean): ScanCheck[] {
  const found = new Map<string, ScanCheck>()
  for (const check of checks ?? []) {
    const [code, message] = [check.code?.trim() ?? '', check.message?.trim() ?? '']
    if (!message || (rowsDiffer && code === 'ROWS_DONT_ADD_UP')) continue
    // Code and message together are the key: the same code with another message stays a check of
    // its own, and a repeat keeps the place of the first.
    found.set(`${code} ${message}`, {
      code,
      message,
      rows: ROWS.exec(message)?.[1]?.trim() ?? null,
    })
  }
  return [...found.values()]
}

export function checkSentence({ code, message, rows }: ScanCheck): string {
  const where = rows && trf('Row {0}', rows)
  switch (code) {
    case 'SUPPLIER_SWAPPED':
      return tr(
        'The seller on the bill looked like your own shop, so the other party was used as the supplier. Please check who sold you these goods.',
      )
    case 'SUPPLIER_IS_YOUR_SHOP':
      return tr(
        'The only business found on this bill is your own shop. Choose who sold you these goods.',
      )
    case 'ROWS_DONT_ADD_UP':
      return tr(
        'The rows do not add up to the total printed on the bill. A row may be missing or misread.',
      )
    case 'GST_RATE_CHANGED':
      return where
        ? trf(
            '{0}: the GST rate printed on the bill is not the rate the law gives this item, so the law’s rate is shown. Please check it.',
            where,
          )
        : tr(
            'On some rows the GST rate printed on the bill is not the rate the law gives, so the law’s rate is shown. Please check them.',
          )
    case 'HSN_MISSING':
      return where
        ? trf('{0}: no HSN code could be read. A GST bill needs one — add it before saving.', where)
        : tr('Some rows have no HSN code. A GST bill needs one — add it before saving.')
    case 'LOW_QUALITY_IMAGE':
      return tr(
        'The photo is small, unclear or cut off, so some numbers may be wrong. Check every row, or take the photo again, closer and in good light.',
      )
    // A code without wording here still reaches the reader, in the server's own words.
    default:
      return message
  }
}
