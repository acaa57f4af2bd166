/*
 * Checks the desk of gyms and coaching classes through its routes: who is let in, whose phone is
 * told, how marks are ranked and what a trainer earns. Each test opens its own `testGym` on a
 * fixed day, makes a plan, enrols people on it and moves the day with `on` where time matters.
 * Attendance depends on the state of a pack, so freezing, cancelling, crediting and renewing
 * happen between the marks to see the answer change.
 */
import { expect, test } from 'vitest'
import type {
  AttendanceDay,
  LapsedMember,
  TestSheet,
  TrainerSheet,
} from '#/desks/memberships/rules/classDesk'
import type { Enrolment, EnrolmentsPage } from '#/desks/memberships/rules/enrolment'
import { creditBill } from '#server/demo/testCredit'
import { CLASS, GYM, testGym } from '#server/demo/testGym'

test('a card lets in who has a pack, once a day, and says of everybody else why not', async () => {
  const { plan, enrol, send, on, deed, person, issueAll } = await testGym('2027-03-01')
  // 30 days that count both ends: 1 to 30 March.
  const pack = await plan({ ...GYM, pricePaise: 900_00, durationDays: 30 })
  const id = await enrol(pack.id, '2027-03-01', { tradeFields: { accessCardNo: '77' } })
  const scan = (code: string) =>
    send<{ already: boolean; name: string }>('POST /member-desk/attendance/scan', { code })
  // The member number GYM-0001 is found in small letters and with a space for its hyphen. Card 77
  // leads to the same member, so the next scan of that day finds the mark already made.
  expect((await scan('gym 0001')).data).toMatchObject({ name: 'Asha Rao', already: false })
  expect((await scan('77')).data.already).toBe(true)
  expect((await scan('78')).error).toBe('No member has the card 78.')

  const ravi = await enrol(pack.id, '2027-03-01', {
    contactId: await person('Ravi'),
    tradeFields: { accessCardNo: '77' },
  })
  // With two members on one card the scan picks neither of them.
  expect((await scan('77')).details).toMatchObject({ code: 'CARD_TWICE' })
  // Once Ravi has left, his card number is no longer in the way, and he is not in the day's total
  // either.
  await deed(ravi, 'cancel', { reason: 'Moved' })
  const day = async (asked: string) =>
    (await send<AttendanceDay>(`GET /member-desk/attendance?section=gym&day=${asked}`)).data
  const { counts, items } = await day('2027-03-01')
  expect(counts).toEqual({ present: 1, absent: 0, total: 1 })
  // A mark is undone by its own id, and the same day can be marked again afterwards.
  await deed(id, `attendance/${items[0]?.markId}/undo`)
  expect((await day('2027-03-01')).counts.present).toBe(0)
  await deed(id, 'attendance', { day: '2027-03-01' })

  on('2027-03-10')
  await deed(id, 'pause', { until: '2027-03-11' })
  expect((await scan('77')).error).toContain('frozen')
  on('2027-03-11')
  // `until` is the first day back and not the last frozen one.
  expect((await scan('77')).data.already).toBe(false)
  // The pack got the frozen day back.
  on('2027-04-01')
  // The end has moved from 30 to 31 March, so the card is refused on the day after.
  expect((await scan('77')).error).toContain('ended on 31 Mar 2027')
  const lapsed = async () =>
    (await send<{ items: LapsedMember[] }>('GET /member-desk/lapsed?minDays=8')).data.items
  // One day since the end is fewer than the 8 that were asked for. On 8 April it is exactly 8, and
  // that counts.
  expect(await lapsed()).toEqual([])
  on('2027-04-08')
  expect(await lapsed()).toMatchObject([{ daysSince: 8, lastSeen: '2027-03-11' }])
  // A renewal is refused while the last bill is a draft, so that one is issued first.
  await issueAll(id)
  await deed(id, 'renew')
  expect(await lapsed()).toEqual([])
})

test('who got the money of a pack back is not let in until it is billed again', async () => {
  const { plan, enrol, send, on, deed, issueAll, billAt, person } = await testGym('2027-03-01')
  const pack = await plan({ ...GYM, pricePaise: 2700_00, durationDays: 90 })
  const [id, ravi] = [await enrol(pack.id, '2027-03-01'), await person('Ravi')]
  await issueAll(id)
  // Gives back the error alone: `undefined` means that the day was marked.
  const mark = async (day: string, of = id) =>
    (await send(`POST /enrolments/${of}/attendance`, { day })).error
  const page = async (of = id) => (await send<Enrolment>(`GET /enrolments/${of}`)).data.isGivenBack
  on('2027-03-05')
  await creditBill(send, await billAt(id))
  const told = 'Not paid: the bill was given back'
  // The bill was credited on 5 March. The day before can still be marked, the day itself cannot.
  expect([await mark('2027-03-04'), await mark('2027-03-05'), await page()]).toEqual([
    undefined,
    told,
    true,
  ])
  await deed(id, 'renew')
  // The renewal's bill is enough to be let in again, though it is still a draft.
  expect([await mark('2027-03-05'), await page()]).toEqual([undefined, false])
  // Who paid elsewhere has a bill that was merely cancelled.
  const other = await enrol(pack.id, '2027-03-01', { contactId: ravi })
  await issueAll(other)
  await send(`POST /invoices/${(await billAt(other)).id}/cancel`, { reason: 'Paid before' })
  expect([await mark('2027-03-05', other), await page(other)]).toEqual([undefined, false])
})

