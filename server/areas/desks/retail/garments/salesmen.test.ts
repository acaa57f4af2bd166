/*
 * Checks commission and brand sales through the routes: rates are set, goods are sold, returned or
 * exchanged, and the sheets are read back in paise. The tests start from `open`, which builds a
 * shop with one salesman and helpers bound to it. Time moves only when a test or `sell` moves the
 * shop's clock, so the order of sales, payments and changes is exact.
 */
import { expect, test } from 'vitest'
import type { SalesmanSheet } from '#/desks/retail/garments/commission/client'
import type { Bill } from '#server/core/bills/bills'
import { balancesAt } from '#server/core/books/books'
import { addCategory } from '#server/core/items/categories'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'

/**
 * Builds the shop and its helpers. They share one clock and one customer, so a test names just the
 * goods, the rates and the seller that matter to it.
 */
async function open() {
  const server = testShop('garments', '2027-03-10T06:00:00Z')
  const { make, send, shop, join, clock } = server
  const ravi = join(shop, 'sales', 'Ravi')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const category = (name: string, parentId: string | null = null) =>
    addCategory(shop, name, parentId).id
  const item = async (name: string, categoryId: string | null, more: object = {}) =>
    (
      await make('/products', {
        name,
        categoryId,
        hsnCode: '6204',
        defaultGstRateBps: 500,
        negativeStockPolicy: 'ALLOW',
        ...more,
      })
    ).id
  // Sells one piece per line and returns the bill as issued. Prices are in rupees before tax, so
  // the expected sales can be added up from the arguments. `by` decides who writes the bill, which
  // matters when no salesperson is named.
  const sell = async (lines: [string, number][], more: object = {}, by = send) => {
    // A minute passes before each bill, so no two bills share a moment and a later settlement or
    // change can be told from them.
    clock.now += 60_000
    const { data } = await by<Saved<Bill>>('POST /invoices', {
      contactId,
      invoiceDate: new Date(clock.now).toISOString(),
      lines: lines.map(([productId, rupees]) => ({
        productId,
        quantity: '1',
        unitPricePaise: rupees * 100,
        priceIncludesTax: false,
      })),
      ...more,
    })
    return (await by<Saved<Bill>>(`POST /invoices/${data.id}/issue`, {})).data
  }
  const rate = (body: object) => send('PUT /garments/commission-rates', body)
  const sheet = async (query = '') =>
    (await join(shop).send<SalesmanSheet>(`GET /garments/commission?${query}`)).data
  return { ...server, ravi, category, item, sell, rate, sheet }
}

test('a salesman earns by his goods, also of a sub-category, and is paid once whatever period is open', async () => {
  const { category, item, sell, rate, sheet, ravi, make, send, clock, shop } = await open()
  const women = category('Women')
  const [sarees, kurtas] = [category('Sarees'), category('Kurtas', women)]
  const [saree, kurta, belt] = [
    await item('Saree', sarees),
    await item('Kurta', kurtas),
    await item('Belt', null),
  ]
  // Three rates overlap: 1.5% for the person, 2% for a category, 5% for the person in one
  // category. The closest match wins, and the category's rate goes before the person's general
  // one.
  await rate({ userId: ravi.id, rateBps: 150 })
  await rate({ categoryId: women, rateBps: 200 })
  await rate({ userId: ravi.id, categoryId: sarees, rateBps: 500 })
  expect((await rate({ rateBps: 100 })).error).toBe('Pick a person or a category, and the %')
  // The charge must not show up in the sales or the commission expected below.
  const packing = [{ name: 'Packing', amountPaise: 500_00, gstRateBps: 1800 }]
  const his = { salespersonUserId: ravi.id, additionalCharges: packing }
  const bill = await sell(
    [
      [saree, 1_200],
      [saree, 1_800],
      [kurta, 1_000],
    ],
    his,
  )
  // One that names nobody was sold by whoever wrote it.
  await sell([[belt, 800]], {}, ravi.send)
  // Sales are 1,200 + 1,800 + 1,000 + 800 = 4,800 rupees, without tax or packing. Commission is 5%
  // of 3,000 = 150, 2% of 1,000 = 20 through the category above Kurtas, and 1.5% of 800 = 12,
  // together 182.
  expect((await sheet()).items.find(({ userId }) => userId === ravi.id)).toMatchObject({
    salesPaise: 4_800_00,
    duePaise: 182_00,
  })
  const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }]
  const back = { originalInvoiceId: bill.id, reason: 'Colour', lines }
  const note = await make('/credit-notes', back)
  await make(`/credit-notes/${note.id}/issue`, {})
  // The saree of 1,200 came back, which takes off 5% of it: 182 - 60 = 122.
  expect(await sheet()).toMatchObject({ totalDuePaise: 122_00 })

  const settle = (amountPaise: number, headers = {}) =>
    send(
      'POST /garments/commission/settle',
      { userId: ravi.id, amountPaise, paymentSource: 'CASH' },
      headers,
    )
  // One paisa more than is due is refused, and nothing is paid.
  expect((await settle(122_01)).error).toMatch(/Only ₹122.00 of commission is due/)
  await settle(50_00, { 'Idempotency-Key': 'once' })
  // The same key sent again must not pay again: 122 - 50 leaves 72, not 22.
  await settle(50_00, { 'Idempotency-Key': 'once' })
  clock.now += 30 * 86_400_000
  // The last period lies before any sale, yet the row is still there with the same 72. What is due
  // does not depend on the days asked for.
  for (const query of ['', 'from=2027-03-01&to=2027-03-31', 'from=2026-01-01&to=2026-01-31']) {
    expect((await sheet(query)).items).toMatchObject([{ userId: ravi.id, duePaise: 72_00 }])
  }
  // The books agree that 50 rupees went out once.
  expect(balancesAt(shop, '2027-03-31').find(({ account }) => account === 'expenses')?.paise).toBe(
    50_00,
  )
})

