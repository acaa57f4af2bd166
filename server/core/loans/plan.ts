import type { ScheduleRow } from '#/books/loans/client'
import { timesOver } from '#/billing/rounding'

const MONTHS_BPS = 12 * 10_000

/** What a month costs on what is owed. */
export const monthlyInterest = (owedPaise: number, annualRateBps: number): number =>
  timesOver(owedPaise, annualRateBps, MONTHS_BPS)

/** The equal monthly instalment that clears a loan, to the paisa. */
export function instalmentOf(paise: number, annualRateBps: number, months: number): number {
  const rate = annualRateBps / MONTHS_BPS
  if (rate === 0) return Math.ceil(paise / months)
  const growth = (1 + rate) ** months
  return Math.round((paise * rate * growth) / (growth - 1))
}

interface Owed {
  owedPaise: number
  annualRateBps: number
  emiPaise: number
  /** From the next instalment on. */
  dueDates: readonly Date[]
}

export interface PlannedRow extends ScheduleRow {
  interestPaise: number
  principalPaise: number
}

/** Instalment by instalment until nothing is owed. The last one takes along what rounding left over. */
export function planOf({ owedPaise, annualRateBps, emiPaise, dueDates }: Owed): PlannedRow[] {
  const rows: PlannedRow[] = []
  let owed = owedPaise
  for (const dueDate of dueDates) {
    if (owed === 0) break
    const interestPaise = monthlyInterest(owed, annualRateBps)
    const left = owed + interestPaise - emiPaise
    // Each month rounds by half a paisa at most, and that grows a little.
    const isLast = left <= 2 * dueDates.length || rows.length === dueDates.length - 1
    const principalPaise = isLast ? owed : emiPaise - interestPaise
    owed -= principalPaise
    rows.push({
      dueDate: dueDate.toISOString().slice(0, 10),
      interestPaise,
      principalPaise,
      totalPaise: interestPaise + principalPaise,
    })
  }
  return rows
}
