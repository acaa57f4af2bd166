/*
 * Drives the new-invoice screen against a test shop: goods and contacts are made through the
 * server, brought down by a sync, billed by clicks, and the saved bill is then read back. The id
 * that onDone hands over finds the local invoice, whose serverId fetches the server's bill, so
 * where that is read a push must come between saving and reading. Some tests sign in a staff
 * member with narrowed access to see what the screen withholds. The local database, query cache
 * and held trade are shared between tests and are cleared after each one.
 */
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import type { Bill } from '#server/core/bills/bills'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { setSession } from '#/net/session'
import { customers, database, invoiceLines, invoices } from '#/store/database'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { updateCustomer } from '#/store/writes/parties'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'
import { chooseAccess } from '#server/frame/access'
import { NewInvoiceScreen } from './NewInvoiceScreen'

// What these three hold outlives a test and would turn up in the next one. holdTrade runs inside
// act so that any React update it sets off is finished before then.
afterEach(async () => {
  clearQueryCache()
  await database.reset()
  await act(async () => holdTrade({}))
})

it('bills what has no code yet for staff who may change neither items nor parties, and goes on with the shop’s prices', async () => {
  const shop = await openShop('kirana', new Date().toISOString())
  const { make, send, join } = shop
  // The lamp is made without an hsnCode, which is what makes the first bill ask for one.
  const lamp = await make('/products', {
    name: 'Lamp',
    unit: 'PCS',
    sellingPricePaise: 740_00,
    defaultGstRateBps: 1800,
  })
  const ravi = join(shop.shop, 'staff', 'ravi')
  // Were the preset's id ever to change, this would fall back to no boxes at all rather than fail
  // here.
  const boxes = ACCESS_PRESETS.find(({ id }) => id === 'pharmacist')?.boxes ?? []
  chooseAccess(shop.shop, ravi.id, { boxes })
  const session = ravi.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  await syncNow()
  // The server was given these boxes through chooseAccess; the app gets the same ones here, so
  // both sides judge by one set of rights.
  await act(async () => holdTrade({ industryType: 'kirana', myBoxes: boxes }))

  // Writes one walk-in bill for the lamp and returns the server's copy of it. With a code it fills
  // in the HSN box first; without one it goes straight to Save, so the product must have its code
  // by then.
  async function bill(code?: string): Promise<Bill> {
    const onDone = vi.fn<(id: string) => void>()
    const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={onDone} />)
    await user.click(await screen.findByRole('button', { name: 'Walk-in' }))
    await user.click(await screen.findByText('Add item'))
    await screen.findByRole('button', { name: /^Lamp/ })
    // Checked only after the lamp has appeared: before the list is there, the absence of "New
    // item" would prove nothing.
    expect(screen.queryByText('New item')).toBeNull()
    await user.click(screen.getByRole('button', { name: /^Lamp/ }))
    if (code) {
      await user.type(await screen.findByPlaceholderText('type HSN'), code)
      // Leaving the field is what ends the entry; the box for the code has to be gone before the
      // bill is saved.
      await user.tab()
      await waitFor(() => expect(screen.queryByPlaceholderText('type HSN')).toBeNull())
    }
    await user.click(await screen.findByRole('button', { name: /^Save/ }))
    await waitFor(() => expect(onDone).toHaveBeenCalled())
    // Takes the screen down, since a second call would otherwise find two of each button.
    cleanup()
    await pushNowAndWait()
    const { serverId } = await invoices.find(onDone.mock.calls[0]?.[0] ?? '')
    return (await send<Bill>(`GET /invoices/${serverId}`)).data
  }
  const first = await bill('9405')
  expect(first).toMatchObject({
    status: 'ISSUED',
    lines: [{ hsnCode: '9405', gstRateBps: 1800, unitPricePaise: 740_00 }],
  })
  // Price and code change on the server only, so the sync has to follow before the next bill. That
  // bill passes no code and must come out at ₹815, not at the ₹740 of the first.
  await send(`PATCH /products/${lamp.id}`, { sellingPricePaise: 815_00, hsnCode: '9405' })
  await syncNow()
  expect((await bill()).lines).toMatchObject([{ hsnCode: '9405', unitPricePaise: 815_00 }])
})

