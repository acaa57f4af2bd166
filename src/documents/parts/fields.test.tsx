/*
 * Drives the party, bill, price list and line fields as a user would and checks what they hand to
 * `onChange`. Records are seeded through `database.write`, and tests that need a shop with a trade
 * call `openShop` first. Where rows must live on between steps, a small component holds them in
 * state and copies them to an outer `rows` on each render, so the test can read the latest ones.
 * The database, the query cache and the alert mock are shared, so they are cleared after each
 * test.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { Business } from '#server/core/business/business'
import { refreshSeller } from '#/billing/seller'
import { customers, database, invoices, products } from '#/store/database'
import { SYNC_SYNCED } from '#/store/schema'
import { forgetBusiness } from '#/store/sync/business'
import { clearQueryCache } from '#/store/useQuery'
import { CustomerField } from './CustomerField'
import { IssuedInvoiceField } from './IssuedInvoiceField'
import { holdTrade } from '#/trade/currentTrade'
import { setCurrentTrade } from '#/trade/useTrade'
import { LinesEditor } from './LinesEditor'
import { buildDocLines, type DocLineRow } from '../rules/docLine'
import { PriceListField } from './PriceListField'

/**
 * Vitest moves `vi.mock` calls above the imports, so the function that the factory returns has to
 * be created by `vi.hoisted` to exist by then.
 */
const alert = vi.hoisted(() => vi.fn<(title: string, message: string) => void>())
vi.mock('#/platform/alert', () => ({ alert }))
// With null as the answer, an item without a `server_id` stays unknown to the server, which leads
// `rowOf` to its "Not synced yet" alert.
vi.mock('#/sell/issued/pushed', () => ({ pushed: async () => null }))

afterEach(async () => {
  alert.mockClear()
  clearQueryCache()
  await database.write((block) => block.reset())
})

const synced = { sync_status: SYNC_SYNCED, created_at: 1, updated_at: 1 }

/**
 * Leaving out `server_id` gives one made from the name, such as "s-Chetan". An explicit null is
 * kept, because a default applies only to undefined, and stands for a party that has not been
 * synced.
 */
function party(name: string, type: string, server_id: string | null = `s-${name}`) {
  return database.write(() => customers.create({ ...synced, name, type, server_id }))
}

it('offers the suppliers of the phone, and hands over only whom the server knows', async () => {
  await party('Asha Traders', 'VENDOR')
  await party('Both & Sons', 'BOTH')
  await party('Chetan', 'CUSTOMER')
  await party('Dinesh', 'VENDOR', null)
  const onChange = vi.fn<(party: object) => void>()
  const user = showScreen(<CustomerField side="VENDOR" value={null} onChange={onChange} />)
  await user.click(screen.getByText('Choose supplier'))
  await screen.findByText('Asha Traders')
  screen.getByText('Both & Sons')
  expect(screen.queryByText('Chetan')).toBeNull()

  // Dinesh is listed although he has no server id. Choosing him must end in the alert and leave
  // `onChange` uncalled, with the list still open for the search that follows.
  await user.click(screen.getByText('Dinesh'))
  await waitFor(() => expect(alert).toHaveBeenCalledWith('Not synced yet', expect.any(String)))
  expect(onChange).not.toHaveBeenCalled()

  await user.type(screen.getByPlaceholderText('Search suppliers…'), 'asha')
  expect(screen.queryByText('Both & Sons')).toBeNull()
  await user.click(screen.getByText('Asha Traders'))
  const asha = { serverId: 's-Asha Traders', name: 'Asha Traders' }
  expect(onChange).toHaveBeenCalledWith(asha, expect.objectContaining(asha))
  // The test never feeds the choice back, so `value` stays null. The name can only vanish because
  // the list has closed.
  expect(screen.queryByText('Asha Traders')).toBeNull()
})

