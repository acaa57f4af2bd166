/*
 * Checks what part of a loan loses its cover when bags leave.
 */
import { expect, it } from 'vitest'
import { uncoveredPaise } from './lot'

it.each([
  [20, 0, 0],
  [21, 800_00, 0],
  [200, 64_000_00, 64_000_00],
])('says what of the loan %i bags that leave would open', (bags, paise, withoutMostPaise) => {
  // 80 bags at 800_00 cover the loan exactly, so the 21st leaving opens 800_00.
  const lot = { bagsBalance: 100, loanPerBagPaise: 800_00, principalPaise: 64_000_00 }
  expect(uncoveredPaise(lot, bags)).toBe(paise)
  expect(uncoveredPaise({ ...lot, loanPerBagPaise: null }, bags)).toBe(withoutMostPaise)
})
