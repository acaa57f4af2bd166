/*
 * Checks which badge and wording a stock entry gets, and when it gets none.
 */
import { expect, test } from 'vitest'
import { stockBadge } from './stockBadge'

// Below zero is out just like 0, and 5 at a level of 5 is not low, as the comparison is strict.
test.for([
  ['0', '5', 'out', 'Out of stock'],
  ['-2', null, 'out', 'Out of stock'],
  ['', null, 'out', 'Out of stock'],
  ['5', '5', 'ok', 'In stock: 5'],
  ['4.500', '5', 'low', 'Low stock: 4.5'],
  ['10', 'some', 'ok', 'In stock: 10'],
  ['3.000', null, 'ok', 'In stock: 3'],
] as const)('%s of at least %s is %s', ([onHand, reorderLevel, kind, text]) => {
  expect(stockBadge({ onHand, reorderLevel })).toEqual({ kind, text })
})

test('nothing is said of what nobody counted', () => {
  expect(stockBadge({ onHand: 'some', reorderLevel: null })).toBeNull()
  expect(stockBadge(undefined)).toBeNull()
})
