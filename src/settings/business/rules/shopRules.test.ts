/*
 * Exercises the small rules behind a shop's settings: suggested terms, device series, label counts
 * and UPI addresses. Most cases follow the suggested terms through their rewrites, in the order a
 * document applies them, and back again. The standard wordings come from the trade data, so a
 * change of a sentence there must be matched by the patterns that rewrite it.
 */
import { expect, test } from 'vitest'
import { STANDARD_TERMS } from '#/trade/data/common'
import { restaurant } from '#/trade/data/trades/restaurant'
import { hiddenSeries } from './deviceSeries'
import { defaultLabelCounts } from './labelCounts'
import { VPA_RE } from './printSettings'
import {
  readTermsChoice,
  termsAfterToggle,
  termsForDays,
  termsForPriceMode,
  termsForValidity,
  termsWithCredit,
  termsWithoutGst,
  withoutSuggested,
} from './suggestedTerms'

test('a quotation names its last day, and says of its prices what is true, in each language', () => {
  const said = STANDARD_TERMS.quotation.map((terms) =>
    termsForPriceMode(termsForValidity(terms, '2026-02-05'), false),
  )
  expect(said).toEqual([
    'Valid till 05/02/2026. Prices are exclusive of GST. GST is added as shown.',
    '05/02/2026 तक मान्य। दाम GST के बिना हैं। GST अलग से जोड़ा जाएगा।',
    '05/02/2026 સુધી માન્ય. ભાવ GST વગરના છે. GST અલગથી ઉમેરાશે.',
  ])
  // Whole sentences go, not just the word: only the one about validity does not mention GST.
  expect(STANDARD_TERMS.quotation.map(termsWithoutGst)).toEqual([
    'Valid for 15 days.',
    '15 दिन के लिए मान्य।',
    '15 દિવસ માટે માન્ય.',
  ])
  // A restaurant of a hotel, at 18 per cent.
  expect(restaurant.profile.terms.invoice.map(termsWithCredit)).toEqual(['', '', ''])
  // The quotation's wording says nothing of input tax credit, so it must come back unchanged.
  expect(STANDARD_TERMS.quotation.map(termsWithCredit)).toEqual(STANDARD_TERMS.quotation)
  // Empty, missing, unreadable, month 13 and day 32: each leaves the sentence as it was.
  for (const noDay of ['', null, 'soon', '2026-13-01', '2026-02-32']) {
    expect(termsForValidity('Valid for 1 day.', noDay)).toBe('Valid for 1 day.')
  }
})

test('a bill keeps of a quotation what the shop has written itself, whichever day stood there', () => {
  for (const suggested of STANDARD_TERMS.quotation) {
    const sent = termsForPriceMode(termsForValidity(suggested, '2026-02-05'), false)
    // The sent terms differ from the suggested ones in both day and price sentence. They are still
    // recognised, because digits are ignored in the comparison and the exclusive wording is among
    // the known ones.
    expect(withoutSuggested(sent, [STANDARD_TERMS.quotation])).toBeNull()
    expect(termsForDays(termsForValidity(suggested, '2026-02-05'), 15)).toBe(suggested)
  }
  // The line break has to survive, so sentences are split before the white space and joined again
  // without adding any.
  const typed = 'Motor: 2 years of warranty.\nFitting is extra'
  const terms = `${STANDARD_TERMS.proforma[0]} ${typed}`
  expect(withoutSuggested(terms, [undefined, STANDARD_TERMS.proforma])).toBe(typed)
})

test('switching one kind of terms off leaves the others on', () => {
  const kinds = ['invoice', 'quotation', 'challan']
  // No stored choice means all kinds, so switching one off has to write out the others.
  expect(termsAfterToggle(readTermsChoice(null), kinds, 'invoice', false)).toEqual(kinds.slice(1))
  // The stored 7 is dropped as it is no text, and the new kind goes to the end.
  expect(termsAfterToggle(readTermsChoice('["challan",7]'), kinds, 'invoice', true)).toEqual([
    'challan',
    'invoice',
  ])
  expect(readTermsChoice('{broken')).toBeNull()
})

// INVD2 belongs to a device only because INV is a known prefix; POS needs none, and DESK2 stays
// visible.
test.each([
  ['INVD2', ['INV'], true],
  ['POS', [], true],
  ['INVX1', ['INV'], false],
  ['INV', ['INV'], false],
  ['DESK2', [], false],
])('%s is a device’s own series: %#', (series, prefixes, isHidden) => {
  expect(hiddenSeries(series, prefixes)).toBe(isHidden)
})

test('a sheet of labels begins with one of each, unless the shop is too large for that', () => {
  // 200 ids still get their counts, for those that the second argument accepts; with 201 the
  // result is empty even if it accepts all.
  const ids = Array.from({ length: 200 }, (_, at) => String(at))
  expect(defaultLabelCounts(ids, (id) => id === '7')).toEqual({ 7: 1 })
  expect(defaultLabelCounts([...ids, 'more'], () => true)).toEqual({})
})

test('UPI addresses', () => {
  const good = ['shop.name-1@okbank', 'ab@ybl']
  // In turn: no bank, a single character before the sign, a bank that begins with a digit, a
  // blank, and two signs.
  const bad = ['shop@', 'a@bank', 'shop@1bank', 'shop name@bank', 'shop@bank@bank']
  expect([...good, ...bad].filter((address) => VPA_RE.test(address))).toEqual(good)
})
