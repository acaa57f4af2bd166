/*
 * Tests tables, bookings, price rules, finished dishes and the guests' menu through the requests
 * of a test shop. Each test builds its own restaurant with one area, and the helpers add tables,
 * open orders and read the floor. The shop's clock is set at the start and moved by hand, because
 * bookings, evening prices and finished dishes all depend on the time. Within a test the steps
 * build on each other, so their order matters.
 */
import { expect, test } from 'vitest'
import type { RestaurantFloor } from '#/desks/restaurant/types/floor'
import { finishedNow } from '#server/core/restaurant/floorSettings'
import { dishesOf, openOrders } from '#server/core/restaurant/orders'
import { menuPath } from '#server/core/restaurant/tableCodes'
import { testShop } from '#server/demo/testShop'

const NOW = '2026-12-22T14:30:00Z' // 20:00 in the shop

async function restaurant() {
  const server = testShop('restaurant', NOW)
  const { make, send } = server
  const hall = (await make('/restaurant/areas', { name: 'Hall', sortOrder: 0 })).id
  // Only a missing areaId falls back to the hall; null makes a table that is in no area.
  const table = async (name: string, seats = 4, areaId: string | null = hall) =>
    (await make('/restaurant/tables', { name, seats, areaId })).id
  const floor = async () => (await send<RestaurantFloor>('GET /restaurant/floor')).data
  const open = (id: string, tableId: string) =>
    send('POST /restaurant/sync', {
      orders: [{ id, orderType: 'DINE_IN', tableId, openedAt: NOW }],
      kots: [],
      items: [],
    })
  return { ...server, hall, table, floor, open }
}

test('a table stays while guests sit at it, and its area can go', async () => {
  const { table, send, open, hall, floor } = await restaurant()
  const t1 = await table('T1')
  // The name differs from T1 in case and by a trailing space, and still counts as the same.
  expect(
    await send('POST /restaurant/tables', { name: 't1 ', seats: 2, areaId: hall }),
  ).toMatchObject({ status: 409, error: '"T1" is there already.' })
  await open('o1', t1)
  expect(await send(`DELETE /restaurant/tables/${t1}`)).toMatchObject({
    error: 'Table T1 has an order open. Bill it or move it first.',
  })
  // With from and to both null the rule has no hours. The second one copies it, but has hours and
  // no area.
  const rule = { name: 'AC', from: null, to: null, adjustBps: 1000 }
  const happy = { ...rule, name: 'Happy hour', areaId: null, from: '17:00', to: '19:00' }
  await send('PUT /restaurant/floor/settings', { priceRules: [{ ...rule, areaId: hall }, happy] })
  await send(`DELETE /restaurant/areas/${hall}`)
  // The rule of the hall went with the hall, while the one without an area stayed.
  expect((await floor()).settings.priceRules).toMatchObject([{ name: 'Happy hour' }])
  const { data } = await send<{ changes: { restaurantTables: object[] } }>('GET /sync/changes')
  // The table outlives its area and is left with none.
  expect(data.changes.restaurantTables).toMatchObject([{ name: 'T1', areaId: null }])
  // What the devices fetch must not carry the secret that is part of a table's menu address.
  expect(JSON.stringify(data)).not.toContain('secret')
})

