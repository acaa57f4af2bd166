const listeners = new Set<() => void>()

/** Tells every screen that shows what waits on this phone to read it again. */
export function floorChanged(): void {
  for (const listener of listeners) listener()
}

export function onFloorChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
