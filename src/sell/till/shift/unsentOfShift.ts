import { keptPendingCount } from '#/net/keep/store'
import { atLeast, eq, notEq, or } from '#/store/clauses'
import { payments } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { pushNowAndWait } from '#/store/sync/syncNow'
import type { CounterSession } from '../client'

/**
 * Sends what was taken in a shift, and gives the number of payments that the server still lacks: the cash that it
 * expects in the till would be short by them. What came since the shift was opened counts also when it names no shift,
 * or the one before: the answer that told this one may have been lost.
 */
export async function unsentOfShift({
  id,
  openedAt,
}: Pick<CounterSession, 'id' | 'openedAt'>): Promise<number> {
  const unsent = payments.query(
    or(
      eq('counter_session_id', id),
      ...(openedAt ? [atLeast('received_at', Date.parse(openedAt))] : []),
    ),
    notEq('sync_status', SYNC_SYNCED),
    eq('deleted_at', null),
  )
  // A desk keeps the deposits that it took, among what is no money.
  const isSent = (await unsent.count()) === 0 && (await keptPendingCount().catch(() => 0)) === 0
  if (isSent) return 0
  await pushNowAndWait()
  return unsent.count()
}
