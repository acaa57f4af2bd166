/*
 * Checks the last finished month, quarter and tax year against fixed moments, including one where
 * the day in India is already the next.
 */
import { expect, it } from 'vitest'
import { lastFy, lastMonthKey, lastQuarterKey } from './lastPeriods'

// In January 2027, three months back is October 2026: quarter 3 of 2026, and a year named 2026 - 1
// = 2025.
it.each([
  ['2027-01-10T12:00:00Z', '122026', 'Q32026', 'FY2025'],
  ['2026-05-15T12:00:00Z', '042026', 'Q42026', 'FY2025'],
  ['2026-07-10T12:00:00Z', '062026', 'Q12026', 'FY2025'],
  // 01:30 on 1 April in India.
  ['2027-03-31T20:00:00Z', '032027', 'Q42027', 'FY2026'],
])('what was over at %s', (now, month, quarter, year) => {
  const at = new Date(now)
  expect([lastMonthKey(at), lastQuarterKey(at), lastFy(at)]).toEqual([month, quarter, year])
})
