/*
 * Pins down the rules behind a purchase line: further numbers of pieces, service categories, cost
 * and wording of a weight, and reverse charge by day. Each case calls the pure functions directly
 * with typed texts, so the limits show in the values.
 */
import { expect, it } from 'vitest'
import { formatPaise } from '#/billing/units'
import { purchaseCostFromWeight, purchaseWeightLine } from './purchaseWeight'
import {
  rcmCategoriesOn,
  rcmCategoryProblem,
  scrapRcmCode,
  scrapStartsReverseCharge,
} from './reverseCharge'
import { servicePurchaseKeyOf, servicePurchaseStart } from './servicePurchases'
import { unitFactsFor } from './unitFacts'

// CH1 has only blanks and is left out; 'toString' must not be taken for an entry that every object
// inherits.
it('sends the further numbers only of pieces that have any', () => {
  const facts = { CH1: { colour: '  ' }, CH2: { colour: ' red ', keyNo: '' } }
  expect(unitFactsFor(['CH1', 'CH2', 'toString'], facts)).toEqual([
    { serialNo: 'CH2', colour: 'RED' },
  ])
})

it('tells a service purchase by its category', () => {
  const keys = ['Toll plaza', 'vehicle rent', 'office RENT', 'मरम्मत', '  ', 'tea'].map(
    servicePurchaseKeyOf,
  )
  expect(keys).toEqual(['toll', 'hire', 'hire', 'repair', null, null])
  expect(servicePurchaseStart('repair').lines).toMatchObject([
    { description: 'Vehicle repair', quantity: '1', unitCost: '' },
  ])
})

// Half a paisa rounds up: 0.5 g at 0.01 makes 500 thousandths of a paisa and costs 0.01, while
// 0.499 g costs nothing. A zero weight, a comma or a word gives null.
it.each([
  ['10.5', '6500', '', '68250.00'],
  ['1.234', '99.99', '10', '133.39'],
  ['0.5', '0.01', '', '0.01'],
  ['0.499', '0.01', '', '0.00'],
  ['0', '6500', '', null],
  ['10', '6,500', '', null],
  ['10', '6500', 'some', null],
])('costs %s g at %s with making "%s": %s', (netWt, ratePerGram, makingRs, cost) => {
  expect(purchaseCostFromWeight({ netWt, ratePerGram, makingRs })).toBe(cost)
})

it('tells a weight in one line', () => {
  const gold = { metal: 'GOLD', purity: '22K', netWt: 10.5, ratePerGram: '6500', makingRs: '1200' }
  expect(purchaseWeightLine(gold, formatPaise)).toBe(
    'Gold 22K · Net 10.5 g · Rate ₹6,500.00/g · Making ₹1,200.00',
  )
  // Only the capital codes have a word of their own, so 'gold' stays as typed, and a rate of 0 is
  // left out.
  expect(purchaseWeightLine({ metal: 'gold', ratePerGram: 0 }, formatPaise)).toBe('gold')
  expect(purchaseWeightLine({}, formatPaise)).toBeNull()
})

it('knows what is under reverse charge on a day', () => {
  expect(
    ['2023-05-01', '2024-10-10', '2026-11-01'].map((day) => rcmCategoriesOn(day).length),
  ).toEqual([14, 15, 16])
  expect(rcmCategoryProblem('METAL_SCRAP', '2024-10-09')).toBe(
    'Metal scrap from an unregistered seller is under reverse charge only from 2024-10-10.',
  )
  expect(rcmCategoryProblem('METAL_SCRAP', '2024-10-10')).toBeNull()
  const codes = [
    ['7204', '2024-10-10'],
    ['7204', '2024-10-09'],
    ['81', '2026-12-01'],
    ['15180010', '2026-11-01'],
    ['15180010', '2026-10-31'],
    ['72 04', '2026-12-01'],
  ].map(([hsn = '', day = '']) => scrapRcmCode(hsn, day))
  // A start day itself counts, the day before does not. '81' is too short for a code and '72 04'
  // has a space inside, so both give null.
  expect(codes).toEqual(['METAL_SCRAP', null, null, 'SCRAP_NEW', null, null])
  // Code and day would fit; the seller's GSTIN alone decides here.
  expect(scrapStartsReverseCharge(' 24ABCDE1234F1Z5', '7204', '2026-01-01')).toBe(false)
})
