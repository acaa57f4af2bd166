/*
 * Pins the edges of dueBucket and the tally of dueCounts against one fixed day.
 */
import { expect, it } from 'vitest'
import { dueBucket, dueCounts } from './dueBucket'

const today = '2026-02-27'

// From 27 February 2026 the seventh day is 6 March, the last one in the week.
it.each([
  ['2026-02-26T23:59:00Z', 'overdue'],
  ['2026-02-27', 'today'],
  ['2026-02-28', 'week'],
  ['2026-03-06', 'week'],
  ['2026-03-07', 'later'],
  ['soon', 'none'],
  [null, 'none'],
])('%s is %s', (day, bucket) => expect(dueBucket(day, today)).toBe(bucket))

it('counts what is due within a week', () =>
  expect(dueCounts(['2026-01-01', today, '2026-03-01', '2026-05-01', null], today)).toEqual({
    overdue: 1,
    today: 1,
    week: 1,
  }))
