/*
 * Checks how loosely typed trade fields turn into margin facts, a problem sentence and a line
 * input, and how the bill's day settles the rate. Most tests call the margin functions directly;
 * the dated one goes through `landPart`, so it also covers the step where the typed rate meets the
 * day. Several share one complete vehicle record and override single fields of it.
 */
import { expect, it } from 'vitest'
import { landPart } from './landDeduction'
import {
  cleanRegNo,
  marginCalcOf,
  marginFactsOf,
  marginNoteOf,
  marginOf,
  marginProblem,
  marginRupeesToPaise,
  USED_GOODS_MARGIN_NOTE,
  USED_VEHICLE_MARGIN_NOTE,
} from './marginScheme'

it('reads a purchase price exactly or not at all', () => {
  // A number is turned into text first, so 250000.5 and '250000.50' both give 25,000,050 paise.
  // The other seven give null instead of a rounded or partial figure.
  const prices = [250_000.5, '250000.50', '2,50,000', '-5', '1.234', '1234567890', '', null, NaN]
  expect(prices.map(marginRupeesToPaise)).toEqual([
    25_000_050,
    25_000_050,
    ...Array.from({ length: 7 }, () => null),
  ])
})

const car = { vMarginCostRs: '400000', vMarginSource: 'private', vMarginItc: true }

it('reads a vehicle before a used item', () => {
  // A filled vehicle cost wins, so the used item's 5 rupees are ignored. The source is matched in
  // upper case, and the number 18 is compared as text.
  expect(
    marginFactsOf({ ...car, uMarginCostRs: '5', vMarginRate: 18, vMarginWhy: ' old ' }),
  ).toEqual({
    kind: 'VEHICLE',
    costPaise: 40_000_000,
    source: 'PRIVATE',
    itcNotClaimed: true,
    rateBps: 1800,
    why: 'old',
  })
  // Only the exact text '18' picks the higher rate; '18.0' falls back to 1200.
  expect(marginFactsOf({ ...car, vMarginRate: '18.0' })?.rateBps).toBe(1200)
  const phone = marginFactsOf({ uMarginCostRs: 5000 })
  expect(phone).toMatchObject({ kind: 'GOODS', rateBps: 1800, itcNotClaimed: false })
  expect(marginNoteOf([phone, null, marginFactsOf(car)])).toBe(USED_VEHICLE_MARGIN_NOTE)
  expect(marginNoteOf([])).toBe(USED_GOODS_MARGIN_NOTE)
})

it('asks for what is missing, and taxes nothing by the margin until it is there', () => {
  const rows: [unknown, RegExp | null][] = [
    [undefined, null],
    [{ uMarginCostRs: '0' }, /used item must be more than zero/],
    [{ uMarginCostRs: 'x' }, /used item: type the rupees/],
    [{ vMarginCostRs: 'x', uMarginCostRs: '5' }, /used vehicle: type the rupees/],
    [{ vMarginCostRs: 0 }, /used vehicle must be more than zero/],
    [{ ...car, vMarginSource: 'dealer' }, /whom the used vehicle was bought from/],
  ]
  for (const [fields, sentence] of rows) {
    const problem = marginProblem(fields)
    if (sentence) expect(problem).toMatch(sentence)
    else expect(problem).toBeNull()
    // Even the first row, which has no problem to report, gives no calculation: without a cost
    // there are no facts.
    expect(marginCalcOf(fields)).toBeNull()
  }
  expect(marginCalcOf(car)).toEqual({
    landDeduction: true,
    landFixedPaise: 40_000_000,
    gstRateBps: 1200,
  })
  // A sale at a loss, 40,000 less 50,000, is held at zero and never becomes a negative taxable
  // amount.
  expect(marginOf(40_000, 50_000)).toBe(0)
})

it('taxes the margin on a vehicle at the rate of the day of its bill', () => {
  const product = { hsnCode: '8703', gstVariant: null }
  const rateOn = (day: string, vMarginRate?: string) =>
    landPart({ product, tradeFields: { ...car, vMarginRate } }, false, day).gstRateBps
  expect([rateOn('2025-01-15'), rateOn('2025-01-15', '18')]).toEqual([1200, 1800])
  // From this day a typed 12 is raised to 1800 as well; one day earlier the typed rate still
  // stood.
  expect([rateOn('2025-01-16'), rateOn('2027-01-01', '12')]).toEqual([1800, 1800])
})

it('writes a number plate as the register holds it', () => {
  expect(cleanRegNo('gj 01-ab 1234')).toBe('GJ01AB1234')
  // With the separators gone nothing is left, and the empty text becomes null.
  expect(cleanRegNo(' - ')).toBeNull()
})
