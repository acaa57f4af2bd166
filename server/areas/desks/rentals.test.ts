/*
 * Tests rentals through real requests against a test shop whose clock the tests move by hand.
 * tentHouse builds that shop with one customer and returns short helpers to stock, book, send out,
 * take back and bill goods. The tests follow bookings through their steps and check rates, billed
 * days, deposits, the open list and free stock. Steps depend on the clock and on each other, so
 * their order within a test matters. Amounts are in paise, written with the last two digits apart:
 * 900_00 is 900 rupees.
 */
import { expect, it, test } from 'vitest'
import type { RentalAvailability, RentalBooking, RentalPage } from '#/desks/rentals/rules/booking'
import { rentalQtyMilli } from '#/desks/rentals/rules/rental'
import { type Bill, issueBill } from '../../core/bills/bills'
import { cancelBill } from '../../core/bills/cancel'
import { heldFor, rentals } from '../../core/rentals/rentals'
import { dice } from '../../demo/dice'
import { testShop } from '../../demo/testShop'
import type { Saved } from '../../frame/records'
import type { Client } from '../../frame/testServer'

/**
 * Builds a fresh shop for each test at the given moment, so nothing is shared between tests. The
 * helpers all close over this one shop, its clock and its single customer.
 */
async function tentHouse(now: string) {
  const server = testShop('services', now)
  const { make, shop, clock, join } = server
  // Joins the shop anew for each request instead of keeping one client.
  const send: Client['send'] = (...request) => join(shop).send(...request)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Rao', stateCode: '24' })
  // A null price makes a service without a selling price, so a line that uses it has to bring its
  // own, as the cleaning line does with unitPricePaise.
  const service = async (name: string, sellingPricePaise: number | null) =>
    (
      await make('/service-items', {
        name,
        sacCode: '997319',
        sellingPricePaise,
        defaultGstRateBps: 1800,
      })
    ).id
  const own = (id: string, fields: object) => send(`PUT /rentals/stock/${id}`, fields)
  // Since more is spread last, it can replace any default, even lines: the test with a vendor
  // passes its own lines, and the quantity argument then has no effect.
  const book = (serviceItemId: string, quantity: string, span: [string, string], more = {}) =>
    send<RentalBooking>('POST /rentals', {
      contactId,
      rateBasis: 'DAY',
      graceHours: 0,
      outAt: span[0],
      dueBackAt: span[1],
      lines: [{ serviceItemId, quantity }],
      ...more,
    })
  const post = (id: string, action: string, body: object, headers = {}) =>
    send<RentalBooking>(`POST /rentals/${id}/${action}`, body, headers)
  // Sets the clock outright, so it can go backwards as well as forwards. Later requests see the
  // new time until the next call.
  const on = (at: string) => void (clock.now = Date.parse(at))
  const booking = async (id: string) => (await send<RentalBooking>(`GET /rentals/${id}`)).data
  // Makes the bill and reads it back. A refusal is thrown as an error here, so that a test can
  // expect it with rejects.toThrow and no caller goes on with a missing invoiceId.
  const draftOf = async (id: string) => {
    const made = await send<{ invoiceId: string }>(`POST /rentals/${id}/convert-to-invoice`, {})
    if (made.error) throw new Error(made.error)
    return (await send<Saved<Bill>>(`GET /invoices/${made.data.invoiceId}`)).data
  }
  return { ...server, send, contactId, service, own, book, post, on, booking, draftOf }
}

const FRIDAY = '2026-11-27T16:00:00+05:30'

