/*
 * Draws one card for each kind in the register's summary. The kind serves as the React key, so the
 * summary must not hold the same kind twice.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { mgText } from '#/sell/issued/detail/rules/oldItem'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import type { OldItemSummary } from '../client'
import { kindWord } from '../rules/words'

/** How much of each metal the shop has in hand, and what it still owes for it. */
export function OldItemSummaries({ summary }: { summary: readonly OldItemSummary[] }) {
  // Metals are measured by fine weight in hand and other items by count, as weight means nothing
  // for a phone or a battery. "Taken" counts all of the kind in the summary and "in hand" those
  // still held: 5 taken with 2 held reads "5 taken" and "2 in hand".
  return summary.map((one) => (
    <Card key={one.kind} gap={4}>
      <KV
        strong
        label={`${tr(kindWord(one.kind))} · ${trf('{0} taken', one.count)}`}
        value={
          one.kind === 'ITEM'
            ? trf('{0} in hand', one.heldCount)
            : trf('{0} g fine in hand', mgText(one.heldFineWeightMg))
        }
      />
      {one.kind !== 'ITEM' && (
        <>
          <KV label={tr('Weight in (g)')} value={mgText(one.weightInMg)} />
          <KV label={tr('Melt loss (g)')} value={mgText(one.meltLossMg)} />
        </>
      )}
      <KV label={tr('Paid for')} value={formatPaise(one.valuePaise)} />
      {one.owedToCustomersPaise > 0 && (
        <KV label={tr('You owe customers')} value={formatPaise(one.owedToCustomersPaise)} />
      )}
    </Card>
  ))
}
