/*
 * These tests play several phones and tills that push partial, late or contradicting rows to POST
 * /restaurant/sync, and then check what the server made of them. Each test builds its own shop
 * with evening(), pushes batches in a telling order, and reads the result back through GET
 * /sync/changes, mostly as the short text that tables() makes. The order of the pushes is the
 * point of each test: a later push stands for a device that has not heard of the earlier ones.
 */
import { expect, test } from 'vitest'
import type { RestaurantFloor } from '#/desks/restaurant/types/floor'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { testShop } from '#server/demo/testShop'

const OPENED = '2026-12-22T05:30:00.000Z'
/**
 * The joining test expects this whole text after JAIN, so a flag cut short would fail there; the
 * last word is where a cut would show.
 */
const ALLERGY =
  'ALLERGY: cashew almond pistachio walnut hazelnut sesame mustard wheat prawns crab peanuts'

/**
 * The fields of a pulled order that the tests read. It is only a cast on the answer, so nothing
 * checks it at run time. Quantities are text, prices are whole paise.
 */
interface Pulled {
  id: string
  status: string
  tableId: string | null
  guestFlag: string | null
  items: {
    id: string
    quantity: string
    unitPricePaise: number
    status: string
    kotId: string | null
  }[]
  kots: { id: string; status: string }[]
}

/** Tables of a restaurant as three phones tell of them. */
async function evening() {
  const server = testShop('restaurant')
  // The menu price that the last test compares with: 220_00 paise are 220 rupees, and 500 basis
  // points are 5 percent.
  const thali = await server.make('/products', {
    name: 'Thali',
    sellingPricePaise: 220_00,
    hsnCode: '996331',
    defaultGstRateBps: 500,
  })
  // The table follows from the id, so o1 sits at table-o1, which is how tables() later names an
  // order the server opened there. Whatever is in more wins over the defaults.
  const order = (id: string, more: object = {}) => ({
    id,
    orderType: 'DINE_IN',
    tableId: `table-${id}`,
    status: 'OPEN',
    openedAt: OPENED,
    ...more,
  })
  const dish = (id: string, orderId: string, more: object = {}) => ({
    id,
    orderId,
    productId: thali.id,
    quantity: '1',
    unitPricePaise: 220_00,
    status: 'SENT',
    ...more,
  })
  // The route wants all three lists, so those a test leaves out are sent empty. The answer sorts
  // the row ids into applied, ignored and rejected.
  const push = async (body: object) => {
    const { data } = await server.send('POST /restaurant/sync', {
      orders: [],
      kots: [],
      items: [],
      ...body,
    })
    return data
  }
  /** Which order has which dishes, and how many of each. */
  async function tables(): Promise<Record<string, string>> {
    // Ids made by the server cannot be foreseen, so such an order is named by its table and such a
    // dish reads "more". An open o1 with one a1 gives o1: 'OPEN, 1 a1'. Two new orders at one
    // table would share a key, and only the later one would show.
    const told = (await orders()).map(({ id, tableId, status, items }): [string, string] => [
      /^o\d$/.test(id) ? id : `new at ${tableId}`,
      [
        status,
        ...items.map((item) => `${item.quantity} ${item.id.length > 2 ? 'more' : item.id}`),
      ].join(', '),
    ])
    return Object.fromEntries(told)
  }
  async function orders(): Promise<Pulled[]> {
    const { data } = await server.send<{ changes: { restaurantOrders: Pulled[] } }>(
      'GET /sync/changes',
    )
    return data.changes.restaurantOrders
  }
  return { ...server, order, dish, push, tables, orders }
}

