/*
 * Reckons what the owner of a hired lorry is due, how much tax is held back from it, and how far a
 * bill is paid. A quote runs through tdsOn, which reads the owner's earlier bills of the year, so
 * the tax on one bill depends on those already stored. The results are then kept on the bill and
 * not reckoned again. Payment is not kept as a status: sentHire works it out from the linked
 * expenses at each reading.
 */
import { CONTRACT_TDS } from '#/books/banking/rules/contractTds'
import { timesOver } from '#/billing/rounding'
import type { HireBill, HireQuote, OwnerKind } from '#/desks/transport/fleet/records'
import { HIRE_NOTES, HIRE_PROBLEMS } from '#/desks/transport/fleet/rules/hireTds'
import type { TdsPayer } from '#/books/banking/rules/tdsSections'
import { isPan } from '#/settings/business/rules/panOfGstin'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import { fiscalYearOf } from '../documents/numbers'
import { vehicles } from './vehicles'

interface Owner {
  ownerKind: OwnerKind
  ownerName?: string | null
  ownerPan?: string | null
  /** He has at most ten lorries, and said so. */
  declared194C6: boolean
}

export interface HireFigures extends Owner {
  /** Who hires: "small" is a person or HUF not under tax audit. */
  payer?: TdsPayer | undefined
  hirePaise: number
  extraPaise: number
  /**
   * Part of hire plus extra, not on top of them.
   */
  advancePaise: number
}

/** What a hired lorry costs. The money is in the expenses that pay it. */
export interface Hire extends HireFigures {
  number: string
  year: string
  day: string
  vehicleId: string
  tripId: string | null
  ownerName: string
  upiId: string | null
  bankName: string | null
  bankAccountNo: string | null
  bankIfsc: string | null
  tdsPaise: number
  /**
   * The sum that was taxed, which can exceed this bill's own hire when earlier untaxed bills are
   * caught up. Later bills add these up to see what is already covered.
   */
  tdsBasePaise: number
  /**
   * In hundredths of a percent, so 100 means 1 percent.
   */
  tdsRateBps: number
  tdsNote: string
  /**
   * Null until that part is paid. A cancelled expense leaves its id here, but isPaid then counts
   * the part as unpaid.
   */
  advanceExpenseId: string | null
  balanceExpenseId: string | null
  cancelReason: string | null
}

export const hireBills = (shop: Shop): Records<Hire> => shop.records<Hire>('fleetHire', 'Hire bill')

const RATE_BPS: Record<OwnerKind, number> = {
  INDIVIDUAL: CONTRACT_TDS.personBps,
  COMPANY: CONTRACT_TDS.othersBps,
}

/**
 * The key that ties an owner's bills together: his PAN if there is one, else his name, whatever
 * the case or outer blanks.
 */
const nameOf = ({ ownerPan, ownerName }: Owner): string =>
  (ownerPan ?? ownerName ?? '').trim().toUpperCase()

interface Tds {
  tdsPaise: number
  tdsBasePaise: number
  tdsRateBps: number
  tdsNote: string
}

/** Contracts below both limits bear no tax. Once the year's limit is passed, what had none before is taxed too. */
function tdsOn(shop: Shop, { payer, ...owner }: HireFigures, grossPaise: number): Tds {
  const none = { tdsPaise: 0, tdsBasePaise: 0, tdsRateBps: 0 }
  // Such a shop has no TAN, with which it could pay the tax.
  if (payer === 'small') return { ...none, tdsNote: HIRE_NOTES.payer }
  if (owner.declared194C6) return { ...none, tdsNote: HIRE_NOTES.declared }
  const year = fiscalYearOf(shop.madeAt())
  // Cancelled and declared bills do not count towards the year's limit. The hire being quoted is
  // not among these, because makeHire quotes before it adds the bill.
  const earlier = hireBills(shop)
    .list({ where: { year, cancelReason: null } })
    .filter((bill) => !bill.declared194C6 && nameOf(bill) === nameOf(owner))
  const sum = (bills: readonly Hire[]) =>
    bills.reduce((all, { hirePaise, extraPaise }) => all + hirePaise + extraPaise, 0)
  // Reaching the limit exactly does not pass it; one paisa more does.
  const isYearPassed = sum(earlier) + grossPaise > CONTRACT_TDS.smallYearPaise
  if (grossPaise <= CONTRACT_TDS.smallBillPaise && !isYearPassed)
    return { ...none, tdsNote: HIRE_NOTES.small }

  // Suppose the limits were 30,000 rupees a bill and 1,00,000 a year. After 80,000 in small
  // untaxed bills, a hire of 25,000 makes 1,05,000, so 80,000 is caught up and the base is
  // 1,05,000. The next hire finds 1,05,000 already taxed and bears tax on itself alone. If a bill
  // is over its own limit but the year's is not passed, nothing is caught up.
  const untaxedPaise = isYearPassed ? sum(earlier) - taxedPaise(earlier) : 0
  // A bill that was cancelled may have been taxed with a later one, for more than is hired now.
  const tdsBasePaise = Math.max(0, grossPaise + untaxedPaise)
  // A missing PAN outweighs the kind of owner, both in the note here and in the rate below.
  const kind = !owner.ownerPan ? 'noPan' : owner.ownerKind === 'COMPANY' ? 'company' : 'person'
  const tdsRateBps = owner.ownerPan ? RATE_BPS[owner.ownerKind] : CONTRACT_TDS.noPanBps
  // Paise times basis points over 10,000 gives paise; the further 100 in the divisor gives rupees,
  // and the last factor turns them back into paise. A base of 1,05,000 rupees at 100 points is
  // 10,500,000 × 100 / 1,000,000 = 1,050 rupees, kept as 105,000 paise.
  return {
    tdsBasePaise,
    tdsRateBps,
    // Tax is kept back in whole rupees.
    tdsPaise: timesOver(tdsBasePaise, tdsRateBps, 1_000_000) * 100,
    tdsNote: HIRE_NOTES[untaxedPaise > 0 ? (`${kind}Year` as const) : kind],
  }
}

