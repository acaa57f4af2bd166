/*
 * Tests how a table's order becomes bills: splits, tips, points, app orders, discounts, credit,
 * stock and room charges. The helper sets up a shop with a small menu and returns functions that
 * send an order, settle it and read the totals of its bills. Amounts are in paise and rates in
 * basis points, so 1170_00 is 1170.00 rupees and 500 is 5%. A test mostly orders first and settles
 * after, then looks at the stored bills and not just at the answer. The server acts as the owner
 * unless a test joins somebody else.
 */
import { expect, test } from 'vitest'
import { leaveText, leaveWords } from '#/desks/restaurant/rules/discountLeave'
import { signWithPin } from '#/sell/till/staff/signWithPin'
import { pinOf, posStaff } from '#server/core/team/posStaff'
import type { SettleResult } from '#/desks/restaurant/types/settle'
import { bills } from '#server/core/bills/bills'
import { deliveryApps } from '#server/core/restaurant/deliveryApps'
import { dishesOf, orders } from '#server/core/restaurant/orders'
import { gstr1Of } from '#server/core/returns/gstr1'
import { savePreferences } from '#server/core/settings/preferences'
import { onHand } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'

const OPENED = '2026-12-22T05:30:00.000Z'

/**
 * Each dish has its code and its GST rate: 5% on food, 40% on soda. Beer has neither code nor
 * rate, as GST does not cover it. The keys also give the type `Name`, so an order can name only
 * dishes of this list.
 */
const MENU = {
  kolhapuri: ['996331', 500],
  naan: ['996331', 500],
  soup: ['996331', 500],
  soda: ['2202', 4000],
  beer: [null, 0],
  biryani: ['996331', 500],
} as const
type Name = keyof typeof MENU

/** A restaurant, and a table of it with what was ordered there. */
async function restaurant(start?: string) {
  const server = testShop('restaurant', start)
  await server.send('PATCH /businesses/shop-1', { barMode: true })
  // Guests share what is sold whole.
  await server.make('/units', { name: 'Piece', symbol: 'PCS', precision: 0 })
  const ids = new Map<string, string>()
  for (const [name, [hsnCode, defaultGstRateBps]] of Object.entries(MENU)) {
    // The other dishes and the beer go through the same request; only this flag and the missing
    // code set the beer apart.
    const isLiquor = name === 'beer'
    const item = {
      name,
      hsnCode,
      defaultGstRateBps,
      isLiquor,
      unit: 'PCS',
      sellingPricePaise: 1_00,
    }
    // Each product has a price of 1.00, while orders bring prices of their own. A bill that took
    // the product's price would therefore show at once in the totals.
    ids.set(name, (await server.make('/products', item)).id)
  }
  // Item ids join the order and the dish, such as `o1-naan`, and tests build them by hand to split
  // or void. A dish can therefore stand only once on an order.
  async function order(
    id: string,
    dishes: Partial<Record<Name, [quantity: string, unitPricePaise: number]>>,
    more: object = {},
  ) {
    const { data } = await server.send('POST /restaurant/sync', {
      orders: [{ id, orderType: 'DINE_IN', tableId: 't1', openedAt: OPENED, ...more }],
      kots: [],
      items: Object.entries(dishes).map(([name, [quantity, unitPricePaise]]) => ({
        id: `${id}-${name}`,
        orderId: id,
        productId: ids.get(name),
        quantity,
        unitPricePaise,
        status: 'SENT',
      })),
    })
    // Sync reports refused rows in its answer, so without this check a lost dish would only show
    // later as a wrong total.
    expect(data).toMatchObject({ rejected: [] })
  }
  // The key is made of the order and the way of settling: the same call again is the same press,
  // while another way of paying is a new one. Tests about lost answers pass a key themselves.
  const settle = (id: string, how: object = {}, key = id + JSON.stringify(how)) =>
    server.send<SettleResult>(
      `POST /restaurant/orders/${id}/settle`,
      { split: 'NONE', ...how },
      { 'Idempotency-Key': key },
    )
  // Reads the stored bills afresh on each call, so a test can ask again after an edit with the
  // same answer in hand.
  const totals = ({ invoices = [] }: Partial<SettleResult>) =>
    invoices.map(({ id }) => bills(server.shop).get(id).totalPaise)
  return { ...server, order, settle, totals }
}

