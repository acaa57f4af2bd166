/*
 * Walks quotations, delivery challans and orders through to their bills, by sending requests to a
 * shop that is set up afresh in each test. Most tests begin with open, which gives one customer,
 * one product with 42 pieces in stock and a few helpers. They then press the buttons of a document
 * in the order a shop would, and compare totals, numbers and stock. The steps of a test share one
 * shop and one clock, so their order matters: a number such as 0001 or a stock of 36 depends on
 * what went before.
 */
import { expect, test } from 'vitest'
import type { AlreadyBilled } from '#/documents/client'
import { buildDocLines } from '#/documents/rules/docLine'
import type { DeliveryChallan, Estimate } from '#/documents/sales/client'
import { draftOfEstimate, withPriceList } from '#/documents/sales/estimates/rules/estimateForm'
import type { InvoiceAdvance } from '#/sell/issued/cards/rules/advance'
import type { Bill } from '../../core/bills/bills'
import type { Challan } from '../../core/challans/challans'
import { placesOf } from '../../core/stock/godowns'
import { serialsInStock, soldTwice } from '../../core/stock/pieces'
import { reissue } from '../../core/bills/reissue'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'
import type { Saved } from '../../frame/records'

/**
 * The customer is in state 24 and the tea costs 120.00 with 5% GST in it. Totals below follow from
 * that: 6 pieces without any other price come to 720.00. Changing the price, the rate or the
 * opening 42 shifts the figures of many tests.
 */
async function open() {
  const server = testShop()
  const { make, shop, clock, join } = server
  let owner = server.owner
  // The owner is looked up at the time of the call and not bound once, so that requests after goTo
  // go out with the new session.
  const send: typeof owner.send = (...request) => owner.send(...request)
  /** A session does not last until then. */
  const goTo = (time: string) => {
    // The clock has to move first: the session that join opens then begins at the new time.
    clock.now = Date.parse(time)
    owner = join(shop)
  }
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const tea = {
    name: 'Tea',
    hsnCode: '0902',
    sellingPricePaise: 120_00,
    defaultGstRateBps: 500,
    priceIncludesTax: true,
  }
  const productId = (await make('/products', tea)).id
  await send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta: '42' })
  // Stock is kept in thousandths of a unit, so 42 pieces are 42000 there. The tests that read
  // placesOf directly see the large figures.
  const stock = () => onHandOf(shop, productId) / 1000
  /** Presses a button of a document. */
  const press = async <Data>(path: string, body: object = {}): Promise<Data> => {
    // A refusal throws here and fails the test at once. Where a refusal is expected, or has to be
    // looked at, the tests use send, which hands back error, status and details. A send whose
    // answer is not looked at shows a failure only through a later expectation.
    const { data, error } = await send<Data>(`POST ${path}`, body)
    if (error) throw new Error(error)
    return data
  }
  const raiseTo = (sellingPricePaise: number) =>
    send(`PATCH /products/${productId}`, { sellingPricePaise })
  // Four pieces at 118.00 with GST in the price make 472.00. The price is 2.00 under the list
  // price, so a bill that took its price from the product would be noticed. What is passed in
  // replaces the fields above it, lines included.
  const quote = (more: object = {}) =>
    make('/estimates', {
      contactId,
      lines: [{ productId, quantity: '4', unitPricePaise: 118_00, priceIncludesTax: true }],
      ...more,
    })
  return { ...server, send, goTo, contactId, productId, stock, press, raiseTo, quote }
}

test('an accepted quotation becomes one bill at the prices that were offered', async () => {
  const { send, stock, press, raiseTo, quote } = await open()
  const { id } = await quote()
  expect((await press<Estimate>(`/estimates/${id}/send`)).estimateNumber).toBe('QT/26-27/0001')
  // The product now costs 125.00, which would make 500.00 for four. The bill has to stay at
  // 472.00.
  await raiseTo(125_00)
  // A quotation that was sent but not accepted cannot become a bill yet.
  const early = await send(`POST /estimates/${id}/convert-to-invoice`, {})
  expect(early.details?.code).toBe('QUOTATION_STATE')
  await press(`/estimates/${id}/accept`)

  const first = await press<{ invoiceId: string }>(`/estimates/${id}/convert-to-invoice`)
  // Pressing twice must not make two bills: the second press gives the bill of the first. The list
  // of invoices further down confirms that there is one.
  const second = await press<{ invoiceId: string }>(`/estimates/${id}/convert-to-invoice`)
  expect(second.invoiceId).toBe(first.invoiceId)
  // Neither the quotation nor the draft bill takes goods. The four pieces leave when the bill is
  // issued, from 42 to 38.
  expect(stock()).toBe(42)
  const bill = await press<Saved<Bill>>(`/invoices/${first.invoiceId}/issue`)
  expect([bill.totalPaise, bill.lines[0]?.inclusivePricePaise, stock()]).toEqual([
    472_00, 118_00, 38,
  ])
  const { data } = await send<{ items: Saved<Bill>[] }>('GET /invoices')
  expect(data.items).toHaveLength(1)

  await send(`POST /invoices/${bill.id}/cancel`, { reason: 'Not wanted' })
  // Cancelling the bill lets go of the quotation. It is back at ACCEPTED without a bill, and can
  // be converted again.
  const free = await send<Estimate>(`GET /estimates/${id}`)
  expect(free.data).toMatchObject({ status: 'ACCEPTED', convertedInvoiceId: null })
})

