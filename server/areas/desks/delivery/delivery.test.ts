/*
 * Checks home delivery from the subscription to the money: which days are planned, what marks are
 * taken, which price a day has, the month's bills, wallets, cans, routes and holidays. A test gets
 * its own shop from dairy() and moves the clock itself, since pauses, prices and late marks depend
 * on the time of the request. Marks come first, month-bills then makes drafts, and issue turns
 * them into bills and draws on the wallet. Sums are in paise and small enough to be worked out by
 * hand.
 */
import { dayPlus } from '#/billing/lawDays'
import { expect, test } from 'vitest'
import type {
  CollectionSheet,
  DeliveryMonthBills,
  DeliveryWallet,
  IssuedMonthBills,
  MadeMonthBills,
} from '#/desks/delivery/types/money'
import type {
  DeliveryCans,
  DeliverySheet,
  MarksAnswer,
  RoundAssignments,
} from '#/desks/delivery/types/round'
import type {
  DeliveryMonthSummary,
  SubscriptionList,
  SubscriptionRecord,
} from '#/desks/delivery/types/subscriptions'
import { monthDays, plannedOn } from '#/desks/delivery/rules/days'
import { bills } from '#server/core/bills/bills'
import { subscriptions } from '#server/core/delivery/subscriptions'
import { announceRate } from '#server/core/rates/rateChanges'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'

const JULY = '2027-07'

/**
 * Sets up one shop with a customer, milk without GST and a water can with 18 per cent. The start
 * is a UTC time while the marks use +05:30: 18:40 on 30 June is ten minutes past midnight on 1
 * July.
 */
async function dairy(start: string) {
  const server = testShop('kirana', start)
  const { make, clock, join, shop } = server
  // A session ends after a while: each request has one of its own.
  const send: typeof server.send = (...request) => join(shop).send(...request)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Rao', stateCode: '24' })
  // Prices include the tax, so a can at 35.00 adds 35.00 to a bill and not 41.30.
  const item = async (fields: object) =>
    (await make('/products', { priceIncludesTax: true, ...fields })).id
  const milk = await item({
    name: 'Milk',
    hsnCode: '0401',
    defaultGstRateBps: 0,
    unit: 'LTR',
    sellingPricePaise: 58_00,
  })
  const can = await item({
    name: 'Water can',
    hsnCode: '2201',
    defaultGstRateBps: 1800,
    unit: 'PCS',
    sellingPricePaise: 35_00,
  })
  // One piece a day unless the test says otherwise; body comes last, so it can replace both the
  // quantity and the contact.
  const subscribe = async (body: object) =>
    (await make('/delivery/subscriptions', { contactId, quantity: '1', ...body })).id
  // Sets the shop's clock at once. It can go back as well as forward, so a test has to put its
  // calls in order itself.
  const on = (at: string) => void (clock.now = Date.parse(at))
  const mark = async (...marks: object[]) =>
    (await send<MarksAnswer>('PUT /delivery/marks', { marks })).data
  const month = async (of = JULY) =>
    (await send<DeliveryMonthBills>(`GET /delivery/month-bills?month=${of}`)).data
  // send stands after the spread, so it replaces the server's own and tests get the one with a new
  // session for each request.
  return { ...server, send, contactId, milk, can, subscribe, on, mark, month }
}

test('who paid ahead in the old books is asked for the rest of the month alone', async () => {
  const { send, contactId, subscribe, milk, on, mark, month } = await dairy('2027-06-30T18:40:00Z')
  // A negative opening balance is money that the customer has paid ahead. Ten litres at 58.00 are
  // 580.00, and the 500.00 from the old books leaves 80.00 to ask for.
  const paidAhead = { openingBalancePaise: -500_00, openingBalanceDate: '2027-06-30' }
  expect((await send(`PATCH /contacts/${contactId}`, paidAhead)).error).toBeUndefined()
  const subscriptionId = await subscribe({ productId: milk, quantity: '10' })
  on(`${JULY}-01T07:00:00+05:30`)
  await mark({ subscriptionId, day: `${JULY}-01`, status: 'DELIVERED' })
  on('2027-08-01T07:00:00+05:30')
  await send('POST /delivery/month-bills', { month: JULY })
  await send('POST /delivery/month-bills/issue', { month: JULY })
  expect((await month()).items[0]?.bill).toMatchObject({
    totalPaise: 580_00,
    balanceDuePaise: 80_00,
  })
})

