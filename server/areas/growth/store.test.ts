/*
 * Tests the public store from both sides: strangers load and post its pages as a browser would,
 * while the shop's members answer and bill the orders through the API. Each test starts from
 * openStore, which sets up a fresh shop with two published goods and returns helpers bound to it.
 * An order takes two steps: the counts are posted to get a page with the total, then the hidden
 * fields of that page are posted back with the customer's details. Bills are made after an order
 * is confirmed, so most tests go through these stages in that order.
 */
import { expect, test } from 'vitest'
import type { StoreOrder, StorePage, StoreSettings } from '#/growth/store/client'
import type { NotificationPage } from '#/settings/account/alerts/client'
import type { Bill } from '../../core/bills/bills'
import { offeredItems } from '../../core/onlineStore/catalogue'
import { contacts } from '../../core/parties/parties'
import { testShop } from '../../demo/testShop'
import { Shop } from '../../frame/shop'
import { businessOfTrade } from '../../demo/seedShop'
import type { Business } from '../../core/business/business'

const STORE = { slug: 'mehta', displayName: 'Mehta & <Sons>', isLive: true, acceptsOrders: true }
/**
 * The name carries markup and the phone a country code and spaces, so that an order shows how both
 * are kept.
 */
const ASHA = { name: 'Asha <b>', phone: '+91 98250 10011', address: '', state: '', note: '' }

/**
 * Tea is priced without tax and the bottle with it, so the two ways of reckoning GST meet in one
 * order. The third item has no price and is not published, which leaves it for the tests of
 * refusals.
 */
async function openStore() {
  const server = testShop('kirana', '2026-12-22T10:00:00+05:30')
  const { make, send, app } = server
  const item = (name: string, gst: number, pricePaise: number | null, priceIncludesTax: boolean) =>
    make('/products', {
      name,
      hsnCode: '0902',
      defaultGstRateBps: gst,
      sellingPricePaise: pricePaise,
      priceIncludesTax,
    })
  // ₹100 in the shop, but ₹80 online by the catalogue entry below; 500 basis points are 5 %.
  const tea = await item('Tea', 500, 100_00, false)
  // ₹354 holds its 18 % already: ₹300 and ₹54 of GST.
  const bottle = await item('Bottle "L"', 1800, 354_00, true)
  const bare = await item('No price yet', 500, null, false)
  expect((await send('PUT /store/settings', STORE)).error).toBeUndefined()
  const publish = (...items: object[]) => send('PUT /store/catalogue', { items })
  await publish(
    { productId: tea.id, isVisible: true, onlinePricePaise: 80_00 },
    { productId: bottle.id, isVisible: true },
  )

  /** What a browser sends with the button of a page. */
  async function press(fields: Record<string, string>, slug = 'mehta'): Promise<string> {
    // Goes through app.request without a login, as a stranger's form does, and gives back the text
    // of the page, refusals included.
    const body = new FormData()
    for (const [name, value] of Object.entries(fields)) body.set(name, value)
    return (await app.request(`/shop/${slug}`, { method: 'POST', body })).text()
  }
  const look = async (slug = 'mehta') => (await app.request(`/shop/${slug}`)).text()
  // Three teas and one bottle, keyed by product id because the form names its counts so: 3 × ₹80 +
  // ₹354 = ₹594 before the GST on the tea.
  const wanted = { [tea.id]: '3', [bottle.id]: '1' }
  const fieldsOf = (html: string) =>
    Object.fromEntries(
      [...html.matchAll(/type="hidden" name="([^"]+)" value="([^"]*)"/g)].map((found) => [
        found[1]!,
        found[2]!,
      ]),
    )
  /** Fills in the page that shows the total, as it came. */
  async function order(customer = ASHA, counts = wanted): Promise<Record<string, string>> {
    // The hidden fields carry the counts, the total shown and the press, which marks this one
    // filling-in of the form. Every call loads a new page, so sending its result twice is a
    // repeat, while calling twice makes two orders.
    const filled = { ...fieldsOf(await press({ ...counts, step: 'look' })), ...customer }
    return { ...filled, step: 'send' }
  }
  // The outer data is the envelope of the answer, the inner one the list of orders inside it.
  const orders = async () => (await send<StorePage<StoreOrder>>('GET /store/orders')).data.data
  return { ...server, tea, bottle, bare, publish, press, look, wanted, order, orders }
}

