import type { Saved } from '../../frame/records'
import { Shop } from '../../frame/shop'
import { endShiftOf } from '../till/shiftRecords'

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
  /** Those it had before: bills that it printed with them may still be on their way. */
  formerTags?: string[]
  state: 'active' | 'signedOut' | 'removed'
  lastSeenAt: string
  /** In which it shows the application. */
  lang?: string | null
  userId: string
  userName: string
}

export function deviceNamed(shop: Shop, deviceId: string | null): Saved<Device> | null {
  return deviceId ? shop.records<Device>('device').first({ deviceId }) : null
}

/** In which somebody uses the application, on the phone that they used last. */
export const languageSpokenBy = (shop: Shop, userId: string): string | null =>
  shop.whole
    .records<Device>('device')
    .list({ where: { userId, state: 'active' } })
    .toSorted((a, b) => (a.lastSeenAt < b.lastSeenAt ? 1 : -1))
    .find(({ lang }) => lang)?.lang ?? null

/** By either of its ids: the counter names itself by its install, the owner's application by its record. */
export const deviceOf = (shop: Shop, id: string): Saved<Device> | null =>
  deviceNamed(shop, id) ?? shop.records<Device>('device').find(id)

/**
 * Whether it is somebody else's, who is signed in there. Every member can read by which id it is known: whoever
 * registers it as their own could sign its owner out, and take a till from its counter.
 */
export const isInUseByOther = (shop: Shop, { deviceId, userId }: Device, asker: string): boolean =>
  userId !== asker &&
  shop.row(
    `SELECT 1 FROM sessions
     WHERE business_id = :business AND device = :deviceId AND user_id = :userId`,
    { deviceId, userId },
  ) !== undefined

/** Whether whoever asks signed in on the device: a request may call itself any. */
const isSignedInOn = (shop: Shop, deviceId: string): boolean =>
  shop.row(
    'SELECT 1 FROM sessions WHERE business_id = :business AND id = :session AND device = :deviceId',
    { session: shop.sessionId ?? '', deviceId },
  ) !== undefined

/** Somebody else's device speaks through those alone who share it; the server itself may speak for any. */
export const speaksFor = (shop: Shop, device: Device): boolean =>
  shop.userId === null ||
  !isInUseByOther(shop, device, shop.userId) ||
  isSignedInOn(shop, device.deviceId)

/** Whoever holds the phone may be signed in to another shop still: that leads back by no way. */
function shutOut(shop: Shop, device: string): void {
  shop.run('DELETE FROM sessions WHERE business_id = :business AND device = :device', { device })
  shop.run(
    `INSERT INTO ended_devices VALUES (:business, :device, :at)
     ON CONFLICT DO UPDATE SET ended_at = excluded.ended_at`,
    { device, at: new Date(shop.db.now()).toISOString() },
  )
}

/** Whether the device was signed out of the shop after that sign-in. */
export const isShutOut = (shop: Shop, device: string, signedInAt: string): boolean =>
  shop.row(
    `SELECT 1 FROM ended_devices
     WHERE business_id = :business AND device = :device AND ended_at >= :signedInAt`,
    { device, signedInAt },
  ) !== undefined

/**
 * Ends every session of the device, and of the floor phone beside it. Its number line stays its own, for
 * the bills it still holds.
 */
export function endDevice(shop: Shop, id: string, state: 'signedOut' | 'removed'): Saved<Device> {
  const devices = shop.records<Device>('device', 'Device')
  const device = devices.get(id)
  shutOut(shop, device.deviceId)
  // First, so that this ends where devices stand beside each other in a ring.
  const ended = devices.change(id, { state })
  if (state === 'removed') endShiftOf(shop, device.deviceId)
  for (const phone of devices.list({ where: { pairedToId: id, state: 'active' } })) {
    endDevice(shop, phone.id, state)
  }
  return ended
}

/** A phone that is lost is lost to every shop that the member runs. Gives the others where it was known. */
export function endDeviceElsewhere(shop: Shop, userId: string, deviceId: string): Shop[] {
  const run = shop.db.rows<{ id: string }>(
    `SELECT business_id AS id FROM members
     WHERE user_id = :userId AND role IN ('owner', 'admin') AND business_id <> :here`,
    { userId, here: shop.id },
  )
  return run.flatMap(({ id }) => {
    const other = new Shop(shop.db, id, { device: shop.device, userId })
    shutOut(other, deviceId)
    const device = deviceNamed(other, deviceId)
    if (device?.state !== 'active') return []
    endDevice(other, device.id, 'signedOut')
    return other
  })
}
