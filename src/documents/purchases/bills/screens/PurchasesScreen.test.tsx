/*
 * These tests run the purchase bill screens against a shop from openShop, so that a press on the
 * screen goes through fetch and its outcome can be read from the shop's own records. Most of them
 * make their contacts, items and bills first, then show the screen, act as a user would and wait
 * for the text that tells the outcome. Amounts are in paise, GST rates in hundredths of a percent
 * and stock in thousandths, so 6500_00 is ₹6,500.00, 1800 is 18% and 18_000 is eighteen pieces.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { contacts } from '#server/core/parties/parties'
import { onHandOf } from '#server/core/stock/stock'
import { database, products } from '#/store/database'
import { purchaseBills } from '#server/core/purchases/bills'
import { supplierPayments } from '#server/core/purchases/payments'
import { seedPurchases } from '#server/demo/seedPurchases'
import { BillDetail } from './BillDetail'
import { PurchasesScreen } from './PurchasesScreen'

it('begins with what can be done, not with sums of nothing', async () => {
  // The shop is opened before the screen is shown, because the screen loads its bills as soon as
  // it is there.
  await openShop()
  const none = vi.fn<() => void>()
  showScreen(<PurchasesScreen onBack={none} onOrders={vi.fn<() => void>()} onNewBill={none} />)
  await screen.findByText('No purchase bills yet')
  // queryByText gives null where getByText would throw, so it is the one to use for a text that
  // must be absent. The wait above makes sure that the list has loaded, or this would pass on an
  // empty page.
  expect(screen.queryByText(/₹0\.00/)).toBeNull()
})

it('pays a supplier once when the answer gets lost', async () => {
  const { shop } = await openShop()
  for (const displayName of ['Shakti Soap Agency', 'Gujarat Grain Depot']) {
    contacts(shop).add({ displayName, type: 'VENDOR', isActive: true })
  }
  seedPurchases(shop)
  // Counted after the seeding, so that payments the demo data may bring along do not matter and
  // only the difference is tested.
  const before = supplierPayments(shop).count()
  const none = vi.fn<() => void>()
  const user = showScreen(
    <PurchasesScreen onBack={none} onOrders={vi.fn<() => void>()} onNewBill={none} />,
  )
  await user.click(await screen.findByText('Gujarat Grain Depot'))
  await user.click(await screen.findByText('Pay supplier'))
  const amount = screen.getByPlaceholderText('Amount paid (₹)')
  await user.clear(amount)
  await user.type(amount, '99999')
  // The amount typed is more than the bill still has open, so the screen names the limit. Nothing
  // has been sent yet.
  await screen.findByText('Only ₹28,087.50 is still owed on this bill.')
  await user.clear(amount)
  await user.type(amount, '8087.50')
  // The server books it, and its answer gets lost.
  const answered = globalThis.fetch
  // The real fetch is awaited before the error is thrown. The payment is therefore booked although
  // the screen sees a failed request; throwing first would only test a request that never arrived.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    await answered(url, init)
    throw new TypeError('Network request failed')
  })
  await user.click(screen.getByText('Record payment'))
  await screen.findByText(/^The answer got lost/)
  // The working fetch has to be back before the second press, or the repeat would lose its answer
  // too.
  vi.stubGlobal('fetch', answered)
  await user.click(screen.getByText('Record payment'))
  // ₹28,087.50 less one payment of ₹8,087.50 leaves ₹20,000.00. Had the repeat been booked as a
  // second payment, less would be owed.
  await screen.findByText('Overdue ₹20,000.00')
  expect(supplierPayments(shop).count()).toBe(before + 1)
})

it('pays a bill whole, though its supplier owes the shop a part of it', async () => {
  const { make, send } = await openShop()
  // A negative opening balance means that the supplier owes the shop, here ₹3,600.00.
  const usha = { displayName: 'Usha', type: 'VENDOR', openingBalancePaise: -3600_00 }
  const { id: contactId } = await make('/contacts', usha)
  const lines = [{ description: 'Fan', quantity: '1', unitCostPaise: 6500_00, gstRateBps: 0 }]
  const paper = { contactId, vendorName: 'Usha', billDate: '2026-11-10', lines }
  const { id } = await make('/purchases/bills', paper)
  const none = vi.fn<() => void>()
  const user = showScreen(<BillDetail id={id} onBack={none} onChanged={none} />)
  await user.click(await screen.findByText('Pay supplier'))
  const amount = screen.getByPlaceholderText<HTMLInputElement>('Amount paid (₹)')
  // The field begins with what is left after the supplier's own debt: 6,500 − 3,600 = 2,900, in
  // plain rupees.
  expect(amount.value).toBe('2900')
  await user.clear(amount)
  await user.type(amount, '6500')
  // Paying the full ₹6,500 leaves the ₹3,600 untouched, so the screen says that it stays owed, and
  // still lets the payment through.
  await screen.findByText('They will then still owe you ₹3,600.00.')
  await user.click(screen.getByText('Record payment'))
  await waitFor(() => expect(screen.queryByText('Pay supplier')).toBeNull())
  const { data } = await send<{ paidPaise: number }>(`GET /purchases/bills/${id}`)
  // The server is asked as well, because the button could also vanish for a bill that was only
  // partly paid. The whole 6,500 has to stand against this bill, not 2,900.
  expect(data.paidPaise).toBe(6500_00)
})

it('takes in goods that somebody had typed as words, once their item is picked', async () => {
  const { shop, make } = await openShop()
  const lamp = { name: 'Desk lamp', hsnCode: '9405', defaultGstRateBps: 1800 }
  const { id } = await make('/products', lamp)
  // The item is also written to the local database, under the id that the server gave it. The
  // stock check at the end looks up that same id, so the two must agree.
  await database.write(() => {
    const made = { created_at: 1, updated_at: 1, sync_status: 'synced' }
    products.create({ ...made, id, server_id: id, name: lamp.name, unit: 'PCS' })
  })
  // The line has no productId, which is why the bill asks below which item it is.
  const line = { description: 'Lamps', quantity: '18', unitCostPaise: 290_00, gstRateBps: 0 }
  await make('/purchases/bills', { billDate: '2026-12-01', vendorName: 'Asha', lines: [line] })
  const none = vi.fn<() => void>()
  const user = showScreen(<PurchasesScreen onBack={none} onOrders={none} onNewBill={none} />)
  await user.click(await screen.findByText('Asha'))
  // What is no item of the shop can go back as it is; items have to be in stock first.
  const backButton = { name: 'Return to supplier (debit note)' }
  await screen.findByRole('button', backButton)
  await user.click(await screen.findByText('Which of your items is this?'))
  await user.click(await screen.findByText('Desk lamp'))
  const takeIn = await screen.findByText('Take into stock')
  // Picking the item turns the words into goods that are not in stock yet, so the return that was
  // offered a moment ago is gone until they are taken in.
  expect(screen.queryByRole('button', backButton)).toBeNull()
  await user.click(takeIn)
  await screen.findByText(/^Taken into stock on/)
  // The 18 lamps of the line, in thousandths.
  expect(onHandOf(shop, id)).toBe(18_000)
})

it('takes in the fridges that came, the missing one later, and loses no number that was typed', async () => {
  const { shop, make, goOffline, goOnline } = await openShop()
  const fridge = { name: 'Fridge', hsnCode: '8418', defaultGstRateBps: 1800, tracksSerials: true }
  const { id: productId } = await make('/products', fridge)
  await database.write(() => {
    const made = { created_at: 1, updated_at: 1, sync_status: 'synced', tracks_serials: true }
    products.create({ ...made, id: productId, server_id: productId, name: 'Fridge', unit: 'PCS' })
  })
  const row = { description: 'Fridge', unitCostPaise: 18_500_00, gstRateBps: 1800 }
  const billed = async (vendorName: string, lines: object[]) =>
    make('/purchases/bills', { billDate: '2026-12-01', vendorName, lines })
  // Asha's bill has one line for all five fridges. It is the one that is given up halfway.
  await billed('Asha', [{ ...row, productId, quantity: '5' }])
  const four = { ...row, productId, quantity: '4' }
  // Bela's bill has four fridges under the item and a fifth typed only as words, so its two lines
  // can be taken in at different times.
  await billed('Bela', [four, { ...row, description: 'Fifth fridge', quantity: '1' }])
  const none = vi.fn<() => void>()
  const user = showScreen(<PurchasesScreen onBack={none} onOrders={none} onNewBill={none} />)
  // Several buttons may match a name, which findByRole would refuse with an error. The last match
  // is the one pressed.
  const press = async (name: string | RegExp) =>
    user.click((await screen.findAllByRole('button', { name })).at(-1)!)
  // Opens the serial numbers through the chip that shows how many are there, such as "0 of 5", and
  // types them in one go with spaces between them.
  const type = async (chip: RegExp, numbers: string) => {
    await press(chip)
    await user.type(screen.getByPlaceholderText(/serial/i), numbers)
    await press('Done')
  }

  await user.click(await screen.findByText('Asha'))
  await press('Take into stock')
  await screen.findByText(/^Add the serial numbers for Fridge/)
  // With no number typed there is no hint about a short delivery. It comes once four of the five
  // are in.
  expect(screen.queryByText(/^Did fewer come/)).toBeNull()
  await type(/0 of 5/, 'FR-1 FR-2 FR-3 FR-4')
  await screen.findByText(/^Did fewer come/)
  // Without a connection the typed numbers cannot reach the server, so Back has to ask before it
  // drops them.
  await goOffline()
  await press('Back')
  await screen.findByText('Leave without saving?')
  await press('Leave')
  await goOnline()

  await user.click(await screen.findByText('Bela'))
  // The same four numbers are typed again for another bill. That works because nothing of Asha's
  // bill went into stock.
  await type(/0 of 4/, 'FR-1 FR-2 FR-3 FR-4')
  await press('Take into stock')
  await screen.findByText(/^Taken into stock on/)
  // Four fridges are in although the bill is for five: the line without an item does not hold up
  // the others. It also shows that Asha's four were not counted.
  expect(onHandOf(shop, productId)).toBe(4_000)
  await user.click(await screen.findByText('Which of your items is this?'))
  // Other places on the page may say "Fridge" too, so the last one is taken.
  await user.click((await screen.findAllByText('Fridge')).at(-1)!)
  await type(/0 of 1/, 'FR-5')
  await press('Take into stock')
  // The fifth fridge adds to the four that are there. Taking in the rest must not book the first
  // line again, which would give 9_000.
  await waitFor(() => expect(onHandOf(shop, productId)).toBe(5_000))
  // Nothing is held any more.
  await waitFor(() => expect(screen.queryByText(/^Not taken into stock yet/)).toBeNull())
  await press('Back')
  // The text belongs to the open bill, so its absence shows that Back closed the bill without
  // asking: nothing typed was left unsaved.
  await waitFor(() => expect(screen.queryByText(/^Taken into stock on/)).toBeNull())
})

it('asks whether goods were there when a count found more than the books had', async () => {
  const { shop, make, send, clock } = await openShop()
  const { id: productId } = await make('/products', { name: 'Desk lamp' })
  const count = await make('/inventory/counts', { scope: 'ALL' })
  // Twenty lamps are counted for an item that has had no purchase yet, so the count is above the
  // books by all twenty.
  const lines = [{ productId, countedQty: '20' }]
  await send(`PUT /inventory/counts/${count.id}/lines`, { lines })
  // The clock moves on before the bill is made, so that the bill is later than the count.
  clock.now += 60_000
  const line = { productId, description: 'Lamp', quantity: '18', unitCostPaise: 290_00 }
  const paper = { billDate: '2026-11-10', vendorName: 'Asha' }
  const { id } = await make('/purchases/bills', { ...paper, lines: [{ ...line, gstRateBps: 0 }] })
  const onChanged = vi.fn<() => void>()
  const user = showScreen(<BillDetail id={id} onBack={onChanged} onChanged={onChanged} />)
  await user.click(await screen.findByText('Take into stock'))
  // The first press takes nothing in. Whether the 18 are among the 20 counted changes the stock,
  // so the question has to be answered before the second press.
  await screen.findByText('Say first whether these goods were there when stock was counted.')
  await user.click(screen.getByRole('radio', { name: 'No, they came later' }))
  await user.click(screen.getByText('Take into stock'))
  await screen.findByText(/^Taken into stock on/)
  await send(`POST /inventory/counts/${count.id}/post`, {})
  // The goods came after the count, so both stand: 20 counted + 18 received = 38.
  expect(onHandOf(shop, productId)).toBe(38_000)
})

it('tells what the shop owes the government for a bill on reverse charge, and for what', async () => {
  const { make } = await openShop()
  const { id } = await make('/purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Mehta & Co',
    reverseCharge: true,
    rcmCategory: 'LEGAL',
    lines: [{ description: 'Notice', quantity: '1', unitCostPaise: 5000_00, gstRateBps: 1800 }],
  })
  const none = vi.fn<() => void>()
  showScreen(<BillDetail id={id} onBack={none} onChanged={none} />)
  await screen.findByText('Advocate or legal services')
  // 18% of ₹5,000.00 is ₹900.00. getByText throws when the text is missing, so it needs no expect
  // around it.
  screen.getByText('₹900.00')
})

it('moves a bill to the supplier who is picked, and says when it stays', async () => {
  const { shop, make } = await openShop()
  const party = async (displayName: string) =>
    (await make('/contacts', { displayName, type: 'VENDOR' })).id
  // The bill is first booked to Asha Traders; the second id is the one that it must have at the
  // end.
  const [contactId, right] = [await party('Asha Traders'), await party('Pune Mills')]
  const line = { description: 'Lamps', quantity: '18', unitCostPaise: 290_00, gstRateBps: 0 }
  const paper = { billDate: '2026-12-01', vendorName: 'Asha Traders', contactId }
  const { id } = await make('/purchases/bills', { ...paper, lines: [line] })
  const none = vi.fn<() => void>()
  const user = showScreen(<BillDetail id={id} onBack={none} onChanged={none} />)
  await user.click(await screen.findByRole('button', { name: 'Correct' }))
  const supplier = screen.getByPlaceholderText('Supplier')
  await user.clear(supplier)
  await user.type(supplier, 'Nobody')
  // A name that matches no contact does not move the bill, and the screen says so before anything
  // is saved.
  await screen.findByText(/this bill stays on the page of Asha Traders\.$/)
  await user.clear(supplier)
  // Small letters are enough to find Pune Mills. The supplier changes by pressing the suggestion,
  // not by the typing alone.
  await user.type(supplier, 'pune')
  await user.click(await screen.findByRole('button', { name: 'Pune Mills' }))
  await user.click(screen.getByRole('button', { name: 'Save the correction' }))
  // Read from the shop's records, since the name on the screen would not prove that the contact
  // behind the bill has changed.
  await waitFor(() => expect(purchaseBills(shop).get(id).contactId).toBe(right))
})

it('says which site a bill was charged to', async () => {
  const { make } = await openShop('contractor')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran Patel' })
  const { id: contractProjectId } = await make('/contract-projects', {
    contactId,
    name: 'Patel residence',
    contractValuePaise: 2_00_000_00,
    startOn: '2026-10-01',
  })
  const line = { description: 'Cement', quantity: '10', unitCostPaise: 350_00, gstRateBps: 0 }
  const { id } = await make('/purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Ambica',
    contractProjectId,
    lines: [line],
  })
  const none = vi.fn<() => void>()
  showScreen(<BillDetail id={id} onBack={none} onChanged={none} />)
  // This is the first project of a new shop, hence number P-0001 in front of its name.
  await screen.findByText('P-0001 · Patel residence')
})

it('puts right what stands on a pack, and leaves alone what was not typed', async () => {
  const { make } = await openShop('pharmacy', '2026-11-14T06:00:00Z')
  const medicine = { name: 'Dolo 650', hsnCode: '3004', tracksBatches: true }
  const productId = (await make('/products', medicine)).id
  // The expiry is kept as a full date but shown as month and year, so 2029-06-30 is looked up
  // below as 06/2029.
  const pack = { productId, batchNo: 'DL9', batchExpDate: '2029-06-30', mrpPaise: 30_00 }
  const { id } = await make('/purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Medico',
    lines: [
      { ...pack, description: 'Dolo 650', quantity: '30', unitCostPaise: 20_00, gstRateBps: 500 },
    ],
  })
  const none = vi.fn<() => void>()
  const user = showScreen(<BillDetail id={id} onBack={none} onChanged={none} />)
  await user.click(await screen.findByText('Correct expiry or MRP'))
  const expiry = screen.getByDisplayValue('06/2029')
  await user.clear(expiry)
  await user.type(expiry, '06/2027')
  await user.click(screen.getByText('Save'))
  // Month and year are saved as the last day of that month: 06/2027 becomes 30-06-2027. The MRP
  // was not touched and must still be ₹30.
  await screen.findByText(/exp 30-06-2027 · MRP ₹30/)
})
