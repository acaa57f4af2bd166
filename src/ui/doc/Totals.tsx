import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from './Card'
import { KV } from './KV'

interface TotalsProps {
  taxable: number
  tax: number
  cess?: number | undefined
  /** What a flat's or shop's price holds for its land. */
  land?: number | undefined
  roundOff?: number | undefined
  total: number
  /** A shop that bills without GST reads of none. */
  hasGst?: boolean
}

/** The sums of a document, in paise. */
export function Totals({
  taxable,
  tax,
  cess = 0,
  land = 0,
  roundOff = 0,
  total,
  hasGst = true,
}: TotalsProps) {
  return (
    <Card gap={5}>
      <KV label={tr('Value')} value={formatPaise(taxable)} />
      {(hasGst || tax !== 0) && <KV label={tr('GST')} value={formatPaise(tax)} />}
      {cess !== 0 && <KV label="Cess" value={formatPaise(cess)} />}
      {land !== 0 && (
        <KV label={tr('Land value (one-third, not taxed)')} value={formatPaise(land)} />
      )}
      {roundOff !== 0 && <KV label={tr('Round off')} value={formatPaise(roundOff)} />}
      <KV strong label={tr('Total')} value={formatPaise(total)} />
    </Card>
  )
}
