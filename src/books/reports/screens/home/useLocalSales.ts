import { useMemo } from 'react'
import { invoices } from '#/store/database'
import { useTotals } from '#/store/useTotals'
import { dailyTrend, type TrendDay } from '#/books/reports/rules/dailyTrend'
import { salesOn, salesUpTo } from './homeQueries'

/** Today's sales, also those that the server has not got yet; nothing until they are added up. */
export function useTodaySales(today: string): { salesPaise: number; count: number } | undefined {
  const total = useTotals(() => salesOn(invoices, today), [today])
  return total && { salesPaise: total.total_paise, count: total.count }
}

/** What the books have of each of the last days, as this phone knows them. */
export function useTrendDays(today: string): readonly TrendDay[] | undefined {
  const sales = useTotals(() => salesUpTo(invoices, today), [today])
  return useMemo(() => sales && dailyTrend(sales, today), [sales, today])
}
