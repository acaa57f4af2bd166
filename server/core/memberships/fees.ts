import { dayPlus } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { dayLabel } from '#/billing/upcomingRate'
import type { EnrolmentBill } from '#/desks/memberships/rules/enrolment'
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

/** What a pack has changed about its enrolment, and changes back when its bill is cancelled. */
interface PackStep {
  number: number
  /** By how many days the enrolment runs longer. */
  daysGained: number
  feePlanId: string
  sessionsTotal: number | null
  before: { feePlanId: string; sessionsTotal: number | null }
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
  /** Of a fee that is paid in parts, from 1. */
  seq: number | null
  /** What its days are worth to whoever moves to another pack: the price without what a concession took off. */
  worthPaise: number
  step: PackStep | null
  /** What a cheaper pack leaves of those before it; credited with its own bill, by these notes. */
  left?: readonly LeftOver[]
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

/** Moves an enrolment by what a pack has given it, or back. */
function takeStep(shop: Shop, { enrolmentId, step }: Fee, way: 1 | -1): void {
  if (!step) return
  const { validTill, pack } = enrolments(shop).get(enrolmentId)
  const { number, daysGained, feePlanId, sessionsTotal } = step
  // A pack that was bought since stays the one that runs.
  const isNewest = way === 1 ? pack < number : pack === number
  const running =
    way === 1 ? { feePlanId, sessionsTotal, pack: number } : packBefore(shop, enrolmentId, step)
  enrolments(shop).change(enrolmentId, {
    validTill: validTill && dayPlus(validTill, way * daysGained),
    ...(isNewest && running),
  })
}

/** What is left of a bill pays a cheaper pack, and is credited on it: billed again, it would be asked for in full. */
function checkNoneMoved(shop: Shop, billId: string, { enrolmentId }: Fee): void {
  const moved = feesOf(shop, enrolmentId).some(
    ({ invoiceId, left }) => invoiceId && left?.some((part) => part.invoiceId === billId),
  )
  if (!moved) return
  refuse(
    409,
    'PACK_MOVED',
    'The unused days of this bill have paid for a cheaper pack. Cancel the bill of that pack first.',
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

/** Bills a fee again whose bill was cancelled. */
export const chargeAgain = (shop: Shop, fee: Saved<Fee>): Saved<Bill> =>
  feeBills.make(shop, [fee.id])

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
  /** So many of so many days, where only some of a period are billed. */
  share?: readonly [days: number, of: number] | undefined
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
  const discountPaise = timesOver(concession?.paise ?? 0, ...share) + creditPaise
  const fee: DeskLine = {
    serviceItemId: plan.serviceItemId,
    description: [plan.name, student, about, period].filter(Boolean).join(' · '),
    quantity: '1',
    unitPricePaise,
    priceIncludesTax: part?.withGst || priceIncludesTax,
    ...(concession?.bps && { discountBps: concession.bps }),
    ...(discountPaise > 0 && { discountPaise }),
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
