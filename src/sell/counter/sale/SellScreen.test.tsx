/*
 * Works the sale screen as a cashier does, by typing, pressing and reading codes, and checks what
 * it shows, stores and asks. Each test starts with Soap at ₹20, Tea at ₹50 and Sugar at ₹60 a
 * kilo, with 18% GST on top; the pay button shows whole rupees, so one soap of ₹23.60 reads
 * ₹24.00. The client for held bills and photos is mocked, as is the sync, while the database and
 * the key-value store are real enough to outlive a screen. That is why cleanup followed by open
 * plays a till that was closed and started again.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { beforeAll, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { preferences } from '#/billing/preferences'
import { refreshSeller, sellerCopy } from '#/billing/seller'
import { readerTypes } from '#test/readerTypes'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { NetworkError } from '#/net/errors'
import { loadBatches } from '#/masters/stock/batchCache'
import { secureStore } from '#/platform/secureStore'
import type { Preferences } from '#server/core/settings/preferences'
import type { Business } from '#server/core/business/business'
import {
  customers,
  database,
  invoiceLines,
  invoices,
  itemCategories,
  products,
} from '#/store/database'
import type { Product } from '#/store/records/Product'
import { forgetShopMemory } from '#/store/owner/shopMemory'
import { forgetBusiness } from '#/store/sync/business'
import { setSyncBusy } from '#/store/sync/busy'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { refreshBoard } from '#/trade/jewels/rateBoard'
import { holdTrade } from '#/trade/currentTrade'
import { setCurrentTrade } from '#/trade/useTrade'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import type { RecalledBill, ServerHeldBill } from '#/sell/till/client'
import { kv, kvSaved } from '#/sell/till/kv'
import { holdBillHere, readHeldCarts, writeHeld } from '#/sell/till/held/heldFile'
import { NoItems } from '#/sell/till/parts/NoItems'
import { readCart } from '#/sell/till/rules/readCart'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { defaultPosConfig } from '#/sell/till/rules/defaultPosConfig'
import { SellScreen, type SellScreenInputs } from './SellScreen'

/**
 * Vitest lifts vi.mock above the imports, so what its factory returns has to be lifted, too.
 */
const server = vi.hoisted(() => ({
  listHeldBills: vi.fn<() => Promise<{ heldBills: ServerHeldBill[] }>>(),
  recallHeldBill: vi.fn<() => Promise<RecalledBill>>(),
  productThumbs: vi.fn(async (): Promise<object[]> => []),
}))
vi.mock('../../till/client', () => server)
// A sync does nothing and a push succeeds, unless a test gives the push another answer.
vi.mock('#/store/sync/syncNow', () => ({
  syncNow: vi.fn<() => Promise<void>>(async () => {}),
  pushNowAndWait: vi.fn<() => Promise<boolean>>(async () => true),
}))

/**
 * True is the manager's leave, false a refusal. The calls also show what was asked, and with which
 * words.
 */
const askManager = vi.fn<SellScreenInputs['askManager']>()
const onSaved = vi.fn<SellScreenInputs['onSaved']>()
/**
 * An entry of the server's list, not its goods: itemCount is what the list says, while the lines
 * come from recallHeldBill and may differ in number. Without a customer it is shown as Walk-in.
 */
const basket = { id: 'b1', label: 'Priya', customerName: null, itemCount: 2 }
/**
 * Made anew before each test, so that a test can change its record freely.
 */
let soap: Product

/**
 * The rules are laid over those of a grocery. Whatever is in more comes last and replaces whole
 * props: a test that passes its own config there loses the rules given as the first argument. It
 * returns once the screen is drawn, so a test has to prepare its records and answers before the
 * call.
 */
async function open(rules = {}, more: Partial<SellScreenInputs> = {}): Promise<void> {
  const config = defaultPosConfig('kirana', null)
  if (!config) throw new Error('A grocery has a counter')
  showScreen(
    <SellScreen
      config={{ ...config, rules: { ...config.rules, ...rules } }}
      shop="shop"
      preview={false}
      trade="kirana"
      sections={null}
      storeId={null}
      staffId={null}
      sessionId="shift"
      upi={null}
      shopName="Asha Kirana"
      counterName="M1"
      menu={{ staff: 'Ravi', status: '', items: [] }}
      askManager={askManager}
      onOpenDesk={() => {}}
      onSaved={onSaved}
      onRecord={() => {}}
      {...more}
    />,
  )
  // More than one place may carry these words, and findAll accepts that where find would fail.
  await screen.findAllByText('New sale')
}

/**
 * It fails when no button or more than one fits, so pressing 'Pay ₹24.00' checks the total as
 * well.
 */
const press = (name: string | RegExp) => userEvent.click(screen.getByRole('button', { name }))
/**
 * Cleared first, since a code that no item has stays in the field and would run into the next one.
 */
const enter = async (text: string) => {
  await userEvent.clear(screen.getByLabelText('Scan or search'))
  await userEvent.type(screen.getByLabelText('Scan or search'), `${text}{Enter}`)
}
/** With the bin beside its price, below the one in its row. */
async function removeSoap(): Promise<void> {
  // The line is opened by its name, which brings a second Remove button; the list counts from 0,
  // so [1] is that one.
  await press(/^Soap, /)
  await userEvent.click(screen.getAllByRole('button', { name: 'Remove' })[1]!)
}
/** The names on the bill: each has its button to remove it. */
const onBill = () => screen.queryAllByLabelText('Quantity').length

/** A tablet, with the bill beside the items. */
beforeAll(() => {
  // A test page has no layout to measure. The width is fixed by hand, and the resize event makes
  // listeners read it.
  Object.defineProperty(document.documentElement, 'clientWidth', { value: 1200 })
  window.dispatchEvent(new Event('resize'))
})

// The stores are emptied before the shop is opened, and what a till remembers is awaited, so that
// no late write of one test lands in the next.
beforeEach(async () => {
  await database.reset()
  await writeHeld([])
  // These end in "shop", the value that open passes as the shop. A cart, a paid box or a recall
  // left there would show up in the next test.
  for (const key of ['cart', 'paid', 'recall']) kv.removeItem(`ql.pos.${key}.shop`)
  await kvSaved()
  forgetBusiness()
  await openShop()
  const seller = { stateCode: '24', registrationType: 'regular', gstin: '24AAAAA0000A1Z5' }
  await sellerCopy.take(async () => seller)
  // A reset also drops answers that were queued for one call and never used.
  server.listHeldBills.mockReset().mockResolvedValue({ heldBills: [] })
  server.recallHeldBill.mockReset()
  askManager.mockReset().mockResolvedValue(true)
  onSaved.mockReset()
  // 1800 basis points are 18%, and prices are in paise without tax: 2000 becomes 2360.
  const taxed = { hsnCode: '3401', unit: 'PCS', gstRateBps: 1800 }
  soap = await addProduct({ ...taxed, name: 'Soap', sellingPricePaise: 2000, barcode: '8901' })
  await addProduct({ ...taxed, name: 'Tea', sellingPricePaise: 5000 })
  await addProduct({ ...taxed, name: 'Sugar', sellingPricePaise: 6000, unit: 'KGS' })
})