it('finds a supplier among the customers once he is looked for, and makes him one', async () => {
  await party('Asha Traders', 'VENDOR')
  const chetan = await party('Chetan', 'CUSTOMER')
  // The number is stored with its country code and without spaces, while the search below types
  // "98250 123". It is found only if the space is ignored and a part of the number is enough.
  await database.write(() => chetan.update({ phone: '+919825012345' }))
  const onChange = vi.fn<(party: object) => void>()
  const user = showScreen(<CustomerField value={null} onChange={onChange} />)
  await user.click(screen.getByText('Choose customer'))
  await screen.findByText('Chetan')
  expect(screen.queryByText('Asha Traders')).toBeNull()
  // Who is not found by the number would be added anew.
  const search = screen.getByPlaceholderText('Search customers…')
  await user.type(search, '98250 123')
  screen.getByText('Chetan')
  await user.clear(search)
  await user.type(search, 'asha')
  await user.click(await screen.findByText('Asha Traders'))
  // The second argument must already carry the type BOTH: the supplier was turned into a customer
  // as well before being handed over.
  await waitFor(() =>
    expect(onChange).toHaveBeenCalledWith(
      { serverId: 's-Asha Traders', name: 'Asha Traders' },
      expect.objectContaining({ type: 'BOTH' }),
    ),
  )
})

it('makes no customer of a supplier where somebody is only looked up', async () => {
  await party('Asha Traders', 'VENDOR')
  const user = showScreen(<CustomerField withSuppliers={false} value={null} onChange={vi.fn()} />)
  await user.click(screen.getByText('Choose customer'))
  await user.type(screen.getByPlaceholderText('Search customers…'), 'asha')
  // Waiting for the empty result first gives the next check its meaning. Straight after typing,
  // the supplier could be absent merely because the search had not finished.
  await screen.findByText(/^No customer/)
  expect(screen.queryByText('Asha Traders')).toBeNull()
})

it('adds a farmer on the server, and says so when his account number was refused', async () => {
  const { send } = await openShop('mandi')
  const onChange = vi.fn<(party: object) => void>()
  const user = showScreen(<CustomerField side="VENDOR" farmer value={null} onChange={onChange} />)
  await user.click(screen.getByText('Choose farmer'))
  await user.type(await screen.findByPlaceholderText('Search suppliers…'), 'Ramji')
  await user.click(screen.getByText('New farmer'))
  const fill = (label: string, text: string) => user.type(screen.getByLabelText(label), text)
  // Rupees are typed and paise are stored: "12,000" has to reach the server as 12_000_00. The IFSC
  // typed in small letters below is expected back in capitals.
  await fill('Balance you owe him from before (₹)', '12,000')
  await fill('IFSC', 'sbin0001234')
  await fill('Account number', '12345678')
  // Eight digits are too few for an account number, so the button is disabled. Typing "9" appends
  // a ninth digit, giving 123456789, and the form can then be saved.
  const save = screen.getByRole('button', { name: 'Save' })
  expect(save.getAttribute('aria-disabled')).toBe('true')
  await fill('Account number', '9')

  // The current `fetch` is kept before it is replaced, or the stub would call itself without end.
  // Only the request for the payout account is refused; the others still go through.
  const toServer = fetch
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.endsWith('/payout-account')
      ? Promise.resolve(Response.json({ success: false, error: 'No' }, { status: 400 }))
      : toServer(url, init),
  )
  await user.click(save)
  // The refusal of the account number must not undo the farmer: he is handed over all the same,
  // and the alert tells of the part that failed.
  await waitFor(() => expect(onChange).toHaveBeenCalled())
  expect(alert).toHaveBeenCalledWith('Ramji', expect.stringMatching(/account number was not/))
  const { data } = await send<{ items: object[] }>('GET /contacts')
  expect(data.items).toMatchObject([
    { displayName: 'Ramji', openingBalancePaise: 12_000_00, payoutIfsc: 'SBIN0001234' },
  ])
  // The full account number must appear nowhere in the list of contacts, whatever the field is
  // called, so the whole answer is searched as text.
  expect(JSON.stringify(data)).not.toContain('123456789')
})

