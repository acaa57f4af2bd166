/*
 * Checks offers and coupons by worked sums, first for a single quantity and then for several lines
 * counted together. Quantities are thousandths in schemeEffect and text in schemeShares, and money
 * is in paise.
 */
import { expect, it } from 'vitest'
import { couponAmountPaise } from './coupons'
import { schemeEffect, schemeShares } from './schemes'

it('gives free goods and bundle prices for whole sets', () => {
  const twoPlusOne = { kind: 'BUY_X_GET_Y', buyMillis: 2000, freeMillis: 1000 } as const
  // 5000 holds two whole sets of 2000, each giving 1000; the 1000 left over earns nothing.
  expect(schemeEffect(5000, 100, twoPlusOne)).toEqual({ freeMillis: 2000, offPaise: 0 })
  expect(schemeEffect(1500, 100, twoPlusOne).freeMillis).toBe(0)
  const three = { kind: 'BUY_N_AT_PRICE', buyMillis: 3000, bundlePricePaise: 10_000 } as const
  // Three at 4000 cost 12,000, so each of the two sets saves 2000.
  expect(schemeEffect(7000, 4000, three).offPaise).toBe(4000)
  // Three at 3000 cost less than the bundle, and the negative saving is held at 0.
  expect(schemeEffect(7000, 3000, three).offPaise).toBe(0)
})

it('counts the lines of a scheme together', () => {
  const lines = [
    { qty: '2', unitPricePaise: 4000 },
    { qty: '1', unitPricePaise: 3000 },
  ]
  const free = { kind: 'BUY_X_GET_Y', buyQty: '3', freeQty: '1' } as const
  const freeOf = (...more: typeof lines) =>
    schemeShares(free, [...lines, ...more]).map((share) => share.free)
  expect(freeOf()).toEqual([null, '1'])
  // At equal prices the last line takes the gift.
  expect(freeOf({ qty: '0.5', unitPricePaise: 3000 })).toEqual([null, null, '1'])
  // An unreadable quantity counts as zero, and such a line can't hold the gift although it is the
  // cheapest.
  expect(freeOf({ qty: 'x', unitPricePaise: 1 })).toEqual([null, '1', null])
  const bundle = { kind: 'BUY_N_AT_PRICE', buyQty: '3', bundlePricePaise: 10_000 } as const
  // The lines come to 11,000 for three, on average 3667 each. A set then costs 11,001 and saves
  // 1001, shared out as 8000 to 3000.
  expect(schemeShares(bundle, lines)).toEqual([
    { free: null, offPaise: 728 },
    { free: null, offPaise: 273 },
  ])
  expect(schemeShares({ ...bundle, buyQty: '' }, lines)[0]?.offPaise).toBe(0)
})

it('counts the pieces of a box, and gives none out of a closed one', () => {
  const box = { qty: '3', unitPricePaise: 480_00, unitFactor: '12' }
  const piece = { qty: '1', unitPricePaise: 40_00 }
  const three = { kind: 'BUY_N_AT_PRICE', buyQty: '3', bundlePricePaise: 100_00 } as const
  // 36 pieces are twelve times three: 1,200 rupees in place of 1,440.
  expect(schemeShares(three, [box])[0]?.offPaise).toBe(240_00)

  const free = (buyQty: string, ...lines: (typeof box | typeof piece)[]) =>
    schemeShares({ kind: 'BUY_X_GET_Y', buyQty, freeQty: '1' }, lines).map((share) => share.free)
  const one = { ...box, qty: '1' }
  // The one free piece is a twelfth of a box, which rounds down to no box.
  expect(free('12', one)).toEqual([null])
  expect(free('12', { ...box, qty: '12' })).toEqual(['1'])
  // Eighteen of 36 are a box and a half, and only the box can stand there.
  expect(free('2', box)).toEqual(['1'])
  // Thirteen pieces make six sets. A piece costs 4000 paise on both lines, but only the loose line
  // can hold exactly six.
  expect(free('2', piece, one)).toEqual(['6', null])
})

it('never takes more off than a coupon or a bill holds', () => {
  const tenPercent = { kind: 'PERCENT', valueBps: 1000 } as const
  expect(couponAmountPaise(100_000, { ...tenPercent, maxDiscountPaise: 5000 })).toBe(5000)
  // A cap of 0 means no cap, so the full ten percent comes off.
  expect(couponAmountPaise(100_000, { ...tenPercent, maxDiscountPaise: 0 })).toBe(10_000)
  expect(couponAmountPaise(15_000, { kind: 'FLAT', valuePaise: 20_000 })).toBe(15_000)
  expect(couponAmountPaise(-5, { kind: 'FLAT', valuePaise: 20_000 })).toBe(0)
})
