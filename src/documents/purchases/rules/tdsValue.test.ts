/*
 * Checks the amount that TDS is cut on, how a typed rate is read and what is sent with a payment.
 */
import { expect, it } from 'vitest'
import { invoiceLinked, tdsBaseAdvice, tdsBody, typedRate } from './tdsValue'

const bill = (taxablePaise: number, totalPaise: number) => ({ taxablePaise, totalPaise })

// Taxable parts are held between 0 and the bill's total: 100 + 0 + 50 = 150 of 118 + 10 + 50 =
// 178. A bill with total 0 does not count.
it.each([
  [
    [bill(100, 118), bill(-5, 10), bill(70, 50), bill(9, 0)],
    { kind: 'bill', billTaxablePaise: 150, billTotalPaise: 178 },
  ],
  [[bill(50, 50), bill(70, 50)], { kind: 'whole' }],
  [[bill(9, 0)], { kind: 'ask' }],
])('of %j TDS is cut on %j', (bills, advice) => {
  expect(tdsBaseAdvice({ bills, shopNoGst: false })).toEqual(advice)
  expect(tdsBaseAdvice({ bills, shopNoGst: true })).toEqual({ kind: 'whole' })
})

it('takes no GST off a bill whose buyer pays that himself', () => {
  // Under reverse charge the 380 rupees stay in; otherwise 7,600 - 380 = 7,220.
  const freight = { totalPaise: 7_600_00, taxPaise: 380_00, cessPaise: 0 }
  const taxable = [true, false].map((reverseCharge) => invoiceLinked({ ...freight, reverseCharge }))
  expect(taxable.map(({ taxablePaise }) => taxablePaise)).toEqual([7_600_00, 7_220_00])
})

it('reads a rate as people type one, and sends nothing that is only shown', () => {
  expect(['0,75', '.5', '2.', '0.125', ''].map(typedRate)).toEqual([75, 50, 200, null, null])
  expect(tdsBody({ tdsPaise: 5, netPaise: 95 })).toEqual({ tdsPaise: 5 })
  expect([tdsBody('off'), tdsBody('waiting')]).toEqual([{}, {}])
})
