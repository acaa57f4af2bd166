import { listDevices, type ShopDevice } from '#/store/device/client'
import { kv } from '../kv'
import { counterLabelOf, countersOf, seatOf } from '../rules/seats'
import { keepSeat, keptSeat } from './keptSeat'

const LONGEST = 40

export const storeKey = (shop: string): string => `ql.pos.store.${shop}`
export const nameKey = (shop: string): string => `ql.pos.counterName.${shop}`
export const storesKey = (shop: string): string => `ql.pos.stores.${shop}`

/** This counter's name, empty while it is not known. It also names the counter's shifts. */
export const counterNameOf = (shop: string): string => kv.getItem(nameKey(shop)) ?? ''

export const setCounterName = (shop: string, name: string): void =>
  kv.setItem(nameKey(shop), name.slice(0, LONGEST))

const storeListeners = new Set<(storeId: string) => void>()

export function onStoreChange(listener: (storeId: string) => void): () => void {
  storeListeners.add(listener)
  return () => void storeListeners.delete(listener)
}

export function setStoreIdOf(shop: string, storeId: string): void {
  kv.setItem(storeKey(shop), storeId)
  for (const listener of storeListeners) listener(storeId)
}

/** Follows the name that the server has for this device. */
export function takeCounterName(
  shop: string,
  device: Partial<Pick<ShopDevice, 'label' | 'offlineTag'>>,
): void {
  const name = counterLabelOf(device)?.slice(0, LONGEST)
  if (name && name !== counterNameOf(shop)) setCounterName(shop, name)
}

/**
 * Follows the device's record, and its place in the shop; gives the store to which the owner has moved this
 * counter.
 */
export async function pullAssignment(
  shop: string,
  deviceId: string,
  storeId: string,
): Promise<string | null> {
  try {
    const devices = await listDevices()
    const device = devices.find((one) => one.deviceId === deviceId)
    if (!device) return null
    takeCounterName(shop, device)
    const beside = countersOf(devices).find(({ id }) => id === device.pairedToId)
    // Before it has a place it is still being asked which one it wants.
    const kept = keptSeat(shop)
    if (kept) keepSeat(shop, seatOf(device, kept, beside))
    if (!device.storeId || device.storeId === storeId) return null
    setStoreIdOf(shop, device.storeId)
    return device.storeId
  } catch {
    return null
  }
}
