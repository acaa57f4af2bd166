/*
 * Runs orders through the store from opening to billing, and checks the rows, extras and bills
 * that are left. Before each test the database is emptied and filled anew with two products, a
 * table, two stations and a night price, and the clock is set to late evening in India. Tests
 * therefore share no rows, and the prices they expect depend on that hour.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { sellerCopy } from '#/billing/seller'
import { clearSession, setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { eq } from '#/store/clauses'
import {
  customers,
  database,
  invoiceLines,
  invoices,
  restAreas,
  restItems,
  restKots,
  restOrders,
  restStations,
  restTables,
} from '#/store/database'
import type { Product } from '#/store/records/Product'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { addProduct } from '#/store/writes/items'
import { priceOrder } from '../bills/priceOrder'
import { settleLocal } from '../bills/settleLocal'
import { splitEqually } from '../rules/split'
import { wholeBill } from '../rules/tableBill'
import {
  addDish,
  addDishes,
  changeDish,
  markDishReady,
  moveDish,
  reduceDish,
  voidDish,
} from './dishes'
import { keepExtras, orderExtras } from './extras'
import { mergeOrders } from './mergeOrders'
import { openOrder } from './openOrder'
import { markBillPrinted, setBillOptions, setGuestFlag } from './orderFacts'
import { staffLimit } from './staffLimit'
import { acceptGuestOrder, declineGuestOrder, markKotReady, sendKot } from './tickets'

/**
 * 23:10 in India: inside the night price's hours, and 50 minutes before the day changes.
 */
const EVENING = Date.parse('2026-12-22T17:40:00Z')
/**
 * Shaped as a JWT, with the user and the business in its middle part.
 */
const token = `x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`

let thali: Product
let beer: Product

const dishesOf = (order: { id: string }) => restItems.query(eq('order_id', order.id)).fetch()
const again = (order: { id: string }) => restOrders.find(order.id)
const atTable = (tableId: string) => openOrder({ orderType: 'DINE_IN', tableId })
const seen = (items: readonly RestItem[]) =>
  items.map(({ name, qty, status }) => [name, qty, status])

beforeEach(async () => {
  // Only Date is faked. It stands still until a test moves it, while real timers go on running for
  // whatever awaits them.
  vi.useFakeTimers({ toFake: ['Date'], now: EVENING })
  await database.reset()
  await setSession(token, 'refresh')
  const seller = { stateCode: '24', registrationType: 'regular', industryType: 'restaurant' }
  await sellerCopy.take(async () => seller)
  setNetworkState({ connected: true, reachable: true })
  const dish = { unit: 'PLT', gstRateBps: 500, priceIncludesTax: false }
  thali = await addProduct({ ...dish, name: 'Thali', hsnCode: '996331', sellingPricePaise: 200_00 })
  // Its category is the one that the bar lists, which sends it to another station than the thali.
  beer = await addProduct({
    ...dish,
    name: 'Beer',
    hsnCode: '',
    isLiquor: true,
    sellingPricePaise: 250_00,
    categoryId: 'cold',
  })
  await database.write(async (block) => {
    restAreas.create({ id: 'hall', name: 'Hall' })
    restTables.create({ id: 't1', name: 'T1', area_id: 'hall' })
    restStations.create({ id: 'bar', name: 'Bar', category_ids: '["cold"]' })
    restStations.create({ id: 'kitchen', name: 'Kitchen', category_ids: '[]', is_default: true })
    // Minutes of the day, running over midnight: 1320 is 22:00 and 120 is 02:00. The -1000 bps
    // take 10% off, in the hall only.
    const night = { id: 'n', name: 'Night', areaId: 'hall', fromMin: 1320, toMin: 120 }
    const settings = { priceRules: [{ ...night, adjustBps: -1000 }], soldOutProductIds: [] }
    await block.kv.set('rest_floor_v1', JSON.stringify({ settings, serverNow: '2026-12-21' }))
  })
})
afterEach(async () => {
  vi.useRealTimers()
  await clearSession()
})

