import { useEffect, useMemo, useState } from 'react'
import { oneOf } from '#/store/clauses'
import { restKots } from '#/store/database'
import type { RestItem } from '#/store/records/restaurant'
import { SYNC_ERROR, SYNC_PENDING } from '#/store/schema'
import { useQuery } from '#/store/useQuery'
import { isNewToServer } from './stamp'

/** So long a ticket may take on its way before anybody is sent to the kitchen. */
const PATIENCE_MS = 5000

const onTheirWay = () => restKots.query(oneOf('sync_status', [SYNC_PENDING, SYNC_ERROR]))

/** Tells of a dish whether the waiter believes it to be in the kitchen, which knows nothing of it. */
export function useUnheardTickets(): (dish: Pick<RestItem, 'status' | 'kotId'>) => boolean {
  const [now, setNow] = useState(Date.now)
  const kots = useQuery(onTheirWay, [], ['unsent', 'printed_at'])
  const unheard = useMemo(
    () => kots?.filter(({ raw, printedAt }) => isNewToServer(raw) && !printedAt) ?? [],
    [kots],
  )
  const isLate = (createdAt: number) => now - createdAt >= PATIENCE_MS
  const next = unheard.find(({ createdAt }) => !isLate(createdAt))?.createdAt
  useEffect(() => {
    if (next === undefined) return undefined
    const timer = setTimeout(() => setNow(Date.now()), next + PATIENCE_MS - Date.now())
    return () => clearTimeout(timer)
  }, [next, now])
  const late = new Set(unheard.flatMap(({ id, createdAt }) => (isLate(createdAt) ? id : [])))
  return ({ status, kotId }) => status === 'SENT' && late.has(kotId ?? '')
}