// Two soaps at ₹20 and half a kilo of sugar at ₹60 make ₹70, and with 18% GST ₹82.60, shown as
// ₹83.00. The second open finds both lines in the stored cart.
it('adds what is scanned, typed or weighed, and keeps it when the page is closed', async () => {
  await open()
  await enter('8901')
  await enter('8901')
  expect(screen.getByLabelText<HTMLInputElement>('Quantity').value).toBe('2')
  // A code that is found needs no sync; the unknown one below sets one off.
  expect(syncNow).not.toHaveBeenCalled()
  await enter('8999')
  // Said once, where it stays.
  expect(screen.getByText('Not on the bill: 8999')).toBeTruthy()
  expect(screen.queryByText('No item with that code.')).toBeNull()
  // The owner may have added it just now.
  expect(syncNow).toHaveBeenCalled()
  // Three letters leave one item in sight, and Enter takes it. Being sold by weight, it asks for
  // an amount before it becomes a line.
  await enter('sug')
  await userEvent.type(screen.getByLabelText('How much (KGS)?'), '0.5{Enter}')
  await press('Pay ₹83.00')
  cleanup()
  await open()
  expect(onBill()).toBe(2)
})

// The line in the cart and the search part ways here: the soap can no longer be found, but the
// line that was there before keeps its price and can be paid.
it('sells what the owner deletes while it lies in the cart', async () => {
  await open()
  await enter('8901')
  await press('Pay ₹24.00')
  await press('Cancel')
  // Deleting sets a date on the record and leaves the record itself in the database.
  await act(() => database.write(() => soap.update({ deleted_at: Date.now() })))
  await enter('8901')
  await screen.findByText('Not on the bill: 8901')
  expect(onBill()).toBe(1)
  expect(await screen.findByRole('button', { name: 'Pay ₹24.00' })).toBeTruthy()
})

// The unknown code travels from the search into the form's barcode field, and the saved item lands
// on the bill unasked: ₹1,200 and 18% make ₹1,416.
it('adds a packet that nobody has entered yet, and puts it on the bill', async () => {
  // Passed in more, this config replaces the one that open builds.
  const config = defaultPosConfig('pharmacy', null)
  if (!config) throw new Error('A pharmacy has a counter')
  await open({}, { config, newItems: { hideCost: false } })
  // With thirteen digits it counts as a barcode, not as a name.
  await enter('8900000000001')
  await userEvent.click(await screen.findByRole('button', { name: 'Add item' }))
  const barcode = await screen.findByPlaceholderText<HTMLInputElement>('Barcode on the pack')
  expect(barcode.value).toBe('8900000000001')
  for (const [field, text] of [
    ['Item name *', 'Toaster'],
    ['Selling price (₹) *', '1200'],
    ['HSN code * (4, 6 or 8 digits)', '8516'],
  ] as const) {
    await userEvent.type(await screen.findByPlaceholderText(field), text)
  }
  await screen.findByText(/^Set by law for HSN 8516/)
  // A form with something in it asks before it is left, and Not now has to keep every field for
  // the save that follows.
  await press('Back')
  await screen.findByText('Leave without saving?')
  await press('Not now')
  // The form's, over the one that has opened it.
  const [, add] = screen.getAllByRole('button', { name: 'Add item' })
  if (add) await userEvent.click(add)
  expect(await screen.findByRole('button', { name: 'Pay ₹1,416.00' })).toBeTruthy()
})

// Follows the missing number from the warning to the pay button: goods can still be put on the
// bill, but it cannot be paid until the owner has given a reason.
it('says at the till that the bills of a food shop lack their licence number', async () => {
  const { send, shop } = await openShop('kirana')
  // The shop's own record is changed, and what the till remembers of it is dropped, so that open
  // has to read it again.
  shop
    .records<Business>('business')
    .change(shop.id, { fssaiNumber: null, tradeSections: ['general'] })
  forgetBusiness()
  await open()
  expect(await screen.findByText(/must print its 14-digit FSSAI number/)).toBeTruthy()
  // The till itself has no menu for it.
  expect(screen.getByText(/The owner adds it in Orvanta, under Menu › Settings/)).toBeTruthy()
  await enter('999')
  expect(screen.getByText('No item with that code.')).toBeTruthy()

  await enter('8901')
  // Read afresh at each call, since the button changes while the test runs. It stays in sight when
  // it is off, and says so in aria-disabled.
  const isOff = () =>
    screen.getByRole('button', { name: 'Pay ₹24.00' }).getAttribute('aria-disabled') === 'true'
  expect(isOff()).toBe(true)
  screen.getByText(/No number yet\? “Issue bills without it” stands there, too\.$/)
  const ruleOverride = { code: 'FSSAI_MISSING', reason: 'Applied for it last week' }
  // The override is sent as the owner would send it. The open screen then follows the refreshed
  // seller without being opened again.
  await send(`PATCH /businesses/${shop.id}`, { ruleOverride })
  forgetBusiness()
  await act(() => refreshSeller())
  expect(isOff()).toBe(false)
})

// Ghee has the short code 123, and the scale's label carries it with a weight: 1250 grams give the
// quantity 1.25.
it('reads what a scale printed, and the code of one size', async () => {
  const taxed = { hsnCode: '3401', gstRateBps: 1800, sellingPricePaise: 10000 }
  await addProduct({ ...taxed, name: 'Ghee', unit: 'KGS', barcode: '123' })
  const { id: parentProductId } = await addProduct({ ...taxed, name: 'Kurta', unit: 'PCS' })
  // The size has a code of its own and the parent has none, so reading 7701 leads straight to
  // Kurta M without asking for a size.
  const size = { variantSize: 'M', parentProductId, barcode: '7701' }
  await addProduct({ ...taxed, ...size, name: 'Kurta M', unit: 'PCS' })
  await open()
  await enter('2100123012503')
  expect(screen.getByLabelText<HTMLInputElement>('Quantity').value).toBe('1.25')
  await enter('7701')
  await screen.findByText('Kurta M')
})

