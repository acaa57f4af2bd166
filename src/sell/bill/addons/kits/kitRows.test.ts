/*
 * Checks what a kit comes to once its rows are on a bill, rather than the discounts by themselves:
 * the rows from kitRows go into an empty draft and deriveBill works out the total. The first test
 * covers how the price is shared and what the note says; the second covers what may later move
 * that price, such as remembered prices, a price list and the limits of a cashier.
 */
import { beforeEach, expect, it } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { EMPTY_DRAFT } from '#/sell/bill/draft/BillDraft'
import { changeBill } from '#/sell/bill/draft/changeBill'
import { deriveBill } from '#/sell/bill/estimate/deriveBill'
import { testBillShop } from '#/sell/bill/estimate/testBill'
import type { SchoolKit } from '#/sell/bill/rules/kitDiscounts'
import { kitRows } from './kitRows'

beforeEach(() => database.reset())

const shop = testBillShop('retail')
const setting = { draft: EMPTY_DRAFT, shop, bill: deriveBill(EMPTY_DRAFT, shop) }

/**
 * Adds fresh products on each call. At their own prices they come to 240 + 6 × 45 + 110 = 620
 * rupees, or 672.20 if GST goes on top, so a kit price of 550 lies below either sum and 900 above.
 */
async function kitOf(kitPricePaise: number | null, hasRates = true): Promise<SchoolKit> {
  const line = async (name: string, gstRateBps: number, sellingPricePaise: number, qty: number) => {
    const book = { name, hsnCode: '4820', unit: 'PCS', gstRateBps, sellingPricePaise }
    const item = await addProduct(book)
    // Clears the rate on the saved record, which leaves a book that is found but cannot be priced.
    if (!hasRates) await database.write(() => item.update({ gst_rate_bps: null }))
    return { productId: item.id, quantity: String(qty), available: true }
  }
  // The last line is marked available but has no product behind it, so it is left out only when
  // kitRows looks it up. Three rows remain of four lines.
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

  // A kit dearer than its books adds nothing to the bill: the rows keep their empty discounts and
  // the note says why.
  const dearer = await kitRows(await kitOf(900_00), setting)
  expect(dearer.note).toContain('no discount given')
  expect(dearer.rows.map(({ discount }) => discount)).toEqual(['', '', ''])

  const kit = await kitOf(550_00)
  const label = { name: 'Label', hsnCode: '4821', unit: 'PCS', gstRateBps: 0, sellingPricePaise: 1 }
  const gift = await addProduct(label)
  // The price is set to 0 on the record after adding. kitRows then writes '0' into the row, so the
  // free piece counts as priced and does not stop the sharing over the others.
  await database.write(() => gift.update({ selling_price_paise: 0 }))
  const given = { productId: gift.id, quantity: '1', available: true }
  const { rows } = await kitRows({ ...kit, lines: [...kit.lines, given] }, setting)
  const bill = deriveBill({ ...EMPTY_DRAFT, rows }, shop)
  expect([bill.totals.totalPaise, bill.views.at(-1)?.pricePaise]).toEqual([550_00, 0])

  const unpriced = await kitRows(await kitOf(550_00, false), setting)
  expect(unpriced.note).toContain('Some books have no price or GST rate')
  // The rows still come back when the price cannot be shared, so the books can go on the bill and
  // be put right there.
  expect(unpriced.rows).toHaveLength(3)
  expect((await kitRows(await kitOf(null), setting)).note).toBe('Left out (not found): Reader.')
})

it('keeps the price of a kit for whoever buys it, and for a cashier who may give nothing off', async () => {
  const customer = await addCustomer({ name: 'Asha' })
  const { rows } = await kitRows(await kitOf(550_00), setting)
  const draft = { ...EMPTY_DRAFT, customer, rows }
  const customerId = customer.id
  // At 10 rupees for each of the 8 pieces the books would come to 80 before GST and discounts. A
  // total that stays at 550 shows that the kit's rows kept their own prices.
  const prices = rows.map(({ rowId }) => ({ rowId, price: '10', inclusive: false }))
  const remembered = changeBill(draft, { do: 'remember', customerId, prices })
  expect(deriveBill(remembered, shop).totals.totalPaise).toBe(550_00)

  const listed = changeBill(draft, { do: 'list', customerId, priceListId: 'season' })
  const ofList = { pricePaise: 10_00, inclusive: false, unit: null }
  const byRow = new Map(rows.map(({ rowId }) => [rowId, ofList]))
  const listPrices = { priceListId: 'season', byRow }
  expect(deriveBill(listed, { ...shop, listPrices }).totals.totalPaise).toBe(550_00)

  // This cashier may give nothing off, yet the kit's own discount raises no problem. A discount
  // typed by hand on one of the same rows does.
  const till = testBillShop('retail', { mostOffBps: 0, mayReprice: false })
  expect(deriveBill(draft, till).problem).toBeNull()
  const [{ rowId }] = rows as [(typeof rows)[number]]
  const typed = changeBill(draft, { do: 'row', rowId, values: { discount: '200' } })
  expect(deriveBill(typed, till).problem).toMatch(/^A manager/)
})
