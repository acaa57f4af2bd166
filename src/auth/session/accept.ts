import { api } from '#/net/client'
import { ApiError } from '#/net/errors'
import { setOnboardingToken, setSession } from '#/net/session'
import { admitSignIn, lockSignedIn } from '#/shell/lock/lockStore'
import { ownerOf } from '#/store/ownerOf'
import { OwnerMismatch } from '#/store/owner/OwnerMismatch'
import { claimDeviceFor, nameThisDevicesPerson, thisDevicesOwner } from '#/store/owner/thisDevice'
import { expectThisDevice } from '#/store/device/checkThisDevice'
import { registerThisDevice } from '#/store/registerThisDevice'
import { forgetBusiness } from '#/store/sync/business'
import {
  isOnboarding,
  isTwoStep,
  type OnboardingResult,
  type SessionTokens,
  type SignInReply,
} from './replies'
import type { SessionStore } from './SessionStore'

/** Claims the phone; another account's unsynced work on it parks the sign-in instead. */
async function claimOrHold(
  session: SessionStore,
  claim: () => Promise<unknown>,
  result: SignInReply,
): Promise<boolean> {
  try {
    await claim()
    return true
  } catch (error) {
    if (!(error instanceof OwnerMismatch) || !error.held || !error.unsynced) throw error
    session.set({ heldDevice: { held: error.held, unsynced: error.unsynced, result } })
    return false
  }
}

/**
 * The server picks the shop that a sign-in leads to. A phone that still holds the work of another shop of
 * the same person stays with that one: asked to sign in again they would come to the wrong shop each
 * time, and its bills could never be sent.
 */
async function inThisPhonesShop(reply: SessionTokens): Promise<SessionTokens> {
  const { accessToken, refreshToken } = reply
  const told = ownerOf(accessToken)
  const held = await thisDevicesOwner()
  if (!held?.businessId || held.userId !== told.userId || held.businessId === told.businessId) {
    return reply
  }
  const headers = { Authorization: `Bearer ${accessToken}` }
  const sent = { businessId: held.businessId }
  try {
    const tokens = await api.ask<SessionTokens>('/businesses/switch', sent, { headers })
    api.ask('/auth/logout', { refreshToken }, { headers }).catch(() => {
      // The session that nobody uses ends on the server by itself.
    })
    return tokens
  } catch (error) {
    // Who is no longer of that shop. Any other failure says nothing, and the phone would be emptied.
    if (error instanceof ApiError && [403, 404].includes(error.status)) return reply
    throw error
  }
}

async function acceptOnboarding(session: SessionStore, reply: OnboardingResult): Promise<void> {
  await admitSignIn(null)
  if (!(await claimOrHold(session, () => claimDeviceFor(null, reply.userId || null), reply))) return
  forgetBusiness()
  await setOnboardingToken(reply.onboardingToken)
  session.set({ status: 'needsBusiness' })
}

async function acceptTokens(session: SessionStore, reply: SessionTokens): Promise<void> {
  const tokens = await inThisPhonesShop(reply)
  const { accessToken, refreshToken } = tokens
  await admitSignIn(accessToken)
  if (!(await claimOrHold(session, () => claimDeviceFor(accessToken), tokens))) return
  forgetBusiness()
  await setSession(accessToken, refreshToken)
  void nameThisDevicesPerson()
  expectThisDevice()
  registerThisDevice().catch(() => {
    // The phone asks again when the application comes back to the front.
  })
  lockSignedIn()
  session.set({ status: 'signedIn' })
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
