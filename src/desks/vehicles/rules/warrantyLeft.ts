import { daysBetween } from '#/billing/lawDays'
import { warrantyEndsOn } from '#/trade/rules/warranty'

/** When the warranty of something sold ends, and how many days are left; below 0 once it is over. */
export function warrantyLeft(
  soldOn: string,
  months: number | null | undefined,
  today: string,
): { endsOn: string; daysLeft: number } | null {
  const endsOn = warrantyEndsOn(soldOn, months)
  const daysLeft = daysBetween(today, endsOn)
  return endsOn === null || daysLeft === null ? null : { endsOn, daysLeft }
}

interface SoldPiece {
  soldAt?: string | null | undefined
  /** The line that it was sold on. */
  line?: { tradeFields?: Readonly<Record<string, unknown>> | null | undefined } | null | undefined
}

/** By the day that stands on the bill, else by the item's months. */
export function warrantyDaysLeft(
  { soldAt, line }: SoldPiece,
  months: number | null | undefined,
  today: string,
): number | null {
  if (!soldAt) return null
  const till = line?.tradeFields?.['warrantyTill']
  const left = typeof till === 'string' ? daysBetween(today, till) : null
  return left ?? warrantyLeft(soldAt, months, today)?.daysLeft ?? null
}
