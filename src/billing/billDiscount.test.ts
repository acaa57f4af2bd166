/*
 * Checks how a bill discount is added up and capped, then split into whole paise.
 */
import { expect, it } from 'vitest'
import { allocateBillDiscount, billDiscountAmount } from './billDiscount'

it('adds up percentage and amount, but never takes off more than the bill', () => {
  expect(billDiscountAmount(3000, 1000, 500)).toBe(800)
  expect(billDiscountAmount(3000, 5000, 2000)).toBe(3000)
  expect(billDiscountAmount(3000, -100, -5)).toBe(0)
})

it('shares by largest remainder, ties to the first', () => {
  expect(allocateBillDiscount([100, 100, 100], 100)).toEqual([34, 33, 33])
  // The exact shares are 75.75 and 25.25: rounded down they leave one paisa, which goes to the
  // larger remainder.
  expect(allocateBillDiscount([300, 100], 101)).toEqual([76, 25])
  expect(allocateBillDiscount([150, 150, 100], 7)).toEqual([3, 2, 2])
  expect(allocateBillDiscount([0, -5, 10], 3)).toEqual([0, 0, 3])
  expect(allocateBillDiscount([0, 0], 3)).toEqual([0, 0])
})

it('shares amounts whose products floating point cannot hold', () => {
  // Products near 10^24 need BigInt remainders. The third is largest, about two thirds, and takes
  // the leftover paisa.
  const bases = [1_000_000_000_001, 1_000_000_000_002, 1_000_000_000_003]
  expect(allocateBillDiscount(bases, 1_000_000_000_000)).toEqual([
    333_333_333_333, 333_333_333_333, 333_333_333_334,
  ])
})
