import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { formatPaise } from '#/billing/units'
import { warehouseSummary } from '#/desks/mandi/storage/client'
import type { StorageSummary } from '#/desks/mandi/storage/rules/lot'
import { tr } from '#/i18n/tr'
import { type StripProps, type Tile, TileStrip } from './TileStrip'

/** What lies in a cold store, and what its depositors still owe for it. */
export function StoreStrip(props: StripProps) {
  const summary = useSnapshot(
    'card|warehouse|summary',
    async (): Promise<Shown> => warehouseSummary(),
    {
      online: props.online,
      example: { bagsInside: 0, rentUnbilledPaise: 0 },
    },
  )
  return <TileStrip {...props} summary={summary} tilesOf={tilesOf} />
}

type Shown = Pick<StorageSummary, 'bagsInside' | 'rentUnbilledPaise'>

const tileOf = (label: string, figure: string): Tile => ({
  label,
  figure,
  line: tr('Storage lots'),
  opens: 'warehouse',
})

// Rent is not due all season, and many bill it by hand: it is never late.
const tilesOf = ({ bagsInside, rentUnbilledPaise }: Shown): Tile[] => [
  tileOf(tr('Bags inside'), String(bagsInside)),
  tileOf(tr('Rent not billed yet'), formatPaise(rentUnbilledPaise)),
]
