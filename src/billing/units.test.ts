/*
 * Checks the integer arithmetic beneath every amount: exact quotients first, then the texts typed
 * into it, the texts written from it, and the rounding to whole rupees. Most cases are rows of
 * input and output run through one helper. The quotients are also compared with BigInt results,
 * which have no limit of size.
 */
import { describe, expect, it } from 'vitest'
import { timesOver, timesOverDown } from './rounding'
import {
  exchangeGapPaise,
  formatPaise,
  formatRoundOff,
  hundredthsOf,
  millisToQtyString,
  paiseToInput,
  percentDiscountPaise,
  qtyToMillis,
  roundOffPaise,
  rupeesToPaise,
} from './units'

/**
 * Rows are compared with toBe, so outputs must be primitives. The input goes along as the message
 * and names the row that failed.
 */
const table = <A, B>(of: (input: A) => B, rows: [A, B][]) => {
  for (const [input, output] of rows) expect(of(input), JSON.stringify(input)).toBe(output)
}

/**
 * BigInt division cuts toward zero, so the remainder is first made non-negative and taken off: −7
 * over 4 becomes −8 over 4, which is −2.
 */
const floor = (x: bigint, y: bigint) => (x - (((x % y) + y) % y)) / y

describe('exact quotients', () => {
  it('rounds halves toward plus infinity', () => {
    expect([timesOver(5, 1, 2), timesOver(-5, 1, 2), timesOver(-7, 1, 4)]).toEqual([3, -2, -2])
    expect([timesOverDown(7, 1, 4), timesOverDown(-7, 1, 4)]).toEqual([1, -2])
  })

  it('agrees with wide integers where a product leaves the safe range', () => {
    // 9007199254740991 × 9999 ÷ 10000 in floating point lands one off.
    expect(timesOver(Number.MAX_SAFE_INTEGER, 9999, 10_000)).toBe(9006298534815517)
    // A fixed seed gives the same 2000 cases on every run, so a failure can be repeated.
    let seed = 7
    const next = (below: number) => (seed = (seed * 48_271) % 2_147_483_647) % below
    for (let i = 0; i < 2000; i++) {
      // The first factor stays within 2 to the 50th either way and is exact; its product with the
      // second can leave the safe range.
      const [a, b, d] = [next(2 ** 31) * next(2 ** 20) - 2 ** 50, next(20_000), 1 + next(10_000)]
      const [n, w] = [BigInt(a) * BigInt(b), BigInt(d)]
      // Adding half the divisor before flooring rounds halves up: −5 over 2 is floor(−8 / 4),
      // again −2.
      expect(timesOver(a, b, d)).toBe(Number(floor(2n * n + w, 2n * w)))
    }
  })
})

describe('typed texts', () => {
  it('become whole paise, thousandths and basis points, or nothing', () => {
    table(rupeesToPaise, [
      ['1,00,000', 10_000_000],
      [' 7.5 ', 750],
      ['12.345', null],
      ['12,50', null],
      ['-5', null],
      ['.5', null],
      ['5.', null],
      ['', null],
      ['99999999999999999', null],
    ])
    // Zero is refused here, though it is a valid amount of money, and commas are not taken out.
    table(qtyToMillis, [
      ['2', 2000],
      ['0.001', 1],
      ['0', null],
      ['0.000', null],
      ['1.2345', null],
      ['1,000', null],
    ])
    table<unknown, number | null>(hundredthsOf, [
      [12.5, 1250],
      ['', 0],
      [null, 0],
      ['1234567890', null],
    ])
  })

  it('give a discount of at most everything', () => {
    // Half of 1001 is 500.5, and the half paisa goes to the discount.
    expect(percentDiscountPaise(1001, '50')).toBe(501)
    expect(percentDiscountPaise(999, '100')).toBe(999)
    expect(percentDiscountPaise(999, '100.01')).toBeNull()
    expect(percentDiscountPaise(999, '')).toBe(0)
  })
})

it('writes money and quantities the Indian way', () => {
  table(formatPaise, [
    [12_345_678, '₹1,23,456.78'],
    [100_000_000, '₹10,00,000.00'],
    [-123_456, '-₹1,234.56'],
    [-5, '-₹0.05'],
    [0, '₹0.00'],
  ])
  table(formatRoundOff, [
    [50, '+₹0.50'],
    [-49, '-₹0.49'],
    [0, '₹0.00'],
  ])
  table(paiseToInput, [
    [1250, '12.50'],
    [1200, '12'],
    [-5, '-0.05'],
  ])
  table(millisToQtyString, [
    [1500, '1.5'],
    [1050, '1.05'],
    [2000, '2'],
    [5, '0.005'],
  ])
})

it('brings amounts to whole rupees', () => {
  // The half goes up below zero as well: −1250 becomes −1200, not −1300.
  table(roundOffPaise, [
    [1250, 50],
    [1249, -49],
    [1200, 0],
    [-1250, 50],
    [-1249, 49],
  ])
  // The gap of 250 is rounded after its sign is dropped, so both orders give 300.
  expect([exchangeGapPaise(1000, 1250), exchangeGapPaise(1250, 1000)]).toEqual([300, 300])
})
