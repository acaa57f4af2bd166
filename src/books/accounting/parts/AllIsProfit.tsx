import { getProfit } from '#/books/reports/client'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import type { ProfitLoss } from '../client'

/** Nothing that was bought, and no stock: whatever was sold has cost nothing, as far as the books know. */
const hasNoGoods = ({ costOfGoodsSold: goods }: ProfitLoss): boolean =>
  [goods.totalPaise, goods.openingStockPaise, goods.purchasesPaise, goods.closingStockPaise].every(
    (paise) => paise === 0,
  )

/** Says below a statement why all that was sold is its profit. Services alone cost nothing rightly. */
export function AllIsProfit({ statement }: { statement: ProfitLoss }) {
  const { from, to } = statement
  // Produce that was sold for farmers is no goods of the shop's.
  const isAsked = hasNoGoods(statement) && !statement.farmerProduce
  const { data } = useLoad(isAsked ? () => getProfit('item', { from, to }) : null, [
    from,
    to,
    isAsked,
  ])
  if (!data || (data.lines.missing === 0 && data.totals.costPaise === 0)) return null
  return (
    <Note whole>
      {tr(
        'No purchases and no stock are entered, so all that was sold shows as profit. Enter your purchase bills or the opening stock.',
      )}
    </Note>
  )
}
