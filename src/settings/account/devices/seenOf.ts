/*
 * Tells in words when a device was last here, in two steps: seenOf sorts its state into a small
 * tagged value, and seenText makes a translated sentence of that value. Both accept the current
 * time, so a caller can fix it.
 */
import { tr, trf } from '#/i18n/tr'
import type { ShopDevice } from '#/store/device/client'

type Seen =
  | { kind: 'signedOut' | 'never' | 'now' }
  | { kind: 'min' | 'hour'; n: number }
  | { kind: 'date'; iso: string }

const DAY_MS = 86_400_000

/** How long ago a device was here. */
export function seenOf(
  { isActive, lastSeenAt }: Pick<ShopDevice, 'isActive' | 'lastSeenAt'>,
  isThisPhone: boolean,
  now: number = Date.now(),
): Seen {
  // The order matters: a signed-out device reads as signed out even if it is this one, and this
  // one is here now whatever its last time says.
  if (!isActive) return { kind: 'signedOut' }
  if (isThisPhone) return { kind: 'now' }
  if (!lastSeenAt) return { kind: 'never' }
  const minutes = Math.round((now - Date.parse(lastSeenAt)) / 60_000)
  // Minutes are rounded first, so 80 seconds is still now and 100 seconds is 2 min. A time ahead
  // of this clock is negative and lands here too.
  if (minutes < 2) return { kind: 'now' }
  if (minutes < 60) return { kind: 'min', n: minutes }
  if (minutes < 48 * 60) return { kind: 'hour', n: Math.round(minutes / 60) }
  return { kind: 'date', iso: lastSeenAt }
}

export function seenText(seen: Seen, now: number = Date.now()): string {
  switch (seen.kind) {
    case 'signedOut':
      return tr('Signed out')
    case 'never':
      return tr('Never synced')
    case 'now':
      return tr('Active just now')
    case 'min':
      return trf('Last seen {0} min ago', seen.n)
    case 'hour':
      return trf('Last seen {0} h ago', seen.n)
    case 'date':
      // 60 hours is 2.5 days and reads 3; the count is held at 2 or more.
      return trf(
        'Last seen {0} days ago',
        Math.max(2, Math.round((now - Date.parse(seen.iso)) / DAY_MS)),
      )
  }
}

/** Who works with a device, and the code in the numbers that it gives without a connection. */
export const whoAndTag = ({ userName, offlineTag }: Pick<ShopDevice, 'userName' | 'offlineTag'>) =>
  [userName?.trim(), offlineTag].filter(Boolean).join(' · ')
