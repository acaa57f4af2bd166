/*
 * Draws the realty desk: the list of units, and over it a new unit, one being changed or one being
 * looked at. The mode chosen in useModes decides which view is drawn, and the views change the
 * mode in turn.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { UnitEdit } from '../parts/UnitEdit'
import { UnitForm } from '../parts/UnitForm'
import { UnitHome } from '../parts/UnitHome'
import { UnitView } from '../parts/UnitView'
import { againMode, type UnitMode } from '../rules/unitMode'

const viewsOf = ({ open, replace }: Modes<UnitMode>): Views<UnitMode> => ({
  new: {
    title: trk('New unit'),
    isForm: true,
    // Replaces the mode, so the saved unit takes the place of the form that made it.
    draw: () => <UnitForm onSaved={({ id }) => replace({ mode: 'open', id })} />,
  },
  edit: { title: trk('Change the unit'), isForm: true, draw: ({ id }) => <UnitEdit id={id} /> },
  open: {
    title: trk('Unit'),
    draw: ({ id }) => <UnitView id={id} onEdit={() => open({ mode: 'edit', id })} />,
  },
})

/** The flats, shops and plots of a builder: who has booked them, and what is to be billed next. */
export function RealtyScreen() {
  const { again } = useDesk()
  // A refused write opens where it was typed: a PATCH of a unit opens its edit form, its booking
  // the unit itself, and a POST without an id the form for a new one.
  const modes = useModes<UnitMode>(() => (again ? againMode(again.write) : null))
  return (
    <ListAndViews<UnitMode>
      title={tr('Units')}
      sub={tr('Units, bookings and stage dues')}
      what={tr('Units')}
      modes={modes}
      action={{ label: tr('New'), next: { mode: 'new' } }}
      views={viewsOf(modes)}
      list={<UnitHome onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}
