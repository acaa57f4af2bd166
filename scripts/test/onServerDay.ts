import { afterEach, beforeEach, vi } from 'vitest'

/** The phone's clock begins where that of a test's server does: else a test ends with the month or the year. */
export function onServerDay(): void {
  beforeEach(() => {
    const now = Date.parse('2026-12-22T06:00:00Z')
    vi.useFakeTimers({ toFake: ['Date'], now, shouldAdvanceTime: true })
  })
  afterEach(() => void vi.useRealTimers())
}