test('a blank rate is fixed on the day of the offer, and the bill has the day of its issue', async () => {
  const { goTo, contactId, productId, press, raiseTo, quote } = await open()
  // No unit price is given here. The product costs 120.00 when the quotation is saved and 125.00
  // by the time it is sent, so the total of 120.00 shows that the rate was fixed on saving.
  const lines = [{ productId, quantity: '1', priceIncludesTax: true }]
  const { id } = await quote({ contactId, lines })
  await raiseTo(125_00)
  await press(`/estimates/${id}/send`)
  await press(`/estimates/${id}/accept`)
  const { invoiceId } = await press<{ invoiceId: string }>(`/estimates/${id}/convert-to-invoice`)
  // The draft bill is made before this jump and issued after it. The Indian financial year begins
  // on 1 April, so the number comes from 27-28 and starts at 0001, although the quotation belongs
  // to 26-27.
  goTo('2027-04-02T06:00:00Z')
  const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
  expect(bill).toMatchObject({
    totalPaise: 120_00,
    invoiceDate: '2027-04-02T06:00:00.000Z',
    invoiceNumber: 'INV/27-28/0001',
  })
})

test('a proforma says that it is no tax invoice, and its bill does not', async () => {
  const { press, quote } = await open()
  const terms =
    'This is not a tax invoice. The goods leave after payment. Fitted by our own people.'
  const { id } = await quote({ kind: 'PROFORMA', terms })
  await press(`/estimates/${id}/send`)
  await press(`/estimates/${id}/accept`)
  const { invoiceId } = await press<{ invoiceId: string }>(`/estimates/${id}/convert-to-invoice`)
  const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
  // Of three sentences in the terms, two make sense on a proforma alone: that it is no tax
  // invoice, and that the goods wait for payment. Both are gone from the bill, and the shop's own
  // sentence stays.
  expect(bill.terms).toBe('Fitted by our own people.')
})

test('an offer that is made again is not over on the day that it is made', async () => {
  const { goTo, press, quote } = await open()
  const { id } = await quote({
    validUntil: '2027-01-06',
    terms: 'Valid till 06/01/2027. Cash only.',
  })
  await press(`/estimates/${id}/send`)
  // By now the first offer is long over. Copying its terms as they stand would give an offer that
  // ends before it begins.
  goTo('2027-03-01T06:00:00Z')
  const again = await press<Estimate>(`/estimates/${id}/repeat`)
  // The date in the sentence is turned into a length of time, and the rest of the terms is left as
  // it was.
  expect(again.terms).toBe('Valid for 15 days. Cash only.')
})

test('a quotation that leaves its price list is priced as the items are, with GST in them', async () => {
  const { make, send, productId, quote } = await open()
  const list = await make('/price-lists', { name: 'Dealers' })
  // The list price is 100.00 without GST, while the product's own price is 120.00 with GST in it.
  // One piece therefore comes to 105.00 by the list and 120.00 without it, and a mix of the two,
  // such as 120.00 plus 5%, would show up as 126.00.
  const items = [{ productId, pricePaise: 100_00, minQuantity: 1 }]
  await send(`POST /price-lists/${list.id}/items`, { items })
  const begin = async () => {
    const lines = [{ productId, quantity: '1' }]
    const { id } = await quote({ priceListId: list.id, lines })
    return (await send<Estimate>(`GET /estimates/${id}`)).data
  }
  const saved = await begin()
  expect(saved.totalPaise).toBe(105_00)
  const draft = draftOfEstimate(saved)
  // Leaving the list empties the rate and also forgets whether GST is in it. If inclusive stayed
  // false, the product's price would be taken as one without GST.
  const left = withPriceList(draft, '', saved)
  const given = { rate: '100', inclusive: false }
  expect([draft.rows, left.rows]).toMatchObject([[given], [{ rate: '', inclusive: undefined }]])
  // Choosing the list again brings back the rate of the saved quotation, 100 without GST.
  expect(withPriceList(left, list.id, saved).rows).toMatchObject([given])

  // As the form leaves it, and with a rate that was taken out by hand.
  for (const rows of [left.rows, draft.rows.map((row) => ({ ...row, rate: '' }))]) {
    // Each round needs a quotation of its own, since the PATCH takes the price list off it. In the
    // second round the row still says that GST is not included, yet its blank rate has to end at
    // 120.00 as well.
    const { id } = await begin()
    const lines = buildDocLines(rows, { rate: true })
    const body = { priceListId: null, lines: lines.ok && lines.value }
    expect((await send<Estimate>(`PATCH /estimates/${id}`, body)).data.totalPaise).toBe(120_00)
  }
})

test('a quotation runs out when its last day ends in India, and is sent again by changing it', async () => {
  const { goTo, send, press, quote } = await open()
  const { id } = await quote({ validUntil: '2026-12-31T00:00:00.000Z' })
  await press(`/estimates/${id}/send`)
  const status = async () => (await send<Estimate>(`GET /estimates/${id}`)).data.status
  // India is five and a half hours ahead of UTC, so 31 December ends there at 18:30 UTC. The two
  // times lie one minute on either side of that, and validUntil itself, midnight UTC, is long past
  // at both.
  goTo('2026-12-31T18:29:00Z')
  expect(await status()).toBe('SENT')
  goTo('2026-12-31T18:31:00Z')
  expect(await status()).toBe('EXPIRED')
  expect((await send(`POST /estimates/${id}/accept`, {})).status).toBe(409)
  // A later last day makes the expired quotation open again. The decline that follows proves it,
  // because press would throw if the quotation could not be answered.
  await send(`PATCH /estimates/${id}`, { validUntil: '2027-01-10T00:00:00.000Z' })
  await press(`/estimates/${id}/decline`)
  // Changing a declined quotation, even in its notes alone, puts it back to SENT. It keeps its
  // number and does not get 0002.
  const { data } = await send<Estimate>(`PATCH /estimates/${id}`, { notes: 'Another offer' })
  expect(data).toMatchObject({ status: 'SENT', estimateNumber: 'QT/26-27/0001' })
})

