import { msSince } from './msSince'

let usedAt = 0

/** Somebody touches the application, types in it or scans. */
export function noteUse(): void {
  usedAt = Date.now()
}

export const unusedMs = (): number => msSince(usedAt)

/** For `onStartShouldSetResponderCapture`: it sees every touch, and takes none. */
export function seeTouch(): boolean {
  noteUse()
  return false
}
