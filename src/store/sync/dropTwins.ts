import { eq, type Clause } from '../clauses'
import type { Collection } from '../engine/Collection'
import type { SyncedTable } from './retrySync'

/** In the block that keeps a record's new server id: pulled while that answer was missing, it would be there twice. */
export async function dropTwins<T extends SyncedTable>(
  collection: Collection<T>,
  id: string,
  serverId: string,
): Promise<void> {
  // Every synced table has this column, which TypeScript cannot see for any table at once.
  const same = await collection.query(eq('server_id', serverId) as Clause<T>).fetch()
  for (const twin of same) if (twin.id !== id) twin.deletePermanently()
}
