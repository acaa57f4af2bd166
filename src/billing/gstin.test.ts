/*
 * Checks a GSTIN from its shape through its state digits to its check character, then the state
 * clash, the home country's tax rules and the address texts. The sentences are compared whole, so
 * a change of wording in gstinProblem has to be made here too.
 */
import { expect, it } from 'vitest'
import { deliveryAddressIfDifferent, formatAddress } from './address'
import { gstinCheckChar, gstinProblem, gstinStateClash, isValidGstin } from './gstin'
import { isValidTaxId, itemCodeOk, taxHeadsFor, taxIdProblem } from './taxId'

const SHAPE = 'A GSTIN is 15 letters and digits, like 24ABCDE1234F1Z6 — check what you typed'
const STATE = 'The first two digits of this GSTIN are not a state — check them'
const CHECK = 'This GSTIN is not valid — check the last character'

it('finds the mistake in a GSTIN', () => {
  // Shape is judged before state, and state before the check character. Swapping D and E is caught
  // because places weigh 1 and 2 in turn: 13×2 + 14 = 40 becomes 14×2 + 13 = 41, and the expected
  // last character moves from 6 to 5.
  for (const [gstin, problem] of [
    ['24ABCDE1234F1Z6', null],
    [' 24abcde1234f1z6 ', null],
    ['24ABCDE1234F1Z7', CHECK],
    ['24ABCED1234F1Z6', CHECK],
    ['24ABCDE1234F0Z6', SHAPE],
    ['24ABCDE1234F1Y6', SHAPE],
    ['24ABCDE1234F1Z', SHAPE],
    ['24ABCDE1234F1Z66', SHAPE],
    ['00ABCDE1234F1Z6', STATE],
    ['39ABCDE1234F1Z6', STATE],
    ['98ABCDE1234F1Z6', STATE],
    ['  ', null],
  ] as const)
    expect(gstinProblem(gstin), gstin).toBe(problem)
  expect([isValidGstin(' '), isValidTaxId(''), taxIdProblem(undefined)]).toEqual([
    false,
    false,
    null,
  ])
  // Only gstinProblem trims and raises the case; the check character wants capitals already.
  expect(gstinCheckChar('24abcde1234f1z')).toBeNull()
})

it('sees a GSTIN of another state than the one chosen', () => {
  expect(gstinStateClash('24ABCDE1234F1Z6', ' 27 ')).toBe(true)
  // A state that is not two digits counts as not chosen, so it cannot clash.
  for (const state of ['24', '', '2', 'GJ', null]) {
    expect(gstinStateClash('24ABCDE1234F1Z6', state)).toBe(false)
  }
  expect(gstinStateClash('', '27')).toBe(false)
})

it('knows the rules of the home country', () => {
  expect(['1006', '10063020', '100', '100630201', '10O6'].map((code) => itemCodeOk(code))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
  const split = taxHeadsFor()([{ taxPaise: 10, gstRateBps: 500 }], '24', '24', 'TAX_INVOICE')
  expect(split?.totals.cgstPaise).toBe(5)
})

it('writes an address on one line, and the delivery address only when it differs', () => {
  const shop = {
    line1: ' 4 MG Road ',
    line2: '',
    city: 'Surat',
    state: 'Gujarat',
    pincode: '395001',
  }
  const line = '4 MG Road, Surat, Gujarat 395001'
  expect(formatAddress(shop)).toBe(line)
  expect(formatAddress({ pincode: '395001' })).toBe('395001')
  expect(formatAddress({ city: '  ' })).toBeNull()
  // The raw first lines differ by their spaces, yet the addresses count as the same.
  expect(deliveryAddressIfDifferent(shop, { ...shop, line1: '4 MG Road' })).toBeNull()
  expect(deliveryAddressIfDifferent(shop, null)).toBeNull()
  expect(deliveryAddressIfDifferent(null, shop)).toBe(line)
})
