/*
 * Sells and issues bills in a shop from testShop, edits them, and checks what an edit may alter
 * and what it has to leave alone. The usual path is a sale, through sold or by hand, then a PATCH
 * on the issued invoice with a reason in the header, then another look at the bill, its history,
 * the stock or the bell. Between sale and edit, many tests change the customer, the product or the
 * preferences to see whether the bill follows. Amounts are whole paise, so 100_00 is a hundred
 * rupees.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { type Bill, bills } from '../../core/bills/bills'
import type { Business } from '../../core/business/business'
import { editedLines, rowsOfBill } from '#/sell/issued/change/rules/editedLines'
import { buildItemLines } from '#/documents/rules/docLine'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { products } from '../../core/items/items'
import { contacts } from '../../core/parties/parties'
import { savePreferences } from '../../core/settings/preferences'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'
import type { Saved } from '../../frame/records'

/**
 * The reason is percent-encoded for its way through a header; the history has to show it decoded.
 */
const REASON = { 'X-Edit-Reason': encodeURIComponent('One came back') }

/** A bill of an item, of which part is paid. */
async function sold(item: object, quantity: string, paidPaise: number, header: object = {}) {
  const server = testShop('retail')
  const { make, shop } = server
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const productId = (await make('/products', item)).id
  // The date comes from the shop's own clock. The header is spread last into the invoice, so a
  // caller can put another invoiceDate in its place.
  const invoiceDate = new Date(shop.db.now()).toISOString()
  const lines = [{ productId, quantity }]
  const { id } = await make('/invoices', { contactId, invoiceDate, lines, ...header })
  await make(`/invoices/${id}/issue`, {})
  // The payment names the customer but no bill; the allocation below ties the whole of it to this
  // one.
  const payment = await make('/payments', { source: 'CASH', amountPaise: paidPaise, contactId })
  const allocations = [{ invoiceId: id, amountPaise: paidPaise }]
  await make(`/payments/${payment.id}/allocate`, { allocations })
  return { ...server, id, productId }
}

test('a finished bill changes under its number, never below what was paid, and remembers how', async () => {
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 3333, defaultGstRateBps: 500 }
  const longAgo = { invoiceDate: new Date(Date.now() - 40 * 86_400_000).toISOString() }
  // Three at 3333 are 9999, 5 % GST makes that 10,498.95, and rounding to the rupee gives 10,500,
  // of which 5000 is paid.
  const { send, id, productId, shop } = await sold(tea, '3', 5000, longAgo)
  const read = async () => (await send<Saved<Bill>>(`GET /invoices/${id}`)).data
  const before = await read()
  // Stock is counted in thousandths, so three sold are -3000. Nothing was bought in before, and
  // the sale takes the stock below zero.
  expect(onHandOf(shop, productId)).toBe(-3000)
  // The item is taxed higher by now, the customer has moved, and the shop has other rules: the bill is of its own day.
  products(shop).change(productId, { defaultGstRateBps: 1800, defaultCessBps: 1200 })
  const moved = { stateCode: '27', gstin: '27AAACC1206D1ZG' }
  contacts(shop).change(before.contactId, { ...moved, tcsRateBps: 100, tcsSection: 'OTHER' })
  shop.records<Business>('business').change(shop.id, { registrationType: 'composition' })
  savePreferences(shop, { invoiceRoundOffEnabled: false })
  const change = (quantity: string) => {
    const lines = [{ productId, quantity, unitPricePaise: 3333 }]
    return send(`PATCH /invoices/${id}`, { lines, notes: 'One came back' }, REASON)
  }
  const { contactId, invoiceDate } = before
  // The preview names the bill being edited, so the bill's own tax and rounding have to apply:
  // 6666 and 5 % are 6999.3, rounded to 7000. At the product's new 18 % and 12 % cess it would be
  // about 8666.
  const asked = { contactId, invoiceDate, lines: [{ productId, quantity: '2' }] }
  const { data: priced } = await send('POST /invoices/preview', { ...asked, editOfInvoiceId: id })
  expect(priced).toMatchObject({ totals: { totalPaise: 7000 } })
  // One piece comes to 3500 after rounding, less than the 5000 already paid. The edit is refused,
  // and the next read shows that nothing of it was kept.
  expect((await change('1')).details?.code).toBe('LESS_THAN_PAID')
  expect(await read()).toEqual(before)
  expect((await change('2')).status).toBe(200)
  // The customer is in state 27 by now, yet the bill bears no IGST and keeps its old buyer
  // snapshot. 7000 less the 5000 paid leaves 2000 due.
  expect(await read()).toMatchObject({
    invoiceNumber: before.invoiceNumber,
    totalPaise: 7000,
    igstPaise: 0,
    buyerSnapshot: before.buyerSnapshot,
    balanceDuePaise: 2000,
    editLock: { editable: true },
  })
  expect(onHandOf(shop, productId)).toBe(-2000)

  const { data } = await send<{ versions: object[] }>(`GET /trust/history/invoice/${id}`)
  // The newest version comes first. Field names count the lines from one, and the original has no
  // changes of its own.
  expect(data.versions).toMatchObject([
    {
      version: 2,
      action: 'edit',
      reason: 'One came back',
      changes: expect.arrayContaining([
        { field: 'totalPaise', from: 10_500, to: 7000 },
        { field: 'lines[1].quantity', from: '3', to: '2' },
      ]),
    },
    { version: 1, action: 'original', changes: [] },
  ])
})

