/*
 * Checks what a shop's offers do to a bill: coupons, schemes, loyalty points and price lists. A
 * helper opens a shop with one customer and one product at a round price without tax, so that the
 * totals can be worked out in the head. The tests mostly preview or issue bills through the
 * routes, then change the rule, the clock or the bill and look again. Two questions run through
 * them: which rules hold for a bill already made, and what happens to a bill that was printed
 * without a connection.
 */
import { expect, test } from 'vitest'
import type { CustomerPoints } from '#/desks/retail/client'
import { type Bill, bills } from '#server/core/bills/bills'
import type { Payment } from '#server/core/payments/payments'
import { listedPrices, priceLists } from '#server/core/prices/priceLists'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'

/**
 * A preview prices a bill without saving it, so the tests can ask repeatedly without using up a
 * coupon or points.
 */
interface Preview {
  totals: { totalPaise: number }
  lines: { unitPricePaise: number }[]
}

async function open() {
  const server = testShop()
  const { make, send } = server
  const contactId = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  const productId = (
    await make('/products', {
      name: 'Rice',
      hsnCode: '1006',
      sellingPricePaise: 100_00,
      defaultGstRateBps: 0,
      unitRates: [{ unit: 'BAG', factor: '25', ratePaise: 2300_00 }],
    })
  ).id
  // Builds the body of a bill without sending it. `more` is spread last, so it can replace even
  // the lines or the date.
  const bill = (quantity: string, more: object = {}) => ({
    contactId,
    invoiceDate: '2026-12-22T06:00:00.000Z',
    lines: [{ productId, quantity }],
    ...more,
  })
  // Two steps, draft and then issue, with the bill as it stands after issuing.
  const issue = async (quantity: string, more: object = {}) => {
    const { id } = await make('/invoices', bill(quantity, more))
    return (await send<Saved<Bill>>(`POST /invoices/${id}/issue`, {})).data
  }
  return { ...server, contactId, productId, bill, issue }
}

test('a coupon takes off what its check said, and only as often as it may be used', async () => {
  const { shop, make, send, bill, issue } = await open()
  await make('/offers/coupons', {
    code: 'DIWALI',
    kind: 'PERCENT',
    valueBps: 1000,
    maxDiscountPaise: 50_00,
    minBillPaise: 300_00,
    usageLimit: 1,
  })
  const check = async (basePaise: number) =>
    (await send(`GET /offers/coupons/check?code=diwali&basePaise=${basePaise}`)).data
  // One paisa below the smallest bill of 300.00. At 400.00 ten per cent is 40.00, still under the
  // cap of 50.00.
  expect(await check(299_99)).toMatchObject({ valid: false, discountPaise: 0 })
  expect(await check(400_00)).toEqual({ valid: true, reason: null, discountPaise: 40_00 })
  // Ten per cent off 900 would be 90: the coupon stops at 50.
  const offered = bill('10', { billDiscountBps: 1000, couponCode: 'DIWALI' })
  // 1000.00 less the bill's own 10 % is 900.00, and the coupon takes its 50.00 from that.
  expect((await send<Preview>('POST /invoices/preview', offered)).data.totals.totalPaise).toBe(
    850_00,
  )
  // Typed in small letters it is the same one, and used as well.
  const used = await issue('10', { billDiscountBps: 1000, couponCode: ' diwali' })
  expect(used.totalPaise).toBe(850_00)
  // Written straight into the record, past the clean-up a request would get. The use must still be
  // found in small letters, or the coupon would seem free again.
  bills(shop).change(used.id, { couponCode: 'diwali' })
  expect(await check(400_00)).toMatchObject({ valid: false })
  expect((await send('POST /invoices/preview', offered)).details?.code).toBe('COUPON')

  // A phone without a connection could not know, and the customer has the paper.
  const { id } = await make('/invoices', offered)
  // The coupon is used up, so an ordinary issue is refused. The same draft goes through once it
  // carries the number a registered device has printed, and at the printed total.
  expect((await send(`POST /invoices/${id}/issue`, {})).details?.code).toBe('COUPON')
  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  const offline = { sequence: 1, number: 'INVM1/26/0001' }
  const printed = await send<Saved<Bill>>(`POST /invoices/${id}/issue`, { offline })
  expect(printed.data.totalPaise).toBe(850_00)
})

