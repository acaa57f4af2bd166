import { ApiError } from '#/net/errors'
import { setOnboardingToken, setSession } from '#/net/session'
import { admitSignIn, lockSignedIn } from '#/shell/lock/lockStore'
import { type MyBusiness, myBusinesses } from './myBusinesses'
import { sameOwner } from '#/store/owner/claimDevice'
import { unsyncedTotal } from '#/store/owner/DevicePort'
import { deviceUnsynced } from '#/store/owner/unsynced'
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
  type TwoStepChallenge,
} from './replies'
import { bearer, inShop } from './inShop'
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
async function inThisPhonesShop(reply: SessionTokens): Promise<SessionTokens | TwoStepChallenge> {
  const told = ownerOf(reply.accessToken)
  const held = await thisDevicesOwner()
  if (!held?.businessId || held.userId !== told.userId || held.businessId === told.businessId) {
    return reply
  }
  try {
    return await inShop(reply, held.businessId)
  } catch (error) {
    // Who is no longer of that shop. Any other failure says nothing, and the phone would be emptied.
    if (error instanceof ApiError && [403, 404].includes(error.status)) return reply
    throw error
  }
}

/** The shops to choose from, where neither the phone's own work nor their number decides. */
async function shopsToChoose({ accessToken }: SessionTokens): Promise<readonly MyBusiness[]> {
  const held = await thisDevicesOwner()
  const isHere = held && sameOwner(held, ownerOf(accessToken))
  if (isHere || unsyncedTotal(await deviceUnsynced()) > 0) return []
  const shops = await myBusinesses(bearer(accessToken))
  return shops.length > 1 ? shops : []
}

async function acceptOnboarding(session: SessionStore, reply: OnboardingResult): Promise<void> {
  await admitSignIn(null)
  if (!(await claimOrHold(session, () => claimDeviceFor(null, reply.userId || null), reply))) return
  forgetBusiness()
  await setOnboardingToken(reply.onboardingToken)
  session.set({ status: 'needsBusiness' })
}

async function acceptTokens(session: SessionStore, reply: SessionTokens): Promise<void> {
  const result = await inThisPhonesShop(reply)
  if (isTwoStep(result)) return acceptChosen(session, result)
  const shops = await shopsToChoose(result)
  if (shops.length > 0) session.set({ shopChoice: { shops, result } })
  else await acceptChosen(session, result)
}

/** The same once it is settled which shop the sign-in leads to. */
export async function acceptChosen(session: SessionStore, reply: SignInReply): Promise<void> {
  if (isTwoStep(reply)) return session.set({ challenge: { ...reply, goOn: acceptChosen } })
  if (isOnboarding(reply)) return acceptOnboarding(session, reply)
  const { accessToken, refreshToken } = reply
  await admitSignIn(accessToken)
  if (!(await claimOrHold(session, () => claimDeviceFor(accessToken), reply))) return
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
  if (isTwoStep(reply)) session.set({ challenge: { ...reply, goOn: accept } })
  else if (isOnboarding(reply)) await acceptOnboarding(session, reply)
  else await acceptTokens(session, reply)
}
