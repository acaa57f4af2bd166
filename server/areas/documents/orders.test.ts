/*
 * Drives sales orders through the shop's HTTP routes, from taking the order and its advance to the
 * issued bill, and checks that the same money is never counted or asked for twice. Each test
 * builds a fresh shop, through open() except for the last, so totals and voucher numbers start
 * from nothing. The usual path is order, advance, convert-to-invoice, issue and apply-advance, and
 * the order of those calls matters: converting gives only a draft, and an advance can't be applied
 * before the bill is issued. Results are read back both from the routes and from core functions
 * working on the same shop.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import type { PartyBalances } from '#/books/reports/client'
import type { SalesOrder } from '#/documents/orders/client'
import { filterOrders } from '#/documents/orders/sales/rules/orderFilter'
import { statusOf } from '#/documents/orders/sales/rules/orderWords'
import type { ShopDues } from '#/money/dues/client'
import type { ServerInvoice } from '#/sell/issued/change/rules/issuedBill'
import { STANDARD_TERMS } from '#/trade/data/common'
import { warrantyEndsOn } from '#/trade/rules/warranty'
import { type Bill, bills } from '../../core/bills/bills'
import { fitsOn } from '../../core/bills/fitsOn'
import { paiseOn, sumsOf } from '../../core/books/books'
import type { Business } from '../../core/business/business'
import { contactLedger } from '../../core/figures/contactLedger'
import { waitingOrders } from '../../core/orders/salesOrders'
import { orderedRows } from '../../core/orders/voucherFile'
import { payments } from '../../core/payments/payments'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'
import type { Saved } from '../../frame/records'

/**
 * Sets up one customer, two products and an order for both, and hands back their ids with the
 * helpers. Amounts are in paise, with the underscore parting off the last two digits, so 480_00 is
 * 480 rupees. Tests count on this order coming to 609 rupees and on the cake being its first line,
 * so a change of price, rate or line order here alters expected sums further down.
 */
async function open() {
  const { make, send, shop, phone, join } = testShop()
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const cake = { name: 'Cake', hsnCode: '1905', sellingPricePaise: 500_00, defaultGstRateBps: 500 }
  const productId = (await make('/products', cake)).id
  const candle = { ...cake, name: 'Candle', hsnCode: '3406', sellingPricePaise: 50_00 }
  const candleId = (await make('/products', candle)).id
  // Unlike send, which hands back the error for a test to look at, press throws it. Use press for
  // steps that must succeed, so that a refused step fails where it happened, and send where the
  // refusal is what is being tested.
  const press = async <Data = SalesOrder>(path: string, body: object = {}): Promise<Data> => {
    const { data, error } = await send<Data>(`POST ${path}`, body)
    if (error) throw new Error(error)
    return data
  }
  // The cake has a typed price, 480 instead of its 500, while the candle has none and takes the
  // product's. One order thus covers both ways of pricing a line.
  const lines = [
    { productId, quantity: '1', unitPricePaise: 480_00, tradeFields: { eggless: true } },
    { productId: candleId, quantity: '2' },
  ]
  // The advancePaise sent here must have no effect: money counts only once it comes through the
  // order's advance route. A later test finds an advance of 100 on this order, not 999 or 1099.
  const { id } = await make('/sales-orders', {
    kind: 'SALE_ORDER',
    contactId,
    customerName: 'Kiran',
    lines,
    advancePaise: 999_00,
  })
  return { make, send, shop, phone, join, press, id, contactId, productId, candleId }
}

