import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { usePicks } from '#/desks/kit/usePicks'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { listTravelBookings } from '../client'
import { type BookingFilter, isCommissionDue, kindWord, type TravelBooking } from '../rules/booking'
import { bookingTag } from './bookingTag'
import { CommissionBill } from './CommissionBill'

/** Bookings that wait for a bill, or whose commission does. */
export function BookingList({ onOpen }: { onOpen: (id: string) => void }) {
  const [status, setStatus] = useVisitState<BookingFilter>('status', () => 'open')
  const isCommission = status === 'commission'
  const [search, setSearch] = useVisitState('search', () => '')
  const asked = usePaused(search)
  const question = `${status} ${asked}`
  const load = usePages((page) => listTravelBookings({ status, search: asked, page }), question)
  const { picked, toggle, clear } = usePicks<TravelBooking>(
    load.data?.items,
    question,
    isCommissionDue,
  )
  return (
    <>
      <Chips<BookingFilter>
        options={[
          ['open', tr('Not billed')],
          ['commission', tr('Commission due')],
          ['all', tr('All')],
        ]}
        value={status}
        onChange={(next) => {
          clear()
          setStatus(next)
        }}
      />
      <Input
        placeholder={tr('Number, name, PNR or supplier')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      {picked.length > 0 && <CommissionBill picked={picked} onMade={clear} />}
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr('No bookings to bill')}
                body={tr(
                  'Add a booking: the ticket fare, your service fee and the commission the supplier pays you.',
                )}
              />
            )}
            {items.map((booking) => {
              const isPicked = picked.some(({ id }) => id === booking.id)
              return (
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
                  tag={bookingTag(booking)}
                  onPress={() => onOpen(booking.id)}
                  right={
                    isCommission && (
                      <Btn
                        kind={isPicked ? 'primary' : 'ghost'}
                        label={isPicked ? tr('Picked') : tr('Pick')}
                        onPress={() => toggle(booking)}
                      />
                    )
                  }
                />
              )
            })}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}
