/*
 * Turns a stored test result back into a checked object, or null when nothing was kept, the JSON
 * is broken or a field has the wrong type.
 */
import { isRecord } from '#/net/isRecord'

/** How a device's last test on this phone ended. */
export interface DeviceTestResult {
  ok: boolean
  text: string
  /**
   * Milliseconds, as Date.now() gives them.
   */
  at: number
}

const LONGEST = 200

export function parseTestResult(kept: string | null): DeviceTestResult | null {
  try {
    const result: unknown = JSON.parse(kept ?? 'null')
    if (!isRecord(result)) return null
    const { ok, text, at } = result
    const isResult = typeof ok === 'boolean' && typeof text === 'string' && typeof at === 'number'
    return isResult ? { ok, text: text.slice(0, LONGEST), at } : null
  } catch {
    return null
  }
}
