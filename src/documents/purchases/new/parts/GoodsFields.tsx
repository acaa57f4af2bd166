import { LineFields } from '#/trade/parts/LineFields'
import { withTradeFields } from '../rules/byWeight'
import type { PurchaseRow } from '../rules/purchaseRow'
import type { RowDesk } from './RowDesk'

/** What the shop's trade asks of the goods. */
export const GoodsFields = ({ row, desk }: { row: PurchaseRow; desk: RowDesk }) => (
  <LineFields
    fields={desk.lineFields}
    value={row.tradeFields}
    onChange={(tradeFields) => desk.change(row.key, withTradeFields(row, tradeFields))}
  />
)
