/*
 * Follows fee plans and enrolments through weeks and months of a shop's calendar: packs of days,
 * monthly bills, course fees in parts, credits, moves between packs and the lists of who owes
 * what. Each test starts `testGym` on a fixed day; `on` moves the date, `deed` acts on an
 * enrolment and `issueAll` issues the drafts it has. That order matters, since a waiting draft
 * blocks a renewal or a move to another pack, and a draft is not yet owed in the ledger. `bills`
 * runs from the newest to the oldest, and `billAt` counts the same way from 0.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { Enrolment, EnrolmentsPage, FeePlan } from '#/desks/memberships/rules/enrolment'
import type {
  CollectionSheet,
  EnrolmentLedger,
  FeesDue,
  InstalmentSchedule,
  InstalmentsDue,
} from '#/desks/memberships/rules/fees'
import type { PaymentDetail } from '#/money/payments/client'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { feeInstalments } from '#server/core/alerts/plannedBills'
import { bills } from '#server/core/bills/bills'
import { takenBackOf } from '#server/core/bills/takenBack'
import { openBills } from '#server/core/figures/dues'
import { owedInAllBy, paidAheadBy } from '#server/core/figures/owedInAll'
import { monthOf } from '#server/core/figures/periods'
import { runEnrolments } from '#server/core/memberships/clock'
import { savePreferences } from '#server/core/settings/preferences'
import { keepConsent } from '#server/core/consents'
import { newsSince } from '#server/core/returns/news'
import { creditBill } from '#server/demo/testCredit'
import { CABLE, CLASS, GYM, testGym } from '#server/demo/testGym'
import { chooseAccess } from '#server/frame/access'
import type { Role } from '#server/frame/shop'

test('a pack runs for its days, gets the frozen ones back, and is renewed without a gap', async () => {
  const { plan, enrol, read, deed, on, issueAll, send, billAt } = await testGym('2027-01-10')
  // 45 days that count both ends: 10 January to 23 February.
  const pack = await plan({ ...GYM, pricePaise: 1500_00, durationDays: 45 })
  const [early, late] = [
    await enrol(pack.id, '2027-01-10'),
    await enrol(pack.id, '2027-01-10', { confirmDuplicate: true }),
  ]
  expect(await read(early)).toMatchObject({
    validTill: '2027-02-23',
    tradeFields: { memberNo: 'GYM-0001' },
  })
  await issueAll(early)
  await issueAll(late)

  on('2027-02-05')
  // One freeze has a known end, the other is open until `resume`. Both cover 5 to 18 February, 14
  // days, and so move the end from 23 February to 9 March. `until` names the first day back, which
  // is why the 18th is still frozen and the 19th is not.
  await deed(early, 'pause', { until: '2027-02-19' })
  await deed(late, 'pause', {})
  on('2027-02-18')
  expect((await read(early)).status).toBe('PAUSED')
  on('2027-02-19')
  await deed(late, 'resume')
  for (const id of [early, late]) {
    expect(await read(id)).toMatchObject({ status: 'ACTIVE', validTill: '2027-03-09' })
  }

  on('2027-03-02')
  // Renewed a week early, the new days wait for the old ones to end: 45 days from 10 March are
  // over on 23 April.
  expect((await deed(early, 'renew')).data).toMatchObject({ validTill: '2027-04-23' })
  // Another phone renews, too: the draft of the first one waits.
  expect((await deed(early, 'renew')).details).toMatchObject({ code: 'RENEWAL_WAITS' })
  on('2027-03-15')
  expect((await read(late)).status).toBe('EXPIRED')
  // A pack that has ended has no days left to freeze.
  expect((await deed(late, 'pause')).error).toContain('renew it instead')
  // Came all the same, or comes again from today.
  expect((await read(late)).renewals).toEqual([
    { again: false, from: '2027-03-10', to: '2027-04-23' },
    { again: false, from: '2027-03-15', to: '2027-04-28' },
  ])
  const from = (day: string) => deed(late, 'renew', { again: false, from: day })
  // Takes the choice that leaves no gap. Cancelling its bill takes those days back, the pack has
  // ended again, and the plain renewal begins today: 15 March to 28 April.
  expect((await from('2027-03-10')).data).toMatchObject({ validTill: '2027-04-23' })
  await send(`POST /invoices/${(await billAt(late)).id}/cancel`, { reason: 'Was away' })
  expect((await deed(late, 'renew')).data).toMatchObject({ validTill: '2027-04-28' })
  // Whoever is frozen on that day has not left.
  await deed(late, 'pause', {})
  on('2027-05-10')
  // One of two is counted, the frozen one, though its last date of 28 April has passed. The other
  // ended on 23 April and is out.
  expect((await send('GET /fee-plans')).data).toMatchObject({ items: [{ enrolled: 1 }] })
})

test('who pays for the next month is told that the pack has ended, until it is renewed', async () => {
  const { plan, enrol, deed, on, issueAll, send, person, shop } = await testGym('2027-02-06')
  const month = await plan({ ...GYM, name: 'Monthly', pricePaise: 1200_00, durationDays: 30 })
  const [asha, kiran] = [await person('Asha'), await person('Kiran')]
  const ids = [
    await enrol(month.id, '2027-02-06', { contactId: asha }),
    await enrol(month.id, '2027-02-06', { contactId: kiran }),
  ]
  for (const id of ids) await issueAll(id)
  // Passes on `pack`, the hint that comes with a payment when the pack of that person has ended.
  // `undefined` means that there is no hint.
  const pay = async (contactId: string, amountPaise: number) => {
    const money = { contactId, source: 'CASH', amountPaise }
    const { data } = await send<PaymentDetail>('POST /payments', money)
    return data.pack
  }
  // For the bill that there is.
  expect(await pay(asha, 1260_00)).toBeUndefined()
  on('2027-03-08')
  // 1,260 is the month with 5 % GST. Kiran still owes his first bill, so the money is for that,
  // although his pack ended as well. Asha owes nothing, so the same sum cannot be for an old bill,
  // and the end of her pack on 7 March is told.
  expect(await pay(kiran, 1260_00)).toBeUndefined()
  const ended = { planName: 'Monthly', endsOn: '2027-03-07', hasEnded: true }
  expect(await pay(asha, 1260_00)).toEqual(ended)
  await deed(ids[0]!, 'renew')
  await issueAll(ids[0]!)
  // Her second 1,260 came before the renewal and pays its bill as soon as that is issued. With the
  // pack running again, another 10 brings no hint.
  expect(owedInAllBy(shop, asha)).toBe(0)
  expect(await pay(asha, 10_00)).toBeUndefined()
})

test('the unused days of a pack are taken off a bigger one, and a cancelled bill takes that back', async () => {
  const { plan, enrol, read, deed, on, issueAll, billAt, send } = await testGym('2027-04-01')
  const [small, big] = [
    await plan({ ...GYM, pricePaise: 2400_00, durationDays: 60, sessions: 2 }),
    await plan({ ...GYM, pricePaise: 6000_00, durationDays: 180, sessions: 10 }),
  ]
  const id = await enrol(small.id, '2027-04-01')
  // The first bill is still a draft, and that stops a move just as it stops a renewal.
  const early = await deed(id, 'upgrade', { feePlanId: big.id })
  expect(early.details).toMatchObject({ code: 'RENEWAL_WAITS' })
  await issueAll(id)
  await deed(id, 'sessions')
  // One session a day. The refused one is not counted, or the small pack would have none left at
  // the end instead of 1 of 2.
  expect((await deed(id, 'sessions')).details).toMatchObject({ code: 'SESSION_ALREADY_TODAY' })
  on('2027-05-01')
  // By 1 May, 30 of 60 days are used, so half of the 2,400 comes off: 6,000 - 1,200 = 4,800, or
  // 5,040 with GST. The bigger pack begins today with its full 180 days and 10 sessions; what is
  // carried over is money and not days.
  expect((await deed(id, 'upgrade', { feePlanId: big.id })).data).toEqual({
    creditPaise: 1200_00,
    leftPaise: 0,
  })
  expect((await billAt(id)).totalPaise).toBe(5040_00)
  expect(await read(id)).toMatchObject({ validTill: '2027-10-27', sessionsLeft: 10 })

  const [draft, first] = (await read(id)).bills
  const undo = (bill = draft) =>
    send(`POST /invoices/${bill?.id}/cancel`, { reason: 'Changed her mind' })
  // Without it, half of the bigger pack would have been paid by nobody.
  expect((await undo(first)).details).toMatchObject({ code: 'PACK_MOVED' })
  // The newest bill can go, and the whole move goes with it: the plan, the last day and the
  // session count of the small pack are back.
  expect((await undo()).error).toBeUndefined()
  expect(await read(id)).toMatchObject({
    feePlanId: small.id,
    validTill: '2027-05-30',
    sessionsLeft: 1,
    bills: [{ status: 'CANCELLED' }, { status: 'ISSUED' }],
  })
})

test('who has paid in the old register is billed for the next pack, and for this one only if asked', async () => {
  const { plan, enrol, read, deed, billAt, send, shop, join, contactId } =
    await testGym('2026-12-30')
  const year = await plan({ ...GYM, pricePaise: 12_000_00, durationDays: 365 })
  // Cancels the newest bill and hands the id on, so that it can be wrapped around an `enrol`.
  const cancelled = async (id: string) => {
    await send(`POST /invoices/${(await billAt(id)).id}/cancel`, { reason: 'Paid in the old book' })
    return id
  }
  const falguni = await enrol(year.id, '2026-02-06', { paidBefore: true })
  // `paidBefore` leaves a first bill that is cancelled from the start: the days run, and nobody is
  // asked to pay for them.
  expect((await read(falguni)).bills).toMatchObject([{ status: 'CANCELLED' }])
  // Whoever may cancel no bill could keep the fee of a new member.
  const kept = { contactId, feePlanId: year.id, startOn: '2026-12-29', paidBefore: true }
  const { status } = await join(shop, 'staff').send('POST /enrolments', kept)
  expect(status).toBe(403)
  const [next, running] = [
    { again: false, from: '2027-02-06', to: '2028-02-05' },
    { again: true, from: '2026-02-06', to: '2027-02-05' },
  ]
  // The first choice is what `renew` does when nothing is asked: the year after the one that was
  // paid elsewhere. The second one, with `again`, bills the running year after all.
  expect((await read(falguni)).renewals).toEqual([next, running])
  expect((await deed(falguni, 'renew')).data).toEqual({ validTill: next.to })
  // Undone so that the other choice can be tried on the same enrolment.
  await cancelled(falguni)
  expect((await deed(falguni, 'renew', { again: true })).data).toEqual({ validTill: running.to })

  // Who joined here was billed wrongly.
  const more = { confirmDuplicate: true }
  const newcomer = await cancelled(await enrol(year.id, '2026-12-30', more))
  // A cancelled bill as well, but the order is turned round: this pack began on the first day of
  // the test and not before it, so billing the running year comes first.
  expect((await read(newcomer)).renewals?.[0]?.again).toBe(true)

  // Whose days are paid has them taken off another pack, whichever book that stands in.
  const month = await plan({ ...GYM, pricePaise: 1200_00, durationDays: 30 })
  const moved = async (startOn: string) => {
    const id = await cancelled(await enrol(month.id, startOn, more))
    return (await deed(id, 'upgrade', { feePlanId: year.id })).data
  }
  // On 30 December, 15 of the 30 days are left, which is half of 1,200. The second pack starts
  // that very day, and its cancelled bill is worth nothing; otherwise 1,200 would come off for
  // money that never came in.
  expect(await moved('2026-12-15')).toEqual({ creditPaise: 600_00, leftPaise: 0 })
  expect(await moved('2026-12-30')).toEqual({ creditPaise: 0, leftPaise: 0 })

  // Nobody asks for it at the door.
  await enrol((await plan({ ...CABLE, pricePaise: 300_00 })).id, '2025-01-15', { paidBefore: true })
  const { data } = await send<CollectionSheet>('GET /enrolments/collection?month=2026-12')
  // The row says `paid` although no payment was ever taken here.
  expect(data).toMatchObject({ unpaid: 0, areas: [{ rows: [{ billState: 'paid' }] }] })
})

test('who came long before the shop did is asked for this month, and not for joining again', async () => {
  const { plan, enrol, billAt, services } = await testGym('2027-02-03')
  const joining = { joiningServiceItemId: services.coaching, joiningFeePaise: 400_00 }
  const { id } = await plan({
    section: 'coaching',
    cycle: 'MONTHLY',
    pricePaise: 900_00,
    ...joining,
  })
  // Counts the lines of the first bill: one for the month, and a second where the joining fee is
  // charged.
  const linesOf = async (startOn: string) =>
    (await billAt(await enrol(id, startOn, { confirmDuplicate: true }))).lines.length
  // Joined eight months back, so the bill has the month alone.
  expect(await linesOf('2026-06-10')).toBe(1)
  // They are in their first month still.
  expect(await linesOf('2027-01-20')).toBe(2)
  // A start today is the plain case. The one of 20 January before it is in a month that runs until
  // 19 February, so it pays for joining, too.
  expect(await linesOf('2027-02-03')).toBe(2)
})

test('parts of a course fee that were paid in the old register are asked from nobody', async () => {
  const { plan, enrol, billAt, send, deed } = await testGym('2026-12-30')
  const course = await plan({ ...CLASS, pricePaise: 9_000_00 })
  const { data } = await send<{ items: object[] }>(
    `GET /fee-plans/${course.id}/instalments/preview?count=3&gapMonths=3&startOn=2026-08-01`,
  )
  // The parts fall on 1 August, 1 November and 1 February. On 30 December two of these days have
  // passed: the first part is billed by enrolling, the second is merely due.
  const id = await enrol(course.id, '2026-08-01', { instalments: data.items })
  const states = async () =>
    (await send<InstalmentSchedule>(`GET /enrolments/${id}/instalments`)).data.items.map(
      ({ state }) => state,
    )
  // Somebody who has not paid the first part owes the second one, too.
  expect(await states()).toEqual(['BILLED', 'DUE', 'LATER'])
  await send(`POST /invoices/${(await billAt(id)).id}/cancel`, { reason: 'Paid in the old book' })
  // Cancelling the first bill moves the second part along: it turns from DUE to BEFORE though
  // nobody touched it. The part whose day is still ahead stays as it was.
  expect(await states()).toEqual(['BEFORE', 'BEFORE', 'LATER'])
  const due = await send<InstalmentsDue>('GET /member-desk/instalments-due?days=60')
  // 60 days from 30 December reach past 1 February, so part 3 is in the list, and the two that
  // count as settled are not.
  expect(due.data.items.map(({ seq }) => seq)).toEqual([3])
  await deed(id, 'instalments/2/bill')
  // BEFORE does not lock a part: it can still be billed when somebody asks for it by its number.
  expect(await states()).toEqual(['BEFORE', 'BILLED', 'LATER'])
})

test('who got the first month back renews for the next one', async () => {
  const { plan, enrol, read, deed, on, issueAll, billAt, send } = await testGym('2027-01-01')
  const id = await enrol(
    (await plan({ ...GYM, pricePaise: 1800_00, durationDays: 30 })).id,
    '2027-01-01',
  )
  await issueAll(id)
  await creditBill(send, await billAt(id))
  on('2027-02-03')
  // January was given back in full, and its days are over. The renewal begins today and not where
  // January did: 30 days from 3 February end on 4 March.
  expect((await deed(id, 'renew')).data).toEqual({ validTill: '2027-03-04' })
  expect((await read(id)).bills[0]).toMatchObject({ status: 'DRAFT', periodFrom: '2027-02-03' })
})

test('who has paid for this month is not sent home since an earlier one was credited', async () => {
  const { plan, enrol, read, deed, on, issueAll, billAt, send } = await testGym('2027-04-01')
  const month = await plan({ ...GYM, pricePaise: 1800_00, durationDays: 30 })
  const id = await enrol(month.id, '2027-04-01')
  const renew = async () => {
    await deed(id, 'renew')
    await issueAll(id)
  }
  const stands = async () => {
    const { status, validTill } = await read(id)
    return [status, validTill]
  }
  await issueAll(id)
  await renew()
  on('2027-06-10')
  await renew()
  // Index 1 is the pack of May, behind the one of 10 June. Its credit may take May's days alone,
  // since those up to 9 July are paid for by another bill.
  const lower = await creditBill(send, await billAt(id, 1))
  expect(await stands()).toEqual(['ACTIVE', '2027-07-09'])
  // `creditBill` gives a function that lowers the credit. At one half May counts again, but its
  // days lie in the past and must not be added to July.
  await lower(0.5)
  expect(await stands()).toEqual(['ACTIVE', '2027-07-09'])
  // Of two months that were paid ahead, the second begins when the first is undone.
  await renew()
  await send(`POST /invoices/${(await billAt(id, 1)).id}/cancel`, { reason: 'Billed twice' })
  // The cancelled pack ran from 10 June, and the one behind it from 10 July moves up into its
  // place. So the end is 9 July again and not 8 August.
  expect(await stands()).toEqual(['ACTIVE', '2027-07-09'])
  await send(`POST /invoices/${(await billAt(id)).id}/cancel`, { reason: 'Never came' })
  // With both of them gone, May's is the last pack that stands, and that one ended on 30 May.
  expect(await stands()).toEqual(['EXPIRED', '2027-05-30'])
})

test('months that were credited one after the other are whole again once that is taken back', async () => {
  const { plan, enrol, read, deed, on, issueAll, billAt, send } = await testGym('2027-04-01')
  const month = await plan({ ...GYM, pricePaise: 1800_00, durationDays: 30 })
  const id = await enrol(month.id, '2027-04-01')
  await issueAll(id)
  // Makes four packs of 30 days in a row, so April's start is paid up to 29 July.
  for (const _ of [1, 2, 3]) {
    await deed(id, 'renew')
    await issueAll(id)
  }
  const paidUntil = async () => (await read(id)).validTill
  const all = await paidUntil()
  on('2027-05-10')
  // Index 0 is the fourth pack, so these are the second, which is running on 10 May, and the
  // third.
  const [second, third] = [await billAt(id, 2), await billAt(id, 1)]
  const again = [await creditBill(send, second), await creditBill(send, third)]
  // Of the later packs the fourth alone is left, and it moves up to today: 30 days from 10 May end
  // on 8 June.
  const left = await paidUntil()
  // A bill that is credited by half still gives its days. Lowering both credits has to bring the
  // old end back exactly, with the fourth pack behind the others again.
  for (const lower of again) await lower(0.5)
  expect([left, await paidUntil()]).toEqual(['2027-06-08', all])
})

test('a pack that was paid ahead comes off a bigger one, too, and once', async () => {
  const { plan, enrol, deed, on, issueAll, billAt } = await testGym('2027-04-01')
  const [month, quarter, year] = [
    await plan({ ...GYM, pricePaise: 1800_00, durationDays: 30 }),
    await plan({ ...GYM, pricePaise: 4900_00, durationDays: 90 }),
    await plan({ ...GYM, pricePaise: 9000_00, durationDays: 365 }),
  ]
  // Leaves 60 paid days from 1 April on two bills. Both are issued, since a draft would block the
  // move that follows.
  const twoMonths = async () => {
    const id = await enrol(month.id, '2027-04-01', { confirmDuplicate: true })
    await issueAll(id)
    await deed(id, 'renew')
    await issueAll(id)
    return id
  }
  const [early, late] = [await twoMonths(), await twoMonths()]
  await deed(early, 'upgrade', { feePlanId: quarter.id })
  // Nothing is used on the first day, so both months come off: 4,900 - 3,600 = 1,300, or 1,365
  // with GST. Counting the running month alone would have made it 3,255.
  expect((await billAt(early)).totalPaise).toBe(1365_00)
  on('2027-04-21')
  await deed(late, 'upgrade', { feePlanId: quarter.id })
  // 20 days are used, and 10 of the first month and 30 of the second are left. They are worth
  // 2,400, so 2,500 remains, or 2,625 with GST.
  expect((await billAt(late)).totalPaise).toBe(2625_00)
  await issueAll(late)
  const again = await deed(late, 'upgrade', { feePlanId: year.id })
  // On its first day the quarter is worth its full 4,900, although its bill came to less. The two
  // months are inside that sum and do not come off a second time.
  expect(again.data).toEqual({ creditPaise: 4900_00, leftPaise: 0 })
})

test('what a cheaper pack leaves of a dearer one is on the account, as long as the move stands', async () => {
  const { plan, enrol, read, deed, on, issueAll, send, shop, contactId } =
    await testGym('2027-04-01')
  const [quarter, month] = [
    await plan({ ...GYM, pricePaise: 4200_00, durationDays: 90 }),
    await plan({ ...GYM, pricePaise: 1500_00, durationDays: 30 }),
  ]
  const id = await enrol(quarter.id, '2027-04-01')
  await issueAll(id)
  const [first] = (await read(id)).bills
  const cash = { source: 'CASH', contactId, amountPaise: 4410_00 }
  const payment = await send<{ id: string }>('POST /payments', cash)
  // The quarter costs 4,410 with GST and is paid in full, so what the move leaves over is money
  // that she really gave.
  await send(`POST /payments/${payment.data.id}/allocate`, {
    allocations: [{ invoiceId: first?.id, amountPaise: 4410_00 }],
  })
  on('2027-05-01')
  // 60 days are worth 2,800 and 5 % GST; 1,500 of that pay the new pack.
  const moved = await deed(id, 'upgrade', { feePlanId: month.id })
  // The 1,300 that the month does not need come to 1,365 with GST.
  expect(moved.data).toEqual({ creditPaise: 1500_00, leftPaise: 1365_00 })
  // As long as the new bill is a draft, none of this is on the account. It gets there with
  // `issueAll` below.
  expect(paidAheadBy(shop, contactId)).toBe(0)
  // Given back by hand, it would have paid the new pack as well.
  const byHand = () => creditBill(send, bills(shop).get(first!.id))
  await expect(byHand()).rejects.toThrow(/have paid for another pack/)
  await issueAll(id)
  expect(paidAheadBy(shop, contactId)).toBe(1365_00)
  expect(await read(id)).toMatchObject({ validTill: '2027-05-30', feePlanId: month.id })

  const newest = (await read(id)).bills[0]
  await send(`POST /invoices/${newest?.id}/cancel`, { reason: 'She stays' })
  // Cancelling the new pack takes the whole move back: the quarter runs to 29 June again, and the
  // 1,365 leave the account, as they are days of the quarter once more.
  expect(await read(id)).toMatchObject({ validTill: '2027-06-29', feePlanId: quarter.id })
  expect(paidAheadBy(shop, contactId)).toBe(0)
})

test('who moves to and fro owes no single paisa, and has the pack whose bill still stands', async () => {
  const { plan, enrol, read, deed, on, issueAll, billAt, send, shop } = await testGym('2027-04-01')
  const [quarter, month] = [
    await plan({ ...GYM, pricePaise: 4200_00, durationDays: 90 }),
    await plan({ ...GYM, pricePaise: 1500_00, durationDays: 30 }),
  ]
  const id = await enrol(quarter.id, '2027-04-01')
  await issueAll(id)
  on('2027-05-01')
  // Three moves on one day make three bills on top of the first, and each is issued so that the
  // next move is not blocked.
  for (const { id: feePlanId } of [month, quarter, month]) {
    await deed(id, 'upgrade', { feePlanId })
    await issueAll(id)
  }
  // Nothing was used of the second quarter.
  const unused = await billAt(id, 1)
  // On 1 May the quarter has 2,800 left, and 1,500 of that pay the month. The month, unused, comes
  // off the second quarter: 4,200 - 1,500 = 2,700, or 2,835 with GST. Leaving that quarter on the
  // same day takes all of it back, so it owes nothing.
  expect(unused).toMatchObject({ totalPaise: 2835_00, balanceDuePaise: 0 })
  expect(takenBackOf(shop, unused)().isAll).toBe(true)
  const [last, second, first] = (await read(id)).bills
  const codes: unknown[] = []
  // These are the bills of the moves; the quarter of 1 April stays out of it. The first two tries
  // come too early, as a newer bill still stands on them. From the newest backwards all three can
  // go.
  for (const bill of [second, first, last, second, first]) {
    const undone = await send(`POST /invoices/${bill?.id}/cancel`, { reason: 'She stays' })
    codes.push(undone.details?.code)
  }
  // Each of them has paid for the next one.
  expect(codes).toEqual(['PACK_MOVED', 'PACK_MOVED', undefined, undefined, undefined])
  expect(await read(id)).toMatchObject({ validTill: '2027-06-29', feePlanId: quarter.id })
  // Index 3 is the bill of 1 April. Nobody paid it, so with every move undone the full 4,410 is
  // owed again.
  expect((await billAt(id, 3)).balanceDuePaise).toBe(4410_00)
})

test('what an earlier pack has paid of a dearer one is not lost with that', async () => {
  const { plan, enrol, deed, issueAll, shop, contactId } = await testGym('2027-04-01')
  const [month, quarter, year] = [
    await plan({ ...GYM, pricePaise: 1450_00, durationDays: 30 }),
    await plan({ ...GYM, pricePaise: 3900_00, durationDays: 90 }),
    await plan({ ...GYM, pricePaise: 12_000_00, durationDays: 365 }),
  ]
  const id = await enrol(quarter.id, '2027-04-01')
  await issueAll(id)
  await deed(id, 'upgrade', { feePlanId: year.id })
  await issueAll(id)
  // The year's own bill came to 8,505 only.
  const moved = await deed(id, 'upgrade', { feePlanId: month.id })
  // The unused year is worth its whole 12,000, with the 3,900 that the quarter had put in. The
  // month takes 1,450 of it; the other 10,550 come to 11,077.50 with GST, rounded to 11,078.
  expect(moved.data).toEqual({ creditPaise: 1450_00, leftPaise: 11_078_00 })
  await issueAll(id)
  const owed = openBills(shop, contactId).reduce((sum, bill) => sum + bill.balanceDuePaise, 0)
  // The quarter was billed at 4,095 and the year at 8,505, and nothing was paid. Of these 12,600
  // the credit takes 11,078, which leaves 1,522: the price of the month with GST, but for the
  // rounding.
  expect(owed).toBe(1522_00)
})

test('each month has its draft, once, and none of the months that were off', async () => {
  const { plan, enrol, read, deed, on, shop } = await testGym('2027-01-31')
  const [basic, sports] = [
    await plan({ ...CABLE, pricePaise: 400_00 }),
    await plan({ ...CABLE, pricePaise: 600_00 }),
  ]
  const id = await enrol(basic.id, '2027-01-31')
  const periods = async () =>
    (await read(id)).bills.map((bill) => [bill.periodFrom, bill.periodTo, bill.totalPaise / 100])
  // The server was off for a month.
  on('2027-04-02')
  runEnrolments(shop)
  // One draft for each month that began, none of them twice. February has no 31st, so its month
  // begins on the 28th, and the next one is back on the 31st: the day comes from the start of the
  // enrolment and not from the bill before.
  expect(await periods()).toEqual([
    ['2027-03-31', '2027-04-29', 472],
    ['2027-02-28', '2027-03-30', 472],
    ['2027-01-31', '2027-02-27', 472],
  ])

  const move = (feePlanId: string, effectiveOn = '2027-04-20') =>
    deed(id, 'change-plan', { feePlanId, effectiveOn })
  // A change of plan waits for its day. Asking for the plan that is already running drops the one
  // that waits, and asking for the dearer one again sets it anew.
  await move(sports.id)
  expect((await read(id)).pendingFrom).toBe('2027-04-20')
  await move(basic.id)
  expect((await read(id)).pendingFrom).toBeNull()
  await move(sports.id)
  on('2027-04-30')
  // The change of 20 April leaves alone what was billed up to the 29th. The month from 30 April is
  // the first with the new price, 600 and 18 % GST.
  expect((await periods())[0]).toEqual(['2027-04-30', '2027-05-30', 708])
  await deed(id, 'pause')
  on('2027-07-15')
  await deed(id, 'resume')
  on('2027-07-31')
  // Frozen on 30 April, when that month had its draft, and back on 15 July. No bill begins on 31
  // May or 30 June, nor on the day of coming back; 31 July is next.
  expect((await periods()).slice(0, 2)).toEqual([
    ['2027-07-31', '2027-08-30', 708],
    ['2027-04-30', '2027-05-30', 708],
  ])
})

// A month is 1,240, or 1,302 with GST, and a day of May is 40. Back on 9 May, 23 days are left.
// Away from 27 April, 4 billed days were lost: 19 x 40 = 760, or 798 with GST. Away from 3 April
// it was 28 days, more than the 23, so May costs nothing. The freeze from 5 May passes no bill
// day, and May stays at its full price.
test.each([
  [
    'pays for the rest of the month, less the days away that April has billed',
    '2027-04-27',
    [
      ['2027-06-01', 1302],
      ['2027-05-09', 798],
    ],
  ],
  ['pays nothing until June after a whole month away', '2027-04-03', [['2027-06-01', 1302]]],
  [
    'pays as always when no bill day has passed',
    '2027-05-05',
    [
      ['2027-06-01', 1302],
      ['2027-05-01', 1302],
    ],
  ],
])('who comes back from a freeze on 9 May %s', async (_, from, billed) => {
  const { plan, enrol, on, deed, read } = await testGym('2027-04-01')
  const id = await enrol((await plan({ ...GYM, pricePaise: 1240_00 })).id, '2027-04-01')
  on(from)
  await deed(id, 'pause')
  on('2027-05-09')
  await deed(id, 'resume')
  on('2027-06-01')
  const { bills } = await read(id)
  // April was billed in full before each of the freezes, so it closes all three lists.
  expect(bills.map((bill) => [bill.periodFrom, bill.totalPaise / 100])).toEqual([
    ...billed,
    ['2027-04-01', 1302],
  ])
})

test('a phone that tells of two freezes at once leaves out no day between them', async () => {
  const { plan, enrol, on, send, read } = await testGym('2027-04-10')
  const id = await enrol((await plan({ ...CABLE, pricePaise: 400_00 })).id, '2027-04-10')
  on('2027-06-09')
  // Such keys keep the order in which they are written, so the steps go out as they happened: off,
  // on, off again. All are sent on 9 June, and `X-Made-At` says on which day each was done.
  const steps = { '2027-04-29': 'pause', '2027-05-18': 'resume', '2027-06-08': 'pause' }
  for (const [day, deed] of Object.entries(steps)) {
    const madeAt = { 'X-Made-At': `${day}T10:00:00+05:30` }
    await send(`POST /enrolments/${id}/${deed}`, {}, madeAt)
  }
  // No bill begins on 10 May, in the middle of the first freeze. The days from 18 May on have one,
  // although the server hears of them when the second freeze has already begun.
  expect((await read(id)).bills.map((bill) => bill.periodFrom)).toEqual([
    '2027-05-18',
    '2027-04-10',
  ])
})

test('a month bill keeps its day when it is issued, and a plan its way of naming prices', async () => {
  const { shop, plan, enrol, on, issueAll, billAt, send } = await testGym('2027-06-01')
  savePreferences(shop, { priceIncludesTaxDefault: true })
  const basic = await plan({ ...CABLE, pricePaise: 472_00 })
  // Turned round once the plan is made: the plan has to remember that its 472 include the tax, or
  // the bill would come to 556.96.
  savePreferences(shop, { priceIncludesTaxDefault: false })
  const id = await enrol(basic.id, '2027-06-01')
  on('2027-07-01')
  // Two steps, so that the draft is made on 1 July and is issued on the 5th, after the price went
  // up.
  on('2027-07-05')
  await send(`PATCH /fee-plans/${basic.id}`, { pricePaise: 590_00 })
  await issueAll(id)
  const july = await billAt(id)
  // Issuing four days late changes neither the date nor the price that the draft was made with.
  expect([july.invoiceDate.slice(0, 10), july.totalPaise]).toEqual(['2027-07-01', 472_00])
  on('2027-08-01')
  // August is drafted after the change and has the new price, again with the tax inside.
  expect((await billAt(id)).totalPaise).toBe(590_00)
})

test('a month costs what it did when GST begins', async () => {
  const { shop, plan, enrol, on, billAt, send } = await testGym('2027-06-01')
  const register = (as: object) => send(`PATCH /businesses/${shop.id}`, as)
  await register({ registrationType: 'unregistered' })
  // Without a registration the 590 is the whole bill, with no tax in it.
  const id = await enrol((await plan({ ...CABLE, pricePaise: 590_00 })).id, '2027-06-01')
  on('2027-06-20')
  const { error } = await register({
    gstin: '24AAACC1206D1ZM',
    registrationType: 'regular',
    gstRegisteredOn: '2027-06-20',
    pricesIncludeGst: true,
  })
  expect(error).toBeUndefined()
  on('2027-07-01')
  // The subscriber pays the same 590, now made of 500 and 18 % tax. Tax on top would have made it
  // 696.20.
  expect(await billAt(id)).toMatchObject({ totalPaise: 590_00, totalTaxPaise: 90_00 })
})

test('of bills that are issued at once, a refused one uses up no number, and a late one reaches the return', async () => {
  const { plan, enrol, person, make, send, billAt, on, database, shop } =
    await testGym('2026-11-01')
  const month = await plan({ ...GYM, pricePaise: 1000_00 })
  const shirt = await make('/products', {
    name: 'Shirt',
    sellingPricePaise: 500_00,
    hsnCode: '6109',
    defaultGstRateBps: 500,
    negativeStockPolicy: 'BLOCK',
  })
  const first = await billAt(await enrol(month.id, '2026-11-01'))
  const contactId = await person('Bela Shah')
  const second = await billAt(await enrol(month.id, '2026-11-01', { contactId }))
  // No shirt was ever taken into stock, and its policy is `BLOCK`, so the bill with this line
  // cannot be issued.
  const lines = [...first.lines, { productId: shirt.id, quantity: '1' }]
  await send(`PATCH /invoices/${first.id}`, { lines })
  // Stands for the moment at which the return was prepared. What is issued after it has to show up
  // as news.
  const preparedAt = database.stamp()

  on('2026-11-20')
  const invoiceIds = [first.id, second.id]
  const { data } = await send('POST /enrolments/issue-drafts', { invoiceIds })
  // One failure does not hold up the others: it is listed by its bill, and the second one goes
  // through.
  expect(data).toMatchObject({ issued: 1, failed: [{ invoiceId: first.id }] })
  const { invoiceNumber } = bills(shop).get(second.id)
  // The refused bill came first in the list, and still the second one gets 0001. A number that was
  // taken before the refusal would have left a gap.
  expect(invoiceNumber).toBe('INV/26-27/0001')
  expect(newsSince(shop, monthOf('2026-11-20'), preparedAt)).toMatchObject([
    { number: invoiceNumber, isLate: true },
  ])
})

test('a second child pays less, and the second course of the first one does not', async () => {
  const { plan, enrol, read } = await testGym('2027-06-15')
  const terms = { ...CLASS, siblingDiscountBps: 1000 }
  const [maths, physics] = [
    await plan({ ...terms, pricePaise: 10_000_00 }),
    await plan({ ...terms, pricePaise: 8_000_00 }),
  ]
  const off = async (feePlanId: string, studentName: string) => {
    const more = { tradeFields: { studentName }, confirmDuplicate: true }
    // Somebody without a concession reads as 0 here.
    return (await read(await enrol(feePlanId, '2027-06-15', more))).concession?.bps ?? 0
  }
  expect(await off(maths.id, 'Ravi Rao')).toBe(0)
  // The same child in small letters and with two spaces, so this is a second course and not a
  // second child. Tara is another child and pays 1,000 basis points, a tenth, less.
  expect(await off(physics.id, 'ravi  rao')).toBe(0)
  expect(await off(physics.id, 'Tara Rao')).toBe(1000)
})

test('a scholarship is on a first bill that is made again, and stays as the plan gets dearer', async () => {
  const { plan, enrol, send, read, deed, services } = await testGym('2027-06-15')
  const joining = { joiningServiceItemId: services.coaching, joiningFeePaise: 500_00 }
  const { id: feePlanId } = await plan({ ...CLASS, ...joining, pricePaise: 10_000_00 })
  const asked = 'instalments/preview?count=3&gapMonths=1&startOn=2027-06-15'
  const { data } = await send<{ items: object[] }>(`GET /fee-plans/${feePlanId}/${asked}`)
  const whole = await enrol(feePlanId, '2027-06-15')
  const inParts = await enrol(feePlanId, '2027-06-15', {
    instalments: data.items,
    confirmDuplicate: true,
  })
  // Both enrolments were made at 10,000 and a joining fee of 500, before the plan goes up in the
  // first round. Each then loses its first bill and gets a concession of 1,000, and the bill is
  // made again by the route that fits: `bill-again` for the whole fee, the instalment's own route
  // for a part.
  for (const id of [whole, inParts]) {
    const invoiceId = (await read(id)).bills[0]?.id
    await send(`POST /invoices/${invoiceId}/cancel`, { reason: 'She has a scholarship' })
    await deed(id, 'concession', { kind: 'SCHOLAR', paise: 1_000_00 })
    await send(`PATCH /fee-plans/${feePlanId}`, { pricePaise: 12_000_00, joiningFeePaise: 700_00 })
    // She is told what she will be billed.
    const { data: told } = await send<{ totalPaise: number }>(`GET /enrolments/${id}/instalments`)
    // Without parts there is no schedule, so its total is 0.
    expect(told.totalPaise).toBe(id === whole ? 0 : 11_210_00)
    await deed(id, id === whole ? 'bill-again' : 'instalments/1/bill', { invoiceId })
  }
  // 10,000 - 1,000 + 500 = 9,500, or 11,210 with 18 % GST. The plan's new 12,000 and 700 must not
  // show in it.
  expect((await read(whole)).bills[0]).toMatchObject({ status: 'DRAFT', totalPaise: 11_210_00 })
  // The first part is a third of 9,000 and the whole joining fee: 3,500, or 4,130 with GST.
  expect((await read(inParts)).bills[0]).toMatchObject({ totalPaise: 4_130_00 })
  expect((await send(`GET /enrolments/${inParts}/instalments`)).data).toMatchObject({
    totalPaise: 11_210_00,
  })
})

test('a course fee in three parts comes to the same as one bill', async () => {
  const { plan, enrol, send, issueAll, read, on, shop, contactId } = await testGym('2027-06-15')
  const { id: feePlanId } = await plan({
    ...CLASS,
    pricePaise: 16_000_00,
    siblingDiscountBps: 1000,
  })
  const asked = 'instalments/preview?count=3&gapMonths=1&startOn=2027-06-15'
  const { data } = await send<{ items: object[] }>(`GET /fee-plans/${feePlanId}/${asked}`)
  // 16,000 comes to 18,880 with GST. The parts are whole rupees, and the one rupee that cannot be
  // split goes on the first.
  expect(data.items).toEqual([
    { amountPaise: 6294_00, withGst: true, dueOn: '2027-06-15' },
    { amountPaise: 6293_00, withGst: true, dueOn: '2027-07-15' },
    { amountPaise: 6293_00, withGst: true, dueOn: '2027-08-15' },
  ])
  const tradeFields = { studentName: 'Mira' }
  const id = await enrol(feePlanId, '2027-06-15', { instalments: data.items, tradeFields })
  on('2027-07-10')
  const due = (await send<InstalmentsDue>('GET /member-desk/instalments-due?days=7')).data
  // 7 days from 10 July reach 15 July and not 15 August. The first part has its bill from
  // enrolling and is no longer waited for.
  expect(due).toMatchObject({ dueTotalPaise: 6293_00, items: [{ seq: 2, of: 3 }] })
  const report = await send('GET /insights/trade/instalmentsDue')
  expect(report.data).toMatchObject({ totals: { owedPaise: 6293_00 } })
  // The third part is asked for twice on purpose: three bills have to come out of it and not four.
  for (const seq of [2, 3, 3]) await send(`POST /enrolments/${id}/instalments/${seq}/bill`, {})
  const schedule = (await send<InstalmentSchedule>(`GET /enrolments/${id}/instalments`)).data
  expect(schedule).toMatchObject({ count: 3, billedPaise: 18_880_00 })
  expect((await read(id)).bills.map(({ totalPaise }) => totalPaise)).toEqual([
    6293_00, 6293_00, 6294_00,
  ])
  const ledger = async () => (await send<EnrolmentLedger>(`GET /enrolments/${id}/ledger`)).data
  // The schedule above counts drafts as billed. The ledger does not, so it stays at 0 until they
  // are issued.
  expect(await ledger()).toMatchObject({ billedPaise: 0, duePaise: 0 })
  await issueAll(id)
  expect(await ledger()).toMatchObject({
    billedPaise: 18_880_00,
    paidPaise: 0,
    duePaise: 18_880_00,
  })
  // A part that was credited by mistake is hers again, once.
  const [last] = (await read(id)).bills
  const credit = await creditBill(send, bills(shop).get(last!.id))
  // With the third part credited, 6,294 and 6,293 are left.
  expect(await ledger()).toMatchObject({ billedPaise: 12_587_00, duePaise: 12_587_00 })
  await credit(0.5)
  // Lowering the credit gives the part back on its own bill, so there is no fourth one.
  expect((await read(id)).bills).toHaveLength(3)

  // What was given back of a payment is neither in her account nor on the paper for the tax office.
  const invoiceId = (await read(id)).bills[1]?.id
  // 5,000 is put on the bill of the second part, and 1,200 of it goes back in cash afterwards.
  const money = { contactId, source: 'CASH', amountPaise: 5_000_00 }
  const { data: paid } = await send<{ id: string }>('POST /payments', money)
  const allocations = [{ invoiceId, amountPaise: 5_000_00 }]
  await send(`POST /payments/${paid.id}/allocate`, { allocations })
  const back = { amountPaise: 1_200_00, reason: 'Paid too much', source: 'CASH' }
  await send(`POST /payments/${paid.id}/refund`, back)
  const { billedPaise, paidPaise, duePaise } = await ledger()
  // 5,000 - 1,200 = 3,800. What is due is measured against what is billed, and not against a fixed
  // sum, as half of the third part is still credited.
  expect([paidPaise, billedPaise - duePaise]).toEqual([3_800_00, 3_800_00])
  const year = 'from=2027-04-01&to=2028-03-31'
  const certificate = await send(`GET /enrolments/${id}/fee-certificate?${year}`)
  expect(certificate.data).toMatchObject({ totalPaidPaise: 3_800_00 })
  // Money that nobody has put on a bill pays the oldest fee all the same.
  await send('POST /payments', { ...money, amountPaise: 1_000_00 })
  // `duePaise` was read before this payment, so 1,000 less is due now, though no bill was named
  // for it.
  expect(await ledger()).toMatchObject({ paidPaise: 4_800_00, duePaise: duePaise - 1_000_00 })
  expect((await send(`GET /enrolments/${id}/fee-certificate?${year}`)).data).toMatchObject({
    totalPaidPaise: 4_800_00,
    stillOwedPaise: duePaise - 1_000_00,
  })
  // Whoever stands at the desk asks for what she owes from before, too.
  await send(`PATCH /contacts/${contactId}`, { openingBalancePaise: 7_000_00 })
  const { besidesPaise = 0, ...now } = await ledger()
  expect(besidesPaise).toBeGreaterThan(0)
  // The old balance is no part of this course, so it goes into `besidesPaise` and leaves
  // `duePaise` alone. The two together have to be all that the contact owes.
  expect(now.duePaise + besidesPaise).toBe(owedInAllBy(shop, contactId))
  await send(`PATCH /contacts/${contactId}`, { openingBalancePaise: 0 })
  const planned = (await send<InstalmentSchedule>(`GET /enrolments/${id}/instalments`)).data
  // The bills and the schedule are two views of one debt: the balances in each have to add up to
  // the ledger's sum, with the 1,000 that is on no bill already taken off.
  for (const rows of [(await read(id)).bills, planned.items]) {
    const left = rows.reduce((sum, { balanceDuePaise }) => sum + (balanceDuePaise ?? 0), 0)
    expect(left).toBe(duePaise - 1_000_00)
  }

  // Her brother pays a tenth less.
  const brother = await enrol(feePlanId, '2027-06-15', { confirmDuplicate: true })
  // 16,000 less a tenth is 14,400, or 16,992 with GST.
  expect((await read(brother)).bills[0]?.totalPaise).toBe(16_992_00)
  const parts = { instalments: data.items, confirmDuplicate: true }
  const sister = await enrol(feePlanId, '2027-06-15', parts)
  const { data: hers } = await send<InstalmentSchedule>(`GET /enrolments/${sister}/instalments`)
  // The parts are sent as they were planned at the full price, and shrink by the same tenth: three
  // times 5,664 is 16,992.
  expect(hers).toMatchObject({ billedPaise: 5_664_00, totalPaise: 16_992_00 })
})

test('who has paid two parts of a course at once is asked for the third alone', async () => {
  const { plan, enrol, on, send, contactId, issueAll } = await testGym('2027-01-10')
  const { id: feePlanId } = await plan({ ...CLASS, pricePaise: 10_500_00 })
  const asked = `GET /fee-plans/${feePlanId}/instalments/preview?count=3&startOn=2027-01-10`
  const { data } = await send<{ items: object[] }>(asked)
  const id = await enrol(feePlanId, '2027-01-10', { instalments: data.items })
  // 8,260 is two parts of 4,130, paid when the first alone has a bill, and put on none.
  await send('POST /payments', { contactId, source: 'UPI', amountPaise: 8_260_00 })
  on('2027-03-05')
  const toPay = async () => {
    const due = (await send<InstalmentsDue>('GET /member-desk/instalments-due?days=7')).data
    // The parts of 10 February and 10 March are in reach, 8,260 together. The money covers the
    // first and the second, so 0 and 4,130 are still to pay.
    expect(due.dueTotalPaise).toBe(8_260_00)
    return due.items.map(({ seq, toPayPaise }) => [seq, toPayPaise])
  }
  const told = [
    [2, 0],
    [3, 4_130_00],
  ]
  // The bill of the first is a draft.
  expect(await toPay()).toEqual(told)
  await issueAll(id)
  // Issuing the first bill must not shift anything: the money counts for it just once, whether it
  // is a draft or issued.
  expect(await toPay()).toEqual(told)
})

test('an alert tells of the parts of a course fee whose day has come, until they are billed', async () => {
  const { plan, enrol, on, send, join, shop } = await testGym('2027-01-10')
  const { id: feePlanId } = await plan({ ...CLASS, pricePaise: 5_000_00 })
  const asked = `GET /fee-plans/${feePlanId}/instalments/preview?count=2&startOn=2027-01-10`
  const { data } = await send<{ items: object[] }>(asked)
  const parts = { instalments: data.items, confirmDuplicate: true }
  const ids = [
    await enrol(feePlanId, '2027-01-10', parts),
    await enrol(feePlanId, '2027-01-10', parts),
  ]
  // Title and text of the alerts about instalments; those of other kinds are left out.
  const told = async () =>
    (await join(shop).send<NotificationPage>('GET /notifications')).data.notifications
      .filter(({ resourceType }) => resourceType === 'fee_instalments')
      .map(({ title, body }) => `${title}: ${body}`)
  on('2027-02-09')
  expect(await told()).toEqual([])
  on('2027-02-10')
  // The second part of both enrolments is due today, 2,950 each with GST. The day before there was
  // nothing to tell.
  expect(await told()).toEqual(['2 instalments of fees are to be billed: ₹5,900.00'])
  // Held on to for its id: billing a part changes the count and the sum, but it has to stay the
  // same alert.
  const [first] = feeInstalments(shop)
  await send(`POST /enrolments/${ids[1]}/instalments/2/bill`, {})
  expect(await told()).toEqual(['An instalment of a fee is to be billed: ₹2,950.00'])
  // Whoever bills them in any order is told no second time.
  expect(feeInstalments(shop)[0]?.id).toBe(first?.id)
  await send(`POST /enrolments/${ids[0]}/instalments/2/bill`, {})
  expect(await told()).toEqual([])
})

test('who has not paid an earlier month is asked for that, whatever this month has', async () => {
  const { plan, enrol, on, issueAll, send, billAt, contactId, person } = await testGym('2027-06-01')
  const brother = await person('Ravi Rao')
  const basic = await plan({ ...CABLE, pricePaise: 400_00 })
  const id = await enrol(basic.id, '2027-06-01', { tradeFields: { area: 'Ward 4' } })
  await issueAll(id)
  on('2027-07-01')
  const sheet = async () =>
    (await send<CollectionSheet>('GET /enrolments/collection?month=2027-07')).data
  const june = await billAt(id, 1)
  // July has a draft by now, yet the row shows June with its number, as that is the bill that is
  // owed.
  expect(await sheet()).toMatchObject({
    total: 1,
    unpaid: 1,
    areas: [
      {
        area: 'Ward 4',
        rows: [{ billState: 'due', balanceDuePaise: 472_00, invoiceNumber: june.invoiceNumber }],
      },
    ],
  })
  const cash = { contactId, source: 'CASH', amountPaise: 472_00 }
  const payment = await send<{ id: string }>('POST /payments', cash)
  await send(`POST /payments/${payment.data.id}/allocate`, {
    allocations: [{ invoiceId: june.id, amountPaise: 472_00 }],
  })
  // With June paid the row falls back on this month, whose bill nobody has issued yet.
  expect((await sheet()).areas[0]?.rows[0]?.billState).toBe('draft')
  const inOldBook = async (openingBalancePaise: number) => {
    await send(`PATCH /contacts/${contactId}`, { openingBalancePaise })
    return (await sheet()).areas[0]?.rows
  }
  await enrol(basic.id, '2027-07-01', { tradeFields: { area: 'Ward 4' }, confirmDuplicate: true })
  // One old debt and two connections of the same contact: the 300 is on the first row alone, or it
  // would be collected twice. It has no number because it does not come from a bill.
  expect(await inOldBook(300_00)).toMatchObject([
    { billState: 'due', balanceDuePaise: 300_00, invoiceNumber: null },
    { billState: 'draft', balanceDuePaise: 0 },
  ])
  // Cleared again, so that just the bills are left to pay.
  await inOldBook(0)

  // Her brother pays the next one.
  await issueAll(id)
  const ravi = await send<{ id: string }>('POST /payments', {
    ...cash,
    contactId: brother,
  })
  await send(`POST /payments/${ravi.data.id}/allocate`, {
    allocations: [{ invoiceId: (await billAt(id)).id, amountPaise: 472_00 }],
  })
  const paid = `fee-certificate?from=2027-04-01&to=2028-03-31`
  // The certificate goes by the bills of the enrolment and not by who paid them: 472 from the
  // subscriber and 472 from the brother.
  expect((await send(`GET /enrolments/${id}/${paid}`)).data).toMatchObject({
    totalPaidPaise: 944_00,
    stillOwedPaise: 0,
  })
})

// Both cases take 840 off 5,600, which leaves 4,760. Where prices are without tax, 5 % comes on
// top and makes 4,998; where they include it, 4,760 is the total.
test.each([
  { priceIncludesTaxDefault: false, totalPaise: 4998_00 },
  { priceIncludesTaxDefault: true, totalPaise: 4760_00 },
])(
  'a pack comes off a bigger one for what was paid, and not given back',
  async ({ priceIncludesTaxDefault, totalPaise }) => {
    const { shop, plan, enrol, deed, issueAll, billAt, send } = await testGym('2027-01-10')
    savePreferences(shop, { priceIncludesTaxDefault })
    const month = await plan({ ...GYM, pricePaise: 2100_00, durationDays: 30 })
    const quarter = await plan({ ...GYM, pricePaise: 5600_00, durationDays: 90 })
    const id = await enrol(month.id, '2027-01-10')
    // Made cheaper by hand, and half of that came back: 840 are left.
    const draft = await billAt(id)
    // Keeps the id, the service and the way of naming the price of each line, and brings the price
    // down from the plan's 2,100 to 1,680.
    const lines = draft.lines.map(({ id: lineId, serviceItemId, priceIncludesTax }) => ({
      id: lineId,
      serviceItemId,
      priceIncludesTax,
      quantity: '1',
      unitPricePaise: 1680_00,
    }))
    await send(`PATCH /invoices/${draft.id}`, { lines })
    await issueAll(id)
    await creditBill(send, await billAt(id), 0.5)
    // Still the first day, so all 30 days are left. The credit is what stands of the bill, 840,
    // and not the 2,100 of the plan.
    await deed(id, 'upgrade', { feePlanId: quarter.id })
    expect((await billAt(id)).totalPaise).toBe(totalPaise)
  },
)

test('a list finds a card with and without its hyphen, and counts what it shows', async () => {
  const { plan, enrol, send, on, deed } = await testGym('2027-06-01')
  const pack = await plan({ ...GYM, pricePaise: 100_00, durationDays: 1 })
  const month = (await plan({ ...GYM, pricePaise: 900_00, durationDays: 30 })) as FeePlan
  await enrol(pack.id, '2027-06-01')
  const left = await enrol(month.id, '2027-06-01')
  await deed(left, 'cancel', { reason: 'Moved away' })
  on('2027-06-02')
  // Gives the statuses of the rows, then the counts of two statuses, to show which filter touches
  // which.
  const list = async (query: string) => {
    const { items, counts } = (await send<EnrolmentsPage>(`GET /enrolments?${query}`)).data
    return [items.map(({ status }) => status), counts.EXPIRED, counts.CANCELLED]
  }
  // A search narrows the counts, a status does not: `gym0001` leaves no cancelled one to count,
  // while `asha` still counts the expired one beside a list of the cancelled.
  expect(await list('status=open&search=gym0001')).toEqual([['EXPIRED'], 1, 0])
  expect(await list('status=CANCELLED&search=asha')).toEqual([['CANCELLED'], 1, 1])
  expect(await list('search=gym-0009')).toEqual([[], 0, 0])
  // It is how a field is called, and nobody's name.
  expect(await list('search=member')).toEqual([[], 0, 0])
  // Who came for a day is not asked to renew it.
  expect((await send('GET /enrolments/due')).data).toEqual({ items: [] })
  // One pack has ended and the other was cancelled, so neither plan has anybody on it.
  expect((await send('GET /fee-plans')).data).toMatchObject({
    items: [{ enrolled: 0 }, { enrolled: 0 }],
  })
})

test('the month of somebody who has left is not issued with all others, but by itself', async () => {
  const { plan, enrol, on, send, deed, issueAll } = await testGym('2027-02-01')
  const { id: feePlanId } = await plan({
    section: 'coaching',
    cycle: 'MONTHLY',
    pricePaise: 875_00,
  })
  const [stays, leaves] = [
    await enrol(feePlanId, '2027-02-01'),
    await enrol(feePlanId, '2027-02-01', { confirmDuplicate: true }),
  ]
  for (const id of [stays, leaves]) await issueAll(id)
  // By 2 March both have a draft for the new month, and one of them leaves after that.
  on('2027-03-02')
  await deed(leaves, 'cancel', { reason: 'Moved to Rajkot' })
  const drafts = async () => (await send<FeesDue>('GET /enrolments/fees-due')).data.drafts
  const invoiceIds = (await drafts()).map(({ invoiceId }) => invoiceId)
  // In the batch her draft is refused with a reason that names the cancelled enrolment, and the
  // other one is issued.
  expect((await send('POST /enrolments/issue-drafts', { invoiceIds })).data).toMatchObject({
    issued: 1,
    failed: [{ reason: expect.stringContaining('This enrolment was cancelled.') }],
  })
  // The same draft goes through when it is asked for on its own, and then nothing waits any more.
  await issueAll(leaves)
  expect(await drafts()).toEqual([])
})

test('a month that nobody billed before its year was closed is billed today', async () => {
  const { plan, enrol, on, send, read } = await testGym('2027-02-10')
  const { id: feePlanId } = await plan({ ...CABLE, pricePaise: 500_00 })
  const id = await enrol(feePlanId, '2027-02-10')
  // Three drafts wait by now, from the 10th of February, March and April. The first two lie in the
  // year that is closed next.
  on('2027-04-20')
  await send('POST /financial-year/close', { label: '2026-27' })
  const { drafts } = (await send<FeesDue>('GET /enrolments/fees-due')).data
  const invoiceIds = drafts.map(({ invoiceId }) => invoiceId)
  expect((await send('POST /enrolments/issue-drafts', { invoiceIds })).data).toMatchObject({
    issued: 3,
    failed: [],
  })
  const days = (await read(id)).bills.map(({ invoiceDate }) => invoiceDate.slice(0, 10))
  // Newest first: April keeps its own day. The two older ones can no longer be dated into the
  // closed year and get today's date.
  expect(days).toEqual(['2027-04-10', '2027-04-20', '2027-04-20'])
})

test('one alert tells of all fee bills that wait, a new one each month, until they are issued', async () => {
  const { plan, enrol, on, join, shop, issueAll } = await testGym('2027-01-04')
  const { id: monthly } = await plan({ ...GYM, pricePaise: 1240_00 })
  const alerts = async (role: Role = 'owner') =>
    (await join(shop, role).send<NotificationPage>('GET /notifications')).data.notifications
  const told = async (role?: Role) =>
    (await alerts(role))
      .filter(({ resourceType }) => resourceType === 'fee_drafts')
      .map(({ title, body }) => `${title}: ${body}`)
  const asha = await enrol(monthly, '2027-01-04')
  const farah = await enrol(monthly, '2027-01-04', { confirmDuplicate: true })
  // Whoever enrolled them may be issuing their bills right now.
  expect(await told()).toEqual([])
  on('2027-01-05')
  // 1,302 each with GST. The alert is there on the day after the drafts were made, and not on the
  // day itself.
  expect(await told()).toEqual(['2 fee bills wait to be issued: ₹2,604.00'])
  expect(await told('viewer')).toEqual([])
  const january = await alerts()
  on('2027-02-04')
  expect(await told()).toEqual(['4 fee bills wait to be issued: ₹5,208.00'])
  // Compared by id, as the text alone would not tell a new alert from January's with other numbers
  // in it.
  const fresh = (await alerts()).filter(({ id }) => !january.some((one) => one.id === id))
  expect(fresh).toContainEqual(expect.objectContaining({ resourceType: 'fee_drafts' }))
  await issueAll(asha)
  // Two of the four were Asha's. The alert follows what still waits, and is gone once Farah's are
  // issued.
  expect(await told()).toEqual(['2 fee bills wait to be issued: ₹2,604.00'])
  await issueAll(farah)
  expect(await told()).toEqual([])
  const { items } = (await join(shop).send<FeesDue>('GET /enrolments/fees-due')).data
  const months = items.map(({ periodFrom, periodTo }) => `${periodFrom} – ${periodTo}`)
  // Four bills but two months, each from the 4th to the 3rd of the next.
  expect(new Set(months)).toEqual(new Set(['2027-01-04 – 2027-02-03', '2027-02-04 – 2027-03-03']))
})

test('the bill that the clock makes is whose the subscriber is, also for who sees only their own', async () => {
  const { plan, on, shop, join } = await testGym('2027-01-10')
  const { id: feePlanId } = await plan({ ...CABLE, pricePaise: 500_00 })
  const meena = () => join(shop, 'staff')
  // Limits her to records of her own, so a bill that belonged to nobody would be missing from her
  // lists.
  chooseAccess(shop, meena().id, { recordScope: 'OWN' })
  const ravi = await meena().send<{ id: string }>('POST /contacts', { displayName: 'Ravi' })
  const body = { contactId: ravi.data.id, feePlanId, startOn: '2027-01-10' }
  const { id } = (await meena().send<{ id: string }>('POST /enrolments', body)).data
  on('2027-02-10')
  const due = await meena().send<FeesDue>('GET /enrolments/fees-due')
  // January's draft came from her enrolling him, February's from the clock. She has to see both,
  // and be able to issue the newest.
  expect(due.data.drafts).toHaveLength(2)
  const [bill] = (await meena().send<Enrolment>(`GET /enrolments/${id}`)).data.bills
  expect((await meena().send(`POST /invoices/${bill?.id}/issue`, {})).error).toBeUndefined()
})

// Sums that do not divide evenly: 6,300 is 7,434 with GST, and a twelfth of that is 619.50. A
// discount comes off before the tax: 7,500 less 10 % is 6,750, or 7,965. In the last case 7,681
// less 5 % is 7,296.95, and the 8,610.40 with GST is rounded to 8,610.
test.each([
  { pricePaise: 6_300_00, count: 12, siblingDiscountBps: 0, totalPaise: 7_434_00 },
  { pricePaise: 13_500_00, count: 4, siblingDiscountBps: 0, totalPaise: 15_930_00 },
  { pricePaise: 7_500_00, count: 12, siblingDiscountBps: 1000, totalPaise: 7_965_00 },
  { pricePaise: 7_681_00, count: 5, siblingDiscountBps: 500, totalPaise: 8_610_00 },
])('$count parts of a fee come to what one bill does', async ({ count, totalPaise, ...fee }) => {
  const { plan, enrol, send, read } = await testGym('2027-06-15')
  const { id: feePlanId } = await plan({ ...CLASS, ...fee })
  // Enrolled first so that the one in parts counts as the sibling and gets the discount.
  await enrol(feePlanId, '2027-06-15')
  const asked = `instalments/preview?count=${count}&gapMonths=1&startOn=2027-06-15`
  const { data } = await send<{ items: object[] }>(`GET /fee-plans/${feePlanId}/${asked}`)
  const parts = { instalments: data.items, confirmDuplicate: true }
  const sister = await enrol(feePlanId, '2027-06-15', parts)
  // Begins at 2, since enrolling has already billed the first part.
  for (let seq = 2; seq <= count; seq++) {
    await send(`POST /enrolments/${sister}/instalments/${seq}/bill`, {})
  }
  const made = (await read(sister)).bills
  expect(made).toHaveLength(count)
  // Rounding each part on its own could drift by a few rupees over twelve bills, so the sum is
  // checked against the one bill.
  expect(made.reduce((sum, bill) => sum + bill.totalPaise, 0)).toBe(totalPaise)
})

test('who came back with another pack is not asked to renew the old one', async () => {
  const { plan, enrol, on, send, deed, shop, owner } = await testGym('2026-12-16')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // Makes a pack of 30 and one of 90 days on the same terms. The price is a token 30 paise a day,
  // as the test looks at dates and not at money.
  const packs = async (terms: { section: string; cycle: string }) => {
    const of = (durationDays: number) =>
      plan({ ...terms, pricePaise: 30 * durationDays, durationDays })
    return [(await of(30)).id, (await of(90)).id] as const
  }
  const [month, quarter] = await packs(CABLE)
  const [gym, year] = await packs(GYM)
  // All of these connections hang on one contact, so the account number is what tells them apart.
  const box = (accountNo: string) => ({ tradeFields: { accountNo }, confirmDuplicate: true })
  const due = async () =>
    (await send<{ items: { id: string }[] }>('GET /enrolments/due')).data.items.map(({ id }) => id)
  const [first, second] = [
    await enrol(month, '2026-12-16', box('A-1')),
    await enrol(month, '2026-12-16', box('A-2')),
  ]
  // Most pay on their last day, and the form begins with that.
  await enrol(month, '2026-12-16', box('A-3'))
  on('2027-01-14')
  // 30 days from 16 December end today, and the new pack begins today as well. A shared day must
  // still count as having gone on, so A-3 is missing from the list four days later.
  await enrol(quarter, '2027-01-14', box('A-3'))
  on('2027-01-18')
  expect(await due()).toEqual([first, second])
  const again = await enrol(quarter, '2027-01-18', box('A-1'))
  // Bought four days after the end, and it settles A-1 alone, as it carries that account number.
  expect(await due()).toEqual([second])
  const message = 'whose membership has expired and not renewed'
  const told = await send<GuideReply>('POST /agent/guide/ask', { message })
  // The guide's answer has to agree with the list: one is left, named by its contact.
  expect(told.data.say).toBe('Not renewed: 1\nAsha Rao')
  await deed(again, 'cancel', { reason: 'Typed twice' })
  // With the newer pack cancelled, A-1 is up for renewal again.
  expect(await due()).toEqual([first, second])

  // A trainer's month ran beside the gym's: nobody knows which of them goes on.
  const beside = { confirmDuplicate: true }
  // These have no account number to go by. They end on 16 and 18 February, and the one new pack of
  // 20 March could follow either, so both stay on the list.
  const both = [await enrol(gym, '2027-01-18', beside), await enrol(gym, '2027-01-20', beside)]
  on('2027-03-20')
  await enrol(year, '2027-03-20', beside)
  expect((await due()).slice(-2)).toEqual(both)
})
