/*
 * Pins down how moments are written on India's clock whatever zone the phone is in, how options
 * and languages change the text, and what comes back for input that cannot be read.
 */
import { dayPlus } from '#/billing/lawDays'
import { afterEach, describe, expect, it, vi } from 'vitest'
import { setLang } from '../i18n/tr'
import {
  dateText,
  dateTimeText,
  indiaDayOf,
  istDate,
  monthGrid,
  parseIso,
  shortDate,
  shortDateTime,
  timeText,
} from './dates'

// The zone and the language are shared by the whole process, so they are put back here even after
// a test that failed.
afterEach(async () => {
  vi.unstubAllEnvs()
  await setLang('en')
})

const afternoon = '2025-04-05T09:37:00Z'

// One zone is India's own, one lies far behind it and one far ahead, so a slip into the phone's
// zone would change the day or the hour.
describe.each(['Asia/Kolkata', 'America/Los_Angeles', 'Pacific/Kiritimati'])(
  'a phone in %s',
  (tz) => {
    it('shows the time of India', () => {
      vi.stubEnv('TZ', tz)
      // 18:45 UTC plus 5:30 is 00:15 on the next day, so both the date and the hour have to roll
      // over.
      const pastMidnight = '2025-04-05T18:45:00Z'
      expect([dateText(pastMidnight, 'en'), timeText(pastMidnight)]).toEqual([
        '6 Apr 2025',
        '12:15 am',
      ])
      expect(indiaDayOf(Date.parse(pastMidnight))).toBe('2025-04-06')
      expect(timeText('2025-04-05T06:30:00Z', true)).toBe('12:00 PM')
      expect(dateText('2025-04-05')).toBe('5 Apr 2025')
      // A text without a zone is read as India time already, so 15:07 stays 3:07 pm.
      expect(dateTimeText('2025-04-05T15:07:00')).toBe('5 Apr 2025, 3:07 pm')
      expect(dayPlus('2025-03-01', -1)).toBe('2025-02-28')
      // February 2026 begins on a Sunday and fills four weeks exactly; March 2025 begins on a
      // Saturday, after six empty cells.
      expect(monthGrid(2026, 2)).toHaveLength(28)
      expect(monthGrid(2025, 3).slice(0, 8)).toEqual([...Array(6), 1, 2])
    })
  },
)

it('writes a date as asked', () => {
  expect(dateText(afternoon, 'en', { pad: true })).toBe('05 Apr 2025')
  expect(dateText('2007-04-05', 'fr', { yy: true })).toBe('5 Apr 07')
  expect(dateTimeText(afternoon, 'en', { year: false })).toBe('5 Apr, 3:07 pm')
  expect(dateText(0)).toBe('1 Jan 1970')
})

it('gives the dash for a moment that is missing or cannot be read', () => {
  expect([dateText('soon'), timeText(''), dateTimeText(null), dateText(Number.NaN)]).toEqual(
    Array(4).fill('—'),
  )
  // The short forms take 0 as no date, while dateText(0) above is a real day in 1970.
  expect([shortDate(0), shortDateTime(''), istDate('soon', { month: 'long' })]).toEqual(
    Array(3).fill('—'),
  )
})

it('speaks the current language in short dates and in long ones', async () => {
  await setLang('gu')
  expect(shortDate(afternoon)).toBe('5 એપ્રિલ 2025')
  expect(istDate(afternoon, { day: '2-digit', month: 'short' })).toBe('05 એપ્રિલ')
  expect(istDate(afternoon, { month: 'long', year: 'numeric' })).toBe('એપ્રિલ 2025')
  // Only English weekdays are cut to three letters, so the Gujarati name stays whole.
  expect(
    istDate(afternoon, { weekday: 'short', day: 'numeric', month: 'long', year: 'numeric' }),
  ).toBe('શનિવાર, 5 એપ્રિલ 2025')
})

it('reads only real days in the strict form', () => {
  expect(parseIso(' 2025-04-05 ')).toEqual([2025, 4, 5])
  expect(parseIso('2024-02-29')).toEqual([2024, 2, 29])
  const refused = [
    '2025-4-5',
    '2025-13-01',
    '2025-04-31',
    '2025-02-29',
    ' 2025-04-5',
    '',
    undefined,
  ]
  expect(refused.map(parseIso)).toEqual(refused.map(() => undefined))
})
