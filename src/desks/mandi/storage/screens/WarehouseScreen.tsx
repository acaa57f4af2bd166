/*
 * Draws the storage desk: the list of lots, and a view for a new, an edited or an opened lot. The
 * mode held by useModes decides which view is meant, and the edit and open modes carry the lot's
 * id to it.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { ChangedLot, NewLot } from '../parts/LotForm'
import { LotHome } from '../parts/LotHome'
import { LotView } from '../parts/LotView'

type LotMode = { mode: 'new' } | { mode: 'edit'; id: string } | { mode: 'open'; id: string }

const viewsOf = ({ open, replace }: Modes<LotMode>): Views<LotMode> => ({
  new: {
    title: trk('New storage lot'),
    isForm: true,
    // The id of the saved lot goes straight into the open mode, by replace, where the edit button
    // further down uses open.
    draw: () => <NewLot onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  edit: { title: trk('Change the lot'), isForm: true, draw: ({ id }) => <ChangedLot id={id} /> },
  open: {
    title: trk('Storage lot'),
    draw: ({ id }) => <LotView id={id} onEdit={() => open({ mode: 'edit', id })} />,
  },
})

/** The desk of a cold store: depositors' goods, their rent, and loans on them. */
export function WarehouseScreen() {
  const { again } = useDesk()
  // A write handed back for this path starts the desk in the new-lot form; without one, or with
  // another path, the result is null.
  const modes = useModes<LotMode>(() =>
    again?.write.path === '/warehouse/lots' ? { mode: 'new' } : null,
  )
  return (
    <ListAndViews<LotMode>
      title={tr('Storage lots')}
      sub={tr('Lots of your depositors, bags in and out, rent and loans')}
      what={tr('Storage lots')}
      modes={modes}
      views={viewsOf(modes)}
      action={{ label: tr('New'), next: { mode: 'new' } }}
      list={<LotHome onOpen={(id) => modes.choose({ mode: 'open', id })} />}
    />
  )
}
