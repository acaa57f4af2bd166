/*
 * Pins down the rules behind lorry receipts with worked numbers: status steps, e-way bills,
 * freight, totals, typed amounts, places, branch codes and lateness. The rules are called directly
 * with plain objects, without a server or a screen. Money goes in and comes out as whole paise, so
 * 5_000_000 stands for ₹50,000. Many cases sit right at a limit or at a rounding edge, so a small
 * change to a rule shows up here.
 */
import { plainAmount, rupeesToPaise } from '#/billing/units'
import { expect, it } from 'vitest'
import { branchCodeOk } from './branchCode'
import { ewayNeed, ewayPartAMissing } from './eway'
import { rateFreightPaise } from './freight'
import type { LorryReceipt } from './lorryReceipt'
import { daysOverdue, lrCsvRows } from './lrList'
import { lrMoneyProblem, lrTotals, takenAtBookingPaise } from './lrMoney'
import { lrStepProblem, nextLrSteps } from './lrSteps'
import { sameRoute } from './sameRoute'

it('moves forward only, and is not cancelled under a bill', () => {
  const free = { hasBill: false, reason: 'Booked twice' }
  expect(nextLrSteps('BOOKED', false)).toEqual(['IN_TRANSIT', 'DELIVERED', 'CANCELLED'])
  expect(nextLrSteps('BOOKED', true)).toEqual(['IN_TRANSIT', 'DELIVERED'])
  expect(nextLrSteps('DELIVERED', false)).toEqual([])
  expect(lrStepProblem('IN_TRANSIT', 'BOOKED', free)).toBe('A lorry receipt only moves forward')
  // 'toString' is inherited by plain objects, so a bare lookup in the table of steps would find
  // something; the own-key check is what turns it down.
  expect(lrStepProblem('BOOKED', 'toString', free)).toBe('A lorry receipt only moves forward')
  // Being cancelled is told before being at the same step already.
  expect(lrStepProblem('CANCELLED', 'CANCELLED', free)).toBe('This lorry receipt is cancelled')
  // With both a bill and a missing reason, the bill is named first.
  expect(lrStepProblem('BOOKED', 'CANCELLED', { hasBill: true, reason: '' })).toMatch(/Cancel the/)
  expect(lrStepProblem('BOOKED', 'CANCELLED', { hasBill: false, reason: '  ' })).toMatch(/Say why/)
})

// The rows show which fact wins. Chapter 71 is exempt even with a bill number, but 7117 is not. A
// number on the receipt counts as HAVE, even a short one. The limit is passed only above ₹50,000,
// and the invoice value goes before the declared one: 5_000_000 with 6_000_000 declared is
// NOT_NEEDED. With no value at all the answer is UNKNOWN.
it.each([
  [{ goodsHsn: ' 7108 ', ewayBillNo: '123456789012' }, 'EXEMPT'],
  [{ goodsHsn: '71170000', consignorInvoiceValuePaise: 5_000_001 }, 'NEEDED'],
  [{ ewayBillNo: '12', consignorInvoiceValuePaise: 5_000_001 }, 'HAVE'],
  [{ consignorInvoiceValuePaise: 5_000_000, declaredValuePaise: 6_000_000 }, 'NOT_NEEDED'],
  [{ declaredValuePaise: 6_000_000 }, 'NEEDED'],
  [{ goodsHsn: '2523' }, 'UNKNOWN'],
])('goods like %j: %s', (goods, need) => {
  expect(ewayNeed(goods)).toBe(need)
})

// The declared value does not stand in for the value on the invoice, which is still asked for.
it('names what the portal still needs', () => {
  const lr = {
    consignorInvoiceNo: 'A1',
    goodsHsn: '2523',
    fromPin: '388001',
    declaredValuePaise: 1,
  }
  expect(ewayPartAMissing(lr)).toEqual([
    "Value on the consignor's invoice",
    'Pin code, to',
    'Vehicle no.',
  ])
})

// The rate is multiplied by the weight in its own unit and rounded to whole paise. For QUINTAL,
// 101 × 50 / 100 = 50.5 becomes 51; for TON, 125,000 × 12.345 / 1000 = 1543.125 becomes 1543.
// PACKAGE takes 3500 × 40 and TRIP the bare rate, both without a weight.
it.each([
  ['KG', 250, '2000.5', 500_125],
  ['QUINTAL', 101, '50', 51],
  ['KG', 5, '0.5', 3],
  ['TON', 125_000, '12.345', 1543],
  ['TRIP', 180_000, '', 180_000],
  ['PACKAGE', 3500, '', 140_000],
] as const)('freight %s at %i paise for %s kg is %i paise', (basis, ratePaise, weightKg, paise) => {
  expect(rateFreightPaise({ basis, ratePaise, weightKg, packages: 40 })).toEqual({ paise })
})

