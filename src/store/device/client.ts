import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { SyncConflict } from './rules/conflictFields'

export interface ShopDevice {
  id: string
  deviceId: string
  label: string | null
  platform: string
  userName: string | null
  lastSeenAt: string | null
  isActive: boolean
  /** "counter" for a device of the counter application; missing where the server knows none. */
  app?: string | null
  /** The counter that a floor phone works beside. */
  pairedToId?: string | null
  /** None means the main store. */
  storeId?: string | null
  /** Stands in the device's own bill numbers. */
  offlineTag?: string | null
  /** The phone that asks. */
  isThisInstall: boolean
}

const at = encodeURIComponent

export const listDevices = async (): Promise<ShopDevice[]> =>
  (await api.get<{ devices: ShopDevice[] }>('/devices')).devices

export const signOutDevice = (id: string, keyed: Keyed) =>
  api.post(`/devices/${at(id)}/sign-out`, {}, keyed)

export const removeDevice = (id: string, keyed: Keyed) => api.del(`/devices/${at(id)}`, keyed)

export const listConflicts = async (): Promise<SyncConflict[]> =>
  (await api.get<{ conflicts: SyncConflict[] }>('/sync/conflicts?resolution=UNRESOLVED&limit=100'))
    .conflicts

/** `keepServer` puts the earlier values back. */
export const resolveConflict = (
  id: string,
  resolution: 'keepClient' | 'keepServer',
  keyed: Keyed,
) => api.post(`/sync/conflicts/${at(id)}/resolve`, { resolution }, keyed)
