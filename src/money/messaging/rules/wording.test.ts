/*
 * Checks how a wording becomes the message a customer reads, how its placeholders are listed and
 * numbered, and how outbox codes become text. The cases concentrate on input that could spoil a
 * message: missing values, control characters, overlong names and values that look like
 * placeholders.
 */
import { expect, it } from 'vitest'
import { outboxReasonText } from './outboxReasonText'
import { escapeValue, numberedPreview, renderMessage, unknownWords } from './wording'

// A missing value reads as "-", but a link label followed by it disappears with its line. "-5.00"
// stays, since its minus is not followed by a space or the end. In the last case three values of
// 300 and their spaces take 903 characters, leaving 97 of the 1000.
it.each([
  ['', {}, ''],
  ['Namaste {party}, ₹{amount}', { party: '  Asha\n\tShah ' }, 'Namaste Asha Shah, ₹-'],
  ['{party}', { party: '{shop}', shop: 'Shop' }, '{shop}'],
  ['{partyamount} {Party} {{1}}', { party: 'Asha' }, '{partyamount} {Party} {{1}}'],
  ['Due.\nPay: {pay_link}', {}, 'Due.'],
  ['Due.\nPay: {pay_link}\nBye', {}, 'Due.\nBye'],
  ['Bill.\n\nView / download: {link}', { link: ' ' }, 'Bill.'],
  ['Pay: {amount}', { amount: '-5.00' }, 'Pay: -5.00'],
  ['{party} {party} {party} {party}', { party: 'a'.repeat(500) }, /^(a{300} ){3}a{97}$/],
])('reads %j to the customer', (wording, values, read) => {
  expect(renderMessage(wording, values)).toEqual(
    read instanceof RegExp ? expect.stringMatching(read) : read,
  )
})

it('finds the words that no customer should read, and numbers the others', () => {
  const wording = '{party} {foo} {party} {foo} {Bar} {link}'
  // Repeats are kept, and {Bar} is not reported because only lower-case names count as
  // placeholders.
  expect(unknownWords(wording)).toEqual(['foo', 'foo'])
  // Numbers go by position: the second {party} gets its own, and unknown words use none up.
  expect(numberedPreview(wording)).toBe('{{1}} {foo} {{2}} {foo} {Bar} {{3}}')
  // The control character becomes a space and then merges with the no-break space into one.
  expect(escapeValue('a\u00A0\u0007b')).toBe('a b')
})

it('tells the reason of a code with a detail, and a code it does not know as it came', () => {
  expect(
    [null, '', 'failed_will_retry:timeout', 'quota_hit:9', 'constructor'].map(outboxReasonText),
  ).toEqual([null, null, 'Failed — will try again', 'quota_hit:9', 'constructor'])
})
