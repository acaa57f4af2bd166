import type { GstFiling } from '../client'
import { dueDateFor } from './returnPeriods'

const DAY_MS = 86_400_000

export interface ComingReturn {
  filing: GstFiling
  /** Below zero it is late. */
  days: number
}

/** The returns that are still to be filed, the most urgent first. */
export const comingUp = (
  filings: readonly GstFiling[],
  stateCode: string | null | undefined,
  now: number,
): ComingReturn[] =>
  filings
    .flatMap((filing) => {
      const due = dueDateFor(filing.returnType, filing.period, stateCode)
      if (!due || filing.status === 'FILED') return []
      return { filing, days: Math.ceil((due.getTime() - now) / DAY_MS) }
    })
    .sort((a, b) => a.days - b.days)
