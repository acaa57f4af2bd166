/*
 * Checks which typed percentages are accepted and how the offer sentence reads in three languages,
 * with its last day counted in Indian time.
 */
import { expect, test } from 'vitest'
import { offerLine, offerPercent } from './offerLine'

test.each([
  [' 25 ', 25],
  ['0', null],
  ['101', null],
  ['1000', null],
  ['10.5', null],
  ['', null],
])('%o is %o per cent off', (text, percent) => {
  expect(offerPercent(text)).toBe(percent)
})

// The unreadable date "soon" must drop the whole "valid till" part, not print a broken day.
test.each([
  // Half past six in the evening there is midnight in India.
  [
    'en',
    '2026-12-29T18:30:00Z',
    'Show this code at the shop: B-1 for 12.5% off, valid till 30 Dec.',
  ],
  ['en', 'soon', 'Show this code at the shop: B-1 for 12.5% off.'],
  ['hi', '2026-04-05T06:00:00Z', 'दुकान पर यह कोड दिखाइए: B-1 — 12.5% छूट, 5 अप्रै॰ तक।'],
  ['gu', '2026-08-05T06:00:00Z', 'દુકાન પર આ કોડ બતાવો: B-1 — 12.5% છૂટ, 5 ઑગ સુધી.'],
])('in %s, until %s', (language, validTo, line) => {
  expect(offerLine('B-1', 12.5, validTo, language)).toBe(line)
})
