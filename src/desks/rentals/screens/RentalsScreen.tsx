import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useDesk } from '#/desks/kit/Desk'
import { tr, trk } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { RentalDetailView } from '../parts/booking/RentalDetailView'
import { ReturnForm } from '../parts/booking/ReturnForm'
import { RentalEdit } from '../parts/form/RentalEdit'
import { RentalForm } from '../parts/form/RentalForm'
import { RentalHome } from '../parts/RentalHome'
import type { RentalStart } from '../rules/rentalStart'

type RentalMode =
  | { mode: 'new' }
  | { mode: 'edit'; id: string }
  | { mode: 'return'; id: string }
  | { mode: 'open'; id: string }

const viewsOf = (
  { open, replace, had }: Modes<RentalMode>,
  start: RentalStart | undefined,
): Views<RentalMode> => ({
  new: {
    title: trk('New rental booking'),
    isForm: true,
    draw: () => (
      <RentalForm
        start={had('new') ? undefined : start}
        onSaved={({ id }) => replace({ mode: 'open', id })}
      />
    ),
  },
  edit: {
    title: trk('Rental booking'),
    isForm: true,
    draw: ({ id }) => <RentalEdit id={id} />,
  },
  return: {
    title: trk('Record the return'),
    isForm: true,
    draw: ({ id }) => <ReturnForm id={id} />,
  },
  open: {
    title: trk('Rental booking'),
    draw: ({ id }) => (
      <RentalDetailView
        id={id}
        onEdit={() => open({ mode: 'edit', id })}
        onReturn={() => open({ mode: 'return', id })}
      />
    ),
  },
})

interface RentalsScreenProps {
  /** What is known of a booking that is to be made at once. */
  start: RentalStart | undefined
  /** A booking whose goods are back. */
  returnId: string | undefined
}

/** The form that a refused write came from. */
function refusedMode(again: Again | undefined): RentalMode | null {
  if (!again) return null
  const [, , id, action] = again.write.path.split('/')
  if (!id) return { mode: 'new' }
  if (action === 'return') return { mode: 'return', id }
  return action ? { mode: 'open', id } : { mode: 'edit', id }
}

/** The desk of a tent house: what goes out, to whom, when it comes back, and what that costs. */
export function RentalsScreen({ start, returnId }: RentalsScreenProps) {
  const { again } = useDesk()
  const modes = useModes<RentalMode>(
    () =>
      refusedMode(again) ??
      (returnId ? { mode: 'return', id: returnId } : start ? { mode: 'new' } : null),
  )
  const { top, isFirst, replace, choose } = modes
  // Whoever came here for a return sees its booking afterwards, and then the list.
  const isDirect = isFirst && (top?.mode === 'return' || top?.mode === 'edit')
  const ways: Modes<RentalMode> = isDirect
    ? { ...modes, back: () => replace({ mode: 'open', id: top.id }) }
    : modes
  return (
    <ListAndViews<RentalMode>
      title={tr('Rental bookings')}
      sub={tr('Bookings out and back, deposits and the rent')}
      what={tr('Rental bookings')}
      modes={ways}
      action={{ label: tr('New'), next: { mode: 'new' } }}
      views={viewsOf(modes, start)}
      list={
        <RentalHome
          onOpen={(id) => choose({ mode: 'open', id })}
          onNew={() => choose({ mode: 'new' })}
        />
      }
    />
  )
}
