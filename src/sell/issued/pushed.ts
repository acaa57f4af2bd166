import { wait } from '#/platform/wait'
import { customers, products } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { syncNow } from '#/store/sync/syncNow'

const TURNS = 4
const PAUSE_MS = 1200

type Kind = 'party' | 'item'

/** Null while it is still to come, undefined when there is no such record on this phone. */
async function arrivedId(kind: Kind, localId: string): Promise<string | null | undefined> {
  const collection = kind === 'party' ? customers : products
  const record = await collection.find(localId).catch(() => undefined)
  return record && (record.syncState === SYNC_SYNCED ? record.serverId : null)
}

/**
 * The server's id of a party or an item of this phone, once the server has all of it; null when it
 * does not get there in time.
 */
export async function pushed(kind: Kind, localId: string): Promise<string | null> {
  for (let turn = 0; turn < TURNS; turn++) {
    const arrived = await arrivedId(kind, localId)
    if (arrived !== null) return arrived ?? null
    if (turn > 0) await wait(PAUSE_MS)
    await syncNow()
  }
  return (await arrivedId(kind, localId)) ?? null
}