it('finds the issued bill by its number, or by whose it is', async () => {
  // Makes a bill and has to be called inside `database.write`. `at` is added to the date in
  // milliseconds, so a higher value is a later bill. Passing null as `server_id` makes one that
  // the server does not have.
  const bill = (number: string | null, at: number, server_id: string | null = 'b', buyer = '') =>
    invoices.create({
      ...synced,
      local_number: 'L1',
      invoice_number: number,
      customer_id: buyer,
      invoice_date: Date.parse('2026-03-05T20:00:00Z') + at,
      subtotal_paise: 0,
      tax_paise: 0,
      total_paise: 1180_00,
      reverse_charge: false,
      is_estimate: false,
      server_id,
    })
  await database.write(() => {
    // Makes 75 bills, INV/100 to INV/174, each a millisecond later than the one before. INV/007
    // below is dated before them all, so finding it shows that the search reaches old bills too.
    for (let n = 100; n < 175; n++) bill(`INV/${n}`, n)
    bill(null, 0)
    bill('INV/999', 0, null)
    customers.create({ ...synced, id: 'g', name: 'Gayatri Stores', type: 'CUSTOMER' })
    bill('INV/007', 0, 'old', 'g')
  })
  const onChange = vi.fn<(bill: object) => void>()
  const user = showScreen(<IssuedInvoiceField value={null} onChange={onChange} />)
  await user.click(screen.getByText('Choose the bill the goods came back from'))
  // Once the latest bill is on the screen the list has loaded, so the absence of INV/999, which
  // has no server id, is a real result.
  await screen.findByText('INV/174')
  expect(screen.queryByText('INV/999')).toBeNull()
  const search = screen.getByPlaceholderText('Search bill number…')
  await user.type(search, 'gayatri')
  await screen.findByText('INV/007')
  screen.getByText(/Gayatri Stores$/)
  await user.clear(search)
  await user.type(search, 'inv/100')
  await user.click(await screen.findByText('INV/100'))
  // The label joins the number and the total, 1180_00 paise being ₹1,180.00. The id handed over is
  // the server's, here the helper's default "b".
  expect(onChange).toHaveBeenCalledWith({ serverId: 'b', label: 'INV/100 · ₹1,180.00' })
})

// Covers the branches of `PriceListField`. An empty value offers only active lists; "off" is
// inactive but passes the filter because it is the chosen one; "gone" matches no list, so it is
// added at the end under a general name.
it.each([
  ['', ['Catalogue prices', 'Wholesale']],
  ['off', ['Catalogue prices', 'Wholesale', 'Diwali']],
  ['gone', ['Catalogue prices', 'Wholesale', 'Chosen price list']],
])('keeps the price list "%s" of a document in the choice', async (value, shown) => {
  const items = [
    { id: 'on', name: 'Wholesale', isActive: true },
    { id: 'off', name: 'Diwali', isActive: false },
  ]
  vi.stubGlobal('fetch', async () => Response.json({ success: true, data: { items } }))
  showScreen(<PriceListField value={value} onChange={() => {}} />)
  await screen.findByText('Wholesale')
  // Compares the whole array, so the order counts as well: catalogue prices first, then the lists
  // as the server gave them.
  expect(screen.getAllByRole('radio').map((chip) => chip.textContent)).toEqual(shown)
  vi.unstubAllGlobals()
})

