import { tr, trf } from '../../i18n/tr'
import { api } from '../../net/client'
import { ownerOf } from '../../store/ownerOf'
import { installId } from '../../store/installId'
import { discardHeld, mayDiscardHeld } from '../../store/owner/discardHeld'
import type { OwnShop } from '../../store/owner/DevicePort'
import { leaveToShop } from '../../store/owner/thisDevice'
import { wipeLocalShop } from '../../store/owner/wipeLocalShop'
import { accept } from './accept'
import type { SessionTokens } from './replies'
import type { HeldDevice, SessionStore } from './SessionStore'

interface TeamMember {
  userId: string
  isActive: boolean
}

const bearer = (accessToken: string) => ({ Authorization: `Bearer ${accessToken}` })

/** Speaks for the person who has just signed in, whose tokens are not stored yet. */
function heldBearer(held: HeldDevice | null): Record<string, string> | null {
  if (!held || !('accessToken' in held.result)) return null
  return bearer(held.result.accessToken)
}

const shopsOf = (headers: Record<string, string>) =>
  api.get<OwnShop[] | null>('/businesses/me', { headers })

/** The sign-in, in the shop whose work the phone holds: its owner may have come in to another one. */
async function tokensThere({ held, result }: HeldDevice): Promise<SessionTokens | null> {
  if (!('accessToken' in result)) return null
  const { businessId } = held
  if (ownerOf(result.accessToken).businessId === businessId) return result
  const headers = bearer(result.accessToken)
  const tokens = await api.post<SessionTokens>('/businesses/switch', { businessId }, { headers })
  const { refreshToken } = result
  api.post('/auth/logout', { refreshToken }, { headers }).catch(() => {
    // The session that nobody uses ends on the server by itself.
  })
  return tokens
}

/**
 * The tokens with which the shop's owner may send the work, or null: as long as its maker works in the
 * shop, it is theirs to send.
 */
async function ownersTokens(session: SessionStore): Promise<SessionTokens | null> {
  const { heldDevice } = session.now()
  const headers = heldBearer(heldDevice)
  if (!headers || !heldDevice) return null
  const { held } = heldDevice
  if (!mayDiscardHeld(held, await shopsOf(headers))) return null
  const tokens = await tokensThere(heldDevice)
  if (!tokens) return null
  session.set({ heldDevice: { ...heldDevice, result: tokens } })
  const team = await api.get<TeamMember[]>('/businesses/team-members', {
    headers: bearer(tokens.accessToken),
  })
  const isThere = team.some(({ userId, isActive }) => isActive && userId === held.userId)
  return isThere ? null : tokens
}

export const heldWorkMethods = (session: SessionStore) => ({
  /** The work stays for the person who made it, and the new sign-in is closed again. */
  keepHeldWork: async (): Promise<void> => {
    const { heldDevice } = session.now()
    session.set({ heldDevice: null })
    const headers = heldBearer(heldDevice)
    if (!headers || !heldDevice || !('refreshToken' in heldDevice.result)) return
    const { refreshToken } = heldDevice.result
    await api.post('/auth/logout', { refreshToken }, { headers }).catch(() => {
      // Offline: the session ends on the server by itself.
    })
  },

  ownsHeldShop: async (): Promise<boolean> => {
    const { heldDevice } = session.now()
    const headers = heldBearer(heldDevice)
    if (!headers || !heldDevice) return false
    return mayDiscardHeld(heldDevice.held, await shopsOf(headers))
  },

  /** Whether nobody but the person who signs in can still send the work. */
  maySendHeldWork: async (): Promise<boolean> => (await ownersTokens(session)) !== null,

  /** Signs in and leaves the work on the phone, from where it is sent as the owner's. */
  sendHeldWork: async (): Promise<void> => {
    const tokens = await ownersTokens(session)
    const { heldDevice } = session.now()
    if (!tokens || !heldDevice) {
      throw new Error(
        trf('Only {0} can send this work.', heldDevice?.held.userName || tr('another account')),
      )
    }
    await leaveToShop(heldDevice.held)
    session.set({ heldDevice: null })
    await accept(session, tokens)
  },

  discardHeldWork: async (): Promise<void> => {
    const { heldDevice } = session.now()
    const headers = heldBearer(heldDevice)
    const notOwner = tr('Only the owner of that shop can discard its unsent bills.')
    if (!headers || !heldDevice) throw new Error(notOwner)
    const { held, unsynced, result } = heldDevice
    const outcome = await discardHeld(
      {
        myShops: () => shopsOf(headers),
        record: async () =>
          api.post(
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