test('goods on a challan leave once, whatever becomes of its bill', async () => {
  const { make, send, contactId, productId, stock, press } = await open()
  const lines = [{ productId, quantity: '6' }]
  const { id } = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
  expect(stock()).toBe(42)
  const sent = await press<DeliveryChallan>(`/delivery-challans/${id}/dispatch`)
  expect([sent.challanNumber, stock()]).toEqual(['DC/26-27/0001', 36])
  // A second press on dispatch must not take another six: the stock is still 36 when the bill is
  // issued below.
  await press(`/delivery-challans/${id}/dispatch`)

  const path = `/delivery-challans/${id}/convert-to-invoice`
  const { invoiceId } = await press<{ invoiceId: string }>(path)
  expect(await press(path)).toEqual({ invoiceId })
  const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
  // Six at 120.00 are billed, and the stock does not move, because the challan has taken these
  // goods already.
  expect([bill.totalPaise, stock()]).toEqual([720_00, 36])
  // While a bill stands on the challan, the challan cannot be cancelled. Otherwise the goods would
  // return to stock and be billed at the same time.
  expect(
    (await send(`POST /delivery-challans/${id}/cancel`, { reason: 'Typed wrong' })).status,
  ).toBe(409)

  // Cancelling the bill does not bring the goods home: the challan took them and still stands. It
  // can be billed again, with a new bill.
  await send(`POST /invoices/${invoiceId}/cancel`, { reason: 'Typed wrong' })
  expect(stock()).toBe(36)
  const again = await press<{ invoiceId: string }>(path)
  expect(again.invoiceId).not.toBe(invoiceId)
  await press(`/invoices/${again.invoiceId}/issue`)
  expect(stock()).toBe(36)
  // Changing the bill asks the shelf for no more than it takes besides.
  await send('POST /stock-movements', { productId, type: 'ADJUSTMENT', quantityDelta: '-34' })
  // The shelf holds 36 less 34, so 2 pieces. A bill of 8 contains the 6 from the challan and needs
  // just those 2, so nothing is short. Comparing 8 with 2 would give a false warning.
  const preview = await send<{ checks: { stock: { short: boolean }[] } }>(
    'POST /invoices/preview',
    {
      contactId,
      invoiceDate: '2026-12-22T06:00:00Z',
      editOfInvoiceId: again.invoiceId,
      lines: [{ productId, quantity: '8' }],
    },
  )
  expect(preview.data.checks.stock.map(({ short }) => short)).toEqual([false])
  // Two more than went on the challan leave with the bill.
  const changed = await send(`PATCH /invoices/${again.invoiceId}`, {
    lines: [{ productId, quantity: '8' }],
  })
  // The 2 extra pieces leave with the changed bill, which empties the shelf.
  expect([changed.status, stock()]).toEqual([200, 0])
})

test('the bill of a challan has what was typed for the way there', async () => {
  const { make, send, contactId, productId, press } = await open()
  const days = { poDate: '2026-12-20', deliveryDate: '2026-12-24' }
  const sent = { contactId, reason: 'LINE_SALE', lines: [{ productId, quantity: '1' }] }
  // Dates and the LR number are typed on the challan and not again on the bill. The bill joins the
  // LR number and the challan number in one field.
  const { id } = await make('/delivery-challans', { ...sent, ...days, lrNumber: 'VRL-77' })
  await press(`/delivery-challans/${id}/dispatch`)
  const path = `/delivery-challans/${id}/convert-to-invoice`
  const { invoiceId } = await press<{ invoiceId: string }>(path)
  const bill = await send(`GET /invoices/${invoiceId}`)
  expect(bill.data).toMatchObject({ ...days, dispatchNumber: 'VRL-77 / DC/26-27/0001' })
})

test('goods on a challan and on an order are billed by the price list of their customer', async () => {
  const { make, send, productId, press } = await open()
  const list = await make('/price-lists', { name: 'Hotels' })
  const items = [{ productId, pricePaise: 100_00, minQuantity: 1 }]
  await send(`POST /price-lists/${list.id}/items`, { items })
  const hotel = { displayName: 'Hotel', stateCode: '24', priceListId: list.id }
  const contactId = (await make('/contacts', hotel)).id
  const lines = [{ productId, quantity: '6' }]
  const { id } = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
  await press(`/delivery-challans/${id}/dispatch`)
  const order = await press<Saved<Bill>>('/sales-orders', { contactId, lines })
  // Six at the list price of 100.00 are 600.00, and 5% GST makes 630.00. The request names no
  // price list; it comes from the customer. At the product's own price it would be 720.00.
  expect(order.totalPaise).toBe(630_00)
  // Both ways to a bill are tried, since a challan carries goods and an order carries a deal, and
  // either could lose the list on the way.
  for (const path of [`/delivery-challans/${id}`, `/sales-orders/${order.id}`]) {
    const { invoiceId } = await press<{ invoiceId: string }>(`${path}/convert-to-invoice`)
    const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
    expect(bill).toMatchObject({ totalPaise: 630_00, priceListId: list.id })
  }
})

