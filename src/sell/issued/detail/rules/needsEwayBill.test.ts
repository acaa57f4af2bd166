/*
 * Checks which loads need an e-way bill by varying one load that does. Each row runs on two days,
 * so the time limit is tested along with the goods, the route and the number.
 */
import { expect, test } from 'vitest'
import { needsEwayBill } from './needsEwayBill'

/**
 * ₹61,360.00 is above the limit; the last row shows that exactly ₹50,000.00 is not.
 */
const television = { hsnCode: '8528', isCharge: null, gstRateBps: 1800, lineTotalPaise: 61_360_00 }
/**
 * 06:00 UTC is 11:30 in India, so the bill's day there is 30 December.
 */
const toPune = {
  invoiceDate: Date.parse('2026-12-30T06:00:00Z'),
  notes: null,
  lines: [television],
  options: {},
  fromState: '24',
  toState: '27',
  chargesGst: true,
}
const overTheCounter = { ...toPune, toState: '24' }
const of = (more: object) => ({ lines: [{ ...television, ...more }] })

test.each([
  ['goods for another state', toPune, true],
  ['a repair', { ...toPune, ...of({ hsnCode: '998714' }) }, false],
  ['sold over the counter', overTheCounter, false],
  ['on a lorry', { ...overTheCounter, options: { vehicleNumber: 'GJ01AB1234' } }, true],
  ['with its number', { ...toPune, options: { ewayBillNumber: '123456789012' } }, false],
  ['with its number in the note', { ...toPune, notes: 'E-way 1234 5678 9012' }, false],
  ['with a longer number in the note', { ...toPune, notes: 'A/c 1234567890123' }, true],
  ['gold', { ...toPune, ...of({ hsnCode: '7113' }) }, false],
  ['vegetables', { ...toPune, ...of({ hsnCode: '0703', gstRateBps: 0 }) }, false],
  ['no more than the limit', { ...toPune, ...of({ lineTotalPaise: 50_000_00 }) }, false],
])('goods need an e-way bill to move: %s', (_, load, needed) => {
  expect(needsEwayBill(load, '2026-12-31')).toBe(needed)
  // Two days after the bill the answer is no, whatever the load.
  expect(needsEwayBill(load, '2027-01-01')).toBe(false)
})
