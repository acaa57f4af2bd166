export const SAME_CODE_MS = 1500

export interface ScanGate {
  /** Whether to take a code that was read at this time. */
  accept: (code: string, time: number) => boolean
}

/**
 * A camera reads a code again and again while it is held up: the first read counts, until the code was
 * out of sight for a while. Each code by itself, since two in sight are read in turn.
 */
export function scanGate(window: number = SAME_CODE_MS): ScanGate {
  const lastRead = new Map<string, number>()
  return {
    accept(code, time) {
      const last = lastRead.get(code)
      lastRead.set(code, time)
      return last === undefined || time - last >= window
    },
  }
}
