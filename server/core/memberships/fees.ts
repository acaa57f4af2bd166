import { dayPlus, daysApart } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { dayLabel } from '#/billing/upcomingRate'
import type { EnrolmentBill } from '#/desks/memberships/rules/enrolment'
import { renewalStart } from '#/desks/memberships/rules/enrolmentDates'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, draftOf } from '../bills/bills'
import { placeOfWork } from '../bills/placeOfWork'
import { takenBackOf } from '../bills/takenBack'
import { billInputOf, type DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { withdrawCredit } from '../notes/withdrawNotes'
import { type Enrolled, enrolments, todayIn } from './enrolments'
import { creditLeftOver, type LeftOver } from './leftOver'
import { type Plan, plans } from './plans'

/** So many of so many days. */
type Share = readonly [days: number, of: number]

/** What a pack has changed about its enrolment, and changes back when its bill is cancelled. */
interface PackStep {
  number: number
  /** By how many days the enrolment runs longer. */
  daysGained: number
  feePlanId: string
  sessionsTotal: number | null
  before: { feePlanId: string; sessionsTotal: number | null }
  /** The fee of the next pack, and how many of these days that has kept when this one was undone. */
  keptBy?: { id: string; days: number }
}

/** One fee of an enrolment: a period, a part of a fee, or what is charged beside them. Each has its own bill. */
export interface Fee {
  enrolmentId: string
  kind: EnrolmentBill['kind']
  name: string
  /** From this day on it is asked for. */
  dueOn: string
  periodFrom: string | null
  periodTo: string | null
  /** At the prices of the day on which it was made: a new price is for the next one. */
  lines: readonly DeskLine[]
  /** Where only some of a period's days are billed. */
  share?: Share | undefined
  /** Of a fee that is paid in parts, from 1. */
  seq: number | null
  /** What its days are worth to whoever moves to another pack: the price without what a concession took off. */
  worthPaise: number
  step: PackStep | null
  /** What a cheaper pack leaves of those before it; credited with its own bill, by these notes. */
  left?: readonly LeftOver[]
  /** The bills of which the unused days came off its price. */
  paidByBills?: readonly string[]
  leftNoteIds?: readonly string[]
  /** Who trained the member when the bill was issued, and earns on it whoever does so later. */
  trainer?: string
  invoiceId: string | null
  cancelledBills: readonly string[]
}

export const fees = (shop: Shop) => shop.records<Fee>('enrolmentFee', 'Fee')

/** The oldest first. */
export const feesOf = (shop: Shop, enrolmentId: string): Saved<Fee>[] =>
  fees(shop).list({ where: { enrolmentId } })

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

/** The packs after one that was undone and is not any more: what the next of them had kept of its days goes back. */
function takeFromNext(shop: Shop, id: string, days: number): number {
  const { step, invoiceId } = fees(shop).get(id)
  if (!step) return days
  fees(shop).change(id, { step: { ...step, daysGained: step.daysGained - days } })
  if (invoiceId) return 0
  return step.keptBy ? takeFromNext(shop, step.keptBy.id, days) : days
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
function takeStep(shop: Shop, fee: Saved<Fee>, way: 1 | -1): void {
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
function checkNoneMoved(shop: Shop, billId: string, { enrolmentId }: Fee): void {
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

const desk = {
  records: fees,
  nameOf: ({ name }: Fee) => name,
  placeOf: placeOfWork,
  issued(shop: Shop, _bill: Saved<Bill>, some: readonly Saved<Fee>[]) {
    for (const { id, enrolmentId, trainer, step, left } of some) {
      if (step && left) {
        const reason = `Moved to ${plans(shop).get(step.feePlanId).name}`
        fees(shop).change(id, { leftNoteIds: creditLeftOver(shop, left, reason) })
      }
      const now = enrolments(shop).get(enrolmentId).tradeFields?.['trainerName']
      if (!trainer && now) fees(shop).change(id, { trainer: now })
    }
  },
  cancelled(shop: Shop, bill: Saved<Bill>, freed: readonly Saved<Fee>[]) {
    for (const fee of freed) {
      checkNoneMoved(shop, bill.id, fee)
      const cancelledBills = [...fee.cancelledBills, bill.id]
      fees(shop).change(fee.id, { cancelledBills, leftNoteIds: [] })
      takeStep(shop, fee, -1)
      // The days that it was paid for are the member's again.
      for (const id of fee.leftNoteIds ?? []) withdrawCredit(shop, id)
    }
  },
  remade(shop: Shop, bill: Saved<Bill>, remade: readonly Saved<Fee>[]) {
    for (const fee of remade) {
      // Of a bill that was credited, and is the fee's again.
      const cancelledBills = fee.cancelledBills.filter((id) => id !== bill.id)
      fees(shop).change(fee.id, { cancelledBills })
      takeStep(shop, fee, 1)
    }
  },
}

const contentsOf = (
  shop: Shop,
  [{ id: of, enrolmentId, lines }]: readonly [Saved<Fee>, ...unknown[]],
) => {
  const { contactId } = enrolments(shop.whole).get(enrolmentId)
  return {
    contactId,
    lines: lines.map((line) => ({ ...line, of })),
  }
}

const feeBills = new DeskBills<Fee>({
  ...desk,
  origin: 'ENROLMENT_FEE',
  write: contentsOf,
})

/** Noon of a day that has passed. */
const noonOf = (day: string): string => `${day}T06:30:00.000Z`

/** The bill of a month is the month's, on whichever day somebody gets to issue it. */
const periodBills = new DeskBills<Fee>({
  ...desk,
  origin: 'ENROLMENT_PERIOD',
  keepsDate: true,
  leavesClosedYears: true,
  write: (shop, some) => ({
    ...contentsOf(shop, some),
    ...(some[0].dueOn < todayIn(shop) && { invoiceDate: noonOf(some[0].dueOn) }),
  }),
})

/** The bill of a fee, unless that is cancelled. */
export const billOfFee = (shop: Shop, fee: Saved<Fee>): Saved<Bill> | null =>
  feeBills.billOf(shop, fee)

type NewFee = Pick<Fee, 'enrolmentId' | 'kind' | 'name' | 'dueOn' | 'lines'> & Partial<Fee>

/** A fee with its draft bill; nothing is left of it where the bill cannot be made. */
export function chargeFee(shop: Shop, fee: NewFee, isByClock = false): Saved<Bill> {
  const { id } = fees(shop).add({
    periodFrom: null,
    periodTo: null,
    seq: null,
    worthPaise: 0,
    step: null,
    ...fee,
    invoiceId: null,
    cancelledBills: [],
  })
  try {
    return (isByClock ? periodBills : feeBills).make(shop, [id])
  } catch (failure) {
    fees(shop).remove(id)
    throw failure
  }
}

/** What a bill of these lines would come to, as whoever has to pay it is told before there is one. */
export const totalOf = (shop: Shop, contactId: string, lines: readonly DeskLine[]): number =>
  draftOf(
    shop,
    billInputOf(shop, 'ENROLMENT_FEE', {
      contactId,
      placeOfSupplyStateCode: placeOfWork(shop, contactId),
      lines,
    }),
  ).totalPaise

/**
 * Its bill was cancelled, and no other one is coming. What a pack gave went with its bill: that is renewed. Parts
 * of a fee are billed from their own list.
 */
export const isFree = ({ kind, step, invoiceId }: Fee): boolean =>
  invoiceId === null && step === null && kind !== 'INSTALMENT'

/** Bills a fee again whose bill was cancelled: at its own price, and with the concession that holds by now. */
export function chargeAgain(shop: Shop, fee: Saved<Fee>): Saved<Bill> {
  const { id, enrolmentId, kind, lines, share } = fee
  const { section, concession } = enrolments(shop).get(enrolmentId)
  const [own, ...others] = lines
  if (own && section === 'coaching' && (kind === 'JOIN' || kind === 'REPEAT')) {
    const { discountBps: _bps, discountPaise: _paise, ...line } = own
    fees(shop).change(id, { lines: [{ ...line, ...offBy(concession, share) }, ...others] })
  }
  return feeBills.make(shop, [id])
}

/** For a period that began while nobody could use it: only a phone's late word of that came after its draft. */
export function dropPeriodsAfter(shop: Shop, enrolmentId: string, day: string): string | null {
  const later = feesOf(shop, enrolmentId).filter(
    (fee) =>
      fee.kind === 'REPEAT' &&
      fee.step === null &&
      fee.periodFrom !== null &&
      fee.periodFrom > day &&
      billOfFee(shop, fee)?.status === 'DRAFT',
  )
  for (const fee of later) {
    periodBills.takeOff(shop, fee, 'The enrolment had stopped before that period')
    fees(shop).remove(fee.id)
  }
  return later[0]?.periodFrom ?? null
}

interface PlanFee {
  /** Of the fee, where that is paid in parts. */
  part?: { amountPaise: number; of: number; withGst?: boolean } | undefined
  /** Where only some of a period's days are billed. */
  share?: Share | undefined
  from?: string | null
  to?: string | null
  /** What the unused days of another pack take off it. */
  creditPaise?: number
  /** The joining fee is on the first bill alone. */
  isFirst?: boolean
  /** Beside the plan's name on the bill. */
  about?: string
}

/** What is left of a plan's price for whom it was made cheaper. */
export const worthOf = ({ pricePaise }: Plan, { concession }: Pick<Enrolled, 'concession'>) =>
  Math.max(
    0,
    pricePaise -
      Math.round((pricePaise * (concession?.bps ?? 0)) / 10_000) -
      (concession?.paise ?? 0),
  )

function priceOf({ unitPricePaise, discountBps, discountPaise }: DeskLine): number {
  const paise = unitPricePaise ?? 0
  return paise - timesOver(paise, discountBps ?? 0, 10_000) - (discountPaise ?? 0)
}

/** The line of its bill by which the plan itself was sold. */
export function soldAs(shop: Shop, fee: Saved<Fee>) {
  const [own] = fee.lines
  const bill = billOfFee(shop, fee)
  const line = bill?.lines.find(({ serviceItemId }) => serviceItemId === own?.serviceItemId)
  return bill && own && line ? { bill, own, line } : null
}

/** What is billed of a fee, and not credited since. Its draft may have got another price by hand. */
export function billedNow(
  shop: Shop,
  { bill, line }: Pick<NonNullable<ReturnType<typeof soldAs>>, 'bill' | 'line'>,
): number {
  const { taxableAmountPaise, lineTotalPaise, priceIncludesTax } = line
  const billedPaise = priceIncludesTax ? lineTotalPaise : taxableAmountPaise
  const { paise } = takenBackOf(shop.whole, bill)([line.id])
  return billedPaise - (paise && timesOver(paise, billedPaise, taxableAmountPaise))
}

/** What a billed fee is worth now, with what other packs have paid of it. */
export function worthNow(shop: Shop, fee: Saved<Fee>): number {
  const { worthPaise } = fee
  const sold = soldAs(shop, fee)
  return sold ? Math.max(0, worthPaise - priceOf(sold.own) + billedNow(shop, sold)) : worthPaise
}

function offBy(concession: Enrolled['concession'], share: Share = [1, 1], creditPaise = 0) {
  const { bps, paise = 0 } = concession ?? {}
  const discountPaise = timesOver(paise, ...share) + creditPaise
  return { ...(bps && { discountBps: bps }), ...(discountPaise > 0 && { discountPaise }) }
}

/** A concession is off the plan's fee, and not off the joining fee. */
export function planLines(
  { concession, tradeFields }: Pick<Enrolled, 'concession' | 'tradeFields'>,
  plan: Plan,
  {
    part,
    share = [1, part?.of ?? 1],
    from,
    to,
    creditPaise = 0,
    isFirst = false,
    about,
  }: PlanFee = {},
): DeskLine[] {
  const { priceIncludesTax, joiningServiceItemId, joiningFeePaise } = plan
  const unitPricePaise = part?.amountPaise ?? timesOver(plan.pricePaise, ...share)
  const student = tradeFields?.['studentName']
  const period = from && to ? `${dayLabel(from)} – ${dayLabel(to)}` : null
  const fee: DeskLine = {
    serviceItemId: plan.serviceItemId,
    description: [plan.name, student, about, period].filter(Boolean).join(' · '),
    quantity: '1',
    unitPricePaise,
    priceIncludesTax: part?.withGst || priceIncludesTax,
    ...offBy(concession, share, creditPaise),
  }
  if (!isFirst || !joiningServiceItemId || !joiningFeePaise) return [fee]
  return [
    fee,
    {
      serviceItemId: joiningServiceItemId,
      quantity: '1',
      unitPricePaise: joiningFeePaise,
      priceIncludesTax,
    },
  ]
}

export const planOf = (shop: Shop, { feePlanId }: Pick<Enrolled, 'feePlanId'>): Plan =>
  plans(shop).get(feePlanId)
