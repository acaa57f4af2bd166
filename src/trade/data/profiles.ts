/*
 * Gives each trade a full profile by laying the profile written in TRADES over the blank one,
 * once, when the module loads.
 */
import type { TradeKey } from '../rules/tradeKeys'
import { BLANK_PROFILE, type ProfilePart, type TradeProfile } from '../rules/tradeProfile'
import { TRADES } from './trades'

type TradeEntry = TradeProfile & { readonly sections?: Readonly<Record<string, ProfilePart>> }

/**
 * The merge is one level deep: a list or object that a trade names replaces the blank one whole,
 * and what it leaves out stays blank. The order of the spreads matters; reversed, the blank values
 * would win.
 */
export const PROFILES = Object.fromEntries(
  Object.entries(TRADES).map(([key, { profile }]) => [key, { ...BLANK_PROFILE, ...profile }]),
) as Readonly<Record<TradeKey, TradeEntry>>
