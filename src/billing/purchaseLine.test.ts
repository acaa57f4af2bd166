/*
 * Checks the arithmetic of a typed purchase line from its rate up to the supplier's total. The
 * `line` fixture is priced by itself first and then goes into the bill estimate, so a change to
 * its texts moves the figures in both tests. Refused input is expected as null, apart from blank
 * discounts and a blank round-off, which count as 0.
 */
import { expect, it } from 'vitest'
import {
  purchaseBillEstimate,
  purchaseDiscount,
  purchaseFreight,
  purchaseLineAmounts,
  purchaseLineRateBps,
  purchaseRoundOff,
  purchaseStockQty,
} from './purchaseLine'

/**
 * The item's own 12% differs from both slab rates, so each expected rate shows which source gave
 * it.
 */
const shirt = {
  gstRateBps: 1200,
  gstRateSlabs: [{ upToPaise: 250_000, rateBps: 500 }, { rateBps: 1800 }],
}

it('finds the rate of a purchase line', () => {
  expect(purchaseLineRateBps(0, shirt, 1000, 300_000)).toBe(0)
  expect(purchaseLineRateBps(null, null, 1000, 300_000)).toBe(0)
  expect(purchaseLineRateBps(null, shirt, 1000, 300_000)).toBe(1800)
  // Without a quantity no slab can be chosen, so the item's own rate answers.
  expect(purchaseLineRateBps(null, shirt, null, 300_000)).toBe(1200)
  // A box of twelve shirts at 3000 rupees is no shirt of 3000 rupees.
  expect(purchaseLineRateBps(null, shirt, 1000, 300_000, null, 12_000)).toBe(500)
  expect(purchaseLineRateBps(null, { gstRateBps: null }, 1000, 100, '2026-01-01')).toBeNull()
})

const line = { qty: '10', rate: '100', discountPct: '10', discountRs: '50', free: '2' }

it('prices what is charged and takes in what is free', () => {
  // 10 × 100 rupees is 100000 paise; 10% off leaves 90000, the 50 rupees leave 85000, and 5% of
  // that is 4250.
  expect(purchaseLineAmounts(line, 500)).toMatchObject({ taxablePaise: 85_000, taxPaise: 4250 })
  for (const bad of [{ qty: '0' }, { rate: '' }, { discountPct: '101' }, { free: 'x' }]) {
    expect(purchaseLineAmounts({ ...line, ...bad }, 500), JSON.stringify(bad)).toBeNull()
  }
  expect(purchaseDiscount({ discountPct: ' ', discountRs: '' })).toEqual({
    discountBps: 0,
    discountPaise: 0,
  })
  expect([
    purchaseStockQty('10', '2', '12'),
    purchaseStockQty('1.5', '0.25'),
    purchaseStockQty('1', '0.000'),
    purchaseStockQty('1', 'two'),
  ]).toEqual(['144', '1.75', '1', null])
})

it('takes a round-off of less than a rupee', () => {
  const texts = ['-0.99', '0.5', '', '-0', '1', '1.00', '.5', '- 0.5']
  // `toEqual` tells -0 from 0, so '-0' must come out as plain 0.
  expect(texts.map(purchaseRoundOff)).toEqual([-99, 50, 0, 0, null, null, null, null])
})

it('estimates the supplier’s total, without the GST under reverse charge', () => {
  const freight = purchaseFreight('100', 1800)
  if (!freight) throw new Error('no freight')
  const lines = [purchaseLineAmounts(line, 500), null]
  const bill = { lines, freight, tcsPaise: 100, roundOffPaise: -50 }
  expect(purchaseBillEstimate({ ...bill, rcm: false })).toBe(85_000 + 4250 + 11_800 + 50)
  expect(purchaseBillEstimate({ ...bill, rcm: true })).toBe(85_000 + 10_000 + 50)
  expect(purchaseFreight('1,5x', 1800)).toBeNull()
})