test('bookings keep the rules that the sheet does not look at', async () => {
  const { table, floor, join, shop } = await restaurant()
  const [small, large] = [await table('T1', 2), await table('T2', 8)]
  const waiter = join(shop, 'captain')
  // Gives the text of the refusal, or the status when there is none, so that one list can hold
  // both.
  const book = async (at: string, more: object = {}) => {
    const { status, error } = await waiter.send('POST /restaurant/reservations', {
      guestName: 'Mehul',
      phone: null,
      partySize: 4,
      reservedFor: `2026-12-22T${at}:00+05:30`,
      tableId: large,
      note: null,
      ...more,
    })
    return error ?? status
  }
  // The bookings are made one after the other, so the first is there when the next is tried. It is
  // 20:00: Mehul's 21:00 blocks 22:00 at the same table but not 22:30, and 19:00 is over. The
  // party of 201 names no table, so the limit on its size is what refuses it.
  expect([
    await book('21:00'),
    await book('22:00', { guestName: 'Rina' }),
    await book('22:30', { guestName: 'Rina' }),
    await book('19:00'),
    await book('21:00', { tableId: small }),
    await book('21:00', { tableId: null, partySize: 201 }),
    await book('9pm'),
  ]).toEqual([
    200,
    'Table T2 is booked for Mehul at 21:00. Pick another table or time.',
    200,
    'That time has already passed',
    'That table has 2 seats and the party is 4. Pick a bigger table or join tables on the day.',
    'The party must be 1 to 200 people',
    'Pick the date and time',
  ])
  const [first] = (await floor()).reservations
  const seat = (orderId: string) =>
    waiter.send(`POST /restaurant/reservations/${first?.id}/seat`, { tableId: large, orderId })
  // Its order has not reached the server yet, and the first answer got lost.
  expect([(await seat('o9')).status, (await seat('o9')).status]).toEqual([200, 200])
  // The booking remembers its order: o9 may ask again, another order may not.
  expect(await seat('o10')).toMatchObject({ error: 'Mehul has a table already.' })
  // A booking that has been seated leaves the list of the floor.
  expect((await floor()).reservations.map(({ guestName }) => guestName)).toEqual(['Rina'])
  // The settings need catalog.write, which a captain lacks, though the same waiter could book and
  // seat.
  expect(
    await waiter.send('PUT /restaurant/floor/settings', { waitAlertMinutes: 5 }),
  ).toMatchObject({ status: 403 })
})

test('a happy hour needs times that can be read, and what is finished comes back tomorrow', async () => {
  const { send, floor, clock, hall, shop } = await restaurant()
  const rule = { name: 'Late', areaId: hall, adjustBps: -1500 }
  const save = (times: object) =>
    send('PUT /restaurant/floor/settings', { priceRules: [{ ...rule, ...times }] })
  expect(await save({ from: '5pm', to: '7pm' })).toMatchObject({
    error: 'Type the time like 17:30.',
  })
  // The end lies before the start, so the rule runs past midnight. The times come back as minutes
  // of the day: 22 × 60 = 1320 and 2 × 60 = 120.
  await save({ from: '22:00', to: '2:00' })
  // Sent without price rules, which must stay as they were. And 0 must be kept as 0, not taken for
  // missing.
  await send('PUT /restaurant/floor/settings', { waitAlertMinutes: 0 })
  await send('PUT /restaurant/sold-out', { productIds: ['fish'] })
  expect((await floor()).settings).toMatchObject({
    waitAlertMinutes: 0,
    priceRules: [{ fromMin: 1320, toMin: 120 }],
    soldOutProductIds: ['fish'],
  })
  // Five hours on from 20:00 it is 01:00 of the next day, and the list of finished dishes is
  // empty.
  clock.now += 5 * 3_600_000
  expect(finishedNow(shop)).toEqual([])
})

