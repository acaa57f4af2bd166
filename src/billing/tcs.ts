import type { BillOptions } from './billOptions'
import { indiaDay } from './indiaDay'
import { timesOver } from './rounding'

/** Income tax that the seller collects from the buyer on some sales. */
export interface TcsChoice {
  rateBps: number
  section: string | null
  /** The bill's day in India, "YYYY-MM-DD". */
  dayIso: string
}

interface SectionTerms {
  /** Collected only on a bill above this, and then on the whole of it. */
  thresholdPaise: number
  /** The last day on which the section applies. */
  until: string | null
}

export const TCS_SECTION_TERMS: Readonly<Record<string, SectionTerms>> = {
  '206C(1)': { thresholdPaise: 0, until: null },
  '206C(1F)': { thresholdPaise: 100_000_000, until: null },
  '206C(1H)': { thresholdPaise: 0, until: '2025-03-31' },
  OTHER: { thresholdPaise: 0, until: null },
}

/** In whole rupees, 50 paise going up. */
export const computeTcsPaise = (amountPaise: number, rateBps: number, thresholdPaise = 0): number =>
  rateBps > 0 && amountPaise > 0 && amountPaise > thresholdPaise
    ? timesOver(amountPaise, rateBps, 1_000_000) * 100
    : 0

export function billTcsPaise(
  amountPaise: number,
  rateBps: number,
  section: string | null,
  dayIso: string,
): number {
  const terms =
    section && Object.hasOwn(TCS_SECTION_TERMS, section) ? TCS_SECTION_TERMS[section] : undefined
  if (terms?.until && dayIso > terms.until) return 0
  return computeTcsPaise(amountPaise, rateBps, terms?.thresholdPaise)
}

export interface TcsSettings {
  tcsRateBps?: number | null | undefined
  tcsSection?: string | null | undefined
}

/** The bill's own rate wins, even 0, then the party's, then the shop's. */
export function resolveTcs(
  bill: { rateBps?: number | null | undefined; section?: string | null | undefined },
  party: TcsSettings | null,
  business: TcsSettings | null,
): { rateBps: number; section: string | null } {
  const shopSection = business?.tcsSection ?? null
  const partySection = party?.tcsSection ?? shopSection
  if (bill.rateBps != null) {
    return { rateBps: bill.rateBps, section: bill.section ?? partySection }
  }
  return party?.tcsRateBps == null
    ? { rateBps: business?.tcsRateBps ?? 0, section: shopSection }
    : { rateBps: party.tcsRateBps, section: partySection }
}

export const billTcsFor = (
  options: Pick<BillOptions, 'tcsRateBps' | 'tcsSection'>,
  party: TcsSettings | null,
  business: TcsSettings | null,
  billTime: number,
): TcsChoice => ({
  ...resolveTcs({ rateBps: options.tcsRateBps, section: options.tcsSection }, party, business),
  dayIso: indiaDay(billTime),
})
