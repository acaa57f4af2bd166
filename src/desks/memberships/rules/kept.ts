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

type TradeFields = Readonly<Record<string, string>>

interface EnrolBody {
  contactId: string
  feePlanId: string
  startOn: string
  tradeFields: TradeFields | null
  notes?: string
}

interface FeePlan {
  id: string
  name: string
  section: string
  cycle: string
  billingMode: string
  sessions: number | null
}

interface Payment {
  id: string
  receivedAt: string
  source: string
  amountPaise: number
}

interface Enrolment extends EnrolBody {
  id: string
  section: string
  status: 'ACTIVE' | 'EXPIRED' | 'PAUSED' | 'CANCELLED'
  customerName: string | null
  customerPhone: string | null
  planName: string
  cycle: string
  billingMode: string
  validTill: string | null
  nextDueOn: string | null
  billingNow: boolean
  pausedOn?: string | null
  pausedUntil?: string | null
  pauseReason?: string | null
  cancelReason?: string | null
  sessionsLeft: number | null
  sessions?: readonly { id: string; usedOn: string; note: string | null }[]
  /** Of one enrolment alone. */
  payments?: readonly Payment[]
}

const plans = keptList<FeePlan>({ route: '/fee-plans', fits: () => true })

const enrolments = keptList<Enrolment>({
  route: '/enrolments',
  also: ['/enrolments/due'],
  fits: ({ status, tradeFields, customerName, customerPhone, planName }, asked) =>
    isAsked(asked['status'], status) &&
    isAsked(asked['classBatch'], tradeFields?.['classBatch']) &&
    hasWords(
      asked['search'],
      customerName,
      customerPhone,
      planName,
      ...Object.values(tradeFields ?? {}),
    ),
})

interface Seen {
  enrolmentId: string
  memberNo?: string | null
  present: boolean
}

interface Attendance {
  counts: { present: number; absent: number; total: number }
  items: readonly Seen[]
}

/** Marks who came; a mark that is there already changes nothing. */
const present = (day: string, { day: today }: Written<unknown>, isMeant: (one: Seen) => boolean) =>
  rewrites<Attendance>('/member-desk/attendance', ({ counts, items }, asked) => {
    const isNew = (one: Seen) => isMeant(one) && !one.present
    const added = (asked['day'] ?? today) === day ? items.filter(isNew).length : 0
    if (added === 0) return {}
    return {
      counts: { ...counts, present: counts.present + added, absent: counts.absent - added },
      items: items.map((one) => (isNew(one) ? { ...one, present: true } : one)),
    }
  })

interface ReceiptBody {
  enrolmentId: string
  amountPaise: number
  source: string
  bookId?: string
  receiptNo?: string
}

interface ReceiptBook {
  id: string
  label: string
  collectorName: string
  nextNo: number
  left: number
}

interface Collector {
  collectorUserId: string
  name: string
  collectedCashPaise: number
  collectedOtherPaise: number
  handedPaise: number
  differencePaise: number
  receipts: readonly object[]
}

interface CollectorDay {
  collectors: readonly Collector[]
}

interface CollectionRow {
  id: string
  billState: string
  balanceDuePaise: number
}

interface CollectionSheet {
  areas: readonly { rows: readonly CollectionRow[] }[]
}

const books = keptList<ReceiptBook>({ route: '/member-desk/cable/books', fits: () => true })

const ofDay = (write: Written<unknown>, day: string, change: (one: Collector) => Collector) =>
  rewrites<CollectorDay>('/member-desk/cable/day', ({ collectors }, asked) =>
    (asked['day'] ?? write.day) === day ? { collectors: collectors.map(change) } : {},
  )