// A price of zero and no price at all must behave alike, so the test runs once with each.
test.each([{ sellingPricePaise: 0 }, {}])(
  'goods without a price, %o, are ordered, and priced before anybody bills them',
  async (price) => {
    const { make, send, press, contactId } = await open()
    const crop = { hsnCode: '0709', unit: 'KGS', defaultGstRateBps: 0, ...price }
    const { id: productId } = await make('/products', { ...crop, name: 'Coriander' })
    const lines = [{ productId, quantity: '8' }]
    const { id } = await make('/sales-orders', { contactId, lines })
    // Called twice on the same order: refused first for want of a price, then accepted once the
    // product has one. The refusal must therefore leave the order fit to be converted.
    const billed = () =>
      send<{ invoiceId: string }>(`POST /sales-orders/${id}/convert-to-invoice`, {})
    expect((await billed()).error).toBe('Type a price for "Coriander"')
    await send(`PATCH /products/${productId}`, { sellingPricePaise: 35_00 })
    const { invoiceId } = (await billed()).data
    const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
    // 8 kilos at 35 rupees with no tax make 280, so the bill took the price set after the order
    // was written.
    expect(bill.totalPaise).toBe(280_00)

    // Nor are they given away on a finished bill.
    const { id: mint } = await make('/products', { ...crop, name: 'Mint' })
    // Sends the bill's first line back as it was returned, so whatever is refused can only be due
    // to the line added after it.
    const change = (...more: object[]) =>
      send<Saved<Bill>>(`PATCH /invoices/${invoiceId}`, { lines: [bill.lines[0], ...more] })
    const added = { productId: mint, quantity: '2' }
    expect((await change(added)).error).toBe('Type a price for "Mint"')
    // A zero typed on the line itself is accepted, unlike a missing price: giving goods away has
    // to be said outright. The total stays at 280.
    const { data } = await change({ ...added, unitPricePaise: 0 })
    expect(data.totalPaise).toBe(280_00)
    // With its id the line is known as one already on the bill, so its zero price stands and
    // needn't be typed again when only the quantity changes.
    const stood = { ...added, id: data.lines[1]?.id, quantity: '3' }
    expect((await change(stood)).error).toBeUndefined()
  },
)

test('the voucher of an advance says for which goods it was left, and when they are due', async () => {
  const { make, shop, id, contactId, productId } = await open()
  const voucher = { kind: 'GOODS' } as const
  // The row for the delivery date is present even when no date was given, with null as its value.
  expect(orderedRows(shop, { sourceId: id, voucher })).toEqual([
    ['Goods', '1 PCS Cake, 2 PCS Candle'],
    ['To be delivered', null],
  ])
  const lines = [{ productId, quantity: '0.5' }]
  const due = { contactId, lines, deliveryDueDate: '2027-01-02' }
  const { id: sourceId } = await make('/sales-orders', due)
  expect(orderedRows(shop, { sourceId, voucher: { kind: 'SERVICES' } })).toEqual([
    ['Services', '0.5 PCS Cake'],
    ['To be delivered', '02-01-2027'],
  ])
  // A source id that belongs to no order gives no rows rather than an error, since vouchers can
  // also be written for other things.
  expect(orderedRows(shop, { sourceId: 'a rental', voucher })).toEqual([])
})

test('typed rates stay, the rest is priced on the day of the bill, and the advance pays it', async () => {
  const { send, press, id, productId, candleId } = await open()
  const order = await press(`/sales-orders/${id}/advance`, { amountPaise: 100_00, source: 'UPI' })
  // 480 and twice 50 with 5 per cent; a sent advance is nobody's money.
  expect(order).toMatchObject({ totalPaise: 609_00, advancePaise: 100_00, balancePaise: 509_00 })
  expect(order.advances?.[0]?.voucher).toMatchObject({ kind: 'GOODS', number: 'RV/26-27/0001' })
  // Both prices change after the order was taken, but only the candle's may reach the bill: 480 +
  // 2 × 60 = 600, and 5 per cent on top makes 630. Had the cake's typed price been lost, the bill
  // would be far higher.
  await send(`PATCH /products/${productId}`, { sellingPricePaise: 900_00 })
  await send(`PATCH /products/${candleId}`, { sellingPricePaise: 60_00 })

  const path = `/sales-orders/${id}/convert-to-invoice`
  const { invoiceId } = await press<{ invoiceId: string }>(path)
  // Converting a second time gives back the same bill, so a repeated press can't bill the order
  // twice.
  expect(await press(path)).toEqual({ invoiceId })
  // The bill is still a draft here, and an advance can be set only against an issued one.
  const early = await send(`POST /sales-orders/${id}/apply-advance`, {})
  expect(early.details?.code).toBe('BILL_NOT_ISSUED')
  const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
  expect(bill.totalPaise).toBe(630_00)
  const offered = await send<{ advance: object }>(`GET /invoices/${invoiceId}/advance`)
  expect(offered.data.advance).toMatchObject({ availablePaise: 100_00, stillDuePaise: 530_00 })
  // Nobody is asked for it a second time meanwhile: not at the till, not on paper, not in a message.
  const asked = async () => {
    const { items } = (await send<ShopDues>('GET /billing-reports/dues')).data
    const { data: open } = await send<ServerInvoice & Bill>(`GET /invoices/${invoiceId}`)
    const { rows } = (await send<PartyBalances>('GET /insights/party-balances')).data
    return [items[0]?.owedPaise, fitsOn(open) - (open.notAskedPaise ?? 0), rows[0]?.advancePaise]
  }
  // The advance isn't applied yet, but the 630 already shows as 530 everywhere, and the party has
  // no loose advance beside it. Applying it below must leave all three figures as they are.
  expect(await asked()).toEqual([530_00, 530_00, 0])
  await press(`/sales-orders/${id}/apply-advance`)
  // The second press must change nothing. Applied twice, the advance would make 200 paid and 430
  // due instead of 100 and 530.
  await press(`/sales-orders/${id}/apply-advance`)
  const { data } = await send<Saved<Bill>>(`GET /invoices/${invoiceId}`)
  expect([data.paidPaise, data.balanceDuePaise]).toEqual([100_00, 530_00])
  expect(await asked()).toEqual([530_00, 530_00, 0])
})

