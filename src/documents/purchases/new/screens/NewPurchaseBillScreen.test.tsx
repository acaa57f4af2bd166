/*
 * Runs the new purchase bill screen against a test shop and a local database, mostly as a person
 * at the keyboard would. Tests that need an item or supplier on both sides make it on the server
 * first and then store it locally under the server's id. After the typing, sums are read off the
 * screen, and the saved bills, debts or payments are asked from the server. Amounts on the server
 * are in paise, written so that the last two digits stand apart: 672_00 is ₹672.00.
 */
import { act, screen, waitFor } from '@testing-library/react'
import type { UserEvent } from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import type { Business } from '#server/core/business/business'
import { readerTypes } from '#test/readerTypes'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { indiaDay } from '#/billing/indiaDay'
import { READER_MS } from '#/platform/readerCodes'
import { customers, database, products } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { forgetBusiness } from '#/store/sync/business'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import type { SupplierPayment } from '#/documents/purchases/client'
import { NewPurchaseBillScreen } from './NewPurchaseBillScreen'

// Query cache, business and local records outlive a single render, so they are dropped after each
// test; otherwise an item such as Kettle would still be there for the next one to find.
afterEach(async () => {
  clearQueryCache()
  forgetBusiness()
  await database.write((block) => block.reset())
})

/**
 * Creates the item in the local database only, already marked as synced. `more` is spread last, so
 * a test can replace the made-up `s-` id with the server's own, or the 18 % rate with another.
 */
const itemHere = (name: string, more: object = {}) =>
  database.write(() =>
    products.create({
      sync_status: SYNC_SYNCED,
      created_at: 1,
      updated_at: 1,
      unit: 'PCS',
      name,
      server_id: `s-${name}`,
      gst_rate_bps: 1800,
      gst_rate_slabs: 'null',
      ...more,
    }),
  )

/** A person rests before Enter; only a barcode reader does not. */
async function enter(user: UserEvent, ...texts: string[]): Promise<void> {
  for (const text of texts) {
    // An empty text presses Enter alone, which leaves the box as it is and moves on.
    if (text) await user.keyboard(text)
    // The rest grows with the text: Soap waits five times READER_MS, an empty text once. A shorter
    // one could make the typing pass for a scan.
    await new Promise((done) => setTimeout(done, READER_MS * (text.length + 1)))
    await user.keyboard('{Enter}')
  }
}

it('adds up a bill that is typed with the keyboard alone', async () => {
  await openShop()
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} />)
  await screen.findByLabelText('Discount in percent, row 1')
  await user.click(screen.getByLabelText('What was bought, row 1'))
  // The texts fall in turn into item, quantity, rate and discount. Soap is 24 × 31.75 = 762.00
  // less 7.25 %, which is 55.25 when rounded, so 706.75. Oil is 3.5 × 864.90 = 3,027.15, and the
  // empty text passes over its discount into row 3.
  await enter(user, 'Soap', '24', '31.75', '7.25', 'Oil', '3.5', '864.90', '')
  screen.getByLabelText('What was bought, row 3')
  // Enter on an item box with nothing in it ends the list, and the unused row goes away.
  await enter(user, '')
  expect(screen.queryByLabelText('What was bought, row 3')).toBeNull()
  // 706.75 + 3,027.15
  expect(screen.getAllByText('₹3,733.90')).toHaveLength(2)
  screen.getByText('Type who sent the goods.')
})

it('puts what a reader scans into the rows, whatever has the focus', async () => {
  await openShop()
  await itemHere('Kettle', { barcode: '8901234567894' })
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} />)
  await user.click(await screen.findByPlaceholderText('Supplier *'))
  // The same code twice has to make one row with quantity 2, not two rows, and none of its digits
  // may stay in the supplier's box, which has the focus.
  await readerTypes(user, '8901234567894', '8901234567894')
  await screen.findByText('Item: Kettle')
  // The second packet may be drawn a moment after the first.
  await waitFor(() => expect(screen.getByLabelText('Quantity, row 1')).toHaveProperty('value', '2'))
  expect(screen.getByPlaceholderText('Supplier *')).toHaveProperty('value', '')

  // What comes in sizes is taken in as those, whatever the shop sells.
  const coat = await itemHere('Raincoat', { barcode: '8901234567917' })
  // The variant hangs on its parent by the local id, not the server's. The code scanned next is
  // the parent's, so the screen has to ask for sizes instead of adding a plain Raincoat row.
  await itemHere('Raincoat L', { parent_product_id: coat.id, variant_size: 'L' })
  await readerTypes(user, '8901234567917')
  await user.type(await screen.findByLabelText(/^Quantity of L/), '12')
  await user.click(screen.getByText('Add 1 line(s)'))
  await screen.findByText('Item: Raincoat L')
})

