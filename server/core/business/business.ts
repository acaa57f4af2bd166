import { addDays } from '#/billing/lawDays'
import type { EinvoiceExemptClass } from '#/settings/business/rules/gstProfile'
import type { FilingFrequency } from '#/tax/returns/rules/returnPeriods'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

export interface Place {
  line1?: string | undefined
  line2?: string | undefined
  city?: string | undefined
  state?: string | undefined
}

export interface Business {
  legalName: string
  tradeName: string | null
  gstin: string | null
  stateCode: string
  countryCode: string
  /** As it is printed, on one line. */
  address: string | null
  place?: Place
  pincode?: string
  pan?: string
  gstFilingFrequency?: FilingFrequency
  formerFrequencies?: { frequency: FilingFrequency; until: string }[]
  registrationType: 'regular' | 'composition' | 'unregistered' | 'sez' | 'government'
  gstRegisteredOn: string | null
  industryType: string
  tradeSections: string[]
  /** From 1 on the application sends the fields of its trade. */
  tradeFieldsVersion: number
  barMode: boolean
  fssaiNumber: string | null
  drugLicenseNumber: string | null
  udyamNumber: string | null
  fertiliserLicenceNo?: string | null
  pesticideLicenceNo?: string | null
  seedLicenceNo?: string | null
  /** Codes of the rules that the owner has knowingly set aside. */
  ruleOverrides: string[]
  /** The reasons, by the code of the rule, from before the accountant's list was kept (`rulesSetAside`). */
  overrideReasons?: Record<string, string>
  restrictedMaker?: 'ICE_CREAM' | 'PAN_MASALA' | 'TOBACCO' | null
  /** The day on which each year's annual return was filed, by years such as "2024-25". */
  annualReturnFiled?: Record<string, string>
  /** Modules that the shop has switched off, and their rows of the menu; without it the trade's own. */
  hiddenModules?: string[]
  phone?: string
  email?: string
  roomsCount?: number | null
  ownLorries?: number | null
  gtaForwardCharge?: boolean
  gtaOptionDate?: string | null
  itcScheme?: 'WITH_ITC' | 'NO_ITC'
  /** Of the composition scheme; without it the usual one of the trade. */
  compositionRateBps?: number | null
  /** The day on which this year's sales went over the limit of the composition scheme. */
  compositionLapsedOn?: string | null
  /** The turnover that the shop has stated, in crore rupees. */
  aatoCrore?: number | null
  /** The highest of any year. */
  eInvoiceHighestCrore?: number | null
  eInvoiceExemptClass?: EinvoiceExemptClass | null
  /** What the shop was registered by before it gave that up: it may come back to it. */
  formerGst?: Pick<Business, 'gstin' | 'gstRegisteredOn'> | null
  /** When GST had first begun, for a shop that gave it up since, maybe more than once; empty where nobody said it. */
  firstRegisteredOn?: string
  /** Price lists hold what customers pay until GST begins, which is on a day to come. */
  listsFollow?: boolean
  /** How it was registered before, the earliest first, each with its last day; and as whom, where that ended GST. */
  formerSchemes?: (CreditScheme &
    Partial<Pick<Business, 'gstin' | 'gstRegisteredOn'>> & { until: string })[]
  /** From which day on purchases count otherwise since that was put right, and when it was. */
  purchasesRecounted?: { from: string; at: string }
}

/** What decides whether the GST on purchases comes back. */
type CreditScheme = Pick<Business, 'registrationType' | 'itcScheme' | 'gtaForwardCharge'>

export function businessOf(shop: Shop): Saved<Business> {
  return shop.records<Business>('business', 'Business').get(shop.id)
}

/** The record without what the server alone reckons with. */
export function toldOf(business: Saved<Business>) {
  const {
    formerGst: _,
    firstRegisteredOn: __,
    listsFollow: ___,
    purchasesRecounted: ____,
    ...told
  } = business
  return told
}

/** How the shop was registered on a day: what it bought before a change is claimed as it was then. */
export const schemeOn = (business: Business, day: string): CreditScheme =>
  business.formerSchemes?.find(({ until }) => day <= until) ?? business

/**
 * By what number the shop files its return up to a day. Who gave GST up still owes those of before, also after it was
 * begun anew with another number.
 */
export function filingGstin(
  { gstin, formerGst, gstRegisteredOn }: Business,
  day: string,
): string | null {
  const isFormer = gstin === null || (gstRegisteredOn !== null && day < gstRegisteredOn)
  return (isFormer && formerGst?.gstin) || gstin
}

export type Registration = Business['registrationType']

/** Nothing comes back of the GST on what such a shop buys, and its customers pay none. */
export const hasNoGst = (as: Registration): boolean => as === 'composition' || as === 'unregistered'

/** The last return of a year is due nine months after it. */
const RETURNS_LAST_DAYS = 365

/** How else a shop was registered of late: it may still have returns of that time to file. */
export const registeredBefore = (
  { registrationType, formerSchemes = [] }: Business,
  today: string,
): Registration[] => {
  const since = addDays(today, -RETURNS_LAST_DAYS) ?? today
  const lately = formerSchemes.filter(({ until }) => until >= since)
  return [...new Set(lately.map((one) => one.registrationType))].filter(
    (one) => one !== registrationType,
  )
}

/** The parts of some days on which a shop was registered so: it may have gone back and forth, and began on some day. */
export function daysRegistered(
  business: Business,
  as: Registration,
  { from, to }: { from: string; to: string },
): { from: string; to: string }[] {
  const { registrationType, formerSchemes = [] } = business
  const since = registeredSince(business) ?? ''
  let start = from < since ? since : from
  return [...formerSchemes, { registrationType, until: to }].flatMap((one) => {
    const span = { from: start, to: one.until < to ? one.until : to }
    if (span.to < start) return []
    start = addDays(span.to, 1) ?? start
    return one.registrationType === as ? span : []
  })
}

/**
 * The first day on which the shop was registered; empty where it once gave GST up and nobody said when that had begun,
 * null where nothing tells it. Who gave GST up and began it anew still has the returns of the first time to file.
 */
export function registeredSince(business: Business): string | null {
  const { gstRegisteredOn, formerGst, firstRegisteredOn } = business
  const first =
    firstRegisteredOn ?? (formerGst ? (formerGst.gstRegisteredOn ?? '') : gstRegisteredOn)
  return gstRegisteredOn && first && gstRegisteredOn < first ? gstRegisteredOn : first
}

/** Whether a shop was registered so on one of some days: it owes the returns of that registration for them. */
export function wasRegistered(
  business: Business,
  as: Registration,
  { from, to }: { from: string; to: string },
): boolean {
  const since = registeredSince(business) ?? ''
  if (from < since && as === 'unregistered') return true
  return daysRegistered(business, as, { from, to }).length > 0
}

/** Whether the shop was under GST on one of some days, as one that charges it and gets back what it paid. */
export const gotCreditIn = (business: Business, days: { from: string; to: string }): boolean =>
  (['regular', 'sez', 'government'] as const).some((as) => wasRegistered(business, as, days))
