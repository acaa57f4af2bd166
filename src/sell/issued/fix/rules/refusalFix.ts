import { NO_GST_RATE_BILL } from '#/billing/noGstRate'
import { BUYER_NEEDS_GSTIN } from '#/billing/reverseChargeWords'
import { isMadeFrom } from '#/i18n/isMadeFrom'

/** What a record lacks that a refused document needs. */
export type RefusalFix =
  | { record: 'party'; field: 'state' | 'gstin' | 'address' | 'phone' | 'email' }
  | { record: 'item'; field: 'hsn' | 'gstRate' | 'unit' }

/** The shop's own record, or one that is there twice, is not mended on the party or the item. */
const NOT_THEIRS = [
  /\bbusiness\b|your gstin|business profile|seller/i,
  /already (exists|in use|registered)/i,
]

const FIXES: readonly (readonly [RegExp, RefusalFix])[] = [
  [
    /customer statecode|buyer state|placeofsupplystatecode|place of supply/i,
    { record: 'party', field: 'state' },
  ],
  [
    /(customer|buyer|party|recipient|supplier)\S*\s.{0,24}gstin/i,
    { record: 'party', field: 'gstin' },
  ],
  [
    /(customer|buyer|party|recipient)\S*\s.{0,24}(address|pincode|pin code)/i,
    { record: 'party', field: 'address' },
  ],
  [/(customer|buyer|party)\S*\s.{0,24}(phone|mobile)/i, { record: 'party', field: 'phone' }],
  [/(customer|buyer|party)\S*\s.{0,24}email/i, { record: 'party', field: 'email' }],
  [/\b(hsn|sac)\b/i, { record: 'item', field: 'hsn' }],
  [
    /gst rate is required|requires? (a )?gst rate|no gst rate/i,
    { record: 'item', field: 'gstRate' },
  ],
  [/\bunit (is required|is missing)|unknown unit|invalid unit/i, { record: 'item', field: 'unit' }],
]

/** What has to be filled in before a refused document is tried again, read from the refusal's sentence. */
export function refusalFix(message: string | null | undefined): RefusalFix | null {
  const text = message?.trim() ?? ''
  if (NOT_THEIRS.some((pattern) => pattern.test(text))) return null
  // These are kept in the language of their day.
  if (isMadeFrom(NO_GST_RATE_BILL, text)) return { record: 'item', field: 'gstRate' }
  if (isMadeFrom(BUYER_NEEDS_GSTIN, text)) return { record: 'party', field: 'gstin' }
  return FIXES.find(([pattern]) => pattern.test(text))?.[1] ?? null
}
