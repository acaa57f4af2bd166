/*
 * Shows the litres and the value of today's milk in two tiles, both of which open the dairy desk.
 */
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { dairyDay } from '#/desks/mandi/dairy/client'
import { litresOfMl } from '#/desks/mandi/dairy/rules/milk'
import { tr } from '#/i18n/tr'
import { type StripProps, type Tile, TileStrip } from './TileStrip'

/** The milk that farmers brought today. */
export function MilkStrip(props: StripProps) {
  // The day is part of the snapshot's key as well as of the request, so yesterday's milk is not
  // found under today's key.
  const day = indiaDay()
  const summary = useSnapshot(`card|dairy|${day}`, async (): Promise<Shown> => dairyDay(day), {
    online: props.online,
    example: { total: { litresMl: 0, amountPaise: 0 } },
  })
  return <TileStrip {...props} summary={summary} tilesOf={tilesOf} />
}

/**
 * Names only what the tiles read, so the example needs no more than these two totals.
 */
interface Shown {
  total: { litresMl: number; amountPaise: number }
}

const tileOf = (label: string, figure: string): Tile => ({
  label,
  figure,
  line: tr('Today'),
  opens: 'dairy',
})

const tilesOf = ({ total }: Shown): Tile[] => [
  tileOf(tr('Litres'), litresOfMl(total.litresMl)),
  tileOf(tr('Milk value'), formatPaise(total.amountPaise)),
]