it('writes lines: an item once, its price and what is printed under it', async () => {
  await openShop('contractor')
  // The three items differ where it matters: Cement has a rate and a server id, Sand has no GST
  // rate and must get `noRate`, and Grit has no server id and must be refused.
  const item = { ...synced, hsn_code: '2523', unit: 'BAG', selling_price_paise: 380_00 }
  await database.write(() => {
    products.create({ ...item, name: 'Cement', server_id: 'p1', gst_rate_bps: 1800 })
    products.create({ ...item, name: 'Sand', server_id: 'p2', gst_rate_bps: null })
    products.create({ ...item, name: 'Grit', server_id: null, gst_rate_bps: 500 })
  })
  let rows: readonly DocLineRow[] = []
  function Document() {
    const [lines, setLines] = useState<readonly DocLineRow[]>([])
    rows = lines
    return <LinesEditor rate rows={lines} onChange={setLines} />
  }
  const user = showScreen(<Document />)
  const pick = async (name: string) => {
    await user.click(screen.getByRole('button', { name: 'Add item' }))
    await user.click(await screen.findByRole('button', { name: new RegExp(`^${name}`) }))
    // A row arrives through a promise even when the item already has its server id. The empty
    // `act` lets that settle before the next step.
    await act(async () => {})
  }
  await pick('Cement')
  await user.type(screen.getByPlaceholderText('Rate ₹ (list price)'), '400')
  // Picking Cement again must neither add a second row nor touch the first: quantity "1" and the
  // typed rate "400" are expected below.
  await pick('Cement')
  await user.click(screen.getByText('+ Add description'))
  await user.type(screen.getByLabelText('Description printed under the item'), 'OPC 53')
  await user.click(screen.getByRole('switch', { name: 'Price includes GST' }))
  await pick('Sand')
  await pick('Grit')
  expect(alert).toHaveBeenCalledWith('Not synced yet', expect.stringMatching(/^Grit has not/))
  const cement = { productId: 'p1', name: 'Cement', unit: 'BAG', qty: '1', rate: '400' }
  // `toMatchObject` also compares the length of arrays, so this proves that Grit left no row.
  expect(rows).toMatchObject([
    { ...cement, inclusive: true, description: 'OPC 53' },
    { productId: 'p2', noRate: true },
  ])
  await user.click(screen.getByRole('button', { name: 'Remove Sand' }))
  expect(rows).toHaveLength(1)
})

// Both rows share a `productId` and differ in `lineId`, so an edit or a removal that went by the
// product would hit both.
it('keeps two lines of one item apart', async () => {
  const phone = { productId: 'p1', name: 'Phone', unit: 'PCS', rate: '' }
  let rows: readonly DocLineRow[] = []
  function Document() {
    const [lines, setLines] = useState<readonly DocLineRow[]>([
      { ...phone, lineId: 'l1', qty: '1', description: 'IMEI 1' },
      { ...phone, lineId: 'l2', qty: '1', description: 'IMEI 2' },
    ])
    rows = lines
    return <LinesEditor rows={lines} onChange={setLines} />
  }
  const user = showScreen(<Document />)
  // Typing appends to the "1" already in the second box, which gives "10". The first row must keep
  // its own quantity.
  await user.type(screen.getAllByLabelText('Qty (PCS) Phone')[1]!, '0')
  expect(rows.map(({ qty }) => qty)).toEqual(['1', '10'])
  await user.click(screen.getAllByRole('button', { name: 'Remove Phone' })[0]!)
  expect(rows).toMatchObject([{ qty: '10', description: 'IMEI 2' }])
})

it('takes the weight of an order from its boxes', async () => {
  await openShop('kirana')
  act(() => holdTrade({ industryType: 'kirana', sections: ['sweets'] }))
  // Registered before the steps that may fail, so the held trade is put back however the test
  // ends.
  onTestFinished(() => act(() => holdTrade({})))
  let rows: readonly DocLineRow[] = []
  function Order() {
    const [lines, setLines] = useState<readonly DocLineRow[]>([
      { productId: 'p1', name: 'Kaju katli', unit: 'KGS', qty: '1', rate: '520' },
    ])
    rows = lines
    return <LinesEditor rate doc="salesOrder" rows={lines} onChange={setLines} />
  }
  const user = showScreen(<Order />)
  await user.click(await screen.findByRole('button', { name: 'More details' }))
  await user.type(screen.getByLabelText('Boxes'), '24')
  await user.tab()
  await user.type(screen.getByLabelText('Grams in one box'), '400')
  await user.tab()
  // 24 boxes of 400 g are 9,600 g, or 9.6 KGS. That replaces the "1" with which the row began.
  expect(rows).toMatchObject([{ qty: '9.6' }])
  screen.getByText('24 boxes of 400 g = 9.6 KGS')
})