test('a table comes to the same on the server as by hand, whole and split', async () => {
  const { order, settle, totals, send, shop } = await restaurant()
  const half = { kolhapuri: '1', naan: '2' }
  const on = (id: string, dishes: object) => ({
    lines: Object.entries(dishes).map(([name, quantity]) => ({
      itemId: `${id}-${name}`,
      quantity,
    })),
  })
  // The dishes come to 1149.15 before discount, service charge and tax, and every way must end at
  // 1170.00. Three equal parts are 390.00. The amounts 600, 400 and 200 do not add up to the bill,
  // so they count as shares: a half, a third and a sixth give 585.00, 390.00 and 195.00. By items
  // it is 625.00 and 545.00.
  const ways: [id: string, how: object, expected: number[]][] = [
    ['o1', {}, [1170_00]],
    ['o2', { split: 'EQUAL', parts: 3 }, [390_00, 390_00, 390_00]],
    ['o3', { split: 'AMOUNT', amountsPaise: [600_00, 400_00, 200_00] }, [585_00, 390_00, 195_00]],
    [
      'o4',
      {
        split: 'ITEMS',
        bills: [on('o4', { ...half, beer: '1' }), on('o4', { ...half, soup: '1', soda: '2' })],
      },
      [625_00, 545_00],
    ],
  ]
  for (const [id, how, expected] of ways) {
    await order(
      id,
      {
        kolhapuri: ['2', 210_00],
        naan: ['4', 45_00],
        soup: ['1', 169_15],
        soda: ['2', 30_00],
        beer: ['1', 320_00],
      },
      { serviceChargeBps: 750, discountPaise: 100_00, discountReason: 'Late' },
    )
    const { data, error } = await settle(id, how)
    // The id stands in the comparison so that a failure tells which way of splitting went wrong.
    expect([id, error, totals(data)]).toEqual([id, undefined, expected])
    const why = data.invoices.map((bill) => bills(shop).get(bill.id).tradeFields)
    expect(why).toEqual(why.map(() => expect.objectContaining({ discountReason: 'Late' })))
  }
  // Nobody buys a soup in: only the soda and the beer are missing on the shelf.
  const { data: worth } = await send('GET /inventory-items/stock-value')
  // The four orders sold soda and beer without stock, yet these are two products, so both counts
  // are 2 however often they were sold.
  const { data: short } = await send('GET /products?stockView=negative')
  expect([worth, short]).toMatchObject([{ itemsNegative: 2 }, { pagination: { total: 2 } }])
  await order('o5', { naan: ['1', 45_00] })
  // One part above the upper limit, so this holds the edge of 20 in place.
  expect(await settle('o5', { split: 'EQUAL', parts: 21 })).toMatchObject({
    status: 422,
    error: 'Split into 2 to 20 bills',
  })
})

test('a note on what one of three has paid leaves nobody owing a rupee', async () => {
  const { order, settle, totals, send, shop } = await restaurant()
  await order('o1', { kolhapuri: ['2', 285_00], soup: ['1', 245_00], naan: ['3', 45_00] })
  const { data } = await settle('o1', { split: 'EQUAL', parts: 3, payments: [{ mode: 'CASH' }] })
  // The dishes are 950.00, with 5% tax 997.50, and a third of that is 332.50, just on the edge of
  // rounding. The bills are in whole rupees and add up to 997.00.
  expect(totals(data)).toEqual([333_00, 332_00, 332_00])
  for (const { id } of data.invoices) {
    // The edit touches only the note. If it rounded the share anew, the bill could come out a
    // rupee above what was paid, and the balance would no longer be zero.
    await send(`PATCH /invoices/${id}`, { notes: 'For Anil' }, { 'X-Edit-Reason': 'Asked' })
    expect(bills(shop).get(id)).toMatchObject({ notes: 'For Anil', balanceDuePaise: 0 })
  }
  expect(totals(data)).toEqual([333_00, 332_00, 332_00])
})