// This label carries a price, not a weight. ₹112.00 at ₹640 a kilo, tax included, is 0.175 kilos.
// Read as a weight, the same digits would give another quantity.
it('weighs by the price that a scale printed, as the owner’s phone has told the shop', async () => {
  const shop = await openShop('kirana')
  const cheese = { name: 'Cheese', unit: 'KGS', hsnCode: '0406', gstRateBps: 500, barcode: '207' }
  await addProduct({ ...cheese, sellingPricePaise: 640_00, pricing: { priceIncludesTax: true } })
  // An older version kept it on the phone alone.
  await secureStore.set('kelmora.scaleSticker', '{"itemLen":5,"kind":"price"}')
  await open()
  const shops = async () => (await shop.send<Preferences>('GET /business-preferences')).data
  // The first open moves the phone's setting to the shop, which takes a moment. The phone's own
  // copy may be gone only after the shop has it.
  await waitFor(async () => expect((await shops()).scaleSticker?.kind).toBe('price'))
  expect(await secureStore.get('kelmora.scaleSticker')).toBeNull()

  cleanup()
  // The second open is to work from what the shop has stored, so its preferences are fetched
  // before.
  await preferences.refresh()
  await open()
  await enter('2100207112006')
  await screen.findByRole('button', { name: 'Pay ₹112.00' })
  expect(screen.getByLabelText<HTMLInputElement>('Quantity').value).toBe('0.175')
})

// One code names the item, the batch and the piece. Pieces of the same batch share a line whose
// quantity grows, and a piece that is on the bill is refused.
it('sells the batch and the piece that a pack’s code names, and each piece once', async () => {
  const { make, send } = await openShop('kirana')
  const tracked = { tracksBatches: true, tracksSerials: true }
  const { id } = await make('/products', { name: 'Battery', ...tracked })
  // K6 expires before K7. A till that took the earliest batch by itself would pick K6, so finding
  // K7 on the line shows that the code decided.
  for (const [serial, batchNo, expDate] of [
    ['S4470', 'K6', '2031-05-31'],
    ['S4471', 'K7', '2031-08-31'],
    ['S4472', 'K7', '2031-08-31'],
  ]) {
    const stock = { productId: id, type: 'OPENING', quantityDelta: '1', serialNos: [serial] }
    await send('POST /stock-movements', { ...stock, batchNo, expDate })
  }
  const sold = { hsnCode: '8506', unit: 'PCS', gstRateBps: 1800, sellingPricePaise: 9000 }
  const battery = { ...sold, ...tracked, name: 'Battery', barcode: '8901234567894' }
  const { id: productId } = await addProduct(battery)
  // Batches and pieces are kept under the server's id, so the local item has to be tied to it.
  await database.write(async () => (await products.find(productId)).update({ server_id: id }))
  await open()
  const search = screen.getByLabelText<HTMLInputElement>('Scan or search')
  // Reads the stored cart instead of the screen, because batch ids and serial numbers are to be
  // compared exactly.
  const onLines = () =>
    readCart(JSON.parse(kv.getItem('ql.pos.cart.shop') ?? ''))?.lines.map(
      ({ qty, batchId, serials }) => [qty, batchId, serials],
    )
  const batches = (await loadBatches(id)) ?? []
  const k7 = batches.find(({ batchNo }) => batchNo === 'K7')?.batchId
  // In the GS1 scheme 01 leads the item number, 10 the batch and 21 the serial. A batch can have
  // any length up to a limit, so a separator has to end it; readers type that as Control and ].
  const read = (serial: string) =>
    readerTypes(userEvent, `010890123456789410K7{Control>}]{/Control}21${serial}`)
  await userEvent.click(search)
  await read('S4471')
  await waitFor(() => expect(onLines()).toEqual([['1', k7, ['S4471']]]))
  // A code that was understood leaves the field empty and nothing on the missing list.
  expect([search.value, screen.queryByText(/^Not on the bill/)]).toEqual(['', null])
  await read('S4471')
  await screen.findByText('This piece of Battery is on the bill already.')
  await read('S4472')
  // Same batch, another serial: the quantity goes from 1 to 2, and both serials stay on the one
  // line.
  expect(onLines()).toEqual([['2', k7, ['S4471', 'S4472']]])
  // What nobody has entered is named as its next pack will be, too.
  await readerTypes(userEvent, '010890123456790010K7{Control>}]{/Control}21S1')
  // The missing list names the plain item number, without the leading zero, the batch or the
  // serial.
  await screen.findByText('Not on the bill: 8901234567900')
  // By its plain code: a second line without a batch could not be paid beside this one.
  await readerTypes(userEvent, '8901234567894')
  // The quantity rises to 3 while the serials stay two, since a plain code names no piece.
  expect(onLines()).toEqual([['3', k7, ['S4471', 'S4472']]])
})

// The field still holds 999 when the reader types 8901, and the two must not be joined. Later the
// word tea is typed without Enter, so it adds nothing: One more lifts the soap from 1 to 2, and
// the next reading makes it 3.
it('reads the next code after one that no item has, and after a search', async () => {
  await open()
  await enter('999')
  await readerTypes(userEvent, '8901')
  expect(onBill()).toBe(1)
  await userEvent.type(screen.getByLabelText('Scan or search'), 'tea')
  await press('One more')
  await readerTypes(userEvent, '8901')
  expect(await screen.findByDisplayValue('3')).toBe(screen.getByLabelText('Quantity'))
})

// Two items fit the word soap, so Enter chooses neither. The code that follows has to be told
// apart from the letters in front of it.
it('reads a packet behind a word that somebody began to search for', async () => {
  await open()
  await addProduct({
    hsnCode: '3401',
    unit: 'PCS',
    gstRateBps: 1800,
    sellingPricePaise: 1000,
    name: 'Soap dish',
    barcode: '8901234567894',
  })
  const search = screen.getByLabelText<HTMLInputElement>('Scan or search')
  await userEvent.type(search, 'soap{Enter}')
  // Both are in sight: no code is missing.
  expect([onBill(), screen.queryByText('No item with that code.')]).toEqual([0, null])
  // The caret is set behind the last letter with nothing selected, so the typed digits are added
  // to the word and do not replace it.
  search.setSelectionRange(4, 4)
  await readerTypes(userEvent, '8901234567894')
  await waitFor(() => expect([onBill(), search.value]).toEqual([1, '']))
})

// The hint about the manager's PIN depends on two things: somebody has to be signed in at the
// till, and the device must not be limited to boxes that lack the items.
it('tells a cashier who may add what no item has, where a PIN helps', () => {
  onTestFinished(() => act(() => setAtTheTill(null)))
  onTestFinished(() => act(() => holdTrade({})))
  // The old screen is taken away before each look, so that words left from the one before cannot
  // be found.
  const told = (myBoxes?: string[]) => {
    cleanup()
    act(() => holdTrade({ industryType: 'kirana', myBoxes }))
    showScreen(<NoItems text="No items here." />)
    screen.getByText(/You add items in Orvanta/)
    return screen.queryByText(/Or a manager signs in here with his PIN, and adds it/) !== null
  }
  expect(told()).toBe(false)
  const ravi = { id: 'c1', name: 'Ravi', posRole: 'cashier', pin: null, isActive: true } as const
  act(() => setAtTheTill(ravi))
  expect([told(), told(['billing.write'])]).toEqual([true, false])
})

