/*
 * Pins how typed cash becomes paise, how counts wait for the server, and how a stored record is
 * read back.
 */
import { expect, it } from 'vitest'
import { EMPTY_OPEN, openingToPaise, readOpenState, withCount, withoutCount } from './openingCash'

// The upper limit itself is accepted: 20000000 rupees make exactly 2,000,000,000 paise, and one
// paisa more gives null.
it.each([
  ['2500', 2500_00],
  [' 2500.5 ', 2500_50],
  ['2500.50', 2500_50],
  ['0', 0],
  ['20000000', 2_000_000_000],
  ...['20000000.01', '1,000', '2500.', '.5', '-5', '2.505', ''].map(
    (text) => [text, null] as const,
  ),
] as const)('reads the typed cash "%s" as %s', (text, paise) => {
  expect(openingToPaise(text)).toBe(paise)
})

it('keeps one count a day until the server has just that one', () => {
  const monday = { day: '2027-03-29', paise: 100 }
  const tuesday = { day: '2027-03-30', paise: 200 }
  const again = { ...tuesday, paise: 300 }
  const both = withCount(withCount(withCount(EMPTY_OPEN, monday), tuesday), again)
  expect(both.pending).toEqual([monday, again])
  // Tuesday's 200 was replaced by 300, so confirming the old count must not remove the newer one.
  expect(withoutCount(both, tuesday).pending).toEqual([monday, again])
  expect(withoutCount(both, monday).pending).toEqual([again])
  expect(readOpenState(JSON.stringify(both))).toEqual(both)
})

// The last record holds its count without a list around it, and is read as a list of one.
it.each([
  [null, EMPTY_OPEN],
  ['no record', EMPTY_OPEN],
  ['{"countedDay":"1 April","skippedDay":7,"pending":{"day":"2027-04-01","paise":-1}}', EMPTY_OPEN],
  [
    '{"countedDay":"2027-04-01","pending":{"day":"2027-04-01","paise":250000}}',
    { ...EMPTY_OPEN, countedDay: '2027-04-01', pending: [{ day: '2027-04-01', paise: 250_000 }] },
  ],
])('reads the record %s', (text, state) => {
  expect(readOpenState(text)).toEqual(state)
})
