import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { pattiRows, type ShownFigures } from '../rules/pattiRows'

interface PattiFiguresProps {
  p: ShownFigures
  paidPaise?: number | undefined
  duePaise?: number | undefined
}

/** What the lots sold for, what comes off it, and what the farmer gets. */
export function PattiFigures({ p, paidPaise, duePaise }: PattiFiguresProps) {
  return (
    <Card gap={8}>
      {pattiRows(p, { tr, trf }, { paidPaise, duePaise }).map(({ label, paise, strong }, at) => (
        <KV key={at} label={label} value={formatPaise(paise)} strong={strong} />
      ))}
    </Card>
  )
}
