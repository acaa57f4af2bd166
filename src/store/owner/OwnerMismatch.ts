/*
 * Words the refusal for a phone that still has another account's unsent work, and wraps it in an
 * error. The constructor builds the message from the held shop's name and the counts, and keeps
 * both for whoever catches it.
 */
import { tr, trf } from '#/i18n/tr'
import type { DeviceOwner, UnsyncedCounts } from './DevicePort'

export function blockedMessage({ bills, other }: UnsyncedCounts, shop?: string | null): string {
  // A count of zero becomes false and is filtered out: 2 bills and 0 others read as "2 bills".
  const counts = [
    bills > 0 && trf(bills === 1 ? '{0} bill' : '{0} bills', bills),
    other > 0 && trf(other === 1 ? '{0} other record' : '{0} other records', other),
  ].filter((part) => part !== false)
  return trf(
    "This device has {0} {1} that haven't synced. Sign in to that account to sync them.",
    counts.join(tr(' and ')),
    shop ? trf('from {0}', shop) : tr('from another account'),
  )
}

/** The phone holds unsynced work of somebody else, who alone can send it. */
export class OwnerMismatch extends Error {
  override readonly name = 'OwnerMismatch'
  readonly held: DeviceOwner | null
  readonly unsynced: UnsyncedCounts | null

  constructor(held: DeviceOwner | null, unsynced: UnsyncedCounts | null) {
    super(blockedMessage(unsynced ?? { bills: 0, other: 0 }, held?.name))
    this.held = held
    this.unsynced = unsynced
  }
}