test('mornings that nobody marked are named before the bills, and so is who has no mark at all', async () => {
  const { send, subscribe, milk, on, mark, month } = await dairy('2027-01-31T18:40:00Z')
  await send(`PATCH /products/${milk}`, { sellingPricePaise: 62_00 })
  const subscriptionId = await subscribe({ productId: milk, quantity: '1.5' })
  const forgotten = ['2027-02-11', '2027-02-19']
  // Marks 26 of the 28 mornings, each with the clock on that day, so that none of them is a late
  // mark.
  for (const day of monthDays('2027-02').filter((one) => !forgotten.includes(one))) {
    on(`${day}T07:00:00+05:30`)
    await mark({ subscriptionId, day, status: 'DELIVERED' })
  }
  on('2027-03-01T07:00:00+05:30')
  const february = async () => month('2027-02')
  expect(await february()).toMatchObject({
    unmarked: forgotten.map((day) => ({ day, count: 1 })),
    missing: [],
  })
  await send('POST /delivery/month-bills', { month: '2027-02' })
  // 26 mornings of 1.5 litres at 62.00, or 93.00 each, are 2,418.00. The two marked late below add
  // 186.00 to the draft, without month-bills being sent again.
  expect((await february()).items[0]?.bill.totalPaise).toBe(2_418_00)
  const backdateReason = 'The boy was ill'
  await mark(
    ...forgotten.map((day) => ({ subscriptionId, day, status: 'DELIVERED', backdateReason })),
  )
  expect(await february()).toMatchObject({
    unmarked: [],
    items: [{ bill: { totalPaise: 2_604_00 } }],
  })

  const { id: contactId } = (await send<{ id: string }>('POST /contacts', { displayName: 'Meena' }))
    .data
  // She has had milk since February, and is written down in March.
  const order = { contactId, productId: milk, quantity: '1', startOn: '2027-02-27' }
  const { data: meena } = await send<{ id: string }>('POST /delivery/subscriptions', order)
  // With no mark at all she is missing by name, and her two mornings, the 27th and the 28th, are
  // unmarked. The empty object stands for the second of them, as the length of the list has to
  // match.
  expect(await february()).toMatchObject({ missing: ['Meena'], unmarked: [{ count: 1 }, {}] })
  const startsOn = async (startOn: string) =>
    (await send(`PATCH /delivery/subscriptions/${meena.id}`, { startOn })).details?.code
  expect(await startsOn('2027-02-26')).toBeUndefined()
  const first = { subscriptionId: meena.id, day: '2027-02-26', status: 'DELIVERED' }
  expect((await mark(first)).rejected).toEqual([])
  // The start may move back freely, but not forward past a morning that is already marked, which
  // would leave a delivery outside the subscription.
  expect(await startsOn('2027-02-27')).toBe('MARKED_BEFORE')
})

// Follows one July through: two orders, a price that changes on the 12th, a pause, skipped and
// larger deliveries, then draft, issue, collection and the paying back of the wallet.
test('a month of milk and water comes to one bill, which the wallet pays in part', async () => {
  const { shop, send, subscribe, contactId, milk, can, on, mark, month } =
    await dairy('2027-06-30T18:40:00Z')
  const ofMilk = await subscribe({ productId: milk, quantity: '1.50' })
  // Days go by number from Monday as 1, so these are Fridays and Tuesdays. July 2027 has five and
  // four of them, nine in all.
  const ofWater = await subscribe({
    productId: can,
    days: [5, 2],
    tracksCans: true,
    openingCans: 2,
  })
  await send('POST /delivery/rates', { productId: milk, fromDay: `${JULY}-12`, ratePaise: 62_00 })
  const wallet = { contactId, amountPaise: 1_500_00, source: 'UPI' }
  expect((await send('POST /delivery/wallets/top-up', wallet)).error).toBeUndefined()

  for (const day of monthDays(JULY)) {
    on(`${day}T07:00:00+05:30`)
    if (day === `${JULY}-14`) {
      // Paused before the sheet is asked for, so the milk is already off the round on the same
      // morning, and on the 15th too.
      await send(`POST /delivery/subscriptions/${ofMilk}/pause`, { from: day, until: `${JULY}-15` })
    }
    const sheet = (await send<DeliverySheet>(`GET /delivery/sheet?day=${day}`)).data
    const marks = sheet.items.map(({ subscriptionId }) => {
      const isMilk = subscriptionId === ofMilk
      // The 3rd and the 21st are skipped: the milk was planned and was not left, so these mornings
      // are marked but are not on the bill.
      if (isMilk && /(03|21)$/.test(day)) return { subscriptionId, day, status: 'SKIPPED' }
      if (isMilk && day.endsWith('28')) {
        return { subscriptionId, day, status: 'CHANGED', quantity: '3' }
      }
      // Eight of nine came back.
      const cans = isMilk ? {} : { cansReturned: day.endsWith('-02') ? 0 : 1 }
      return { subscriptionId, day, status: 'DELIVERED', ...cans }
    })
    expect((await mark(...marks)).rejected).toEqual([])
    // What somebody typed on the item since is the price of now, and not of these days.
    if (day.endsWith('12')) await send(`PATCH /products/${milk}`, { sellingPricePaise: 62_00 })
  }
  const cans = (await send<DeliveryCans>('GET /delivery/cans')).data
  // Two cans were there at the start, nine were delivered and eight came back, which leaves three.
  expect(cans.items).toMatchObject([{ subscriptionId: ofWater, cansOut: 3 }])
  expect((await send<DeliveryWallet>(`GET /delivery/wallets/${contactId}`)).data).toMatchObject({
    monthSoFarPaise: 2_859_00,
    shortPaise: 1_359_00,
  })

  const made = (await send<MadeMonthBills>('POST /delivery/month-bills', { month: JULY })).data
  expect(made).toMatchObject({ made: [{ contactId }], skipped: [] })
  // Milk has a line for each price. Up to the 11th ten mornings of 1.5 litres are 15; from the
  // 12th sixteen such mornings and one of 3 litres are 27. So 870.00 and 1,674.00, with 315.00 for
  // nine cans, are 2,859.00, and after the wallet's 1,500.00 there are 1,359.00 short.
  expect((await month()).items).toMatchObject([
    {
      lines: [
        { quantity: '15', days: 10, ratePaise: 58_00 },
        { quantity: '27', days: 17, ratePaise: 62_00 },
        { quantity: '9', days: 9, ratePaise: 35_00 },
      ],
      bill: { state: 'draft', totalPaise: 2_859_00 },
    },
  ])
  on('2027-08-03T10:00:00+05:30')
  // July's draft keeps its price.
  await send(`PATCH /products/${can}`, { sellingPricePaise: 40_00 })
  const purse = `/delivery/wallets/${contactId}`
  const waiting = (await send<DeliveryWallet>(`GET ${purse}`)).data
  // A draft has not touched the wallet yet, but its sum already counts against it, so nothing is
  // left to spend.
  expect(waiting).toMatchObject({ lastMonthPaise: 2_859_00, leftPaise: 0, shortPaise: 1_359_00 })
  await send('POST /delivery/month-bills/issue', { month: JULY })
  const { invoiceId } = made.made[0]!
  // Issued on 3 August, the bill still carries the last day of July, and its balance is what the
  // wallet could not cover.
  expect(bills(shop).get(invoiceId)).toMatchObject({
    status: 'ISSUED',
    invoiceDate: expect.stringContaining('2027-07-31'),
    balanceDuePaise: 1_359_00,
    lines: ['10 days', '17 days', '9 days'].map((days) => ({ description: `Jul 2027, ${days}` })),
  })
  expect((await month()).counts.toBill).toBe(0)
  // Asking for a month that has its bill makes no second one.
  const again = await send<MadeMonthBills>('POST /delivery/month-bills', { month: JULY })
  expect(again.data.made).toEqual([])

  // Puts the two places that ask for money side by side: the sum to be collected at the doors and
  // the number of customers to remind. They have to agree.
  const asked = async () => [
    (await send<CollectionSheet>('GET /delivery/collection')).data.dueTotalPaise,
    (await send<{ parties: object[] }>('GET /messaging/remind-all')).data.parties.length,
  ]
  expect(await asked()).toEqual([1_359_00, 1])
  // They have paid since: nobody knocks for it, or reminds them.
  await send('POST /delivery/wallets/top-up', wallet)
  expect(await asked()).toEqual([0, 0])
  // The household moves away.
  const back = { amountPaise: 1_500_00, source: 'CASH' }
  // The whole second top-up can be paid back, so it was still in the wallet: it kept the household
  // off both lists without having been spent on the bill. A second paying back finds nothing left.
  expect((await send<DeliveryWallet>(`POST ${purse}/pay-back`, back)).data.walletPaise).toBe(0)
  expect((await send(`POST ${purse}/pay-back`, back)).details?.code).toBe('MORE_THAN_HELD')
})

