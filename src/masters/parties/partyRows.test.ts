/*
 * Checks how parties on the phone are merged with those the server lists, and how a search finds
 * them by name, alias, phone, town or another script. The search at the till, customerMatches, is
 * held to the same answers for scripts and for people who share a name.
 */
import { expect, test } from 'vitest'
import { customerLine, customerMatches } from '#/sell/till/rules/customerMatches'
import { findNamed, partyRows, readyToFind } from './partyRows'

/**
 * The server id is built from the local one, so party 2 here and s-2 in the server's list are the
 * same person. More is spread last and can replace any of the defaults.
 */
const party = (id: string, name: string, more: object = {}) =>
  readyToFind({
    id,
    name,
    serverId: `s-${id}`,
    aliases: null,
    phone: null,
    gstin: null,
    tags: [],
    type: 'CUSTOMER',
    paymentTermsDays: null,
    syncState: 'synced',
    deletedAt: null,
    ...more,
  })
const HERE = [
  party('1', 'Amit', { phone: '+91 98250 10011', tags: ['wholesale'] }),
  party('2', 'Bina', { aliases: 'Zarna Ben', syncState: 'pending' }),
  party('3', 'Chetan', { deletedAt: 1, syncState: 'pending' }),
  party('4', 'Walk-in customer', { gstin: null }),
]
const listed = (id: string, displayName: string, tags?: string[]) => ({
  id,
  displayName,
  type: 'CUSTOMER' as const,
  phone: null,
  gstin: null,
  ...(tags && { tags }),
})
// Bina and Chetan as the server still has them, and two that have not reached this phone.
const THERE = [
  listed('s-2', 'Bina'),
  listed('s-3', 'Chetan'),
  listed('s-8', 'Zubin', ['retail']),
  listed('s-9', 'Zoya'),
]

// Chetan is deleted here, so he stays out although the server still lists him. Zubin and Zoya
// remain under every search, as the rows from the server are not searched again. A tag does narrow
// them: Zubin is retail and drops out, while Zoya comes without tags and is kept.
test.each([
  ['', null, ['Bina', 'Amit', 'Walk-in customer', 'Zubin', 'Zoya']],
  ['zarna', null, ['Bina', 'Zubin', 'Zoya']],
  ['98250-10011', null, ['Amit', 'Zubin', 'Zoya']],
  ['', 'wholesale', ['Amit', 'Zoya']],
])('“%s” among those tagged %s: each party once, the unsent first', (search, tag, names) => {
  expect(partyRows(HERE, THERE, { search, tag }).map(({ name }) => name)).toEqual(names)
})

test('a town finds only whom no name does', () => {
  const from = (city: string) => ({ billingAddress: { city } })
  const here = [
    party('1', 'Suresh Solanki', from('Babra')),
    party('2', 'Suresh Solanki', from('Rajkot')),
    party('3', 'Rajesh Vora', from('Amreli')),
  ]
  const found = (search: string) => partyRows(here, [], { search, tag: null }).map(({ id }) => id)
  // Rajkot begins with the same letters, but a name has matched, so the Suresh who lives there is
  // not added.
  expect(found('raj')).toEqual(['3'])
  // No name holds both words, so name and town are taken together and leave one of the two
  // namesakes.
  expect(found('suresh babra')).toEqual(['1'])
  expect(found('rajkot')).toEqual(['2'])
  // findNamed looks at names alone, so the same words find nobody.
  expect(findNamed(here, { search: 'suresh babra', tag: null })).toEqual([])
  // Neither has a phone, and one of them owes what the other took.
  const names = here.map(({ party: one }) => one)
  const lines = customerMatches(names, 'suresh', 3).map((one) =>
    customerLine({ billingAddress: null, ...one }),
  )
  // The town is the one thing that tells the two lines apart at the till.
  expect(lines).toEqual(['Suresh Solanki · Babra', 'Suresh Solanki · Rajkot'])
})

test('whoever types another script, or the same letters otherwise, finds the one khata that there is', () => {
  const here = [party('1', 'જશોદાબેન'), party('2', 'रमेश  भाई'), party('3', 'आज\u093cाद ऑटो २')]
  const found = (search: string) => partyRows(here, [], { search, tag: null })
  expect(found('जशोदा')).toMatchObject([{ id: '1' }])
  // The name is stored in Devanagari with two spaces and typed in Gujarati with one, so neither
  // script nor spacing may count.
  expect(found('રમેશ ભાઈ')).toMatchObject([{ id: '2' }])
  // With the letter that has its dot, without any, and with a vowel made of two.
  for (const typed of ['आ\u095bाद', 'अाजाद', 'આજાદ અૉટાે 2']) {
    // The last spelling also has a plain 2 where the name has a Devanagari digit.
    expect(found(typed)).toMatchObject([{ id: '3' }])
  }
  const names = here.map(({ party: one }) => one)
  // The till has its own finder, which must cross scripts as well, or a second khata could be
  // opened for the same person.
  expect(customerMatches(names, 'जशोदा', 3)).toMatchObject([{ id: '1' }])
  // Each keyboard writes ड़ in its own way.
  const sarees = [party('3', 'सा\u095cी घर').party]
  for (const typed of ['सा\u0921\u093cी', 'साडी', 'સાડી']) {
    expect(customerMatches(sarees, typed, 3)).toMatchObject([{ id: '3' }])
  }
})
