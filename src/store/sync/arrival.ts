const listeners = new Set<() => void>()

/** Hears that a new phone got another part of the shop, long before its first pass ends. */
export function onArrival(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export function tellArrival(): void {
  for (const listener of listeners) listener()
}