test('a challan is priced as its bill will be, by the list of its customer', async () => {
  const { make, send, app, press } = await open()
  const goods = { defaultGstRateBps: 1800, hsnCode: '8301' }
  const item = async (own: object) => (await make('/products', { ...goods, ...own })).id
  // The lock has GST in its price and the bolt has not, so the total is right only if each
  // product's own setting is followed.
  const locks = await item({ name: 'Lock', sellingPricePaise: 95_00, priceIncludesTax: true })
  const bolts = await item({ name: 'Bolt', sellingPricePaise: 240_00 })
  await send('POST /inventory/stock-entries', {
    direction: 'IN',
    lines: [locks, bolts].map((productId) => ({ productId, quantity: '60' })),
  })
  const list = await make('/price-lists', { name: 'Contractor' })
  const items = [
    { productId: locks, pricePaise: 84_00, minQuantity: 1 },
    { productId: bolts, pricePaise: 215_00, minQuantity: 1 },
  ]
  await send(`POST /price-lists/${list.id}/items`, { items })
  const site = { displayName: 'Site', stateCode: '24' }
  const others = (await make('/contacts', site)).id
  const contactId = (await make('/contacts', { ...site, priceListId: list.id })).id
  const lines = [
    { productId: locks, quantity: '30' },
    { productId: bolts, quantity: '12' },
  ]
  const { id } = await make('/delivery-challans', {
    contactId: others,
    reason: 'LINE_SALE',
    lines,
  })
  // Reads the paper that the customer would open and returns which of the two totals stand on it.
  // A page with both or with neither fails the comparison too.
  const totalOnPaper = async () => {
    const path = `/billing-deliveries/documents/DELIVERY_CHALLAN/${id}/share-link`
    const { shareUrl } = await press<{ shareUrl: string }>(path)
    const page = await (await app.request(shareUrl)).text()
    return ['6,248.00', '6,018.00'].filter((total) => page.includes(total))
  }
  // This customer has no list: 30 locks at 95.00 with GST are 2850.00, and 12 bolts at 240.00 plus
  // 18% are 3398.40. Together that is 6248.40, shown as 6,248.00 on the paper.
  expect(await totalOnPaper()).toEqual(['6,248.00'])
  await send(`PATCH /delivery-challans/${id}`, { contactId })
  // With the other customer the list applies, and its prices are without GST: 30 at 84.00 and 12
  // at 215.00 are 5100.00, and 18% on top makes 6018.00. Changing the customer has to price the
  // saved lines anew.
  expect(await totalOnPaper()).toEqual(['6,018.00'])
  await press(`/delivery-challans/${id}/dispatch`)
  const path = `/delivery-challans/${id}/convert-to-invoice`
  const { invoiceId } = await press<{ invoiceId: string }>(path)
  const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
  // The bill comes to the same sum as the paper that went with the goods.
  expect(bill.totalPaise).toBe(6018_00)
})

test('what was ordered is billed at its price, and no more than that, on however many challans it goes', async () => {
  const { make, send } = testShop('retail')
  // A pack is ten pieces at 5500.00, which is 550.00 a piece. A single tile costs 585.00 unless
  // something was agreed.
  const pack = { unit: 'PACK', factor: 10, ratePaise: 5_500_00 }
  const tile = { hsnCode: '6907', sellingPricePaise: 585_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { name: 'Tile', ...tile, unitRates: [pack] })
  // The order is made right after the customer, and without a line there is none. Orders of one
  // customer are therefore older or newer in the order in which the test makes them.
  const customer = async (displayName: string, line?: object) => {
    const { id: contactId } = await make('/contacts', { displayName, stateCode: '24' })
    if (line) await make('/sales-orders', { contactId, lines: [{ productId, ...line }] })
    return contactId
  }
  /** What one of them costs on the bill of a challan. */
  const billed = async (contactId: string, quantity: string, more: object = {}) => {
    // Later fields win, so a case can bring its own reason, or its own lines in place of the ones
    // built here.
    const lines = [{ productId, quantity }]
    const sent = { contactId, reason: 'LINE_SALE', lines, ...more }
    const { id } = await make('/delivery-challans', sent)
    // The paper is read before dispatch and before the bill exists, so its price cannot have been
    // copied back from the bill.
    const { data: paper } = await send<Challan>(`GET /delivery-challans/${id}`)
    await make(`/delivery-challans/${id}/dispatch`, {})
    const path = `/delivery-challans/${id}/convert-to-invoice`
    const { data } = await send<{ invoiceId: string }>(`POST ${path}`, {})
    const bill = await send<Bill>(`POST /invoices/${data.invoiceId}/issue`, {})
    const paise = bill.data.lines[0]?.unitPricePaise ?? 0
    // The paper that went along names the same price.
    expect(paper.lines[0]?.valuePaise).toBe(paise)
    return paise / 100
  }
  const agreed = { unitPricePaise: 560_00, priceIncludesTax: false }
  // The first order is for 30 at 560.00, the second for 20 at 570.00.
  const site = await customer('Site', { quantity: '30', ...agreed })
  const next = { quantity: '20', ...agreed, unitPricePaise: 570_00 }
  await make('/sales-orders', { contactId: site, lines: [{ productId, ...next }] })
  const prices = []
  // The challans go one after another, since each uses up part of what was ordered. 20 and 10
  // finish the first order at 560, 15 and 5 finish the second at 570, and one piece more costs the
  // usual 585.
  for (const quantity of ['20', '10', '15', '5', '1']) prices.push(await billed(site, quantity))
  expect(prices).toEqual([560, 560, 570, 570, 585])

  const onApproval = { reason: 'SUPPLY_ON_APPROVAL' }
  const own = { lines: [{ productId, quantity: '5', ratePaise: 555_00 }] }
  // Four cases in which the order gives no price, so the tile costs 585: nobody typed one, the
  // order counts in packs, the name is that of a walk-in customer, or the goods go on approval. In
  // the last case the rate typed on the challan itself wins over the order.
  const others = [
    [await customer('Nobody typed a price', { quantity: '30' }), {}, 585],
    [await customer('Packs', { quantity: '3', unit: 'PACK', ...agreed }), {}, 585],
    [await customer('Walk-in customer', { quantity: '30', ...agreed }), {}, 585],
    [await customer('Approval', { quantity: '30', ...agreed }), onApproval, 585],
    [await customer('Agreed anew', { quantity: '30', ...agreed }), own, 555],
  ] as const
  for (const [contactId, more, price] of others) {
    expect(await billed(contactId, '5', more)).toBe(price)
  }
})

