/*
 * Runs tills, floor phones and their shifts in a test shop and compares what a drawer should hold
 * with sums worked out by hand. phone(id) gives a sender that speaks for one device. The device
 * and the moment of a request decide which shift it counts in, so some tests move clock.now
 * between the steps. A drawer starts with its opening float, gains the cash taken and loses the
 * cash paid out, and closing a shift sets the counted cash against that. Other tests pair phones
 * with tills and try who may register a device.
 */
import { expect, test } from 'vitest'
import { COUNTER_SEATS } from '../../core/devices/seats'
import type { Device } from '#server/core/devices/devices'
import { testShop } from '../../demo/testShop'

type Id = { id: string }

const till = { platform: 'MOB', label: 'Android phone', app: 'counter' }

test('a shift’s report is what was sold and taken in it, to the paisa', async () => {
  const { phone, make, clock } = testShop()
  const send = phone('till-1')
  const soap = await make('/products', {
    name: 'Soap',
    hsnCode: '3401',
    sellingPricePaise: 10_000,
    defaultGstRateBps: 1800,
  })
  const asha = await make('/contacts', { displayName: 'Asha' })
  const open = { stationName: 'M1', openingFloatPaise: 100_000 }
  const { data: shift } = await send<Id>('POST /pos-counter-sessions', open)
  // Opening again while the shift is open gives back the same shift, so a repeated request does
  // not start a second drawer.
  const again = await send<Id>('POST /pos-counter-sessions', open)
  expect(again.data.id).toBe(shift.id)

  const sell = async (from: typeof send, payments: [source: string, amountPaise: number][]) => {
    // Each sale gets a minute of its own, after the opening and before the closing.
    clock.now += 60_000
    const { data: bill } = await from<Id>('POST /invoices', {
      contactId: asha.id,
      invoiceDate: new Date(clock.now).toISOString(),
      lines: [{ productId: soap.id, quantity: '1' }],
    })
    await from(`POST /invoices/${bill.id}/issue`, {})
    for (const [source, amountPaise] of payments) {
      // The payment names the shift; the bill does not, and is counted by the device that made it.
      const sent = { source, amountPaise, contactId: asha.id, counterSessionId: shift.id }
      const { data: payment } = await from<Id>('POST /payments', sent)
      const allocations = [{ invoiceId: bill.id, amountPaise }]
      await from(`POST /payments/${payment.id}/allocate`, { allocations })
    }
    return bill
  }
  await sell(send, [['CASH', 11_800]])
  const { id: second } = await sell(send, [
    ['CASH', 5000],
    ['UPI', 6800],
  ])
  // A bill that is corrected elsewhere is still this counter's.
  const corrected = await phone('home')(`PATCH /invoices/${second}`, { notes: 'For the temple' })
  expect(corrected.status).toBe(200)
  await sell(send, [])
  // A sale at the other till, which must not enter this shift's report.
  await sell(phone('till-2'), [])

  clock.now += 60_000
  const closing = { closingCashPaise: 116_000 }
  const { data: closed } = await send(`POST /pos-counter-sessions/${shift.id}/close`, closing)
  // The float of 100,000 and the 11,800 and 5000 in cash make 116,800. The UPI part never lay in
  // the drawer, and the count of 116,000 is 800 short.
  expect(closed).toMatchObject({
    status: 'CLOSED',
    expectedCashPaise: 116_800,
    cashVariancePaise: -800,
  })
  // The same till opens its next shift and sells once more, to show that the report of the closed
  // one stays at its own three bills of 11,800 each.
  await send('POST /pos-counter-sessions', open)
  await sell(send, [])
  const { data: report } = await send(`GET /pos-counter-sessions/${shift.id}/shift-report`)
  expect(report).toEqual({
    sales: { issuedTotalPaise: 35_400, issuedCount: 3, cancelledCount: 0 },
    tenders: [
      { mode: 'CASH', count: 2, amountPaise: 16_800 },
      { mode: 'UPI', count: 1, amountPaise: 6800 },
    ],
    refundedPaise: 0,
    cash: { openingFloatPaise: 100_000, cashTakenPaise: 16_800, paidOutPaise: 0 },
  })

  // Yesterday's customer gets money back out of today's drawer, whichever shift had taken it.
  const { data: taken } = await send<{ items: (Id & { source: string })[] }>('GET /payments')
  const { id } = taken.items.find(({ source }) => source === 'CASH') ?? { id: '' }
  await send(`POST /payments/${id}/refund`, { amountPaise: 3000, reason: 'Paid twice' })
  // From the owner's phone, after the drawer was counted: out of no till.
  await phone('home')(`POST /payments/${id}/refund`, { amountPaise: 1000, reason: 'Paid twice' })
  // An advance on an order, say, names no shift.
  await send('POST /payments', { source: 'CASH', amountPaise: 2000 })
  // Whoever names the shift that was counted has put the cash into today's drawer all the same.
  await send('POST /payments', { source: 'CASH', amountPaise: 700, counterSessionId: shift.id })
  const { data: both } = await send<object[]>('GET /pos-counter-sessions')
  // The open shift comes first: 100,000 less the 3000 refunded, with 2000 and 700 taken in, are
  // 99,700. The closed one stays at 116,800.
  expect(both).toMatchObject([{ expectedCashPaise: 99_700 }, { expectedCashPaise: 116_800 }])
})

