import { tr } from '#/i18n/tr'
import { api } from '#/net/client'
import { ApiError } from '#/net/errors'
import { myBusinesses, switchBusiness } from './myBusinesses'
import { installId } from '#/store/installId'
import { discardHeld, mayDiscardHeld } from '#/store/owner/discardHeld'
import { stampThisDevice } from '#/store/owner/thisDevice'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { accept } from './accept'
import { bearer, endUnused, inShop } from './inShop'
import { isTwoStep } from './replies'
import type { HeldDevice, SessionStore } from './SessionStore'

/** Speaks for the person who has just signed in, whose tokens are not stored yet. */
const heldBearer = (held: HeldDevice | null): Record<string, string> | null =>
  held && 'accessToken' in held.result ? bearer(held.result.accessToken) : null

/** The same for somebody who has no shop yet. */
const anyBearer = (held: HeldDevice): Record<string, string> | null =>
  heldBearer(held) ??
  ('onboardingToken' in held.result ? bearer(held.result.onboardingToken) : null)

async function isGone(businessId: string, headers: Record<string, string>): Promise<boolean> {
  try {
    await api.get(`/businesses/${businessId}`, { headers })
    return false
  } catch (error) {
    return error instanceof ApiError && error.status === 410
  }
}

interface Member {
  userId: string
  isActive: boolean
}

/**
 * The owner's session in the shop whose work waits: theirs may have led to another one. None while that shop
 * still wants a second step of them.
 */
async function inHeldShop(businessId: string, headers: Record<string, string>) {
  const tokens = await switchBusiness(businessId, headers)
  if (isTwoStep(tokens)) return null
  const members = await api.get<Member[]>('/businesses/team-members', {
    headers: bearer(tokens.accessToken),
  })
  return { tokens, members }
}

/** What can be done with work whose own person may never come back. */
export type HeldWay =
  /** They are no longer in the shop: its owner sends it. */
  | 'send'
  /** The shop asks its owner for a second step before it tells whether they are. */
  | 'step'
  /** The shop is deleted: nobody can send it. */
  | 'clear'

export const heldWorkMethods = (session: SessionStore) => ({
  /** The work stays for the person who made it, and the new sign-in is closed again. */
  keepHeldWork: async (): Promise<void> => {
    const { heldDevice } = session.now()
    session.set({ heldDevice: null })
    if (heldDevice && 'refreshToken' in heldDevice.result) await endUnused(heldDevice.result)
  },

  heldWay: async (): Promise<HeldWay | null> => {
    const { heldDevice } = session.now()
    const businessId = heldDevice?.held.businessId
    const headers = heldDevice && anyBearer(heldDevice)
    if (!heldDevice || !businessId || !headers) return null
    if (await isGone(businessId, headers)) return 'clear'
    const own = heldBearer(heldDevice)
    if (!own || !mayDiscardHeld(heldDevice.held, await myBusinesses(own))) return null
    const there = await inHeldShop(businessId, own)
    if (!there) return 'step'
    const { members, tokens } = there
    void endUnused(tokens)
    const { userId } = heldDevice.held
    return members.some((one) => one.userId === userId && one.isActive) ? null : 'send'
  },

  /** Asks the owner for it; the sign-in comes back here from that shop. */
  passHeldStep: async (): Promise<void> => {
    const { heldDevice } = session.now()
    const businessId = heldDevice?.held.businessId
    if (!heldDevice || !businessId || !('accessToken' in heldDevice.result)) return
    const reply = await inShop(heldDevice.result, businessId)
    session.set({ heldDevice: null })
    await accept(session, reply)
  },

  /** The shop's owner takes over what was made by somebody who has left; its numbers stay. */
  sendHeldWork: async (): Promise<void> => {
    const { heldDevice } = session.now()
    const businessId = heldDevice?.held.businessId
    const headers = heldBearer(heldDevice)
    if (!heldDevice || !businessId || !headers) return
    const there = await inHeldShop(businessId, headers)
    if (!there) return
    // Without a person it is the shop's, and nothing of it is removed.
    await stampThisDevice({ ...heldDevice.held, userId: null, userName: null })
    session.set({ heldDevice: null })
    await accept(session, there.tokens)
  },

  /** Frees a phone from the work of a deleted shop. */
  clearHeldWork: async (): Promise<void> => {
    const { heldDevice } = session.now()
    if (!heldDevice) return
    await wipeLocalShop()
    session.set({ heldDevice: null })
    await accept(session, heldDevice.result)
  },

  ownsHeldShop: async (): Promise<boolean> => {
    const { heldDevice } = session.now()
    const headers = heldBearer(heldDevice)
    if (!headers || !heldDevice) return false
    return mayDiscardHeld(heldDevice.held, await myBusinesses(headers))
  },

  discardHeldWork: async (): Promise<void> => {
    const { heldDevice } = session.now()
    const headers = heldBearer(heldDevice)
    const notOwner = tr('Only the owner of that shop can discard its unsent bills.')
    if (!headers || !heldDevice) throw new Error(notOwner)
    const { held, unsynced, result } = heldDevice
    const outcome = await discardHeld(
      {
        myShops: () => myBusinesses(headers),
        record: async () =>
          api.ask(
            '/devices/unsent-discarded',
            {
              businessId: held.businessId,
              deviceId: await installId(),
              ...unsynced,
              ...(held.userId && { fromUserId: held.userId }),
            },
            { headers },
          ),
        wipe: wipeLocalShop,
      },
      held,
    )
    if (outcome !== 'discarded') throw new Error(notOwner)
    session.set({ heldDevice: null })
    await accept(session, result)
  },
})
