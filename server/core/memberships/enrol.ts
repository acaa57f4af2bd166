/*
 * Turns what was sent for a new enrolment into a stored record and its first draft bill. The
 * schemas clean the input; enrol then calls addEnrolment, which makes its checks before it writes,
 * and chargeFirst, which bills and writes the next due day back to the record. A refusal by the
 * checks reaches the caller with nothing stored, while one met in billing is kept as text on the
 * enrolment. So the record has to exist before its bill: the fee is tied to its id.
 */
import { dayPlus } from '#/billing/lawDays'
import { searchText } from '#/billing/searchText'
import { z } from 'zod'
import type { EnrolmentFields } from '#/desks/memberships/rules/enrolment'
import {
  billingModeOf,
  nextDueOnOrAfter,
  packValidTill,
  periodFromOn,
} from '#/desks/memberships/rules/enrolmentDates'
import { cleanMemberNo, nextMemberNo } from '#/desks/memberships/rules/enrolmentFacts'
import { isTermPlan } from '#/desks/memberships/rules/planProblem'
import { dayLabel } from '#/billing/upcomingRate'
import { day, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { Refusal, refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { cancelBill } from '../bills/cancel'
import { contacts } from '../parties/parties'
import {
  type Enrolled,
  type EnrolmentRecord,
  enrolments,
  isFromBefore,
  statusOf,
  todayIn,
} from './enrolments'
import { chargeFee, planLines, worthOf } from './fees'
import { chargeInstalment, checkInstalments, MOST_INSTALMENTS } from './instalments'
import { type Plan, planAsTold } from './plans'

/** What is left of the fields that were sent once the empty ones are gone. */
export const memberFields = z
  .record(z.string().max(60), z.string().trim().max(500))
  .nullable()
  .transform((sent): EnrolmentFields | null => {
    // Values are trimmed by now, so one of spaces alone goes too.
    const filled = Object.entries(sent ?? {}).filter(([, value]) => value !== '')
    return filled.length > 0 ? Object.fromEntries(filled) : null
  })

export const newEnrolment = z.object({
  contactId: text(100),
  feePlanId: text(100),
  startOn: day,
  tradeFields: memberFields.optional(),
  notes: text(300).nullish(),
  confirmDuplicate: z.boolean().optional(),
  /** The old register has the payment of the pack that runs. */
  paidBefore: z.boolean().optional(),
  instalments: z
    .array(
      z.looseObject({ amountPaise: paise.min(1), withGst: z.boolean().optional(), dueOn: day }),
    )
    .min(2)
    .max(MOST_INSTALMENTS)
    .nullish(),
})

type Asked = z.output<typeof newEnrolment>

/** A number that a card can carry. */
export function checkFields(fields: EnrolmentFields | null): EnrolmentFields | null {
  const typed = fields?.['memberNo']
  if (typed === undefined) return fields
  // What is stored is the cleaned form, not what was typed.
  const memberNo = cleanMemberNo(typed)
  if (memberNo) return { ...fields, memberNo }
  return refuse(
    422,
    'BAD_MEMBER_NO',
    'A member number has up to 20 letters and digits, like GYM-0012.',
  )
}

function withMemberNo(shop: Shop, { section }: Plan, fields: EnrolmentFields | null) {
  // Only a gym member without a number gets one made, even where no fields were sent at all.
  if (section !== 'gym' || fields?.['memberNo']) return checkFields(fields)
  // Cancelled enrolments count too, so their numbers are not given out as free. SQLite lets the
  // WHERE use the alias of the SELECT.
  const rows = shop.whole.rows<{ number: string }>(
    `SELECT json_extract(data, '$.tradeFields.memberNo') AS number FROM records
     WHERE business_id = :business AND kind = 'enrolment' AND number IS NOT NULL`,
  )
  return { ...fields, memberNo: nextMemberNo(rows.map(({ number }) => number)) }
}

/**
 * The stored status is never EXPIRED, so a pack that has run out is still in this list; whoever
 * minds that asks statusOf.
 */
const liveOf = (shop: Shop, contactId: string): Enrolled[] =>
  enrolments(shop.whole)
    .list({ where: { contactId } })
    .filter(({ status }) => status !== 'CANCELLED')

function checkNew(shop: Shop, plan: Plan, { contactId, startOn, confirmDuplicate }: Asked): void {
  const payer = contacts(shop).get(contactId)
  if (!plan.isActive) {
    refuse(409, 'PLAN_OFF', `${plan.name} takes no new enrolments. Choose another plan.`)
  }
  const { termFrom, termTill } = plan
  // Both end days belong to the term. A plan that lacks either of them is not checked.
  if (termFrom && termTill && (startOn < termFrom || startOn > termTill)) {
    refuse(
      422,
      'OUTSIDE_TERM',
      `The start day must be inside the term, ${dayLabel(termFrom)} to ${dayLabel(termTill)}.`,
    )
  }
  // A pack that has run out counts as well. Of these refusals, this is the one that
  // confirmDuplicate lifts.
  const isThere = liveOf(shop, contactId).some(({ feePlanId }) => feePlanId === plan.id)
  if (isThere && !confirmDuplicate) {
    refuse(409, 'ALREADY_ENROLLED', `${payer.displayName} is already on ${plan.name}.`)
  }
}

/** However the name was typed this time. */
const studentIn = (fields: EnrolmentFields | null | undefined): string =>
  searchText(fields?.['studentName'] ?? '')

/** A parent's second child pays less; the second course of the first one does not. */
function siblingOff(
  shop: Shop,
  plan: Plan,
  { contactId, tradeFields }: Asked,
): EnrolmentRecord['concession'] {
  if (plan.siblingDiscountBps === 0) return null
  const student = studentIn(tradeFields)
  // Without a student's name on the new enrolment, another running course of the same payer is
  // enough. With one, the names must differ, and an older enrolment that has no name counts as
  // different.
  const hasOther = liveOf(shop, contactId).some(
    (e) =>
      e.section === 'coaching' &&
      statusOf(shop, e) !== 'EXPIRED' &&
      (student === '' || studentIn(e.tradeFields) !== student),
  )
  // In basis points: 1000 takes 50000 paise off a price of 500000.
  return hasOther ? { kind: 'SIBLING', bps: plan.siblingDiscountBps } : null
}

function lastDayOn(plan: Plan, startOn: string): string | null {
  // A term ends for everybody on the same day, however late they start.
  if (isTermPlan(plan)) return plan.termTill
  return plan.durationDays ? packValidTill(startOn, plan.durationDays) : null
}

/** The bill of somebody who has none yet. */
export function chargeFirst(shop: Shop, e: Enrolled): Saved<Bill> {
  const { id, startOn, validTill } = e
  // Only the first part is billed here, and nextDueOn stays null: the later parts have due days of
  // their own.
  if (e.instalments) return chargeInstalment(shop, id, 1)
  const plan = planAsTold(shop, e.feePlanId)
  const isRecurring = billingModeOf(plan) === 'recurring'
  // Of somebody who came long ago, the period that runs is billed, and none of those before it.
  const periodFrom = isRecurring ? periodFromOn(startOn, plan.cycle, todayIn(shop)) : startOn
  // The search begins a day after periodFrom, or it could find that day itself. For a month from 5
  // March it starts at 6 March; a next due day of 5 April makes 4 April the last day billed.
  const nextDueOn = isRecurring
    ? nextDueOnOrAfter(startOn, plan.cycle, dayPlus(periodFrom, 1))
    : null
  // With no last day, periodFrom is left off the fee too, and its line names no period.
  const periodTo = nextDueOn ? dayPlus(nextDueOn, -1) : validTill
  // The joining fee is left out only for somebody from before the books whose billed period is
  // later than the first one.
  const bill = chargeFee(shop, {
    enrolmentId: id,
    kind: 'JOIN',
    name: `The first bill of ${plan.name}`,
    dueOn: periodFrom,
    periodFrom: periodTo && periodFrom,
    periodTo,
    worthPaise: worthOf(plan, e),
    lines: planLines(e, plan, {
      from: periodFrom,
      to: periodTo,
      isFirst: !(isFromBefore(shop, startOn) && periodFrom > startOn),
    }),
  })
  // Comes after the bill: if chargeFee throws, the period must not count as billed.
  enrolments(shop).change(id, { nextDueOn, billProblem: null })
  return bill
}

/** Somebody on a plan, without a bill yet. */
export function addEnrolment(shop: Shop, asked: Asked): Enrolled {
  const { contactId, startOn, notes = null, instalments = null } = asked
  const plan = planAsTold(shop, asked.feePlanId)
  checkNew(shop, plan, asked)
  if (instalments) checkInstalments(shop, plan, instalments)
  // The values are worked out before the record is added, so siblingOff cannot take the new
  // enrolment for the sibling. The agreed price is kept because a concession on the parts is
  // reckoned from it after the plan's price has changed.
  return enrolments(shop).add({
    section: plan.section,
    contactId,
    feePlanId: plan.id,
    startOn,
    tradeFields: withMemberNo(shop, plan, asked.tradeFields ?? null),
    notes,
    status: 'ACTIVE',
    validTill: lastDayOn(plan, startOn),
    nextDueOn: null,
    pausedOn: null,
    pausedUntil: null,
    pauseReason: null,
    pendingPlanId: null,
    pendingFrom: null,
    disconnectedOn: null,
    disconnectReason: null,
    cancelledOn: null,
    cancelReason: null,
    pack: 1,
    sessionsTotal: plan.sessions,
    sessions: [],
    concession: siblingOff(shop, plan, asked),
    instalments,
    ...(instalments && { agreedPaise: plan.pricePaise }),
    billProblem: null,
  })
}

/** Somebody is enrolled although the first bill could not be made: what is missing there can be put right. */
export function enrol(shop: Shop, asked: Asked): { id: string; billProblem: string | null } {
  const e = addEnrolment(shop, asked)
  try {
    const bill = chargeFirst(shop, e)
    // The bill is made and then cancelled, not skipped: that leaves a fee for the period and moves
    // nextDueOn past it. For a start day within the shop's own books, paidBefore changes nothing.
    if (asked.paidBefore && isFromBefore(shop, e.startOn)) {
      cancelBill(shop, bill.id, 'Paid in the old register')
    }
    return { id: e.id, billProblem: null }
  } catch (failure) {
    // Only a refusal has a text meant for the user; other errors go on to the caller.
    if (!(failure instanceof Refusal)) throw failure
    const { message: billProblem } = failure
    // It stays until chargeFirst succeeds for a plan without instalments, which sets it to null.
    enrolments(shop).change(e.id, { billProblem })
    return { id: e.id, billProblem }
  }
}
