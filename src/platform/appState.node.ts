let active = true
const listeners = new Set<(active: boolean) => void>()

export const isActive = (): boolean => active

export function onActiveChange(listener: (active: boolean) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Tests send the application to the back with it. */
export function setActive(now: boolean): void {
  active = now
  for (const listener of listeners) listener(now)
}
