/*
 * Pins down the rules of the party form without drawing it: what is refused, what is written to
 * the store, and how a draft reacts to a change of type, a GSTIN lookup or news from another
 * device. Most cases lay a few changes over one shared draft and compare the result. The last test
 * checks the PIN code table against a list of known towns.
 */
import { expect, it } from 'vitest'
import {
  faultsOf,
  inputOf,
  newDraft,
  type PartyDraft,
  withNews,
  withRegistration,
  withType,
} from './partyDraft'
import { partyPlan, tradeFieldsToSave } from './rules/partyPlan'
import { partyRuleProblem } from './rules/partyRuleProblem'
import { withTag } from './rules/partyTags'
import { stateOfPin } from '../rules/stateOfPin'
import { STATES } from '../rules/states'

/**
 * Passed in, so that the default opening date does not depend on the day the tests run.
 */
const TODAY = '2026-12-22'
const draft = newDraft({ name: 'Asha' }, TODAY)
/**
 * The plan of a trade without party fields, for a plain customer.
 */
const plan = partyPlan({ party: [] }, () => true, 'CUSTOMER')
const billing = { ...draft.billing, line1: 'Station Road', state: 'Typed' }
/**
 * What would be saved if the shared draft had these changes.
 */
const written = (changes: Partial<PartyDraft>) => inputOf({ ...draft, ...changes }, plan)

// Only the first fault is compared; `undefined` means the draft passes. The odd phone number holds
// invisible direction marks and a non-breaking hyphen, as pasted numbers can. Among the dates,
// 2026-02-30 is not in the calendar and 2099-02-28 lies far ahead.
it.each<[changes: Partial<PartyDraft>, fault: string | undefined]>([
  [{}, undefined],
  [{ phone: '+919825010011' }, undefined],
  [{ phone: '98250 10011' }, undefined],
  [{ phone: '\u202A+91 98250\u201110011\u202C' }, undefined],
  [{ phone: '98250 1001' }, 'phone'],
  [{ gstin: '24aagfk2207l1zi' }, undefined],
  [{ gstin: '24AAGFK2207L1ZX' }, 'gstin'],
  [{ gstin: '24AAGFK2207L1ZZ' }, undefined],
  [{ pan: 'aaaaa0000a' }, undefined],
  [{ pan: 'AAAAA' }, 'pan'],
  [{ creditLimit: '25,000' }, undefined],
  [{ creditLimit: '25k' }, 'creditLimit'],
  [{ opening: '-1,500.50' }, undefined],
  [{ opening: '+1500' }, 'opening'],
  [{ opening: '1500', openingDate: '2026-02-30' }, 'opening'],
  [{ opening: '1500', openingDate: '2099-02-28' }, 'opening'],
])('%j is refused at %s', (changes, fault) => {
  // The books hold a GSTIN that is wrong at its end: that one may stay.
  expect(Object.keys(faultsOf({ ...draft, ...changes }, '24AAGFK2207L1ZZ'))[0]).toBe(fault)
})

// For a customer a minus means paid ahead. With a balance that stood before, such an amount passes
// only if unchanged: "-750" may stay while the phone is edited, but not become "-4200". An
// `undefined` one lifts the limit. A lone "-" is refused as no amount, not for want of rights.
it.each<[stood: string | undefined, changes: Partial<PartyDraft>, fault: RegExp | undefined]>([
  ['', { opening: '750' }, undefined],
  ['', { opening: '-750' }, /^Only the owner, a manager/],
  ['', { opening: '-' }, /^Type the amount in rupees, and/],
  ['-750', { opening: '-750', phone: '9825010011' }, undefined],
  ['-750', { opening: '-4200' }, /^Only the owner, a manager/],
  // That one owes the shop.
  ['', { opening: '-750', type: 'VENDOR' }, undefined],
  [undefined, { opening: '-750' }, undefined],
])('where %j stood, %j gets %s from who may not say that somebody paid ahead', (...row) => {
  const [stood, changes, fault] = row
  const { opening } = faultsOf({ ...draft, ...changes }, null, stood)
  if (fault) expect(opening).toMatch(fault)
  else expect(opening).toBeUndefined()
})

