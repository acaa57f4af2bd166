/*
 * Runs readLicence on the text of whole papers and compares the drafts. Three are read at a
 * confidence of 95, where only missing fields are listed for review, and one at 60, where a field
 * that was read is listed too.
 */
import { expect, test } from 'vitest'
import { readLicence } from './readLicence'

// Between them the papers put two days in one row under labels of their own, a day in the row
// below its label, and both ends of a "from … to" in one row.
test.each([
  [
    `Government of India
Food Safety and Standards Authority of India
Licence Number: 10719004000123
Name of Licensee: Mehta   Kirana Store
Issued by: Designated Officer, Anand
Date of Issue: 05/04/2024    Valid Upto: 04-Apr-2029`,
    {
      category: 'FSSAI',
      name: 'FSSAI (food)',
      documentNumber: '10719004000123',
      holderName: 'Mehta Kirana Store',
      issuingAuthority: 'Designated Officer, Anand',
      issuedOn: '2024-04-05',
      expiresOn: '2029-04-04',
      needsReview: [],
    },
  ],
  [
    `FORM GST REG-06
Registration Certificate
Registration Number : 24AAQFS1190M1ZQ
1. Legal Name - SHAKTI AGENCY
Date of registration
01/07/2017`,
    {
      category: 'GST_REGISTRATION',
      name: 'GST registration',
      issuedOn: '2017-07-01',
      documentNumber: '24AAQFS1190M1ZQ',
      holderName: 'SHAKTI AGENCY',
      needsReview: ['issuingAuthority', 'expiresOn'],
    },
  ],
  [
    `Legal Metrology, Gujarat
Certificate No. LM/88213
Valid from 15.12.2025 to 14.12.2026`,
    {
      category: 'WEIGHTS_MEASURES',
      name: 'Weights & measures',
      documentNumber: 'LM/88213',
      issuedOn: '2025-12-15',
      expiresOn: '2026-12-14',
      needsReview: ['holderName', 'issuingAuthority'],
    },
  ],
])('a licence is read, and what it does not say is to be checked: %#', (text, draft) => {
  // The order within needsReview counts here, and follows the order in which readLicence lists its
  // fields.
  expect(readLicence(text.split('\n'), 95)).toEqual(draft)
})

test('what a bad photo says is to be checked, all of it', () => {
  const { needsReview } = readLicence(['Trade licence No: TL-2291'], 60)
  expect(needsReview).toContain('documentNumber')
})