test('whoever bills a deal is told what of it is on bills and challans already', async () => {
  const { make, send, contactId, productId, stock, press, clock } = await open()
  const goods = (quantity: string) => [{ productId, quantity }]
  const told = async (path: string) =>
    (await send<AlreadyBilled>(`GET ${path}/billed-already`)).data
  const tea = (quantity: string) => [{ name: 'Tea', unit: 'PCS', quantity }]
  const bill = async (path: string) => {
    const { invoiceId } = await press<{ invoiceId: string }>(`${path}/convert-to-invoice`)
    return press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
  }
  // This bill is from before the deal and has the same customer and the same goods. It must not be
  // counted towards the deal, and it takes one piece, so that 41 are left.
  const before = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-01T06:00:00Z',
    lines: goods('1'),
  })
  await press(`/invoices/${before.id}/issue`)

  const offer = `/estimates/${(await make('/estimates', { contactId, lines: goods('40') })).id}`
  await press(`${offer}/send`)
  await press(`${offer}/accept`)
  const order = `/sales-orders/${(await make('/sales-orders', { contactId, lines: goods('40') })).id}`
  await press(`${order}/advance`, { amountPaise: 2000_00, source: 'UPI' })
  // The clock stands still unless it is moved. A minute more puts the challans clearly after the
  // quotation and the order.
  clock.now += 60_000
  const challans = []
  for (const quantity of ['30', '10']) {
    const body = { contactId, reason: 'LINE_SALE', lines: goods(quantity) }
    const { id } = await make('/delivery-challans', body)
    challans.push(`/delivery-challans/${id}`)
    await press(`/delivery-challans/${id}/dispatch`)
  }
  const first = await bill(challans[0]!)
  // Of the 40 pieces, 30 are on a bill and 10 are out on the second challan. The first challan is
  // not listed as sent besides, or its 30 would count twice.
  const expected = {
    billed: [{ number: first.invoiceNumber, goods: tea('30') }],
    sent: [{ number: 'DC/26-27/0002', goods: tea('10') }],
  }
  // Quotation and order are two papers about the same goods, with no link between them or to the
  // challans. Both still have to tell the same story.
  expect(await told(offer)).toEqual(expected)
  expect(await told(order)).toEqual(expected)
  // The other challan has goods of its own.
  expect(await told(challans[1]!)).toEqual({ billed: [], sent: [] })
  // 42 pieces less the early bill and the two challans leave one.
  expect(stock()).toBe(1)
  const { invoiceId } = await press<{ invoiceId: string }>(`${offer}/convert-to-invoice`)
  // The draft made from the quotation asks for all 40 again. Whoever opens it sees what is billed
  // and sent already, and that one piece is on hand.
  expect(await told(`/invoices/${invoiceId}`)).toEqual({
    ...expected,
    short: [{ name: 'Tea', onHandQuantity: '1' }],
  })

  // The order may never have a bill of its own: its advance pays this one.
  const advanceOn = async (id: string) =>
    (await send<{ advance: InvoiceAdvance | null }>(`GET /invoices/${id}/advance`)).data.advance
  // The bill is for 30 at 120.00, so 3600.00. The advance of 2000.00 would leave 1600.00 due.
  expect(await advanceOn(first.id)).toMatchObject({
    kind: 'sales-order',
    availablePaise: 2000_00,
    stillDuePaise: first.totalPaise - 2000_00,
  })
  const stranger = (await make('/contacts', { displayName: 'Ravi', stateCode: '24' })).id
  const his = await make('/invoices', {
    contactId: stranger,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: goods('1'),
  })
  await press(`/invoices/${his.id}/issue`)
  expect(await advanceOn(his.id)).toBeNull()
  // An advance belongs to the customer who paid it. It is not offered on a stranger's bill, and
  // asking for it directly is refused too.
  const onHis = await send(`POST ${order}/apply-advance`, { invoiceId: his.id })
  expect(onHis.details?.code).toBe('OTHER_CUSTOMER')
  await press(`${order}/apply-advance`, { invoiceId: first.id })
  const { data: paid } = await send<Saved<Bill>>(`GET /invoices/${first.id}`)
  expect(paid).toMatchObject({
    balanceDuePaise: first.totalPaise - 2000_00,
    onChallan: 'DC/26-27/0001',
  })

  await send(`POST /invoices/${first.id}/cancel`, { reason: 'Typed wrong' })
  // Once the bill is cancelled it no longer counts as billed for the deal.
  expect((await told(offer)).billed).toEqual([])
})

