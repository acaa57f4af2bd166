import { inTime } from './fetchWithTimeout'

/** So long is a link waited for that only adds to a message. */
export const LINK_WAIT_MS = 3000

/** What the work gives, or nothing once it fails or takes too long. */
export const withinMs = <T>(work: Promise<T>, ms: number): Promise<T | undefined> =>
  inTime(work, ms).catch(() => undefined)
