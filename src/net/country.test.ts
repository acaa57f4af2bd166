/*
 * Checks fiscal years, country codes and item codes against India's entry, the only one in
 * `COUNTRIES`.
 */
import { afterEach, expect, it } from 'vitest'
import {
  countryOf,
  homeCountry,
  isCountryCode,
  itemCodeShapeOk,
  setHomeCountry,
  yearOf,
} from './country'

afterEach(() => setHomeCountry('IN'))

it('begins the fiscal year at midnight of 1 April in India', () => {
  // India is 330 minutes ahead of UTC: 18:29:59.999 is still 31 March there, so the year is 2024.
  expect(yearOf(Date.parse('2025-03-31T18:29:59.999Z'))).toBe(2024)
  expect(yearOf(Date.parse('2025-03-31T18:30:00Z'))).toBe(2025)
})

it('stays at home when told a country that it does not know', () => {
  // `toString` is inherited by plain objects: a lookup with `in` would take it for a country.
  for (const code of ['XX', 'toString', '', null, 91]) {
    setHomeCountry(code)
    expect(isCountryCode(code)).toBe(false)
    expect(countryOf(code).code).toBe('IN')
  }
  expect(homeCountry().code).toBe('IN')
})

it.each([
  ['1006', true],
  [' 10063010 ', true],
  ['996', false],
  ['100630101', false],
  ['10O6', false],
  ['10 06', false],
  [undefined, false],
])('takes %j as an item code: %s', (text, ok) => {
  expect(itemCodeShapeOk(text)).toBe(ok)
})
