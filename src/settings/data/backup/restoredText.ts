/*
 * Puts the result of a restore into one paragraph of up to three parts: what was created, which
 * old bills came back, and what stayed out. The first part is always there; the other two turn
 * into empty strings when they have nothing to tell, and are filtered out before joining.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { RestoreResult } from './client'
import { notBroughtBack, restoreLabel } from './rules/restoreWords'

/** What a restore has brought back, and what it has not. */
export function restoredText({ created, plan, bills }: RestoreResult): string {
  // In English, `{ contacts: 12, products: 40 }` gives "12 Parties" and "40 Items".
  const counts = Object.entries(created).map(
    ([entity, count]) => `${count} ${tr(restoreLabel(entity))}`,
  )
  const left = notBroughtBack(plan?.notRestorable)
  return [
    counts.length > 0
      ? trf(
          'Restored {0}. A snapshot from just before is kept. This phone picks the records up on its next sync.',
          counts.join(', '),
        )
      : tr(
          'Restored nothing new. A snapshot from just before is kept. This phone picks the records up on its next sync.',
        ),
    bills && bills.created > 0
      ? trf(
          'Old bills brought back: {0} ({1} in all, {2} still owed).',
          bills.created,
          formatPaise(bills.totalPaise),
          formatPaise(bills.stillOwedPaise),
        )
      : '',
    left.length > 0
      ? trf(
          'Not brought back: {0}.',
          left.map(({ label, rows }) => `${tr(label)} (${rows})`).join(', '),
        )
      : '',
  ]
    .filter((part) => part !== '')
    .join(' ')
}
