/*
 * Names the kinds of records in a backup for the screens that preview a restore or report on it.
 * `restoreLabel` is the one lookup, and `notBroughtBack` applies it to the server's list.
 * `backupCountsLine` goes without the labels and shows the entity's own name with spaces.
 */
import { trk } from '#/i18n/tr'

/**
 * Money is in paise, so a `totalPaise` of 150000 is 1,500 rupees.
 */
export interface BillSums {
  count: number
  totalPaise: number
  stillOwedPaise: number
}

/** So long the server holds a snapshot. */
export const BACKUP_KEPT_DAYS = 400

/**
 * Keys have to match the server's entity names letter for letter, whole phrases included; a near
 * miss falls through to `spaced`.
 */
const LABELS: ReadonlyMap<string, string> = new Map([
  ['contacts', trk('Parties')],
  ['products', trk('Items')],
  ['service_items', trk('Services')],
  ['item_categories', trk('Item categories')],
  ['contact_groups', trk('Party groups')],
  ['set_up', trk('Settings and lists')],
  ['invoices', trk('Old bills (read-only)')],
  ['payments', trk('Payments')],
  ['draft and cancelled bills', trk('Draft and cancelled bills')],
  ['bills that could not come back', trk('Bills that could not come back')],
  ['records of a closed year', trk('Parties and items of a closed year')],
  [
    'balances and stock of what is already here',
    trk('Old balances and stock of what is already here'),
  ],
  ['quotations, orders and notes', trk('Quotations, orders and notes')],
  ['purchases, expenses and bank', trk('Purchases, expenses and bank')],
  ['other records', trk('Other records')],
])

/**
 * "service_items" becomes "service items".
 */
const spaced = (entity: string): string => entity.replace(/_/g, ' ')

/** In English; a screen passes it to `tr`. */
export const restoreLabel = (entity: string): string => LABELS.get(entity) ?? spaced(entity)

/**
 * A missing list gives an empty one, so callers need only test its length.
 */
export const notBroughtBack = (
  list: readonly { entity: string; rows: number }[] | null | undefined,
): { label: string; rows: number }[] =>
  (list ?? []).map(({ entity, rows }) => ({ label: restoreLabel(entity), rows }))

/**
 * A true answer also narrows the type, so the sums can then be read without a null check.
 */
export const hasBillsToBringBack = (bills: BillSums | null | undefined): bills is BillSums =>
  (bills?.count ?? 0) > 0

/** What a snapshot holds most of: "40 products · 12 contacts". */
export const backupCountsLine = (
  counts: Readonly<Record<string, number>> | null | undefined,
  limit = 6,
): string =>
  Object.entries(counts ?? {})
    .filter(([, count]) => count > 0)
    .sort(([, a], [, b]) => b - a)
    .slice(0, limit)
    .map(([entity, count]) => `${count} ${spaced(entity)}`)
    .join(' · ')