test('a phone says only what it has changed, and undoes nothing that another one did', async () => {
  const { order, dish, push, orders } = await evening()
  const ticket = { id: 'k1', orderId: 'o1', kotNumber: 1 }
  // One bad row does not hold up the rest: d2 names a product that does not exist and is rejected
  // alone, while o1, k1 and d1 are applied.
  const first = await push({
    orders: [order('o1')],
    kots: [ticket],
    items: [dish('d1', 'o1', { kotId: 'k1' }), dish('d2', 'o1', { productId: 'gone' })],
  })
  expect(first).toEqual({
    applied: ['o1', 'k1', 'd1'],
    ignored: [],
    rejected: [{ id: 'd2', reason: 'This dish is no longer an item.' }],
  })
  // This row and the next one for o1 carry different fields. All of them must be there at the end,
  // so a field left out means unchanged, not cleared.
  await push({ orders: [{ id: 'o1', discountBps: 1000, tableId: 'window' }] })
  await push({
    orders: [{ id: 'o1', guests: 4 }],
    kots: [{ id: 'k2', orderId: 'o1', kotNumber: 2 }],
    // Two waiters send the same dish: it is cooked by the first ticket.
    items: [{ id: 'd1', status: 'READY' }, dish('d3', 'o1', { status: 'NEW' })],
  })
  // By now d1 is READY on k1. A phone that still believes it is SENT must neither move it back nor
  // carry it over to k2. That leaves k2 without a dish, and it is expected to read READY.
  const late = await push({ items: [{ id: 'd1', status: 'SENT', kotId: 'k2' }] })
  expect(late).toMatchObject({ applied: [], ignored: [{ id: 'd1' }] })
  expect(await orders()).toMatchObject([
    {
      id: 'o1',
      tableId: 'window',
      discountBps: 1000,
      guests: 4,
      items: [
        { id: 'd1', name: 'Thali', status: 'READY', kotId: 'k1' },
        { id: 'd3', status: 'NEW' },
      ],
      kots: [
        { id: 'k1', status: 'OPEN' },
        { id: 'k2', status: 'READY' },
      ],
    },
  ])
})

test('what is ordered at a table that is billed or joined by then is still billed, and once', async () => {
  const { order, dish, push, tables, orders } = await evening()
  await push({
    orders: [order('o1'), order('o2', { guestFlag: ALLERGY }), order('o3')],
    items: [dish('a1', 'o1'), dish('b1', 'o2'), dish('c1', 'o3', { quantity: '2' })],
  })
  // The till joins the second table to the first, and bills the third.
  await push({
    orders: [
      { id: 'o2', status: 'CANCELLED', mergedIntoId: 'o1' },
      { id: 'o1', guestFlag: 'JAIN' },
      { id: 'o3', status: 'BILLED', billedDishes: { c1: '2', c2: '1' }, billedAt: OPENED },
    ],
    items: [{ id: 'b1', orderId: 'o1' }],
  })
  // The bill of o3 also names c2, which no phone has sent so far, so only c1 shows here.
  expect(await tables()).toEqual({ o1: 'OPEN, 1 a1, 1 b1', o2: 'CANCELLED', o3: 'BILLED, 2 c1' })

  // A waiter who has heard of none of it.
  const unaware = {
    orders: [{ id: 'o3', discountBps: 5000 }],
    items: [dish('b2', 'o2'), dish('c3', 'o3'), { id: 'c1', quantity: '3' }],
  }
  // The discount and the third portion come too late for the billed o3, so both rows are ignored
  // as they stand. The portion is not lost, though: 3 ordered less 2 billed leaves the "1 more" on
  // the new order below.
  expect(await push(unaware)).toMatchObject({ ignored: [{ id: 'o3' }, { id: 'c1' }] })
  // The item of a dish that was billed has only now reached the server.
  await push({ items: [dish('c2', 'o3')] })
  // Each late dish finds its place: b2 follows the join from o2 to o1, c2 goes to o3 because the
  // bill names it, and c3, which no bill names, opens a new order at the same table.
  expect(await tables()).toEqual({
    o1: 'OPEN, 1 a1, 1 b1, 1 b2',
    o2: 'CANCELLED',
    o3: 'BILLED, 2 c1, 1 c2',
    'new at table-o3': 'OPEN, 1 c3, 1 more',
  })
  const flags = (await orders()).map(({ id, guestFlag }) => [id, guestFlag])
  // A join keeps both flags, that of the remaining table first.
  expect(Object.fromEntries(flags)).toMatchObject({ o1: `JAIN, ${ALLERGY}` })
})

