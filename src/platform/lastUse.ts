import { msSince } from './msSince'

let usedAt = 0
const listeners = new Set<(unusedMs: number) => void>()

/** Somebody touches the application, types in it or scans. */
export function noteUse(): void {
  const unused = unusedMs()
  usedAt = Date.now()
  for (const listener of listeners) listener(unused)
}

export const unusedMs = (): number => msSince(usedAt)

/** Told of each use, and how long there had been none. */
export function onUse(listener: (unusedMs: number) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** For `onStartShouldSetResponderCapture`: it sees every touch, and takes none. */
export function seeTouch(): boolean {
  noteUse()
  return false
}
