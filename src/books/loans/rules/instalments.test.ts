/*
 * Checks the instalment calendar and the written forms of rates and keys, with fixed moments
 * passed in so that the real clock plays no part.
 */
import { describe, expect, it } from 'vitest'
import { emiIdempotencyKey, nextInstalment, ratePercent } from './instalments'

describe('nextInstalment', () => {
  // The first two rows straddle midnight in India: 00:10 on 1 March there is still 28 February in
  // UTC, yet instalment 2 must be next. They also show day 31 becoming 28 and staying 28 in March.
  it.each([
    ['2026-01-31', 3, '2026-02-28T23:00:00+05:30', 1, '2026-02-28'],
    ['2026-01-31', 3, '2026-03-01T00:10:00+05:30', 2, '2026-03-28'],
    ['2026-04-15', 12, '2026-05-15T09:00:00+05:30', 1, '2026-05-15'],
    ['2026-12-10', 12, '2027-01-11T09:00:00+05:30', 2, '2027-02-10'],
  ])('of a loan from %s over %i months, at %s', (startDate, tenureMonths, now, number, day) => {
    const next = nextInstalment({ startDate, tenureMonths }, new Date(now))
    expect([next?.number, next?.dueDate.toISOString().slice(0, 10)]).toEqual([number, day])
  })

  it('is none once the last one is past', () => {
    const loan = { startDate: '2026-01-31', tenureMonths: 3 }
    // The three dates end on 28 April.
    expect(nextInstalment(loan, new Date('2026-04-29T09:00:00+05:30'))).toBeNull()
  })
})

it('writes rates and keys', () => {
  expect([0, 5, 10, 125, 1205, 1250, 10_000].map(ratePercent)).toEqual([
    '0%',
    '0.05%',
    '0.1%',
    '1.25%',
    '12.05%',
    '12.5%',
    '100%',
  ])
  expect(emiIdempotencyKey('L-2026-ABCDEFGHJKLM', '2026-08-05', 1_672_550)).toBe(
    'emi:ABCDEFGHJKLM:2026-08-05:1672550',
  )
})
