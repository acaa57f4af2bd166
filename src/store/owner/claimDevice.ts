/*
 * Settles whose work the phone holds: the same owner goes on, another one gets an emptied phone,
 * and an unheld phone is simply stamped. Unsent work of another owner throws before anything is
 * wiped.
 */
import { type DeviceOwner, type DevicePort, unsyncedTotal } from './DevicePort'
import { OwnerMismatch } from './OwnerMismatch'

/**
 * A held owner without a user matches any person of the same business; the claim then stamps the
 * user in.
 */
export const sameOwner = (held: DeviceOwner, claim: DeviceOwner): boolean =>
  held.businessId === claim.businessId && (held.userId === null || held.userId === claim.userId)

/** The phone's work belongs to one person of one shop: another one gets a phone without it. */
export async function claimDevice(
  port: Pick<DevicePort, 'held' | 'stamp' | 'unsynced' | 'wipeSent'>,
  claim: DeviceOwner,
): Promise<'same' | 'reset' | 'claim'> {
  if (!claim.userId) return 'same'
  const held = await port.held()
  if (held && sameOwner(held, claim)) {
    const name = claim.name || held.name || null
    const userName = claim.userName || held.userName || null
    const known =
      held.userId !== null && name === (held.name ?? null) && userName === (held.userName ?? null)
    if (!known) await port.stamp({ ...claim, name, userName })
    return 'same'
  }
  if (held) {
    const unsynced = await port.unsynced()
    if (unsyncedTotal(unsynced) > 0) throw new OwnerMismatch(held, unsynced)
    // False means something was saved after the count, so the claim starts over and counts again.
    if (!(await port.wipeSent())) return claimDevice(port, claim)
  }
  await port.stamp({ ...claim, name: claim.name || null })
  return held ? 'reset' : 'claim'
}