it('makes the bill out to the GSTIN that is typed beside it, though nobody pressed its button', async () => {
  const { make, send } = await openShop('kirana', new Date().toISOString())
  await make('/contacts', { displayName: 'Girish Stores', type: 'CUSTOMER' })
  const lamp = { name: 'Lamp', hsnCode: '9405', defaultGstRateBps: 1800 }
  await make('/products', { ...lamp, sellingPricePaise: 740_00 })
  await syncNow()
  const onDone = vi.fn<(id: string) => void>()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={onDone} />)
  await user.click(await screen.findByText('Select or add customer'))
  await user.click(await screen.findByText('Girish Stores'))
  await user.click(await screen.findByText('Add item'))
  await user.click(await screen.findByRole('button', { name: /^Lamp/ }))
  await user.click(await screen.findByText('Add GSTIN & address'))
  // The GSTIN is typed and Save is clicked next, with no step between that confirms it. The
  // contact was made without a GSTIN or a state, so both values checked below come from this text.
  await user.type(await screen.findByLabelText('GSTIN'), '27AAKFS4821M1ZQ')
  // The lookahead skips a button whose name begins with "Save on", which a plain /^Save/ would
  // match as well.
  await user.click(await screen.findByRole('button', { name: /^Save(?! on)/ }))
  await waitFor(() => expect(onDone).toHaveBeenCalled())
  await pushNowAndWait()
  const { serverId } = await invoices.find(onDone.mock.calls[0]?.[0] ?? '')
  const { data } = await send<Bill>(`GET /invoices/${serverId}`)
  expect(data.buyerSnapshot).toMatchObject({ gstin: '27AAKFS4821M1ZQ' })
  // The first two digits of a GSTIN are the state code, here 27.
  expect(data.placeOfSupplyStateCode).toBe('27')
})

it('bills a colleague’s customer by name with the tax of their state, and tells nothing that is hidden', async () => {
  const shop = await openShop('kirana', new Date().toISOString())
  const { make, send, join } = shop
  const firm = { displayName: 'Kaveri Traders', gstin: '27AAKFS4821M1ZQ', stateCode: '27' }
  const address = { line1: 'Laxmi Road', city: 'Pune', pincode: '411030' }
  await make('/contacts', { ...firm, phone: '9800000017', billingAddress: address })
  const fan = { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 1800, priceIncludesTax: true }
  await make('/products', { ...fan, sellingPricePaise: 2_360_00 })
  const ravi = join(shop.shop, 'sales', 'ravi')
  // With a scope of OWN the contact made above is not among his own records; billAnyCustomer is
  // what still lets him pick it.
  chooseAccess(shop.shop, ravi.id, { recordScope: 'OWN', billAnyCustomer: true })
  const session = ravi.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  await syncNow()

  // From here until goOnline the screen has only what the sync brought down, so the choice of tax
  // cannot lean on an answer from the server.
  await shop.goOffline()
  const onDone = vi.fn<(id: string) => void>()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={onDone} />)
  await user.click(await screen.findByText('Select or add customer'))
  await user.click(await screen.findByText('Kaveri Traders'))
  await user.click(await screen.findByText('Add item'))
  await user.click(await screen.findByRole('button', { name: /^Fan/ }))
  await screen.findAllByText('₹2,360.00')
  // Neither a balance nor a missing address may be mentioned: he is not to see the first, and the
  // second would be untrue, as the contact has an address on the server.
  expect(screen.queryByText(/will owe|No address on file/)).toBeNull()
  const [buyer] = await customers.query().fetchSaved()
  // The saved row must hold enough to work out the state without a connection: 27 for the buyer,
  // against the 24 that is passed for the shop.
  expect(placeOfSupplyFor(buyer?.gstin, '24', buyer?.stateCode)).toBe('27')
  await user.click(await screen.findByRole('button', { name: /^Save(?! on)/ }))
  await waitFor(() => expect(onDone).toHaveBeenCalled())
  await shop.goOnline()
  await pushNowAndWait()
  const { serverId } = await invoices.find(onDone.mock.calls[0]?.[0] ?? '')
  const { data } = await send<Bill>(`GET /invoices/${serverId}`)
  // The price includes 18% tax: 2,360 / 1.18 = 2,000, which leaves 360 of tax. The supply goes
  // from state 24 to 27, so all of it is IGST and CGST is zero.
  expect(data).toMatchObject({
    placeOfSupplyStateCode: '27',
    totalPaise: 2_360_00,
    igstPaise: 360_00,
    cgstPaise: 0,
  })
  // Their bill makes them a customer of his own.
  await pushNowAndWait()
  // The phone number was given to the server at the start; it is looked for in the local row only
  // now, after the bill has been sent.
  expect((await customers.query().fetchSaved())[0]?.phone).toBe('9800000017')
})

