import { customers, products } from '../../store/database'
import { SYNC_SYNCED } from '../../store/schema'
import { syncNow } from '../../store/sync/syncNow'

const TURNS = 4
const PAUSE_MS = 1200

/**
 * The server's id of a party or an item of this phone, once the server has all of it; null when it
 * does not get there in time.
 */
export async function pushed(kind: 'party' | 'item', localId: string): Promise<string | null> {
  const collection = kind === 'party' ? customers : products
  for (let turn = 0; turn < TURNS; turn++) {
    const record = await collection.find(localId).catch(() => null)
    if (!record) return null
    if (record.serverId && record.syncState === SYNC_SYNCED) return record.serverId
    if (turn > 0) await new Promise((done) => setTimeout(done, PAUSE_MS))
    await syncNow()
  }
  return null
}