test('what is paid ahead comes off the page of one order, as it will come off its bill', async () => {
  const { make, send, press, productId } = await open()
  const { id: contactId } = await make('/contacts', { displayName: 'Falguni', stateCode: '24' })
  const order = async (unitPricePaise: number) => {
    const lines = [{ productId, quantity: '1', unitPricePaise, priceIncludesTax: true }]
    return (await make('/sales-orders', { contactId, lines })).id
  }
  const [first, next] = [await order(2400_00), await order(500_00)]
  await press(`/sales-orders/${first}/advance`, { amountPaise: 400_00, source: 'CASH' })
  // This payment names no order, so it lies on the customer's account, whereas the 400 above
  // belongs to the first order alone.
  await make('/payments', { contactId, source: 'UPI', amountPaise: 650_00 })
  const asked = async () => {
    const all = await Promise.all(
      [first, next].map((id) => send<SalesOrder>(`GET /sales-orders/${id}`)),
    )
    return all.map(({ data }) => [data.onAccountPaise, data.balancePaise])
  }
  // The first order takes the whole 650: 2400 − 400 − 650 = 1350. Nothing is left for the second,
  // which still asks its full 500. Showing the 650 on both pages would promise the same money
  // twice.
  const told = [
    [650_00, 1350_00],
    [0, 500_00],
  ]
  expect(await asked()).toEqual(told)
  const { invoiceId } = await press<{ invoiceId: string }>(
    `/sales-orders/${first}/convert-to-invoice`,
  )
  // A draft bill changes nothing yet; the order goes on showing the money on account until the
  // bill is issued.
  expect(await asked()).toEqual(told)
  await press(`/invoices/${invoiceId}/issue`)
  // That bill tells of the money itself.
  expect((await asked())[0]).toEqual([0, 1350_00])
  const { items } = (await send<ShopDues>('GET /billing-reports/dues')).data
  expect(items.map(({ owedPaise }) => owedPaise)).toEqual([1350_00])
})

test('an order stays open until its bill is issued, not just made', async () => {
  const { send, shop, press, id } = await open()
  // Each call also compares the filtered list with waitingOrders, so the two ways of counting open
  // orders are held together at all three stages: new, drafted and issued.
  const waiting = async () => {
    const { data } = await send<{ items: SalesOrder[] }>('GET /sales-orders')
    const shown = filterOrders(data.items, { due: 'all', step: 'NEW', sort: 'newest' }, '')
    // The guide names as many.
    expect(waitingOrders(shop)).toHaveLength(shown.length)
    return shown.map((order) => statusOf(order, null).label)
  }
  expect(await waiting()).toEqual(['New'])
  const { invoiceId } = await press<{ invoiceId: string }>(`/sales-orders/${id}/convert-to-invoice`)
  expect(await waiting()).toEqual(['Draft'])
  await press(`/invoices/${invoiceId}/issue`)
  expect(await waiting()).toEqual([])
})