// A number typed where the name belongs moves to the phone and leaves the name empty. The draft
// keeps it as typed; the separators go when it is written.
it('takes a number for a number, however it is written', () => {
  const found = newDraft({ name: '+91 98250-10011' }, TODAY)
  expect(found).toMatchObject({ name: '', phone: '+91 98250-10011' })
  expect(inputOf(found, plan).phone).toBe('+919825010011')
})

it('writes amounts in paise, and the state that the tax goes by', () => {
  // 1,500.50 rupees are 150,050 paise, and the minus is kept.
  expect(written({ opening: '-1,500.50' })).toMatchObject({
    openingBalancePaise: -150_050,
    openingBalanceDate: TODAY,
  })
  // A date without an amount is not written.
  expect(written({ openingDate: '2026-04-01' })).toMatchObject({ openingBalanceDate: null })
  const state = (changes: Partial<PartyDraft>) => {
    const { stateCode, billingAddress } = written(changes)
    return [stateCode, billingAddress?.['state']]
  }
  // The first two digits of the GSTIN beat the chosen state: 27 wins over 24, and the address gets
  // the matching name in place of "Typed".
  expect(state({ billing, gstin: '27AADCM8810P1ZY', stateCode: '24' })).toEqual([
    '27',
    'Maharashtra',
  ])
  expect(state({ billing, stateCode: '24' })).toEqual(['24', 'Gujarat'])
  // With neither GSTIN nor code, the state in the address gives the code: "goa " is matched
  // without regard to case or the space, and is stored trimmed.
  const inGoa = { ...billing, state: 'goa ' }
  expect(state({ billing: inGoa, stateCode: '' })).toEqual(['30', 'goa'])
  // 97 is kept as the code, but it brings no state name, so the typed one stays.
  expect(state({ billing, gstin: '97AADCM8810P1ZY' })).toEqual(['97', 'Typed'])
})

// The sign turns with the point of view: 5000 owed to a supplier is -5000 once the party counts as
// a customer too. Going from both to customer leaves it alone, and going back to supplier turns it
// again. With `false` as the last argument the amount is not touched.
it('keeps what a balance means when a supplier begins to buy', () => {
  const supplier = { ...draft, type: 'VENDOR', opening: '5000' } as const
  const both = withType(supplier, 'BOTH', true)
  expect(both.opening).toBe('-5000')
  expect(withType(both, 'CUSTOMER', true).opening).toBe('-5000')
  expect(withType(both, 'VENDOR', true).opening).toBe('5000')
  expect(withType(supplier, 'BOTH', false).opening).toBe('5000')
})

it('takes the name and address that belong to a GSTIN, and no empty ones', () => {
  const found = { legalName: 'KAVERI', tradeName: '', stateCode: '24', status: '', active: true }
  // Without an address in the registration, the typed one stays.
  expect(withRegistration({ ...draft, billing }, found)).toMatchObject({ name: 'KAVERI', billing })
  // An address that was found replaces the old one whole: its missing parts become empty, so
  // "Typed" does not survive as the state of a street in Surat.
  const address = { line1: 'Ring Road', city: 'Surat' }
  expect(withRegistration({ ...draft, billing }, { ...found, address }).billing).toEqual({
    ...address,
    line2: '',
    state: '',
    pincode: '',
  })
})

// Walk-in names are excused from both rules, but "Walk-in shop" is not taken for one. A limit of
// "0" counts as given.
it.each([
  ['Walk-in customer', '', '', null],
  ['WALKIN', '', '', null],
  ['Walk-in shop', '', '', /GSTIN/],
  ['Asha', '24AAGFK2207L1ZI', '', /credit limit/],
  ['Asha', '24AAGFK2207L1ZI', '0', null],
])('the shop asks %s with GSTIN “%s” and limit “%s” for %s', (name, gstin, creditLimit, asks) => {
  const rules = { gstinRequired: true, creditLimitRequired: true }
  const problem = partyRuleProblem(rules, { name, gstin, creditLimit, type: 'BOTH' })
  if (asks) expect(problem).toMatch(asks)
  else expect(problem).toBeNull()
})