test('a customer orders on the public page, and one bill is made of it', async () => {
  const { app, make, send, shop, look, press, wanted, order, orders } = await openStore()
  const page = await look()
  // The shop's name is escaped on the page; its raw angle brackets would otherwise be read as
  // markup.
  expect(page).toContain('Mehta &amp; &lt;Sons&gt;')
  expect(page).toContain('₹80.00 + GST')
  // The bottle's price includes GST, so it must not carry the suffix that the tea has.
  expect(page).not.toContain('₹354.00 + GST')
  expect(await press({ ...wanted, step: 'look' })).toContain('₹594.00')
  // Half a piece of each is asked for, and the refusal names the tea, the first of the two.
  const halves = Object.fromEntries(Object.keys(wanted).map((id) => [id, '1.5']))
  expect(await press({ ...halves, step: 'look' })).toContain('Tea is sold whole.')
  const inHindi = { headers: { 'Accept-Language': 'hi-IN,en;q=0.8' } }
  expect(await (await app.request('/shop/mehta', inHindi)).text()).toContain('अपना ऑर्डर देखें')
  const body = new FormData()
  for (const [name, value] of Object.entries({ ...halves, step: 'look' })) body.set(name, value)
  // A refusal, too, comes in the language the browser asks for, not just the store's front page.
  const refused = await app.request('/shop/mehta', { ...inHindi, method: 'POST', body })
  expect(await refused.text()).toContain('Tea पूरा ही बिकता है।')

  const sent = await order()
  // Digits in Devanagari and a capital in the link are both understood.
  expect(await press({ ...sent, phone: '+९१ ९८२५० १००११' }, 'Mehta')).toContain('WEB-1')
  // The same press again gives the same WEB-1, as when somebody taps the button twice, and the
  // list below holds one order.
  expect(await press(sent)).toContain('WEB-1')
  const [asked, ...others] = await orders()
  expect(others).toEqual([])
  // The name is kept as typed, since escaping belongs to the page, and the phone is cut to its ten
  // digits. The subtotal is 3 × ₹80 + ₹354, and itemCount counts the two lines, not the four
  // pieces.
  expect(asked).toMatchObject({
    status: 'PENDING',
    customerName: 'Asha <b>',
    customerPhone: '9825010011',
    subtotalPaise: 594_00,
    itemCount: 2,
  })

  const alerted = async () =>
    (await send<NotificationPage>('GET /notifications?category=PAYMENT')).data.notifications
  expect(await alerted()).toMatchObject([
    { title: 'An online order waits for your answer', resourceType: 'store_order' },
  ])

  // This contact is made after the order and writes the number differently, yet the bill below
  // must find her by it rather than add a second Asha.
  const { id: known } = await make('/contacts', { displayName: 'Asha Shah', phone: '98250-10011' })
  const bill = () =>
    send<{ invoiceId: string }>(`POST /sales-orders/store/${asked!.id}/convert-to-invoice`, {})
  // An order that nobody has accepted yet cannot be billed.
  expect((await bill()).details?.code).toBe('ORDER_NOT_ACCEPTED')
  await send(`POST /store/orders/${asked!.id}/confirm`, {})
  // The alert goes away once the order is answered.
  expect(await alerted()).toEqual([])
  // Accepting tells the customer so.
  expect(await look(`mehta/${sent['press']}`)).toContain('WEB-1 of ₹594.00 is accepted')
  const { invoiceId } = (await bill()).data
  // Asking for the bill again returns the one already made.
  expect((await bill()).data.invoiceId).toBe(invoiceId)
  const made = (await send<Bill>(`GET /invoices/${invoiceId}`)).data
  // GST on the tea comes on top now: ₹240 + 5 % is ₹252, and with the bottle's ₹354 that is ₹606.
  // The tax of ₹12 + ₹54 = ₹66 splits into two halves of ₹33.
  expect(made).toMatchObject({
    status: 'DRAFT',
    contactId: known,
    totalPaise: 606_00,
    cgstPaise: 33_00,
    sgstPaise: 33_00,
  })

  await send(`POST /store/orders/${asked!.id}/cancel`, {})
  expect((await send(`POST /store/orders/${asked!.id}/fulfil`, {})).details?.code).toBe(
    'ORDER_ANSWERED',
  )
  // Even after the call to cancel, the order leads to its first bill, and the shop holds no second
  // one.
  expect((await bill()).data.invoiceId).toBe(invoiceId)
  expect(shop.records('invoice').count()).toBe(1)
})

