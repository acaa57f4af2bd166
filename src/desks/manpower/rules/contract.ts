import { dayPlus } from '#/billing/lawDays'
import { trk } from '#/i18n/tr'
import { shiftMonth } from '#/trade/rules/months'

export const MANPOWER_KINDS = [
  ['MANPOWER', trk('Manpower supply')],
  ['SECURITY', trk('Security guards')],
  ['HOUSEKEEPING', trk('Housekeeping')],
] as const

export type ManpowerKind = (typeof MANPOWER_KINDS)[number][0]

const SHORT: Readonly<Record<string, string>> = {
  SECURITY: trk('Security'),
  HOUSEKEEPING: trk('Housekeeping'),
}

/** In English, as lists say it. */
export const kindWord = (kind: string): string => SHORT[kind] ?? trk('Manpower')

export interface ManpowerPost {
  /** Man-days belong to it, wherever it stands in the list. */
  id?: string
  post: string
  shift: string
  heads: number
  /** For each head. */
  rateMonthPaise: number
}

export interface ManpowerContractBody {
  contactId: string
  siteName: string
  kind: ManpowerKind
  posts: readonly ManpowerPost[]
  workingDays: number
  pfBps: number
  esiBps: number
  bonusBps: number
  serviceChargeBps: number
  /** The client pays the GST. */
  reverseCharge: boolean
}

export interface ManpowerContract extends ManpowerContractBody {
  id: string
  clientName?: string | null
  active: boolean
  /** How long the month is that is reckoned; none where it was billed before this counted. */
  monthDays?: number
  updatedAt?: string
  /** "YYYY-MM": the month to bill next, or one whose bill nobody has issued; lists name it. */
  toBill?: string
}

export interface BillLine {
  label: string
  paise: number
}

export const MONTH_RATES = ['BEFORE', 'NEW'] as const

/** By which rates a month is billed, where they changed. */
export type MonthRates = (typeof MONTH_RATES)[number]

export interface ManpowerMonth {
  contract: ManpowerContract
  /** One for each post, in the contract's order. */
  mandays: readonly number[]
  invoiceId?: string | null
  problem?: string | null
  bill?: { lines: readonly BillLine[]; totalPaise: number } | null
  /** The month in which the rates changed, and by which of them this one is billed. */
  changed?: { month: string; rates: MonthRates } | null
}

export interface MonthBody {
  month: string
  mandays: readonly number[]
  /** Whose they are: meanwhile somebody may have changed the contract. */
  posts: readonly string[]
}

export const MOST_HEADS = 10_000_000
export const MOST_DAYS = 31

/** What is reckoned on top of the wages, and for how many days these are. */
export type Terms = Pick<
  ManpowerContractBody,
  'workingDays' | 'pfBps' | 'esiBps' | 'bonusBps' | 'serviceChargeBps'
>

/** By how many days a month's wages are divided: so many mean every day of the month, however long that is. */
export const paidDays = ({
  workingDays,
  monthDays = MOST_DAYS,
}: Pick<ManpowerContract, 'workingDays' | 'monthDays'>): number =>
  workingDays === MOST_DAYS ? monthDays : workingDays

const share = (paise: number, bps: number): number => Math.round((paise * bps) / 10_000)

/** A month's bill before GST: the wages of each post, and what is charged on top of them. */
export function monthLines(
  terms: Terms & Pick<ManpowerContract, 'monthDays'>,
  worked: readonly (ManpowerPost & { days: number })[],
): BillLine[] {
  const { pfBps, esiBps, bonusBps, serviceChargeBps } = terms
  const wages = worked
    .filter(({ days }) => days > 0)
    .map(({ post, shift, days, rateMonthPaise }) => ({
      label: `${post}, ${shift}: ${days} man-days`,
      paise: Math.round((days * rateMonthPaise) / paidDays(terms)),
    }))
  const sum = (lines: readonly BillLine[]) => lines.reduce((total, { paise }) => total + paise, 0)
  const onTop = [
    { label: 'Provident fund', paise: share(sum(wages), pfBps) },
    { label: 'ESI', paise: share(sum(wages), esiBps) },
    { label: 'Bonus', paise: share(sum(wages), bonusBps) },
  ]
  const service = {
    label: 'Service charge',
    paise: share(sum(wages) + sum(onTop), serviceChargeBps),
  }
  return [...wages, ...onTop, service].filter(({ paise }) => paise > 0)
}

interface Worked {
  posts: readonly ManpowerPost[]
  mandays: readonly number[]
}

export const daysIn = (month: string): number => Number(lastDayOf(month).slice(8))

/** How many days of a month are over, with today. */
export const daysGone = (month: string, today: string): number =>
  Number((today.startsWith(month) ? today : lastDayOf(month)).slice(8))

const lastDayOf = (month: string): string => dayPlus(`${shiftMonth(month, 1)}-01`, -1)

export const isRunning = (month: string, today: string): boolean => today < lastDayOf(month)

/** The posts with more man-days than their heads can have worked in so many days. */
export const overworked = ({ posts, mandays }: Worked, days: number): ManpowerPost[] =>
  posts.filter(({ heads }, at) => (mandays[at] ?? 0) > heads * days)
