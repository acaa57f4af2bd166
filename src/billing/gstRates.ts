import { SAC_RE } from './taxCodes'

/** A rate that a notification sets from a day on. Days are "YYYY-MM-DD" and compare as texts. */
export interface GstRateChange {
  from: string
  rateBps: number
  /** Exempt from the day on, whatever the rate says. */
  exempt: boolean
  notification: string | null
}

export interface GstRateSource {
  defaultGstRateBps: number | null
  isGstExempt?: boolean | undefined
  /** In the order in which the server sent them. */
  gstRateChanges: readonly GstRateChange[] | null
}

export interface GstRateInForce {
  rateBps: number | null
  exempt: boolean
}

/** The GST rates that a sale may carry. */
export const SALE_SLABS_BPS: readonly number[] = [0, 25, 150, 300, 500, 1800, 4000]

export function gstRateOn(source: GstRateSource, day: string): GstRateInForce {
  const exempt = source.isGstExempt ?? false
  let now: GstRateInForce = { rateBps: exempt ? 0 : source.defaultGstRateBps, exempt }
  let since = ''
  for (const change of source.gstRateChanges ?? []) {
    if (change.from > day || change.from < since) continue
    since = change.from
    now = { rateBps: change.exempt ? 0 : change.rateBps, exempt: change.exempt }
  }
  return now
}

export function nextGstChange(source: GstRateSource, day: string): GstRateChange | null {
  let next: GstRateChange | null = null
  for (const change of source.gstRateChanges ?? []) {
    if (change.from > day && (!next || change.from < next.from)) next = change
  }
  return next
}

export const isSaleSlab = (rateBps: number | null): boolean =>
  rateBps !== null && SALE_SLABS_BPS.includes(rateBps)

/** The sale slabs with an item's present rate among them, so that a form can still show it. */
export function slabsWith(rateBps: number | null): number[] {
  if (rateBps === null || isSaleSlab(rateBps)) return [...SALE_SLABS_BPS]
  return [...SALE_SLABS_BPS, rateBps].sort((a, b) => a - b)
}

export const isSacCode = (text: string): boolean => SAC_RE.test(text.trim())
