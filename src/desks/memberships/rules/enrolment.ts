import { trk } from '#/i18n/tr'

export const ENROLMENT_SECTIONS = ['gym', 'coaching', 'subscription'] as const
export type EnrolmentSection = (typeof ENROLMENT_SECTIONS)[number]

export const SECTION_WORDS: Readonly<Record<EnrolmentSection, string>> = {
  gym: trk('Gym & fitness'),
  coaching: trk('Coaching & tuition'),
  subscription: trk('Cable TV & internet'),
}

export const FEE_CYCLES = ['MONTHLY', 'QUARTERLY', 'HALF_YEARLY', 'YEARLY', 'ONE_TIME'] as const
export type FeeCycle = (typeof FEE_CYCLES)[number]

export const CYCLE_WORDS: readonly (readonly [FeeCycle, string])[] = [
  ['MONTHLY', trk('Monthly')],
  ['QUARTERLY', trk('Every 3 months')],
  ['HALF_YEARLY', trk('Every 6 months')],
  ['YEARLY', trk('Yearly')],
  ['ONE_TIME', trk('One time')],
]

export const cycleWord = (cycle: string): string =>
  CYCLE_WORDS.find(([one]) => one === cycle)?.[1] ?? '—'

/** A pack is paid up front and renewed by hand, a recurring plan gets a bill every cycle. */
export type BillingMode = 'pack' | 'recurring' | 'once'

export const ENROLMENT_STATUSES = ['ACTIVE', 'EXPIRED', 'PAUSED', 'CANCELLED'] as const
export type EnrolmentStatus = (typeof ENROLMENT_STATUSES)[number]

export const STATUS_WORDS: Readonly<Record<EnrolmentStatus, string>> = {
  ACTIVE: trk('Active'),
  EXPIRED: trk('Expired'),
  PAUSED: trk('Paused'),
  CANCELLED: trk('Cancelled'),
}

/** By these an enrolment is found when a card is scanned. */
export const CARD_KEYS = ['memberNo', 'accessCardNo', 'accountNo', 'deviceSerial'] as const

export type EnrolmentFields = Readonly<Record<string, string>>

/** What every list of enrolments says of one. */
export interface EnrolmentRow {
  id: string
  section: EnrolmentSection
  status: EnrolmentStatus
  /** Who pays. */
  customerName: string | null
  customerPhone: string | null
  /** Where reminders go, if not to the one who pays. */
  reminderPhone: string | null
  planName: string
  cycle: FeeCycle
  billingMode: BillingMode
  /** The last day of a pack or a term; null for a plan without an end. */
  validTill: string | null
  nextDueOn: string | null
  tradeFields: EnrolmentFields | null
}

export interface EnrolmentsPage {
  items: readonly EnrolmentRow[]
  counts: Readonly<Record<EnrolmentStatus, number>>
  pagination: { page: number; limit: number; total: number; totalPages: number }
}

/** With the days to `validTill`, negative once it has ended. */
export interface RenewalRow extends EnrolmentRow {
  daysLeft: number | null
}

export interface EnrolmentBill {
  id: string
  /** Null for a draft. */
  invoiceNumber: string | null
  invoiceDate: string
  status: 'DRAFT' | 'ISSUED' | 'CANCELLED'
  kind: 'JOIN' | 'REPEAT' | 'INSTALMENT' | 'EXTRA'
  periodFrom: string | null
  periodTo: string | null
  totalPaise: number
  balanceDuePaise: number
  /** It is cancelled, and nothing else bills what it was for. */
  isFree?: boolean
}

export interface EnrolmentPayment {
  id: string
  receivedAt: string
  source: string
  amountPaise: number
}

export interface EnrolmentVisit {
  id: string
  usedOn: string
  note: string | null
  /** Set when it was undone. */
  voidedAt: string | null
}

export const CONCESSION_KINDS = ['CONCESSION', 'SIBLING', 'SCHOLAR'] as const
export type ConcessionKind = (typeof CONCESSION_KINDS)[number]