test('what is told of a student goes to the guardian, and else to who pays', async () => {
  const { plan, enrol, send } = await testGym('2027-06-15')
  const course = await plan({ ...CLASS, pricePaise: 5000_00 })
  // The empty string stands for no guardian: spreading it adds no field, and `||` turns the name
  // into Zoya. Both students hang on the same contact, hence `confirmDuplicate`.
  for (const guardianPhone of ['98250-41188', '']) {
    const tradeFields = {
      studentName: guardianPhone || 'Zoya',
      ...(guardianPhone && { guardianPhone }),
    }
    await enrol(course.id, '2027-06-15', { confirmDuplicate: true, tradeFields })
  }
  const sheet = 'GET /member-desk/attendance?day=2027-06-16&section=coaching'
  const [{ phone } = {}, other] = (await send<AttendanceDay>(sheet)).data.items
  // Typed with a hyphen, given back as ten digits.
  expect(phone).toBe('9825041188')
  expect(other?.phone).not.toBe(phone)
  const { data } = await send<EnrolmentsPage>('GET /enrolments')
  // `reminderPhone` carries the number of a guardian and is null for the student who has none.
  expect(new Set(data.items.map((one) => one.reminderPhone))).toEqual(new Set([phone, null]))
})

test('equal marks share a rank, and none are above the maximum', async () => {
  const { plan, enrol, send } = await testGym('2027-06-15')
  const course = await plan({ ...CLASS, pricePaise: 5000_00 })
  // The order counts, as `give` matches marks to students by their place: the first mark is Ami's,
  // the last one Dev's. A null stands for being absent.
  const ids: string[] = []
  for (const studentName of ['Ami', 'Bina', 'Chirag', 'Dev']) {
    const tradeFields = { studentName, classBatch: 'Std 10' }
    ids.push(await enrol(course.id, '2027-06-15', { confirmDuplicate: true, tradeFields }))
  }
  const about = { classBatch: 'Std 10', name: 'Unit 1', testDate: '2027-06-20', maxMarks: 50 }
  const { id } = (await send<{ id: string }>('POST /member-desk/tests', about)).data
  const give = (...marks: (number | null)[]) =>
    send<TestSheet>(`PUT /member-desk/tests/${id}/marks`, {
      marks: marks.map((typed, at) => ({
        enrolmentId: ids[at],
        absent: typed === null,
        marks: typed,
      })),
    })
  // Half marks are fine, but half a mark above the maximum is refused, and the message names the
  // student.
  expect((await give(50.5)).error).toBe('Ami has 50.5 marks, and the test is out of 50.')
  const { average, highest, rows } = (await give(40, 45.5, 45.5, null)).data
  // (40 + 45.5 + 45.5) / 3 = 43.67: Dev was absent and is neither in the average nor ranked. Two
  // share the first rank, so the next one is 3 and not 2.
  expect([average, highest, rows.map(({ rank }) => rank)]).toEqual([43.67, 45.5, [3, 1, 1, null]])
})

test('a trainer earns on issued bills, before GST', async () => {
  const { plan, enrol, send, issueAll, on } = await testGym('2027-06-15')
  const pack = await plan({ ...GYM, pricePaise: 3000_00, durationDays: 30 })
  const tradeFields = { trainerName: 'Ravi ' }
  const id = await enrol(pack.id, '2027-06-15', { tradeFields })
  // Its bill stays a draft, as `issueAll` is called for the first enrolment alone. That is why
  // `billCount` is 1.
  await enrol(pack.id, '2027-06-15', { tradeFields, confirmDuplicate: true })
  await issueAll(id)
  // `Ravi ` and `ravi` are one trainer: case and the space at the end do not count. 1,250 basis
  // points of 3,000 are 375; taken from 3,150 with GST they would be 393.75.
  await send('PUT /member-desk/trainers', { name: 'ravi', rateBps: 1250 })
  const sheet = async () => (await send<TrainerSheet>('GET /member-desk/commission')).data
  const earned = {
    items: [{ billCount: 1, taxablePaise: 3000_00, rated: true }],
    totalCommissionPaise: 375_00,
  }
  expect(await sheet()).toMatchObject(earned)
  const train = (trainerName: string) =>
    send(`PATCH /enrolments/${id}`, { tradeFields: { trainerName } })
  // The wrong name was typed.
  await train('Meera')
  // On the day of the bill a corrected name takes the bill along: Meera has the 3,000, and Ravi
  // stays on the sheet with nothing.
  expect((await sheet()).items).toMatchObject([
    { name: 'Meera', taxablePaise: 3000_00 },
    { name: 'ravi', taxablePaise: 0 },
  ])
  await train('Ravi')
  expect(await sheet()).toMatchObject(earned)
  on('2027-06-16')
  // He leaves, and somebody else has his members from now on.
  await train('Meera')
  // A day later the same change no longer moves the bill, so Ravi keeps his 375 and Meera has no
  // row.
  expect(await sheet()).toMatchObject(earned)
})
