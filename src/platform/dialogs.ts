/** The system's dialogs lie over everything, the lock too: what they say and do waits behind it. */
let waiting: (() => void)[] = []
const open = new Set<() => void>()
let isLocked = false

/** Shows a dialog, or does so once the phone is unlocked. */
export function whenUnlocked(show: () => void): void {
  if (isLocked) waiting.push(show)
  else show()
}

/** For a dialog that does not go under the lock by itself: it is taken away, until the answer is called. */
export function untilLocked(takeAway: () => void): () => void {
  open.add(takeAway)
  return () => void open.delete(takeAway)
}

/** `signIn`: what waits stays behind the lock, and whoever signs in there is answered. */
export function lockDialogs(lock: 'locked' | 'signIn' | 'unlocked'): void {
  isLocked = lock === 'locked'
  if (isLocked) for (const takeAway of open) takeAway()
  if (lock === 'unlocked') for (const show of waiting.splice(0)) show()
}

/** Those of screens that are no more. */
export function forgetDialogs(): void {
  waiting = []
}