test('guests order from their table once, at its price, until it gets a new code', async () => {
  const { make, send, table, hall, shop, app, floor, clock } = await restaurant()
  const t1 = await table('T1')
  const dish = async (name: string, more: object = {}) =>
    (await make('/products', { name, hsnCode: '996331', sellingPricePaise: 200_00, ...more })).id
  // The dishes differ in what the menu must tell apart: a food mark, a name with angle brackets,
  // tax in the price, a half portion of another dish, one taken off sale, a rate of 0 and one that
  // is never listed.
  const lassi = await dish('Lassi', { tradeFields: { foodMark: 'jain' }, defaultGstRateBps: 500 })
  const fish = await dish('Fish <fry>', { priceIncludesTax: true, defaultGstRateBps: 500 })
  const dal = await dish('Dal fry')
  const half = await dish('Dal fry Half', { parentProductId: dal, variantSize: 'Half' })
  const paneer = await dish('Paneer block')
  const milk = await dish('Milk', { hsnCode: '0401', defaultGstRateBps: 0 })
  await dish('Staff meal')
  await send('PUT /restaurant/floor/settings', {
    priceRules: [{ name: 'Evening', areaId: hall, from: '19:00', to: '23:00', adjustBps: -1000 }],
  })
  const path = menuPath(shop, t1)
  const menu = async () => (await app.request(path)).text()
  // Sends the form as a browser would, with product ids as field names and counts as text.
  const post = async (fields: Record<string, string>, lang = 'en') => {
    const body = new FormData()
    for (const [name, value] of Object.entries(fields)) body.set(name, value)
    const headers = { 'Accept-Language': lang }
    return (await app.request(path, { method: 'POST', body, headers })).text()
  }
  // The code of the table is right, but the store is not live yet, so the menu stays closed.
  expect(await menu()).toContain('This code does not open anything.')
  // Ordering in the store is off, and guests at the table can order all the same.
  const store = { slug: 'mehta', displayName: 'Mehta', isLive: true, acceptsOrders: false }
  await send('PUT /store/settings', store)
  const offered = [lassi, fish, half, paneer, milk]
  const listed = offered.map((productId) => ({ productId, isVisible: true }))
  await send('PUT /store/catalogue', { items: listed })
  await send(`PATCH /products/${paneer}`, { notForSale: true })
  const shown = await menu()
  // At 20:00 the evening rule takes 1000 basis points off: 200.00 becomes 180.00. Five dishes are
  // listed but four prices show, because the paneer is no longer for sale.
  expect(shown.match(/₹180.00( \+ GST)?/g)).toEqual([
    '₹180.00 + GST',
    '₹180.00',
    '₹180.00',
    '₹180.00 + GST',
  ])
  expect(shown).toContain('aria-label="Jain"')
  expect(shown).toContain('Fish &lt;fry&gt;')
  expect(shown).not.toMatch(/Paneer block|Staff meal/)
  // The page hands out this key, and all the orders below send it back, so the server can tell a
  // repeated press from a new order.
  const press = /name="press" value="([^"]+)"/.exec(shown)?.[1] ?? ''

  // Dal is only the parent. Its half portion must be refused too, although its own id is not in
  // the list.
  await send('PUT /restaurant/sold-out', { productIds: [fish, dal] })
  expect(await post({ press, [lassi]: '2', [fish]: '1' })).toContain('is finished for today')
  expect(await post({ press, [half]: '2' }, 'gu-IN,en;q=0.8')).toMatch(
    /lang="gu".*Dal fry Half.* આજ માટે.*ઓર્ડર મોકલો/su,
  )
  // One finished dish stops the whole order: the lassi was not taken either.
  expect(openOrders(shop)).toEqual([])
  await post({ press, [lassi]: '2' })
  // The same press is thanked again but adds nothing: below there is one order with one row of 2.
  expect(await post({ press, [lassi]: '2' })).toContain('Your order is with the staff')
  const [order] = openOrders(shop)
  expect(order).toMatchObject({ tableId: t1, orderType: 'DINE_IN' })
  expect(dishesOf(shop, order?.id ?? '')).toMatchObject([
    { name: 'Lassi', quantity: '2', unitPricePaise: 180_00, status: 'PENDING', source: 'QR' },
  ])
  await post({ bill: '1' })
  expect((await floor()).billRequests).toEqual([{ orderId: order?.id }])
  // Printing the bill settles the guests' call for it, and opening the order again does not bring
  // the call back.
  for (const status of ['BILL_PRINTED', 'OPEN']) {
    clock.now += 60_000
    const orders = [{ id: order?.id, status }]
    await send('POST /restaurant/sync', { orders, kots: [], items: [] })
    expect((await floor()).billRequests).toEqual([])
  }

  await send(`POST /restaurant/tables/${t1}/new-qr`, {})
  expect(await menu()).toContain('This code does not open anything.')
  // The key has the 12 characters that the form asks for, so it is the old code that closes the
  // door.
  expect(await post({ press: 'another-one1', [lassi]: '1' })).toContain('does not open')
})
