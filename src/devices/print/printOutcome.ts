/** How a print job or a search for printers ended. */
export type PrintOutcome =
  | { ok: true }
  | {
      ok: false
      reason: 'unavailable' | 'permission' | 'off' | 'failed'
      /** What went wrong, in the platform's words. */
      detail?: string | undefined
    }

const WORST_LAST = ['off', 'permission', 'failed'] as const

/** What to tell the user of several tries: a success, else what he can do most about. */
export function bestOutcome(outcomes: readonly PrintOutcome[]): PrintOutcome {
  if (outcomes.some(({ ok }) => ok)) return { ok: true }
  for (const reason of WORST_LAST) {
    const found = outcomes.find((outcome) => !outcome.ok && outcome.reason === reason)
    if (found) return found
  }
  return { ok: false, reason: 'unavailable' }
}
