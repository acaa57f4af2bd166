/*
 * Shows a pharmacy's day on the home screen as three tiles. The component asks useSnapshot for the
 * summary and hands the resulting snapshot to TileStrip, together with tilesOf. TileStrip calls
 * tilesOf only once there is data, so that function never has to deal with a missing summary.
 */
import { pharmacySummary, type PharmacySummary } from '#/desks/retail/pharmacy/client'
import { tr, trf } from '#/i18n/tr'
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { type StripProps, type Tile, TileStrip } from './TileStrip'

const DELAY_MS = 300

/** Medicines that expire, patients who need theirs again, and what the inspector reads. */
export function PharmacyStrip(props: StripProps) {
  const summary = useSnapshot('card|pharmacy|summary', pharmacySummary, {
    online: props.online,
    example: {
      nearExpiry: { batches: 0, expired: 0, days: 0 },
      refills: { patients: 0, lines: 0 },
      schedule: { bills: 0, lines: 0 },
    },
    delayMs: DELAY_MS,
  })
  return <TileStrip {...props} summary={summary} tilesOf={tilesOf} />
}

/**
 * With 1 batch, 0 expired and 60 days, the first tile reads "1 batch" and "within 60 days". With 2
 * expired it reads "2 already expired" and is marked late. The other two tiles are never late.
 */
const tilesOf = ({ nearExpiry, refills, schedule }: PharmacySummary): readonly Tile[] => [
  {
    label: tr('Near expiry'),
    figure: trf(nearExpiry.batches === 1 ? '{0} batch' : '{0} batches', nearExpiry.batches),
    line:
      nearExpiry.expired > 0
        ? trf('{0} already expired', nearExpiry.expired)
        : trf('within {0} days', nearExpiry.days),
    isLate: nearExpiry.expired > 0,
    opens: 'pharmacy:expiry',
  },
  {
    label: tr('Refills due'),
    figure: trf(refills.patients === 1 ? '{0} patient' : '{0} patients', refills.patients),
    line: trf(
      refills.lines === 1 ? '{0} medicine to ask about' : '{0} medicines to ask about',
      refills.lines,
    ),
    opens: 'pharmacy:refills',
  },
  {
    label: tr('Scheduled medicines today'),
    figure: trf(schedule.bills === 1 ? '{0} bill' : '{0} bills', schedule.bills),
    line: trf(
      schedule.lines === 1 ? '{0} line in the register' : '{0} lines in the register',
      schedule.lines,
    ),
    opens: 'pharmacy:register',
  },
]
