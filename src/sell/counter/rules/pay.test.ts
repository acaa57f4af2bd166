/*
 * Checks the money side of a counter sale: when it may be saved, how a split must add up, who
 * counts as a walk-in customer, and what goes into the bill, the shift and the payment link. Sums
 * are whole paise, so 11,800 stands for 118 rupees.
 */
import { expect, test } from 'vitest'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { discountBpsOf } from './discountText'
import {
  changeDuePaise,
  counterBillOptions,
  creditRest,
  payBlocked,
  paymentsFor,
  splitProblem,
  type PayPart,
} from './payRules'
import { closeShiftBody, openShiftBody } from '#/sell/till/rules/shiftBodies'
import { upiLink } from '#/sell/till/rules/upiLink'

const part = (mode: PayPart['mode'], paise: number): PayPart => ({ mode, paise })

test('a sale is saved once its money is there or somebody owes it', () => {
  const sale = { tenderedPaise: 11_800, totalPaise: 11_800, namedCustomer: false, received: false }
  expect(payBlocked('CASH', sale)).toBeNull()
  expect(payBlocked('CASH', { ...sale, tenderedPaise: 11_799 })).toBe('CASH_SHORT')
  expect(payBlocked('CASH', { ...sale, tenderedPaise: null })).toBe('CASH_SHORT')
  // The full sum tendered helps neither: credit needs a named customer, and UPI needs the money
  // confirmed as received.
  expect([payBlocked('CREDIT', sale), payBlocked('UPI', sale)]).toEqual([
    'CREDIT_CUSTOMER',
    'RECEIVE',
  ])
  expect([
    changeDuePaise(50_000, 11_800),
    changeDuePaise(100, 11_800),
    changeDuePaise(null, 1),
  ]).toEqual([38_200, 0, 0])
  expect(paymentsFor('CREDIT', 500, null)).toEqual([])
  expect(paymentsFor('CASH', 500, null)).toEqual([part('CASH', 500)])
})

// The two CASH parts add up to 11,800 and still fail, because a split needs two different modes. A
// typed CREDIT part is not money, so on its own it counts as nothing typed.
test.each([
  ['two ways that make up the total', [part('CASH', 10_000), part('UPI', 1800)], false, true, null],
  ['one way twice', [part('CASH', 10_000), part('CASH', 1800)], false, true, 'FEW'],
  ['a rupee too little', [part('CASH', 10_000), part('UPI', 1700)], false, true, 'SUM'],
  ['nothing typed yet', [part('CREDIT', 9)], true, true, 'CREDIT_ONLY'],
  ['a rest that nobody owes', [part('CASH', 5000)], true, false, 'CREDIT_CUSTOMER'],
  ['no rest', [part('CASH', 11_800)], true, true, 'CREDIT_NOTHING_LEFT'],
  ['a rest that a customer owes', [part('CASH', 5000)], true, true, null],
])('a split of %s', (_, parts, restOnCredit, named, problem) => {
  expect(splitProblem(parts, restOnCredit, 11_800, named)).toBe(problem)
  // 11,800 - 5,000 = 6,800; the 9 on credit is not taken off.
  expect(creditRest([part('CASH', 5000), part('CREDIT', 9)], 11_800)).toBe(6800)
})

test('sales to nobody in particular go to the walk-in party', () => {
  const names = [
    'Walk-in',
    ' walk in ',
    'WALKIN',
    'Walk-in customer',
    'Walk-in cust',
    'Walk-in customer 2',
  ]
  // Case, spaces and the hyphen don't matter, but what follows must be nothing or the whole word
  // "customer".
  expect(names.map((name) => isWalkInParty({ name, gstin: null }))).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
  ])
  // A GSTIN makes it a real business, whatever its name.
  expect([
    isWalkInParty({ name: 'Walk-in', gstin: '24AAAAA0000A1Z5' }),
    isWalkInParty(null),
  ]).toEqual([false, false])
})

test('what is sent says no more than was given', () => {
  // An empty store id is left out, and with both discounts given only the percentage is sent.
  expect(
    counterBillOptions({ storeId: '', staffId: 'ravi', discountBps: 100, discountPaise: 5 }),
  ).toEqual({ counterStaffId: 'ravi', billDiscountBps: 100 })
  // No opening float is left out, whereas a float of 0 below is a real count and is sent.
  expect(openShiftBody('  ', null)).toEqual({ stationName: 'Counter 1' })
  expect(openShiftBody('x'.repeat(70), 0)).toEqual({
    stationName: 'x'.repeat(60),
    openingFloatPaise: 0,
  })
  expect(closeShiftBody(500, ' ')).toEqual({ closingCashPaise: 500 })
  // '12.05' gives 12 * 100 + 5 = 1205; '5.' fails because a point needs a digit after it.
  const typed = ['10', '12.05', '100', '100.01', '5.', '-5', '5%']
  expect(typed.map(discountBpsOf)).toEqual([1000, 1205, 10_000, null, null, null, null])
})

test('a payment link survives names of every kind', () => {
  expect(upiLink(' shop@upi ', 'City Stores', 11_850, 'Orvanta')).toBe(
    'upi://pay?pa=shop%40upi&pn=City%20Stores&am=118.50&cu=INR&tn=Orvanta',
  )
  // The mango is the 40th character but takes two UTF-16 units, so a cut by string length would
  // split it.
  const link = new URL(upiLink('a@b', `${'x'.repeat(39)}🥭juice`, 11_800, 'n'.repeat(50)))
  expect([link.searchParams.get('pn'), link.searchParams.get('am')]).toEqual([
    `${'x'.repeat(39)}🥭`,
    '118',
  ])
  expect(link.searchParams.get('tn')).toHaveLength(40)
})