test('an order moves forward only, and its money stays the customer’s when it is cancelled', async () => {
  const { send, shop, press, id, contactId } = await open()
  await press(`/sales-orders/${id}/step`, { step: 'READY' })
  // READY can't go back to NEW. The 409 says that the order's state forbids the step, as it does
  // below for billing a cancelled order.
  expect((await send(`POST /sales-orders/${id}/step`, { step: 'NEW' })).status).toBe(409)
  await press(`/sales-orders/${id}/advance`, { amountPaise: 100_00, source: 'CASH' })
  await press(`/sales-orders/${id}/cancel`)
  expect((await send(`POST /sales-orders/${id}/convert-to-invoice`, {})).status).toBe(409)
  // Cancelling neither deletes the payment nor returns it: the full 100 stays under the customer's
  // name, not applied to anything.
  expect(payments(shop).list()).toMatchObject([
    { contactId, unappliedAmountPaise: 100_00, status: 'UNMATCHED' },
  ])
})

test('a bill does not go on saying what the order said of its advance', async () => {
  const { make, press, contactId, productId } = await open()
  // The terms join the shop's standard sentence for orders to one typed by hand. Only the standard
  // one may be dropped on the way to the bill; the shop's own words must survive.
  const order = {
    contactId,
    lines: [{ productId, quantity: '1' }],
    terms: `${STANDARD_TERMS.salesOrder[0]} Cake is fresh for two days.`,
  }
  const { id } = await make('/sales-orders', order)
  const { invoiceId } = await press<{ invoiceId: string }>(`/sales-orders/${id}/convert-to-invoice`)
  const bill = await press<Saved<Bill>>(`/invoices/${invoiceId}/issue`)
  expect(bill.terms).toBe('Cake is fresh for two days.')
})

test('a change keeps the lines of mere text, and empties what was emptied', async () => {
  const { make, send, id, contactId, productId } = await open()
  const text = { description: 'Delivery', hsnCode: '9965', gstRateBps: 0, unitPricePaise: 40_00 }
  const lines = [
    { productId, quantity: '1' },
    { ...text, quantity: '1' },
  ]
  const body = { contactId, lines, terms: 'Half now', deliveryDueDate: '2026-12-24' }
  const order = await make('/sales-orders', body)
  // The change sends only the product line, yet the text line for delivery stays: 2 × 500 plus 5
  // per cent is 1050, and 40 untaxed makes 1090. For terms and date, null means empty it, which
  // differs from leaving the field out.
  const { data } = await send<SalesOrder>(`PATCH /sales-orders/${order.id}`, {
    lines: [{ productId, quantity: '2' }],
    terms: null,
    deliveryDueDate: null,
  })
  expect(data).toMatchObject({ totalPaise: 1090_00, terms: null, deliveryDueDate: null })
  // One rupee is enough to tie the order to its customer. Moving it afterwards would put one
  // person's money under another's name, so the change is refused with its own code.
  await send(`POST /sales-orders/${id}/advance`, { amountPaise: 1_00, source: 'CASH' })
  const other = await make('/contacts', { displayName: 'Asha' })
  const moved = await send(`PATCH /sales-orders/${id}`, { contactId: other.id })
  expect(moved.details?.code).toBe('ORDER_HAS_ADVANCE')
})

