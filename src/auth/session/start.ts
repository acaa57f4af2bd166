import { setSessionEndedHandler } from '#/net/refresh'
import { getToken } from '#/net/session'
import { onLink, startLink } from '#/platform/links'
import { claimDeviceFor, nameThisDevicesPerson } from '#/store/owner/thisDevice'
import { deepLinkInvite } from '../rules/inviteLinks'
import type { AuthStatus, SessionStore } from './SessionStore'

async function storedStatus(): Promise<AuthStatus> {
  const token = await getToken()
  // Who was about to make a first business signs in again, and is asked for it again.
  if (!token) return 'signedOut'
  await claimDeviceFor(token).catch(() => {
    // Another account's unsynced work: the sync tells, and selling goes on.
  })
  void nameThisDevicesPerson()
  return 'signedIn'
}

/** Finds out who is signed in, and listens for invitations and for the server ending the session. */
export function start(session: SessionStore, endSession: () => Promise<void>): () => void {
  const takeInvite = (url: string | null) => {
    const pendingInvite = url && deepLinkInvite(url)
    if (pendingInvite) session.set({ pendingInvite })
  }
  startLink().then(takeInvite, () => undefined)
  const stopLinks = onLink(takeInvite)

  storedStatus().then(
    (status) => session.set({ status }),
    () => session.set({ status: 'signedOut' }),
  )

  setSessionEndedHandler(() => void endSession())
  return () => {
    stopLinks()
    setSessionEndedHandler(null)
  }
}