// Marks carry the time at which they were made, and that time, not the time of arrival, decides
// which quantity applies and which of two marks stands. The draft follows them until it is issued.
test('marks that come late change a draft; once it is issued they are refused, and nothing is lost', async () => {
  const { shop, send, subscribe, milk, can, on, mark, month } = await dairy('2027-07-28T01:00:00Z')
  const ofMilk = await subscribe({ productId: milk, quantity: '2' })
  const ofWater = await subscribe({ productId: can, tracksCans: true })
  // Builds a mark made on the same day as the delivery. The later fields win, so a test can
  // replace the status or add cans.
  const at = (day: number, time: string, more: object, subscriptionId = ofMilk) => ({
    subscriptionId,
    day: `${JULY}-${day}`,
    status: 'DELIVERED',
    madeAt: `${JULY}-${day}T${time}:00+05:30`,
    ...more,
  })
  const total = async () => (await month()).items[0]?.bill.totalPaise
  on(`${JULY}-29T09:00:00+05:30`)
  await mark(at(29, '07:00', {}))
  // The order grows; what another phone marked before that is still what was left at the door then.
  await send(`PATCH /delivery/subscriptions/${ofMilk}`, { quantity: '3' })
  on(`${JULY}-31T20:00:00+05:30`)
  await send('POST /delivery/month-bills', { month: JULY })
  expect(await total()).toBe(2 * 58_00)

  const late = [at(28, '07:00', {}), at(30, '07:00', {}), at(31, '07:10', {}, ofWater)]
  expect((await mark(...late)).applied).toHaveLength(3)
  // The 28th was marked before the order grew, so it counts 2 although it arrives after the
  // change; the 29th keeps its 2, and the 30th has 3. With one can that is 7 x 58.00 + 35.00, or
  // 441.00.
  expect(await total()).toBe((2 + 2 + 3) * 58_00 + 35_00)
  // An older mark of another phone changes nothing, and is not asked for again.
  const older = at(30, '06:00', { status: 'SKIPPED' })
  // Answered as applied so that the phone stops sending it, though the mark of 07:00 stands
  // against this one of 06:00.
  expect((await mark(older)).applied).toHaveLength(1)
  expect(await total()).toBe((2 + 2 + 3) * 58_00 + 35_00)
  // A mark without cans keeps those that were counted.
  await mark(at(31, '07:20', { cansReturned: 4 }, ofWater))
  await mark(at(31, '07:30', { status: 'CHANGED', quantity: '6' }, ofWater))
  // Six cans out less the four counted at 07:20 leave two. Had the mark of 07:30 set the returned
  // cans to nothing, there would be six.
  expect((await send<DeliveryCans>('GET /delivery/cans')).data.totalCansOut).toBe(2)

  const issued = await send<IssuedMonthBills>('POST /delivery/month-bills/issue', { month: JULY })
  expect(issued.data.issued).toHaveLength(1)
  const billed = (await month()).items[0]?.bill.balanceDuePaise
  // Sends two marks that the bill already has and a new one for a day without milk. The known ones
  // are accepted again and change nothing; the new one is refused, as the bill can take no more.
  const answer = await mark(...late.slice(0, 2), at(31, '08:00', {}))
  // The answer to the first of them had got lost: they are on the bill.
  expect(answer.applied).toHaveLength(2)
  expect(answer.rejected).toMatchObject([{ subscriptionId: ofMilk, day: `${JULY}-31` }])
  expect((await month()).items[0]?.bill.balanceDuePaise).toBe(billed)

  // A bill that is cancelled sets its month free, and the refused delivery can be marked.
  const { invoiceId } = issued.data.issued[0]!
  await send(`POST /invoices/${invoiceId}/cancel`, { reason: 'A day is missing' })
  expect(bills(shop).get(invoiceId).status).toBe('CANCELLED')
  expect((await mark(at(31, '08:00', {}))).rejected).toEqual([])
  // Cancelling frees the month, so the mark refused a moment ago is taken and the month waits for
  // a bill again.
  expect(await month()).toMatchObject({ counts: { toBill: 1 } })
})