test('a tip is no sale, and a lost answer makes no second bill', async () => {
  const { order, settle, totals, shop } = await restaurant()
  await order('o1', { naan: ['2', 100_00] })
  const cash = { payments: [{ mode: 'CASH' }], cashTenderedPaise: 250_00 }
  const first = await settle('o1', { ...cash, tipPaise: 20_00 }, 'one press')
  // Of the 250.00 handed over, 210.00 pays the bill and 20.00 is the tip, so 20.00 goes back. The
  // tip is kept on the order and stays out of the bill's total.
  expect([totals(first.data), first.data.changePaise]).toEqual([[210_00], 20_00])
  // Pressed again without the tip, and then by somebody who knows nothing of it.
  expect(await settle('o1', cash, 'one press')).toMatchObject({
    status: 409,
    details: { code: 'ALREADY_BOOKED', booked: { invoices: first.data.invoices } },
  })
  // A new key on a closed order is refused too, so the order's own state guards against a second
  // bill and not the key alone.
  expect(await settle('o1', {}, 'another')).toMatchObject({
    status: 409,
    error: 'This order is already closed.',
  })
  expect(bills(shop).list()).toMatchObject([{ totalPaise: 210_00, balanceDuePaise: 0 }])
  expect(orders(shop).get('o1')).toMatchObject({ status: 'BILLED', tipPaise: 20_00 })

  await order('o2', { naan: ['2', 100_00] })
  // Too little cash is no error: the bill is made, 100.00 is booked as paid and 110.00 stays due.
  const short = await settle('o2', { ...cash, cashTenderedPaise: 100_00 })
  const [bill] = short.data.invoices
  expect(bills(shop).get(bill?.id ?? '')).toMatchObject({ paidPaise: 100_00, totalPaise: 210_00 })
})

// Seven at 100.00 with 5% tax are 735.00. If exactly that is handed over, the bill is paid in full
// although a tip of 40.00 was typed, and there is no change. Of 800.00 the bill and the tip leave
// 25.00.
test.each([
  // It lay beside the money.
  { handed: 735_00, changePaise: undefined },
  { handed: 800_00, changePaise: 25_00 },
])('of $handed paise the bill is paid before the tip', async ({ handed, changePaise }) => {
  const { order, settle, shop } = await restaurant()
  await order('o1', { naan: ['7', 100_00] })
  const cash = { payments: [{ mode: 'CASH' }], cashTenderedPaise: handed, tipPaise: 40_00 }
  expect((await settle('o1', cash)).data.changePaise).toBe(changePaise)
  expect(bills(shop).list()).toMatchObject([{ totalPaise: 735_00, balanceDuePaise: 0 }])
})

test('a guest pays with his own points, and with no more of them than the bill needs', async () => {
  const { order, settle, totals, send, make, shop } = await restaurant()
  // One point for each 10.00 spent, and each point is worth 1.00 when it is used.
  const rules = { enabled: true, earnPoints: 1, earnPerPaise: 10_00, redeemValuePaise: 1_00 }
  await send('PUT /loyalty/settings', { ...rules, minRedeemPoints: 0, expiryDays: null })
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const cash = { payments: [{ mode: 'CASH' }] }
  // Both guests spend 5250.00 with tax, which is worth 525 points. Only the bill with a contact
  // credits them to somebody. The second order is opened after the first is settled, ready for the
  // points to be used.
  for (const [id, how] of Object.entries({ nobody: cash, kiran: { ...cash, contactId } })) {
    await order(id, { naan: ['50', 100_00] })
    await settle(id, how)
    await order(`${id}-2`, { naan: ['2', 100_00] })
  }
  // All who gave no name have earned those: the first to ask would have them.
  const refused = await settle('nobody-2', { ...cash, loyaltyPointsRedeem: 50 })
  // The refusal must leave the order open, or the table could not be settled another way.
  expect([refused.error, orders(shop).get('nobody-2').status]).toEqual([
    'This customer has 0 points.',
    'OPEN',
  ])
  const { data } = await settle('kiran-2', { ...cash, contactId, loyaltyPointsRedeem: 500 })
  // Of the 500 points offered only 200 are used: they come off the price of 200.00 before tax, so
  // no tax is left to pay either.
  expect(totals(data)).toEqual([0])
  const [paid] = data.invoices.map(({ id }) => bills(shop).get(id))
  const lines = paid?.lines.map(({ id, productId }) => ({ id, productId, quantity: '5' }))
  await send(`PATCH /invoices/${paid?.id}`, { lines }, { 'X-Edit-Reason': 'Three came late' })
  // Five dishes are 500.00, less the same 200 points is 300.00, with 5% tax 315.00. The edit
  // neither takes more points nor gives the used ones back, so 525 less 200 leaves 325.
  expect(totals(data)).toEqual([315_00])
  const left = await send(`GET /loyalty/customers/${contactId}`)
  expect(left.data).toMatchObject({ earned: 525, redeemed: 200, balance: 325 })
})