test('a coupon that was deleted meanwhile holds back no bill that is on paper', async () => {
  const { make, send, bill, clock } = await open()
  const { id: couponId } = await make('/offers/coupons', {
    code: 'GONE',
    kind: 'FLAT',
    valuePaise: 10_00,
  })
  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  await send(`DELETE /offers/coupons/${couponId}`)
  // Puts the date of the bill after the deletion, so it cannot pass as a bill from the coupon's
  // time.
  clock.now += 60_000
  const offered = bill('10', {
    couponCode: 'GONE',
    invoiceDate: new Date(clock.now).toISOString(),
  })
  expect((await send('POST /invoices/preview', offered)).details?.code).toBe('COUPON')
  const { id } = await make('/invoices', offered)
  expect((await send(`POST /invoices/${id}/issue`, {})).details?.code).toBe('COUPON')
  const offline = { sequence: 1, number: 'INVM1/26/0001' }
  const printed = await send<Saved<Bill>>(`POST /invoices/${id}/issue`, { offline })
  expect(printed.data.totalPaise).toBe(990_00)

  // What it took off needs no points: the customer keeps those.
  const both = { ...offered, loyaltyPointsRedeem: 2000, offersPaise: 2010_00 }
  // The bill is 1000.00 and the coupon takes 10.00, so 990.00 is left. At 1.00 a point that needs
  // 990 of the 2000 points offered, and the rest must not be redeemed.
  const next = await make('/invoices', both)
  const { data } = await send<Saved<Bill>>(`POST /invoices/${next.id}/issue`, {
    offline: { sequence: 2, number: 'INVM1/26/0002' },
  })
  expect([data.totalPaise, data.loyaltyPointsRedeemed]).toEqual([0, 990])
})

test('a coupon that has ended still counts on a bill of its time', async () => {
  const { make, send, bill, issue, clock, join, shop } = await open()
  const validTo = new Date(clock.now + 60_000).toISOString()
  const last = { code: 'LAST', kind: 'FLAT', valuePaise: 10_00, validTo }
  const coupon = await make('/offers/coupons', last)
  const made = { couponCode: 'LAST', invoiceDate: new Date(clock.now).toISOString() }
  clock.now += 120_000
  // Issued a minute after the coupon ended but dated before it, and the date on the bill is what
  // counts.
  const { id, totalPaise } = await issue('10', made)
  expect(totalPaise).toBe(990_00)
  const late = { ...made, invoiceDate: new Date(clock.now).toISOString() }
  // The same coupon on a bill dated after its end is refused as soon as the draft is made.
  expect((await send('POST /invoices', bill('10', late))).details?.code).toBe('COUPON')
  const { lines } = bill('9')
  const changed = await send<Saved<Bill>>(`PATCH /invoices/${id}`, { lines })
  // Nine pieces are 900.00, and the coupon still takes its 10.00 although it has ended by now.
  expect(changed.data.totalPaise).toBe(890_00)

  // Nor does it matter what becomes of the coupon later.
  clock.now += 86_400_000
  const later = join(shop)
  // The coupon is now worth 20.00 and switched off. Adding a note to the old bill must neither
  // raise its discount nor drop it, so 890.00 stays.
  const off = { ...last, valuePaise: 20_00, isActive: false }
  expect((await later.send(`PUT /offers/coupons/${coupon.id}`, off)).status).toBe(200)
  const noted = await later.send<Saved<Bill>>(`PATCH /invoices/${id}`, { notes: 'Paid' })
  expect(noted.data.totalPaise).toBe(890_00)
})

test('a bill of this morning can be put right after its coupon was switched off', async () => {
  const { make, bill, issue, clock, join, shop } = await open()
  const coupon = { code: 'NOON', kind: 'PERCENT', valueBps: 1000 }
  const { id: couponId } = await make('/offers/coupons', coupon)
  const { id } = await issue('10', { couponCode: 'NOON' })
  clock.now += 3_600_000
  const { send } = join(shop)
  await send(`PUT /offers/coupons/${couponId}`, { ...coupon, isActive: false })
  const { lines } = bill('5')
  const changed = await send<Saved<Bill>>(`PATCH /invoices/${id}`, { lines })
  // The percentage is taken anew from the changed lines: 500.00 less 10 % is 450.00. The bill does
  // not keep the 100.00 it was first given.
  expect(changed.data.totalPaise).toBe(450_00)
  // The form of a new one was opened before.
  const offered = bill('10', { couponCode: 'NOON' })
  expect((await send('POST /invoices/preview', offered)).details?.code).toBe('COUPON')
})