// The goods are due on Sunday at 16:00 with 3 hours of grace. Back at 18:45 they count 2 days, so
// 6 sofas make 12; at 19:01 the grace is over and a third day makes 18. The first total is 12 ×
// 1,150 + 650 transport + 350 cleaning = 14,800 rupees, and with 18% GST 17,464. The second is
// 20,700 + 1,000 = 21,700, with GST 25,606.
test.each([
  ['2026-11-29T18:45:00+05:30', '12', 17_464_00],
  ['2026-11-29T19:01:00+05:30', '18', 25_606_00],
])('a wedding that is back at %s is billed for %s sofa days', async (returnedAt, days, total) => {
  const { shop, service, own, book, post, on, booking, draftOf, send } = await tentHouse(
    '2026-11-01T12:00:00+05:30',
  )
  const sofa = await service('Sofa', 900_00)
  const transport = await service('Transport', 650_00)
  const cleaning = await service('Cleaning', null)
  const season = { label: 'Weddings', from: '2026-11-20', to: '2026-12-15', ratePaise: 1_150_00 }
  await own(sofa, { ownedQty: '8', seasons: [season], penaltyPaise: 700_00 })
  const more = { graceHours: 3, chargeLines: [{ serviceItemId: transport, quantity: '1' }] }
  const { id } = (await book(sofa, '6', [FRIDAY, '2026-11-29T16:00:00+05:30'], more)).data
  // What a sofa costs from now on is not what this customer was told.
  await own(sofa, { seasons: [{ ...season, ratePaise: 1_400_00 }] })
  await post(id, 'advance', { amountPaise: 5_000_00, source: 'UPI' })

  on('2026-11-27T16:20:00+05:30')
  await post(id, 'deposit', { amountPaise: 3_000_00, source: 'CASH' })
  await post(id, 'status', { status: 'OUT', wentOutAt: FRIDAY })
  // No bill can be made while the goods are still out, as the number of days is not known yet.
  await expect(draftOf(id)).rejects.toThrow('Record the return first')

  // Written down on Sunday without a signal, and sent on Tuesday.
  on('2026-12-01T10:00:00+05:30')
  // The 4 good and 2 damaged sofas add up to the 6 that went out. The damage is 2 × the penalty of
  // 700, so 1,400 rupees, and it comes out of the deposit: the expected bill totals do not contain
  // it.
  const goods = {
    lines: [{ back: '4', damaged: '2', missing: '0' }],
    returnedAt,
    damageRecoveryPaise: 1_400_00,
    extraLines: [{ serviceItemId: cleaning, quantity: '1', unitPricePaise: 350_00 }],
  }
  // The quote works out the penalty from the lines and writes nothing, so the return below still
  // finds the rental out.
  expect((await send(`POST /rentals/${id}/return-quote`, goods)).data).toEqual({
    totalPaise: 1_400_00,
  })
  // One paisa more than the 3,000 rupees held is refused, and the refusal leaves the rental as it
  // was: the same return with 1,400 goes through next.
  expect((await post(id, 'return', { ...goods, damageRecoveryPaise: 3_000_01 })).status).toBe(409)
  const back = await post(id, 'return', goods)
  // 3,000 held less 1,400 for damage leaves 1,600 to set against the bill.
  expect(back.data).toMatchObject({ depositHeldPaise: 1_600_00, lines: [{ billedQuantity: days }] })
  // What comes late changes nothing.
  expect((await post(id, 'return', goods)).status).toBe(409)

  // Takes the rental from return to a bill with the deposit set against it. It runs twice, the
  // second time after the first bill was cancelled, and has to find the same amounts both times.
  const owed = async () => {
    const draft = await draftOf(id)
    // Asking again while there is a draft gives that same draft, not a second bill for the same
    // rent.
    expect((await draftOf(id)).id).toBe(draft.id)
    expect(draft.totalPaise).toBe(total)
    // A deposit can be set only against an issued bill, so it is refused here and accepted a few
    // steps later.
    expect((await post(id, 'apply-deposit', {})).error).toContain('no issued bill')
    issueBill(shop, draft.id)
    // Issuing alone brings in the advance of 5,000. The deposit of 1,600 stays apart until
    // apply-deposit, after which 6,600 in all is off the bill.
    expect((await booking(id)).invoice?.balanceDuePaise).toBe(total - 5_000_00)
    return (await post(id, 'apply-deposit', {})).data
  }
  const first = await owed()
  expect(first).toMatchObject({ depositHeldPaise: 0 })
  expect(first.invoice?.balanceDuePaise).toBe(total - 6_600_00)
  cancelBill(shop, first.invoiceId ?? '', 'Wrong name')
  // Cancelling the bill puts the 1,600 back among what is held, so it can be used for the next
  // bill.
  expect((await booking(id)).depositHeldPaise).toBe(1_600_00)
  expect((await owed()).invoice?.balanceDuePaise).toBe(total - 6_600_00)
})

