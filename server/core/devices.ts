import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'

export interface Device {
  /** The install id that the device sends with every request. */
  deviceId: string
  platform: string
  label: string | null
  app: 'counter' | null
  pairedToId: string | null
  /** Tells the device's own bill numbers from those of every other one. */
  offlineTag: string
  state: 'active' | 'signedOut' | 'removed'
  lastSeenAt: string
  userId: string
  userName: string
}

export function deviceNamed(shop: Shop, deviceId: string | null): Saved<Device> | null {
  return deviceId ? shop.records<Device>('device').first({ deviceId }) : null
}