test('what the customer did not keep of a challan is home when the rest is billed', async () => {
  const { make, send, contactId, productId, shop, press } = await open()
  const store = (await make('/godowns', { name: 'Store' })).id
  // The tea came in before there was a godown, so it is placed in the store here. Without that,
  // the figures for the store would not include the 42.
  await press(`/godowns/${store}/place-all`)
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, tracksSerials: true }
  const phoneId = (await make('/products', { ...phone, defaultGstRateBps: 1800 })).id
  const serials = ['A1', 'A2', 'A3']
  const bought = { productId: phoneId, quantity: '3', serials }
  await press('/inventory/stock-entries', { direction: 'IN', godownId: store, lines: [bought] })
  // Three things are compared at once: the tea in the store, the phones in the store, both in
  // thousandths, and the serial numbers in stock. Count and serials have to agree after each step.
  const there = () => [
    placesOf(shop, productId).get(productId)?.get(store),
    placesOf(shop, phoneId).get(phoneId)?.get(store),
    serialsInStock(shop, phoneId).map(({ serialNo }) => serialNo),
  ]
  const lines = [
    { productId, quantity: '10' },
    { productId: phoneId, quantity: '3', serialNumbers: serials },
  ]
  const challan = { contactId, reason: 'SUPPLY_ON_APPROVAL', lines }
  const { id } = await make('/delivery-challans', challan)
  await press(`/delivery-challans/${id}/dispatch`, { godownId: store })
  // Ten teas and three phones have left, so 32 teas, no phone and no serial remain.
  expect(there()).toEqual([32_000, 0, []])

  const bill = await press<{ invoiceId: string }>(`/delivery-challans/${id}/convert-to-invoice`)
  // The customer keeps 7 of 10 teas and one phone, A2. The other 3 teas and 2 phones should be
  // home once the bill is issued.
  const kept = [
    { productId, quantity: '7' },
    { productId: phoneId, quantity: '1', serialNumbers: ['A2'] },
  ]
  const asked = async () => {
    const { data } = await send<AlreadyBilled>(`GET /invoices/${bill.invoiceId}/billed-already`)
    return data.back?.map(({ quantity, unit, name }) => `${quantity} ${unit} ${name}`).toSorted()
  }
  // As long as the draft bills the whole challan, nothing is on its way back, and back is left out
  // of the answer.
  expect(await asked()).toBeUndefined()
  await send(`PATCH /invoices/${bill.invoiceId}`, { lines: kept })
  expect(await asked()).toEqual(['2 PCS Phone', '3 PCS Tea'])
  const issued = await press<Saved<Bill>>(`/invoices/${bill.invoiceId}/issue`)
  // Issuing brings the rest home without a button of its own: 32 and 3 teas make 35, and the
  // phones A1 and A3 are in stock again.
  expect(there()).toEqual([35_000, 2000, ['A1', 'A3']])

  const back = [{ originalInvoiceLineId: issued.lines[0]?.id, quantity: '2' }]
  const damaged = { originalInvoiceId: issued.id, reason: 'Damaged', lines: back }
  await press(`/credit-notes/${(await make('/credit-notes', damaged)).id}/issue`)
  // Two of the billed teas return by credit note, on top of the three that were not billed.
  expect(there()[0]).toBe(37_000)

  const phoneBack = [{ originalInvoiceLineId: issued.lines[1]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { ...damaged, lines: phoneBack })
  await press(`/credit-notes/${note.id}/issue`)
  // A2 comes back as well, so the three phones are in the store although the challan and its bill
  // still stand.
  expect(there()).toEqual([37_000, 3000, serials])

  // Another buyer has one of the phones that were not kept.
  const sold = await make('/invoices', {
    contactId,
    invoiceDate: issued.invoiceDate,
    lines: [{ productId: phoneId, quantity: '1', serialNumbers: ['A1'] }],
  })
  await press(`/invoices/${sold.id}/issue`)
  // Without the bill the other five are out with the customer again, and not what is home.
  await press(`/invoices/${issued.id}/cancel`, { reason: 'Typed wrong' })
  // Five teas are home, 3 that were not kept and 2 by credit note, so the other 5 go back onto the
  // challan and the store stays at 37. A1 is with its new buyer and must not be claimed by the
  // challan again, or soldTwice would name it.
  expect([there(), soldTwice(shop)]).toEqual([[37_000, 2000, ['A2', 'A3']], []])
  await press(`/invoices/${sold.id}/cancel`, { reason: 'Typed wrong' })
  expect(there()).toEqual([37_000, 3000, serials])
  await press(`/delivery-challans/${id}/receive-back`)
  // Taking the challan back brings just the 5 teas that are still out. The phones stay at 3, as
  // none of them is out any more.
  expect(there()).toEqual([42_000, 3000, serials])

  // The customer tried one phone at home, and keeps another.
  const tried = [{ productId: phoneId, quantity: '1', serialNumbers: ['A1'] }]
  const trial = await make('/delivery-challans', { ...challan, lines: tried })
  await press(`/delivery-challans/${trial.id}/dispatch`, { godownId: store })
  const swap = await press<{ invoiceId: string }>(
    `/delivery-challans/${trial.id}/convert-to-invoice`,
  )
  const other = [{ ...tried[0], serialNumbers: ['A3'] }]
  await send(`PATCH /invoices/${swap.invoiceId}`, { lines: other })
  // A3 was in the store and not on the challan, so issuing moves two phones in opposite
  // directions: A1 comes home and A3 leaves. The count goes from 2 to 2, and only the serials show
  // the swap.
  await press(`/invoices/${swap.invoiceId}/issue`, { godownId: store })
  expect(there()).toEqual([42_000, 2000, ['A1', 'A2']])
})

