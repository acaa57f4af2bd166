import { dayPlus, daysApart } from '#/billing/lawDays'
import { renewalStart } from '#/desks/memberships/rules/enrolmentDates'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Enrolled, enrolments, todayIn } from './enrolments'
import { type Fee, fees, feesOf, type PackStep } from './feeRecords'

/** The pack that runs once one is undone: the one before it may have been undone earlier. */
function packBefore(
  shop: Shop,
  enrolmentId: string,
  { number, before }: PackStep,
): Pick<Enrolled, 'feePlanId' | 'sessionsTotal' | 'pack'> {
  const earlier = feesOf(shop, enrolmentId).filter((fee) => fee.step?.number === number - 1)
  const undone = earlier.some(({ invoiceId }) => invoiceId) ? undefined : earlier.at(-1)?.step
  return undone ? packBefore(shop, enrolmentId, undone) : { ...before, pack: number - 1 }
}

/**
 * A pack that was undone is not any more: what the next one had kept of its days goes back. Where that was undone, too,
 * the one after it may have kept some of them. Gives the days that no pack has.
 */
function takeFromNext(shop: Shop, id: string, days: number): number {
  const { step, invoiceId } = fees(shop).get(id)
  if (!step) return days
  const { keptBy } = step
  const further = invoiceId || !keptBy ? 0 : Math.min(days, keptBy.days)
  fees(shop).change(id, {
    step: {
      ...step,
      daysGained: step.daysGained - days,
      ...(keptBy && { keptBy: { ...keptBy, days: keptBy.days - further } }),
    },
  })
  if (invoiceId) return 0
  return days - further + (keptBy ? takeFromNext(shop, keptBy.id, further) : 0)
}

/**
 * By how much the last day goes back with a pack. The next one begins where that would have, but never in the past:
 * whoever has paid for this month is not sent home since an earlier one was credited.
 */
function daysLost(shop: Shop, { id, enrolmentId, step }: Saved<Fee> & { step: PackStep }): number {
  const { number, daysGained } = step
  const { validTill, pausedOn } = enrolments(shop).get(enrolmentId)
  const after = feesOf(shop, enrolmentId).flatMap((fee) =>
    fee.invoiceId && fee.step && fee.step.number > number ? { id: fee.id, step: fee.step } : [],
  )
  const [next] = after
  if (!next || !validTill || daysGained <= 0) return daysGained
  const lastDay = dayPlus(validTill, -after.reduce((sum, one) => sum + one.step.daysGained, 0))
  const begins = renewalStart(dayPlus(lastDay, -daysGained), pausedOn ?? todayIn(shop))
  const isMove = next.step.feePlanId !== next.step.before.feePlanId
  const lost = isMove ? 0 : Math.max(0, daysApart(begins, lastDay) + 1)
  const kept = daysGained - lost
  fees(shop).change(id, { step: { ...step, keptBy: { id: next.id, days: kept } } })
  const { step: own } = next
  fees(shop).change(next.id, { step: { ...own, daysGained: own.daysGained + kept } })
  return lost
}

function daysBack(shop: Shop, { id, step }: Saved<Fee> & { step: PackStep }): number {
  const { keptBy, ...before } = step
  if (!keptBy) return step.daysGained
  fees(shop).change(id, { step: before })
  return step.daysGained - keptBy.days + takeFromNext(shop, keptBy.id, keptBy.days)
}

/** Moves an enrolment by what a pack has given it, or back. */
export function takeStep(shop: Shop, fee: Saved<Fee>, way: 1 | -1): void {
  const { enrolmentId, step } = fee
  if (!step) return
  const days = way === 1 ? daysBack(shop, { ...fee, step }) : -daysLost(shop, { ...fee, step })
  const { validTill, pack } = enrolments(shop).get(enrolmentId)
  const { number, feePlanId, sessionsTotal } = step
  // A pack that was bought since stays the one that runs.
  const isNewest = way === 1 ? pack < number : pack === number
  const running =
    way === 1 ? { feePlanId, sessionsTotal, pack: number } : packBefore(shop, enrolmentId, step)
  enrolments(shop).change(enrolmentId, {
    validTill: validTill && dayPlus(validTill, days),
    ...(isNewest && running),
  })
}

/** What is left of a bill has paid for another pack: without it, those days would have cost nobody anything. */
export function checkNoneMoved(shop: Shop, billId: string, { enrolmentId }: Fee): void {
  const moved = feesOf(shop, enrolmentId).some(
    ({ invoiceId, left, paidByBills }) =>
      invoiceId &&
      (paidByBills?.includes(billId) || left?.some((part) => part.invoiceId === billId)),
  )
  if (!moved) return
  refuse(
    409,
    'PACK_MOVED',
    'The unused days of this bill have paid for another pack. Cancel the bill of that pack first.',
  )
}
