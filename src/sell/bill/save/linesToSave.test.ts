/*
 * Checks that `linesToSave` hands on what the screen showed: the price from the rate board and the
 * batch that a medicine is sold from. Drafts are derived with a test shop of the trade in
 * question, and what is saved is read back from the stored invoice lines.
 */
import { beforeEach, expect, it } from 'vitest'
import { clearSession } from '#/net/session'
import { database, invoiceLines } from '#/store/database'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { deriveBill } from '../estimate/deriveBill'
import { testBillShop } from '../estimate/testBill'
import { linesToSave } from './linesToSave'

beforeEach(async () => {
  await database.reset()
  await clearSession()
})

const item = (name: string) =>
  addProduct({ name, hsnCode: '7113', unit: 'PCS', sellingPricePaise: 100_00, gstRateBps: 300 })

it('saves an ornament at the price of the rate board that was shown', async () => {
  // ₹10,000 a gram: 4 g make ₹40,000, and ₹500 for making brings the line to ₹40,500. The item's
  // own price of ₹100 plays no part.
  const gold = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 10_000_00, rateDay: '2026-12-22' }
  const shop = testBillShop('jewellery', { rateBoard: { items: [gold], buyingItems: [] } })
  const tradeFields = { metal: 'GOLD', purity: '22K', netWt: '4', making: '500' }
  const row = { ...newRow(await item('Ring'), '1', false), tradeFields }
  const draft = { ...EMPTY_DRAFT, customer: await addCustomer({ name: 'Meena' }), rows: [row] }
  const bill = deriveBill(draft, shop)
  const saved = await createLocalInvoice(draft.customer, linesToSave(bill), bill.input)
  const [line] = await invoiceLines.query().fetch()
  expect([line?.unitPricePaise, saved.totalPaise]).toEqual([40_500_00, bill.totals.totalPaise])
})

it('names the batch that a medicine was sold from, so that paper without a connection can', async () => {
  const medicine = await item('Paracip')
  // Both batches share this expiry, so what tells them apart here is their stock.
  const batch = { quantityInStock: '5', expDate: '2027-03-31' }
  const batches = [
    { ...batch, batchId: 'later', batchNo: 'B8' },
    { ...batch, batchId: 'gone', batchNo: 'B7', quantityInStock: '0' },
  ]
  const shop = testBillShop('pharmacy', { batches: new Map([[medicine.id, batches]]) })
  const draft = { ...EMPTY_DRAFT, rows: [newRow(medicine, '1', false)] }
  const sold = (batchId?: string) => {
    const picked = { ...draft, batches: batchId ? { [medicine.id]: { batchId } } : {} }
    return linesToSave(deriveBill(picked, shop))[0]?.batch?.batchNo
  }
  // Left alone, the choice passes over B7, which has no stock, and falls on B8. A batch that
  // somebody picked stands, even with none left.
  expect([sold(), sold('gone')]).toEqual(['B8', 'B7'])
  const buyer = await addCustomer({ name: 'Meena' })
  await createLocalInvoice(buyer, linesToSave(deriveBill(draft, shop)))
  const [line] = await invoiceLines.query().fetch()
  // The stored expiry is a point in time: a date without an hour is parsed as midnight UTC.
  expect([line?.batchNo, line?.batchExpDate]).toEqual(['B8', Date.parse('2027-03-31')])
})
