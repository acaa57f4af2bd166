import { PROFILES } from '../data/profiles'
import {
  CHALLAN_GENERAL,
  CHALLAN_REASON_TABLE,
  GENERAL_RETURN_REASONS,
  RETURN_REASON,
  STOCK_OUT_GENERAL,
  STOCK_OUT_REASON_TABLE,
} from '../data/reasons'
import type { CodedReason, TradeProfile } from './tradeProfile'
import { labelOf, type TriLabel } from './triLabel'

const orElse = <T>(own: readonly T[], general: readonly T[]): readonly T[] =>
  own.length > 0 ? own : general

const entryOf = (code: string, ...lists: (readonly CodedReason[])[]): CodedReason | null =>
  lists.flat().find((entry) => entry[0] === code) ?? null

export const stockOutReasonsFor = (profile: TradeProfile): readonly CodedReason[] =>
  orElse(profile.stockOutReasons, STOCK_OUT_GENERAL)

/** Also of a reason that the trade no longer offers: older records keep their words. */
export const stockOutReasonWords = (profile: TradeProfile, code: string): TriLabel | null =>
  entryOf(code, stockOutReasonsFor(profile), Object.values(STOCK_OUT_REASON_TABLE))?.[1] ?? null

export const supplierReturnReasonsFor = (profile: TradeProfile): readonly TriLabel[] =>
  orElse(profile.supplierReturnReasons, GENERAL_RETURN_REASONS)

/** Of every trade: an older note keeps its words when the shop has changed its own. */
const allReturnReasons = (): readonly TriLabel[] => [
  ...Object.values(RETURN_REASON),
  ...Object.values(PROFILES)
    .flatMap((profile) => [profile, ...Object.values(profile.sections ?? {})])
    .flatMap(({ returnReasons = [], supplierReturnReasons = [] }) => [
      ...returnReasons,
      ...supplierReturnReasons,
    ]),
]

let returnReasons: ReadonlyMap<string, TriLabel> | undefined

/** Notes bear their reason in English; one that somebody typed stays as it is. */
export function returnReasonWords(reason: string, lang: string): string {
  returnReasons ??= new Map(allReturnReasons().map((words) => [words[0], words]))
  const known = returnReasons.get(reason)
  return known ? labelOf(known, lang) : reason
}

export const challanReasonsFor = (profile: TradeProfile): readonly CodedReason[] =>
  orElse(profile.challanReasons, CHALLAN_GENERAL)

/** The pair of code and label. */
export const challanReasonWords = (profile: TradeProfile, code: string): CodedReason | null =>
  entryOf(code, challanReasonsFor(profile), CHALLAN_GENERAL, [CHALLAN_REASON_TABLE.vehicle])
