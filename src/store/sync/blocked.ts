let blocked: string | null = null
const listeners = new Set<(message: string | null) => void>()

/** Why nothing is sent: the phone holds another account's unsent work. Null while all is well. */
export const syncBlocked = (): string | null => blocked

export function onSyncBlockedChange(listener: (message: string | null) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Called by the sync pass alone, each time that it has claimed the phone or could not. */
export function setSyncBlocked(message: string | null): void {
  if (message === blocked) return
  blocked = message
  for (const listener of listeners) listener(blocked)
}
