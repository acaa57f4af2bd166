import { is403 } from '#/net/refusals'
import type { DeviceOwner, DevicePort, OwnShop } from './DevicePort'

export const mayDiscardHeld = (held: DeviceOwner, shops: readonly OwnShop[] | null): boolean =>
  Boolean(held.businessId) &&
  Boolean(shops?.some(({ id, role }) => id === held.businessId && role === 'owner'))

/** Only a shop's owner may throw away what others of the shop have not sent. */
export async function discardHeld(
  port: Pick<DevicePort, 'myShops' | 'record' | 'wipe'>,
  held: DeviceOwner,
): Promise<'not-owner' | 'discarded'> {
  if (!mayDiscardHeld(held, await port.myShops())) return 'not-owner'
  try {
    await port.record()
  } catch (error) {
    if (is403(error)) return 'not-owner'
  }
  await port.wipe()
  return 'discarded'
}
