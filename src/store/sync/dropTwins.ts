import { eq, type Clause } from '../clauses'
import type { Collection } from '../engine/Collection'
import type { RecordOf } from '../records/classes'
import type { SyncedTable } from './retrySync'

/**
 * In the block that keeps a record's new server id: pulled while that answer was missing, it would be
 * there twice. Gives the one that goes: it is the later version, and may have been changed here.
 */
export async function dropTwins<T extends SyncedTable>(
  collection: Collection<T>,
  id: string,
  serverId: string,
): Promise<RecordOf<T> | null> {
  // Every synced table has this column, which TypeScript cannot see for any table at once.
  const same = await collection.query(eq('server_id', serverId) as Clause<T>).fetch()
  const twins = same.filter((each) => each.id !== id)
  for (const twin of twins) twin.deletePermanently()
  return twins[0] ?? null
}
