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

const onTouch = new Set<() => void>()

/** Told of each touch before it does anything. */
export const beforeTouches = (listener: () => void): void => void onTouch.add(listener)

/** For `onStartShouldSetResponderCapture`: it sees every touch, and takes none. */
export function seeTouch(): boolean {
  for (const listener of onTouch) listener()
  noteUse()
  return false
}