it('counts tokens and tickets anew each day, and sends a ticket to each station', async () => {
  const takeaway = { orderType: 'TAKEAWAY', separateTokens: true } as const
  const delivery = { ...takeaway, orderType: 'DELIVERY' } as const
  // The takeaways get 1 and 2, and the delivery counted apart starts at 1. The last one is counted
  // together with the others, so it follows their highest, 2, and gets 3.
  const tokens = [takeaway, takeaway, delivery, { ...delivery, separateTokens: false }]
  const numbers: (number | null)[] = []
  for (const one of tokens) numbers.push((await openOrder(one)).tokenNumber)
  expect(numbers).toEqual([1, 2, 1, 3])

  const order = await atTable('t1')
  await addDish(order, thali, '2', ' no salt ')
  await addDish(order, beer, '1')
  const sent = await sendKot(order)
  // The thali has no category of its own here and falls to the default station. Ticket numbers run
  // on across stations: 1, then 2.
  expect(sent.map(({ kot, stationId }) => [kot.kotNumber, stationId])).toEqual([
    [1, 'kitchen'],
    [2, 'bar'],
  ])
  // All dishes are SENT by now, so no group is left and no empty ticket is made.
  expect(await sendKot(order)).toEqual([])
  // Half past midnight in India.
  vi.setSystemTime(EVENING + 80 * 60_000)
  await addDish(order, thali, '1')
  const [next] = await sendKot(order)
  // Both counts start at 1 again, although the table's order was opened the day before: a ticket
  // is counted by its own time.
  expect([next?.kot.kotNumber, (await openOrder(takeaway)).tokenNumber]).toEqual([1, 1])
})

it('takes an order of a delivery app once, though it rings twice', async () => {
  const ring = (appRef: string, source = 'ZOMATO') =>
    openOrder({ orderType: 'DELIVERY', source, appRef })
  await ring('#ZX-4471')
  await expect(ring('zx 4471')).rejects.toThrow('is here already, as token 1')
  // The same code from another app is another order. It gets token 2, so the refused call used up
  // none.
  expect((await ring('#ZX-4471', 'SWIGGY')).tokenNumber).toBe(2)
  // 25 hours on, the first order is outside the 24 hours searched for a twin, and a new day's
  // tokens have begun.
  vi.setSystemTime(EVENING + 25 * 3_600_000)
  expect((await ring('#ZX-4471')).tokenNumber).toBe(1)
})

it('takes the price of the hour and the area, and takes a dish with all that comes on it or not at all', async () => {
  const [order, parcel] = [await atTable('t1'), await openOrder({ orderType: 'TAKEAWAY' })]
  await addDish(order, thali, '1')
  await addDish(parcel, thali, '1')
  const prices = [...(await dishesOf(order)), ...(await dishesOf(parcel))]
  // At the table 200 less 10% is 180; the parcel has no area, so the hall's rule leaves it at 200.
  expect(prices.map(({ unitPricePaise }) => unitPricePaise)).toEqual([180_00, 200_00])

  // The good dish stands first on purpose: it must not stay behind when the second one fails.
  const [good, none] = [
    { product: thali, qty: '1' },
    { product: beer, qty: '0' },
  ]
  await expect(addDishes(order, [good, none])).rejects.toThrow('Invalid quantity for "Beer"')
  expect(await dishesOf(order)).toHaveLength(1)
})

it('lets a dish be changed until the kitchen has it, and then only with a reason', async () => {
  const order = await atTable('t1')
  await addDish(order, thali, '3')
  const [dish] = await dishesOf(order)
  if (!dish) throw new Error('no dish')
  // Still unsent, so no reason is needed; the quantity is 4 from here on.
  await changeDish(dish, '4', '')
  await expect(reduceDish(dish, '1', 'Too much')).rejects.toThrow('Only a dish already sent')
  await sendKot(order)
  await expect(changeDish(dish, '2')).rejects.toThrow('Already sent')
  // From 4 to 4 is no reduction, hence the refusal.
  await expect(reduceDish(dish, '4', 'Too much')).rejects.toThrow('Type a smaller quantity')
  await reduceDish(dish, '2', 'Too much')
  await markDishReady(dish)
  await expect(voidDish(dish, ' ')).rejects.toThrow('Say why')
  await voidDish(dish, 'Spilled')
  // A voided dish keeps its row and its last quantity, 2, rather than being deleted.
  expect(seen(await dishesOf(order))).toEqual([['Thali', '2', 'VOID']])
})

it('asks for the bill to be printed again once a dish of it is taken off', async () => {
  const order = await atTable('t1')
  await addDish(order, thali, '3')
  await sendKot(order)
  const [dish] = await dishesOf(order)
  // Each way of taking off needs the bill printed afresh, because the one before has already set
  // the order back to OPEN.
  for (const take of [() => reduceDish(dish!, '2', 'Too much'), () => voidDish(dish!, 'Spilled')]) {
    await markBillPrinted(order)
    await take()
    expect((await restOrders.find(order.id)).status).toBe('OPEN')
  }
})

