/*
 * Checks three rule modules together: how a typed credential is cleaned and a found person
 * described, when an access ends, and how a suggested tax correction is worded. The dates are
 * computed from a fixed “now”, so the results do not depend on the day of the run.
 */
import { expect, test } from 'vitest'
import { expiryFrom, extendedEnd } from './grants'
import { cleanCredential, credentialFields, describeProfessional } from './professionals'
import { type CaProposal, describeSuggestion } from './suggestions'

// The refused ones miss narrowly: seven digits instead of six, 21 characters where 20 is the most,
// and a last part of the address with one letter where two are needed.
test.each([
  ['ca', ' 12 34 56 ', '123456'],
  ['cma', '1234567', null],
  ['gstp', '24abc12345', '24ABC12345'],
  ['gstp', 'A'.repeat(21), null],
  ['unlicensed', ' Asha@Example.IN ', 'asha@example.in'],
  ['unlicensed', 'asha@example.i', null],
] as const)('a %s is found by %j', (type, typed, clean) => {
  expect(cleanCredential(type, typed)).toBe(clean)
})

// The person was sought as a “ca” but found as a “cs”, and the found kind wins.
test('people are described as what they are, not as what was asked for', () => {
  expect(credentialFields('ca', '123456')).toEqual({ icaiMembershipNo: '123456' })
  expect(
    describeProfessional({ professionalType: 'cs', frn: '7W', city: 'Surat' }, 'ca', '123456'),
  ).toMatchObject({
    kind: 'Company Secretary (CS)',
    credentialLine: 'Membership 123456 · FRN 7W · Surat',
    vouching: false,
  })
  const own = (supervisedBy?: string) =>
    describeProfessional({ supervisedBy }, 'unlicensed', 'a@b.in')
  expect([own().vouching, own('R. Shah').vouching]).toEqual([true, false])
  expect(own('R. Shah').supervision).toMatch(/^R. Shah checks/)
})

test('an access goes on from its end, and never beyond a year from today', () => {
  const now = Date.parse('2027-01-12T06:00:00.000Z')
  // Six months from 20 October would be April 2028. The cap is 366 days from now, which gives 13
  // January 2028 at the hour of now.
  expect(extendedEnd('view', '2027-10-20T00:00:00.000Z', 6, now)).toEqual({
    at: '2028-01-13T06:00:00.000Z',
    capped: true,
  })
  // The 12 months are ignored for this level: 20 January plus 30 days is 19 February.
  expect(extendedEnd('temporary-audit-access', '2027-01-20T00:00:00.000Z', 12, now)).toEqual({
    at: '2027-02-19T00:00:00.000Z',
    capped: false,
  })
  // This end has already passed, so the three months count from now.
  expect(extendedEnd('view', '2027-01-05T00:00:00.000Z', 3, now).at).toBe(
    '2027-04-12T06:00:00.000Z',
  )
  expect([expiryFrom(0, now), expiryFrom(3, now)]).toEqual([null, '2027-04-12T06:00:00.000Z'])
})

/**
 * 5% of ₹6,400 is ₹320 and 18% is ₹1,152, hence the ₹832. The amount is negative on purpose,
 * although DEBIT means more tax.
 */
const SUGGESTION: CaProposal = {
  id: '1',
  kind: 'DEBIT',
  submittedRateBps: 500,
  correctedRateBps: 1800,
  engineAgreed: true,
  deltaTotalTaxPaise: -832_00,
  itemName: 'Bag',
  taxableAmountPaise: 6400_00,
  currentTaxPaise: 320_00,
}

test('a suggestion says what it changes, by its kind and not by the sign of its amount', () => {
  expect(describeSuggestion(SUGGESTION)).toMatchObject({
    from: '5%',
    to: '18%',
    difference: '+₹832.00',
    bill: 'Bill without a number',
    warning: null,
  })
  expect(
    describeSuggestion({
      ...SUGGESTION,
      kind: 'CREDIT',
      correctedRateBps: 250,
      engineAgreed: false,
    }),
  ).toMatchObject({
    difference: '−₹832.00',
    engineLine: 'The GST engine has no rate for this HSN, so it cannot confirm 2.5%.',
  })
  // Each one trips a different check of describeSuggestion, in the order in which they run. The
  // last word of the reason tells which.
  const unreadable = [
    { ...SUGGESTION, itemName: null },
    { ...SUGGESTION, kind: 'OTHER' },
    { ...SUGGESTION, deltaTotalTaxPaise: 12.5 },
  ]
  expect(unreadable.map((one) => describeSuggestion(one).reason?.split(' ').at(-1))).toEqual([
    'it.',
    'know.',
    'incomplete.',
  ])
})
