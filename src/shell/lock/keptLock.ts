import { present } from '#/billing/present'
import { getToken, store } from '#/net/session'
import { sha256 } from '#/platform/digest'
import { randomBytes } from '#/platform/random'
import { jwtSub } from './jwtSub'
import { type AppLockRecord, LOCKED_OUT_RECORD } from './rules/AppLockRecord'
import { knownLength } from './rules/pin'
import { BLOCK, hashPin, ROUNDS, SALT_BYTES, toHex } from './rules/pinHash'
import { tr } from '#/i18n/tr'

export const LOCK_KEY = 'kelmora.appLock'
export const PENDING_KEY = 'kelmora.appLock.pending'
export const PENDING_OFF_KEY = 'kelmora.appLock.pendingOff'

/**
 * A change that waits for the server: a new PIN, or, without `pin`, that the lock was turned off.
 * `currentPin` is always the PIN that the server holds, whatever was set on this phone meanwhile:
 * the server lets nobody change a PIN who names another one.
 */
export interface PendingPin {
  pin?: string
  currentPin?: string
  /** Set here after `currentPin`: the server may have taken one of them, and its answer been lost. */
  between?: readonly string[]
}

/** A lock that cannot be read stays shut: otherwise a spoilt file would open the shop. */
export async function readLock(): Promise<AppLockRecord | null> {
  try {
    const text = await store.get(LOCK_KEY)
    if (text === null) return null
    const record = JSON.parse(text) as AppLockRecord
    return record.v === 1 ? record : LOCKED_OUT_RECORD
  } catch {
    return LOCKED_OUT_RECORD
  }
}

export const writeLock = (record: AppLockRecord): Promise<void> =>
  store.set(LOCK_KEY, JSON.stringify(record))

export const removeLock = (): Promise<void> => store.del(LOCK_KEY)

/**
 * The time of a change made here, never before the one that the server gave for the PIN it changes: on a
 * phone whose clock is slow the newest change would look like the older one, and be dropped.
 */
export async function timeOfChange(): Promise<string> {
  const known = (await readLock())?.updatedAt ?? ''
  const now = new Date().toISOString()
  return now > known ? now : known
}

/** With the server's time of the change the server holds this PIN already. */
export async function newLock(
  pin: string,
  afterMs: number,
  updatedAt?: string,
  serverLength?: number | null,
): Promise<AppLockRecord> {
  const owner = jwtSub(await getToken())
  if (!owner) {
    throw new Error(tr('Your sign-in has expired. Sign out and back in, then set the PIN.'))
  }
  const salt = randomBytes(SALT_BYTES)
  return {
    v: 1,
    hash: await hashPin(pin, salt, sha256),
    salt: toHex(salt),
    rounds: ROUNDS,
    block: BLOCK,
    owner,
    afterMs,
    fails: 0,
    lockedUntil: 0,
    reauth: false,
    updatedAt: updatedAt ?? (await timeOfChange()),
    synced: updatedAt !== undefined,
    length: knownLength(serverLength) ?? pin.length,
  }
}

export async function readPending(): Promise<PendingPin | null> {
  try {
    return JSON.parse((await store.get(PENDING_KEY)) ?? 'null') as PendingPin | null
  } catch {
    return null
  }
}

export const writePending = (change: PendingPin): Promise<void> =>
  store.set(PENDING_KEY, JSON.stringify(change))

export const dropPending = (): Promise<void> => store.del(PENDING_KEY)

/** When the lock was turned off here, until the server knows. */
export const readPendingOff = (): Promise<string | null> => store.get(PENDING_OFF_KEY)

/** What the server may hold, for the change that takes the place of this one. */
export const heldAfter = ({ pin, currentPin, between = [] }: PendingPin): PendingPin =>
  present({ currentPin, between: pin ? [...between, pin] : between })

/** The same once the server has said that it does not hold `currentPin`. */
export const withoutCurrent = ({ pin, between = [] }: PendingPin): PendingPin =>
  present({ pin, currentPin: between[0], between: between.slice(1) })

export async function stagePin(pin: string, currentPin?: string): Promise<void> {
  const earlier = await readPending()
  const knowsServerPin = earlier && (currentPin || (await readPendingOff()))
  await writePending({ ...(knowsServerPin ? heldAfter(earlier) : { currentPin }), pin })
}