describe('what guests order from the table', () => {
  it('goes to the kitchen with what is not held back', async () => {
    const order = await atTable('t1')
    await addDish(order, thali, '1')
    const [held] = await dishesOf(order)
    // Holds the thali back for the second course, so that accepting the guests' order must not
    // send it.
    const marks = { [held?.id ?? '']: { course: 2, held: true } }
    await database.kv.set('rest_course_v1', JSON.stringify(marks))
    // Has no id, so the same values can be stored twice as two separate dishes.
    const guest = { order_id: order.id, name: 'Water', qty: '1', status: 'PENDING' }
    await database.write(() => restItems.create(guest))
    // Dishes still PENDING block the bill, even with an empty plan.
    await expect(settleLocal(order, [])).rejects.toThrow('A guest QR order is waiting')
    await markBillPrinted(order)
    expect((await acceptGuestOrder(order)).flatMap(({ items }) => seen(items))).toEqual([
      ['Water', '1', 'SENT'],
    ])
    // The water is not on the bill that lies on the table.
    expect((await again(order)).status).toBe('OPEN')
    await database.write(() => restItems.create(guest))
    await declineGuestOrder(order, ' ')
    // The blank reason is replaced by the standard text. The held thali and the accepted water
    // stay untouched, as only PENDING dishes are declined.
    expect((await dishesOf(order)).map(({ voidReason }) => voidReason)).toEqual([
      null,
      null,
      'Guest order declined',
    ])
  })
})

it('joins two tables with their dishes, tickets and allergies', async () => {
  const [one, other] = [await atTable('t1'), await atTable('t2')]
  await setGuestFlag(one, 'ALLERGY: peanuts')
  await setGuestFlag(other, 'JAIN')
  await addDish(one, thali, '1')
  await sendKot(one)
  // Printed on the surviving order, to show that the merge sets it back to OPEN.
  await markBillPrinted(other)
  await mergeOrders(one, other)
  expect([(await again(one)).status, (await again(other)).status]).toEqual(['CANCELLED', 'OPEN'])
  // The flag of the surviving order comes first, and the other's is added to it.
  expect((await orderExtras())[other.id]?.flag).toBe('JAIN, ALLERGY: peanuts')
  const [ticket] = await restKots.query().fetch()
  expect(ticket?.orderId).toBe(other.id)
  await expect(addDish(one, thali, '1')).rejects.toThrow('This order is closed.')

  // Moved on, the dish takes its ticket along: the cook calls the right table.
  const [dish] = await dishesOf(other)
  if (dish) await moveDish(dish, 't3')
  const [there] = await restOrders.query(eq('table_id', 't3')).fetch()
  // The ticket's only dish has moved, so the ticket belongs to the order now at t3.
  expect((await restKots.query().fetch())[0]?.orderId).toBe(there?.id)
  // The record was read before the move. That does no harm: only its id is used, and dishes are
  // found by their kot_id.
  if (ticket) await markKotReady(ticket)
  expect(seen(await dishesOf(there ?? other))).toEqual([['Thali', '1', 'READY']])
})

it('joins whom two orders are for, and not only their dishes', async () => {
  const asha = { customerName: 'Asha', customerPhone: '98250 12345', deliveryAddress: '4 MG Road' }
  const booked = await openOrder({ orderType: 'DINE_IN', tableId: 't1', guests: 2, ...asha })
  const other = await openOrder({ orderType: 'DINE_IN', tableId: 't2', guests: 4 })
  await mergeOrders(booked, other)
  const joined = await again(other)
  // Guests add up, 2 and 4 to 6, and the name and phone come over because the surviving order had
  // none.
  expect([joined.guests, joined.customerName, joined.customerPhone]).toEqual([
    6,
    'Asha',
    '98250 12345',
  ])
  // The joined order sits at a table, so the address is not taken over.
  expect(joined.deliveryAddress).toBeNull()

  const ravi = { customerName: 'Ravi', customerPhone: '98250 54321' }
  const parcel = await openOrder({ orderType: 'DELIVERY', deliveryPerson: 'Meena', ...asha })
  const second = await openOrder({ orderType: 'DELIVERY', ...ravi })
  await mergeOrders(parcel, second)
  // Ravi's own name and phone stand; only the address, which he lacked, is filled in.
  expect(await again(second)).toMatchObject({ ...ravi, deliveryAddress: '4 MG Road' })
  expect((await orderExtras())[second.id]?.person).toBe('Meena')
})

