/*
 * Runs deriveBill on drafts whose items and customers are written to the local database first, and
 * checks what it reports beside the price: margins, credit and the batch sold from. The shop comes
 * from testBillShop, with debts or batches handed in where a test needs them.
 */
import { beforeEach, expect, it } from 'vitest'
import { eq } from '#/store/clauses'
import { database, invoices } from '#/store/database'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { deriveBill } from './deriveBill'
import { testBillShop } from './testBill'

// The tests write to one shared database, so it is emptied before each of them.
beforeEach(() => database.reset())

it('reckons the margin of a used item from what was paid for it', async () => {
  const phone = await addProduct({
    name: 'Phone',
    hsnCode: '8517',
    unit: 'PCS',
    sellingPricePaise: 1499_00,
    gstRateBps: 1800,
  })
  await database.write(() => phone.update({ purchase_price_paise: 1300_00 }))
  const [fresh, used] = [newRow(phone, '1', false), newRow(phone, '1', false)]
  const tradeFields = { uMarginCostRs: '1200', uMarginItc: true }
  const rows = [fresh, { ...used, tradeFields }]
  const { views, totals } = deriveBill({ ...EMPTY_DRAFT, rows }, testBillShop('retail'))
  // The new phone brings 1,499 less its purchase price of 1,300. The used one takes the 1,200 of
  // its own trade fields instead, so the same item has two margins on one bill.
  expect(views.map(({ marginPaise }) => marginPaise)).toEqual([199_00, 299_00])
  expect(totals.marginPaise).toBe(498_00)
  // One more was bought to be given free.
  const given = { ...EMPTY_DRAFT, rows: [{ ...fresh, free: '1' }] }
  // Two pieces were bought for 2,600 and one is paid for with 1,499, which leaves a loss of 1,101
  // rupees.
  expect(deriveBill(given, testBillShop('retail')).totals.marginPaise).toBe(199_00 - 1300_00)
})

it('asks a walk-in for nothing that another one owes', async () => {
  const soap = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 250_00 }
  const item = await addProduct({ ...soap, gstRateBps: 0 })
  const owed = async (name: string) => {
    const customer = await addCustomer({ name, stateCode: '24' })
    await createLocalInvoice(customer, [{ product: item, qty: '1' }])
    const bills = await invoices.query(eq('customer_id', customer.id)).fetch()
    // The empty map says that nothing was paid on the stored bill, so its 250 rupees are still
    // owed.
    const debts = { bills, paid: new Map(), openingPaise: 0, aheadPaise: 0, cashTodayPaise: 0 }
    const draft = { ...EMPTY_DRAFT, customer, rows: [newRow(item, '1', false)] }
    return deriveBill(draft, testBillShop('kirana', { debts })).credit
  }
  // 250 rupees from the stored bill and 250 from the draft; the item has no GST that would add to
  // either.
  expect(await owed('Sita')).toMatchObject({ outstandingPaise: 250_00, afterBillPaise: 500_00 })
  const walkIn = await owed('Walk-in customer')
  expect(walkIn).toMatchObject({ outstandingPaise: 0, afterBillPaise: 250_00 })
})

it('names the lot that a line sells from in every trade, and a pack’s own MRP for medicines alone', async () => {
  const paint = await addProduct({
    name: 'Paint',
    hsnCode: '3209',
    unit: 'TIN',
    sellingPricePaise: 900_00,
    gstRateBps: 1800,
  })
  // No batch is picked in the draft, so the lot has to be found from the shop's batches.
  const lot = { batchId: 'b', batchNo: 'SHADE-7', quantityInStock: '10', expDate: null }
  const batches = new Map([[paint.id, [{ ...lot, mrpPaise: 950_00 }]]])
  const draft = { ...EMPTY_DRAFT, rows: [newRow(paint, '1', false)] }
  const soldIn = (trade: string) => deriveBill(draft, testBillShop(trade, { batches })).views[0]
  const soldBatch = { batchNo: 'SHADE-7', expiry: null }
  expect(soldIn('retail')).toMatchObject({ soldBatch, batchMrpPaise: null })
  expect(soldIn('pharmacy')).toMatchObject({ soldBatch, batchMrpPaise: 950_00 })
})