/** Who has paid at the door is not asked again at the next round. */
const collected = ({ enrolmentId, amountPaise }: ReceiptBody): Change =>
  rewrites<CollectionSheet>('/enrolments/collection', ({ areas }) => ({
    areas: areas.map((area) => ({
      ...area,
      rows: area.rows.map((row) => {
        if (row.id !== enrolmentId) return row
        const balanceDuePaise = Math.max(0, row.balanceDuePaise - amountPaise)
        return { ...row, balanceDuePaise, ...(balanceDuePaise === 0 && { billState: 'paid' }) }
      }),
    })),
  }))

function receipt(write: Written<ReceiptBody>): readonly Change[] {
  const { body, newId, at, find } = write
  const { enrolmentId, amountPaise, source, bookId, receiptNo } = body
  const receivedAt = new Date(at).toISOString()
  const book = bookId ? find(books, bookId) : undefined
  const isCash = source === 'CASH'
  return [
    changes(enrolments, enrolmentId, ({ payments }) =>
      payments ? { payments: [...payments, { id: newId, receivedAt, source, amountPaise }] } : {},
    ),
    collected(body),
    ...(book
      ? [
          changes(books, book.id, ({ nextNo, left }) => ({ nextNo: nextNo + 1, left: left - 1 })),
          // Whose book it is has taken the money.
          ofDay(write, write.day, (one) =>
            one.name === book.collectorName
              ? {
                  ...one,
                  collectedCashPaise: one.collectedCashPaise + (isCash ? amountPaise : 0),
                  collectedOtherPaise: one.collectedOtherPaise + (isCash ? 0 : amountPaise),
                  differencePaise: one.differencePaise + (isCash ? amountPaise : 0),
                  receipts: [
                    ...one.receipts,
                    {
                      id: newId,
                      receiptNo: receiptNo ?? String(book.nextNo),
                      bookLabel: book.label,
                      customerName: find(enrolments, enrolmentId)?.customerName,
                      source,
                      amountPaise,
                    },
                  ],
                }
              : one,
          ),
        ]
      : []),
  ]
}

interface ComplaintBody {
  enrolmentId: string
  category: string
  description: string
}

interface Complaint extends ComplaintBody {
  id: string
  number: string
  customerName: string | null
  accountNo: string | null
  area: string | null
  phone: string | null
  status: 'OPEN' | 'ASSIGNED' | 'CLOSED'
  assignedTo: string | null
  resolution: string | null
}

const complaints = keptList<Complaint>({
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
      return adds(enrolments, {
        ...body,
        section: plan?.section ?? '',
        status: 'ACTIVE',
        customerName: customer?.name ?? null,
        customerPhone: customer?.phone ?? null,
        planName: plan?.name ?? '',
        cycle: plan?.cycle ?? '',
        billingMode: plan?.billingMode ?? '',
        validTill: null,
        nextDueOn: null,
        billingNow: true,
        sessionsLeft: plan?.sessions ?? null,
        sessions: [],
        payments: [],
      })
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
        sessionsLeft: sessionsLeft === null ? null : sessionsLeft - 1,
        ...(sessions && {
          sessions: [...sessions, { id: newId, usedOn: day, note: body.note ?? null }],
        }),
      })),
    ),
    'POST /enrolments/{id}/attendance': does<{ day?: string }>((write) =>
      present(write.body.day ?? write.day, write, (one) => one.enrolmentId === write.id),
    ),
    'POST /member-desk/attendance/scan': does<{ code: string }>((write) =>
      present(write.day, write, ({ memberNo }) => memberNo === write.body.code),
    ),
    'POST /member-desk/cable/collect': does<ReceiptBody>(receipt),
    'POST /member-desk/cable/handover': does<{
      collectorUserId: string
      day: string
      handedPaise: number
    }>((write) => {
      const { collectorUserId, day, handedPaise } = write.body
      return ofDay(write, day, (one) =>
        one.collectorUserId === collectorUserId
          ? {
              ...one,
              handedPaise: one.handedPaise + handedPaise,
              differencePaise: one.differencePaise - handedPaise,
            }
          : one,
      )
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
