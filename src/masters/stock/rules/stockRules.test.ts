/*
 * Pins the stock rules with worked cases: oversell warnings, days left, packs, tyre codes, adding
 * one and count names. The cases call plain functions directly, except that the last one switches
 * the shared language and has to put it back.
 */
import { expect, it } from 'vitest'
import { openedStrip } from '#/desks/retail/rules/openedStrip'
import { setLang } from '#/i18n/tr'
import { countName } from './countName'
import { daysLeft } from './daysLeft'
import { plusOne } from './plusOne'
import { stockInPacks } from './stockInPacks'
import { stockRuleFor } from './stockRule'
import { dotLot, dotMadeOn, parseDot } from './tyreCode'

it('warns of a second piece where there is one each, unless somebody chose otherwise', () => {
  const ring = { trade: 'jewellery' }
  // An empty or null item rule falls through to the shop's, and an unknown shop rule counts as
  // ALLOW. Only ALLOW is raised to WARN for unique pieces; BLOCK stays.
  expect([
    stockRuleFor({ shopRule: 'ALLOW', ...ring }),
    stockRuleFor({ itemRule: 'ALLOW', shopRule: 'ALLOW', ...ring }),
    stockRuleFor({ itemRule: '', tracksSerials: true }),
    stockRuleFor({ itemRule: null, shopRule: 'BLOCK', ...ring }),
    stockRuleFor({ shopRule: 'anything', trade: 'kirana' }),
  ]).toEqual(['WARN', 'ALLOW', 'WARN', 'BLOCK', 'ALLOW'])
})

it('counts days by the calendar', () => {
  expect(daysLeft('2024-03-10', '2024-03-01')).toBe(9)
  // Only the date part is read, so the time and its zone cannot move the day.
  expect(daysLeft('2024-03-01T18:30:00Z', '2024-03-10')).toBe(-9)
  expect(daysLeft('', '2024-03-01')).toBeNull()
})

it.each([
  ['25', 'PCS', { BOX: 12 }, '2 BOX + 1 PCS'],
  ['250', 'pcs', { STRIP: 10, BOX: '100' }, '2 BOX + 50 PCS'],
  ['30', 'PCS', { STRIP: 10, BOX: 100 }, '3 STRIP'],
  ['10.5', 'PCS', { DOZEN: 12 }, null],
  ['4', 'PCS', { PACK: '1.333333' }, '3 PACK'],
  ['1500000', 'PCS', { BOX: 1, CASE: '1.2' }, '12,50,000 CASE'],
  ['12', null, { BOX: 5 }, '2 BOX + 2'],
  ['12.0000', 'PCS', { PCS: 3, BOX: 12 }, '1 BOX'],
  ['13', 'PCS', { A: 12, B: '12.0' }, '1 A + 1 PCS'],
  ['1.2345', 'PCS', { A: '1.1' }, null],
  ['-24', 'PCS', { BOX: 12 }, null],
])('tells %s %s in packs', (quantity, unit, packs, words) => {
  const rates = Object.entries(packs).map(([name, factor]) => ({ unit: name, factor }))
  // The null and the bare 'BOX' put before the rates have no unit name and must be skipped without
  // throwing.
  expect(stockInPacks(quantity, unit, [null, 'BOX', ...rates])).toBe(words)
})

it('tells what is left of the strip that was cut', () => {
  const rates = [
    { unit: 'BOX', factor: '100' },
    { unit: 'strip', factor: '10' },
  ]
  // 125.5 is 12 strips of 10 with 5.5 over; the box of 100 is passed by.
  expect(openedStrip('125.500', 'tab', rates)).toEqual({
    pack: 'STRIP',
    perPack: '10',
    baseUnit: 'TAB',
    sealed: 12,
    left: '5.5',
  })
  expect([openedStrip('20', 'TAB', rates), openedStrip('5', 'TAB', rates)]).toEqual([null, null])
})

it('reads the week in which a tyre was made', () => {
  const codes = ['DOT 23/19', 'dot2319', '23-19', '23 19', '0019', '5419', '231', '23199']
  const week = { week: 23, year: 2019 }
  // Weeks 00 and 54 fall outside 1 to 53, and the last two have three and five digits instead of
  // four.
  expect(codes.map(parseDot)).toEqual([week, week, week, week, null, null, null, null])
  // Week 53 starts 364 days after 1 January: 30 December in the leap year 2020, 31 December in
  // 2019.
  expect(['0120', '2319', '5320', '5319'].map(dotMadeOn)).toEqual([
    '2020-01-01',
    '2019-06-04',
    '2020-12-30',
    '2019-12-31',
  ])
  expect(dotLot('23/19')).toBe('DOT2319')
})

it('adds one to what is a quantity', () => {
  // Null, blank and unreadable text count from zero, so each becomes 1.
  expect([null, ' ', '2.999', 'two', '0', '1'].map(plusOne)).toEqual([
    '1',
    '1',
    '3.999',
    '1',
    '1',
    '2',
  ])
})

it('names a count of everything in the language of who reads it, and a category as it is called', async () => {
  await setLang('gu')
  // Only "All items" directly followed by a comma, a space and a digit is translated.
  expect([countName('All items, 22-12-2026'), countName('All items of tea, 22-12-2026')]).toEqual([
    'બધી આઇટમ, 22-12-2026',
    'All items of tea, 22-12-2026',
  ])
  await setLang('en')
})