it('saves a bill as its paper has it, once, and takes the goods in', async () => {
  const { send, make } = await openShop('kirana', new Date().toISOString())
  const { id } = await make('/products', { name: 'Phone', unit: 'PCS', tracksSerials: true })
  // The local item carries the server's id, so that the saved line points to the product whose
  // serial numbers the server tracks.
  await itemHere('Phone', { server_id: id, tracks_serials: true })
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} />)
  await user.type(await screen.findByPlaceholderText('Supplier *'), 'Patel Traders')
  await screen.findByLabelText('Discount in percent, row 1')
  await user.click(screen.getByLabelText('What was bought, row 1'))
  await enter(user, 'Pho')
  await user.click(screen.getByRole('button', { name: 'Phone' }))
  // Without a GSTIN a supplier charges none, unless the paper says so.
  await user.click(await screen.findByText('GST 18%'))
  await user.click(screen.getByLabelText('Quantity, row 1'))
  await enter(user, '2', '8500', '')
  await enter(user, '')
  await user.click(screen.getByRole('button', { name: 'Save this bill' }))

  await screen.findByText('SAVED · To take in')
  const { data } = await send<{ items: object[] }>('GET /purchases/bills')
  // 2 × 8,500 is 17,000; with 18 % GST of 3,060 it comes to ₹20,060.00. The array has to match in
  // length too, so a bill saved twice would fail here.
  expect(data.items).toMatchObject([{ vendorName: 'Patel Traders', totalPaise: 2_006_000 }])
  await user.click(screen.getByRole('button', { name: 'Take into stock' }))
  await screen.findByText(/^Add the serial numbers for Phone/)
  // The button's name counts the numbers already given, 0 of 2 and then 1 of 2. The offer to take
  // in fewer pieces is there after the first number and gone after the second.
  for (const typed of [0, 1]) {
    await user.click(screen.getByRole('button', { name: `Phone: ${typed} of 2 numbers` }))
    await user.type(screen.getByPlaceholderText(/serial/i), `SN-${typed}`)
    await user.click(screen.getByRole('button', { name: 'Done' }))
    // One may have come without the other.
    expect(screen.queryAllByText(/^Did fewer come/)).toHaveLength(1 - typed)
  }
  await user.click(screen.getByRole('button', { name: 'Take into stock' }))
  await screen.findByText('These goods are in stock now.')
  screen.getByText('SAVED · Still to pay')
  const { data: taken } = await send<{ items: object[] }>('GET /purchases/bills')
  expect(taken.items).toMatchObject([{ stage: 'READY_TO_PAY' }])
})

