import { SECTION_WORDS } from '../data/sections'
import type { SectionChoice } from './tradeWords'

type Trade = string | null | undefined
type Sections = readonly string[] | null | undefined

const offeredTo = (trade: Trade): readonly SectionChoice[] =>
  (SECTION_WORDS[trade ?? ''] ?? []).filter(({ offered }) => offered)

/** What a shop has that chose nothing. */
export const defaultSections = (trade: Trade): string[] =>
  offeredTo(trade)
    .filter(({ byDefault, always }) => byDefault || always)
    .map(({ code }) => code)

/** What is ticked when a shop is created. */
export const newShopSections = (trade: Trade): string[] =>
  offeredTo(trade)
    .filter(({ preTicked, always }) => preTicked || always)
    .map(({ code }) => code)

/** The choice, with the sections that cannot be switched off behind it. */
export function withAlways(trade: Trade, sections: Sections): string[] {
  const chosen = sections ?? []
  const missing = (SECTION_WORDS[trade ?? ''] ?? []).filter(
    ({ code, always }) => always && !chosen.includes(code),
  )
  return [...chosen, ...missing.map(({ code }) => code)]
}

const ENROLLING = ['gym', 'coaching', 'subscription'] as const
const SERVICES_LEADS = [...ENROLLING, 'rental'] as const

export type ServicesLead = (typeof SERVICES_LEADS)[number]

/** The kind of members that a services shop enrols first. */
export const enrolKind = (sections: Sections): (typeof ENROLLING)[number] =>
  ENROLLING.find((code) => sections?.includes(code)) ?? 'gym'

/** The one kind of work that leads a services shop; null where several do. */
export function servicesLead(sections: Sections): ServicesLead | 'salon' | null {
  const leads = SERVICES_LEADS.filter((code) => sections?.includes(code))
  return leads.length > 1 ? null : (leads[0] ?? 'salon')
}

/** The route of a shop's first screen. */
export function servicesLanding(
  trade: Trade,
  sections: Sections,
): 'memberships' | 'rentals' | 'recharge' | 'newInvoice' {
  const others = sections?.filter((code) => code !== 'general')
  // The money of a recharge is the provider's: on a bill all of it would be the shop's sale, with GST.
  if (trade === 'services' && others?.join() === 'recharge') return 'recharge'
  const lead = trade === 'services' ? servicesLead(sections) : null
  if (lead === 'rental') return 'rentals'
  return lead === null || lead === 'salon' ? 'newInvoice' : 'memberships'
}

export const isVehiclesOnly = (trade: Trade, sections: Sections): boolean =>
  trade === 'automobile' &&
  Boolean(sections?.includes('vehicles')) &&
  !sections?.some((code) => code === 'parts' || code === 'workshop')
