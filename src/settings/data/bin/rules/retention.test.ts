/*
 * Checks the end of a deleted record's time in the bin: days left round up, so 29 days and an hour
 * count as 30, and at the exact end it is gone.
 */
import { expect, test } from 'vitest'
import { daysLeftUntil, pastRetention, purgeAtMs } from './retention'

const at = (time: string) => Date.parse(`2026-${time}:00Z`)

test.each([
  ['12-01T10:00', '12-02T09:00', 30, false],
  ['12-01T10:00', '12-30T10:00', 1, false],
  ['12-01T10:00', '12-31T10:00', 0, true],
  // Deleted before there was a limit: until 9 November.
  ['03-05T10:00', '11-08T10:00', 1, false],
])('deleted on %s, on %s there are %i days left', (deleted, now, days, isGone) => {
  expect(daysLeftUntil(purgeAtMs(at(deleted)), at(now))).toBe(days)
  expect(pastRetention(at(deleted), at(now))).toBe(isGone)
})
