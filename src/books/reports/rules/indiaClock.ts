const INDIA_OFFSET_MS = 19_800_000

/** The time of a moment on a clock in India, as 17:05; nothing where there is no moment. */
export function indiaClock(at: unknown): string {
  const ms = typeof at === 'string' ? Date.parse(at) : Number.NaN
  return Number.isNaN(ms) ? '' : new Date(ms + INDIA_OFFSET_MS).toISOString().slice(11, 16)
}
