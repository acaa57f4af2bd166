import { indiaDay } from '#/billing/indiaDay'
import { daysApart, dayPlus } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import type { Renewal } from '#/desks/memberships/rules/enrolment'
import {
  billingModeOf,
  packValidTill,
  RENEWAL_DAYS_BACK,
  renewalStart,
} from '#/desks/memberships/rules/enrolmentDates'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { issuedCredits } from '../notes/creditNotes'
import { chargeFirst } from './enrol'
import {
  checkAction,
  type Enrolled,
  enrolments,
  isFromBefore,
  sessionsLeft,
  todayIn,
} from './enrolments'
import { type Fee, feesOf } from './feeRecords'
import {
  billedNow,
  billOfFee,
  chargeAgain,
  chargeFee,
  isFree,
  planLines,
  planOf,
  soldAs,
  worthNow,
  worthOf,
} from './fees'
import { type LeftOver, leftOverOf } from './leftOver'
import { type Plan, plans } from './plans'

/** The draft of a period that nobody has looked at yet: until then no other one is asked for. */
export const waitingFee = (shop: Shop, of: readonly Saved<Fee>[]): Saved<Fee> | undefined =>
  of.find((fee) => fee.periodFrom !== null && billOfFee(shop, fee)?.status === 'DRAFT')

function checkNoneWaits(shop: Shop, of: readonly Saved<Fee>[]): void {
  if (waitingFee(shop, of)) {
    refuse(
      409,
      'RENEWAL_WAITS',
      'The last bill of this pack is still a draft. Issue it first, or cancel it.',
    )
  }
}

interface NewPack {
  plan: Plan
  from: string
  creditPaise?: number
  /** Of the packs before it, beyond its own price. */
  left?: readonly LeftOver[]
  paidByBills?: readonly string[]
  /** Sessions that go on into the new pack. */
  sessionsOver?: number
}

function chargePack(
  shop: Shop,
  e: Enrolled,
  { plan, from, creditPaise = 0, left = [], paidByBills = [], sessionsOver = 0 }: NewPack,
): Saved<Bill> {
  const periodTo = packValidTill(from, plan.durationDays ?? 1)
  const { feePlanId, sessionsTotal, validTill } = e
  const pack = e.pack + 1
  const after = {
    feePlanId: plan.id,
    sessionsTotal: plan.sessions === null ? null : plan.sessions + sessionsOver,
  }
  const bill = chargeFee(shop, {
    enrolmentId: e.id,
    kind: 'REPEAT',
    name: `${plan.name} until ${periodTo}`,
    dueOn: from,
    periodFrom: from,
    periodTo,
    worthPaise: worthOf(plan, e),
    ...(left.length > 0 && { left }),
    ...(paidByBills.length > 0 && { paidByBills }),
    lines: planLines(e, plan, { from, to: periodTo, creditPaise }),
    step: {
      number: pack,
      daysGained: daysApart(validTill ?? periodTo, periodTo),
      ...after,
      before: { feePlanId, sessionsTotal },
    },
  })
  enrolments(shop).change(e.id, { ...after, pack, validTill: periodTo })
  return bill
}

/** A first pack that was given back is billed again as long as it runs. Later the next one is wanted. */
const isOver = (shop: Shop, { validTill }: Enrolled, of: readonly Saved<Fee>[]): boolean =>
  Boolean(validTill && validTill < todayIn(shop)) ||
  of.some(({ step, invoiceId }) => step !== null && invoiceId !== null)

/**
 * What "Renew" may mean, with what is more likely first. While a pack runs whose bill was cancelled: it was paid, mostly
 * in the register that the shop had before, and the next one is due; or it was billed wrongly. Once a pack has lapsed:
 * its member came all the same, and the new one goes on from there; or it begins today.
 */
