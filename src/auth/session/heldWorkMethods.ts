import { tr } from '../../i18n/tr'
import { api } from '../../net/client'
import { installId } from '../../store/installId'
import { discardHeld, mayDiscardHeld } from '../../store/owner/discardHeld'
import type { OwnShop } from '../../store/owner/DevicePort'
import { wipeLocalShop } from '../../store/owner/wipeLocalShop'
import { accept } from './accept'
import type { HeldDevice, SessionStore } from './SessionStore'

/** Speaks for the person who has just signed in, whose tokens are not stored yet. */
function heldBearer(held: HeldDevice | null): Record<string, string> | null {
  if (!held || !('accessToken' in held.result)) return null
  return { Authorization: `Bearer ${held.result.accessToken}` }
}

const shopsOf = (headers: Record<string, string>) =>
  api.get<OwnShop[] | null>('/businesses/me', { headers })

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