// The shop's own state is 24 in these rows. Tax turns to IGST when goods are brought to another
// state, unless the customer has a GSTIN of this one; a state chosen without an address counts for
// nothing.
test.each([
  {
    name: 'brought to another state',
    to: { address: '4 Beach Road, Kochi', state: '32' },
    isIgst: true,
  },
  { name: 'fetched, whatever state was chosen', to: { address: '', state: '32' }, isIgst: false },
  { name: 'brought next door', to: { address: '7 Ring Road', state: '24' }, isIgst: false },
  {
    name: 'for somebody with a GSTIN, who is registered here',
    to: { address: '4 Beach Road, Kochi', state: '32' },
    known: { gstin: '24AAACC1206D1ZM' },
    isIgst: false,
  },
  {
    name: 'for a customer of this state, as a gift to another',
    to: { address: '4 Beach Road, Kochi', state: '32' },
    known: { stateCode: '24' },
    isIgst: true,
  },
])('an order is taxed where its goods are handed over: $name', async (sale) => {
  const { send, make, shop, press, order, orders } = await openStore()
  // The contact has to exist before the order is billed, under the same phone, or the bill would
  // go to a new customer without these details.
  if (sale.known)
    await make('/contacts', { displayName: 'Asha', phone: '9825010011', ...sale.known })
  const sent = { ...(await order()), ...sale.to }
  // With an address the state is required, and the refused attempt must leave no order behind.
  if (sale.to.address) {
    expect(await press({ ...sent, state: '' })).toContain('Choose the state of your address.')
    expect(await orders()).toEqual([])
  }
  // The refusal did not use up the press, so the same form goes through once the state is filled
  // in.
  await press(sent)
  const [asked] = await orders()
  await send(`POST /store/orders/${asked!.id}/confirm`, {})
  const { data } = await send<{ invoiceId: string }>(
    `POST /sales-orders/store/${asked!.id}/convert-to-invoice`,
    {},
  )
  // The total is ₹606 in either case; just the split differs, ₹66 of IGST or ₹33 each of CGST and
  // SGST.
  const bill = (await send<Bill>(`POST /invoices/${data.invoiceId}/issue`, {})).data
  // 3 × ₹80 at 5 %, and ₹300 at 18 %.
  expect([bill.totalPaise, bill.igstPaise, bill.cgstPaise]).toEqual([
    606_00,
    sale.isIgst ? 66_00 : 0,
    sale.isIgst ? 0 : 33_00,
  ])
  // Who is known lives where he did, and of who fetched it nobody knows.
  const home = sale.known ? (sale.known.stateCode ?? '') : sale.to.address && sale.to.state
  // For a stranger who fetches the goods, the empty address makes the expected state empty as
  // well. The customer who sends a gift stays in 24, although the goods went to 32.
  expect(contacts(shop).get(bill.contactId).stateCode ?? '').toBe(home)
})

