/*
 * Checks the trade-field rules from raw input to the finished sentence. Raw values are first
 * cleaned, valueProblem then judges one cleaned value against its definition, and
 * tradeFieldsProblem puts the checks on shape, trade and document in front of that. The last test
 * covers the look-ups that say which fields a place has. The language is state shared by all
 * tests: the expected texts are English, except in the test that switches to Gujarati.
 */
import { afterEach, expect, it } from 'vitest'
import { loadDictionary } from '#/i18n/dictionary'
import { setLang } from '#/i18n/tr'
import { cleanTradeFields } from './cleanTradeFields'
import { fieldAt, fieldsAt } from './fieldsAt'
import { profileFor } from './profileFor'
import type { TradeFieldDef } from './tradeField'
import { tradeFieldsProblem, tradeFieldsProblemIn } from './tradeFieldsProblem'
import { labelOf } from './triLabel'
import { valueProblem } from './valueProblem'

// Awaited at the top level, so the Gujarati texts are loaded before a test below can run.
await loadDictionary('gu')

// Runs after a failed test too, so a switch to Gujarati cannot leak into the English texts
// expected elsewhere.
afterEach(() => setLang('en'))

it('keeps what can be kept', () => {
  // Blank text, null and nested objects are dropped, but 0 and false stay because they are real
  // answers. The list loses its number and its blank entry and keeps the trimmed "red".
  expect(
    cleanTradeFields('line', {
      partNo: ' ab-1 ',
      finish: '  ',
      freeServices: 0,
      warrantyAuto: false,
      tags: [1, ' ', ' red '],
      none: null,
      deep: { a: 1 },
    }),
  ).toEqual({ partNo: 'AB-1', freeServices: 0, warrantyAuto: false, tags: ['red'] })
  // When nothing survives the cleaning the result is null and not {}, which is what TradeValues
  // promises.
  for (const nothing of [null, 'text', ['a'], {}, { a: '', b: [' '], c: null }]) {
    expect(cleanTradeFields('line', nothing)).toBeNull()
  }
})

it('names what is wrong with a value', () => {
  // Each case overrides only what it tests; the "Box" in the messages is the English label given
  // here.
  const field = (rest: Partial<TradeFieldDef>): TradeFieldDef => ({
    key: 'x',
    type: 'text',
    label: ['Box', 'डिब्बा', ''],
    ...rest,
  })
  const axis = field({ type: 'int', min: 1, max: 180 })
  // The two numbers tried below differ in the last digit alone: with 8 the Luhn sum is 60, a
  // multiple of ten, and with 9 it is 61.
  const imei = field({ luhn: true })
  // The pattern refuses only together with strict: the same pattern without it lets "a" pass in
  // the cases below.
  const strict = { strict: true, pattern: '^\\d+$' }
  const cases: [TradeFieldDef, string | number | boolean | string[], string | null][] = [
    [field({ max: 3 }), 'abcd', 'Box: too long (max 3)'],
    [field({}), 5, 'Box: must be text'],
    [field({ pattern: '^\\d+$' }), 'a', null],
    [field(strict), 'a', 'Box: not in the right form'],
    [field({ ...strict, hint: ['e.g. 12', '', ''] }), 'a', 'Box: not in the right form (e.g. 12)'],
    [imei, '490154203237518', null],
    [imei, '490154203237519', 'Box: not a valid number - check the last digit'],
    [axis, 12.5, 'Box: must be a whole number'],
    [axis, '12', 'Box: must be a whole number'],
    [axis, 0, 'Box: must be at least 1'],
    [axis, 181, 'Box: must be at most 180'],
    [field({ type: 'date' }), '2024-02-29', null],
    [field({ type: 'date' }), '2023-02-29', 'Box: not a valid date'],
    [field({ type: 'date' }), '2024-2-9', 'Box: not a valid date'],
    [field({ type: 'bool' }), 'yes', 'Box: must be yes or no'],
    [
      field({ type: 'select', options: [['a', ['A', '', '']]] }),
      'b',
      'Box: not one of the options',
    ],
    [field({ type: 'items', max: 1 }), ['a', 'b'], 'Box: too many (max 1)'],
    [field({ type: 'list' }), 'a', 'Box: must be a list'],
    [field({ type: 'list' }), ['n'.repeat(30)], null],
    [field({ type: 'list' }), ['n'.repeat(31)], 'Box: an entry is too long (max 30)'],
  ]
  // The second argument of expect is shown on failure, so a broken row can be told from the
  // others.
  for (const [def, value, problem] of cases) {
    expect(valueProblem(def, value), JSON.stringify([def, value])).toBe(problem)
  }
})

it('refuses a field that the trade or the document does not have', () => {
  const problem = (
    trade: string,
    values: unknown,
    docKind: 'invoice' | 'quotation' | null = 'invoice',
  ) => tradeFieldsProblem(trade, [], 'header', docKind, values)
  // The checks run from the outside in: object, known field, trade, document, value. An unknown
  // field is named by its key, since it has no label to show.
  expect(problem('restaurant', 'text')).toBe('Trade fields must be an object')
  expect(problem('restaurant', { patientName: 'A' })).toBe('Unknown field patientName')
  expect(problem('restaurant', { toString: 'A' })).toBe('Unknown field toString')
  expect(problem('restaurant', { agentName: 'A' })).toBe('Agent is not used by your trade')
  expect(problem('restaurant', { covers: 4 }, 'quotation')).toBe(
    'Guests is not used on this document',
  )
  // With null as the kind of document the same field passes that a quotation has just refused.
  expect(problem('restaurant', { covers: 4 }, null)).toBeNull()
  // Only the first problem is told: the walk stops at covers and does not go on to tableName.
  expect(problem('restaurant', { covers: 0, tableName: 5 })).toBe('Guests: must be at least 1')
  // The shop has not chosen its optical section; an old bill of it must still be saved.
  expect(problem('retail', { readyOn: '2026-01-05' })).toBeNull()
  // Against the profile without that section the same value is refused, which shows that the pass
  // above comes from the widest profile.
  expect(
    tradeFieldsProblemIn(profileFor('retail'), 'header', 'invoice', { readyOn: '2026-01-05' }),
  ).toMatch(/not used by your trade$/)
})

it('tells it in the language of the shop', async () => {
  await setLang('gu')
  expect(tradeFieldsProblem('restaurant', null, 'header', 'invoice', { covers: 0 })).toBe(
    'મહેમાન: ઓછામાં ઓછું 1 હોવું જોઈએ',
  )
  // An empty Gujarati label falls back to English, not to Hindi, and so does an unknown language.
  expect([labelOf(['A', 'ब', ''], 'gu'), labelOf(['A', 'ब', ''], 'fr')]).toEqual(['A', 'A'])
})

it('lists a place in the trade’s own order, for one kind of document', () => {
  const keys = (docKind?: 'invoice' | 'quotation') =>
    fieldsAt(profileFor('garments'), 'header', docKind).map(({ key }) => key)
  // Without a kind of document the whole place is listed; for an invoice the last two drop out and
  // the order stays.
  expect(keys()).toEqual(['agentName', 'baleCount', 'deliveryTime', 'paymentTerms'])
  expect(keys('invoice')).toEqual(['agentName', 'baleCount'])
  expect(
    fieldsAt(profileFor('automobile', ['parts']), 'item', 'quotation').map(({ key }) => key),
  ).toEqual(['brand', 'warrantyMonths', 'lotOnly'])
  // A name that every object inherits must not be found as a field.
  expect(fieldAt('item', 'constructor')).toBeUndefined()
})