test('the history says that 22 carats became 18, and which lorry it was', async () => {
  const { send, make, shop } = testShop('jewellery')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const ring = {
    name: 'Ring',
    hsnCode: '7113',
    defaultGstRateBps: 300,
    sellingPricePaise: 52_000_00,
  }
  const { id: productId } = await make('/products', ring)
  const fields = { metal: 'GOLD', purity: '22K', netWt: '8.400', huid: 'AB12CD' }
  const line = { productId, quantity: '1', unitPricePaise: 52_000_00, tradeFields: fields }
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: new Date(shop.db.now()).toISOString(),
    lines: [line],
  })
  await make(`/invoices/${id}/issue`, {})
  const [sold] = (await send<Saved<Bill>>(`GET /invoices/${id}`)).data.lines
  const tradeFields = { ...fields, purity: '18K' }
  // The line goes back with the id it got at the sale, so that it is compared with its old self
  // and not taken for a new line.
  const changed = { lines: [{ ...line, id: sold?.id, tradeFields }], vehicleNumber: 'GJ03BV7701' }
  expect((await send(`PATCH /invoices/${id}`, changed, REASON)).error).toBeUndefined()
  const { data } = await send<{ versions: object[] }>(`GET /trust/history/invoice/${id}`)
  // toMatchObject wants arrays of the same length, so these two are the whole list: the weight,
  // the price and the huid, sent again unchanged, must not turn up in it.
  expect(data.versions[0]).toMatchObject({
    changes: [
      { field: 'vehicleNumber', from: null, to: 'GJ03BV7701' },
      { field: 'lines[1].purity', from: '22K', to: '18K' },
    ],
  })
})

test('a bill that grows to fifty thousand rupees waits for its customer’s address', async () => {
  // With 18 % GST one comes to ₹24,780.
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 21_000_00 }
  const { send, id, productId, shop } = await sold({ ...phone, defaultGstRateBps: 1800 }, '2', 100)
  const sell = (quantity: string) =>
    send<Saved<Bill>>(`PATCH /invoices/${id}`, { lines: [{ productId, quantity }] }, REASON)
  expect((await sell('3')).details?.code).toBe('ADDRESS_NEEDED')
  // The refused edit left the bill at two phones, 49,560 rupees, just under the limit. The third
  // would take it to 74,340.
  expect(bills(shop).get(id).totalPaise).toBe(49_560_00)
  // A city is address enough here. The edit that follows also takes it into the buyer snapshot,
  // though the bill was issued without one.
  contacts(shop).change(bills(shop).get(id).contactId, { billingAddress: { city: 'Anand' } })
  const { data } = await sell('3')
  expect(data).toMatchObject({
    totalPaise: 74_340_00,
    buyerSnapshot: { billingAddress: { city: 'Anand' } },
  })
})

