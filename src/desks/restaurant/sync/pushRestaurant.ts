import { newIdempotencyKey } from '#/net/requestHeaders'
import { oneOf } from '#/store/clauses'
import { database, restItems, restKots, restOrders } from '#/store/database'
import { jsonObject } from '#/store/fields/reading'
import { SYNC_ERROR, SYNC_PENDING, SYNC_SYNCED } from '#/store/schema'
import { isLeftWaiting, isRefusal } from '#/store/sync/failures'
import { syncNow } from '#/store/sync/syncNow'
import {
  deliver,
  noteAnswered,
  noteSent,
  sentKey,
  unanswered,
  type SentRequest,
} from '#/store/sync/unanswered'
import { readUnsent, unsentText } from '../orders/stamp'
import { rowsToSend } from './rowsToSend'

const SENT = sentKey('restaurant', 'rows')

interface Reply {
  applied: string[]
  ignored?: { id: string }[]
  rejected: { id: string; reason: string }[]
}

/** Written down before it goes: without an answer it is repeated as it was, and never undoes what came after. */
async function nextRequest(): Promise<SentRequest | null> {
  const key = await newIdempotencyKey()
  return database.write(async (block) => {
    const rows = await rowsToSend(block.kv)
    if (!rows) return null
    const request: SentRequest = {
      op: 'rows',
      method: 'POST',
      path: '/restaurant/sync',
      key,
      body: rows.body,
      content: JSON.stringify(rows.told),
      recordedAt: rows.since,
    }
    await noteSent(block, SENT, request)
    return request
  })
}

/**
 * Marks what the server has heard, and gives how many rows that were. What was changed while the request was
 * out goes with the next one.
 */
async function settle({ content }: SentRequest, reply: Reply): Promise<number> {
  const told = jsonObject(content)
  const refused = new Map(reply.rejected.map(({ id, reason }) => [id, reason]))
  const heard = [...reply.applied, ...(reply.ignored ?? []).map(({ id }) => id), ...refused.keys()]
  await database.write(async (block) => {
    await noteAnswered(block, SENT)
    for (const rows of [restOrders, restKots, restItems]) {
      for (const row of await rows.query(oneOf('id', heard)).fetch()) {
        const sent = readUnsent(JSON.stringify(told[row.id] ?? null))
        const left = Object.entries(readUnsent(row.raw.unsent)).filter(
          ([name, n]) => sent[name] !== n,
        )
        const reason = refused.get(row.id)
        if (reason === undefined) {
          row.update({
            unsent: unsentText(Object.fromEntries(left)),
            sync_status: left.length > 0 ? SYNC_PENDING : SYNC_SYNCED,
            sync_error: null,
          })
        } else if (left.length === 0) row.update({ sync_status: SYNC_ERROR, sync_error: reason })
      }
    }
  })
  return heard.length
}

/** Tells the server what this phone has changed of its orders, dishes and tickets. */
export async function pushRestaurant(): Promise<void> {
  const left = await unanswered(SENT)
  const request = left ?? (await nextRequest())
  if (!request) return
  let heard = 0
  try {
    heard = await settle(request, await deliver<Reply>(request))
  } catch (error) {
    // Nothing of it was booked; an earlier try may have been, which only its repeat can tell.
    if (isRefusal(error) || (isLeftWaiting(error) && !left)) {
      await database.write((block) => noteAnswered(block, SENT))
    }
    throw error
  }
  // One more pass takes what did not fit in, or was changed since.
  const isMore =
    heard > 0 && (await database.write(async ({ kv }) => (await rowsToSend(kv)) !== null))
  if (isMore) void syncNow()
}
