/*
 * Puts notes below a profit and loss statement, each tied to one figure and shown when that figure
 * is above zero; AllIsProfit alone decides for itself. The notes do not exclude one another, so
 * several can stand together.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import { useWay } from '#/ui/page/ways'
import type { ProfitLoss } from '../client'
import { AllIsProfit } from './AllIsProfit'

/**
 * A component of its own so that useWay runs only when there is kitchen stock; a hook may not be
 * called behind a condition inside UnderProfit. The button needs a way to the count tab, while the
 * note stands without one.
 */
function KitchenStock({ paise }: { paise: number }) {
  const toCount = useWay({ name: 'stockPro', tab: 'count' })
  return (
    <>
      <Note whole>
        {trf(
          '{0} of what your kitchen bought still counts as stock. Count it when the month ends: what is gone is then a cost.',
          formatPaise(paise),
        )}
      </Note>
      {toCount && <Btn ghost label={tr('Stock count')} onPress={toCount} />}
    </>
  )
}

/** Below a statement: what makes its profit larger or smaller than the shop's own. */
export function UnderProfit({ statement }: { statement: ProfitLoss }) {
  // Figures that the statement leaves out count as 0, which hides their notes.
  const { collectedPaise = 0, marketFeePaise = 0, kitchenStockPaise = 0 } = statement
  const { notTakenInCount = 0 } = statement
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
      {notTakenInCount > 0 && (
        <Note whole>
          {trf(
            'Purchase bills not taken into stock: {0}. Until then the profit counts their goods as used up.',
            String(notTakenInCount),
          )}
        </Note>
      )}
      {kitchenStockPaise > 0 && <KitchenStock paise={kitchenStockPaise} />}
    </>
  )
}
