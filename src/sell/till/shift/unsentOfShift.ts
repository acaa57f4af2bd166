import { eq, notEq } from '#/store/clauses'
import { payments } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { pushNowAndWait } from '#/store/sync/syncNow'

/**
 * Sends what was taken in a shift, and gives the number of payments that the server still lacks: the
 * cash that it expects in the till would be short by them.
 */
export async function unsentOfShift(shiftId: string): Promise<number> {
  const unsent = payments.query(
    eq('counter_session_id', shiftId),
    notEq('sync_status', SYNC_SYNCED),
    eq('deleted_at', null),
  )
  if ((await unsent.count()) === 0) return 0
  await pushNowAndWait()
  return unsent.count()
}