test('petrol, which bears no GST, is billed without an address', async () => {
  const petrol = { name: 'Petrol', hsnCode: '2710', unit: 'LTR', sellingPricePaise: 95_12 }
  const { send, id, productId } = await sold({ ...petrol, defaultGstRateBps: 0 }, '500', 100)
  // At 95.12 a litre this is 207,409.16 rupees, far above the sum at which the phone's buyer
  // needed an address. The 16 paise are rounded off.
  const lines = [{ productId, quantity: '2180.5' }]
  const { data } = await send<Saved<Bill>>(`PATCH /invoices/${id}`, { lines }, REASON)
  expect(data.totalPaise).toBe(207_409_00)
})

test('a bill of a few tablets is rounded once it has grown', async () => {
  const tablet = { name: 'Tablet', hsnCode: '3004', sellingPricePaise: 2_10, defaultGstRateBps: 0 }
  const { send, id, productId } = await sold(tablet, '4', 8_40)
  // Four tablets came to 840 paise, which were paid to the last paisa. The fifth makes it 1050,
  // which is rounded up to 1100, so the round-off is 50.
  const lines = [{ productId, quantity: '5' }]
  const { data } = await send<Saved<Bill>>(`PATCH /invoices/${id}`, { lines }, REASON)
  expect([data.totalPaise, data.roundOffPaise]).toEqual([11_00, 50])
})

test.each([null, 50])(
  'the TCS of a bill stays as it was collected, once the shop collects %s',
  async (tcsRateBps) => {
    const { send, make, shop } = testShop('retail')
    // The rate has to stand before the sale: 1 % of 1000 rupees is the 10 rupees of TCS that the
    // bill is issued with.
    savePreferences(shop, { tcsRateBps: 100, tcsSection: '206C(1)' })
    const scrap = { name: 'Scrap', hsnCode: '7204', sellingPricePaise: 1000_00 }
    const { id: productId } = await make('/products', { ...scrap, defaultGstRateBps: 0 })
    const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
    const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
    // Paying at the issue settles the TCS as well, which is why the balance is still 0 after an
    // edit of the notes.
    await send(`POST /invoices/${id}/issue`, { paidBy: 'CASH' })

    // With null the shop collects no more, and 50 would make 10 rupees on two pieces. The bill
    // keeps its own 1 %: 2000 rupees and 20 of TCS make 2020.
    savePreferences(shop, { tcsRateBps, tcsSection: null })
    const change = async (more: object) => (await send(`PATCH /invoices/${id}`, more, REASON)).data
    expect(await change({ notes: 'Iron' })).toMatchObject({ tcsPaise: 10_00, balanceDuePaise: 0 })
    const lines = [{ productId, quantity: '2' }]
    expect(await change({ lines })).toMatchObject({ tcsPaise: 20_00, totalPaise: 2020_00 })
    // The section is that of the sale, too, although the preference holds none any more.
    expect((await send('GET /accounting/tcs?direction=collected')).data).toMatchObject({
      sections: [{ section: '206C(1)' }],
    })
  },
)

