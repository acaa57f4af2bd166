/*
 * Sums up a mandi's day in four tiles: arrivals, sales to bill, pattis to pay and lots that wait.
 * The summary comes from `useMandiSummary`, and `tilesOf` turns it into tiles that open the
 * fitting part of the desk.
 */
import { formatPaise } from '#/billing/units'
import type { MandiSummary } from '#/desks/mandi/types/bills'
import { tr, trf } from '#/i18n/tr'
import { type StripProps, type Tile, TileStrip } from './TileStrip'
import { useMandiSummary } from './useMandiSummary'

/** What arrived today, and what waits to be billed, paid and settled. */
export function MandiStrip(props: StripProps) {
  const summary = useMandiSummary(true, props.online)
  return <TileStrip {...props} summary={summary} tilesOf={tilesOf} />
}

/**
 * Only unbilled sales can be late. With 3 of them from earlier days, the line says so in place of
 * the usual count of sales and buyers, and the tile is marked; the amount stays that of all
 * unbilled sales.
 */
const tilesOf = ({
  arrivalsToday,
  unbilled,
  pattisToPay,
  lotsToSell,
  lotsToSettle,
}: MandiSummary): readonly Tile[] => [
  {
    label: tr('Arrivals today'),
    figure: trf('{0} lots', arrivalsToday.lots),
    line: trf('{0} bags', arrivalsToday.bags),
    opens: 'mandi',
  },
  {
    label: tr('Sales not billed'),
    figure: formatPaise(unbilled.valuePaise),
    line:
      unbilled.earlierSales > 0
        ? trf('{0} are from earlier days', unbilled.earlierSales)
        : trf('{0} sales · {1} buyers', unbilled.sales, unbilled.buyers),
    isLate: unbilled.earlierSales > 0,
    opens: 'mandi:bills',
  },
  {
    label: tr('Pattis to pay'),
    figure: formatPaise(pattisToPay.duePaise),
    line: trf('{0} pattis', pattisToPay.count),
    opens: 'mandi:pattis',
  },
  {
    label: tr('Lots waiting'),
    figure: trf('{0} to sell', lotsToSell),
    line: trf('{0} to settle', lotsToSettle),
    opens: 'mandi',
  },
]