test('two tables that two phones join into each other are one table', async () => {
  const { order, dish, push, tables } = await evening()
  await push({ orders: [order('o1'), order('o2')], items: [dish('a1', 'o1'), dish('b1', 'o2')] })
  await push({
    orders: [{ id: 'o1', status: 'CANCELLED', mergedIntoId: 'o2' }],
    items: [{ id: 'a1', orderId: 'o2' }],
  })
  // This closes a circle: o1 points to o2 and o2 to o1, so following mergedIntoId never ends at an
  // open order. Both dishes must then land together on one new order.
  await push({
    orders: [{ id: 'o2', status: 'CANCELLED', mergedIntoId: 'o1' }],
    items: [{ id: 'b1', orderId: 'o1' }],
  })
  expect(await tables()).toEqual({
    o1: 'CANCELLED',
    o2: 'CANCELLED',
    'new at table-o1': 'OPEN, 1 a1, 1 b1',
  })
})

test('two tills that bill a table without a signal: no third bill, and a word until one is cancelled', async () => {
  const { make, send, order, dish, push, tables } = await evening()
  const party = await make('/contacts', { displayName: 'Walk-in customer' })
  // Issues an invoice with one line for each quantity. The tableOrderId in its tradeFields is what
  // ties it to the table's order, and the returned id lets the test cancel it later.
  const bill = async (tableOrderId: string, ...quantities: string[]) => {
    const { items } = (await send<{ items: { id: string }[] }>('GET /products')).data
    const draft = await make('/invoices', {
      contactId: party.id,
      tradeFields: { tableOrderId },
      lines: quantities.map((quantity) => ({
        productId: items[0]?.id,
        quantity,
        unitPricePaise: 220_00,
      })),
    })
    await send(`POST /invoices/${draft.id}/issue`, {})
    return draft.id
  }
  // Gives pairs of an order and its number of bills, as ['o1', 2]. If the floor left billedTwice
  // out, this would be undefined and the comparisons with [] would fail.
  const told = async () => {
    const { data } = await send<RestaurantFloor>('GET /restaurant/floor')
    return data.billedTwice?.map(({ orderId, papers }) => [orderId, papers.length])
  }
  const billed = (id: string, billedDishes: object) => ({
    orders: [{ id, status: 'BILLED', billedDishes, billedAt: OPENED }],
  })
  await push({
    orders: [order('o1'), order('o2'), order('o3')],
    items: [dish('a1', 'o1'), dish('b1', 'o2'), dish('c1', 'o3')],
  })
  await push(billed('o1', { a1: '1' }))
  await bill('o1', '1')
  // The other till had taken one more dish, and a second portion of the first.
  await push({
    ...billed('o1', { a1: '2', a2: '1' }),
    items: [{ id: 'a1', quantity: '2' }, dish('a2', 'o1')],
  })
  // The second till's push alone is no double bill yet; the word comes once its invoice is issued
  // as well.
  expect(await told()).toEqual([])
  const second = await bill('o1', '2', '1')
  // The order takes over the second till's larger count. There must still be three orders: a
  // fourth, holding the extra portion and a2, would ask for a third bill.
  expect(await tables()).toMatchObject({ o1: 'BILLED, 2 a1, 1 a2' })
  expect(Object.keys(await tables())).toHaveLength(3)
  expect(await told()).toEqual([['o1', 2]])
  const alerts = (await send<NotificationPage>('GET /notifications')).data.notifications
  expect(alerts).toContainEqual(
    expect.objectContaining({ title: 'Two devices billed the same table', resourceId: second }),
  )
  await send(`POST /invoices/${second}/cancel`, { reason: 'Billed twice' })
  // A cancelled invoice no longer counts, which leaves o1 with one.
  expect(await told()).toEqual([])

  // One till joins two tables and bills them, the other one of them alone.
  await push({
    ...billed('o2', { b1: '1', c1: '1' }),
    items: [{ id: 'c1', orderId: 'o2' }],
  })
  await push(billed('o3', { c1: '1' }))
  await bill('o2', '1', '1')
  await bill('o3', '1')
  // Only one invoice names o3, but the bill of o2 already covers its dish c1. So both papers are
  // told of under o3, and o2 is not listed.
  expect(await told()).toEqual([['o3', 2]])
})

