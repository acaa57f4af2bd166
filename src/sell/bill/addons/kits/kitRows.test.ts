import { beforeEach, expect, it } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { EMPTY_DRAFT } from '#/sell/bill/draft/BillDraft'
import { deriveBill } from '#/sell/bill/estimate/deriveBill'
import { testBillShop } from '#/sell/bill/estimate/testBill'
import type { SchoolKit } from '#/sell/bill/rules/kitDiscounts'
import { kitRows } from './kitRows'

beforeEach(() => database.reset())

const shop = testBillShop('retail')
const setting = { draft: EMPTY_DRAFT, shop, bill: deriveBill(EMPTY_DRAFT, shop) }

async function kitOf(kitPricePaise: number | null, hasRates = true): Promise<SchoolKit> {
  const line = async (name: string, gstRateBps: number, sellingPricePaise: number, qty: number) => {
    const book = { name, hsnCode: '4820', unit: 'PCS', gstRateBps, sellingPricePaise }
    const item = await addProduct(book)
    if (!hasRates) await database.write(() => item.update({ gst_rate_bps: null }))
    return { productId: item.id, quantity: String(qty), available: true }
  }
  const lines = [
    await line('Atlas', 0, 240_00, 1),
    await line('Notebook', 1200, 45_00, 6),
    await line('Geometry box', 1800, 110_00, 1),
    { productId: 'gone', name: 'Reader', quantity: '1', available: true },
  ]
  return { id: 'kit', name: 'Class 5', kitPricePaise, lines }
}

it('bills the books of a kit at its price, whatever GST they carry', async () => {
  const cheaper = await kitRows(await kitOf(550_00), setting)
  const { totals } = deriveBill({ ...EMPTY_DRAFT, rows: cheaper.rows }, shop)
  expect(totals.totalPaise).toBe(550_00)
  expect(cheaper.note).toMatch(/^Kit price ₹550.00: .* Left out \(not found\): Reader\.$/)

  const dearer = await kitRows(await kitOf(900_00), setting)
  expect(dearer.note).toContain('no discount given')
  expect(dearer.rows.map(({ discount }) => discount)).toEqual(['', '', ''])

  const unpriced = await kitRows(await kitOf(550_00, false), setting)
  expect(unpriced.note).toContain('Some books have no price or GST rate')
  expect(unpriced.rows).toHaveLength(3)
  expect((await kitRows(await kitOf(null), setting)).note).toBe('Left out (not found): Reader.')
})
