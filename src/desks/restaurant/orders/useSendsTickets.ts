import { useState } from 'react'
import { atLeast, sortBy, take } from '#/store/clauses'
import { restKots, restStations } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { useTrade } from '#/trade/useTrade'

const MONTH_MS = 30 * 86_400_000

const aStation = () => restStations.query(notDeleted, take(1))

/** Whether a kitchen waits for tickets here. Those come from the tables and the takeaways, and from no cart. */
export function useSendsTickets(): boolean {
  const [since] = useState(() => Date.now() - MONTH_MS)
  const trade = useTrade()
  const stations = useQuery(aStation, [])
  const tickets = useQuery(
    () => restKots.query(atLeast('created_at', since), sortBy('created_at'), take(1)),
    [since],
  )
  return trade === 'restaurant' && [stations, tickets].some((found) => (found?.length ?? 0) > 0)
}
