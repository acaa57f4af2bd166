/*
 * Shows the counts and sums of the courier desk from a chosen day on. Picking another day changes
 * `from`, which makes useLoad ask courierReport again. The card formats the figures as they come
 * and adds up just one pair: 3 booked and 2 in transit read as 5 still on the way.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { useLoad } from '#/ui/page/useLoad'
import { courierReport } from '../client'

export function Report() {
  // The start is the first of the current month: 2027-01-04 is cut to 2027-01 and becomes
  // 2027-01-01.
  const [from, setFrom] = useVisitState('from', () => `${todayIso().slice(0, 7)}-01`)
  // Only the first day is sent, as this screen has no box for a last one.
  const load = useLoad(() => courierReport({ from }), [from])
  return (
    <>
      <DatePick label={trc('period', 'From')} value={from} onChange={setFrom} />
      <Answer load={load}>
        {(report) => (
          <Card gap={6}>
            <KV strong label={tr('Parcels booked')} value={String(report.parcels)} />
            <KV label={tr('Delivered')} value={String(report.delivered)} />
            <KV label={tr('Still on the way')} value={String(report.booked + report.inTransit)} />
            <KV label={tr('Returned')} value={String(report.returned)} />
            <KV label={tr('Freight')} value={formatPaise(report.freightPaise)} />
            <KV label={tr('COD fees')} value={formatPaise(report.codFeePaise)} />
            <KV strong label={tr('Your commission')} value={formatPaise(report.commissionPaise)} />
            <KV label={tr('COD collected')} value={formatPaise(report.codCollectedPaise)} />
            <KV
              label={tr('COD waiting to be handed on')}
              value={formatPaise(report.codWaitingPaise)}
            />
            <KV label={tr('COD handed on')} value={formatPaise(report.codRemittedPaise)} />
            <KV label={tr('Parcels not billed yet')} value={String(report.unbilledParcels)} />
          </Card>
        )}
      </Answer>
    </>
  )
}