test('an advance is in the till, in the books and on the khata once, whatever becomes of the bill', async () => {
  const { phone, shop, press, id, contactId } = await open()
  const till = phone('till-1')
  const { data: shift } = await till<{ id: string }>('POST /pos-counter-sessions', {
    stationName: 'M1',
    openingFloatPaise: 50_00,
  })
  const path = `POST /sales-orders/${id}/advance`
  // The same key goes with both presses, as when a till repeats a request whose answer was lost.
  // The drawer must hold 50 + 100 = 150, not 250.
  const key = { 'Idempotency-Key': 'press-1' }
  await till(path, { amountPaise: 100_00, source: 'CASH' }, key)
  await till(path, { amountPaise: 100_00, source: 'CASH' }, key)
  const drawer = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  expect(drawer.data).toMatchObject([{ id: shift.id, expectedCashPaise: 150_00 }])

  // The day comes from the shop's own clock, so that the books are asked about the day on which
  // the test's entries were made.
  const today = indiaDay(shop.db.now())
  /** What the order says, what the customer owes in all, and the cash of the books. */
  const stands = async () => {
    const { data } = await till<SalesOrder>(`GET /sales-orders/${id}`)
    const sums = sumsOf(shop, { from: today, to: today })
    const cash = paiseOn(sums, { account: 'money', mode: 'CASH' })
    const owes = contactLedger(shop, contactId, {}).closingBalancePaise
    return [data.status, data.advancePaise, data.balancePaise, owes, cash]
  }
  // An order isn't a debt yet, so the customer stands at −100, in credit by the advance, though
  // the order itself has 509 left to pay.
  expect(await stands()).toEqual(['draft', 100_00, 509_00, -100_00, 100_00])
  const bill = async () => {
    const { invoiceId } = await press<{ invoiceId: string }>(
      `/sales-orders/${id}/convert-to-invoice`,
    )
    await press(`/invoices/${invoiceId}/issue`)
    await press(`/sales-orders/${id}/apply-advance`)
    return invoiceId
  }
  const first = await bill()
  // Issuing adds 609 to what is owed, and 609 − 100 = 509. Cash stays at 100, since applying an
  // advance moves no new money.
  expect(await stands()).toEqual(['converted', 100_00, 509_00, 509_00, 100_00])
  await press(`/invoices/${first}/cancel`, { reason: 'Typed wrong' })
  // Cancelling the bill brings back every figure from before it, including the order's status, so
  // the order can be billed again with the same advance.
  expect(await stands()).toEqual(['draft', 100_00, 509_00, -100_00, 100_00])
  const invoiceId = await bill()
  // The remaining 509 comes by UPI, so the cash in the books must still be 100 at the end while
  // both balances reach zero.
  const rest = { contactId, amountPaise: 509_00, source: 'UPI' }
  const paid = await press<{ id: string }>('/payments', rest)
  await press(`/payments/${paid.id}/allocate`, {
    allocations: [{ invoiceId, amountPaise: 509_00 }],
  })
  expect(await stands()).toEqual(['converted', 100_00, 0, 0, 100_00])
})

test('whoever sees only their own orders has the vouchers of them, whoever took the money', async () => {
  const { send, shop, join, press, contactId, productId } = await open()
  const salesman = join(shop, 'sales')
  chooseAccess(shop, salesman.id, { recordScope: 'OWN', billAnyCustomer: true })
  const lines = [{ productId, quantity: '1' }]
  const { data } = await salesman.send<SalesOrder>('POST /sales-orders', { contactId, lines })
  // The advance is taken from the main login, not the salesman's. Access to the voucher must
  // follow whose order it is, not who took the money.
  const { advances = [] } = await press(`/sales-orders/${data.id}/advance`, {
    amountPaise: 100_00,
    source: 'CASH',
  })
  await send(`POST /sales-orders/${data.id}/cancel`, {})
  // Cancelling comes first, then giving back, which creates the refund voucher whose id is read
  // from the order below.
  await send(`POST /advances/${data.id}/give-back`, {})
  const order = await salesman.send<SalesOrder>(`GET /sales-orders/${data.id}`)
  const back = order.data.advances?.[0]?.refundVouchers?.[0]?.id
  const colleague = join(shop, 'sales', 'colleague')
  chooseAccess(shop, colleague.id, { recordScope: 'OWN' })
  // Both kinds of voucher are tried. The colleague gets 404 rather than a refusal, so the answer
  // doesn't reveal that such a voucher exists.
  for (const path of [advances[0]?.id, `refund/${back}`]) {
    const asked = `GET /advance-vouchers/${path}/pdf` as const
    expect((await salesman.send(asked)).status).toBe(200)
    expect((await colleague.send(asked)).status).toBe(404)
  }
})

