/*
 * Sums up a transporter's lorry receipts in four tiles. `useSnapshot` gets the summary, and
 * TileStrip is handed it together with `tilesOf`, which turns it into tiles.
 */
import { lrSummary, type LrSummary } from '#/desks/transport/client'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { type StripProps, type Tile, TileStrip } from './TileStrip'

const DELAY_MS = 300

/** The day's goods on the road, and those whose freight nobody has billed. */
export function LorryStrip(props: StripProps) {
  const summary = useSnapshot('card|lorry|summary', lrSummary, {
    online: props.online,
    example: { bookedToday: 0, inTransit: 0, deliveredToday: 0, unbilled: { lrs: 0 } },
    delayMs: DELAY_MS,
  })
  return <TileStrip {...props} summary={summary} tilesOf={tilesOf} />
}

/**
 * All four tiles open the same desk and count the same thing, so only label, number, line and
 * lateness differ.
 */
const tileOf = (label: string, count: number, line: string, isLate = false): Tile => ({
  label,
  line,
  isLate,
  figure: trf(count === 1 ? '{0} lorry receipt' : '{0} lorry receipts', count),
  opens: 'lorryReceipts',
})

/**
 * The last tile is late only if receipts are unbilled and the oldest day is known. Without that
 * day its line asks for a freight bill instead of giving an age.
 */
const tilesOf = (summary: LrSummary): readonly Tile[] => {
  const { lrs, oldestDay } = summary.unbilled
  const open = tr('Open lorry receipts')
  return [
    tileOf(tr('Booked today'), summary.bookedToday, open),
    tileOf(tr('In transit'), summary.inTransit, open),
    tileOf(tr('Delivered today'), summary.deliveredToday, open),
    tileOf(
      tr('Waiting for a bill'),
      lrs,
      oldestDay ? trf('oldest {0}', shortDate(oldestDay)) : tr('Make a freight bill'),
      lrs > 0 && Boolean(oldestDay),
    ),
  ]
}
