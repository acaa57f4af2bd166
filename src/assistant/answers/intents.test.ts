/*
 * Checks, with tables of messages in several languages and scripts, how a typed message is sorted:
 * work on records, a task of a trade, a change of a setting, or a pick from numbered choices. Most
 * tables set a message that must be recognised beside a similar one that must give null. The last
 * test covers the word endings that are taken off.
 */
import { expect, it } from 'vitest'
import { detectChange } from './detectChange'
import { parseChoice } from './parseChoice'
import { recordWork } from './recordWork'
import { tradeWork } from './tradeWork'
import { stem } from './words'

// Asking how is not ordering: "delete customer Mohan" is risky work, but with "how do I" before it
// the result is null. "delete all customers" names nobody and gives null too.
it.each([
  ['change my login phone', 'risk'],
  ['मेरा फ़ोन बदलो', 'risk'],
  ['delete customer Mohan', 'risk'],
  ['delete all customers', null],
  ['invoice number start from 500', 'risk'],
  ['cancel the last bill', 'doc'],
  ['open bill 12', 'doc'],
  ['open bills', null],
  ['3 packet Maggi expired', 'doc'],
  ['add supplier Sharma', 'add'],
  ['Haldi price 320 karo', 'edit'],
  ['change the gst rate', null],
  ['how do I delete customer Mohan', null],
  ['ગ્રાહક ક્યાં ઉમેરું', null],
])('“%s” is work on records: %s', (message, kind) => {
  expect(recordWork(message)).toBe(kind)
})

// A rate needs its number, here in Devanagari digits; "silver rate" alone is no task.
it.each([
  ['room 12 check out', 'room_checkout'],
  ['चेक इन रमेश', 'room_checkin'],
  ['silver rate ८५', 'metal_rate'],
  ['silver rate', null],
  ['table 4 par do chai', 'table_order'],
  ['bilty Rajkot se Surat', 'lr_new'],
  ['tent wapas aaya kiraye ka', 'rental_return'],
  ['doodh roz subah 2 litre', 'delivery_customer_new'],
  ['cancel daily milk', null],
  ['how do I check in', null],
])('“%s” is the task %s', (message, task) => {
  expect(tradeWork(message)).toBe(task)
})

/**
 * Fills the fields a case does not name with null, because toEqual tells null from a missing
 * field.
 */
const offered = (setting: string, rest = {}) => ({
  kind: 'offer',
  change: { setting, document: null, option: null, value: null, ...rest },
})

// "night" means the dark theme only in some messages: "Add one more night for Suresh" must change
// nothing.
it.each([
  ['make it dark', offered('theme', { option: 'mode', value: 'dark' })],
  ['it is dark here', null],
  ['night karo', offered('theme', { option: 'mode', value: 'dark' })],
  ['રાત મોડ ચાલુ કરો', offered('theme', { option: 'mode', value: 'dark' })],
  ['Add one more night for Suresh', null],
  ['એક રાત આપો', null],
  ['hide the salesman', offered('print_option', { option: 'salesperson', value: 'off' })],
  ['बिल पर सेल्समैन का नाम बंद करो', offered('print_option', { option: 'salesperson', value: 'off' })],
  ['બિલ પર સેલ્સમેનનું નામ બંધ કરો', offered('print_option', { option: 'salesperson', value: 'off' })],
  ['mujhe MRP nahi chahiye', offered('print_option', { option: 'mrp', value: 'off' })],
  ['ऐप हिंदी में करो', offered('language', { value: 'hi' })],
  ['મને બિલની આ ડિઝાઇન ગમતી નથી', offered('invoice_template', { document: 'INVOICE' })],
  ['quotation ka design badlo', offered('invoice_template', { document: 'ESTIMATE' })],
  ['बिल का रंग बदलो', offered('bill_colour', { document: 'INVOICE' })],
  ['change the gst rate', { kind: 'refuse', topic: 'tax', find: 'gst rate' }],
  ['where do I change the gst rate', null],
])('“%s” asks for a setting: %j', (message, change) => {
  expect(detectChange(message)).toEqual(change)
})

// With three choices "4" is out of range, and "2 kilo" is an amount, not a pick. "do" is the Hindi
// two.
it.each([
  ['2', 2],
  ['#२', 2],
  ['number 2 please', 2],
  ['दूसरा', 2],
  ['do', 2],
  ['2 or 3', null],
  ['4', null],
  ['2 kilo', null],
  ['the second one is what I want', null],
])('“%s” picks %s of three', (message, choice) => {
  expect(parseChoice(message, 3)).toBe(choice)
})

it('takes off the endings, and nothing else', () => {
  // "status" and "class" must keep their final s, while "settings" loses two endings and becomes
  // "sett".
  const words = ['parties', 'taxes', 'bills', 'status', 'class', 'billing', 'settings', 'ગ્રાહકોને']
  expect(words.map(stem)).toEqual([
    'party',
    'tax',
    'bill',
    'status',
    'class',
    'bill',
    'sett',
    'ગ્રાહકો',
  ])
})