// A round marked as a whole only fills the gaps. Its marks are made at 08:00, after the door's at
// 06:30, so going by the later time alone would wipe out what was typed at the door.
test('what was marked at a door stands before the whole round, whichever arrives first', async () => {
  const { subscribe, milk, on, mark, month } = await dairy('2027-07-31T01:00:00Z')
  const first = await subscribe({ productId: milk })
  const second = await subscribe({ productId: milk })
  on(`${JULY}-31T20:00:00+05:30`)
  const at = (time: string, more: object) => (subscriptionId: string) => ({
    subscriptionId,
    day: `${JULY}-31`,
    madeAt: `${JULY}-31T${time}:00+05:30`,
    ...more,
  })
  const door = at('06:30', { status: 'CHANGED', quantity: '2.5' })
  const round = at('08:00', { status: 'DELIVERED', fillsIn: true })
  // The first household gets door and then round, the second round and then door. Both keep 2.5,
  // which makes the 5 on the bill.
  await mark(door(first))
  await mark(round(first), round(second))
  await mark(door(second))
  expect((await month()).items).toMatchObject([{ lines: [{ quantity: '5' }] }])
})

// Routes decide which doors a helper sees and marks. A house without a route is open to either of
// them, until a narrower access takes it away.
test('a boy gets and marks his own routes, whoever’s customers live there', async () => {
  const { shop, send, join, subscribe, milk } = await dairy('2027-07-28T01:00:00Z')
  const [north, south, free] = [
    await subscribe({ productId: milk, route: 'North' }),
    await subscribe({ productId: milk, route: 'South' }),
    await subscribe({ productId: milk }),
  ]
  const ravi = join(shop, 'staff', 'ravi')
  const sonu = join(shop, 'staff', 'sonu')
  await send('PUT /delivery/assignments', { route: 'North', userId: ravi.id })
  await send('PUT /delivery/assignments', { route: 'South', userId: sonu.id })
  const doors = async (boy: typeof ravi) =>
    (await boy.send<DeliverySheet>('GET /delivery/sheet')).data.items.map(
      ({ subscriptionId }) => subscriptionId,
    )
  // North is his and the third house has no route. South is missing because it has been given to
  // somebody else.
  expect(await doors(ravi)).toEqual([north, free])
  // Whom he may bill by name, he still does not visit.
  chooseAccess(shop, ravi.id, { recordScope: 'OWN', billAnyCustomer: true })
  // With his own records alone the house without a route is gone too. The right to bill any
  // customer opens no door, and the route given to him still does.
  expect(await doors(ravi)).toEqual([north])
  const marks = [north, south].map((subscriptionId) => ({
    subscriptionId,
    day: `${JULY}-28`,
    status: 'DELIVERED',
  }))
  // One request holds a mark that he may make and one that he may not. Each is judged by itself,
  // so the wrong one does not cost him the right one.
  const { data } = await ravi.send<MarksAnswer>('PUT /delivery/marks', { marks })
  expect(data.applied).toMatchObject([{ subscriptionId: north }])
  expect(data.rejected).toMatchObject([{ subscriptionId: south }])
  expect((await ravi.send('GET /delivery/assignments')).status).toBe(403)

  // Who may mark nothing is given no route; the doors of one who has left are for all others.
  const given = async () =>
    (await send<RoundAssignments>('GET /delivery/assignments')).data.items.map((one) => one.userId)
  const cook = join(shop, 'captain', 'cook')
  const toCook = await send('PUT /delivery/assignments', { route: 'South', userId: cook.id })
  // The refusal must not change who has South: the list is the same as before the attempt.
  expect([toCook.status, await given()]).toEqual([404, [ravi.id, sonu.id]])
  // Takes him out of the members but leaves the assignment as it is. Only the id is passed here;
  // the business is filled in by run.
  shop.run('DELETE FROM members WHERE business_id = :business AND user_id = :id', { id: ravi.id })
  // The route is still listed, now with nobody, and its house shows up for the other helper.
  expect([await doors(sonu), await given()]).toEqual([
    [north, south, free],
    [null, sonu.id],
  ])
})

// Who may mark a door is judged by the route on which the house stood when the mark was made, not
// when it arrives.
test('what a boy left at a door before its household moved is taken, though his phone sends it later', async () => {
  const { shop, send, join, subscribe, contactId, milk, on } = await dairy('2027-07-28T01:00:00Z')
  const moves = (route: string) => send(`PATCH /contacts/${contactId}`, { tradeFields: { route } })
  await moves('North')
  const subscriptionId = await subscribe({ productId: milk })
  const ravi = join(shop, 'staff', 'ravi')
  // North is Ravi's, South is the other's and West is nobody's, so the answer shows which route
  // was looked at.
  for (const [route, userId] of [
    ['North', ravi.id],
    ['South', join(shop, 'staff', 'sonu').id],
    ['West', null],
  ]) {
    await send('PUT /delivery/assignments', { route, userId })
  }
  const at = (time: string) => `${JULY}-28T${time}:00+05:30`
  // The owner has picked the wrong one first.
  for (const [time, route] of [
    ['06:50', 'West'],
    ['06:52', 'South'],
  ] as const) {
    on(at(time))
    await moves(route)
  }
  on(at('07:00'))
  const taken = async (time: string) => {
    const mark = { subscriptionId, day: `${JULY}-28`, status: 'DELIVERED', madeAt: at(time) }
    const { data } = await ravi.send<MarksAnswer>('PUT /delivery/marks', { marks: [mark] })
    return data.applied.length
  }
  // Both are sent at 07:00. At 06:55 the house was on South, so nothing is applied; at 06:45 it
  // was still on North, and the mark is taken.
  expect([await taken('06:55'), await taken('06:45')]).toEqual([0, 1])
})

