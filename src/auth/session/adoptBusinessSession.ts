import { tr } from '#/i18n/tr'
import { setSession } from '#/net/session'
import { admitSignIn, lockSignedIn } from '#/shell/lock/lockStore'
import { expectThisDevice } from '#/store/device/checkThisDevice'
import { forgetShopMemory } from '#/store/owner/shopMemory'
import { claimDeviceFor } from '#/store/owner/thisDevice'
import { forgetBusiness } from '#/store/sync/business'
import { isOnboarding, isTwoStep, type SignInReply } from './replies'
import type { SessionStore } from './SessionStore'
import { bringShellBack, unmountShell } from './unmountShell'

/** Moves the phone to another business of the same person, after the second step where that is due. */
export async function adoptBusinessSession(
  session: SessionStore,
  reply: SignInReply,
): Promise<void> {
  if (isTwoStep(reply)) {
    session.set({ challenge: { ...reply, goOn: adoptBusinessSession } })
    return
  }
  if (isOnboarding(reply)) throw new Error(tr('You are no longer a member of this business.'))
  const { accessToken, refreshToken } = reply
  await admitSignIn(accessToken)
  const { status } = session.now()
  await unmountShell(session)
  try {
    await claimDeviceFor(accessToken)
    await forgetShopMemory()
    forgetBusiness()
    await setSession(accessToken, refreshToken)
  } catch (error) {
    await bringShellBack(session, status === 'loading' ? 'signedIn' : status)
    throw error
  }
  expectThisDevice()
  lockSignedIn()
  await bringShellBack(session, 'signedIn')
}
