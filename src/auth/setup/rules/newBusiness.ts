import { trk } from '#/i18n/tr'
import { SECTION_WORDS } from '#/trade/data/sections'
import { newShopSections, withAlways } from '#/trade/rules/tradeSections'
import type { SectionChoice } from '#/trade/rules/tradeWords'
import { findBizType } from './bizTypes'

/** The version of the privacy notice that the person was shown. */
export const NOTICE_VERSION = '2.1'

interface ModuleChoice {
  label: string
  sub: string
  key?: string
  /** The key of the one that it cannot work without. */
  needs?: string
}

/** What a new business may leave off; without a key it is always on. */
export const MODULES: readonly ModuleChoice[] = [
  { label: trk('Sales & Billing'), sub: trk('Invoices and bills') },
  { label: trk('Inventory'), sub: trk('Stock tracking'), key: 'inventory' },
  { label: trk('Purchases'), sub: trk('Orders & bills'), key: 'purchases', needs: 'inventory' },
  { label: trk('Accounting'), sub: trk('Ledger, P&L'), key: 'accounting' },
  { label: trk('GST & Compliance'), sub: trk('GSTR filing'), key: 'gst-compliance' },
]

export interface BusinessConsents {
  tos: boolean
  /** 18 or older. */
  adult: boolean
  ai: boolean
  marketing: boolean
}

/**
 * The keys that are left off once one of them is switched. What needs another goes and comes with it: the server
 * would keep on what is still needed, and nobody would hear of it.
 */
export function modulesOffAfter(off: readonly string[], key: string, isOn: boolean): string[] {
  const follow = MODULES.flatMap((one) => {
    if (one.key === key) return isOn ? (one.needs ?? []) : []
    return !isOn && one.needs === key && one.key ? one.key : []
  })
  const switched = [key, ...follow]
  const others = off.filter((one) => !switched.includes(one))
  return isOn ? others : [...others, ...switched]
}

/** What makes a business on the server. */
export interface BusinessPayload {
  legalName: string
  industryType: string
  stateCode: string
  gstin?: string
  registrationType: 'regular' | 'unregistered'
  tosAccepted: boolean
  privacyAccepted: true
  ageConfirmed: boolean
  aiProcessingConsent: boolean
  marketingConsent: boolean
  noticeVersion: string
  tradeSections?: string[]
}

type Trade = string | null | undefined
type Picked = readonly string[] | null

export const offeredSections = (trade: Trade): readonly SectionChoice[] =>
  (SECTION_WORDS[trade ?? ''] ?? []).filter(({ offered }) => offered)

/** The sections that a new business gets: what was picked, or what its trade starts with. */
export function sectionsFor(trade: Trade, picked: Picked): string[] {
  const offered = offeredSections(trade).map(({ code }) => code)
  if (offered.length === 0) return []
  const chosen = picked ? picked.filter((code) => offered.includes(code)) : newShopSections(trade)
  return withAlways(trade, chosen)
}

const GUJARAT = '24'

/** @param state the one that was chosen, for a shop without a GSTIN to tell it */
export const deriveStateCode = (gstin: string | null | undefined, state = ''): string =>
  /^\d\d/.exec((gstin ?? '').trim())?.[0] ?? (state || GUJARAT)

export function businessPayload(
  name: string,
  gstin: string,
  bizType: string,
  { tos, adult, ai, marketing }: BusinessConsents,
  picked: Picked = null,
  state = '',
): BusinessPayload {
  const type = findBizType(bizType)
  const taxId = gstin.trim().toUpperCase()
  const tradeSections = sectionsFor(type?.industry, picked)
  return {
    legalName: name.trim(),
    industryType: type?.industry ?? 'other',
    stateCode: deriveStateCode(taxId, state),
    ...(taxId && { gstin: taxId }),
    registrationType: type?.gstRequired === false ? 'unregistered' : 'regular',
    tosAccepted: tos,
    privacyAccepted: true,
    ageConfirmed: adult,
    aiProcessingConsent: ai,
    marketingConsent: marketing,
    noticeVersion: NOTICE_VERSION,
    ...(tradeSections.length > 0 && { tradeSections }),
  }
}
