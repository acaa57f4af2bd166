import { api } from '../../net/client'
import { KEEP_FILE } from '../../net/keep/file'
import { forgetKept, keptPendingCount } from '../../net/keep/store'
import { clearBusinessCache, getToken, store } from '../../net/session'
import { documents } from '../../platform/files'
import { ownerOf } from '../ownerOf'
import { claimDevice } from './claimDevice'
import type { DeviceOwner, UnsyncedCounts } from './DevicePort'
import { forgetShopMemory } from './shopMemory'

const OWNER_KEY = 'kelmora.deviceOwner'

/** What this phone holds that no server has. */
export const deviceUnsynced = async (): Promise<UnsyncedCounts> => ({
  bills: 0,
  other: await keptPendingCount(),
})

/** Removes the shop from the phone; the session and the phone's own settings stay. */
export async function wipeLocalShop(): Promise<void> {
  await forgetKept()
  await documents.remove(KEEP_FILE)
  await forgetShopMemory()
  await clearBusinessCache().catch(() => undefined)
  await store.del(OWNER_KEY)
}

async function held(): Promise<DeviceOwner | null> {
  const text = await store.get(OWNER_KEY)
  try {
    return text ? (JSON.parse(text) as DeviceOwner) : null
  } catch {
    return null
  }
}

const port = {
  held,
  stamp: (owner: DeviceOwner) => store.set(OWNER_KEY, JSON.stringify(owner)),
  unsynced: deviceUnsynced,
  reset: wipeLocalShop,
}

export const claimThisDevice = async (name: string | null = null, userName: string | null = null) =>
  claimDevice(port, { ...ownerOf(await getToken()), name, userName })

/** Claims the phone for somebody who signs in, before their session is stored. */
export function claimDeviceFor(token: string | null, userId: string | null = null) {
  const owner = ownerOf(token)
  return claimDevice(port, { ...owner, userId: owner.userId ?? userId, name: null })
}

/** The person's name stands in the messages to whoever signs in next. */
export async function nameThisDevicesPerson(): Promise<void> {
  try {
    const { name } = await api.get<{ name?: string | null }>('/auth/me')
    if (name) await claimThisDevice(null, name)
  } catch {
    // The messages then name no person.
  }
}
