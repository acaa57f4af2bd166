/*
 * Checks the starting choice for the return and the reading of quantities, mostly at the edges
 * where a result flips.
 */
import { expect, test } from 'vitest'
import { itc04Defaults } from './itc04Defaults'
import { milliOf } from '#/billing/typedFields'
import { dispatchTextProblem } from './quantities'

// The days sit on both sides of 1 April and 1 October. The last one shows the short year wrapping
// from 99 to 00.
test.for([
  ['2026-03-31', ['2025-26', '2024-25'], 'H2'],
  ['2026-04-01', ['2026-27', '2025-26'], 'H1'],
  ['2025-09-30', ['2025-26', '2024-25'], 'H1'],
  ['2099-10-01', ['2099-00', '2098-99'], 'H2'],
] as const)('on %s the return is that of its half year', ([day, fys, half]) => {
  expect(itc04Defaults(day)).toEqual({ fys, fy: fys[0], half })
})

test('a quantity is a number above zero with at most three decimals', () => {
  const texts = [
    '12.5',
    '0.001',
    ' 00.5 ',
    '0',
    '0.000',
    '1,5',
    '1.',
    '.5',
    '1.2345',
    '12345678901',
  ]
  // Results are whole thousandths, so 12.5 gives 12500 and 0.001 gives 1.
  expect(texts.map(milliOf)).toEqual([12_500, 1, 500, null, null, null, null, null, null, null])
  expect(dispatchTextProblem('40.000', '40')).toBeNull()
  expect(dispatchTextProblem('0.000', '1')).toBe('More than is left to send on this order')
})
