/*
 * Presses the chips under a bill line and checks what they do to the row's price. showChips keeps
 * a draft outside the component and runs each change through changeBill and deriveBill, so a press
 * is seen in the draft as well as on screen. Earlier prices come from invoices that the tests
 * write to the local database beforehand.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { type BillChange, changeBill } from '../draft/changeBill'
import { deriveBill } from '../estimate/deriveBill'
import { testBillShop } from '../estimate/testBill'
import { LineChips } from './LineChips'
import { linePropsOf, lineSetting } from './linePropsOf'

afterEach(() => database.reset())

/** The chips of a bill's first line, with the bill as they change it. */
function showChips(start: BillDraft, shop = testBillShop()) {
  let draft = start
  function Chips() {
    const [now, show] = useState(draft)
    const change = (next: BillChange) => show((draft = changeBill(draft, next)))
    const section = {
      draft: now,
      shop,
      bill: deriveBill(now, shop),
      preview: null,
      change,
      pick: () => {},
    }
    return <LineChips {...linePropsOf(section, lineSetting(section), now.rows[0]!, 0)} />
  }
  // draft is read through a function because each change puts a new object in its place.
  return { user: showScreen(<Chips />), draft: () => draft }
}

it('asks the customer’s own price again once the item is sold by its own unit again', async () => {
  const soap = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 20_00,
    gstRateBps: 1800,
  })
  // A box holds 12 pieces at a price of its own, ₹210, and not 12 × 20 = 240.
  const unit_rates = JSON.stringify([{ unit: 'BOX', factor: '12', ratePaise: 210_00 }])
  await database.write(() => soap.update({ unit_rates }))
  const customer = await addCustomer({ name: 'Meena' })
  // This bill is where the customer's own price comes from: ₹17, against the item's ₹20.
  await createLocalInvoice(customer, [{ product: soap, qty: '1', unitPricePaise: 17_00 }])

  const row = { ...newRow(soap, '1', false), price: '17', remembered: { inclusive: false } }
  const { user, draft } = showChips({ ...EMPTY_DRAFT, customer, rows: [row] })
  const tap = async (unit: string) => user.click(await screen.findByRole('radio', { name: unit }))
  await tap('PCS')
  // PCS is chosen already, so this press must leave the price alone.
  expect(draft().rows[0]?.price).toBe('17')
  await tap('BOX')
  // ₹17 was for one piece and would be wrong for a box, so the price is cleared.
  expect(draft().rows[0]?.price).toBe('')
  await tap('PCS')
  // The chip does not wait for the remembered price to be read, so the test has to.
  await waitFor(() => expect(draft().rows[0]?.price).toBe('17'))
})

it('offers what an item cost on the day of a slip that is written the next morning', async () => {
  const fuel = { hsnCode: '2710', unit: 'LTR', gstRateBps: 0 }
  const diesel = await addProduct({ name: 'Diesel', ...fuel, sellingPricePaise: 90_20 })
  const customer = await addCustomer({ name: 'Jalaram Roadlines' })
  // 08:30 on 22 December in India, which makes the 21st yesterday.
  const now = Date.parse('2026-12-22T03:00:00Z')
  const sell = async (sellingPricePaise: number, time: string) => {
    // The item's price is changed before the bill is written, and the bill is given none itself,
    // so that it goes by the price just set.
    await database.write(() => diesel.update({ selling_price_paise: sellingPricePaise }))
    const invoiceDate = Date.parse(`2026-12-21T${time}+05:30`)
    await createLocalInvoice(customer, [{ product: diesel, qty: '5' }], { invoiceDate })
  }
  await sell(90_20, '05:00')
  await sell(90_70, '21:00')
  // A slip of yesterday that was written at this morning's price.
  await sell(91_10, '12:00')
  const rows = [newRow(diesel, '164', false)]
  const bill = { ...EMPTY_DRAFT, customer, rows, billDay: '2026-12-21' }
  const { user, draft } = showChips(bill, testBillShop('other', { now }))
  await user.click(await screen.findByRole('button', { name: '₹90.70 on 21 Dec' }))
  expect(draft().rows[0]?.price).toBe('90.70')
  // Once the row carries that price there is nothing left to offer.
  expect(screen.queryByText(/ on 21 Dec/)).toBeNull()

  cleanup()
  showChips({ ...bill, billDay: '' }, testBillShop('other', { now }))
  // Waits for a chip that does appear, so that the missing one is not looked for on an undrawn
  // screen.
  await screen.findByText('Last 5 prices')
  expect(screen.queryByText(/ on 21 Dec/)).toBeNull()
})
