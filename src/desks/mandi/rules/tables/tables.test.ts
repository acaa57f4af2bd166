/*
 * Checks the table builders on small answers made by hand, with a translator that returns its text
 * unchanged and money written in rupees. The answers leave out optional parts or set them to null,
 * which pins down when a row of totals, a cell or a note is absent. Tests that need other figures
 * spread them over a copy, so the shared ones stay as they are and the order of the tests does not
 * matter.
 */
import { expect, test } from 'vitest'
import type {
  ArrivalRegister,
  FarmerStatement,
  MandiReportFigures,
  SaleRegister,
} from '#/desks/mandi/types/reports'
import { rateText } from './common'
import { arrivalRegisterTables, saleRegisterTable } from './registers'
import { farmerStatementTables } from './statements'
import { mandiReportTables } from './summary'

const words = { w: (text: string) => text, money: (paise: number) => `₹${paise / 100}` }
/**
 * One end has a time and the other has none, so the subtitle shows that only the first ten
 * characters count.
 */
const days = { from: '2026-12-01T00:00:00.000Z', to: '2026-12-23' }
/**
 * The digits are grouped to set the paise apart: 1_00 is ₹1.
 */
const both = { fromFarmersPaise: 1_00, fromBuyersPaise: 2_00, totalPaise: 3_00 }

/**
 * Has no arrivalTotals, no produceTotals and none of the sale values that the fee note needs.
 */
const summary: MandiReportFigures = {
  ...days,
  totals: {
    lots: 1,
    saleValuePaise: 100_00,
    pattiNetPaise: 90_00,
    pattiDuePaise: 0,
    buyerDuePaise: 50_00,
  },
  commission: both,
  marketFee: both,
  hamali: both,
  arrivals: [{ day: '2026-12-22', unit: 'BOX', lots: 1, bags: 10, netQty: '10' }],
  salesByBuyer: [
    { contactId: 'b', buyerName: null, sales: 1, valuePaise: 100_00, unbilledPaise: 0 },
  ],
  salesByProduce: [],
  pattisByFarmer: [],
  buyerDues: [
    { contactId: 'b', buyerName: 'Asha', bills: 1, oldestDays: 0, duePaise: 1, overLimit: false },
  ],
}
/**
 * Finds a finished table by its key; it is not the tableOf that the builders use.
 */
const tableOf = (key: string, figures: MandiReportFigures) =>
  mandiReportTables(figures, words).find((one) => one.key === key)?.table

test('totals stand only where the answer has them, never as a sum of the rows', () => {
  expect(tableOf('arrivals', summary)).toMatchObject({ subtitle: '01-12-2026 to 23-12-2026' })
  expect(tableOf('arrivals', summary)?.totals).toBeUndefined()
  const weighed = { lots: 1, bags: 10, weightKg: null, weightQtl: null }
  const otherUnits = [
    { quantity: '10', unit: 'BOX' },
    { quantity: '2', unit: 'CRT' },
  ]
  const counted = tableOf('arrivals', {
    ...summary,
    arrivalTotals: { ...weighed, otherUnits },
  })
  // The unit has no total, and the last cell is null because weightKg is. The boxes and crates
  // appear in the note instead.
  expect(counted?.totals).toEqual(['Total', null, 1, 10, null])
  expect(counted?.note).toBe('Counted apart (not a weight): 10 BOX, 2 CRT')
  // The last cell is null although the only row has 0 there: the answer gave no such sum, and the
  // rows are not used in its place.
  expect(tableOf('buyers', summary)?.totals).toEqual(['Total', null, 100_00, null])
  // Stricter than toBeUndefined, as the key itself must be absent.
  expect(tableOf('charges', summary)).not.toHaveProperty('totals')
  // The two nulls are the missing credit limit and the 0 days late.
  expect(tableOf('dues', summary)?.rows).toEqual([['Asha', 1, null, null, 1]])
})

test('the fee is told by what it was taken on, once the answer says all of it', () => {
  // The billed value is 0 on purpose, to show that zero counts as an answer.
  const marketFee = {
    ...both,
    billedSaleValuePaise: 0,
    settledSaleValuePaise: 5_00,
    unbilledSaleValuePaise: 7_00,
  }
  expect(tableOf('charges', { ...summary, marketFee })?.note).toBe(
    'Market fee collected: ₹2 on bills of ₹0, ₹1 on pattis of ₹5. Sales not yet billed: ₹7.',
  )
  expect(tableOf('charges', summary)?.note).toBeUndefined()
})

