import { fieldOn, prefOn } from './prefOn'
import { profileFor } from './profileFor'
import type { TradePrefs, TradeProfile } from './tradeProfile'

/** A shop's trade with its own switches applied. */
export interface TradeView {
  /** Once the shop's switches are known; until then the trade's defaults answer. */
  readonly ready: boolean
  readonly trade: string | null
  readonly sections: readonly string[] | null
  readonly profile: TradeProfile
  readonly prefs: TradePrefs
  readonly prefOn: (key: string) => boolean
  /** Of a field such as "line.warrantyTill". */
  readonly fieldOn: (ref: string) => boolean
}

export function tradeView(
  trade: string | null,
  sections: readonly string[] | null,
  prefs: TradePrefs,
  ready = true,
): TradeView {
  const profile = profileFor(trade, sections)
  return {
    ready,
    trade,
    sections,
    profile,
    prefs,
    prefOn: (key) => prefOn(profile, prefs, key),
    fieldOn: (ref) => fieldOn(profile, prefs, ref),
  }
}
