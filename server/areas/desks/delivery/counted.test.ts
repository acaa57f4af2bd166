/*
 * Checks that a stock count and the daily deliveries do not both take the same packs out of the
 * stock. Marks on a round say what was left at the homes, but the books lose those packs only when
 * the month is billed, so a count in between has to allow for them. Each test gets a new shop from
 * dairy(), moves its clock by hand, marks mornings, counts, and compares the difference posted
 * with the stock in the end. settleCounts runs after late marks or bills to bring posted counts up
 * to date.
 */
import { expect, test } from 'vitest'
import { dayPlus } from '#/billing/lawDays'
import type { StockCountSheet } from '#/masters/stock/rules/countSheets'
import { counts } from '#server/core/counts/counts'
import { settleCounts } from '#server/core/counts/post'
import { onHandOf } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'

/** The 32nd is the first of April. */
const march = (day: number, time = '07:00'): string =>
  `${dayPlus('2027-02-28', day)}T${time}:00+05:30`

/** 100 packs, of which a home gets two each morning. */
async function dairy({ batches = false, hasGodown = false } = {}) {
  // The clock starts an hour before the first round, so the stock and the subscription are there
  // when the first mark is made.
  const server = testShop('kirana', march(1, '06:00'))
  const { make, join, shop, clock } = server
  // Joins anew for each request, so that moving the clock over weeks does not run into an ended
  // session.
  const send: typeof server.send = (...request) => join(shop).send(...request)
  const godownId = hasGodown
    ? (await make('/godowns', { name: 'Shop', isDefault: true })).id
    : undefined
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const { id: productId } = await make('/products', {
    name: 'Milk',
    hsnCode: '0401',
    defaultGstRateBps: 0,
    sellingPricePaise: 58_00,
    purchasePricePaise: 50_00,
    tracksBatches: batches,
  })
  // With batches the 100 packs are two lots of 50 with different expiry dates; the total is the
  // same, so the tests can share their sums.
  const pack = { productId, quantity: batches ? '50' : '100' }
  const lines = batches
    ? ['2027-04-20', '2027-05-20'].map((expDate, at) => ({ ...pack, batchNo: `B${at}`, expDate }))
    : [pack]
  await make('/inventory/stock-entries', { direction: 'IN', godownId, lines })
  const order = { contactId, productId, quantity: '2' }
  const { id: subscriptionId } = await make('/delivery/subscriptions', order)
  const on = (at: string) => void (clock.now = Date.parse(at))
  const delivered = { status: 'DELIVERED', backdateReason: 'No signal' }
  // madeAt is when the mark was made, and can lie long after the day that it is for. The tests of
  // late marks pass it on its own.
  const mark = (day: number, madeAt = march(day), more: object = delivered) =>
    send('PUT /delivery/marks', {
      marks: [{ subscriptionId, day: march(day).slice(0, 10), madeAt, ...more }],
    })
  // Both ends are included: round(1, 12) is twelve mornings and 24 packs.
  const round = async (from: number, to: number) => {
    for (let day = from; day <= to; day++) {
      on(march(day))
      await mark(day)
    }
  }
  // Opens a count, types what was found and posts it. For batches the numbers go by position: the
  // first belongs to the first batch on the sheet. What comes back is the quantity expected
  // before, the differences posted, and the quantity expected after; a line without a difference
  // adds nothing to posted.
  const count = async (...found: string[]) => {
    const scope = godownId ? { scope: 'GODOWN', godownId } : { scope: 'ALL' }
    const { id } = (await send<{ id: string }>('POST /inventory/counts', scope)).data
    const sheet = async () =>
      (await send<StockCountSheet>(`GET /inventory/counts/${id}`)).data.lines.filter(
        (line) => line.productId === productId,
      )
    const [line] = await sheet()
    const counted = found.map((countedQty, at) => {
      const batchId = line?.batches?.[at]?.batchId ?? null
      return { productId, countedQty, batchId }
    })
    await send(`PUT /inventory/counts/${id}/lines`, { lines: counted })
    await send(`POST /inventory/counts/${id}/post`, {})
    const after = await sheet()
    const posted = after.flatMap(({ postedDelta }) => postedDelta ?? [])
    return { system: line?.systemQty, posted, systemNow: after[0]?.systemQty }
  }
  const bill = async () => {
    await send('POST /delivery/month-bills', { month: '2027-03' })
    await send('POST /delivery/month-bills/issue', { month: '2027-03' })
    settleCounts(shop)
  }
  // The quantity on hand is kept in thousandths, hence the division.
  const stock = () => onHandOf(shop, productId) / 1000
  return { send, shop, contactId, productId, on, mark, round, count, bill, stock }
}

