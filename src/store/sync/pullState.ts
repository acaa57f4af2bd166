import { isRecord } from '#/net/isRecord'
import { parseJson } from '../catalogue'
import { database } from '../database'
import type { KeyValues } from '../engine/Database'
import { jsonList } from '../fields/reading'
import type { Stream } from './pullScope'

/** How far the pull has come in the server's changes. */
export interface PullCursor {
  since: string
  sinceId: string | null
}

/** The name changes when every phone has to read everything again. */
const CURSOR_KEY = 'sync_pull_cursor_v27_liquor'
/** How far the phone has come in what it reads once more, for columns that it lacked. */
const AGAIN_KEY = 'sync_read_again_v1'
const SCOPE_KEY = 'sync_pull_scope_v1'
const CAUGHT_UP_KEY = 'pull_caught_up_v1'
/** The lists that a new phone has whole, while the others still come. */
const ARRIVED_KEY = 'pull_arrived_v1'
export const RECORD_SCOPE_KEY = 'sync_record_scope_v1'

export const EPOCH: PullCursor = { since: new Date(0).toISOString(), sinceId: null }

export const isEpoch = ({ since, sinceId }: PullCursor): boolean =>
  since === EPOCH.since && !sinceId

const isCursor = (value: unknown): value is PullCursor =>
  isRecord(value) &&
  typeof value['since'] === 'string' &&
  (value['sinceId'] === null || typeof value['sinceId'] === 'string')

const { kv } = database

export const readCursor = async (): Promise<PullCursor> =>
  parseJson(await kv.get(CURSOR_KEY), isCursor, EPOCH)

export const keepCursor = (cursor: PullCursor, into: KeyValues): Promise<void> =>
  into.set(CURSOR_KEY, JSON.stringify(cursor))

/** None where there is nothing to read again. */
export async function readAgainFrom(): Promise<PullCursor | null> {
  const kept = await kv.get(AGAIN_KEY)
  return kept === null ? null : parseJson(kept, isCursor, EPOCH)
}

export const keepAgainFrom = (cursor: PullCursor | null, into: KeyValues): Promise<void> =>
  cursor ? into.set(AGAIN_KEY, JSON.stringify(cursor)) : into.remove(AGAIN_KEY)

/** The moment up to which this phone has seen the server's changes. */
export async function pulledThrough(): Promise<string | null> {
  return (await kv.get(CURSOR_KEY)) === null ? null : (await readCursor()).since
}

export const readScopeKey = (): Promise<string | null> => kv.get(SCOPE_KEY)
export const keepScopeKey = (key: string, into: KeyValues): Promise<void> =>
  into.set(SCOPE_KEY, key)

export async function keepCaughtUp(is: boolean, into: KeyValues): Promise<void> {
  await into.set(CAUGHT_UP_KEY, is ? '1' : '0')
  await keepArrived([], into)
}

export const keepArrived = (streams: readonly string[], into: KeyValues): Promise<void> =>
  into.set(ARRIVED_KEY, JSON.stringify(streams))

/** Whether the phone has all that the server lets it see, so that its own sums are complete. */
export const caughtUp = async (): Promise<boolean> => (await kv.get(CAUGHT_UP_KEY)) === '1'

/** Whether the phone has all of this list, though older bills may still be on their way. */
export const hasArrived = async (stream: Stream): Promise<boolean> =>
  (await caughtUp()) || jsonList(await kv.get(ARRIVED_KEY)).includes(stream)

/** Whether this person is shown only what is their own. */
export const isOwnRecordScope = async (): Promise<boolean> =>
  (await kv.get(RECORD_SCOPE_KEY)) === 'OWN'