it('asks nobody for the address of a large bill where it is hidden, and the server puts it there', async () => {
  const shop = await openShop('kirana', new Date().toISOString())
  const { make, send, join } = shop
  const billingAddress = { line1: 'Ring Road', city: 'Surat', pincode: '395002' }
  await make('/contacts', { displayName: 'Hetal Joshi', stateCode: '24', billingAddress })
  const pump = { name: 'Pump', hsnCode: '8413', defaultGstRateBps: 1800, priceIncludesTax: true }
  // Tax is included here too: 61,360 / 1.18 = 52,000 before tax.
  await make('/products', { ...pump, sellingPricePaise: 61_360_00 })
  const ravi = join(shop.shop, 'sales', 'ravi')
  chooseAccess(shop.shop, ravi.id, { recordScope: 'OWN', billAnyCustomer: true })
  const session = ravi.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  await syncNow()

  await shop.goOffline()
  // Refused by the server, it would keep the bill back.
  const [hidden] = await customers.query().fetchSaved()
  // If no row had come down, changed would be undefined and the rejects check would fail, so this
  // line also proves that the customer is there.
  const changed = hidden && updateCustomer(hidden, { billingAddress: { city: 'Vapi' } })
  await expect(changed).rejects.toThrow('Your role does not allow this.')
  const onDone = vi.fn<(id: string) => void>()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={onDone} />)
  await user.click(await screen.findByText('Select or add customer'))
  await user.click(await screen.findByText('Hetal Joshi'))
  await user.click(await screen.findByText('Add item'))
  await user.click(await screen.findByRole('button', { name: /^Pump/ }))
  await screen.findAllByText('₹61,360.00')
  // Looked for only once the total is shown, when the screen already knows how large the bill is.
  // Neither the demand for an address nor the way to add one may appear.
  expect(screen.queryByText(/needs the customer’s address|GSTIN & address/)).toBeNull()
  await user.click(await screen.findByRole('button', { name: /^Save(?! on)/ }))
  await waitFor(() => expect(onDone).toHaveBeenCalled())
  await shop.goOnline()
  await pushNowAndWait()
  const { serverId } = await invoices.find(onDone.mock.calls[0]?.[0] ?? '')
  const { data } = await send<Bill>(`GET /invoices/${serverId}`)
  // Compared with the address given when the contact was made. The attempt to change the city to
  // Vapi must have left no trace.
  expect([data.status, data.buyerSnapshot['billingAddress']]).toEqual(['ISSUED', billingAddress])
})