it('knows the GSTIN of a new supplier on the next bill, too', async () => {
  const { send, make } = await openShop('pharmacy', new Date().toISOString())
  const { id } = await make('/products', { name: 'Syrup', defaultGstRateBps: 500 })
  await itemHere('Syrup', { server_id: id, gst_rate_bps: 500 })
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} />)
  // Types and saves the same bill each time; `pick` settles the supplier between the typed name
  // and the rows, which is all that differs between the two.
  const bill = async (pick: () => Promise<void>) => {
    await user.type(await screen.findByPlaceholderText('Supplier *'), 'Anand Pharma')
    await pick()
    await user.click(screen.getByLabelText('What was bought, row 1'))
    await enter(user, 'Syr')
    await user.click(screen.getByRole('button', { name: 'Syrup' }))
    await user.click(screen.getByLabelText('Quantity, row 1'))
    await enter(user, '1', '640', '')
    await enter(user, '')
    await user.click(screen.getByRole('button', { name: 'Save this bill' }))
  }
  await bill(async () => {
    await user.type(screen.getByPlaceholderText(/GSTIN \(optional\)/), '24AAKFS4821M1ZW')
    await user.click(await screen.findByRole('button', { name: '+ New supplier' }))
    await user.click(await screen.findByRole('button', { name: 'Add supplier' }))
    // The supplier's form has to be gone before the helper goes on to click and type in the rows
    // beneath.
    await waitFor(() => expect(screen.queryByRole('button', { name: 'Add supplier' })).toBeNull())
  })
  await user.click(await screen.findByRole('button', { name: 'Record another bill' }))
  await bill(async () => user.click(await screen.findByRole('button', { name: 'Anand Pharma' })))
  await screen.findByRole('button', { name: 'Record another bill' })
  const { data } = await send<{ items: { totalPaise: number }[] }>('GET /purchases/bills')
  // 640 and 5 % GST of 32 make 672. The second bill never has the GSTIN typed, so an equal total
  // shows that it came with the picked supplier; without one, no GST would be added and the bill
  // would stop at 640.
  expect(data.items.map(({ totalPaise }) => totalPaise)).toEqual([672_00, 672_00])
})

it('offers an old supplier while the server is silent, so that one page has the whole debt', async () => {
  const { send, make } = await openShop('kirana', new Date().toISOString())
  const [name, gstin] = ['Gayatri Traders', '24AAKFS4821M1ZW']
  const { id } = await make('/contacts', { displayName: name, type: 'VENDOR', gstin })
  const old = { description: 'Tins', quantity: '70', unitCostPaise: 100_00, gstRateBps: 1800 }
  const billDate = new Date().toISOString().slice(0, 10)
  await make('/purchases/bills', { contactId: id, vendorName: name, billDate, lines: [old] })
  // The supplier is stored on the device as well, under the same server id, so there is something
  // to offer while the server's search has not answered.
  await database.write(() =>
    customers.create({ name, gstin, type: 'VENDOR', server_id: id, sync_status: SYNC_SYNCED }),
  )
  // Kept before the stub replaces it, since the stub passes its calls on to this one; calling
  // `fetch` there would call the stub again.
  const answer = fetch
  let speak = () => {}
  // The promise runs its function at once, so `speak` is already the real release when the stub is
  // set. Until it is called, the searches for contacts hang while other requests go through.
  const silence = new Promise<void>((done) => {
    speak = done
  })
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (url.includes('/contacts?')) await silence
    return answer(url, init)
  })
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} />)
  // No local supplier has this name, so the screen can only say that it is still looking.
  await user.type(await screen.findByPlaceholderText('Supplier *'), 'Nobody yet')
  await screen.findByText('Looking…')
  await user.clear(screen.getByPlaceholderText('Supplier *'))
  await user.type(screen.getByPlaceholderText('Supplier *'), 'gayatri')
  const offered = await screen.findByRole('button', { name })
  // Offering a new supplier here would invite a second contact for the same firm, and the debt
  // would be split between the two.
  expect(screen.queryByText(/New supplier/)).toBeNull()
  await user.click(offered)
  speak()
  await user.click(screen.getByLabelText('What was bought, row 1'))
  await enter(user, 'Tin', '14', '150', '')
  await enter(user, '')
  await user.click(await screen.findByText('GST 18%'))
  await user.click(screen.getByRole('button', { name: 'Save this bill' }))
  await screen.findByRole('button', { name: 'Record another bill' })
  const { data } = await send<{ items: object[] }>('GET /purchases/suppliers/payables')
  // The old bill is 70 × 100 with 18 %, 8,260; the new one 14 × 150 with 18 %, 2,478. One entry of
  // 10,738 under the old contact's id shows that both went to the same supplier.
  expect(data.items).toMatchObject([{ contactId: id, payablePaise: 10_738_00 }])
})