test('a coupon for one customer works once, and its code is no other’s, also when it is put right', async () => {
  const { make, send, contactId, issue, bill } = await open()
  // No usage limit is set here. That it works once follows from its belonging to a contact.
  const mine = { code: 'KIRAN', kind: 'FLAT', valuePaise: 10_00, contactId }
  const { id } = await make('/offers/coupons', mine)
  await make('/offers/coupons', { code: 'ALL', kind: 'FLAT', valuePaise: 5_00 })
  // Renaming must be checked like adding, or two coupons would share a code. The refused request
  // changes nothing, and the next one sets the value to 20.00.
  expect((await send(`PUT /offers/coupons/${id}`, { ...mine, code: 'ALL' })).status).toBe(409)
  await send(`PUT /offers/coupons/${id}`, { ...mine, valuePaise: 20_00 })
  const used = await issue('10', { couponCode: 'KIRAN' })
  expect(used.totalPaise).toBe(980_00)
  const offered = bill('10', { couponCode: 'KIRAN' })
  const again = async () => (await send('POST /invoices/preview', offered)).error
  expect(await again()).toBe('This coupon has been used already.')
  // All of it came back: she has had nothing for it.
  await creditBill(send, used)
  expect(await again()).toBeUndefined()
})

test('a scheme tells what it gave away, less what came back, also when it is gone', async () => {
  const { make, send, productId, issue } = await open()
  const offer = { name: 'Buy 2 get 1 free', kind: 'BUY_X_GET_Y', buyQty: '2', freeQty: '1' }
  const { id: schemeId } = await make('/offers/schemes', { ...offer, productId })
  // Four are paid for and two come free on the same line, linked to the scheme by its id.
  const lines = [{ productId, quantity: '4', freeQuantity: '2', schemeId }]
  const sold = await issue('4', { lines })
  // Three of the four come back. They count against the paid pieces, so one is left as sold and
  // both free ones still count as given, worth 2 x 100.00.
  const back = [{ originalInvoiceLineId: sold.lines[0]?.id, quantity: '3' }]
  const note = await make('/credit-notes', {
    originalInvoiceId: sold.id,
    reason: 'Torn',
    lines: back,
  })
  await make(`/credit-notes/${note.id}/issue`, {})
  await send(`DELETE /offers/schemes/${schemeId}`)
  expect((await send('GET /offers/schemes')).data).toEqual({ items: [] })
  expect((await send('GET /offers/schemes/report')).data).toMatchObject({
    items: [
      {
        name: 'Buy 2 get 1 free',
        productName: 'Rice',
        bills: 1,
        quantitySold: '1',
        freeQuantity: '2',
        freeValuePaise: 200_00,
      },
    ],
  })
})

test('points come with a paid bill and leave with the next', async () => {
  const { send, contactId, bill, issue } = await open()
  // Issued before points were switched on, so it earns nothing and the 20 pending below come from
  // the next bill alone.
  await issue('1')
  await send('PUT /loyalty/settings', {
    enabled: true,
    earnPoints: 2,
    earnPerPaise: 100_00,
    redeemValuePaise: 5_00,
    minRedeemPoints: 10,
    expiryDays: null,
  })
  // 1000.00 at 2 points for each 100.00 makes 20 points, which stay pending until the bill is
  // paid.
  const { id } = await issue('10')
  const points = async () => (await send(`GET /loyalty/customers/${contactId}`)).data
  expect(await points()).toMatchObject({ balance: 0, pending: 20 })
  const paid = { source: 'UPI', amountPaise: 1000_00, contactId }
  const { data: payment } = await send<Saved<Payment>>('POST /payments', paid)
  // The payment alone does not say what it is for. Allocating it settles the bill and turns the
  // pending points into a balance.
  await send(`POST /payments/${payment.id}/allocate`, {
    allocations: [{ invoiceId: id, amountPaise: 1000_00 }],
  })
  expect(await points()).toMatchObject({ balance: 20, balanceValuePaise: 100_00, pending: 0 })
  // One below the minimum of 10, and one above the balance of 20.
  for (const loyaltyPointsRedeem of [9, 21]) {
    const refused = await send('POST /invoices/preview', bill('10', { loyaltyPointsRedeem }))
    expect(refused.details?.code).toBe('POINTS')
  }
  const used = await issue('10', { loyaltyPointsRedeem: 12 })
  // 12 points at 5.00 take 60.00 off, and 8 points remain.
  expect(used.totalPaise).toBe(940_00)
  expect(await points()).toMatchObject({ balance: 8, redeemed: 12 })

  // It was somebody else who bought.
  const { data: buyer } = await send<{ id: string }>('POST /contacts', { displayName: 'Meena' })
  const moved = await send<Saved<Bill>>(`PATCH /invoices/${used.id}`, { contactId: buyer.id })
  // The points were Kiran's, so they cannot pay for another customer's bill: the total goes back
  // to 1000.00 and he has all 20 again.
  expect(moved.data.totalPaise).toBe(1000_00)
  expect(await points()).toMatchObject({ balance: 20, redeemed: 0 })

  const { data: sold } = await send<Saved<Bill>>(`GET /invoices/${id}`)
  const lines = [{ originalInvoiceLineId: sold.lines[0]?.id, quantity: '5' }]
  const back = { originalInvoiceId: id, reason: 'Too many', lines }
  const { data: note } = await send<{ id: string }>('POST /credit-notes', back)
  await send(`POST /credit-notes/${note.id}/issue`, {})
  // Half of the goods came back, so the bill has earned half of its 20 points.
  expect(await points()).toMatchObject({ earned: 10 })
})

