import { dayPlus, daysApart } from '#/billing/lawDays'
import { trk } from '#/i18n/tr'
import { addMonths, isDay } from '#/sell/bill/rules/instalments'
import type { BillingMode, EnrolmentStatus } from './enrolment'

type Day = string | null | undefined

const MONTHS: Readonly<Record<string, number>> = {
  MONTHLY: 1,
  QUARTERLY: 3,
  HALF_YEARLY: 6,
  YEARLY: 12,
}

const MOST_STEPS = 1200
/** Who has not come back after these days begins anew. */
export const RENEWAL_DAYS_BACK = 60
const LONGEST_FREEZE_DAYS = 366

/** A plan with days is a pack, whatever its cycle. */
export function billingModeOf(plan: {
  durationDays?: number | null | undefined
  cycle: string
}): BillingMode {
  if ((plan.durationDays ?? 0) > 0) return 'pack'
  return plan.cycle === 'ONE_TIME' ? 'once' : 'recurring'
}

export const cycleMonths = (cycle: string): number => MONTHS[cycle] ?? 0

/** The first day counts: 30 days from 1 March end on the 30th. */
export const packValidTill = (startOn: string, days: number): string =>
  dayPlus(startOn, Math.max(1, days) - 1)

/** Without a gap where it is renewed in time; a pack that lapsed starts again today. */
export function renewalStart(validTill: Day, today: string): string {
  const next = validTill ? dayPlus(validTill, 1) : today
  return next < today ? today : next
}

/** Always counted from the first day, so that the 31st comes back after a shorter month. */
export function nextDueOnOrAfter(startOn: string, cycle: string, day: string): string {
  const months = cycleMonths(cycle)
  if (months === 0) return startOn
  let due = startOn
  for (let step = 1; due < day && step <= MOST_STEPS; step += 1) {
    due = addMonths(startOn, months * step)
  }
  return due
}

/** The first day of the period that runs; of somebody who has yet to start, of the first one. */
export function periodFromOn(startOn: string, cycle: string, day: string): string {
  let from = startOn
  for (;;) {
    const next = nextDueOnOrAfter(startOn, cycle, dayPlus(from, 1))
    if (next > day || next === from) return from
    from = next
  }
}

export function enrolmentStatusOn(
  status: EnrolmentStatus,
  validTill: Day,
  day: string,
): EnrolmentStatus {
  if (status === 'CANCELLED' || status === 'PAUSED') return status
  return validTill && validTill < day ? 'EXPIRED' : 'ACTIVE'
}

export const daysLeft = (validTill: Day, today: string): number | null =>
  validTill ? daysApart(today, validTill) : null

/** A pack gets the days back on which it was frozen. */
export const validTillAfterPause = (
  validTill: Day,
  pausedOn: string,
  resumedOn: string,
): string | null =>
  validTill ? dayPlus(validTill, Math.max(0, daysApart(pausedOn, resumedOn))) : null

/** Why something cannot be done with an enrolment. */
export function enrolmentActionProblem(
  status: string,
  action: string,
  billingMode: string,
  reason = '',
  hasEnded = false,
): string | null {
  if (status === 'CANCELLED') return trk('This enrolment is cancelled')
  if (action === 'pause') {
    if (status === 'PAUSED') return trk('This enrolment is already paused')
    if (billingMode === 'once') return trk('A one-time fee cannot be paused')
    return hasEnded ? trk('This pack has already ended: renew it instead of freezing it') : null
  }
  if (action === 'resume') return status === 'PAUSED' ? null : trk('This enrolment is not paused')
  if (action === 'cancel') return reason.trim() ? null : trk('Say why it is cancelled')
  return status === 'PAUSED' ? trk('Resume it first') : null
}

export function dueForRenewal(
  validTill: Day,
  today: string,
  daysAhead: number,
  daysBack = RENEWAL_DAYS_BACK,
): boolean {
  const left = daysLeft(validTill, today)
  return left !== null && left <= daysAhead && left >= -daysBack
}

export function freezeUntilProblem(until: unknown, today: string): string | null {
  if (!isDay(until)) return trk('Choose a real end day for the freeze')
  if (until <= today) return trk('The freeze must end after today')
  return until > dayPlus(today, LONGEST_FREEZE_DAYS)
    ? trk('A freeze can be one year at most')
    : null
}
