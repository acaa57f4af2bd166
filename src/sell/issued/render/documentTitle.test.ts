/*
 * Checks the title that a bill gets from its stored type, its day, its lines and reverse charge,
 * and then who gets the composition declaration. The lines are built from one exempt and one taxed
 * service, changed a field at a time.
 */
import { expect, it } from 'vitest'
import {
  documentTitle,
  isMixedExemptBill,
  showsCompositionDeclaration,
  titleTypeOf,
  type TitledLine,
} from './documentTitle'

const exempt = { gstRateBps: 0, taxPaise: 0, hsnCode: '999599' }
const taxed = { gstRateBps: 1800, taxPaise: 1800, hsnCode: '998599' }

/**
 * The first call gets the date as text and the second as milliseconds, so both accepted forms are
 * exercised. 'no day' becomes NaN in both, and no comparison with NaN holds.
 */
const titleOn = (date: string, lines: TitledLine[], type = 'TAX_INVOICE', reverseCharge = false) =>
  documentTitle(
    titleTypeOf(type, date, lines, reverseCharge),
    isMixedExemptBill(type, Date.parse(date), lines, reverseCharge),
  )

it('names a bill by its day and by what is exempt on it', () => {
  // One minute before the start and the start itself: the first instant already counts.
  const [before, from] = ['2026-11-02T23:59:00+05:30', '2026-11-03T00:00:00+05:30']
  expect(titleOn(before, [exempt])).toBe('TAX INVOICE')
  expect(titleOn(from, [exempt])).toBe('BILL OF SUPPLY')
  expect(titleOn('2026-11-05T23:59:00+05:30', [exempt, taxed])).toBe('TAX INVOICE')
  expect(titleOn('2026-11-06T00:00:00+05:30', [exempt, taxed])).toBe(
    'TAX INVOICE CUM BILL OF SUPPLY',
  )
  expect(titleOn(from, [exempt], 'TAX_INVOICE', true)).toBe('TAX INVOICE')
  const roadTax = { ...exempt, taxablePaise: 0 }
  const day = '2026-12-31T00:00:00+05:30'
  expect(titleOn(day, [taxed, roadTax])).toBe('TAX INVOICE')
  expect(titleOn(day, [taxed, roadTax, exempt])).toBe('TAX INVOICE CUM BILL OF SUPPLY')
  expect(titleOn(before, [taxed], 'BILL_OF_SUPPLY')).toBe('BILL OF SUPPLY')
  // `every` holds for an empty list, so the rule needs its own length check.
  expect(titleOn(from, [])).toBe('TAX INVOICE')
  expect(titleOn('no day', [exempt])).toBe('TAX INVOICE')

  const goods = { ...exempt, hsnCode: '1006' }
  const shortCode = { ...exempt, hsnCode: '9983' }
  const withCess = { ...exempt, cessPaise: 100 }
  // Each breaks one condition: 1006 does not begin with 99, 9983 has fewer than six digits, and a
  // cess of 100 is not zero.
  for (const line of [goods, shortCode, withCess]) {
    expect(titleOn(from, [exempt, line])).toBe('TAX INVOICE')
  }
})

it('declares composition dealers, however their type is written', () => {
  expect([' Composition ', 'regular', null].map(showsCompositionDeclaration)).toEqual([
    true,
    false,
    false,
  ])
})
