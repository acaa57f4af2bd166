/*
 * Checks that a refusal's sentence leads to the right field, or to none. The first test feeds
 * English sentences to the patterns, and the second feeds translated ones, which must be
 * recognised by the template they were made from.
 */
import { expect, it } from 'vitest'
import { NO_GST_RATE_BILL } from '#/billing/noGstRate'
import { BUYER_NEEDS_GSTIN } from '#/billing/reverseChargeWords'
import { loadDictionary } from '#/i18n/dictionary'
import { tr } from '#/i18n/tr'
import { refusalFix } from './refusalFix'

it('reads from a refusal which field is missing on which record', () => {
  // The undefined cases guard the exclusions: "Your GSTIN" wins over the customer GSTIN named
  // after it, and Visacard contains "sac" only inside a word.
  const cases: [sentence: string | null, field: string | undefined][] = [
    ['The customer needs a GSTIN for this bill.', 'gstin'],
    ['Buyer state is missing.', 'state'],
    ["The customer's billing address is required.", 'address'],
    ['Customer phone number is required.', 'phone'],
    ['Rice has no HSN code.', 'hsn'],
    ['A GST rate is required: requires a GST rate.', 'gstRate'],
    ['Invalid unit: PKT', 'unit'],
    ['Your GSTIN is missing; the customer GSTIN too.', undefined],
    ['A customer with this GSTIN already exists.', undefined],
    ['HSN is missing in the business profile.', undefined],
    ['Visacard was declined.', undefined],
    ['  ', undefined],
    [null, undefined],
  ]
  for (const [sentence, field] of cases) {
    // The sentence stands on both sides so that a failure shows which case broke.
    expect([sentence, refusalFix(sentence)?.field]).toEqual([sentence, field])
  }
})

it('knows what it keeps translated in every language', async () => {
  await loadDictionary('gu')
  const said = tr(NO_GST_RATE_BILL, 'gu').replace('{0}', 'ચા')
  // Without the English words, the patterns for a GST rate cannot match, so the next line has to
  // pass through the template.
  expect(said).not.toContain('GST rate')
  expect(refusalFix(said)).toEqual({ record: 'item', field: 'gstRate' })
  expect(refusalFix(tr(BUYER_NEEDS_GSTIN, 'gu'))).toEqual({ record: 'party', field: 'gstin' })
})
