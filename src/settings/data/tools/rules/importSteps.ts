import { HSN_RE } from '#/billing/taxCodes'
import { tr, trf } from '#/i18n/tr'
import type { ImportUndoPlan } from '#/auth/client'
import type { ImportMapping, ImportRecord } from '../client'

/** The field after this one, with Skip between the last and the first; none for Skip. */
function nextField(fields: readonly string[], now: string | undefined): string | undefined {
  return now === undefined
    ? fields[0]
    : fields.includes(now)
      ? fields[fields.indexOf(now) + 1]
      : undefined
}

export function withNextField(
  mapping: ImportMapping,
  column: string,
  fields: readonly string[],
): ImportMapping {
  const next = nextField(fields, mapping[column])
  const others = Object.entries(mapping).filter(([name]) => name !== column)
  return Object.fromEntries(next === undefined ? others : [...others, [column, next]])
}

/** A file whose prices are in paise needs none in rupees, and with a code typed for all rows none is missing. */
export function missingFields(
  required: readonly string[],
  mapping: ImportMapping,
  defaultHsn = '',
): string[] {
  const hasCode = HSN_RE.test(defaultHsn.trim())
  const fed = Object.values(mapping).flatMap((field) =>
    field === 'sellingPricePaise' ? [field, 'sellingPriceRupees'] : field,
  )
  return required.filter((field) => !fed.includes(field) && !(field === 'hsnCode' && hasCode))
}

/** Follows the sentence that says how many items came in. */
export function openingNote(count: number | null | undefined): string {
  if (!count) return ''
  return count === 1
    ? ` ${trf('Opening stock was recorded for {0} item.', count)}`
    : ` ${trf('Opening stock was recorded for {0} items.', count)}`
}

const UNDO_MS = 604_800_000

export const canUndo = (
  { committedAt, undoneAt }: Pick<ImportRecord, 'committedAt' | 'undoneAt'>,
  now = Date.now(),
): boolean => !undoneAt && committedAt !== null && now < Date.parse(committedAt) + UNDO_MS

const MOST_NAMED = 6

/** What undoing an import would do, a line for each fact. */
export function undoText({ removable, kept }: ImportUndoPlan): string {
  const more = kept.length - MOST_NAMED
  return [
    trf('{0} will go to the recycle bin.', removable.length),
    kept.length > 0 ? trf('{0} will stay:', kept.length) : '',
    ...kept
      .slice(0, MOST_NAMED)
      .map(
        ({ name, reason }) =>
          `• ${name} — ${reason === 'used' ? tr('already on a bill') : tr('changed since')}`,
      ),
    more > 0 ? trf('and {0} more', more) : '',
  ]
    .filter(Boolean)
    .join('\n')
}
