/*
 * Pins down the texts and links that leave the app for a chat or SMS application: phone number
 * clean-up, link encoding, reminder wording, the closing line and the table bill. The functions
 * under test return strings or null and open nothing, so each case compares plain values without
 * mocks. The last test builds its second bill from the first, so a change to the base figures
 * reaches both layouts.
 */
import { expect, it } from 'vitest'
import {
  fillTemplate,
  reminderText,
  smsLink,
  tableBillText,
  waLink,
  waNumber,
  withPoweredBy,
} from './messages'

// Only digits survive, so words, spaces, brackets and the plus sign drop out. Exactly ten digits
// get 91 in front; eleven or fourteen stay as typed, including the leading zeros of 0091. Seven
// digits are too few and sixteen too many, and both give null, as does a missing number.
it.each([
  ['98250 12345', '919825012345'],
  ['098250-12345', '919825012345'],
  ['call +91 (98250) 12345', '919825012345'],
  ['0091 98250 12345', '00919825012345'],
  ['12345678901', '12345678901'],
  ['9825012', null],
  ['1234567890123456', null],
  [null, null],
])('reads the number in %s', (typed, number) => expect(waNumber(typed)).toBe(number))

// Both links must return the text unchanged after decoding, whatever characters it holds.
it('carries any text to the other application', () => {
  // Left unencoded, "&" would end the text parameter and "#" would start a fragment; the percent
  // sign, line break and Gujarati letters need encoding too.
  const text = 'નમસ્તે & 50% #1?\nThank you'
  // Parsing the link, rather than comparing strings, keeps the test independent of the host in the
  // settings.
  const sent = new URL(waLink('98250 12345', text))
  // This holds only while the chat address in the settings has no path of its own.
  expect(sent.pathname).toBe('/919825012345')
  // The search parameters decode the value, so equality proves the round trip.
  expect(sent.searchParams.get('text')).toBe(text)
  // An empty phone still gives a usable link, with nothing after the slash, where smsLink would
  // give null.
  expect(new URL(waLink('', text)).pathname).toBe('/')
  // The SMS form needs the plus sign that waNumber leaves out.
  expect(smsLink('98250 12345', text)).toBe(`sms:+919825012345?body=${encodeURIComponent(text)}`)
  expect(smsLink('12', text)).toBeNull()
})

// Optional facts each bring their own phrase, and a missing one must leave no gap or stray comma.
it('writes the reminder with what is known', () => {
  // The amount arrives already formatted, so the reminder does no money arithmetic.
  const reminder = { name: 'Ramesh', amount: '₹500.00', shop: 'Patel Store' }
  expect(reminderText(reminder)).toBe(
    'Dear Ramesh, this is a gentle reminder that ₹500.00 is pending. Please pay at your convenience. Thank you — Patel Store',
  )
  expect(reminderText({ ...reminder, invoice: 'INV/7', dueDate: '05/11/2026' })).toContain(
    'is pending for invoice INV/7, due on 05/11/2026. Please',
  )
  // The Gujarati wording is also checked with an invoice but no due date, so the two are optional
  // independently.
  expect(reminderText({ ...reminder, invoice: 'INV/7', lang: 'gu' })).toBe(
    'નમસ્તે Ramesh, બિલ INV/7 ના ₹500.00 બાકી છે. અનુકૂળતાએ ચુકવણી કરશો. આભાર — Patel Store',
  )
  // A name is put in as it stands: "$&" means something to a replacement pattern.
  expect(fillTemplate('{name}, {name}: {shop} {x}', { name: 'A$&', shop: 'B' })).toBe(
    'A$&, A$&: B {x}',
  )
  const closed = withPoweredBy('Bye')
  // The second call uses another separator and still adds nothing, because the check looks for the
  // product line alone and not for the whole closing line.
  expect(withPoweredBy(closed, ' - ')).toBe(closed)
  expect(closed).toBe('Bye\nPowered by Orvanta · Kelmora')
})

it('lays out a table bill with the rows that say something', () => {
  const words = {
    bill: 'Bill',
    subtotal: 'Subtotal',
    discount: 'Discount',
    service: 'Service',
    gst: 'GST',
    roundOff: 'Round off',
    total: 'Total',
    thanks: 'Thank you',
  }
  // The three zero amounts are there to be left out of the rows, and 4000 + 200 gives the total of
  // 4200.
  const bill = {
    shopName: 'Patel',
    where: 'Table 4',
    lines: [{ qty: '2', name: 'Tea', amountPaise: 4000 }],
    subtotalPaise: 4000,
    discountPaise: 0,
    serviceChargePaise: 0,
    taxPaise: 200,
    roundOffPaise: 0,
    totalPaise: 4200,
  }
  // Printing bare paise keeps currency formatting out of the expected rows.
  const money = (paise: number) => String(paise)
  expect(tableBillText(bill, money, words).split('\n')).toEqual([
    '*Patel*',
    'Bill - Table 4',
    '',
    '2 x Tea  4000',
    '',
    'Subtotal: 4000',
    'GST: 200',
    '*Total: 4200*',
    '',
    'Thank you',
  ])
  // The extras cancel out: 4000 - 50 + 80 + 200 - 30 is still 4200, so the inherited total stays
  // right. tableBillText prints the total it is given and does not add up the rows.
  const odd = {
    ...bill,
    shopName: '',
    discountPaise: 50,
    serviceChargePaise: 80,
    roundOffPaise: -30,
  }
  // Without a shop name the word for the bill becomes the heading, and the place stands alone on
  // the next line.
  expect(tableBillText(odd, money, words)).toContain('*Bill*\nTable 4\n')
  // The discount is held as a positive 50 and gets its minus in the row, while the round-off of
  // -30 is split into a sign and an absolute value before formatting.
  expect(tableBillText(odd, money, words)).toContain(
    'Discount: -50\nService: 80\nGST: 200\nRound off: -30\n',
  )
})
