import { PROFILES } from '../data/profiles'
import { isTradeKey } from './tradeKeys'
import type { ProfilePart, TradeProfile } from './tradeProfile'

const PROFILE_LIST_KEYS = [
  'header',
  'line',
  'item',
  'party',
  'purchaseHeader',
  'purchaseLine',
  'enrolment',
  'itemBlocks',
  'docs',
  'reports',
  'settings',
  'returnReasons',
  'stockOutReasons',
  'supplierReturnReasons',
  'challanReasons',
  'expenseCategories',
  'labelFields',
  'rolePresets',
  'chargePresets',
  'units',
] as const satisfies readonly (keyof TradeProfile)[]

/** Both lists, each value once: entries that say the same are the same. */
function uniq<T>(first: readonly T[], second: readonly T[]): readonly T[] {
  const seen = new Map<string, T>()
  for (const entry of [...first, ...second]) {
    const text = typeof entry === 'string' ? entry : JSON.stringify(entry)
    if (!seen.has(text)) seen.set(text, entry)
  }
  return [...seen.values()]
}

function mergePart(profile: TradeProfile, part: ProfilePart): TradeProfile {
  const lists: Partial<TradeProfile> = Object.fromEntries(
    PROFILE_LIST_KEYS.filter((key) => part[key]).map((key) => [
      key,
      uniq<unknown>(profile[key], part[key] ?? []),
    ]),
  )
  return {
    ...profile,
    ...lists,
    templates: {
      allowed: uniq(profile.templates.allowed, part.templates?.allowed ?? []),
      defaults: { ...profile.templates.defaults, ...part.templates?.defaults },
    },
    prefs: { ...profile.prefs, ...part.prefs },
    terms: { ...profile.terms, ...part.terms },
    variantAxes: part.variantAxes ?? profile.variantAxes,
    compositionRateBps: part.compositionRateBps ?? profile.compositionRateBps,
  }
}

/** Slabs, the default rate and the paper belong to the trade: no part changes them. */
export const unionProfile = (base: TradeProfile, parts: readonly ProfilePart[]): TradeProfile =>
  parts.reduce(mergePart, base)

// Every draw of many screens asks for it. Nobody changes a profile, so all may share one.
const made = new Map<string, TradeProfile>()

/** What a shop of this trade gets, with the sections that it chose; any other trade is a general shop. */
export function profileFor(
  trade: string | null | undefined,
  sections?: readonly string[] | null,
): TradeProfile {
  const key = trade && isTradeKey(trade) ? trade : 'other'
  const { sections: known = {}, ...own } = PROFILES[key]
  const chosen = (sections ?? []).filter((code) => Object.hasOwn(known, code))
  const name = [key, ...chosen].join(' ')
  let profile = made.get(name)
  if (!profile) {
    profile = unionProfile(
      own,
      chosen.flatMap((code) => known[code] ?? []),
    )
    made.set(name, profile)
  }
  return profile
}

/** The trade with every section it has: what a record of any of its shops may hold. */
export const widestProfileFor = (trade: string | null | undefined): TradeProfile =>
  profileFor(
    trade,
    Object.keys(PROFILES[trade && isTradeKey(trade) ? trade : 'other'].sections ?? {}),
  )
