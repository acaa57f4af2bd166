let isOpen = false
const listeners = new Set<() => void>()

/** Opens the assistant's drafts over whatever screen is on show, or closes them. */
export function openDrafts(open: boolean): void {
  isOpen = open
  for (const listener of listeners) listener()
}

export const draftsOpen = (): boolean => isOpen

export function onDrafts(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
