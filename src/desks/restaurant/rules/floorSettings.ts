import { trf } from '#/i18n/tr'
import type { PriceRule } from './priceRules'
import { minutesSince, shopDay } from './shopClock'

export const WAIT_ALERT_DEFAULT_MIN = 60
export const WAIT_ALERT_MAX_MIN = 600
/** Most dishes that can be finished at once. */
export const SOLD_OUT_MAX = 300

export interface FloorSettings {
  /** After so many minutes an open table is flagged; 0 never flags. */
  waitAlertMinutes: number
  /** What the kitchen has run out of, by the server's ids. It holds for that day only. */
  soldOut: { day: string; productIds: string[] }
  priceRules: PriceRule[]
}

export const emptyFloorSettings = (): FloorSettings => ({
  waitAlertMinutes: WAIT_ALERT_DEFAULT_MIN,
  soldOut: { day: '', productIds: [] },
  priceRules: [],
})

export function tableTimer(
  openedAt: number,
  now: number,
  alertMinutes: number,
): { minutes: number; late: boolean } {
  const minutes = minutesSince(openedAt, now)
  return { minutes, late: alertMinutes > 0 && minutes >= alertMinutes }
}

export const waitAlertProblem = (minutes: number): string | null =>
  Number.isInteger(minutes) && minutes >= 0 && minutes <= WAIT_ALERT_MAX_MIN
    ? null
    : trf('The alert time must be 0 (off) or 1 to {0} minutes', WAIT_ALERT_MAX_MIN)

interface OnMenu {
  id: string
  /** On a phone, whose own id is another one. */
  serverId?: string | null
  parentProductId?: string | null | undefined
}

/** A portion is finished with its dish. */
export const isFinished = (
  finished: ReadonlySet<string>,
  { id, serverId, parentProductId }: OnMenu,
): boolean => [id, serverId, parentProductId].some((one) => one && finished.has(one))

export const dishFinishedToday = (
  { soldOut }: Pick<FloorSettings, 'soldOut'>,
  productId: string,
  now: number,
): boolean => soldOut.day === shopDay(now) && soldOut.productIds.includes(productId)

export const finishedReason = (name: string): string => trf('"{0}" is finished for today', name)
