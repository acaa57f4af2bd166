/*
 * Turns the event details of a job into label and value lines: the booking, the rate and balance,
 * the deposit, the instalments and the vendor payments. It only reads and formats; the balance and
 * the totals come ready on the job. Lines whose value is missing are left out, so a job with
 * little filled in gives a short list.
 */
import { formatPaise } from '#/billing/units'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import type { JobOrder } from '../../rules/jobOrder'
import { EVENT_BASES } from '../rules/event'
import { slotText } from './slotText'

interface EventFactsProps {
  job: JobOrder
}

/**
 * Looked up by the state of an instalment. The values are marked with `trk` and translated only
 * when drawn; a state that is not listed here reads 'Later'.
 */
const STEP_STATES: Readonly<Record<string, string>> = {
  PAID: trk('Paid'),
  PART: trk('Part paid'),
  DUE: trk('Due today'),
  OVERDUE: trk('Overdue'),
}

/** What was booked, what is still to be paid, and by when. */
export function EventFacts({ job }: EventFactsProps) {
  const { venue, guests, eventDays, rateBasis, ratePaise, balanceDueOn, eventBalancePaise } = job
  // The instalment and vendor lists are checked apart from the vendor totals, so either vendor
  // part can show without the other.
  const { depositPaise, advanceSchedule, vendorCosts, vendorTotals } = job
  // A missing or unknown `rateBasis` finds no entry, and then the rate line is dropped even if
  // `ratePaise` is set.
  const basis = EVENT_BASES.find(([code]) => code === rateBasis)
  const slot = slotText(job.eventSlot)
  // Zero is treated line by line: 0 guests and a balance of 0 are shown, a rate or deposit of 0 is
  // hidden, and days appear only from 2 up. Keep the explicit comparisons, since `guests && …`
  // would hand React a bare 0 to draw instead of a line.
  return (
    <>
      {venue ? <KV label={trc('event', 'Venue')} value={venue} /> : null}
      {slot !== undefined && <KV label={tr('Slot')} value={slot} />}
      {eventDays != null && eventDays > 1 && <KV label={tr('Days')} value={String(eventDays)} />}
      {guests != null && <KV label={tr('Guests')} value={String(guests)} />}
      {basis && ratePaise != null && ratePaise > 0 && (
        <KV
          label={trc('price', 'Rate')}
          value={trf('{0}: {1}', tr(basis[1]), formatPaise(ratePaise))}
        />
      )}
      {balanceDueOn && <KV label={tr('Balance due by')} value={fmtDay(balanceDueOn)} />}
      {eventBalancePaise != null && (
        <KV
          strong
          label={trc('customer', 'Balance to pay')}
          value={formatPaise(eventBalancePaise)}
        />
      )}
      {depositPaise != null && depositPaise > 0 && (
        <KV
          label={tr('Security deposit asked')}
          value={dotted([formatPaise(depositPaise), tr('refundable, not part of the bill')])}
        />
      )}
      {advanceSchedule?.rows.map(({ dueOn, note, state, amountPaise }, at) => (
        // The instalments keep their places.
        <KV
          key={at}
          label={dotted([fmtDay(dueOn), note, tr(STEP_STATES[state] ?? trk('Later'))])}
          value={formatPaise(amountPaise)}
        />
      ))}
      {advanceSchedule && (
        <KV
          label={tr('Advance in instalments')}
          value={trf(
            'Planned {0} · due so far {1}',
            formatPaise(advanceSchedule.plannedPaise),
            formatPaise(advanceSchedule.dueNowPaise),
          )}
        />
      )}
      {vendorCosts?.map(({ vendor, what, amountPaise, paidPaise }, at) => (
        <KV
          key={at}
          label={dotted([vendor, what])}
          value={dotted([formatPaise(amountPaise), trf('Paid {0}', formatPaise(paidPaise))])}
        />
      ))}
      {vendorTotals && (
        <KV
          label={tr('Vendor payments')}
          value={trf(
            'Vendors {0} · paid {1} · still to pay {2}',
            formatPaise(vendorTotals.totalPaise),
            formatPaise(vendorTotals.paidPaise),
            formatPaise(vendorTotals.duePaise),
          )}
        />
      )}
    </>
  )
}
