import { formatPaise } from '#/billing/units'
import { Lines } from '#/desks/kit/Lines'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import type { RestaurantReport } from '../types/reports'

/** What guests left for the staff: it is handed out from here. */
export const Tips = ({ tips = [] }: Pick<RestaurantReport, 'tips'>) => (
  <>
    <Section>{tr('Tips for the staff')}</Section>
    <Lines
      items={tips}
      none={tr('No tips in this period.')}
      lineOf={({ day, waiter, amountPaise }) => ({
        title: waiter || tr('Counter'),
        sub: fmtDay(day),
        right: formatPaise(amountPaise),
      })}
    />
  </>
)
