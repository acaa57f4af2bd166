/*
 * Tests the restaurant's reports and the payouts of delivery apps through the server's routes, on
 * a shop made afresh for each test. The helper makes two dishes, sends orders in as a waiter's
 * phone would, and settles them into bills. The first test builds a day out of splits, tips,
 * cancelled bills, refunds and voids and reads the report once at the end, so each step before it
 * shifts the expected figures. The other two follow an app's money from its set-up to the bank.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { RestaurantReport } from '#/desks/restaurant/types/reports'
import { deliveryApps } from '#server/core/restaurant/deliveryApps'
import type { SettleResult } from '#/desks/restaurant/types/settle'
import { bills } from '#server/core/bills/bills'
import { orders } from '#server/core/restaurant/orders'
import { expenses } from '#server/core/expenses/entries'
import { keepConsent } from '#server/core/consents'
import { savePreferences } from '#server/core/settings/preferences'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'

/**
 * 05:30 UTC is 11:00 in India, in the same hour as the report's single row by hour.
 */
const OPENED = '2026-12-22T05:30:00.000Z'
const WHY = { 'X-Edit-Reason': 'Typed%20wrongly' }
/**
 * Fifteen characters, the last of which is a check character. A test below swaps just that one to
 * get a GSTIN that is refused.
 */
const APP = '24AAFCB7707D1CB'

async function restaurant() {
  const server = testShop('restaurant')
  const { make, send } = server
  // Returns the product in the shape of an order's item, so that `order` can spread it and a test
  // can override its price.
  const dish = async (name: string, sellingPricePaise: number) => {
    const item = { name, hsnCode: '996331', defaultGstRateBps: 500, sellingPricePaise }
    return { productId: (await make('/products', item)).id, unitPricePaise: sellingPricePaise }
  }
  const [thali, lassi] = [await dish('Thali', 230_00), await dish('Lassi', 70_00)]
  // Item ids come from the order and the place in the list, such as `o1-0`, so one order id must
  // not be used twice in a test. `more` is spread last and overrides the table and the order type.
  const order = (id: string, dishes: [typeof thali, quantity: string][], more: object = {}) =>
    send('POST /restaurant/sync', {
      orders: [{ id, orderType: 'DINE_IN', tableId: 't1', openedAt: OPENED, ...more }],
      kots: [],
      items: dishes.map(([what, quantity], at) => ({
        ...what,
        quantity,
        id: `${id}-${at}`,
        orderId: id,
        status: 'SENT',
      })),
    })
  // Gives back the ids of the bills in their order: one for a whole table, three for a split in
  // three.
  const settle = async (id: string, how: object = {}) => {
    const { data } = await send<SettleResult>(`POST /restaurant/orders/${id}/settle`, {
      split: 'NONE',
      ...how,
    })
    return data.invoices.map((bill) => bill.id)
  }
  return { ...server, thali, lassi, order, settle }
}