it('takes off what the supplier owes, and asks for the day of the money on an earlier bill', async () => {
  const { send, make } = await openShop('kirana', new Date().toISOString())
  const { id } = await make('/contacts', { displayName: 'Patel Traders', type: 'VENDOR' })
  const lines = [{ description: 'Tins', quantity: '1', unitCostPaise: 100_00, gstRateBps: 0 }]
  const old = { contactId: id, vendorName: 'Patel Traders', billDate: indiaDay(), lines }
  // This bill is paid in full, so it leaves no debt behind. The 150 paid ahead below is then all
  // that stands between shop and supplier.
  await make('/purchases/bills', { ...old, paidPaise: 100_00 })
  const ahead = { amountPaise: 150_00, mode: 'UPI', isAhead: true }
  await make(`/purchases/suppliers/${id}/payments`, ahead)
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} />)
  await user.type(await screen.findByPlaceholderText('Supplier *'), 'Patel')
  await user.click(screen.getByLabelText('What was bought, row 1'))
  await enter(user, 'Soap', '12', '50', '')
  await enter(user, '')
  const paidNow = screen.getByPlaceholderText(/^Paid now/)
  await user.click(screen.getByText('All of it'))
  // 12 × 50, with nothing taken off: the name is typed, but no supplier is picked yet. Once Patel
  // Traders is picked, the 150 they owe brings the same button down to 450.
  expect(paidNow).toHaveProperty('value', '600')
  await user.click(await screen.findByRole('button', { name: 'Patel Traders' }))
  await screen.findByText('They owe you ₹150.00')
  await user.click(screen.getByText('All of it'))
  expect(paidNow).toHaveProperty('value', '450')
  expect(screen.queryByLabelText('Paid on')).toBeNull()
  // Puts the bill on an earlier day. Only then does the form ask when the money was paid, since
  // that day need no longer be the bill's.
  await user.click(screen.getByText('Yesterday'))
  await user.click(screen.getByLabelText('Paid on'))
  await user.click(screen.getByRole('button', { name: 'Yesterday' }))
  await user.click(screen.getByRole('button', { name: 'Save this bill' }))
  await screen.findByText(/^SAVED/)
  const { data } = await send<{ items: SupplierPayment[] }>('GET /purchases/payments')
  const [paid] = data.items
  // 86,400,000 milliseconds are one day. Both sides go through `indiaDay`, so the days are
  // compared by India's calendar.
  const yesterday = indiaDay(Date.now() - 86_400_000)
  expect([paid?.amountPaise, indiaDay(paid?.paidAt)]).toEqual([450_00, yesterday])
})

// 40 × 250 less 12 % is 8,800, or 220 for one shirt. The regular shop stops there; for the
// composition shop the 18 % is part of the cost, 220 × 1.18 = 259.60.
it.each([
  ['composition', '₹259.60'],
  ['regular', '₹220.00'],
] as const)(
  'tells a %s shop what one costs it, with the GST that it never gets back',
  async (registrationType, cost) => {
    const { shop } = await openShop('retail')
    // The registration is changed before the screen is shown, so that the form starts out with it.
    shop.records<Business>('business').change(shop.id, { registrationType })
    const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} />)
    await screen.findByLabelText('Discount in percent, row 1')
    await user.click(screen.getByLabelText('What was bought, row 1'))
    await enter(user, 'Shirts', '40', '250', '12')
    await user.click(screen.getAllByText('GST 18%')[0]!)
    await screen.findByText(`One costs you ${cost} in the end`)
  },
)

it.each([
  ['regular', 'GST that you pay yourself'],
  ['unregistered', 'GST'],
] as const)('buys scrap of a hawker as a shop that is %s', async (registrationType, label) => {
  const { shop } = await openShop('retail')
  shop.records<Business>('business').change(shop.id, { registrationType })
  await itemHere('Old iron', { barcode: '8901234567894', hsn_code: '7204' })
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} scrap />)
  await user.click(await screen.findByPlaceholderText('Supplier *'))
  await readerTypes(user, '8901234567894')
  await screen.findByText('Item: Old iron')
  // A plain string has to match the whole text of an element, so the label GST is not satisfied by
  // the longer one that the regular shop sees.
  await screen.findByText(label)
})

