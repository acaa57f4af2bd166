/*
 * Puts the travel desk together: the list of bookings, the form for a new one and the view of a
 * single one. `useModes` holds which of them is open, and `viewsOf` maps that mode to what is
 * drawn. Pressing a row chooses the 'open' mode with its id, and the action button leads to 'new'.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { BookingList } from '../parts/BookingList'
import { BookingView } from '../parts/BookingView'
import { NewBooking } from '../parts/NewBooking'

type TravelMode = { mode: 'new' } | { mode: 'open'; id: string }

const viewsOf = ({ replace }: Modes<TravelMode>): Views<TravelMode> => ({
  new: {
    title: trk('New booking'),
    isForm: true,
    // The saved booking takes the form's place through `replace`, whereas a press in the list goes
    // through `choose`.
    draw: () => <NewBooking onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: { title: trk('Booking'), draw: ({ id }) => <BookingView id={id} /> },
})

/** The desk of a travel agent. */
export function TravelScreen() {
  const { again } = useDesk()
  // With `again` the desk starts on an empty form; otherwise null means that no view is open and
  // the list is shown.
  const modes = useModes<TravelMode>(() => (again ? { mode: 'new' } : null))
  return (
    <ListAndViews<TravelMode>
      title={tr('Travel bookings')}
      sub={tr('Bookings, our fee and the commission from suppliers')}
      what={tr('Travel bookings')}
      modes={modes}
      views={viewsOf(modes)}
      action={{ label: tr('New'), next: { mode: 'new' } }}
      list={<BookingList onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}
