/*
 * Shows the counts and sums of all units as a card above the list. The figures come ready from the
 * summary call, so the filter and search of the list do not change them.
 */
import { formatPaise } from '#/billing/units'
import { useAside } from '#/desks/kit/useAside'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { realtySummary } from '../client'

/** How much of what is built is sold, and billed. The list stands without it. */
export function UnitTotals() {
  const totals = useAside(realtySummary)
  // Nothing is drawn in place of missing totals, neither a spinner nor an error, so the list is
  // not held up.
  if (!totals) return null
  return (
    <Card gap={5}>
      <KV label={tr('Available')} value={String(totals.available)} />
      <KV label={trc('realty', 'Booked')} value={String(totals.booked)} />
      <KV label={trc('realty', 'Handed over')} value={String(totals.possessed)} />
      <KV label={tr('Agreed value')} value={formatPaise(totals.agreedPaise)} />
      <KV label={tr('Billed so far')} value={formatPaise(totals.billedPaise)} />
      <KV label={tr('Still to bill')} value={formatPaise(totals.toBillPaise)} />
      <KV
        strong
        label={trf('Overdue ({0} stages)', totals.overdueStages)}
        value={formatPaise(totals.overduePaise)}
      />
    </Card>
  )
}