const taxedPaise = (bills: readonly Hire[]): number =>
  bills.reduce((all, { tdsBasePaise }) => all + tdsBasePaise, 0)

type Figures = Tds & { grossPaise: number; balancePaise: number }

/**
 * Problems are returned and not thrown, so a form can show them while it is being filled in.
 * makeHire turns the same problem into a refusal.
 */
export function quoteHire(shop: Shop, asked: HireFigures): Figures | { problem: string } {
  const { ownerPan, declared194C6, hirePaise, extraPaise, advancePaise } = asked
  if (ownerPan && !isPan(ownerPan)) return { problem: HIRE_PROBLEMS.pan }
  if (declared194C6 && !ownerPan) return { problem: HIRE_PROBLEMS.declaration }
  const grossPaise = hirePaise + extraPaise
  const tds = tdsOn(shop, asked, grossPaise)
  // The advance may use up the net sum but not exceed it. On 50,000 rupees with 500 of tax, an
  // advance of 49,500 leaves 0 and passes, while 49,600 leaves -100 and is a problem.
  const balancePaise = grossPaise - tds.tdsPaise - advancePaise
  return balancePaise < 0
    ? { problem: HIRE_PROBLEMS.advance }
    : { ...tds, grossPaise, balancePaise }
}

export function sentQuote(shop: Shop, asked: HireFigures): HireQuote {
  const quote = quoteHire(shop, asked)
  if ('problem' in quote) return quote
  const { grossPaise, tdsPaise, balancePaise, tdsNote: note } = quote
  return { grossPaise, tdsPaise, balancePaise, note }
}

/** An expense that was cancelled has paid nothing. */
const isPaid = (shop: Shop, expenseId: string | null): boolean =>
  expenseId !== null && expenses(shop).find(expenseId)?.voidedAt === null

export function sentHire(shop: Shop, bill: Saved<Hire>): HireBill {
  const { id, number, ownerName, hirePaise, extraPaise, advancePaise, tdsPaise, tdsNote } = bill
  const grossPaise = hirePaise + extraPaise
  const netPaise = grossPaise - tdsPaise
  const balancePaise = netPaise - advancePaise
  const advancePaid = isPaid(shop, bill.advanceExpenseId)
  // With nothing left after the advance there is no second expense to wait for, so the advance
  // settles both parts.
  const balancePaid = balancePaise === 0 ? advancePaid : isPaid(shop, bill.balanceExpenseId)
  // Cancellation is tested first, so it wins over any payment. PAID needs the balance paid and the
  // advance either paid or not agreed at all.
  const status = bill.cancelReason
    ? 'CANCELLED'
    : balancePaid && (advancePaid || advancePaise === 0)
      ? 'PAID'
      : advancePaid || balancePaid
        ? 'PART_PAID'
        : 'UNPAID'
  return {
    id,
    number,
    ownerName,
    status,
    grossPaise,
    advancePaise,
    advancePaid,
    tdsPaise,
    tdsNote,
    balancePaise,
    balancePaid,
    netPaise,
    vehicleNo: vehicles(shop).get(bill.vehicleId).vehicleNo,
    upiId: bill.upiId,
    bankName: bill.bankName,
    bankAccountNo: bill.bankAccountNo,
    bankIfsc: bill.bankIfsc,
  }
}

/**
 * Counts the hire before tax is held back, since that tax is part of what the lorry costs.
 * Cancelled bills cost nothing.
 */
const hireOf = (bills: readonly Hire[]): number =>
  bills
    .filter(({ cancelReason }) => !cancelReason)
    .reduce((sum, { hirePaise, extraPaise }) => sum + hirePaise + extraPaise, 0)

/** The whole hire costs the trip, paid or not. */
export const hireOfTrip = (bills: readonly Hire[], tripId: string): number =>
  hireOf(bills.filter((bill) => bill.tripId === tripId))

export const hireOfNoTrip = (bills: readonly Hire[], vehicleId: string): number =>
  hireOf(bills.filter((bill) => bill.vehicleId === vehicleId && !bill.tripId))