test.each([
  ['/sales-orders', []],
  ['/estimates', ['send', 'accept']],
  ['/delivery-challans', ['dispatch']],
])(
  'what a salesman wrote under %s is his sale when the office bills it, and a cashier’s is not',
  async (path, steps) => {
    const { press, shop, join, contactId, productId } = await open()
    const taken = { contactId, reason: 'SUPPLY_ON_APPROVAL', lines: [{ productId, quantity: '1' }] }
    const billed = async (role: 'sales' | 'staff') => {
      const member = join(shop, role, role)
      const { data } = await member.send<{ id: string }>(`POST ${path}`, taken)
      // The steps run one after another because their order counts: an estimate is sent before it
      // is accepted. They are pressed from the main login, so the member has done no more than
      // write the document.
      for (const step of steps) await press(`${path}/${data.id}/${step}`)
      const { invoiceId } = await press<{ invoiceId: string }>(
        `${path}/${data.id}/convert-to-invoice`,
      )
      // The draft is written anew, and by another one than before.
      await member.send(`PATCH /contacts/${contactId}`, { stateCode: '27' })
      await press(`/invoices/${invoiceId}/issue`)
      // The view is narrowed only after the bill is issued, so what the member can then read shows
      // whose sale the bill was put down as.
      chooseAccess(shop, member.id, { recordScope: 'OWN', billAnyCustomer: true })
      const bill = await member.send<Saved<Bill>>(`GET /invoices/${invoiceId}`)
      const dues = await member.send<ShopDues>('GET /billing-reports/dues')
      return [bill.data?.balanceDuePaise, dues.data.owedPaise]
    }
    expect(await billed('sales')).toEqual([525_00, 525_00])
    // The cashier can't open the bill, so there is no balance to read, and his dues come to 0. For
    // the salesman both figures are 500 plus 5 per cent, 525.
    expect(await billed('staff')).toEqual([undefined, 0])
  },
)

test('whoever delivers an order is told where to', async () => {
  const { send, id, contactId } = await open()
  const where = async () => (await send<SalesOrder>(`GET /sales-orders/${id}`)).data.deliveryAddress
  expect(await where()).toBeNull()
  const moved = (address: object) => send(`PATCH /contacts/${contactId}`, address)
  await moved({ billingAddress: { line1: '12 Ring Road', city: 'Surat' } })
  expect(await where()).toBe('12 Ring Road, Surat')
  // The shipping address wins over the billing one, which is still on the contact and served until
  // now. With neither, the order says null.
  await moved({ shippingAddress: { line1: 'Godown 2', city: 'Anand' } })
  expect(await where()).toBe('Godown 2, Anand')
})

test('what an order leaves of its advance comes off what the customer owes, once no bill of it is to come', async () => {
  const { send, press, id, contactId, productId } = await open()
  await press(`/sales-orders/${id}/advance`, { amountPaise: 700_00, source: 'CASH' })
  const lines = [{ productId, quantity: '1' }]
  const other = await press<Saved<Bill>>('/invoices', { contactId, lines })
  await press(`/invoices/${other.id}/issue`)
  const owed = async () => (await send<ShopDues>('GET /billing-reports/dues')).data.owedPaise
  // The 700 is still held for the order, whose bill is yet to come, so the other bill is owed in
  // full: 500 plus 5 per cent is 525.
  expect(await owed()).toBe(525_00)
  const { invoiceId } = await press<{ invoiceId: string }>(`/sales-orders/${id}/convert-to-invoice`)
  // More than its bill comes to, it is set against that at once.
  await press(`/invoices/${invoiceId}/issue`)
  // The order's bill uses 609 of the 700, which frees 91 for the older bill and leaves 434 owed.
  // Once that bill is cancelled the order may be billed again, so the 91 is held back and 525 is
  // owed once more.
  expect(await owed()).toBe(525_00 - (700_00 - 609_00))
  await press(`/invoices/${invoiceId}/cancel`, { reason: 'Typed wrong' })
  expect(await owed()).toBe(525_00)
})

