import { expect, it } from 'vitest'
import { refusalFix } from './refusalFix'

it('reads from a refusal which field is missing on which record', () => {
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
    expect([sentence, refusalFix(sentence)?.field]).toEqual([sentence, field])
  }
})