it('sells a school kit in the sizes that are chosen, as many as it has, at the price of the kit', async () => {
  const { make, send } = await openShop('retail', new Date().toISOString())
  await act(async () => holdTrade({ industryType: 'retail', sections: ['stationery'] }))
  // With BLOCK, stock matters to the sale, so the pieces that are really sold get an opening stock
  // of 9 below. The parent shirt and skirt get none.
  await send('PUT /business-preferences', { negativeStockPolicy: 'BLOCK' })
  const goods = async (name: string, sellingPricePaise: number, hsnCode: string, more = {}) =>
    make('/products', { name, hsnCode, sellingPricePaise, defaultGstRateBps: 500, ...more })
  const shirt = await goods('Shirt', 365_00, '6205')
  const skirt = await goods('Skirt', 415_00, '6204')
  const bag = await goods('Bag', 620_00, '4202')
  // Ties a piece to its parent product. The kit lists the parents, and the bill must end up with
  // these children in their place.
  const inSize = (parentProductId: string) => ({ parentProductId, variantSize: '28' })
  const small = await goods('Shirt 28', 365_00, '6205', inSize(shirt.id))
  const short = await goods('Skirt 28', 415_00, '6204', inSize(skirt.id))
  for (const { id: productId } of [small, short, bag]) {
    await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '9' })
  }
  const lines = [shirt, skirt, bag].map(({ id: productId }) => ({ productId, quantity: '1' }))
  await make('/stationery/kits', { name: 'Class 5', kitPricePaise: 1260_00, lines })
  await send('PUT /business-preferences', { priceIncludesTaxDefault: true })
  await syncNow()

  const onDone = vi.fn<(id: string) => void>()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={onDone} />)
  await user.click(await screen.findByRole('button', { name: 'Walk-in' }))
  // Opens the kit and returns the quantity box for size 28 of the first product that needs a size,
  // the shirt.
  const openKit = async () => {
    await user.click(await screen.findByText('+ School kit'))
    await user.click(await screen.findByText('Add to bill'))
    return screen.findByLabelText(/^Quantity of 28/)
  }
  // A function, not a stored element, so that the button is looked up afresh in each chooser.
  const add = () => screen.getByRole('button', { name: 'Add 1 line(s)' })
  await openKit()
  // Leaving the chooser half way must close it and still let the kit be opened again from the
  // start.
  await user.keyboard('{Escape}')
  await waitFor(() => expect(screen.queryByLabelText(/^Quantity of 28/)).toBeNull())

  // Two is more than the one shirt in the kit, so the button is held back until the number is
  // corrected to 1.
  await user.type(await openKit(), '2')
  screen.getByText('The kit has 1: choose that many.')
  expect(add().getAttribute('aria-disabled')).toBe('true')
  await user.type(screen.getByLabelText(/^Quantity of 28/), '{Backspace}1')
  await user.click(add())
  // The skirt's chooser follows the shirt's by itself. The bag has no sizes, so the kit price
  // comes next.
  await screen.findByText('Skirt — sizes and colours')
  await user.type(screen.getByLabelText(/^Quantity of 28/), '1')
  await user.click(add())
  await screen.findByText(/^Kit price ₹1,260.00/)
  await user.click(screen.getByRole('button', { name: /^Save(?! on)/ }))
  await waitFor(() => expect(onDone).toHaveBeenCalled())
  await pushNowAndWait()
  const { serverId } = await invoices.find(onDone.mock.calls[0]?.[0] ?? '')
  // Singly the goods cost 365 + 415 + 620 = 1,400, and the kit costs 1,260, or nine tenths of
  // that. The shirt's share is 365 × 0.9 = 328.50, and the three shares add up to the kit price
  // exactly.
  expect((await send<Bill>(`GET /invoices/${serverId}`)).data).toMatchObject({
    totalPaise: 1260_00,
    lines: [
      { productId: small.id, lineTotalPaise: 328_50 },
      { productId: short.id },
      { productId: bag.id },
    ],
  })
})

it('bills what was picked just before the bill is saved, however long the phone takes', async () => {
  const { make, goOffline } = await openShop('kirana', new Date().toISOString())
  const taxed = { hsnCode: '9405', sellingPricePaise: 740_00, defaultGstRateBps: 1800 }
  for (const name of ['Lamp', 'Fan']) await make('/products', { name, ...taxed })
  await syncNow()
  await goOffline()
  const onDone = vi.fn<(id: string) => void>()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={onDone} />)
  await user.click(await screen.findByRole('button', { name: 'Walk-in' }))
  await user.click(await screen.findByText('Add item'))
  await user.click(await screen.findByRole('button', { name: /^Lamp/ }))
  await user.click(await screen.findByText('Add item'))
  // Both taps are there before the database has answered anything.
  fireEvent.click(await screen.findByRole('button', { name: /^Fan/ }))
  // fireEvent sends the click at once, and nothing is awaited between the two, so Save arrives
  // while the fan is still being added. With user.click there would be a pause in which the fan
  // could settle.
  fireEvent.click(screen.getByRole('button', { name: /^Save(?! on)/ }))
  await waitFor(() => expect(onDone).toHaveBeenCalled())
  const lines = await invoiceLines.query().fetchSaved()
  // Reads every invoice line in the local database, which holds this one bill because the database
  // is emptied after each test.
  expect(lines.map(({ name }) => name)).toEqual(['Lamp', 'Fan'])
})
