import { api } from '#/net/client'
import { getToken } from '#/net/session'
import { database } from '../database'
import { ownerOf } from '../ownerOf'
import { claimDevice } from './claimDevice'
import type { DeviceOwner } from './DevicePort'
import { deviceUnsynced } from './unsynced'
import { wipeSentShop } from './wipeLocalShop'

const OWNER_KEY = 'device_owner_v1'

/** Whose work the phone holds. */
export async function thisDevicesOwner(): Promise<DeviceOwner | null> {
  const text = await database.kv.get(OWNER_KEY)
  try {
    return text ? (JSON.parse(text) as DeviceOwner) : null
  } catch {
    return null
  }
}

/** Says whose the phone's work is from now on. */
export const stampThisDevice = (owner: DeviceOwner): Promise<void> =>
  database.kv.set(OWNER_KEY, JSON.stringify(owner))

const port = {
  held: thisDevicesOwner,
  stamp: stampThisDevice,
  unsynced: deviceUnsynced,
  wipeSent: wipeSentShop,
}

/** Makes sure that the phone's data belongs to the signed-in account. */
export async function claimThisDevice(
  name: string | null = null,
  userName: string | null = null,
): Promise<void> {
  // A keystore that fails for a moment says nothing of who sells: the till goes on.
  const token = await getToken().catch(() => null)
  await claimDevice(port, { ...ownerOf(token), name, userName })
}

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
