import { indiaDay } from '#/billing/indiaDay'
import type {
  Concession,
  EnrolmentFields,
  EnrolmentSection,
  EnrolmentStatus,
  EnrolmentVisit,
  PlannedInstalment,
} from '#/desks/memberships/rules/enrolment'
import { enrolmentActionProblem, enrolmentStatusOn } from '#/desks/memberships/rules/enrolmentDates'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { billingModeOf } from '#/desks/memberships/rules/enrolmentDates'
import { plans } from './plans'

export interface Visit extends EnrolmentVisit {
  /** Of which pack it was. */
  pack: number
}

export interface EnrolmentRecord {
  section: EnrolmentSection
  /** Who pays. */
  contactId: string
  feePlanId: string
  startOn: string
  tradeFields: EnrolmentFields | null
  notes: string | null
  /** Whether a pack has run out is told by its last day alone. */
  status: Exclude<EnrolmentStatus, 'EXPIRED'>
  validTill: string | null
  /** The first day of the next period that is not billed yet; of recurring plans alone. */
  nextDueOn: string | null
  /** How many days are paid already of the part of a month that begins with a comeback; else null. */
  paidAhead?: number | null
  pausedOn: string | null
  pausedUntil: string | null
  pauseReason: string | null
  pendingPlanId: string | null
  pendingFrom: string | null
  disconnectedOn: string | null
  disconnectReason: string | null
  cancelledOn: string | null
  cancelReason: string | null
  /** The number of the pack that runs: sessions count within one. */
  pack: number
  sessionsTotal: number | null
  /** The newest first. */
  sessions: readonly Visit[]
  concession: Concession | null
  /** The whole fee in its parts, where it was agreed to be paid so. */
  instalments: readonly PlannedInstalment[] | null
  /** What the plan cost when that was agreed. */
  agreedPaise?: number
  /** Why the clock could not make the last bill. */
  billProblem: string | null
}

export type Enrolled = Saved<EnrolmentRecord>

export const enrolments = (shop: Shop) => shop.records<EnrolmentRecord>('enrolment', 'Enrolment')

export const ENROLMENT_INDEXES = `
  CREATE INDEX IF NOT EXISTS fees_by_enrolment ON records (business_id, json_extract(data, '$.enrolmentId'))
    WHERE kind = 'enrolmentFee';
  CREATE INDEX IF NOT EXISTS fees_by_bill ON records (business_id, json_extract(data, '$.invoiceId'))
    WHERE kind = 'enrolmentFee';
`

/** The day on which what is asked was done in the shop. */
export const todayIn = (shop: Shop): string => indiaDay(shop.madeAt())

/** From before the shop kept its books here: what was paid then stands in the old register. */
export const isFromBefore = (shop: Shop, day: string): boolean =>
  day < indiaDay(businessOf(shop).createdAt)

export const statusOf = (shop: Shop, { status, validTill }: EnrolmentRecord): EnrolmentStatus =>
  enrolmentStatusOn(status, validTill, todayIn(shop))

/** Refuses what an enrolment does not admit as it stands. */
export function checkAction(shop: Shop, e: EnrolmentRecord, action: string, reason = ''): void {
  const status = statusOf(shop, e)
  const mode = billingModeOf(plans(shop).get(e.feePlanId))
  const hasEnded = mode === 'pack' && status === 'EXPIRED'
  const problem = enrolmentActionProblem(status, action, mode, reason, hasEnded)
  if (problem) refuse(409, 'ENROLMENT_STEP', problem)
}

export const sessionsLeft = ({ pack, sessionsTotal, sessions }: EnrolmentRecord): number | null =>
  sessionsTotal === null
    ? null
    : sessionsTotal - sessions.filter((one) => one.pack === pack && !one.voidedAt).length
