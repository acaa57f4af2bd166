/*
 * Pins how skippedWords groups: four ids sharing a reason become one line with a count, while a
 * lone id is listed by name.
 */
import { expect, test } from 'vitest'
import { skippedWords } from './skippedWords'

test('a reason that many share is told once', () => {
  const skipped = ['Asha', 'Binu', 'Chetan', 'Dev'].map((contactId) => ({
    contactId,
    reason: 'Add the FSSAI number first.',
  }))
  const words = skippedWords(
    [...skipped, { contactId: 'Esha', reason: 'Nothing was delivered.' }],
    (id) => id,
  )
  expect(words).toEqual([
    '4 customers: Add the FSSAI number first.',
    'Esha: Nothing was delivered.',
  ])
})
