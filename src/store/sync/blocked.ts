let blocked: string | null = null
const listeners = new Set<(message: string | null) => void>()

/** Why this phone's data may not sync: another account's unsent work is on it. */
export const syncBlocked = (): string | null => blocked

export function onSyncBlockedChange(listener: (message: string | null) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Called by the sync pass alone. */
export function setSyncBlocked(message: string | null): void {
  if (message === blocked) return
  blocked = message
  for (const listener of listeners) listener(message)
}