it('puts sizes and colours on a document, and counts one that is there anew', async () => {
  const item = (name: string, more: object = {}) =>
    database.write(() =>
      products.create({
        ...synced,
        name,
        server_id: `s-${name}`,
        unit: 'PCS',
        hsn_code: '6205',
        gst_rate_bps: 500,
        selling_price_paise: 100,
        ...more,
      }),
    )
  const shirt = await item('Shirt')
  // Variants point to the local id of their article, not to its server id, so the shirt has to be
  // created first.
  const variant = { parent_product_id: shirt.id, variant_colour: 'Red' }
  await item('Red S', { ...variant, variant_size: 'S' })
  await item('Red M', { ...variant, variant_size: 'M' })
  setCurrentTrade('retail')
  await openShop('retail')
  let rows: readonly DocLineRow[] = []
  function Document() {
    // The document already has one Red S at a rate of 90, so the picker meets one variant that is
    // there and one that is new.
    const [lines, setLines] = useState<readonly DocLineRow[]>([
      { productId: 's-Red S', name: 'Red S', unit: 'PCS', qty: '1', rate: '90' },
    ])
    rows = lines
    return <LinesEditor rate doc="quotation" rows={lines} onChange={setLines} />
  }
  const user = showScreen(<Document />)
  await user.click(screen.getByRole('button', { name: 'Add item' }))
  await user.click(await screen.findByRole('button', { name: /^Shirt/ }))
  await user.type(await screen.findByLabelText('Quantity of S Red'), '4')
  await user.type(screen.getByLabelText('Quantity of M Red'), '2')
  // Counts lines, not pieces: 4 of S and 2 of M are six shirts on two lines.
  await user.click(screen.getByText('Add 2 line(s)'))
  await waitFor(() => expect(rows).toHaveLength(2))
  // Red S goes from 1 to 4 rather than to 5, and keeps its rate. Red M is appended with an empty
  // rate, as `rowOf` makes it.
  expect(rows).toMatchObject([
    { name: 'Red S', qty: '4', rate: '90' },
    { name: 'Red M', qty: '2', rate: '' },
  ])
  setCurrentTrade(null)
})

it('asks a shop that charges no GST for no rate on its goods', async () => {
  const { shop } = await openShop('retail')
  // The registration changes after the shop was opened, so what is held of the business is dropped
  // and the seller refreshed before the editor is shown.
  shop.records<Business>('business').change(shop.id, { registrationType: 'unregistered' })
  forgetBusiness()
  await refreshSeller()
  const sand = { name: 'Sand', server_id: 'p1', unit: 'BAG', selling_price_paise: 100 }
  await database.write(() => products.create({ ...synced, ...sand, gst_rate_bps: null }))
  let rows: readonly DocLineRow[] = []
  function Document() {
    const [lines, setLines] = useState<readonly DocLineRow[]>([])
    rows = lines
    return <LinesEditor rate rows={lines} onChange={setLines} />
  }
  const user = showScreen(<Document />)
  await user.click(screen.getByRole('button', { name: 'Add item' }))
  await user.click(await screen.findByRole('button', { name: /^Sand/ }))
  await screen.findByRole('button', { name: 'Remove Sand' })
  // Sand has no GST rate, which marked its row with `noRate` in the contractor's shop. Here the
  // lines must still build without a problem.
  expect(buildDocLines(rows, { rate: true })).toMatchObject({ ok: true })
  expect(screen.queryByRole('switch', { name: 'Price includes GST' })).toBeNull()
})

// The sections decide whether new services are offered: a restaurant with rooms gets them, one
// with only the general section does not.
it.each([
  [['general', 'rooms'], true],
  [['general'], false],
])('makes new services for a restaurant with %j: %j', async (sections, isHotel) => {
  await openShop('restaurant')
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'restaurant', sections })
  const roti = { name: 'Roti', server_id: 'p1', unit: 'PLT', selling_price_paise: 20_00 }
  await database.write(() => products.create({ ...synced, ...roti, gst_rate_bps: 500 }))
  const user = showScreen(<LinesEditor rate services rows={[]} onChange={() => {}} />)
  await user.click(screen.getByRole('button', { name: 'Add item' }))
  await user.type(await screen.findByPlaceholderText('Search items…'), 'Extra bed')
  // "New item" is expected in both cases. Waiting for it makes sure the choices are drawn before
  // "New service" is looked for, which one case expects to be missing.
  await screen.findByText('New item')
  expect(screen.queryByText('New service') !== null).toBe(isHotel)
})