test('points that paid for what came back are the customer’s again', async () => {
  const { send, contactId, issue } = await open()
  const rules = { enabled: true, earnPoints: 4, earnPerPaise: 100_00, redeemValuePaise: 5_00 }
  await send('PUT /loyalty/settings', { ...rules, minRedeemPoints: 10, expiryDays: null })
  const { id: invoiceId } = await issue('10')
  const money = { source: 'UPI', amountPaise: 1000_00, contactId }
  const { data: payment } = await send<Saved<Payment>>('POST /payments', money)
  const allocations = [{ invoiceId, amountPaise: 1000_00 }]
  await send(`POST /payments/${payment.id}/allocate`, { allocations })
  // 1400.00 less 40 points at 5.00 leaves 1200.00. The bill is never paid here, so it earns
  // nothing that would blur the balance.
  const sold = await issue('14', { loyaltyPointsRedeem: 40 })
  const told = async () => {
    const { data } = await send<CustomerPoints>(`GET /loyalty/customers/${contactId}`)
    const { data: bill } = await send<Bill>(`GET /invoices/${sold.id}`)
    return [bill.creditedPaise, data.balance]
  }
  expect(await told()).toEqual([0, 0])
  // Half of the bill comes back: 600.00 in money and 20 of the 40 points. The function returned
  // sets the share anew and does not add to it, so 1 gives 1200.00 and not 1800.00.
  const credit = await creditBill(send, sold, 0.5)
  expect(await told()).toEqual([600_00, 20])
  await credit(1)
  expect(await told()).toEqual([1200_00, 40])
  // The note was wrong: most of the goods stay with her.
  await credit(1 / 14)
  // One piece in fourteen came back: 40 / 14 is 2.86, rounded to 3 points.
  expect((await told())[1]).toBe(3)
})

