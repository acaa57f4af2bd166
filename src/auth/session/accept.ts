import { setOnboardingToken, setSession } from '../../net/session'
import { admitSignIn, lockSignedIn } from '../../shell/lock/lockStore'
import { OwnerMismatch } from '../../store/owner/OwnerMismatch'
import { claimDeviceFor, nameThisDevicesPerson } from '../../store/owner/thisDevice'
import { registerThisDevice } from '../../store/registerThisDevice'
import { forgetBusiness } from '../../store/sync/business'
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

async function acceptOnboarding(session: SessionStore, reply: OnboardingResult): Promise<void> {
  await admitSignIn(null)
  if (!(await claimOrHold(session, () => claimDeviceFor(null, reply.userId || null), reply))) return
  forgetBusiness()
  await setOnboardingToken(reply.onboardingToken)
  session.set({ status: 'needsBusiness' })
}

async function acceptTokens(session: SessionStore, reply: SessionTokens): Promise<void> {
  const { accessToken, refreshToken } = reply
  await admitSignIn(accessToken)
  if (!(await claimOrHold(session, () => claimDeviceFor(accessToken), reply))) return
  forgetBusiness()
  await setSession(accessToken, refreshToken)
  void nameThisDevicesPerson()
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
