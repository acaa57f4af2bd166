/*
 * Lists travel bookings under one of three filters and, for commission, lets several be picked for
 * one bill. The filter goes out with the request, and also decides which amount and tag a row
 * shows and whether it can be picked. A pressed row hands its id to `onOpen`, while picked
 * bookings go to `CommissionBill`, which gets `clear` to run once the bill is made.
 */
import { formatPaise } from '#/billing/units'
import { SearchList } from '#/desks/kit/SearchList'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { listTravelBookings } from '../client'
import { type BookingFilter, isCommissionDue, kindWord } from '../rules/booking'
import { bookingTag } from './bookingTag'
import { CommissionBill } from './CommissionBill'

/** Bookings that wait for a bill, or whose commission does. */
export function BookingList({ onOpen }: { onOpen: (id: string) => void }) {
  // The filter is also the `key` of `SearchList`, so React mounts a fresh list when it changes and
  // no state of the old one is carried over.
  const [status, setStatus] = useVisitState<BookingFilter>('status', () => 'open')
  // For a fare of 500000 paise with 20000 paise of commission, the row shows the 20000 under this
  // filter and the 500000 under the other two.
  const isCommission = status === 'commission'
  return (
    <>
      <Chips<BookingFilter>
        options={[
          ['open', tr('Not billed')],
          ['commission', tr('Commission due')],
          ['all', tr('All')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <SearchList
        key={status}
        placeholder={tr('Number, name, PNR or supplier')}
        read={(search, page) => listTravelBookings({ status, search, page })}
        question={status}
        empty={{
          title: tr('No bookings to bill'),
          body: tr(
            'Add a booking: the ticket fare, your service fee and the commission the supplier pays you.',
          ),
        }}
        picking={{
          // `isCommissionDue` still holds while the commission bill is a draft, so such a booking
          // stays in the list with a draft tag. The check of `commissionInvoiceId` keeps it from
          // being picked for a second bill.
          canPick: (booking) =>
            isCommission && isCommissionDue(booking) && !booking.commissionInvoiceId,
          renderBill: (picked, clear) => <CommissionBill picked={picked} onMade={clear} />,
        }}
        renderItem={(booking, pick) => (
          <DocRow
            key={booking.id}
            title={dotted([tr(kindWord(booking.kind)), booking.customerName])}
            sub={dotted([
              booking.number,
              // Each of them gets a bill of its own.
              isCommission && booking.supplier,
              booking.pnr,
              booking.travelOn && fmtDay(booking.travelOn),
            ])}
            amount={formatPaise(isCommission ? booking.commissionPaise : booking.farePaise)}
            tag={
              isCommission && booking.isCommissionDraft
                ? { label: tr('Draft'), tone: 'wait' }
                : bookingTag(booking)
            }
            onPress={() => onOpen(booking.id)}
            right={pick}
          />
        )}
      />
    </>
  )
}
