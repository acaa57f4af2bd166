/*
 * Pins down `flagByRange`: three ways to write a range, the upper end as normal, and no flag for
 * words, blanks or null.
 */
import { expect, it } from 'vitest'
import { flagByRange } from './sample'

it.each([
  ['118', '70-100', 'HIGH'],
  ['69.5', '70 – 100', 'LOW'],
  ['100', '70 to 100', 'NORMAL'],
  ['Nil', '70-100', ''],
  ['', '70-100', ''],
  ['118', 'up to 100', ''],
  ['118', null, ''],
])('a result of “%s” in a range of “%s” begins with the flag “%s”', (result, range, flag) =>
  expect(flagByRange(result, range)).toBe(flag),
)
