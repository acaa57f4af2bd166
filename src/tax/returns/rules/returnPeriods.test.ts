/*
 * Pins down how period keys are named, when their returns fall due, which days they span and how
 * the lists run back in time. A quarter carries the calendar year it lies in, not the one its
 * financial year began in: Q42025 is January to March 2025, right after Q32024, and many expected
 * values turn on that. The lists are given a fixed "now", so the results do not change with the
 * day of the run.
 */
import { expect, it } from 'vitest'
import { filedPeriods } from './filesQuarterly'
import { dueDateFor, periodBounds, periodLabel, recentPeriods } from './returnPeriods'

// There is no month 13, so the last key cannot be read and comes back as its own label.
it.each([
  ['042025', 'April 2025'],
  ['Q42025', 'Jan-Mar 2025'],
  ['Q32024', 'Oct-Dec 2024'],
  ['132025', '132025'],
])('names %s', (key, label) => expect(periodLabel(key)).toBe(label))

// The due day lies in the month after the period, so December 2024 falls due in January 2025. The
// state matters only for a quarterly GSTR3B: 27 gives the 22nd, 09 the 24th, and no state the
// earlier of the two. "2025-04" is not a key of this form, so there is no date.
it.each([
  ['GSTR1', '032025', undefined, '2025-04-11'],
  ['GSTR1', 'Q32024', undefined, '2025-01-13'],
  ['GSTR1', 'Q42025', '09', '2025-04-13'],
  ['GSTR3B', '122024', undefined, '2025-01-20'],
  ['GSTR3B', 'Q42025', '27', '2025-04-22'],
  ['GSTR3B', 'Q42025', '09', '2025-04-24'],
  ['GSTR3B', 'Q42025', '', '2025-04-22'],
  ['GSTR3B', '2025-04', '27', undefined],
])('%s of %s in state %s is due on %s', (form, key, state, day) =>
  expect(dueDateFor(form, key, state)?.toISOString().slice(0, 10)).toBe(day),
)

it('spans whole months, and lists periods back over the year', () => {
  // February of a leap year: the end is one millisecond before the first of March, so no length of
  // a month is written down anywhere.
  expect(periodBounds('022024')).toEqual({
    from: '2024-02-01T00:00:00.000Z',
    to: '2024-02-29T23:59:59.999Z',
  })
  // The end of this quarter is counted from month 13 of 2024, which rolls over into January 2025.
  expect(periodBounds('Q32024')?.to).toBe('2024-12-31T23:59:59.999Z')
  // Months count from 0 in this constructor, so 10 is November, the eighth month of a year that
  // starts in April.
  expect(recentPeriods('MONTHLY', new Date(2025, 10, 15))).toHaveLength(8)
  // A given count replaces the one worked out from the year, and the list crosses New Year.
  expect(recentPeriods('MONTHLY', new Date(2026, 0, 10), 3)).toEqual(['012026', '122025', '112025'])
  // February is month 11 of the financial year, which makes four quarters; the least number of six
  // adds two from the year before.
  expect(recentPeriods('QUARTERLY', new Date(2026, 1, 10))).toEqual(
    'Q42026 Q32025 Q22025 Q12025 Q42025 Q32024'.split(' '),
  )
})

it('lists every period of the year, also where the shop changed how often it files', () => {
  // In February 2027 the financial year has run for 11 months. The former frequency ends with
  // December 2026, so January is the first month under the new one.
  const now = new Date(2027, 1, 10)
  const lists = (gstFilingFrequency: string, before: 'MONTHLY' | 'QUARTERLY') =>
    filedPeriods(
      { gstFilingFrequency, formerFrequencies: [{ frequency: before, until: '2026-12-31' }] },
      now,
    ).join(' ')
  // January and February fold into one quarter, while December back to April stay months. The list
  // is cut at 11 periods and so goes on beyond April 2026, which is why the pattern leaves its end
  // open.
  expect(lists('QUARTERLY', 'MONTHLY')).toMatch(/^Q42027 122026 .* 042026( |$)/)
  // The other way round: two single months, then the quarters before them, back to the oldest of
  // the six recent quarters.
  expect(lists('MONTHLY', 'QUARTERLY')).toBe('022027 012027 Q32026 Q22026 Q12026 Q42026 Q32025')
  // Where nothing really changed, the list has to equal the plain one for that frequency.
  expect(lists('QUARTERLY', 'QUARTERLY')).toBe(recentPeriods('QUARTERLY', now).join(' '))
  expect(lists('MONTHLY', 'MONTHLY')).toBe(recentPeriods('MONTHLY', now).join(' '))
})
