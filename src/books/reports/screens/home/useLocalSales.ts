import { useMemo } from 'react'
import { indiaDay, startOfDay } from '../../../../billing/indiaDay'
import { atLeast, below, eq } from '../../../../store/clauses'
import { invoices } from '../../../../store/database'
import { SYNC_SYNCED } from '../../../../store/schema'
import { useTotals } from '../../../../store/useTotals'
import { notDeleted } from '../../../../store/writes/bills'
import { dailyTrend, TREND_DAYS, type TrendDay } from '../../rules/dailyTrend'

const DAY_MS = 86_400_000

const soldFrom = (start: number, end: number) =>
  [notDeleted, atLeast('invoice_date', start), below('invoice_date', end)] as const

/** Today's sales, also those that the server has not got yet; nothing until they are added up. */
export function useTodaySales(now: number): { salesPaise: number; count: number } | undefined {
  const start = startOfDay(indiaDay(now))
  const total = useTotals(
    () => invoices.query(...soldFrom(start, start + DAY_MS)).total('total_paise'),
    [start],
  )
  return total && { salesPaise: total.total_paise, count: total.count }
}

/** What the books have of each of the last days, as this phone knows them. */
export function useTrendDays(now: number): readonly TrendDay[] | undefined {
  const today = indiaDay(now)
  const sales = useTotals(() => {
    const end = startOfDay(today) + DAY_MS
    return invoices
      .query(
        ...soldFrom(end - TREND_DAYS * DAY_MS, end),
        eq('sync_status', SYNC_SYNCED),
        eq('is_estimate', false),
      )
      .totalsBy('invoice_date', 'total_paise')
  }, [today])
  return useMemo(() => sales && dailyTrend(sales, today), [sales, today])
}
