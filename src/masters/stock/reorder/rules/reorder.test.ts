/*
 * Checks the two readers of typed reorder settings, the size curve and the lead days, on good, bad
 * and blank text.
 */
import { expect, it } from 'vitest'
import { leadDaysOf } from './leadDays'
import { curveBad } from './sizeCurve'

it.each([
  ['S:1, M:2, L:2, XL:1', false],
  ['S=1; s = 2', true],
  ['S:0, M:0', true],
  ['Free size:1', false],
  ['XL-2:10', false],
  ['S:1000', true],
  ['1-2 Y:3\n3-4 Y:2', false],
  ['  ', false],
])('takes the size curve %j unless it is bad: %s', (typed, isBad) => {
  expect(curveBad(typed)).toBe(isBad)
})

// '0' truncates to 0, which is falsy, so it gets the usual 7 and not the minimum of 1.
it('plans with a week unless the days make sense', () => {
  expect(['0', '', 'x', '500', '12'].map(leadDaysOf)).toEqual([7, 7, 7, 180, 12])
})
