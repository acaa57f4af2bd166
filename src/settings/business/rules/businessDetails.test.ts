/*
 * Checks the rules behind the business form against one sample shop: what a change sends, which
 * boxes are stopped, how a PAN relates to a GSTIN, which credit scheme applies, and what rooms and
 * lorries turn into. The form cases start from the shop's own record, so each shows the effect of
 * just the fields that it changes.
 */
import { describe, expect, it } from 'vitest'
import { type BusinessDetails, detailProblem, detailsChange, detailsOf } from './businessDetails'
import type { BusinessProfile } from './businessProfile'
import { schemeInForce } from './itcScheme'
import { panFromGstin, panMatchesGstin } from './panOfGstin'
import { factsFormOf, lorriesChange, roomsChange } from './setupFacts'

/**
 * Its Udyam number does not fit the pattern on purpose: the record may hold such a value without
 * blocking other changes.
 */
const SHOP: BusinessProfile = {
  id: 'shop-1',
  tradeName: 'Mehta Kirana',
  gstin: '24AAKFS4821M1ZW',
  pan: 'AAKFS4821M',
  pincode: '388001',
  address: { line1: '12 Station Road', city: 'Anand', state: 'Gujarat', email: 'a@shop.in' },
  udyamNumber: 'old number',
}
/**
 * The shop's own PAN under state code 27. It is typed in small letters below, to show that
 * capitals are restored before it is sent.
 */
const MUMBAI = '27AAKFS4821M1ZQ'
const typed = (changes: Partial<BusinessDetails>): BusinessDetails => ({
  ...detailsOf(SHOP),
  ...changes,
})

describe('only what differs is sent', () => {
  // The empty second line is sent along, while an empty phone is left out.
  const address = { line1: '12 Station Road', line2: '', city: 'Vidyanagar', state: 'Gujarat' }
  it.each<[string, Partial<BusinessDetails>, object]>([
    ['nothing', {}, {}],
    ['spaces around what is there', { tradeName: ' Mehta Kirana ' }, {}],
    ['a new PIN code alone', { pincode: '388120' }, { pincode: '388120' }],
    [
      'the whole address for one of its lines, without an empty phone',
      { city: 'Vidyanagar ' },
      { address: { ...address, pincode: '388001', email: 'a@shop.in' } },
    ],
    ['an e-mail that was taken away', { email: '' }, { email: '' }],
    ['no GSTIN and no PAN that were emptied', { gstin: '', pan: ' ' }, {}],
    [
      'the state with a new GSTIN',
      { gstin: MUMBAI.toLowerCase() },
      { gstin: MUMBAI, stateCode: '27' },
    ],
    ['a licence', { fssaiNumber: '10719004000123' }, { fssaiNumber: '10719004000123' }],
  ])('%s', (_, changes, sent) => {
    expect(detailsChange(SHOP, typed(changes))).toEqual(sent)
  })
})

it('stops what cannot be right, and never for what the record has already', () => {
  // The FSSAI number has 13 digits, the PIN code 5, February has no 30th, and the email has no dot
  // after the @. The PAN is well formed but is not the one in the shop's GSTIN.
  const wrong = typed({
    fssaiNumber: '1071900400012',
    pan: 'ABCDE1234F',
    pincode: '38800',
    gstRegisteredOn: '2026-02-30',
    email: 'a@shop',
  })
  // Goes through all the boxes, so the odd Udyam number from the record would show up here if it
  // were stopped.
  const stopped = (Object.keys(wrong) as (keyof BusinessDetails)[]).filter((key) =>
    detailProblem(SHOP, wrong, key),
  )
  expect([...stopped].sort()).toEqual(['email', 'fssaiNumber', 'gstRegisteredOn', 'pan', 'pincode'])
})

it('finds the PAN in a GSTIN', () => {
  expect(panFromGstin(' 24abcde1234f1z6 ')).toBe('ABCDE1234F')
  // One character short of the 15 of a GSTIN, so no PAN is read from it.
  expect(panFromGstin('24ABCDE1234F1Z')).toBeNull()
  expect(panMatchesGstin('', SHOP.gstin)).toBe(true)
  expect(panMatchesGstin('ABCDE1234F', SHOP.gstin)).toBe(false)
})

// Trade, choice, expected scheme and, in some rows, facts about the work. A choice holds even
// against those facts; they only move the scheme of a shop that chose nothing.
it.each([
  ['restaurant', null, 'NO_ITC'],
  ['restaurant', 'WITH_ITC', 'WITH_ITC'],
  ['transport', null, 'WITH_ITC'],
  ['transport', 'NO_ITC', 'NO_ITC'],
  ['transport', null, 'NO_ITC', { billsWithCredit: false }],
  ['transport', 'WITH_ITC', 'WITH_ITC', { billsWithCredit: false }],
  ['realty', null, 'NO_ITC'],
  ['services', null, 'NO_ITC', { sections: ['general', 'salon'] }],
  ['services', null, 'WITH_ITC', { sections: ['general', 'laundry'] }],
] as const)('a %s that chose %s is on %s', (trade, chosen, inForce, work?: object) => {
  expect(schemeInForce(trade, chosen, work)).toBe(inForce)
})

it('caps what a hotel and a transporter have, and clears what they empty', () => {
  const form = factsFormOf({ ...SHOP, ownLorries: 4, gtaOptionDate: '2026-03-15' })
  // The spaces are dropped and 900 comes down to 500.
  expect(roomsChange({ ...form, rooms: ' 900 ' })).toEqual({ roomsCount: 500 })
  // Without lorries the forward charge and its option date go too, although the form still held a
  // date.
  expect(lorriesChange({ ...form, lorries: '' })).toEqual({
    ownLorries: null,
    gtaForwardCharge: false,
    gtaOptionDate: null,
  })
})
