/*
 * Checks that joining two flags keeps both allergies even where one word contains the other, and
 * drops only an allergy that is the same apart from upper and lower case.
 */
import { expect, it } from 'vitest'
import { uniteFlags } from './guestFlag'

/**
 * Joined with the other table's allergy, the flag runs to 83 characters, past `GUEST_FLAG_MAX`,
 * and must come out whole.
 */
const LONG = 'cashew almond pistachio walnut hazelnut sesame mustard'

it.each([
  ['ALLERGY: peanuts', 'ALLERGY: nuts', 'ALLERGY: peanuts + nuts'],
  ['ALLERGY: coconut milk', 'ALLERGY: milk', 'ALLERGY: coconut milk + milk'],
  ['ALLERGY: peppercorn', 'JAIN, ALLERGY: corn', 'JAIN, ALLERGY: peppercorn + corn'],
  ['ALLERGY: fish', 'ALLERGY: shellfish', 'ALLERGY: fish + shellfish'],
  ['ALLERGY: દૂધ', 'ALLERGY: દૂ', 'ALLERGY: દૂધ + દૂ'],
  // Told a second time, by the other phone.
  ['ALLERGY: peanuts + nuts', 'ALLERGY: Nuts + peanuts', 'ALLERGY: peanuts + nuts'],
  ['JAIN', 'ALLERGY: milk', 'JAIN, ALLERGY: milk'],
  [`ALLERGY: ${LONG}`, 'ALLERGY: wheat prawns crab', `ALLERGY: ${LONG} + wheat prawns crab`],
])('names what both tables may not eat: %s and %s', (one, other, both) => {
  expect(uniteFlags(one, other)).toBe(both)
})
