/*
 * Checks the rules that turn sales, stock movements, purchases and free goods into rows of
 * register cells, read fridge temperatures in tenths of a degree and tell a month from other text.
 * Nothing is rendered and no server is opened: plain values go in and the results are compared.
 * The sale and purchase rows are built by spreading their differences over one shared H1 sale.
 */
import { expect, it } from 'vitest'
import { isMonth } from '#/billing/calendarDay'
import { fridgeState, tenthsOf, tenthsText } from './fridge'
import { freeGoodsCells, ledgerCells, purchaseRegCells, registerCells } from './registerCells'
import type { SaleRow } from './registerRows'

const SALE: SaleRow = {
  invoiceId: 'b',
  date: '2026-12-22',
  drug: 'Alprazolam',
  schedule: 'H1',
  quantity: '10',
}
/**
 * Leaves a day as it is; a question mark in a result would show that a cell asked for the text of
 * a missing day.
 */
const plain = (day: string | null | undefined) => day ?? '?'

it.each<[string, Partial<SaleRow>, string, string]>([
  ['a doctor with a number', { doctorName: ' Rao ', doctorRegNo: 'G-7' }, 'Rao', 'G-7'],
  ['a number alone', { doctorName: ' ', doctorRegNo: 'G-7' }, '—', 'G-7'],
  ['a buyer who sells medicines', { buyerLicenceNo: 'DL-1' }, 'Licensed buyer', 'DL-1'],
  ['nobody, where the law lets it', { schedule: 'H' }, 'Not asked', '—'],
  ['nobody, where it does not', {}, '—', '—'],
  [
    'what the server has settled, though it is nobody',
    { prescriber: null, doctorName: 'Rao' },
    '—',
    '—',
  ],
])('names %s as the prescriber', (_, row, doctor, regNo) => {
  expect(registerCells({ ...SALE, ...row }, plain).slice(4, 6)).toEqual([doctor, regNo])
})

it('writes the empty cells of a register as people do', () => {
  const someone = { customerName: 'Kiran', patientAge: 0, patientAddress: '  ' }
  expect(registerCells({ ...SALE, ...someone }, plain).slice(0, 4)).toEqual([
    '2026-12-22',
    '—',
    'Kiran (0)',
    '—',
  ])
  // A quantity of '0' is expected as an empty cell, while a missing reference, party or batch gets
  // a dash.
  const entry = { date: '2026-12-22', kind: 'LOST', qtyIn: '0', qtyOut: '2', balance: '18' }
  expect(ledgerCells(entry, plain)).toEqual(['2026-12-22', 'LOST', '—', '—', '—', '', '2', '18'])
  const came = { ...SALE, supplier: 'Medico', freeQuantity: '0', expiry: null }
  expect(purchaseRegCells(came, plain).slice(-3)).toEqual(['—', '10', ''])
  const given = { supplier: 'Medico', drug: 'Syrup', paidQuantity: '10', freeQuantity: '1' }
  expect(freeGoodsCells({ ...given, bills: 2, schemeTexts: ['10+1', '5+1'] }).slice(2)).toEqual([
    '—',
    '10',
    '1',
    '2',
    '10+1, 5+1',
  ])
})

it('reads a temperature as it is typed, and none that a fridge cannot have', () => {
  expect(['4,5', '4.5', '-40', '60', '-0.5'].map(tenthsOf)).toEqual([45, 45, -400, 600, -5])
  const none = ['4.55', '4.', '.5', '+4', '100', '-40.1', '60.1', '', 'x']
  expect(none.map(tenthsOf).filter((tenths) => tenths !== null)).toEqual([])
  expect([45, -5, 80, 0].map(tenthsText)).toEqual(['4.5', '-0.5', '8.0', '0.0'])
  // Both limits belong to the range: 20 and 80 tenths are OK, 19 and 81 are not.
  expect([19, 20, 80, 81].map(fridgeState)).toEqual(['TOO_COLD', 'OK', 'OK', 'TOO_WARM'])
  // Minus zero must lose its sign. Were the text refused, the fallback of 1 would give '0.1' and
  // fail here.
  expect(tenthsText(tenthsOf('-0') ?? 1)).toBe('0.0')
})

it('knows a month', () => {
  expect(['2026-13', '2026-1', '26-10', '2026-09', '2026-00'].filter(isMonth)).toEqual(['2026-09'])
})
