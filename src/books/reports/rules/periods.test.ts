/*
 * Pins the day ranges that report period choices must give, as ISO days and as the moments sent to
 * the server. Each case fixes its own clock with an Indian offset, so the results do not hang on
 * the machine's time zone or today's date.
 */
import { expect, it } from 'vitest'
import { insightRange } from './insightRange'
import { periodRange } from './periodRange'
import { reportDates } from './reportDates'

// Both ends count: 25 February to 3 March is seven days. The year of "fy" starts on 1 April, so
// February 2027 still belongs to the one begun in 2026.
it.each([
  ['2027-03-03T12:00:00+05:30', 'last7', '2027-02-25', '2027-03-03'],
  ['2027-03-03T12:00:00+05:30', 'last30', '2027-02-02', '2027-03-03'],
  ['2027-02-15T12:00:00+05:30', 'fy', '2026-04-01', '2027-02-15'],
  // Still 31 March in London.
  ['2027-04-01T00:40:00+05:30', 'fy', '2027-04-01', '2027-04-01'],
  ['2027-03-31T12:00:00+05:30', 'lastMonth', '2027-02-01', '2027-02-28'],
  ['2026-01-15T12:00:00+05:30', 'lastMonth', '2025-12-01', '2025-12-31'],
  ['2024-03-10T12:00:00+05:30', 'lastMonth', '2024-02-01', '2024-02-29'],
] as const)('at %s, %s is from %s to %s', (now, choice, from, to) => {
  expect(insightRange(choice, '', '', new Date(now))).toEqual({ from, to })
})

it.each([
  ['2026-04-10', '2026-04-10', { from: '2026-04-10', to: '2026-04-10' }],
  [' 2026-04-01 ', '2026-04-30', { from: '2026-04-01', to: '2026-04-30' }],
  ['2026-04-10', '2026-04-01', null],
  ['2026-02-31', '2026-04-01', null],
  ['2026-4-1', '2026-04-30', null],
  ['2026-04-01', '', null],
])('typed days %s and %s', (from, to, range) => {
  expect(reportDates('custom', from, to)).toEqual(range)
  expect(insightRange('custom', from, to)).toEqual(range)
})

it('asks for whole days in India, the same ones all day', () => {
  const may8 = (time: string) => new Date(`2026-05-08T${time}+05:30`)
  // Midnight of 2 May in India is 18:30 UTC on 1 May, and the last moment is one millisecond
  // before 9 May there.
  const week = { from: '2026-05-01T18:30:00.000Z', to: '2026-05-08T18:29:59.999Z' }
  expect(periodRange('last7', '', '', may8('00:10:42'))).toEqual(week)
  expect(periodRange('last7', '', '', may8('23:50:00'))).toEqual(week)
  expect(periodRange('month')).toEqual({})
  expect(reportDates('month', '', '', may8('00:10:00'))).toEqual({
    from: '2026-05-01',
    to: '2026-05-08',
  })
})
