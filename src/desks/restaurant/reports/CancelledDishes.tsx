/*
 * Lists the cancelled dishes of a report, each with quantity, name, reason and time; the time is
 * formatted only where there is one, and an empty list gets its own words.
 */
import { Lines } from '#/desks/kit/Lines'
import { tr } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { shortWhen } from '#/ui/page/shortWhen'
import type { RestaurantReport } from '../types/reports'

export const CancelledDishes = ({ voids }: Pick<RestaurantReport, 'voids'>) => (
  <>
    <Section>{tr('Cancelled dishes')}</Section>
    <Lines
      items={voids}
      none={tr('Nothing cancelled in this period.')}
      lineOf={({ name, quantity, reason, voidedAt }) => ({
        title: `${quantity} × ${name}`,
        sub: dotted([reason, voidedAt && shortWhen(voidedAt)]),
      })}
    />
  </>
)
