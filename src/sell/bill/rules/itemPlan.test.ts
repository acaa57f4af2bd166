/*
 * Checks how a trade profile, the preferences that are on and the barcode answer become the
 * blocks, columns and words of the item form, and how a charge rate and a list of finance
 * companies are drawn from earlier values. The profile cases go through one helper, and its result
 * is also fed to the functions that pick the words.
 */
import { expect, it } from 'vitest'
import { BLANK_PROFILE, type PrefKey, type TradeProfile } from '#/trade/rules/tradeProfile'
import { profileFor } from '#/trade/rules/profileFor'
import { chargeRateFor } from './chargeRate'
import { financerNames } from './financerNames'
import { itemPlan, NO_PLAN } from './itemPlan'
import { axisWords, itemTradeFieldsOf, serialWord, switchWords, unitChips } from './itemWords'

/**
 * Lays the given parts over a blank profile, so that a case names only what differs; null for
 * barcodes means that the shop has not been asked.
 */
const plan = (
  profile: Partial<TradeProfile>,
  on: PrefKey[] = [],
  barcodes: boolean | null = null,
) => itemPlan({ ...BLANK_PROFILE, ...profile }, (key) => on.includes(key), barcodes)

it('shows each block of the item form at once, on request or never', () => {
  expect(plan({})).toEqual(NO_PLAN)
  const blocks = { itemBlocks: ['mrp', 'cess', 'batch', 'barcode'] } as const
  // Cess knows no 'more': without its preference it is off although its block is listed, while mrp
  // and batch fall back to 'more'.
  expect(plan(blocks)).toMatchObject({ pricing: 'more', cess: 'off', batch: 'more', barcode: true })
  expect(plan({ ...blocks, labelFields: ['mrp'] }, ['item.cess'])).toMatchObject({
    pricing: 'on',
    cess: 'on',
  })
  // A label field alone opens nothing: the block has to be among itemBlocks first.
  expect(plan({ labelFields: ['mrp'] }).pricing).toBe('off')
  // The preference shows the switch, but batchDefault turns true here only once the profile's own
  // prefs carry item.batch too.
  expect(plan(blocks, ['item.batch'])).toMatchObject({ batch: 'on', batchDefault: false })
  expect(plan({ ...blocks, prefs: { 'item.batch': true } }, ['item.batch']).batchDefault).toBe(true)
  expect(plan(blocks, [], false).barcode).toBe(false)
  // With 'autoPart.*' the brand column and the warranty field are left out, as the part's record
  // has them; season stays.
  const parts = plan({ item: ['autoPart.*', 'brand', 'season', 'warrantyMonths'] })
  expect(parts).toMatchObject({ columns: { brand: false, season: true }, anything: true })
  expect(parts.fields.some(({ key }) => key === 'warrantyMonths')).toBe(false)
})

it('has the words of each trade', () => {
  const garments = plan({ variantAxes: profileFor('garments', null).variantAxes })
  expect(axisWords(NO_PLAN, 'en').title).toBe('Sizes & colours')
  expect(axisWords(garments, 'en').first).not.toBe('')
  expect(axisWords(plan({ variantAxes: [['Size', '', ''], null] }), 'hi')).toEqual({
    first: 'Size',
    second: null,
    title: 'Size',
  })
  expect(serialWord('automobile')).toBe('Serial numbers')
  expect(switchWords('retail')).toEqual(switchWords('other'))
  const extra = ['pcs', 'box', 'Box', 'dozen', 'pair', 'roll', 'set']
  // 'pcs' is known already, 'box' and 'Box' become one, and the limit of four extra units cuts off
  // 'set'.
  expect(unitChips({ units: ['PCS', 'KGS'] }, extra)).toEqual([
    'PCS',
    'KGS',
    'BOX',
    'DOZEN',
    'PAIR',
    'ROLL',
  ])
  expect(itemTradeFieldsOf({ tradeFields: ['a'] })).toBeNull()
})

it('proposes the rate that the goods share', () => {
  // The negative, the fractional and the null entry are passed over; if they counted, the result
  // would be mixed.
  expect(chargeRateFor([1200, 1200, -5, 2.5, null])).toEqual({ bps: 1200, mixed: false })
  // 500 and 1800 disagree, so the second argument decides.
  expect(chargeRateFor([500, 1800], 1200)).toEqual({ bps: 1200, mixed: true })
  expect(chargeRateFor([])).toEqual({ bps: 1800, mixed: false })
})

it('lists finance companies once, as they are mostly written', () => {
  // Once double blanks are closed up, 'Star Finance' stands twice against one 'star finance' and
  // gives the spelling.
  const typed = ['Star  Finance', 'star finance', 'Star Finance', 'City Credit', 'City Credit', ' ']
  expect(financerNames([...typed, null])).toEqual(['Star Finance', 'City Credit'])
  expect(financerNames(['b', 'B', 'a'])).toEqual(['B', 'a'])
})