describe('settling on the phone', () => {
  // Three thalis at the night price of 180 and a beer at 250 make 790, before the 50 off and the
  // service charge of 5%.
  async function table(): Promise<RestOrder> {
    const order = await atTable('t1')
    await addDish(order, thali, '3')
    await addDish(order, beer, '1')
    await sendKot(order)
    await setBillOptions(order, {
      serviceChargeBps: 500,
      discountBps: 0,
      discountPaise: 50_00,
      reason: 'Late',
    })
    return again(order)
  }
  // Renames itemId to id, as the split wants its lines, and keeps quantities in thousandths.
  const equally = async (order: RestOrder, parts: number) =>
    splitEqually(
      wholeBill(await dishesOf(order)).map(({ itemId: id, qtyMillis }) => ({ id, qtyMillis })),
      parts,
    )

  it('makes bills that come to what the table was told, with what they were made from', async () => {
    const order = await table()
    // Priced before settling, to have the whole table's total to compare with.
    const { priced } = await priceOrder(order, await dishesOf(order))
    const ids = await settleLocal(order, await equally(order, 3), null, ' Thank you ')
    const bills = await Promise.all(ids.map((id) => invoices.find(id)))
    const sum = bills.reduce((all, { totalPaise }) => all + totalPaise, 0)
    // Three parts rarely divide evenly to the paisa, so their sum has to match the undivided bill
    // exactly.
    expect([bills.length, sum]).toEqual([3, priced.bill.totalPaise])
    expect(bills[0]).toMatchObject({ terms: 'Thank you', notes: null })
    const header = { tableOrderId: order.id, tableName: 'T1', orderType: 'DINE_IN' }
    expect(JSON.parse(bills[0]?.billOptions ?? '')).toMatchObject({
      tradeFields: { ...header, kotNumbers: ['1', '2'] },
    })
    expect(await again(order)).toMatchObject({ status: 'BILLED', invoiceIds: ids })
    await expect(settleLocal(order, [])).rejects.toThrow('This order is already closed.')
    // No name was given, and the three bills share one customer instead of making three.
    expect((await customers.query().fetch()).map(({ name }) => name)).toEqual(['Walk-in customer'])
  })

  it('bills all or nobody, and only what is on the table at that moment', async () => {
    const order = await table()
    const plan = await equally(order, 2)
    // Not awaited yet, so that the write below gets in before the bills are stored.
    const [dish] = await dishesOf(order)
    // Another phone's order comes in while the bills are being priced.
    const settling = settleLocal(order, plan)
    await database.write(() => {
      const late = { order_id: order.id, name: 'Tea', product_id: thali.id, qty: '1' }
      restItems.create({ ...late, status: 'SENT' })
    })
    await expect(settling).rejects.toThrow('This order has just changed.')
    // Nor is it left out by a plan from before.
    await expect(settleLocal(order, plan)).rejects.toThrow('This order has just changed.')
    // Neither a bill nor a line of one remains from the two failed attempts.
    expect([await invoices.query().count(), await invoiceLines.query().count()]).toEqual([0, 0])
    expect((await again(order)).status).toBe('OPEN')
    expect(dish?.status).toBe('SENT')
  })

  it('asks for the limit on discounts again once dishes have left the order', async () => {
    // 1000 bps, which is 10%.
    await staffLimit.take(async () => ({ maxDiscountBps: 1000 }))
    const order = await table()
    // 50 of 790 may be given, and not of the 250 that the beer costs.
    for (const dish of await dishesOf(order)) {
      if (dish.name === 'Thali') await voidDish(dish, 'Taken away')
    }
    // Reads the dishes anew at each call, so that the plan fits the table and only the discount
    // can be refused.
    const settle = async () => settleLocal(order, [wholeBill(await dishesOf(order))])
    // Of the 790 the 50 was about 6%; of the beer's 250 it is 20%, above the limit.
    await expect(settle()).rejects.toThrow('A discount above 10% of the bill needs the owner')
    // The owner has agreed to it on another phone.
    await database.write(({ kv }) => keepExtras(kv, { [order.id]: { agreed: '2500' } }))
    // The 2500 agreed to covers those 20%, so the same plan now goes through.
    expect(await settle()).toHaveLength(1)
  })

  it('frees a table at which nothing was ordered, without a bill', async () => {
    const order = await atTable('t1')
    // An empty plan is accepted here because there are no dishes. The order ends as CANCELLED and
    // not BILLED, and no walk-in customer is made for it.
    expect(await settleLocal(order, [])).toEqual([])
    expect((await again(order)).status).toBe('CANCELLED')
    expect(await customers.query().count()).toBe(0)
  })
})
