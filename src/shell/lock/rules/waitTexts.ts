/** Minutes and seconds, rounded up: the pad is open when it shows 0:00. */
export function countdown(ms: number): string {
  const seconds = Math.max(0, Math.ceil(ms / 1000))
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`
}

export interface ServerWait {
  n: number
  unit: 'minute' | 'hour'
}

/** The wait that the server names in its sentence, so that it can be said in the person's language. */
export function serverWait(text: string | null | undefined): ServerWait | null {
  const [, n, unit] = /\b(\d{1,4}) (minute|hour)s?\b/.exec(text ?? '') ?? []
  return n && unit ? { n: Number(n), unit: unit === 'hour' ? 'hour' : 'minute' } : null
}
