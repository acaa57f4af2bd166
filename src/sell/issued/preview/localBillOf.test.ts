/*
 * Builds bills in a real local store and checks what localBillOf makes of them: the notes under an
 * ornament and the sums by way of paying. Each test starts from an emptied database and a fresh
 * session, then makes its own customer, product and invoice through the usual writes. Payments are
 * altered afterwards in the store, to stand as they would after the server's answer.
 */
import { beforeEach, expect, it } from 'vitest'
import { NO_SELLER } from '#/billing/sellerProfile'
import { clearSession, setSession } from '#/net/session'
import { eq } from '#/store/clauses'
import { database, invoiceLines, payments } from '#/store/database'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { recordCashPayment } from '#/store/writes/payments'
import { tradeView } from '#/trade/rules/tradeView'
import { localBillOf, type StoredBill } from './localBillOf'

const GOLD = { metal: 'GOLD', purity: '22K', rateDay: '2026-12-22' }
/**
 * Only the rate differs between boards; metal, purity and day stay the same, so a change in the
 * notes can come only from the price per gram.
 */
const boardAt = (ratePerGramPaise: number) => ({
  items: [{ ...GOLD, ratePerGramPaise }],
  buyingItems: [],
})

// The database is emptied before the session is set. The middle part of the token is base64 JSON
// that names the user and the business. Vitest runs the returned clearSession after each test.
beforeEach(async () => {
  await database.reset()
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  return clearSession
})

/** Ten grams at 6,000 rupees, and 500 for the making. */
async function ring(): Promise<Omit<StoredBill, 'board'>> {
  const customer = await addCustomer({ name: 'Meena', stateCode: '24' })
  // The price is the sum of its parts in paise: 10 × 600,000 for the metal and 50,000 for the
  // making give 6,050,000.
  const item = { name: 'Ring', hsnCode: '7113', unit: 'PCS', sellingPricePaise: 6_050_000 }
  const product = await addProduct({ ...item, gstRateBps: 300 })
  const tradeFields = { metal: 'GOLD', purity: '22K', netWt: '10', making: '500' }
  const invoice = await createLocalInvoice(customer, [{ product, qty: '1', tradeFields }])
  return {
    invoice,
    customer,
    payments: [],
    seller: NO_SELLER,
    mechanic: null,
    boxes: [],
    itemBoxes: new Map(),
    lines: await invoiceLines.query(eq('invoice_id', invoice.id)).fetch(),
    trade: tradeView('jewellery', null, {}),
  }
}

it('says how an ornament’s price came about, unless the rates have changed since', async () => {
  const bill = await ring()
  const notesAt = (rate: number) => localBillOf({ ...bill, board: boardAt(rate) }).lines[0]?.notes
  const weight = 'Gold 22K · Net 10 g'
  expect(notesAt(600_000)).toEqual([weight, 'Rate ₹6,000.00/g · Metal ₹60,000.00 · Making ₹500.00'])
  // At 610,000 a gram the parts would come to 6,150,000 and no longer explain the price of
  // 6,050,000, so only the weight is told.
  expect(notesAt(610_000)).toEqual([weight])
})

it('counts what of the money went to this bill, unless it was refused, cancelled or given back', async () => {
  const bill = await ring()
  await recordCashPayment(bill.invoice, 100_000)
  const refused = await recordCashPayment(bill.invoice, 50_000)
  const cancelled = await recordCashPayment(bill.invoice, 30_000)
  const givenBack = await recordCashPayment(bill.invoice, 40_000)
  const shared = await recordCashPayment(bill.invoice, 20_000, 'UPI')
  await database.write(async () => {
    ;(await payments.find(refused.id)).update({ sync_status: 'error' })
    // Synced, with nothing unapplied and no allocations, such a payment would count in full by its
    // amount. Only its status keeps it out, which is what these two records prove.
    const done = { sync_status: 'synced', unapplied_paise: 0 }
    ;(await payments.find(cancelled.id)).update({ ...done, status: 'CANCELLED', allocations: '[]' })
    ;(await payments.find(givenBack.id)).update({ ...done, status: 'REFUNDED', allocations: '[]' })
    // Of the 20,000 paid by UPI, 15,000 went to this bill; the 5,000 for the other one must not
    // show.
    const allocations = [
      { invoiceId: bill.invoice.id, amountPaise: 15_000 },
      { invoiceId: 'another', amountPaise: 5000 },
    ]
    ;(await payments.find(shared.id)).update({ ...done, allocations: JSON.stringify(allocations) })
  })
  const paid = await payments.query(eq('invoice_id', bill.invoice.id)).fetch()
  // Of four cash payments only the first is left, since 50,000 was refused, 30,000 cancelled and
  // 40,000 given back.
  expect(localBillOf({ ...bill, payments: paid, board: null }).paidBy).toEqual([
    { source: 'CASH', amountPaise: 100_000 },
    { source: 'UPI', amountPaise: 15_000 },
  ])
})
