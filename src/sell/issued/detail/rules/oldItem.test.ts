/*
 * Checks how the trade fields of a bill turn into an old item's value, kind and payment reference,
 * then how that value is split between the bill and what is left over, and how weights and
 * purities are written out.
 */
import { expect, it } from 'vitest'
import {
  bpsText,
  mgText,
  oldItemKind,
  oldItemReference,
  oldItemSettlement,
  oldItemValuePaise,
  rupeesTextToPaise,
} from './oldItem'

it('reads what an old item is worth, and what it is', () => {
  // Grouping commas, signs and a bare trailing point give null rather than a guess.
  const texts = ['12', '12.5', ' 12.05 ', 7, '1,200', '-5', '12.', '', null]
  expect(texts.map(rupeesTextToPaise)).toEqual([
    1200,
    1250,
    1205,
    700,
    null,
    null,
    null,
    null,
    null,
  ])
  // 0.5 is no whole paise and -1 is not positive, so the next field decides.
  const cases = [
    [{ oldValuePaise: 500, oldItemPaise: 900, oldWt: 0 }, 500, 'gold', 'Exchange'],
    [{ oldValuePaise: 0.5, oldItemPaise: 900, oldWt: '' }, 900, 'item', 'Exchange'],
    [
      { oldValuePaise: -1, oldItemRs: '9', oldModel: ' Splendor ' },
      900,
      'item',
      'Exchange: Splendor',
    ],
    [{ oldItemRs: '0.00', oldWt: 5 }, 0, null, 'Exchange'],
    [null, 0, null, 'Exchange'],
  ] as const
  for (const [fields, value, kind, reference] of cases) {
    expect([oldItemValuePaise(fields), oldItemKind(fields), oldItemReference(fields)]).toEqual([
      value,
      kind,
      reference,
    ])
  }
})

it('lets it pay what the bill owes, and no more than once', () => {
  const gold = { oldValuePaise: 800 }
  const settled = (owed: number, taken?: number) =>
    oldItemSettlement(gold, 700, owed, taken)?.settlePaise
  // With 500 of 800 taken, 300 is left to pay; with 800 taken, nothing.
  expect([settled(700), settled(1000), settled(0), settled(300, 500), settled(300, 800)]).toEqual([
    700, 800, 0, 300, 0,
  ])
  expect(oldItemSettlement(gold, 700, 0)?.excessPaise).toBe(100)
  expect(oldItemSettlement({}, 700, 700)).toBeNull()
})

it('writes weights and purities', () => {
  expect([1250, 5, 0, null].map(mgText)).toEqual(['1.250', '0.005', '0.000', '-'])
  // Digits are padded first, so 5 becomes 005 and then 0.05.
  expect([1250, 5, 10_000, null].map(bpsText)).toEqual(['12.50', '0.05', '100.00', '-'])
})