test('whoever pays an order’s bill and an older one with one sum owes nothing', async () => {
  const { send, press, id, contactId, candleId } = await open()
  await press(`/sales-orders/${id}/advance`, { amountPaise: 200_00, source: 'UPI' })
  const lines = [{ productId: candleId, quantity: '2' }]
  const older = await press<Saved<Bill>>('/invoices', { contactId, lines })
  await press(`/invoices/${older.id}/issue`)
  const { invoiceId } = await press<{ invoiceId: string }>(`/sales-orders/${id}/convert-to-invoice`)
  await press(`/invoices/${invoiceId}/issue`)
  const owed = async () => (await send<ShopDues>('GET /billing-reports/dues')).data.owedPaise
  const amountPaise = await owed()
  // The older bill is two candles, 100 plus 5 per cent, and the order's bill is 609 less its
  // advance of 200, so 514 is asked in all.
  expect(amountPaise).toBe(105_00 + 609_00 - 200_00)
  // The order's bill takes all of it, since its advance is not set against it yet.
  const paid = await press<{ id: string }>('/payments', { contactId, amountPaise, source: 'CASH' })
  await press(`/payments/${paid.id}/allocate`, { allocations: [{ invoiceId, amountPaise }] })
  // The 514 leaves only 95 open on a bill of 609, so 105 of the 200 advance is over. That is just
  // what the older bill comes to, and nothing remains owed.
  expect(await owed()).toBe(0)
  // Nor is he asked for the older one again when this one comes to more.
  const { data: bill } = await send<Saved<Bill>>(`GET /invoices/${invoiceId}`)
  const dearer = { originalInvoiceLineId: bill.lines[0]?.id, additionalUnitPricePaise: 10_00 }
  const more = { originalInvoiceId: invoiceId, reason: 'Short', lines: [dearer] }
  const note = await press<{ id: string }>('/sales-debit-notes', more)
  const { totalPaise } = await press<Saved<Bill>>(`/sales-debit-notes/${note.id}/issue`)
  // The debit note raises the price of one line by 10, and only its own total may be owed.
  // Anything above that would mean the older bill was being asked for again.
  expect(await owed()).toBe(totalPaise)
})

test('whoever orders the same each week pays this week’s bill with no advance for the next', async () => {
  const { make, send, press, id, contactId, productId, candleId } = await open()
  const lines = [
    { productId, quantity: '1' },
    { productId: candleId, quantity: '2' },
  ]
  // The second order has the same customer, goods and quantities, so the bill can be told from it
  // only by the order it was made from. The 100 left for next week must not be offered on this
  // week's bill.
  const next = await make('/sales-orders', { contactId, lines })
  await press(`/sales-orders/${next.id}/advance`, { amountPaise: 100_00, source: 'UPI' })
  const { invoiceId } = await press<{ invoiceId: string }>(`/sales-orders/${id}/convert-to-invoice`)
  await press(`/invoices/${invoiceId}/issue`)
  const { data } = await send<{ advance: object }>(`GET /invoices/${invoiceId}/advance`)
  expect(data.advance).toMatchObject({ sourceId: id, availablePaise: 0 })
})

test('what was ordered has its warranty from the day of the bill', async () => {
  const { make, send, shop } = testShop('retail')
  // The shop is given the electronics section beside the general one before the phone is added, as
  // the product carries a trade field for its warranty.
  shop.records<Business>('business').change(shop.id, { tradeSections: ['general', 'electronics'] })
  const contactId = (await make('/contacts', { displayName: 'Kiran' })).id
  const { id: productId } = await make('/products', {
    name: 'Phone',
    hsnCode: '8517',
    sellingPricePaise: 10_000_00,
    defaultGstRateBps: 1800,
    tradeFields: { warrantyMonths: 12 },
  })
  const lines = [{ productId, quantity: '1' }]
  const order = await make('/sales-orders', { kind: 'SALE_ORDER', contactId, lines })
  const path = `POST /sales-orders/${order.id}/convert-to-invoice`
  const { data } = await send<{ invoiceId: string }>(path, {})
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  const bill = bills(shop).get(data.invoiceId)
  // The end of the warranty is worked out from the bill's own date and the product's 12 months. It
  // is looked for on the bill's line, since the order was sent without it.
  const warrantyTill = warrantyEndsOn(indiaDay(bill.invoiceDate), 12)
  expect(bill.lines[0]?.tradeFields).toMatchObject({ warrantyTill })
})
