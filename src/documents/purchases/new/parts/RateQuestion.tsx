import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { aboveSellingPrice, type PricedPurchaseRow } from '../rules/priceRow'
import { optionsOf } from '../rules/purchaseRow'

interface RateQuestionProps {
  priced: PricedPurchaseRow
  /** Somebody says that it is. */
  onRight: (rate: string) => void
}

/** Nobody buys dearer than they sell: more often it is the price of a box, counted as a piece. */
export function RateQuestion({ priced, onRight }: RateQuestionProps) {
  const doubt = aboveSellingPrice(priced)
  if (!doubt) return null
  const { row } = priced
  return (
    <>
      <Words tone="warning">
        {trf(
          '1 {0} costs {1} here, and you sell it for {2}. Is this the rate of a box?',
          optionsOf(row)[0]?.unit ?? '',
          formatPaise(doubt.costPaise),
          formatPaise(doubt.pricePaise),
        )}
      </Words>
      <Link label={tr('No, the rate is right')} onPress={() => onRight(row.rate)} />
    </>
  )
}
