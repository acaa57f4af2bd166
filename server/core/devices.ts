import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'

export interface Device {
  /** The install id that the device sends with every request. */
  deviceId: string
  platform: string
  label: string | null
  app: 'counter' | null
  pairedToId: string | null
  /** Missing for the main store. */
  storeId?: string | null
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

/** By either of its ids: the counter names itself by its install, the owner's application by its record. */
export const deviceOf = (shop: Shop, id: string): Saved<Device> | null =>
  deviceNamed(shop, id) ?? shop.records<Device>('device').find(id)

/**
 * Ends every session of the device, and of the floor phone beside it. Its number line stays its own, for
 * the bills it still holds.
 */
export function endDevice(shop: Shop, id: string, state: 'signedOut' | 'removed'): Saved<Device> {
  const devices = shop.records<Device>('device', 'Device')
  const device = devices.get(id)
  shop.run('DELETE FROM sessions WHERE business_id = :business AND device = :device', {
    device: device.deviceId,
  })
  for (const phone of devices.list({ where: { pairedToId: id, state: 'active' } })) {
    endDevice(shop, phone.id, state)
  }
  return devices.change(id, { state })
}