test('a state that was typed wrong is put right with the customer and this month’s bill', async () => {
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { send, id, shop } = await sold(tea, '1', 100)
  const { data: before } = await send<Saved<Bill>>(`GET /invoices/${id}`)
  /** The bell tells which bills to open: the return would have the tax of the old state. */
  const told = async () =>
    (await send<NotificationPage>('GET /notifications')).data.notifications
      .filter(({ title }) => title === 'Kiran is in another state now')
      .map(({ resourceId }) => resourceId)
  // Another phone number is no other state.
  contacts(shop).change(before.contactId, { phone: '9824012345' })
  expect(await told()).toEqual([])
  contacts(shop).change(before.contactId, { stateCode: '27', gstin: '27AAACC1206D1ZG' })
  expect(await told()).toEqual([id])
  // Only the notes are sent, yet the buyer is read afresh: 5 % of 100 rupees turns into 500 paise
  // of IGST, and the new GSTIN enters the snapshot. The forty-day-old bill of the first test keeps
  // its buyer instead.
  const { data } = await send<Saved<Bill>>(`PATCH /invoices/${id}`, { notes: 'State' }, REASON)
  expect([before.igstPaise, data.igstPaise, data.buyerSnapshot['gstin']]).toEqual([
    0,
    500,
    '27AAACC1206D1ZG',
  ])
  // The notice goes away by itself once the bill has the new state.
  expect(await told()).toEqual([])
})

test('a state that is typed for a large sale leaves the small ones before it alone', async () => {
  const { send, make, shop } = testShop('retail')
  const fan = { name: 'Fan', hsnCode: '8414', sellingPricePaise: 1_900_00, defaultGstRateBps: 1800 }
  const lines = [{ productId: (await make('/products', fan)).id, quantity: '1' }]
  // Counts over the whole shop, so the 1 after the second sale also says that the first sale still
  // has no notice.
  const told = async () => {
    const { data } = await send<NotificationPage>('GET /notifications')
    return data.notifications.filter(({ title }) => title.endsWith('is in another state now'))
      .length
  }
  const sell = async (buyer: object) => {
    const { id: contactId } = await make('/contacts', buyer)
    const { id } = await make('/invoices', { contactId, lines })
    await make(`/invoices/${id}/issue`, {})
    // Neither buyer had a state when the bill of 2242 rupees was issued, and both get the same one
    // now. They differ only in the address that Biju gave before the sale.
    contacts(shop).change(contactId, { stateCode: '32', billingAddress: { city: 'Thrissur' } })
    return told()
  }
  expect(await sell({ displayName: 'Anil' })).toBe(0)
  // This one said where he lives.
  expect(await sell({ displayName: 'Biju', billingAddress: { city: 'Thrissur' } })).toBe(1)
})

test('a state that was put right before a printed bill arrived is put right on the bill, too', async () => {
  const { send, make, shop } = testShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '27' })
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const invoiceDate = new Date(shop.db.now() - 60_000).toISOString()
  const sale = { contactId, invoiceDate, lines: [{ productId, quantity: '1' }] }
  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  const arrive = async (sequence: number, header: object) => {
    // The sale brings state 24 along, against the 27 that the customer has by now, so at first it
    // is taxed as a sale within the state.
    const { id } = await make('/invoices', { ...sale, placeOfSupplyStateCode: '24', ...header })
    // An offline issue hands over the number that the paper already bears, instead of having one
    // given.
    const offline = { sequence, number: `INVM1/26/000${sequence}` }
    await make(`/invoices/${id}/issue`, { offline })
    return id
  }
  const bill = await arrive(1, {})
  // What a guest from elsewhere has eaten here is taxed here.
  const meal = await arrive(2, { tradeFields: { tableOrderId: 'table-order-1' } })
  const { data: bell } = await send<NotificationPage>('GET /notifications')
  expect(bell.notifications.filter(({ resourceId }) => resourceId === meal)).toEqual([])
  expect(bell.notifications).toContainEqual(expect.objectContaining({ resourceId: bill }))
  const taxes = [bill, meal].map(async (id) => {
    // Taken before the PATCH, which may move the tax from CGST to IGST.
    const { cgstPaise } = bills(shop).get(id)
    const { data } = await send<Saved<Bill>>(`PATCH /invoices/${id}`, { notes: 'State' }, REASON)
    return [cgstPaise, data.cgstPaise, data.igstPaise]
  })
  // The tax is 500 paise either way: 250 of CGST and as much again within the state, or 500 of
  // IGST. The plain bill goes from the one to the other, while the meal stays as it was.
  expect(await Promise.all(taxes)).toEqual([
    [250, 0, 500],
    [250, 250, 0],
  ])
})

