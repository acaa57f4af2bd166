/*
 * Pins down the small checks on typed numbers, dates, stays, batches and MRP units, mostly at the
 * edges where an answer flips. The problem checks return null for acceptable text and a sentence
 * otherwise, so the tests compare with null or with the words.
 */
import { expect, it } from 'vitest'
import { dayFarProblem, futureDayProblem } from './dayProblems'
import { daysBetween } from './daysBetween'
import { doctorRegProblem } from './doctorRegProblem'
import { hasExpiry } from './expiryDay'
import { luhnOk } from './luhnOk'
import { mrpPerWord } from './mrpPerWord'
import { ewayNoProblem, huidProblem, imeiProblem, vehicleNoProblem } from './numberProblems'
import { stayFlags } from './stayFlags'

it('checks the numbers that have a known form', () => {
  // Blank text is fine for every check here, even ' - ' for a vehicle; whether a field must be
  // filled is not their concern.
  const fine: [(text: string) => string | null, string[]][] = [
    [imeiProblem, ['', ' 490154203237518 ']],
    [huidProblem, ['', 'ab12CD']],
    [vehicleNoProblem, [' - ', 'gj-01-ab-1234', '22 BH 1234 AB', 'DL1C1']],
    [ewayNoProblem, ['', '123456789012']],
    [doctorRegProblem, ['', 'MMC-123456']],
  ]
  // The first IMEI differs from the good one above only in its last digit, so its length is right
  // and the check digit alone refuses it.
  const wrong: [(text: string) => string | null, string[]][] = [
    [imeiProblem, ['490154203237519', '49015420323751', 'abc']],
    [huidProblem, ['ab12C', 'ab12CDE', 'ab-2CD']],
    [vehicleNoProblem, ['G01AB1234', 'GJ01AB']],
    [ewayNoProblem, ['111111111111', '12345678901', '12345678901a']],
    [doctorRegProblem, ['MMC', '1', '1'.repeat(21)]],
  ]
  for (const [check, texts] of fine) for (const text of texts) expect(check(text), text).toBeNull()
  for (const [check, texts] of wrong)
    for (const text of texts) expect(check(text), text).not.toBeNull()
  // '18' by itself would pass, as 1 doubled plus 8 makes 10; the letter is what fails '18a'. Empty
  // text has no digits to add up and fails too.
  expect([luhnOk('0'), luhnOk(''), luhnOk('18a')]).toEqual([true, false, false])
})

it('counts days over the calendar', () => {
  // 2024 is a leap year, so 29 February lies between the two days and the count is 2, not 1.
  expect(daysBetween('2024-02-28', '2024-03-01')).toBe(2)
  expect(daysBetween('2024-03-01', '2024-02-28')).toBe(-2)
  // The first has the right form but 2023 had no 29 February; the next two are not exactly ten
  // characters long.
  for (const day of ['2023-02-29', '2024-1-05', ' 2024-01-05', null]) {
    expect(daysBetween(day, '2024-01-01')).toBeNull()
  }
  // The window is 366 days and includes its ends: 2026-06-02 and 2024-05-31 are each exactly 366
  // days from 2025-06-01, and 2026-06-03 is 367.
  const far = (day: string) => dayFarProblem(day, '2025-06-01', 'The start date')
  expect([far(''), far('2026-06-02'), far('2024-05-31')]).toEqual([null, null, null])
  expect(far('2026-06-03')).toMatch(/^The start date \(2026-06-03\) is more than a year/)
  expect(far('2026-06-31')).toBe('The start date is not a real date')
  expect(futureDayProblem('2025-06-01', '2025-06-01', 'It')).toBeNull()
  expect(futureDayProblem('2025-06-02', '2025-06-01', 'It')).toBe('It cannot be after today')
})

it('tells the desk what is odd about a stay', () => {
  const today = '2025-06-02'
  expect(stayFlags({ isNew: true, checkInOn: '2025-06-01', today })).toEqual([
    { code: 'BOOKED_IN_PAST', days: 1 },
  ])
  expect(stayFlags({ status: 'BOOKED', checkInOn: today, today })).toEqual([])
  expect(
    stayFlags({ maxGuests: 2, guests: 3, status: 'CHECKED_IN' }).map(({ code }) => code),
  ).toEqual(['OVER_CAPACITY', 'NO_ID_PROOF'])
})

it('knows a batch that does not expire, and what an MRP is for', () => {
  // Only the first ten characters count, so a full timestamp on the no-expiry day is recognised as
  // well.
  expect(['2099-12-31T00:00:00.000Z', '', null, '2026-05-31'].map(hasExpiry)).toEqual([
    false,
    false,
    false,
    true,
  ])
  expect([mrpPerWord('Sqf'), mrpPerWord('PCS'), mrpPerWord(null)]).toEqual(['sq ft', null, null])
})
