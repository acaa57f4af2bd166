import { dayPlus, daysApart } from '#/billing/lawDays'
import {
  billingModeOf,
  cycleMonths,
  nextDueOnOrAfter,
} from '#/desks/memberships/rules/enrolmentDates'
import { addMonths } from '#/sell/bill/rules/instalments'
import { Refusal } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { takeMakerOf } from '../bills/makerOf'
import { type Enrolled, enrolments, todayIn } from './enrolments'
import { chargeFee, planLines, planOf } from './fees'
import { goOn } from './move'

const monthOf = (day: string): number => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7))

/** Counted from the first day, so that the 31st comes back after a shorter month. */
const dayAfter = (startOn: string, dueOn: string, cycle: string): string =>
  addMonths(startOn, monthOf(dueOn) - monthOf(startOn) + cycleMonths(cycle))

/** The plan from whose day on its bills are made. */
function onPlanOf(shop: Shop, e: Enrolled, day: string): Enrolled {
  const { pendingPlanId, pendingFrom } = e
  if (!pendingPlanId || !pendingFrom || pendingFrom > day) return e
  return enrolments(shop).change(e.id, {
    feePlanId: pendingPlanId,
    pendingPlanId: null,
    pendingFrom: null,
  })
}

/** The rest of a month after a freeze, as a part of what the plan costs. */
function restOfMonth({ startOn, paidAhead }: Enrolled, cycle: string, from: string) {
  if (typeof paidAhead !== 'number') return null
  const nextDueOn = nextDueOnOrAfter(startOn, 'MONTHLY', from)
  const monthFrom = addMonths(startOn, monthOf(nextDueOn) - monthOf(startOn) - 1)
  const days = daysApart(from, nextDueOn) - paidAhead
  const share = [days, daysApart(monthFrom, nextDueOn) * cycleMonths(cycle)] as const
  return { nextDueOn, terms: { share, about: `${days} ${days === 1 ? 'day' : 'days'}` } }
}

function chargePeriod(shop: Shop, e: Enrolled, from: string): Enrolled {
  const plan = planOf(shop, e)
  const rest = restOfMonth(e, plan.cycle, from)
  const nextDueOn = rest?.nextDueOn ?? dayAfter(e.startOn, from, plan.cycle)
  const to = dayPlus(nextDueOn, -1)
  const bill = chargeFee(
    shop,
    {
      enrolmentId: e.id,
      kind: 'REPEAT',
      name: `${plan.name} from ${from}`,
      dueOn: from,
      periodFrom: from,
      periodTo: to,
      share: rest?.terms.share,
      lines: planLines(e, plan, { from, to, ...rest?.terms }),
    },
    true,
  )
  takeMakerOf(shop, bill.id, { kind: 'enrolment', id: e.id })
  return enrolments(shop).change(e.id, { nextDueOn, paidAhead: null, billProblem: null })
}

function bringUpToDate(shop: Shop, found: Enrolled, today: string): void {
  let e = found
  if (e.status === 'PAUSED' && e.pausedUntil && e.pausedUntil <= today) {
    e = goOn(shop, e, e.pausedUntil)
  }
  while (e.status === 'ACTIVE' && e.nextDueOn && e.nextDueOn <= today) {
    e = onPlanOf(shop, e, e.nextDueOn)
    if (billingModeOf(planOf(shop, e)) !== 'recurring') return
    e = chargePeriod(shop, e, e.nextDueOn!)
  }
  onPlanOf(shop, e, today)
}

/**
 * What has begun by the time of which a phone tells is billed before the enrolment stops: what waited without a signal
 * comes all at once, with no minute in between for the clock.
 */
export function catchUp(shop: Shop, id: string): void {
  const e = enrolments(shop).get(id)
  try {
    bringUpToDate(shop, e, todayIn(shop))
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure
    if (e.billProblem !== failure.message) {
      enrolments(shop).change(id, { billProblem: failure.message })
    }
  }
}

/**
 * Ends the freezes whose day has come, and makes the bills of the periods that have begun, also of days on
 * which this server was off. What stops one bill stops no other: it is told with its enrolment.
 */
export function runEnrolments(shop: Shop): void {
  const today = todayIn(shop)
  const due = shop.rows<{ id: string }>(
    `SELECT id FROM records
     WHERE business_id = :business AND kind = 'enrolment' AND (
       (json_extract(data, '$.status') = 'ACTIVE' AND json_extract(data, '$.nextDueOn') <= :today)
       OR (json_extract(data, '$.status') = 'PAUSED' AND json_extract(data, '$.pausedUntil') <= :today)
       OR json_extract(data, '$.pendingFrom') <= :today)`,
    { today },
  )
  for (const { id } of due) catchUp(shop, id)
}