// The last argument says whether the shop has price lists; a supplier gets no price level even
// then.
it('a price list can be given to customers once the shop has one, whatever its trade', () => {
  const has = (type: string, lists: boolean) =>
    partyPlan({ party: [] }, () => true, type, lists).priceLevel
  expect([has('CUSTOMER', true), has('CUSTOMER', false), has('VENDOR', true)]).toEqual([
    true,
    false,
    false,
  ])
})

// The form shows `birthday`, and it was emptied, so it goes; `rxHistory` is not shown and must
// survive. Marks are compared without regard to case: switching off removes both spellings,
// switching on replaces the old one instead of adding a second.
it('an edit keeps the prescriptions and marks that the form does not show', () => {
  const shown = partyPlan({ party: ['birthday'] }, () => true, 'CUSTOMER')
  const rxHistory = '[{"rxRightSph":"-1.25"}]'
  const saved = { rxHistory, birthday: '1980-01-02' }
  expect(tradeFieldsToSave(shown, saved, null)).toEqual({ rxHistory })
  expect(withTag('VIP, Mechanic, mechanic', 'mechanic', false)).toBe('VIP')
  expect(withTag('VIP, Mechanic', 'mechanic', true)).toBe('VIP, mechanic')
})

// Merges three states: as typed, as opened, and as stored now. A field that still equals the
// opened one takes the stored value, so the phone becomes 9825010022, while the typed name wins.
// The extras are merged field by field: the emptied `aliases` stay empty and the new "VIP" tag is
// kept.
it('a corrected name brings back no phone number that another device has changed', () => {
  const opened = { ...draft, phone: '9825010011', extras: { ...draft.extras, aliases: 'Ashu' } }
  const now = { ...opened, phone: '9825010022', extras: { ...opened.extras, tags: ['VIP'] } }
  const typed = { ...opened, name: 'Asha Mehta', extras: { ...opened.extras, aliases: '' } }
  expect(withNews(typed, opened, now)).toEqual({
    ...now,
    name: 'Asha Mehta',
    extras: { ...now.extras, aliases: '' },
  })
})

it('knows the state of a PIN code, and says nothing where two states share it', () => {
  // PIN codes by state code. Codes with a leading zero need quotes to keep it; a bare 38 becomes
  // the key "38" by itself.
  const towns = {
    '07': '110001 110096',
    '06': '122001 134109',
    '03': '141001 151001',
    '02': '171001 177001',
    '01': '180001 190001',
    38: '194101',
    '09': '201301 221001 250001 281001',
    '05': '248001 249401 263001',
    '08': '302001 342001',
    24: '360001 380001 395007',
    27: '400001 411038 440001',
    30: '403001',
    23: '452001 462001 482001',
    22: '492001',
    36: '500001 506002',
    37: '517501 520001 530001',
    29: '560001 590001',
    33: '600001 641001',
    32: '682001 695001',
    19: '700001 734001',
    11: '737101',
    35: '744101',
    21: '751001 769001',
    18: '781001 786001',
    12: '791111',
    17: '793001',
    14: '795001',
    15: '796001',
    13: '797001 798601',
    16: '799001',
    10: '800001 821115 823001 824101 842001 854301',
    20: '814112 822101 826001 831001 834001',
  }
  // The PIN is compared along with its state so that a failure shows which one it was.
  for (const [code, pins] of Object.entries(towns)) {
    for (const pin of pins.split(' ')) expect([pin, stateOfPin(pin)]).toEqual([pin, code])
  }
  // Chandigarh, Puducherry, Lakshadweep, Daman and Diu have no number of their own.
  const missing = STATES.map(([code]) => code).filter((code) => !(code in towns))
  // A state added to `STATES` has to get a town above or a place in this list.
  expect(missing.sort()).toEqual(['04', '26', '31', '34'])
  // PIN codes for which no single state may be named.
  const shared =
    '160017 244713 246701 247667 262001 362520 396230 533464 605001 607402 609602 673310'
  // 682555 gives `null` although 682001 belongs to state 32, so the first three digits are not
  // enough there. A PIN that is too short, unknown or empty gives `null` as well.
  for (const pin of [...shared.split(' '), '682555', '41103', '999999', '']) {
    expect([pin, stateOfPin(pin)]).toEqual([pin, null])
  }
})
