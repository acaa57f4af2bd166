import { getToken } from '#/net/session'
import { onActiveChange } from '#/platform/appState'
import { sha256 } from '#/platform/digest'
import { inTurn } from '#/platform/inTurn'
import { biometricUnlock, canUnlockWithBiometrics } from './biometricUnlock'
import { jwtSub } from './jwtSub'
import { newLock, readLock, stagePin, writeLock } from './keptLock'
import { type LockEvent, onLockChange } from './lockEvents'
import { type OnlineCheck, pushLock, syncLock, turnOffLock, verifyOnline } from './lockStore'
import { type AppLockRecord, DEFAULT_LOCK_AFTER, LOCKED_OUT_RECORD } from './rules/AppLockRecord'
import { afterFailure, afterQuietMiss, afterSuccess, quietAllowed, waitLeft } from './rules/lockout'
import { knownLength } from './rules/pin'
import { verifyPin } from './rules/pinHash'
import { msSince } from '#/platform/msSince'

export type AppLockState =
  | 'loading'
  | 'unlocked'
  /** The phone's PIN is asked. */
  | 'locked'
  /** The account's PIN is asked and checked with the server. */
  | 'verify'
  /** The account that set the PIN must sign in. */
  | 'reauth'
  /** A new PIN is to be chosen. */
  | 'setNew'

export interface AppLockNow {
  state: AppLockState
  rec: AppLockRecord | null
}

export type PinCheck = 'ok' | 'wrong' | 'wait' | 'reauth'

/** Nobody who has just signed in is asked for the account's PIN on top. */
const SIGN_IN_COUNTS_MS = 120_000

const ignore = (work: Promise<unknown>): void => {
  work.catch(() => {
    // The next return to the front, sign-in or unlock runs it again.
  })
}