export const CONCESSION_WORDS: readonly (readonly [ConcessionKind, string])[] = [
  ['CONCESSION', trk('Concession')],
  ['SIBLING', trk('Sibling discount')],
  ['SCHOLAR', trk('Scholarship')],
]

export interface Concession {
  kind: ConcessionKind
  bps?: number
  paise?: number
  reason?: string | null
}

/** A pack that may be billed next. */
export interface Renewal {
  /** It is the one that runs, whose bill was cancelled. */
  again: boolean
  from: string
  to: string
}

export interface Enrolment extends EnrolmentRow {
  updatedAt?: string
  contactId: string
  feePlanId: string
  plan: { seats?: number; reconnectFeePaise?: number | null }
  startOn: string
  notes: string | null
  /** PNG or JPEG, as a data address. */
  photo: string | null
  pausedOn: string | null
  pausedUntil: string | null
  pauseReason: string | null
  pendingPlanId: string | null
  pendingPlanName: string | null
  pendingFrom: string | null
  /** A renewal is under way, or its draft waits: it is not renewed again. */
  billingNow: boolean
  /** Two where somebody has to say which is meant, the likelier one first. */
  renewals?: readonly Renewal[]
  /** Why the bill of the last period could not be made by itself. */
  billProblem: string | null
  /** The first pack was credited in full, and nobody has made another bill. */
  isGivenBack?: boolean
  /** Of a subscriber: while the connection is cut. */
  disconnectedOn: string | null
  disconnectReason: string | null
  cancelReason: string | null
  /** Null where the plan counts no sessions. */
  sessionsTotal: number | null
  sessionsLeft: number | null
  sessions: readonly EnrolmentVisit[]
  concession: Concession | null
  bills: readonly EnrolmentBill[]
  payments: readonly EnrolmentPayment[]
}

export interface FeePlan {
  id: string
  updatedAt?: string
  name: string
  section: EnrolmentSection
  /** Its SAC code decides the GST. */
  serviceItemId: string
  pricePaise: number
  cycle: FeeCycle
  /** The days of a pack. */
  durationDays: number | null
  billingMode: BillingMode
  joiningServiceItemId: string | null
  joiningFeePaise: number | null
  /** People covered by one fee. */
  seats: number
  sessions: number | null
  siblingDiscountBps: number
  /** Takes new enrolments. */
  isActive: boolean
  termFrom: string | null
  termTill: string | null
  reconnectFeePaise: number | null
  /** Whether its prices hold the GST: as it was meant when the plan was made. */
  priceIncludesTax?: boolean
  enrolled?: number
}

export type FeePlanBody = Omit<
  FeePlan,
  'id' | 'updatedAt' | 'billingMode' | 'priceIncludesTax' | 'enrolled'
>

/** A class or batch of a coaching centre, an area or route of an operator. */
export interface EnrolmentClass {
  id: string
  name: string
  isActive: boolean
  students?: number
}

/** Where classes are kept, and where areas are. */
export type ClassSection = 'coaching' | 'subscription'

/** One part of a fee, as the server planned it. Whatever else it says of the part goes back unchanged. */
export interface PlannedInstalment {
  amountPaise: number
  /** It is what its bill comes to. Parts that were agreed before had their GST on top. */
  withGst?: boolean | undefined
  dueOn: string
}

export interface EnrolBody {
  contactId: string
  feePlanId: string
  startOn: string
  tradeFields?: EnrolmentFields | null
  notes?: string
  /** Somebody said to enrol the customer on the same plan again. */
  confirmDuplicate?: true
  paidBefore?: true
  instalments?: readonly PlannedInstalment[]
}

export interface Enrolled {
  id: string
  /** Why the first bill was not made; the enrolment is there all the same. */
  billProblem?: string | null
}

/** A server's bill, as it is opened from the desk. */
export interface BillRef {
  id: string
  status: string
}