export function renewalsOf(shop: Shop, e: Enrolled, of: readonly Saved<Fee>[]): Renewal[] {
  const { startOn, validTill } = e
  const plan = planOf(shop, e)
  const first = firstOf(of)
  if (!validTill || billingModeOf(plan) !== 'pack' || !first) return []
  const today = todayIn(shop)
  const packFrom = (from: string): Renewal => {
    return { again: false, from, to: packValidTill(from, plan.durationDays ?? 1) }
  }
  const next = packFrom(dayPlus(validTill, 1))
  if (validTill < today) {
    const mayGoOn = daysApart(validTill, today) <= RENEWAL_DAYS_BACK && next.to >= today
    return mayGoOn && next.from < today ? [next, packFrom(today)] : []
  }
  if (first.invoiceId || isOver(shop, e, of)) return []
  const same = { again: true, from: startOn, to: validTill }
  return isFromBefore(shop, startOn) ? [next, same] : [same, next]
}

const firstOf = (of: readonly Saved<Fee>[]): Saved<Fee> | undefined =>
  of.find(({ kind, seq }) => kind === 'JOIN' || seq === 1)

/**
 * The first bill of whoever has none, or the next pack: it begins where the last one ends.
 * @param said which of `renewalsOf` it is, where somebody was asked
 */
export function renew(
  shop: Shop,
  id: string,
  said: { again?: boolean | undefined; from?: string | undefined } = {},
): { validTill: string | null } {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'renew')
  const plan = planOf(shop, e)
  const before = feesOf(shop, id)
  const first = firstOf(before)
  const isPack = billingModeOf(plan) === 'pack'
  const ways = renewalsOf(shop, e, before)
  const isPaid = ways.some(({ again }) => again) && !(said.again ?? ways[0]?.again)
  if (!first || (e.instalments && !first.invoiceId && !isPaid)) chargeFirst(shop, e)
  else if (!first.invoiceId && !isPaid && !(isPack && isOver(shop, e, before))) {
    chargeAgain(shop, first)
  } else if (!isPack) {
    refuse(409, 'NOT_BY_HAND', 'Only a pack is renewed by hand. The other bills make themselves.')
  } else {
    checkNoneWaits(shop, before)
    const today = todayIn(shop)
    const way = ways.find(({ again, from }) => !again && from === said.from)
    const from = way?.from ?? renewalStart(e.validTill, today)
    const isInTime = Boolean(e.validTill && e.validTill >= today)
    chargePack(shop, e, { plan, from, sessionsOver: isInTime ? (sessionsLeft(e) ?? 0) : 0 })
  }
  return { validTill: enrolments(shop).get(id).validTill }
}

/** What a cancelled bill was for, once: whoever asks again gets the bill that there is. */
export function billAgain(shop: Shop, id: string, cancelledId: string): Saved<Bill> {
  const fee = feesOf(shop, id).find(({ cancelledBills }) => cancelledBills.includes(cancelledId))
  if (!fee) return refuse(404, 'NOT_FOUND', 'This is no bill of a fee.')
  const bill = billOfFee(shop, fee)
  if (bill) return bill
  if (!isFree(fee)) refuse(409, 'NOT_FREE', 'Renew the pack, or bill its instalment.')
  return chargeAgain(shop, fee)
}

/** Since when the first pack is not paid: its bill was credited in full, and nobody has made another. */
export function givenBackOn(shop: Shop, e: Enrolled): string | null {
  if (e.pack > 1 || !e.validTill) return null
  const its = feesOf(shop, e.id).filter(({ kind }) => kind !== 'EXTRA')
  if (its.some(({ invoiceId }) => invoiceId)) return null
  const credited = its
    .flatMap(({ cancelledBills }) => cancelledBills)
    .findLast((id) => bills(shop.whole).find(id)?.status === 'ISSUED')
  const note = credited && issuedCredits(shop, credited).at(-1)
  return note && billingModeOf(planOf(shop, e)) === 'pack' ? indiaDay(note.noteDate) : null
}

interface Unused {
  fee: Saved<Fee>
  paise: number
}

/** Whether the old register has the payment of a period: its bill was cancelled here, and none was credited. */
export const isPaidBefore = (shop: Shop, { periodFrom, step, cancelledBills }: Fee): boolean =>
  step === null &&
  periodFrom !== null &&
  isFromBefore(shop, periodFrom) &&
  cancelledBills.every((id) => bills(shop.whole).find(id)?.status !== 'ISSUED')

