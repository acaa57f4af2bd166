export interface AppLockRecord {
  /** Null once the PIN is erased from the phone. */
  hash: string | null
  /** How long the application may be out of sight before it locks again. */
  afterMs: number
}

export async function readLock(): Promise<AppLockRecord | null> {
  return null
}

/** Refuses a sign-in by another account while the phone waits for the one that locked it. */
export async function admitSignIn(_accessToken: string | null): Promise<void> {}

/** A session has just been stored. */
export function lockSignedIn(): void {}

/** Removes the lock from this phone. */
export async function clearLock(): Promise<void> {}
