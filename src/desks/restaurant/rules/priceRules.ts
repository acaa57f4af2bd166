import { trk } from '#/i18n/tr'
import { shopMinutes, textOfMinutes } from './shopClock'

export const PRICE_RULES_MAX = 10
export const PRICE_CHANGE_MAX_BPS = 10_000

/** A happy hour, or what one area costs more. */
export interface PriceRule {
  id: string
  name: string
  /** Null for every area. */
  areaId: string | null
  /** Minutes of the shop's day, both null for all of it. The end is outside, and may lie after midnight. */
  fromMin: number | null
  toMin: number | null
  /** Negative for cheaper. */
  adjustBps: number
}

/** @param areaId where the order's table stands; null for a takeaway */
export function priceRuleApplies(rule: PriceRule, areaId: string | null, at: number): boolean {
  const { fromMin, toMin } = rule
  if (rule.areaId !== null && rule.areaId !== areaId) return false
  if (fromMin === null || toMin === null) return true
  const minute = shopMinutes(at)
  return fromMin <= toMin
    ? minute >= fromMin && minute < toMin
    : minute >= fromMin || minute < toMin
}

/** However many rules come together, a tenth of the price stays. */
const LEAST_BPS = 1000

export function adjustedPricePaise(
  pricePaise: number,
  rules: readonly PriceRule[],
  areaId: string | null,
  at: number,
): number {
  const change = rules
    .filter((rule) => priceRuleApplies(rule, areaId, at))
    .reduce((sum, { adjustBps }) => sum + adjustBps, 0)
  if (change === 0) return pricePaise
  return Math.floor((pricePaise * Math.max(LEAST_BPS, 10_000 + change) + 5000) / 10_000)
}

const isMinute = (value: number): boolean => Number.isInteger(value) && value >= 0 && value < 1440

/** What is wrong with a rule, as an English text for `tr`. */
export function priceRuleProblem(rule: PriceRule): string | null {
  const { name, areaId, fromMin, toMin, adjustBps } = rule
  if (!name.trim()) return trk('Give the price rule a name')
  if (
    !Number.isInteger(adjustBps) ||
    adjustBps === 0 ||
    Math.abs(adjustBps) > PRICE_CHANGE_MAX_BPS
  ) {
    return trk('The price change must be a percentage between -100% and +100%, not zero')
  }
  if ((fromMin === null) !== (toMin === null)) {
    return trk('Give both the start time and the end time, or neither')
  }
  if (fromMin !== null && toMin !== null) {
    return isMinute(fromMin) && isMinute(toMin) && fromMin !== toMin
      ? null
      : trk('The start and end times must be different times of the day')
  }
  return areaId === null ? trk('Pick an area, a time of day, or both') : null
}

/** "Happy hour: Garden, 17:00-19:00 -20%" */
export function priceRuleText(rule: PriceRule, areaName: string | null | undefined): string {
  const { name, fromMin, toMin, adjustBps } = rule
  const time =
    fromMin !== null && toMin !== null
      ? `${textOfMinutes(fromMin)}-${textOfMinutes(toMin)}`
      : undefined
  const where = [areaName, time].filter(Boolean).join(', ')
  return `${name}: ${where} ${adjustBps > 0 ? '+' : ''}${adjustBps / 100}%`
}