// Three ways to hold the same 100 packs, with the same sums. In batches the homes' 24 and the
// spilt three all come off the first: 50 - 24 - 3 is 23.
test.each([
  { name: 'the whole shop', shop: {}, found: ['73'] },
  { name: 'its godown', shop: { hasGodown: true }, found: ['73'] },
  { name: 'batches', shop: { batches: true }, found: ['23', '50'] },
])('what is at the homes already leaves the stock once: $name', async ({ shop, found }) => {
  const { on, round, count, bill, stock } = await dairy(shop)
  await round(1, 12)
  on(march(12, '20:00'))
  // 24 are at the homes, and three were spilt.
  expect(await count(...found)).toMatchObject({ system: '76', posted: ['-3'] })
  await round(13, 31)
  on(march(31, '20:00'))
  await bill()
  // 31 mornings took 62, and the count took three, so 35 are left. Had the count posted the homes'
  // 24 too, the bill would have taken them a second time and left 11.
  expect(stock()).toBe(100 - 3 - 62)
})

// By the evening of the first of April 32 mornings have taken 64 packs, so 36 is what the shelf
// should hold.
test('who counts on the first, before the month is billed, loses nothing either', async () => {
  const { on, round, count, bill, stock } = await dairy()
  await round(1, 32)
  on(march(32, '20:00'))
  expect(await count('36')).toMatchObject({ system: '36', posted: [] })
  await bill()
  // The March bill takes 62. The two packs of the first of April are not billed yet, so the books
  // still hold 38.
  expect(stock()).toBe(38)
})

// Eight packs were marked, two in March and six on three mornings in May, and no month was billed.
// The count expects the full 100 and posts no difference.
test('what was marked and never billed was sold in another way', async () => {
  const { on, round, count } = await dairy()
  await round(1, 1)
  await round(70, 72)
  on(march(72, '20:00'))
  expect(await count('100')).toMatchObject({ system: '100', posted: [] })
})

test.each([
  { name: 'of an item', shop: {}, found: ['73'], now: '73' },
  { name: 'of batches', shop: { batches: true }, found: ['23', '50'], now: '73' },
])('what a home had on a bill by hand is missing in the books already: $name', async (row) => {
  const { send, contactId, productId, on, round, count, stock } = await dairy(row.shop)
  await round(1, 12)
  on(march(12, '19:00'))
  const lines = [{ productId, quantity: '24' }]
  // The bill by hand takes the 24 out of the books, so the marks must not be taken off again.
  // Otherwise 52 would be expected, and a shelf with 73 would look like a gain of 21.
  const { id } = (await send<{ id: string }>('POST /invoices', { contactId, lines })).data
  await send(`POST /invoices/${id}/issue`, {})
  on(march(12, '20:00'))
  expect(await count(...row.found)).toMatchObject({ posted: ['-3'], systemNow: row.now })
  expect(stock()).toBe(73)
})

test('a count of before stays as it was posted', async () => {
  const { shop, productId, on, mark, round, stock } = await dairy()
  await round(1, 12)
  on(march(12, '20:00'))
  const countedAt = new Date(shop.madeAt()).toISOString()
  // Written straight into the records, not posted through a request, so its -24 has not moved the
  // stock: that is why 100 are still on hand at the end.
  const { id } = counts(shop).add({
    name: 'March',
    status: 'POSTED',
    categoryId: null,
    counted: { [productId]: { countedQty: '76', countedAt } },
    posted: { [productId]: '-24' },
    postedOn: '2027-03-12',
    postedAfter: 0,
  })
  on(march(13))
  // Changes a morning that lies before the count, which would give settleCounts a reason to work
  // the difference out anew.
  await mark(2, march(13), { status: 'CHANGED', quantity: '1', backdateReason: 'Away' })
  settleCounts(shop)
  expect(counts(shop).get(id).posted).toEqual({ [productId]: '-24' })
  expect(stock()).toBe(100)
})

test('what is marked or put right only after the count was no loss either', async () => {
  const { send, shop, on, mark, round, count, bill, stock } = await dairy()
  await round(1, 8)
  on(march(12, '20:00'))
  // Only eight mornings are marked, so 84 are expected. The missing eight are the unmarked
  // mornings of the 9th to the 12th, and are posted as a loss for now.
  expect(await count('76')).toMatchObject({ system: '84', posted: ['-8'] })
  // A phone had no signal for days, and on the second the home wanted only one.
  on(march(13))
  for (const day of [9, 10, 11, 12]) await mark(day)
  await mark(2, march(13), { status: 'CHANGED', quantity: '1', backdateReason: 'Away' })
  // Made after the count, so it explains nothing of what was missing then.
  await mark(13)
  settleCounts(shop)
  // Up to the count the homes got 23, twelve mornings of two less the one not wanted. 77 should
  // have been there and 76 were, so one pack is still a loss.
  expect((await send('GET /inventory/reports/losses')).data).toMatchObject({
    items: [{ quantity: '1' }],
  })
  on(march(31, '20:00'))
  await bill()
  // After the count only the 13th was marked, so its two packs are all that goes off the 76 found.
  expect(stock()).toBe(76 - 2)
})