it('keeps the rate that was told, unless the booking moves into another season', async () => {
  const { send, service, own, book } = await tentHouse('2026-11-01T12:00:00+05:30')
  const sofa = await service('Sofa', 900_00)
  const season = { label: 'Weddings', from: '2026-11-20', to: '2026-12-15', ratePaise: 1_150_00 }
  const spring = { ...season, from: '2027-01-15', to: '2027-02-20', ratePaise: 1_300_00 }
  await own(sofa, { seasons: [season, spring] })
  const { id } = (await book(sofa, '6', [FRIDAY, '2026-11-28T16:00:00+05:30'])).data
  await own(sofa, { seasons: [{ ...season, ratePaise: 1_250_00 }, spring] })
  // Moves the one booking to another day and reads its rate. The calls build on each other, each
  // starting from where the last one left the booking.
  const rateOn = async (day: string) => {
    const days = { outAt: `${day}T16:00:00+05:30`, dueBackAt: `${day}T22:00:00+05:30` }
    return (await send<RentalBooking>(`PATCH /rentals/${id}`, days)).data.lines[0]?.ratePaise
  }
  // Still in the season it was booked in, so the told 1,150 stays, though that season now costs
  // 1,250. January falls in the spring season at 1,300, and March in none, which gives the plain
  // price of 900.
  expect(await rateOn('2026-12-04')).toBe(1_150_00)
  expect(await rateOn('2027-01-22')).toBe(1_300_00)
  expect(await rateOn('2027-03-05')).toBe(900_00)
})

