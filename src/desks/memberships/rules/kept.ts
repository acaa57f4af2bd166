/*
 * Works out how the answers already kept for this desk change with each write, before the server
 * has dealt with it. A handler, found by method and route, reads the state before the write
 * through find and answer and returns a list of changes. Lists of enrolments, plans, books and
 * complaints are changed by id, while counts, attendance sheets, collection sheets and fees due
 * are rewritten answer by answer, with an empty object where nothing changes. A new status goes
 * through moved, which keeps the enrolment, the counts and the door list in step; money taken at
 * the door goes through receipt. Days come from the write and not from the clock.
 */
import { sumOf } from '#/billing/sumOf'
import {
  adds,
  type Change,
  changes,
  deskKeep,
  does,
  keptList,
  rewrites,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import { matchScan } from '#/ui/reader/rules/scan'
import type {
  CableComplaint,
  Collector,
  CollectorDay,
  ComplaintBody,
  DoorReceiptBody,
  Handover,
  ReceiptBook,
} from './cableDesk'
import type { AttendanceDay, AttendanceRow } from './classDesk'
import type {
  EnrolBody,
  Enrolment,
  EnrolmentRow,
  EnrolmentsPage,
  EnrolmentStatus,
  FeePlan,
  Renewal,
} from './enrolment'
import {
  enrolmentStatusOn,
  packValidTill,
  renewalStart,
  validTillAfterPause,
} from './enrolmentDates'
import { reminderPhoneOf } from './enrolmentFacts'
import { byClass, type CollectionRow, type CollectionSheet, type FeesDue } from './fees'

/** A list says less of an enrolment than the page of one. */
type Kept = EnrolmentRow & Partial<Enrolment>

const plans = keptList<FeePlan>({ route: '/fee-plans', fits: () => true })

const enrolments = keptList<Kept>({
  route: '/enrolments',
  also: ['/enrolments/due'],
  givesAll: true,
  // Asking for 'open' is no status of its own: it takes in whatever is not CANCELLED, so paused
  // and expired enrolments belong to that list too. The search goes through all trade fields as
  // well, so a member number finds its row.
  fits: ({ status, tradeFields, customerName, customerPhone, planName }, asked) =>
    (asked['status'] === 'open' ? status !== 'CANCELLED' : isAsked(asked['status'], status)) &&
    isAsked(asked['classBatch'], tradeFields?.['classBatch']) &&
    hasWords(
      asked['search'],
      customerName,
      customerPhone,
      planName,
      ...Object.values(tradeFields ?? {}),
    ),
})

/** How many there are of each kind. */
const counted = (from: EnrolmentStatus | null, to: EnrolmentStatus): Change =>
  rewrites<EnrolmentsPage>('/enrolments', ({ counts }) => ({
    counts: {
      ...counts,
      ...(from && { [from]: counts[from] - 1 }),
      [to]: counts[to] + (from === to ? 0 : 1),
    },
  }))

/** A list tells the name of a plan alone. */
const planOf = ({ answer }: Written<unknown>, one: Kept | undefined): FeePlan | undefined =>
  answer<{ items: readonly FeePlan[] }>('/fee-plans?page=1&limit=100')?.items.find(({ id, name }) =>
    one?.feePlanId ? id === one.feePlanId : name === one?.planName,
  )

/** Who has left a plan is not counted in it, nor whose time has ended. */
const joined = (planId: string | undefined, times: 1 | -1): Change =>
  changes(plans, planId ?? '', ({ enrolled }) =>
    enrolled === undefined ? {} : { enrolled: enrolled + times },
  )

/**
 * The counts are worked out anew from the rows, so they cannot drift from them: 12 rows with 5
 * present give 5, 7 and 12. Whoever changes the items of a sheet should return them through here.
 */
const withCounts = (day: AttendanceDay['items']): AttendanceDay => {
  const present = day.filter((one) => one.present).length
  return { counts: { present, absent: day.length - present, total: day.length }, items: day }
}

/** Who is expected at the door from a day on, and who is not any more, unless they were there. */
const expected = (write: Written<unknown>, one: Kept | undefined, isExpected: boolean) =>
  rewrites<AttendanceDay>('/member-desk/attendance', ({ items }, asked) => {
    // A sheet that was asked for without a day is taken as that of the day of the write.
    const { day = write.day, section, classBatch } = asked
    const fields = one?.tradeFields
    // The section has to be the same, but a class only matters where the sheet was asked for one;
    // a sheet of the whole section takes in each class.
    const isOther =
      section !== one?.section || (classBatch && classBatch !== fields?.['classBatch'])
    // Someone expected is put on sheets from startOn on, someone no longer expected is taken off
    // from the day of the write on. A pause on the 10th thus leaves the sheet of the 9th as it
    // was. An enrolment that is not kept changes no sheet.
    if (!one || isOther || day < (isExpected ? (one.startOn ?? day) : write.day)) return {}
    const others = items.filter(({ enrolmentId }) => enrolmentId !== one.id)
    // The row that is there already is used again, so a mark made earlier in the day outlives a
    // pause and a return.
    const before = items.find(({ enrolmentId }) => enrolmentId === one.id)
    const row = before ?? {
      enrolmentId: one.id,
      name: fields?.['studentName'] ?? one.customerName ?? '',
      phone: reminderPhoneOf(fields) ?? one.customerPhone,
      memberNo: fields?.['memberNo'] ?? null,
      classBatch: fields?.['classBatch'] ?? null,
      present: false,
      markId: null,
    }
    // Whoever came before the enrolment was paused or cancelled stays on the sheet, since the
    // visit did take place; without a mark the row goes.
    const all = isExpected || before?.present ? [...others, row] : others
    // The row was put at the end, so the names are sorted again before the sheet is given back.
    return withCounts([...all].sort((a, b) => a.name.localeCompare(b.name)))
  })

/** An enrolment that runs, rests or has ended, wherever that is counted. */
function moved(write: Written<unknown>, fields: Partial<Kept> & { status: EnrolmentStatus }) {
  // The old status is needed to take one from its count and add one to the new. A renewal from
  // ACTIVE to ACTIVE leaves the number alone, because counted then writes the unchanged count over
  // the lowered one. Where the enrolment is not kept, the old status is unknown and the counts are
  // left as they are.
  const before = write.find(enrolments, write.id)
  return [
    changes(enrolments, write.id, fields),
    ...(before ? [counted(before.status, fields.status)] : []),
    expected(write, before, fields.status === 'ACTIVE'),
  ]
}

/** Marks who came; a mark that is there already changes nothing. */
const present = (
  day: string,
  { day: today }: Written<unknown>,
  isMeant: (one: AttendanceRow) => boolean,
) =>
  rewrites<AttendanceDay>('/member-desk/attendance', ({ items }, asked) => {
    // Sheets of other days stay untouched; one without a day in its question counts as today's.
    if ((asked['day'] ?? today) !== day) return {}
    return withCounts(items.map((one) => (isMeant(one) ? { ...one, present: true } : one)))
  })

/** Somebody who was here today is so on their own page, too. */
const seen = (id: string, day: string): Change =>
  rewrites<{ count: number; items: readonly { day: string }[] }>(
    `/enrolments/${id}/attendance`,
    ({ count, items }) =>
      items.some((one) => one.day === day)
        ? {}
        : {
            count: count + 1,
            items: [{ day }, ...items].sort((a, b) => b.day.localeCompare(a.day)),
          },
  )

const books = keptList<ReceiptBook>({ route: '/member-desk/cable/books', fits: () => true })

/**
 * Where a collector starts on a day. The zeros let a change add to them without asking whether the
 * collector is new. The array of receipts is shared by all who start from here, so it has to be
 * copied when one is added, as receipt does, and not pushed to.
 */
const NOTHING_TAKEN = {
  collectedCashPaise: 0,
  collectedOtherPaise: 0,
  handedPaise: 0,
  differencePaise: 0,
  receipts: [],
}

/** One collector on the sheet of a day: with the first receipt they come to stand there. */
const ofDay = (
  write: Written<unknown>,
  day: string,
  who: Pick<Collector, 'collectorUserId' | 'name'>,
  change: (one: Collector) => Partial<Collector>,
) =>
  rewrites<CollectorDay>('/member-desk/cable/day', ({ collectors }, asked) => {
    if ((asked['day'] ?? write.day) !== day) return {}
    const isThere = collectors.some((one) => one.collectorUserId === who.collectorUserId)
    // A new collector is added before the change is applied, so the first receipt or handover goes
    // the same way as later ones. For one who is there already, the name given in who is not used.
    const all = isThere ? collectors : [...collectors, { ...NOTHING_TAKEN, ...who }]
    return {
      collectors: all.map((one) =>
        one.collectorUserId === who.collectorUserId ? { ...one, ...change(one) } : one,
      ),
    }
  })

/** Who has paid at the door is not asked again at the next round. */
const collected = ({ enrolmentId, amountPaise }: DoorReceiptBody): Change =>
  rewrites<CollectionSheet>('/enrolments/collection', ({ areas: before }) => {
    const areas = before.map((area) => {
      const rows = area.rows.map((row): CollectionRow => {
        // Only a bill that is due can be paid here; rows in the states none, draft and paid pass
        // through as they are.
        if (row.id !== enrolmentId || row.billState !== 'due') return row
        // Held at zero: 500 paid on 300 leaves 0 and not -200. Paying 200 of 300 leaves 100, and
        // the row stays due with its bill numbers.
        const balanceDuePaise = Math.max(0, row.balanceDuePaise - amountPaise)
        const paid = { billState: 'paid', invoiceNumber: null } as const
        // While something is still owed, the last spread is of false and adds nothing.
        return { ...row, balanceDuePaise, ...(balanceDuePaise === 0 && paid) }
      })
      // Unpaid means any state but paid, so subscribers without a bill or with a draft are counted
      // too, although they add to the sum just what their row says is due.
      return {
        ...area,
        rows,
        unpaid: rows.filter(({ billState }) => billState !== 'paid').length,
        dueTotalPaise: sumOf(rows, (row) => row.balanceDuePaise),
      }
    })
    // The totals of the sheet are added up from the new areas, so these have to be finished first.
    return {
      areas,
      unpaid: sumOf(areas, ({ unpaid }) => unpaid),
      dueTotalPaise: sumOf(areas, ({ dueTotalPaise }) => dueTotalPaise),
    }
  })

/** What is still owed on bills, the oldest of which comes first and is paid first, as the server does it. */
function afterPaying<Row extends { balanceDuePaise: number }>(
  rows: readonly Row[],
  amountPaise: number,
  isMeant: (row: Row) => boolean,
): Row[] {
  // What is left of the money is carried from row to row, so the rows must come oldest first. With
  // 500 paid on bills of 300 and 400, the first takes 300 and falls to 0, the second takes 200 and
  // keeps 200. Money beyond all bills is not given back; the caller has to work it out from the
  // difference.
  let left = amountPaise
  return rows.map((row) => {
    // A row that is not meant takes nothing and leaves the money for the next; once nothing is
    // left, later rows come back unchanged.
    const part = isMeant(row) ? Math.min(left, row.balanceDuePaise) : 0
    left -= part
    return part > 0 ? { ...row, balanceDuePaise: row.balanceDuePaise - part } : row
  })
}

const paidFees = ({ enrolmentId, amountPaise }: DoorReceiptBody): Change =>
  rewrites<FeesDue>('/enrolments/fees-due', (now) => {
    // The kept order decides which bill is paid first, as the rows are not sorted here. Those of
    // other enrolments stay in their places.
    const paid = afterPaying(now.items, amountPaise, (row) => row.enrolmentId === enrolmentId)
    const items = paid.filter(({ balanceDuePaise }) => balanceDuePaise > 0)
    // Summed again from the bills that remain, so a class whose last bill was paid disappears. The
    // drafts are not named and so are not changed.
    return { items, byClass: byClass(items) }
  })

/** On the page of a subscriber the newest comes first. */
const paidBills = (bills: Enrolment['bills'], amountPaise: number): Enrolment['bills'] =>
  afterPaying([...bills].reverse(), amountPaise, ({ status }) => status === 'ISSUED').reverse()

/**
 * Adds up bills of any status. In receipt it is taken before and after paying, so bills that the
 * payment does not touch cancel out in the difference.
 */
const duePaise = (bills: Enrolment['bills']): number =>
  bills.reduce((sum, { balanceDuePaise }) => sum + balanceDuePaise, 0)

/**
 * One payment at the door shows in up to five places: the page of the subscriber, the collection
 * sheet, the fees due, the receipt book and the collector's day. The last two take the full
 * amount, the page only what its bills took up.
 */
function receipt(write: Written<DoorReceiptBody>): readonly Change[] {
  const { body, newId, at, find } = write
  const { enrolmentId, amountPaise, source, bookId, receiptNo } = body
  // The time has to be a valid one, for toISOString throws on any other.
  const receivedAt = new Date(at).toISOString()
  // Without a book, or with one that is not kept, both the numbering and the collector's day are
  // left out. With 12 as the next number, a paper receipt 15 moves it to 16, while a late receipt
  // 8 leaves it at 12.
  const book = bookId ? find(books, bookId) : undefined
  // Cash alone raises what the collector has to hand over; other ways of paying are summed apart
  // and leave the difference as it is.
  const isCash = source === 'CASH'
  return [
    changes(enrolments, enrolmentId, ({ bills, payments }) => {
      // Only the page of a subscriber has them.
      if (!bills || !payments) return {}
      const paid = paidBills(bills, amountPaise)
      // Anything more stays on the account, and is no payment of these bills.
      const appliedPaise = duePaise(bills) - duePaise(paid)
      // With 700 owed and 1000 paid, the payment listed here says 700. Where nothing was owed it
      // comes to 0, and the next line adds no payment.
      const payment = { id: newId, receivedAt, source, amountPaise: appliedPaise }
      return { bills: paid, payments: appliedPaise > 0 ? [payment, ...payments] : payments }
    }),
    collected(body),
    paidFees(body),
    ...(book
      ? [
          changes(books, book.id, ({ nextNo, left }) => ({
            // Paper is written on after the last page that was used.
            nextNo: Math.max(nextNo, Number(receiptNo ?? nextNo) + 1),
            left: left - 1,
          })),
          // Whose book it is has taken the money.
          ofDay(
            write,
            write.day,
            { collectorUserId: book.collectorUserId, name: book.collectorName },
            (one) => ({
              collectedCashPaise: one.collectedCashPaise + (isCash ? amountPaise : 0),
              collectedOtherPaise: one.collectedOtherPaise + (isCash ? 0 : amountPaise),
              differencePaise: one.differencePaise + (isCash ? amountPaise : 0),
              receipts: [
                ...one.receipts,
                {
                  id: newId,
                  receiptNo: receiptNo ?? String(book.nextNo),
                  bookLabel: book.label,
                  customerName: find(enrolments, enrolmentId)?.customerName ?? null,
                  source,
                  amountPaise,
                },
              ],
            }),
          ),
        ]
      : []),
  ]
}

const complaints = keptList<CableComplaint>({
  route: '/member-desk/cable/complaints',
  // Asking for 'live' takes in each complaint that is not CLOSED, whatever its status is called.
  fits: ({ status, enrolmentId }, asked) =>
    isAsked(asked['enrolmentId'], enrolmentId) &&
    (asked['status'] === 'live' ? status !== 'CLOSED' : isAsked(asked['status'], status)),
})

/** Members, students and subscribers, and the rounds from door to door. */
export const memberships = deskKeep(
  ['/enrolments', '/member-desk', '/fee-plans', '/enrolment-classes'],
  {
    'POST /enrolments': does<EnrolBody>((write) => {
      const { body, known, find } = write
      // Either may be missing from what is kept. The enrolment is added all the same, with
      // fallbacks for the names, section, cycle and billing below.
      const [customer, plan] = [known(body.contactId), find(plans, body.feePlanId)]
      const { contactId, feePlanId, startOn, tradeFields = null, notes = null } = body
      const { sessions = null, durationDays = null } = plan ?? {}
      // A length in days goes before the fixed end of a term. A plan with neither gives null, an
      // enrolment without an end.
      const validTill = durationDays
        ? packValidTill(startOn, durationDays)
        : (plan?.termTill ?? null)
      // Depends on the end and on the day of the write, so a start in the past need not give
      // ACTIVE. With another status the plan's count is not raised and nobody is put on the door
      // list.
      const status = enrolmentStatusOn('ACTIVE', validTill, write.day)
      // The type check at its end asks for each required field but the id, so a field newly
      // required in Enrolment has to be given a value here before this compiles.
      const enrolment = {
        contactId,
        feePlanId,
        startOn,
        tradeFields,
        notes,
        section: plan?.section ?? 'gym',
        status,
        customerName: customer?.name ?? null,
        customerPhone: customer?.phone ?? null,
        reminderPhone: reminderPhoneOf(tradeFields),
        planName: plan?.name ?? '',
        plan: plan ?? {},
        cycle: plan?.cycle ?? 'MONTHLY',
        billingMode: plan?.billingMode ?? 'pack',
        validTill,
        nextDueOn: null,
        photo: null,
        pausedOn: null,
        pausedUntil: null,
        pauseReason: null,
        pendingPlanId: null,
        pendingPlanName: null,
        pendingFrom: null,
        // Its first bill is made when the server has it.
        billingNow: true,
        billProblem: null,
        disconnectedOn: null,
        disconnectReason: null,
        cancelReason: null,
        sessionsTotal: sessions,
        sessionsLeft: sessions,
        sessions: [],
        concession: null,
        bills: [],
        payments: [],
      } satisfies Omit<Enrolment, 'id'>
      // The enrolment has no id of its own yet, so the door list is handed write.newId with it. A
      // null as the old status means that one count rises and none falls.
      return [
        adds(enrolments, enrolment),
        ...(status === 'ACTIVE' ? [joined(feePlanId, 1)] : []),
        counted(null, status),
        expected(write, { ...enrolment, id: write.newId }, status === 'ACTIVE'),
      ]
    }),
    'PATCH /enrolments/{id}': does<Partial<Enrolment>>(({ id, body }) =>
      changes(enrolments, id, {
        ...body,
        ...(body.tradeFields && { reminderPhone: reminderPhoneOf(body.tradeFields) }),
      }),
    ),
    // Until the server has billed it, it is not renewed again.
    'POST /enrolments/{id}/renew': does<Partial<Renewal>>((write) => {
      const { id, day, find, answer } = write
      // Set in each outcome below; where the new pack cannot be worked out, this is the one change
      // made.
      const waits = changes(enrolments, id, { billingNow: true })
      const row = find(enrolments, id)
      // A list that was read since says nothing of bills and sessions.
      const before = row && { ...answer<Enrolment>(`/enrolments/${id}`), ...row }
      // A plan that is not kept gives no length, and then no dates or sessions are foretold.
      const { durationDays, sessions } = planOf(write, before) ?? {}
      // The first bill of whoever has none yet is for the pack that runs.
      if (!before?.bills?.length || !durationDays || write.body.again) return waits
      const { validTill, sessionsLeft } = before
      // Sessions are carried over only while the old pack still runs, its last day included. With
      // 3 left, a pack of 8 gives 11; if the old one ended the day before, it gives 8.
      const over = validTill && validTill >= day ? (sessionsLeft ?? 0) : 0
      // A plan without a number of sessions stays at null, and nothing is carried over into it.
      // The same total serves as what there is and what is left.
      const total = sessions == null ? null : sessions + over
      // An expired enrolment had dropped out of its plan's count and is added again. A paused one
      // was still counted, so adding it would count it twice.
      return [
        waits,
        ...(before.status === 'EXPIRED' ? [joined(planOf(write, before)?.id, 1)] : []),
        ...moved(write, {
          status: 'ACTIVE',
          validTill: packValidTill(write.body.from ?? renewalStart(validTill, day), durationDays),
          sessionsTotal: total,
          sessionsLeft: total,
          // Nothing is left to be asked about the pack that was renewed.
          renewals: [],
        }),
      ]
    }),
    'POST /enrolments/{id}/pause': does<{ until?: string; reason?: string }>((write) => {
      const { until, reason } = write.body
      // The end of the pack is not touched here; it is moved at the return, which needs pausedOn
      // for that. The plan still counts whoever pauses.
      return moved(write, {
        status: 'PAUSED',
        nextDueOn: null,
        pausedOn: write.day,
        pausedUntil: until ?? null,
        pauseReason: reason ?? null,
      })
    }),
    'POST /enrolments/{id}/resume': does((write) => {
      const { id, day, find, answer } = write
      // Only the page of a member tells since when.
      const before = { ...answer<Enrolment>(`/enrolments/${id}`), ...find(enrolments, id) }
      const { billingMode, validTill, pausedOn } = before
      // The end moves only where billing is not recurring and the first day of the pause is known;
      // otherwise the spread adds nothing and validTill stays.
      return moved(write, {
        status: 'ACTIVE',
        pausedOn: null,
        pausedUntil: null,
        pauseReason: null,
        ...(billingMode !== 'recurring' &&
          pausedOn && { validTill: validTillAfterPause(validTill, pausedOn, day) }),
      })
    }),
    'POST /enrolments/{id}/cancel': does<{ reason: string }>((write) => {
      // An expired enrolment is no longer in its plan's count, so taking one away again would make
      // the count too low. For the rest, the status before the write decides, not the new one.
      const before = write.find(enrolments, write.id)
      return [
        ...moved(write, { status: 'CANCELLED', cancelReason: write.body.reason }),
        ...(before?.status === 'EXPIRED' ? [] : [joined(planOf(write, before)?.id, -1)]),
      ]
    }),
    'POST /enrolments/{id}/sessions': does<{ note?: string }>(({ id, newId, day, body }) =>
      changes(enrolments, id, ({ sessionsLeft, sessions }) => ({
        ...(typeof sessionsLeft === 'number' && { sessionsLeft: sessionsLeft - 1 }),
        ...(sessions && {
          sessions: [
            { id: newId, usedOn: day, note: body.note ?? null, voidedAt: null },
            ...sessions,
          ],
        }),
      })),
    ),
    'POST /enrolments/{id}/attendance': does<{ day?: string }>((write) => {
      // A mark may be for an earlier day. The same day goes to the sheet and to the member's own
      // page, and a second mark for it changes neither.
      const day = write.body.day ?? write.day
      return [present(day, write, (one) => one.enrolmentId === write.id), seen(write.id, day)]
    }),
    'POST /member-desk/attendance/scan': does<{ code: string }>((write) => {
      const { day, body, answer } = write
      // Each row is tried by itself against the code, by its member number alone.
      const isMeant = (one: AttendanceRow) =>
        matchScan([one], body.code, ({ memberNo }) => [memberNo]) !== null
      // The scan brings a code and no enrolment id, so the id is looked up in today's sheet of the
      // gym. If that is not kept or has no such row, the member's own page is left alone.
      const sheet = answer<AttendanceDay>(`/member-desk/attendance?day=${day}&section=gym`)
      const member = sheet?.items.find(isMeant)
      return [present(day, write, isMeant), ...(member ? [seen(member.enrolmentId, day)] : [])]
    }),
    'POST /member-desk/cable/collect': does<DoorReceiptBody>(receipt),
    'POST /member-desk/cable/handover': does<Handover>((write) => {
      // The day is the one the money was handed over for, which need not be the day of the write.
      const { collectorUserId, day, handedPaise } = write.body
      const known = write.answer<{ items: readonly { userId: string; name: string }[] }>(
        '/member-desk/cable/collectors',
      )
      // Used only if the collector is not yet on that day's sheet.
      const name = known?.items.find(({ userId }) => userId === collectorUserId)?.name ?? ''
      // The difference is cash taken less cash handed over: after 1000 in cash, handing over 800
      // leaves 200, and handing over 1200 leaves -200.
      return ofDay(write, day, { collectorUserId, name }, (one) => ({
        handedPaise: one.handedPaise + handedPaise,
        differencePaise: one.differencePaise - handedPaise,
      }))
    }),
    'POST /member-desk/cable/complaints': does<ComplaintBody>(({ body, find }) => {
      const enrolment = find(enrolments, body.enrolmentId)
      // The account number and area are copied from the enrolment, and are null where it is not
      // kept or has no such fields.
      const { accountNo = null, area = null } = enrolment?.tradeFields ?? {}
      return adds(complaints, {
        ...body,
        number: '',
        customerName: enrolment?.customerName ?? null,
        phone: enrolment?.customerPhone ?? null,
        accountNo,
        area,
        status: 'OPEN',
        assignedTo: null,
        resolution: null,
      })
    }),
  },
  {
    begins: {
      '/member-desk/cable/day': () => ({ collectors: [] }),
      // Who was expected yesterday is expected today.
      '/member-desk/attendance': (last) =>
        last
          ? withCounts(
              (last as AttendanceDay).items.map((one) => ({
                ...one,
                present: false,
                markId: null,
              })),
            )
          : null,
    },
  },
)
