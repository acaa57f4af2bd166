/*
 * Checks how cash discounts, schemes and the landed cost of a piece are worked out.
 */
import { expect, it } from 'vitest'
import { cashDiscountBpsOf, landedPerUnitPaise, schemeFree } from './distributorTerms'

it('reads a cash discount, a scheme and the cost of a piece', () => {
  expect(['1.5', '20', '0', '20.01', '2.555', ''].map(cashDiscountBpsOf)).toEqual([
    150,
    2000,
    0,
    null,
    null,
    null,
  ])
  expect([schemeFree('25', '10+1'), schemeFree('9', '10+1'), schemeFree('24', ' 12 + 2 ')]).toEqual(
    ['2', '', '4'],
  )
  const line = {
    quantity: '10',
    free: '1',
    unitCostPaise: 5000,
    discountBps: 1000,
    discountPaise: 0,
  }
  // 10 × 5000 is 50000, less 10% is 45000, and over 11 pieces 4090.9 rounds to 4091.
  expect(landedPerUnitPaise(line)).toBe(4091)
  // One paisa more than the 45000 that is left would make the cost negative.
  expect(landedPerUnitPaise({ ...line, discountPaise: 45_001 })).toBeNull()
  expect(landedPerUnitPaise({ ...line, quantity: '0' })).toBeNull()
})
