import { timesOver } from '#/billing/rounding'
import { dayLabel } from '#/billing/upcomingRate'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, draftOf } from '../bills/bills'
import { placeOfWork } from '../bills/placeOfWork'
import { takenBackOf } from '../bills/takenBack'
import { billInputOf, type DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import { withdrawCredit } from '../notes/withdrawNotes'
import { type Enrolled, enrolments, todayIn } from './enrolments'
import { type Fee, fees, feesOf, type Share } from './feeRecords'
import { creditLeftOver } from './leftOver'
import { checkNoneMoved, takeStep } from './packSteps'
import { type Plan, planAsTold, plans } from './plans'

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
  planAsTold(shop, feePlanId)
