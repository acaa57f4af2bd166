/*
 * Shows, for one day, a line per item with the average rate on the right and the sales, quantity
 * and lowest, highest and last rates below. The rates come ready from the server; here they are
 * just formatted. The closing piece names the unit that they are quoted for.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { mandiRateBoard } from '#/desks/mandi/client'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { saleCount } from '#/desks/mandi/rules/counts'

/** What each produce fetched on a day; without one the server chooses it. */
export function RateBoardCard({ day }: { day: string }) {
  // The loader is a new function on every render, so the day is listed as the value it depends on.
  // Left out, a change of day could put the new date over the rates of the former one.
  const load = useLoad(() => mandiRateBoard(day), [day])
  return (
    <>
      <Section>{day ? trf('Rate board - {0}', fmtDay(day)) : tr('Rate board')}</Section>
      <Answer load={load} rows={2}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No sales on this day yet, so no rates to show.')}
            lineOf={(item) => ({
              title: item.produce,
              right: formatPaise(item.avgRatePaise),
              sub: dotted([
                saleCount(item.sales),
                `${qtyShown(item.qty)} ${item.unit}`,
                trf('Lowest {0}', formatPaise(item.lowRatePaise)),
                trf('Highest {0}', formatPaise(item.highRatePaise)),
                trf('Last {0}', formatPaise(item.lastRatePaise)),
                trf('per {0}', item.unit),
              ]),
            })}
          />
        )}
      </Answer>
    </>
  )
}
