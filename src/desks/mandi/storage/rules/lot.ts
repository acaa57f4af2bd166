import { daysBetween } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { PaySource } from '../../rules/paySources'

export const GOODS_KINDS = [
  ['CEREALS', trk('Cereals')],
  ['PULSES', trk('Pulses')],
  ['FRUITS', trk('Fruits')],
  ['VEGETABLES', trk('Vegetables')],
  ['SEEDS', trk('Seeds for sowing')],
  ['OTHER', trk('Other goods')],
] as const

export type GoodsKind = (typeof GOODS_KINDS)[number][0]

export const ENTRY_KINDS = [
  ['IN', trk('Bags received')],
  ['OUT', trk('Bags delivered')],
  ['LOAN', trk('Loan given')],
  ['REPAY', trk('Loan repaid')],
] as const

export type EntryKind = (typeof ENTRY_KINDS)[number][0]

export interface NewStorageLot {
  depositorContactId: string
  commodity: string
  goodsKind: GoodsKind
  season: string
  /** For the whole season. */
  ratePerBagPaise: number
  chamber?: string
  /** The most that is lent on one bag. */
  loanPerBagPaise?: number
  /** A year. */
  interestBps: number
  notes?: string
}

export interface NewStorageEntry {
  kind: EntryKind
  onDate: string
  bags?: number
  amountPaise?: number
  /** What was paid with a repayment. */
  interestPaise?: number
  /** How the money of a loan or a repayment was paid; in cash, where nobody said. */
  source?: PaySource
  vehicleNo?: string
  note?: string
}

export interface StorageEntry extends NewStorageEntry {
  id: string
  voidedAt?: string | null
  voidReason?: string | null
}

interface Rent {
  paise: number
  bags: number
}

export interface StorageLot extends Omit<NewStorageLot, 'loanPerBagPaise'> {
  id: string
  number: string
  status: 'OPEN' | 'CLOSED'
  depositorName: string
  loanPerBagPaise?: number | null
  bagsIn: number
  bagsOut: number
  bagsBalance: number
  principalPaise: number
  interestDuePaise: number
  /** Once another one was agreed on; the last is `interestBps`. */
  interestRates?: readonly InterestRate[]
  asOn: string
  rentDelivered: Rent
  rentSeasonEnd: Rent
  /** Of bags whose bill nobody has issued, with the oldest such bill. */
  rentDraft?: { paise: number; invoiceId: string }
  /** Storage of these goods is taxed. */
  gstReview: boolean
  gstExempt: boolean
  updatedAt?: string
  /** Of one lot alone. */
  entries?: readonly StorageEntry[]
}

export interface StorageSummary {
  openLots: number
  bagsInside: number
  loanPaise: number
  interestDuePaise: number
  rentUnbilledPaise: number
}

/** What nobody owes yet of the rent of all bags that came. */
export const rentUnbilledOf = ({
  rentSeasonEnd,
  rentDraft,
}: Pick<StorageLot, 'rentSeasonEnd' | 'rentDraft'>): number =>
  rentSeasonEnd.paise + (rentDraft?.paise ?? 0)

export type RentBasis = 'DELIVERED' | 'SEASON_END'

export const MOST_BAGS = 10_000_000

const YEAR_DAYS = 365

/** What a loan costs a year, from a day on. */
export interface InterestRate {
  /** Empty for the rate that a lot began with. */
  since: string
  bps: number
}

export const ratesOf = ({
  interestRates,
  interestBps,
}: Pick<StorageLot, 'interestRates' | 'interestBps'>): readonly InterestRate[] =>
  interestRates ?? [{ since: '', bps: interestBps }]

export const byDay = (one: { onDate: string }, other: { onDate: string }): number =>
  one.onDate < other.onDate ? -1 : one.onDate > other.onDate ? 1 : 0

/** A day on which what is owed changes, or what it costs. */
interface Turn {
  day: string
  lentPaise?: number
  interestPaise?: number
  bps?: number
}

/** Simple interest by the day on what is owed. What was not paid of it earns no interest. */
export function loanOn(
  entries: readonly NewStorageEntry[],
  rates: readonly InterestRate[],
  asOn: string,
): { principalPaise: number; interestDuePaise: number } {
  const turns = [
    ...rates.map(({ since: day, bps }): Turn => ({ day, bps })),
    ...entries.flatMap(({ kind, onDate: day, amountPaise = 0, interestPaise = 0 }): Turn | [] => {
      if (kind !== 'LOAN' && kind !== 'REPAY') return []
      return { day, lentPaise: kind === 'LOAN' ? amountPaise : -amountPaise, interestPaise }
    }),
  ]
    .filter(({ day }) => day <= asOn)
    .sort((a, b) => (a.day < b.day ? -1 : a.day > b.day ? 1 : 0))
  let [principalPaise, paidPaise, yearlyBps, earned] = [0, 0, 0, 0]
  let since = asOn
  for (const { day, lentPaise = 0, interestPaise = 0, bps = yearlyBps } of [
    ...turns,
    { day: asOn },
  ]) {
    earned += principalPaise * yearlyBps * (daysBetween(since, day) ?? 0)
    since = day
    principalPaise += lentPaise
    paidPaise += interestPaise
    yearlyBps = bps
  }
  const interestPaise = Math.round(earned / (10_000 * YEAR_DAYS))
  return { principalPaise, interestDuePaise: interestPaise - paidPaise }
}

/** Storing what a farm grows bears no GST. */
export const isTaxed = ({ goodsKind }: Pick<StorageLot, 'goodsKind'>): boolean =>
  goodsKind === 'OTHER'

/** What the bags that stay behind no longer cover of the loan. Without a most for one bag, any bag covers it. */
export function uncoveredPaise(
  {
    bagsBalance,
    loanPerBagPaise,
    principalPaise,
  }: Pick<StorageLot, 'bagsBalance' | 'loanPerBagPaise' | 'principalPaise'>,
  bagsOut: number,
): number {
  const staying = Math.max(0, bagsBalance - bagsOut)
  if (staying > 0 && !loanPerBagPaise) return 0
  return Math.max(0, principalPaise - staying * (loanPerBagPaise ?? 0))
}

type Covered = Pick<StorageLot, 'bagsBalance' | 'loanPerBagPaise' | 'principalPaise'>

/** Why so much more is not lent, in English; null when it is. */
export function loanProblem(
  { bagsBalance, loanPerBagPaise = null, principalPaise }: Covered,
  morePaise: number,
): string | null {
  if (loanPerBagPaise === null) return null
  const mostPaise = bagsBalance * loanPerBagPaise
  return principalPaise + morePaise > mostPaise
    ? `Only ${formatPaise(mostPaise)} is lent on the bags that are inside.`
    : null
}
