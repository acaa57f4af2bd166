/*
 * Pins down the rules for typed fields, draft rows, document states, number formats and staff
 * roles. The cases call the functions directly on example actions or small literals, with nothing
 * mocked and no state carried from one test to the next. Many of them check the refusing answer,
 * null or a sentence, beside the accepted one, because callers depend on telling the two apart.
 */
import { expect, it, test } from 'vitest'
import { EXAMPLE_ACTIONS } from '#/assistant/rules/exampleReplies'
import type { DocType } from '#/assistant/rules/preparedAction'
import { cancelBlockOf, editRouteOf } from './docWays'
import { draftRows, withTyped } from './draftRows'
import { nextNumberWith } from './newNumbers'
import { staffChoiceOf, staffMayChange } from './staffRights'

const { customer, edit_item: newPrice, edit_party: newPhone } = EXAMPLE_ACTIONS

it('takes a number as it is typed, and never an unreadable one for an empty field', () => {
  const limit = { key: 'creditLimitPaise', label: '' } as const
  // Keeps three outcomes apart: a number of paise, null for a field that was emptied, and
  // 'unreadable' where withTyped refused the text.
  const read = (typed: string) => {
    const edited = withTyped(customer, limit, typed)
    return edited && 'contact' in edited ? edited.contact.creditLimitPaise : 'unreadable'
  }
  // 1,250.5 rupees are 125,050 paise. A third decimal, as in 12.345, has no whole number of paise
  // and is refused rather than rounded.
  expect(['1,250.5', '', '20,000/-', '12.345', 'none'].map(read)).toEqual([
    125_050,
    null,
    'unreadable',
    'unreadable',
    'unreadable',
  ])
  const days = { key: 'creditDays', label: '' } as const
  // Credit days take one to four digits and nothing else, so the word after 30 makes the text
  // unreadable.
  expect(withTyped(customer, days, '30 days')).toBeNull()
  // An item that is kept needs its price; a party can lose its phone.
  const [price] = draftRows(newPrice)
  const [phone] = draftRows(newPhone)
  // A single space is trimmed to nothing. The price is marked as needed on a kept item, so this
  // gives null; the phone is not, so below it becomes an empty string.
  expect(price && withTyped(newPrice, price, ' ')).toBeNull()
  expect(phone && withTyped(newPhone, phone, ' ')).toMatchObject({ changes: { phone: '' } })
  // A newly typed price drops the check on 'price', since that check was about the old amount.
  expect(price && withTyped(newPrice, price, '45')?.checks).toEqual([])
})

it('shows what changes beside what was, and an emptied field until it is left', () => {
  // An edit shows just the fields it changes, so one row is expected. The raw text has no currency
  // sign or comma, ready to be typed over.
  expect(draftRows(newPrice)).toMatchObject([{ before: '₹60', after: '₹4,500', raw: '4500' }])
  const emptied = { ...customer, contact: { name: 'Ravi', city: '' } }
  const shown = (typing?: string[]) => draftRows(emptied, typing).map(({ key }) => key)
  // Phone and GST number are missing but marked to be shown even when empty; the emptied city is
  // not, and appears below only while it is being typed in.
  expect(shown()).toEqual(['name', 'phone', 'gstin'])
  expect(shown(['city'])).toEqual(['name', 'phone', 'gstin', 'city'])
})

// A string has to equal the place or id exactly, a pattern has to match the refusal. The last
// value is true where cancelBlockOf has no objection.
test.each<[DocType, string, change: RegExp | string, cancel: boolean]>([
  ['invoice', 'DRAFT', 'i-41', true],
  ['invoice', 'cancelled', /cancelled document/, true],
  ['estimate', 'CONVERTED', /became a bill/, false],
  ['estimate', 'SENT', 'estimates', true],
  ['sales_order', 'draft', 'salesOrders', true],
  ['sales_order', 'DRAFT', /has become a bill/, false],
  ['credit_note', 'DRAFT', 'creditNotes', true],
  ['credit_note', 'draft', 'creditNotes', false],
  ['purchase_bill', 'RECEIVED', 'purchases', true],
  ['payment', 'RECEIVED', /corrected on the bill/, true],
])('%s, %s: changed at %s', (docType, status, change, cancel) => {
  const document = { id: 'i-41', number: '41', totalPaise: 100, status }
  const way = editRouteOf(docType, document)
  const where = way && ('why' in way ? way.why : 'route' in way ? way.route.name : way.invoice)
  expect(where).toEqual(typeof change === 'string' ? change : expect.stringMatching(change))
  expect(cancelBlockOf(docType, document) === null).toBe(cancel)
})

it('puts a new prefix into the number itself', () => {
  const card = {
    documentType: 'invoice',
    series: 'INV',
    fiscalYear: '2026-27',
    numberFormat: '{SERIES}/{FYSHORT}/{N:4}',
    nextNumber: 42,
    highWaterMark: 41,
  }
  // Without a prefix the card's format stays as it is, and 101 is padded to four digits.
  expect(nextNumberWith(card, { next: 101 })).toBe('INV/26-27/0101')
  // The prefix is put in capitals and replaces the series in the format; with no number said, the
  // card's own 42 is used.
  expect(nextNumberWith(card, { prefix: 'gs' })).toBe('GS/26-27/0042')
  // A format that cannot be taken apart gives null instead of a number with the prefix missing.
  expect(nextNumberWith({ ...card, numberFormat: 'A{N}B' }, { prefix: 'gs' })).toBeNull()
})

it('lets nobody give or take more than they may', () => {
  expect(staffMayChange('Admin', 'admin')).toBe(false)
  // Their role is compared without regard to case, so 'ADMIN' counts as an admin, whom the owner
  // may change.
  expect(staffMayChange('ADMIN', 'owner')).toBe(true)
  expect(staffMayChange('owner', 'owner')).toBe(false)
  const by = (myRole: string) => ({ myRole, trade: 'kirana', sections: undefined })
  expect(staffChoiceOf('cashier', by('admin'))).toMatchObject({ preset: 'cashier', role: 'staff' })
  expect(staffChoiceOf('admin', by('admin'))).toBeNull()
  expect(staffChoiceOf('admin', by('owner'))).toMatchObject({ role: 'admin' })
  // Even the owner gets null for 'custom', because it names no ready-made set of rights.
  expect(staffChoiceOf('custom', by('owner'))).toBeNull()
})