// ₹400 with 5% GST is ₹420 a kilo. ₹150 buys 0.35714 kilos, cut to 0.357, and that costs ₹149.94.
// The pay button rounds it to the ₹150.00 that was asked for.
it('weighs what somebody wants for a hundred and fifty rupees, GST and all', async () => {
  onTestFinished(() => act(() => holdTrade({})))
  act(() => holdTrade({ industryType: 'kirana' }))
  const khari = { name: 'Khari', hsnCode: '1905', unit: 'KGS', gstRateBps: 500 }
  await addProduct({ ...khari, sellingPricePaise: 400_00 })
  await open()
  await enter('khari')
  const sum = await screen.findByLabelText('Rupee amount of Khari to sell')
  await userEvent.type(sum, '150')
  screen.getByText('0.357 KGS for ₹149.94')
  await userEvent.type(sum, '{Enter}')
  await screen.findByRole('button', { name: 'Pay ₹150.00' })
  expect(screen.getByLabelText<HTMLInputElement>('Quantity').value).toBe('0.357')
})

// Credit has to be among the ways to pay, and a limited set of boxes has to include taking money.
// Each of the two refusals changes one of these against the first case.
it('takes what is owed where goods are sold on credit, from whoever may take money', async () => {
  onTestFinished(() => act(() => holdTrade({})))
  const job = () => screen.queryByText(/Record payment/)
  const opened = async (payModes: string[], myBoxes?: string[]) => {
    cleanup()
    act(() => holdTrade({ myBoxes }))
    await open({ payModes })
    return job() !== null
  }
  expect([
    await opened(['CASH', 'CREDIT']),
    await opened(['CASH', 'UPI']),
    await opened(['CASH', 'CREDIT'], ['billing.write']),
  ]).toEqual([true, false, false])
})

// The soap lies in Cold drinks, which lies in Drinks. The row offers the upper one alone, so
// choosing it has to reach down to the soap.
it('finds under a category what lies in its sub-categories', async () => {
  await database.write(() => {
    const top = itemCategories.create({ id: 'drinks', server_id: 'drinks', name: 'Drinks' })
    const below = { id: 'cold', server_id: 'cold', name: 'Cold drinks', parent_id: top.id }
    soap.update({ category_id: itemCategories.create(below).id })
  })
  await open()
  expect(screen.queryByRole('radio', { name: 'Cold drinks' })).toBeNull()
  // The letter s fits both Soap and Sugar. With Drinks chosen the sugar is out of sight, and Enter
  // finds a single item to take.
  await userEvent.click(await screen.findByRole('radio', { name: 'Drinks' }))
  // The only one in sight.
  await enter('s')
  await waitFor(() => expect(onBill()).toBe(1))
})