it('owes GST on the iron alone where newspapers come with it, unless a rate is chosen', async () => {
  await openShop('retail')
  await itemHere('Old iron', { hsn_code: '7204' })
  await itemHere('Newspapers', { hsn_code: '4707', gst_rate_bps: 500 })
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} scrap />)
  await user.click(await screen.findByLabelText('What was bought, row 1'))
  await enter(user, 'Old')
  await user.click(screen.getByRole('button', { name: 'Old iron' }))
  await user.click(screen.getByLabelText('Quantity, row 1'))
  await enter(user, '14.5', '31', '')
  await enter(user, 'News')
  await user.click(screen.getByRole('button', { name: 'Newspapers' }))
  await user.click(screen.getByLabelText('Quantity, row 2'))
  await enter(user, '26', '13')
  // 14.5 × 31 is 449.50, and 18 % of it is 80.91. The newspapers, 26 × 13 = 338, add nothing yet
  // although their item has a 5 % rate.
  screen.getByText('₹80.91')
  await user.click(screen.getByText('Reverse charge and input credit'))
  const within = screen.getByText('The price includes the GST')
  // Switched on and off again, the price setting has to leave the tax where it was.
  await user.click(within)
  await user.click(within)
  screen.getByText('₹80.91')
  await user.click(screen.getByText('GST, HSN and more'))
  await user.click(screen.getByText('GST 5%'))
  // With a rate chosen by hand the newspapers count too: 5 % of 338 is 16.90, and 80.91 + 16.90 =
  // 97.81.
  screen.getByText('₹97.81')
})

it('comes to the total of a scanned paper, to the paisa', async () => {
  await openShop()
  const line = { description: 'Tape', hsnCode: '3919', quantity: '3', unitCostPaise: 33_35 }
  const scan = {
    draft: {
      version: 2 as const,
      totals: { totalPaise: 118_00 },
      lines: [{ ...line, gstRateBps: 1800 }],
    },
  }
  const user = showScreen(<NewPurchaseBillScreen onBack={() => {}} scan={scan} />)
  // 3 × 33.35 is 100.05, and its 18 % rounds to 18.01, which makes 118.06. The paper says 118.00,
  // so six paise have to come off.
  await user.click(await screen.findByText('Round off by -₹0.06, as on the paper'))
  // On the paper, in the form's sum and as the bill's total.
  expect(screen.getAllByText('₹118.00')).toHaveLength(3)
})

it('knows the items that were ordered, so that they come into stock', async () => {
  await openShop()
  await itemHere('Kettle')
  await itemHere('Pan')
  // The first line finds its item by the server's id that `itemHere` gives, the second by name
  // alone, despite the small letter and the space at its end.
  const fromOrder = {
    purchaseOrderId: 'o1',
    orderNumber: 'PO-7',
    vendorName: 'Patel',
    vendorGstin: '24AAAAA0000A1Z5',
    contractProjectId: null,
    lines: [
      { productId: 's-Kettle', description: 'Kettle', quantity: '2', unitCostPaise: 500_00 },
      // Typed by hand, it names no item.
      { description: 'pan ', quantity: '10', unitCostPaise: 100_00 },
    ],
  }
  showScreen(<NewPurchaseBillScreen onBack={() => {}} fromOrder={fromOrder} />)
  await screen.findByText('Item: Kettle')
  await screen.findByText('Item: Pan')
  // 2,000 and the items' 18 %
  screen.getByText('₹2,360.00')
})

it('knows the GSTIN of a supplier whom the assistant or an order names', async () => {
  const { make } = await openShop()
  const gstin = '24AAACC4175D1Z4'
  const party = { displayName: 'Gujarat Mills', gstin, type: 'VENDOR', paymentTermsDays: 30 }
  const { id: contactId } = await make('/contacts', party)
  // Brings the server's contact into the local database before the screen opens. `act` lets React
  // finish the updates that the sync sets off.
  await act(() => syncNow())
  const guide = { vendorName: 'Gujarat Mills', vendorGstin: '', contactId, lines: [] }
  showScreen(<NewPurchaseBillScreen onBack={() => {}} guide={guide} />)
  // The box is filled from the contact that `contactId` points to, which may happen after the
  // first render, so the test waits for the value.
  await waitFor(() =>
    expect(screen.getByPlaceholderText('Supplier’s GSTIN (optional)')).toHaveProperty(
      'value',
      gstin,
    ),
  )
})