test('a bill that is made anew at another rate still bills what it was made from', async () => {
  const { make, shop, contactId, productId, stock, press, quote } = await open()
  const lines = [{ productId, quantity: '6' }]
  const challan = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
  await press(`/delivery-challans/${challan.id}/dispatch`)
  const offer = await quote()
  await press(`/estimates/${offer.id}/send`)
  await press(`/estimates/${offer.id}/accept`)
  const order = await make('/sales-orders', { contactId, lines })
  // The loop tries a challan, a quotation and an order in turn. They share one stock, so each
  // round compares with the stock it finds after its own first bill.
  for (const source of [
    `/delivery-challans/${challan.id}`,
    `/estimates/${offer.id}`,
    `/sales-orders/${order.id}`,
  ]) {
    const toBill = () => press<{ invoiceId: string }>(`${source}/convert-to-invoice`)
    const { invoiceId } = await toBill()
    const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
    const left = stock()
    const anew = reissue(shop, bill.id, bill.lines[0]!.id, { gstRateBps: 1800 }, 'Wrong rate')
    // The source has to point to the bill made anew. If it still pointed to the old one, or to
    // none, this press would give another bill for the same goods.
    expect((await toBill()).invoiceId).toBe(anew.id)
    await press(`/invoices/${anew.id}/issue`)
    // The new bill takes the place of the old one, so in the end the goods have left once. For the
    // challan they left at dispatch, for the other two with the bill.
    expect(stock()).toBe(left)
  }
})

test('goods that came back are not put into stock again when their challan is cancelled', async () => {
  const { make, send, contactId, productId, stock, press } = await open()
  const body = { contactId, reason: 'SUPPLY_ON_APPROVAL', lines: [{ productId, quantity: '6' }] }
  const { id } = await make('/delivery-challans', { ...body, vehicleNumber: 'GJ01AB1234' })
  await send(`PATCH /delivery-challans/${id}`, { ...body, notes: 'By hand' })
  // A field that is null is emptied, and a field that is not sent stays as it was. That is why the
  // vehicle number survives.
  const emptied = await send<DeliveryChallan>(`PATCH /delivery-challans/${id}`, { notes: null })
  expect(emptied.data).toMatchObject({ notes: null, vehicleNumber: 'GJ01AB1234' })
  await press(`/delivery-challans/${id}/dispatch`)
  await press(`/delivery-challans/${id}/receive-back`)
  // Six pieces come home with the first press. The second must not add six more.
  await press(`/delivery-challans/${id}/receive-back`)
  expect(stock()).toBe(42)
  await press(`/delivery-challans/${id}/cancel`, { reason: 'Came back' })
  // Cancelling normally returns what is out, but here nothing is out any more. A second return
  // would show as 48.
  expect(stock()).toBe(42)
})

test('the challan that goes with a bill takes nothing that the bill has taken', async () => {
  const { make, send, contactId, productId, stock, press } = await open()
  const lines = [{ productId, quantity: '3' }]
  const bill = { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines }
  const { id: invoiceId } = await make('/invoices', bill)
  await press(`/invoices/${invoiceId}/issue`)
  // The invoiceId ties the challan to a bill that was issued before it. The three pieces left with
  // that bill, so dispatch keeps the stock at 39 and does not lower it to 36.
  const body = { contactId, reason: 'LINE_SALE', lines, invoiceId }
  const { id } = await make('/delivery-challans', body)
  const sent = await press<DeliveryChallan>(`/delivery-challans/${id}/dispatch`)
  expect([sent.invoice?.id, stock()]).toEqual([invoiceId, 39])
  // Cancelled, it brings them back; the bill that takes its place takes them again.
  await send(`POST /invoices/${invoiceId}/cancel`, { reason: 'Typed wrong' })
  // Here the bill had taken the goods and not the challan, so cancelling the bill returns them.
  // With a challan that went first, the stock would stay as it is.
  expect(stock()).toBe(42)
  const next = await press<{ invoiceId: string }>(`/delivery-challans/${id}/convert-to-invoice`)
  await press(`/invoices/${next.invoiceId}/issue`)
  expect(stock()).toBe(39)
})

test('quotations and challans are on paper under their own names, and open through a link', async () => {
  const { make, send, app, contactId, productId, press, quote } = await open()
  const { id } = await quote({ validUntil: '2026-12-31T00:00:00.000Z' })
  const paper = `/billing-deliveries/documents/ESTIMATE/${id}`
  // A quotation that was not sent yet has no number to show, so no link is given for it.
  expect((await send(`POST ${paper}/share-link`, {})).details?.code).toBe('NOT_ISSUED')
  await press(`/estimates/${id}/send`)
  const lines = [{ productId, quantity: '6' }]
  const body = { contactId, reason: 'JOB_WORK', lines, vehicleNumber: 'GJ01AB1234' }
  const challan = await make('/delivery-challans', body)
  const pageOf = async (path: string) => {
    const { shareUrl } = await press<{ shareUrl: string }>(`${path}/share-link`)
    return (await app.request(shareUrl)).text()
  }
  const offer = await pageOf(paper)
  for (const text of ['QUOTATION', 'QT/26-27/0001', 'Valid till: 31-12-2026', '472.00']) {
    expect(offer).toContain(text)
  }
  // A quotation must not pass for a bill, so the word may not stand anywhere on the page.
  expect(offer).not.toContain('INVOICE')
  // The challan gets its link without having been dispatched, unlike the quotation above. Its
  // value is six at 120.00.
  const goods = await pageOf(`/billing-deliveries/documents/DELIVERY_CHALLAN/${challan.id}`)
  for (const text of ['DELIVERY CHALLAN', 'Job work', 'GJ01AB1234', '720.00']) {
    expect(goods).toContain(text)
  }
})

