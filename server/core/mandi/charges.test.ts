/*
 * Checks buyerCharges on small made-up sales: first which GST treatment each charge gets, then how
 * hamali explains itself, and last how amounts are rounded over a bill with two GST rates. Each
 * case lays its own changes over the shared settings.
 */
import { expect, test } from 'vitest'
import type { MandiSettings } from '#/desks/mandi/types/settings'
import { buyerCharges, type ChargedSale } from './charges'

/**
 * On the sale below these give ₹200 commission, ₹100 market fee and ₹50 hamali. Weighing comes to
 * zero and so has no parts.
 */
const settings: MandiSettings = {
  farmerCommissionBps: 0,
  buyerCommissionBps: 200,
  marketFeeBps: 100,
  marketFeePaidBy: 'BUYER',
  farmerHamaliPerBagPaise: 0,
  buyerHamaliPerBagPaise: 5_00,
  weighingPerBagPaise: 0,
  commissionRules: [],
}

/** Half a tonne in 10 bags for ₹10,000. */
const sale = (gstRateBps: number): ChargedSale => ({
  productId: `at ${gstRateBps}`,
  produce: 'Cumin',
  amountPaise: 10_000_00,
  bags: 10,
  grams: 500_000,
  gstRateBps,
})

const tax = (rate: number, pureAgent = false) => ({ gstRateBps: rate, pureAgent })

// Expected parts stand in the order commission, market fee, hamali. The last column says whether
// some charge breaks the rule; null leaves the parts unchecked.
test.each([
  ['no GST on exempt produce', {}, 0, [tax(0), tax(0), tax(0)], false],
  ['a service at 18%, the fee as the goods', {}, 500, [tax(1800), tax(500), tax(1800)], false],
  [
    'a fee that is only passed on is outside the value',
    { marketFeePassThrough: true },
    500,
    [tax(1800), tax(0, true), tax(1800)],
    false,
  ],
  [
    'no GST on the fee when the farmer himself sells',
    { billIssuedBy: 'FARMER' },
    500,
    [tax(1800), tax(0), tax(1800)],
    false,
  ],
  [
    'what was chosen by hand, told when it breaks the rule',
    { chargeGst: { commission: 'EXEMPT', marketFee: 'COLLECTED' } },
    500,
    [tax(0), tax(0, true), tax(1800)],
    true,
  ],
  ['a choice that is the rule breaks none', { chargeGst: { hamali: 'EXEMPT' } }, 0, null, false],
] satisfies [string, Partial<MandiSettings>, number, object[] | null, boolean][])(
  '%s',
  (_, changes, gstRateBps, expected, breaks) => {
    const charges = buyerCharges({ ...settings, ...changes }, [sale(gstRateBps)])
    // One sale has one GST rate, so a charge has at most one part here.
    const parts = [charges.commission, charges.marketFee, charges.hamali].map(
      ({ parts: [part] }) => part && tax(part.gstRateBps, part.pureAgent),
    )
    if (expected) expect(parts).toEqual(expected)
    expect(Object.values(charges).some(({ breaksRule }) => breaksRule)).toBe(breaks)
  },
)

test('hamali by the bag and by the quintal says how it came about', () => {
  // 500,000 grams are 5 quintals: 500 × 10 + 200 × 5 = 6000 paise.
  const { hamali } = buyerCharges({ ...settings, buyerHamaliPerQtlPaise: 2_00 }, [sale(0)])
  expect(hamali).toMatchObject({ amountPaise: 60_00, basis: '₹5.00 × 10 + ₹2.00 × 5 QTL' })
})

test('what is charged on a whole bill is rounded once, whatever GST its produce has', () => {
  // Together 1% of 20100 paise is 201, and 40 paise a quintal on 2500 grams is 1. Taken apart,
  // each rate would come to 100.5 and 0.5, and rounding those could miss the whole.
  const sold = [0, 500].map((rate) => ({ ...sale(rate), amountPaise: 100_50, grams: 1250 }))
  const rates = { buyerHamaliPerBagPaise: 0, buyerHamaliPerQtlPaise: 40 }
  const { marketFee, hamali } = buyerCharges({ ...settings, ...rates }, sold)
  expect([marketFee.amountPaise, hamali.amountPaise]).toEqual([2_01, 1])
})