it('says what a rate still needs, and when it comes to too much', () => {
  const terms = { basis: 'KG', ratePaise: 100 } as const
  expect(rateFreightPaise({ ...terms, weightKg: '0.000' }).problem).toMatch(/Type the weight/)
  // A weight takes no grouping comma, though an amount does.
  expect(rateFreightPaise({ ...terms, weightKg: '1,000' }).problem).toMatch(/Type the weight/)
  expect(rateFreightPaise({ ...terms, weightKg: '999999999.999' }).problem).toMatch(/too large/)
  expect(rateFreightPaise({ ...terms, basis: 'PACKAGE' }).problem).toMatch(/number of packages/)
  // 12 kg at 100 paise is 1200 paise, which the minimum lifts to 50,000.
  expect(rateFreightPaise({ ...terms, weightKg: '12', minFreightPaise: 50_000 }).paise).toBe(50_000)
})

it('adds up freight, charges and what was paid at booking', () => {
  // The negative detention charge is not added, so the charges stay at 5000 and the balance is
  // 105,000 - 20,000 = 85,000.
  const lr = { freightPaise: 100_000, loadingPaise: 5000, detentionPaise: -1, advancePaise: 20_000 }
  expect(lrTotals(lr)).toEqual({
    freightPaise: 100_000,
    chargesPaise: 5000,
    totalPaise: 105_000,
    advancePaise: 20_000,
    balancePaise: 85_000,
  })
  expect(takenAtBookingPaise(lr)).toBe(20_000)
  // On a PAID receipt the whole total counts as taken at booking, whatever the advance says.
  expect(takenAtBookingPaise({ ...lr, paymentBasis: 'PAID' })).toBe(105_000)
  const money = { freightPaise: 12_000_00, paymentBasis: 'TO_PAY' } as const
  expect(lrMoneyProblem({ ...money, advancePaise: 5_000_00 })).toBe('Say how the advance was paid')
  expect(lrMoneyProblem({ ...money, advancePaise: 13_000_00 })).toMatch(/cannot be more/)
  // The same advance that is too much on a TO_PAY receipt is no problem on a PAID one.
  expect(lrMoneyProblem({ ...money, paymentBasis: 'PAID', advancePaise: 13_000_00 })).toBeNull()
  expect(lrMoneyProblem({ ...money, loadingPaise: 2_00_00_000_00 })).toMatch(/together are too/)
})

it('reads amounts with grouping commas, and no others', () => {
  // Indian and thousands grouping both lose their commas. '1,0000' is neither, so it comes back as
  // typed instead of being read as 10000.
  expect([' 1,00,000 ', '1,234,567', '1,0000', '1,00,000.50'].map(plainAmount)).toEqual([
    '100000',
    '1234567',
    '1,0000',
    '100000.50',
  ])
  expect(['', '12,50', '1,500', '7.5'].map(rupeesToPaise)).toEqual([null, null, 150_000, 750])
})

it('knows one place and a branch code', () => {
  expect(sameRoute('Mumbai', '  mumbai ')).toBe(true)
  // Two blank places are not the same place.
  expect(sameRoute('', ' ')).toBe(false)
  // A code is in capitals or digits; one character is too short, seven are too many, and a hyphen
  // is refused.
  expect(['SUR', 'B2', 'sur', 'S', 'ABCDEFG', 'A-B'].filter(branchCodeOk)).toEqual(['SUR', 'B2'])
})

it('counts the days that goods are late, and writes them for a spreadsheet', () => {
  const lr = {
    id: '1',
    number: 'LR/26-27/00001',
    status: 'IN_TRANSIT',
    lrDate: '2026-12-01T00:00',
    consignorContactId: 'a',
    consigneeContactId: 'b',
    fromPlace: 'Anand',
    toPlace: 'Pune',
    goodsDescription: 'Cement',
    freightPaise: 5,
    paymentBasis: 'TO_PAY',
    billTo: 'CONSIGNOR',
    gstPaidBy: 'CONSIGNOR',
  } satisfies LorryReceipt
  // Goods booked on 1 December are not late on the 8th, seven days on, and are one day late on the
  // 9th.
  expect(['2026-12-08', '2026-12-09'].map((today) => daysOverdue(lr, today))).toEqual([0, 1])
  expect(daysOverdue({ ...lr, status: 'DELIVERED' }, '2027-12-01')).toBe(0)
  const [row = []] = lrCsvRows([lr], '2026-12-09')
  // The time is cut off the LR date, 5 paise are written as 0.05 rupees, fields without a value
  // stay as empty columns, and the days late come last.
  expect(row.join('|')).toBe(
    'LR/26-27/00001|2026-12-01|Anand|Pune|||||Cement||||0.05|TO_PAY|IN_TRANSIT|1',
  )
})
