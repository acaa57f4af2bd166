import { PREFS } from '../data/prefs'
import { FIELD_PLACES, type FieldPlace } from './tradeField'
import type { PrefKey, TradePrefs, TradeProfile } from './tradeProfile'

const switchesOf = new Map<string, PrefKey[]>()
for (const { key, fields } of Object.values(PREFS)) {
  for (const ref of fields ?? []) switchesOf.set(ref, [...(switchesOf.get(ref) ?? []), key])
}

/** The shop's own choice, else the trade's default. What the trade does not offer is off. */
export function prefOn(
  profile: TradeProfile,
  saved: TradePrefs | null | undefined,
  key: string,
): boolean {
  if (!Object.hasOwn(profile.prefs, key)) return false
  const own: unknown = saved?.[key]
  return typeof own === 'boolean' ? own : profile.prefs[key as PrefKey] === true
}

const isPlace = (text: string): text is FieldPlace =>
  (FIELD_PLACES as readonly string[]).includes(text)

/** Whether the shop uses the trade field `ref`, such as "line.warrantyTill". */
export function fieldOn(
  profile: TradeProfile,
  saved: TradePrefs | null | undefined,
  ref: string,
): boolean {
  const dot = ref.indexOf('.')
  const place = ref.slice(0, Math.max(dot, 0))
  if (!isPlace(place) || !profile[place].includes(ref.slice(dot + 1))) return false
  const switches = switchesOf.get(ref)
  return !switches || switches.some((key) => prefOn(profile, saved, key))
}