it('keeps goods that came back among what is open until their bill is issued', async () => {
  const { shop, send, service, book, post, on, draftOf } = await tentHouse(
    '2027-01-04T09:00:00+05:30',
  )
  const chair = await service('Chair', 9_00)
  const span: [string, string] = ['2027-01-04T10:00:00+05:30', '2027-01-06T10:00:00+05:30']
  // Booked first and never sent out. It shows that a booking still to come stays above returned
  // goods that were booked after it.
  const wedding = (await book(chair, '50', ['2027-02-14T09:00:00Z', '2027-02-15T09:00:00Z'])).data
  const lines = [{ back: '180', damaged: '0', missing: '0' }]
  // Books 180 chairs, sends them out and takes them back two days later. The clock is left at the
  // return, so the second call begins there and has to name wentOutAt to put the start in the
  // past.
  const returned = async () => {
    const { id } = (await book(chair, '180', span)).data
    await post(id, 'status', { status: 'OUT', wentOutAt: span[0] })
    on(span[1])
    await post(id, 'return', { lines })
    return id
  }
  // The two run one after the other, which makes byHand the newer of the pair. Only drafted gets a
  // bill in this test.
  const [drafted, byHand] = [await returned(), await returned()]
  const open = async (more = '') => {
    const { data } = await send<RentalPage>(`GET /rentals?status=open${more}`)
    return data.items.map(({ id }) => id)
  }
  // The newest first, and what is still to come above all that is back.
  expect(await open()).toEqual([wedding.id, byHand, drafted])
  // The limit cuts the list after sorting, so what is still to come is kept and the returned goods
  // fall away.
  expect(await open('&limit=1')).toEqual([wedding.id])
  const draft = await draftOf(drafted)
  // Almost four months after the return, byHand has left the open list without any bill. The one
  // with a draft stays, as a draft still waits for someone to issue it.
  on('2027-05-01T10:00:00+05:30')
  expect(await open()).toEqual([wedding.id, drafted])
  issueBill(shop, draft.id)
  expect(await open()).toEqual([wedding.id])

  // Back to the day after the return: byHand is open again, so its place depends on the time
  // alone, while drafted stays away because its bill is issued.
  on('2027-01-07T10:00:00+05:30')
  expect(await open()).toEqual([wedding.id, byHand])
  // Credits every line of the bill in full. Even then the rental does not come back among the open
  // ones.
  const { data: note } = await send<{ id: string }>('POST /credit-notes', {
    originalInvoiceId: draft.id,
    reason: 'Cancelled',
    lines: draft.lines.map(({ id, quantity }) => ({ originalInvoiceLineId: id, quantity })),
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  expect(await open()).toEqual([wedding.id, byHand])
})

it('counts a return that names no time at the moment at which the phone saved it', async () => {
  const { service, book, post, on } = await tentHouse(FRIDAY)
  const sofa = await service('Sofa', 900_00)
  const { id } = (await book(sofa, '1', [FRIDAY, '2026-11-28T16:00:00+05:30'])).data
  await post(id, 'status', { status: 'OUT' })
  on('2026-12-01T10:00:00+05:30')
  const lines = [{ back: '1', damaged: '0', missing: '0' }]
  // The clock stands at 1 December, but the header gives 28 November, 15:00 in India, which is
  // 09:30 UTC. That is 23 hours after the goods went out, so one day is billed and not the days
  // until the request arrived.
  const saved = { 'X-Made-At': '2026-11-28T15:00:00+05:30' }
  const { data } = await post(id, 'return', { lines }, saved)
  expect(data).toMatchObject({
    returnedAt: '2026-11-28T09:30:00.000Z',
    lines: [{ billedQuantity: '1' }],
  })
})

it('promises what is free at every moment, unless more is meant, and then for those days alone', async () => {
  const { send, service, own, book, post, on } = await tentHouse('2026-11-20T09:00:00+05:30')
  const chair = await service('Chair', 10_00)
  await own(chair, { ownedQty: '10' })
  // Only the hour is padded, so day has to have two digits, as 21 to 25 do here.
  const at = (day: number, hour: number) =>
    `2026-11-${day}T${String(hour).padStart(2, '0')}:00:00+05:30`
  // They follow each other: at no moment are more than six out.
  const first = (await book(chair, '6', [at(21, 9), at(22, 9)])).data
  await book(chair, '6', [at(22, 9), at(23, 9)])
  const free = async (from: string, to: string) => {
    const query = new URLSearchParams({ from, to }).toString()
    const { data } = await send<RentalAvailability>(`GET /rentals/availability?${query}`)
    return data.items.find(({ serviceItemId }) => serviceItemId === chair)?.freeQty
  }
  // Over both days the two bookings add up to 12, but at most 6 are out at once, so 4 of the 10
  // are free. The first ends at the very moment the second begins, and that moment is not counted
  // twice.
  expect([await free(at(21, 9), at(23, 9)), await free(at(23, 9), at(24, 9))]).toEqual(['4', '10'])
  const refused = await book(chair, '5', [at(21, 9), at(23, 9)])
  expect([refused.status, refused.error]).toEqual([409, expect.stringContaining('book anyway')])
  // Chairs hired from a vendor do not draw on the shop's own stock, so the same 5 that were just
  // refused now go through.
  const hired = [{ serviceItemId: chair, quantity: '5', vendorName: 'Shah Tents' }]
  expect((await book(chair, '5', [at(21, 9), at(23, 9)], { lines: hired })).status).toBe(200)
  const meant = { allowOverbook: true }
  const { data: more } = await book(chair, '5', [at(21, 9), at(22, 9)], meant)
  // The leave to overbook was given for the 21st to the 22nd. A change of notes keeps it, but a
  // move to other days is checked afresh and refused.
  const patch = (body: object) => send(`PATCH /rentals/${more.id}`, body)
  expect((await patch({ notes: 'Blue ones' })).status).toBe(200)
  expect((await patch({ outAt: at(22, 9), dueBackAt: at(23, 9) })).status).toBe(409)

  // Goods that are late are not in the shop, whatever was booked.
  on(at(21, 9))
  await post(first.id, 'status', { status: 'OUT' })
  on(at(24, 9))
  // The first 6 were due on the 22nd and are still out on the 24th, so only 4 are free although no
  // booking covers these hours.
  expect(await free(at(23, 12), at(24, 9))).toBe('4')
  // A booking that starts after the present moment is accepted, as the late chairs may be back by
  // then. Sending it out is checked against what is really in the shop, and fails with 4 of 10.
  const next = (await book(chair, '10', [at(24, 10), at(25, 9)])).data
  expect(next.status).toBe('BOOKED')
  expect((await post(next.id, 'status', { status: 'OUT' })).error).toContain('only 4 in the shop')
})

it('gives a deposit back after a cancellation, and no more of it than is held', async () => {
  const { service, book, post } = await tentHouse(FRIDAY)
  const sofa = await service('Sofa', 900_00)
  const { id } = (await book(sofa, '1', [FRIDAY, '2026-11-28T16:00:00+05:30'])).data
  await post(id, 'deposit', { amountPaise: 500_00, source: 'CASH' })
  // A cancellation without a reason is refused and leaves the booking as it was, so the next
  // request can still cancel it.
  expect((await post(id, 'status', { status: 'CANCELLED' })).error).toContain('Say why')
  await post(id, 'status', { status: 'CANCELLED', reason: 'Rain' })
  expect((await post(id, 'deposit', { amountPaise: 1_00, source: 'CASH' })).status).toBe(409)
  // One paisa above the 500 rupees held is refused. After 200 went back, a request without an
  // amount returns the 300 that remain.
  expect((await post(id, 'return-deposit', { amountPaise: 500_01 })).status).toBe(409)
  await post(id, 'return-deposit', { amountPaise: 200_00 })
  expect((await post(id, 'return-deposit', {})).data.depositHeldPaise).toBe(0)
})

// Plays 720 hours, or 30 days, of random bookings, departures and returns against 7 tents. The
// answers are not checked one by one, because many requests are rightly refused; only the outcome
// counts. The seed fixes the dice, so a failing month can be played again.
it.each([1, 2, 3])('has no more out than is owned in a random month (%i)', async (seed) => {
  const { shop, service, own, book, post, on } = await tentHouse('2026-11-01T09:00:00+05:30')
  const roll = dice(seed)
  const tent = await service('Tent', 900_00)
  await own(tent, { ownedQty: '7' })
  const start = Date.parse('2026-11-01T09:00:00+05:30')
  const hour = (count: number) => new Date(start + count * 3_600_000).toISOString()
  for (let now = 0; now < 720; now += 1 + roll(6)) {
    on(hour(now))
    const open = rentals(shop).list()
    const some = open.length > 0 ? open[roll(open.length)]! : null
    const deed = roll(3)
    // With nothing open there is nothing to send out or take back, so a booking is made whatever
    // the dice say.
    if (deed === 0 || !some) {
      const out = now + roll(40)
      await book(tent, String(1 + roll(5)), [hour(out), hour(out + 1 + roll(60))])
    } else if (deed === 1) await post(some.id, 'status', { status: 'OUT' })
    else {
      const lines = [{ back: some.lines[0]!.quantity, damaged: '0', missing: '0' }]
      await post(some.id, 'return', { lines })
    }
  }
  const gone = rentals(shop)
    .list()
    .filter(({ status }) => status === 'OUT' || status === 'RETURNED')
  // The number out can rise only when a rental begins, so it is enough to add up what is held at
  // each start. The end of a span is left out: a tent that is back at 10:00 can go out again at
  // 10:00.
  const most = gone.map(({ outAt }) => {
    const at = Date.parse(outAt)
    return gone.reduce((sum, rental) => {
      // The end of the month stands in for the present, which gives rentals that are still out an
      // end to their span.
      const { from, to } = heldFor(rental, Date.parse(hour(720)))
      return from <= at && at < to ? sum + (rentalQtyMilli(rental.lines[0]!.quantity) ?? 0) : sum
    }, 0)
  })
  // Without this the test could pass on a month in which nothing went out, since the largest of no
  // numbers is below any limit.
  expect(gone.length).toBeGreaterThan(10)
  // Quantities are in thousandths here, so 7000 is the 7 tents owned.
  expect(Math.max(...most)).toBeLessThanOrEqual(7000)
})
