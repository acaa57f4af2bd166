/*
 * Checks how commissionOn chooses between a produce's own slabs, slabs for all produce and the
 * usual rate, and how it shares the result among the produce. The last test holds sharedBy, which
 * does that sharing, to exact sums.
 */
import { expect, test } from 'vitest'
import type { CommissionRule } from '#/desks/mandi/types/settings'
import { sharedBy } from '../books/sharedBy'
import { commissionOn } from './commission'

const wheat = { productId: 'wheat', produce: 'Wheat' }
const cumin = { productId: 'cumin', produce: 'Cumin' }

/**
 * On ₹25,000 the first ₹10,000 bears 3% and the other ₹15,000 bears 2%, ₹300 each.
 */
const slabs = [
  { upToPaise: 10_000_00, bps: 300 },
  { upToPaise: null, bps: 200 },
]
const ofWheat: CommissionRule = { side: 'FARMER', productId: 'wheat', slabs }
/**
 * A null productId makes the rule serve whatever produce has none of its own.
 */
const ofAll: CommissionRule = { side: 'FARMER', productId: null, slabs }

test.each([
  ['at the one rate of the side', [], 25_000_00, 625_00, []],
  [
    'by slabs, each on the part inside it',
    [ofWheat],
    25_000_00,
    600_00,
    ['Wheat 3%:30000', 'Wheat 2%:30000'],
  ],
  ['in the first slab alone, up to its ceiling', [ofWheat], 10_000_00, 300_00, ['Wheat 3%:30000']],
  ['by no rule of the other side', [{ ...ofWheat, side: 'BUYER' }], 100_00, 2_50, []],
] satisfies [string, CommissionRule[], number, number, string[]][])(
  'commission is charged %s',
  (_, rules, valuePaise, paise, parts) => {
    // With a single produce, its share must equal the whole commission.
    const done = commissionOn([{ ...wheat, valuePaise }], 'FARMER', 250, rules)
    expect(done.paise).toBe(paise)
    expect(done.parts.map((part) => `${part.label}:${part.paise}`)).toEqual(parts)
    expect(done.byProduce).toEqual([paise])
  },
)

test('produce without a rule of its own is charged together, and each bears its part', () => {
  const sold = [
    { ...wheat, valuePaise: 10_000_00 },
    { ...cumin, valuePaise: 5_000_00 },
    { productId: 'onion', produce: 'Onion', valuePaise: 10_000_00 },
  ]
  // Cumin and onions make ₹15,000 at 2.5%, which is ₹375, shared 1 to 2 by value.
  expect(commissionOn(sold, 'FARMER', 250, [ofWheat])).toEqual({
    paise: 675_00,
    parts: [
      { label: 'Wheat 3%', paise: 300_00 },
      { label: '2.5%', paise: 375_00 },
    ],
    byProduce: [300_00, 125_00, 250_00],
  })
  // The slabs for all produce count it together: 15,000 of cumin and onions fill the first.
  expect(commissionOn(sold, 'FARMER', 250, [ofWheat, ofAll]).paise).toBe(300_00 + 300_00 + 100_00)
})

test('shares come to the whole, to the last paisa', () => {
  expect(sharedBy([1, 1, 1], 100)).toEqual([33, 34, 33])
  // Where nothing has weight nobody bears a share, so here the shares do not add up to the 100.
  expect(sharedBy([0, 0], 100)).toEqual([0, 0])
})
