/*
 * Fixes by example the initials, colours and column counts of tiles, including names without
 * letters, other scripts and a width of zero.
 */
import { expect, test } from 'vitest'
import { gridColumns, tileColour, tileInitials } from './tiles'

test('an item without a photo has its initials and its own colour', () => {
  const names = [
    '  ',
    '50-50',
    'soap',
    'Tata Salt 1kg',
    '7up 500 ml',
    'चना दाल',
    '(new) rice',
    '🥭juice',
  ]
  expect(names.map(tileInitials)).toEqual(['?', '?', 'SO', 'TS', 'UM', 'चद', 'NR', '🥭J'])
  expect([tileColour(''), tileColour('abc')]).toEqual(['c1', 'c3'])
})

test('tiles keep their width and never go below two columns', () => {
  // 1280 / 120 gives 10 and 360 / 156 gives 2.
  expect([gridColumns(1280, 's'), gridColumns(360, 'm'), gridColumns(0, 'l')]).toEqual([10, 2, 2])
})
