let busy = false
const listeners = new Set<(busy: boolean) => void>()

/** Whether a sync pass runs now. */
export const isSyncBusy = (): boolean => busy

export function onSyncBusyChange(listener: (busy: boolean) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Called by the sync pass alone, when it starts and when it ends. */
export function setSyncBusy(next: boolean): void {
  if (next === busy) return
  busy = next
  for (const listener of listeners) listener(busy)
}
