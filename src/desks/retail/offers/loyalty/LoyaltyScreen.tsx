import { useNews } from '#/desks/kit/news'
import { type Panel, Panels } from '#/desks/kit/Panels'
import { tr, trf, trk } from '#/i18n/tr'
import { refreshOffers } from '../../useOffers'
import { Coupons } from './Coupons'
import { PointsRules } from './PointsRules'
import { SchemeReport } from './SchemeReport'
import { Schemes } from './Schemes'

const PANELS: readonly Panel[] = [
  { key: 'points', label: trk('Points'), Body: PointsRules },
  { key: 'coupons', label: trk('Coupons'), Body: Coupons },
  { key: 'schemes', label: trk('Schemes'), Body: Schemes },
  { key: 'report', label: trk('Report'), Body: SchemeReport },
]

/** What brings customers back: points, codes and offers on items. */
export function LoyaltyScreen() {
  // The next bill on this phone counts with what was changed here.
  useNews(refreshOffers)
  return (
    <Panels
      title={tr('Loyalty & offers')}
      sub={tr('Points, coupons and schemes')}
      note={trf(
        'Points, coupons and schemes count under "{0}" alone. A sale at the counter takes nothing off.',
        tr('New Invoice'),
      )}
      panels={PANELS}
    />
  )
}
