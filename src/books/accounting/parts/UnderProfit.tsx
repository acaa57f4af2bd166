import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Note } from '#/ui/page/Note'
import type { ProfitLoss } from '../client'
import { AllIsProfit } from './AllIsProfit'

/** Below a statement: what makes its profit larger than the shop's own. */
export function UnderProfit({ statement }: { statement: ProfitLoss }) {
  const { collectedPaise = 0, marketFeePaise = 0 } = statement
  return (
    <>
      <AllIsProfit statement={statement} />
      {collectedPaise > 0 && (
        <Note whole>
          {trf(
            'Of this income, {0} was collected for others. Enter what you paid them for it once, under Expenses or Purchases.',
            formatPaise(collectedPaise),
          )}
        </Note>
      )}
      {marketFeePaise > 0 && (
        <Note whole>
          {trf('Market fee still to be paid to the committee: {0}.', formatPaise(marketFeePaise))}
        </Note>
      )}
    </>
  )
}
