import { api } from '#/net/client'
import { clearSession, getRefreshToken, getToken } from '#/net/session'
import { withinMs } from '#/net/withinMs'
import { forgetGoogleAccount } from '#/platform/googleSignIn'
import { clearLock } from '#/shell/lock/lockStore'
import { type LeaveResult, mayDiscard } from '#/store/owner/leaveDevice'
import { forgetShopMemory } from '#/store/owner/shopMemory'
import { roleOf } from '#/store/roleOf'
import { forgetBusiness } from '#/store/sync/business'
import {
  leaveThisDevice,
  readyToLeaveThisDevice,
  sessionEndedOnThisDevice,
} from './leaveThisDevice'
import type { SessionStore } from './SessionStore'
import { bringShellBack, unmountShell } from './unmountShell'

const LONGEST_GOODBYE_MS = 4000

/** For whoever may never answer: the server on a dead line, or the phone's Google services. */
async function briefly(goodbye: Promise<unknown>): Promise<void> {
  await withinMs(goodbye, LONGEST_GOODBYE_MS)
}

export interface SignOutOptions {
  /** The owner gives up what could not be sent. */
  discard?: boolean
}

export function leavingMethods(session: SessionStore) {
  /** Every step is tried, also after one has failed: the person is out in any case. */
  async function dropSession(): Promise<void> {
    const steps: (() => Promise<void>)[] = [
      () => briefly(forgetGoogleAccount()),
      clearSession,
      forgetShopMemory,
      async () => forgetBusiness(),
      clearLock,
    ]
    for (const step of steps) {
      try {
        await step()
      } catch {
        // The next step does not depend on it.
      }
    }
    session.set({ status: 'signedOut' })
  }

  async function endNow(): Promise<void> {
    await unmountShell(session)
    await sessionEndedOnThisDevice().catch(() => 'kept')
    await dropSession()
  }

  let ending: Promise<void> | null = null
  /** Several requests can learn at once that the session is over. */
  const endSession = (): Promise<void> =>
    (ending ??= endNow().finally(() => {
      ending = null
    }))

  /** A session that the server is not told about ends there by itself. */
  async function tellServer(): Promise<void> {
    const refreshToken = await getRefreshToken()
    if (refreshToken) await briefly(api.ask('/auth/logout', { refreshToken }))
  }

  async function signOutNow(discard: boolean): Promise<LeaveResult> {
    const token = await getToken().catch(() => null)
    if (!token) {
      await endSession()
      return { ok: true }
    }
    const role = roleOf(token)
    // Sending once more can take minutes on a bad line. Whoever gives up what waits must not go on selling
    // meanwhile: those bills would be given up, too.
    if (!discard || !mayDiscard(role)) {
      const ready = await readyToLeaveThisDevice(role)
      if (!ready.ok) return ready
    }
    await unmountShell(session)
    let left: LeaveResult
    try {
      left = await leaveThisDevice({ role, discard })
    } catch (error) {
      await bringShellBack(session, 'signedIn')
      throw error
    }
    if (!left.ok) {
      await bringShellBack(session, 'signedIn')
      return left
    }
    await tellServer().catch(() => undefined)
    await dropSession()
    return { ok: true }
  }

  let leaving: Promise<LeaveResult> | null = null

  return {
    endSession,

    /** Whether this phone may go to another business now. */
    prepareSwitch: async (): Promise<LeaveResult> =>
      readyToLeaveThisDevice(roleOf(await getToken())),

    /**
     * Sending what waits can take a minute, and the button is pressed again: a second sign-out of its own
     * would end the session of whoever signs in after the first.
     */
    signOut: ({ discard = false }: SignOutOptions = {}): Promise<LeaveResult> =>
      (leaving ??= signOutNow(discard).finally(() => {
        leaving = null
      })),
  }
}
