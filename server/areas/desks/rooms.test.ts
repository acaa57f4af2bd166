/*
 * Plays out room stays in a test shop, from booking through check-in, change of room and check-out
 * to the bill, its payment, its cancelling and the reports. Each test calls lodge for a shop of
 * its own on a given day, and gets helpers that share that shop, its guest and its clock. Time is
 * moved by setting clock.now, so the order of the steps in a test is part of what it checks.
 * Requests mostly go through the routes; core functions such as issueBill and owedInAllBy act on
 * the same shop directly. Amounts are in paise.
 */
import { expect, it, test } from 'vitest'
import { addDays } from '#/billing/lawDays'
import type { TradeReport } from '#/books/reports/client'
import type { Room, RoomBoard, RoomStay } from '#/desks/rooms/rules/records'
import { type Bill, issueBill } from '../../core/bills/bills'
import { cancelBill } from '../../core/bills/cancel'
import { balancesAt } from '../../core/books/books'
import { owedInAllBy } from '../../core/figures/owedInAll'
import { advances } from '../../core/orders/advances'
import { payments } from '../../core/payments/payments'
import { savePreferences } from '../../core/settings/preferences'
import { chargeStay } from '../../core/rooms/chargeStay'
import { bookStay } from '../../core/rooms/bookStay'
import { roomGroups } from '../../core/rooms/stayBills'
import { nightsSlept, roomStays } from '../../core/rooms/stays'
import { dice } from '../../demo/dice'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'
import type { Saved } from '../../frame/records'
import type { Client } from '../../frame/testServer'

/**
 * Noon at this offset is 06:30 UTC, so the date is the same in both.
 */
const NOON = 'T12:00:00+05:30'

/**
 * Makes the shop, one guest and the helpers. The helpers that send hand back the answer even when
 * it is a refusal, so a test can look at its status or error; draftOf is the one that throws.
 */
async function lodge(today: string) {
  const server = testShop('restaurant', `${today}${NOON}`)
  const { make, shop, clock, join } = server
  // A phone signs in again on another day.
  const send: Client['send'] = (...request) => join(shop).send(...request)
  // The first test relies on this state: it expects CGST and SGST for the guest, and an IGST of 0.
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Rao', stateCode: '27' })
  // The price sits on a service item, which has to exist before the room that points to it.
  // Changing a tariff later therefore means a PATCH of the service item, not of the room.
  const room = async (number: string, sellingPricePaise: number | null, more = {}) => {
    const night = { name: `Room ${number} a night`, sacCode: '996311', sellingPricePaise }
    const service = await make('/service-items', { ...night, defaultGstRateBps: 500 })
    return make('/rooms', { number, serviceItemId: service.id, maxGuests: 2, ...more })
  }
  // Warnings are confirmed beforehand so that they do not stop a test. A room that is taken is
  // still refused with 409.
  const book = (roomId: string, checkInOn: string, checkOutOn: string) =>
    send<RoomStay>('POST /room-stays', {
      contactId,
      roomId,
      guests: 1,
      checkInOn,
      checkOutOn,
      confirmWarnings: true,
    })
  // What a test adds in more can say when it happened, or confirm an early arrival, which
  // confirmWarnings alone does not cover.
  const move = (id: string, status: string, more = {}) =>
    send<RoomStay>(`POST /room-stays/${id}/status`, { status, confirmWarnings: true, ...more })
  const on = (day: string) => void (clock.now = Date.parse(`${day}${NOON}`))
  const stay = async (id: string) => (await send<RoomStay>(`GET /room-stays/${id}`)).data
  // Asks for the draft and then reads the whole bill, as the first answer is used for its id
  // alone. Throwing on a refusal lets tests expect a rejection with its message.
  const draftOf = async (id: string) => {
    const made = await send<{ invoiceId: string }>(`POST /room-stays/${id}/convert-to-invoice`, {})
    if (made.error) throw new Error(made.error)
    return (await send<Saved<Bill>>(`GET /invoices/${made.data.invoiceId}`)).data
  }
  // The server is spread first, so the send made here takes the place of the server's own.
  return { ...server, send, contactId, room, book, move, on, stay, draftOf }
}

/**
 * CGST and SGST are added up and IGST stands apart, so a wrong split between them shows in the
 * comparison.
 */
const taxOf = ({ cgstPaise, sgstPaise, igstPaise }: Bill) => [cgstPaise + sgstPaise, igstPaise]

