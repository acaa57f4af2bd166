import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Row } from '#/ui/form/Row'
import type { FinancialLine } from '../client'

/** The lines of a statement's section that hold something. */
export const Lines = ({ lines }: { lines: readonly FinancialLine[] }) =>
  lines
    .filter(({ amountPaise }) => amountPaise !== 0)
    .map(({ code, name, amountPaise }) => (
      <Row key={`${code} ${name}`} label={tr(name)} value={formatPaise(amountPaise)} />
    ))