test('what a table ordered since its first bill stays open when a second till bills it, too', async () => {
  const { order, dish, push, tables } = await evening()
  await push({
    orders: [order('o1'), order('o2')],
    items: [
      dish('a1', 'o1', { quantity: '2' }),
      dish('a2', 'o1'),
      dish('b1', 'o2'),
      dish('b2', 'o2'),
    ],
  })
  const billed = (id: string, billedDishes: object) => ({
    orders: [{ id, status: 'BILLED', billedDishes, billedAt: OPENED }],
  })
  // Neither till has heard of all dishes; the first one has not heard of the second dish.
  await push(billed('o1', { a1: '2' }))
  await push(billed('o2', { b1: '1' }))
  // These changes reach a2 and b2 after first bills that did not name them: a2 grows to three
  // portions, and b2 is struck off.
  await push({
    items: [
      { id: 'a2', quantity: '3' },
      { id: 'b2', status: 'VOID' },
    ],
  })
  // The second bill covers one a2 of three, so two stay open on the new order under another id.
  await push(billed('o1', { a1: '2', a2: '1' }))
  await push(billed('o2', { b1: '1', b2: '1' }))
  // The same once more, as after a lost answer.
  await push(billed('o1', { a1: '2', a2: '1' }))
  // The repeated push must not take a further portion, or "2 more" would shrink to 1. For o2 the
  // bill wins over the VOID: b2 is back on it, and the new order, left with nothing, is cancelled.
  expect(await tables()).toEqual({
    o1: 'BILLED, 2 a1, 1 a2',
    'new at table-o1': 'OPEN, 2 more',
    o2: 'BILLED, 1 b1, 1 b2',
    'new at table-o2': 'CANCELLED',
  })
})

test('a waiter takes orders at the menu’s price, and changes no bill', async () => {
  const { order, dish, push, join, shop, tables, orders } = await evening()
  await push({ orders: [order('o1'), order('o3')], items: [dish('a1', 'o1'), dish('c1', 'o3')] })
  const waiter = join(shop, 'captain')
  // The batch mixes what a waiter may do with what he may not, and each row gets its own answer:
  // the discount on o1 is rejected while the new order o2 goes through.
  const { data } = await waiter.send('POST /restaurant/sync', {
    orders: [{ id: 'o1', discountBps: 9000 }, order('o2')],
    kots: [],
    items: [
      { id: 'a1', status: 'VOID', voidReason: 'Mine' },
      dish('b1', 'o2', { unitPricePaise: 1 }),
      // Eaten at the third table, and paid at the second.
      { id: 'c1', orderId: 'o2' },
    ],
  })
  expect(data).toMatchObject({
    applied: ['o2', 'b1', 'c1'],
    ignored: [{ id: 'a1' }],
    rejected: [{ id: 'o1', reason: 'Your role does not allow this. Ask the shop owner.' }],
  })
  // The dish c1 is answered as applied and still stays at o3, and a1 is not struck off.
  expect(await tables()).toEqual({
    o1: 'OPEN, 1 a1',
    o2: 'OPEN, 1 b1',
    o3: 'OPEN, 1 c1',
  })
  const taken = (await orders()).flatMap(({ items }) => items)
  // The waiter sent 1 paisa; the stored price is the product's own.
  expect(taken.find(({ id }) => id === 'b1')?.unitPricePaise).toBe(220_00)
})