test('a bill in instalments splits what was not paid down, and counts what came in against the oldest', async () => {
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, defaultGstRateBps: 0 }
  const header = { tradeFields: { instalments: '3' } }
  // 900 rupees less the 400 paid down leave 500. A third is 166.67, and the last instalment is a
  // paisa smaller so that the three add up to 500.00 again.
  const { shop, make, send, id } = await sold(phone, '1', 400_00, header)
  const rows = async () =>
    (await send<{ rows: object[] }>(`GET /instalments/invoice/${id}`)).data.rows
  expect(await rows()).toMatchObject([
    { no: 1, leftPaise: 166_67, state: 'UPCOMING' },
    { no: 2, leftPaise: 166_67, state: 'UPCOMING' },
    { no: 3, leftPaise: 166_66, state: 'UPCOMING' },
  ])

  // On account, as from the list of who owes; and once the shop has come back from a backup.
  const { contactId } = bills(shop).get(id)
  // This payment is allocated to no bill, and still it lowers the oldest instalment: 166.67 less
  // 150.00 leaves 16.67, and the other two stay whole.
  await make('/payments', { source: 'CASH', amountPaise: 150_00, contactId })
  const { data: dues } = await send(`GET /billing-reports/dues/${contactId}`)
  expect(dues).toMatchObject({ bills: [{ balanceDuePaise: 350_00, toRemindPaise: 16_67 }] })
  const left = [{ leftPaise: 16_67 }, { leftPaise: 166_67 }, { leftPaise: 166_66 }]
  expect(await rows()).toMatchObject(left)
  // The 500 rupees are what was owed before the 150 came in. The rows must come out as before, so
  // that payment is neither lost nor counted twice.
  const back = { status: 'OLD', owedWhenBackPaise: 500_00, backOn: indiaDay(shop.db.now()) }
  shop.records<object>('invoice').change(id, back)
  expect(await rows()).toMatchObject(left)
})

test('the history tells of a line that was taken off, and of no change that was sent twice', async () => {
  const soap = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 1000, defaultGstRateBps: 500 }
  const { send, make, id, productId } = await sold(soap, '1', 100)
  const other = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const more = { productId, quantity: '2', unitPricePaise: 900 }
  const { data: first } = await send<Saved<Bill>>(`GET /invoices/${id}`)
  const old = first.lines[0]?.id
  const both = { lines: [{ id: old, productId, quantity: '1' }, more], contactId: other }
  const { data: bill } = await send<Saved<Bill>>(`PATCH /invoices/${id}`, both, REASON)
  // The second line stays and moves up to the first place. Its id shows that it is the same line,
  // so the history must name only the one that went.
  const left = { lines: [{ ...more, id: bill.lines[1]?.id }] }
  for (const _ of [1, 2]) await send(`PATCH /invoices/${id}`, left, REASON)

  const { data } = await send<{ versions: { changes: { field: string }[] }[] }>(
    `GET /trust/history/invoice/${id}`,
  )
  const fields = data.versions.map(({ changes }) => changes.map(({ field }) => field))
  // The original and two edits: the second sending of the same lines changes nothing and adds no
  // version.
  expect(fields).toHaveLength(3)
  expect(fields[0]?.filter((field) => field.startsWith('lines'))).toEqual(['lines[1]'])
  expect(fields[1]).toEqual(expect.arrayContaining(['contactId', 'lines[2]']))
})

