/*
 * Checks what the settlement, market fee and fee return tables say, by building small forms by
 * hand and reading a few cells of the result. The settlement cases share one bill and change only
 * its deductions, so a row that differs can come from nothing else.
 */
import { expect, test } from 'vitest'
import type { KharidBills } from '#/desks/mandi/types/committee'
import { feeReturnTables, marketFeeTable } from './feeTables'
import { kharidTables } from './kharidTables'

const header = { shopName: 'Mehta Trading', licence: null, gstin: null }

/**
 * One lot with every amount taken off at zero: 1000 kg at ₹27 is ₹27,000, and ₹540 per 20 kg is
 * the same rate as it was typed.
 */
const bill = {
  id: 'p1',
  number: 'PT/1',
  day: '2026-12-22',
  farmerName: 'Ramesh',
  village: 'Sojitra',
  lines: [
    {
      lot: '3',
      produce: 'Wheat',
      bags: 20,
      quantity: '1000',
      unit: 'KGS',
      ratePaise: 27_00,
      rateUnit: 'KG20',
      rateTypedPaise: 540_00,
      amountPaise: 27_000_00,
    },
  ],
  grossPaise: 27_000_00,
  bags: 20,
  netPaise: 27_000_00,
  deductions: {
    commissionBps: 250,
    commissionPaise: 0,
    hamaliPaise: 0,
    marketFeeBps: 0,
    marketFeePaise: 0,
    other: [],
    advanceRecoveredPaise: 0,
  },
} satisfies KharidBills['bills'][number]

test('a settlement lists what was taken off, and nothing that was not', () => {
  // Keeps three cells of each row: its name, the rate and the amount.
  const rowsOf = (deductions: Partial<KharidBills['bills'][number]['deductions']>) =>
    kharidTables({
      header,
      bills: [{ ...bill, deductions: { ...bill.deductions, ...deductions } }],
    })[0]?.table.rows.map((row) => [row[0], row[4], row[5]])
  // A commission of 250 bps with zero paise gives no row: the amount decides, not the rate. The
  // rate shown is the typed one.
  expect(rowsOf({})).toEqual([
    ['3', '₹540.00 / 20 kg', 27_000_00],
    ['Sale value', null, 27_000_00],
  ])
  // 2.5% of ₹27,000 is ₹675. What is taken off is shown as a negative amount, and slice(2) skips
  // the lot and the sale value.
  expect(rowsOf({ commissionPaise: 675_00, advanceRecoveredPaise: 500_00 })?.slice(2)).toEqual([
    ['Commission 2.5%', null, -675_00],
    ['Advance recovered', null, -500_00],
  ])
  // Where commission lines are given, each gets its own row in place of the single one; here ₹300
  // and ₹175 make up the ₹475.
  const commissionLines = [
    { label: 'Wheat 1.5%', paise: 300_00 },
    { label: '2.5%', paise: 175_00 },
  ]
  expect(rowsOf({ commissionPaise: 475_00, commissionLines })?.slice(2)).toEqual([
    ['Commission Wheat 1.5%', null, -300_00],
    ['Commission 2.5%', null, -175_00],
  ])
})

test('the market fee begins with what was owed before', () => {
  const sums = { fromBuyersPaise: 0, fromFarmersPaise: 0, chargedPaise: 0, paidPaise: 0 }
  const { subtitle, rows } = marketFeeTable({
    from: '2026-12-01',
    to: '2026-12-01',
    ...sums,
    openingPaise: 50_00,
    owedPaise: 50_00,
    rows: [],
    payments: [],
  })
  expect(subtitle).toBe('01-12-2026 to 01-12-2026')
  // With no fees or payments in the period, the ₹50 owed from before still gets its row.
  expect(rows).toEqual([['Before this period', null, null, null, null, 50_00]])

  const month = (feeBps: number | null) =>
    feeReturnTables({
      header,
      month: '2026-12',
      feeBps,
      rows: [],
      totals: {
        weightQtl: '0',
        valuePaise: 0,
        chargedPaise: 0,
        feeFromBuyersPaise: 0,
        feeFromFarmersPaise: 0,
      },
      account: { openingOwedPaise: 0, paidInMonthPaise: 0, owedAtMonthEndPaise: 0 },
    })[0]?.table.note
  // 105 bps reads as 1.05%; without a rate the note is left out.
  expect([month(105), month(null)]).toEqual([
    'Market fee rate set in Mandi settings: 1.05%.',
    undefined,
  ])
})
