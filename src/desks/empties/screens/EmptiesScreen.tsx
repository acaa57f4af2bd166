/*
 * Shows containers on deposit in two panels, holdings first and entries second. PANELS ties each
 * body to its label and the server writes it lists. Labels are marked by trk when the module
 * loads; tr translates at each render.
 */
import { type Panel, Panels } from '#/desks/kit/Panels'
import { tr, trk } from '#/i18n/tr'
import { Holdings } from '../parts/Holdings'
import { Moves } from '../parts/Moves'

export const PANELS: readonly Panel[] = [
  {
    key: 'held',
    label: trk('Who holds what'),
    Body: Holdings,
    writes: ['POST /empties/moves'],
  },
  {
    key: 'entries',
    label: trk('Entries'),
    Body: Moves,
    writes: ['POST /empties/moves/{id}/void'],
  },
]

/** Gas cylinders, water cans and crates that are out with customers. */
export const EmptiesScreen = () => (
  <Panels
    title={tr('Cylinders, cans and crates')}
    sub={tr('Containers out on a deposit: who holds what, the exchange, the refund')}
    what={tr('Empties')}
    panels={PANELS}
  />
)
