import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Row } from '#/ui/form/Row'

interface LeftToPayProps {
  taxPaise: number
  paidPaise: number
}

/** What a return asks for in money, less what was paid for the first months of its quarter. */
export function LeftToPay({ taxPaise, paidPaise }: LeftToPayProps) {
  const leftPaise = taxPaise - paidPaise
  return (
    <>
      {paidPaise > 0 && <Row label={tr('Paid already')} value={formatPaise(paidPaise)} />}
      {leftPaise > 0 && (
        <Row strong label={tr('Tax to pay in cash')} value={formatPaise(leftPaise)} />
      )}
    </>
  )
}
