/*
 * Stacks the sections that concern the bill as a whole, from the discount down to automatic
 * sending, and decides which of them have a place. Most are handed all the section props, while
 * the salesperson and automatic sending get one option and change.
 */
import { AutoSendSection } from './AutoSendSection'
import { CreditSection } from './CreditSection'
import { DiscountSection } from './DiscountSection'
import { GodownSection } from './GodownSection'
import { SalespersonSection } from './SalespersonSection'
import type { SectionProps } from './SectionProps'
import { TcsSection } from './TcsSection'
import { TotalsSection } from './TotalsSection'
import { TransportSection } from './TransportSection'

interface SumsProps extends SectionProps {
  /** The series panel is open. */
  hasSeries: boolean
}

/** What the bill comes to, and what changes it as a whole: under its lines, or beside them. */
export function Sums({ hasSeries, ...section }: SumsProps) {
  const { draft, bill, change } = section
  const { sections } = bill
  // A discount needs at least one row. TCS needs both the open series panel and sections.tcs. The
  // salesperson and the totals are placed in any case and draw nothing by themselves when they
  // have no use.
  const hasLines = draft.rows.length > 0
  return (
    <>
      {hasLines && <DiscountSection {...section} />}
      {sections.transport && <TransportSection {...section} />}
      <SalespersonSection userId={draft.options.salespersonUserId} change={change} />
      {hasSeries && sections.tcs && <TcsSection {...section} />}
      <CreditSection {...section} />
      <TotalsSection {...section} />
      <GodownSection {...section} />
      {draft.bill === null && (
        <AutoSendSection noAutoSend={draft.options.noAutoSend ?? false} change={change} />
      )}
    </>
  )
}
