/*
 * Checks the tables of counter jobs against the trades' templates and the counter's routes. A
 * sweep over trades and sections asks deskScreen for each offered job and sorts the answers into
 * opened and lost; fixed rows then pin down single words and targets.
 */
import { expect, test } from 'vitest'
import { TEMPLATES } from '#/trade/data/templates'
import type { TradeKey } from '#/trade/rules/tradeKeys'
import { ownJobs, deskActionsFor } from '#/sell/till/rules/counterOffer'
import { COUNTER_ROUTES } from '#/shell/counterRoutes'
import { deskList, deskScreen } from './deskScreen'
import { DESK_KEYS } from './deskTables'
import { deskWord } from './deskWord'

/** Each trade as it is, with each of its sections, and with all of them. */
const shops = Object.entries(TEMPLATES).flatMap(([trade, { sections = {} }]) => {
  const codes = Object.keys(sections)
  // With sections a and b this gives four choices: [], [a], [b] and [a, b]. A trade without
  // sections gives [] twice, which the sets below absorb.
  return [[], ...codes.map((code) => [code]), codes].map((chosen) => ({
    trade: trade as TradeKey,
    chosen,
  }))
})

test('every job of every trade opens a screen that the counter has', () => {
  const opened = new Set<string>()
  const lost = new Set<string>()
  for (const { trade, chosen } of shops) {
    for (const key of [...ownJobs(trade, chosen), ...deskActionsFor(trade, chosen)]) {
      const target = deskScreen(key, chosen, trade)
      if (COUNTER_ROUTES.some((name) => name === target?.row)) opened.add(key)
      else lost.add(`${key} of ${trade} with ${chosen.join()}`)
    }
  }
  // A lodge where nobody eats.
  expect([...lost]).toEqual(['tables of restaurant with rooms'])
  // Equality holds both ways: a key in DESK_KEYS that no trade opens fails here, and so does an
  // opened key missing from it.
  expect([...opened].sort()).toEqual([...DESK_KEYS].sort())
})

// Without 'physio' the same 'care' job falls back to the customers, and 'sing', which is no job,
// comes back as its own word with no screen.
test.for([
  ['care', ['physio', 'lab'], 'clinic', 'Therapy plans', { row: 'physio' }],
  ['care', ['lab'], 'clinic', 'Patients', { row: 'customers' }],
  ['serviceDue', ['workshop'], 'automobile', 'Service due', { row: 'garage', tab: 'service' }],
  ['members', ['coaching'], 'services', 'Students', { row: 'memberships' }],
  ['loads', ['chemicals'], 'manufacturing', /^Chemical/, { row: 'chemicals' }],
  ['tables', null, 'kirana', 'Tables', null],
  ['payment', null, 'kirana', 'Record payment', { row: 'recordPayment' }],
  ['sing', null, null, 'sing', null],
] as const)('%s with %o in %s', ([key, sections, trade, word, target]) => {
  expect(deskWord(key, sections)).toMatch(word)
  expect(deskScreen(key, sections, trade)).toEqual(target)
})

test('only jobs that the shop can do are shown, in the order given', () => {
  const order = ['rooms', 'sing', 'mandi', 'tables']
  expect(deskList(order, ['general', 'rooms'], 'restaurant')).toEqual(['rooms', 'tables'])
})
