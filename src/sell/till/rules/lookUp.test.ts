/*
 * Checks what Enter makes of a typed text on the floor phone, and which keys the number pad
 * accepts.
 */
import { expect, test } from 'vitest'
import type { Product } from '#/store/records/Product'
import { submitted } from './lookUp'
import { afterKey } from './padKeys'

const item = (id: string, more: object = {}) =>
  ({ id, barcode: null, sku: null, autoPart: null, tradeFields: {}, ...more }) as unknown as Product

test('what Enter finds for a typed text', () => {
  const soap = item('soap', { barcode: '8901234567894' })
  const ring = item('ring', { tradeFields: { tagNo: 'RG-104', huid: 'A1B2C3' } })
  const all = [soap, ring]
  // Codes are found even with no hits, in either case. A single hit is taken, two are not. '12345'
  // is too short for a code, and 'biscuits' has no digit.
  const cases: [typed: string, hits: Product[], found: ReturnType<typeof submitted>][] = [
    [' 8901234567894 ', [], { itemId: 'soap' }],
    ['rg-104', [], { itemId: 'ring' }],
    ['a1b2c3', [], { itemId: 'ring' }],
    ['soa', [soap], { itemId: 'soap' }],
    ['s', all, null],
    ['8900000000001', [], { code: '8900000000001' }],
    ['AB-1234', [], { code: 'AB-1234' }],
    ['12345', [], null],
    ['biscuits', [], null],
    ['', [], null],
  ]
  for (const [typed, hits, found] of cases) expect(submitted(all, hits, typed)).toEqual(found)
})

test('a number pad takes quantities and nothing else', () => {
  // Replays the keys one by one: in '.5.5' the second point is ignored, giving '0.55', and an
  // eighth whole digit is dropped.
  const typed = (keys: string) =>
    Array.from(keys).reduce((text, key) => afterKey(text, key === '<' ? 'delete' : key), '')
  expect(['5', '05', '.', '.5.5', '12345678', '1.2345', '5<', '0.0', '2.5<<'].map(typed)).toEqual([
    '5',
    '5',
    '0.',
    '0.55',
    '1234567',
    '1.234',
    '',
    '0.0',
    '2',
  ])
})
