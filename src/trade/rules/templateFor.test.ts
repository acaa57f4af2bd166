/*
 * Checks how a trade and its chosen sections become the screens, modules and words of a shop,
 * against the real data tables and not made-up ones, so a change in those tables can fail a test
 * here. Where toBe compares objects, the very same object must come back; toEqual asks for equal
 * content, with arrays in the same order.
 */
import { expect, it } from 'vitest'
import { OTHER, TEMPLATES } from '../data/templates'
import { TRADE_WORDS, VEHICLE_ONLY_WORDS } from '../data/words'
import { messageKindOffered } from './messageKindOffered'
import { profileFor } from './profileFor'
import { effectiveTemplate, moduleOn, registrationHidden, rowOn, templateFor } from './templateFor'
import { defaultSections, newShopSections, servicesLanding, withAlways } from './tradeSections'
import { enrolWordsFor, tradeWordsFor, tradeWordsOf } from './tradeWordsFor'

it('knows the trade however it is written, and any other as a general shop', () => {
  expect(templateFor(' Pharmacy ').key).toBe('pharmacy')
  // 'toString' is a name that plain objects inherit, so a loose lookup would take it for a trade.
  // OTHER itself comes back because templateFor builds a new object just for templates with
  // sections.
  for (const unknown of ['general', '', null, 'bakery', 'toString']) {
    expect(templateFor(unknown)).toBe(OTHER)
  }
})

it('merges the screens of the chosen sections', () => {
  const sections = TEMPLATES.retail.sections ?? {}
  const retail = templateFor('retail', ['scrap'])
  // The general section is added behind the chosen one, so the rows of scrap lead and a row found
  // in both keeps its first place.
  expect(retail.rows).toEqual([
    ...new Set([...(sections['scrap']?.rows ?? []), ...(sections['general']?.rows ?? [])]),
  ])
  expect(retail.stockTabs).toEqual(['inout', 'count', 'reorder', 'reports', 'expiry', 'serials'])
  // retail has no section 'tables', so the code is dropped, nothing is left of the choice and the
  // default sections step in.
  expect(templateFor('retail', ['tables'])).toEqual(templateFor('retail'))
  expect(rowOn(templateFor('restaurant'), 'rooms')).toBe(false)
  expect(rowOn(templateFor('restaurant', ['rooms']), 'rooms')).toBe(true)
  // A valid choice replaces the default sections; it is not added to them.
  expect(rowOn(templateFor('restaurant', ['rooms']), 'tables')).toBe(false)
  // Whoever cooks takes parties ahead.
  const takesOrders = [[], ['general', 'rooms'], ['rooms']].map((sections) =>
    rowOn(templateFor('restaurant', sections), 'salesOrders'),
  )
  expect(takesOrders).toEqual([true, true, false])
})

it('offers what no trade lists to all, and nothing that is switched off', () => {
  const mandi = templateFor('mandi')
  expect([
    rowOn(mandi, 'printSettings'),
    rowOn(mandi, 'tables'),
    moduleOn(mandi, 'loyalty'),
  ]).toEqual([true, false, false])
  // The owner has switched it on in the shop's modules.
  expect(moduleOn(effectiveTemplate(mandi, []), 'loyalty')).toBe(true)
  // This list replaces the trade's own, and hiding outweighs listing, so both rows go off.
  const less = effectiveTemplate(mandi, ['mandi', 'help'])
  expect([rowOn(less, 'mandi'), rowOn(less, 'help')]).toEqual([false, false])
  expect(registrationHidden('composition')).toEqual(['gst', 'einvoice'])
  expect(registrationHidden('regular')).toEqual([])
  // The last returns are still to be filed.
  expect(registrationHidden('unregistered', ['regular'])).toEqual(['einvoice'])
  expect(messageKindOffered('order', profileFor('restaurant').docs)).toBe(false)
  expect(messageKindOffered('payment_alert', [])).toBe(true)
})

it('chooses the sections that a shop starts with', () => {
  // Defaults serve a shop without a valid choice; a new retail shop begins with fewer.
  expect(defaultSections('retail')).toEqual(['general', 'electronics'])
  expect(newShopSections('retail')).toEqual(['general'])
  expect([defaultSections('automobile'), newShopSections('automobile')]).toEqual([
    ['parts'],
    ['parts'],
  ])
  expect(defaultSections('contractor')).toEqual([])
  expect(withAlways('kirana', ['wholesale'])).toEqual(['wholesale', 'general'])
  expect(withAlways('restaurant', [])).toEqual([])
})

it('speaks the words of what leads the shop', () => {
  expect(enrolWordsFor(['subscription', 'coaching']).one).toBe('Student')
  expect(enrolWordsFor(null).one).toBe('Member')
  expect(servicesLanding('services', ['general', 'rental'])).toBe('rentals')
  expect(servicesLanding('services', ['coaching'])).toBe('memberships')
  // Two sections beside general give no single place to land, so the shop starts at a new invoice.
  expect(servicesLanding('services', ['gym', 'rental'])).toBe('newInvoice')
  expect(servicesLanding('retail', ['gym'])).toBe('newInvoice')
  expect(servicesLanding('services', ['general', 'recharge'])).toBe('recharge')
  expect(servicesLanding('services', ['general', 'salon', 'recharge'])).toBe('newInvoice')

  expect(tradeWordsFor('automobile', ['vehicles', 'parts'])).toBe(TRADE_WORDS.automobile)
  expect(tradeWordsFor('automobile', ['vehicles'])).toBe(VEHICLE_ONLY_WORDS)
  expect(VEHICLE_ONLY_WORDS.customers).toBe(TRADE_WORDS.other.customers)
  // The gym section changes the example but keeps the customers' word of its trade.
  const gym = templateFor('services', ['gym']).words
  expect([gym.customers, gym.estimateExample]).toEqual([
    TRADE_WORDS.services.customers,
    'e.g. Estimate for a 3-month membership with a trainer · valid 7 days',
  ])
  expect(templateFor('services', ['general']).words).toBe(TRADE_WORDS.services)
  expect(tradeWordsFor('services', ['gym', 'rental']).estimateAbout).toBe(
    TRADE_WORDS.retail.estimateAbout,
  )
  // tradeFor would lower the capital letter and find retail; tradeWordsOf gives the general words
  // instead.
  expect(tradeWordsOf('Retail')).toBe(TRADE_WORDS.other)
})