// The columns are: tax inside the price, tariff, taxable value, tax. Up to 7,500 a night bears 5%,
// above it 18%: 7,501 gives 1,350.18. With tax inside, 7,875 / 1.05 is just 7,500 and stays at 5%.
// Of 8,200 at 18% the tax is 1,250.85 by one rounding, but two halves of 625.42 make 1,250.84, and
// 6,949.16 is left.
test.each([
  [false, 980_00, 980_00, 49_00],
  [false, 7_500_00, 7_500_00, 375_00],
  [false, 7_501_00, 7_501_00, 1_350_18],
  [true, 7_875_00, 7_500_00, 375_00],
  [true, 8_200_00, 6_949_16, 1_250_84],
])(
  'a night bears the rate of its value (GST inside: %s, tariff %i), and so does an advance for it',
  async (isInclusive, tariff, taxable, tax) => {
    const { shop, send, room, book, move, draftOf } = await lodge('2027-03-08')
    savePreferences(shop, { tradePrefs: { 'room.inclusive': isInclusive } })
    const { id: roomId } = await room('101', tariff)
    // Coming and leaving on one date still makes one night, as the taxable value below shows.
    const { id } = (await book(roomId, '2027-03-08', '2027-03-08')).data
    const paid = taxable + tax
    await send(`POST /room-stays/${id}/advance`, { amountPaise: paid, source: 'UPI' })
    // The rate is read back from the row: tax above a tenth of the value means 18%. For 980.00 it
    // is 490.00 against 980.00, so 5%; for 7,501.00 it is 13,501.80, so 18%.
    const rate = tax * 10 > taxable ? 1800 : 500
    expect(advances(shop).list()[0]?.voucher).toMatchObject({ gstRateBps: rate, igstPaise: 0 })
    await move(id, 'CHECKED_IN')
    await move(id, 'CHECKED_OUT')
    const draft = await draftOf(id)
    expect([draft.taxableAmountPaise, ...taxOf(draft)]).toEqual([taxable, tax, 0])

    // The night is given at another price by hand, as the draft's form sends it.
    const [line] = draft.lines
    // The null rate leaves it to the server to find one for the new price, in place of the one
    // that the draft's line had.
    const cheap = { ...line, unitPricePaise: 1_000_00, priceIncludesTax: false, gstRateBps: null }
    const { data, error } = await send<Bill>(`PATCH /invoices/${draft.id}`, { lines: [cheap] })
    expect(error).toBeUndefined()
    // 1,000.00 and 5% of it, also in the rows where the night stood at 18% before.
    expect(data.totalPaise).toBe(1_050_00)
  },
)

it('has no question about the GST of a night, whatever that is worth', async () => {
  const { shop, send, room, book, move, draftOf } = await lodge('2027-03-08')
  // The two tariffs lie on either side of the 7,500 at which the rate changes, so both rates are
  // issued.
  for (const [number, tariff] of [
    ['101', 1_160_00],
    ['401', 8_650_00],
  ] as const) {
    const { id: roomId } = await room(number, tariff)
    const { id } = (await book(roomId, '2027-03-08', '2027-03-09')).data
    await move(id, 'CHECKED_IN')
    await move(id, 'CHECKED_OUT')
    issueBill(shop, (await draftOf(id)).id)
  }
  expect((await send('GET /gst-review/flags')).data).toMatchObject({ items: [] })
})

