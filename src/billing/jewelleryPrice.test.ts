/*
 * Holds the jewellery sums to exact integers, milligrams for weight and paise for money. Input
 * that cannot be read or is out of range has to give no result at all, not a clamped one. The two
 * legal limits are tried at the exact amount, because only one of them includes it.
 */
import { expect, it } from 'vitest'
import {
  cashOverLimit,
  gramsToMg,
  jewelleryPrice,
  netWeightOf,
  oldGoldValue,
  panNeededFor,
} from './jewelleryPrice'

it('weighs in milligrams', () => {
  const weights = ['10.25', 10.5, '99999.999', '100000', '1.2345', '', null]
  expect(weights.map(gramsToMg)).toEqual([10_250, 10_500, 99_999_999, null, null, null, null])
  expect(netWeightOf('12.5', '0.75')).toBe('11.750')
  expect(netWeightOf('12.5', '')).toBe('12.500')
  expect(netWeightOf('0.5', '0.501')).toBeNull()
})

it('prices metal, making and stones', () => {
  const ring = { netWt: '10.000', ratePaise: 600_000 }
  const price = (more: object) => jewelleryPrice({ ...ring, ...more })?.unitPricePaise
  expect(price({ making: '12', makingMode: 'PERCENT' })).toBe(6_720_000)
  // Rs 350 a gram on 10 g adds 350,000 paise to the 6,000,000 of metal, and the stones add 9,950.
  expect(price({ making: 350, makingMode: 'PER_GRAM', stoneValue: '99.5' })).toBe(6_359_950)
  expect(price({ making: '350', makingMode: '' })).toBe(6_035_000)
  // 1 mg at 500 paise a gram is half a paisa, which rounds up.
  expect(price({ netWt: '0.001', ratePaise: 500 })).toBe(1)
  expect(price({ netWt: '0.001', ratePaise: 499 })).toBe(0)
  for (const bad of [
    { making: '50000.01', makingMode: 'PER_GRAM' },
    { making: '100.01', makingMode: 'PERCENT' },
    { makingMode: 'FREE' },
    { stoneValue: 'ruby' },
    { ratePaise: 0 },
    { ratePaise: 5_000_001 },
  ]) {
    expect(price(bad), JSON.stringify(bad)).toBeUndefined()
  }
})

it('values old gold', () => {
  expect(oldGoldValue('10', 550_000, '5')).toEqual({
    grossPaise: 5_500_000,
    deductionPaise: 275_000,
    valuePaise: 5_225_000,
  })
  expect(oldGoldValue('10', 550_000, '101')).toBeNull()
})

it('knows the limits of two lakh rupees', () => {
  expect(cashOverLimit(15_000_000, 5_000_000)).toBe(true)
  // With no cash in the present payment nothing is over, however much was paid earlier.
  expect(cashOverLimit(30_000_000, 0)).toBe(false)
  expect(panNeededFor(20_000_000, '', null)).toBe(false)
  expect(panNeededFor(20_000_001, ' ', null)).toBe(true)
  expect(panNeededFor(20_000_001, '', '24AAAAA0000A1Z5')).toBe(false)
})