/** The lock of the whole application, apart from its screens. */
export function createAppLock() {
  let now: AppLockNow = { state: 'loading', rec: null }
  const listeners = new Set<() => void>()
  let mustVerify = false
  let signedInAt = 0
  let awaySince: number | null = null

  function set(changes: Partial<AppLockNow>): void {
    now = { ...now, ...changes }
    for (const listener of listeners) listener()
  }

  async function save(rec: AppLockRecord): Promise<void> {
    await writeLock(rec)
    set({ rec })
  }

  const inOrder = inTurn()

  /** The stored record counts: a push may have marked it since it was last shown. */
  const update = (
    changed: (rec: AppLockRecord | null) => AppLockRecord | null | Promise<AppLockRecord | null>,
  ): Promise<AppLockRecord | null> =>
    inOrder(async () => {
      const next = await changed(await readLock())
      if (next) await save(next)
      return next
    })

  /**
   * After a PIN was checked, which takes a while: another check can have ended since, or the person
   * have signed out. A record with another PIN is left alone.
   */
  const settle = ({ hash }: AppLockRecord, changed: (rec: AppLockRecord) => AppLockRecord) =>
    update((rec) => (rec && rec.hash === hash ? changed(rec) : null))

  /** A phone without a PIN of its own can be shut as well. */
  const shutRecord = async (): Promise<AppLockRecord> => ({
    ...LOCKED_OUT_RECORD,
    reauth: false,
    owner: jwtSub(await getToken()) ?? '',
  })

  const keepAsking = () =>
    update(async (rec) => {
      const shut = rec ?? (await shutRecord())
      // Signed out, or answered, while the record was read.
      return now.state === 'verify' ? { ...shut, verify: true } : null
    })

  /** Once the server's PIN was asked for, closing the application does not get around it. */
  function askServerPin(): void {
    set({ state: 'verify' })
    ignore(keepAsking())
  }

  function unlock(): void {
    const wasLocked = now.state === 'locked'
    // The fingerprint prompt itself can count as a trip to the background.
    awaySince = null
    set({ state: 'unlocked' })
    if (wasLocked) ignore(syncLock())
  }

  async function readAgain(): Promise<AppLockRecord | null> {
    const rec = await readLock()
    set({ rec })
    return rec
  }

  const onEvent: Record<LockEvent, () => unknown> = {
    signedIn() {
      signedInAt = Date.now()
      ignore(syncLock())
    },
    verify() {
      mustVerify = true
      if (msSince(signedInAt) < SIGN_IN_COUNTS_MS) {
        if (now.state === 'loading') set({ state: 'unlocked' })
      } else if (now.state !== 'reauth' && now.state !== 'setNew') askServerPin()
    },
    stale() {
      mustVerify = true
      if (now.state === 'locked') askServerPin()
    },
    async conflict() {
      mustVerify = false
      set({ state: 'reauth' })
      await readAgain()
    },
    async synced() {
      if (await readAgain()) return
      mustVerify = false
      if (now.state === 'locked' || now.state === 'verify') set({ state: 'unlocked' })
    },
    cleared() {
      mustVerify = false
      set({ rec: null, state: 'unlocked' })
    },
    reauthDone: () => set({ rec: null, state: 'setNew' }),
  }

  function firstState(rec: AppLockRecord | null): AppLockState {
    if (!rec) return 'unlocked'
    if (rec.reauth) return 'reauth'
    return rec.verify ? 'verify' : 'locked'
  }

  async function begin(): Promise<void> {
    const rec = await readLock()
    mustVerify ||= rec?.verify ?? false
    set(now.state === 'loading' ? { rec, state: firstState(rec) } : { rec })
    await syncLock()
  }

  function onActive(active: boolean): void {
    if (!active) {
      awaySince ??= Date.now()
      return
    }
    const { state, rec } = now
    const isDue = awaySince !== null && rec?.hash && msSince(awaySince) >= rec.afterMs
    awaySince = null
    if (isDue && state === 'unlocked') {
      if (mustVerify) askServerPin()
      else set({ state: 'locked' })
    }
    ignore(syncLock())
  }

  /** A PIN that was entered right tells its length, which the server may not know yet. */
  async function passed(rec: AppLockRecord, pin: string): Promise<boolean> {
    const learned = knownLength(rec.length) === null
    const saved = await settle(rec, (latest) => ({
      ...afterSuccess(latest),
      length: pin.length,
      ...(learned && { synced: false }),
    }))
    if (!saved) return false
    if (learned) await stagePin(pin, pin)
    unlock()
    return true
  }

  const isWaiting = (rec: AppLockRecord): boolean => waitLeft(rec, Date.now()) > 0

  function listen(listener: () => void): () => void {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }

  function start(): () => void {
    const stops = [onLockChange((event) => void onEvent[event]()), onActiveChange(onActive)]
    ignore(begin())
    return () => {
      for (const stop of stops) stop()
    }
  }

  async function checkPin(pin: string): Promise<PinCheck> {
    const rec = await readLock()
    if (!rec?.hash) {
      set({ state: 'reauth' })
      return 'reauth'
    }
    if (isWaiting(rec)) {
      set({ rec })
      return 'wait'
    }
    if (await verifyPin(pin, rec, sha256)) return (await passed(rec, pin)) ? 'ok' : 'wait'
    const failed = await settle(rec, (latest) => afterFailure(latest, Date.now()))
    if (!failed) return 'wait'
    if (!failed.reauth) return 'wrong'
    mustVerify = false
    set({ state: 'reauth' })
    return 'reauth'
  }

  /** The pad's own check of what is typed so far, while the PIN's length is not known. */
  async function tryQuietly(pin: string): Promise<boolean> {
    const rec = await readLock()
    if (!rec?.hash || isWaiting(rec) || knownLength(rec.length) || !quietAllowed(rec)) return false
    if (await verifyPin(pin, rec, sha256)) return passed(rec, pin)
    await settle(rec, afterQuietMiss)
    return false
  }

  async function unlockWithBiometrics(prompt?: string): Promise<boolean> {
    const before = await readLock()
    if (!before?.hash || isWaiting(before) || !(await canUnlockWithBiometrics())) return false
    if (!(await biometricUnlock(prompt))) return false
    // The pad lies behind the prompt: PINs may have been tried meanwhile.
    const rec = await readLock()
    if (!rec?.hash || isWaiting(rec) || !(await settle(rec, afterSuccess))) return false
    unlock()
    return true
  }

  async function setPin(pin: string, currentPin?: string): Promise<void> {
    await save(await newLock(pin, now.rec?.afterMs ?? DEFAULT_LOCK_AFTER))
    await stagePin(pin, currentPin)
    mustVerify = false
    set({ state: 'unlocked' })
    ignore(pushLock())
  }

  async function checkOnline(pin: string): Promise<OnlineCheck> {
    const result = await verifyOnline(pin)
    if (result === 'ok') {
      await readAgain()
      mustVerify = false
      unlock()
    } else if (result === 'wrong') {
      // No PIN is right once the person has turned the lock off on another phone.
      ignore(syncLock())
    }
    return result
  }

  /** The account must sign in, also after a restart; only then is a new PIN chosen. */
  async function forgot(): Promise<void> {
    await update(async (rec) => ({ ...(rec ?? (await shutRecord())), reauth: true }))
    set({ state: 'reauth' })
  }

  async function backToPin(): Promise<void> {
    const rec = await update((kept) =>
      kept && canGoBackToPin(kept) ? { ...kept, reauth: false } : null,
    )
    if (rec) set({ state: rec.verify ? 'verify' : 'locked' })
  }

  function skipNewPin(): void {
    if (mustVerify) askServerPin()
    else set({ state: 'unlocked' })
  }

  async function setAfter(afterMs: number): Promise<void> {
    await update((rec) => rec && { ...rec, afterMs })
  }

  return {
    now: () => now,
    listen,
    start,
    checkPin,
    tryQuietly,
    unlockWithBiometrics,
    setPin,
    turnOff: turnOffLock,
    verifyPin: checkOnline,
    forgot,
    backToPin,
    skipNewPin,
    setAfter,
  }
}

/** After "Forgot PIN?", as long as there is a PIN to go back to. */
export const canGoBackToPin = (rec: AppLockRecord): boolean => Boolean(rec.hash ?? rec.verify)
