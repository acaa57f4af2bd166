import { tr, trk } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { getToken, store } from '#/net/session'
import { inTurn } from '#/platform/inTurn'
import { deleteServerPin, getServerPin, putServerPin, verifyServerPin } from './client'
import { jwtSub } from './jwtSub'
import {
  dropPending,
  heldAfter,
  newLock,
  type PendingPin,
  PENDING_OFF_KEY,
  readLock,
  readPending,
  readPendingOff,
  removeLock,
  timeOfChange,
  withoutCurrent,
  writeLock,
  writePending,
} from './keptLock'
import { tellLock } from './lockEvents'
import { type AppLockRecord, DEFAULT_LOCK_AFTER } from './rules/AppLockRecord'
import { knownLength, toServer } from './rules/pin'
import { planSync, type ServerPin } from './rules/planSync'

export { readLock } from './keptLock'
export type { AppLockRecord } from './rules/AppLockRecord'

export const OWNER_MISMATCH = trk(
  'This phone is locked to another account. Sign in with the account that set the PIN.',
)

/**
 * One change of the server's PIN after the other: the second of two equal ones would name a PIN that
 * the first has just replaced, and the refusal would lock the phone.
 */
const inOrder = inTurn()

const isForbidden = (error: unknown): boolean => error instanceof ApiError && error.status === 403

/** Sends a change with the PIN that it replaces: another one than `currentPin` where an answer was lost. */
async function replacing<Answer>(
  change: PendingPin,
  send: (currentPin?: string) => Promise<Answer>,
): Promise<Answer> {
  try {
    return await send(change.currentPin)
  } catch (error) {
    if (!change.between?.length || !isForbidden(error)) throw error
    // Named again at the next try, it would be one more wrong guess.
    const waiting = await readPending()
    if (waiting && waiting.currentPin === change.currentPin) {
      await writePending(withoutCurrent(waiting))
    }
    return replacing(withoutCurrent(change), send)
  }
}

/** @param offBefore when the lock was turned off before that PIN was set; since then it may have been again */
async function pushed(sent: PendingPin, offBefore: string | null): Promise<void> {
  const waiting = await readPending()
  if (waiting?.pin === sent.pin) {
    await dropPending()
    if ((await readPendingOff()) === offBefore) await store.del(PENDING_OFF_KEY)
  } else if (waiting) {
    // Made while the other one was on its way: the server now holds that one.
    const { between: _, ...change } = waiting
    await writePending({ ...change, currentPin: sent.pin })
  }
}

async function markSynced({ hash }: AppLockRecord, updatedAt: string): Promise<void> {
  const now = await readLock()
  if (now?.hash === hash) await writeLock({ ...now, updatedAt, synced: true })
}

/**
 * The server may have taken the change and its answer been lost. Its PIN then looks like another one,
 * set later, and the phone would ask for the very PIN that it has.
 */
async function serverTookIt(record: AppLockRecord | null): Promise<boolean> {
  const change = await readPending()
  const off = await readPendingOff()
  if (!record || !change?.pin) return false
  try {
    await verifyServerPin(change.pin)
  } catch (error) {
    if (error instanceof ApiError) return false
    throw error
  }
  const held = await getServerPin()
  if (held) await markSynced(record, held.updatedAt)
  await pushed(change, off)
  return true
}

export const pushLock = (): Promise<void> =>
  inOrder(async () => {
    const record = await readLock()
    const change = await readPending()
    const off = await readPendingOff()
    if (!record?.hash || record.synced || !change?.pin) return
    try {
      const { pin } = change
      const { updatedAt } = await replacing(change, (held) => putServerPin(toServer(pin, held)))
      await markSynced(record, updatedAt)
    } catch (error) {
      if (isForbidden(error)) {
        if (await serverTookIt(record)) return
        await dropPending()
        await writeLock({ ...record, hash: null, reauth: true, verify: false })
        tellLock('conflict')
      }
      throw error
    }
    await pushed(change, off)
  })

/** A PIN that was set after the turn-off still has to reach the server. */
async function settleTurnOff(): Promise<void> {
  const { pin } = (await readPending()) ?? {}
  if (pin) await writePending({ pin })
  else await dropPending()
  await store.del(PENDING_OFF_KEY)
}

