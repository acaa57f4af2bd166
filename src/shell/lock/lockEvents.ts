export type LockEvent =
  | 'signedIn'
  /** The server holds a PIN that this phone has not checked. */
  | 'verify'
  /** The server's PIN is newer than the phone's. */
  | 'stale'
  /** The server refused the phone's PIN; a sign-in is needed. */
  | 'conflict'
  | 'synced'
  | 'cleared'
  /** The owner signed in on a phone that asked for it. */
  | 'reauthDone'

type Listener = (event: LockEvent) => void

let listener: Listener | null = null

/** There is one listener, the application's lock. */
export function onLockChange(next: Listener): () => void {
  listener = next
  return () => {
    if (listener === next) listener = null
  }
}

export const tellLock: Listener = (event) => listener?.(event)