// Under the composition scheme a seller may not supply to other states, so a single state is
// offered there.
test.each([
  ['kirana', 'regular', 36],
  ['kirana', 'composition', 1],
  ['restaurant', 'regular', 0],
] as const)('%s, %s: the page offers %i states', async (industryType, registrationType, count) => {
  const { shop, press, order } = await openStore()
  const business = shop.records<Business>('business')
  business.change(shop.id, { industryType, registrationType })
  // Takes off step, press and total, so that what is left can be looked at anew with the
  // customer's details filled in. The underscore names also keep the helper press from being
  // shadowed.
  const { step: _send, press: _press, total: _total, ...looked } = await order()
  const page = await press({ ...looked, step: 'look' })
  // Counts options whose value begins with a digit. match gives null when there are none, as for
  // the restaurant, hence the empty list.
  expect(page.match(/<option value="\d/g) ?? []).toHaveLength(count)
  const sent = { ...(await order()), address: '4 Beach Road' }
  // State 32 is refused where one state alone is offered; the restaurant, which offers none, does
  // not ask for it.
  expect((await press({ ...sent, state: '32' })).includes('Choose the state')).toBe(count === 1)
})

// What is left is known for goods with an opening count and unknown for goods that were merely
// sold. Unknown is not the same as none, so such goods stay on sale.
test('tells how many are left of what was ordered, and takes no order for what is sold out', async () => {
  const { make, send, tea, bottle, press, look, order, orders } = await openStore()
  const sell = async (productId: string) => {
    const { id: contactId } = await make('/contacts', { displayName: 'Ravi' })
    const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  // One tea is on the shelf, so the first sale empties it.
  await make('/stock-movements', { productId: tea.id, type: 'OPENING', quantityDelta: '1' })
  // It was sold before it was ever typed in, and came back: there may be more.
  const back = await sell(bottle.id)
  await send(
    `POST /invoices/${back}/cancel`,
    { reason: 'Wrong customer' },
    { 'X-Edit-Reason': 'x' },
  )
  expect(await look()).not.toContain('Sold out')

  // Two teas are ordered with one left. The order is still taken, and the staff see the shortage
  // when they answer it.
  const sent = await order(ASHA, { [tea.id]: '2', [bottle.id]: '1' })
  await press(sent)
  const [asked] = await orders()
  // undefined stands for the bottle, whose stock was never counted.
  expect(asked?.lines.map(({ left }) => left)).toEqual(['1', undefined])

  await sell(tea.id)
  // Exactly one match: the tea is gone, the bottle is not marked.
  expect((await look()).match(/Sold out/g)).toHaveLength(1)
  expect((await orders())[0]?.lines[0]?.left).toBe('0')
  // A press of its own makes this a new order. With the old one it would count as a repeat of the
  // order already taken, and the stock would not be put to the test.
  const yesterdays = { ...sent, press: '0123456789abcdef' }
  expect(await press(yesterdays)).toContain('Tea is sold out.')
  expect(await orders()).toHaveLength(1)

  // A shop that keeps no stock in the program has no figure to go by, so the tea is no longer
  // called sold out.
  for (const off of ['purchases', 'inventory']) {
    await send(`PATCH /module-registry/business/${off}`, { isEnabled: false })
  }
  expect(await look()).not.toContain('Sold out')
})

test('says that GST comes on top of clothes, whose rate goes by their price', async () => {
  const { make, publish, look } = await openStore()
  // No GST rate is given here, unlike for the other goods, and the page must still say that tax is
  // to be added.
  const kurti = { name: 'Kurti', hsnCode: '6204', sellingPricePaise: 1000_00 }
  const { id: productId } = await make('/products', { ...kurti, priceIncludesTax: false })
  await publish({ productId, isVisible: true })
  expect(await look()).toContain('₹1,000.00 + GST')
})

// The fields of a form can be changed by whoever sends it, so counts, ids, phone, total and link
// are each sent wrong once. None of these may leave an order, which the empty list halfway through
// confirms.
test('what strangers send changes nothing but an order', async () => {
  const { send, tea, bottle, publish, press, wanted, order, orders } = await openStore()
  // A minus sign and an exponent are refused as text, though JavaScript would read both as
  // numbers.
  for (const [fields, words] of [
    [{ ...wanted, [tea.id]: '-3' }, 'with digits'],
    [{ ...wanted, [tea.id]: '1e9' }, 'with digits'],
    [{ [tea.id]: '0' }, 'how many you want'],
    [{ 'no-such-item': '1' }, 'not in the store any more'],
  ] as const) {
    expect(await press({ ...fields, step: 'look' })).toContain(words)
  }
  expect(await press({ ...(await order()), phone: '12345' })).toContain('10 digits')
  // The posted total is compared with the true one and never taken as the price.
  expect(await press({ ...(await order()), total: '1' })).toContain('price has changed')
  expect(await press(await order(), 'nobody')).toContain('not open')

  // This page is filled in before the bottle goes from ₹354 to ₹400, so its total is out of date
  // when it is sent.
  const late = await order()
  await publish({ productId: bottle.id, isVisible: true, onlinePricePaise: 400_00 })
  expect(await press(late)).toContain('price has changed')
  expect(await orders()).toEqual([])

  // Five unanswered orders from one phone are taken and the sixth is refused. Each round needs a
  // fresh page, since one press sent five times would be a single order.
  for (let n = 0; n < 5; n++) await press(await order())
  expect(await press(await order())).toContain('not answered your other orders')
  expect(await orders()).toHaveLength(5)

  await send('PUT /store/settings', { ...STORE, acceptsOrders: false })
  // The form still has its old total, but a store that takes no orders says so before it compares
  // prices.
  expect(await press(late)).toContain('takes no orders')
  await send('PUT /store/settings', { ...STORE, isLive: false })
  expect(await press(late)).toContain('not open')
})

// Too many waiting orders close the store to unknown numbers, while a number among the shop's
// contacts still gets through.
test('orders from invented numbers shut out strangers, and no customer of the shop', async () => {
  const { make, shop, press, order, orders } = await openStore()
  await press(await order())
  const [first] = await orders()
  const known = { ...ASHA, phone: '98250 20022' }
  await make('/contacts', { displayName: 'Kiran', phone: '+91 98250-20022' })
  // Written straight to the records, past the checks of the page. Each has a phone of its own, so
  // the limit for one number plays no part.
  for (let at = 0; at < 300; at++) {
    shop.records('storeOrder').add({ ...first, customerPhone: String(7_000_000_000 + at) })
  }
  expect(await press(await order({ ...ASHA, phone: '98250 30033' }))).toContain('Please call them')
  // One real order and 300 added ones make 301, and the stranger's refused order used up no
  // number, so this is WEB-302.
  expect(await press(await order(known))).toContain('WEB-302')
})

test('a link is one shop’s, the smallest order stays, and nothing is sold for nothing', async () => {
  const { database, join, send, bare, publish } = await openStore()
  // A second shop in the same database, since links have to be unique across shops.
  const next = new Shop(database, 'shop-2')
  next.records<Business>('business').add(businessOfTrade('retail'), next.id)
  const other = join(next)
  const save = (settings: object) => send<StoreSettings>('PUT /store/settings', settings)
  expect((await other.send('PUT /store/settings', STORE)).details?.code).toBe('LINK_TAKEN')
  // The refused link saved nothing of the other settings either.
  expect((await other.send('GET /store/settings')).data).toBeNull()
  // Empty, too short, a hyphen at either end, capitals with a space, and a slash.
  for (const slug of ['', 'ab', '-abc', 'abc-', 'My Shop', 'a/b']) {
    expect((await save({ ...STORE, slug })).details?.code).toBe('BAD_INPUT')
  }
  await save({ ...STORE, minOrderPaise: 100_00 })
  // minOrderPaise is not sent this time and keeps its ₹100. Two hyphens in the middle of a link
  // are allowed.
  expect((await save({ ...STORE, slug: 'a--b' })).data).toMatchObject({ minOrderPaise: 100_00 })
  // The first shop has moved to another link, which frees this one for the second.
  expect((await other.send('PUT /store/settings', STORE)).error).toBeUndefined()
  const free = { productId: bare.id, isVisible: true }
  expect((await publish(free)).details?.code).toBe('NO_PRICE')
  // A price of zero is refused just like a missing one.
  expect((await publish({ ...free, onlinePricePaise: 0 })).details?.code).toBe('NO_PRICE')

  const priced = { ...free, onlinePricePaise: 50_00 }
  const offered = () => offeredItems(new Shop(database, 'shop-1')).map(({ item }) => item.id)
  await publish(priced)
  expect(offered()).toContain(bare.id)
  await send(`PATCH /products/${bare.id}`, { notForSale: true })
  // The entry is still published, but an item marked as not for sale is left out when the offer is
  // put together.
  expect(offered()).not.toContain(bare.id)
  expect((await publish(priced)).details?.code).toBe('NOT_FOR_SALE')
})

test('customers choose a size and no article, also of one that was in the store before', async () => {
  const { make, send, shop, publish, look } = await openStore()
  const kurti = {
    name: 'Kurti',
    hsnCode: '6204',
    defaultGstRateBps: 500,
    sellingPricePaise: 840_00,
  }
  const { id } = await make('/products', kurti)
  // The article is published while it has no sizes yet, which is the case that the sizes below
  // take over from.
  await publish({ productId: id, isVisible: true })
  const sizes = []
  for (const variantSize of ['S', 'M']) {
    const size = { ...kurti, name: `Kurti · ${variantSize}`, parentProductId: id, variantSize }
    sizes.push(await make('/products', size))
  }
  await publish({ productId: sizes[1]!.id, isVisible: false })
  const offered = () => offeredItems(shop).map(({ item }) => item.name)
  // S was never published by itself: it is offered through the entry of its article. M has an
  // entry that hides it, and the article gives way to its sizes.
  expect(offered()).toEqual(['Bottle "L"', 'Kurti · S', 'Tea'])
  // The name followed directly by a tag would be the article itself; a size has more text after
  // Kurti.
  expect(await look()).not.toContain('Kurti<')
  expect((await publish({ productId: id, isVisible: true })).error).toMatch(/sold by size/)
  // Its sizes are sold no more once the article is not.
  const mark = (notForSale: boolean) => send(`PATCH /products/${id}`, { notForSale })
  await mark(true)
  expect(offered()).toEqual(['Bottle "L"', 'Tea'])
  const size = { productId: sizes[0]!.id, isVisible: true }
  expect((await publish(size)).details?.code).toBe('NOT_FOR_SALE')
  // The mark comes off first, so that the last check shows what hiding the article does and not
  // what the mark did.
  await mark(false)
  // An article with sizes cannot be shown, but hiding it is accepted, and S goes with it.
  await publish({ productId: id, isVisible: false })
  expect(offered()).toEqual(['Bottle "L"', 'Tea'])
})

test('staff bill an order at the price of the store, and medicine on prescription is not ordered', async () => {
  const { make, send, shop, tea, press, order, orders, join, publish, look } = await openStore()
  // The lowest price of ₹95 lies above the ₹80 of the store, so an order from there would be
  // blocked for staff if the price agreed online did not count.
  await send(`PATCH /products/${tea.id}`, { minSellingPricePaise: 95_00 })
  await send('PUT /business-preferences', { belowMinPriceBlockStaff: true })
  await press(await order())
  const [asked] = await orders()
  await send(`POST /store/orders/${asked!.id}/confirm`, {})
  const staff = join(shop, 'staff')
  const path = `POST /sales-orders/store/${asked!.id}/convert-to-invoice`
  const { invoiceId } = (await staff.send<{ invoiceId: string }>(path, {})).data
  const { lines } = (await send<Bill>(`GET /invoices/${invoiceId}`)).data
  const issue = async (unitPricePaise: number) => {
    // Changes the price of the tea and leaves the other line as it was.
    const at = lines.map((line) => (line.productId === tea.id ? { ...line, unitPricePaise } : line))
    await send(`PATCH /invoices/${invoiceId}`, { lines: at })
    return (await staff.send(`POST /invoices/${invoiceId}/issue`, {})).details?.code
  }
  expect(await issue(79_00)).toBe('BELOW_LOWEST_PRICE')
  // ₹80 is what the customer was promised, so staff may issue at it even below ₹95; ₹79 is less
  // than both.
  expect(await issue(80_00)).toBeUndefined()

  const medicine = { name: 'Azithral', hsnCode: '3004', sellingPricePaise: 100_00 }
  const strong = { ...medicine, defaultGstRateBps: 500, drugSchedule: 'H1' }
  const { id: productId } = await make('/products', strong)
  await publish({ productId, isVisible: true })
  // In a kirana shop the schedule of the drug does not keep it from being ordered; the change to a
  // pharmacy below does.
  expect(await press({ [productId]: '1', step: 'look' })).toContain('Azithral')
  shop.records<Business>('business').change(shop.id, { industryType: 'pharmacy' })
  expect(await look()).toContain('Only in the shop, with a prescription')
  expect(await press({ [productId]: '1', step: 'look' })).toContain('not in the store any more')

  // A distributor sends it to chemists alone.
  shop.records<Business>('business').change(shop.id, { tradeSections: ['wholesale'] })
  // The page with the total still comes; the licence is asked for when the order is sent.
  const fields = await order(ASHA, { [productId]: '1' })
  expect(await press(fields)).toContain('Azithral is only for chemists')
  // The first order came from the same phone, so its bill leads to Asha's contact, where the
  // licence has to be entered.
  const { contactId } = (await send<Bill>(`GET /invoices/${invoiceId}`)).data
  await send(`PATCH /contacts/${contactId}`, { tradeFields: { drugLicenceNo: 'GJ-20B-1' } })
  // The very form that was refused now goes through, as the second order of this shop.
  expect(await press(fields)).toContain('WEB-2')
})