test('an app pays the GST of its orders: it stands beside the total, and in a table of its own', async () => {
  const { order, settle, totals, shop, make, send } = await restaurant()
  const fromApp = { source: 'SWIGGY', aggregatorOrderRef: 'SW-481', tokenNumber: 7 }
  await order('o1', { biryani: ['2', 320_00] }, { orderType: 'DELIVERY', ...fromApp })
  // This try has a key of its own, because the later call without one must count as a new press.
  // The order stays open until the app has a GSTIN.
  expect(await settle('o1', {}, 'too early')).toMatchObject({
    error: 'Swiggy has no GSTIN here yet. Type it under Set up tables, Delivery apps.',
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Swiggy' })
  const gstin = '24AAFCB7707D1ZQ'
  deliveryApps(shop).add(
    { platform: 'SWIGGY', displayName: null, gstin, isActive: true, contactId },
    'SWIGGY',
  )
  const { data } = await settle('o1')
  expect(totals(data)).toEqual([640_00])
  const bill = bills(shop).get(data.invoices[0]?.id ?? '')
  const notes = 'Token 7 · App order SW-481'
  // The tax of 32.00, 5% of 640.00, is on record in the bill but not in its total of 640.00, which
  // is what the app owes the shop.
  expect(bill).toMatchObject({ contactId, ecoGstin: gstin, totalTaxPaise: 32_00, notes })
  const { b2cs, supeco } = gstr1Of(shop, { from: '2026-12-01', to: '2026-12-31' })
  // The sale may stand in one table of the return only. In both, the same 640.00 would be reported
  // twice.
  expect([b2cs, supeco]).toMatchObject([
    [],
    [{ etin: gstin, taxablePaise: 640_00, taxes: { CGST: 16_00, SGST: 16_00 } }],
  ])
  // GST knows no beer: the app pays nothing on it either.
  await order('o2', { beer: ['1', 320_00] }, { orderType: 'DELIVERY', source: 'SWIGGY' })
  // The beer joins the supplies outside GST, so the app's figure stays at 640.00 and does not grow
  // to 960.00.
  await settle('o2')
  const return3b = await send('GET /billing-reports/gstr-3b?from=2026-12-01&to=2026-12-31')
  expect(return3b.data).toMatchObject({
    outwardTaxableSupplies: { taxableAmountPaise: 0 },
    appSupplies: { taxableAmountPaise: 640_00 },
    nonGstSupplies: { taxableAmountPaise: 320_00 },
  })
})

test('a restaurant that begins to take credit on purchases bills its dishes at the rate for that', async () => {
  // This start is 23:48 in India. Seven minutes bring the first round to 23:55, and the next seven
  // bring the second to 00:02, so the two schemes are set on different days.
  const { send, order, settle, totals, clock } = await restaurant('2026-12-22T18:18:00Z')
  const seen: number[][] = []
  for (const itcScheme of ['WITH_ITC', 'NO_ITC']) {
    // The second time it is past midnight.
    clock.now += 7 * 60_000
    await send('PATCH /businesses/shop-1', { itcScheme })
    // The bottle is a part of the meal; GST knows no beer.
    await order(itcScheme, { naan: ['2', 50_00], soda: ['1', 100_00], beer: ['1', 100_00] })
    const book = await send<{ rateBps: number }>('GET /gst/rates/lookup?code=996331&kind=SAC')
    const offered = await send<(typeof book.data)[]>('GET /gst/rates/search?q=restaurant&kind=SAC')
    const rates = [book.data, offered.data[0]!].map(({ rateBps }) => rateBps)
    seen.push([...totals((await settle(itcScheme)).data), ...rates])
  }
  // Naan and soda are 200.00, and both bear the restaurant's rate: 236.00 at 18%, 210.00 at 5%.
  // The beer adds 100.00 untaxed. The looked-up rate and the offered one must follow the scheme as
  // the bill does.
  expect(seen).toEqual([
    [336_00, 1800, 1800],
    [310_00, 500, 500],
  ])
  // Each bill bears the rate of its time.
  expect((await send<{ items: [] }>('GET /gst-review/flags')).data.items).toEqual([])
})

test('staff settle no table whose discount outgrew their limit, unless the owner has given it', async () => {
  const { order, settle, send, join, shop, totals } = await restaurant()
  const cashier = join(shop, 'staff')
  const pay = (id: string) =>
    cashier.send<SettleResult>(`POST /restaurant/orders/${id}/settle`, { split: 'NONE' })
  const change = (by: Pick<typeof cashier, 'send'>, orders: object[], items: object[] = []) =>
    by.send('POST /restaurant/sync', { orders, kots: [], items })
  for (const id of ['o1', 'o2']) {
    await order(id, { kolhapuri: ['10', 240_00], naan: ['1', 240_00] }, { tableId: id })
  }

  const discount = { discountPaise: 240_00, discountReason: 'Late' }
  // When it is given, 240.00 on 2640.00 is about 9%, below the usual limit of 10%. Voiding the
  // larger dish leaves 240.00 on the table, and the same discount is then all of it. So the limit
  // has to be checked at settling and not only when the discount is typed.
  await change(cashier, [{ id: 'o1', ...discount }])
  const gone = (id: string) => [{ id: `${id}-kolhapuri`, status: 'VOID', voidReason: 'x' }]
  await change(cashier, [], gone('o1'))
  expect((await pay('o1')).details?.code).toBe('DISCOUNT_OVER_LIMIT')
  // The owner settles the very order that the cashier could not, so the refusal left it open.
  expect(totals((await settle('o1')).data)).toEqual([0])

  // The owner gives half of 2640.00 himself, far over the limit, and the cashier may then settle
  // it: 1320.00 with 5% tax is 1386.00.
  await change({ send }, [{ id: 'o2', discountPaise: 1_320_00, discountReason: 'Family' }])
  expect(totals((await pay('o2')).data)).toEqual([1_386_00])
})

// Whose account a till is signed in with says nothing of who stands there.
test.each(['owner', 'staff'] as const)(
  'a manager’s leave at a till of the %s holds for one table, and nobody can claim it who never checked a PIN',
  async (account) => {
    const { order, join, make, shop, totals } = await restaurant()
    const cashier = join(shop, 'staff')
    const till = join(shop, account)
    await make('/pos/staff', { name: 'Ravi', posRole: 'manager', pin: '730915' })
    await make('/pos/staff', { name: 'Meena', posRole: 'cashier', pin: '730915' })
    const leaveOf = async (name: string, orderId: string, bps: number, paise = 100_00) => {
      const person = posStaff(shop).first({ name })!
      // The signature covers the order's id, the share and the amount together, so changing one of
      // them later makes it fail to match.
      const signature = (await signWithPin(pinOf(person)!, leaveWords(orderId, { bps, paise })))!
      return leaveText({ managerId: person.id, bps, paise, signature })
    }
    const manager = posStaff(shop).first({ name: 'Ravi' })!
    // Each key is also the id of the order on which the leave is tried. `another` carries a leave
    // signed for the order `given`, `less` one for 20% where 25% is taken, and `cashier` one from
    // a person with a PIN but not the role. Only the last claim fits its order in all parts.
    const claims = {
      another: await leaveOf('Ravi', 'given', 2500),
      less: await leaveOf('Ravi', 'less', 2000),
      // For the one naan that was there then.
      earlier: await leaveOf('Ravi', 'earlier', 2500, 25_00),
      cashier: await leaveOf('Meena', 'cashier', 2500),
      none: '',
      made: leaveText({
        managerId: manager.id,
        bps: 2500,
        paise: 100_00,
        signature: '0'.repeat(64),
      }),
      given: await leaveOf('Ravi', 'given', 2500),
    }
    const paid = []
    for (const [id, discountLeave] of Object.entries(claims)) {
      // Four at 100.00 with 25% off is a discount of 100.00, the amount that is signed. The
      // `earlier` leave names 25.00, a quarter of a single naan, so it does not stretch to dishes
      // ordered later.
      await order(id, { naan: ['4', 100_00] }, { tableId: id })
      const given = { id, discountBps: 2500, discountReason: 'Late', discountLeave }
      await till.send('POST /restaurant/sync', { orders: [given], kots: [], items: [] })
      // A cashier settles in both runs. The account changes only at the till that sends the
      // discount in, so an owner's till gives an unsigned or wrong leave no more weight.
      const { data, details } = await cashier.send<SettleResult>(
        `POST /restaurant/orders/${id}/settle`,
        { split: 'NONE' },
      )
      paid.push(details?.['code'] ?? totals(data))
    }
    const refused = 'DISCOUNT_OVER_LIMIT'
    // Six refusals and then the one good leave, in the order of the claims: 300.00 with 5% tax is
    // 315.00.
    expect(paid).toEqual([...Array.from({ length: 6 }, () => refused), [315_00]])
  },
)

test('the tables of a store go by the limit of its own tills', async () => {
  const { make, phone, send } = testShop('restaurant')
  const till = { deviceId: 'till-1', platform: 'MOB', app: 'counter' }
  const { data: device } = await phone('till-1')<{ id: string }>('POST /devices/register', till)
  const storeId = (await make('/stores', { name: 'Lake', code: 'LK' })).id
  // The device is tied to the store before the store gets its rules, and the limit is looked up
  // through that tie. The plain `send` has no such till and gets the shop's 10%.
  await send(`PATCH /devices/${device.id}`, { storeId })
  await send('PUT /pos/config', { storeId, config: { rules: { discountCapBps: 500 } }, version: 0 })
  const limits = await Promise.all(
    [phone('till-1'), send].map(async (ask) => (await ask('GET /restaurant/settings')).data),
  )
  expect(limits).toEqual([{ maxDiscountBps: 500 }, { maxDiscountBps: 1000 }])
})

test.each([false, true])(
  'a meal on a room costs what the table was told (GST inside: %s)',
  async (isInside) => {
    const { make, send, order, settle, totals } = await restaurant()
    await send('PUT /business-preferences', { priceIncludesTaxDefault: isInside })
    const told = { discountBps: 1000, discountPaise: 35_50, serviceChargeBps: 500 }
    for (const id of ['paid', 'charged']) {
      // Two orders alike in dishes, discounts and service charge: one is settled at the table, the
      // other goes to the room, and the first gives the figure for the second.
      await order(id, { kolhapuri: ['2', 285_00], naan: ['3', 45_00], soda: ['1', 60_00] }, told)
    }
    const [paidPaise = 0] = totals((await settle('paid')).data)
    // Bottles alone that are taken along are no meal, also when they go up to the room.
    const taken = { orderType: 'TAKEAWAY' }
    for (const id of ['bottle', 'sent up']) await order(id, { soda: ['1', 100_00] }, taken)
    const [bottlePaise = 0] = totals((await settle('bottle')).data)
    // Alone, the soda bears its own 40%: 100.00 becomes 140.00, or stays 100.00 where prices
    // include the tax. Within the meal above it has no such line of its own to compare with.
    expect(bottlePaise).toBe(isInside ? 100_00 : 140_00)

    const { id: contactId } = await make('/contacts', { displayName: 'Asha Rao', stateCode: '27' })
    const night = { name: 'A night', sacCode: '996311', sellingPricePaise: 1_000_00 }
    const { id: serviceItemId } = await make('/service-items', { ...night, defaultGstRateBps: 500 })
    const { id: roomId } = await make('/rooms', { number: '101', serviceItemId, maxGuests: 2 })
    const days = { checkInOn: '2026-12-22', checkOutOn: '2026-12-23' }
    const stay = await make('/room-stays', { contactId, roomId, guests: 1, ...days })
    const move = (status: string) =>
      send(`POST /room-stays/${stay.id}/status`, { status, confirmWarnings: true })
    await move('CHECKED_IN')
    // The charges are put on the stay while the guest is checked in, and the invoice is made after
    // he has left. The id with a space has to be encoded in the path.
    await send('POST /restaurant/orders/charged/charge-to-room', { stayId: stay.id })
    await send('POST /restaurant/orders/sent%20up/charge-to-room', { stayId: stay.id })
    await move('CHECKED_OUT')
    const { data } = await send<{ invoiceId: string }>(
      `POST /room-stays/${stay.id}/convert-to-invoice`,
      {},
    )
    // The night is 1000.00 with 5% tax, so 1050.00 in both runs. The meal and the bottle must come
    // on top at exactly what they cost downstairs.
    expect(totals({ invoices: [{ id: data.invoiceId }] })).toEqual([
      1_050_00 + paidPaise + bottlePaise,
    ])
  },
)

test.each([
  ['one note', false],
  ['a note for each line', true],
])('a bottle leaves the shelf once, though %s takes back its bill', async (_name, isByLine) => {
  const { make, send, order, shop } = await restaurant()
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Rao' })
  const night = { name: 'A night', sacCode: '996311', sellingPricePaise: 1_000_00 }
  const { id: serviceItemId } = await make('/service-items', { ...night, defaultGstRateBps: 500 })
  const { id: roomId } = await make('/rooms', { number: '101', serviceItemId, maxGuests: 2 })
  const days = { checkInOn: '2026-12-22', checkOutOn: '2026-12-23' }
  const stay = await make('/room-stays', { contactId, roomId, guests: 1, ...days })
  await send(`POST /room-stays/${stay.id}/status`, { status: 'CHECKED_IN' })
  await order('o1', { beer: ['2', 320_00] })
  await send('POST /restaurant/orders/o1/charge-to-room', { stayId: stay.id })
  await send(`POST /room-stays/${stay.id}/status`, { status: 'CHECKED_OUT' })
  // Converts the stay into an invoice and issues it. It runs twice: once for the first bill, and
  // again when the notes have taken that one back.
  const billed = async () => {
    const path = `/room-stays/${stay.id}/convert-to-invoice`
    const { invoiceId } = (await send<{ invoiceId: string }>(`POST ${path}`, {})).data
    await send(`POST /invoices/${invoiceId}/issue`, {})
    return bills(shop).get(invoiceId)
  }
  const onShelf = () => [...onHand(shop).values()]
  const bill = await billed()
  // Stock is counted in thousandths, so two bottles below zero are -2000. The list has this one
  // entry, as nothing else here has moved stock.
  expect(onShelf()).toEqual([-2000])
  // The guest's company wants its own name on it.
  const back = bill.lines.map(({ id, quantity }) => ({ originalInvoiceLineId: id, quantity }))
  // Either one note takes back all lines, or each line gets a note, the last line first. The bill
  // must count as taken back only when the final note is issued, in whatever order they come.
  for (const lines of isByLine ? back.toReversed().map((line) => [line]) : [back]) {
    const text = { originalInvoiceId: bill.id, reason: 'Other name' }
    const note = await make('/credit-notes', { ...text, lines })
    await send(`POST /credit-notes/${note.id}/issue`, {})
  }
  expect((await billed()).id).not.toBe(bill.id)
  // The notes bring two bottles back and the new bill takes two again. At -4000 the bottles would
  // have left twice, at 0 the second bill would have taken none.
  expect(onShelf()).toEqual([-2000])
})

test('what is put on a table’s bill later costs what it would have cost at the table', async () => {
  const { shop, send, order, settle, totals } = await restaurant()
  await order('first', { naan: ['2', 50_00] })
  await order('all', { naan: ['2', 50_00], soda: ['3', 60_00] })
  const [first] = (await settle('first')).data.invoices ?? []
  const bill = bills(shop).get(first!.id)
  const soda = dishesOf(shop, 'all').find(({ name }) => name === 'soda')
  const added = { productId: soda?.productId, quantity: '3', unitPricePaise: 60_00 }
  // Lines already on the bill keep their ids, while the soda comes without one and so is a new
  // line.
  const lines = [
    ...bill.lines.map(({ id, productId, quantity }) => ({ id, productId, quantity })),
    added,
  ]
  await send(`PATCH /invoices/${bill.id}`, { lines }, { 'X-Edit-Reason': 'Forgotten' })
  // Naan for 100.00 and soda for 180.00 bear the meal's 5% together, which gives 294.00. If the
  // late soda took its own 40%, the edited bill would be dearer than the table that ordered
  // everything at once.
  expect(totals({ invoices: [{ id: bill.id }] })).toEqual(totals((await settle('all')).data))
})

test('whom the shop lends no more pays with the bill, or the owner lets it through', async () => {
  const { shop, make, join, order, settle, totals } = await restaurant()
  savePreferences(shop, { creditLimitAction: 'BLOCK' })
  const limit = { creditLimitPaise: 200_00, stateCode: '24' }
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', ...limit })
  await order('o1', { naan: ['1', 300_00] })
  await order('o2', { naan: ['1', 300_00] })
  const stopped = await settle('o1', { contactId })
  // One naan with tax is 315.00, above the limit of 200.00. The next line shows that nothing was
  // half done: no bill exists and the order is open.
  expect(stopped.details).toMatchObject({ code: 'CREDIT_STOP', unpaidPaise: 315_00 })
  expect([bills(shop).count(), orders(shop).get('o1').status]).toEqual([0, 'OPEN'])
  // Paid in full by UPI the bill lends nothing, so the limit does not matter. Its payment also
  // makes the key differ from that of the refused try.
  const paid = await settle('o1', { contactId, payments: [{ mode: 'UPI' }] })
  expect(totals(paid.data)).toEqual([315_00])

  const how = { contactId, creditOverrideReason: 'Pays on Friday' }
  const path = 'POST /restaurant/orders/o2/settle'
  // Giving a reason is not enough: an admin who sends one is turned away, and the order is left
  // for the owner to settle in the next line.
  expect((await join(shop, 'admin').send(path, { split: 'NONE', ...how })).status).toBe(403)
  expect(totals((await settle('o2', how)).data)).toEqual([315_00])
})

test('a shop that sells no more than it has still bills what was eaten', async () => {
  const { shop, make, send, order, settle, totals } = await restaurant()
  savePreferences(shop, { negativeStockPolicy: 'BLOCK' })
  await order('o1', { naan: ['2', 100_00], soda: ['1', 100_00] })
  // The soda is sold below zero although the shop blocks that, since what has been eaten must be
  // billed. It is 300.00 with 5% tax.
  expect(totals((await settle('o1')).data)).toEqual([315_00])
  // Of a dish nobody says that there is too little: none was ever bought in.
  const [bill] = bills(shop).list()
  // Sells five more of a product from the bill by an ordinary invoice, and gives back how many
  // stock warnings the preview shows and how issuing it ends. A dish has none and goes through;
  // the soda has one and is stopped with 409.
  const taken = async (name: string) => {
    const line = bill?.lines.find(({ sourceName }) => sourceName === name)
    const lines = [{ productId: line?.productId, quantity: '5' }]
    const asked = { contactId: bill?.contactId, invoiceDate: OPENED, lines }
    const priced = await send<{ checks: { stock: object[] } }>('POST /invoices/preview', asked)
    const { id } = await make('/invoices', asked)
    return [priced.data.checks.stock.length, (await send(`POST /invoices/${id}/issue`, {})).status]
  }
  expect([await taken('naan'), await taken('soda')]).toEqual([
    [0, 200],
    [1, 409],
  ])
})

test('a cashier bills a table below a dish’s lowest price, on a phone as through the server', async () => {
  const { shop, make, join, order } = await restaurant()
  savePreferences(shop, { belowMinPriceBlockStaff: true })
  await order('o1', { naan: ['1', 80_00] })
  const [dish] = dishesOf(shop, 'o1')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const owner = join(shop)
  // The lowest price of 90.00 is set after the naan was ordered at 80.00, so the order itself was
  // in keeping with the price list of its time.
  await owner.send(`PATCH /products/${dish?.productId}`, {
    sellingPricePaise: 100_00,
    minSellingPricePaise: 90_00,
  })
  const cashier = join(shop, 'staff')
  const issue = async (tradeFields: object) => {
    const lines = [{ productId: dish?.productId, quantity: '1', unitPricePaise: 80_00 }]
    const { data } = await cashier.send<{ id: string }>('POST /invoices', {
      contactId,
      invoiceDate: OPENED,
      tradeFields,
      lines,
    })
    return (await cashier.send(`POST /invoices/${data.id}/issue`, {})).status
  }
  // Both invoices have the same dish and price. The only difference is the table's order named in
  // the trade fields, and that alone lets the cashier go below the lowest price.
  expect([await issue({ tableOrderId: 'o1' }), await issue({})]).toEqual([200, 422])
})
