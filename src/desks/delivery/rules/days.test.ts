/*
 * Checks the rules for days, marks, billable months and rhythms at their edges, mostly with the
 * last value that passes beside the first that does not. The rules get today as an argument, so no
 * clock is faked.
 */
import { expect, test } from 'vitest'
import {
  billableMonthProblem,
  cleanQty,
  daysOf,
  EVERY_DAY,
  markDayProblem,
  markQtyProblem,
  markReasonProblem,
  maskOf,
  plannedOn,
  qtyMilli,
  statusOn,
  type SubscriptionTerms,
} from './days'
import { rhythmBody, rhythmLine, rhythmOk, withKind, EVERY_DAY_RHYTHM } from './rhythm'

const TERMS: SubscriptionTerms = { startOn: '2024-01-01', status: 'ACTIVE', daysMask: EVERY_DAY }

// Days 31 and 30 move to the last day of a shorter month. The mask 0b0010010 has the bits of
// Tuesday and Friday. Both ends of a pause are without a delivery, stoppedOn is the first day
// without one, and endOn is the last day with one.
test.each([
  [{ monthDay: 31 }, ['2024-02-29', '2025-02-28', '2025-04-30'], ['2025-04-29']],
  [{ monthDay: 30 }, ['2025-02-28'], ['2025-02-27']],
  [{ daysMask: 0b0010010 }, ['2027-07-06', '2027-07-02'], ['2027-07-07']],
  [
    { status: 'PAUSED', pausedFrom: '2025-05-02', pausedUntil: '2025-05-04' },
    ['2025-05-01', '2025-05-05'],
    ['2025-05-02', '2025-05-04'],
  ],
  [{ status: 'STOPPED', stoppedOn: '2025-05-02' }, ['2025-05-01'], ['2025-05-02']],
  [{ endOn: '2025-05-02' }, ['2025-05-02'], ['2025-05-03', '2023-12-31']],
] as const)('%o is delivered on %o, and not on %o', (more, planned, others) => {
  const terms = { ...TERMS, ...more }
  expect(planned.filter((day) => !plannedOn(terms, day))).toEqual([])
  expect(others.filter((day) => plannedOn(terms, day))).toEqual([])
})

test('a mark has its days, its reason and its quantity', () => {
  const today = '2025-06-30'
  const dayProblem = (day: string, more = {}) => markDayProblem({ ...TERMS, ...more }, day, today)
  // 29 April is exactly 62 days before 30 June and still passes; the day before it does not.
  expect(dayProblem('2025-04-29')).toBeNull()
  expect(dayProblem('2025-04-28')).toContain('62 days')
  expect(dayProblem('2025-07-01')).toContain('still to come')
  expect(dayProblem('2025-02-29')).toBe('Not a real date')
  expect(dayProblem('2025-06-20', { status: 'STOPPED', stoppedOn: '2025-06-20' })).toContain(
    'stopped',
  )
  // Stopped without a date counts as stopped on any day.
  expect(statusOn({ ...TERMS, status: 'STOPPED' }, today)).toBe('STOPPED')
  // The 23rd is 7 days back and free, the 22nd is 8. " ok " is trimmed to two letters, one too few
  // for a reason.
  expect(markReasonProblem('2025-06-23', today, '')).toBeNull()
  expect(markReasonProblem('2025-06-22', today, ' ok ')).toContain('reason')

  const quantity = (status: string, amount: string, cansReturned = 0, tracksCans = false) =>
    markQtyProblem({ status, quantity: amount, cansReturned }, tracksCans)
  expect(quantity('SKIPPED', '0.000')).toBeNull()
  expect(quantity('SKIPPED', '1')).toBe('A skipped day delivers nothing')
  expect(quantity('DELIVERED', '0')).toBe('Mark the day skipped instead of 0')
  // 100000 is 100,000,000 thousandths, just over the limit of 99,999,999.
  expect(quantity('CHANGED', '100000')).toBe('Quantity is too large')
  expect(quantity('CHANGED', '2.5', 0, true)).toBe('Cans are whole numbers')
  expect(quantity('DELIVERED', '1', 10_000)).toContain('9999')
  // Only cleanQty trims what was typed; qtyMilli takes " 2 " for no quantity.
  expect([cleanQty(' 1.50 '), cleanQty('007'), cleanQty('1.2345'), qtyMilli(' 2 ')]).toEqual([
    '1.5',
    '7',
    null,
    null,
  ])
  // No days and an unknown day 8 both give null; Sunday alone is the seventh bit, 64.
  expect([maskOf([]), maskOf([1, 8]), maskOf([7]), daysOf(127).length]).toEqual([null, null, 64, 7])
})

test('a month is billed from its last day on', () => {
  expect(billableMonthProblem('2025-03', '2025-03-31')).toBeNull()
  expect(billableMonthProblem('2025-03', '2025-03-30')).toContain('not over yet')
  expect(billableMonthProblem('2025-13', '2025-03-30')).toBe('month must be YYYY-MM')
})

test('a rhythm says its days', () => {
  const chosen = withKind(EVERY_DAY_RHYTHM, 'weekdays')
  expect(rhythmOk(chosen)).toBe(false)
  // The days are sent in order, however they were tapped.
  expect(rhythmBody({ ...chosen, days: [5, 1, 3] })).toEqual({ days: [1, 3, 5], monthDay: null })
  expect(rhythmBody({ ...chosen, kind: 'monthly', monthDay: '31' })).toEqual({ monthDay: 31 })
  expect(rhythmOk({ ...chosen, kind: 'monthly', monthDay: '32' })).toBe(false)
  expect([{ days: [3] }, { days: [1, 3, 5] }, { days: [], monthDay: 5 }].map(rhythmLine)).toEqual([
    'Weekly, on Wed',
    'Mon, Wed, Fri',
    'Once a month, on day 5',
  ])
})