test.each([
  ['QTL', 2450_00, '₹2450 / quintal'],
  ['QTL', 0, '₹24.5 / KGS'],
  ['LOT', 2450_00, '₹24.5 / KGS'],
  [undefined, 2450_00, '₹24.5 / KGS'],
  ['BAG', 100_00, '₹100 / bag'],
] as const)('a rate by %s that was called as %i reads %s', (rateUnit, rateTypedPaise, text) => {
  // A typed rate of 0, the unit LOT or no unit at all falls back to ratePaise, 24_50, by the unit
  // of the lot. Otherwise the typed amount is shown by the unit it was called in.
  expect(rateText({ ratePaise: 24_50, rateUnit, rateTypedPaise }, 'KGS', words)).toBe(text)
})

test('a register says what it leaves out, and what a lot came from', () => {
  const weight = { bags: 5, weightKg: '250', weightQtl: '2.5' }
  const register: ArrivalRegister = {
    ...days,
    truncated: true,
    rows: [
      {
        day: '2026-12-22',
        label: 'Lot 7',
        carried: true,
        farmerName: null,
        village: null,
        produce: 'Wheat',
        vehicleNo: null,
        bags: 5,
        netQty: '250',
        unit: 'KGS',
        status: 'PART_SOLD',
      },
    ],
    totals: { ...weight, lots: 1, otherUnits: [{ quantity: '1', unit: 'BOX' }], byProduce: [] },
  }
  const arrivals = arrivalRegisterTables(register, words)[0]?.table
  // Both notes apply here, and they are joined by one space.
  expect(arrivals?.note).toMatch(/^Only the first 2,000 lots .*\. Counted apart .*: 1 BOX$/)
  // The names, village and vehicle that are null, and the gross weight that is left out, come out
  // as empty text.
  expect(arrivals?.rows[0]).toEqual([
    '2026-12-22',
    'Lot 7 (carried on)',
    '',
    '',
    'Wheat',
    '',
    5,
    '',
    '250 KGS',
    'Part sold',
  ])
  const hindi = { ...words, w: (text: string) => (text === 'Lot' ? 'लॉट' : text) }
  // Only the word "Lot" changes; the number behind it stays.
  expect(arrivalRegisterTables(register, hindi)[0]?.table.rows[0]?.[1]).toBe('लॉट 7 (carried on)')
  // The ninth column is the net weight.
  expect(arrivals?.totals?.[8]).toBe('2.5 quintals (250 kg)')
  const sales: SaleRegister = {
    ...days,
    truncated: false,
    rows: [],
    totals: { ...weight, valuePaise: 9 },
  }
  // A list that is not cut short has no note, even when it is empty.
  expect(saleRegisterTable(sales, words).note).toBeUndefined()
})

test('a farmer’s account begins and ends with its balances, also without entries', () => {
  const money = {
    grossPaise: 0,
    commissionPaise: 0,
    hamaliPaise: 0,
    marketFeePaise: 0,
    netPaise: 0,
    otherDeductionsPaise: 0,
    advanceRecoveredPaise: 0,
    paidPaise: 0,
    duePaise: 0,
  }
  // With no entries, pattis or lots, only the two balances are left to show.
  const statement: FarmerStatement = {
    ...days,
    name: 'Ramu',
    village: null,
    openingPaise: -5,
    closingPaise: -5,
    entries: [],
    pattis: [],
    pattiTotals: money,
    lots: [],
  }
  const account = farmerStatementTables(statement, words)[0]?.table
  // The one row is the opening balance on the first day, and the totals carry the closing balance
  // on the last. Here -5 means that he owes 5 paise.
  expect(account).toMatchObject({
    title: 'Farmer statement - Ramu',
    subtitle: 'Ramu · 01-12-2026 to 23-12-2026',
    rows: [['2026-12-01', 'Balance before this period', null, null, -5]],
    totals: ['2026-12-23', 'Balance at the end', null, null, -5],
  })
})
