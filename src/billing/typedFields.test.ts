/*
 * Checks what typed texts, dates and pack choices become, and which of them are refused. Most
 * cases run a row of inputs through one function and compare the answers in the same order, so an
 * input added to a list needs its answer at the same place. The pack tests go from the units
 * stored on an item, through the options offered and the one picked, to the quantity that leaves
 * the stock. Quantities and factors are texts at the edges and whole thousandths in between.
 */
import { expect, it } from 'vitest'
import { isIsoDate, isPostDated, todayIso } from './calendarDay'
import {
  baseUnitOf,
  factorMillis,
  inBaseUnit,
  packIntoStock,
  packOk,
  packOptions,
  packPieces,
  packStockQuantity,
  pickPack,
  ratioFactor,
} from './packUnits'
import { groupDigits, isIfsc, percentToBps, wholeNumber } from './typedFields'

it('reads percentages, counts and references', () => {
  const percents = ['12.5%', '100', '0', '5 %', '100.01', '5.255', '-5', '.5', '1,5', '%5', '']
  // '100' gives exactly 10000 and just passes, while '100.01' gives 10001 and is refused. The
  // other six nulls fail on the pattern, '5.255' for its third decimal.
  expect(percents.map(percentToBps)).toEqual([
    1250,
    10_000,
    0,
    500,
    ...Array.from({ length: 7 }, () => null),
  ])
  // Text that is no number counts as 0 inside, so 0 is refused with it. Six digits are the most
  // that are read, leading zeros included.
  expect([wholeNumber('000012', 100), wholeNumber('0', 9), wholeNumber('13', 12)]).toEqual([
    12,
    null,
    null,
  ])
  // Small letters pass, but the fifth character has to be a zero.
  expect([isIfsc('sbin0001234'), isIfsc('SBIN1001234')]).toEqual([true, false])
  expect([groupDigits('1234567890'), groupDigits('1234')]).toEqual(['1234 5678 90', '1234'])
})

it('knows the calendar', () => {
  const days = ['2024-02-29', ' 2024-12-31 ', '2023-02-29', '2024-13-01', '2024-04-31', '24-1-1']
  expect(days.map(isIsoDate)).toEqual([true, true, false, false, false, false])
  const lateEvening = new Date('2026-01-05T23:59:00+05:30')
  expect(todayIso(lateEvening)).toBe('2026-01-05')
  // Days are compared, not hours: this stamp is less than six hours after the evening above and
  // still counts as later.
  expect(isPostDated('2026-01-06T00:00:00.000Z', lateEvening)).toBe(true)
  expect(isPostDated('2026-01-05', lateEvening)).toBe(false)
})

it('offers the packs of an item once each', () => {
  // The first 'box' wins over the later 'BOX', and 'PCS' is the base unit again. The empty name,
  // the factor 0, the factor with seven decimals and the null entry are left out too.
  const item = {
    unit: ' pcs ',
    unitRates: [
      { unit: 'box', factor: '12', ratePaise: 90_000 },
      { unit: 'BOX', factor: '10' },
      { unit: 'PCS', factor: '2' },
      { unit: '', factor: '2' },
      { unit: 'bag', factor: 0 },
      { unit: 'crate', factor: '0.1234567' },
      { unit: 'set', factor: 2.5 },
      null,
    ],
  }
  const options = packOptions(item)
  expect(options).toEqual([
    { unit: 'PCS', factor: '1' },
    { unit: 'BOX', factor: '12' },
    { unit: 'SET', factor: '2.5' },
  ])
  expect(baseUnitOf(null)).toBe('PCS')
  expect(pickPack(options, 'box ')).toEqual({ unit: 'BOX', factor: '12' })
  // Null stands both for the base unit and for a unit that the item does not have.
  expect([pickPack(options, 'pcs'), pickPack(options, 'ton')]).toEqual([null, null])
})

it('turns packs into stock', () => {
  // Half a thousandth goes up to 1; 0.0004 would become 0, which is no factor.
  expect(['12', '0.0005', '0.0004', 'x'].map(factorMillis)).toEqual([12_000, 1, null, null])
  expect([ratioFactor(1, 3), ratioFactor(12, 1), ratioFactor(5, 2), ratioFactor(0, 5)]).toEqual([
    '0.333333',
    '12',
    '2.5',
    '',
  ])
  // 1.5 × 0.333 is 0.4995, which three decimals turn into 0.5.
  const stock: [string, string, string | null][] = [
    ['2', '12', '24'],
    ['1.5', '0.333', '0.5'],
    ['3', '2.5', '7.5'],
    ['1234567890', '1', null],
    ['1.2345', '1', null],
    ['1', '-2', null],
    ['999999999', '999999999', null],
  ]
  for (const [qty, factor, inStock] of stock) expect(packStockQuantity(qty, factor)).toBe(inStock)
  // 333 × 15 is 4995 and 208 × 24 is 4992: both land on the 5000 that was meant. 301 × 10 stays
  // 3010, too far from a whole piece to be a rounding error, and 6998.4 only loses its fraction.
  const pieces: [number, string, number][] = [
    [24_000, '0.041667', 1000],
    // 5 and 10 tablets of a strip of 15, 5 phones of a box of 24: a quantity has three decimals.
    [333, '15', 5000],
    [667, '15', 10_000],
    [208, '24', 5000],
    [500, '15', 7500],
    [301, '10', 3010],
    [600, '11.664', 6998],
  ]
  for (const [millis, factor, inStock] of pieces) expect(inBaseUnit(millis, factor)).toBe(inStock)
  expect(packIntoStock('2', { unit: 'BOX', factor: '12' }, 'PCS')).toBe('24 PCS')
  // '1.0' of the base unit converts nothing, so there is no text to show.
  expect(packIntoStock('2', { unit: 'PCS', factor: '1.0' }, 'PCS')).toBeNull()
  expect([packPieces('2', '12'), packPieces('1.5')]).toEqual([24, null])
  expect([packOk(null), packOk({ unit: 'B'.repeat(21), factor: '1' })]).toEqual([true, false])
})