const pushTurnOff = (): Promise<void> =>
  inOrder(async () => {
    if (!(await readPendingOff())) return
    try {
      await replacing((await readPending()) ?? {}, deleteServerPin)
    } catch (error) {
      if (isForbidden(error)) await settleTurnOff()
      throw error
    }
    await settleTurnOff()
  })

/** The lock is off at once, with or without a connection. */
export async function turnOffLock(currentPin: string): Promise<void> {
  const earlier = await readPending()
  await store.set(PENDING_OFF_KEY, await timeOfChange())
  await writePending(earlier?.pin ? heldAfter(earlier) : { currentPin })
  await removeLock()
  tellLock('cleared')
  pushTurnOff().catch(() => {
    // The next sync tries again.
  })
}

/** Removes everything of the lock from this phone. */
export async function clearLock(): Promise<void> {
  await removeLock()
  await store.del(PENDING_OFF_KEY)
  await dropPending()
  tellLock('cleared')
}

let serverPin: ServerPin | null = null
let refusedFor: string | null = null

/** The number of digits of the account's PIN, where the server told it. */
export const serverLength = (): number | null => knownLength(serverPin?.length)

/** What the server said when it last refused to check any more PINs. */
export const lockedMessage = (): string | null => refusedFor

export type OnlineCheck = 'ok' | 'wrong' | 'locked' | 'offline'

/** Checks the account's PIN with the server; the right one becomes this phone's. */
export async function verifyOnline(pin: string): Promise<OnlineCheck> {
  try {
    await verifyServerPin(pin)
  } catch (error) {
    if (!(error instanceof ApiError)) return 'offline'
    if (error.status === 400) return 'wrong'
    if (error.status !== 429) throw error
    refusedFor = codeOf(error.details) === 'PIN_LOCKED' ? error.message : null
    return 'locked'
  }
  const held = await getServerPin()
  const afterMs = (await readLock())?.afterMs ?? DEFAULT_LOCK_AFTER
  const updatedAt = held?.updatedAt ?? new Date().toISOString()
  await writeLock(await newLock(pin, afterMs, updatedAt, held?.length))
  await dropPending()
  return 'ok'
}

async function runSync(): Promise<void> {
  const account = jwtSub(await getToken())
  const owner = (await readLock())?.owner
  if (!account || (owner && owner !== account)) return
  const server = await getServerPin()
  if (jwtSub(await getToken()) !== account) return
  serverPin = server
  // Read now: the person may have set or turned off a PIN while the server was asked.
  const record = await readLock()
  switch (planSync(record, await readPendingOff(), server)) {
    case 'none':
      // The PIN that was asked for here is gone from the account: nothing is left to ask for.
      if (!record?.verify || record.hash || record.reauth) return
      await removeLock()
      return tellLock('synced')
    case 'verify':
      return tellLock('verify')
    case 'stale':
      if (await serverTookIt(record)) return tellLock('synced')
      await dropPending()
      return tellLock('stale')
    case 'clearOff':
      await settleTurnOff()
      return tellLock('verify')
    case 'put':
      await pushLock()
      return tellLock('synced')
    case 'delete':
      await pushTurnOff()
      await pushLock()
      return tellLock('synced')
    case 'dropLocal':
      await removeLock()
      return tellLock('synced')
  }
}

let running: Promise<void> | null = null

/** Brings the phone's PIN and the server's together; a call during a run joins it. */
export const syncLock = (): Promise<void> =>
  (running ??= runSync().finally(() => {
    running = null
  }))

/** A session has just been stored. */
export const lockSignedIn = (): void => tellLock('signedIn')

/** Refuses a sign-in by another account while the phone waits for the one that locked it. */
export async function admitSignIn(accessToken: string | null): Promise<void> {
  const record = await readLock()
  const isOthers = Boolean(record?.owner) && record?.owner !== jwtSub(accessToken)
  if (!record?.reauth) {
    // Left by a sign-out that was cut short. Nobody who signs in here knows that PIN, and only its
    // owner could set another: the phone would stay shut, with whatever is sold on it.
    if (isOthers) await clearLock()
    return
  }
  if (isOthers) throw new Error(tr(OWNER_MISMATCH))
  await removeLock()
  tellLock('reauthDone')
}
