/*
 * Puts the four parts of the milk desk behind one screen as panels. The writes of a panel repeat
 * the request that its form sends, as in Dues and Prices, so the two texts have to change
 * together; the cycles panel names none.
 */
import { type Panel, Panels } from '#/desks/kit/Panels'
import { tr, trk } from '#/i18n/tr'
import { Collect } from '../parts/Collect'
import { Cycles } from '../parts/Cycles'
import { Dues } from '../parts/Dues'
import { Prices } from '../parts/Prices'

export const PANELS: readonly Panel[] = [
  {
    key: 'collect',
    label: trk('Milk collection'),
    Body: Collect,
    writes: ['POST /dairy/collections'],
  },
  { key: 'dues', label: trk('Feed & dues'), Body: Dues, writes: ['POST /dairy/entries'] },
  { key: 'cycles', label: trk('Payment cycles'), Body: Cycles },
  { key: 'prices', label: trk('Milk prices'), Body: Prices, writes: ['PUT /dairy/settings'] },
]

/** The desk of a milk collection centre. */
export const DairyScreen = () => (
  <Panels
    title={tr('Milk collection')}
    sub={tr('Milk from your farmers, with fat and SNF, paid every ten days')}
    panels={PANELS}
  />
)
