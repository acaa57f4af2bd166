/*
 * Pins down how GST is taken out of a paid total, and which spellings count as one category.
 */
import { expect, it } from 'vitest'
import { categoryKey, mergeCategories } from './categories'
import { taxableFromPaid } from './taxableFromPaid'

// 84746 plus 15254 GST makes 100000 exactly. For 100002 nothing fits: 84747 makes 100001 and 84748
// already makes 100003.
it.each([
  [118_000, 1800, 100_000],
  [100_000, 1800, 84_746],
  [100_002, 1800, null],
  [0, 1800, 0],
  [200_000_000_000, 0, 200_000_000_000],
  [100.5, 1800, null],
  [-1, 0, null],
])('%d paise paid at %d basis points were %s before GST', (paid, rate, taxable) =>
  expect(taxableFromPaid(paid, rate)).toBe(taxable),
)

it('knows a category however it is written', () => {
  const written = ['Phone & internet', 'Salaries', 'Tea & snacks', ' RENTS ', 'Bus', 'किराया']
  expect(written.map(categoryKey)).toEqual([
    'phone internet',
    'salary',
    'tea snack',
    'rent',
    'bus',
    'किराया',
  ])
  expect(mergeCategories(['rent', 'Salary'], ['Rent', 'Salaries', ' ', 'Repairs'])).toEqual([
    'rent',
    'Salary',
    'Repairs',
  ])
})