test('whoever was paid for goods keeps it when those move to another category', async () => {
  const { category, item, sell, rate, sheet, ravi, send, clock } = await open()
  const [kurtas, sarees] = [category('Kurtas'), category('Sarees')]
  const kurta = await item('Kurta', kurtas)
  await rate({ categoryId: kurtas, rateBps: 500 })
  await rate({ categoryId: sarees, rateBps: 100 })
  const due = async () => (await sheet()).items[0]?.duePaise ?? 0
  await sell([[kurta, 1_000]], { salespersonUserId: ravi.id })
  // The clock moves on both sides of the payment, so the first bill lies clearly before it and the
  // second clearly after.
  clock.now += 60_000
  const paid = { userId: ravi.id, amountPaise: 50_00, paymentSource: 'CASH' }
  await send('POST /garments/commission/settle', paid)
  clock.now += 60_000
  await sell([[kurta, 1_000]], { salespersonUserId: ravi.id })
  // Two bills at 5% earned 100, of which 50 is paid.
  expect(await due()).toBe(50_00)
  clock.now += 60_000
  await send(`PATCH /products/${kurta}`, { categoryId: sarees })
  // The paid bill keeps its 50 and the unpaid one now earns 1% of 1,000, so 50 + 10 - 50 = 10.
  // Were the paid bill counted anew as well, it would be 20 - 50, less than nothing.
  expect(await due()).toBe(10_00)
})

test('whoever sold a bill earns on what it is exchanged for, though another exchanges it', async () => {
  const { item, sell, rate, ravi, send, sheet } = await open()
  const [kurta, shirt] = [
    await item('Kurta', null),
    await item('Shirt', null, { sellingPricePaise: 1_500_00, priceIncludesTax: false }),
  ]
  await rate({ userId: ravi.id, rateBps: 1_000 })
  // A till names no salesman.
  const { id, contactId, lines } = await sell([[kurta, 1_000]], {}, ravi.send)
  // The exchange is sent by somebody else and its new bill names no salesperson, so the seller has
  // to be taken from the original bill.
  const { error } = await send('POST /exchanges', {
    originalInvoiceId: id,
    returnLines: [{ originalInvoiceLineId: lines[0]?.id, quantity: '1' }],
    newBill: { contactId, lines: [{ productId: shirt, quantity: '1' }] },
    reason: 'Size',
  })
  expect(error).toBeUndefined()
  // At 10%, the kurta earned 100 and lost it on return, and the shirt of 1,500 earns 150.
  expect((await sheet()).items).toMatchObject([{ userId: ravi.id, duePaise: 150_00 }])
})

test('a salesman sees his own commission and nobody else’s', async () => {
  const { item, sell, rate, ravi } = await open()
  const belt = await item('Belt', null)
  const { id: owner } = (await open()).owner
  await rate({ userId: ravi.id, rateBps: 1_000 })
  await rate({ userId: owner, rateBps: 1_000 })
  await sell([[belt, 100]], { salespersonUserId: ravi.id })
  await sell([[belt, 900]])
  // The sheet, the bills, the payouts and the file each need their own refusal, as any one of them
  // would show what others earn.
  for (const path of ['', '/bills', '/payouts', '/export?format=csv']) {
    expect((await ravi.send(`GET /garments/commission${path}`)).status).toBe(403)
  }
  // His own page has 10% of his 100 rupees; the bill of 900 is neither in the sum nor in the list.
  expect((await ravi.send('GET /garments/commission/mine')).data).toMatchObject({
    me: { salesPaise: 100_00, duePaise: 10_00, settledPaise: 0 },
    bills: [{ customerName: 'Asha', commissionPaise: 10_00 }],
  })
})

test('sales by brand leave out what came back, and never add metres to pieces', async () => {
  const { item, sell, send, make } = await open()
  const shirt = await item('Shirt', null, { brand: 'Lehar', unit: 'PCS' })
  const cloth = await item('Cloth', null, { brand: 'Lehar', unit: 'MTR' })
  const plain = await item('Belt', null)
  // The two shirts are separate lines, so one can be returned while the other stays sold.
  const bill = await sell([
    [shirt, 500],
    [shirt, 500],
    [cloth, 200],
    [plain, 100],
  ])
  const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }]
  const back = { originalInvoiceId: bill.id, reason: 'Size', lines }
  const note = await make('/credit-notes', back)
  await make(`/credit-notes/${note.id}/issue`, {})
  // Lehar keeps one shirt of 500 and the cloth of 200, so 700, with the returned 500 shown apart.
  // Pieces and metres stand side by side in the quantity. Goods without a brand gather under a
  // dash.
  expect((await send('GET /garments/sales-by-attribute?groupBy=brand')).data).toEqual({
    items: [
      { value: 'Lehar', quantity: '1 PCS + 1 MTR', salesPaise: 700_00, returnedPaise: 500_00 },
      { value: '—', quantity: '1 PCS', salesPaise: 100_00, returnedPaise: 0 },
    ],
  })
  expect((await send('GET /garments/sales-by-attribute?groupBy=cost')).status).toBe(400)
})