// One delivery at 58.00 goes past a limit of 10.00. The bill is left as a draft, refused even on
// request, or issued on request, depending on the shop's setting.
test('past the credit limit there are three answers, and what the shop stops stays a draft', async () => {
  const { send, subscribe, contactId, milk, on, mark, month } = await dairy('2027-07-31T01:00:00Z')
  const subscriptionId = await subscribe({ productId: milk })
  await send(`PATCH /contacts/${contactId}`, { creditLimitPaise: 10_00 })
  await mark({ subscriptionId, day: `${JULY}-31`, status: 'DELIVERED' })
  await send('POST /delivery/month-bills', { month: JULY })
  const issue = async (more = {}) =>
    (await send<IssuedMonthBills>('POST /delivery/month-bills/issue', { month: JULY, ...more }))
      .data
  // Issues the month and reads why the first bill was skipped; undefined would mean that none was.
  const reasonOf = async (more = {}) => (await issue(more)).skipped[0]?.reason
  expect(await reasonOf()).toBe('Past the credit limit: still a draft')
  await send('PUT /business-preferences', { creditLimitAction: 'BLOCK' })
  expect((await month()).items[0]?.overLimit).toEqual({
    blocked: true,
    afterBillPaise: 58_00,
    limitPaise: 10_00,
  })
  // Under BLOCK the wish to include such bills does not help.
  expect(await reasonOf({ includeOverLimit: true })).toContain('the shop stops this bill')
  await send('PUT /business-preferences', { creditLimitAction: 'WARN' })
  on('2027-08-01T10:00:00+05:30')
  // Under WARN the same request goes through. The draft outlived both refusals, so it does not
  // have to be made again.
  expect((await issue({ includeOverLimit: true })).issued).toHaveLength(1)
})

test('a stop counts from tomorrow, and a holiday ends by itself', async () => {
  const { shop, send, subscribe, milk, on } = await dairy('2027-07-05T01:00:00Z')
  const id = await subscribe({ productId: milk, monthDay: 31 })
  const planned = (day: string) => plannedOn(subscriptions(shop).get(id), day)
  // The 31st falls on the last day of a shorter month: 30 September is planned and the 29th is
  // not.
  expect([planned('2027-09-30'), planned('2027-09-29')]).toEqual([true, false])
  const post = (deed: string, body = {}) => send(`POST /delivery/subscriptions/${id}/${deed}`, body)
  await post('pause', { from: `${JULY}-05`, until: `${JULY}-06` })
  // A pause may begin on the day it is asked for, and then shows at once.
  expect((await send(`GET /delivery/subscriptions/${id}`)).data).toMatchObject({ status: 'PAUSED' })
  on(`${JULY}-07T08:00:00+05:30`)
  // Nobody sent a resume. The last day of the pause has gone by, and the stored status has come
  // back to active along with the one shown.
  expect((await send(`GET /delivery/subscriptions/${id}`)).data).toMatchObject({
    status: 'ACTIVE',
    storedStatus: 'ACTIVE',
  })
  await post('stop')
  // Stopping on the 7th writes the 8th, so today's delivery still counts. Starting again is
  // refused already, though that day has not come.
  expect(subscriptions(shop).get(id).stoppedOn).toBe(dayPlus(`${JULY}-07`, 1))
  expect((await post('resume')).details?.code).toBe('DELIVERY_STOPPED')
})

// Cans that are out outlast the subscription: they can be handed in after the stop and after the
// month has been billed.
test('a household that has stopped gives its empty cans back', async () => {
  const { send, subscribe, can, on, mark } = await dairy('2027-07-30T01:00:00Z')
  const subscriptionId = await subscribe({ productId: can, quantity: '3', tracksCans: true })
  const path = `/delivery/subscriptions/${subscriptionId}`
  await mark({ subscriptionId, day: `${JULY}-30`, status: 'DELIVERED' })
  await send(`POST ${path}/stop`, {})
  on('2027-08-02T10:00:00+05:30')
  await send('POST /delivery/month-bills', { month: JULY })
  await send('POST /delivery/month-bills/issue', { month: JULY })
  const back = (cansReturned: number) =>
    send<{ cansLeft: number }>(`POST ${path}/cans`, { cansReturned })
  // Three are out, so four are too many and the request is refused without changing the count.
  // Then one leaves two, and two leave none.
  expect((await back(4)).details?.code).toBe('MORE_CANS')
  expect([(await back(1)).data.cansLeft, (await back(2)).data.cansLeft]).toEqual([2, 0])
  // A household with no cans out drops off the list altogether, hence the exact comparison.
  expect((await send<DeliveryCans>('GET /delivery/cans')).data).toEqual({
    totalCansOut: 0,
    items: [],
  })
})

// Both the tax rate and the price change on 1 August, and the July bill is made on the 2nd. It has
// to look both up by the day of delivery and not by the day of billing.
test('July’s bill has the price and the GST of July, whatever begins in August', async () => {
  const { shop, send, subscribe, can, on, mark } = await dairy('2027-07-10T01:00:00Z')
  const august = { toRateBps: 500, from: '2027-08-01', notification: '9/2027' }
  announceRate(shop, { prefix: '2201', fromRateBps: 1800, ...august })
  await send('POST /delivery/rates', { productId: can, fromDay: august.from, ratePaise: 45_00 })
  // Typed on 10 July, before the mark, so it holds until the 45.00 of August begins.
  await send(`PATCH /products/${can}`, { sellingPricePaise: 40_00 })
  const subscriptionId = await subscribe({ productId: can })
  await mark({ subscriptionId, day: `${JULY}-10`, status: 'DELIVERED' })
  on('2027-08-02T10:00:00+05:30')
  await send('POST /delivery/month-bills', { month: JULY })
  const { data } = await send<IssuedMonthBills>('POST /delivery/month-bills/issue', { month: JULY })
  const [line] = bills(shop).get(data.issued[0]!.invoiceId).lines
  // One can at 40.00, tax included, with the 18 per cent of July and not the 5 that apply when the
  // bill is made.
  expect(line).toMatchObject({ gstRateBps: 1800, lineTotalPaise: 40_00 })
})

