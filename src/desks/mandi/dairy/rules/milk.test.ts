/*
 * Pins down the sums that farmers are paid by: how typed litres and per cents are read, which ten
 * days are due, and how a sample becomes a rate and an amount.
 */
import { expect, test } from 'vitest'
import { cycleBefore, mlOfLitresText, quoteFor, tenthsOfText } from './milk'

test('litres and per cents are read to the last digit, or not at all', () => {
  const litres = ['12.5', ' 0.001', '2000', '0', '2000.001', '5.', '.5', '1,5', '0.0005']
  expect(litres.map(mlOfLitresText)).toEqual([
    12_500,
    1,
    2_000_000,
    null,
    null,
    null,
    null,
    null,
    null,
  ])
  // 15.0 is the most that passes; "15.1" makes 151 tenths, and "100" has a digit too many before
  // the point.
  expect(['4', '04.5', '15.0', '0.1', '0', '4.25', '15.1', '100'].map(tenthsOfText)).toEqual([
    40,
    45,
    150,
    1,
    null,
    null,
    null,
    null,
  ])
})

// The 10th and the 20th still belong to the days that end with them, and the first case crosses a
// leap day.
test('the ten days to be paid next', () => {
  const days = ['2024-03-05', '2026-01-10', '2026-01-11', '2026-06-20', '2026-06-30']
  expect(days.map(cycleBefore)).toEqual([
    { from: '2024-02-21', to: '2024-02-29' },
    { from: '2025-12-21', to: '2025-12-31' },
    { from: '2026-01-01', to: '2026-01-10' },
    { from: '2026-06-01', to: '2026-06-10' },
    { from: '2026-06-11', to: '2026-06-20' },
  ])
})

test('milk is worth the rate shown, times its litres', () => {
  const prices = { cowFatPaise: 310_00, cowSnfPaise: 205_00 }
  const sample = { litresMl: 11_500, fatTenths: 42, snfTenths: 84 }
  expect(quoteFor(prices, { ...sample, milkType: 'COW' })).toEqual({
    priced: true,
    ratePaise: 31_15,
    amountPaise: 358_23,
  })
  expect(quoteFor(prices, { ...sample, milkType: 'BUFFALO' }).priced).toBe(false)
})
