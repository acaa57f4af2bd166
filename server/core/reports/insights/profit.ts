import type { ProfitGroup, ProfitInsight } from '#/books/reports/client'
import type { Shop } from '#server/frame/shop'
import type { Days } from '../../books/voucher'
import { profitOf } from '../../figures/profit'
import { signedQuantity } from '../../stock/stock'

/** Nothing sold has no margin, which is not the same as a margin of zero. */
const margin = (salesPaise: number, marginBps: number): number | null =>
  salesPaise === 0 ? null : marginBps

export function profitInsight(shop: Shop, days: Days, by: ProfitGroup): ProfitInsight {
  const { totals, lines, rows } = profitOf(shop, days, by)
  return {
    available: true,
    period: days,
    totals: { ...totals, marginBps: margin(totals.salesPaise, totals.marginBps) },
    lines,
    rows: rows.map(({ millis, partyName, ...row }) => ({
      ...row,
      label: row.label || (by === 'category' ? 'No category' : ''),
      ...(partyName && { sub: partyName }),
      // A bill has pieces and metres in it.
      ...(by === 'item' && { quantity: signedQuantity(millis) }),
      marginBps: margin(row.salesPaise, row.marginBps),
    })),
  }
}