// Thali: 3 on o1 and 1 on o2, less 1 refunded, is 3, or 690.00 without GST. Lassi: 2 and 1 late is
// 3, or 210.00. The dine-in value is 690.00 less 230.00, so 460.00; takeaway is 370.00 and 70.00,
// so 440.00. The cancelled o3 and the refunded free dish add nothing.
test('the owner reads what was eaten: no cancelled bill, and what was refunded is taken off', async () => {
  const { order, settle, send, make, thali, lassi, shop, join, app, owner } = await restaurant()
  await order('o1', [[thali, '3']])
  await order(
    'o2',
    [
      [thali, '1'],
      [lassi, '2'],
    ],
    { orderType: 'TAKEAWAY', tableId: null, tokenNumber: 1 },
  )
  await order('o3', [[thali, '2']], { tableId: 't2' })
  // A dish that is split in three is still one dish.
  const [first] = await settle('o1', { split: 'EQUAL', parts: 3, tipPaise: 40_00 })
  await settle('o2', { tipPaise: 15_00 })
  // One more that a waiter without a signal had taken: its bill has no tip.
  const late = { ...lassi, id: 'late', orderId: 'o2', quantity: '1', status: 'SENT' }
  await send('POST /restaurant/sync', { orders: [], kots: [], items: [late] })
  // Since o2 is billed by now, the late lassi goes to an order that follows it, whose id o2 keeps
  // in `continuedAs`. That is why takeaway counts two orders.
  await settle(orders(shop).get('o2').continuedAs ?? '')
  const [wrong] = await settle('o3')
  await send(`POST /invoices/${wrong}/cancel`, {}, WHY)
  // Split in three, the first bill holds one thali of the three, so the note for quantity 1 takes
  // back that whole share.
  const [line] = bills(shop).get(first ?? '').lines
  const note = await make('/credit-notes', {
    originalInvoiceId: first,
    reason: 'SALES_RETURN',
    lines: [{ originalInvoiceLineId: line?.id, quantity: '1' }],
  })
  await make(`/credit-notes/${note.id}/issue`, {})
  await send('POST /restaurant/sync', {
    orders: [{ id: 'o4', orderType: 'DINE_IN', tableId: 't4', openedAt: OPENED }],
    kots: [],
    items: [
      {
        ...lassi,
        id: 'void',
        orderId: 'o4',
        quantity: '1',
        status: 'VOID',
        voidReason: 'Spilled',
      },
      { ...lassi, id: 'four', orderId: 'o4', quantity: '4', status: 'SENT' },
    ],
  })
  // Fewer than the kitchen was told are cancelled ones, too.
  const less = { id: 'four', quantity: '1', voidReason: 'Typed twice' }
  // Sent twice, as a phone does that got no answer. From 4 to 1 is three cancelled, and the second
  // sending must not make it six.
  for (const items of [[less], [less]]) {
    await send('POST /restaurant/sync', { orders: [], kots: [], items })
  }

  // On the house, and sent back.
  await order('free', [[{ ...lassi, unitPricePaise: 0 }, '1']], { tableId: 't5' })
  const [free = ''] = await settle('free')
  const back = await make('/credit-notes', {
    originalInvoiceId: free,
    reason: 'SALES_RETURN',
    lines: [{ originalInvoiceLineId: bills(shop).get(free).lines[0]?.id, quantity: '1' }],
  })
  await make(`/credit-notes/${back.id}/issue`, {})

  const { data } = await send<RestaurantReport>(
    'GET /restaurant/reports?from=2026-12-22&to=2026-12-22',
  )
  expect(data).toMatchObject({
    bestSellers: [
      { name: 'Thali', quantity: '3', valuePaise: 690_00 },
      { name: 'Lassi', quantity: '3', valuePaise: 210_00 },
    ],
    byHour: [{ hour: 11, orders: 3, valuePaise: 900_00 }],
    byOrderType: [
      { orderType: 'DINE_IN', orders: 1, valuePaise: 460_00 },
      { orderType: 'TAKEAWAY', orders: 2, valuePaise: 440_00 },
    ],
    // One waiter, one day.
    tips: [{ day: '2026-12-22', amountPaise: 55_00 }],
    voids: [
      { name: 'Lassi', quantity: '3', reason: 'Typed twice' },
      { name: 'Lassi', quantity: '1', reason: 'Spilled' },
    ],
  })
  // Bills are counted here, not orders: three of o1, one each of o2, its late lassi and the free
  // dish make six. The cancelled one is left out.
  const waiters = await send('GET /insights/trade/waiterSales?from=2026-12-22&to=2026-12-22')
  expect(waiters.data).toMatchObject({ rows: [{ bills: 6 }] })
  const csv = await app.request(
    '/api/v1/restaurant/reports/export?format=csv&from=2026-12-22&to=2026-12-22&lang=hi',
    { headers: { Authorization: `Bearer ${owner.token}` } },
  )
  // The `s` flag lets the dot cross line ends, since the Hindi heading and the dish stand on
  // different lines.
  expect([csv.status, csv.headers.get('Content-Type'), await csv.text()]).toEqual([
    200,
    expect.stringContaining('text/csv'),
    expect.stringMatching(/डिश.*Thali/su),
  ])
  expect(await join(shop, 'captain').send('GET /restaurant/reports')).toMatchObject({ status: 403 })
})

