import { tr } from '#/i18n/tr'
import { getRefreshToken, getToken, setSession } from '#/net/session'
import { admitSignIn, lockSignedIn } from '#/shell/lock/lockStore'
import { expectThisDevice } from '#/store/device/checkThisDevice'
import { forgetShopMemory } from '#/store/owner/shopMemory'
import { claimDeviceFor } from '#/store/owner/thisDevice'
import { forgetBusiness } from '#/store/sync/business'
import { endUnused } from './inShop'
import { isOnboarding, isTwoStep, type SessionTokens, type SignInReply } from './replies'
import type { SessionStore } from './SessionStore'
import { bringShellBack, unmountShell } from './unmountShell'

/**
 * Gives null unless both tokens are there, so half a session is never handed on to be ended.
 */
async function storedSession(): Promise<SessionTokens | null> {
  const [accessToken, refreshToken] = await Promise.all([getToken(), getRefreshToken()])
  return accessToken && refreshToken ? { accessToken, refreshToken } : null
}

/** Moves the phone to another business of the same person, after the second step where that is due. */
export async function adoptBusinessSession(
  session: SessionStore,
  reply: SignInReply,
): Promise<void> {
  if (isTwoStep(reply)) {
    session.set({ challenge: { ...reply, goOn: adoptBusinessSession } })
    return
  }
  // Thrown before the shell or the stored tokens are touched, so the present session goes on.
  if (isOnboarding(reply)) throw new Error(tr('You are no longer a member of this business.'))
  const { accessToken, refreshToken } = reply
  // Comes before the unmount and outside the try: if the lock refuses the account, the shell is
  // still standing and needs no bringing back.
  await admitSignIn(accessToken)
  const { status } = session.now()
  // Must be read before setSession puts the new tokens in place, or endUnused would be given the
  // new session.
  const before = await storedSession()
  await unmountShell(session)
  try {
    await claimDeviceFor(accessToken)
    await forgetShopMemory()
    forgetBusiness()
    await setSession(accessToken, refreshToken)
  } catch (error) {
    // Brings the shell back under the status it had, except that 'loading' becomes 'signedIn'. The
    // error still goes to the caller.
    await bringShellBack(session, status === 'loading' ? 'signedIn' : status)
    throw error
  }
  // Left open, each way to another shop would stand among the person's devices.
  if (before) void endUnused(before)
  expectThisDevice()
  lockSignedIn()
  await bringShellBack(session, 'signedIn')
}