// Changes to an order count from the day on which they are made. The sheet of an earlier day, and
// a mark made late for it, still go by the order as it was then.
test('what is agreed on today leaves yesterday as it was', async () => {
  const { send, subscribe, milk, on, mark } = await dairy('2027-07-01T01:00:00Z')
  const id = await subscribe({ productId: milk, quantity: '2' })
  const change = (deed: string, body = {}) => send(deed.replace('{id}', id), body)
  // The first row is enough, as this shop has one subscription; undefined means that it is not on
  // that day's sheet.
  const rowOn = async (day: string) =>
    (await send<DeliverySheet>(`GET /delivery/sheet?day=${JULY}-${day}`)).data.items[0]
  on(`${JULY}-05T06:00:00+05:30`)
  await change('POST /delivery/subscriptions/{id}/pause', { from: `${JULY}-05` })
  on(`${JULY}-08T06:00:00+05:30`)
  await change('POST /delivery/subscriptions/{id}/resume')
  await change('PATCH /delivery/subscriptions/{id}', { quantity: '3', days: [1, 2] })
  // The household was away, and gets its milk on Mondays and Tuesdays from now on.
  expect([await rowOn('07'), await rowOn('08')]).toEqual([undefined, undefined])
  // The 4th is a Sunday, planned under the old daily order with 2 litres. The 12th is a Monday,
  // planned under the new one with 3.
  expect([await rowOn('04'), await rowOn('12')]).toMatchObject([
    { planned: true, usualQuantity: '2' },
    { planned: true, usualQuantity: '3' },
  ])
  await mark({ subscriptionId: id, day: `${JULY}-04`, status: 'DELIVERED' })
  // Marked on the 8th, when the order already says 3, and without a quantity of its own: the one
  // of the 4th is filled in.
  expect((await rowOn('04'))?.mark?.quantity).toBe('2')
  await change('POST /delivery/subscriptions/{id}/stop')
  const { calendar } = (await send<DeliveryMonthSummary>(`GET /delivery/subscriptions/${id}/month`))
    .data
  // The pause takes out the 5th to the 7th, the new weekdays leave out the 8th, and the stop ends
  // it from the 9th. What was planned before the pause stays.
  expect(calendar.flatMap(({ day, planned }) => (planned ? Number(day.slice(8)) : []))).toEqual([
    1, 2, 3, 4,
  ])
})

test('after a price change the item’s own price counts from the day on which it is typed', async () => {
  const { send, subscribe, milk, on, mark, month } = await dairy('2027-07-01T01:00:00Z')
  const subscriptionId = await subscribe({ productId: milk })
  const rate = (day: string, ratePaise: number) =>
    send('POST /delivery/rates', { productId: milk, fromDay: `${JULY}-${day}`, ratePaise })
  const typed = (sellingPricePaise: number) =>
    send(`PATCH /products/${milk}`, { sellingPricePaise })
  // Announced on the 1st for the 3rd. Typing the same 62.00 on the item right after must not bring
  // it forward for the deliveries.
  await rate('03', 62_00)
  // The counter has it first.
  await typed(62_00)
  for (const day of monthDays(JULY).slice(0, 10)) {
    on(`${day}T07:00:00+05:30`)
    if (day.endsWith('05')) await typed(66_00)
    if (day.endsWith('07')) {
      // 70.00 is to begin on the 9th and is typed on the item two days early. The 7th and the 8th
      // stay at 66.00.
      await rate('09', 70_00)
      await typed(70_00)
    }
    await mark({ subscriptionId, day, status: 'DELIVERED' })
  }
  // Price and number of mornings: the 1st and 2nd, the 3rd and 4th, the 5th to the 8th, the 9th
  // and 10th.
  expect((await month()).items[0]?.lines.map(({ ratePaise, days }) => [ratePaise, days])).toEqual([
    [58_00, 2],
    [62_00, 2],
    [66_00, 4],
    [70_00, 2],
  ])
})

test('a price typed on the item counts from that day, for the first time, too', async () => {
  const { send, subscribe, milk, on, mark, month } = await dairy('2027-07-01T01:00:00Z')
  const typed = (sellingPricePaise: number) =>
    send(`PATCH /products/${milk}`, { sellingPricePaise })
  const subscriptionId = await subscribe({ productId: milk, startOn: '2027-06-30' })
  // The item was written down with a wrong price.
  await typed(56_00)
  for (const day of monthDays(JULY).slice(0, 5)) {
    on(`${day}T07:00:00+05:30`)
    if (day.endsWith('04')) await typed(58_50)
    await mark({ subscriptionId, day, status: 'DELIVERED' })
  }
  const lines = async () =>
    (await month()).items[0]?.lines.map(({ ratePaise, days }) => [ratePaise, days])
  expect(await lines()).toEqual([
    [56_00, 3],
    [58_50, 2],
  ])
  // It was typed two days late.
  const agreed = { productId: milk, fromDay: `${JULY}-02`, ratePaise: 58_50 }
  // Sets the price from a day that has been delivered already. No mark is sent again, yet the
  // lines change, because mornings not billed yet are priced when the month is read.
  expect((await send('POST /delivery/rates', agreed)).error).toBeUndefined()
  // The 2nd and the 3rd move over to 58.50, which makes four mornings, and only the 1st is left at
  // 56.00.
  expect(await lines()).toEqual([
    [56_00, 1],
    [58_50, 4],
  ])
})