test('an app’s payout pays its bills with what reached the bank, its commission and its TDS', async () => {
  const { order, settle, send, shop, thali, make } = await restaurant()
  // Its bills for the commission have come before.
  const supplier = await make('/contacts', { displayName: 'Swiggy', type: 'VENDOR' })
  const put = (body: object) => send('PUT /restaurant/aggregators/SWIGGY', body)
  expect(await put({ isActive: true })).toMatchObject({
    error: 'Type the GSTIN of the app first: it pays the GST on these orders.',
  })
  // The check character is changed from B to A and nothing else, so only a check of that character
  // can refuse it.
  expect(await put({ gstin: `${APP.slice(0, 14)}A`, isActive: true })).toMatchObject({
    status: 400,
  })
  await put({ isActive: true, gstin: APP.toLowerCase(), displayName: 'Swiggy' })
  expect((await send('GET /restaurant/aggregators')).data).toEqual({
    items: [
      {
        platform: 'SWIGGY',
        displayName: 'Swiggy',
        gstin: APP,
        isActive: true,
        contactName: 'Swiggy',
      },
    ],
  })
  await put({ displayName: 'Swiggy, Paldi' })
  // Two at 320.00 make a bill of 640.00 with no GST on top, because the app pays the tax on its
  // orders.
  await order('o1', [[{ ...thali, unitPricePaise: 320_00 }, '2']], {
    orderType: 'DELIVERY',
    source: 'SWIGGY',
  })
  const [billId] = await settle('o1')
  expect(bills(shop).get(billId ?? '').buyerSnapshot['displayName']).toBe('Swiggy, Paldi')
  expect(bills(shop).get(billId ?? '').totalPaise).toBe(640_00)
  // The parts add up to the bill: 488.32 to the bank, 128.00 commission, 23.04 GST on that at 18%,
  // and 0.64 TDS make 640.00. The expense below is 128.00 and 23.04, so 151.04.
  const payout = {
    platform: 'SWIGGY',
    payoutDate: '2026-12-22',
    netPaise: 488_32,
    commissionPaise: 128_00,
    commissionGstRateBps: 1800,
    tdsPaise: 64,
    reference: 'UTR 1',
  }
  const press = { 'Idempotency-Key': 'one press' }
  const settled = { settlesPaise: 640_00, billsSettled: 1, advancePaise: 0 }
  expect((await send('POST /restaurant/aggregator-payouts', payout, press)).data).toEqual(settled)
  // The same key gives the same answer and books nothing more: the list of expenses below still
  // has one entry.
  expect((await send('POST /restaurant/aggregator-payouts', payout, press)).data).toEqual(settled)
  expect(bills(shop).get(billId ?? '').balanceDuePaise).toBe(0)
  expect(expenses(shop).list()).toMatchObject([
    { category: 'Aggregator commission', totalPaise: 151_04, gstPaise: 23_04, vendorGstin: APP },
  ])
  const contactId = deliveryApps(shop).get('SWIGGY').contactId
  // The app got a contact of its own, although a vendor of the same name was there. Payouts and
  // commission both run through it, and its ledger ends at zero.
  expect(contactId).not.toBe(supplier.id)
  expect((await send(`GET /contacts/${contactId}/ledger`)).data).toMatchObject({
    closingBalancePaise: 0,
  })
})

test('what an app pays is written down as its payout, where that can be done', async () => {
  const { send, shop, join, make } = await restaurant()
  await send('PUT /restaurant/aggregators/ZOMATO', { isActive: true, gstin: APP })
  const { contactId } = deliveryApps(shop).get('ZOMATO')
  const paid = { contactId, source: 'BANK', amountPaise: 1_787_76 }
  // The same payment is sent before the preference for apps is switched on. Only afterwards is it
  // stopped and pointed to the payout.
  await make('/payments', paid)
  savePreferences(shop, { tradePrefs: { 'order.aggregators': true } })
  const { details, error } = await send('POST /payments', paid)
  expect([details?.code, error]).toEqual([
    'APP_PAYOUT',
    expect.stringMatching(/^Zomato keeps its commission. .*"Record a payout"/),
  ])
  // What a phone has written down did come, and a cashier could not record the commission.
  const kept = await send('POST /payments', paid, { 'X-Recorded-At': OPENED })
  const cashier = join(shop, 'staff', 'leela')
  // With this one box the cashier may take payments but lacks what a payout needs, so the plain
  // payment has to stay open to him.
  chooseAccess(shop, cashier.id, { boxes: ['payments.write'] })
  const cashiers = await cashier.send('POST /payments', paid)
  expect([kept.error, cashiers.error]).toEqual([undefined, undefined])

  const owner = join(shop)
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const asked = async (message: string) =>
    (await owner.send<GuideReply>('POST /agent/guide/ask', { message })).data.route
  expect(await asked('Zomato se 1787 mile')).toBe('restaurantSetup')
  expect(await asked('record Zomato payout')).toBe('restaurantSetup')
  // With the app switched off the same sentence no longer leads to the payouts, so the guide's
  // route hangs on the shop's set-up and not on the words alone.
  await send('PUT /restaurant/aggregators/ZOMATO', { isActive: false })
  expect(await asked('Zomato se 1787 mile')).not.toBe('restaurantSetup')
})
