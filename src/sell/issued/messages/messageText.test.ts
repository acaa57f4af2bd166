/*
 * These tests pin the exact wording of messages about one invoice, as an SMS, as a chat message
 * and as short lists of items. One shared fixture is varied by spreading changes over it, so each
 * case shows what a single changed field does. The SMS cases lean on the lengths of their strings,
 * so a changed name or link can move a case across the limit of 160.
 */
import { expect, it } from 'vitest'
import { chatText, itemSummary, plainQuantity, smsText, type DocMessage } from './messageText'

/** As long as those that the server makes. */
const view = 'https://bills.in/s/Q7vXr2LmT0cKp9ZsB4yWd1NhA'
/**
 * Five lines but three items: the blank name and the delivery charge are skipped, so a list of two
 * ends in "+1 more".
 */
const INVOICE: DocMessage = {
  title: 'Invoice',
  number: 'INV-7',
  amount: '₹1,180.00',
  due: '₹500.00',
  lines: [
    { name: 'Rice', quantity: '2.000', unit: 'kg' },
    { name: ' ', quantity: '9' },
    { name: 'Oil', quantity: '1.50', unit: 'l' },
    { name: 'Soap', quantity: '10', unit: 'pcs' },
    { name: 'Delivery', quantity: '1', isCharge: true },
  ],
  payLink: 'upi://pay?pa=shop@bank',
  shop: 'Patel Store',
  words: { pay: 'Pay', due: 'due', more: 'more' },
  powered: 'Powered by Orvanta · Kelmora',
}

it('fits an SMS by leaving out detail, but never the link', () => {
  const sms = { ...INVOICE, viewLink: view }
  // These three lines take 135 characters; the powered line would add 29 and make 164, so it is
  // left out. The UPI link gives way to the web view link.
  expect(smsText(sms)).toBe(
    `Patel Store: Invoice INV-7, Rs 1,180.00 (Rs 500.00 due)\nRice 2 kg, Oil 1.5 l +1 more\nView: ${view}`,
  )
  expect(smsText({ ...sms, due: null, lines: [] })).toMatch(/\nPowered by Orvanta - Kelmora$/)
  const long = { ...sms, shop: 'Shree Ganesh Kirana and General Store, Anand' }
  expect(smsText({ ...long, due: null }).split('\n')[1]).toBe('Rice 2 kg, Oil 1.5 l +1 more')
  // The link now has 94 characters. Even without items the text would take 189, so the shop's name
  // goes too, which leaves 143.
  expect(smsText({ ...long, viewLink: `${view}${'x'.repeat(50)}` })).not.toContain('Rice')
  const endless = `${view}${'x'.repeat(200)}`
  // Nothing fits here, and the shortest form is sent over the limit with its link whole.
  expect(smsText({ ...long, viewLink: endless })).toBe(
    `Invoice INV-7, Rs 1,180.00 (Rs 500.00 due)\nView: ${endless}`,
  )
  expect(smsText({ ...sms, payLink: 'https://pay.in/7' })).toContain('\nPay: https://pay.in/7')
})

it('says everything once in a chat', () => {
  // A chat names up to three items, so no "+1 more" follows. The UPI link is left out because a
  // view link is given; without one it appears, as the next case shows.
  expect(chatText(INVOICE, '', view)).toBe(
    `Patel Store: Invoice INV-7 · ₹1,180.00 (₹500.00 due)\n${view}\nRice 2 kg, Oil 1.5 l, Soap 10 pcs\nPowered by Orvanta · Kelmora`,
  )
  expect(chatText(INVOICE)).toContain('\nPay: upi://pay?pa=shop@bank\n')
  // This text already has the shop, the payment link and the powered line, so nothing may be added
  // to it.
  const repeated = `Patel Store\nPay at https://pay.in/7\n${INVOICE.powered}`
  expect(chatText({ ...INVOICE, payLink: 'https://pay.in/7', lines: [] }, repeated)).toBe(repeated)
})

it('writes quantities and items plainly', () => {
  // Zeros go only after a decimal point: "100" keeps its own.
  expect(['2.500', '3.000', '100', 10, null].map(plainQuantity)).toEqual([
    '2.5',
    '3',
    '100',
    '10',
    '',
  ])
  expect(itemSummary(INVOICE.lines.slice(0, 1))).toBe('Rice 2 kg')
})