// The photo is asked for by the server's id and kept on this phone with its version, so that a
// later start can do without the picture itself.
it('shows the photo of an item that was taken on another phone', async () => {
  await database.write(() => soap.update({ server_id: 'soap' }))
  server.productThumbs.mockResolvedValueOnce([{ id: 'soap', thumb: 'soap.jpg', imageVersion: 1 }])
  await open()
  await enter('soap')
  await press(/^Soap, /)
  // Compares the file name alone, whatever path comes before it.
  const shown = () => document.querySelector('img')?.src.replace(/^.*\//, '')
  await waitFor(() => expect(shown()).toBe('soap.jpg'))

  // An answer without a picture but with the same version keeps the stored photo, a new version
  // replaces it, and an empty picture without a version removes it.
  for (const [thumb, imageVersion, photo] of [
    [null, 1, 'soap.jpg'],
    ['new.jpg', 2, 'new.jpg'],
    ['', null, undefined],
  ] as const) {
    cleanup()
    // As after a restart.
    await forgetShopMemory()
    server.productThumbs.mockResolvedValueOnce([{ id: 'soap', thumb, imageVersion }])
    // Counted before the screen opens, so that the test can wait for exactly one more request.
    const asked = server.productThumbs.mock.calls.length
    await open()
    await press(/^Soap, /)
    // The request has to be seen first: the old photo may be in sight already, and would pass for
    // the answer to it.
    await waitFor(() => expect(server.productThumbs.mock.calls.length).toBe(asked + 1))
    await waitFor(() => expect(shown()).toBe(photo))
  }
})

// Pressing One more moves the focus out of the search, which makes a reader's keys stray. They
// have to reach the field from their first digit on, or the code would name no item.
it('gives the search the code that a reader types while a button has the focus', async () => {
  await open()
  await enter('tea')
  await press('One more')
  expect(document.activeElement?.getAttribute('aria-label')).toBe('One more')
  await readerTypes(userEvent, '8901')
  const quantities = screen.getAllByLabelText<HTMLInputElement>('Quantity')
  // Tea went from 1 to 2 by the button, and the soap came as a line of its own. The focused button
  // has not taken the reader's Enter for another press.
  expect(quantities.map(({ value }) => value)).toEqual(['2', '1'])
})

// Calling back a bill swaps two carts: the soap returns and the tea is held in its place. Nothing
// of either may be lost.
it('holds the cart in progress when a held bill comes back', async () => {
  // Here it would become a bill of today.
  const ofMarch = { customerId: null, lines: [], billDay: '2026-03-28' }
  // It lies in the same store as the bills held today, but the till leaves it out of its count:
  // with the soap held beside it, the button says 1.
  const held = { id: 'march', heldAt: new Date().toISOString(), customer: '', lines: 1 }
  await holdBillHere({ ...held, form: ofMarch })
  await open()
  await enter('soap')
  await press('Hold')
  await screen.findByText('Held (1)')
  await enter('tea')
  await press('Held (1)')
  await press(/^Walk-in · 1 items/)
  await screen.findByRole('button', { name: 'Pay ₹24.00' })
  // The newly held cart stands first and the one of March is still there.
  const [kept, ...others] = await readHeldCarts()
  expect([onBill(), kept?.form.lines.length]).toEqual([1, 1])
  expect(others).toMatchObject([{ id: 'march' }])
  // What is held now is the tea, since the soap has gone back to the bill.
  expect(kept?.form.lines[0]?.productId).not.toBe(soap.id)
})

// The first round holds a bill with 5% off, the second one without. After both the price is the
// full ₹24.00, so the words are what tells the cashier that something was dropped.
it('says of a held bill that it had a discount, and of no other', async () => {
  await open()
  for (const off of ['5', '']) {
    await enter('soap')
    if (off) {
      await press('Discount')
      await userEvent.type(screen.getByRole('textbox', { name: 'Discount (%)' }), off)
      await press('Apply')
      await screen.findByRole('button', { name: 'Discount 5%' })
    }
    await press('Hold')
    await screen.findByText('Held (1)')
    await press('Held (1)')
    await press(/^Walk-in · 1 items/)
    await screen.findByRole('button', { name: 'Pay ₹24.00' })
    const told = screen.queryByText('The discount of this bill was not kept. Give it again.')
    expect(told !== null).toBe(off !== '')
    // Empties the bill, so that the second round starts without a line from the first.
    await removeSoap()
  }
})

// The list is asked for again at an interval, so a basket sent while the screen is open appears by
// itself. Its time is told in Indian time: 06:35 UTC and five and a half hours are 12:05 pm.
it('counts a basket within seconds, and tells it from another one', async () => {
  // Only the intervals are faked. The other clocks run on, so promises and typing behave as usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  onTestFinished(() => void vi.useRealTimers())
  await open()
  await screen.findByText('Held (0)')
  // 577900 paise are ₹5,779.00.
  const sums = { heldAt: '2026-12-22T06:35:00.000Z', totalPaise: 577_900 }
  server.listHeldBills.mockResolvedValue({ heldBills: [{ ...basket, ...sums }] })
  await act(() => vi.advanceTimersByTimeAsync(5000))
  await press(await screen.findByText('Held (1)').then(() => 'Held (1)'))
  await screen.findByRole('button', {
    name: 'Priya · Walk-in · 2 items · 12:05 pm · ₹5,779.00',
  })
})

// The recall is kept waiting while tea is scanned. When the answer comes the soap has to join that
// line: putting the basket in place of the cart would lose the tea.
it('leaves on the bill what is scanned while a basket is on its way', async () => {
  await database.write(() => soap.update({ server_id: 'soap' }))
  server.listHeldBills.mockResolvedValue({ heldBills: [basket] })
  let answer = (_bill: RecalledBill) => {}
  // The promise's own resolver is kept, so the test decides when the server answers.
  server.recallHeldBill.mockReturnValueOnce(new Promise((given) => (answer = given)))
  await open()
  await press(await screen.findByText('Held (1)').then(() => 'Held (1)'))
  await press('Priya · Walk-in · 2 items')
  await waitFor(() => expect(server.recallHeldBill).toHaveBeenCalled())
  await enter('tea')
  await act(async () => answer({ lines: [{ productId: 'soap', name: 'Soap', quantity: '3' }] }))
  await waitFor(() => expect(onBill()).toBe(2))
})

// The basket names a customer whom this till does not have. The push brings the record, and the
// customer must be looked up after it, not before.
it('bills a basket to the customer whom the floor phone has just added', async () => {
  await database.write(() => soap.update({ server_id: 'soap' }))
  server.listHeldBills.mockResolvedValue({ heldBills: [basket] })
  const lines = [{ productId: 'soap', name: 'Soap', quantity: '1' }]
  server.recallHeldBill.mockResolvedValueOnce({ contactId: 'kiran', lines })
  // Plays the other phone: the customer arrives during the push, already with the server's id that
  // the basket names.
  vi.mocked(pushNowAndWait).mockImplementationOnce(async () => {
    const { id } = await addCustomer({ name: 'Kiran' })
    await database.write(async () => (await customers.find(id)).update({ server_id: 'kiran' }))
    return true
  })
  await open()
  await press(await screen.findByText('Held (1)').then(() => 'Held (1)'))
  await press('Priya · Walk-in · 2 items')
  await screen.findByText('Kiran')
})

// The kurta has sizes and the basket names none, so it cannot become a line by itself. The soap is
// added at once, and the kurta follows when a size is given: one line, then two.
it('asks for the size of a kurta that came in a basket without one', async () => {
  const taxed = { hsnCode: '6204', gstRateBps: 500, sellingPricePaise: 10000, unit: 'PCS' }
  const { id } = await addProduct({ ...taxed, name: 'Kurta' })
  await addProduct({ ...taxed, name: 'Kurta M', variantSize: 'M', parentProductId: id })
  await database.write(async () => {
    soap.update({ server_id: 'soap' })
    // Both items get the ids that the basket's lines name.
    await products.find(id).then((kurta) => kurta?.update({ server_id: 'kurta' }))
  })
  server.listHeldBills.mockResolvedValue({ heldBills: [basket] })
  server.recallHeldBill.mockResolvedValueOnce({
    lines: ['kurta', 'soap'].map((name) => ({ productId: name, name, quantity: '1' })),
  })
  await open()
  await press(await screen.findByText('Held (1)').then(() => 'Held (1)'))
  await press('Priya · Walk-in · 2 items')
  await userEvent.type(await screen.findByLabelText(/^Quantity of M/), '1')
  expect(onBill()).toBe(1)
  await press('Add 1 line(s)')
  await screen.findByText('Kurta M')
  expect(onBill()).toBe(2)
})

// The ring was held at ₹12,000 a gram and the board now says ₹12,100. The difference between the
// two is what brings the message.
it('says that the metal rate has changed since another till held a ring', async () => {
  const rate = { metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: 12_100_00 }
  const { send } = await openShop('jewellery')
  await send('PUT /metal-rates', { rates: [rate] })
  await refreshBoard()
  await database.write(() => soap.update({ server_id: 'ring' }))
  server.listHeldBills.mockResolvedValue({ heldBills: [basket] })
  const sold = { metal: 'GOLD', purity: '22K', netWt: '4', ratePaise: 12_000_00 }
  // 4 grams at ₹12,000 are the ₹48,000 that the line was held at.
  const own = { unitPricePaise: 48_000_00, tradeFields: sold }
  const line = { productId: 'ring', name: 'Ring', quantity: '1', own }
  server.recallHeldBill.mockResolvedValueOnce({ lines: [line] })
  await open()
  await press(await screen.findByText('Held (1)').then(() => 'Held (1)'))
  await press('Priya · Walk-in · 2 items')
  await screen.findByText('The metal rate has changed since this bill was held. Tell the customer.')
})

// The tag is found in small letters as well, and again without a network. 4 grams at ₹10,000 are
// ₹40,000, and 3% GST makes ₹41,200. A tag names one piece, so a second time it is refused.
it('takes an ornament by the tag that is typed on it alone, and says that its rates are old', async () => {
  const { send, goOffline } = await openShop('jewellery', new Date().toISOString())
  const rate = { metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: 10_000_00 }
  // Three days back, in Indian days. The board then has rates, but none of today, which is what
  // the words on the screen depend on.
  const day = indiaDay(Date.now() - 3 * 86_400_000)
  await send('PUT /metal-rates', { day, rates: [rate] })
  await refreshBoard()
  const fields = { metal: 'GOLD', purity: '22K', netWt: '4', tagNo: 'RC11' }
  const ring = { server_id: 'ring', gst_rate_bps: 300, trade_fields: JSON.stringify(fields) }
  await database.write(() => soap.update(ring))
  const config = defaultPosConfig('jewellery', null)
  await open({}, { trade: 'jewellery', ...(config && { config }) })
  await screen.findByText(`Rates of ${dateText(day, 'en', { year: false })}: not set today`)
  await enter('rc11')
  await screen.findByText('Tag RC11 · 4 g')
  // Leaves the first ornament without adding it, so that the same tag can be tried again offline.
  await press('Change')
  await goOffline()
  await enter('RC11')
  await screen.findByText('Tag RC11 · 4 g')
  await press('Add to bill')
  expect(await screen.findByRole('button', { name: 'Pay ₹41,200.00' })).toBeTruthy()
  await enter('RC11')
  await screen.findByText('Tag RC11 is on this bill already.')
})

// A floor phone sends no price for the ring, and the item has none either. The amount has to come
// from the board: 4 grams at ₹10,000 and 3% GST.
it('bills a ring that came in a floor phone’s basket at the day’s rate', async () => {
  const { send } = await openShop('jewellery')
  const rate = { metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: 10_000_00 }
  await send('PUT /metal-rates', { rates: [rate] })
  await refreshBoard()
  // The price of an ornament is on the board alone.
  const trade_fields = JSON.stringify({ metal: 'GOLD', purity: '22K', netWt: '4' })
  const ring = { server_id: 'ring', selling_price_paise: 0, gst_rate_bps: 300, trade_fields }
  await database.write(() => soap.update(ring))
  server.listHeldBills.mockResolvedValue({ heldBills: [basket] })
  const line = { productId: 'ring', name: 'Ring', quantity: '1' }
  server.recallHeldBill.mockResolvedValueOnce({ lines: [line] })
  await open()
  await press(await screen.findByText('Held (1)').then(() => 'Held (1)'))
  await press('Priya · Walk-in · 2 items')
  expect(await screen.findByRole('button', { name: 'Pay ₹41,200.00' })).toBeTruthy()
  // The line was not held at a rate of its own, so there is nothing to compare with the board.
  expect(screen.queryByText(/^The metal rate has changed/)).toBeNull()
})

// A lost answer leaves open whether the server gave the basket away. The till therefore keeps it
// in the list until its goods have arrived, even after the server has stopped naming it.
it('loses no floor basket when the answer to its recall is lost', async () => {
  await database.write(() => soap.update({ server_id: 'soap' }))
  server.listHeldBills.mockResolvedValue({ heldBills: [basket] })
  server.recallHeldBill.mockRejectedValueOnce(new NetworkError())
  await open()
  await press(await screen.findByText('Held (1)').then(() => 'Held (1)'))
  await press('Priya · Walk-in · 2 items')
  await screen.findByText(/^No internet right now/)
  // The server has given it away, and lists it no more.
  server.listHeldBills.mockResolvedValue({ heldBills: [] })
  // The end of a sync makes the till ask for the list again. The basket has to survive that empty
  // answer, too.
  act(() => setSyncBusy(true))
  await act(async () => setSyncBusy(false))
  server.recallHeldBill.mockResolvedValueOnce({
    lines: [
      // Held elsewhere at a price of its own.
      {
        productId: 'soap',
        name: 'Soap',
        quantity: '3',
        own: { unitPricePaise: 1735, priceIncludesTax: true },
      },
      { productId: 'new', name: 'Diya', quantity: 1 },
    ],
  })
  await press('Held (1)')
  await press('Priya · Walk-in · 2 items')
  await screen.findByText('Not on the bill: Diya')
  // The floor phone may have added it just now.
  expect(pushNowAndWait).toHaveBeenCalled()
  // Three soaps at the ₹17.35 of their own price, tax included, are ₹52.05, shown as ₹52.00. At
  // the shop's price they would be ₹71.00.
  expect(screen.getByLabelText<HTMLInputElement>('Quantity').value).toBe('3')
  expect(screen.getByText('Held (0)')).toBeTruthy()
  expect(await screen.findByRole('button', { name: 'Pay ₹52.00' })).toBeTruthy()
})

// Being paid and being done are two steps. The cart is empty at once, but onSaved waits until the
// box with the change is left.
it('tells that a sale is done once its box is closed', async () => {
  await open({ printAfterPay: 'always' })
  await enter('soap')
  await press('Pay ₹24.00')
  await press('₹100.00')
  await press('Save sale ₹24.00')
  await screen.findByText('Change to give: ₹76.00')
  // The bill is written and the cart is empty, yet the screen has not been told.
  expect([onSaved.mock.calls.length, onBill()]).toEqual([0, 0])
  expect(screen.queryByText('Receive payment')).toBeNull()
  // The idle lock closes the screen while the cashier counts the change.
  cleanup()
  // The box comes back from the store with the same change: ₹100 less ₹24.
  await open({ printAfterPay: 'always' })
  expect(screen.getByText('Change to give: ₹76.00')).toBeTruthy()
  // The next customer's goods are read already.
  await readerTypes(userEvent, '8901')
  const [bill] = await invoices.query().fetch()
  // The second value is false although this shop prints after each sale: reading a code leaves the
  // box without opening the bill.
  expect(onSaved).toHaveBeenCalledWith(bill?.id, false)
  expect([onBill(), screen.queryByText(/^Change to give/)]).toEqual([1, null])
})

// ₹20.00 and ₹12.20 with 18% GST are ₹37.996, so ₹38.00, and ₹200 leaves ₹162 of change. The two
// reminders end differently: the missing code belongs to its sale and goes with it, the change
// goes on into the next one.
it('keeps the code that no item has, and the change that is being counted, in sight', async () => {
  const taxed = { hsnCode: '1905', unit: 'PCS', gstRateBps: 1800 }
  await addProduct({ ...taxed, name: 'Rusk', sellingPricePaise: 1220, barcode: '8905' })
  // Puts a ₹200 note among the quick amounts, in paise.
  await open({ quickCashPaise: [20_000] })
  for (const code of ['8901', '8909999999990', '8905']) await readerTypes(userEvent, code)
  await press('Pay ₹38.00')
  await press('Cancel')
  expect(screen.getByText('Not on the bill: 8909999999990')).toBeTruthy()
  expect(screen.queryByText('No item with that code.')).toBeNull()
  await press('Pay ₹38.00')
  await press('₹200.00')
  await press('Save sale ₹38.00')
  await screen.findByText('Change to give: ₹162.00')
  await readerTypes(userEvent, '8901')
  await screen.findByRole('button', { name: 'Last sale: change ₹162.00' })
  expect([onBill(), screen.queryByText(/^Not on the bill/)]).toEqual([1, null])

  // The idle lock closes the screen in between.
  cleanup()
  await open()
  // The first code is read twice and has to be named once.
  for (const code of ['8909999999990', '8908888888880', '8909999999990']) {
    await readerTypes(userEvent, code)
  }
  // Emptying the bill must not take the missing codes along; a press has to do that.
  await removeSoap()
  await press('Not on the bill: 8909999999990, 8908888888880')
  await press('Last sale: change ₹162.00')
  expect(screen.queryByText(/^(Not on the bill|Last sale)/)).toBeNull()
})

// The warning needs both sides, the medicine's salt and the customer's allergy. It is not there
// while the bill is a walk-in's, and comes when the customer is chosen, though no line has
// changed.
it('tells a pharmacy at its counter what its customer is allergic to', async () => {
  await openShop('pharmacy')
  // The trade is also kept outside the screen, so it is put back when the test ends.
  setCurrentTrade('pharmacy')
  onTestFinished(() => setCurrentTrade(null))
  await addCustomer({ name: 'Nirmala', tradeFields: { allergy: 'penicillin' } })
  const medicine = { name: 'Novamox', saltComposition: 'Amoxycillin 500 mg', barcode: '8905' }
  const taxed = { hsnCode: '3004', unit: 'PCS', gstRateBps: 500 }
  await addProduct({ ...taxed, ...medicine, sellingPricePaise: 9000 })
  await open({}, { trade: 'pharmacy' })
  await enter('8905')
  const words = /^Allergy noted for this patient: penicillin\. Novamox may not suit them/
  expect(screen.queryByText(words)).toBeNull()
  await press(/^Walk-in customer/)
  await userEvent.type(screen.getByPlaceholderText(/^Find a customer/), 'nirm')
  await userEvent.click(await screen.findByRole('button', { name: 'Nirmala' }))
  await screen.findByText(words)
})

// Gluco sells at the ₹39.00 of the old pack, not at the item's ₹42.00. Two readings of Amlo are
// two strips, 30 tablets at ₹4.11 or ₹123.30. Together that is ₹162.30, shown as ₹162.00.
it('sells a medicine at the price of its pack and its customer, and a strip by its code', async () => {
  const { make } = await openShop('pharmacy')
  setCurrentTrade('pharmacy')
  onTestFinished(() => setCurrentTrade(null))
  await addCustomer({ name: 'Deore', tradeFields: { mrpDiscountPct: 10 } })
  const sold = {
    hsnCode: '3004',
    unit: 'PCS',
    gstRateBps: 500,
    pricing: { priceIncludesTax: true },
  }
  // ₹61.75 for 15 tablets is ₹4.1166 each, which is cut to ₹4.11; a single tablet costs ₹5.00.
  const strip = { unit: 'STRIP', factor: '15', ratePaise: 61_75, mrpPaise: null }
  // Cut from its strip a tablet is dearer.
  const tablet = { ...sold, name: 'Amlo', barcode: '8906', sellingPricePaise: 5_00 }
  await addProduct({ ...tablet, pricing: { ...sold.pricing, unitRates: [strip] } })
  const { id } = await make('/products', { name: 'Gluco', tracksBatches: true })
  const old = { productId: id, quantity: '9', batchNo: 'OLD', expDate: '2031-05-31' }
  // The batch came in with an MRP of its own, which is lower than the one on the item.
  const came = { direction: 'IN', reason: 'OTHER', lines: [{ ...old, mrpPaise: 39_00 }] }
  await make('/inventory/stock-entries', came)
  const tracked = { ...sold, name: 'Gluco', barcode: '8907', tracksBatches: true }
  const gluco = await addProduct({ ...tracked, sellingPricePaise: 42_00 })
  // The batches lie under the server's id, so the item has to carry it before one of them can be
  // priced.
  await database.write(() => gluco.update({ server_id: id, mrp_paise: 42_00 }))
  await open({ askCustomer: 'never' }, { trade: 'pharmacy' })

  await enter('8907')
  await screen.findByRole('button', { name: 'Pay ₹39.00' })
  await enter('8906')
  await enter('8906')
  await screen.findByRole('button', { name: 'Pay ₹162.00' })
  await press(/^Walk-in customer/)
  await userEvent.type(screen.getByPlaceholderText(/^Find a customer/), 'deo')
  await userEvent.click(await screen.findByRole('button', { name: 'Deore' }))
  // ₹35.10: a tenth less than the old pack says. The tablets have no MRP.
  await userEvent.click(await screen.findByRole('button', { name: 'Pay ₹158.00' }))
  await press('Exact')
  await press('Save sale ₹158.00')
  await screen.findByText('Change to give: ₹0.00')
  // The stored lines show how the new total came about: ₹35.10 and ₹123.30 are ₹158.40. The
  // customer's tenth has left the tablets as they were.
  const lines = await invoiceLines.query().fetch()
  expect(lines.map(({ name, qty, unitPricePaise }) => [name, qty, unitPricePaise])).toEqual([
    ['Gluco', '1', 35_10],
    ['Amlo', '30', 4_11],
  ])
})

// One old pack at ₹39.00 lies before eight new ones at ₹42.00. After it is sold the till must not
// go on using the batches that it read for the first customer.
it('asks what the next pack says as soon as the last old one is sold', async () => {
  const { make } = await openShop('pharmacy')
  setCurrentTrade('pharmacy')
  onTestFinished(() => setCurrentTrade(null))
  const { id: productId } = await make('/products', { name: 'Gluco', tracksBatches: true })
  // One helper for goods coming in and going out. The quantity is 1 unless the line gives another,
  // as the spread comes last.
  const move = (direction: string, line: object) =>
    make('/inventory/stock-entries', {
      direction,
      reason: 'OTHER',
      lines: [{ productId, quantity: '1', ...line }],
    })
  const old = { batchNo: 'OLD', expDate: '2031-05-31', mrpPaise: 39_00 }
  await move('IN', old)
  await move('IN', { quantity: '8', batchNo: 'NEW', expDate: '2032-05-31', mrpPaise: 42_00 })
  const item = { name: 'Gluco', barcode: '8907', unit: 'PCS', gstRateBps: 500, hsnCode: '3004' }
  const priced = { sellingPricePaise: 42_00, pricing: { priceIncludesTax: true } }
  const gluco = await addProduct({ ...item, ...priced, tracksBatches: true })
  await database.write(() => gluco.update({ server_id: productId, mrp_paise: 42_00 }))
  await open({ askCustomer: 'never' }, { trade: 'pharmacy' })

  await enter('8907')
  await press(/^Pay ₹39/)
  await press('Exact')
  await press('Save sale ₹39.00')
  await press('New sale')
  // Its bill has reached the books.
  await move('OUT', old)
  // A sync that begins and ends tells the till that the books may have changed, so the next
  // reading looks at the batches again.
  act(() => {
    setSyncBusy(true)
    setSyncBusy(false)
  })
  await enter('8907')
  await screen.findByRole('button', { name: 'Pay ₹42.00' })
})

// 1000 basis points are 10%, taken on the amount with GST: ₹23.60 becomes ₹25.96, shown as ₹26.00.
// A walk-in pays ₹24.00.
it('asks for the income tax that a customer pays at a rate of their own', async () => {
  const { id } = await addCustomer({ name: 'Kiran' })
  await database.write(async () => (await customers.find(id)).update({ tcs_rate_bps: 1000 }))
  await open()
  await enter('8901')
  await screen.findByRole('button', { name: 'Pay ₹24.00' })
  await press(/^Walk-in customer/)
  await userEvent.type(screen.getByPlaceholderText(/^Find a customer/), 'kir')
  await userEvent.click(await screen.findByRole('button', { name: 'Kiran' }))
  expect(await screen.findByRole('button', { name: 'Pay ₹26.00' })).toBeTruthy()

  // Whoever is chosen only while the money is counted pays it, too.
  await press(/Kiran *Tap to change/)
  // Back to a walk-in the tax has to go as well, which the pay button on the next line checks.
  await press('Walk-in')
  await press('Pay ₹24.00')
  await userEvent.type(await screen.findByLabelText('Find a customer by name or phone'), 'kir')
  await press('Kiran')
  await press('₹100.00')
  // The total has moved from ₹24 to ₹26 inside the payment, and the change follows it: ₹100 less
  // ₹26 is ₹74.
  await press('Save sale ₹26.00')
  await screen.findByText('Change to give: ₹74.00')
})

// Every question is refused here. Clear leaves the soap where it was, 12% is turned down, and 10%
// goes through without asking, so it lies within the cap.
it('asks a manager before it throws a cart away or gives too much off', async () => {
  askManager.mockResolvedValue(false)
  await open()
  await enter('soap')
  await press('Clear')
  await press('Discount')
  await userEvent.type(screen.getByRole('textbox', { name: 'Discount (%)' }), '12')
  await press('Apply')
  await screen.findByText('A manager’s PIN is needed for this much discount.')
  await userEvent.clear(screen.getByRole('textbox', { name: 'Discount (%)' }))
  await userEvent.type(screen.getByRole('textbox', { name: 'Discount (%)' }), '10')
  await press('Apply')
  await waitFor(() => expect(screen.queryByText('Bill discount')).toBeNull())
  // Two questions and no third. The amount in the second is 12% of the ₹20.00 before tax.
  expect([onBill(), askManager.mock.calls]).toEqual([
    1,
    [
      ['void', dotted(['Cancel a sale', '₹24.00'])],
      ['discountOverCap', dotted(['Discount: 12 %', '₹2.40'])],
    ],
  ])
  expect(screen.getByRole('button', { name: 'Discount 10%' })).toBeTruthy()
})

// 5% off ₹20.00 is ₹19.00, exactly the lowest price, and passes. 6% gives ₹18.80 and needs a
// manager. Neither share is over the cap, so the lowest price alone makes the difference.
it('asks a manager below the lowest price of an item, where the shop stops staff there', async () => {
  await preferences.take(async () => ({ belowMinPriceBlockStaff: true }))
  await database.write(() => soap.update({ min_selling_price_paise: 1900 }))
  askManager.mockResolvedValue(false)
  await open()
  await enter('soap')
  await press('Discount')
  await userEvent.type(screen.getByRole('textbox', { name: 'Discount (%)' }), '5')
  await press('Apply')
  // The check comes with the press on Pay; the discount itself was applied without a question.
  await press(/^Pay/)
  await screen.findByText('Take payment')
  await press('Cancel')
  await press('Discount 5%')
  const off = screen.getByRole('textbox', { name: 'Discount (%)' })
  await userEvent.clear(off)
  await userEvent.type(off, '6')
  await press('Apply')
  await press(/^Pay/)
  await screen.findByText('A manager’s PIN is needed. Below the lowest price: Soap')
  expect(screen.queryByText('Take payment')).toBeNull()
})

// ₹15 off three teas of ₹50 is a tenth, which needs nobody. With one tea left the same ₹15 is 30%,
// so the amount that passed before has to be weighed again at Pay.
it('asks again when the goods that a discount was given on have left the cart', async () => {
  askManager.mockResolvedValue(false)
  await open()
  await enter('tea')
  await press('One more')
  await press('One more')
  await press('Discount')
  await userEvent.click(screen.getByRole('radio', { name: /^Discount \(₹/ }))
  // A tenth of 177.
  await userEvent.type(screen.getByRole('textbox', { name: /^Discount/ }), '15')
  await press('Apply')
  await press(/^Pay/)
  await screen.findByText('Take payment')
  await press('Cancel')
  // From three teas to one, while the discount in rupees stays as it is.
  await press('One less')
  await press('One less')
  await press(/^Pay/)
  await screen.findByText('A manager’s PIN is needed for this much discount.')
  expect(screen.queryByText('Take payment')).toBeNull()
})

// The manager has agreed to 30% of ₹20, which is ₹6. On the tea the same share is ₹15, so the
// leave given for the soap does not cover it.
it('asks again when a share that was allowed on little is to be given on much', async () => {
  await open()
  await enter('soap')
  await press('Discount')
  await userEvent.type(screen.getByRole('textbox', { name: 'Discount (%)' }), '30')
  await press('Apply')
  // ₹14.00 and 18% GST are ₹16.52, shown as ₹17.00.
  await press('Pay ₹17.00')
  await press('Cancel')
  // From here on the manager refuses, so a new question cannot pass unseen.
  askManager.mockResolvedValue(false)
  await enter('tea')
  // The tea is added before the soap goes, so the bill is never empty and keeps its discount.
  await removeSoap()
  await press(/^Pay/)
  await screen.findByText('A manager’s PIN is needed for this much discount.')
  expect(screen.queryByText('Take payment')).toBeNull()
  expect(askManager).toHaveBeenLastCalledWith(
    'discountOverCap',
    dotted(['Discount: 30 %', '₹15.00']),
  )
})

// The opposite case: the bill does become empty, and that ends the discount together with the
// leave for it. The tea costs its full ₹59.00.
it('gives the next customer nothing of one whose last item was taken off again', async () => {
  await open({ payModes: ['CASH', 'UPI'] })
  await enter('soap')
  await press('Discount')
  await userEvent.type(screen.getByRole('textbox', { name: 'Discount (%)' }), '30')
  await press('Apply')
  await press('Pay ₹17.00')
  await press('Cancel')
  await removeSoap()
  await waitFor(() => expect(onBill()).toBe(0))
  // Any question would now be refused, so reaching the payment shows that none was needed.
  askManager.mockResolvedValue(false)
  await enter('tea')
  await press('Pay ₹59.00')
  expect(await screen.findByText('Take payment')).toBeTruthy()
})

// The reader's keys land in the amount field, which has the focus. They must not become 8901 kilos
// of sugar, and the code must not be lost: it waits until the question is closed.
it('adds what is scanned while it is asked how much, once that is answered', async () => {
  await open()
  await enter('sug')
  // However busy this machine is, a reader types in no time.
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
  // With the clock standing still all these keys come at the same moment, which marks them as a
  // reader's.
  await userEvent.type(screen.getByLabelText('How much (KGS)?'), '8901{Enter}')
  vi.useRealTimers()
  expect(screen.getByLabelText<HTMLInputElement>('How much (KGS)?').value).toBe('')
  expect(onBill()).toBe(0)
  await press('Cancel')
  // The sugar was cancelled, so the one line is the soap that had been waiting.
  await waitFor(() => expect(onBill()).toBe(1))
})