it('bills a guest who came early and left early for the nights in the house, with what was eaten', async () => {
  const { shop, make, send, room, book, move, on, stay, draftOf } = await lodge('2027-03-01')
  const thali = { name: 'Thali', hsnCode: '996331', defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', thali)
  const { id: roomId } = await room('101', 1_240_00)
  const { id } = (await book(roomId, '2027-03-08', '2027-03-11')).data
  // The nights of the 8th, 9th and 10th; the day of leaving is not counted.
  expect((await stay(id)).nights).toEqual({ count: 3 })
  // What the room costs from now on is not what this guest was told.
  const [{ serviceItemId }] = (await send<{ items: [Room] }>('GET /rooms')).data.items
  // The booking was made at 1,240.00, and the total further down comes out right at that price
  // alone.
  await send(`PATCH /service-items/${serviceItemId}`, { sellingPricePaise: 1_600_00 })
  await send(`POST /room-stays/${id}/advance`, { amountPaise: 1_500_00, source: 'CASH' })

  on('2027-03-06')
  // The move already confirms warnings, yet coming before the booked day wants confirmEarly as
  // well.
  expect((await move(id, 'CHECKED_IN')).error).toContain('The booking starts on 8 Mar 2027')
  await move(id, 'CHECKED_IN', { confirmEarly: true })
  const meal = {
    id: 'order-1',
    openedAt: '2027-03-07T14:00:00Z',
    menuValuePaise: 560_00,
    items: [{ productId, name: 'Thali', quantity: '2', unitPricePaise: 280_00 }],
  }
  // The same order is charged twice on purpose. Both calls answer with the number of the stay, and
  // the bill below has room for one meal only, so a repeat with the same id adds nothing.
  expect([chargeStay(shop, id, meal), chargeStay(shop, id, meal)]).toEqual([
    (await stay(id)).number,
    (await stay(id)).number,
  ])
  // A stay can't be turned into a bill while the guest is in the house.
  await expect(draftOf(id)).rejects.toThrow('Check the guest out first')

  on('2027-03-10')
  await move(id, 'CHECKED_OUT')
  expect(() => chargeStay(shop, id, { ...meal, id: 'order-2' })).toThrow('not in a room now')
  // Counted from the 6th, when the guest came, to the 10th, and not from the dates that were
  // booked.
  expect((await stay(id)).nights).toEqual({ count: 4 })
  // Run twice, for the first bill and for the one that replaces it after the cancelling. Both
  // rounds must reach the same sums.
  const owed = async () => {
    const draft = await draftOf(id)
    // Asking again while the draft is open gives the same draft, not a second one.
    expect((await draftOf(id)).id).toBe(draft.id)
    // Four nights at 1,240.00 are 4,960.00; with the meal of 560.00 that is 5,520.00, and 5% on
    // top makes 5,796.00.
    expect(draft.totalPaise).toBe(5_796_00)
    // The page of the stay does not say "0 due" beside its draft, and asks for no advance again.
    expect((await stay(id)).invoice?.balanceDuePaise).toBe(4_296_00)
    expect((await send(`POST /room-stays/${id}/apply-advance`, {})).error).toContain('no issued')
    issueBill(shop, draft.id)
    // The advance of 1,500.00 can be applied once the bill is issued, and leaves 4,296.00.
    const applied = await send<RoomStay>(`POST /room-stays/${id}/apply-advance`, {})
    return applied.data.invoice
  }
  const first = await owed()
  expect(first?.balanceDuePaise).toBe(4_296_00)
  cancelBill(shop, first?.id ?? '', 'Wrong name')
  // Cancelling the bill sets the whole advance free again, ready for the next one.
  expect((await stay(id)).advances[0]?.unappliedAmountPaise).toBe(1_500_00)
  const second = await owed()
  expect(second?.balanceDuePaise).toBe(4_296_00)
  expect(second?.id).not.toBe(first?.id)
  // Paid on account, the stay asks for nothing, and no advance would have anything to pay.
  const { contactId } = await stay(id)
  // The payment names the guest and no bill, and still has to bring the stay to 0.
  await send('POST /payments', { contactId, source: 'UPI', amountPaise: 4_296_00 })
  expect((await stay(id)).invoice).toMatchObject({ balanceDuePaise: 0, forAdvancePaise: 0 })
})

it('gives a room to one guest a night, whatever way leads there', async () => {
  const { send, room, book, move, on } = await lodge('2027-03-08')
  const one = (await room('101', 900_00)).id
  const other = (await room('102', 900_00)).id
  const first = (await book(one, '2027-03-08', '2027-03-10')).data
  // Takes the promise itself, so a call can be wrapped as it stands; 409 is the status for a clash
  // or a step that comes at the wrong time.
  const refused = async (answer: Promise<{ status: number }>) =>
    expect((await answer).status).toBe(409)
  await refused(book(one, '2027-03-09', '2027-03-12'))
  // The first guest leaves on the 10th, so that night is free for the next. One day earlier, as
  // tried above, would share the night of the 9th.
  const next = (await book(one, '2027-03-10', '2027-03-12')).data
  const beside = (await book(other, '2027-03-08', '2027-03-11')).data
  const patch = (id: string, body: object) =>
    send(`PATCH /room-stays/${id}`, { ...body, confirmWarnings: true })
  // The ways round a booking are tried one by one: another room, earlier dates, an early check-in
  // that is confirmed, and then a longer stay for who is already in.
  await refused(patch(beside.id, { roomId: one }))
  await refused(patch(next.id, { checkInOn: '2027-03-09' }))
  await refused(move(next.id, 'CHECKED_IN', { confirmEarly: true }))
  await move(first.id, 'CHECKED_IN')
  // Staying until the 11th would take the night of the 10th, which is promised to the next guest.
  await refused(patch(first.id, { checkOutOn: '2027-03-11' }))
  await refused(send(`PATCH /rooms/${one}`, { isActive: false }))
  // The first guest stays on without a word, and the next one is at the door.
  on('2027-03-10')
  await refused(move(next.id, 'CHECKED_IN'))
  await move(first.id, 'CHECKED_OUT')
  expect((await move(next.id, 'CHECKED_IN')).data.status).toBe('CHECKED_IN')
  // What comes late changes nothing.
  await refused(move(first.id, 'CHECKED_OUT'))
  // A stay that is over takes no change, not even a note; the one in the house does.
  await refused(patch(first.id, { notes: 'x' }))
  // Two guests are as many as the room holds, by the maxGuests that lodge gives it.
  expect((await patch(next.id, { notes: 'Late supper', guests: 2 })).status).toBe(200)
})

// Random deeds are tried for 35 days, four a day. Many may be refused and no answer is looked at;
// what counts is that no night of a room ends up with two guests.
it.each([1, 2, 3])('has no room with two guests in a random month (%i)', async (seed) => {
  const { shop, send, room, book, move, on } = await lodge('2027-03-01')
  // Used as an index below, so a roll of n lies from 0 to n - 1. The seed is in the test's title,
  // which tells which run failed.
  const roll = dice(seed)
  const rooms = [(await room('1', 900_00)).id, (await room('2', 900_00)).id]
  const any = <Row>(rows: readonly Row[]) => rows[roll(rows.length)]!
  for (let day = '2027-03-01'; day < '2027-04-05'; day = addDays(day, 1)!) {
    on(day)
    for (let turn = 0; turn < 4; turn++) {
      const stays = roomStays(shop).list()
      // From yesterday to four days ahead, so that late entries and early arrivals both occur.
      const from = addDays(day, roll(6) - 1)!
      // Zero to three days later; zero is a stay that comes and goes on one date.
      const until = addDays(from, roll(4))!
      // With no stays yet the id is empty, and the turn becomes a booking whatever was rolled.
      const { id } = stays.length ? any(stays) : { id: '' }
      const deed = roll(5)
      if (deed === 0 || !id) await book(any(rooms), from, until)
      else if (deed === 1) await move(id, 'CHECKED_IN', { confirmEarly: true })
      else if (deed === 2) await move(id, 'CHECKED_OUT')
      else if (deed === 3) await send(`PATCH /room-stays/${id}`, { roomId: any(rooms) })
      else await send(`PATCH /room-stays/${id}`, { checkInOn: from, checkOutOn: until })
    }
  }
  const slept = roomStays(shop)
    .list()
    // Who left on the day on which they came has not slept there.
    .filter(({ cameOn, leftOn }) => cameOn !== leftOn)
    .flatMap((stay) => nightsSlept(stay, '2027-04-04'))
    .map(({ roomId, night }) => `${roomId} ${night}`)
  // Without this the next check would also pass if nearly every deed had been refused.
  expect(slept.length).toBeGreaterThan(15)
  // A room and night that occurred twice would be one entry in the set, and the sizes would
  // differ.
  expect(new Set(slept).size).toBe(slept.length)
})

it('lets a room again in the evening once its guest of the day has left', async () => {
  const { send, room, book, move, draftOf } = await lodge('2027-02-27')
  const { id: roomId } = await room('103', 1_160_00)
  const { id } = (await book(roomId, '2027-02-27', '2027-02-27')).data
  await move(id, 'CHECKED_IN')
  // The booked date of leaving is today, but the guest is still in the room, so the night can't be
  // given again.
  expect((await book(roomId, '2027-02-27', '2027-02-28')).status).toBe(409)
  await move(id, 'CHECKED_OUT')
  const next = (await book(roomId, '2027-02-27', '2027-02-28')).data
  expect((await move(next.id, 'CHECKED_IN')).error).toBeUndefined()
  // The second guest now holds the same night, and a third is turned away.
  expect((await book(roomId, '2027-02-27', '2027-02-27')).status).toBe(409)
  // One night of 1,160.00 with 5% on top.
  expect((await draftOf(id)).totalPaise).toBe(1_218_00)
  const report = 'GET /insights/trade/roomOccupancy?from=2027-02-27&to=2027-02-27'
  // Two guests had the room on this date, yet the report counts one night let and none free, not
  // minus one.
  expect((await send<TradeReport>(report)).data.rows).toMatchObject([
    { nightsLet: 1, nightsFree: 0 },
  ])
})

it('leaves the advance of who never came with the guest, and frees the room', async () => {
  const { shop, send, contactId, room, book, move, on } = await lodge('2027-03-08')
  const { id: roomId } = await room('101', 900_00)
  const { id } = (await book(roomId, '2027-03-08', '2027-03-12')).data
  await send(`POST /room-stays/${id}/advance`, { amountPaise: 500_00, source: 'UPI' })
  on('2027-03-09')
  // Reads the board anew at each call, as its state is compared before and after the move.
  const state = async () => (await send<RoomBoard>('GET /rooms/board')).data.items[0]?.state
  // A day after the booked arrival the room is still held; it takes the NO_SHOW to free it.
  expect(await state()).toBe('ARRIVING')
  await move(id, 'NO_SHOW')
  expect(await state()).toBe('FREE')
  expect(payments(shop).list()[0]).toMatchObject({ contactId, unappliedAmountPaise: 500_00 })

  // The night that was kept free is charged for by hand: he has paid it, and its GST is owed once.
  const night = { description: 'Night kept free', hsnCode: '996311', gstRateBps: 500 }
  // The tax is inside: 420.00 is 400.00 and 20.00 of GST.
  const lines = [{ ...night, quantity: '1', unitPricePaise: 420_00, priceIncludesTax: true }]
  const { id: billId } = (await send<Saved<Bill>>('POST /invoices', { contactId, lines })).data
  await send(`POST /invoices/${billId}/issue`, {})
  // The bill of 420.00 is covered by the 500.00 already paid, even before the advance is applied
  // to it.
  expect(owedInAllBy(shop, contactId)).toBe(0)
  const { advance } = (await send<{ advance: object }>(`GET /invoices/${billId}/advance`)).data
  // The advance is 500.00, but what is offered for this bill stops at its total.
  expect(advance).toMatchObject({ kind: 'room-stay', isFree: true, availablePaise: 420_00 })
  await send(`POST /invoices/${billId}/advance`, { sourceId: id })
  // The minus is GST that is owed. Of the 80.00 left, 5/105 is 3.81 by one rounding; two halves of
  // 1.90 give 3.80.
  const gst = balancesAt(shop, '2027-03-31').find(({ account }) => account === 'gst')
  // 20 on the bill, and 3.80 inside the 80 that are left.
  expect(gst?.paise).toBe(-23_80)
  // The nights that the absent guest had booked, up to the 12th, can be sold again.
  expect((await book(roomId, '2027-03-09', '2027-03-10')).status).toBe(200)
})

it('counts the nights of a stay that is pressed late from the day that is said', async () => {
  const { room, book, move, on, stay, draftOf } = await lodge('2027-01-10')
  const { id: roomId } = await room('101', 1_900_00)
  const { id } = (await book(roomId, '2027-01-12', '2027-01-15')).data
  on('2027-01-15')
  // The 11th lies before the booked arrival on the 12th, and the 16th is still to come on the
  // 15th.
  for (const happenedOn of ['2027-01-11', '2027-01-16']) {
    expect((await move(id, 'CHECKED_IN', { happenedOn })).status).toBe(422)
  }
  await move(id, 'CHECKED_IN', { happenedOn: '2027-01-12' })
  await move(id, 'CHECKED_OUT')
  // Three nights from the 12th at 1,900.00 are 5,700.00, and 5% makes 5,985.00. Counted from the
  // day of pressing, there would have been fewer.
  expect((await draftOf(id)).totalPaise).toBe(5_985_00)

  // "Check out" is pressed two days late.
  const next = (await book(roomId, '2027-01-15', '2027-01-17')).data.id
  await move(next, 'CHECKED_IN')
  on('2027-01-19')
  await move(next, 'CHECKED_OUT', { happenedOn: '2027-01-17' })
  // The 15th and 16th. By the clock it would have been four nights.
  expect((await stay(next)).nights.count).toBe(2)
})

it('gives nobody the room of a guest who was written down late and is still there', async () => {
  const { room, book, move, on, send, stay } = await lodge('2027-03-20')
  const { id: roomId } = await room('101', 900_00)
  // Both bookings lie wholly in the past when they are written down on the 20th, which is allowed.
  const gone = (await book(roomId, '2027-03-10', '2027-03-12')).data.id
  const here = (await book(roomId, '2027-03-17', '2027-03-19')).data.id
  const told = { happenedOn: '2027-03-10', leftOn: '2027-03-12' }
  // With leftOn given, the check-in also closes the stay: one request goes from booked to
  // CHECKED_OUT.
  expect((await move(gone, 'CHECKED_IN', told)).data).toMatchObject({
    status: 'CHECKED_OUT',
    nights: { count: 2 },
  })
  await move(here, 'CHECKED_IN', { happenedOn: '2027-03-17' })
  // The stay was booked until the 19th, so on the 20th its guest is overdue but still has the
  // room.
  expect((await send<RoomBoard>('GET /rooms/board')).data.items[0]?.state).toBe('DUE_OUT')
  const next = (await book(roomId, '2027-03-20', '2027-03-21')).data.id
  // The booking for the 20th went through, but its check-in waits until the other guest is out.
  expect((await move(next, 'CHECKED_IN')).status).toBe(409)
  on('2027-03-21')
  await move(here, 'CHECKED_OUT')
  // From the 17th to the 21st, two more than were booked.
  expect((await stay(here)).nights.count).toBe(4)
})

// Somebody who comes at 00:40 still takes the night of the 22nd and then that of the 23rd. At
// 07:00 the first of these is over, and one night is left.
it.each([
  ['2026-12-23T00:40:00+05:30', 2],
  ['2026-12-23T07:00:00+05:30', 1],
])(
  'of a guest who was awaited on the 22nd and comes at %s, %i nights count',
  async (at, nights) => {
    const { clock, room, book, move, on, stay } = await lodge('2026-12-21')
    // Room 101 stands empty on the night of the 22nd, while 102 is still in use. The same arrival
    // time can thus count differently in the two rooms.
    const [one, two] = [await room('101', 900_00), await room('102', 900_00)]
    const before = (await book(two.id, '2026-12-21', '2026-12-22')).data.id
    await move(before, 'CHECKED_IN')
    const { id } = (await book(one.id, '2026-12-22', '2026-12-24')).data
    const next = (await book(two.id, '2026-12-22', '2026-12-24')).data.id
    clock.now = Date.parse(at)
    // This guest had the room until now, and pays for that night.
    await move(before, 'CHECKED_OUT')
    for (const each of [id, next]) expect((await move(each, 'CHECKED_IN')).error).toBeUndefined()
    on('2026-12-24')
    for (const each of [id, next]) await move(each, 'CHECKED_OUT')
    const counted = await Promise.all(
      [before, id, next].map(async (each) => (await stay(each)).nights),
    )
    // The earlier guest has the nights of the 21st and 22nd. The one who follows in that room gets
    // just the 23rd, even when coming at 00:40, as the night before was already slept by somebody
    // else.
    expect(counted.map(({ count }) => count)).toEqual([2, nights, 1])
  },
)

it('lets in who comes after midnight for the one night, though somebody else has the next', async () => {
  const { clock, room, book, move, stay } = await lodge('2026-12-22')
  const { id: roomId } = await room('101', 900_00)
  const { id } = (await book(roomId, '2026-12-22', '2026-12-23')).data
  const next = (await book(roomId, '2026-12-23', '2026-12-24')).data.id
  clock.now = Date.parse('2026-12-23T00:40:00+05:30')
  // Just after midnight the arrival belongs to the night of the 22nd, so the booking that starts
  // on the 23rd does not stand in its way.
  expect((await move(id, 'CHECKED_IN')).error).toBeUndefined()
  // That next booking is valid for today, but the room has a guest until the check-out at ten.
  expect((await move(next, 'CHECKED_IN')).status).toBe(409)
  clock.now = Date.parse('2026-12-23T10:00:00+05:30')
  await move(id, 'CHECKED_OUT')
  expect((await stay(id)).nights.count).toBe(1)
  expect((await move(next, 'CHECKED_IN')).error).toBeUndefined()
})

it('bills each night in the room where it was slept, at that room’s price', async () => {
  const { send, room, book, move, on, draftOf } = await lodge('2026-12-30')
  const [one, two] = [(await room('101', 1_000_00)).id, (await room('102', 3_000_00)).id]
  const { id } = (await book(one, '2026-12-30', '2027-01-03')).data
  const before = (await book(two, '2026-12-30', '2027-01-01')).data
  for (const stay of [id, before.id]) await move(stay, 'CHECKED_IN')
  on('2027-01-01')
  const change = () => send(`PATCH /room-stays/${id}`, { roomId: two })
  // The room asked for still has its guest, whose booking ends today; the change works once that
  // guest is checked out.
  expect((await change()).status).toBe(409)
  await move(before.id, 'CHECKED_OUT')
  expect((await change()).error).toBeUndefined()
  // After the move, room 101 keeps the nights slept there: 31 December can't be booked again,
  // while 1 January can.
  expect((await book(one, '2026-12-31', '2026-12-31')).status).toBe(409)
  expect((await book(one, '2027-01-01', '2027-01-02')).status).toBe(200)
  on('2027-01-02')
  await move(id, 'CHECKED_OUT')
  const { lines, taxableAmountPaise } = await draftOf(id)
  expect(lines.map(({ description }) => description)).toEqual([
    'Room 101, 30 Dec 2026',
    'Room 101, 31 Dec 2026',
    'Room 102, 1 Jan 2027',
  ])
  // Two nights at 1,000.00 and one at 3,000.00. Pricing them all by the last room would give
  // 9,000.00.
  expect(taxableAmountPaise).toBe(5_000_00)
})

it('bills every night of a guest who stayed on, however long that was', async () => {
  const { room, book, move, on, stay, draftOf } = await lodge('2026-12-30')
  const { id } = (await book((await room('101', 1_000_00)).id, '2026-12-30', '2027-03-30')).data
  await move(id, 'CHECKED_IN')
  on('2027-04-09')
  await move(id, 'CHECKED_OUT')
  // Two nights in December, 31 in January, 28 in February, 31 in March and 8 in April. The booking
  // itself covered 90.
  expect((await stay(id)).nights.count).toBe(100)
  expect((await draftOf(id)).taxableAmountPaise).toBe(1_00_000_00)
})

it('bills the rooms of a group together, and pays with the advance of the group', async () => {
  const { shop, send, contactId, room, move, draftOf } = await lodge('2027-03-08')
  // The stays are tied together by passing this group's id to bookStay, which is called directly
  // here and not through the route.
  const group = roomGroups(shop).add({ number: 'Wedding', contactId })
  const [first, second, third] = await Promise.all(
    ['101', '102', '103'].map(async (number) => {
      const { id: roomId } = await room(number, 1_000_00)
      const days = { checkInOn: '2027-03-08', checkOutOn: '2027-03-09' }
      return bookStay(shop, { contactId, roomId, guests: 1, ...days }, group.id)
    }),
  )
  for (const id of [first!.id, second!.id]) await move(id, 'CHECKED_IN')
  await move(first!.id, 'CHECKED_OUT')
  // The first guest has left, but the second is in the house, and the group has one bill for both.
  await expect(draftOf(first!.id)).rejects.toThrow('Check the guest out first')
  await move(second!.id, 'CHECKED_OUT')
  // One who never came keeps nobody's bill back.
  await move(third!.id, 'NO_SHOW')
  const draft = await draftOf(first!.id)
  // Two rooms for one night at 1,000.00 are 2,000.00, and 5% makes 2,100.00; the absent third adds
  // nothing.
  expect(draft.totalPaise).toBe(2_100_00)
  // Whichever stay of the group is asked, the same draft comes back.
  expect((await draftOf(second!.id)).id).toBe(draft.id)
  // The bill is still a draft, and no advance was taken for this group.
  expect((await send(`POST /room-groups/${group.id}/apply-advance`, {})).status).toBe(409)
})

it('bills the firm of a guest who is in the house for what he has not paid himself', async () => {
  const { shop, make, send, contactId, room, book, move, draftOf } = await lodge('2027-02-27')
  const { id: roomId } = await room('204', 2_440_00)
  const { id } = (await book(roomId, '2027-02-27', '2027-02-28')).data
  await send(`POST /room-stays/${id}/advance`, { amountPaise: 1_050_00, source: 'CASH' })
  const gstin = '24AAACC1206D1ZM'
  const firm = await make('/contacts', { displayName: 'Vasundhara Seeds', gstin, stateCode: '24' })
  const toFirm = () => send(`PATCH /room-stays/${id}`, { contactId: firm.id })
  // Of who is still to come somebody else may take the booking, and the advance goes back.
  expect((await toFirm()).details?.code).toBe('STAY_HAS_ADVANCE')
  await move(id, 'CHECKED_IN')
  // The same change that was refused before the check-in goes through after it, with the advance
  // still on the stay.
  expect((await toFirm()).error).toBeUndefined()
  await move(id, 'CHECKED_OUT')
  const bill = issueBill(shop, (await draftOf(id)).id)
  expect(bill.buyerSnapshot).toMatchObject({ gstin })
  // The night is 2,440.00 and 5%, so 2,562.00. The guest's own 1,050.00 counts towards it, which
  // leaves 1,512.00 for the firm and nothing for the guest.
  expect([contactId, firm.id].map((who) => owedInAllBy(shop, who))).toEqual([0, 1_512_00])
})

it.each([0, 1])(
  'asks a party for no more than is left of all its rooms (the advance is for room %i)',
  async (of) => {
    const { shop, send, contactId, room, book, move, draftOf } = await lodge('2027-02-27')
    const stays: string[] = []
    for (const number of ['201', '202', '203']) {
      const { id: roomId } = await room(number, 2_440_00)
      stays.push((await book(roomId, '2027-02-27', '2027-02-28')).data.id)
    }
    // More than one room costs, at 2,562.00, so 1,438.00 is left over for the party's other rooms.
    await send(`POST /room-stays/${stays[of]}/advance`, { amountPaise: 4_000_00, source: 'UPI' })
    for (const id of stays) {
      await move(id, 'CHECKED_IN')
      await move(id, 'CHECKED_OUT')
      issueBill(shop, (await draftOf(id)).id)
    }
    // 7,686.00 less 4,000.00 is 3,686.00, whichever of the two rooms the advance was paid for.
    expect(owedInAllBy(shop, contactId)).toBe(3 * 2_562_00 - 4_000_00)
  },
)

it('keeps a guest who left without a bill among the open stays until it is issued', async () => {
  const { shop, send, room, book, move, on, draftOf } = await lodge('2027-05-11')
  const stayOf = async (number: string, from: string, until: string) => {
    const { id: roomId } = await room(number, 1_000_00)
    return (await book(roomId, from, until)).data.id
  }
  const id = await stayOf('101', '2027-05-11', '2027-05-14')
  // Written down a day after its booked arrival, so that the two stays start on different dates.
  const earlier = await stayOf('102', '2027-05-10', '2027-05-12')
  // The later arrival is booked first, so the list can't get its order right by the order of
  // entry.
  const [later, next] = [
    await stayOf('103', '2027-05-25', '2027-05-26'),
    await stayOf('104', '2027-05-21', '2027-05-22'),
  ]
  for (const one of [id, earlier]) await move(one, 'CHECKED_IN')
  on('2027-05-14')
  for (const one of [id, earlier]) await move(one, 'CHECKED_OUT')
  on('2027-05-20')
  const open = async () => {
    const { data } = await send<{ items: { id: string }[] }>('GET /room-stays?status=open')
    return data.items.map((stay) => stay.id)
  }
  // Those still to come stand first, the 21st before the 25th. Then come those who left without a
  // bill, the one of the 11th before the one of the 10th.
  expect(await open()).toEqual([next, later, id, earlier])
  const draft = await draftOf(id)
  // A draft does not take the stay off the list; issuing does, and cancelling puts it back.
  expect(await open()).toContain(id)
  issueBill(shop, draft.id)
  expect(await open()).not.toContain(id)
  cancelBill(shop, draft.id, 'Wrong guest')
  expect(await open()).toContain(id)
  const again = issueBill(shop, (await draftOf(id)).id)
  await creditBill(send, again)
  // A credit for the bill, unlike its cancelling, does not open the stay again.
  expect(await open()).toEqual([next, later, earlier])
})

it('reports the nights that were slept, and what the bills of the rooms say', async () => {
  const { shop, send, room, book, move, on, draftOf } = await lodge('2027-03-01')
  const [one, two] = [(await room('101', 1_000_00)).id, (await room('102', 8_000_00)).id]
  const gone = (await book(one, '2027-03-01', '2027-03-04')).data.id
  await move(gone, 'CHECKED_IN')
  on('2027-03-04')
  await move(gone, 'CHECKED_OUT')
  const bill = issueBill(shop, (await draftOf(gone)).id)
  const here = (await book(two, '2027-03-04', '2027-03-09')).data.id
  await move(here, 'CHECKED_IN')
  on('2027-03-05')
  const report = async (key: string) =>
    (await send<TradeReport>(`GET /insights/trade/${key}?from=2027-03-01&to=2027-03-31`)).data
  // The range runs to the 31st, but nights are counted up to today, the 5th. Room 101 was let for
  // three of five, which is 60%; room 102 has the 4th and the 5th.
  expect((await report('roomOccupancy')).rows).toMatchObject([
    { room: '101', nightsLet: 3, nightsFree: 2, letShare: '60.00%' },
    { room: '102', nightsLet: 2, nightsFree: 3 },
  ])
  // Just the stay that was billed is in here: three nights at 1,000.00, and 5% GST. The guest now
  // in 102 has no bill yet.
  expect((await report('roomRevenue')).totals).toMatchObject({
    nights: 3,
    roomPaise: 3_000_00,
    besidePaise: 0,
    gstPaise: 150_00,
  })
  // What the room costs from now on has a name of its own.
  const suite = { name: 'Suite', sacCode: '996311' }
  const { data: tariff } = await send<{ id: string }>('POST /service-items', suite)
  // The room now points to another service item, while its old bill carries the former one. That
  // bill must still count as room and not as something beside it.
  await send(`PATCH /rooms/${one}`, { serviceItemId: tariff.id })
  // Half is credited, so 3,000.00 and 150.00 fall to 1,500.00 and 75.00, together 1,575.00.
  await creditBill(send, bill, 0.5)
  expect((await report('roomRevenue')).totals).toMatchObject({
    roomPaise: 1_500_00,
    besidePaise: 0,
    gstPaise: 75_00,
    amountPaise: 1_575_00,
  })
  expect((await report('roomInHouse')).rows).toMatchObject([{ room: '102', customer: 'Asha Rao' }])
  // The leaving on the 9th is there although today is the 5th, so expected movements are listed
  // too. On the 4th, who leaves stands before who arrives.
  expect((await report('roomMovements')).rows.map(({ day, kind }) => [day, kind])).toEqual([
    ['2027-03-01', 'Arrives'],
    ['2027-03-04', 'Leaves'],
    ['2027-03-04', 'Arrives'],
    ['2027-03-09', 'Leaves'],
  ])
})