test('of two prices to come the first is taken back, and the item’s own counts until the other', async () => {
  const { send, make, subscribe, milk, mark, month } = await dairy('2027-07-01T01:00:00Z')
  const subscriptionId = await subscribe({ productId: milk })
  const rate = (fromDay: string, ratePaise: number) =>
    make('/delivery/rates', { productId: milk, fromDay, ratePaise })
  const { id } = await rate('2027-08-01', 65_00)
  await rate('2027-09-01', 70_00)
  // Typed while both prices are still to come. It equals neither of them, so it is a price of its
  // own that counts from today.
  await send(`PATCH /products/${milk}`, { sellingPricePaise: 62_00 })
  await send(`DELETE /delivery/rates/${id}`)
  await mark({ subscriptionId, day: `${JULY}-01`, status: 'DELIVERED' })
  // With August taken back, neither its 65.00 nor September's 70.00 reaches into July.
  expect((await month()).items[0]?.lines[0]?.ratePaise).toBe(62_00)
})

// The last day of June is delivered but has no bill yet. Everything that follows is typed in July
// and must not reach back over the end of the month.
test('a month that is not billed yet keeps its price, whatever is typed ahead of the next one', async () => {
  const { send, subscribe, milk, on, mark, month } = await dairy('2027-06-30T01:00:00Z')
  const subscriptionId = await subscribe({ productId: milk })
  await mark({ subscriptionId, day: '2027-06-30', status: 'DELIVERED' })
  on('2027-07-02T07:00:00+05:30')
  const next = { productId: milk, fromDay: `${JULY}-15`, ratePaise: 62_00 }
  expect((await send('POST /delivery/rates', next)).error).toBeUndefined()
  // First the very price that is announced for the 15th, then one that differs from it: the two
  // could be handled differently, and June has to stay at 58.00 after both.
  for (const sellingPricePaise of [62_00, 66_00]) {
    await send(`PATCH /products/${milk}`, { sellingPricePaise })
  }
  expect((await month('2027-06')).items[0]?.lines[0]?.ratePaise).toBe(58_00)
})

test('a household whose bill is in another name pays it from its wallet, and is asked for the rest', async () => {
  const { send, make, subscribe, contactId, milk, on, mark } = await dairy('2027-07-31T01:00:00Z')
  const subscriptionId = await subscribe({ productId: milk })
  await mark({ subscriptionId, day: `${JULY}-31`, status: 'DELIVERED' })
  await send('POST /delivery/wallets/top-up', { contactId, amountPaise: 50_00, source: 'CASH' })
  const firm = await make('/contacts', { displayName: 'Rao Traders', stateCode: '24' })
  on('2027-08-02T10:00:00+05:30')
  const { data } = await send<MadeMonthBills>('POST /delivery/month-bills', { month: JULY })
  // The name is changed on the draft, between making the bills and issuing them, so the issue has
  // to find the household's wallet although the bill names the firm.
  await send(`PATCH /invoices/${data.made[0]?.invoiceId}`, { contactId: firm.id })
  await send('POST /delivery/month-bills/issue', { month: JULY })
  expect((await send<CollectionSheet>('GET /delivery/collection')).data).toMatchObject({
    dueTotalPaise: 8_00,
    areas: [
      {
        rows: [
          {
            contactId,
            billState: 'due',
            balanceDuePaise: 8_00,
            payer: { contactId: firm.id, name: 'Rao Traders', invoiceId: data.made[0]?.invoiceId },
          },
        ],
      },
    ],
  })
})

test('whoever knocks also asks for what a household owes from the old paper book', async () => {
  const { make, send, subscribe, contactId, milk, on, mark } = await dairy('2027-07-31T01:00:00Z')
  const subscriptionId = await subscribe({ productId: milk })
  // Owed from before, with no invoice behind it. It is asked for although nothing has been
  // delivered yet.
  await send(`PATCH /contacts/${contactId}`, { openingBalancePaise: 240_00 })
  const firm = await make('/contacts', { displayName: 'Rao Traders', stateCode: '24' })
  const asked = async () => (await send<CollectionSheet>('GET /delivery/collection')).data
  expect(await asked()).toMatchObject({ dueTotalPaise: 240_00, unpaid: 1 })
  await mark({ subscriptionId, day: `${JULY}-31`, status: 'DELIVERED' })
  on('2027-08-01T10:00:00+05:30')
  await send('POST /delivery/month-bills', { month: JULY })
  await send('POST /delivery/month-bills/issue', { month: JULY })
  // 240.00 from the old book and 58.00 for milk make 298.00. That is more than the one bill, so
  // invoiceId is null and the bill is in the list of ids instead.
  const payer = { contactId, invoiceId: null, invoiceIds: [expect.any(String)] }
  expect(await asked()).toMatchObject({
    dueTotalPaise: 298_00,
    areas: [{ rows: [{ contactId, payer }] }],
  })
  // A wallet for milk pays none of that.
  await send('POST /delivery/wallets/top-up', { contactId, amountPaise: 300_00, source: 'CASH' })
  // The 300.00 would cover all 298.00, but the household still counts as unpaid, because the
  // wallet is not set against the old debt.
  expect((await asked()).unpaid).toBe(1)
  await send(`POST /delivery/wallets/${contactId}/pay-back`, {
    amountPaise: 300_00,
    source: 'CASH',
  })
  // Now some of it is in another name: no one payment has all of it.
  await mark({ subscriptionId, day: '2027-08-01', status: 'DELIVERED' })
  on('2027-09-01T10:00:00+05:30')
  const { data } = await send<MadeMonthBills>('POST /delivery/month-bills', { month: '2027-08' })
  await send(`PATCH /invoices/${data.made[0]?.invoiceId}`, { contactId: firm.id })
  await send('POST /delivery/month-bills/issue', { month: '2027-08' })
  // Another 58.00 makes 356.00. It is owed in two names, so no single payer can be given, while
  // the household still has its one row.
  expect(await asked()).toMatchObject({
    dueTotalPaise: 356_00,
    areas: [{ rows: [{ contactId, payer: null }] }],
  })
})

