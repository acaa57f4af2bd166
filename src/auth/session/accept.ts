import { api } from '../../net/client'
import { setOnboardingToken, setSession } from '../../net/session'
import { admitSignIn, lockSignedIn } from '../../shell/lock/lockStore'
import { ownerOf } from '../../store/ownerOf'
import type { DeviceOwner } from '../../store/owner/DevicePort'
import { OwnerMismatch } from '../../store/owner/OwnerMismatch'
import { claimDeviceFor, nameThisDevicesPerson } from '../../store/owner/thisDevice'
import { expectThisDevice } from '../../store/device/checkThisDevice'
import { registerThisDevice } from '../../store/registerThisDevice'
import { forgetBusiness } from '../../store/sync/business'
import {
  isOnboarding,
  isTwoStep,
  type OnboardingResult,
  type SessionTokens,
  type SignInReply,
} from './replies'
import type { HeldDevice, SessionStore } from './SessionStore'

/** Claims the phone, or gives the unsynced work that keeps it from being claimed. */
async function heldBy(claim: () => Promise<unknown>): Promise<Omit<HeldDevice, 'result'> | null> {
  try {
    await claim()
    return null
  } catch (error) {
    if (!(error instanceof OwnerMismatch) || !error.held || !error.unsynced) throw error
    return { held: error.held, unsynced: error.unsynced }
  }
}

/**
 * The server picks the shop that a sign-in leads to. When the unsynced work on the phone is the same
 * person's, made in another of their shops, they go there: asked to sign in again they would come to
 * the wrong shop each time, and the work could never be sent.
 */
async function sessionForOwnWork(
  { userId, businessId }: DeviceOwner,
  { accessToken, refreshToken }: SessionTokens,
): Promise<SessionTokens | null> {
  if (!userId || !businessId || ownerOf(accessToken).userId !== userId) return null
  const headers = { Authorization: `Bearer ${accessToken}` }
  try {
    const tokens = await api.post<SessionTokens>('/businesses/switch', { businessId }, { headers })
    if (ownerOf(tokens.accessToken).businessId !== businessId) return null
    api.post('/auth/logout', { refreshToken }, { headers }).catch(() => {
      // The session that nobody uses ends on the server by itself.
    })
    return tokens
  } catch {
    return null
  }
}

async function acceptOnboarding(session: SessionStore, reply: OnboardingResult): Promise<void> {
  await admitSignIn(null)
  const held = await heldBy(() => claimDeviceFor(null, reply.userId || null))
  if (held) {
    session.set({ heldDevice: { ...held, result: reply } })
    return
  }
  forgetBusiness()
  await setOnboardingToken(reply.onboardingToken)
  session.set({ status: 'needsBusiness' })
}

async function acceptTokens(session: SessionStore, reply: SessionTokens): Promise<void> {
  const { accessToken, refreshToken } = reply
  await admitSignIn(accessToken)
  const held = await heldBy(() => claimDeviceFor(accessToken))
  if (held) {
    const own = await sessionForOwnWork(held.held, reply)
    if (own) return acceptTokens(session, own)
    session.set({ heldDevice: { ...held, result: reply } })
    return undefined
  }
  forgetBusiness()
  await setSession(accessToken, refreshToken)
  void nameThisDevicesPerson()
  expectThisDevice()
  registerThisDevice().catch(() => {
    // The phone asks again when the application comes back to the front.
  })
  lockSignedIn()
  session.set({ status: 'signedIn' })
  return undefined
}

/**
 * Every way in ends here. Nothing is stored before the lock has admitted the account and the phone is
 * its own: a token that is there too early would open somebody else's shop after a restart.
 */
export async function accept(session: SessionStore, reply: SignInReply): Promise<void> {
  if (isTwoStep(reply)) session.set({ challenge: reply })
  else if (isOnboarding(reply)) await acceptOnboarding(session, reply)
  else await acceptTokens(session, reply)
}
