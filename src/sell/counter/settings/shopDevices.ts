import { tr } from '#/i18n/tr'
import type { Example } from '#/net/fits'
import { listDevices, type ShopDevice } from '#/store/device/client'
import { installId } from '#/store/installId'
import { listPosStores, type PosStore } from '#/sell/till/client'
import { counterLabelOf, countersOf } from '#/sell/till/rules/seats'
import { type ServerRead, useServer } from './useServer'

export interface ShopDevices {
  stores: PosStore[]
  devices: ShopDevice[]
  /** This phone's install. */
  me: string
}

export interface CounterPair {
  counter: ShopDevice
  phone: ShopDevice | null
}

export const loadShopDevices = async (): Promise<ShopDevices> => ({
  stores: await listPosStores(),
  devices: await listDevices(),
  me: await installId(),
})

const DEVICES: Example<ShopDevices> = {
  stores: [{ id: '', name: '', code: '', isDefault: true, isActive: true }],
  devices: [
    {
      id: '',
      deviceId: '',
      label: null,
      platform: '',
      userName: null,
      lastSeenAt: null,
      isActive: true,
      isThisInstall: true,
    },
  ],
  me: '',
}

export const useShopDevices = (
  shop: string | null,
): [read: ServerRead<ShopDevices>, again: () => void] =>
  useServer(loadShopDevices, { key: shop && `ql.pos.kept.devices.${shop}`, example: DEVICES })

/** A server from before there were counters says of no device which application it is. */
export const seatsKnown = (devices: readonly ShopDevice[]): boolean =>
  devices.some(({ app }) => app != null)

export function shopCounters(devices: readonly ShopDevice[]): CounterPair[] {
  const byId = new Map(devices.map((device) => [device.id, device]))
  return countersOf(devices).flatMap(({ id, companion }) => {
    const counter = byId.get(id)
    return counter ? { counter, phone: (companion && byId.get(companion.id)) ?? null } : []
  })
}

/** Phones that make bills, with no phone of their own: a new one is a till as long as the shop has a place for one. */
export const tillPhones = (devices: readonly ShopDevice[]): ShopDevice[] =>
  shopCounters(devices).flatMap(({ counter, phone }) =>
    counter.platform === 'MOB' && !phone ? counter : [],
  )

export const thisInstall = (devices: readonly ShopDevice[], me: string): ShopDevice | undefined =>
  devices.find(({ isThisInstall }) => isThisInstall) ??
  devices.find(({ deviceId }) => deviceId === me)

/** The name under which the counter itself works too. */
export const counterWord = (device: ShopDevice): string => counterLabelOf(device) ?? tr('Counter')

export const mainStore = (stores: readonly PosStore[]): PosStore | undefined =>
  stores.find(({ isDefault }) => isDefault)
