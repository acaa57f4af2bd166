/*
 * Checks the rules for deleting an account or a business, and the name of an exported spreadsheet.
 * One input that passes every condition serves as the base, and each table row changes just enough
 * of it to show one rule. The remaining tests cover name comparison, who may delete, and what is
 * put in the request body.
 */
import { expect, test } from 'vitest'
import {
  erasureBody,
  type ErasureInput,
  erasureReady,
  mayDeleteBusiness,
  nameMatches,
} from './erasure'
import { exportFilename } from './exports'

/**
 * Passes although the code has spaces around it and the typed name differs in case and spacing, so
 * the unchanged row also proves that both are tidied before they are compared.
 */
const READY: ErasureInput = {
  scope: 'business',
  online: true,
  busy: false,
  sent: true,
  code: ' 123456 ',
  phoneCodeRequired: false,
  phoneCode: '',
  businessName: 'City Stores',
  typedName: 'city  stores ',
}

// The phone row fails because the base leaves that code empty. With a blank business name an
// equally blank typed name must still fail, and the last row shows that an account deletion asks
// for no name.
test.each<[Partial<ErasureInput>, boolean]>([
  [{}, true],
  [{ online: false }, false],
  [{ sent: false }, false],
  [{ code: '12345' }, false],
  [{ phoneCodeRequired: true }, false],
  [{ typedName: 'City Store' }, false],
  [{ businessName: ' ', typedName: '' }, false],
  [{ scope: 'account', typedName: '' }, true],
])('with %j it can go: %s', (changes, isReady) => {
  // The changes are spread last, so they win over the base.
  expect(erasureReady({ ...READY, ...changes })).toBe(isReady)
})

test('a name typed with other codes for the same letters is the same', () => {
  // U+095B is one code for a letter that the other spelling writes as the plain letter and a dot,
  // U+093C. NFC turns the single code into the pair, so both sides end up alike.
  expect(nameMatches('बा\u095bार', 'बाज\u093cार')).toBe(true)
  // Here NFC works the other way and joins "e" and U+0301 into one code; lower case then settles
  // the capital É.
  expect(nameMatches('Cafe\u0301', 'CAF\u00c9')).toBe(true)
})

test('the owner’s word on who may delete decides', () => {
  // An explicit false stops even an owner and an explicit true lets an admin through; with no flag
  // given, the role decides.
  expect([
    mayDeleteBusiness('owner'),
    mayDeleteBusiness('owner', false),
    mayDeleteBusiness('admin', true),
    mayDeleteBusiness('admin'),
  ]).toEqual([true, false, true, false])
  // A phone code of blanks leaves its key out of the body, while the other two values are trimmed.
  expect(erasureBody(' 1 ', ' ', ' A ')).toEqual({ code: '1', confirmName: 'A' })
  // Months count from zero in this constructor, so 2 is March.
  expect(exportFilename('invoice_lines', new Date(2025, 2, 5))).toBe('invoice-lines-2025-03-05.csv')
})
