/*
 * Shows, for one chosen day, how the stock of each item moved from opening to closing. The picked
 * day drives the online load, and every row that comes back becomes a title with its unit and a
 * single line of figures.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { Lines } from '#/desks/kit/Lines'
import { tr, trc } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { restaurantConsumption } from '../client'
import { shopDay } from '../rules/shopClock'
import type { ConsumptionRow } from '../types/stock'

/**
 * Follows the day from opening to closing, with the figures taken as they come and not added up
 * here. Received is translated under the context 'stock', so that it can differ from the same word
 * elsewhere.
 */
const figures = ({ opening, received, used, wasted, otherOut, closing }: ConsumptionRow): string =>
  dotted([
    `${tr('Opening stock')} ${opening}`,
    `${trc('stock', 'Received')} ${received}`,
    `${tr('Used in kitchen')} ${used}`,
    `${tr('Wasted')} ${wasted}`,
    `${tr('Other out')} ${otherOut}`,
    `${tr('Closing stock')} ${closing}`,
  ])

/** What a day did to the stock. */
export function DailyConsumption() {
  // Starts on today by the shop's clock; the function form reads the clock only on mounting.
  const [day, setDay] = useState(() => shopDay(Date.now()))
  const load = useLoadOnline(() => restaurantConsumption(day), [day])
  return (
    <>
      <DatePick label={tr('Day')} value={day} onChange={setDay} />
      <Answer load={load} rows={3}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No stock moved on this day.')}
            lineOf={(row) => ({
              title: row.unit ? `${row.name} (${row.unit})` : row.name,
              sub: figures(row),
            })}
          />
        )}
      </Answer>
    </>
  )
}
