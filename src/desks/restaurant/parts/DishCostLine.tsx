/*
 * Draws one dim line with the ingredient cost of a dish. The answer covers many dishes, so the row
 * is searched by id, and the reload is handed to useNews.
 */
import { formatPaise } from '#/billing/units'
import { useNews } from '#/desks/kit/news'
import { useSeesCosts } from '#/desks/kit/useCostText'
import { trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { restaurantFoodCost } from '../client'
import { foodCostBps } from '../rules/foodCost'

/** 1050 is "10.5". */
export const oneDecimal = (bps: number): string => (bps / 100).toFixed(1)

/** What the ingredients of one dish cost. Nothing is said to whom the server tells no costs. */
export function DishCostLine({ dishId }: { dishId: string }) {
  const { data, reload } = useLoad(restaurantFoodCost, [dishId])
  useNews(reload)
  const seesCosts = useSeesCosts()
  const row = data?.items.find(({ productId }) => productId === dishId)
  // Tested against null and not for falsiness: a cost of 0 paise is still shown, an unknown one
  // hides the line.
  if (!seesCosts || !row || row.costPaise === null) return null
  // When this is null only the percentage drops out; the cost stays.
  const share = foodCostBps(row.costPaise, row.pricePaise)
  return (
    <Body dim>
      {dotted([
        trf('Ingredients cost {0}', formatPaise(row.costPaise)),
        share !== null && trf('food cost {0}% of the menu price', oneDecimal(share)),
        !row.complete && trf('no purchase price for {0}', row.missing.join(', ')),
      ])}
    </Body>
  )
}