test('a till whose clock is off sells and takes money in the shift in which it did', async () => {
  const { phone, make, clock } = testShop()
  const send = phone('till-1')
  const price = { hsnCode: '3401', sellingPricePaise: 10_000, defaultGstRateBps: 0 }
  const soap = await make('/products', { name: 'Soap', ...price })
  const open = async () =>
    (await send<Id>('POST /pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 0 })).data
  const close = (id: string, closingCashPaise: number) =>
    send(`POST /pos-counter-sessions/${id}/close`, { closingCashPaise })
  const asha = await make('/contacts', { displayName: 'Asha' })

  /** A sale of that moment, which the till sends with the time that its own clock says. */
  async function arrive(soldAt: number, aheadMs: number, counterSessionId: string) {
    // This is the time on the paper, aheadMs off from the true one. The header below carries the
    // true one, and the shift has to be found by that.
    const says = new Date(soldAt + aheadMs).toISOString()
    // The application knows how far it is off.
    const recorded = { 'X-Recorded-At': new Date(soldAt).toISOString() }
    const lines = [{ productId: soap.id, quantity: '1' }]
    const bill = { contactId: asha.id, invoiceDate: says, lines }
    const { data: draft } = await send<Id>('POST /invoices', bill, recorded)
    await send(`POST /invoices/${draft.id}/issue`, {}, recorded)
    const cash = { source: 'CASH', amountPaise: 10_000, receivedAt: says, counterSessionId }
    await send('POST /payments', cash, recorded)
  }

  const minute = 60_000
  const first = await open()
  clock.now += 5 * minute
  const soldAt = clock.now
  // Counted from the opening, the sale was in minute 5, the first shift closes in minute 6 and the
  // second opens in minute 7.
  clock.now += minute
  // The line is down: the cash is counted before the books hear of it.
  await close(first.id, 10_000)
  clock.now += minute
  const second = await open()
  clock.now += 20 * minute
  // In minute 27 both sales arrive. The first happened in minute 5 but says 15, which is in the
  // second shift; the other happened in minute 8 but says two minutes before the first shift
  // began.
  await arrive(soldAt, 10 * minute, first.id)
  await arrive(clock.now - 19 * minute, -10 * minute, second.id)

  const told = async ({ id }: Id) =>
    (await send(`GET /pos-counter-sessions/${id}/shift-report`)).data
  const one = {
    sales: { issuedTotalPaise: 10_000, issuedCount: 1 },
    tenders: [{ mode: 'CASH', count: 1, amountPaise: 10_000 }],
  }
  // Each shift has just its own sale. Had the dates on the bills decided, the first one would have
  // gone to the wrong shift.
  expect([await told(first), await told(second)]).toMatchObject([one, one])
  const { data: shifts } = await send<object[]>('GET /pos-counter-sessions')
  expect(shifts[0]).toMatchObject({ id: second.id, expectedCashPaise: 10_000 })
})

test('a floor phone’s basket reaches one till once, even when the answer is lost', async () => {
  const { phone, join, shop } = testShop()
  const send = phone('till-1')
  const { data: shift } = await send<Id>('POST /pos-counter-sessions', { stationName: 'M1' })
  const lines = [{ productId: 'soap', name: 'Soap', quantity: '2', unitPricePaise: 2000 }]
  const basket = { sessionId: shift.id, lines, label: 'From Asha’s phone', totalPaise: 4000 }
  const { data: held } = await send<Id>('POST /pos/held-bills', basket)
  const waiting = `GET /pos/held-bills?sessionId=${shift.id}`
  // itemCount counts the lines, not the pieces: two soaps on one line are 1.
  expect((await send(waiting)).data).toEqual({
    heldBills: [
      {
        id: held.id,
        label: basket.label,
        customerName: null,
        itemCount: 1,
        heldAt: expect.any(String),
        totalPaise: 4000,
      },
    ],
  })

  // The key tells a repeated request from a new one: the same key gets the same basket again,
  // another key finds it taken.
  const recall = (key: string) =>
    send(
      `POST /pos/held-bills/${held.id}/recall`,
      { sessionId: shift.id },
      { 'Idempotency-Key': key },
    )
  const first = await recall('a')
  expect(first.data).toEqual({ contactId: null, lines })

  // Whoever makes no bills sets no price for one.
  const own = { unitPricePaise: 100 }
  // The basket carries a price of the sender's own. It is dropped when a captain's phone sends it
  // and kept when the till does.
  const cheap = { ...basket, lines: lines.map((line) => ({ ...line, own })) }
  const recalledOf = async (from: typeof send) => {
    const { id } = (await from<Id>('POST /pos/held-bills', cheap)).data
    // The till does the recalling in both cases, so only the sender of the basket differs.
    return (await send(`POST /pos/held-bills/${id}/recall`, { sessionId: shift.id })).data['lines']
  }
  expect([await recalledOf(join(shop, 'captain').send), await recalledOf(send)]).toEqual([
    lines,
    cheap.lines,
  ])
  // As when the answer to the first recall got lost on the way: the till asks again with its old
  // key and still gets the lines.
  expect((await recall('a')).data).toEqual(first.data)
  expect((await recall('b')).details).toEqual({ code: 'BASKET_TAKEN' })
  await send(`POST /pos-counter-sessions/${shift.id}/close`, { closingCashPaise: 0 })
  // A basket needs an open shift to wait in.
  expect((await send('POST /pos/held-bills', basket)).details).toEqual({ code: 'SHIFT_CLOSED' })
})

test('a basket that the shift before left behind waits in the next one of the same till', async () => {
  const { phone } = testShop()
  const [till, other] = [phone('till-1'), phone('till-2')]
  const open = async (send: typeof till, openingFloatPaise: number) => {
    // Both tills use the same station name, so what keeps their baskets apart cannot be the name.
    const shift = { stationName: 'M1', openingFloatPaise }
    return (await send<Id>('POST /pos-counter-sessions', shift)).data
  }
  const baskets = async ({ id: sessionId }: Id) => {
    const { data } = await till<{ heldBills: { label: string }[] }>(
      `GET /pos/held-bills?sessionId=${sessionId}`,
    )
    return data.heldBills.map(({ label }) => label)
  }
  const lines = [{ productId: 'saree', name: 'Saree', quantity: '1', unitPricePaise: 124_000 }]
  const first = await open(till, 75_000)
  const beside = await open(other, 0)
  const send = (label: string, { id: sessionId }: Id) =>
    till<Id>('POST /pos/held-bills', { sessionId, lines, label })
  await send('Left', first)
  await send('Theirs', beside)
  // This basket is recalled before the closing and must not show up again in the next shift.
  const { data: taken } = await send('Taken', first)
  await till(`POST /pos/held-bills/${taken.id}/recall`, { sessionId: first.id })

  // No shift is named here; the cash goes to the one open at the till that sends it. 75,000 and
  // 234,000 make 309,000, and the count of 291,000 is 18,000 short.
  await till('POST /payments', { source: 'CASH', amountPaise: 234_000 })
  const closing = { closingCashPaise: 291_000 }
  const { data: closed } = await till(`POST /pos-counter-sessions/${first.id}/close`, closing)
  expect(closed).toMatchObject({ expectedCashPaise: 309_000, cashVariancePaise: -18_000 })
  const next = await open(till, 75_000)
  // The basket left in the first shift shows in the next one of that till, while the other till
  // sees only its own.
  expect([await baskets(next), await baskets(beside)]).toEqual([['Left'], ['Theirs']])
})

test('a till that is removed leaves no shift behind that other floor phones would send to', async () => {
  const { phone, send } = testShop()
  const register = { deviceId: 'till-1', ...till }
  const { data: device } = await phone('till-1')<Id>('POST /devices/register', register)
  await phone('till-1')('POST /pos-counter-sessions', { stationName: 'M1' })
  const states = async () => {
    const { data } = await send<{ status: string }[]>('GET /pos-counter-sessions')
    return data.map(({ status }) => status)
  }
  // Whoever is only signed out comes back to their drawer.
  await send(`POST /devices/${device.id}/sign-out`)
  expect(await states()).toEqual(['OPEN'])
  // Removing the device closes its shift in the same step, with no count of the drawer.
  await send(`DELETE /devices/${device.id}`)
  expect(await states()).toEqual(['CLOSED'])
})

test('a till that becomes the floor phone of another one leaves no shift that nobody can close', async () => {
  const { phone } = testShop()
  const register = (deviceId: string, more = {}) =>
    phone(deviceId)<Id>('POST /devices/register', { deviceId, ...till, ...more })
  await register('till-1')
  await phone('till-1')('POST /pos-counter-sessions', { stationName: 'M1' })
  const { data: beside } = await register('till-2')
  // The till registers again, this time as the phone of till-2, and its open shift is closed with
  // that. Pairing it through PATCH is refused instead, as the next test shows.
  await register('till-1', { pairedToId: beside.id })
  const { data } = await phone('till-2')<{ status: string }[]>('GET /pos-counter-sessions')
  expect(data.map(({ status }) => status)).toEqual(['CLOSED'])
})

test('a shop has so many tills, and each of them one phone', async () => {
  const { app, owner, phone, send, shop } = testShop()
  const register = (deviceId: string, pairedToId?: string) =>
    phone(deviceId)<{ id: string; pairedToId: string | null }>('POST /devices/register', {
      ...till,
      deviceId,
      pairedToId,
    })
  const first = await register('a')
  // Together with the first one this fills the seats, so the next device that wants to be a till
  // is turned away.
  for (let i = 1; i < COUNTER_SEATS; i++) await register(`till-${i}`)
  await send(`PATCH /devices/${first.data.id}`, { label: 'Front till' })
  const full = await register('d')
  // The refusal lists the tills that have the seats, so that one can be chosen to join. The
  // renamed one shows its new label, the others are numbered from M2.
  expect(full.details).toMatchObject({
    code: 'COUNTER_SEATS_FULL',
    counters: [
      { id: first.data.id, label: 'Front till', companion: null },
      ...Array.from({ length: COUNTER_SEATS - 1 }, (_, i) => ({ label: `M${i + 2}` })),
    ],
  })
  // A till that registers again takes no second seat and keeps the label it was given.
  expect((await register('a')).data).toMatchObject({ label: 'Front till', pairedToId: null })

  expect((await register('d', first.data.id)).data.pairedToId).toBe(first.data.id)
  // Registering without pairedToId does not undo the pairing.
  expect((await register('d')).data.pairedToId).toBe(first.data.id)
  // The first till has its one phone in d already, so e cannot join it.
  expect((await register('e', first.data.id)).details).toMatchObject({ code: 'COUNTER_HAS_PHONE' })
  expect((await register('e', 'nobody')).details).toMatchObject({ code: 'NOT_A_COUNTER' })

  // A till may become the phone of another one, once its drawer is counted.
  const tills = await Promise.all(['till-1', 'till-2'].map((id) => register(id)))
  const [one, two] = tills.map(({ data }) => data.id)
  // Makes the second till the phone of the first. It is called twice, once with the shift open and
  // once after the count.
  const join = () => send<{ pairedToId: string }>(`PATCH /devices/${two}`, { pairedToId: one })
  const shift = await phone('till-2')<{ id: string }>('POST /pos-counter-sessions', {
    stationName: 'M3',
  })
  expect((await join()).details).toMatchObject({ code: 'SHIFT_OPEN' })
  await send(`POST /pos-counter-sessions/${shift.data.id}/close`, { closingCashPaise: 0 })
  expect((await join()).data.pairedToId).toBe(one)
  // A till that has a phone of its own cannot become the phone of another, so no chain can arise.
  const round = await send(`PATCH /devices/${one}`, { pairedToId: first.data.id })
  expect(round.details).toMatchObject({ code: 'IS_A_COUNTER' })
  expect((await register('till-2')).data.pairedToId).toBe(one)

  // Its phone goes with it: d is unknown afterwards.
  await send(`DELETE /devices/${first.data.id}`)
  expect((await send('GET /devices/status/d')).data).toEqual({ status: 'unknown' })
  const { data: own } = await register('e')
  expect(own.pairedToId).toBeNull()

  // A till that names itself could not be signed out; one that stands so already can.
  expect((await register('e', own.id)).details).toMatchObject({ code: 'IS_A_COUNTER' })
  // Written straight into the record, since registering refuses this pairing.
  shop.records<Device>('device').change(own.id, { pairedToId: own.id })
  const stolen = owner.signIn('e').accessToken
  const read = () =>
    app.request('/api/v1/invoices', { headers: { Authorization: `Bearer ${stolen}` } })
  expect((await read()).status).toBe(200)
  expect((await send(`POST /devices/${own.id}/sign-out`, {})).status).toBe(200)
  // The same token was good before the sign-out and no longer is, so the sign-out also ends a
  // session on a device that is paired with itself.
  expect((await read()).status).toBe(401)
})

test('what a yard’s till pays to farmers and lends on their goods is missing in its drawer', async () => {
  const { phone, make, clock } = testShop('mandi', '2026-07-01T06:00:00Z')
  const send = phone('till-1')
  const { id: farmer } = await make('/contacts', { displayName: 'Kanta', type: 'VENDOR' })
  const lot = await make('/warehouse/lots', {
    depositorContactId: farmer,
    commodity: 'Potatoes',
    goodsKind: 'VEGETABLES',
    season: '2026-27',
    ratePerBagPaise: 110_00,
    loanPerBagPaise: 150_00,
    interestBps: 1200,
  })
  // Ten minutes pass before the shift opens, at 06:10. The late advance below bears the time 06:05
  // and so belongs before it.
  clock.now += 600_000
  const shift = { stationName: 'M1', openingFloatPaise: 50_000_00 }
  const { data: open } = await send<Id>('POST /pos-counter-sessions', shift)
  const drawer = async () =>
    (await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')).data[0]
      ?.expectedCashPaise

  const advance = (amountPaise: number, source: string, paidOn = '2026-07-01') =>
    send<Id>(`POST /mandi/farmers/${farmer}/advance`, { amountPaise, source, paidOn })
  const { data: wrong } = await advance(4_000_00, 'CASH')
  await advance(2_500_00, 'CASH')
  await advance(9_000_00, 'UPI')
  await advance(700_00, 'CASH', '2026-06-30')
  // It waited on the phone while the drawer that paid it was counted.
  const late = { amountPaise: 800_00, source: 'CASH', paidOn: '2026-07-01' }
  const madeAt = { 'X-Made-At': '2026-07-01T06:05:00Z' }
  await send(`POST /mandi/farmers/${farmer}/advance`, late, madeAt)
  // 50,000 rupees less 4000 and 2500 in cash. The UPI advance, the one dated the day before and
  // the late one leave this drawer alone.
  expect(await drawer()).toBe(43_500_00)
  const undo = { reason: 'Typed twice' }
  expect((await send(`POST /finance/expenses/${wrong.id}/void`, undo)).error).toBeUndefined()
  // Voiding the advance of 4000 puts it back into the drawer.
  expect(await drawer()).toBe(47_500_00)

  const entry = async (kind: string, more: object) => {
    const sent = { kind, onDate: '2026-07-01', ...more }
    return (await send<{ entries: Id[] }>(`POST /warehouse/lots/${lot.id}/entries`, sent)).data
  }
  await entry('IN', { bags: 100 })
  // Without a source a loan is paid in cash.
  await entry('LOAN', { amountPaise: 12_000_00 })
  // By cheque, it leaves the bank.
  await entry('LOAN', { amountPaise: 3_000_00, source: 'CHEQUE' })
  const { entries } = await entry('REPAY', { amountPaise: 5_000_00 })
  // 47,500 less the loan of 12,000, with the repayment of 5000 added; the cheque does not count.
  expect(await drawer()).toBe(40_500_00)
  // The last entry of the lot is the repayment. Without it the drawer is 5000 lower again.
  await send(`POST /warehouse/entries/${entries.at(-1)?.id}/void`, undo)
  expect(await drawer()).toBe(35_500_00)
  const { data: report } = await send(`GET /pos-counter-sessions/${open.id}/shift-report`)
  // What was paid out is the advance of 2500 and the loan of 12,000, both still standing. What was
  // voided is not in it.
  expect(report).toMatchObject({ cash: { paidOutPaise: 14_500_00 } })

  // Ten litres at 50 rupees are 500, which is the whole of the cycle that is paid below.
  const milk = { shift: 'AM', milkType: 'COW', litresMl: 10_000, fatTenths: 40, snfTenths: 85 }
  const poured = { farmerContactId: farmer, collectedOn: '2026-07-01', ratePaise: 50_00 }
  await send('POST /dairy/collections', { ...poured, ...milk })
  const period = { from: '2026-07-01', to: '2026-07-01' }
  const { data: made } = await send<{ items: Id[] }>('POST /dairy/cycles', period)
  const cycle = `POST /dairy/cycles/${made.items[0]?.id}` as const
  await send(`${cycle}/pay`, { source: 'CASH' })
  expect(await drawer()).toBe(35_000_00)
  // Undoing the payment brings the 500 back, and paying again by UPI takes nothing out of the
  // drawer.
  await send(`${cycle}/unpay`, {})
  await send(`${cycle}/pay`, { source: 'UPI' })
  expect(await drawer()).toBe(35_500_00)
})

test('what is spent, paid to a supplier or taken to the bank at a till is missing in its drawer', async () => {
  const { phone, make } = testShop('kirana', '2026-12-11T06:00:00Z')
  const [send, office] = [phone('till-1'), phone('office')]
  const today = '2026-12-11'
  const box = { name: 'Shop cash', type: 'CASH' }
  const [cash, bank] = [
    (await make('/bank-accounts', box)).id,
    (await make('/bank-accounts', { ...box, name: 'SBI', type: 'BANK' })).id,
  ]
  const line = { description: 'Sugar', quantity: '10', unitCostPaise: 420_00, gstRateBps: 0 }
  const paper = { billDate: today, vendorName: 'Patel', lines: [line] }
  const { id: bill } = await make('/purchases/bills', paper)
  const opening = { stationName: 'M1', openingFloatPaise: 5_000_00 }
  const { id: shift } = (await send<Id>('POST /pos-counter-sessions', opening)).data
  // The newest shift comes first in the list, so this reads the open drawer, or the last one
  // closed if no other has been opened since.
  const drawer = async () =>
    (await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')).data[0]
      ?.expectedCashPaise
  // Fails at the request itself if it was refused, rather than later at a sum that does not fit.
  const ask = async (route: string, body: object, from = send) => {
    const { data, error } = await from<Id>(route, body)
    expect(error).toBeUndefined()
    return data
  }
  const undo = { reason: 'Typed twice' }

  const entry = { taxablePaise: 120_00, gstRateBps: 0, category: 'Tea' }
  const spend = (paymentSource: string, from = send) =>
    ask('POST /finance/expenses', { ...entry, expenseDate: today, paymentSource }, from)
  await spend('CASH')
  await spend('CASH', office)
  const { id: other } = await spend('UPI')
  // Only the first 120 rupees came out of this drawer: the office has no shift there, and UPI is
  // no cash.
  expect(await drawer()).toBe(4_880_00)
  await ask(`PATCH /finance/expenses/${other}`, { paymentSource: 'CASH' })
  // Correcting the source to cash takes the 120 out after all.
  expect(await drawer()).toBe(4_760_00)

  const pay = (mode: string) =>
    ask(`POST /purchases/bills/${bill}/payments`, { amountPaise: 1_000_00, mode })
  await pay('CASH')
  await pay('UPI')
  await pay('CASH')
  // Two payments of 1000 in cash; the one by UPI leaves the drawer as it is.
  expect(await drawer()).toBe(2_760_00)
  const { data: paid } = await send<{ items: (Id & { mode: string })[] }>('GET /purchases/payments')
  const twice = paid.items.find(({ mode }) => mode === 'CASH')?.id
  // The second void of the same payment is answered without an error and must not bring the 1000
  // back once more.
  for (const _ of ['once', 'again']) await ask(`POST /purchases/payments/${twice}/void`, undo)
  expect(await drawer()).toBe(3_760_00)

  const move = (fromBankAccountId: string, toBankAccountId: string, amountPaise: number) =>
    ask('POST /bank-accounts/transfers', {
      fromBankAccountId,
      toBankAccountId,
      amountPaise,
      transferredAt: today,
    })
  await move(cash, bank, 1_500_00)
  await move(bank, cash, 200_00)
  // 3760 less the 1500 taken to the bank, with the 200 fetched from it.
  expect(await drawer()).toBe(2_460_00)

  const scrap = { ...entry, incomeDate: today, receiptSource: 'CASH', category: 'Old boxes' }
  const { id: income } = await ask('POST /finance/other-income', scrap)
  expect(await drawer()).toBe(2_580_00)
  await ask(`PATCH /finance/other-income/${income}`, { taxablePaise: 90_00 })
  // The corrected income replaces the old one: 90 is counted in place of 120, not on top of it.
  expect(await drawer()).toBe(2_550_00)
  await ask(`POST /finance/other-income/${income}/void`, undo)
  expect(await drawer()).toBe(2_460_00)
  const typed = { ...scrap, receiptSource: 'UPI' }
  const { id: corrected } = await ask('POST /finance/other-income', typed)
  // Going to cash, back and to cash again shows that an earlier correction leaves nothing behind
  // in the drawer.
  for (const [receiptSource, expected] of [
    ['CASH', 2_580_00],
    ['UPI', 2_460_00],
    ['CASH', 2_580_00],
  ]) {
    await ask(`PATCH /finance/other-income/${corrected}`, { receiptSource })
    expect(await drawer()).toBe(expected)
  }
  await ask(`POST /finance/other-income/${corrected}/void`, undo)
  expect(await drawer()).toBe(2_460_00)

  // What is corrected later leaves the count explained as it was.
  await send('POST /payments', { source: 'CASH', amountPaise: 300_00 })
  // The 2460 and the 300 just taken are counted exactly, so there is no difference to explain.
  await ask(`POST /pos-counter-sessions/${shift}/close`, { closingCashPaise: 2_760_00 })
  const { data: taken } = await send<{ items: Id[] }>('GET /payments')
  await ask(`PATCH /payments/${taken.items[0]?.id}`, { source: 'UPI' })
  await ask(`PATCH /finance/expenses/${other}`, { paymentSource: 'UPI' })
  const { data: report } = await send(`GET /pos-counter-sessions/${shift}/shift-report`)
  // The tender now says UPI, while the cash side stays as it was counted: 300 taken, and 2540 paid
  // out, being twice 120 of expenses, 1000 to the supplier and 1500 less 200 with the bank.
  expect(report).toMatchObject({
    tenders: [{ mode: 'UPI', amountPaise: 300_00 }],
    cash: { openingFloatPaise: 5_000_00, cashTakenPaise: 300_00, paidOutPaise: 2_540_00 },
  })
  expect(await drawer()).toBe(2_760_00)

  // Cash after all: it left the drawer that was counted, and not the one that is open by now.
  await send('POST /pos-counter-sessions', opening)
  await ask(`PATCH /finance/expenses/${other}`, { paymentSource: 'CASH' })
  // The new drawer still holds its whole float.
  expect(await drawer()).toBe(5_000_00)
})

test('nobody registers a phone as their own on which somebody else is signed in', async () => {
  const { app, owner, phone, join, shop } = testShop()
  const body = { deviceId: 'latas-phone', platform: 'MOB', label: 'Lata' }
  const as = async (token: string, path: string, sent?: object) => {
    const headers = { Authorization: `Bearer ${token}`, 'X-Device-Id': body.deviceId }
    // Without a body this is undefined, and spreading it adds nothing, so the request stays a GET.
    const init = sent && { method: 'POST', body: JSON.stringify(sent) }
    return (await app.request(`/api/v1${path}`, { headers, ...init })).status
  }
  const hers = owner.signIn(body.deviceId).accessToken
  const { data: device } = await phone(body.deviceId)<Id>('POST /devices/register', body)
  const ravi = join(shop, 'staff', 'ravi')
  const leave = `/devices/${device.id}/sign-out`
  // His token comes from another sign-in, so naming her phone in the header is not enough.
  expect(await as(ravi.token, '/devices/register', body)).toBe(403)
  // Also where he signs in as if it were from there.
  const posing = ravi.signIn(body.deviceId).accessToken
  expect(await as(posing, '/devices/register', body)).toBe(200)
  // While her session lasts, he may register there but may not sign the device out, and she stays
  // signed in.
  expect([await as(posing, leave, {}), await as(hers, '/invoices')]).toEqual([403, 200])

  // Once she has left it, it is his.
  shop.run('DELETE FROM sessions WHERE business_id = :business AND user_id = :id', { id: owner.id })
  expect(await as(posing, '/devices/register', body)).toBe(200)
  expect(await as(posing, leave, {})).toBe(200)
})
