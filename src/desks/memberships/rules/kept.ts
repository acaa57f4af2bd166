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
import type { EnrolBody, Enrolment, EnrolmentRow, FeePlan } from './enrolment'
import { packValidTill } from './enrolmentDates'
import type { CollectionRow, CollectionSheet, FeesDue } from './fees'

const sumOf = <Row>(rows: readonly Row[], paise: (row: Row) => number): number =>
  rows.reduce((sum, row) => sum + paise(row), 0)

/** A list says less of an enrolment than the page of one. */
type Kept = EnrolmentRow & Partial<Enrolment>

const plans = keptList<FeePlan>({ route: '/fee-plans', fits: () => true })

const enrolments = keptList<Kept>({
  route: '/enrolments',
  also: ['/enrolments/due'],
  givesAll: true,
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

/** Marks who came; a mark that is there already changes nothing. */
const present = (
  day: string,
  { day: today }: Written<unknown>,
  isMeant: (one: AttendanceRow) => boolean,
) =>
  rewrites<AttendanceDay>('/member-desk/attendance', ({ counts, items }, asked) => {
    const isNew = (one: AttendanceRow) => isMeant(one) && !one.present
    const added = (asked['day'] ?? today) === day ? items.filter(isNew).length : 0
    if (added === 0) return {}
    return {
      counts: { ...counts, present: counts.present + added, absent: counts.absent - added },
      items: items.map((one) => (isNew(one) ? { ...one, present: true } : one)),
    }
  })

/** Somebody who was here today is so on their own page, too. */
const seen = (id: string, day: string): Change =>
  rewrites<{ count: number; items: readonly { day: string }[] }>(
    `/enrolments/${id}/attendance`,
    ({ count, items }) =>
      items.some((one) => one.day === day) ? {} : { count: count + 1, items: [{ day }, ...items] },
  )

const books = keptList<ReceiptBook>({ route: '/member-desk/cable/books', fits: () => true })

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
        if (row.id !== enrolmentId || row.billState !== 'due') return row
        const balanceDuePaise = Math.max(0, row.balanceDuePaise - amountPaise)
        return { ...row, balanceDuePaise, ...(balanceDuePaise === 0 && { billState: 'paid' }) }
      })
      return {
        ...area,
        rows,
        unpaid: rows.filter(({ billState }) => billState !== 'paid').length,
        dueTotalPaise: sumOf(rows, (row) => row.balanceDuePaise),
      }
    })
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
  let left = amountPaise
  return rows.map((row) => {
    const part = isMeant(row) ? Math.min(left, row.balanceDuePaise) : 0
    left -= part
    return part > 0 ? { ...row, balanceDuePaise: row.balanceDuePaise - part } : row
  })
}

const paidFees = ({ enrolmentId, amountPaise }: DoorReceiptBody): Change =>
  rewrites<FeesDue>('/enrolments/fees-due', ({ items }) => ({
    items: afterPaying(items, amountPaise, (row) => row.enrolmentId === enrolmentId).filter(
      ({ balanceDuePaise }) => balanceDuePaise > 0,
    ),
  }))

/** On the page of a subscriber the newest comes first. */
const paidBills = (bills: Enrolment['bills'], amountPaise: number): Enrolment['bills'] =>
  afterPaying([...bills].reverse(), amountPaise, ({ status }) => status === 'ISSUED').reverse()

function receipt(write: Written<DoorReceiptBody>): readonly Change[] {
  const { body, newId, at, find } = write
  const { enrolmentId, amountPaise, source, bookId, receiptNo } = body
  const receivedAt = new Date(at).toISOString()
  const book = bookId ? find(books, bookId) : undefined
  const isCash = source === 'CASH'
  return [
    changes(enrolments, enrolmentId, ({ bills, payments }) => ({
      ...(bills && { bills: paidBills(bills, amountPaise) }),
      ...(payments && {
        payments: [{ id: newId, receivedAt, source, amountPaise }, ...payments],
      }),
    })),
    collected(body),
    paidFees(body),
    ...(book
      ? [
          changes(books, book.id, ({ nextNo, left }) => ({ nextNo: nextNo + 1, left: left - 1 })),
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
  fits: ({ status, enrolmentId }, asked) =>
    isAsked(asked['enrolmentId'], enrolmentId) &&
    (asked['status'] === 'live' ? status !== 'CLOSED' : isAsked(asked['status'], status)),
})

/** Members, students and subscribers, and the rounds from door to door. */
export const memberships = deskKeep(
  ['/enrolments', '/member-desk', '/fee-plans', '/enrolment-classes'],
  {
    'POST /enrolments': does<EnrolBody>(({ body, known, find }) => {
      const [customer, plan] = [known(body.contactId), find(plans, body.feePlanId)]
      const { contactId, feePlanId, startOn, tradeFields = null, notes = null } = body
      const { sessions = null, durationDays = null } = plan ?? {}
      return adds(enrolments, {
        contactId,
        feePlanId,
        startOn,
        tradeFields,
        notes,
        section: plan?.section ?? 'gym',
        status: 'ACTIVE',
        customerName: customer?.name ?? null,
        customerPhone: customer?.phone ?? null,
        reminderPhone: null,
        planName: plan?.name ?? '',
        plan: plan ?? {},
        cycle: plan?.cycle ?? 'MONTHLY',
        billingMode: plan?.billingMode ?? 'pack',
        validTill: durationDays ? packValidTill(startOn, durationDays) : (plan?.termTill ?? null),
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
      } satisfies Omit<Enrolment, 'id'>)
    }),
    'PATCH /enrolments/{id}': does<Partial<Enrolment>>(({ id, body }) =>
      changes(enrolments, id, body),
    ),
    // Until the server has billed it, it is not renewed again.
    'POST /enrolments/{id}/renew': does(({ id }) => changes(enrolments, id, { billingNow: true })),
    'POST /enrolments/{id}/pause': does<{ until?: string; reason?: string }>(
      ({ id, day, body: { until, reason } }) =>
        changes(enrolments, id, {
          status: 'PAUSED',
          nextDueOn: null,
          pausedOn: day,
          pausedUntil: until ?? null,
          pauseReason: reason ?? null,
        }),
    ),
    'POST /enrolments/{id}/resume': does(({ id }) =>
      changes(enrolments, id, { status: 'ACTIVE', pausedOn: null, pausedUntil: null }),
    ),
    'POST /enrolments/{id}/cancel': does<{ reason: string }>(({ id, body: { reason } }) =>
      changes(enrolments, id, { status: 'CANCELLED', cancelReason: reason }),
    ),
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
      const day = write.body.day ?? write.day
      return [present(day, write, (one) => one.enrolmentId === write.id), seen(write.id, day)]
    }),
    'POST /member-desk/attendance/scan': does<{ code: string }>((write) =>
      present(
        write.day,
        write,
        (one) => matchScan([one], write.body.code, ({ memberNo }) => [memberNo]) !== null,
      ),
    ),
    'POST /member-desk/cable/collect': does<DoorReceiptBody>(receipt),
    'POST /member-desk/cable/handover': does<Handover>((write) => {
      const { collectorUserId, day, handedPaise } = write.body
      return ofDay(write, day, { collectorUserId, name: '' }, (one) => ({
        handedPaise: one.handedPaise + handedPaise,
        differencePaise: one.differencePaise - handedPaise,
      }))
    }),
    'POST /member-desk/cable/complaints': does<ComplaintBody>(({ body, find }) => {
      const enrolment = find(enrolments, body.enrolmentId)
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
)