/** What the unused days of all packs are worth that were paid for: somebody may have paid ahead. */
function unusedOf(shop: Shop, e: Enrolled, today: string): Unused[] {
  let left = e.validTill ? Math.max(0, daysApart(today, e.validTill) + 1) : 0
  const unused: Unused[] = []
  // The last days are those of the newest pack, wherever a pause has moved them.
  for (const fee of feesOf(shop, e.id).toReversed()) {
    const { periodFrom, periodTo, invoiceId, step } = fee
    if (!periodFrom || !periodTo || !(invoiceId || isPaidBefore(shop, fee))) continue
    const days = daysApart(periodFrom, periodTo) + 1
    const daysLeft = Math.min(days, left)
    unused.push({ fee, paise: Math.round((worthNow(shop, fee) * daysLeft) / days) })
    left -= daysLeft
    // What was left of the packs before it came off its price.
    if (step && step.feePlanId !== step.before.feePlanId) break
  }
  return unused
}

/**
 * The bills on which an amount was paid that the new pack does not use up. One of which the days of an earlier pack
 * have paid a part holds only the rest of it: that part was paid on the bill of the earlier one.
 */
function paidOnBills(
  shop: Shop,
  e: Enrolled,
  unused: readonly Unused[],
  paise: number,
): LeftOver[] {
  const unusedPaise = unused.reduce((sum, one) => sum + one.paise, 0)
  const known = new Set(unused.map(({ fee }) => fee.id))
  const earlier = feesOf(shop, e.id)
    .toReversed()
    .filter(({ id, periodFrom }) => periodFrom && !known.has(id))
  let open = 0
  return [...unused, ...earlier.map((fee) => ({ fee, paise: 0 }))].flatMap((one) => {
    // From each pack its share; what its bill no longer holds, an earlier one does.
    open += unusedPaise && timesOver(one.paise, paise, unusedPaise)
    const sold = soldAs(shop, one.fee)
    const part = sold ? Math.min(open, billedNow(shop, sold)) : 0
    open -= part
    return sold && part > 0 ? leftOverOf(shop, sold.bill, sold.line, part) : []
  })
}

/** Another pack from today on, with the rest of this one taken off its price. */
export function upgrade(
  shop: Shop,
  id: string,
  feePlanId: string,
): { creditPaise: number; leftPaise: number } {
  const e = enrolments(shop).get(id)
  checkAction(shop, e, 'upgrade')
  const [plan, before] = [plans(shop).get(feePlanId), planOf(shop, e)]
  const isPack = [plan, before].every((one) => billingModeOf(one) === 'pack')
  if (!isPack || plan.section !== e.section || plan.id === before.id) {
    refuse(409, 'PLAN_UNLIKE', 'Choose another pack to move to.')
  }
  if (!plan.isActive) {
    refuse(409, 'PLAN_OFF', `${plan.name} takes no new enrolments. Choose another plan.`)
  }
  if (plan.priceIncludesTax !== before.priceIncludesTax) {
    refuse(
      409,
      'PLAN_UNLIKE',
      'One of these packs has its GST inside the price and the other has not. Choose another pack.',
    )
  }
  // Its days would come off the new price, and the draft could be cancelled after that.
  checkNoneWaits(shop, feesOf(shop, id))
  const today = todayIn(shop)
  const unused = unusedOf(shop, e, today)
  const unusedPaise = unused.reduce((sum, { paise }) => sum + paise, 0)
  const creditPaise = Math.min(unusedPaise, worthOf(plan, e))
  const left = paidOnBills(shop, e, unused, unusedPaise - creditPaise)
  const paidByBills = unused.flatMap(({ fee, paise }) => (paise > 0 ? (fee.invoiceId ?? []) : []))
  chargePack(shop, e, { plan, from: today, creditPaise, left, paidByBills })
  return { creditPaise, leftPaise: left.reduce((sum, { amountPaise }) => sum + amountPaise, 0) }
}