test('a form that began before another phone saved the same document is told, and a lost answer is not', async () => {
  const { contactId, productId, make, phone, press } = await open()
  const lines = [{ productId, quantity: '4' }]
  const billed = await make('/invoices', { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines })
  const bill = await press<Saved<Bill>>(`/invoices/${billed.id}/issue`)
  // Credit and debit notes need an issued bill with line ids, which is why one is made before the
  // table of documents.
  const ofBill = { originalInvoiceId: bill.id, reason: 'Agreed' }
  const line = { originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }
  const nextRunAt = '2027-01-01T00:00:00.000Z'
  const documents = {
    '/estimates': { contactId, lines },
    '/delivery-challans': { contactId, reason: 'LINE_SALE', lines },
    '/sales-orders': { contactId, customerName: 'Kiran', lines },
    '/recurring/plans': {
      contactId,
      name: 'Milk',
      cycle: 'MONTHLY',
      nextRunAt,
      invoiceTemplate: { lines },
    },
    '/credit-notes': { ...ofBill, lines: [line] },
    '/sales-debit-notes': { ...ofBill, lines: [{ ...line, additionalUnitPricePaise: 100 }] },
  }
  for (const [path, body] of Object.entries(documents)) {
    const { id, updatedAt } = await make(path, body)
    const save = async (device: string) => {
      const began = { 'X-Base-Version': updatedAt }
      // The bill of a note is set when the note is made and is not part of a change, so it is
      // taken out here. The null in front gives the field to the bodies that have none.
      const { originalInvoiceId: _bill, ...changes } = { originalInvoiceId: null, ...body }
      const { status, details } = await phone(device)(`PATCH ${path}/${id}`, changes, began)
      return details?.code ?? status
    }
    // All three saves name the same old version. The second from phone-1 stands for a phone that
    // did not get the first answer and sends again, so it passes. The same version from phone-2 is
    // refused, because phone-1 has saved since.
    const answers = [await save('phone-1'), await save('phone-1'), await save('phone-2')]
    expect([path, ...answers]).toEqual([path, 200, 200, 'CHANGED_MEANWHILE'])
  }
})

test('what another phone has changed meanwhile is neither issued nor sent off unseen', async () => {
  const { contactId, productId, make, phone, press } = await open()
  const lines = [{ productId, quantity: '4' }]
  const draft = { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines }
  const bill = await press<Saved<Bill>>(`/invoices/${(await make('/invoices', draft)).id}/issue`)
  const line = { originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }
  const drafts = [
    ['/invoices', 'issue', draft],
    ['/delivery-challans', 'dispatch', { contactId, reason: 'LINE_SALE', lines }],
    ['/credit-notes', 'issue', { originalInvoiceId: bill.id, reason: 'Torn', lines: [line] }],
  ] as const
  // The step that gives a document its number or sends the goods off is checked just as a change
  // is, since it would otherwise settle what the person pressing has not seen.
  for (const [path, step, body] of drafts) {
    const { id, updatedAt } = await make(path, body)
    const { originalInvoiceId: _bill, ...changes } = { originalInvoiceId: null, ...body }
    // This change is sent without a version, and passes unchecked. It makes the updatedAt held by
    // phone-1 an old one.
    await phone('phone-2')(`PATCH ${path}/${id}`, changes)
    const go = async (began: object) =>
      (await phone('phone-1')(`POST ${path}/${id}/${step}`, {}, { ...began })).details?.code
    expect([path, await go({ 'X-Base-Version': updatedAt })]).toEqual([path, 'CHANGED_MEANWHILE'])
    // Without the header there is nothing to compare, so the step goes through. This also shows
    // that the refusal before it left the document able to go on.
    expect([path, await go({})]).toEqual([path, undefined])
  }
})

test('nothing is offered for nothing, unless somebody typed that', async () => {
  const { make, send, contactId } = await open()
  // The product has a price of 0, which here means that nobody has entered one.
  const crop = { name: 'Tomato', hsnCode: '0702', defaultGstRateBps: 0, sellingPricePaise: 0 }
  const { id: productId } = await make('/products', crop)
  const write = (more: object) =>
    send('POST /estimates', { contactId, lines: [{ productId, quantity: '5', ...more }] })
  // A blank rate would fall back to that 0 and offer the goods for nothing, so the quotation is
  // refused with the name of the item.
  expect((await write({})).error).toBe('Type a price for "Tomato"')
  // A typed 0 is a decision and is accepted. The check therefore has to tell a missing price from
  // a price of zero.
  expect((await write({ unitPricePaise: 0 })).error).toBeUndefined()
  expect((await write({ unitPricePaise: 18_00 })).error).toBeUndefined()
})