// The route is taken from the contact with the spaces around it cut off. A route typed on the
// subscription belongs to that subscription alone.
test('a house stands on the route that its customer was added with, unless another is typed', async () => {
  const { make, send, milk } = await dairy('2027-07-31T01:00:00Z')
  const tradeFields = { route: ' Gita Nagar ' }
  const { id: contactId } = await make('/contacts', { displayName: 'Nayan', tradeFields })
  const order = { contactId, productId: milk, quantity: '1' }
  const routeOf = async (more: object) =>
    (await send<{ route: string }>('POST /delivery/subscriptions', { ...order, ...more })).data
      .route
  expect([await routeOf({}), await routeOf({ route: 'North' })]).toEqual(['Gita Nagar', 'North'])
  // The family moves. What somebody else brings stays with him.
  await send(`PATCH /contacts/${contactId}`, { tradeFields: { route: 'Station' } })
  const { items } = (await send<SubscriptionList>('GET /delivery/subscriptions')).data
  // The subscription that took its route from the contact moves along to Station; the one with
  // North typed on it stays.
  expect(items.map(({ route }) => route)).toEqual(['North', 'Station'])
})

// Without a holiday February has 24 weekday papers at 6.00 and four on Sundays at 9.00, 180.00 in
// all. From the 13th to the 16th three weekday papers fall away: 162.00. For all, the Sunday goes
// too: 153.00. Back on the 15th, only the 13th and the 14th are lost: 165.00.
test.each([
  { isForAll: true, back: false, paise: 153_00 },
  { isForAll: false, back: false, paise: 162_00 },
  { isForAll: true, back: true, paise: 165_00 },
])('a holiday is one for all that a household gets: %o', async ({ isForAll, back, paise }) => {
  const { make, send, contactId, on, mark, month } = await dairy('2027-01-31T18:40:00Z')
  const paper = async (sellingPricePaise: number, days: number[]) => {
    const item = { name: `Paper ${days.length}`, hsnCode: '4902', defaultGstRateBps: 0 }
    const { id: productId } = await make('/products', { ...item, sellingPricePaise })
    return (await make('/delivery/subscriptions', { contactId, productId, quantity: '1', days })).id
  }
  const weekdays = await paper(6_00, [1, 2, 3, 4, 5, 6])
  await paper(9_00, [7])
  const post = (deed: string, body = {}) =>
    send<SubscriptionRecord>(`POST /delivery/subscriptions/${weekdays}/${deed}`, body)
  for (const day of monthDays('2027-02')) {
    on(`${day}T07:00:00+05:30`)
    if (day === '2027-02-10') {
      // At first they wanted to stay away longer.
      await post('pause', { from: '2027-02-13', until: '2027-02-21', isForAll })
      // The second pause replaces the first. If the two were added together, the papers up to the
      // 21st would be missing from the bill as well.
      const { data } = await post('pause', { from: '2027-02-13', until: '2027-02-16', isForAll })
      expect(data.hasOthers).toBe(true)
    }
    // Before the sheet of that day is read, so the paper of the 15th is delivered again.
    if (back && day === '2027-02-15') await post('resume')
    const { items } = (await send<DeliverySheet>(`GET /delivery/sheet?day=${day}`)).data
    // Marks only what the sheet has, so a pause shows on the bill as papers that were never on the
    // round.
    for (const { subscriptionId } of items) {
      await mark({ subscriptionId, day, status: 'DELIVERED' })
    }
  }
  on('2027-03-01T07:00:00+05:30')
  await send('POST /delivery/month-bills', { month: '2027-02' })
  expect((await month('2027-02')).items[0]?.bill.totalPaise).toBe(paise)
})

// Four subscriptions of one household: one active, one paused with no end, one paused until the
// 30th and one stopped. A holiday for all is taken and given up again through the first.
test('a household’s holiday starts nothing again that is paused for longer, or has stopped', async () => {
  const { shop, send, subscribe, milk, can } = await dairy('2027-07-05T01:00:00Z')
  const ids = []
  for (const productId of [milk, can, milk, can]) ids.push(await subscribe({ productId }))
  const [first, waits, longer, stopped] = ids
  const post = (id: string | undefined, deed: string, body = {}) =>
    send(`POST /delivery/subscriptions/${id}/${deed}`, body)
  await post(waits, 'pause', { from: `${JULY}-05` })
  await post(longer, 'pause', { from: `${JULY}-06`, until: `${JULY}-30` })
  await post(stopped, 'stop')
  await post(first, 'pause', { from: `${JULY}-08`, until: `${JULY}-10`, isForAll: true })
  const untilOf = (id: string | undefined) => subscriptions(shop).get(id ?? '').pausedUntil
  // The shared holiday ends on the 10th and reaches the first alone. The open pause keeps no end,
  // for an end on the 10th would start it again by itself, and the longer one keeps its 30th.
  expect([first, waits, longer, stopped].map(untilOf)).toEqual([
    `${JULY}-10`,
    null,
    `${JULY}-30`,
    null,
  ])
  await post(first, 'resume')
  const statuses = ids.map((id) => subscriptions(shop).get(id).status)
  // Coming back ends only what the holiday had paused, so the other three stay as the household
  // had left them.
  expect(statuses).toEqual(['ACTIVE', 'PAUSED', 'PAUSED', 'STOPPED'])
})
