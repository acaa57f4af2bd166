import { SHOP_CLOCK_OFFSET_MIN, shopDay } from './shopClock'

export interface DailyNumber {
  n: number
  at: number
}

/** One more than the highest number of the same day of the shop: both tickets and tokens begin anew at midnight. */
export function nextDailyNumber(
  taken: readonly DailyNumber[],
  now: number,
  offsetMin = SHOP_CLOCK_OFFSET_MIN,
): number {
  const today = shopDay(now, offsetMin)
  const todays = taken.filter(({ at }) => shopDay(at, offsetMin) === today)
  return 1 + todays.reduce((highest, { n }) => Math.max(highest, n), 0)
}

/** @param isApart whether the shop counts takeaways and deliveries each for itself */
export const nextToken = (
  taken: readonly (DailyNumber & { kind: string })[],
  type: string,
  isApart: boolean,
  now: number,
  offsetMin?: number,
): number =>
  nextDailyNumber(isApart ? taken.filter(({ kind }) => kind === type) : taken, now, offsetMin)
