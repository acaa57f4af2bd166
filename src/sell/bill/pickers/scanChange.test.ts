/*
 * Checks how scans become bill rows by folding them through scanChange and changeBill, so that
 * each scan meets the rows left by the ones before it. The tests share a product, which is added
 * to a freshly emptied store before each of them.
 */
import { beforeEach, expect, it } from 'vitest'
import { database } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { addProduct } from '#/store/writes/items'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { changeBill } from '../draft/changeBill'
import { scanChange } from './scanChange'

let rice: Product
beforeEach(async () => {
  await database.reset()
  rice = await addProduct({ name: 'Rice', hsnCode: '1006', unit: 'KGS', sellingPricePaise: 6000 })
})

it('adds what is scanned to its line, and a printed price as a line of its own', () => {
  // The scans carry no unit, so this row must stay at 1 box while loose rice gets a row of its
  // own.
  const box = { ...newRow(rice, '1', false), unit: 'BOX' }
  const how = { includesTax: false, withoutGst: true, day: '2026-12-24' }
  // The first three belong together: 1 + 1 + 0.75 = 2.75. The two prices open a row each; 4500
  // paise at 6000 a kilo is 0.75 kg.
  const scans = [{}, {}, { qty: '0.750' }, { pricePaise: 4500 }, { pricePaise: 99_98 }]
  const draft = scans.reduce<BillDraft>(
    (bill, scan) => changeBill(bill, scanChange(bill.rows, { item: rice, ...scan }, how)),
    { ...EMPTY_DRAFT, rows: [box] },
  )
  // The rows made from a price are inclusive although the bill is not. In the last one the rate
  // moves to 60.01, since 1.666 × 60.01 rounds to the printed 99.98.
  expect(
    draft.rows.map(({ qty, price, unit, inclusive }) => [qty, price, unit, inclusive]),
  ).toEqual([
    ['1', '', 'BOX', false],
    ['2.75', '', null, false],
    ['0.75', '60', null, true],
    // 1.666 kg at ₹60 would be ₹99.96.
    ['1.666', '60.01', null, true],
  ])
})

it('names each piece that is read, and counts it once', () => {
  const how = { includesTax: false, withoutGst: true, day: '2026-12-24' }
  const draft = ['S1', 'S2', 'S1'].reduce<BillDraft>(
    (bill, serial) => changeBill(bill, scanChange(bill.rows, { item: rice }, how, serial)),
    EMPTY_DRAFT,
  )
  // The second reading of S1 finds the row that already holds it and changes nothing, so the
  // quantity is 2 and not 3.
  expect(draft.rows.map(({ qty, serials }) => [qty, serials])).toEqual([['2', ['S1', 'S2']]])
})

it('takes the code of a medicine that is sold by the tablet for that of a strip', async () => {
  const strip = { unit: 'STRIP', factor: '15', ratePaise: 61_75, mrpPaise: null }
  const amlo = await addProduct({
    name: 'Amlo',
    hsnCode: '3004',
    unit: 'PCS',
    sellingPricePaise: 4_11,
    pricing: { unitRates: [strip] },
  })
  const how = { includesTax: true, withoutGst: false, day: '2026-12-24' }
  const draft = [1, 2].reduce<BillDraft>(
    (bill) => changeBill(bill, scanChange(bill.rows, { item: amlo }, how)),
    { ...EMPTY_DRAFT, rows: [newRow(amlo, '4', true)] },
  )
  expect(draft.rows.map(({ qty, unit }) => [qty, unit])).toEqual([
    ['4', null],
    ['2', 'STRIP'],
  ])
})