test('a bill that is saved as it was read comes to the same paisa, line by line', async () => {
  const { make, send, shop } = testShop('restaurant')
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '27' })).id
  const item = async (more: object) =>
    (
      await make('/products', {
        name: 'Item',
        hsnCode: '3004',
        sellingPricePaise: 99_99,
        defaultGstRateBps: 1200,
        ...more,
      })
    ).id
  const plain = await item({ defaultCessBps: 1200 })
  // A box holds 12 pieces but has its own price, 1100.00 and not 12 times 99.99, so a line by the
  // box cannot be worked out again from the price of a piece.
  const inBoxes = { unit: 'PCS', unitRates: [{ unit: 'BOX', factor: '12', ratePaise: 1100_00 }] }
  const boxed = await item({ name: 'Boxed', ...inBoxes })
  const service = {
    name: 'Fitting',
    sacCode: '998719',
    sellingPricePaise: 333_33,
    defaultGstRateBps: 1800,
  }
  const serviceItemId = (await make('/service-items', service)).id
  // Most of these lines bring a rounding or a field that could get lost on the way: 3.33 % of
  // 299.97 is 9.989, and 1.5 times 77.77 is 116.655, neither of them whole paise.
  const lines = [
    { productId: plain, quantity: '3', discountBps: 333, freeQuantity: '1', description: 'Red' },
    {
      productId: plain,
      quantity: '1.5',
      priceIncludesTax: true,
      unitPricePaise: 77_77,
      discountPaise: 501,
    },
    { productId: boxed, quantity: '2', unit: 'BOX', discountPaise: 999 },
    { productId: plain, quantity: '1', serialNumbers: ['S1'], tradeFields: { finish: 'Matt' } },
    { productId: boxed, quantity: '1', tableService: true },
    { serviceItemId, quantity: '1' },
  ]
  const additionalCharges = [{ name: 'Packing', amountPaise: 50_00, gstRateBps: 1800 }]
  // A discount on the bill is spread over its lines, so the same lines are tried without one, with
  // a percentage, and with a fixed sum beside a taxed charge.
  for (const header of [
    {},
    { billDiscountBps: 750 },
    { billDiscountPaise: 12_34, additionalCharges },
  ]) {
    // The pass before has left this item without boxes and under another unit, so it is put back
    // before the next bill is made.
    products(shop).change(boxed, inBoxes)
    const bill = { contactId, invoiceDate: new Date(shop.db.now()).toISOString(), lines, ...header }
    const { id } = await make('/invoices', bill)
    await make(`/invoices/${id}/issue`, {})
    const stock = onHandOf(shop, boxed)
    const read = async () => (await send<Saved<Bill>>(`GET /invoices/${id}`)).data
    const before = await read()
    // What becomes of an item later is no matter of the bill.
    const now = { name: `Boxed ${id}`, hsnCode: '3005', mrpPaise: 1, unit: 'SET', unitRates: [] }
    products(shop).change(boxed, now)
    // The way that an edit takes: the bill's lines become rows, the rows become lines to send, and
    // editedLines sets these against the old ones.
    const rows = rowsOfBill(before.lines)
    const built = buildItemLines(rows, { rate: true })
    if (!built.ok) throw new Error(built.error)
    // The ids are put back by position, which holds only as long as buildItemLines gives one line
    // for each row, in the same order.
    const edited = built.value.map((line, at) => ({ ...line, id: rows[at]?.lineId }))
    const body = { lines: editedLines(before.lines, edited) }
    expect((await send(`PATCH /invoices/${id}`, body, REASON)).error).toBeUndefined()
    // The edit may move updatedAt, so it is left out of the comparison.
    const { updatedAt: _now, ...after } = await read()
    expect(before).toMatchObject(after)
    expect(onHandOf(shop, boxed)).toBe(stock)
    await send(`POST /invoices/${id}/cancel`, { reason: 'Typed wrongly' }, REASON)
  }
})