test('points stay as they were earned, whatever the rules say later, and end when nobody uses them', async () => {
  const { send, contactId, issue, clock, join, shop } = await open()
  // The login in use. `later` replaces it whenever the clock moves, so what follows has to go
  // through `by`; `sell` keeps to the first one and is called only before that.
  let by = send
  // Starts from the same defaults each time, so a rule changed in one call is back to its default
  // in the next unless it is repeated.
  const rules = (more: object) =>
    by('PUT /loyalty/settings', {
      enabled: true,
      earnPoints: 1,
      earnPerPaise: 100_00,
      redeemValuePaise: 1_00,
      minRedeemPoints: 0,
      expiryDays: null,
      ...more,
    })
  const later = (days: number) => {
    clock.now += days * 86_400_000
    by = join(shop).send
  }
  const sell = async (quantity: string, more: object = {}) => {
    const invoiceDate = new Date(clock.now).toISOString()
    const bill = await issue(quantity, { invoiceDate, ...more })
    const paid = { source: 'UPI', amountPaise: bill.totalPaise, contactId }
    const { data: payment } = await send<Saved<Payment>>('POST /payments', paid)
    await send(`POST /payments/${payment.id}/allocate`, {
      allocations: [{ invoiceId: bill.id, amountPaise: bill.totalPaise }],
    })
    return bill
  }
  const points = async () => (await by(`GET /loyalty/customers/${contactId}`)).data
  await rules({})
  // 4260.00 at a point for each 100.00 is 42.6, and only whole points count.
  await sell('42.6')
  expect(await points()).toMatchObject({ balance: 42 })
  await rules({ earnPerPaise: 200_00 })
  await rules({ earnPerPaise: 200_00, enabled: false })
  // Sold and paid while points are switched off. Switching them on again must not reward it
  // afterwards, so 42 stays.
  await sell('10')
  await rules({ earnPerPaise: 200_00 })
  expect(await points()).toMatchObject({ balance: 42 })
  await sell('10')
  // The new rate gives 1000.00 / 200.00 = 5 points, while the 42 from before keep their own.
  expect(await points()).toMatchObject({ balance: 47 })

  // A bill that was paid with points can be changed when a point is dearer by now.
  const { id } = await sell('10', { loyaltyPointsRedeem: 7 })
  later(0.01)
  // A point is now worth 10.00, but the bill keeps the 1.00 it was paid with: 1000.00 less 7.00.
  // It earned 4 points at one per 200.00, so the balance is 47 - 7 + 4 = 44.
  await rules({ redeemValuePaise: 10_00, expiryDays: 5 })
  const changed = await by<Saved<Bill>>(`PATCH /invoices/${id}`, { notes: 'Gift' })
  expect([changed.error, changed.data.totalPaise]).toEqual([undefined, 993_00])
  expect(await points()).toMatchObject({ balance: 44, redeemed: 7 })

  // What was earned last ends, and the oldest goes first.
  later(0.01)
  const invoiceDate = new Date(clock.now).toISOString()
  const { id: unpaid } = await (async () => {
    const line = { lines: [{ productId: changed.data.lines[0]?.productId, quantity: '10' }] }
    const made = await by<{ id: string }>('POST /invoices', { contactId, invoiceDate, ...line })
    await by(`POST /invoices/${made.data.id}/issue`, {})
    return made.data
  })()
  later(9)
  // More than five days have passed, yet nothing has ended: the 44 were earned when points had no
  // end, and the 10 are still waiting for payment.
  expect(await points()).toMatchObject({ balance: 44, pending: 10, ended: 0 })
  const paid = { source: 'UPI', amountPaise: 1000_00, contactId }
  const { data: payment } = await by<Saved<Payment>>('POST /payments', paid)
  const allocations = [{ invoiceId: unpaid, amountPaise: 1000_00 }]
  await by(`POST /payments/${payment.id}/allocate`, { allocations })
  // The five days run from the payment and not from the bill. On the fifth day the 10 points still
  // count, and a day later they are gone.
  later(5)
  expect(await points()).toMatchObject({ balance: 54, ended: 0 })
  later(1)
  expect(await points()).toMatchObject({ balance: 44, ended: 10 })
})

test('a price list prices what nobody typed a price for, by the quantity reached', async () => {
  const { shop, send, productId, bill } = await open()
  const list = priceLists(shop).add({ name: 'Wholesale', isActive: true, defaultOffBps: 500 })
  // Asks for one line through a preview; `line` can add a typed price or another unit to it.
  const priceOf = async (quantity: string, line: object = {}) => {
    const asked = bill(quantity, { priceListId: list.id })
    const lines = [{ ...asked.lines[0], ...line }]
    const { data } = await send<Preview>('POST /invoices/preview', { ...asked, lines })
    return data.lines[0]?.unitPricePaise
  }
  // Nothing is listed for the product yet, so the list's general 5 % comes off its 100.00.
  expect(await priceOf('1')).toBe(95_00)
  for (const [minQuantity, pricePaise] of [
    [5, 90_00],
    [20, 80_00],
  ] as const) {
    listedPrices(shop).add({ priceListId: list.id, productId, minQuantity, pricePaise })
  }
  // Once the product has prices of its own in the list, the general 5 % no longer applies. Below
  // the first step of 5 the normal price holds.
  expect(await priceOf('4.999')).toBe(100_00)
  expect(await priceOf('19')).toBe(90_00)
  expect(await priceOf('20')).toBe(80_00)
  // A price somebody typed beats the list.
  expect(await priceOf('20', { unitPricePaise: 99_00 })).toBe(99_00)
  // A bag is 25 pieces at the listed 80.00, so 2000.00 and not the 2300.00 the product asks for a
  // bag.
  expect(await priceOf('20', { unit: 'BAG' })).toBe(2000_00)
  priceLists(shop).change(list.id, { isActive: false })
  expect(await priceOf('20')).toBe(100_00)
})
