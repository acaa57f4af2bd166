import { z } from 'zod'
import { daysApart } from '#/billing/lawDays'
import {
  billingModeOf,
  freezeUntilProblem,
  nextDueOnOrAfter,
  validTillAfterPause,
} from '#/desks/memberships/rules/enrolmentDates'
import { day, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkAction, type Enrolled, enrolments, todayIn } from './enrolments'
import { dropPeriodsAfter, planOf } from './fees'
import { plans } from './plans'

export const pauseInput = z.object({ until: day.nullish(), reason: text(200).nullish() })

/** No bill is made while it lasts, and a pack gets its days back. */
export function pause(
  shop: Shop,
  id: string,
  { until = null, reason = null }: z.output<typeof pauseInput>,
): Enrolled {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'pause')
  const today = todayIn(shop)
  const problem = until && freezeUntilProblem(until, today)
  if (problem) refuse(422, 'BAD_FREEZE', problem)
  return enrolments(shop).change(id, {
    status: 'PAUSED',
    pausedOn: today,
    pausedUntil: until,
    pauseReason: reason,
    nextDueOn: dropPeriodsAfter(shop, id, today) ?? e.nextDueOn,
  })
}

const NOT_PAUSED = {
  status: 'ACTIVE',
  pausedOn: null,
  pausedUntil: null,
  pauseReason: null,
} as const

/**
 * Where the bills of a plan go on. The months away are never billed. Whoever comes back within one pays for the rest
 * of it, less the days away that the last bill has taken already: else three days around a bill day made a month
 * free. A connection that was cut has its own fee for being put back.
 */
function billedFrom(e: Enrolled, from: string): Partial<Enrolled> {
  const { startOn, pausedOn, nextDueOn, paidAhead, disconnectedOn } = e
  if (!nextDueOn) return {}
  // By the month, also where a bill is for a longer time: else the rest of a year would be free.
  const next = nextDueOnOrAfter(startOn, 'MONTHLY', nextDueOn > from ? nextDueOn : from)
  const paidDays = Math.max(0, daysApart(pausedOn ?? from, nextDueOn)) + (paidAhead ?? 0)
  const isBack = !disconnectedOn && nextDueOn <= from && daysApart(from, next) > paidDays
  return isBack ? { nextDueOn: from, paidAhead: paidDays } : { nextDueOn: next, paidAhead: null }
}

export function goOn(shop: Shop, e: Enrolled, from: string): Enrolled {
  const { pausedOn, validTill } = e
  const isRecurring = billingModeOf(planOf(shop, e)) === 'recurring'
  return enrolments(shop).change(e.id, {
    ...NOT_PAUSED,
    validTill:
      isRecurring || !pausedOn ? validTill : validTillAfterPause(validTill, pausedOn, from),
    ...billedFrom(e, from),
  })
}

export function resume(shop: Shop, id: string): Enrolled {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'resume')
  if (e.disconnectedOn) {
    refuse(409, 'DISCONNECTED', 'The connection is cut: use Reconnect, which bills the fee for it.')
  }
  return goOn(shop, e, todayIn(shop))
}

export function cancel(shop: Shop, id: string, reason: string): Enrolled {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'cancel', reason)
  const today = todayIn(shop)
  dropPeriodsAfter(shop, id, today)
  return enrolments(shop).change(id, {
    ...NOT_PAUSED,
    status: 'CANCELLED',
    cancelledOn: today,
    cancelReason: reason,
    nextDueOn: null,
    pendingPlanId: null,
    pendingFrom: null,
  })
}

/** Another plan for the bills from a day on; the plan that it is on takes back a change that waits. */
export function changePlan(
  shop: Shop,
  id: string,
  { feePlanId, effectiveOn }: { feePlanId: string; effectiveOn: string },
): Enrolled {
  const e = enrolments(shop).get(id)
  if (e.status === 'CANCELLED') checkAction(shop, e, 'change')
  if (feePlanId === e.feePlanId) {
    return enrolments(shop).change(id, { pendingPlanId: null, pendingFrom: null })
  }
  const [plan, before] = [plans(shop).get(feePlanId), planOf(shop, e)]
  const isLike = [plan, before].every((one) => billingModeOf(one) === 'recurring')
  if (!isLike || plan.section !== e.section) {
    refuse(
      409,
      'PLAN_UNLIKE',
      'Only a plan with a bill every period can take the place of another one.',
    )
  }
  if (!plan.isActive) {
    refuse(409, 'PLAN_OFF', `${plan.name} takes no new enrolments. Choose another plan.`)
  }
  if (effectiveOn < todayIn(shop)) {
    refuse(422, 'DAY_PAST', 'The new plan can begin today or later.')
  }
  return effectiveOn === todayIn(shop)
    ? enrolments(shop).change(id, { feePlanId, pendingPlanId: null, pendingFrom: null })
    : enrolments(shop).change(id, { pendingPlanId: feePlanId, pendingFrom: effectiveOn })
}
